/*
 * Lists what can bring the club money, in a fixed order: sponsors, unclaimed prizes, then tokens.
 */
#include "ways_out_of_red.h"

#include "club_deals.h"
#include "desk.h"
#include "exchange_rates.h"
#include "sqlite_control.h"

QList<HomeNotice> waysOutOfRed(const Desk& desk) {
    QList<HomeNotice> ways;
    const int sponsors = desk.sqLite->SponsorCount(desk.db());
    // The test for a free place must stay, as it guarantees that `sponsorNotice` has a value.
    if (desk.clubItem.Level > 0 && sponsors < sponsorRoom) ways.append(*sponsorNotice(sponsors));
    if (desk.has("OpenHitos")) {
        int prizes = 0;
        attempt([&] { prizes = desk.sqLite->ObtenerHitosSinReclamar(desk.db()); });
        if (prizes > 0) {
            ways.append({"emoji_events", "txtMilestones", {}, QString::number(prizes), "OpenHitos"});
        }
    }
    // Limited before the cast, since a larger sum might not fit an int.
    const auto money = static_cast<int>(std::min<qint64>(moneyFor(desk.currentTokens), 2'000'000'000));
    const QString forTokens = money > 0 ? '+' + desk.salaries.ParseMoney(money) : QString();
    ways.append({"toll", "txtGetMoney", {}, forTokens, "OpenBuyMoney"});
    return ways;
}
