/*
 * Stores changes to riders, their skills and their contracts. Simple changes go through `store`;
 * steps that must succeed together share a transaction, and their exceptions become a result of
 * false. `resetTraining` and `setSatisfaction` work on an open connection and let errors out, so a
 * caller can make them part of its own work. Training is set separately for riders and youths, but
 * `resetTraining` clears both.
 */
#include "rider_writers.h"

#include "log.h"
#include "milestone_counters.h"
#include "name_lookups.h"
#include "numbers.h"
#include "rating_weights.h"
#include "timed_slots.h"

namespace {

constexpr auto storeIdentity =
    "UPDATE Rider SET Name = ?, Surname = ?, Age = ?, Country = ?, Region = ?, Face = ?, Spec = ?, Average = "
    "?,"
    " AveragePot = ? WHERE RiderCode = ?;";
// The order is that of the values in `UpdateRiderData`: each of ten skills before its potential,
// then nine single traits, 29 in all, and the rider's code last. A column moved here must move
// there too, as values are bound by place.
constexpr auto storeStats =
    "UPDATE RiderStats SET Resistencia = ?, ResistenciaPot = ?, Recuperacion = ?, RecuperacionPot = ?,"
    " MediaMontana = ?, MediaMontanaPot = ?, Llano = ?, LlanoPot = ?, Contra = ?, ContraPot = ?,"
    " AltaMontana = ?, AltaMontanaPot = ?, Paves = ?, PavesPot = ?, Descenso = ?, DescensoPot = ?,"
    " Sprint = ?, SprintPot = ?, Explosividad = ?, ExplosividadPot = ?, Lealtad = ?, Profesionalidad = ?,"
    " Ambicion = ?, Caidas = ?, Enfermedad = ?, Lesion = ?, Calor = ?, Lluvia = ?, Frio = ?"
    " WHERE RiderCode = ?;";

constexpr auto storeContract = "UPDATE RiderContract SET Role = ?, Seasons = ? WHERE RiderCode = ?;";

}  // namespace

void updateRatings(RiderItem& rider) {
    // Without a speciality from 1 to 9 both ratings stay as they are.
    if (rider.Spec < 1 || rider.Spec > 9) return;
    // Fractions are cut off, not rounded: 74.9 becomes 74.
    rider.Average = static_cast<float>(std::trunc(ratingOf(rider.Stats, rider.Spec)));
    rider.AveragePot = static_cast<float>(std::trunc(potentialRatingOf(rider.Stats, rider.Spec)));
}

bool RiderWriters::UpdateRiderData(const QString& db, RiderItem& rider) {
    // Happens before anything is stored, so the caller's record has its new ratings even if the
    // storing then fails.
    updateRatings(rider);
    const StatItem& stats = rider.Stats;
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            connection.run(storeIdentity, rider.Name, rider.Surname, rider.Age, rider.Country,
                           regionIn(connection, rider.Country, rider.Region), rider.Face, rider.Spec,
                           rider.Average, rider.AveragePot, rider.RiderCode);
            connection.run(storeStats, stats.Resistencia, stats.ResistenciaPot, stats.Recuperacion,
                           stats.RecuperacionPot, stats.MediaMontana, stats.MediaMontanaPot, stats.Llano,
                           stats.LlanoPot, stats.Contra, stats.ContraPot, stats.AltaMontana,
                           stats.AltaMontanaPot, stats.Paves, stats.PavesPot, stats.Descenso,
                           stats.DescensoPot, stats.Sprint, stats.SprintPot, stats.Explosividad,
                           stats.ExplosividadPot, stats.Lealtad, stats.Profesionalidad, stats.Ambicion,
                           stats.Caidas, stats.Enfermedad, stats.Lesion, stats.Calor, stats.Lluvia,
                           stats.Frio, rider.RiderCode);
            // Only role and seasons are written; salary, bonus and goals of the contract stay as
            // stored.
            connection.run(storeContract, rider.Contract.Role, rider.Contract.Seasons, rider.RiderCode);
        });
    });
    if (failure) Log::error(*failure + ";  " + storeIdentity + storeStats + storeContract);
    return !failure;
}

bool RiderWriters::UpdateRiderFace(const QString& db, int riderCode, const QString& face) {
    return succeeded(store(db, "UPDATE Rider SET Face = ? WHERE RiderCode = ?", face, riderCode));
}

bool RiderWriters::DeleteRider(const QString& db, int riderCode) {
    // All three statements share ?1, so the code is given once.
    return succeeded(
        store(db,
              "DELETE FROM Rider WHERE RiderCode = ?1; DELETE FROM RiderStats WHERE RiderCode = ?1;"
              " DELETE FROM RiderContract WHERE RiderCode = ?1",
              riderCode));
}

bool RiderWriters::UpdateForm(const QString& db, const QString& form, const QString& tiredness,
                              int riderCode) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            connection.run("UPDATE Rider SET Form = ?, Tiredness = ? WHERE RiderCode = ?", form, tiredness,
                           riderCode);
            // In the same transaction as the plan, so a plan that isn't stored isn't counted.
            countMilestone(connection, Milestone::formPlanned, 1);
        });
    });
}

void resetTraining(Connection& connection) {
    // The conditions leave alone the riders and youths who have no training. The last statement
    // has no condition and so covers every row of `Training`.
    connection.run(QString("UPDATE Rider SET Training = 0 WHERE Training <> 0;"
                           "UPDATE Juvenil SET Training = 0 WHERE Training <> 0;"
                           "UPDATE Training SET %1")
                       .arg(emptySlot));
}

bool RiderWriters::ResetTraining(const QString& db) {
    return attempt([&] { inTransaction(db, resetTraining); });
}

bool RiderWriters::UpdateTraining(const QString& db, int riderCode, int training) {
    return succeeded(store(db, "UPDATE Rider SET Training = ? WHERE RiderCode = ?", training, riderCode));
}

bool RiderWriters::UpdateTrainingJuvenil(const QString& db, int riderCode, int training) {
    return succeeded(store(db, "UPDATE Juvenil SET Training = ? WHERE RiderCode = ?", training, riderCode));
}

bool RiderWriters::BlockRider(const QString& db, int riderCode, int raceCode, int days, int type) {
    // `raceCode` goes into `StatusType`, where `GetRaceRiders` looks for it together with status
    // 1. Whatever status the rider had before is overwritten.
    return succeeded(store(db,
                           "UPDATE Rider SET Status = ?, StatusType = ?, StatusDays = ? WHERE RiderCode = ?",
                           type, raceCode, days, riderCode));
}

bool RiderWriters::UnBlockRider(const QString& db, int riderCode) {
    // Status 0 is what makes him free for `GetRiderData`.
    return BlockRider(db, riderCode, 0, 0, 0);
}

void setSatisfaction(Connection& connection, int riderCode, float satisfaction) {
    // Halves go to the even neighbour: 72.5 is stored as 72, and 73.5 as 74.
    connection.run("UPDATE Rider SET Satisfaction = ? WHERE RiderCode = ?",
                   Numbers::roundHalfEven(satisfaction), riderCode);
}

bool RiderWriters::UpdateSatisfaction(const QString& db, int riderCode, float satisfaction) {
    return attempt([&] {
        Connection connection(db);
        setSatisfaction(connection, riderCode, satisfaction);
    });
}
