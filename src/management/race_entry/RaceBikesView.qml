import QtQuick
import Dossard

/// What the team rides on the stage.
EntryPage {
    id: page

    title: Words.of("txtBikes")
    step: 3

    Card {
        anchors.fill: parent

        SponsorLogo {
            id: logo
            anchors { left: parent.left; top: parent.top }
            visible: page.screen.sponsor
            width: Theme.isSmall ? 48 : 60
            code: page.screen.sponsor
        }
        EmptyState {
            anchors.centerIn: parent
            visible: page.screen.bikes.length === 0
            icon: "pedal_bike"
            title: Words.of("txtNoBikeMaker")
            text: Words.of("txtNoBikeMakerText")
        }
        Column {
            anchors { fill: parent; topMargin: Theme.isSmall ? 30 : 38 }
            spacing: Theme.gap

            Repeater {
                model: page.screen.bikes
                BikeChoice {
                    required property var modelData
                    width: parent.width
                    height: (parent.height - 2 * Theme.gap) / 3
                    bike: modelData
                    isChosen: page.screen.bikeToRace === modelData.code
                    onClicked: page.screen.ChangeBike(modelData.code)
                }
            }
        }
    }

    actions: ActionButton {
        width: parent.width
        kind: ActionButton.Next
        text: Words.of("txtNext")
        usable: page.race.isGuided || page.screen.bikeToRace > 0
        reason: Words.of("txtChooseOne")
        onClicked: page.race.Next()
    }
}
