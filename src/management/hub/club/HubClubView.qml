import QtQuick
import Dossard

/// A club and what it has won, season by season.
ClubPage {
    id: page

    abb: [screen.abb, screen.region].filter(text => text).join(" · ")
    managerName: screen.managerName
    rename: Words.of("txtNames")
    onRenameAsked: screen.ManagerName()
    above: HubNamesDialog { screen: page.screen }

    SeasonsCard {
        anchors.fill: parent
        seasons: page.screen.seasons
        scrolls: true
    }
}
