/*
 * Feeds hand-written state texts to a followed race and checks what it makes of them: facts on
 * riders, groups and players, events between two readings, the time to the result and the
 * standings. The race tests start from the same 150 km race with five riders, and a further read()
 * on that race is judged against what the earlier ones left. The rules on which orders are locked
 * are mostly checked on bare riders without a race, and sent orders are settled against a race
 * that is read repeatedly.
 */
#include "followed_race.h"
#include "online_orders.h"
#include "online_race_rows.h"
#include "order_rules.h"
#include "sent_orders.h"

#include <gtest/gtest.h>

namespace {

// The texts below write 101 and 102 out as digits, so a change here has to be made there too.
constexpr int user = 101, mate = 102, stranger = 103;

/// Three riders of the player, one of a clan mate, one of a stranger and one of a computer team.
FollowedRace raceOf150Km() {
    FollowedRace race;
    race.length = 150;
    race.user = user;
    race.clan = 12;
    race.setPlayers({{.UserCode = user, .Clan = 12, .ClanName = "Last Kilometre"},
                     {.UserCode = mate, .Clan = 12, .ClanName = "Last Kilometre"},
                     {.UserCode = stranger, .Clan = -1}});
    QList<LeagueRider> riders;
    // Each pair is a rider's code and the code of his team's owner; 3 is not among the players set
    // above, which makes rider 7 nobody's.
    for (const auto& [code, team] :
         {std::pair{1001, user}, {1002, user}, {1003, mate}, {1004, stranger}, {7, 3}}) {
        riders.append({.RiderCode = code, .Name = "Gil", .Surname = "Brandão", .TeamCode = team});
    }
    race.setRiders(riders, "Last Kilometre");
    return race;
}

// Gives fourteen fields joined by dashes: riderText(1002, 60000, 1, 0) becomes
// "1002-101-60000-43-1-0-5-87-100-71-70-90-0-0". Only the five arguments vary, so a test that
// expects 90 as MaxEffort relies on the fixed part.
QByteArray riderText(int code, int metres, int group, int order, int points = 0) {
    return QString("%1-101-%2-43-%3-%4-5-87-100-71-70-90-%5-0")
        .arg(code)
        .arg(metres)
        .arg(group)
        .arg(order)
        .arg(points)
        .toLatin1();
}

// Groups are parted by '!'. The first field is the time behind the first group, the fourth the
// place in metres, and the fifth the slope raised by 100, so that 97 is read as -3 and no minus
// sign gets among the dashes.
constexpr auto twoGroups = "0-2-43-60000-103-0!75-3-41-58000-97-0";

}  // namespace

TEST(FollowedRace, KnowsWhoseRidersItSees) {
    const FollowedRace race = raceOf150Km();
    EXPECT_TRUE(race.rider(1001)->isPlayer);
    EXPECT_TRUE(race.rider(1003)->isClan);
    EXPECT_FALSE(race.rider(1003)->isPlayer);
    // The stranger's clan of -1 and the unknown owner of rider 7 must both fail to match clan 12.
    EXPECT_FALSE(race.rider(1004)->isClan);
    EXPECT_FALSE(race.rider(7)->isClan);
    EXPECT_TRUE(race.rider(7)->ClanName.isEmpty());
}

TEST(FollowedRace, TakesOverWhatTheHostSays) {
    FollowedRace race = raceOf150Km();
    // Rider 7 is put at 58200 although his group's text says 58000, which shows from which of the
    // two LeaderPos is taken.
    race.read({.raceString = riderText(1002, 60000, 1, 0) + '!' + riderText(7, 58200, 2, 13),
               .groupString = twoGroups,
               .playerString = "101-7-1!102-10-0"});
    EXPECT_EQ(race.attacksLeft(), 7);
    EXPECT_TRUE(race.player(user)->Online);
    EXPECT_FALSE(race.player(mate)->Online);
    ASSERT_EQ(race.groups().size(), 2);
    EXPECT_EQ(race.groups()[1].Slope, -3);
    EXPECT_EQ(race.groups()[1].TimeFromFirst, 75);
    EXPECT_EQ(race.groups()[1].LeaderPos, 58200) << "the rider's place, not the group's";
    // Rider 1001 is the player's too, but this text leaves him out, so only 1002 counts.
    EXPECT_EQ(race.groups()[0].myRiders, 1);
    EXPECT_EQ(race.rider(1002)->Slope, 3);
    EXPECT_EQ(race.rider(1002)->MaxEffort, 90);
}

