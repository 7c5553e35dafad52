#pragma once

#include "save_records.h"

#include <optional>

class Connection;

/// What the list of careers shows of a career: its club, its manager and its day.
///
/// **A career is right about itself.** Its file holds this row, without the number of its place, so that it
/// is at home wherever it is copied to; the names in it are those of its team and its manager. The list
/// repeats the row, and knows by itself only the place and when the career was opened last. Whatever changes
/// the row does so in the career, through `Database::changeCareer`, which hands it on to the list in the same
/// transaction. When the game starts and when a career is opened, the list takes it over once more: the file
/// may be an older one that was put back, or the list damaged.
class CareerRow {
public:
    /// Of an open career, in the place that `listed` describes. A career from before there were such rows is
    /// taken as it is listed; if the list has lost it, its club, its manager and its last night tell. Nothing
    /// if the career was never finished being made. Throws if it can't be read.
    static std::optional<CareerRow> read(Connection& career, const GameDataItem& listed);

    bool isInCareer() const { return isInCareer_; }  ///< false for one from before there were such rows
    /// Whether career and list say the same, and nothing in it needs mending.
    bool isRight() const;
    void toCareer(Connection& career) const;
    /// Tells whether the list had it otherwise. `list` is the name that it is attached by.
    bool toList(Connection& connection, const char* list = "main") const;

private:
    GameDataItem row_;
    GameDataItem listed_;
    bool isInCareer_ = false;
};
