import QtQuick
import QtQuick3D
import Dossard

/// A quiet hall in the light of the races, for things that are looked at from near by.
View3D {
    id: root

    required property Hall scene
    property bool isPainted: false
    readonly property real radius: 13 // m, to the wall
    readonly property real wallHeight: 5.6
    readonly property int pairs: 6 // of panels around it
    property alias kits: kits
    readonly property vector4d unshaded: Qt.vector4d(1e6, 1e6, 1e6, 1e6) // no shadows on the things, which throw them

    camera: camera
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        clearColor: root.scene.dark
        tonemapMode: SceneEnvironment.TonemapModeNone
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.High
    }

    Component.onDestruction: lastFrame.wait()
    LastFrame { id: lastFrame }

    FrameAnimation {
        property int frames: 0

        running: !root.isPainted || root.scene.isUnderWay
        onTriggered: {
            root.scene.move(frameTime)
            root.isPainted = ++frames > 3
        }
    }

    PerspectiveCamera {
        id: camera
        position: root.scene.eye
        rotation: root.scene.gaze
        fieldOfView: root.scene.sight(root.width / Math.max(1, root.height))
        clipNear: 0.1
        clipFar: 200
    }
    DirectionalLight {
        readonly property vector3d way: root.scene.light.toSun

        castsShadow: true
        brightness: 1.3 // for plain materials; those of the races have the light of the hour
        ambientColor: "#8899aa"
        shadowMapQuality: Light.ShadowMapQualityVeryHigh
        shadowBias: 0
        shadowFactor: 62
        shadowFilter: 6
        eulerRotation: Qt.vector3d(-Math.asin(way.y) * 180 / Math.PI, Math.atan2(way.x, way.z) * 180 / Math.PI, 0)
    }
    SceneTexture { id: kits; scene: root.scene; painting: "kits" }

    SceneTexture { id: wall; scene: root.scene; painting: "wall"; tiled: true }

    Model {
        scale: Qt.vector3d(root.radius, 1, root.radius)
        castsShadows: false
        geometry: SceneMesh { kind: "water" }
        materials: SceneMaterial {
            property real radius: root.radius
            property vector3d ring: Qt.vector3d(root.scene.paint.r, root.scene.paint.g, root.scene.paint.b)
            property vector3d otherRing: Qt.vector3d(root.scene.band.r, root.scene.band.g, root.scene.band.b)

            scene: root.scene
            haze: 0
            softness: 0.1
            look: "floor"
            shape: "floor"
        }
    }
    Model {
        scale: Qt.vector3d(root.radius, root.wallHeight, root.radius)
        castsShadows: false
        receivesShadows: false
        geometry: SceneMesh { kind: "hallWall" }
        materials: CustomMaterial {
            property TextureInput picture: TextureInput { texture: wall }
            property real pairs: root.pairs

            shadingMode: CustomMaterial.Unshaded
            cullMode: Material.NoCulling
            vertexShader: "qrc:/race/hall.vert"
            fragmentShader: "qrc:/race/hall.frag"
        }
    }
}
