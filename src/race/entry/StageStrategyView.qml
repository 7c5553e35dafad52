import QtQuick
import Dossard

/// What everybody does on the stage.
EntryPage {
    id: page

    readonly property int orderWidth: Theme.isSmall ? 48 : 58

    title: Words.of("txtStrategy")
    step: 4

    Card {
        anchors.fill: parent
        padding: 4

        SortableList {
            id: list
            readonly property real rowHeight: Math.max(Theme.rowHeight, Math.min(72, (height - 40) / Math.max(1, count)))
            anchors.fill: parent
            rows: page.screen.riders
            columns: page.screen.isTimeTrial ? trialColumns : roadColumns
            delegate: page.screen.isTimeTrial ? trialRow : roadRow
        }
    }

    readonly property list<ListColumn> roadColumns: [
        ListColumn { width: 44 },
        ListColumn { title: Words.of("txtRider"); least: 100 },
        ListColumn { width: 22; least: 0 },
        ListColumn { title: Words.of("txtToday"); width: 66; isNumber: true },
        ListColumn { title: Words.of("txtRole"); width: 176; least: 150 },
        ListColumn { title: Words.of("txtOrderMountain"); width: page.orderWidth },
        ListColumn { title: Words.of("txtPoints"); width: page.orderWidth },
        ListColumn { title: Words.of("txtOrderEscapes"); width: page.orderWidth },
        ListColumn { title: Words.of("txtOrderAttacks"); width: page.orderWidth }
    ]
    Component {
        id: roadRow
        StrategyRow {
            height: list.rowHeight
            onRoleAsked: page.screen.OpenRolePopUp(index)
            onMountainPressed: page.screen.ActivateMountain(index)
            onPointsPressed: page.screen.ActivatePoints(index)
            onEscapesPressed: page.screen.ActivateJoinAttacks(index)
            onAttacksPressed: page.screen.ActivateAttack(index)
        }
    }

    readonly property list<ListColumn> trialColumns: [
        ListColumn { width: 44 },
        ListColumn { title: Words.of("txtRider"); least: 100 },
        ListColumn { width: 22 },
        ListColumn { title: Words.of("txtToday"); width: 66; isNumber: true },
        ListColumn { title: Words.of("txtContra"); width: 62; isNumber: true },
        ListColumn { width: 12; least: 0 },
        ListColumn { title: Words.of("txtEffort"); width: 260; least: 220 }
    ]
    Component {
        id: trialRow
        TimeTrialRow {
            height: list.rowHeight
            onChosen: page.screen.TTStratToggle(index)
        }
    }

    actions: ActionButton {
        width: parent.width
        kind: ActionButton.Next
        text: Words.of("txtNext")
        onClicked: page.race.Next()
    }
    above: StageRolePanel { screen: page.screen }
}
