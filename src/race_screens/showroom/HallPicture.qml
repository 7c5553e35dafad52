import QtQuick
import Dossard

/// Shows a scene of the hall on the whole screen, where there is 3D.
WholeScreen {
    id: root

    required property var screen // a Hall
    required property string scene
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
    Loader { id: loader; anchors.fill: parent }
    TapHandler {
        onTapped: point => root.tapped(point.position.x / root.width, point.position.y / root.height, root.width / root.height)
    }
}
