import QtQuick
import Dossard

/// The best teams, and the player's own among its neighbours.
Card {
    id: card

    required property var screen
    property int shown: 8               // so many teams, with the own one and its neighbours
    readonly property int first: Math.max(0, Math.min(screen.ownRow - (shown > 1 ? 1 : 0), 8 - shown))

    implicitHeight: rows.height + 38 + Theme.gap
    caption: Words.of("txtTeamRanking")
    link: Words.of("txtSeeAll")
    onFollowed: screen.manager.screenWith("OpenClassification").OpenClassification()

    Column {
        id: rows
        anchors { left: parent.left; right: parent.right }

        Repeater {
            model: card.screen.standings

            HomeStandingRow {
                width: rows.width
                visible: index >= card.first && index < card.first + card.shown
            }
        }
    }
}
