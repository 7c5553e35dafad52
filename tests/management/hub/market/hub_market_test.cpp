/*
 * Follows a rider of another team from the search, the shortlist or his card to talks and a
 * signature, and a surplus rider of the club into the reserve. The fixture fixes his age, contract
 * and division, so that prices can be worked out by hand, and each test changes only what it is
 * about. Rows are altered in the database first; talkOn then goes to the day and opens card and
 * talks again, which makes the screens work with the new values.
 */
#include "hub_market.h"
#include "career_change.h"
#include "home_control.h"
#include "hub/riders_case.h"
#include "hub_hiring.h"
#include "hub_other_rider.h"

namespace {

/// With a rider of another team in the same division: a rouleur, who signs for what he asks, with 720,000 a
/// season for two seasons.
class HubMarketTest : public RidersCase {
protected:
    // The rider's code is a member with an initializer, so it is known before this body runs. Both
    // teams are put into division 2, because a difference would change what he asks for.
    HubMarketTest() {
        change("Rider", "Age = 26, Average = 72, Spec = 9, Satisfaction = 80, Status = 0, Scouted = 0",
               other);
        change("RiderContract", "Role = 1, Seasons = 2, Salary = 720000, Status = 0", other);
        run(QString("UPDATE Team SET Category = 2 WHERE TeamCode IN (%1, %2)")
                .arg(team)
                .arg(of(other, "TeamCode")));
    }
    /// Opens talks with him on this day.
    HubHiring& talkOn(int day) {
        // The card comes before the talks, since OpenHireRider is called without a code and has to
        // know the rider from there.
        career.goTo(day, 0);
        career->screen<OtherRider>().OpenOtherRider(other);
        career->screen<HubHiring>().OpenHireRider();
        return career->screen<HubHiring>();
    }
    static int rowsOf(OtherRidersList& list) { return list.riders()->rowCount(); }

    // The lowest code outside the club and outside 1000, which holds riders without a team. He
    // must have a real team, or there would be nobody to pay.
    const int other =
        value(QString("SELECT min(RiderCode) FROM Rider WHERE TeamCode NOT IN (%1, 1000)").arg(team)).toInt();
};

}  // namespace

/// 10,000 are a day's wage of 720,000.
TEST_F(HubMarketTest, HisTeamIsPaidForWhatIsLeftOfHisContract) {
    struct Case {
        int day, seasons;
        int now, next;  // −1: not then
    };
    // The rest of the running season counts double: on day 10 that is (72 − 10) × 10,000 × 2 =
    // 1,240,000, and a further season adds 720,000. For joining next season the expected sum
    // doesn't exceed one season's salary here; on day 49 the rest is less, 23 × 10,000 × 2 =
    // 460,000.
    for (const Case& each : {
             Case{10, 2, 1240000 + 720000, 720000},
             Case{10, 1, 1240000, 720000},
             Case{49, 1, -1, 460000},
             Case{50, 1, 440000, 440000},
         }) {
        // Day and seasons in one number: 102 is day 10 with two seasons, 491 is day 49 with one.
        SCOPED_TRACE(each.day * 10 + each.seasons);
        change("RiderContract", QString("Seasons = %1").arg(each.seasons), other);
        HubHiring& talk = talkOn(each.day);
        // A type that isn't possible on that day is refused silently and the old one stays, so the
        // type is read back before its clause is trusted. −1 stands for the refusal, as in the
        // table.
        const auto clauseFor = [&](HiringScreen::TransferType type) {
            talk.ChangeTransferType(type);
            return talk.property("transferType").toInt() == type ? talk.property("clause").toInt() : -1;
        };
        EXPECT_EQ(clauseFor(HiringScreen::JoinNow), each.now);
        EXPECT_EQ(clauseFor(HiringScreen::JoinNextSeason), each.next);
    }
}

TEST_F(HubMarketTest, WhoWasDismissedComesForNothingAtAnyTime) {
    change("Rider", "TeamCode = 0", other);
    change("RiderContract", "Seasons = 1", other);
    HubHiring& talk = talkOn(40);
    // No type has been chosen, so joining at once must be what the talks begin with. The clause is
    // 0 although his contract still has a season.
    EXPECT_EQ(talk.property("transferType").toInt(), HiringScreen::JoinNow);
    EXPECT_EQ(talk.property("clause").toInt(), 0);
}

