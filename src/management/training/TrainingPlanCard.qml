import QtQuick
import Dossard

/// The chosen rider, the trainings, and what the chosen one will do for them.
Card {
    id: card

    required property TrainingScreen screen
    property string lock                // why nothing can be chosen now
    property bool isUsedUp: false       // no more trainings today
    readonly property bool hasRider: screen.chosen >= 0

    CardStack {
        spacing: Theme.isSmall ? 8 : Theme.gap

        Loader {
            width: parent.width
            active: card.hasRider
            visible: active
            sourceComponent: Item {
                implicitHeight: Theme.isSmall ? 72 : 112

                RiderSummary {
                    anchors { left: parent.left; right: skills.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
                    rider: card.screen.rider
                }
                ActionButton {
                    id: skills
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    width: Theme.isSmall ? 56 : Math.min(implicitWidth, 180)
                    text: Theme.isSmall ? "" : Words.of("txtAbilities")
                    icon: "bar_chart"
                    spoken: Words.of("txtAbilities")
                    onClicked: card.screen.ShowRiderSkills()
                }
            }
        }
        EmptyState {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: !card.hasRider
            icon: card.isUsedUp ? "event_available" : "person_search"
            title: Words.of(card.isUsedUp ? "txtTrainingsUsedUp" : "txtWhoTrains")
            text: Words.of(card.isUsedUp ? "txtTrainingsUsedUpText" : "txtWhoTrainsText")
        }
        Item {
            width: parent.width
            height: 24

            SectionTitle { anchors { left: parent.left; verticalCenter: parent.verticalCenter } text: Words.of("txtTraining") }
            IconButton {
                anchors { right: parent.right; rightMargin: -10; verticalCenter: parent.verticalCenter }
                icon: "help_outline"
                spoken: Words.of("txtHowTrainingWorks")
                onClicked: card.screen.infoTween.open()
            }
        }
        Grid {
            id: tiles
            readonly property int tileWidth: (width - Theme.gapSmall * (columns - 1)) / columns
            width: parent.width
            columns: card.hasRider || Theme.isSmall ? 6 : 3
            columnSpacing: (width - columns * tileWidth) / (columns - 1)
            rowSpacing: Theme.gapSmall

            Repeater {
                model: [4, 6, 8, 1, 5, 9]      // the specialities whose signs the trainings bear

                TrainingTypeTile {
                    required property int index
                    required property int modelData
                    width: tiles.tileWidth
                    symbol: modelData
                    text: Words.of("txtTraining" + (index + 1))
                    details: tiles.columns === 3 ? Words.of("txtTrainingText" + (index + 1)) : ""
                    isChosen: card.screen.training === index + 1
                    usable: !card.lock
                    reason: card.lock
                    onClicked: card.screen.SwitchTraining(index + 1)
                }
            }
        }
        TrainingEffect {
            width: parent.width
            visible: card.hasRider
            screen: card.screen
        }
        actions: TrainingActions { width: parent.width; screen: card.screen; lock: card.lock }
    }
}
