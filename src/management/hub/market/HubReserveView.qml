import QtQuick
import Dossard

/// The riders who didn't fit into the squad.
MarketPage {
    id: page

    tab: 2

    OtherRidersPane {
        anchors.fill: parent
        screen: page.screen
        shows: ["salary"]
        isMarket: true
        action: IconButton {
            property var rider
            anchors.centerIn: parent
            icon: "person_remove"
            spoken: Words.of("txtRelease")
            onClicked: page.screen.DespedirDeReserva(rider.code)
        }
        onSortAsked: order => page.screen.ReorderReserve(order)
        onPicked: index => page.screen.OpenRiderFromReserve(index)
        empty: EmptyState {
            icon: "groups"
            title: Words.of("txtNoReserve")
            text: Words.of("txtNoReserveText")
        }
    }
}
