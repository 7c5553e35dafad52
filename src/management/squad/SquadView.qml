import QtQuick
import Dossard

/// The player's riders: how they are, what their contracts say, and who rides for the team next season. Without a tab
/// for the contracts, a mark tells whose ends.
ManagerPage {
    id: page

    required property SquadScreen screen
    readonly property bool isNext: screen.currentTab === SquadScreen.NextSeason
    readonly property bool hasMarks: !screen.tabs.some(tab => tab === SquadScreen.Contracts)
    readonly property string market: manager.has("OpenMarketPlace") ? "OpenMarketPlace" : "OpenMercado"

    manager: screen.manager
    title: Words.of("txtSquad")
    tabs: screen.tabs.map(tab => Words.of([screen.firstTab, "txtContracts", "txtProximaTemporada"][tab]))
    tab: screen.tabs.indexOf(screen.currentTab)
    onTabPicked: index => screen.SwitchSquadTab(screen.tabs[index])

    Connections {
        target: page.screen
        function onOpenedAnew() { list.toTop() }
    }
    Item {
        id: hint
        visible: leadsToMarket || page.screen.isPlanning || page.screen.isTraining
        width: parent.width
        height: leadsToMarket ? way.height : told.height
        readonly property bool leadsToMarket: page.screen.isSigning || (page.isNext && list.count)

        GameText {
            id: told
            anchors { left: parent.left; right: way.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
            fits: true
            text: Words.of(hint.leadsToMarket ? "txtNobodySignedText" : page.screen.isTraining ? "txtTrainRiders" : "txtWhoTrainsText")
            color: Theme.quiet
        }
        ActionButton {
            id: way
            anchors.right: parent.right
            visible: hint.leadsToMarket
            height: Theme.touch
            icon: "swap_horiz"
            text: Words.of("txtTransfers")
            onClicked: page.manager.screenWith(page.market)[page.market]()
        }
    }
    Card {
        anchors.fill: parent
        anchors.topMargin: hint.visible ? hint.height + Theme.gap : 0
        padding: 4

        RiderList {
            id: list
            anchors.fill: parent
            rows: page.screen.riders
            shows: page.screen.isTraining ? [] : page.screen.currentTab === SquadScreen.Form && !page.screen.isSigning ? ["morale", "condition", "form"] : page.hasMarks && page.isNext ? ["club", "seasons", "salary"] : ["seasons", "salary"]
            showsStatus: !page.isNext
            sortedBy: page.screen.lastOrder
            descending: page.screen.lastAsc
            action: page.screen.isTraining ? training : page.hasMarks && !page.isNext ? marks : null
            actionWidth: page.screen.isTraining ? 260 : 52
            showsPotential: !page.screen.isTraining || !Theme.isSmall
            onSortAsked: order => page.screen.ReorderSquad(order)
            onPicked: index => page.screen.OpenRow(index)
            empty: EmptyState {
                icon: "groups"
                title: Words.of(page.isNext ? "txtNobodySigned" : "txtEmptyList")
                text: Words.of("txtNobodySignedText")
            }
        }
    }
    Component {
        id: marks
        SquadMarks {}
    }
    Component {
        id: training
        TrainingChoice { screen: page.screen }
    }
}
