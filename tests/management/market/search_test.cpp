/*
 * Searches the transfer market from its screen and compares the rows it lists with what was
 * written to the database. The fixture makes one rider, the star, stand out by his age and narrows
 * the search to that age, so whether he is listed hangs on the one condition a test varies. Tests
 * change his rider or contract row by SQL, set conditions on the screen, refill the list and look
 * for him with isFound. The later tests turn to order and limit of the list, the age sliders, the
 * way back through the pages and the country list.
 */
#include "exchange_screen.h"
#include "interface_language.h"
#include "market_case.h"
#include "transfer_market_screen.h"

namespace {

class SearchTest : public MarketCase {
protected:
    SearchTest() {
        // Nobody but the star is 39 years old.
        changeStar("Age = 39");
        // The page is opened before the ages are set. Setting them also refills the list: tests
        // that start with isFound() rely on the star being there without a call of FillSearch.
        search().OpenMarketPlace();
        search().maxAge()->set(39);
        search().minAge()->set(39);
    }
    TransferMarketScreen& search() { return career->screen<TransferMarketScreen>(); }
    // rowOfStar gives a negative number when he isn't listed, so row 0 counts as found.
    bool isFound() { return rowOfStar(search()) >= 0; }
};

}  // namespace

TEST_F(SearchTest, FindsWhoMatchesEachCondition) {
    struct Case {
        const char* what;
        // The assignments for his rider row and, below, for his contract row; an empty string
        // skips that change.
        QString star;
        QString contract;
        std::function<void(TransferMarketScreen&)> search;
        bool isFound;
    };
    const auto nothing = [](TransferMarketScreen&) {};
    const auto status = [](int status) {
        return [status](TransferMarketScreen& search) { search.SelectStatus(status); };
    };
    // The upper end is a whole 72, yet a star with 72.9 has to be found. At the lower end nothing
    // is rounded up: 69.9 stays out when the least is 70.
    const auto average = [](int least) {
        return [least](TransferMarketScreen& search) {
            search.maxAverage()->set(72);
            search.minAverage()->set(least);
        };
    };
    // Where it can, the table pairs a star who fits with one who just misses, such as two seasons
    // and one season for a long contract. TeamCode 1000 marks a rider without a team, who is found
    // under WithoutTeam and is left out when no status is chosen.
    const Case cases[] = {
        {"any contract", "Average = 72", "Seasons = 1", nothing, true},
        {"the highest average, with its decimals", "Average = 72.9", "", average(70), true},
        {"below the lowest average", "Average = 69.9", "", average(70), false},
        {"signed for the next season", "Average = 72", "Status = 2", nothing, true},
        {"his speciality", "Spec = 1", "", [](auto& search) { search.SwitchSpec(1); }, true},
        {"another speciality", "Spec = 2", "", [](auto& search) { search.SwitchSpec(1); }, false},
        {"a long contract", "", "Seasons = 2", status(MarketContract::LongContract), true},
        {"no long contract", "", "Seasons = 1", status(MarketContract::LongContract), false},
        {"under contract, not free", "", "", status(MarketContract::WithoutTeam), false},
        {"free", "TeamCode = 1000", "", status(MarketContract::WithoutTeam), true},
        {"free, not under contract", "TeamCode = 1000", "", nothing, false},
        {"of the player's team", QString("TeamCode = %1").arg(team), "", nothing, false},
    };
    for (const Case& each : cases) {
        // Starts the conditions afresh, which is why the ages are set again. Otherwise the status
        // picked for "free" would still hold in the next row, where the same star must not be
        // found.
        search().OpenMarketPlaceSearch(true);
        search().maxAge()->set(39);
        search().minAge()->set(39);
        // Puts back the rider columns that the row before may have changed; the row's own values
        // then overwrite them. Contract columns aren't put back, so a row that depends on them has
        // to name them itself.
        changeStar("TeamCode = 3, Average = 72, Spec = 1");
        if (!each.star.isEmpty()) changeStar(each.star);
        if (!each.contract.isEmpty()) changeContract(each.contract);
        each.search(search());
        search().FillSearch();
        EXPECT_EQ(isFound(), each.isFound) << each.what;
    }
}

