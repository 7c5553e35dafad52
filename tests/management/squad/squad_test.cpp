/*
 * Tests the squad list, the rider's card and the release of riders, along with the level of the
 * club and the sorting of names. Most tests write a situation into the tables, let the squad or
 * the card read it, act through the screen and look at both the tables and the screen. The order
 * matters: what is changed by SQL shows only after a refresh or after the card is opened again.
 * The last test needs no career and sorts three riders directly.
 */
#include "interface_language.h"
#include "squad_case.h"

#include <QScopeGuard>

namespace {

class SquadTest : public SquadCase {
protected:
    // The cast is unchecked and relies on the squad's model being made of rider rows.
    const QList<RiderRow>& rows() { return static_cast<Rows<RiderRow>*>(squad().riders())->list(); }
    RiderRow rowOf(int code) {
        for (const RiderRow& row : rows()) {
            if (row.code == code) return row;
        }
        // An empty row has code 0, which is how tests see that somebody is not in the list.
        return {};
    }
    QList<int> ages() {
        QList<int> ages;
        for (const RiderRow& row : rows()) ages.append(row.age);
        return ages;
    }
    QStringList names() {
        QStringList names;
        for (const RiderRow& row : rows()) names.append(row.surname);
        return names;
    }
    float stateOf(const QString& word) {
        for (const RiderState& state : card().state()) {
            if (state.word == word) return state.value;
        }
        // No state has this value, so a missing word fails the comparison.
        return -1;
    }
    /// Signs a rider of another team for the next season, for three seasons.
    int signForNextSeason() {
        const int rider = value("SELECT RiderCode FROM Rider WHERE TeamCode NOT IN (1000, " +
                                QString::number(team) + ") LIMIT 1")
                              .toInt();
        // The terms are odd enough to be recognised on the card: role 2, three seasons from season
        // 2, 480,000 a year and one race, number 12.
        run(QString(
                "INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses,"
                " Objetivo1, Objetivo2, Objetivo3, NewTeam) VALUES (%1, 2, 3, 2, 480000, 9000, 12, 0, 0, %2)")
                .arg(rider)
                .arg(team));
        return rider;
    }
};

}  // namespace

/// Sponsors pay by it.
TEST_F(SquadTest, ReleasingRidersRaisesNobodysLevel) {
    const int level = career->clubItem.Level;
    // Keeps the six best by average and moves the rest to team 1000, where released riders go. The
    // average of those who remain is higher than before, but the level must not follow it.
    run(QString("UPDATE Rider SET TeamCode = 1000 WHERE TeamCode = %1 AND RiderCode NOT IN"
                " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 ORDER BY Average DESC LIMIT 6)")
            .arg(team));
    squad().RefreshSquad();
    ASSERT_EQ(career->squadList.size(), 6);
    EXPECT_EQ(career->clubItem.Level, level);
    go(3, 6);
    EXPECT_EQ(career->clubItem.Level, level) << "the next day";
}

TEST_F(SquadTest, AClubThatHadNobodyIsRatedByItsFirstSixHoweverLongItTakes) {
    // Level 0 marks a club that has not been rated yet; emptying the squad alone would leave the
    // old level in place.
    run(QString("UPDATE Rider SET TeamCode = 1000 WHERE TeamCode = %1; UPDATE Team SET Level = 0 WHERE "
                "Player = 1")
            .arg(team));
    const auto sign = [&](int riders) {
        run(QString("UPDATE Rider SET TeamCode = %1, Average = 80 WHERE RiderCode IN"
                    " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT %2)")
                .arg(team)
                .arg(riders));
        squad().RefreshSquad();
    };
    // Three riders are half of the six that count, so the level is above 0 but short of their 80.
    sign(3);
    EXPECT_GT(career->clubItem.Level, 0);
    EXPECT_LT(career->clubItem.Level, 80);
    run(QString("UPDATE Rider SET Average = Average + 2 WHERE TeamCode = %1").arg(team));  // they trained
    go(3, 6);
    sign(3);
    // The first three now have 82 and the new three 80: (3 × 82 + 3 × 80) / 6 = 81. A level
    // settled with the first three would have missed both the training and the newcomers.
    EXPECT_EQ(career->clubItem.Level, 81);
}

