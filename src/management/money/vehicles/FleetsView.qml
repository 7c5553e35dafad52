import QtQuick
import Dossard

/// The club's two lines of vehicles side by side, each over its next level.
ManagerPage {
    id: page

    required property FleetsScreen screen

    manager: screen.manager
    title: Words.of("txtVehicles")
    above: FleetDialog { screen: page.screen }

    Row {
        id: fleets
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: 2
            Item {
                id: column
                required property int index
                width: (fleets.width - fleets.spacing) / 2
                height: fleets.height

                FleetCard {
                    anchors { left: parent.left; right: parent.right; top: parent.top; bottom: next.top; bottomMargin: Theme.gap }
                    title: Words.with("txtFleetNumber", column.index + 1)
                    fleet: page.screen.fleets[column.index]
                }
                NextFleetCard {
                    id: next
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    fleet: page.screen.fleets[column.index]
                    next: page.screen.nextLevels[column.index]
                    onAsked: page.screen.ImproveFleet(column.index)
                }
            }
        }
    }
}