TEST_F(SearchTest, WhoEarnsNothingYetIsNotToBeHadForNothing) {
    changeStar("TeamCode = 1000");
    changeContract("Salary = 0");
    search().SelectStatus(MarketContract::WithoutTeam);
    search().FillSearch();
    // An assertion rather than an expectation, because the next line uses the star's row as an
    // index and it would be negative if he were missing.
    ASSERT_TRUE(isFound());
    EXPECT_EQ(rowsOf(search())[rowOfStar(search())].salary, "---");
}

TEST_F(SearchTest, WhoHasSignedElsewhereIsNotForSale) {
    // He is listed beforehand, so his absence at the end can only come from the contract inserted
    // in between.
    ASSERT_TRUE(isFound());
    run(QString("INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses,"
                " Objetivo1, Objetivo2, Objetivo3, NewTeam) VALUES (%1, 1, 1, 2, 0, 0, 0, 0, 0, 5)")
            .arg(star));
    search().FillSearch();
    EXPECT_FALSE(isFound());
}

TEST_F(SearchTest, OfManyTheFirstFiftyInTheChosenOrderAreShown) {
    search().OpenMarketPlaceSearch(true);
    search().minAge()->set(16);
    search().maxAge()->set(45);
    search().minAverage()->set(40);
    search().maxAverage()->set(99);
    // Bound once and read again after each reordering, so this has to be the list the screen
    // itself fills, not a copy.
    const auto& rows = rowsOf(search());
    EXPECT_EQ(rows.size(), 50);
    // The count covers everyone who fits, far more than the fifty rows that are listed.
    EXPECT_GT(search().property("found").toInt(), 900);
    // The same choice of riders as the search makes, written as SQL: those under contract with a
    // team up to 40, without the player's own.
    const QString others =
        " FROM Rider INNER JOIN RiderContract USING (RiderCode) WHERE TeamCode <= 40 AND"
        " TeamCode <> %1";
    EXPECT_EQ(rows.first().average, value("SELECT max(Average)" + others.arg(team)).toInt());
    // Offset 49 skips the best forty-nine and so gives the fiftieth average, which the last row
    // must show.
    EXPECT_EQ(
        rows.last().average,
        value("SELECT Average" + others.arg(team) + " ORDER BY Average DESC LIMIT 1 OFFSET 49").toInt());

    // The first call sorts by salary from the top, the second on the same column turns the order
    // round and brings the lowest to the front.
    search().ReorderSearch(RiderSort::Salary);
    search().ReorderSearch(RiderSort::Salary);
    EXPECT_EQ(rows.first().salary,
              career->salaries.ParseMoney(value("SELECT min(Salary)" + others.arg(team)).toInt()))
        << "the cheapest of all, not of the best fifty";
    // A column chosen for the first time starts from its high end, hence the later club name comes
    // first.
    search().ReorderSearch(RiderSort::Club);
    EXPECT_GE(rows.first().club, rows.last().club);
}

TEST_F(SearchTest, TheEndsOfARangeStayApart) {
    search().OpenMarketPlaceSearch(true);
    search().minAge()->drag(30);
    EXPECT_EQ(search().search.minAge, 30);
    EXPECT_EQ(search().search.maxAge, 31);
    // The end being dragged pushes the other one along: the range was 30 to 31, and a maximum of
    // 22 takes the minimum down to 21.
    search().maxAge()->drag(22);
    EXPECT_EQ(search().search.minAge, 21);
    EXPECT_EQ(search().search.maxAge, 22);

    search().minAge()->drag(45);  // the oldest, but somebody has to fit in
    EXPECT_EQ(search().search.minAge, 44);
    EXPECT_EQ(search().search.maxAge, 45);
    // The sliders have to follow the corrected values too, not just the search behind them.
    EXPECT_EQ(search().minAge()->value(), 44);
    EXPECT_EQ(search().maxAge()->value(), 45);
    // At the other limit the dragged end gives way: the minimum can't go below 16, so the maximum
    // stops at 17.
    search().maxAge()->drag(16);
    EXPECT_EQ(search().search.minAge, 16);
    EXPECT_EQ(search().search.maxAge, 17);
}

