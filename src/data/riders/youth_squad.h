#pragma once

#include "database.h"
#include "rider_records.h"

constexpr int lastYouthAge = 22;       ///< who gets older leaves the youth squad
constexpr int promotedSalary = 70000;  ///< of a youth who becomes a senior rider
/// What a youth earns in a season: under 18 half as much as under 23.
constexpr int youthWage(int age) { return age < 19 ? 35000 : 70000; }

/// Makes a youth a senior rider of his team. His contract runs for `seasons`, of which `season` is the first.
/// Throws if there is no such youth.
void promoteYouth(Connection& connection, int youthCode, int season, int seasons = 1);
bool releaseYouth(Connection& connection, int youthCode);  ///< false if there is no such youth
/// False if nobody of this code waits to be signed.
bool hireYouth(Connection& connection, int youthCode, int teamCode);

class YouthSquad : public virtual Database {
public:
    /// By surname. `Scouted` tells who is signed (1).
    QList<RiderItem> GetSubSquadData(const QString& db, int teamCode, bool free);
    bool PromoteSubRider(const QString& db, int youthCode, int slot);

    // They throw if they can't store it, and give false if there was nobody to fire or to sign.

    bool FireSubRider(const QString& db, int youthCode);
    bool HireScouted(const QString& db, int youthCode, int teamCode);
    bool FicharJuvenil(const QString& db, int youthCode, int teamCode);
};
