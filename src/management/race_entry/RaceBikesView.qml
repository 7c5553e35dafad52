import QtQuick
import Dossard

/// What the team rides on the stage.
EntryPage {
    id: page

    required property RaceBikesScreen screen
    readonly property bool isChosen: race.isGuided || screen.bikeToRace > 0

    race: screen.race
    title: Words.of("txtBikes")
    step: 3

    Card {
        anchors.fill: parent

        Picture {
            id: logo
            anchors { left: parent.left; top: parent.top }
            visible: page.screen.sponsor
            width: Theme.isSmall ? 76 : 124
            height: width * 0.42
            path: "UI/Sponsors/M/pb_" + page.screen.sponsor
        }
        EmptyState {
            anchors.centerIn: parent
            visible: page.screen.bikes.length === 0
            icon: "pedal_bike"
            title: Words.of("txtNoBikeMaker")
            text: Words.of("txtNoBikeMakerText")
        }
        Column {
            anchors { fill: parent; topMargin: logo.visible ? logo.height + (Theme.isSmall ? 6 : 10) : 0 }
            spacing: Theme.gap

            Repeater {
                model: page.screen.bikes
                BikeChoice {
                    required property raceBikeChoice modelData
                    width: parent.width
                    height: (parent.height - 2 * Theme.gap) / 3
                    bike: modelData
                    isChosen: page.screen.bikeToRace === modelData.code
                    onClicked: page.screen.ChangeBike(modelData.code)
                }
            }
        }
    }

    actions: [
        ActionButton {
            width: parent.width
            visible: !page.race.isGuided && page.screen.bikes.length > 1
            kind: page.isChosen ? ActionButton.Plain : ActionButton.Next
            icon: "auto_awesome"
            text: Words.of("txtSuggest")
            onClicked: page.screen.Suggest()
        },
        ActionButton {
            width: parent.width
            kind: page.isChosen ? ActionButton.Next : ActionButton.Plain
            text: Words.of("txtNext")
            usable: page.isChosen
            reason: Words.of("txtChooseBike")
            saysWhy: true
            onClicked: page.race.Next()
        }
    ]
}
