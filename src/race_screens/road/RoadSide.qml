import QtQuick
import Dossard

/// The panel on show at the left of the race, if there is one.
Loader {
    id: place

    required property RoadRaceScreen screen
    property real room
    property Component strategy: Component { RoadStrategyPanel { screen: place.screen } }

    width: screen.side === LiveRace.Strategy ? (Theme.isSmall ? 480 : 600) : 340
    sourceComponent: [null, standings, stats, strategy, points, group][screen.side]
    onLoaded: item.room = Qt.binding(() => room)

    Component { id: standings; StandingsPanel { screen: place.screen } }
    Component { id: points; RoadPointPanel { screen: place.screen } }
    Component { id: group; RoadGroupPanel { screen: place.screen } }
    Component {
        id: stats
        StatsPanel {
            readonly property roadGroupFacts group: place.screen.group
            screen: place.screen
            facts: ["G" + group.number, Words.kilometres(group.km, 1), group.slope, Words.with("txtKilometresPerHour", Words.number(place.screen.rider.speed, 1))]
        }
    }
}
