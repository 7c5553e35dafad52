import QtQuick
import Dossard

/// The club's two fleets side by side: what each has, and its next level or another range.
ManagerPage {
    id: page

    required property Transportes screen

    manager: screen.manager
    title: Words.of("txtVehicles")
    above: [
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(1)
            HubFleetOffersPage { screen: page.screen }
        },
        ChangeDialog {
            panel: page.screen.changePanel
            onAccepted: page.screen.ContratarTransportes()
        }
    ]

    Row {
        id: fleets
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: 2

            Item {
                id: column
                required property int index
                readonly property fleetStep fleet: page.screen.fleets[index]       // range 0: an empty place
                readonly property fleetStep next: page.screen.nextLevels[index]    // range 0: there is none
                readonly property bool hasNext: next.range > 0
                width: (fleets.width - fleets.spacing) / 2
                height: fleets.height

                Card {
                    anchors.fill: parent
                    visible: !column.fleet.range
                    EmptyState {
                        anchors.centerIn: parent
                        icon: "directions_bus"
                        title: Words.with("txtFleetNumber", column.index + 1)
                        text: Words.of("txtNoFleetText")
                        ActionButton { anchors.horizontalCenter: parent.horizontalCenter; kind: column.index && !page.screen.fleets[0].range ? ActionButton.Plain : ActionButton.Next; text: Words.of("txtChooseRange"); onClicked: page.screen.OpenContratarTransportes(column.index + 1) }
                    }
                }
                Card {
                    anchors { left: parent.left; right: parent.right; top: parent.top; bottom: better.top; bottomMargin: Theme.gap }
                    visible: column.fleet.range > 0

                    GameText { id: name; anchors.left: parent.left; height: 34; text: Words.with("txtFleetNumber", column.index + 1); font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
                    TightText { anchors { left: name.right; leftMargin: 12; right: price.left; rightMargin: 8 } height: 34; text: Words.with("txtRangeNumber", column.fleet.range); color: Theme.quiet; font.pixelSize: Theme.textLarge }
                    Fact { id: price; anchors { right: badge.left; rightMargin: Theme.gap; verticalCenter: badge.verticalCenter } icon: "payments"; text: Words.with("txtMoneyPerDay", column.fleet.price) }
                    ValueBadge { id: badge; anchors.right: parent.right; value: column.fleet.level + "/5" }
                    GradeSteps { id: steps; anchors { left: parent.left; right: parent.right; top: name.bottom; topMargin: 10 } grade: column.fleet.level; highest: 5 }
                    Grid {
                        id: vehicles
                        anchors { left: parent.left; right: parent.right; top: steps.bottom; bottom: effects.top; topMargin: 12; bottomMargin: 12 }
                        columns: Theme.isSmall ? 4 : 2
                        columnSpacing: Theme.isSmall ? 8 : 24
                        rowSpacing: 12

                        Repeater {      // those of its range, and from levels 3, 4 and 5 on a motorhome and two trucks
                            model: [[column.fleet.kind, Math.min(4, 2 + column.fleet.level), 0], [2, 1, 3], [4, 1, 4], [5, 1, 5]]
                            VehicleGroup {
                                required property var modelData
                                width: (vehicles.width - (vehicles.columns - 1) * vehicles.columnSpacing) / vehicles.columns
                                height: Theme.isSmall ? vehicles.height : (vehicles.height - vehicles.rowSpacing) / 2
                                kind: modelData[0]
                                count: modelData[1]
                                isThere: column.fleet.level >= modelData[2]
                            }
                        }
                    }
                    FleetGauges { id: effects; anchors { left: parent.left; right: parent.right; bottom: parent.bottom } fleet: column.fleet }
                }
                Card {
                    id: better
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    height: 2 * padding + (Theme.isSmall ? 118 : 140)
                    visible: column.fleet.range > 0

                    GameText { id: level; anchors.left: parent.left; visible: column.hasNext; text: Words.with("txtLevelNumber", column.next.level); font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
                    Fact { anchors { right: parent.right; verticalCenter: level.verticalCenter } visible: column.hasNext; icon: "payments"; text: Words.with("txtMoneyPerDay", column.next.price) }
                    FleetGauges { anchors { left: parent.left; right: parent.right; top: level.bottom; topMargin: Theme.isSmall ? 6 : 14 } visible: column.hasNext; fleet: column.next }
                    Fact { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 26 } visible: !column.hasNext; icon: "verified"; text: Words.of("txtHighestLevel"); color: Theme.good; isStrong: true }
                    Row {
                        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                        spacing: 12
                        ActionButton { width: column.hasNext ? (parent.width - 12) * 0.4 : parent.width; icon: "swap_horiz"; text: Words.of("txtOtherRange"); onClicked: page.screen.OpenContratarTransportes(column.index + 1) }
                        ActionButton { width: (parent.width - 12) * 0.6; visible: column.hasNext; icon: "upgrade"; text: Words.with("txtImproveToLevel", column.next.level); usable: !page.manager.isSeasonOver; reason: Words.of("txtSeasonEndsBefore"); onClicked: page.screen.MejorarTransportes(column.index + 1) }
                    }
                }
            }
        }
    }
}
