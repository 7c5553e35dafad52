import QtQuick
import Dossard

/// The ways to all of the club's rooms. Each names the operation that opens it; until one of the scene's screens
/// has that operation, the room is locked. The squad's is twice as broad.
Flow {
    id: tiles

    required property var screen
    property real tileHeight: 80
    readonly property int columns: Theme.isSmall ? 4 : 8
    readonly property real tileWidth: (width - (columns - 1) * spacing) / columns - 0.01  // or rounding wraps the last one

    readonly property var rooms: [
        {open: "OpenSubSquad", icon: "child_care", text: Words.of("txtYouthSquad"), value: screen.youthSquad},
        {open: "OpenTraining", icon: "fitness_center", text: Words.of("txtTraining")},
        {open: "OpenTrainingCamp", icon: "landscape", text: Words.of("txtTrainingCamp")},
        {open: "OpenScoutTween", icon: "travel_explore", text: Words.of("txtScouting")},
        {open: "OpenMarketPlace", icon: "swap_horiz", text: Words.of("txtTransfers")},
        {open: "OpenCalendar", icon: "calendar_month", text: Words.of("txtCalendar")},
        {open: "OpenClassification", icon: "leaderboard", text: Words.of("txtRankings")},
        {open: "OpenClub", icon: "shield", text: Words.of("txtClub")},
        {open: "OpenStaffPanel", icon: "engineering", text: Words.of("txtStaff")},
        {open: "OpenFleets", icon: "directions_bus", text: Words.of("txtVehicles"), gauges: screen.vehicles},
        {open: "OpenMaterial", icon: "pedal_bike", text: Words.of("txtBikes"), gauges: screen.bikes},
        {open: "OpenSponsors", icon: "handshake", text: Words.of("txtSponsors"), value: screen.sponsors},
        {open: "OpenMerch", icon: "storefront", text: Words.of("txtShop")},
        {open: "OpenFinances", icon: "account_balance", text: Words.of("txtFinances")}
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
            text: modelData.text
            value: modelData.value ?? ""
            gauges: modelData.gauges ?? []
        }
    }
}
