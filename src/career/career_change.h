#pragma once

#include "day_phase.h"
#include "sqlite_control.h"

/// The day that ends, for the work that leads out of it.
struct CareerDay {
    SQLiteControl& database;
    int day = 0;  ///< 1 to 72
    int season = 0;
    int team = 0;            ///< the player's
    bool autoMerch = false;  ///< new merchandise is made by itself
};

/// Leads a save from one day to the next, or from the last one into the next season. It needs no screen:
///
///     CareerChange change(sqLite, slot, true);
///     while (!change.isReady()) change.doNextStep();
///     change.finish();
///
/// What is stored is stored together with the mark that it is done. Whatever ends the game in between, the
/// next `CareerChange` goes on behind the last finished step.
class CareerChange {
public:
    static constexpr int lastDay = daysOfSeason;
    struct Step {
        template <class Work>
        Step(Work work, const char* name = "") : work(work), name(name) {}

        void (*work)(Connection&, const CareerDay&);
        const char* name;  ///< in reports of faults
    };

    /// Of the slot whose database is in play.
    CareerChange(SQLiteControl& database, int slot, bool autoMerch);

    bool isSeason() const { return today_.day == lastDay; }
    int steps() const { return static_cast<int>(steps_.size()); }
    int stepsDone() const { return done_; }
    bool isReady() const { return done_ >= steps(); }

    /// A season's steps are stored one by one. A night is short: its steps are stored together, since a phone
    /// takes longer to store than to work, unless one of them fails. An error leaves out its own step only,
    /// and is given with the step's name. Throws if the storage fails, as on a full disk; then nothing is
    /// done, and it can be tried again.
    std::optional<QString> doNextStep();
    /// Begins the new day or season. Throws if that can't be stored; the steps stay done.
    void finish();

private:
    void mark(Connection& connection, int done) const;
    void doStepsUpTo(int end);

    const int slot_;
    const CareerDay today_;
    const QList<Step>& steps_;
    int done_;
    bool isOneByOne_;
};
