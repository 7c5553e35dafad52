import QtQuick
import Dossard

/// The way to one of the club's rooms, with what is to know about it before one goes there: a `value`, or
/// `gauges` from 0 to 1.
Pressable {
    id: tile

    required property Desk manager
    required property string operation      // opens the room
    property string text
    property string icon
    property string value
    property bool isBad: false              // the value is a warning
    property bool isCalling: false          // it asks for something
    property var gauges: []
    default property alias content: inside.data
    readonly property var room: manager.screenWith(operation)

    radius: Theme.radius
    spoken: text
    scale: down ? 0.97 : 1
    onClicked: room[operation]()

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.hovered ? Theme.raised : Theme.card
        border.color: tile.hovered ? Theme.edge : Theme.line
    }
    Item {
        id: inside
        anchors { fill: parent; margins: Theme.isSmall ? 10 : 14 }

        Icon {
            id: picture
            anchors.left: parent.left
            name: tile.icon
            size: Theme.isSmall ? 26 : 34
        }
        GameText {
            anchors { right: parent.right; verticalCenter: picture.verticalCenter }
            width: Math.min(implicitWidth, parent.width - picture.width - Theme.gapSmall)
            text: tile.value
            fits: true
            color: tile.isCalling ? Theme.accent : tile.isBad ? Theme.dangerText : Theme.quiet
            font.weight: Font.DemiBold
        }
        Column {
            anchors { right: parent.right; verticalCenter: picture.verticalCenter }
            spacing: Theme.isSmall ? 3 : 5

            Repeater {
                model: tile.gauges

                Gauge {
                    required property real modelData
                    width: Theme.isSmall ? 40 : 48
                    value: modelData * 100
                }
            }
        }
        TightText {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            text: tile.text
            wrapMode: Text.WordWrap
            maximumLineCount: 2
            lineHeight: 0.9
            font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
            font.weight: Font.DemiBold
        }
    }
}
