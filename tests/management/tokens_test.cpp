/*
 * Follows tokens and money through the daily prize, the exchange and rewarded videos. Tests set a
 * balance, script the random draw where the amount matters, and move the engine's clock so that
 * panels open and videos end. Results are read both from the running career and from the database,
 * because a reward counts only once it is stored. Some tests fill the disk to see that a failed
 * write takes nothing and loses nothing.
 */
#include "ads.h"
#include "career_case.h"
#include "daily_prize.h"
#include "day_change.h"
#include "exchange_screen.h"
#include "full_disk.h"
#include "preferences.h"
#include "random.h"
#include "rewarded_video.h"

namespace {

class TokensTest : public CareerCase {
protected:
    DailyPrize& prize() { return career->screen<DailyPrize>(); }
    ExchangeScreen& exchange() { return career->screen<ExchangeScreen>(); }

    void setTokens(int tokens) {
        // Row 17 holds the tokens. Writing the row alone would leave currentTokens at its old
        // value, hence the reload.
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 17").arg(tokens));
        career->LoadFinancesHome(true);
    }
    int stored(Account account) {
        return value("SELECT Temporada FROM Finanzas WHERE Indice = " + QString::number(int(account)))
            .toInt();
    }
};

TEST_F(TokensTest, WhoHasFewTokensGetsABetterPrize) {
    const struct {
        // Each pair of rows sits on both sides of a limit. Below 10 tokens a draw under 15 gives 3
        // and under 35 gives 2. From 10 to 19 tokens the limits are 10 and 25, and from 20 on they
        // are 10 and 20. Any higher draw gives 1.
        int tokens, draw, prize;
    } cases[] = {
        {9, 14, 3},  {9, 15, 2}, {9, 34, 2},  {9, 35, 1},  {10, 9, 3},  {10, 10, 2},  {19, 24, 2},
        {19, 25, 1}, {20, 9, 3}, {20, 10, 2}, {20, 19, 2}, {20, 20, 1}, {500, 99, 1},
    };
    for (const auto& [tokens, draw, expected] : cases) {
        ScriptedRandom chance({double(draw)});
        // Declared after the generator it installs, so it ends first and the next round can
        // install its own.
        const RandomScope scope(chance);
        setTokens(tokens);
        prize().OpenDailyPrize();
        prize().GetDailyPrize();
        EXPECT_EQ(career->currentTokens, tokens + expected) << tokens << " tokens, drawn " << draw;
    }
}

TEST_F(TokensTest, PrizeComesOnceADay) {
    go(5, 6);
    engine.advance(0.3);
    EXPECT_TRUE(prize().panel()->isOpen());
    const int drawn = prize().property("tokens").toInt();
    // Chosen so that a second draw would surely give another amount: 99 gives 1 when 3 was drawn,
    // and 0 gives 3 otherwise. An unchanged amount therefore shows that the first draw was kept.
    ScriptedRandom luckier({drawn == 3 ? 99.0 : 0.0});
    const RandomScope scope(luckier);
    go(5, 6);  // the game was closed before it was collected
    engine.advance(2);
    EXPECT_TRUE(prize().panel()->isOpen());
    EXPECT_EQ(prize().property("tokens").toInt(), drawn);
    const int tokens = career->currentTokens;
    prize().GetDailyPrize();
    prize().GetDailyPrize();  // the second tap of a double tap
    EXPECT_GT(career->currentTokens, tokens);
    // Exactly one prize, so the second call must add nothing.
    EXPECT_EQ(career->currentTokens, tokens + prize().property("tokens").toInt());

    go(5, 6);
    engine.advance(2);
    EXPECT_FALSE(prize().panel()->isOpen());
    // Day 71 still brings a prize and day 72 does not.
    for (const auto& [day, comes] : {std::pair{71, true}, {72, false}}) {
        go(day, 6);
        engine.advance(2);
        EXPECT_EQ(prize().panel()->isOpen(), comes) << "day " << day;
    }
}

/// Under the result of a race, say, or sooner than it comes.
TEST_F(TokensTest, ThePrizeIsNotLostToWhoGoesOnWithoutIt) {
    // After 0.1 seconds the player moves on before the panel has come, and after 2 seconds while
    // it is open.
    for (const double looked : {0.1, 2.0}) {
        go(5, 6);
        // Marks the last prize as that of day 4, so that day 5 has one to give in the second round
        // too.
        run("UPDATE DailyPrize SET Day = 4");
        engine.advance(looked);
        const int tokens = career->currentTokens;
        career->screen<DayChange>().NextDay();
        EXPECT_GT(career->currentTokens, tokens) << looked;
        // Lets whatever is still timed run out before the next round begins.
        engine.advance(5);
    }
}

TEST_F(TokensTest, VideoDoublesThePrizeOnlyIfWatched) {
    // With no tokens a draw of 15 gives 2, so a watched video gives 4.
    ScriptedRandom chance({15});
    const RandomScope scope(chance);
    setTokens(0);
    prize().OpenDailyPrize();
    prize().DailyPrizeAd();
    // A skipped video pays nothing and leaves the prize to be claimed. The same holds when no
    // video is available.
    career->video->skip();
    career->video->hasVideo = false;
    engine.advance(1);
    prize().DailyPrizeAd();
    EXPECT_TRUE(log.contains("AD NOT READY"));
    EXPECT_TRUE(prize().panel()->isOpen());
    EXPECT_EQ(career->currentTokens, 0);

    career->video->hasVideo = true;
    prize().DailyPrizeAd();
    engine.advance(5);
    EXPECT_EQ(career->currentTokens, 4);
    EXPECT_EQ(stored(Account::tokens), 4);
    EXPECT_FALSE(prize().panel()->isOpen());
}

TEST_F(TokensTest, MoneyCostsTokens) {
    const struct {
        // The offers cost 10, 50 and 100 tokens. One token short leaves both accounts untouched,
        // and 101 tokens for the third offer leave 1.
        int type, tokens, left, money;
    } cases[] = {
        {1, 9, 9, 0},        {1, 10, 0, 100'000}, {2, 49, 49, 0},
        {2, 50, 0, 600'000}, {3, 99, 99, 0},      {3, 101, 1, 1'500'000},
    };
    for (const auto& [type, tokens, left, money] : cases) {
        SCOPED_TRACE(QString("offer %1 with %2 tokens").arg(type).arg(tokens).toStdString());
        setTokens(tokens);
        exchange().OpenBuyMoney();
        const int balance = stored(Account::balance);
        const int bought = stored(Account::boughtMoney);
        const QAbstractListModel& offers = *exchange().offers();
        // The list must mark an offer as affordable by the same limit that BuyMoney() applies.
        EXPECT_EQ(offers.data(offers.index(type), Qt::UserRole + 2).toBool(), money > 0);
        exchange().BuyMoney(type);
        EXPECT_EQ(stored(Account::tokens), left);
        EXPECT_EQ(stored(Account::balance), balance + money);
        EXPECT_EQ(stored(Account::boughtMoney), bought + money);
        exchange().CloseBuyMoney();
    }
    exchange().BuyMoney(0);
    // Read after the tap, so money paid out before the video has ended would fail the check below.
    const int balance = stored(Account::balance);
    engine.advance(5);
    EXPECT_EQ(stored(Account::balance), balance + 10'000);
}

TEST_F(TokensTest, AFullDiskIsToldAndTheRewardOfAVideoIsKept) {
    setTokens(10);
    const int balance = stored(Account::balance);
    prize().OpenDailyPrize();
    // The draw is not scripted here, so the doubled amount is taken from the prize itself.
    const int twice = 2 * prize().property("tokens").toInt();
    exchange().OpenBuyMoney();
    const struct {
        const char* offer;
        std::function<void()> take;
    } offers[] = {
        {"money for tokens", [&] { exchange().BuyMoney(1); }},
        {"money for a video", [&] { exchange().BuyMoney(0); }},
        {"a token for a video", [&] { exchange().GetTokenAd(); }},
        {"the daily prize for a video", [&] { prize().DailyPrizeAd(); }},
    };
    int told = 0;
    // Counts the times the panel changes while open, so that both a missing message and a repeated
    // one fail.
    QObject::connect(career->failurePanel(), &Panel::changed,
                     [&] { told += career->failurePanel()->isOpen(); });
    {
        const FullDisk disk;
        for (const auto& [offer, take] : offers) {
            told = 0;
            // Clears the waiting time between videos, as each of the last three offers needs one
            // at once.
            engine.preferences().remove(RewardedVideo::nextVideo);
            take();
            engine.advance(10);
            EXPECT_EQ(told, 1) << offer;
        }
    }
    // The first offer must give its tokens back when the money cannot be stored, so neither side
    // of the exchange may remain.
    EXPECT_EQ(stored(Account::tokens), 10);
    EXPECT_EQ(stored(Account::balance), balance);

    prize().OpenDailyPrize();
    // The clock does not move here. The three rewards were earned while the disk was full, so they
    // are paid without another video: one token, the doubled prize and 10,000 in money. The first
    // offer is skipped because it has no video.
    for (const auto& [offer, take] : std::span(offers).subspan(1)) take();  // at once, without a video
    EXPECT_EQ(stored(Account::tokens), 11 + twice);
    EXPECT_EQ(stored(Account::balance), balance + 10'000);
    // A kept reward is used up by one claim, so this tap only starts a new video.
    exchange().GetTokenAd();
    EXPECT_EQ(stored(Account::tokens), 11 + twice) << "the next one is to be watched again";
}

/// Or nobody could look at his club until there is room.
TEST_F(TokensTest, APrizeThatCannotBeStoredWaits) {
    go(5, 6);
    engine.advance(1);
    ASSERT_TRUE(prize().panel()->isOpen());
    const int tokens = stored(Account::tokens);
    {
        // Writing fails only within these braces, and the prize can be stored again once they are
        // left.
        const FullDisk disk;
        prize().GetDailyPrize();
    }
    // The panel closes even though nothing was stored, leaving the way free, and the prize comes
    // back after the reload.
    EXPECT_FALSE(prize().panel()->isOpen());
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(career->property("failureText"), "txtDeviceFull");
    EXPECT_EQ(stored(Account::tokens), tokens);
    career->ReloadManager();
    engine.advance(2);
    prize().GetDailyPrize();
    EXPECT_GT(stored(Account::tokens), tokens);
}

TEST_F(TokensTest, PanelsOpenOverAnyWindowAndLeadBack) {
    constexpr int inbox = 44;
    career->ChangeWindow(inbox);
    const int page = career->property("currentPage").toInt();
    exchange().OpenBuyMoney();
    EXPECT_EQ(career->currentWindow, 46);
    EXPECT_EQ(career->property("currentPage").toInt(), page) << "the page stays below the panel";
    exchange().OpenGetTokens();  // not over another one
    EXPECT_FALSE(exchange().tokenPanel()->isOpen());
    career->Back();
    EXPECT_EQ(career->currentWindow, inbox);
    EXPECT_FALSE(exchange().moneyPanel()->isOpen());

    exchange().OpenGetTokens();
    exchange().OpenBuyMoney();
    EXPECT_FALSE(exchange().moneyPanel()->isOpen());
    const int tokens = career->currentTokens;
    exchange().GetTokenAd();
    engine.advance(5);
    EXPECT_EQ(career->currentTokens, tokens + 1);
    // The token panel is still open after its reward. Had it closed by itself, this step would
    // leave the inbox.
    career->Back();
    EXPECT_EQ(career->currentWindow, inbox);
    career->Back();
    EXPECT_EQ(career->currentWindow, 0);
}

}  // namespace
