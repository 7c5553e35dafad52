/*
 * Takes the career from one day or season to the next. A request passes the checks for phase, debt
 * and, on ordinary days, open race entries; then a cover closes and, after a delay, a coroutine
 * does the stored steps of the change between frames. The open cover is also the guard:
 * canLeaveDay() refuses while it is open, so a second press starts no second night. At the end the
 * management scene is loaded anew, while a failure to store swaps the cover for a panel from which
 * TryAgain() resumes.
 */
#include "day_change.h"

#include "career_change.h"
#include "day_phase.h"
#include "entry_decisions.h"
#include "hand_over.h"
#include "home_screen.h"
#include "loading_canvas.h"
#include "preferences.h"
#include "result_lines.h"
#include "stage_results.h"

#include <QElapsedTimer>

namespace {

constexpr double coverTime = 0.5;  // s until the cover has closed
constexpr int longestWork = 20;    // ms of real time in a frame: short nights need one, long ones keep moving
constexpr int reloadingShare = 9;  // the new scene takes a ninth of the time that the steps take

bool isOpen(const OpenRace& row) { return row.entry == 0; }

}  // namespace

void DayChange::start() {
    if (!canLeaveDay()) return;
    // Built only to ask whether steps were already done; ChangeDay() builds its own with the
    // player's real setting. No steps done means that no change was interrupted.
    const CareerChange change(*manager->sqLite, manager->UserData.gameID, false);
    if (change.stepsDone() == 0) return;
    changeTween_.open();
    after(coverTime, &DayChange::DelayChangeDay);
}

bool DayChange::canLeaveDay() const {
    return manager->day[1] == DayPhase::racesOver && !changeTween_.isOpen();
}

bool DayChange::isSeason() const { return manager->dayOfSeason() == CareerChange::lastDay; }
int DayChange::from() const { return isSeason() ? manager->season() : manager->dayOfSeason(); }

WonRace DayChange::wonToday() const {
    const int today = manager->dayOfSeason();
    Connection connection(manager->db());
    const FullRaceItem* won = nullptr;
    QList<StageResultLine> result;
    for (const FullRaceItem& race : manager->races) {
        // A race that starts on day 10 with 5 stages ends on day 10 + 5 - 1 = 14.
        const bool endsToday = race.StartDate + race.Stages - 1 == today;
        // A lower category number is the bigger race. Of two wins in the same category the later
        // in the list is kept.
        if (!endsToday || (won && won->Category < race.Category)) continue;
        if (!isStageStored(connection, manager->season(), race.RaceCode, race.Stages)) continue;
        const QList<StageResultLine> lines =
            resultLines(RaceList::General, race,
                        resultsWithNames(*manager->sqLite, race.RaceCode, manager->UserData.gameID),
                        race.Stages, manager->UserData.TeamCode);
        if (lines.isEmpty() || !lines[0].isOwn) continue;
        won = &race;
        result = lines;
    }
    if (!won) return {};
    return {.race = won->Name,
            .country = won->Country,
            .rider = result[0].name,
            .hasJersey = won->Stages > 1,
            .podium = podiumOf(*manager->sqLite, result)};
}

// The last question

void DayChange::NextDay() {
    if (!canLeaveDay() || isSeason()) return;
    manager->SafeLockButtons();
    if (isHeldUp()) return;
    FillInscriptions(manager->sqLite->obtenerCarrerasParaInscribir(manager->db(), manager->dayOfSeason()));
    // Only entries still open hold the player back; requested or decided ones don't.
    if (std::ranges::none_of(races_.list(), isOpen)) {
        changeTween_.open();
        after(coverTime, &DayChange::DelayChangeDay);
    } else {
        OpenInscriptionTween();
    }
}

bool DayChange::isHeldUp() {
    if (manager->balance() >= 0) return false;
    manager->screen<HomeScreen>().OpenRed();
    return true;
}

