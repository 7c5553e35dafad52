import QtQuick
import Dossard

/// What moves the game on: today's race, then the next day, and after the last one the next season.
Loader {
    id: card

    required property HomeScreen screen

    sourceComponent: screen.next === HomeScreen.NextRace ? race : day

    Component {
        id: race

        RaceTodayCard {
            manager: card.screen.manager
            stage: card.screen.stage
            ridesToday: card.screen.ridesToday
            onActed: card.screen.PlayNext()
        }
    }
    Component {
        id: day

        DayOverCard {
            manager: card.screen.manager
            next: card.screen.next
            onWentOn: card.screen.PlayNext()
        }
    }
}
