#pragma once

#include "business_records.h"
#include "database.h"

/// What a place on the kit (1 to 5) is worth in a season, at a level and a rate of 100 percent. Throws for
/// others.
int placeValue(int type);
/// What a rate comes to at the club's level, both in percent: one day's for the daily payment, and all days
/// of the contract for the payment at signing and for prizes.
int sponsorMoney(int rate, int level, int type, int days);

/// What the sponsors pay next, when the day ends.
int dailySponsorMoney(Connection& connection);
/// The work of `ActualizarContratoSponsors`, on an open database.
void countDownSponsors(Connection& connection, int today, int season);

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
