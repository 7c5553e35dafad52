/*
 * Keeps the real-time training slots, one row of Training for each team type, in step with the
 * Training mark in the table of riders or youths. Starting and changing status write both places
 * in one text; clearing touches only the slot. The free functions work on a caller's connection,
 * the class methods on a database name.
 */
#include "training_slots.h"

#include "timed_slots.h"

namespace {

// Every type other than 1 counts as youth.
QString squadOf(int teamType) { return teamType == 1 ? "Rider" : "Juvenil"; }

QString slotQuery(int teamType) { return QString("SELECT * FROM Training WHERE Code = %1").arg(teamType); }

}  // namespace

TrainItem trainingSlot(Connection& connection, int teamType) {
    TrainItem training;
    readTimedSlot(connection, slotQuery(teamType), training);
    return training;
}

void clearTrainingSlot(Connection& connection, int teamType) {
    connection.run(QString("UPDATE Training SET %1 WHERE Code = ?").arg(emptySlot), teamType);
}

void leaveTraining(Connection& connection, int teamType, int riderCode) {
    // Codes are compared first so that another rider's training isn't ended by this one's leaving.
    if (trainingSlot(connection, teamType).RiderCode == riderCode) clearTrainingSlot(connection, teamType);
}

TrainItem TrainingSlots::GetCurrentTraining(const QString& db, int teamType) {
    TrainItem training;
    readTimedSlot(db, slotQuery(teamType), training);
    return training;
}

bool TrainingSlots::StartTraining(const QString& db, int teamType, int trainingType, int riderCode, int day) {
    const QString sql =
        "UPDATE %1 SET Training = 1 WHERE RiderCode = %2; "
        "UPDATE Training SET RiderCode = %2, Status = 1, Type = %3, DbDay = %4, %5 WHERE Code = %6;";
    // Each arg call fills the lowest marker left, so the calls must keep the order of the numbers.
    // The rider's code goes into both statements.
    return runLogged(db, sql.arg(squadOf(teamType))
                             .arg(riderCode)
                             .arg(trainingType)
                             .arg(day)
                             .arg(startColumns(deviceTime()))
                             .arg(teamType));
}

bool TrainingSlots::ChangeTrainingStatus(const QString& db, int teamType, int status, int riderCode) {
    const QString sql =
        "UPDATE %1 SET Training = %2 WHERE RiderCode = %3; "
        "UPDATE Training SET Status = %2 WHERE Code = %4 AND RiderCode = %3;";
    // The slot changes only if this rider holds it, whereas his own mark takes the status in
    // either case.
    return runLogged(db, sql.arg(squadOf(teamType)).arg(status).arg(riderCode).arg(teamType));
}
