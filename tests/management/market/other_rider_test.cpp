/*
 * Opens riders of other teams from a squad, the shortlist or directly by code, and checks what
 * their card tells, what scouting costs and where Back leads. An unscouted rider's card is filled,
 * but its window opens after a token or a watched video has paid for it. Scouted holds the state
 * throughout: 0 is unknown, 1 known and 2 shortlisted. Tests set it in the database first and then
 * go through the screens.
 */
#include "market_case.h"
#include "portfolio_screen.h"
#include "rewarded_video.h"
#include "team_squad_screen.h"
#include "transfer_market_screen.h"

namespace {

class OtherRiderTest : public MarketCase {
protected:
    TeamSquadScreen& squad() { return career->screen<TeamSquadScreen>(); }
    PortfolioScreen& shortlist() { return career->screen<PortfolioScreen>(); }
    // Window 24 comes first so that Back has somewhere to return to. With false the second
    // argument is a team's code, with true a rider's.
    void openSquad() {
        career->ChangeWindow(24);
        card().OpenTeamRider(false, starsTeam);
    }
    // The row is looked up at each call because sorting moves him.
    void choose() { squad().OpenSubOther(rowOfStar(squad())); }
    // The card is filled again, since changes made by SQL don't reach it by themselves.
    QString notice() {
        card().FillOtherRider(star);
        return card().property("notice").toString();
    }
};

}  // namespace

TEST_F(OtherRiderTest, TheCardSaysWhyNoOfferCanBeMade) {
    struct Case {
        int day;
        const char* contract;
        int team;
        const char* notice;
    };
    // A last season opens for talks on day 50, so 49 and 50 are the two sides of the limit. A
    // rider of team 1000 can talk on day 10 with the same contract.
    const Case cases[] = {
        {10, "Seasons = 2, Status = 0", 3, ""},
        {49, "Seasons = 1, Status = 0", 3, "txtTalksFromDay50"},
        {50, "Seasons = 1, Status = 0", 3, ""},
        {10, "Seasons = 1, Status = 0", 1000, ""},
        {60, "Seasons = 3, Status = 2", 3, "txtFutureSettled"},
        {60, "Seasons = 2, Status = 1", 3, "txtRetiresAfterContract"},
    };
    for (const Case& each : cases) {
        changeContract(each.contract);
        changeStar(QString("TeamCode = %1").arg(each.team));
        career->day[0] = each.day;
        EXPECT_EQ(notice(), each.notice) << each.day << ' ' << each.contract << ' ' << each.team;
    }
    // The last case has left him with Status = 1, so his future contract has to be told ahead of
    // txtRetiresAfterContract.
    run(QString("INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses,"
                " Objetivo1, Objetivo2, Objetivo3, NewTeam) VALUES (%1, 1, 1, 2, 0, 0, 0, 0, 0, %2)")
            .arg(star)
            .arg(team));
    changeStar("Scouted = 0");
    EXPECT_EQ(notice(), "txtJoinsNextSeason") << "whatever his present contract says";
    EXPECT_TRUE(card().isKnown()) << "the club has talked to him";
}

TEST_F(OtherRiderTest, WhoCanNotBeSignedIsToldBeforeATokenIsSpent) {
    changeStar("Scouted = 0");
    changeContract("Status = 2");
    openSquad();
    choose();
    EXPECT_FALSE(card().isKnown());
    EXPECT_EQ(card().property("notice"), "txtFutureSettled");
    // The settled future is taken back first, so that his mood is the one reason left.
    changeContract("Status = 0");
    changeStar("Satisfaction = 0");
    EXPECT_EQ(notice(), "txtTooUnhappyToTalk");
}

TEST_F(OtherRiderTest, AnotherTeamsSquadComesBestFirst) {
    openSquad();
    EXPECT_EQ(career->currentWindow, 25);
    // A reference to the live list, so the checks after each sorting see the new order.
    const auto& rows = rowsOf(squad());
    EXPECT_EQ(rows.size(), value("SELECT count(*) FROM Rider WHERE TeamCode = 3").toInt());
    EXPECT_GE(rows.first().average, rows.last().average);
    EXPECT_TRUE(log.contains("Scouted " + rows.first().surname));
    // The squad opens sorted by average, so choosing the same column again turns the order round.
    squad().ReorderOtherSquad(RiderSort::Average);
    EXPECT_LE(rows.first().average, rows.last().average);
    choose();
    EXPECT_EQ(career->currentWindow, 26);
    squad().ReorderOtherSquad(RiderSort::Age);
    EXPECT_EQ(squad().chosen(), rowOfStar(squad())) << "the card stays open";
    for (const int window : {25, 24}) {
        career->Back();
        EXPECT_EQ(career->currentWindow, window);
    }
}

