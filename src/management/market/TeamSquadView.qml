import QtQuick
import Dossard

/// The riders of another team.
ManagerPage {
    id: page

    required property TeamSquadScreen screen

    manager: screen.manager
    title: screen.team
    tools: screen.leadsToClub ? club : null

    Component {
        id: club
        ActionButton {
            icon: "shield"
            text: Words.of("txtClub")
            onClicked: page.screen.OpenTeamClub()
        }
    }

    OtherRidersPane {
        anchors.fill: parent
        screen: page.screen
        shows: page.screen.columns
        onSortAsked: order => page.screen.ReorderOtherSquad(order)
        onPicked: index => page.screen.OpenSubOther(index)
        empty: EmptyState { icon: "groups"; title: Words.of("txtEmptyList") }
    }
}
