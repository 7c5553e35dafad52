/*
 * Drives the squad screen of a career at headquarters and checks what its rows, tabs, locks and
 * home page notices say afterwards. The tests start from the star rider whom RidersCase prepares
 * and write further data straight into the tables. The running career learns of such changes only
 * through a reload, through refreshHome() or through card(), so one of these, or the opening of
 * another list, stands between the SQL and the checks. Many checks compare currentWindow, so that
 * the way back is tested along with the way in.
 */
#include "finger.h"
#include "home_control.h"
#include "hub/riders_case.h"
#include "hub_other_rider.h"
#include "season_notices.h"

namespace {

class HubSquadTest : public RidersCase {
protected:
    // Reads the surnames from top to bottom through the list model, finding the role by its name
    // as a view would. The result therefore shows the order on the screen and not that of the
    // table.
    QStringList surnames() {
        QStringList names;
        const QAbstractListModel& rows = *squad().riders();
        for (int row = 0; row < rows.rowCount(); ++row) {
            names.append(rows.index(row).data(rows.roleNames().key("surname")).toString());
        }
        return names;
    }
    Squad& squad() { return career->screen<Squad>(); }
};

}  // namespace

/// Ábel comes first in every language that has the letter; by its bytes he would be the last.
TEST_F(HubSquadTest, StaysSortedWhileThePlayerLooksAtARider) {
    // Three riders are left in the team, just enough for a first, a middle and a last one. The
    // single arg() fills both places of %1.
    run(QString("UPDATE Rider SET TeamCode = 1000 WHERE TeamCode = %1 AND RiderCode NOT IN"
                " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 LIMIT 3)")
            .arg(team));
    // The first statement has no condition, so every contract runs for two seasons and the three
    // riders are still there in the list for next season. All three become Baro with 70, and the
    // one who isn't changed below stays the middle one.
    run(QString("UPDATE RiderContract SET Seasons = 2; UPDATE Rider SET Surname = 'Baro', Average = 70"
                " WHERE TeamCode = %1")
            .arg(team));
    const int first =
        value(QString("SELECT min(RiderCode) FROM Rider WHERE TeamCode = %1").arg(team)).toInt();
    const int last = value(QString("SELECT max(RiderCode) FROM Rider WHERE TeamCode = %1").arg(team)).toInt();
    // Averages run against the alphabet: Zito 80, Baro 70, Ábel 60. Sorting by name and sorting by
    // average thus give opposite orders, and a list that ignored the request would be noticed.
    change("Rider", "Surname = 'Zito', Average = 80", first);
    change("Rider", "Surname = 'Ábel', Average = 60", last);
    squad().reload();

    squad().OpenSquad();
    EXPECT_EQ(surnames(), QStringList({"Ábel", "Baro", "Zito"}));
    const int average = RiderSort::Average;
    // The first request for a column puts the highest value on top, and the same request again
    // turns the order round, as the second call further down shows.
    squad().ReorderSquad(average);
    EXPECT_EQ(surnames(), QStringList({"Zito", "Baro", "Ábel"}));

    // Row 1 is Baro in both orders. What counts is the step after Back(): had the list forgotten
    // its sorting on the way, the next request would put Zito first again instead of reversing the
    // order.
    squad().OpenRow(1);
    EXPECT_EQ(career->currentWindow, 11);
    EXPECT_EQ(career->selectedRider.Surname, "Baro");
    career->Back();
    EXPECT_EQ(career->currentWindow, 1);
    squad().ReorderSquad(average);
    EXPECT_EQ(surnames(), QStringList({"Ábel", "Baro", "Zito"}));

    squad().OpenNextSeason();
    EXPECT_EQ(career->currentWindow, 114);
    EXPECT_EQ(surnames(), QStringList({"Ábel", "Baro", "Zito"}));
    squad().ReorderSquad(0);
    EXPECT_EQ(surnames(), QStringList({"Zito", "Baro", "Ábel"}));
    // The present squad was last seen with Ábel in row 0, so Zito proves that the row number is
    // looked up in the list on display.
    squad().OpenRow(0);
    EXPECT_EQ(career->selectedRider.Surname, "Zito") << "and not whoever stands there in the present squad";
}

