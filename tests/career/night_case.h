#pragma once

#include "career_change.h"
#include "small_world.h"

#include <gtest/gtest.h>

/// A small world with the player's club, for tests of the work that the night does.
class NightCase : public testing::Test {
protected:
    NightCase() { database.paths[0] = world.db; }

    CareerDay day(int number) { return {database, number, 1, club}; }
    /// Runs a step's work on the world.
    template <class Work>
    void run(Work work) {
        inTransaction(world.db, work);
    }
    double condition(int rider) {
        return world.real("SELECT Condition FROM Rider WHERE RiderCode = " + QString::number(rider));
    }

    SmallWorld world;
    const int club = world.addTeam({.isPlayer = true});
    SQLiteControl database;
};
