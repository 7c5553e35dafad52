import QtQuick
import Dossard

/// What has just happened on the road.
Column {
    id: feed

    required property var messages      // RoadFeedLines

    spacing: 4
    Repeater {
        model: feed.messages
        Glass {
            id: line
            required property var model

            anchors.right: parent.right
            width: words.width + 20
            height: Theme.isSmall ? 26 : 30
            radius: height / 2

            Row {
                id: words
                anchors.centerIn: parent
                spacing: 7

                GameText { anchors.verticalCenter: parent.verticalCenter; text: Words.with("txtKilometres", line.model.km); color: Theme.quiet; font.pixelSize: Theme.textSmall }
                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: line.model.sign < 0
                    name: line.model.icon
                    size: 18
                    color: Theme.weak
                }
                RoadPointSign {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: line.model.sign >= 0
                    icon: line.model.sign
                }
                GameText { anchors.verticalCenter: parent.verticalCenter; text: line.model.rider; color: line.model.isOwn ? Theme.good : Theme.text; font.pixelSize: 13; font.weight: Font.DemiBold }
                GameText { anchors.verticalCenter: parent.verticalCenter; text: "(" + line.model.team + ")"; color: Theme.quiet; font.pixelSize: 13 }
                GameText { anchors.verticalCenter: parent.verticalCenter; text: "G" + line.model.group; font.pixelSize: Theme.textSmall; font.weight: Font.DemiBold }
            }
        }
    }
}
