import QtQuick
import QtQuick3D
import Dossard

/// The team's car, its bike, a rider in its kit, and his things on a table.
HallScene {
    id: root

    readonly property var objects: scene.objects

    Model {
        position: root.objects.Car.at
        eulerRotation.y: root.objects.Car.turn
        receivesShadows: false
        geometry: SceneMesh { kind: "car" }
        instancing: InstanceList { instances: InstanceListEntry { color: "#f2f5fa" } }
        materials: SceneMaterial { scene: root.scene; look: "plain"; shape: "vehicle"; shadowBox: root.unshaded }
    }
    HallRider { hall: root; kind: "bike"; position: root.objects.Bike.at; eulerRotation.y: root.objects.Bike.turn }
    HallRider { hall: root; position: root.objects.Man.at; eulerRotation.y: root.objects.Man.turn }
    HallRider { hall: root; kind: "props"; position: root.objects.Props.at; eulerRotation.y: root.objects.Props.turn }
    Model {
        position: root.objects.Props.at.plus(Qt.vector3d(0, 0.48, 0))
        eulerRotation.y: root.objects.Props.turn
        source: "#Cube" // 100 units wide
        scale: Qt.vector3d(0.0125, 0.0096, 0.005)
        materials: DefaultMaterial { diffuseColor: "#c9d2dc" }
    }
}
