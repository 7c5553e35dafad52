#include "exchange_screen.h"

#include "ads.h"
#include "exchange_rates.h"
#include "sqlite_control.h"

bool ExchangeScreen::isOpen() const {
    return manager->currentWindow == moneyWindow || manager->currentWindow == tokenWindow;
}

// Money

void ExchangeScreen::OpenBuyMoney() {
    if (isOpen()) return;
    manager->ChangeWindow(moneyWindow);
    fillOffers();
    buyMoneyTween_.open();
}

void ExchangeScreen::BuyMoney(int type) {
    if (exchangeRates.at(type).tokens > 0) return book(type);
    manager->uAds->BuyMoneyAd([this] { ReturnFromBuyMoneyAd(); });
}

void ExchangeScreen::ReturnFromBuyMoneyAd() { book(0); }

void ExchangeScreen::book(int type) {
    const ExchangeRate& offer = exchangeRates[type];
    manager->spend({.money = -offer.money, .account = Account::boughtMoney, .tokens = offer.tokens}, {},
                   [this] { fillOffers(); });
}

void ExchangeScreen::fillOffers() {
    QList<MoneyOfferRow> rows;
    for (const ExchangeRate& offer : exchangeRates) {
        rows.append(
            {manager->salaries.ParseMoney(offer.money), offer.tokens, manager->hasTokens(offer.tokens)});
    }
    offers_.set(rows);
}

void ExchangeScreen::CloseBuyMoney() {
    manager->ChangeWindow(manager->from);
    buyMoneyTween_.close();
}

// Tokens

void ExchangeScreen::OpenGetTokens() {
    if (isOpen()) return;
    manager->tokenFrom = manager->currentWindow;
    manager->ChangeWindow(tokenWindow);
    buyTokenMain_.open();
}

void ExchangeScreen::GetTokenAd() {
    manager->uAds->BuyTokenAd([this] { ReturnFromGetTokenAd(); });
}

void ExchangeScreen::ReturnFromGetTokenAd() {
    const auto booking = [&] {
        Connection(manager->db())
            .run("UPDATE Finanzas SET Dia = Dia + 1, Temporada = Temporada + 1 WHERE Indice = ?",
                 Account::tokens);
    };
    if (!succeeded(failureOf(booking), "GetTokenAd: ")) return manager->tellFailure();
    manager->LoadFinancesHome(true);
}

void ExchangeScreen::CloseGetTokens() {
    manager->ChangeWindow(manager->tokenFrom);
    buyTokenMain_.close();
}

#include "moc_exchange_screen.cpp"
