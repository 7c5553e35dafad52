import QtQuick
import Dossard

/// What has just happened on the road.
Column {
    id: feed

    required property var messages      // RoadFeedLines
    required property real room
    readonly property bool isNarrow: room < 260         // who did what matters most
    readonly property bool hasGroup: room >= 160

    spacing: 4
    Repeater {
        model: feed.messages
        Glass {
            id: line
            required property roadFeedLine modelData

            anchors.right: parent.right
            width: words.width + 20
            height: Theme.isSmall ? 26 : 30
            radius: height / 2

            Row {
                id: words
                anchors.centerIn: parent
                spacing: 7

                GameText { anchors.verticalCenter: parent.verticalCenter; visible: !feed.isNarrow; text: Words.with("txtKilometres", line.modelData.km); color: Theme.quiet; font.pixelSize: Theme.textSmall }
                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: line.modelData.sign < 0
                    name: line.modelData.icon
                    size: 18
                    color: Theme.weak
                }
                RoadPointSign {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: line.modelData.sign >= 0
                    icon: line.modelData.sign
                }
                GameText { anchors.verticalCenter: parent.verticalCenter; width: Math.min(implicitWidth, feed.room - (feed.hasGroup ? feed.isNarrow ? 80 : 180 : 48)); fits: true; text: line.modelData.rider; color: line.modelData.isOwn ? Theme.good : Theme.text; font.pixelSize: 13; font.weight: Font.DemiBold }
                GameText { anchors.verticalCenter: parent.verticalCenter; visible: !feed.isNarrow; text: "(" + line.modelData.team + ")"; color: Theme.quiet; font.pixelSize: 13 }
                GameText { anchors.verticalCenter: parent.verticalCenter; visible: feed.hasGroup; text: "G" + line.modelData.group; font.pixelSize: Theme.textSmall; font.weight: Font.DemiBold }
            }
        }
    }
}
