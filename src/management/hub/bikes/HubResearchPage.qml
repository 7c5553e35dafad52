import QtQuick
import Dossard

/// The parts of one bike, and what research makes of them. One part at a time.
ManagerPage {
    id: page

    required property HubBikesScreen screen
    readonly property clubBikeState bike: screen.bikes[screen.researching - 1]
    readonly property bool isBusy: bike.part > 0

    manager: screen.manager
    title: Words.of(["txtBiciEstandar", "txtBiciEspecialidadMontana", "txtBiciEspecialidadContra"][screen.researching - 1])
    centre: MakerLogo { width: 110; height: 40; code: page.screen.maker; name: page.screen.makerName }

    Card {
        id: whole
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 250 : 330

        ClubBike { anchors { left: parent.left; right: parent.right; top: parent.top; bottom: abilities.top; bottomMargin: 12 } bike: page.screen.researching }
        BikeAbilities {
            id: abilities
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            bike: page.bike
        }
    }
    Row {
        id: parts
        anchors { left: whole.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        spacing: Theme.gap

        Repeater {
            model: ["txtFrame", "txtGears", "txtWheels"]

            Card {
                id: card
                required property int index
                required property string modelData
                readonly property int level: page.bike.levels[index]
                readonly property bool isRunning: page.bike.part === index + 1
                readonly property var spot: [[0.5, 0.42], [0.46, 0.68], [0.82, 0.6]][index]      // of the part in the picture

                width: (parts.width - 2 * parts.spacing) / 3
                height: parts.height

                Item {
                    id: close
                    anchors { left: parent.left; right: parent.right; top: parent.top; bottom: facts.top; margins: 1 - card.padding; bottomMargin: Theme.gap }
                    clip: true
                    Rectangle { anchors.fill: parent; color: Theme.raised }
                    ClubBike {
                        width: Math.max(parent.width * 2.1, parent.height * 1.9)
                        height: width * 0.62
                        x: parent.width / 2 - width * card.spot[0]
                        y: parent.height / 2 - height * card.spot[1]
                        bike: page.screen.researching
                        opacity: page.isBusy && !card.isRunning ? 0.45 : 1
                    }
                    RoundedCorners { height: parent.height + radius }
                }
                Column {
                    id: facts
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 48 + Theme.gap + 4 }
                    spacing: Theme.isSmall ? 8 : 14

                    Item {
                        width: parent.width
                        height: 28
                        TightText { anchors { left: parent.left; right: step.left; rightMargin: 4 } height: parent.height; text: Words.of(card.modelData); font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
                        NumberText { id: step; anchors.right: parent.right; height: parent.height; text: card.level + "/5"; font.pixelSize: Theme.textLarge }
                    }
                    GradeSteps { width: parent.width; grade: card.level; highest: 5 }
                    Item {
                        width: parent.width
                        height: 24
                        Icon { id: up; anchors.left: parent.left; name: "trending_up"; size: 20; color: Theme.good }
                        TightText { anchors { left: up.right; leftMargin: 8; right: parent.right } text: Words.of(page.bike.gains[card.index]); color: Theme.quiet }
                    }
                }
                GaugeRow {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 8 }
                    visible: card.isRunning
                    stacked: true
                    text: Words.with("txtDaysLeft", page.bike.daysLeft)
                    number: ""
                    value: 100 * page.bike.progress
                    color: Theme.accent
                }
                ActionButton {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    visible: !card.isRunning
                    text: Words.of("txtInvestigation")
                    usable: !page.isBusy && card.level < 5
                    reason: Words.of(card.level < 5 ? "txtOnePartAtATime" : "txtHighestGrade")
                    onClicked: page.screen.OpenMechanicSelection(card.index + 1)
                }
            }
        }
    }
}
