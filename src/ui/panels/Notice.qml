import QtQuick
import Dossard

/// A short message at the lower edge while the game goes on.
PanelView {
    id: notice

    property string text
    property string icon: "info"
    property color color: Theme.accent

    modal: false
    settles: false

    Item {
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
            width: line.width + 32
            height: Math.max(48, message.height + Theme.gap)
            radius: 24
            color: Theme.raised
            border.color: Theme.edge

            Row {
                id: line
                anchors.centerIn: parent
                spacing: 10

                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    name: notice.icon
                    color: notice.color
                }
                GameText {
                    id: message
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(implicitWidth, notice.width - 120)
                    wrapMode: Text.Wrap
                    text: notice.text
                    font.weight: Font.Medium
                }
            }
        }
    }
}
