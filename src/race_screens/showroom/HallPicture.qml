import QtQuick
import Dossard

/// Shows a scene of the hall on the whole screen, where there is 3D.
WholeScreen {
    id: root

    required property Hall screen
    required property string scene
    property real covered: 0 // by a panel, from the side where texts begin: the things stand in the middle of the rest
    readonly property alias has3D: threeD.isThere
    readonly property bool isPainted: !has3D || (loader.item !== null && loader.item.isPainted)
    signal tapped(real across, real down, real shape)

    function build() {
        if (has3D && !loader.item)
            loader.setSource(scene, {scene: screen})
    }
    Has3D { id: threeD }
    onHas3DChanged: build()
    Component.onCompleted: build()

    Rectangle { anchors.fill: parent; color: Theme.groundBottom }
    Loader {
        id: loader
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: parent.width + root.covered

        FingerArea {
            anchors.fill: parent
            onTapped: at => root.tapped(at.x / width, at.y / height, width / height)
        }
    }
}
