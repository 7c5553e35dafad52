/*
 * Plays one race of five stages from the request for a place to the final result, over the same
 * pages a player sees. One helper rides a stage from the home page through entry and simulation
 * and back, the other takes steps until the day number changes. The test alternates them, so each
 * stage has to begin on its own day with the career pointing at it. In the end the riders and the
 * fleet must be released again.
 */
#include "career_case.h"
#include "day_change.h"
#include "home_screen.h"
#include "line_up_screen.h"
#include "mega_simulator.h"
#include "race_staff_screen.h"
#include "stage_bonus_screen.h"

namespace {

constexpr int race = 62;  // days 65 to 69; the third stage is a time trial

class WholeRaceTest : public CareerCase {
protected:
    HomeScreen& home() { return career->screen<HomeScreen>(); }

    /// From the home screen over all pages to the result and back, with what is suggested.
    void ride(int stage) {
        QList<int> pages;
        home().PlayNext();
        while (career->currentWindow != RaceEntryScreen::bonusWindow) {
            // The longest way has five pages, so a page that does not lead on ends the helper at
            // the seventh round instead of looping for ever.
            ASSERT_LT(pages.size(), 6);
            pages.append(career->currentWindow);
            if (career->currentWindow == RaceEntryScreen::riderWindow)
                career->screen<LineUpScreen>().Suggest();
            career->screen<RaceEntryScreen>().Next();
        }
        // Windows 39 and 40 belong to the first stage only; from the second on, the way goes from
        // 38 straight to 41.
        EXPECT_EQ(pages, stage == 1 ? (QList{38, 39, 40, 41, 42}) : (QList{38, 41, 42}));

        auto& last = career->screen<StageBonusScreen>();
        last.StartSimulation();
        last.StartSimulation();
        engine.advance(1);
        const QList<StageResultLine>& result = career->megaSIM->result()->lines();
        EXPECT_GT(result.size(), 100);
        EXPECT_EQ(std::count_if(result.begin(), result.end(), [](const auto& rider) { return rider.isOwn; }),
                  8);
        career->megaSIM->Leave();
        EXPECT_EQ(career->currentWindow, 0);
    }
    /// Plays what is left of the day, and the night.
    void endDay() {
        // Kept before the loop, as the steps themselves change the day.
        const int today = career->day[0];
        for (int step = 0; career->day[0] == today; ++step) {
            ASSERT_LT(step, 8);
            const int next = home().property("next").toInt();
            auto& change = career->screen<DayChange>();
            if (next == HomeScreen::NextRace) {
                home().PlayNext();
            } else if (next == HomeScreen::NextDay) {
                change.NextDay();
                if (change.inscriptionPanel()->isOpen()) change.InscriptionsAccepted();
            } else {
                career->ReloadManager();  // nobody has entered the day's race
            }
            engine.advance(3);
            // Called after each step, whether or not it simulated a race, so that an open result
            // does not stand in the way of the next one.
            career->megaSIM->Leave();
        }
    }
};

TEST_F(WholeRaceTest, LeadsFromTheRequestToTheFinalResult) {
    run("UPDATE Finanzas SET Temporada = 100000000 WHERE Indice = 16; UPDATE DailyPrize SET Day = 72;"
        "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = 1, PrimaEtapa = 10, PrimaCarrera = "
        "10,"
        " TiempoContrato = 60, DiaFinContrato = 200 WHERE SponsorCode = 26");  // somebody has to pay for wins
    go(63, 6);
    career->screen<DayChange>().NextDay();
    career->screen<DayChange>().AskInscription(race);
    // Two calls have to bring the calendar to day 65, which the first round below insists on.
    endDay();
    endDay();
    for (int stage = 1; stage <= 5; ++stage) {
        SCOPED_TRACE("stage " + std::to_string(stage));
        ASSERT_EQ(career->day[0], 64 + stage);
        ASSERT_EQ(career->nextRace, race);
        ASSERT_EQ(career->nextStage, stage);
        ride(stage);
        // Once ridden, the race may still be the next one, but not as something to play on the
        // same day.
        EXPECT_NE(career->nextRace == race && home().property("next") == HomeScreen::NextRace, true)
            << "ridden";
        // One row for each stage ridden so far, so none is stored twice or lost overnight.
        EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults WHERE Race = 62").toInt(), stage);
        endDay();
    }
    const QString ownRiders = " FROM Rider WHERE TeamCode = " + QString::number(career->UserData.TeamCode);
    // Eight riders with one race each; counting every stage would give 40.
    EXPECT_EQ(value("SELECT sum(Races)" + ownRiders).toInt(), 8) << "the race counts for its eight riders";
    EXPECT_EQ(value("SELECT count(*)" + ownRiders + " AND StatusType = 62").toInt(), 0)
        << "everybody is free again";
    EXPECT_EQ(value("SELECT Status FROM Fleet WHERE FleetCode = 1").toInt(), 0);
    EXPECT_EQ(log.errors(), QStringList());
}

}  // namespace
