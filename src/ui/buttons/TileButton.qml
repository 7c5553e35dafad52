import QtQuick
import Dossard

/// A tile of the home screen: an icon above its name. `news` puts a dot in the corner, `highlighted`
/// marks the place to go next.
Pressable {
    id: tile

    property string text
    property string icon
    property bool news: false
    property bool highlighted: false

    implicitWidth: 145
    implicitHeight: 126
    radius: Theme.radius
    spoken: text

    scale: down ? 0.97 : 1

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.highlighted || tile.hovered ? Theme.raised : Theme.card
        border.width: tile.highlighted ? 2 : 1
        border.color: tile.highlighted ? Theme.accent : tile.hovered ? Theme.edge : Theme.line
    }
    Column {
        anchors.centerIn: parent
        width: parent.width - Theme.gap
        spacing: Theme.isSmall ? 5 : 14

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: tile.icon
            size: Theme.isSmall ? 32 : 40
            color: !tile.usable ? Theme.faint : tile.highlighted ? Theme.accent : Theme.text
        }
        GameText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: tile.text
            fits: true
            color: tile.usable ? Theme.text : Theme.faint
            font.weight: Font.Medium
        }
    }
    Rectangle {
        anchors { right: parent.right; top: parent.top; margins: 12 }
        visible: tile.news
        width: 10
        height: 10
        radius: 5
        color: Theme.accent
    }
}
