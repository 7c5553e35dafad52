import QtQuick
import Dossard

/// Draws a rider's form through the season against his races. On a phone the races and his tiredness take
/// turns above the blocks.
Page {
    id: page

    required property FormPlannerScreen screen
    required property RiderCardScreen card

    title: Words.of("txtPlanForm")
    tabs: Theme.isSmall ? [Words.of("txtRaces"), Words.of("txtTiredness")] : []
    tab: screen.tab
    onTabPicked: index => screen.SwitchRaceTab(index)
    onBack: screen.leave()
    above: UnsavedDialog {
        panel: page.screen.unsaved
        onAccepted: page.screen.CloseEditForm()
    }
    tools: Row {
        spacing: 10
        GameText {
            anchors.verticalCenter: parent.verticalCenter
            text: page.card.rider.surname
            font.pixelSize: Theme.textLarge
            font.weight: Font.DemiBold
        }
        Portrait { width: 40; height: 40; source: page.card.rider.portrait }
    }

    Card {
        anchors.fill: parent

        RaceLanes {
            id: races
            anchors { left: parent.left; right: parent.right; top: parent.top }
            height: Math.max(implicitHeight, Theme.isSmall ? 52 : 0)
            visible: !Theme.isSmall || page.screen.tab === FormPlannerScreen.Races
            races: page.card.races
            spacing: 6
        }
        FormPainter {
            anchors { left: parent.left; right: parent.right; top: races.bottom; bottom: Theme.isSmall ? actions.top : tiredness.top; bottomMargin: Theme.isSmall ? 8 : 12 }
            plan: page.screen.plan
            currentBlock: page.screen.currentBlock
            onPainted: (block, form) => page.screen.draw(block, form)
        }
        TirednessStrip {
            id: tiredness
            anchors { left: parent.left; right: parent.right; bottom: Theme.isSmall ? races.bottom : actions.top; bottomMargin: Theme.isSmall ? 8 : Theme.gap }
            height: Theme.isSmall ? races.height - 8 : 76
            visible: !Theme.isSmall || page.screen.tab === FormPlannerScreen.Tiredness
            graph: page.card.tiredness
        }
        Item {
            id: actions
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: save.height

            FormPointsBar {
                id: points
                anchors.left: parent.left
                width: Math.min(Theme.isSmall ? 240 : 300, parent.width * 0.3)
                points: page.screen.points
                budget: page.screen.budget
            }
            TightText {
                anchors { left: points.right; leftMargin: 2 * Theme.gap; right: save.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                text: Words.of("txtPlanRules")
                color: Theme.quiet
                wrapMode: Text.Wrap
                maximumLineCount: 3
            }
            ActionButton {
                id: save
                anchors.right: parent.right
                width: Theme.isSmall ? 200 : 240
                kind: ActionButton.Next
                text: Words.of("txtSavePlan")
                usable: page.screen.canSave
                reason: Words.of("txtPlanTooMuch")
                onClicked: page.screen.SaveNewForm()
            }
        }
    }
}
