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
    /// Times `work` side by side with the same SQL without the game's data layer, which may add no more than
    /// a tenth.
    void compare(benchmark::State& state, const std::function<void()>& work);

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
