#pragma once

#include "database.h"

/// The date of each save: season, day 1 to 72, and phase of the day. Nobody checks the range here.
class GameDate : public virtual Database {
public:
    bool ChangeDay(int slot);     ///< to phase 0 of the next day
    bool ChangeSeason(int slot);  ///< to phase 0 of the next season's first day
    bool IncreaseStatus(int slot);
    /// The day's race of this category (3, 2 or 1, in this order) is over: whatever comes after it is next,
    /// if the day isn't there already.
    bool EndRacePhase(int slot, int category);
    /// Does `work` on the slot's career and moves on from `phase` to the next one, as a whole or not at all.
    /// Throws, also if the day is in another phase.
    void leavePhase(const QString& db, int slot, int phase, const std::function<void(Connection&)>& work);
    bool SetStatus(int status, int slot);
    bool BackToDay(int slot, int day, int status);
    /// Back to day 1; refreshes the date that messages get, to zeros without such a slot.
    bool RepairSlot(int slot);
};
