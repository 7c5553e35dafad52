import QtQuick
import Dossard

/// The best teams, and the player's own among its neighbours.
Card {
    id: card

    required property HomeScreen screen

    implicitHeight: rows.height + 38 + Theme.gap
    caption: Words.of("txtTeamRanking")
    link: Words.of("txtSeeAll")
    onFollowed: screen.manager.screenWith("OpenClassification").OpenClassification()

    Column {
        id: rows
        anchors { left: parent.left; right: parent.right }

        Repeater {
            model: card.screen.standings

            HomeStandingRow { width: rows.width }
        }
    }
}
