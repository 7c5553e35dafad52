import QtQuick
import QtQuick3D
import Dossard

/// Rain and snow around the camera, which they travel with.
Node {
    id: root

    required property PictureScene scene

    component Fall: Model {
        id: fall

        required property real amount
        required property bool isSnow
        property vector3d speed // of its fall, in boxes a second

        // It is as large as the land, since it is wherever the camera is.
        geometry: SceneMesh { kind: "fall"; reach: Qt.vector3d(40000, 1500, 40000) }
        visible: amount > 0
        castsShadows: false
        receivesShadows: false
        materials: CustomMaterial {
            property real amount: fall.amount
            property bool isSnow: fall.isSnow
            property vector3d fallen: fall.speed.times(root.scene.time % 1000)

            shadingMode: CustomMaterial.Unshaded
            cullMode: Material.NoCulling
            sourceBlend: CustomMaterial.SrcAlpha
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            vertexShader: "qrc:/race/fall.vert"
            fragmentShader: "qrc:/race/fall.frag"
        }
    }
    Fall { amount: root.scene.rain; isSnow: false; speed: Qt.vector3d(-0.03, -0.7, -0.015) }
    Fall { amount: root.scene.snow; isSnow: true; speed: Qt.vector3d(-0.03, -0.11, 0.01) }
}
