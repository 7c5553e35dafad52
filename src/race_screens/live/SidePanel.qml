import QtQuick
import Dossard

/// What there is to know, at the left: it takes the place of the groups and leaves the road free. The owner
/// limits its height to the `room` there is.
Glass {
    id: panel

    property string title
    property Component head         // in place of the title
    property real bodyHeight        // of all that it shows
    property real room: 400
    readonly property real bodyRoom: room - body.anchors.topMargin - body.anchors.margins
    default property alias content: body.data
    signal closed()

    density: 0.94
    height: Math.min(room, bodyHeight + body.anchors.topMargin + body.anchors.margins)

    GameText {
        anchors { fill: header; leftMargin: 8 }
        text: panel.title
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.Bold
    }
    Loader {
        id: header
        anchors { left: parent.left; leftMargin: 6; right: close.left; rightMargin: 2; top: parent.top; topMargin: 6 }
        height: Theme.touch
        sourceComponent: panel.head
    }
    IconButton {
        id: close
        anchors { right: parent.right; rightMargin: 2; verticalCenter: header.verticalCenter }
        icon: "close"
        spoken: Words.of("txtClose")
        onClicked: panel.closed()
    }
    Item {
        id: body
        anchors { fill: parent; margins: 6; topMargin: header.y + header.height + 6 }
    }
}