/// Some ride better than they were made to.
TEST_F(SquadTest, NobodysPotentialIsBelowWhatHeCanDo) {
    // The average lies above its potential, and so does the sprint below, while Llano is an
    // ordinary case.
    changeStar("Average = 82, AveragePot = 80", "");
    run(QString("UPDATE RiderStats SET Sprint = 85, SprintPot = 82, Llano = 60, LlanoPot = 70 WHERE "
                "RiderCode = %1")
            .arg(star));
    card().OpenRider(star);
    EXPECT_EQ(card().rider().potential, 82);
    for (const RiderSkill& skill : card().skills()) {
        EXPECT_GE(skill.potential, skill.value);
        // Raising a potential to the present value must not touch one that is higher already:
        // Llano stays at 70 with a value of 60.
        EXPECT_TRUE(skill.word != "txtLlano" || skill.potential == 70);
    }
}

TEST_F(SquadTest, AColumnSortsFromTheLargestAndThenFromTheSmallest) {
    changeStar("Surname = 'Álvarez'", "");
    squad().RefreshSquad();
    squad().OpenSquad();
    const QStringList alphabet = names();
    // Sorted by character codes, Á would come after Z and put him at the end of the list.
    EXPECT_LT(alphabet.indexOf("Álvarez"), 3) << "Á belongs to A";

    // The list is sorted by this column already, so choosing it again only turns it round.
    squad().ReorderSquad(0);
    QStringList backwards = names();
    std::reverse(backwards.begin(), backwards.end());
    EXPECT_EQ(backwards, alphabet);

    squad().ReorderSquad(1);
    const QList<int> oldestFirst = ages();
    // Read from the back, the ages must rise, which means that the oldest stands first.
    EXPECT_TRUE(std::is_sorted(oldestFirst.rbegin(), oldestFirst.rend()));
    squad().SwitchSquadTab(SquadScreen::Contracts);
    const QList<int> youngestFirst = ages();
    // The tab goes on sorting by age, now with the youngest on top.
    EXPECT_TRUE(std::is_sorted(youngestFirst.begin(), youngestFirst.end())) << "another tab keeps the column";
    squad().SwitchSquadTab(SquadScreen::NextSeason);
    // The order chosen for next season belongs to that tab alone; back at the contracts the ages
    // stand as they stood.
    squad().ReorderSquad(RiderSort::Average);
    squad().SwitchSquadTab(SquadScreen::Contracts);
    EXPECT_EQ(ages(), youngestFirst) << "and so does a look at the next season";
}

TEST_F(SquadTest, NextSeasonHasWhoStaysAndWhoComes) {
    changeStar("", "Seasons = 3");
    const int leaves = value(QString("SELECT RiderCode FROM Rider WHERE TeamCode = %1 AND RiderCode <> %2")
                                 .arg(team)
                                 .arg(star))
                           .toInt();
    run(QString("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = %1").arg(leaves));
    const int comes = signForNextSeason();
    squad().SwitchSquadTab(SquadScreen::NextSeason);
    // One of his three seasons will have passed by then.
    EXPECT_EQ(rowOf(star).seasons, 2);
    EXPECT_FALSE(rowOf(star).isNew);
    // His only season ends before the next one, so no row is found for him.
    EXPECT_EQ(rowOf(leaves).code, 0);
    // This contract starts with that season, so nothing is taken off its three.
    EXPECT_EQ(rowOf(comes).seasons, 3);
    EXPECT_TRUE(rowOf(comes).isNew);

    squad().ReorderSquad(1);
    const QList<int> oldestFirst = ages();
    EXPECT_TRUE(std::is_sorted(oldestFirst.rbegin(), oldestFirst.rend()));
}

