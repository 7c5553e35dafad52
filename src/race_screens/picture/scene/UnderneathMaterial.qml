import QtQuick
import QtQuick3D
import Dossard

/// Darkens the ground under a thing, where little light comes.
CustomMaterial {
    property real amount
    property real nearer // to the eye than it is, so that uneven ground doesn't hide it

    shadingMode: CustomMaterial.Unshaded
    cullMode: Material.NoCulling
    sourceBlend: CustomMaterial.DstColor
    destinationBlend: CustomMaterial.Zero
    vertexShader: "qrc:/race/underneath.vert"
    fragmentShader: "qrc:/race/underneath.frag"
}
