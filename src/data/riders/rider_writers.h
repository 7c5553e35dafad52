#pragma once

#include "database.h"
#include "rider_records.h"

/// Everybody may train again on the new day. What still runs, or waits to be collected, is lost.
void resetTraining(Connection& connection);
/// Rounded to a whole number. Throws.
void setSatisfaction(Connection& connection, int riderCode, float satisfaction);

/// Works out anew what his skills and their potentials come to.
void updateRatings(RiderItem& rider);

/// Changes single riders. The results tell whether it was stored; a code that no rider has is no failure.
class RiderWriters : public virtual Database {
public:
    /// Stores what the editor can change, and works out both ratings anew, in the record too.
    bool UpdateRiderData(const QString& db, RiderItem& rider);
    bool UpdateRiderFace(const QString& db, int riderCode, const QString& face);
    bool DeleteRider(const QString& db, int riderCode);
    /// Counts as a season's plan that was made.
    bool UpdateForm(const QString& db, const QString& form, const QString& tiredness, int riderCode);
    bool ResetTraining(const QString& db);
    bool UpdateTraining(const QString& db, int riderCode, int training);
    bool UpdateTrainingJuvenil(const QString& db, int riderCode, int training);
    /// Racing is type 1, with the race's code.
    bool BlockRider(const QString& db, int riderCode, int raceCode, int days, int type);
    bool UnBlockRider(const QString& db, int riderCode);
    bool UpdateSatisfaction(const QString& db, int riderCode, float satisfaction);
};