/// Whatever the texts hold, everything that makes sense is shown and nothing else.
TEST(FollowedRace, LeavesOutWhatMakesNoSense) {
    const QByteArray good = riderText(1001, 60000, 1, 0);
    // The faults cover empty parts, too few fields, one too many, a field that is missing or no
    // number, a number beyond 32 bits, a doubled dash and a rider who isn't in the race. "43"
    // occurs once in the good text, so each replace() spoils one field.
    const QByteArray faults[] = {
        "",
        "!",
        "!!",
        "-",
        "x",
        "1001",
        "1001-",
        good + "-1",
        QByteArray(good).replace("43", ""),
        QByteArray(good).replace("43", "4x"),
        QByteArray(good).replace("60000", "99999999999"),
        QByteArray(good).replace("-43-", "--43-"),
        riderText(55, 60000, 1, 0),
    };
    for (const QByteArray& fault : faults) {
        // A new race for each fault, or values taken over in an earlier round could hide what this
        // one does.
        FollowedRace race = raceOf150Km();
        // The faulty part stands before a readable one, so reading has to go on after it. Rider
        // 1002 is in a group that doesn't exist and has an unknown order, yet his place must be
        // taken over.
        race.read({.raceString = fault + '!' + riderText(1002, 59000, 99, 7777),
                   .groupString = fault,
                   .playerString = fault + "!101-3!101-4-1-1"});
        EXPECT_EQ(race.rider(1001)->InRacePos, 0) << fault.toStdString();
        EXPECT_EQ(race.rider(1002)->Position, 59000) << fault.toStdString();
        // The entries for 101 have two and four fields where three are expected, so the ten
        // attacks from the start remain.
        EXPECT_EQ(race.attacksLeft(), 10) << fault.toStdString();
        EXPECT_STREQ(onlineDeed(race.rider(1002)->OrderStatus).word, "txtDeedRides");
        EXPECT_TRUE(groupMembers(race, 0).size() < 6);
        // The results are dropped: these two calls only have to cope with a rider whose group 99
        // is not there.
        groupMarks(race, race.rider(1002));
        groupLines(race);
    }
}

TEST(FollowedRace, ReportsWhatHasHappened) {
    FollowedRace race = raceOf150Km();
    // Returns only what is new since the reading before, so the calls below depend on their order.
    const auto after = [&](int order, int points) {
        return race.read({.raceString = riderText(1001, 60000, 1, order, points), .groupString = twoGroups});
    };
    EXPECT_TRUE(after(0, 4).isEmpty()) << "points from before the player came are no news";
    const auto points = after(0, 7);
    ASSERT_EQ(points.size(), 1);
    // The gain is the difference between two readings, 7 - 4 = 3, and not the total.
    EXPECT_EQ(points[0].gain, 3);
    // value(0) gives a default event if the list is empty, so a missing event fails the check and
    // doesn't end the program.
    EXPECT_EQ(after(1, 7).value(0).kind, FollowedRace::Event::attack);
    EXPECT_TRUE(after(1, 7).isEmpty()) << "once is enough";
    // Orders 11 and 5 both count as answers, and the change from one to the other is news again.
    EXPECT_EQ(after(11, 7).value(0).kind, FollowedRace::Event::answer);
    EXPECT_EQ(after(5, 7).value(0).kind, FollowedRace::Event::answer);
    EXPECT_TRUE(after(2, 7).isEmpty());
}

