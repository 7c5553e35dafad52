#include "saved_game.h"

#include "database_copy.h"
#include "hand_connection.h"
#include "league_setup.h"
#include "plain_sql.h"
#include "random.h"

#include <QCoreApplication>

#include <chrono>

namespace {

constexpr int riders = 1500;
constexpr int squad = 30;
constexpr double slowest = 1.5;  // times the work by hand

double secondsOf(const std::function<void()>& work) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

double median(std::vector<double> values) {
    const auto middle = values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2);
    std::nth_element(values.begin(), middle, values.end());
    return *middle;
}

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
    : folder_("/dev/shm/dossard-XXXXXX"),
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

void SavedGame::compare(benchmark::State& state, const std::function<void()>& work,
                        const std::function<void(sqlite3*)>& byHand) {
    const auto play = [&] {
        SeededRandom chance(1);  // the same draws in each run
        const RandomScope scope(chance);
        work();
    };
    PlainSql plainSql(play);
    HandConnection slot((folder_.path() + "/Slot1.DB").toStdString());
    const auto playByHand = [&] { byHand ? byHand(slot.get()) : plainSql.run(); };
    const auto begin = [&] {
        if (plainSql.isReadOnly()) return;
        slot.close();
        plainSql.close();
        restore();
    };
    std::vector<double> game;
    std::vector<double> hand;
    for (auto _ : state) {
        begin();
        game.push_back(secondsOf(play));
        begin();
        hand.push_back(secondsOf(playByHand));
        state.SetIterationTime(game.back());
    }
    const double times = median(game) / median(hand);
    state.counters["by_hand_ms"] = median(hand) * 1000;
    state.counters["times"] = times;
    if (times > slowest) state.SkipWithError((std::to_string(times) + " times the work by hand").c_str());
    if (!log_.errors().isEmpty()) state.SkipWithError(qPrintable(log_.errors().first()));
}
