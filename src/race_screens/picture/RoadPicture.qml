import QtQuick
import Dossard

/// The road with its riders, in 3D; a calm painted one until it is ready, and on machines without 3D.
Item {
    id: root

    property RacePicture picture: null
    readonly property alias has3D: threeD.isThere
    readonly property var scene: has3D && picture ? picture.scene : null
    readonly property bool isPainted: !has3D || !picture || painting.opacity === 0
    readonly property bool isFlying: scene ? scene.isFlying : false

    clip: true

    function build() {
        if (has3D && picture)
            picture.build()
    }
    Has3D { id: threeD }
    onHas3DChanged: build()
    onPictureChanged: build()

    Loader {
        id: loader

        anchors.fill: parent
        Component.onCompleted: update()
        function update() {
            // The scene needs its data from the beginning on.
            if (root.scene)
                setSource("scene/RoadScene.qml", {scene: root.scene})
            else
                source = ""
        }
        Connections {
            target: root
            function onSceneChanged() { loader.update() }
        }
    }
    RoadPainting {
        id: painting

        anchors.fill: parent
        visible: opacity > 0
        opacity: loader.status === Loader.Ready && root.scene && root.scene.hasSettled ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: 500 } }
    }
    RiderMarks {
        picture: root
        model: root.scene ? root.scene.marks : null
    }
}
