#pragma once

#include "database.h"
#include "rider_records.h"

class YouthSquad : public virtual Database {
public:
    /// By surname. `Scouted` tells who is signed (1).
    QList<RiderItem> GetSubSquadData(const QString& db, int teamCode, bool free);
    /// Makes the youth a senior rider of his team, with a contract for this season.
    bool PromoteSubRider(const QString& db, int youthCode, int slot);
    void FireSubRider(const QString& db, int youthCode);                 ///< throws
    void HireScouted(const QString& db, int youthCode, int teamCode);    ///< throws
    void FicharJuvenil(const QString& db, int youthCode, int teamCode);  ///< throws
};