TEST_F(SquadTest, ACardOpensForRidersOfTheTeamAndForWhoHasSigned) {
    const int stranger = value("SELECT RiderCode FROM Rider WHERE TeamCode = 1000").toInt();
    card().OpenRider(stranger);
    // The call is ignored for a rider of team 1000, and the window stays where it was.
    EXPECT_EQ(career->currentWindow, 0);

    card().OpenRider(signForNextSeason());
    EXPECT_EQ(career->currentWindow, 2);
    EXPECT_TRUE(card().isJoining());
    const auto terms = card().property("contract").value<ContractTerms>();
    EXPECT_EQ(terms.role, 2);
    EXPECT_EQ(terms.seasons, "+ 3");
    EXPECT_EQ(terms.salary, "480 k");
    // The two places that hold 0 are no races and don't appear.
    EXPECT_EQ(terms.races.size(), 1);
    EXPECT_FALSE(card().canRenew());
    EXPECT_FALSE(card().canFire());
}

TEST_F(SquadTest, ContractsEndOrGoOnAtTheirTime) {
    struct Case {
        int status, seasons;
        bool canRenew, canFire;
    };
    // Talks need the last season of a contract, a release needs status 0. The second case fails
    // only the first condition and the third only the second.
    for (const Case& each : {Case{0, 1, true, true}, Case{0, 2, false, true}, Case{1, 1, true, false},
                             Case{3, 2, false, false}}) {
        SCOPED_TRACE(QString("status %1, seasons %2").arg(each.status).arg(each.seasons).toStdString());
        changeStar(QString("Status = %1").arg(each.status), QString("Seasons = %1").arg(each.seasons));
        card().OpenRider(star);
        EXPECT_EQ(card().canRenew(), each.canRenew);
        EXPECT_EQ(card().canFire(), each.canFire);
    }
}

TEST_F(SquadTest, TheCardSaysWhyAContractIsNotRenewed) {
    const auto lock = [&] {
        // The changes go into the tables, so squad and card are both read anew before the question
        // is asked.
        squad().RefreshSquad();
        card().OpenRider(star);
        return card().renewLock();
    };
    EXPECT_EQ(lock(), "");
    changeStar("Satisfaction = 0", "");
    EXPECT_EQ(lock(), "txtTooUnhappyToTalk");
    // He must be willing again, or his mood would still be the reason given and the full squad
    // would not show.
    changeStar("Satisfaction = 50", "");
    run(QString("INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses,"
                " Objetivo1, Objetivo2, Objetivo3, NewTeam) SELECT RiderCode, 2, 3, 2, 480000, 9000, 0, 0, 0,"
                " %1 FROM Rider WHERE TeamCode = 3 OR TeamCode = 4 LIMIT 30")
            .arg(team));
    EXPECT_EQ(lock(), "txtNextSquadFull") << "30 riders ride for a team";
}

/// Tiredness up to 50 costs nothing; at 100 it takes 5 % off twice. Form 80 is neutral.
TEST_F(SquadTest, PerformanceFollowsFormAndTiredness) {
    struct Case {
        int form, tiredness;
        float performance;
    };
    // 72 × 0.95 × 0.95 = 64.98 for the tired rider. Form moves the result by a quarter of a
    // percent a point: 100 gives 72 × 1.05 = 75.6 and 50 gives 72 × 0.925 = 66.6.
    for (const Case& each :
         {Case{80, 50, 72}, Case{80, 100, 64.98F}, Case{100, 0, 75.6F}, Case{50, 0, 66.6F}}) {
        SCOPED_TRACE(QString("form %1, tiredness %2").arg(each.form).arg(each.tiredness).toStdString());
        // Replaces only the first of the fourteen values, the one for the present block, and keeps
        // the text from the first separator on.
        changeStar(
            QString("Form = '%1' || substr(Form, instr(Form, '!')), Tiredness = '%2' || substr(Tiredness,"
                    " instr(Tiredness, '!'))")
                .arg(each.form)
                .arg(each.tiredness),
            "");
        card().OpenRider(star);
        EXPECT_NEAR(stateOf("txtPerformance"), each.performance, 0.01);
    }
}

