/*
 * Draws the fields of three races that begin on the same day and checks who rides, what the player
 * is told and what the stay costs. A test picks the player's team, marks the races it asks for and
 * then enters a day; the results are read back from the database. Fields have sixteen places, and
 * the random numbers come from a fixed seed, so a draw gives the same result on each run. The race
 * states seen here are 1 for requested, 2 for granted and 3 for not riding; when the race begins,
 * 2 becomes 5 and 3 becomes 4.
 */
#include "entry_decisions.h"

#include "log.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

QList<int> span(int first, int last) {
    QList<int> numbers;
    for (int number = first; number <= last; ++number) numbers.append(number);
    return numbers;
}

QList<int> sorted(QList<int> numbers) {
    std::sort(numbers.begin(), numbers.end());
    return numbers;
}

/// Teams 1 to 20 are the first division, best first, 21 to 40 the second. Races 1, 2 and 3, of the category
/// of their code, begin on day 10; `enter` enters day 9.
class DecisionsTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<EntryDecisions> decisions{world};
    SeededRandom random{7};
    // Declared after the generator it refers to, so it is destroyed before it.
    RandomScope scope{random};
    int player = 0;

    // The points fall with the team code, from 99 for team 1 to 60 for team 40, which makes the
    // code the rank as well. Team 21 is therefore the best of the second division.
    DecisionsTest() {
        Connection connection(world.db);
        Transaction transaction(connection);
        for (int team = 1; team <= 40; ++team) {
            connection.run("INSERT INTO Team (TeamCode, Category, Points) VALUES (?, ?, ?)", team,
                           team <= 20 ? 1 : 2, 100 - team);
        }
        transaction.commit();
        for (const int category : {1, 2, 3}) {
            world.addRace(
                {.code = category, .category = category, .stages = 5, .startDate = 10, .name = "Ronda"});
        }
    }

    void playAs(int team) {
        player = team;
        // In SQL the first equals sign assigns and the second compares, so Player becomes 1 for
        // this team and 0 for the others.
        world.run("UPDATE Team SET Player = TeamCode = " + QString::number(team));
    }
    void ask(const QList<int>& races) {
        for (const int race : races) {
            world.run("UPDATE Races SET Estado = 1 WHERE RaceCode = " + QString::number(race));
        }
    }
    // The division is worked out from the team code, so playAs has to come first. The season is 4.
    void enter(int today = 9) {
        decisions.ActualizarInscripciones(world.db, {.TeamCode = player, .Category = player <= 20 ? 1 : 2},
                                          today, 4);
    }

    // There is no ORDER BY: the tests look at the order in which the teams were stored, and sort
    // the list themselves where the draw shuffles it.
    QList<int> field(int race) {
        return decisions.ObtenerEnterosPorLineas(
            world.db,
            "SELECT TeamCode FROM RaceRegister WHERE Season = 4 AND RaceCode = " + QString::number(race));
    }
    int state(int race) {
        return world.value("SELECT Estado FROM Races WHERE RaceCode = " + QString::number(race));
    }
    QString messages() { return world.text("SELECT group_concat(TitleStringCode, ' ') FROM Mensajes"); }
    // Costs are booked as negative amounts, so this is zero or below.
    int stays() { return world.value("SELECT Temporada FROM Finanzas WHERE Indice = 11"); }
};

TEST_F(DecisionsTest, WithoutARequestTheFieldsAreOfTheOthers) {
    playAs(30);  // tenth of the second division
    enter();
    EXPECT_EQ(field(1), span(1, 16));
    // The first eight places of a second category race belong to the first division and the other
    // eight to the second, each group in drawn order.
    EXPECT_EQ(sorted(field(2).mid(0, 8)), span(1, 8));
    EXPECT_EQ(sorted(field(2).mid(8)), span(21, 28));
    // Seven teams before the player's team 30 and nine after it make the sixteen; the player has
    // not asked and is passed over.
    EXPECT_EQ(field(3), span(23, 29) + span(31, 39));
    EXPECT_EQ(world.text("SELECT group_concat(DISTINCT Category) FROM RaceRegister WHERE TeamCode > 20"),
              "2");
    for (const int race : {1, 2, 3}) EXPECT_EQ(state(race), 3);
    EXPECT_EQ(messages(), "");
    EXPECT_EQ(stays(), 0);

    // On the day the race begins the state moves on from 3 to 4, and the field is not drawn again.
    enter(10);
    EXPECT_EQ(state(1), 4);
    EXPECT_EQ(field(1).size(), 16);
}

