#pragma once

#include "business_records.h"
#include "database.h"

/// What a place on the kit (1 to 5) is worth in a season, if the club's level and the sponsor's rate are 100
/// %.
int placeValue(int type);
/// What a sponsor under contract brings each day, as the club's book shows it.
int dailyShare(const SponsorItem& sponsor);

/// Who pays for a place on the kit (types 1 to 5).
class SponsorContracts : public virtual Database {
public:
    int SponsorCount(const QString& db);
    /// Three offers for the place; they stay the same until a contract for it ends.
    QList<SponsorItem> GetSponsors(const QString& db, int type);
    bool ActualizarSponsorsTokens(const QString& db, int sponsorCode, int tokens, int prize);
    /// Signs and books the first payment.
    bool SignSponsorContract(const QString& db, int sponsorCode, int level, int money);
    QList<SponsorItem> LoadContractedSponsors(const QString& db);  ///< throws
    SponsorItem LoadSelectedSponsor(const QString& db, int sponsorCode);
    /// Pays and counts down, once a day: all or nothing. Throws.
    void ActualizarContratoSponsors(const QString& db, int today, int season);
};
