import QtQuick
import QtQuick3D
import Dossard

/// Road and land: as many places as pieces can be seen at once.
Node {
    id: root

    required property var scene
    required property var grain

    SceneTexture { id: writing; scene: root.scene; painting: "writing"; tiled: true }
    GroundMaterial {
        id: roadMaterial

        property TextureInput written: TextureInput { texture: writing }
        property real finish: root.scene.finish

        scene: root.scene
        grain: root.grain
        look: "road"
        shape: "road"
    }
    GroundMaterial {
        id: landMaterial

        property real water: root.scene.water
        property real farmed: root.scene.colours.farmed

        scene: root.scene
        grain: root.grain
        look: "ground"
        shape: "ground"
    }
    Repeater3D {
        model: 96
        Model {
            visible: roadPiece.isShown
            castsShadows: false
            receivesShadows: roadPiece.isShown && roadPiece.middle.minus(root.scene.anchor).length()
                             < 13 + Math.max(root.scene.box.x, root.scene.box.z)
            geometry: GroundMesh { id: roadPiece; scene: root.scene; isRoad: true }
            materials: roadMaterial
        }
    }
    Repeater3D {
        model: 300
        Model {
            visible: landPiece.isShown
            castsShadows: false
            receivesShadows: false
            geometry: GroundMesh { id: landPiece; scene: root.scene }
            materials: landMaterial
        }
    }
}