/// The home page asks for it, and counts who trains nothing.
TEST_F(HubSquadTest, WhatRidersTrainIsChosenInTheListOfThem) {
    // Gives the number in the notice and the name of the method that it opens. Without such a
    // notice the pair is 0 and an empty name, so "nobody is idle" can be compared like any other
    // count.
    const auto idle = [&] {
        for (const HomeNotice& notice : career->screen<HomeControl>().decisions()) {
            if (notice.text == "txtTrainRiders") return std::pair(notice.count.toInt(), notice.opens);
        }
        return std::pair(0, QString());
    };
    run("UPDATE Rider SET Training = 3");
    // Two riders train nothing: the star and one other of his team. The inner query leaves the
    // star out, as otherwise LIMIT 1 could pick him and the count would be 1.
    run(QString("UPDATE Rider SET Training = 0 WHERE RiderCode = %1 OR RiderCode IN"
                " (SELECT RiderCode FROM Rider WHERE TeamCode = %2 AND RiderCode <> %1 LIMIT 1)")
            .arg(star)
            .arg(team));
    // A surname from the end of the alphabet places him behind the other idle rider but before
    // those who train, which is index 1.
    change("Rider", "Surname = 'Zzito'");
    squad().reload();
    career->refreshHome();
    ASSERT_EQ(idle().first, 2);

    // The notice carries only a method name, so the test finds the screen that has this method and
    // calls it by name. A notice with a wrong name would open nothing, and the order checked next
    // would be missing.
    QMetaObject::invokeMethod(career->screenWith(idle().second), idle().second.toLatin1());
    EXPECT_EQ(surnames().indexOf("Zzito"), 1) << "who trains nothing comes first";
    // Choosing the same training twice must not switch it off again. The stored number is one
    // above the index, 5 becoming 6, and 0 is left for a rider who trains nothing.
    squad().TrainRider(star, 5);
    squad().TrainRider(star, 5);
    EXPECT_EQ(of(star, "Training"), 6);
    EXPECT_EQ(surnames().indexOf("Zzito"), 1) << "he stays where the finger is";
    career->Back();
    EXPECT_EQ(idle().first, 1);
}

TEST_F(HubSquadTest, EachRowOffersTheAbilitiesOfItsOwnRider) {
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.hub());
    window.show();
    ASSERT_TRUE(isShown(window));
    squad().OpenTrainingPlans();
    rest(600);
    // Sorting after the rows have been drawn puts other riders into them. A label that kept the
    // numbers of whoever stood there before would fail the comparison below.
    squad().ReorderSquad(RiderSort::Average);
    const QList<QQuickItem*> choices = Finger(window).shown("TrainingChoice");
    // Without this the loop would pass on an empty screen.
    ASSERT_GT(choices.size(), 5);
    for (const QQuickItem* choice : choices) {
        const auto rider = choice->property("rider").value<RiderRow>();
        // Index 3 is used for the skill and for the label alike, so both have to list the
        // abilities in the same order. Fractions are cut off: a value of 61.8 with a potential of
        // 70.2 has to end in "  61/70".
        const RiderSkill skill = squad().skillsOfRider(rider.code)[3];
        const QString label = choice->childItems()[0]->property("labels").toStringList().value(3);
        EXPECT_TRUE(label.endsWith(QString("  %1/%2").arg(int(skill.value)).arg(int(skill.potential))))
            << rider.surname.toStdString() << ": " << label.toStdString();
    }
}

/// Whoever turns 38 with the new season: a new contract would only cost money.
TEST_F(HubSquadTest, WhoEndsHisCareerGetsNoNewContract) {
    // The limit lies between 36 and 37, since the age that counts is the one after the turn of the
    // season: 36 + 1 is still 37, while 37 + 1 is 38. card() is called anew each time because it
    // reloads the squad after the SQL.
    change("Rider", "Age = 36");
    EXPECT_EQ(card().renewLock(), "");
    career->Back();
    change("Rider", "Age = 37");
    EXPECT_EQ(card().renewLock(), "txtRetiresAfterSeason");
    career->Back();
    change("RiderContract", "Seasons = 3");
    EXPECT_EQ(card().renewLock(), "txtRetiresAfterSeason") << "whatever his contract says";
}

