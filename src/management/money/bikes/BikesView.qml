import QtQuick
import Dossard

/// The team's three bikes, who builds them, and what the material costs.
ManagerPage {
    id: page

    required property BikesScreen screen
    readonly property bool hasBikes: screen.bikes.length > 0
    readonly property var names: ["txtBiciEstandar", "txtBiciEspecialidadMontana", "txtBiciEspecialidadContra"]

    manager: screen.manager
    title: Words.of("txtBikes")
    centre: Row {
        visible: page.hasBikes
        spacing: Theme.gap
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 96; height: 40; path: "UI/Sponsors/M/pb_" + page.screen.maker }
        Fact { anchors.verticalCenter: parent.verticalCenter; icon: "payments"; text: Words.with("txtMoneyPerDay", page.screen.cost) }
    }
    above: Loader {
        anchors.fill: parent
        active: page.hasBikes
        sourceComponent: BikeDialog {
            screen: page.screen
            title: Words.of(page.names[page.screen.improvingBike - 1])
        }
    }

    Row {
        id: bikes
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: page.screen.bikes.length     // the cards stay while their bikes get better
            BikeCard {
                required property int index
                width: (bikes.width - 2 * bikes.spacing) / 3
                height: bikes.height
                title: Words.of(page.names[index])
                number: index + 1
                bike: page.screen.bikes[index]
                highest: page.screen.highestGrade
                onAsked: page.screen.OpenBikeImprove(number)
            }
        }
    }
    EmptyState {
        anchors.centerIn: parent
        visible: !page.hasBikes
        icon: "pedal_bike"
        title: Words.of("txtWhoBuildsBikes")
        action: Words.of("txtChooseMaker")
        onActed: page.manager.screenWith("OpenHireBike").OpenHireBike()
    }
}
