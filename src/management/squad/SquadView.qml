import QtQuick
import Dossard

/// The player's riders: how they are, what their contracts say, and who rides for the team next season.
ManagerPage {
    id: page

    readonly property bool isNext: screen.currentTab === 2

    title: Words.of("txtSquad")
    tabs: [Words.of("txtForm"), Words.of("txtContracts"), Words.of("txtProximaTemporada")]
    tab: screen.currentTab
    onTabPicked: index => screen.SwitchSquadTab(index)

    Connections {
        target: page.screen
        function onOpenedAnew() { list.toTop() }
    }
    Card {
        anchors.fill: parent
        padding: 4

        RiderList {
            id: list
            anchors.fill: parent
            rows: page.screen.riders
            shows: page.screen.currentTab === 0 ? ["morale", "condition", "form"] : ["seasons", "salary"]
            showsStatus: !page.isNext
            canSort: !page.isNext       // comes by name
            sortedBy: page.isNext ? undefined : page.screen.lastOrder
            descending: page.screen.lastAsc
            onSortAsked: order => page.screen.ReorderSquad(order)
            onPicked: index => page.screen.OpenRow(index)
            empty: EmptyState {
                icon: "groups"
                title: Words.of(page.isNext ? "txtNobodySigned" : "txtEmptyList")
                text: Words.of("txtNobodySignedText")
            }
        }
    }
}