TEST_F(DecisionsTest, ThePlayerRidesTheSeasonsFirstRaceWithAnyClub) {
    world.run("UPDATE Team SET Points = 0");  // the club with the lowest code is the last one now
    playAs(1);
    ask({1});
    enter();
    EXPECT_TRUE(field(1).contains(1));
}

TEST_F(DecisionsTest, EntriesOfThePastStayInTheInbox) {
    for (const char* title : {"msgTAceptadoEnCarrera", "msgTRechazadoEnCarrera", "msgTLesiones"}) {
        world.add("Mensajes", {{"TitleStringCode", title}, {"Date", "3/4"}});
    }
    playAs(30);
    enter();
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes WHERE Date = '3/4'"), 3);
}

TEST_F(DecisionsTest, ASecondDivisionTeamGetsItsWish) {
    playAs(40);
    ask({2});
    enter();
    // The player gets the last of the sixteen places. Seven others of the second division, 21 to
    // 27, fill the places before it, and team 28, which rides when the player does not ask, stays
    // out.
    EXPECT_EQ(field(2).last(), 40);
    EXPECT_EQ(sorted(field(2).mid(8, 7)), span(21, 27));
    EXPECT_EQ(state(2), 2);
    EXPECT_EQ(messages(), "msgTAceptadoEnCarrera");
    // The date is day 9 of season 4, valor1 is the name of the race and valor2 the cost of the
    // stay, positive here although it is booked as a negative amount.
    EXPECT_EQ(world.text("SELECT Sender || Date || valor1 || valor2 FROM Mensajes"),
              "txtDirectiva9/4Ronda" + QString::number(-stays()));
    enter(10);
    EXPECT_EQ(state(2), 5);
}

TEST_F(DecisionsTest, ASecondDivisionTeamMayRideTwoRacesByLuck) {
    playAs(30);
    ask({1, 2, 3});
    enter();
    EXPECT_EQ(state(1), 3);
    EXPECT_EQ(state(2), 2);
    const QList<int> thirdField = field(3);
    EXPECT_EQ(thirdField.size(), 16);
    // A shuffled field shows that the third race was drawn by lot, so its state can only be
    // compared with whether team 30 came out of that draw.
    EXPECT_NE(thirdField, sorted(thirdField));
    EXPECT_EQ(state(3), thirdField.contains(30) ? 2 : 3);
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), 3);
}

TEST_F(DecisionsTest, AThirdCategoryRaceAloneIsGranted) {
    playAs(21);
    ask({3});
    enter();
    // Fifteen others and the player, who comes last; team 24 loses the place it has when no second
    // division team asks.
    EXPECT_EQ(field(3), span(25, 39) + QList<int>{21});
    EXPECT_EQ(state(3), 2);
}

