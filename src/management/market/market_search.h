#pragma once

#include "transfer_market.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// How a rider must be bound to be found.
namespace MarketContract {
Q_NAMESPACE
QML_ELEMENT

enum Kind {
    AnyContract,
    WithoutTeam,
    LongContract,  ///< more than this season
    LastSeason,
};
Q_ENUM_NS(Kind)
}  // namespace MarketContract

/// What the player looks for on the transfer market. Ages and averages include both ends, as they are shown:
/// without decimals.
struct MarketSearch {
    int minAge = 20;
    int maxAge = 25;
    int minAverage = 70;
    int maxAverage = 80;
    int status = MarketContract::AnyContract;
    int speciality = 0;         ///< 0 for any
    int country = 0;            ///< 0 for the whole world
    int day = lastSeasonTalks;  ///< before it, the last season of a contract is one like the others
    QList<int> without;         ///< riders whom the player doesn't want to see

    /// Finds them, the best first, for `GetFreeRiders` if they are without a team, else for
    /// `GetTeamedRiders`. Nobody of the player's own team, and nobody who has signed for the next season.
    QString sql(int ownTeam) const;
};
