import QtQuick
import Dossard

/// What lies over any page on the way to the next day or season.
Item {
    id: panels

    required property DayChange screen

    anchors.fill: parent

    RegistrationDialog { screen: panels.screen }
    DayChangeCover { screen: panels.screen }
    GameDialog {
        panel: panels.screen.failedTween
        icon: "error"
        title: Words.of("txtCopyFailed")
        accept: Words.of("txtRetry")
        decline: Words.of("txtClose")
        onAccepted: panels.screen.TryAgain()
        onDeclined: panels.screen.failedTween.close()
    }
}
