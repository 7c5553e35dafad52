import QtQuick
import Dossard

/// The next step of headquarters' day: its race, a race that the others ride just now, the night, or a moment
/// without a race.
Loader {
    id: card

    required property var screen        // the PasoDia

    sourceComponent: screen.isRaceRunning ? running : screen.next === HomeScreen.NextRace ? race : day

    Component {
        id: race

        RaceTodayCard { screen: card.screen }
    }
    Component {
        id: day

        DayOverCard { screen: card.screen }
    }
    Component {
        id: running

        StepCard {
            screen: card.screen
            picture: TitleBackdrop { frame: Qt.rect(0, 0, width, height) }
            shade: 0
            caption: Words.of("txtRaceToday")
            title: card.screen.raceName
            country: card.screen.raceCountry
            facts: BusyBar { anchors.verticalCenter: parent?.verticalCenter; width: 200 }
            icon: "hourglass_top"
            action: Words.of("txtSimulateStage")
            canAct: false
        }
    }
}
