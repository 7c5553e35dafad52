import QtQuick
import Dossard

/// The best teams, and the player's own among its neighbours.
Card {
    id: card

    required property var screen
    property bool isShort: false        // only the own team and its neighbours
    readonly property var ranking: screen.manager.screenWith("OpenClassification")

    implicitHeight: rows.height + 38 + Theme.gap
    caption: Words.of("txtTeamRanking")
    link: ranking ? Words.of("txtSeeAll") : ""
    onFollowed: ranking.OpenClassification()

    Column {
        id: rows
        anchors { left: parent.left; right: parent.right }

        Repeater {
            model: card.screen.standings

            HomeStandingRow {
                width: rows.width
                visible: !card.isShort || index >= 5
                isApart: !card.isShort && place > index + 1 && index === 5
            }
        }
    }
}
