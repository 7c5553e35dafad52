import QtQuick
import Dossard

/// The ways to all of the club's rooms. Each names the operation that opens it. The squad's is twice as broad.
Flow {
    id: tiles

    required property HomeScreen screen
    property real tileHeight: 80
    readonly property int columns: Theme.isSmall ? 4 : 8
    readonly property real tileWidth: (width - (columns - 1) * spacing) / columns - 0.01  // or rounding wraps the last one

    // Values are functions: a list that changed would make all tiles anew.
    readonly property var rooms: [
        {open: "OpenSubSquad", icon: "child_care", name: "txtYouthSquad", value: () => screen.youthSquad},
        {open: "OpenTraining", icon: "fitness_center", name: "txtTraining", isCalling: () => screen.isTrainingOver,
         value: () => screen.isTrainingOver ? Words.of("txtCollect") : screen.training.text},    // the night would end it
        {open: "OpenTrainingCamp", icon: "landscape", name: "txtTrainingCamp"},
        {open: "OpenScoutTween", icon: "travel_explore", name: "txtScouting"},
        {open: "OpenMarketPlace", icon: "swap_horiz", name: "txtTransfers"},
        {open: "OpenCalendar", icon: "calendar_month", name: "txtCalendar"},
        {open: "OpenClassification", icon: "leaderboard", name: "txtRankings"},
        {open: "OpenClub", icon: "shield", name: "txtClub"},
        {open: "OpenStaffPanel", icon: "engineering", name: "txtStaff"},
        {open: "OpenFleets", icon: "directions_bus", name: "txtVehicles", gauges: () => screen.vehicles},
        {open: "OpenMaterial", icon: "pedal_bike", name: "txtBikes", gauges: () => screen.bikes},
        {open: "OpenSponsors", icon: "handshake", name: "txtSponsors", value: () => screen.sponsors},
        {open: "OpenMerch", icon: "storefront", name: "txtShop"},
        {open: "OpenFinances", icon: "account_balance", name: "txtFinances", isBad: true,
         value: () => screen.manager.isInDebt ? screen.manager.money : screen.manager.daysOfMoney < 0 ? "" : screen.manager.moneyToday}     // why the money runs out
    ]

    spacing: Theme.isSmall ? 8 : 12

    SquadTile {
        width: 2 * tiles.tileWidth + tiles.spacing
        height: tiles.tileHeight
        screen: tiles.screen
    }
    Repeater {
        model: tiles.rooms

        RoomTile {
            required property var modelData
            width: tiles.tileWidth
            height: tiles.tileHeight
            manager: tiles.screen.manager
            operation: modelData.open
            icon: modelData.icon
            text: Words.of(modelData.name)
            value: modelData.value?.() ?? ""
            isBad: modelData.isBad ?? false
            isCalling: modelData.isCalling?.() ?? false
            gauges: modelData.gauges?.() ?? []
        }
    }
}
