import QtQuick
import Dossard

/// A short message at the lower edge while the game goes on.
PanelView {
    id: notice

    property string text
    property string icon: "info"
    property color color: Theme.accent

    modal: false

    Item {
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
            width: line.width + 32
            height: 48
            radius: 24
            color: Theme.raised
            border.color: Theme.edge

            Row {
                id: line
                anchors.centerIn: parent
                spacing: 10

                Icon {
                    name: notice.icon
                    color: notice.color
                }
                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: notice.text
                    font.weight: Font.Medium
                }
            }
        }
    }
}
