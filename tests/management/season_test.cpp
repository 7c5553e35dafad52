/*
 * Makes sure that the game can be played on by taking nothing but the step it offers. A helper
 * takes one step, and the test repeats it until the day changes, over the first days and over the
 * last ones into the second season. Money and a sponsor are arranged beforehand, so that debts do
 * not stop the days.
 */
#include "career_case.h"
#include "daily_prize.h"
#include "day_change.h"
#include "home_screen.h"
#include "mega_simulator.h"

namespace {

class SeasonTest : public CareerCase {
protected:
    /// Does what the home screen's yellow button offers, and what it leads to.
    void takeNextStep() {
        auto& home = career->screen<HomeScreen>();
        auto& change = career->screen<DayChange>();
        // Open panels come first: the prize is collected and a result left before the home page is
        // asked what is next.
        if (career->screen<DailyPrize>().panel()->isOpen()) career->screen<DailyPrize>().GetDailyPrize();
        if (career->megaSIM->panel()->isOpen()) return career->megaSIM->Leave();
        switch (home.property("next").toInt()) {
            case HomeScreen::NextRace:
                home.PlayNext();
                break;
            case HomeScreen::NextDay:
                change.NextDay();
                if (change.inscriptionPanel()->isOpen()) change.InscriptionsAccepted();
                break;
            case HomeScreen::NextSeason:
                change.SeasonChange();
                break;
            default:
                career->ReloadManager();
        }
        engine.advance(3);
    }
};

/// With nothing but the next step: the first days, and the last ones up to the new season.
TEST_F(SeasonTest, AlwaysHasANextStep) {
    run("UPDATE Finanzas SET Temporada = 100000000 WHERE Indice = 16;"
        "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = 1, AportacionDiaria = 100,"
        " Nivel = 50, DiaFinContrato = 99 WHERE SponsorCode = 26");
    constexpr int mostStepsOfADay = 10;
    constexpr int lastDay = 72;
    for (const auto& [first, last] : {std::pair{1, 5}, {67, lastDay}}) {
        go(first, 6);
        for (int day = first; day <= last; ++day) {
            for (int step = 0; career->day[0] == day; ++step) {
                // Ten steps without a change of day count as being stuck.
                ASSERT_LT(step, mostStepsOfADay) << "day " << day << " has no end";
                takeNextStep();
            }
            // Day 5 is followed by 6, while 72 % 72 + 1 leads back to day 1.
            ASSERT_EQ(career->day[0], day % lastDay + 1);
        }
    }
    EXPECT_EQ(career->season(), 2);
    EXPECT_EQ(value("SELECT Dia FROM Finanzas WHERE Indice = 1").toInt(), 55'555) << "sponsors go on paying";
    EXPECT_EQ(log.errors(), QStringList());
}

}  // namespace