TEST(FollowedRace, TakesNoOrdersInTheLastKilometre) {
    FollowedRace race = raceOf150Km();
    // 149001 of 150000 metres leaves 999, just inside the last kilometre.
    race.read({.raceString = riderText(1001, 149001, 1, 0), .groupString = twoGroups});
    EXPECT_FALSE(OrderRules::takesOrders(*race.rider(1001)));
    // The rider is put back to 100 metres, which must not open him to orders again.
    race.read({.raceString = riderText(1001, 100, 1, 0), .groupString = twoGroups});
    EXPECT_FALSE(OrderRules::takesOrders(*race.rider(1001))) << "it stays so";
}

struct LockCase {
    const char* what;
    // order and explosiveness go into the rider; speed and attacks are handed to offersTo() beside
    // him.
    int order, explosiveness, speed, attacks;
    const char *pull, *echelon, *attack, *answer;  ///< why not; "" where it can be ordered
};

TEST(OnlineOrders, SayWhyTheyCantBeGiven) {
    const char *deaf = "txtNoOrdersNow", *nobody = "txtNobodyAttacks", *during = "txtNotInAttack",
               *weak = "txtNoExplosiveness";
    // The pairs 50 and 49, and 40 and 39, mark the least explosiveness for an attack and for an
    // answer. Where several reasons hold, the table also fixes which is told: at 39 an attack is
    // barred by "txtNotInAttack", not by the weakness that bars the answer.
    const LockCase cases[] = {
        {"in his group", 0, 50, 20, 3, "", "", "", nobody},
        {"too tired to attack", 0, 49, 20, 3, "", "", weak, nobody},
        {"somebody attacks elsewhere", 0, 55, 1, 3, "", "", during, nobody},
        {"no attacks left", 0, 90, 20, 0, "", "", "txtNoAttacksLeft", nobody},
        {"asked to answer", 3, 40, 1, 3, deaf, deaf, during, ""},
        {"asked, but too tired", 3, 39, 1, 3, deaf, deaf, during, weak},
        {"pulls", 6, 80, 20, 3, "", "", "", nobody},
        {"waits for escapes", 10, 80, 20, 3, "", "", deaf, nobody},
        {"attacks", 1, 80, 20, 3, deaf, deaf, deaf, nobody},
        {"spent", 100, 80, 20, 3, "txtDeedSpent", "txtDeedSpent", "txtDeedSpent", "txtDeedSpent"},
        {"over the line", 201, 80, 20, 3, "txtDeedFinished", "txtDeedFinished", "txtDeedFinished",
         "txtDeedFinished"},
    };
    for (const LockCase& one : cases) {
        FollowedRace::RaceRiderItem rider;
        rider.OrderStatus = one.order;
        rider.CurrentExpl = one.explosiveness;
        const QList<RoadOffer> offers = OrderRules::offersTo(rider, one.speed, one.attacks);
        // The offers come as pull, echelon, attack, answer, and the checks below go by index, so a
        // shorter list must stop the test here.
        ASSERT_EQ(offers.size(), 4);
        EXPECT_EQ(offers[0].lock, one.pull) << one.what;
        EXPECT_EQ(offers[1].lock, one.echelon) << one.what;
        EXPECT_EQ(offers[2].lock, one.attack) << one.what;
        EXPECT_EQ(offers[3].lock, one.answer) << one.what;
    }
}

