#pragma once

#include "staff_records.h"

#include <algorithm>
#include <array>

struct PatrocinadorMaterialItem;

/// What research has made of one of the club's bikes.
struct BikeParts {
    bool isOpen;                ///< the contract's quality includes the bike
    std::array<int, 3> levels;  ///< of frame, gears and wheels, 0 to 5 each
    int researched;             ///< the part under research, 1 to 3; 0 for none
    int daysLeft;
    int researcher;  ///< the mechanic's code
    int days = 10;   ///< that the research takes in all

    double progress() const { return researched ? 1 - 1.0 * daysLeft / std::max(days, daysLeft) : 0; }
    int total() const { return levels[0] + levels[1] + levels[2]; }
};

/// How good a mechanic is at research, and how many days he needs for a part. If it is his speciality, each
/// degree adds as much to his rating as his card says.
int researchScore(const MechanicItem& mechanic);
int researchDays(const MechanicItem& mechanic);
/// Whether he would be done before the season and with it the maker's contract ends.
bool isResearchInTime(const MechanicItem& mechanic, int today);

/// The standard, the mountain and the time-trial bike, out of their maker's record. The club's mechanics tell
/// how long each research takes.
std::array<BikeParts, 3> bikeParts(const PatrocinadorMaterialItem& maker,
                                   const QList<MechanicItem>& mechanics);
