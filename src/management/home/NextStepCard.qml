import QtQuick
import Dossard

/// What moves the game on: today's race, then the next day, and after the last one the next season.
Loader {
    id: card

    required property HomeScreen screen

    sourceComponent: screen.next === HomeScreen.NextRace ? race : day

    Component {
        id: race

        RaceTodayCard { screen: card.screen }
    }
    Component {
        id: day

        DayOverCard { screen: card.screen }
    }
}