void DayChange::FillInscriptions(const QList<FullRaceItem>& races) {
    QList<OpenRace> rows;
    for (const FullRaceItem& race : races) {
        if (!invitesDivision(race.Category, manager->clubItem.Category)) continue;
        rows.append({race.RaceCode, race.Name, race.Estado, race.Category});
    }
    races_.set(rows);
}

void DayChange::AskInscription(int race) {
    const auto isIt = [&](const OpenRace& row) { return row.code == race && isOpen(row); };
    if (std::ranges::none_of(races_.list(), isIt)) return;
    if (!manager->sqLite->solicitarCarrera(manager->db(), race)) manager->tellFailure();
    // Filled again even after a failure, so the rows show what the database holds.
    FillInscriptions(manager->sqLite->obtenerCarrerasParaInscribir(manager->db(), manager->dayOfSeason()));
    manager->refreshHome();  // which tells how the entry stands
}

void DayChange::InscriptionsAccepted() {
    if (!inscriptionTween_.isOpen() || !canLeaveDay()) return;
    manager->SuperLock();
    changeTween_.open();
    after(coverTime, &DayChange::DelayChangeDay);
}

void DayChange::SeasonChange() {
    if (!canLeaveDay() || !isSeason()) return;
    manager->SafeLockButtons();
    if (isHeldUp()) return;
    changeTween_.open();
    after(coverTime, &DayChange::DelayChangeSeason);
}

// The night's work

void DayChange::DelayChangeDay() { run(ChangeDay()); }
void DayChange::DelayChangeSeason() { run(ChangeSeason()); }

Task DayChange::ChangeDay() {
    std::optional<CareerChange> change;
    const auto begin = [&] {
        const bool autoMerch = engine().preferences().integer("AutoMerch") == 1;
        change.emplace(*manager->sqLite, manager->UserData.gameID, autoMerch);
    };
    // The change is built inside failureOf() so that a failure here, too, ends in the panel for
    // trying again.
    if (!stored(failureOf(begin))) co_return;
    // With 90 steps the total is 90 + 90 / 9 = 100: the bar stands at 90 when the steps are done,
    // and the rest is left for the new scene.
    totalActions = change->steps() + change->steps() / reloadingShare;
    QElapsedTimer sinceFrame;
    sinceFrame.start();
    while (!change->isReady()) {
        std::optional<QString> failure;
        // There are two kinds of failure: one thrown by the step ends the night's work here, while
        // one returned by it is only noted and the loop goes on.
        if (!stored(failureOf([&] { failure = change->doNextStep(); }))) co_return;
        if (failure) noteFailure(*failure);
        dayProgress = change->stepsDone();
        noteProgress(dayProgress);
        emit progressed();
        // Steps run on within one frame until 20 ms have passed; then a frame is awaited and the
        // clock starts again.
        if (sinceFrame.elapsed() < longestWork) continue;
        co_await nextFrame();
        sinceFrame.restart();
    }
    if (!stored(failureOf([&] { change->finish(); }))) co_return;
    noteEnd();
    if (manager->loadingCanvas) manager->loadingCanvas->panel()->open();
    engine().loadScene(managementScene);
}

void DayChange::TryAgain() {
    if (!failedTween_.isOpen()) return;
    failedTween_.close();
    changeTween_.open();
    // Serves a change of season as well, since ChangeSeason() runs the same work.
    after(coverTime, &DayChange::DelayChangeDay);
}

Task DayChange::ChangeSeason() { return ChangeDay(); }  // the last day leads into the next season

void DayChange::noteProgress(int steps) {
    engine().preferences().set("LastAct" + QString::number(manager->UserData.gameID), steps);
}

// Closing the cover before opening the panel also lets canLeaveDay() agree again. A false result
// means that the caller has to stop.
bool DayChange::stored(const std::optional<QString>& failure) {
    if (!failure) return true;
    Log::error(*failure);
    changeTween_.close();
    failedTween_.open();
    return false;
}

#include "moc_day_change.cpp"
