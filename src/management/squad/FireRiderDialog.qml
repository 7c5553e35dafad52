import QtQuick
import Dossard

/// Asks before a rider is released, and tells what that costs.
GameDialog {
    id: dialog

    required property RiderCardScreen screen

    panel: screen.fireTween
    title: Words.of("txtQuieresDespedirAEsteCorredor")
    text: Words.of(screen.fireText)
    details: Column {
        spacing: 12
        RiderSummary { width: parent.width; rider: dialog.screen.rider }
        ValueRow { width: parent.width; text: Words.of("txtCost"); value: dialog.screen.fireCost; color: Theme.dangerText }
        DebtNotice { width: parent.width; manager: dialog.screen.manager; cost: dialog.screen.compensation }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtRelease")
    kind: ActionButton.Danger
    onAccepted: screen.FireNow()
}
