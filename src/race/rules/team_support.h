#pragma once

#include "race_records.h"
#include "rider_records.h"

#include <array>

class SQLiteControl;

/// What the player's team brings along for its riders.
struct TeamSupport {
    SelectedBike bike;
    float mechanic = 1;               ///< a factor on what they can do
    std::array<int, 2> bonuses = {};  ///< 1 to 7; other numbers bring nothing

    /// A factor on what a stage costs its riders: the time-trial bike spares them.
    float fatigueBonus() const { return bike.Code == 3 ? 0.95F : 1; }
};

/// Marks the player's team among those of a race, and gives what it brings along by the stage's orders.
/// Without orders it rides its standard bike.
TeamSupport supportOf(SQLiteControl& sqLite, QList<RaceTeamItem>& teams, int playerTeam,
                      const QList<StrategyItem>& orders);

/// Other teams' morale at the start: good with everybody, or as the career has it.
enum class RivalsMorale { good, stored };

/// A rider on the morning of a stage: the player's has his bonuses.
void startDay(RiderItem& rider, bool isPlayer, const TeamSupport& support,
              RivalsMorale rivals = RivalsMorale::good);

/// A factor on what riding costs, for one who is tired in a block of the season.
float tirednessFactor(const StatusItem& status, int block);

/// What morale, form and tiredness leave of a rider's abilities in a block of the season: around 1.
float shapeOf(const StatusItem& status, int block);
