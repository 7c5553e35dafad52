import QtQuick
import Dossard

/// While it is decided: what each of the player's riders does, and his place once he is over the line.
Row {
    id: strip

    required property list<ownContestant> riders

    height: Theme.isSmall ? 46 : 56
    spacing: 6
    Repeater {
        model: strip.riders
        Glass {
            id: card
            required property ownContestant modelData
            readonly property bool isIn: modelData.arrival > 0
            readonly property bool goesForIt: modelData.part === ContestRaceScreen.GoesForIt
            width: Math.min(200, (strip.parent.width - 24 + 6) / strip.riders.length - 6)
            height: strip.height
            border { width: goesForIt ? 2 : 1; color: goesForIt ? Theme.accent : Qt.alpha(Theme.edge, 0.6) }

            Portrait { id: face; anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter } visible: !Theme.isSmall; width: visible ? 32 : 0; height: 32; source: card.modelData.portrait }
            Column {
                anchors { left: face.right; leftMargin: Theme.isSmall ? 0 : 6; right: place.left; rightMargin: 3; verticalCenter: parent.verticalCenter }
                GameText { width: parent.width; text: card.modelData.name; fits: true; font.pixelSize: 13; font.weight: Font.DemiBold }
                GameText { width: parent.width; text: Words.of(["txtDeedRides", "txtDeedContests", "txtDeedLeadsOut"][card.modelData.part]); fits: true; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            NumberText { id: place; anchors { right: parent.right; rightMargin: 7; verticalCenter: parent.verticalCenter } visible: card.isIn; width: visible ? implicitWidth : 0; text: card.modelData.arrival; font.pixelSize: card.goesForIt && !Theme.isSmall ? Theme.textTitle : Theme.textLarge; font.weight: Font.Bold; color: card.goesForIt ? Theme.accent : Theme.text }
        }
    }
}