TEST_F(HubSquadTest, TheFirstTabKeepsItsNameBesideNextSeason) {
    // Each way into the squad with the name that its first tab has to bear, held as pointers to
    // member functions so that one loop can try them in turn.
    const struct {
        void (Squad::*open)();
        const char* name;
    } ways[] = {{&Squad::OpenSquad, "txtForm"},
                {&Squad::OpenEndingContracts, "txtContracts"},
                {&Squad::OpenTrainingPlans, "txtTraining"}};
    for (const auto& [open, name] : ways) {
        (squad().*open)();
        EXPECT_EQ(squad().firstTab(), name);
        // Tells which content the first tab shows. Next season has to clear both flags, and the
        // way back has to restore the pair that was there before, whichever of the three ways was
        // taken. SquadScreen::Form therefore means the first tab, even when it shows contracts or
        // training.
        const auto content = [&] { return std::pair(squad().isSigning(), squad().isTraining()); };
        const auto before = content();
        squad().SwitchSquadTab(SquadScreen::NextSeason);
        EXPECT_EQ(squad().firstTab(), name);
        EXPECT_EQ(content(), std::pair(false, false));
        squad().SwitchSquadTab(SquadScreen::Form);
        EXPECT_EQ(content(), before);
    }
}

/// Also of those who have signed this season, but of nobody who retires.
TEST_F(HubSquadTest, HomeCountsTheContractsThatCanBeRenewed) {
    // With three seasons for everybody, the star is the only one whose contract can end once his
    // row is changed below, so the expected count is exactly 1.
    run("UPDATE RiderContract SET Seasons = 3");
    const auto ending = [&] {
        // The notices are asked for as on day 60, and the day is set again with every call. A
        // missing notice counts as 0.
        career->day[0] = 60;
        for (const HomeNotice& notice : seasonNotices(*career.hub())) {
            if (notice.opens == "OpenEndingContracts") return notice.count.toInt();
        }
        return 0;
    };
    EXPECT_EQ(ending(), 0);
    for (const int status : {0, 2}) {
        change("RiderContract", QString("Seasons = 1, Status = %1").arg(status));
        EXPECT_EQ(ending(), 1) << "status " << status;
        EXPECT_EQ(card().renewLock(), "");
    }
    // At 37 he retires after the season, so his ending contract no longer counts. The age then
    // goes back to 26, which leaves the full squad as the only reason for the last 0.
    change("Rider", "Age = 37");
    EXPECT_EQ(ending(), 0);
    change("Rider", "Age = 26");
    // Thirty riders who are to join this team take up every place of next season's squad.
    run(QString("INSERT INTO RiderFutureContract SELECT RiderCode, 1, 1, 2, 0, 0, 0, 0, 0, %1 FROM Rider"
                " WHERE TeamCode = 1000 LIMIT 30")
            .arg(team));
    EXPECT_EQ(ending(), 0) << "next season's squad is full";
}

/// Until then he trains and talks with his own team.
TEST_F(HubSquadTest, WhoJoinsNextSeasonIsStillAnotherTeamsRider) {
    const int joining =
        value(QString("SELECT min(RiderCode) FROM Rider WHERE TeamCode NOT IN (%1, 1000)").arg(team)).toInt();
    // All contracts end with this season, so the only one left in next season's list is the rider
    // who joins. That is why the list can be compared with a single name.
    run(QString("UPDATE RiderContract SET Seasons = 1; UPDATE Rider SET Surname = 'Neu' WHERE RiderCode = %1;"
                "INSERT INTO RiderFutureContract VALUES (%1, 1, 2, 2, 5, 5, 0, 0, 0, %2)")
            .arg(joining)
            .arg(team));
    squad().OpenNextSeason();
    ASSERT_EQ(surnames(), QStringList("Neu"));
    squad().OpenRow(0);
    // He opens in window 94, the card for riders of other teams, and not in 11, where the team's
    // own riders are shown.
    EXPECT_EQ(career->currentWindow, 94);
    EXPECT_EQ(career->screen<OtherRider>().property("notice").toString(), "txtJoinsNextSeason");
    career->Back();
    EXPECT_EQ(career->currentWindow, 114);
}

TEST_F(HubSquadTest, TheRankingsLeadToARiderAndBack) {
    career->ChangeWindow(130);
    // The star belongs to the player's team, so even this call leads to window 11. Back() must
    // still return to where it was called from and not to the squad.
    career->screen<OtherRider>().OpenOtherRider(star);
    EXPECT_EQ(career->currentWindow, 11);
    career->Back();
    EXPECT_EQ(career->currentWindow, 130);
}
