import QtQuick
import Dossard

/// What keeps the game from moving on, and what to do about it.
Item {
    id: dialogs

    required property HomeScreen screen

    anchors.fill: parent

    GameDialog {
        panel: dialogs.screen.redTween
        icon: "warning"
        title: Words.of("msgTDiasNegativo")
        text: Words.of("txtInRedText")
        details: BigFigure { text: dialogs.screen.manager.money; color: Theme.dangerText }
        decline: Words.of("txtBack")
        accept: Words.of(dialogs.screen.manager.hasFreeKitPlace ? "txtSponsors" : "txtGetMoney")
        onAccepted: dialogs.screen.GetOutOfRed()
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
