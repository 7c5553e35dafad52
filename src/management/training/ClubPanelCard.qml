import QtQuick
import Dossard

/// A card in the middle of the screen, inside a `PanelView`, with a name and a cross to close it. It is as high
/// as its content, a `CardStack`.
Item {
    id: panel

    property string title
    property real wanted: 720           // its width, if the screen is as wide
    default property alias content: body.data
    signal closed()

    anchors.fill: parent

    SoftShadow { anchors.fill: card }
    InputBlocker { anchors.fill: card }
    Card {
        id: card
        anchors.centerIn: parent
        width: Math.min(panel.wanted, panel.width - 2 * Theme.margin)
        height: Math.min(body.y + body.children[0].implicitHeight + 2 * padding, panel.height - 2 * Theme.margin)
        padding: Theme.isSmall ? Theme.gap : 24

        GameText {
            id: name
            anchors { left: parent.left; right: cross.left }
            height: Theme.isSmall ? 28 : 32
            text: panel.title
            fits: true
            font.pixelSize: Theme.textTitle
            font.weight: Font.Bold
        }
        IconButton {
            id: cross
            anchors { right: parent.right; rightMargin: -8; verticalCenter: name.verticalCenter }
            icon: "close"
            spoken: Words.of("txtClose")
            onClicked: panel.closed()
        }
        Item {
            id: body
            anchors { left: parent.left; right: parent.right; top: name.bottom; bottom: parent.bottom; topMargin: Theme.gap }
        }
    }
}