TEST_F(OtherRiderTest, AnUnknownRiderCostsATokenOnce) {
    changeStar("Scouted = 0");
    setTokens(1);
    openSquad();
    choose();
    EXPECT_EQ(career->currentWindow, 25);
    EXPECT_FALSE(card().isKnown());
    EXPECT_EQ(card().skills().first().value, -1) << "what isn't known doesn't reach the page";
    card().ScoutWithToken();
    // By the second call he is known and no token is left; the count must stay at 0.
    card().ScoutWithToken();
    EXPECT_EQ(tokens(), 0);
    EXPECT_EQ(ofStar("Scouted"), 1);
    EXPECT_EQ(career->currentWindow, 26);
    EXPECT_GT(card().skills().first().value, 0);
    // The row in the open squad has to change as well as the table, or the list would still show
    // him as unknown.
    EXPECT_EQ(rowsOf(squad())[rowOfStar(squad())].scouted, 1);
}

TEST_F(OtherRiderTest, NothingIsPaidWithoutATokenOrAfterAFailure) {
    changeStar("Scouted = 0");
    setTokens(0);
    openSquad();
    choose();
    card().ScoutWithToken();
    EXPECT_EQ(ofStar("Scouted"), 0);

    setTokens(3);
    // Paying and scouting belong together: when the rider can't be written, the three tokens stay
    // and his card doesn't open.
    without("Rider", [&] { card().ScoutWithToken(); });
    EXPECT_EQ(tokens(), 3);
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(career->currentWindow, 25);
}

TEST_F(OtherRiderTest, AVideoTakesTheTokensPlace) {
    changeStar("Scouted = 0");
    setTokens(0);
    career->ChangeWindow(24);
    card().OpenTeamRider(true, star, 0);
    EXPECT_EQ(career->currentWindow, 24);
    card().ScoutWithAd();
    // A video that is broken off earns nothing. The second one runs a second past its length and
    // does.
    career->video->skip();
    engine.advance(1);
    EXPECT_EQ(ofStar("Scouted"), 0);
    card().ScoutWithAd();
    engine.advance(RewardedVideo::length + 1);
    EXPECT_EQ(ofStar("Scouted"), 1);
    EXPECT_EQ(career->currentWindow, 50);
    EXPECT_FALSE(card().canShortlist()) << "not from the standings";
}

TEST_F(OtherRiderTest, TheShortlistIsKeptUpToDate) {
    openSquad();
    choose();
    // AddToPortfolio() works as a switch. Scouted goes to 2 here, back to 1 at the next call and
    // to 2 again at the third, before RemoveRiderFromPortfolio() ends at 1.
    card().AddToPortfolio();
    EXPECT_EQ(ofStar("Scouted"), 2);
    career->ChangeWindow(0);
    shortlist().OpenPortfolio();
    ASSERT_EQ(rowsOf(shortlist()).size(), 1);
    EXPECT_EQ(card().code(), 0) << "nobody is chosen yet";

    shortlist().OpenRiderFromPortfolio(0);
    EXPECT_EQ(career->currentWindow, 30);
    card().AddToPortfolio();
    EXPECT_TRUE(rowsOf(shortlist()).isEmpty());
    card().AddToPortfolio();
    shortlist().RemoveRiderFromPortfolio(star);
    EXPECT_TRUE(rowsOf(shortlist()).isEmpty());
    EXPECT_EQ(ofStar("Scouted"), 1) << "he stays scouted";
    EXPECT_FALSE(card().isShortlisted());
    // Removing him doesn't close his card, so Back still passes the shortlist, 29, on its way to
    // 0.
    for (const int window : {29, 0}) {
        career->Back();
        EXPECT_EQ(career->currentWindow, window);
    }
}

TEST_F(OtherRiderTest, NobodyPaysForHisOwnRiders) {
    const int own = value(QString("SELECT min(RiderCode) FROM Rider WHERE TeamCode = %1").arg(team)).toInt();
    career->ChangeWindow(24);
    card().OpenTeamRider(true, own, 0);
    // The card opens at once, while an unscouted rider opened the same way would leave window 24
    // in place until he is paid for.
    EXPECT_EQ(career->currentWindow, 50);
    EXPECT_TRUE(card().isKnown());
    EXPECT_FALSE(card().canTalk());
}
