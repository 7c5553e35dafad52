import QtQuick
import Dossard

/// Offers something for one token or for a watched video. What it is stands in `details`.
PanelView {
    id: dialog

    required property Desk manager
    property string title
    property string accept
    property bool isReady: true         // whether it can be had at all, else the reason why not
    property string missing
    property Component details
    signal paid()
    signal watched()

    Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(520, parent.width - 2 * Theme.margin)
            height: Math.min(column.implicitHeight + 2 * padding, parent.height - 2 * Theme.margin)
            padding: Theme.isSmall ? 16 : 24

            CardStack {
                id: column
                gap: 24

                Item {
                    width: parent.width
                    height: Theme.touch

                    GameText {
                        anchors { left: parent.left; right: close.left }
                        height: parent.height
                        text: dialog.title
                        fits: true
                        font.pixelSize: Theme.textTitle
                        font.weight: Font.Bold
                    }
                    IconButton {
                        id: close
                        anchors { right: parent.right; rightMargin: -8 }
                        icon: "close"
                        spoken: Words.of("txtClose")
                        onClicked: dialog.dismiss()
                    }
                }
                Loader {
                    width: parent.width
                    sourceComponent: dialog.details
                }
                actions: TokenOrVideoButtons {
                    width: parent.width
                    manager: dialog.manager
                    accept: dialog.accept
                    isReady: dialog.isReady
                    missing: dialog.missing
                    onPaid: dialog.paid()
                    onWatched: dialog.watched()
                }
            }
        }
    }
}
