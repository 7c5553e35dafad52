import QtQuick
import QtQuick3D
import Dossard

/// Water that drifts under the sky.
CustomMaterial {
    id: water

    required property PictureScene scene
    required property Texture grain
    property string shape: "water"      // "river" for instances
    readonly property Daylight light: scene.light

    property TextureInput grainMap: TextureInput { texture: water.grain }
    property vector3d skyTop: light.zenith
    property vector3d skyMiddle: light.middle
    property vector3d skyHorizon: light.horizon
    property real drift: scene.time * 0.004

    shadingMode: CustomMaterial.Unshaded
    vertexShader: "qrc:/race/" + shape + ".vert"
    fragmentShader: "qrc:/race/water.frag"
}
