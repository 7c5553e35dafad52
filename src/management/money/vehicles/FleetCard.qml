import QtQuick
import Dossard

/// A line of vehicles as it is: what it has, what that does for the riders, and what it costs.
Card {
    id: card

    property string title
    required property fleetLevel fleet

    VehicleKinds { id: kinds }
    GameText {
        id: name
        anchors { left: parent.left; right: cost.left; rightMargin: Theme.gapSmall }
        height: badge.height
        text: card.title
        fits: true
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
    Fact {
        id: cost
        anchors { right: badge.left; rightMargin: Theme.gap; verticalCenter: badge.verticalCenter }
        icon: "payments"
        text: Words.with("txtMoneyPerDay", card.fleet.cost)
    }
    ValueBadge { id: badge; anchors.right: parent.right; value: card.fleet.level }

    Grid {
        id: vehicles
        anchors { left: parent.left; right: parent.right; top: name.bottom; bottom: effects.top; topMargin: 12; bottomMargin: 12 }
        columns: Theme.isSmall ? 4 : 2
        columnSpacing: Theme.isSmall ? 8 : 24
        rowSpacing: 12

        Repeater {
            model: kinds.of(card.fleet.vehicles)
            VehicleGroup {
                required property int modelData
                width: (vehicles.width - (vehicles.columns - 1) * vehicles.columnSpacing) / vehicles.columns
                height: Theme.isSmall ? vehicles.height : (vehicles.height - vehicles.rowSpacing) / 2
                kind: modelData
                count: card.fleet.vehicles[modelData] ?? 0
            }
        }
    }
    FleetEffects {
        id: effects
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        fleet: card.fleet
    }
}
