import QtQuick
import Dossard

/// The panels that can lie over the way to the start: more tokens and money.
Item {
    id: panels

    required property PreRace screen

    ExchangeDialog { screen: panels.screen.screenWith("OpenBuyMoney") }
    TokensDialog { screen: panels.screen.screenWith("OpenGetTokens") }
}
