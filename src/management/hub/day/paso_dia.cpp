/*
 * Works out what headquarters' next button does and carries it out. CargarActual goes through the
 * day's phases, closes those without a race left to ride, and stops at a race to resume, a race to
 * offer, or the night. It leaves its answer in `next_`, which siguienteEstado acts on: a race is
 * simulated, blocked for want of riders, bikes or a fleet, or handed over to the scene before the
 * start. While `isRaceRunning_` is set a simulation is under way; StartMio clears it when the
 * scene has read the day again.
 */
#include "paso_dia.h"

#include "day_phase.h"
#include "hand_over.h"
#include "home_screen.h"
#include "hub_steps.h"
#include "loading_canvas.h"
#include "mega_simulator.h"
#include "preferences.h"
#include "race_entry_screen.h"
#include "race_registration.h"
#include "ridden_stage.h"
#include "sqlite_control.h"
#include "stage_results.h"

namespace {

constexpr int firstRaceDay = 3;    // of a season
constexpr int fewRiders = 7;       // with fewer, a club that can't start is told so
constexpr double coverTime = 0.5;  // s

}  // namespace

void PasoDia::StartMio() {
    // Taken once only, while it is still all zeros, so that noteFailure names the day on which the
    // scene began even if the day has changed since.
    if (opened_[0] == 0) opened_ = manager->day;
    isRaceRunning_ = false;
    // On days 1 and 2 a phase within a race isn't resumed by itself. The button stays at Nothing,
    // and pressing it leads to CargarActual.
    const bool isNewCareer = manager->day[0] < firstRaceDay && DayPhase::isInRace(manager->day[1]);
    if (!isNewCareer) return CargarActual();
    next_ = HomeScreen::Nothing;
    emit nextChanged();
}

void PasoDia::CargarActual() {
    while (manager->day[1] < DayPhase::racesOver) {
        const auto [race, stage] = manager->raceToday(DayPhase::categoryOf(manager->day[1]));
        // A lambda, so that the database is asked only when there is a race and it isn't being
        // resumed.
        const auto isRidden = [&] {
            Connection connection(manager->db());
            return isStageStored(connection, manager->season(), race, stage);
        };
        // Has to be tested before `isRidden`: a game that ended at the result has its stage stored
        // already, but must still be resumed, not skipped.
        if (race != 0 &&
            DayPhase::isInRace(manager->day[1])) {  // the game has ended on the way, or at the result
            isRaceRunning_ = true;
            emit nextChanged();
            return manager->resumeStage(race, stage);
        }
        if (race == 0 || isRidden()) {
            if (!endPhase()) return;
        } else {
            return GetNextRaceData(race, stage);
        }
    }
    // All categories are done. Only the night is left, and on the last day it leads into the next
    // season.
    next_ = manager->dayOfSeason() == manager->lastDay() ? HomeScreen::NextSeason : HomeScreen::NextDay;
    emit nextChanged();
}

// Success needs a phase that was stored and has also moved on when read back. Without the second
// test the loop in CargarActual could go round forever on the same phase.
bool PasoDia::endPhase() {
    const int phase = manager->day[1];
    const bool isStored = manager->sqLite->EndRacePhase(gameID(), DayPhase::categoryOf(phase));
    manager->readDay();
    if (isStored && manager->day[1] > phase) return true;
    next_ = HomeScreen::Nothing;  // its button tries again
    emit nextChanged();
    manager->tellFailure();
    return false;
}

void PasoDia::GetNextRaceData(int race, int stage) {
    coming_.load(*manager, race, stage);
    const QList<std::array<int, 2>> others = findOtherRaces();
    // The club rides this race unless it is among those to be simulated.
    ridesToday_ = !others.contains(std::array{race, stage});
    otherRaces_ = static_cast<int>(others.size());
    next_ = HomeScreen::NextRace;
    emit nextChanged();
}

QList<std::array<int, 2>> PasoDia::findOtherRaces() const {
    QList<std::array<int, 2>> others;
    Connection connection(manager->db());
    // Two phases on is the same point of the next category, so each category from the present one
    // on is asked for its race once.
    for (int phase = manager->day[1]; phase < DayPhase::racesOver; phase += 2) {
        const auto [race, stage] = manager->raceToday(DayPhase::categoryOf(phase));
        if (race == 0 || isStageStored(connection, manager->season(), race, stage)) continue;
        // Being registered isn't enough: a race in which the club has no riders is simulated with
        // the others.
        const bool isOwn = isPlayerRegistered(connection, race) && hasRidersIn(*manager, race, stage);
        if (!isOwn) others.append({race, stage});
    }
    return others;
}

QString PasoDia::ProximoEstado() const {
    if (isRaceRunning_) return categoryTag(DayPhase::categoryOf(manager->day[1])) + " en ejecucion";
    switch (next_) {
        case HomeScreen::NextRace:
            return QString("%1-%2").arg(manager->nextRace).arg(manager->nextStage);
        case HomeScreen::NextDay:
        case HomeScreen::NextSeason:
            return "Pasar el dia";
        default:
            return "0-0";
    }
}

