import QtQuick
import Dossard

/// What keeps the game from moving on, and what to do about it.
Item {
    id: dialogs

    required property HomeScreen screen

    anchors.fill: parent

    InRedDialog {
        screen: dialogs.screen.manager.screenWith("NextDay")
        panel: dialogs.screen.redTween
        text: Words.of("txtInRedText")
    }
    GameDialog {
        panel: dialogs.screen.notEnoughTween
        icon: "group_off"
        kind: ActionButton.Danger
        title: Words.of("txtTooFewRiders")
        text: Words.of("txtTooFewRidersText")
        details: BigFigure { text: dialogs.screen.freeRiders }
        decline: Words.of("txtBack")
        accept: Words.of("txtDeclineRace")
        onAccepted: dialogs.screen.DeclineRace()
    }
}
