import QtQuick
import Dossard

/// Covers the screen while the game works: what it does, and how far it is (below 0: nobody knows).
PanelView {
    id: loading

    property string text
    property real progress: -1

    dismissible: false

    Item {
        SoftShadow { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: 420
            height: column.height + 2 * padding
            padding: 28

            Column {
                id: column
                anchors { left: parent.left; right: parent.right }
                spacing: Theme.gap

                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                    text: loading.text
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.DemiBold
                }
                BusyBar {
                    width: parent.width
                    progress: loading.progress
                }
            }
        }
    }
}
