import QtQuick
import Dossard

/// A club and what it has won this season.
ClubPage {
    id: page

    rename: Words.of("txtRenameClub")
    onRenameAsked: screen.OpenEditClub()
    above: ClubNameDialog { screen: page.screen }

    Grid {
        id: results
        readonly property int lines: 4 / columns

        anchors.fill: parent
        columns: Theme.isSmall ? 2 : 1
        spacing: Theme.gap

        Repeater {
            model: [["leaderboard", "txtPoints"], ["event_available", "txtRaces"], ["flag", "txtStageWon"], ["emoji_events", "txtRacesWon"]]
            ClubResultTile {
                required property int index
                required property var modelData
                width: (results.width - (results.columns - 1) * results.spacing) / results.columns
                height: (results.height - (results.lines - 1) * results.spacing) / results.lines
                icon: modelData[0]
                text: Words.of(modelData[1])
                value: Words.number(page.screen.results[index])
            }
        }
    }
}