/// A season that has begun is a whole one for a contract.
TEST_F(HubMarketTest, ThePageTellsWhenTheContractEnds) {
    HubHiring& talk = talkOn(10);
    EXPECT_EQ(talk.lastSeason(), career->season());
    // The argument counts from 0, so 2 means three seasons. In season 5 the contract first ends
    // with 5, then with 7, and with 8 if he joins a year later.
    talk.ChangeHireSeasons(2);
    EXPECT_EQ(talk.lastSeason(), career->season() + 2);
    talk.ChangeTransferType(HiringScreen::JoinNextSeason);
    EXPECT_EQ(talk.lastSeason(), career->season() + 3);
}

TEST_F(HubMarketTest, HeJoinsAtOnceAndIsPaidForOnce) {
    money(2000000);
    HubHiring& talk = talkOn(10);
    // The highest salary on the slider makes sure that he accepts, so only the payment is in
    // question.
    talk.salarySlider()->drag(talk.salarySlider()->to());
    talk.MakeOffer();
    talk.MakeOffer();
    EXPECT_EQ(of(other, "TeamCode"), team);
    // 1,960,000 is the clause for day 10 with two seasons, 1,240,000 + 720,000. The second offer
    // must not take it again, and row 14 has to hold the same sum as the balance has lost.
    EXPECT_EQ(money(), 2000000 - 1960000);
    EXPECT_EQ(value("SELECT Temporada FROM Finanzas WHERE Indice = 14").toInt(), -1960000);
    talk.CloseHirePopUp(true);
    EXPECT_EQ(career->currentWindow, 0);
}

TEST_F(HubMarketTest, NobodySignsForMoreThanTheClubHas) {
    // One less than the clause, with a salary he would accept, so money is the only obstacle.
    money(1959999);
    HubHiring& talk = talkOn(10);
    talk.salarySlider()->drag(talk.salarySlider()->to());
    EXPECT_EQ(talk.lock(), "txtNotEnoughMoney");
    talk.MakeOffer();
    EXPECT_NE(of(other, "TeamCode"), team);
    // His satisfaction is untouched: the offer is stopped before he hears it, and doesn't count as
    // a bad one.
    EXPECT_EQ(of(other, "Satisfaction"), 80);
}

TEST_F(HubMarketTest, InTheRedTheLockOnAFreeRiderNamesTheBalance) {
    change("Rider", "TeamCode = 0", other);
    // Without a team he costs no clause. A balance of 0 is then enough, and −1 is the first that
    // isn't.
    for (const auto& [balance, lock] : {std::pair(-1, "txtNobodySignsInRed"), std::pair(0, "")}) {
        money(balance);
        EXPECT_EQ(talkOn(10).lock(), lock);
    }
}

TEST_F(HubMarketTest, WhoRetiresWithTheSeasonSignsForNoOther) {
    change("Rider", "Age = 37", other);
    HubHiring& talk = talkOn(10);
    EXPECT_EQ(talk.property("nextLock"), "txtRetiresAfterSeason");
    // A refused type leaves JoinNow in place, and a refused length leaves one season.
    talk.ChangeTransferType(HiringScreen::JoinNextSeason);
    EXPECT_EQ(talk.property("transferType"), HiringScreen::JoinNow);
    talk.ChangeHireSeasons(2);
    EXPECT_EQ(talk.property("seasons"), 1);
}

TEST_F(HubMarketTest, AContractEndsWithHisCareerAtTheLatest) {
    change("Rider", "Age = 35", other);
    HubHiring& talk = talkOn(10);
    talk.ChangeHireSeasons(2);
    EXPECT_EQ(talk.lastSeason(), career->season() + 2);
    // Three seasons from now cover the ages 35, 36 and 37. Starting a year later leaves only two
    // of them, so the length is cut to 2 while the last season stays the same.
    talk.ChangeTransferType(HiringScreen::JoinNextSeason);
    EXPECT_EQ(talk.mostSeasons(), 2);
    EXPECT_EQ(talk.lastSeason(), career->season() + 2);
    talk.ChangeHireSeasons(2);
    EXPECT_EQ(talk.seasons(), 2);
}

