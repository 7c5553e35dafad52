import QtQuick
import QtQuick3D
import Dossard

/// A rider of the races, or things of his, in the hall's first kit.
Model {
    id: root

    required property HallScene hall
    property string kind: "rider"
    property real pedals: Math.PI / 2
    property bool isSprinting: false // out of the saddle, and the bike swings

    castsShadows: false
    receivesShadows: false
    geometry: SceneMesh { kind: root.kind; isNearBy: true }
    instancing: InstanceList {
        instances: InstanceListEntry {
            customData: Qt.vector4d(root.pedals, 0, 1, 0)
            color: Qt.rgba(root.isSprinting ? 1 : 0, 0.735, root.isSprinting ? 0.735 : 0, 1) // green: neither bent nor upright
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