TEST_F(SquadTest, ObjectivesStandInTheirFiveDays) {
    changeStar("", "Objetivo1 = 12, Objetivo2 = 0, Objetivo3 = 3");
    // Days count from 1 and blocks from 0: day 8 gives (8 - 1) / 5 = 1, and day 70 gives 69 / 5 =
    // 13, the last block.
    run("UPDATE Races SET StartDate = 70 WHERE RaceCode = 3; UPDATE Races SET StartDate = 8 WHERE RaceCode = "
        "12");
    // The career keeps its races in memory, so the new dates count only once they are loaded
    // again.
    career->races = career->sqLite->GetRaces(career->db());
    card().OpenRider(star);
    const auto races = card().property("races").value<QList<RaceInSeason>>();
    ASSERT_EQ(races.size(), 2);
    EXPECT_EQ(races[0].block, 1);
    EXPECT_EQ(races[1].block, 13);
}

TEST_F(SquadTest, AReleasedRiderCostsHalfASalaryOnce) {
    const int money = balance();
    const int wages = value("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt();
    squad().OpenSquad();
    card().OpenRider(star);
    card().OpenFireRider();
    card().FireNow();
    // The second call stands for an impatient second tap and must neither charge nor release
    // again.
    card().FireNow();
    // Half of 120,001 is booked as a whole 60,000.
    EXPECT_EQ(balance(), money - 60000);
    EXPECT_EQ(value("SELECT Temporada FROM Finanzas WHERE Indice = 15").toInt(), -60000);
    // Wages are booked as a negative sum, so losing his daily 1,643 brings it closer to zero.
    EXPECT_EQ(value("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt(), wages + 120001 / 73);
    EXPECT_EQ(ofStar("TeamCode"), 1000);
    EXPECT_EQ(rowOf(star).code, 0);
    EXPECT_EQ(career->currentWindow, 1);
}

TEST_F(SquadTest, WhoCannotBeReleasedCostsNothing) {
    const int money = balance();
    card().OpenRider(star);
    card().OpenFireRider();
    // When the payment can't be booked, the release must not happen either: he stays in the team
    // and his card stays open.
    without("Finanzas", [&] { card().FireNow(); });
    EXPECT_EQ(balance(), money);
    EXPECT_EQ(ofStar("TeamCode"), team);
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(career->currentWindow, 2);
}

/// Czechs have a Ch behind their H.
TEST(RiderSort, FollowsTheLanguageOfTheScreens) {
    InterfaceLanguage& language = InterfaceLanguage::shared();
    // The language is shared by the whole program, so the former one is put back however the test
    // ends.
    const auto back = qScopeGuard([&, before = language.current()] { language.show(before); });
    const auto sorted = [&](const char* tag) -> QString {
        language.show(Languages::at(tag));
        QList<RiderItem> riders(3);
        riders[0].Surname = "Hora";
        riders[1].Surname = "Chlad";
        riders[2].Surname = "Cibulka";
        sortRiders(riders, RiderSort::Surname, false, 0);
        return riders[0].Surname + ' ' + riders[1].Surname + ' ' + riders[2].Surname;
    };
    // In English the names go letter by letter, Ch before Ci. Czech treats Ch as a letter of its
    // own, and Chlad moves behind Hora.
    EXPECT_EQ(sorted("EN"), "Chlad Cibulka Hora");
    EXPECT_EQ(sorted("CS"), "Cibulka Hora Chlad");
}
