import QtQuick
import Dossard

/// A rider's season: the form that is planned for him, his objective races, and how tired he gets. Who only joins
/// next season has none yet.
Card {
    id: card

    required property RiderCardScreen screen
    required property FormPlannerScreen planner
    required property FormCopyScreen copier

    implicitHeight: 300
    caption: Words.of("txtSeasonForm")

    Item {
        anchors.fill: parent
        visible: !card.screen.isJoining

        RaceLanes {
            id: races
            anchors { left: parent.left; right: parent.right; top: parent.top }
            races: card.screen.races
        }
        FormBars {
            anchors { left: parent.left; right: parent.right; top: races.bottom; bottom: tiredness.top; bottomMargin: Theme.gapSmall }
            plan: card.screen.rider.plan
            currentBlock: card.planner.currentBlock
        }
        TirednessStrip {
            id: tiredness
            anchors { left: parent.left; right: parent.right; bottom: actions.top; bottomMargin: 12 }
            graph: card.screen.tiredness
        }
        Row {
            id: actions
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            spacing: 12

            ActionButton {
                width: (parent.width - 12) / 2
                text: Words.of("txtPlanForm")
                usable: card.screen.canPlan
                reason: Words.of("txtNothingToPlan")
                onClicked: card.planner.EditForm()
            }
            ActionButton {
                width: (parent.width - 12) / 2
                text: Words.of("txtCopyPlan")
                usable: card.screen.canAssign
                reason: Words.of("txtCopyOnFirstDays")
                onClicked: card.copier.OpenAssignForm()
            }
        }
    }
    EmptyState {
        anchors.centerIn: parent
        width: parent.width
        visible: card.screen.isJoining
        icon: "event"
        title: Words.of("txtJoinsNextSeason")
        text: Words.of("txtJoinsNextSeasonText")
    }
}
