/*
 * Brings a career to a moment in or after a race and returns its manager, so that the screen for
 * that moment can be drawn. The results come from stages simulated on the tour, or for the
 * season's standings from SQL that writes computed totals. The helpers do the preparation, and the
 * public functions add the choice of stage, table or tab. Where a SeededRandom is declared, it
 * comes before its RandomScope and outlives it, and the same results come out on each run.
 * Simulated stages need engine time between them, which is why SimulateStage and advance
 * alternate.
 */
#include "sample_races.h"

#include "begun_career.h"
#include "day_phase.h"
#include "mega_simulator.h"
#include "race_classification_screen.h"
#include "random.h"
#include "sqlite_control.h"
#include "standings_screen.h"

namespace {

constexpr int tour = 32;

/// The first stages of a tour are simulated for the player's team.
Manager* simulate(Engine& engine, int stages) {
    Career career(engine);
    career.enter(tour);
    // Time passes before each stage and not after the last one, so the callers advance the engine
    // once more to let the last result appear.
    for (int stage = 1; stage <= stages; ++stage) {
        engine.advance(1);
        career->SimulateStage(MegaSimulator::playersRace, tour, stage);
    }
    return career.manager();
}

// Opens the season's standings on day 24 with totals that are already in the database, without
// simulating a race for them.
StandingsScreen& standings(Engine& engine) {
    const Career career(engine);
    // The totals follow from the codes. Team 1 gets 67 * 40 = 2680 points and team 40 gets 67. A
    // rider with Average 70 and code 10 gets 840 - 640 - 40 = 160, and max keeps weak riders from
    // falling below 0. The AND gives 0 or 1, so a rider above 75 has one stage win unless his code
    // is divisible by 3.
    Connection(career->db())
        .run(
            "UPDATE Team SET Points = 67 * (41 - TeamCode), StageWins = TeamCode * 7 % 5,"
            " RaceWins = TeamCode % 3;"
            "UPDATE Rider SET Points = max(0, Average * 12 - 640 - RiderCode * 13 % 90), Scouted = RiderCode "
            "% 2,"
            " StageWins = Average > 75 AND RiderCode % 3, RaceWins = Average > 78");
    career.goTo(24, DayPhase::racesOver);
    auto& standings = career->screen<StandingsScreen>();
    standings.OpenClassification();
    return standings;
}

// Five stages are ridden whatever `stage` is, so 5 opens the last result and 6 a stage without
// one.
RaceClassificationScreen& classification(Engine& engine, int stage) {
    SeededRandom random(3);
    const RandomScope scope(random);
    Career career(engine);
    career.enter(tour);
    for (int ridden = 1; ridden <= 5; ++ridden) {
        career->SimulateStage(MegaSimulator::playersRace, tour, ridden);
        engine.advance(1);
    }
    career.goTo(30, DayPhase::racesOver);
    // Changed after the five stages, which were thus simulated for the team that the career began
    // with.
    career->UserData.TeamCode = 3;  // a team that finishes in front
    auto& classification = career->screen<RaceClassificationScreen>();
    classification.OpenClasButton(tour, stage);
    return classification;
}

}  // namespace

QObject* sampleQuickResult(Engine& engine) {
    SeededRandom random(3);
    const RandomScope scope(random);
    Manager* manager = simulate(engine, 5);
    engine.advance(1);
    return manager;
}

QObject* sampleStageCutOff(Engine& engine) {
    Manager* manager = simulate(engine, 1);
    engine.advance(1);
    manager->SimulateStage(MegaSimulator::recovery, tour, 2);
    engine.advance(1);
    return manager;
}

/// The player's three best riders can't be beaten.
static void strengthenTeam(Career& career) {
    // The subquery takes the three highest averages of the player's team, and the other riders
    // keep their values. Both callers run this before they enter the tour.
    Connection(career->db())
        .run(
            "UPDATE RiderStats SET Contra = 99, Llano = 99, AltaMontana = 99, Descenso = 99, Sprint = 99"
            " WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = ? ORDER BY Average DESC LIMIT "
            "3)",
            career->UserData.TeamCode);
}

QObject* sampleStageWon(Engine& engine) {
    SeededRandom random(3);
    const RandomScope scope(random);
    Career career(engine);
    strengthenTeam(career);
    career.enter(tour);
    for (int stage = 1; stage <= 3; ++stage) {
        career->SimulateStage(MegaSimulator::playersRace, tour, stage);
        engine.advance(1);
    }
    return career.manager();
}

QObject* sampleRaceWon(Engine& engine) {
    SeededRandom random(3);
    const RandomScope scope(random);
    Career career(engine);
    strengthenTeam(career);
    // NOT IN spares the player's whole team, so his riders outside the best three keep their own
    // abilities, while all other teams drop to 40 in these four.
    Connection(career->db())
        .run(
            "UPDATE RiderStats SET Llano = 40, AltaMontana = 40, MediaMontana = 40, Contra = 40 WHERE"
            " RiderCode NOT IN (SELECT RiderCode FROM Rider WHERE TeamCode = ?)",
            career->UserData.TeamCode);
    career.enter(tour);
    // The number of stages and the first day are read from the database, so the loop rides the
    // whole race.
    const FullRaceItem facts = career->sqLite->GetRace(career->db(), tour);
    for (int stage = 1; stage <= facts.Stages; ++stage) {
        career->SimulateStage(MegaSimulator::playersRace, tour, stage);
        engine.advance(1);
    }
    career->megaSIM->Leave();
    // The last day of the race: with 21 stages from day 100 on, this is day 120.
    career.goTo(facts.StartDate + facts.Stages - 1, 6);
    return career.manager();
}

QObject* sampleOthersResult(Engine& engine) {
    SeededRandom random(3);
    const RandomScope scope(random);
    Career career(engine);
    career.enter(tour);
    const int team = career->UserData.TeamCode;
    // Takes the team out of the race after the tour was entered, and sets its riders' Status to 0.
    // Both statements share the one bound value ?1.
    Connection(career->db())
        .run("DELETE FROM RaceRegister WHERE TeamCode = ?1; UPDATE Rider SET Status = 0 WHERE TeamCode = ?1",
             team);
    career->SimulateStage(MegaSimulator::othersRace, tour, 1);
    engine.advance(1);
    return career.manager();
}

QObject* sampleTeamStandings(Engine& engine) { return standings(engine).manager; }

QObject* sampleRiderStandings(Engine& engine) {
    StandingsScreen& screen = standings(engine);
    screen.SwitchClasType(StandingsScreen::Riders);
    return screen.manager;
}

QObject* sampleSecondDivision(Engine& engine) {
    StandingsScreen& screen = standings(engine);
    screen.SwitchClasCat(2);
    return screen.manager;
}

QObject* sampleStageClassification(Engine& engine) { return classification(engine, 5).manager; }

QObject* sampleGeneralClassification(Engine& engine) {
    RaceClassificationScreen& screen = classification(engine, 5);
    screen.SelectClasType(RaceList::General);
    return screen.manager;
}

QObject* sampleStageToCome(Engine& engine) { return classification(engine, 6).manager; }
