import QtQuick
import Dossard

/// The panel on show at the left of the race, if there is one.
Loader {
    id: place

    required property RaceClient screen
    property real room

    width: Theme.isSmall ? 330 : 350
    sourceComponent: ({
        [RaceClient.Standings]: riders,
        [RaceClient.Group]: riders,
        [RaceClient.Stats]: stats,
        [RaceClient.Players]: players,
        [RaceClient.Feed]: feed
    })[screen.side] ?? null
    onLoaded: item.room = Qt.binding(() => room)

    Component { id: riders; RaceRiderList { screen: place.screen } }
    Component { id: stats; OnlineStatsPanel { screen: place.screen } }
    Component { id: players; RacePlayerList { screen: place.screen } }
    Component { id: feed; RaceFeed { screen: place.screen } }
}
