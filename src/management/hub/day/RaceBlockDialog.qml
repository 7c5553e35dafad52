import QtQuick
import Dossard

/// What keeps the team from the first stage of a race. Only what is missing is shown.
GameDialog {
    id: dialog

    required property PasoDia screen

    panel: screen.raceBlock
    icon: Theme.isSmall ? "" : "report_problem"
    title: Words.of("txtCantStart")
    text: Words.of("txtCantStartText")
    details: Column {
        topPadding: Theme.gapSmall
        spacing: Theme.gapSmall

        RaceLackRow {
            visible: dialog.screen.hiredFleets >= 0
            screen: dialog.screen
            icon: "directions_bus"
            opens: "OpenTransportes"
            text: Words.of("txtFleetsReady")
            value: "0/" + dialog.screen.hiredFleets
        }
        RaceLackRow {
            visible: dialog.screen.freeRiders >= 0
            screen: dialog.screen
            icon: "groups"
            opens: "OpenFreeRiders"
            text: Words.of("txtRidersFree")
            value: dialog.screen.freeRiders + "/" + dialog.screen.ridersNeeded
            isMissing: dialog.screen.freeRiders < dialog.screen.ridersNeeded
        }
        RaceLackRow {
            visible: dialog.screen.lacksBikes
            screen: dialog.screen
            icon: "pedal_bike"
            opens: "OpenMaterial"
            text: Words.of("txtNoBikeMaker")
            value: "0"
        }
    }
    kind: ActionButton.Danger
    decline: Words.of("txtBack")
    accept: Words.of("txtDeclineRace")
    onAccepted: screen.Renunciar()
}
