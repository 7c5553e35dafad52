import QtQuick
import Dossard

/// The frame of a page in the management scene. The bar shows the club's tokens and money everywhere, and leads
/// to more of them.
Page {
    id: page

    required property Desk manager
    property bool isHome: false         // tells what today brings, or how long the money still lasts
    readonly property bool runsOut: manager.isInDebt || manager.daysOfMoney >= 0
    readonly property string today: (manager.losesToday ? "" : "+") + manager.moneyToday
    readonly property string todaysResult: Words.with(manager.losesToday && manager.hasFreeKitPlace ? "txtMoneyWithoutFees" : "txtMoneyToday", today)
    readonly property var exchange: manager.screenWith("OpenBuyMoney")

    tokens: Words.number(manager.tokens)
    money: manager.money
    moneyToday: isHome && runsOut ? Words.with("txtMoneyToday", today) : ""
    moneyNote: !isHome ? "" : !runsOut ? todaysResult : manager.isInDebt ? Words.of("msgTDiasNegativo")
             : manager.daysOfMoney === 1 ? Words.of("txtMoneyLastsADay") : Words.with("txtMoneyLasts", manager.daysOfMoney)
    isMoneyNoteBad: manager.losesToday || manager.isInDebt
    canGoBack: !isHome
    onTokensAsked: exchange.OpenGetTokens()
    onMoneyAsked: exchange.OpenBuyMoney()
    onBack: manager.Back()
}
