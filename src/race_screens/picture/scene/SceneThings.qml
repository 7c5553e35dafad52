import QtQuick
import QtQuick3D
import Dossard

/// All things of one kind on the land, in `levels` meshes from fine to coarse.
Repeater3D {
    id: things

    required property PictureScene scene
    required property string kind
    required property var material
    property string mesh: kind
    property int levels: 1
    property bool isEarly: true // drawn before the land, so that hidden land costs nothing

    model: levels
    Model {
        required property int index

        castsShadows: false
        receivesShadows: false
        depthBias: things.isEarly ? -60000 : 60000
        geometry: SceneMesh { kind: things.mesh; coarseness: index; reach: Qt.vector3d(40000, 1500, 40000) }
        instancing: SceneInstances {
            scene: things.scene
            kind: things.kind
            coarseness: things.levels > 1 ? index : -1
        }
        materials: things.material
    }
}
