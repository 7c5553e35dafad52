import QtQuick
import Dossard

/// The panels that can lie over any page of headquarters.
Item {
    id: panels

    required property var screen        // the ManagerControl

    ExchangeDialog { screen: panels.screen.screenWith("OpenBuyMoney") }
    HubDayPanels { screen: panels.screen.screenWith("siguienteEstado") }
    TokensDialog { screen: panels.screen.screenWith("OpenGetTokens") }
}