TEST_F(DecisionsTest, AFirstDivisionTeamRidesByItsRank) {
    struct Case {
        int player;
        QList<int> asked;
        std::array<int, 3> states;
    };
    for (const auto& [team, asked, states] : std::initializer_list<Case>{
             {5, {1, 2}, {2, 2, 3}},   // among the best eight
             {12, {1, 2}, {2, 3, 3}},  // not
             {17, {1}, {3, 3, 3}},
             {17, {2}, {3, 2, 3}},  // alone, it is always granted
             {5, {3}, {3, 3, 3}},   // for the second division only
         }) {
        SCOPED_TRACE(testing::Message() << "team " << team);
        // The cases share one world, so fields, messages and requests of the case before must not
        // remain.
        world.run("DELETE FROM RaceRegister; DELETE FROM Mensajes; UPDATE Races SET Estado = 0");
        playAs(team);
        ask(asked);
        enter();
        EXPECT_EQ((std::array{state(1), state(2), state(3)}), states);
        EXPECT_EQ(messages().count("msgTAceptado"), std::count(states.begin(), states.end(), 2));
        EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), asked.size());
        EXPECT_EQ(field(1).contains(team), states[0] == 2);
        // A first division team that is granted its only request for race 2 takes the eighth
        // place, the last one of its division. A team that is not in the field has index -1.
        EXPECT_EQ(field(2).indexOf(team) == 7, states == (std::array{3, 2, 3}));
        EXPECT_EQ(field(3), span(24, 39));
        // The comparison gives 1 for team 12 and 0 for the others: it rides race 1, and the
        // refusal for race 2 names that race.
        EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes WHERE DescriptionStringCode ="
                              " 'msgCOtherRaceThatDay' AND valor2 = 'Ronda'"),
                  team == 12)
            << "the other race is why";
    }
}

TEST_F(DecisionsTest, OnlyTheLastOfTwoRacesGetsAField) {
    playAs(30);
    world.addRace({.code = 9, .category = 2, .startDate = 10});
    ask({2});
    enter();
    EXPECT_TRUE(field(2).isEmpty());
    EXPECT_EQ(field(9).size(), 16);
    // The request is turned down without a message, because race 9 of the same category and day
    // has taken the field.
    EXPECT_EQ(state(2), 3);
    EXPECT_EQ(messages(), "");
}

TEST_F(DecisionsTest, ADayThatIsRepeatedDrawsNothingTwice) {
    playAs(30);
    ask({2});
    enter();
    // A second run of the same day must neither add sixteen more teams nor charge the stay again.
    const int paid = stays();
    enter();
    EXPECT_EQ(field(2).size(), 16);
    EXPECT_EQ(state(2), 2);
    EXPECT_EQ(stays(), paid);
}

TEST_F(DecisionsTest, AFailureLeavesEverythingAsItWas) {
    playAs(30);
    ask({2, 3});
    // The second division shrinks to fourteen teams, 21 to 30 and 37 to 40. That is enough for the
    // eight places of race 2 but not for the sixteen of race 3, and the failure has to undo the
    // whole day, race 2 included.
    world.run("DELETE FROM Team WHERE TeamCode BETWEEN 31 AND 36");
    EXPECT_THROW(enter(), Failure);
    EXPECT_EQ(world.value("SELECT count(*) FROM RaceRegister"), 0);
    EXPECT_EQ(messages(), "");
    EXPECT_EQ(stays(), 0);
    EXPECT_EQ(state(2), 1);
    EXPECT_NO_THROW(enter(5));  // no race begins, so nothing is drawn
}

TEST_F(DecisionsTest, AStayCostsMoreInAStageRace) {
    world.addRace({.code = 9});
    struct Case {
        int category, race, draw, cost;
    };
    // The draw is a percentage added to a base amount: 6000 less 20 % is 4800, 6000 plus 20 % is
    // 7200, and 10000 plus 7 % is 10700 for the race of five stages. Categories 0 and 4 cost
    // nothing.
    for (const auto& [category, race, draw, cost] : std::initializer_list<Case>{
             {1, 9, -20, 4800}, {2, 9, 20, 7200}, {3, 1, 7, 10700}, {0, 1, 7, 0}, {4, 1, 7, 0}}) {
        world.run("UPDATE Finanzas SET Temporada = 0");
        ScriptedRandom percent({double(draw)});
        // Replaces the seeded generator of the fixture until the end of this round.
        const RandomScope chance(percent);
        EXPECT_EQ(decisions.GastoEstancia(world.db, category, race), cost);
        EXPECT_EQ(stays(), -cost);
        // The same amount is booked a second time, under index 16.
        EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 16"), -cost);
    }
    // Without the table the method returns 0 and does not throw.
    world.run("DROP TABLE Finanzas");
    const LogCapture quiet;
    EXPECT_EQ(decisions.GastoEstancia(world.db, 1, 1), 0);
}

}  // namespace