void PasoDia::siguienteEstado() {
    if (manager->stepsLocked()) return;
    manager->SafeLockButtons();
    // Read again before deciding, so that the step starts from the stored day.
    manager->readDay();
    // Whatever isn't a race to start is worked out anew. This is also how a phase that couldn't be
    // stored gets its second try.
    if (next_ != HomeScreen::NextRace) return CargarActual();
    const int race = manager->nextRace;
    const int stage = manager->nextStage;
    if (!ridesToday_) return simulate(MegaSimulator::othersRace, race, stage);
    // Asked at the first stage only; from stage 2 on the race goes ahead without this check.
    if (stage == 1 && !CumpleRequisitos()) return raceBlock_.open();
    if (manager->loadingCanvas) manager->loadingCanvas->panel()->open();
    // The wait gives the cover time to close over the page before the scene is loaded.
    after(coverTime, &PasoDia::StartSelectedGameDelayed);
}

void PasoDia::StartSelectedGameDelayed() {
    // Must come before the scene is loaded, which needs to know its race and stage.
    handOverStage(engine(), manager->nextRace, manager->nextStage);
    engine().loadScene(preRaceScene);
}

void PasoDia::SimularCarrerasNoDisputadas() {
    if (manager->stepsLocked() || isRaceRunning_ || next_ != HomeScreen::NextRace) return;
    manager->SafeLockButtons();
    // The list is complete before the first simulation starts, so results that are stored
    // meanwhile can't change what the loop goes through.
    for (const auto& [race, stage] : findOtherRaces()) simulate(MegaSimulator::othersRaces, race, stage);
}

void PasoDia::simulate(int simulationType, int race, int stage) {
    // Set and announced first, so the page shows a running race from the start and
    // SimularCarrerasNoDisputadas refuses a second press.
    isRaceRunning_ = true;
    emit nextChanged();
    manager->SimulateStage(simulationType, race, stage);
}

// What a race asks of the club

int PasoDia::ridersNeeded() const { return hubEntryRules.leastFor(manager->nextRace); }

// Fills in what the panel tells as well as giving the answer, so it has to run before `raceBlock_`
// opens.
bool PasoDia::CumpleRequisitos() {
    const auto riders =
        static_cast<int>(std::count_if(manager->squadList.begin(), manager->squadList.end(),
                                       [](const RiderItem& rider) { return rider.Status.Status == 0; }));
    const bool hasBikes = Connection(manager->db())
                              .value("SELECT count(*) FROM SponsorsMaterial WHERE Seleccionado > 0")
                              .toInt();
    const QList<FleetItem> fleets = manager->sqLite->FleetBasicData(manager->db());
    const auto isHired = [](const FleetItem& fleet) { return fleet.Contract != 0; };
    const bool hasFleet = std::any_of(fleets.begin(), fleets.end(), [&](const FleetItem& fleet) {
        return isHired(fleet) && fleet.Status == 0;
    });
    // −1 says that a fleet is ready. Otherwise it is the number hired: 0 means that the club has
    // none, 2 that it has two but neither can go.
    hiredFleets_ = hasFleet ? -1 : static_cast<int>(std::count_if(fleets.begin(), fleets.end(), isHired));
    // What is told and what decides are separate: with 6 free riders the panel names them, but
    // they hold up the start only if the race needs more than 6.
    freeRiders_ = riders >= fewRiders ? -1 : riders;
    lacksBikes_ = !hasBikes;
    emit blocked();
    return hasFleet && hasBikes && riders >= ridersNeeded();
}

void PasoDia::Renunciar() {
    if (!raceBlock_.isOpen()) return;
    // If the withdrawal fails, the panel stays open and nothing is simulated.
    if (!coming_.withdraw(*manager)) return;
    raceBlock_.close();
    simulate(MegaSimulator::othersRace, manager->nextRace, manager->nextStage);
}

// The night

bool PasoDia::isLongInTheRed() const {
    const FinanzasItem account = manager->account(Account::balance);
    // In the balance account `Semana` is compared as a count of days. The limit itself is still
    // allowed; only a day more holds the club up, and only while the balance is below zero.
    return account.Temporada < 0 && account.Semana > mostDaysInTheRed;
}

void PasoDia::ShowDebts() {
    emit blocked();
    negativeBlock_.open();
}

// Opens the panel with the debts as well as answering, so the player sees why the night doesn't
// begin.
bool PasoDia::isHeldUp() {
    if (!isLongInTheRed()) return false;
    ShowDebts();
    return true;
}

void PasoDia::noteProgress(int steps) {
    // Each game has its own entry, and the change of season one apart: game 12 writes to
    // "LastActSeason12" or "LastAct12". A 0 marks the end.
    engine().preferences().set((isSeason() ? "LastActSeason" : "LastAct") + QString::number(gameID()), steps);
}

void PasoDia::noteFailure(const QString& failure) {
    Preferences& preferences = engine().preferences();
    const QString key = "ErrorLog" + QString::number(gameID());
    // Adds to the earlier failures instead of replacing them. In a scene opened on day 45 in phase
    // 2, the new line starts with "Day:45-2".
    preferences.set(
        key, preferences.text(key) + QString("\n Day:%1-%2 ").arg(opened_[0]).arg(opened_[1]) + failure);
}

Panel* PasoDia::transitionPanel() {
    return manager->loadingCanvas ? manager->loadingCanvas->panel() : nullptr;
}

void PasoDia::RemoteRecoverActualizacionesTemporada(int step) {
    // The steps are repeated before the reload, so that the manager reads their results.
    repeatSeasonSteps(*manager->sqLite, gameID(), step);
    ReloadThisSameStatus();
}

#include "moc_paso_dia.cpp"