/// The two conditions that depend on the day: riders whose contract ends talk from day 50 on.
TEST_F(SearchTest, LastSeasonsCanBeSearchedFromDay50On) {
    // One day too early the choice is refused and the status stays at any contract.
    go(49, 6);
    search().SelectStatus(MarketContract::LastSeason);
    EXPECT_EQ(search().status(), MarketContract::AnyContract);
    go(50, 6);
    changeContract("Seasons = 1");
    search().OpenMarketPlaceSearch(true);
    search().maxAge()->set(39);
    search().minAge()->set(39);
    search().SelectStatus(MarketContract::LastSeason);
    EXPECT_TRUE(isFound());
}

TEST_F(SearchTest, TheWayBackLeadsToTheSameSearch) {
    const auto& rows = rowsOf(search());
    search().OpenRiderFromSearch(rowOfStar(search()));
    EXPECT_EQ(career->currentWindow, 34);
    EXPECT_EQ(search().chosen(), rowOfStar(search()));
    career->Back();
    EXPECT_EQ(career->currentWindow, 28);
    // Going back clears the marked row, so no rider looks open any more.
    EXPECT_EQ(search().chosen(), -1);
    career->Back();
    EXPECT_EQ(career->currentWindow, 0);

    // Opened this way the page keeps the earlier conditions, unlike OpenMarketPlaceSearch(true),
    // and the star is again the single result.
    search().OpenMarketPlace();
    EXPECT_EQ(search().search.minAge, 39);
    EXPECT_EQ(rows.size(), 1);

    // Where the results have a page of their own
    search().OpenSearch();
    search().OpenRiderFromSearch(0);
    career->screen<ExchangeScreen>().OpenBuyMoney();
    EXPECT_TRUE(search().property("isAtResults").toBool()) << "the page stays as it is below a panel";
    career->screen<ExchangeScreen>().CloseBuyMoney();
    // On this path Back passes two pages, 33 and 32, before home, where the shorter path above had
    // just 28.
    for (const int window : {33, 32, 0}) {
        career->Back();
        EXPECT_EQ(career->currentWindow, window);
    }
}

TEST_F(SearchTest, ACountryOrTheWholeWorld) {
    search().OpenCountryList();
    EXPECT_EQ(search().countries()->chosen(), -1);
    search().SelectCountry();
    EXPECT_EQ(search().country(), 0) << "nobody has chosen one";
    const int home = ofStar("Country");
    // The second country must differ from the star's, so 83 steps in if his own is 61. One round
    // then has to find him and the other has to miss him.
    for (const int country : {home, home == 61 ? 83 : 61}) {
        search().OpenCountryList();
        search().countries()->search()->type(InterfaceLanguage::shared().country(country));
        search().SelectCountry();
        EXPECT_EQ(search().country(), country);
        search().OpenCountryList();
        // Looks at another continent and closes the list without selecting. Reopening it must
        // bring back the country in force, or the next SelectCountry would change it.
        search().countries()->continents()->press(2);
        search().CloseCountryList();
        search().OpenCountryList();
        search().SelectCountry();
        EXPECT_EQ(search().country(), country) << "whatever was looked at meanwhile";
        EXPECT_EQ(isFound(), country == home);
    }
    // The round before ended on a foreign country, so the star shows up again only if that
    // condition is really lifted.
    search().SelectWorld();
    EXPECT_TRUE(isFound());
}
