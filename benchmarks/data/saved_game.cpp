/*
 * Builds a career in a temporary folder and times work on it against the bare SQL of that work.
 * The constructor creates the save, fills it and copies both databases aside. A comparison first
 * records the work's statements, then lets the work and its replay take turns, each from the
 * restored copies if a statement writes. Only the game's turn counts as the benchmark's time; the
 * replay's goes into the ratio.
 */
#include "saved_game.h"

#include "compared_times.h"
#include "database_copy.h"
#include "league_setup.h"
#include "plain_sql.h"
#include "processor_time.h"
#include "quick_folder.h"
#include "random.h"

#include <QCoreApplication>

namespace {

constexpr int riders = 1500;
constexpr int squad = 30;

double secondsOf(const std::function<void()>& work) {
    const double begin = processorTime();
    work();
    return processorTime() - begin;
}

// Repeats the models in turn until there are 1,500 riders, then moves free ones into the club:
// with 22 in its squad, LIMIT 30 - 22 takes 8.
void fillWorld(Connection& connection, const QList<RiderItem>& models, int club) {
    for (int i = static_cast<int>(models.size()); i < riders; ++i) {
        RiderItem rider = models[i % models.size()];
        rider.TeamCode = TeamCodes::freePool;
        insertRider(connection, rider, 0);
    }
    connection.run(
        "UPDATE Rider SET TeamCode = ?1 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 1000"
        " LIMIT ?2 - (SELECT count(*) FROM Rider WHERE TeamCode = ?1))",
        club, squad);
}

}  // namespace

SavedGame::SavedGame()
    : folder_(quickFolder()),
      engine_(folder_.path(), QCoreApplication::applicationDirPath() + "/../package"),
      database(*engine_.create<SQLiteControl>()),
      db("URI=file:" + folder_.path() + "/Slot1.DB") {
    database.DuplicateDBforPlaying(1, 0, {});
    club = database.GetTeamData(db)[20].Code;
    SeleccionarEquipo(database, club);
    database.CreateTableHitos(db);
    const QList<RiderItem> models = database.GetRiderData(db, -1, false);
    inTransaction(db, [&](Connection& connection) { fillWorld(connection, models, club); });
    saveState();
}

void SavedGame::saveState() {
    for (const QString name : {"/Slot1.DB", "/Main.DB"}) {
        copyDatabase(folder_.path() + name, folder_.path() + name + ".before");
    }
}

void SavedGame::restore() {
    for (const QString name : {"/Slot1.DB", "/Main.DB"}) {
        copyDatabase(folder_.path() + name + ".before", folder_.path() + name);
    }
}

void SavedGame::compare(benchmark::State& state, const std::function<void()>& work) {
    const auto play = [&] {
        // The replay has fixed values, so the timed work must draw as it did when it was recorded.
        SeededRandom chance(1);  // the same draws in each run
        const RandomScope scope(chance);
        work();
    };
    PlainSql plainSql(play);
    const auto begin = [&] {
        if (plainSql.isReadOnly()) return;
        // The replay's connections must not stay open on files that are about to be replaced.
        plainSql.close();
        restore();
    };
    ComparedTimes times;
    for (auto _ : state) {
        begin();
        const double seconds = secondsOf(play);
        begin();
        times.add(seconds, secondsOf([&] { plainSql.run(); }));
        state.SetIterationTime(seconds);
    }
    times.report(state, "the work by hand");
    if (!log_.errors().isEmpty()) state.SkipWithError(qPrintable(log_.errors().first()));
}
