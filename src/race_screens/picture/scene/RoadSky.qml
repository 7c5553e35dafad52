import QtQuick
import QtQuick3D
import Dossard

/// The sky with mountains further away than the land; lakes and the sea, which are seen wherever land is lower.
Node {
    id: root

    required property PictureScene scene
    required property Texture grain
    readonly property Daylight light: scene.light

    SceneTexture { id: alps; scene: root.scene; painting: "alps"; tiled: true }
    SceneTexture { id: hills; scene: root.scene; painting: "hills"; tiled: true }

    Model {
        position: root.scene.eye
        scale: Qt.vector3d(4600, 4600, 4600)
        depthBias: 100000 // drawn last, where nothing else is
        castsShadows: false
        receivesShadows: false
        geometry: SceneMesh { kind: "sky" }
        materials: CustomMaterial {
            property TextureInput grainMap: TextureInput { texture: root.grain }
            property TextureInput alps: TextureInput { texture: alps }
            property TextureInput hills: TextureInput { texture: hills }
            property vector3d skyTop: root.light.zenith
            property vector3d skyMiddle: root.light.middle
            property vector3d skyHorizon: root.light.horizon
            property vector3d ridgeLit: root.light.ridgeInSun.times(root.scene.colours.ridge)
            property vector3d ridgeShade: root.light.ridgeInShade.times(root.scene.colours.ridge)
            property real leastHill: root.scene.colours.leastHill
            property real veil: root.scene.colours.veil
            property real leastRidge: root.scene.colours.leastRidge
            property real wild: root.scene.wild
            property real lift: root.scene.eye.y * 0.0005 // from high up, mountains look lower
            property real drift: root.scene.time * 0.0006

            shadingMode: CustomMaterial.Unshaded
            cullMode: Material.NoCulling
            vertexShader: "qrc:/race/sky.vert"
            fragmentShader: "qrc:/race/sky.frag"
        }
    }
    Model {
        position: Qt.vector3d(root.scene.eye.x, root.scene.water, root.scene.eye.z)
        scale: Qt.vector3d(2600, 1, 2600)
        depthBias: 90000
        visible: root.scene.eye.y < 40
        castsShadows: false
        receivesShadows: false
        geometry: SceneMesh { kind: "water" }
        materials: WaterMaterial { scene: root.scene; grain: root.grain }
    }
}
