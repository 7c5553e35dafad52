import QtQuick
import Dossard

/// The frame of a page in the management scene. The bar shows the club's tokens and money everywhere, and leads
/// to more of them.
Page {
    id: page

    required property var screen        // the page's controller, a ManagerScreen
    readonly property var manager: screen.manager
    readonly property var exchange: manager.screenWith("OpenBuyMoney")

    tokens: manager.tokens
    money: manager.money
    onTokensAsked: exchange.OpenGetTokens()
    onMoneyAsked: exchange.OpenBuyMoney()
    onBack: manager.Back()
}
