import QtQuick
import Dossard

/// The ways to all rooms, each with how full it is. On a phone they stand side by side.
Card {
    id: rail

    required property HomeControl screen

    // Values are functions: a list that changed would make all entries anew.
    readonly property var rooms: [
        {open: "OpenSquad", icon: "groups", name: "txtSquad", value: () => screen.squad},
        {open: "OpenNextSeason", icon: "event_repeat", name: "txtProximaTemporada", value: () => screen.nextSquad},
        {open: "OpenSubSquad", icon: "child_care", name: "txtYouthSquad", value: () => screen.youthSquad},
        {open: "OpenStaff", icon: "engineering", name: "txtStaff", value: () => screen.staff},
        {open: "OpenMercado", icon: "swap_horiz", name: "txtTransfers"},
        {open: "OpenScout", icon: "travel_explore", name: "txtScouting"},
        {open: "OpenStage", icon: "landscape", name: "txtTrainingCamp"},
        {open: "OpenMaterial", icon: "pedal_bike", name: "txtBikes"},
        {open: "OpenTransportes", icon: "directions_bus", name: "txtVehicles", value: () => screen.fleets},
        {open: "OpenSponsor", icon: "handshake", name: "txtSponsors", value: () => screen.sponsors},
        {open: "OpenMerch", icon: "storefront", name: "txtShop"},
        {open: "OpenFinanzas", icon: "account_balance", name: "txtFinances"},
        {open: "OpenClub", icon: "shield", name: "txtClub"},
        {open: "OpenHitos", icon: "emoji_events", name: "txtMilestones", news: () => screen.prizes}
    ]
    readonly property int columns: Theme.isSmall ? 2 : 1
    readonly property real entryHeight: Theme.isSmall ? Math.ceil(Theme.reach) : (height - 2 * padding) / rooms.length

    padding: 6
    implicitHeight: Math.ceil(rooms.length / columns) * entryHeight + 2 * padding

    Grid {
        anchors { left: parent.left; right: parent.right }
        columns: rail.columns

        Repeater {
            model: rail.rooms

            RailEntry {
                required property var modelData
                width: (rail.width - 2 * rail.padding) / rail.columns
                height: rail.entryHeight
                manager: rail.screen.manager
                operation: modelData.open
                icon: modelData.icon
                text: Words.of(modelData.name)
                value: modelData.value?.() ?? ""
                news: modelData.news?.() ?? 0
            }
        }
    }
}
