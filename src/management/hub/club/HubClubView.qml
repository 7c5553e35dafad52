import QtQuick
import Dossard

/// A club and what it has won, season by season.
ClubPage {
    id: page

    readonly property Club club: screen as Club

    abb: [screen.abb, club.region].filter(text => text).join(" · ")
    managerName: club.managerName
    rename: Words.of("txtNames")
    onRenameAsked: club.ManagerName()
    above: HubNamesDialog { screen: page.club }

    SeasonsCard {
        anchors.fill: parent
        seasons: page.club.seasons
        scrolls: true
    }
}
