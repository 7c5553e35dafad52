import QtQuick
import Dossard

/// The player's riders: how they are, what their contracts say, and who rides for the team next season. Without a tab
/// for the contracts, a mark tells whose ends.
ManagerPage {
    id: page

    readonly property var names: ["txtForm", "txtContracts", "txtProximaTemporada"]
    readonly property bool isNext: screen.currentTab === 2
    readonly property bool hasMarks: !screen.tabs.includes(1)

    title: Words.of("txtSquad")
    tabs: screen.tabs.map(tab => Words.of(names[tab]))
    tab: screen.tabs.indexOf(screen.currentTab)
    onTabPicked: index => screen.SwitchSquadTab(screen.tabs[index])

    Connections {
        target: page.screen
        function onOpenedAnew() { list.toTop() }
    }
    GameText {
        id: hint
        visible: page.isNext ? list.count : page.screen.isPlanning
        width: parent.width
        fits: true
        text: Words.of(page.isNext ? "txtNobodySignedText" : "txtWhoTrainsText")
        color: Theme.quiet
    }
    Card {
        anchors.fill: parent
        anchors.topMargin: hint.visible ? hint.height + Theme.gap : 0
        padding: 4

        RiderList {
            id: list
            anchors.fill: parent
            rows: page.screen.riders
            shows: page.screen.currentTab === 0 ? ["morale", "condition", "form"] : page.hasMarks ? ["club", "seasons", "salary"] : ["seasons", "salary"]
            showsStatus: !page.isNext
            canSort: !page.isNext       // comes by name
            sortedBy: page.isNext ? undefined : page.screen.lastOrder
            descending: page.screen.lastAsc
            action: page.hasMarks && !page.isNext ? marks : null
            actionWidth: 52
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
}
