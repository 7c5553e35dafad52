import QtQuick
import Dossard

/// Something to decide, and the way to the room where that is done. What is urgent blinks three times whenever the page
/// appears.
Pressable {
    id: row

    required property int index
    required property homeNotice modelData
    required property Desk manager
    property bool isLast: false
    readonly property bool isUrgent: modelData.isUrgent
    readonly property var room: manager.screenWith(modelData.opens)
    readonly property string subject: modelData.names || modelData.subject && Words.of(modelData.subject) + (modelData.others ? " \u2066+" + modelData.others + "\u2069" : "")

    spoken: told.text
    onClicked: room[modelData.opens]()

    Rectangle {
        anchors.fill: parent
        radius: row.radius
        color: row.down ? Theme.line : row.hovered ? Theme.raised : "transparent"
    }
    Rectangle {
        id: badge
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        width: 36
        height: width
        radius: width / 2
        color: row.isUrgent ? Theme.accent : Theme.raised

        Rectangle {
            id: ring
            anchors.fill: parent
            visible: row.isUrgent
            opacity: 0
            radius: width / 2
            color: "transparent"
            border { width: 2; color: Theme.accent }
            ParallelAnimation {
                running: row.isUrgent && row.visible
                loops: 3
                NumberAnimation { target: ring; property: "scale"; from: 1; to: 1.45; duration: 1400 }
                NumberAnimation { target: ring; property: "opacity"; from: 0.9; to: 0; duration: 1400 }
            }
        }
        Icon {
            anchors.centerIn: parent
            name: row.modelData.icon
            size: 21
            color: row.isUrgent ? Theme.accentInk : Theme.text
        }
    }
    GameText {
        id: told
        anchors { left: badge.right; leftMargin: 12; right: figure.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        text: row.subject ? Words.with(row.modelData.text, row.subject) : Words.of(row.modelData.text)
        wrapMode: Text.Wrap
        maximumLineCount: 2
        font.weight: row.isUrgent ? Font.Bold : Font.Medium
    }
    NumberText {
        id: figure
        anchors { right: way.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
        text: row.modelData.count
        color: row.isUrgent ? Theme.accent : Theme.quiet
    }
    WayOn { id: way }
    Rectangle {
        anchors { left: told.left; right: way.right; bottom: parent.bottom }
        visible: !row.isLast
        height: 1
        color: Theme.line
        opacity: 0.6
    }
}
