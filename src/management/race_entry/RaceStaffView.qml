import QtQuick
import Dossard

/// Who travels with the riders, and in what.
EntryPage {
    id: page

    required property RaceStaffScreen screen

    race: screen.race
    title: Words.of("txtStaff")
    step: 2

    Row {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: vehicles.top; bottomMargin: Theme.gap }
        spacing: Theme.gap

        StaffChoiceCard {
            caption: Words.of("txtTrainer")
            benefit: Words.of(page.race.isGuided ? "txtTraining" : "txtTrainingCamp")      // at headquarters, coaches help there only
            people: page.screen.trainers
            chosen: page.screen.trainerToRace
            onPicked: code => page.screen.SelectTrainer(code)
        }
        StaffChoiceCard {
            caption: Words.of("txtMechanic")
            benefit: Words.of("txtBikes")
            people: page.screen.mechanics
            chosen: page.screen.mechanicToRace
            onPicked: code => page.screen.SelectMechanic(code)
        }
        StaffChoiceCard {
            caption: Words.of("txtPhysio")
            benefit: Words.of("txtRecovery")
            people: page.screen.physios
            chosen: page.screen.physioToRace
            onPicked: code => page.screen.SelectPhysio(code)
        }
    }
    Card {
        id: vehicles
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: Theme.isSmall ? 156 : 216
        caption: Words.of("txtVehicles")

        Row {
            anchors.fill: parent
            spacing: Theme.gap

            Repeater {
                model: page.screen.vehicles
                VehicleChoice {
                    required property int index
                    required property raceVehicle modelData
                    width: (parent.width - Theme.gap) / 2
                    height: parent.height
                    vehicle: modelData
                    isChosen: page.screen.frontToRace === index + 1
                    onClicked: page.screen.SelectFleet(index + 1)
                }
            }
        }
    }

    summary: LaterRaceNote { race: page.race }
    actions: [
        ActionButton {
            width: parent.width
            kind: page.screen.sendsNobody ? ActionButton.Next : ActionButton.Plain
            icon: "auto_awesome"
            text: Words.of("txtSuggest")
            onClicked: page.screen.Suggest()
        },
        ActionButton {
            width: parent.width
            kind: page.screen.sendsNobody ? ActionButton.Plain : ActionButton.Next
            text: Words.of("txtNext")
            usable: page.race.isGuided || page.screen.frontToRace > 0
            reason: Words.of("txtChooseVehicle")
            saysWhy: true
            onClicked: page.race.Next()
        }
    ]
    above: StaffRenewalDialog {
        panel: page.screen.preStaffRenew
        text: Words.of("txtRenewForRace")
        manager: page.screen.manager
        member: page.screen.renewing
        cost: page.screen.renewalCost
        onPaidWithToken: page.screen.RenewPreStaffToken()
        onPaidWithVideo: page.screen.RenewPreStaffAd()
    }
}