TEST_F(HubMarketTest, WhoComesFromAHigherDivisionWantsMore) {
    // Measured while both teams are in division 2; it has to be read before the update that lifts
    // his team to 1.
    const double usual = talkOn(10).salarySlider()->value();
    run(QString("UPDATE Team SET Category = 1 WHERE TeamCode = %1").arg(of(other, "TeamCode")));
    EXPECT_NEAR(talkOn(10).salarySlider()->value(), 1.2 * usual, 1);
    // Both codes mean that he has no team, and neither may bring the extra fifth, whatever
    // division a row for them might have.
    for (const int free : {0, 1000}) {
        change("Rider", QString("TeamCode = %1").arg(free), other);
        EXPECT_NEAR(talkOn(10).salarySlider()->value(), usual, 1) << "who has no team comes from nowhere";
    }
}

TEST_F(HubMarketTest, WhoHasSignedElsewhereIsNotTalkedTo) {
    // The values are given without column names and so depend on the order of the table's columns.
    run(QString("INSERT INTO RiderFutureContract VALUES (%1, 1, 2, 2, 5, 5, 0, 0, 0, 7)").arg(other));
    career.goTo(10, 0);
    auto& card = career->screen<OtherRider>();
    card.OpenOtherRider(other);
    EXPECT_EQ(card.property("notice").toString(), "txtFutureSettled");
    career->screen<HubHiring>().OpenHireRider();
    // Still his card: the talks haven't opened.
    EXPECT_EQ(career->currentWindow, 94);
}

TEST_F(HubMarketTest, TheClubsScoutReportsAtOnce) {
    auto& card = career->screen<OtherRider>();
    card.OpenOtherRider(other);
    EXPECT_TRUE(card.traits().isEmpty());
    EXPECT_EQ(card.scouting().lock, "txtNoScout");
    card.ScoutWithToken();
    EXPECT_EQ(tokens(), 100);

    run("INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1)");
    // A report costs 5, so 4 tokens are one too few. With 10 the first call leaves 5, and the
    // second, for a rider already known, must not take the rest.
    tokens(4);
    card.ScoutWithToken();
    EXPECT_FALSE(card.isKnown());
    tokens(10);
    card.ScoutWithToken();
    card.ScoutWithToken();
    EXPECT_TRUE(card.isKnown());
    EXPECT_EQ(card.traits().size(), 9);
    EXPECT_EQ(tokens(), 5);
}

/// Until his card is opened again, from wherever, and not for weeks.
TEST_F(HubMarketTest, HomeLeadsToTheRiderWhomTheScoutHasReportedOn) {
    auto& card = career->screen<OtherRider>();
    auto& home = career->screen<HomeControl>();
    // Refreshes the home page first, then gives the names on the notice about a report, or an
    // empty string if there is no such notice.
    const auto report = [&] {
        career->refreshHome();
        const QList<HomeNotice> notices = home.decisions();
        const auto found = std::ranges::find(notices, "txtReportReady", &HomeNotice::text);
        return found == notices.end() ? QString() : found->names;
    };
    run("INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1)");
    const struct {
        const char* how;
        std::function<void()> open;
    } ways[] = {{"from the home page", [&] { home.OpenReport(); }},
                {"from elsewhere", [&] { card.OpenOtherRider(other); }},
                {"the next morning", [&] {
                     CareerChange night(*career->sqLite, career->UserData.gameID, false);
                     while (!night.isReady()) night.doNextStep();
                 }}};
    for (const auto& [how, open] : ways) {
        SCOPED_TRACE(how);
        // Makes him unknown again for each round, since a rider who is known brings no new report.
        run(QString("UPDATE Rider SET Scouted = 0 WHERE RiderCode = %1").arg(other));
        EXPECT_EQ(report(), "");
        card.OpenOtherRider(other);
        card.ScoutWithToken();
        EXPECT_TRUE(report().endsWith(card.rider().surname));
        // The card is still open from the scouting, so it is left first; only opening it again may
        // take the notice away.
        card.leave();
        open();
        EXPECT_EQ(report(), "");
        EXPECT_EQ(of(other, "Scouted"), 1) << "he is known all the same";
    }
}

