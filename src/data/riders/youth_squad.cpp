/*
 * Lists the youths of a team and moves them in and out of the squad: signing marks a Juvenil row,
 * release deletes it, and promotion rebuilds it as a senior rider with a contract. The free
 * functions do the work on a connection that the caller has open, and the methods run them in a
 * transaction. Both ways out of the squad first take the youth off his training, which is booked
 * under his youth code.
 */
#include "youth_squad.h"

#include "log.h"
#include "milestone_counters.h"
#include "rider_readers.h"
#include "rider_writers.h"
#include "save_slots.h"
#include "skills.h"
#include "training_slots.h"

namespace {

constexpr int youthTraining = 2;

// Lifts the time trial skill and its potential to the least value, leaving higher ones alone. The
// rider is read back after that, so that the new averages are worked out from the lifted skills.
void keepUpAgainstTheClock(Connection& connection, int riderCode) {
    connection.run(
        "UPDATE RiderStats SET Contra = max(Contra, ?1), ContraPot = max(ContraPot, ?1) WHERE RiderCode = ?2",
        leastAgainstTheClock, riderCode);
    RiderItem rider = findRider(connection, riderCode);
    updateRatings(rider);
    connection.run("UPDATE Rider SET Average = ?, AveragePot = ? WHERE RiderCode = ?", rider.Average,
                   rider.AveragePot, riderCode);
}

/// Moves a youth with his skills to the seniors, where he gets a new code and his first contract.
void moveToSeniors(Connection& connection, int youthCode, int season, int seasons) {
    // NULL lets SQLite give out the new code. The join needs the youth in both tables; if either
    // row is missing, nothing is inserted and the exception below stops the move before anything
    // is deleted.
    const int found = connection.run(R"(
        INSERT INTO RiderStats
        SELECT NULL, Resistencia, ResistenciaPot, Recuperacion, RecuperacionPot, MediaMontana,
               MediaMontanaPot, Llano, LlanoPot, Contra, ContraPot, AltaMontana, AltaMontanaPot, Paves,
               PavesPot, Descenso, DescensoPot, Sprint, SprintPot, Explosividad, ExplosividadPot, Lealtad,
               Profesionalidad, Ambicion, Caidas, Enfermedad, Lesion, Calor, Lluvia, Frio
        FROM JuvenilStats INNER JOIN Juvenil USING (RiderCode) WHERE RiderCode = ?)",
                                     youthCode);
    if (!found) throw Failure(QString("There is no youth %1").arg(youthCode));
    // This must be read before the next insert, as Rider and RiderContract use the same code as
    // the skills.
    const int code = connection.lastInsertedCode();
    // The numbered parameters let the four statements share one list of values: ?1 is the new
    // code, ?2 the youth's, ?3 the first season, ?4 the salary and ?5 the number of seasons. The
    // youth's rows are deleted last because the first statement copies from them.
    connection.run(R"(
        INSERT INTO Rider
        SELECT ?1, Name, Surname, Alias, Age, Country, Region, TeamCode, Height, Weight, Face, Spec, Average,
               AveragePot, Status, StatusType, StatusDays, Condition, Morale, Satisfaction,
               '80!90!100!90!80!70!80!90!100!90!80!70!80!90', '0!0!0!0!0!0!0!0!0!0!0!0!0!0', 0, Points,
               Races, Stages, RaceWins, StageWins, MountainWins, PointWins, YoungWins, Tour, Giro, Vuelta,
               Contratado
        FROM Juvenil WHERE RiderCode = ?2;
        INSERT INTO RiderContract VALUES (?1, 1, ?5, ?3, ?4, 0, 0, 0, 0, 0);
        DELETE FROM JuvenilStats WHERE RiderCode = ?2;
        DELETE FROM Juvenil WHERE RiderCode = ?2;)",
                   code, youthCode, season, promotedSalary, seasons);
    keepUpAgainstTheClock(connection, code);
}

}  // namespace

QList<RiderItem> YouthSquad::GetSubSquadData(const QString& db, int teamCode, bool free) {
    QList<RiderItem> youths;
    attempt([&] {
        Connection connection(db);
        const QString available = free ? " AND Status = 0" : "";
        Statement rows = connection.query(
            "SELECT * FROM Juvenil INNER JOIN JuvenilStats ON JuvenilStats.RiderCode = Juvenil.RiderCode"
            " WHERE TeamCode = ?" +
                available + " ORDER BY Surname",
            teamCode);
        while (rows.next()) youths.append(readYouth(rows, static_cast<int>(youths.size())));
    });
    return youths;
}

void promoteYouth(Connection& connection, int youthCode, int season, int seasons) {
    // Training and age both depend on the youth code, so they are dealt with before the move
    // deletes his row.
    leaveTraining(connection, youthTraining, youthCode);
    const int age = connection.value("SELECT Age FROM Juvenil WHERE RiderCode = ?", youthCode).toInt();
    moveToSeniors(connection, youthCode, season, seasons);
    // Counted only once the move has succeeded. A youth of 18 still counts, one of 19 doesn't.
    if (age <= 18) countMilestone(connection, Milestone::under18Promoted, 1);
}

bool YouthSquad::PromoteSubRider(const QString& db, int youthCode, int slot) {
    const auto failure = failureOf([&] {
        // The season comes from the main database, by save slot, while the youth is in the save's
        // own.
        Connection catalogue(mainDBPath);
        const int season = seasonOf(catalogue, slot);
        inTransaction(db, [&](Connection& connection) { promoteYouth(connection, youthCode, season); });
    });
    return succeeded(failure, "PromoteSubRider: ");
}

bool releaseYouth(Connection& connection, int youthCode) {
    leaveTraining(connection, youthTraining, youthCode);
    const QString sql =
        "DELETE FROM Juvenil WHERE RiderCode = ?1; DELETE FROM JuvenilStats WHERE RiderCode = ?1";
    return connection.run(sql, youthCode) > 0;
}

bool YouthSquad::FireSubRider(const QString& db, int youthCode) {
    return inTransaction(db, [&](Connection& connection) { return releaseYouth(connection, youthCode); });
}

// The condition on Contratado makes a second signing change no row and give false, so a signed
// youth can't be taken over by another team.
bool hireYouth(Connection& connection, int youthCode, int teamCode) {
    const QString sql =
        "UPDATE Juvenil SET Contratado = 1, TeamCode = ? WHERE RiderCode = ? AND Contratado <> 1";
    return connection.run(sql, teamCode, youthCode) > 0;
}

bool YouthSquad::HireScouted(const QString& db, int youthCode, int teamCode) {
    return inTransaction(db,
                         [&](Connection& connection) { return hireYouth(connection, youthCode, teamCode); });
}

bool YouthSquad::FicharJuvenil(const QString& db, int youthCode, int teamCode) {
    return HireScouted(db, youthCode, teamCode);
}
