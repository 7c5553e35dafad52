import QtQuick
import QtQuick3D
import Dossard

/// A rider of the races, or things of his, in the hall's first kit.
Model {
    id: root

    required property HallScene hall
    property string kind: "rider"

    castsShadows: false
    receivesShadows: false
    geometry: SceneMesh { kind: root.kind; isNearBy: true }
    instancing: InstanceList {
        instances: InstanceListEntry {
            customData: Qt.vector4d(Math.PI / 2, 0, 1, 0) // level pedals
            color: Qt.rgba(0, 0.735, 0, 1) // in the saddle, a little bent
        }
    }
    materials: Cloth { onlyShadow: 0 }

    component Cloth: SceneMaterial {
        required property real onlyShadow
        property TextureInput picture: TextureInput { texture: root.hall.kits }
        property vector3d box: Qt.vector3d(1, 1, 1)

        scene: root.hall.scene
        shadowBox: root.hall.unshaded
        look: "texture"
        shape: "rider"
    }
    Model { // a stouter one whom only the light sees
        receivesShadows: false
        geometry: root.geometry
        instancing: root.instancing
        materials: Cloth { onlyShadow: 1 }
    }
}