TEST(OnlineOrders, AreOfferedToWhomTheHostAllowsThem) {
    using namespace OnlineOrder;
    // Runs through the codes by number, so it covers only the orders from inGroup up to holdWaits.
    // The locks shown to the player are compared with the host's own rules.
    for (int order = inGroup; order <= holdWaits; ++order) {
        SCOPED_TRACE(order);
        FollowedRace::RaceRiderItem rider;
        rider.OrderStatus = order;
        const QList<RoadOffer> offers = OrderRules::offersTo(rider, 20, 10);
        CyclistStatus forEchelon{.OrderStatus = static_cast<Code>(order)};
        CyclistStatus forAnswer = forEchelon;
        EXPECT_EQ(offers[1].lock.isEmpty(), order == echelon || CyclistAvailableToAbanico(forEchelon))
            << "a press on the order in force ends it";
        EXPECT_EQ(offers[3].lock.isEmpty(), CyclistAvailableToAnswer(forAnswer));
    }
}

// The last ones have two and a half hours, but the race doesn't take its time for them.
TEST(FollowedRace, KnowsHowLongTheResultTakes) {
    // The first race has nobody at the line yet and gives 0. A 90 instead of the 2 in the second
    // group's text brings 3 minutes down to 1, and raising that group's gap from 75 to 6000 leaves
    // it at 1.
    const struct {
        const char* groups;
        int minutes;
    } cases[] = {{"0-3-43-60000-103-0!75-90-41-58000-97-0", 0},
                 {"0-3-43-150000-103-1!75-2-41-149500-97-0", 3},
                 {"0-3-43-150000-103-1!75-90-41-149500-97-0", 1},
                 {"0-30-43-150000-103-1!75-90-41-149500-97-0", 1},
                 {"0-3-43-150000-103-1!6000-90-41-149500-97-0", 1}};
    for (const auto& [groups, minutes] : cases) {
        FollowedRace race = raceOf150Km();
        race.read({.groupString = groups});
        EXPECT_EQ(race.minutesToResult(), minutes) << groups;
    }
}

TEST(SentOrders, WaitForTheHostAndTellWhatBecameOfThem) {
    using Order = SentOrders::Order;
    FollowedRace race = raceOf150Km();
    SentOrders sent;
    // The race has to be read before settle(), which compares the waiting orders with what the
    // host now says of the rider.
    const auto after = [&](int order) {
        race.read({.raceString = riderText(1001, 60000, 1, order), .groupString = twoGroups});
        return sent.settle(race).size();
    };
    sent.add({Order::attack, 1001});
    sent.add({Order::limit, 1001, 80});
    EXPECT_TRUE(sent.has(1001, Order::attack));
    EXPECT_EQ(sent.limitOf(*race.rider(1001)), 80) << "at once";
    // Status 1 confirms the attack, which is dropped without a report. The limit of 80 still
    // waits, as the text says 90.
    EXPECT_EQ(after(1), 0U);
    EXPECT_FALSE(sent.has(1001, Order::attack)) << "he attacks";
    EXPECT_EQ(after(1), 0U);
    // The third reading without the limit gives it up and reports it; from then on limitOf()
    // returns the host's 90.
    EXPECT_EQ(after(1), 1U) << "the host keeps his effort as it was";
    EXPECT_EQ(sent.limitOf(*race.rider(1001)), 90);
}

TEST(OnlineStandings, HideWhoHasNothing) {
    FollowedRace race = raceOf150Km();
    race.read({.raceString = riderText(1002, 60000, 1, 0, 4) + '!' + riderText(7, 60010, 1, 0, 0) + '!' +
                             riderText(1001, 58000, 2, 0, 9),
               .groupString = twoGroups});
    const QList<RaceListRider> road = standings(race, RaceOrder::position);
    // All five riders are listed by position, although the text tells of only three.
    ASSERT_EQ(road.size(), 5);
    EXPECT_EQ(road[0].place, 1);
    const QList<RaceListRider> points = standings(race, RaceOrder::points);
    // Rider 7 has 0 points and two riders have no text, which leaves 1001 with 9 and 1002 with 4.
    ASSERT_EQ(points.size(), 2);
    EXPECT_EQ(points[0].points, 9);
    EXPECT_TRUE(standings(race, RaceOrder::mountain).isEmpty());
}
