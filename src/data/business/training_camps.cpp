/*
 * Looks up training camps, and starts or shortens the one that is running. The free functions do
 * the work on an open connection and throw when something is refused; the class methods open the
 * database, and the two that change it put the work in one transaction and answer with a bool. A
 * running camp stands in StageEnCurso and again in Status and StatusDays of its riders and
 * trainer, so a change has to reach all three tables together.
 */
#include "training_camps.h"

#include "camp_days.h"
#include "finance_ledger.h"
#include "number_list.h"

namespace {

constexpr int atCamp = 2;  // `Status` of riders and trainers

}  // namespace

StageItem campPlace(Connection& connection, int campCode) {
    StageItem camp;
    Statement row = connection.query("SELECT * FROM Stage WHERE CodigoStage = ?", campCode);
    if (row.next()) {
        row.into(camp.CodigoStage, camp.NombreStage, camp.Nivel, camp.CosteUnitario, camp.Tipo,
                 camp.Continente, camp.Atributo1, camp.Atributo2, camp.Atributo3);
    }
    return camp;
}

CurrentStageItem runningCamp(Connection& connection) {
    CurrentStageItem camp;
    // Tipo can be NULL, because startCamp copies it with a subquery that finds nothing for a code
    // without a row in Stage.
    Statement rows = connection.query(
        "SELECT CodigoStage, NumeroDias, DiaInicio, DiaFin, Entrenador, Ciclistas, Coste, coalesce(Tipo, 0)"
        " FROM StageEnCurso");
    // Without a row the item keeps its defaults, and startCamp takes a CodigoStage of 0 to mean
    // that no camp is running.
    while (rows.next()) {
        rows.into(camp.CodigoStage, camp.NumeroDias, camp.DiaInicio, camp.DiaFin, camp.Entrenador,
                  camp.Ciclistas, camp.Coste, camp.Tipo);
    }
    return camp;
}

StageItem TrainingCamps::GetStageData(const QString& db, int campCode) {
    Connection connection(db);
    return campPlace(connection, campCode);
}

CurrentStageItem TrainingCamps::GetCurrentStage(const QString& db) {
    Connection connection(db);
    return runningCamp(connection);
}

void startCamp(Connection& connection, const QList<int>& riders, int campCode, int days, int trainerCode,
               int cost, int today) {
    if (riders.isEmpty()) throw Failure("Nobody goes to the camp");
    if (runningCamp(connection).CodigoStage) throw Failure("A camp is running already");
    // The condition on Status is the check itself, so no separate query is needed. A rider who is
    // listed twice fails the second time, as his Status is 2 by then.
    for (const int rider : riders) {
        const int sent =
            connection.run("UPDATE Rider SET Status = ?, StatusDays = ? WHERE RiderCode = ? AND Status = 0",
                           atCamp, days, rider);
        if (sent == 0) throw Failure(QString("Rider %1 can't go to a camp").arg(rider));
    }
    const int sent = connection.run(
        "UPDATE Trainer SET Status = ?, StatusDays = ? WHERE TrainerCode = ? AND Jugador = 1"
        " AND Status <> 1",  // at a race
        atCamp, days, trainerCode);
    if (sent == 0) throw Failure(QString("Trainer %1 can't go to a camp").arg(trainerCode));
    // The values follow the order of the table's columns. Day 10 with 5 days gives an end on day
    // 15.
    connection.run(
        "INSERT INTO StageEnCurso VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7,"
        " (SELECT Tipo FROM Stage WHERE CodigoStage = ?1))",
        campCode, days, today, today + days, trainerCode, encodeList(riders), cost);
}

bool TrainingCamps::StartTrainingCamp(const QString& db, const QList<int>& riders, int campCode, float days,
                                      int trainerCode, int cost, int today) {
    // Rounds to the nearest whole day, so 4.4 becomes 4 and 4.6 becomes 5.
    const int wholeDays = qRound(days);  // the screen's slider gives a real number
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            startCamp(connection, riders, campCode, wholeDays, trainerCode, cost, today);
            bookMoney(connection, Account::trainingCamps, -cost);
        });
    });
}

void shortenCamp(Connection& connection, int campCode, int trainerCode, int remainingDays) {
    const int shortened = connection.run("UPDATE StageEnCurso SET NumeroDias = ? WHERE CodigoStage = ?",
                                         remainingDays, campCode);
    if (shortened == 0) throw Failure(QString("There is no camp %1 to shorten").arg(campCode));
    // Riders are found by their Status and not by the list in StageEnCurso; startCamp refuses a
    // second camp while one is running.
    connection.run("UPDATE Rider SET StatusDays = ? WHERE Status = ?", remainingDays, atCamp);
    connection.run("UPDATE Trainer SET StatusDays = ? WHERE TrainerCode = ?", remainingDays, trainerCode);
}

bool TrainingCamps::AccelerateCamp(const QString& db, int campCode, int trainerCode, int remainingDays) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            shortenCamp(connection, campCode, trainerCode, remainingDays);
        });
    });
}
