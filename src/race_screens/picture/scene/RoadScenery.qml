import QtQuick
import QtQuick3D
import Dossard

/// Everything that stands beside the road and over it.
Node {
    id: root

    required property PictureScene scene
    required property Texture grain

    SceneTexture { id: flags; scene: root.scene; painting: "flags" }
    SceneTexture { id: fences; scene: root.scene; painting: "fences" }
    SceneTexture { id: houses; scene: root.scene; painting: "houses" }
    SceneTexture { id: leaves; scene: root.scene; painting: "leaves"; tiled: true }

    component Things: SceneThings { scene: root.scene }
    component Plain: SceneMaterial { scene: root.scene; look: "plain" }
    component Swaying: Plain { time: root.scene.time }
    component Pictured: SceneMaterial {
        property Texture painting
        property TextureInput picture: TextureInput { texture: painting }

        scene: root.scene
        look: "texture"
    }
    component Grounded: GroundMaterial { scene: root.scene; grain: root.grain }

    component Shade: CustomMaterial {
        property vector3d sunWay: root.scene.light.toSun
        property real shadows: root.scene.light.shadows

        shadingMode: CustomMaterial.Unshaded
        cullMode: Material.NoCulling
        sourceBlend: CustomMaterial.DstColor
        destinationBlend: CustomMaterial.Zero
    }
    Things {
        kind: "shade"
        isEarly: false
        material: Shade {
            property TextureInput grainMap: TextureInput { texture: root.grain }

            vertexShader: "qrc:/race/shade.vert"
            fragmentShader: "qrc:/race/shade.frag"
        }
    }
    Things {
        kind: "cast"
        isEarly: false
        material: Shade { vertexShader: "qrc:/race/cast.vert"; fragmentShader: "qrc:/race/cast.frag" }
    }

    // People
    Things { kind: "person"; levels: 4; material: Swaying { property real cold: root.scene.snow; shape: "person" } }
    Things { kind: "flag"; material: Pictured { shape: "flag"; painting: flags; time: root.scene.time } }
    Things { kind: "barrier"; material: Pictured { shape: "barrier"; painting: fences } }
    Things { kind: "billboard"; material: Pictured { shape: "barrier"; painting: fences } }
    Things { kind: "bunting"; material: Swaying { shape: "bunting" } }
    Things { kind: "camper"; material: Plain { shape: "vehicle" } }
    Things { kind: "tent"; material: Plain { shape: "vehicle" } }
    Things { kind: "car"; material: Plain { shape: "vehicle" } }
    Things { kind: "pole"; material: Plain { shape: "vehicle" } }

    // Plants and stones
    component Leaves: Swaying {
        property vector3d treeDark: root.scene.colours.leafInShade
        property vector3d treeLight: root.scene.colours.leaf
    }
    Things {
        kind: "spruce"
        levels: 4
        isEarly: false
        material: Leaves {
            shape: "tree"
            treeDark: root.scene.colours.firInShade
            treeLight: root.scene.colours.fir
        }
    }
    Things {
        kind: "broadleaf"
        levels: 4
        isEarly: false
        material: Leaves {
            property TextureInput leafMap: TextureInput { texture: leaves }

            look: "leaf"
            shape: "leaf"
        }
    }
    Things { kind: "palm"; levels: 4; isEarly: false; material: Leaves { shape: "tree"; cullMode: Material.NoCulling } }
    Things { kind: "tuft"; isEarly: false; material: Grounded { look: "plain"; shape: "tuft"; time: root.scene.time } }
    Things { kind: "rock"; levels: 2; material: Grounded { look: "rock"; shape: "rock" } }

    // Buildings
    Pictured {
        id: houseMaterial

        property vector3d roof: root.scene.colours.roof
        property vector3d otherRoof: root.scene.colours.otherRoof
        property vector3d wall: root.scene.colours.wall
        property vector3d otherWall: root.scene.colours.otherWall

        shape: "house"
        painting: houses
    }
    Things { kind: "house"; mesh: root.scene.houseMesh; material: houseMaterial }
    Things { kind: "hall"; material: houseMaterial }
    Things { kind: "church"; mesh: root.scene.templeMesh; material: houseMaterial }
    Things { kind: "wall"; material: Grounded { look: "wall"; shape: "wall" } }

    Things { kind: "river"; mesh: "water"; isEarly: false; material: WaterMaterial { scene: root.scene; grain: root.grain; shape: "river" } }

    // Arches over the road, and signs beside it
    Repeater3D {
        model: root.scene.banners
        Model {
            id: banner

            required property var modelData

            position: modelData.at
            eulerRotation.y: modelData.turn
            castsShadows: false
            receivesShadows: false
            geometry: SceneMesh { kind: banner.modelData.isSign ? "sign" : "arch" }
            materials: Pictured {
                shape: "arch"
                painting: SceneTexture { scene: root.scene; painting: banner.modelData.painting }
            }
        }
    }
}
