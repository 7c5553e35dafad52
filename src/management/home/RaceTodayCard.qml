import QtQuick
import Dossard

/// The next stage of today, and the way to its start. A stage that the player's team doesn't ride is simulated.
StepCard {
    id: card

    required property NextStage stage
    required property bool ridesToday
    readonly property CalendarScreen calendar: manager.screenWith("OpenCalendar")
    readonly property raceSpan own: calendar.races && calendar.ownAfter(ridesToday ? 0 : stage.category)

    picture: Item {
        StageLandscape {
            width: parent.width
            height: parent.height * 1.3     // so that the sun stands below the race's name
            type: card.stage.type
        }
    }
    shade: ridesToday ? 0.1 : 0.45
    caption: [Words.of("txtRaceToday")].concat(
        !ridesToday ? Words.of("txtRaceEntry4") : Theme.isSmall ? [] : Words.of("txtRaceCategory" + stage.category)).join(" · ")
    title: stage.race
    country: stage.country
    facts: [
        StageTypeFact { type: card.stage.type },
        StepFact { visible: !card.stage.isOneDay; icon: "flag"; text: Words.with("txtStageNumber", card.stage.number) },
        StepFact { icon: "straighten"; text: Words.with("txtKilometres", card.stage.length) }
    ]
    icon: ridesToday ? "directions_bike" : "fast_forward"
    action: Words.of(ridesToday ? (stage.isOneDay ? "txtRideRace" : "txtRideStage") : stage.isOneDay ? "txtSimulateRace" : "txtSimulateStage")

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0.2; color: "transparent" }
            GradientStop { position: 1; color: Theme.groundBottom }
        }
    }
    LinePlot {
        anchors { fill: parent; topMargin: parent.height * (1 - card.stage.road.relief) }
        visible: !card.own.name
        textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
        points: card.stage.road.points
        color: Theme.accent
        thickness: 2.5
    }
    ComingRace {                        // the team waits for it
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: card.padding }
        visible: race.name
        manager: card.manager
        race: card.own
    }
}
