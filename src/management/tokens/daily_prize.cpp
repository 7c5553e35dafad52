#include "daily_prize.h"

#include "ads.h"
#include "finance_ledger.h"
#include "log.h"
#include "random.h"
#include "sqlite_control.h"

namespace {

/// Who has few tokens gets more. Chances of 3 and of 2 tokens, in percent; otherwise it is 1.
struct PrizeRow {
    int belowTokens;  // that the club has
    int three;
    int two;
};

constexpr PrizeRow prizes[] = {
    {10, 15, 20}, {20, 10, 15}, {0, 10, 10},  // all others
};

int drawPrize(int balance) {
    const PrizeRow* row = prizes;
    while (row->belowTokens != 0 && balance >= row->belowTokens) ++row;
    const int chance = Random::source().below(100);
    return chance < row->three ? 3 : chance < row->three + row->two ? 2 : 1;
}

}  // namespace

std::array<int, 3> DailyPrize::stored() const { return manager->sqLite->GetCurrentDailyPrize(manager->db()); }

void DailyPrize::CollectUnseen() {
    cancel(&DailyPrize::CheckDaily);
    if (!dailyPrizeTween_.isOpen()) CheckDaily();
    collect(tokens_);
}

void DailyPrize::CheckDaily() {
    const int today = manager->day[0];
    if (stored()[Day] >= today) {
        Log::write("Daily prize was already given");
        return;
    }
    OpenDailyPrize();
}

void DailyPrize::OpenDailyPrize() {
    const std::array<int, 3> last = stored();
    const int today = manager->season() * manager->lastDay() + manager->dayOfSeason();
    const bool isDrawn = last[DrawnOn] == today && last[Drawn] > 0;
    tokens_ = isDrawn ? last[Drawn] : drawPrize(manager->currentTokens);
    if (!isDrawn) {  // who starts the game again gets no better one
        succeeded(store(manager->db(), "UPDATE DailyPrize SET Year = ?1, Month = ?2", today, tokens_),
                  "DailyPrize: ");
    }
    emit drawn();
    dailyPrizeTween_.open();
}

void DailyPrize::GetDailyPrize() {
    manager->SuperLock();
    collect(tokens_);
}

void DailyPrize::DailyPrizeAd() {
    manager->uAds->DailyPrizeAd([=, this] { ReturnFromDailyPrizeAd(2 * tokens_); });
}

void DailyPrize::ReturnFromDailyPrizeAd(int tokens) { collect(tokens); }

void DailyPrize::collect(int tokens) {
    if (!dailyPrizeTween_.isOpen()) return;
    const auto collecting = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            addTokens(connection, tokens);
            connection.run("UPDATE DailyPrize SET Day = ?, Month = 0", manager->day[0]);
        });
    };
    CloseDailyPrize();  // also if it can't be stored: it waits for the player's next visit, or for the night
    if (!succeeded(failureOf(collecting), "DailyPrize: ")) return manager->tellFailure();
    manager->LoadFinancesHome(true);
}

#include "moc_daily_prize.cpp"
