import QtQuick
import QtQuick3D
import Dossard

/// A quiet hall in the light of the races, for things that are looked at from near by.
View3D {
    id: root

    required property var scene // a Hall
    property bool isReady: false
    property alias kits: kits
    readonly property vector4d unshaded: Qt.vector4d(1e6, 1e6, 1e6, 1e6) // no shadows on the things, which throw them

    camera: camera
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        clearColor: "#93a7bd" // as the floor, which has no edge then
        tonemapMode: SceneEnvironment.TonemapModeNone
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.High
    }

    FrameAnimation {
        property int frames: 0

        running: true
        onTriggered: {
            root.scene.move(frameTime)
            root.isReady = ++frames > 3
        }
    }

    PerspectiveCamera {
        id: camera
        position: root.scene.eye
        rotation: root.scene.gaze
        fieldOfView: 40
        clipNear: 0.1
        clipFar: 200
    }
    DirectionalLight {
        readonly property vector3d way: root.scene.light.toSun

        castsShadow: true
        brightness: 2.6 // for the floor; the races' materials have the light of the hour
        ambientColor: "#8899aa"
        shadowMapQuality: Light.ShadowMapQualityVeryHigh
        shadowBias: 0
        shadowFactor: 70
        shadowFilter: 6
        eulerRotation: Qt.vector3d(-Math.asin(way.y) * 180 / Math.PI, Math.atan2(way.x, way.z) * 180 / Math.PI, 0)
    }
    SceneTexture { id: kits; scene: root.scene; painting: "kits" }

    Model {
        source: "#Rectangle"
        eulerRotation.x: -90
        scale: Qt.vector3d(2, 2, 1)
        castsShadows: false
        materials: DefaultMaterial { diffuseColor: "#a0a6ac" }
    }
}
