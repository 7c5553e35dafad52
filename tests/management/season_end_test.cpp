/*
 * Tests the turn of the year and the notices on the home page that prepare for it. Most tests jump
 * to day 72, the last of the season, arrange the career with SQL and then ask for the new season.
 * Asking only opens a question, or the panel for debts; the year changes when the season is begun.
 * The results are read through properties, as the pages read them. The last tests look at the
 * drawn review itself and at the way from one race to the next.
 */
#include "season_end.h"
#include "career_case.h"
#include "day_change.h"
#include "form_planner_screen.h"
#include "home_screen.h"
#include "mega_simulator.h"
#include "messages_screen.h"
#include "new_rider.h"
#include "phone_screen.h"
#include "rider_creation.h"
#include "squad_screen.h"

#include <QQmlComponent>

namespace {

class SeasonEndTest : public CareerCase {
protected:
    // Texts in the order in which the home page has them; some tests compare the whole list, so
    // the order counts.
    QStringList notices() {
        QStringList texts;
        for (const auto& notice :
             career->screen<HomeScreen>().property("decisions").value<QList<HomeNotice>>()) {
            texts.append(notice.text);
        }
        return texts;
    }
};

TEST_F(SeasonEndTest, NobodyGoesWithoutAQuestion) {
    go(72, 6);
    // Counted before anything is asked, as all of these riders are to be found among the leavers.
    const auto squad = career->squadList.size();
    // One season left means that the contract ends now, so here the whole squad would go.
    run("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode "
        "="
        " (SELECT TeamCode FROM Team WHERE Player = 1))");
    auto& end = career->screen<SeasonEnd>();
    end.AskSeason();
    EXPECT_TRUE(end.question()->isOpen());
    EXPECT_EQ(end.property("leaving").value<QList<RiderRow>>().size(), squad);
    EXPECT_TRUE(end.property("isTooSmall").toBool());
    engine.advance(5);
    // Time alone does not answer the question: after five units the old season still runs.
    EXPECT_EQ(career->season(), 1);
    end.BeginSeason();
    engine.advance(5);
    EXPECT_EQ(career->season(), 2);
    // The review waits in the new season both as a notice at home and as a message in the inbox.
    EXPECT_TRUE(notices().contains("msgTSeasonReview"));
    auto& inbox = career->screen<MessagesScreen>();
    inbox.OpenSeasonReview();
    EXPECT_EQ(inbox.property("shown").value<MessageLine>().kind, "msgTSeasonReview");
    EXPECT_EQ(log.errors(), QStringList());
}

TEST_F(SeasonEndTest, TheHomePageTellsInTimeOfYouthsWhoGetTooOld) {
    {
        // The block closes this connection before the career is changed through run().
        Connection db(career->db());
        insertRider(db, makeRider(db, {.type = 1}), 1);
    }
    run(QString("UPDATE Juvenil SET TeamCode = %1, Contratado = 1, Age = 22").arg(career->UserData.TeamCode));
    // Both sides of the limit and the last day: nothing on day 61, a notice on 62 and still on 72.
    for (const int day : {61, 62, 72}) {
        go(day, 6);
        EXPECT_EQ(notices().contains("txtYouthsLastSeason"), day > 61) << day;
    }
}

/// Else the first day of the new season could not end.
TEST_F(SeasonEndTest, DebtsComeBeforeTheReview) {
    // The smallest debt there can be is enough to hold up the question.
    run("UPDATE Finanzas SET Temporada = -1 WHERE Indice = 16");
    go(72, 6);
    career->screen<SeasonEnd>().AskSeason();
    EXPECT_FALSE(career->screen<SeasonEnd>().question()->isOpen());
    EXPECT_TRUE(career->screen<HomeScreen>().redPanel()->isOpen());
    QStringList ways;
    for (const HomeNotice& way : career->screen<DayChange>().waysOutOfRed()) ways.append(way.opens);
    // The order matters: money from sponsors is suggested before money that is bought.
    EXPECT_EQ(ways, QStringList({"OpenSponsors", "OpenBuyMoney"}));
}

TEST_F(SeasonEndTest, WhatTheScoutsKnowIsNamed) {
    // One rider of team 1000 is known at the first level and one at the second, the lowest and the
    // highest code, so that they are two different people. The whole own squad is marked as
    // scouted too.
    run(QString("UPDATE Rider SET Scouted = 1, Name = 'Ana', Surname = 'Ruiz' WHERE RiderCode ="
                " (SELECT min(RiderCode) FROM Rider WHERE TeamCode = 1000);"
                "UPDATE Rider SET Scouted = 2, Name = 'Eva', Surname = 'Gil' WHERE RiderCode ="
                " (SELECT max(RiderCode) FROM Rider WHERE TeamCode = 1000);"
                "UPDATE Rider SET Scouted = 1 WHERE TeamCode = %1")
            .arg(career->UserData.TeamCode));
    go(72, 6);
    auto& end = career->screen<SeasonEnd>();
    end.AskSeason();
    QStringList named;
    for (const auto& ending : end.property("endings").value<QList<SeasonEnding>>())
        named.append(ending.names);
    // The list is complete, so the own riders, though marked as scouted, must not be named as
    // knowledge that is lost.
    EXPECT_EQ(named, QStringList({"Ana Ruiz", "Eva Gil", "txtBackToFirstLevel", "txtContractsOver"}));
}

TEST_F(SeasonEndTest, ContractsAreOfferedWhileThereIsSomethingToSettle) {
    go(72, 6);
    auto& end = career->screen<SeasonEnd>();
    // Asks anew each time, since the answer depends on contracts changed in between, and closes
    // the question for the next call.
    const auto canAct = [&] {
        end.AskSeason();
        end.question()->close();
        return end.property("canAct").toBool();
    };
    EXPECT_TRUE(canAct());
    // The values follow the table's column order, as no columns are named; the last one is the
    // team that the riders will join.
    run(QString("INSERT INTO RiderFutureContract SELECT RiderCode, 1, 1, 2, 0, 0, 0, 0, 0, %1 FROM Rider"
                " WHERE TeamCode = 1000 LIMIT 30")
            .arg(career->UserData.TeamCode));
    EXPECT_FALSE(canAct()) << "next season's squad is full";
}

TEST_F(SeasonEndTest, TheWayBackFromTheContractsLeadsToTheQuestion) {
    go(72, 6);
    auto& end = career->screen<SeasonEnd>();
    end.AskSeason();
    end.SeeContracts();
    engine.advance(1);
    EXPECT_FALSE(end.question()->isOpen());
    // Opens a rider's card, one step further than the contracts.
    career->screen<SquadScreen>().OpenRow(0);
    // The first step back only leaves the card and the second leaves the contracts, so the
    // question may come back only then.
    for (const bool isBack : {false, true}) {
        career->Back();
        EXPECT_EQ(end.question()->isOpen(), isBack);
    }
    EXPECT_TRUE(end.property("hasSeenYear").toBool()) << "which began with the year";
    end.question()->close();
    // Now the squad is opened in the ordinary way, and going back must not bring up the question a
    // second time.
    career->screen<SquadScreen>().OpenSquad();
    career->Back();
    EXPECT_FALSE(end.question()->isOpen()) << "only once";
}

/// A race of one day is a race and a stage won, of the team as of its rider.
TEST_F(SeasonEndTest, TheBestRiderHasWonNoMoreThanHisTeam) {
    go(72, 6);
    run("UPDATE Team SET RaceWins = 1, StageWins = 1 WHERE Player = 1");
    // Without the points another rider might be the best one; 900 shows below that the right one
    // was chosen.
    run("UPDATE Rider SET RaceWins = 1, StageWins = 1, Points = 900 WHERE RiderCode = (SELECT min(RiderCode)"
        " FROM Rider WHERE TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1))");
    auto& end = career->screen<SeasonEnd>();
    end.AskSeason();
    const auto year = end.property("year").value<YearReview>();
    EXPECT_EQ(year.bestPoints, 900);
    // Compared with the team's own numbers, so a win counted twice on one side only would be
    // noticed.
    EXPECT_EQ(std::pair(year.bestRaceWins, year.bestStageWins), std::pair(year.raceWins, year.stageWins));
}

TEST_F(SeasonEndTest, HomeTellsWhatTheSeasonBrings) {
    go(1, 6);
    // The whole list in its order, so a notice too many fails as well as a missing one.
    EXPECT_EQ(notices(), QStringList({"txtKitPlacesFree", "txtImproveBikes", "txtHireTrainer",
                                      "txtEnterRaces", "txtPlanRidersForm"}));
    run("UPDATE Races SET Estado = 4 WHERE Category <> 1");  // those that never take the second division
    // Goes to the same day again, so that the notices are made from the changed races.
    go(1, 6);
    EXPECT_FALSE(notices().contains("txtEnterRaces"));
    go(54, 6);
    // Later in the season the bikes come first, and planning the riders' form is no longer
    // suggested.
    EXPECT_EQ(notices(), QStringList({"txtImproveBikes", "txtKitPlacesFree", "txtHireTrainer"}));
    // Contracts are first mentioned on day 55; the full list of day 54 above does not have them.
    go(55, 6);
    EXPECT_TRUE(notices().contains("txtContractsEnding"));
}

TEST_F(SeasonEndTest, TheReminderOfFormPlansLeadsToAPlan) {
    go(1, 6);
    auto& squad = career->screen<SquadScreen>();
    const auto& planner = *career->screen<FormPlannerScreen>().panel();
    squad.OpenFormPlans();
    // After the reminder, choosing a row opens the planner for that rider instead of what a row
    // opens otherwise.
    squad.OpenRow(2);
    EXPECT_TRUE(planner.isOpen());
    EXPECT_EQ(career->selectedRider.RiderCode, career->squadList.at(2).RiderCode);
    career->screen<FormPlannerScreen>().CloseEditForm();
    engine.advance(1);
    // Choosing another tab ends this, and opening the squad anew does not bring it back.
    squad.SwitchSquadTab(SquadScreen::Contracts);
    squad.OpenRow(2);
    EXPECT_FALSE(planner.isOpen());
    squad.OpenSquad();
    squad.OpenRow(2);
    EXPECT_FALSE(planner.isOpen());
}

/// The fewer they are, the larger their pictures.
TEST_F(SeasonEndTest, FacesOfLeaversKeepToTheirCards) {
    go(72, 6);
    // First nobody's contract ends, then that of six own riders, so the number of faces is known.
    run(QString("UPDATE RiderContract SET Seasons = 2;"
                "UPDATE RiderContract SET Seasons = 1 WHERE RiderCode IN"
                " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 LIMIT 6)")
            .arg(career->UserData.TeamCode));
    PhoneScreen phone(engine, "ManagerView", career.manager());
    // From a small phone to a tablet, as the pictures are sized by the room there is.
    for (const QSize size : {QSize(640, 360), QSize(844, 390), QSize(1280, 800)}) {
        phone.window().resize(size);
        career->screen<SeasonEnd>().AskSeason();
        phone.press("Continue");
        const QList<QQuickItem*> cards = phone.shown("SeasonLeavers");
        ASSERT_EQ(cards.size(), 1);
        const QList<QQuickItem*> faces = phone.shown([&](const QQuickItem& item) {
            // QML adds a suffix of its own to the class name of a component, so only the beginning
            // can be compared. Portraits elsewhere on the page are left out by the second
            // condition.
            return QString(item.metaObject()->className()).startsWith("Portrait_QML") &&
                   cards[0]->isAncestorOf(&item);
        });
        ASSERT_EQ(faces.size(), 6);
        for (const QQuickItem* face : faces) {
            // The whole picture has to lie within its parent, not just touch it.
            EXPECT_TRUE(Finger::place(face->parentItem()).contains(Finger::place(face))) << size.width();
        }
        career->screen<SeasonEnd>().question()->close();
    }
}

/// Cups are wider than a day.
TEST_F(SeasonEndTest, TheBestPlaceCanBeReadBesideCups) {
    GameWindow window(engine);
    // The best place, 2, is the eighth value, so wins at 7, 8 and 9 put cups on it or close beside
    // it. No win and several wins are tried as well.
    for (const char* wins : {"[]", "[7]", "[8]", "[9]", "[7, 10, 13]"}) {
        QQmlComponent component(window.engine());
        // Thirteen places and 59 fours make 72, one for each day. At a width of 318 that leaves
        // less than five units for a day.
        component.setData(
            QByteArray("import Dossard\nPlacesGraph { width: 318; height: 130; wins: ") + wins +
                "; places: [16, 18, 20, 14, 8, 4, 3, 2, 3, 3, 3, 3, 3].concat(Array(59).fill(4)) }",
            QUrl("qrc:/Dossard/"));
        const std::unique_ptr<QObject> graph(component.create());
        ASSERT_TRUE(graph) << qPrintable(component.errorString());
        QRectF best;
        QList<QRectF> cups;
        // Walks the whole tree with a list of items still to be seen instead of recursion.
        QList<QQuickItem*> items{qobject_cast<QQuickItem*>(graph.get())};
        while (!items.isEmpty()) {
            const QQuickItem* item = items.takeLast();
            items += item->childItems();
            if (item->property("text") == "2") best = Finger::place(item);
            if (item->property("name") == "emoji_events") cups.append(Finger::place(item));
        }
        // An empty rectangle intersects nothing, so without this a missing label would pass the
        // check below.
        EXPECT_FALSE(best.isEmpty());
        // Commas plus one, except for the empty list: "[]" gives 0, "[7]" gives 1 and "[7, 10,
        // 13]" gives 2 + 1 = 3.
        EXPECT_EQ(cups.size(), QByteArray(wins).count(',') + (wins[1] != ']'));
        for (const QRectF& cup : cups) EXPECT_FALSE(best.intersects(cup)) << wins;
    }
}

/// One press for each race of others, and none between them.
TEST_F(SeasonEndTest, AResultLeadsStraightToTheNextRace) {
    career.enter(3);
    enterTeams("RaceCode = 1");
    run("UPDATE Races SET Estado = 3");
    go(3, 2);
    career->screen<HomeScreen>().PlayNext();
    engine.advance(3);
    EXPECT_EQ(career->megaSIM->property("nextStep").toString(), "txtNextRace");
    career->megaSIM->LeaveToNext();
    // The simulator stays open and already holds race 1, so the home page is not passed in
    // between.
    EXPECT_TRUE(career->megaSIM->panel()->isOpen());
    EXPECT_EQ(career->megaSIM->raceToSim, 1);
}

}  // namespace
