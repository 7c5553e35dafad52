import QtQuick
import Dossard

/// Copies one rider's form plan to others of the squad.
Page {
    id: page

    required property FormCopyScreen screen
    required property RiderCardScreen card

    title: Words.of("txtCopyPlan")
    onBack: screen.CloseAssignForm()

    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: source.left; rightMargin: Theme.gap }
        padding: 4

        RiderList {
            anchors.fill: parent
            rows: page.screen.riders
            shows: ["tick", "plan"]
            sortedBy: page.screen.lastOrder
            descending: page.screen.lastAsc
            onSortAsked: order => page.screen.ReorderAssignForm(order)
            onPicked: index => page.screen.SelectRiderToAssign(index)
        }
    }
    Card {
        id: source
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side

        CardStack {
            RiderSummary { width: parent.width; rider: page.card.rider }
            SectionTitle { width: parent.width; text: Words.of("txtSeasonForm") }
            FormBars {
                width: parent.width
                height: Theme.isSmall ? 90 : 260
                emptyAt: 50
                plan: page.card.rider.plan
            }
            GameText {
                width: parent.width
                text: Words.of("txtCopyPlanText")
                color: Theme.quiet
                wrapMode: Text.Wrap
            }
            actions: ActionButton {
                width: parent.width
                kind: page.screen.chosen ? ActionButton.Next : ActionButton.Plain
                icon: page.screen.chosen ? "content_copy" : ""
                text: page.screen.chosen ? Words.with("txtCopyTo", page.screen.chosen) : Words.of("txtClose")
                onClicked: page.screen.AssignAndClose()
            }
        }
    }
}
