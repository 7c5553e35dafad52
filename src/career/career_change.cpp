/*
 * Runs a list of steps on a save's database and keeps count of those done, so that the work can go
 * on after a break. The constructor chooses the list by front end and by whether the season ends,
 * and reads the count. `doNextStep` is called until `isReady`, and only then `finish` moves the
 * save to its new day.
 */
#include "career_change.h"

#include "career_steps.h"
#include "hub_steps.h"
#include "log.h"

namespace {

CareerDay todayIn(SQLiteControl& database, int slot, bool autoMerch) {
    const auto [day, phase, season] = database.GetDay(slot);
    if (day == 0) throw Failure(QString("There is no career in slot %1").arg(slot));
    Connection connection(database.paths[0]);
    return {database, day, season, playerTeam(connection), autoMerch};
}

const QList<CareerChange::Step>& stepsOutOf(const CareerDay& today) {
    Connection connection(today.database.paths[0]);
    const bool isSeason = today.day == CareerChange::lastDay;
    if (frontEnd(connection) == FrontEnd::hub) return isSeason ? hubSeasonSteps : hubNightSteps;
    return isSeason ? seasonSteps : daySteps;
}

int stepsDoneOn(const CareerDay& today) {
    Connection connection(today.database.paths[0]);
    // The mark counts only for its own season and day; one left from the day before doesn't match.
    return connection
        .value("SELECT Step FROM CareerProgress WHERE Season = ? AND Day = ?", today.season, today.day)
        .toInt();
}

}  // namespace

// The order of the members matters: `steps_` and `done_` are found from `today_`. A night that is
// already partly marked goes on step by step.
CareerChange::CareerChange(SQLiteControl& database, int slot, bool autoMerch)
    : slot_(slot),
      today_(todayIn(database, slot, autoMerch)),
      steps_(stepsOutOf(today_)),
      done_(stepsDoneOn(today_)),
      isOneByOne_(isSeason() || done_ > 0) {
    database.nextDay = today_.day + 1;
    database.currentSeason = today_.season;
}

void CareerChange::mark(Connection& connection, int done) const {
    connection.run("DELETE FROM CareerProgress; INSERT INTO CareerProgress VALUES (?, ?, ?)", today_.season,
                   today_.day, done);
}

void CareerChange::doStepsUpTo(int end) {
    inTransaction(today_.database.paths[0], [&](Connection& connection) {
        for (int step = done_; step < end; ++step) steps_[step].work(connection, today_);
        mark(connection, end);
    });
    // Moved on only after the transaction has gone through; if it throws, `done_` still names the
    // first step that isn't stored.
    done_ = end;
}

std::optional<QString> CareerChange::doNextStep() {
    const QList<DeferredSql> waiting = today_.database.SuperShitSQL;  // copied only if a step takes from it
    const int failuresBefore = StorageFailure::count();
    const auto failure = failureOf([&] { doStepsUpTo(isOneByOne_ ? done_ + 1 : steps()); });
    if (!failure) return {};
    // A step may have passed it on as another error.
    const bool isStorageAtFault = StorageFailure::count() != failuresBefore;
    // The rollback restores the database, but not this list in memory. If a single step is left
    // out for good, the list stays as that step left it.
    if (isStorageAtFault || !isOneByOne_) today_.database.SuperShitSQL = waiting;  // for the next try
    if (isStorageAtFault) throw StorageFailure(*failure);
    // The whole night was rolled back, so it starts again from the same step, now one at a time.
    // The call repeats itself once at most, as the flag stays set.
    if (!isOneByOne_) {
        isOneByOne_ = true;
        return doNextStep();
    }
    const Step& step = steps_[done_];
    Log::error(QString("Step %1 of day %2: ").arg(done_ + 1).arg(today_.day) + *failure);
    // The failed step is marked as done, so that a restart doesn't run into it again.
    inTransaction(today_.database.paths[0], [&](Connection& connection) { mark(connection, done_ + 1); });
    ++done_;
    return step.name + QString(": ") + *failure;
}

void CareerChange::finish() {
    SQLiteControl& database = today_.database;
    const QString& db = database.paths[0];
    database.UpdateHitosAcumulados(db);
    if (isSeason()) {
        Log::write("Season updates completed " + QString::number(done_));
        database.Vacuum(db);
    }
    // The day moves last. If that fails, the mark still has all steps as done, and a new
    // `CareerChange` is ready at once.
    const bool hasBegun = isSeason() ? database.ChangeSeason(slot_) : database.ChangeDay(slot_);
    if (!hasBegun) throw Failure("The new day could not be stored");
}
