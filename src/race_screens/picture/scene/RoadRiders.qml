import QtQuick
import QtQuick3D
import Dossard

/// The riders, and the box around them that travels along.
Node {
    id: root

    required property PictureScene scene
    readonly property vector3d sight: Qt.vector3d(420, 120, 420)

    position: scene.anchor

    SceneTexture { id: kits; scene: root.scene; painting: "kits" }
    component RiderMaterial: SceneMaterial {
        property TextureInput picture: TextureInput { texture: kits }
        property real onlyShadow: 0
        property vector3d box: Qt.vector3d(1, 1, 1)

        scene: root.scene
        look: "texture"
        shape: "rider"
    }
    component RiderMesh: SceneMesh {
        kind: "rider"
        woman: root.scene.women
        timeTrial: root.scene.timeTrial
    }

    Model { // coarse riders whom only the light sees; as large as the box, which the shader takes back
        scale: root.scene.box
        visible: root.scene.detail.shadows > 0
        receivesShadows: false
        geometry: RiderMesh { coarseness: 3; reach: Qt.vector3d(1, 1, 1) }
        instancing: SceneInstances { scene: root.scene; kind: "rider"; coarseness: -1 }
        materials: RiderMaterial { onlyShadow: 1; box: root.scene.box }
    }
    RiderMaterial { id: riderMaterial }
    Repeater3D {
        model: 3
        Model {
            required property int index

            castsShadows: false
            receivesShadows: false
            depthBias: -90000 // drawn first
            geometry: RiderMesh { coarseness: index; isNearBy: root.scene.closeUp && index === 0; reach: root.sight }
            instancing: SceneInstances { scene: root.scene; kind: "rider"; coarseness: index }
            materials: riderMaterial
        }
    }
    Model { // without sun, only what is under something tells that it stands on the road
        visible: root.scene.light.shadows < 0.7
        castsShadows: false
        receivesShadows: false
        geometry: SceneMesh { kind: "water"; reach: root.sight }
        instancing: SceneInstances { scene: root.scene; kind: "underneath" }
        materials: UnderneathMaterial { amount: 1 - root.scene.light.shadows; nearer: 0.9 } // as if by 30 cm
    }
    SceneMaterial { id: vehicleMaterial; scene: root.scene; look: "plain"; shape: "vehicle" }
    Repeater3D {
        model: ["motorbike", "teamCar"]
        Model {
            required property string modelData

            castsShadows: false
            receivesShadows: false
            geometry: SceneMesh { kind: modelData; reach: root.sight }
            instancing: SceneInstances { scene: root.scene; kind: modelData }
            materials: vehicleMaterial
        }
    }
}
