import QtQuick
import QtQuick3D
import Dossard

/// Stands in the light and the air of the hour. `look` and `shape` name its shaders, which read the properties.
CustomMaterial {
    required property var scene // a PictureScene or a Hall
    required property string look
    required property string shape

    property vector3d sunLight: scene.light.sun
    property vector3d skyLight: scene.light.sky
    property vector3d groundLight: scene.light.ground
    property vector3d hazeLight: scene.light.haze
    property vector3d hazeSun: scene.light.hazeInSun
    property vector3d sunWay: scene.light.toSun
    property real haze: 0.0015 // a unit
    property real time: 0
    property real softness: 0.88 // of shadows: from 1, hard, to 0
    // Where the shadow map holds: least x and z, greatest x and z
    property vector4d shadowBox: Qt.vector4d(scene.anchor.x - scene.box.x - 4, scene.anchor.z - scene.box.z - 4,
                                             scene.anchor.x + scene.box.x + 4, scene.anchor.z + scene.box.z + 4)

    shadingMode: CustomMaterial.Shaded
    fragmentShader: "qrc:/race/" + look + ".frag"
    vertexShader: "qrc:/race/" + shape + ".vert"
}
