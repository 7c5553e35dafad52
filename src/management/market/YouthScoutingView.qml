import QtQuick
import Dossard

/// The youths whom the scouts have found, beside the chosen one.
ManagerPage {
    id: page

    required property YouthScoutingScreen screen
    readonly property bool isEmpty: list.count === 0
    readonly property bool showsCard: screen.chosen >= 0

    manager: screen.manager
    title: Words.of("txtScouting")
    above: [
        GameDialog {
            panel: page.screen.leaveTween
            icon: "travel_explore"
            title: Words.of("txtSearchAnew")
            text: Words.of("txtSearchAnewText")
            decline: Words.of("txtCancel")
            accept: Words.of("txtSearch")
            onAccepted: page.screen.GenerateYoungRiders()
        },
        GameDialog {
            readonly property riderRow rider: page.screen.rider

            panel: page.screen.signTween
            icon: "how_to_reg"
            title: Words.of("txtSignYouth")
            text: rider.potential ? "" : Words.of("txtLittleKnown")
            details: Column {
                spacing: Theme.gapSmall

                RiderName { width: parent.width; height: 40; surname: page.screen.rider.surname; firstName: page.screen.rider.firstName }
                ValueRow { width: parent.width; text: Words.of("txtSalary"); value: Words.with("txtMoneyPerSeason", page.screen.rider.salary) }
                Fact {
                    anchors.left: parent.left
                    visible: page.screen.isLastSeason
                    icon: "hourglass_bottom"
                    text: Words.of("txtLastYouthSeason")
                    color: Theme.weak
                }
            }
            decline: Words.of("txtCancel")
            accept: Words.of("txtHire")
            tokens: page.screen.price
            onAccepted: page.screen.BuyScoutedRider()
        }
    ]

    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: parent.right; rightMargin: page.showsCard ? card.width + Theme.gap : 0 }
        padding: 4

        RiderList {
            id: list
            anchors { fill: parent; bottomMargin: again.height + 12 }
            rows: page.screen.youths
            shows: ["limit"]
            canSort: false
            showsStatus: false
            showsPotential: false
            chosen: page.screen.chosen
            actionWidth: 164
            action: ScoutingCell { screen: page.screen }
            onPicked: index => page.screen.PurchaseScout(index)
            empty: EmptyState {
                icon: "travel_explore"
                title: Words.of("txtNoFinds")
                text: Words.of("txtNoFindsText")
            }
        }
        Item {
            id: again
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 }
            height: 48

            GameText {
                anchors { left: parent.left; right: send.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                visible: !page.isEmpty
                wrapMode: Text.Wrap
                text: Words.of("txtSearchAnewText")
                color: Theme.quiet
            }
            ActionButton {
                id: send
                anchors.right: parent.right
                width: 200
                kind: page.isEmpty ? ActionButton.Next : ActionButton.Plain
                icon: "travel_explore"
                text: Words.of(page.isEmpty ? "txtSearch" : "txtSearchAnew")
                onClicked: page.screen.AskForYoungRiders()
            }
        }
    }
    YouthOfferCard {
        id: card
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        visible: page.showsCard
        screen: page.screen
    }
}
