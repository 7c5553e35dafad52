#pragma once

#include "engine.h"
#include "log.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <benchmark/benchmark.h>

/// A career in the shipped world, as large as they get: 1,500 riders, 30 of them in the player's squad. It
/// lies in memory, so that no disk is measured.
class SavedGame {
public:
    SavedGame();

    /// What each run begins with: the save as it is now.
    void saveState();
    /// Times `work` side by side with what does the same `byHand`, or else with the same SQL without the
    /// game's data layer. It must not be more than half as slow again.
    void compare(benchmark::State& state, const std::function<void()>& work,
                 const std::function<void(sqlite3*)>& byHand = {});

private:
    void restore();

    LogCapture log_;
    QTemporaryDir folder_;
    Engine engine_;

public:
    SQLiteControl& database;
    const QString db;
    int club = 0;  ///< the player's team
};
