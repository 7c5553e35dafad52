import QtQuick
import Dossard

/// The panels that can lie over any page.
Item {
    id: panels

    required property Desk screen

    ExchangeDialog { screen: panels.screen.screenWith("OpenBuyMoney") }
    TokensDialog { screen: panels.screen.screenWith("OpenGetTokens") }
    DailyPrizeDialog { screen: panels.screen.screenWith("GetDailyPrize") }
    ScoutRiderDialog { screen: panels.screen.screenWith("ScoutWithToken") }
    BikeMakersPanel { screen: panels.screen.screenWith("OpenHireBike") }
    SeasonEndPage { screen: panels.screen.screenWith("AskSeason") }
    DayChangePanels { screen: panels.screen.screenWith("NextDay") }
}
