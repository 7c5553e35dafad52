import QtQuick
import Dossard

/// Asked before a race is left half-way.
GameDialog {
    required property LiveRace screen

    panel: screen.exitPanel
    icon: "logout"
    title: Words.of("txtLeaveRace")
    text: Words.of("txtLeaveRaceText")
    kind: ActionButton.Danger
    accept: Words.of("txtLeave")
    decline: Words.of("txtRideOn")
    onAccepted: screen.ForceExitSim()
    onDeclined: screen.CancelPopUp()
}
