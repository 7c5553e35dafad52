import QtQuick
import Dossard

/// What everybody does on the stage.
EntryPage {
    id: page

    required property StageStrategyScreen screen
    readonly property int orderWidth: !Theme.isSmall ? 58 : width > 900 ? Math.ceil(Theme.reach) : 46      // a finger may be beside it, too

    /// The riders share the height of the card, as far as it is of use to them.
    component RiderOrderList: SortableList {
        readonly property real rowHeight: Math.max(Theme.rowHeight, Math.min(72, (height - 40) / Math.max(1, count)))
        rows: page.screen.riders
    }

    race: screen.race
    title: Words.of("txtStrategy")
    step: 4

    Card {
        anchors.fill: parent
        padding: 4

        Loader {
            anchors.fill: parent
            sourceComponent: page.screen.isTimeTrial ? timeTrial : road
        }
    }

    Component {
        id: road

        RiderOrderList {
            id: roadList
            columns: [
                ListColumn { width: 44; isShown: !Theme.isSmall },      // every order needs its place
                ListColumn { title: Words.of("txtRider"); least: 80 },
                ListColumn { width: 22; isShown: !Theme.isSmall },
                ListColumn { title: Words.of("txtToday"); width: 66; least: 0; isNumber: true },
                ListColumn { title: Words.of("txtRole"); width: Theme.isSmall ? 182 : 196; least: 138; stays: true },
                ListColumn { title: Words.of("txtOrderMountain"); width: page.orderWidth; stays: true },
                ListColumn { title: Words.of("txtPoints"); width: page.orderWidth; stays: true },
                ListColumn { title: Words.of("txtOrderEscapes"); width: page.orderWidth; stays: true },
                ListColumn { title: Words.of("txtOrderAttacks"); width: page.orderWidth; stays: true }
            ]
            delegate: StrategyRow {
                height: roadList.rowHeight
                onRoleAsked: page.screen.OpenRolePopUp(index)
                onMountainPressed: page.screen.ActivateMountain(index)
                onPointsPressed: page.screen.ActivatePoints(index)
                onEscapesPressed: page.screen.ActivateJoinAttacks(index)
                onAttacksPressed: page.screen.ActivateAttack(index)
            }
        }
    }
    Component {
        id: timeTrial

        RiderOrderList {
            id: trialList
            columns: [
                ListColumn { width: 44; least: 0 },
                ListColumn { title: Words.of("txtRider"); least: 100 },
                ListColumn { width: 22; least: 0 },
                ListColumn { title: Words.of("txtToday"); width: 66; least: 0; isNumber: true },
                ListColumn { title: Words.of("txtContra"); width: 86; least: 68; isNumber: true },
                ListColumn { width: 12; least: 0 },
                ListColumn { title: Words.of("txtEffort"); width: 260; least: 200; stays: true }
            ]
            delegate: TimeTrialRow {
                height: trialList.rowHeight
                onChosen: page.screen.TTStratToggle(index)
            }
        }
    }

    actions: [
        ActionButton {
            width: parent.width
            visible: !page.race.isGuided && !page.screen.isTimeTrial
            kind: page.screen.stratOK ? ActionButton.Plain : ActionButton.Next
            icon: "auto_awesome"
            text: Words.of("txtSuggest")
            onClicked: page.screen.Suggest()
        },
        ActionButton {
            width: parent.width
            kind: page.screen.stratOK || page.race.isGuided ? ActionButton.Next : ActionButton.Plain
            text: Words.of("txtNext")
            usable: page.screen.stratOK
            reason: Words.of("txtRolesMissing")
            saysWhy: true
            onClicked: page.race.Next()
        }
    ]
    above: StageRolePanel { screen: page.screen }
}
