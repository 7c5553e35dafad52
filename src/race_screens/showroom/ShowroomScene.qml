import QtQuick
import QtQuick3D
import Dossard

/// The team's car, its bike, a rider in its kit, and his things on a table.
HallScene {
    id: root

    readonly property var objects: (scene as CamPositionController).objects

    Node {
        id: car

        readonly property color band: root.scene.band
        component Part: Model {
            property alias kind: mesh.kind

            castsShadows: false
            receivesShadows: false
            geometry: SceneMesh { id: mesh }
        }
        component Paint: SceneMaterial { scene: root.scene; shadowBox: root.unshaded }

        position: root.objects.Car.at
        eulerRotation.y: root.objects.Car.turn

        Part {
            kind: "teamCar"
            instancing: InstanceList {
                instances: InstanceListEntry {
                    color: root.scene.paint
                    customData: Qt.vector4d(car.band.r, car.band.g, car.band.b, 0)
                }
            }
            materials: Paint { look: "plain"; shape: "vehicle" }
        }
        Part { // little light comes under it
            kind: "water"
            instancing: InstanceList { instances: InstanceListEntry { customData: Qt.vector4d(1.15, 2.6, 0, 0) } }
            materials: UnderneathMaterial { amount: 1.5 }
        }
        Part { // thin tubes would leave splinters of shadows: this one, inside, throws them
            kind: "car"
            castsShadows: true
            scale: Qt.vector3d(0.98, 0.98, 0.98)
            instancing: InstanceList { instances: InstanceListEntry { color: root.scene.paint } }
            materials: Paint { look: "plain"; shape: "vehicle" }
        }
        Part {
            kind: "teamNames"
            materials: Paint {
                property TextureInput picture: TextureInput {
                    texture: SceneTexture { scene: root.scene; painting: "name" }
                }

                look: "lettering"
                shape: "arch"
                sourceBlend: CustomMaterial.SrcAlpha
                destinationBlend: CustomMaterial.OneMinusSrcAlpha
            }
        }
    }
    HallRider { hall: root; kind: "bike"; position: root.objects.Bike.at; eulerRotation.y: root.objects.Bike.turn }
    HallRider { hall: root; position: root.objects.Man.at; eulerRotation.y: root.objects.Man.turn }
    HallRider { hall: root; kind: "props"; position: root.objects.Props.at; eulerRotation.y: root.objects.Props.turn }
    Model {
        position: root.objects.Props.at.plus(Qt.vector3d(0, 0.48, 0))
        eulerRotation.y: root.objects.Props.turn
        source: "#Cube" // 100 units wide
        scale: Qt.vector3d(0.0125, 0.0096, 0.005)
        materials: DefaultMaterial { diffuseColor: "#7f8a97" }
    }
}
