import QtQuick
import QtQuick3D
import Dossard

/// The road, the land and the riders in 3D.
Item {
    id: root

    required property PictureScene scene
    property bool rests: false          // nobody sees it move
    readonly property Daylight light: scene.light

    Component.onDestruction: lastFrame.wait()
    LastFrame { id: lastFrame }

    FrameAnimation {
        running: !root.rests || !root.scene.hasSettled || !root.scene.detail.suits      // until the race could begin
        onTriggered: root.scene.frame(frameTime, root.width / root.height)
    }

    View3D {
        id: view

        // With fewer pixels while the machine is slow, and stretched
        width: Math.round(root.width * root.scene.detail.scale)
        height: Math.round(root.height * root.scene.detail.scale)
        transform: Scale { xScale: root.width / view.width; yScale: root.height / view.height }
        camera: camera
        environment: SceneEnvironment {
            backgroundMode: SceneEnvironment.Color
            clearColor: Qt.rgba(root.light.horizon.x, root.light.horizon.y, root.light.horizon.z, 1)
            tonemapMode: SceneEnvironment.TonemapModeNone
            effects: root.scene.detail.smoothing === 1 ? [smoothing] : []
            antialiasingMode: root.scene.detail.smoothing === 2 ? SceneEnvironment.MSAA : SceneEnvironment.NoAA
            antialiasingQuality: SceneEnvironment.High
        }

        Effect {
            id: smoothing
            passes: Pass { shaders: Shader { stage: Shader.Fragment; shader: "qrc:/race/smooth.frag" } }
        }
        PerspectiveCamera {
            id: camera
            position: root.scene.eye
            rotation: root.scene.gaze
            fieldOfView: root.scene.sight
            clipNear: root.scene.closeUp ? 0.5 : 1.5 // what is nearer is cut open
            clipFar: 6000
        }
        DirectionalLight {
            readonly property vector3d way: root.light.toSun
            readonly property bool isFine: root.scene.detail.shadows > 1

            castsShadow: root.scene.detail.shadows > 0
            shadowMapQuality: isFine ? Light.ShadowMapQualityHigh : Light.ShadowMapQualityMedium
            shadowBias: 0
            shadowFactor: 80
            shadowFilter: isFine ? 4 : 2
            eulerRotation: Qt.vector3d(-Math.asin(way.y) * 180 / Math.PI, Math.atan2(way.x, way.z) * 180 / Math.PI, 0)
        }

        SceneTexture { id: grain; scene: root.scene; painting: "grain"; tiled: true }

        RoadSky { scene: root.scene; grain: grain }
        RoadGround { scene: root.scene; grain: grain }
        RoadRiders { scene: root.scene }
        RoadScenery { scene: root.scene; grain: grain }
        RoadWeather { scene: root.scene }
    }
}
