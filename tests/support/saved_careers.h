#pragma once

#include "small_world.h"

/// Saves as the game makes them, in a small world: careers in slots 1 and 2 on their second day, slots 3 and
/// 4 free, and a player's own database 3.
class SavedCareers {
public:
    SavedCareers();

    /// Puts a fresh copy of the saves into a folder.
    void copyTo(const QString& folder) const;

private:
    SmallWorld world_;
    const QString saves_ = world_.folder + "/saves";

public:
    const QString package = world_.folder + "/package";  ///< what the game ships with
};
