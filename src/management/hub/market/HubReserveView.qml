import QtQuick
import Dossard

/// The riders who didn't fit into the squad.
MarketPage {
    id: page

    readonly property Reserva reserve: screen as Reserva

    tab: 2
    above: YouthReleaseDialog {
        panel: page.reserve.releaseTween
        rider: page.reserve.leaving
        onAccepted: page.reserve.DespedirDeReserva(page.reserve.leaving.code)
    }

    OtherRidersPane {
        anchors.fill: parent
        screen: page.screen
        shows: ["salary"]
        isMarket: true
        action: IconButton {
            property riderRow rider
            anchors.centerIn: parent
            icon: "person_remove"
            spoken: Words.of("txtRelease")
            onClicked: page.reserve.AskToRelease(rider.code)
        }
        onSortAsked: order => page.reserve.ReorderReserve(order)
        onPicked: index => page.reserve.OpenRiderFromReserve(index)
        empty: EmptyState {
            icon: "groups"
            title: Words.of("txtNoReserve")
            text: Words.of("txtNoReserveText")
        }
    }
}
