import QtQuick
import Dossard

/// The next step of headquarters' day: its race, a race that the others ride just now, the night, or a moment
/// without a race.
Loader {
    id: card

    required property PasoDia screen

    sourceComponent: screen.isRaceRunning ? running : screen.next === HomeScreen.NextRace ? race : day

    Component {
        id: race

        RaceTodayCard {
            id: today
            manager: card.screen.manager
            stage: card.screen.stage
            ridesToday: card.screen.ridesToday
            onActed: card.screen.PlayNext()

            // A single one that comes next has the yellow button.
            Rectangle {
                anchors { right: parent.right; rightMargin: today.padding; top: parent.top }
                width: Math.min(others.implicitWidth, parent.width - 2 * today.padding)
                height: others.implicitHeight
                visible: card.screen.otherRaces > (card.screen.ridesToday ? 0 : 1)
                radius: others.radius
                color: Qt.alpha(Theme.card, 0.75)

                ActionButton {
                    id: others
                    anchors.fill: parent
                    icon: "fast_forward"
                    text: Words.with("txtSimulateOthers", card.screen.otherRaces)
                    usable: !card.screen.manager.stepsLocked
                    onClicked: card.screen.SimularCarrerasNoDisputadas()
                }
            }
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
    Component {
        id: running

        StepCard {
            manager: card.screen.manager
            picture: TitleBackdrop { frame: Qt.rect(0, 0, width, height) }
            shade: 0
            caption: Words.of("txtRaceToday")
            title: card.screen.stage.race
            country: card.screen.stage.country
            facts: BusyBar { anchors.verticalCenter: parent?.verticalCenter; width: 200 }
            icon: "hourglass_top"
            action: Words.of(card.screen.stage.isOneDay ? "txtSimulateRace" : "txtSimulateStage")
            canAct: false
        }
    }
}
