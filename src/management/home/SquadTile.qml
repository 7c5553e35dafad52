import QtQuick
import Dossard

/// The way to the squad: its faces, and how full it is in this season and the next.
RoomTile {
    id: tile

    required property HomeScreen screen

    readonly property bool hasWord: width > 230     // for the next season, or else a sign

    manager: screen.manager
    operation: "OpenSquad"
    icon: "groups"
    text: Words.of("txtSquad")

    Row {
        anchors { right: parent.right; top: parent.top; topMargin: Theme.isSmall ? 4 : 8 }
        spacing: 6

        GameText { text: tile.screen.squad; font.weight: Font.DemiBold }
        Icon { anchors.verticalCenter: parent.verticalCenter; visible: !tile.hasWord; name: "event_repeat"; size: 18; color: Theme.quiet }
        GameText {
            visible: tile.hasWord
            width: Math.min(implicitWidth, tile.width - (Theme.isSmall ? 140 : 180))
            leftPadding: Theme.isSmall ? 0 : 6
            text: Words.of("txtProximaTemporada")
            fits: true
            color: Theme.quiet
        }
        GameText { text: tile.screen.nextSquad; font.weight: Font.DemiBold }
    }
    Row {
        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: Theme.isSmall ? -3 : -2 }
        spacing: 4

        Repeater {
            model: tile.screen.faces

            Portrait {
                required property string modelData
                width: Theme.isSmall ? 30 : 44
                height: width
                source: modelData
            }
        }
    }
}
