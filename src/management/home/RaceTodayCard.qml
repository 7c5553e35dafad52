import QtQuick
import Dossard

/// The next stage of today, and the way to its start. A stage that the player's team doesn't ride is simulated.
StepCard {
    id: card

    readonly property var calendar: screen.manager.screenWith("OpenCalendar")
    readonly property var own: calendar.races && calendar.ownAfter(screen.ridesToday ? 0 : screen.raceCategory)

    picture: Item {
        StageLandscape {
            width: parent.width
            height: parent.height * 1.3     // so that the sun stands below the race's name
            type: card.screen.stageType
        }
    }
    shade: screen.ridesToday ? 0.1 : 0.45
    caption: [Words.of("txtRaceToday")].concat(
        !screen.ridesToday ? Words.of("txtRaceEntry4") : Theme.isSmall ? [] : Words.of("txtRaceCategory" + screen.raceCategory)).join(" · ")
    title: screen.raceName
    country: screen.raceCountry
    facts: [
        StageTypeFact { type: card.screen.stageType },
        StepFact { icon: "flag"; text: Words.with("txtStageNumber", card.screen.stage) },
        StepFact { icon: "straighten"; text: Words.with("txtKilometres", card.screen.stageLength) }
    ]
    icon: screen.ridesToday ? "directions_bike" : "fast_forward"
    action: screen.ridesToday ? Words.of("txtRideStage") : Words.of("txtSimulateStage")
    onActed: screen.PlayNext()

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0.2; color: "transparent" }
            GradientStop { position: 1; color: Theme.groundBottom }
        }
    }
    LinePlot {
        anchors { fill: parent; topMargin: parent.height * (1 - card.screen.road.relief) }
        visible: !card.own.name
        textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
        points: card.screen.road.points
        color: Theme.accent
        thickness: 2.5
    }
    ComingRace {                        // the team waits for it
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: card.padding }
        visible: race.name
        manager: card.screen.manager
        race: card.own
    }
}