TEST_F(HubMarketTest, TheSearchShowsTwentyAtATime) {
    auto& market = career->screen<Mercado>();
    market.OpenMercado();
    const int found = market.property("found").toInt();
    // More than 60 makes sure that the limit of 50 rows is what stops the list below, and not a
    // lack of riders, even after one has been removed.
    ASSERT_GT(found, 60);
    QAbstractListModel& riders = *market.riders();
    EXPECT_EQ(rowsOf(market), 20);
    const int first = riders.index(0, 0).data(riders.roleNames().key("code")).toInt();
    market.eliminarDeBusquedaList(first);
    EXPECT_EQ(market.property("found").toInt(), found - 1);
    EXPECT_NE(riders.index(0, 0).data(riders.roleNames().key("code")).toInt(), first);
    // From 20 rows the list grows to 40 and then only to 50. The third round must change nothing,
    // whether or not the model still offers more.
    for (const int rows : {40, 50, 50}) {
        if (riders.canFetchMore({})) riders.fetchMore({});
        EXPECT_EQ(rowsOf(market), rows);
    }
}

/// What a rider's team is paid depends on it.
TEST_F(HubMarketTest, TheSearchTellsHowLongContractsLast) {
    change("RiderContract", "Seasons = 9", other);
    auto& market = career->screen<Mercado>();
    market.OpenMercado();
    market.ReorderSearch(RiderSort::Seasons);
    QAbstractListModel& riders = *market.riders();
    const int seasons = riders.roleNames().key("seasons");
    EXPECT_EQ(riders.index(0, 0).data(seasons), 9);
    // Sorting by the same column again turns the order round, so the shortest contracts come
    // first.
    market.ReorderSearch(RiderSort::Seasons);
    EXPECT_EQ(riders.index(0, 0).data(seasons), 1);
}

TEST_F(HubMarketTest, TheShortlistIsItsOwn) {
    auto& card = career->screen<OtherRider>();
    card.OpenOtherRider(other);
    card.AddToPortfolio();
    // Adding him twice must still give a single row.
    card.AddToPortfolio();
    auto& list = career->screen<Cartera>();
    list.OpenPortfolio();
    EXPECT_EQ(rowsOf(list), 1);
    EXPECT_EQ(of(other, "Scouted"), 0) << "nothing more is known of him";
    list.RemoveRiderFromPortfolio(other);
    EXPECT_EQ(rowsOf(list), 0);
}

TEST_F(HubMarketTest, WhoDoesNotFitInWaitsInTheReserve) {
    // Fills the club up to 31 riders: with 25 it takes 6 from 1000. That is one more than the
    // squad holds, hence the single row in the reserve. The club must have no more than 31
    // beforehand, as SQLite reads a negative LIMIT as none at all.
    run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE "
                "TeamCode = 1000"
                " ORDER BY Average LIMIT 31 - (SELECT count(*) FROM Rider WHERE TeamCode = %1))")
            .arg(team));
    career.goTo(10, 0);
    auto& reserve = career->screen<Reserva>();
    reserve.OpenReserve();
    ASSERT_EQ(rowsOf(reserve), 1);
    const int rider = reserve.riders()->index(0, 0).data(reserve.riders()->roleNames().key("code")).toInt();
    reserve.OpenRiderFromReserve(0);
    EXPECT_TRUE(reserve.card()->isKnown()) << "he has signed for the club";
    // Asking only opens the panel, and the rider stays in the list. It is DespedirDeReserva that
    // removes him and closes the panel.
    reserve.AskToRelease(rider);
    EXPECT_EQ(rowsOf(reserve), 1);
    EXPECT_TRUE(reserve.releasePanel()->isOpen());
    reserve.DespedirDeReserva(rider);
    EXPECT_FALSE(reserve.releasePanel()->isOpen());
    EXPECT_EQ(rowsOf(reserve), 0);
    EXPECT_EQ(
        value("SELECT NewTeam FROM RiderFutureContract WHERE RiderCode = " + QString::number(rider)).toInt(),
        0);
}
