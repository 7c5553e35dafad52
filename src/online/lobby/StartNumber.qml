import QtQuick
import Dossard

/// A place at the start of an online race: pinned on who has it, an outline while it is free.
Item {
    id: place

    required property var player        // a StartPlace or a RacePlayerRow
    readonly property bool isTaken: player.team
    readonly property bool isNarrow: width < 100    // no name can be read beside the letters

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusSmall
        color: !place.isTaken ? "transparent" : place.player.isMate ? Theme.own : Theme.raised
        border { width: 1; color: place.player.isMate ? Theme.good : place.isTaken ? Theme.edge : Theme.line }
    }
    Rectangle {
        id: bib
        anchors { left: parent.left; leftMargin: 5; verticalCenter: parent.verticalCenter }
        width: place.isNarrow ? parent.width - 10 : Theme.isSmall ? 35 : 44
        height: Theme.isSmall ? 24 : 32
        radius: 4
        color: place.isTaken ? Theme.text : "transparent"
        border { width: place.isTaken ? 0 : 1; color: Theme.edge }

        Repeater {      // the pins
            model: place.isTaken && !Theme.isSmall ? 2 : 0

            Rectangle {
                required property int index
                x: index ? bib.width - 6 : 3
                y: 3
                width: 3
                height: 3
                radius: 1.5
                color: Theme.edge
            }
        }
        TightText {
            anchors { fill: parent; leftMargin: 2; rightMargin: 2 }
            horizontalAlignment: Text.AlignHCenter
            text: place.isTaken ? place.player.abb : "–"
            color: place.isTaken ? Theme.accentInk : Theme.faint
            font { pixelSize: Theme.isSmall ? 12 : 14; weight: Font.Black }
        }
    }
    Column {
        visible: !place.isNarrow
        anchors { left: bib.right; leftMargin: 6; right: parent.right; rightMargin: 3; verticalCenter: parent.verticalCenter }

        GameText {
            width: parent.width
            text: place.isTaken ? place.player.team : Words.of("txtStartFree")
            fits: !Theme.isSmall
            wrapMode: Theme.isSmall ? Text.Wrap : Text.NoWrap
            maximumLineCount: Theme.isSmall ? 2 : 1
            lineHeight: Theme.isSmall ? 0.9 : 1
            color: place.isTaken ? Theme.text : Theme.faint
            font { pixelSize: Theme.isSmall ? 12 : 13; weight: place.isTaken ? Font.DemiBold : Font.Normal }
        }
        GameText {
            width: parent.width
            visible: text && place.height > 40
            text: place.player.player
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
}
