import QtQuick
import QtQuick3D
import Dossard

/// Road and land: as many places as pieces can be seen at once.
Node {
    id: root

    required property PictureScene scene
    required property Texture grain

    SceneTexture { id: writing; scene: root.scene; painting: "writing"; tiled: true }
    component Soil: GroundMaterial { scene: root.scene; grain: root.grain }
    component Land: Soil {
        property real water: root.scene.water
        property real farmed: root.scene.colours.farmed
        property vector3d blossom: root.scene.colours.blossom

        shape: "ground"
    }
    component Road: Soil {
        property TextureInput written: TextureInput { texture: writing }
        property real finish: root.scene.finish
        property real wet: root.scene.rain

        shape: "road"
    }
    Road { id: anyRoad; look: "road" }
    Road { id: asphalt; look: "asphalt" }
    Soil { id: vergeMaterial; look: "verge"; shape: "road" }
    Land { id: anyLand; look: "ground" }
    Land { id: lowland; look: "lowland" }
    Land { id: highland; look: "highland" }

    Repeater3D {
        model: 96
        Node {
            id: place

            readonly property bool isNearRiders: road.isShown && road.middle.minus(root.scene.anchor).length()
                                                 < 13 + Math.max(root.scene.box.x, root.scene.box.z)

            visible: road.isShown
            Model {
                castsShadows: false
                receivesShadows: place.isNearRiders
                geometry: GroundMesh { id: road; scene: root.scene; isRoad: true; verge: verge }
                materials: road.soil === 0 ? anyRoad : asphalt
            }
            Model {
                castsShadows: false
                receivesShadows: place.isNearRiders
                geometry: GroundMesh { id: verge }
                materials: vergeMaterial
            }
        }
    }
    Repeater3D {
        model: 300
        Model {
            visible: landPiece.isShown
            castsShadows: false
            receivesShadows: false
            geometry: GroundMesh { id: landPiece; scene: root.scene }
            materials: [anyLand, lowland, highland][landPiece.soil]
        }
    }
}
