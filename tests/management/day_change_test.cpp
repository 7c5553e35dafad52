#include "day_change.h"

#include "calendar_screen.h"
#include "career_case.h"
#include "career_change.h"
#include "club_costs.h"
#include "exchange_screen.h"
#include "full_disk.h"
#include "home_screen.h"
#include "phone_screen.h"
#include "preferences.h"
#include "sponsors_screen.h"

namespace {

class DayChangeTest : public CareerCase {
protected:
    DayChange& change() { return career->screen<DayChange>(); }
    bool asksForRaces() { return change().inscriptionPanel()->isOpen(); }
    int stepsDone() { return engine.preferences().integer("LastAct1"); }
    QList<bool> decidedRaces() {
        QList<bool> decided;
        const QAbstractListModel& rows = *change().races();
        for (int i = 0; i < rows.rowCount(); ++i)
            decided.append(rows.data(rows.index(i), Qt::UserRole + 2).toBool());
        return decided;
    }
};

TEST_F(DayChangeTest, WithoutRacesToEnterTheDayGoesBy) {
    run("DELETE FROM Races WHERE StartDate = 3");
    change().NextDay();
    EXPECT_TRUE(change().changePanel()->isOpen());
    change().NextDay();  // a second press
    engine.advance(3);
    EXPECT_EQ(career->day, (std::array{2, 6, 1}));
    EXPECT_EQ(stepsDone(), 21);
    EXPECT_TRUE(log.errors().isEmpty());
}

TEST_F(DayChangeTest, APlaceInARaceCanBeAskedForOnce) {
    run("DELETE FROM Races WHERE StartDate = 3;"
        "UPDATE Races SET StartDate = 3, EndDate = 2 + Stages WHERE RaceCode IN"
        " (SELECT max(RaceCode) FROM Races GROUP BY Category)");
    const int race = value("SELECT RaceCode FROM Races WHERE StartDate = 3 AND Category = 2").toInt();
    change().NextDay();
    ASSERT_TRUE(asksForRaces());
    EXPECT_EQ(decidedRaces(), (QList{false, false})) << "the third race takes the first division only";
    {
        const FullDisk disk;
        change().AskInscription(race);
    }
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(decidedRaces(), (QList{false, false}));
    change().AskInscription(race);
    EXPECT_EQ(decidedRaces(), (QList{true, false}));
    const QList<RaceSpan> calendar =
        career->screen<CalendarScreen>().property("races").value<QList<RaceSpan>>();
    const auto shown = std::ranges::find(calendar, race, &RaceSpan::code);
    EXPECT_EQ(shown->entry, 1) << "the home page tells it, too";

    change().CloseInscriptionTween();
    change().InscriptionsAccepted();  // nobody asks any more
    engine.advance(3);
    EXPECT_EQ(career->day[0], 1);

    change().NextDay();
    change().InscriptionsAccepted();
    engine.advance(3);
    EXPECT_EQ(career->day[0], 2);
    EXPECT_NE(value(QString("SELECT Estado FROM Races WHERE RaceCode = %1").arg(race)).toInt(), 1);
}

TEST_F(DayChangeTest, ReturnAnswersTheQuestionAboutRaces) {
    PhoneScreen phone(engine, "ManagerView", career.manager());
    change().NextDay();
    ASSERT_TRUE(asksForRaces());
    EXPECT_TRUE(eventually([&] {
        engine.advance(0.05);
        phone.press(Qt::Key_Return);
        return change().changePanel()->isOpen();
    }));
}

TEST_F(DayChangeTest, NobodyIsAskedAboutRacesThatAreDecided) {
    run("UPDATE Races SET Estado = 1 WHERE StartDate = 3");
    change().NextDay();
    EXPECT_FALSE(asksForRaces());
    engine.advance(3);
    EXPECT_EQ(career->day[0], 2);
}

TEST_F(DayChangeTest, NobodyIsAskedAboutRacesOfTheOtherDivision) {
    const int division = career->clubItem.Category;
    run(QString("UPDATE Races SET Estado = 1 WHERE StartDate = 3 AND Category <> %1")
            .arg(division == 1 ? 3 : 1));
    change().NextDay();
    EXPECT_FALSE(asksForRaces());
}

TEST_F(DayChangeTest, AClubInTheRedStays) {
    run("DELETE FROM Races WHERE StartDate = 3");
    for (const int balance : {-1, 0}) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 16").arg(balance));
        career->LoadFinancesHome(true);
        change().NextDay();
        EXPECT_EQ(career->screen<HomeScreen>().redPanel()->isOpen(), balance < 0);
        career->screen<HomeScreen>().CloseRed();
        engine.advance(3);
        EXPECT_EQ(career->day[0], balance < 0 ? 1 : 2);
    }
}

/// A sponsor brings more for one token than the exchange for twenty.
TEST_F(DayChangeTest, AClubInTheRedLooksForSponsorsBeforeItSpendsTokens) {
    auto& home = career->screen<HomeScreen>();
    home.OpenRed();
    home.GetOutOfRed();
    EXPECT_FALSE(home.redPanel()->isOpen());
    EXPECT_TRUE(career->shows(career->screen<SponsorsScreen>()));

    run("UPDATE Sponsors SET Seleccionado = 1 WHERE SponsorCode IN (SELECT SponsorCode FROM Sponsors LIMIT "
        "5)");
    home.RefreshHomeData();
    home.GetOutOfRed();
    EXPECT_TRUE(career->screen<ExchangeScreen>().moneyPanel()->isOpen());
}

TEST_F(DayChangeTest, TheLastDayLeadsIntoTheNextSeason) {
    go(72, 6);
    change().NextDay();
    engine.advance(3);
    EXPECT_EQ(career->day[0], 72);
    change().SeasonChange();
    engine.advance(3);
    EXPECT_EQ(career->day, (std::array{1, 6, 2}));
    EXPECT_EQ(stepsDone(), 13);
    EXPECT_TRUE(log.errors().isEmpty());
}

/// A night whose work is done ends when the career is opened again, and pays nothing twice.
TEST_F(DayChangeTest, AnInterruptedDayGoesOnByItself) {
    const int wages = RecalculateSquadSalary(*std::make_unique<Connection>(career->db()));
    {
        CareerChange interrupted(*career->sqLite, career->UserData.gameID, false);
        interrupted.doNextStep();
    }
    career->ReloadManager();
    engine.advance(4);
    EXPECT_EQ(career->day[0], 2);
    EXPECT_EQ(value("SELECT Temporada FROM Finanzas WHERE Indice = 7").toInt(), -wages);
}

TEST_F(DayChangeTest, WhatCannotBeStoredIsToldAndCanBeTriedAgain) {
    run("DELETE FROM Races WHERE StartDate = 3; ALTER TABLE CareerProgress RENAME TO Hidden");
    change().NextDay();
    engine.advance(2);
    EXPECT_TRUE(change().failedPanel()->isOpen());
    EXPECT_FALSE(change().changePanel()->isOpen());
    EXPECT_EQ(career->day[0], 1);

    run("ALTER TABLE Hidden RENAME TO CareerProgress");
    change().NextDay();
    engine.advance(3);
    EXPECT_EQ(career->day[0], 2);
}

}  // namespace
