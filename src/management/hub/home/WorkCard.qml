import QtQuick
import Dossard

/// Something that goes on without the player, and how far it is; or that nothing does. A press leads to its room.
Pressable {
    id: work

    property string caption
    property string icon
    property string title
    property string text
    property real progress: -1      // below 0 nothing goes on
    property int landscape: 0       // the type of stage whose country lies behind it
    property bool isNew: false
    default property alias content: inside.data

    radius: Theme.radius
    spoken: caption

    Card { anchors.fill: parent; border.color: work.hovered ? Theme.edge : Theme.line }
    Item {
        anchors { fill: parent; margins: 1 }
        visible: work.landscape

        StageLandscape { anchors.fill: parent; type: work.landscape; fillMode: Image.PreserveAspectCrop }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.rgba(0.05, 0.07, 0.12, 0.72) }
                GradientStop { position: 0.45; color: Qt.rgba(0.05, 0.07, 0.12, 0.25) }
                GradientStop { position: 1; color: Qt.rgba(0.05, 0.07, 0.12, 0.92) }
            }
        }
        RoundedCorners {}
    }
    SectionTitle {
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 14; topMargin: 12 }
        text: work.caption
        color: work.landscape ? Theme.text : Theme.quiet
    }
    Item {
        id: inside
        anchors { fill: parent; margins: 14; topMargin: 38 }

        Icon {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: told.top; bottomMargin: Math.max(4, (told.y - height) / 2) }
            visible: work.title && !work.landscape
            name: work.icon
            size: Theme.isSmall ? 32 : 56
            color: work.isNew ? Theme.accent : Theme.faint
        }
        Column {
            id: told
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            visible: work.title
            spacing: 6

            GameText {
                width: parent.width
                text: work.title
                wrapMode: Text.Wrap
                maximumLineCount: work.text ? 2 : 3
                font.weight: Font.DemiBold
            }
            GameText {
                width: parent.width
                visible: text
                text: work.text
                wrapMode: Text.Wrap
                maximumLineCount: 2
                color: work.isNew ? Theme.accent : work.landscape ? Theme.text : Theme.quiet
                font.pixelSize: Theme.textSmall + 1
            }
            BusyBar {
                width: parent.width
                visible: work.progress >= 0
                progress: work.progress
            }
        }
    }
}
