import QtQuick
import Dossard

/// The panels that can lie over any page.
Item {
    id: panels

    required property var screen        // the Manager
    readonly property var night: screen.screenWith("NextDay")

    ExchangeDialog { screen: panels.screen.screenWith("OpenBuyMoney") }
    TokensDialog { screen: panels.screen.screenWith("OpenGetTokens") }
    DailyPrizeDialog { screen: panels.screen.screenWith("GetDailyPrize") }
    ScoutRiderDialog { screen: panels.screen.screenWith("ScoutWithToken") }
    BikeMakersPanel { screen: panels.screen.screenWith("OpenHireBike") }
    RegistrationDialog { screen: panels.night }
    DayChangeCover { screen: panels.night }
    GameDialog {
        panel: panels.night.failedTween
        icon: "error"
        title: Words.of("txtCopyFailed")
        accept: Words.of("txtOk")
        onAccepted: panels.night.failedTween.close()
    }
}
