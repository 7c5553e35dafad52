/*
 * Manages two vehicle lines: hiring and improving them, sending them to races, applying what they
 * do for riders there, and paying for them. Fleet has a line's contract, whereabouts and remaining
 * days, while Transporte has the steps of each range, with a pair of columns per line for the
 * hired range and the steps made. findStep links the two by looking up a line's current or next
 * step. The free functions work on an open connection, and the class methods open one and mostly
 * turn failures into a bool or an empty result.
 */
#include "vehicle_fleet.h"

#include "club_deals.h"
#include "finance_ledger.h"
#include "log.h"
#include "milestone_counters.h"
#include "race_calendar.h"
#include "save_slots.h"
#include "team_store.h"
#include "vehicle_effects.h"

namespace {

constexpr std::array lines = {1, 2};

// Of the steps in the range that a line has: the last one that it has made, and the first one that it hasn't.
constexpr auto currentStep = "MejorasRealizadas%1 = 1 ORDER BY NumeroMejora DESC";
constexpr auto nextStep = "MejorasRealizadas%1 = 0 ORDER BY NumeroMejora";

/// A statement in which "%1" stands for the line, as some columns have it in their names.
QString on(int line, const QString& statement) {
    // The number becomes part of column names, which can't be bound as values, so it is checked
    // before it enters the statement. One call of arg fills every "%1" in it.
    if (line != 1 && line != 2) throw Failure(QString("There is no vehicle line %1").arg(line));
    return statement.arg(line);
}

TransporteItem readStep(const Statement& row) {
    TransporteItem step;
    // Relies on the order of the columns in Transporte, since the queries that lead here select
    // all of them with "*".
    row.into(step.Transporte1, step.Transporte2, step.Gama, step.NumeroMejora, step.MejoraRealizada1,
             step.MejoraRealizada2, step.PrecioCompra, step.Recuperacion, step.Fatiga, step.Moral,
             step.Satisfaccion);
    return step;
}

std::optional<TransporteItem> findStep(Connection& connection, int line, const QString& which) {
    Statement row = connection.query(
        on(line, "SELECT * FROM Transporte WHERE Transporte%1 <> 0 AND Gama = Transporte%1 AND " + which +
                     " LIMIT 1"));
    if (!row.next()) return {};
    return readStep(row);
}

/// One step for each line; a failure leaves out its line only.
std::array<std::optional<TransporteItem>, 2> stepOfEachLine(const QString& db, const QString& which) {
    std::array<std::optional<TransporteItem>, 2> steps;
    for (const int line : lines) {
        attempt([&] {
            Connection connection(db);
            steps[line - 1] = findStep(connection, line, which);
        });
    }
    return steps;
}

void readLine(Connection& connection, int line, FleetItem& fleet) {
    Statement row = connection.query("SELECT * FROM Fleet WHERE FleetCode = ? AND Contract > 0", line);
    if (!row.next()) return;
    row.into(fleet.FleetCode, fleet.Contract, fleet.Status, fleet.StatusType, fleet.StatusDays, fleet.Cost);
    // StatusType is a race's code only while Status is 1.
    if (fleet.Status == 1) fleet.StatusName = raceName(connection, fleet.StatusType);
    if (const auto step = findStep(connection, line, currentStep)) {
        fleet.Recovery = step->Recuperacion;
        fleet.Tiredness = step->Fatiga;
        fleet.Morale = step->Moral;
        fleet.Satisfaction = step->Satisfaccion;
    }
}

/// What a day with the line's vehicles costs.
int dailyPrice(Connection& connection, int line) {
    // The dearest step made sets the price; steps aren't added up. With steps made at 100 and 150,
    // a day costs 150. Without any, max gives NULL, which becomes 0.
    return connection
        .value(on(line,
                  "SELECT coalesce(max(PrecioCompra), 0) FROM Transporte"
                  " WHERE Gama = Transporte%1 AND MejorasRealizadas%1 = 1"))
        .toInt();
}

}  // namespace

// Contract is a level here and goes up by one, whereas CerrarTratoTransporte stores a range in it.
// The new daily cost replaces the old one. Nothing here stops at level 10, but vehicleEffects
// treats higher levels as 10.
void improveFleet(Connection& connection, int line, int dailyCost) {
    const int improved = connection.run(
        "UPDATE Fleet SET Contract = Contract + 1, Cost = ? WHERE FleetCode = ?", dailyCost, line);
    if (improved == 0) throw Failure(QString("There is no vehicle line %1").arg(line));
}

QList<FleetItem> VehicleFleet::FleetBasicData(const QString& db) {
    // Sized beforehand, so that a line that fails or has no contract still has its place, with
    // default values.
    QList<FleetItem> fleets(lines.size());
    for (const int line : lines) {
        attempt([&] {
            Connection connection(db);
            readLine(connection, line, fleets[line - 1]);
        });
    }
    return fleets;
}

bool VehicleFleet::ImproveFleet(const QString& db, int line, int cost) {
    return attempt([&] {
        Connection connection(db);
        improveFleet(connection, line, cost);
    });
}

void blockFleet(Connection& connection, int line, int raceCode, int days, int type) {
    // The values are put into the text, and not bound, so that the log shows the statement as it
    // runs.
    const QString block =
        QString("UPDATE Fleet SET Status = %1, StatusType = %2, StatusDays = %3 WHERE FleetCode = %4")
            .arg(type)
            .arg(raceCode)
            .arg(days)
            .arg(line);
    Log::write(block);
    connection.run(block);
}

bool VehicleFleet::BlockFleet(const QString& db, int line, int raceCode, int days, int type) {
    return attempt([&] {
        Connection connection(db);
        blockFleet(connection, line, raceCode, days, type);
    });
}

void countDownFleets(Connection& connection) {
    // The order matters: a line with 1 day left drops to 0 and is freed in the same call, while
    // one with 3 days goes to 2 and stays away.
    connection.run(
        "UPDATE Fleet SET StatusDays = StatusDays - 1 WHERE StatusDays > 0;"
        "UPDATE Fleet SET Status = 0, StatusType = 0 WHERE StatusDays <= 0");
}

void VehicleFleet::ActualizarDisponibilidadFrentes(const QString& db) { inTransaction(db, countDownFleets); }

QList<std::array<int, 2>> VehicleFleet::ObtenerRepercusionesFrentes(const QString& db) {
    QList<std::array<int, 2>> recoveries;
    // If a failure comes halfway, the lines gathered before it are still returned.
    attempt([&] {
        Connection connection(db);
        Statement away = connection.query("SELECT FleetCode, StatusType FROM Fleet WHERE StatusType <> 0");
        while (away.next()) {
            const auto step = findStep(connection, away.integer(0), currentStep);
            if (step) recoveries.append({away.integer(1), step->Recuperacion});
        }
    });
    return recoveries;
}

int fleetRecoveryAt(Connection& connection, int raceCode) {
    const int line =
        connection
            .value("SELECT coalesce(max(FleetCode), 0) FROM Fleet WHERE Status = 1 AND StatusType = ?",
                   raceCode)
            .toInt();
    if (line == 0) return 0;
    const auto step = findStep(connection, line, currentStep);
    return step ? step->Recuperacion : 0;
}

int dailyFleetCost(Connection& connection) { return dailyPrice(connection, 1) + dailyPrice(connection, 2); }

void payFleets(Connection& connection) {
    payForToday(connection, Account::fleetAndMaterial, dailyFleetCost(connection));
}

void VehicleFleet::PagarFrentes(const QString& db) { inTransaction(db, payFleets); }

QList<VehiclesAtRace> vehiclesAtRaces(Connection& connection) {
    // At headquarters a line has a range and its steps, at the desk a level.
    const bool hasSteps = frontEnd(connection) == FrontEnd::hub;
    QList<VehiclesAtRace> all;
    Statement away = connection.query(
        "SELECT FleetCode, StatusType, Contract FROM Fleet WHERE Status = 1 ORDER BY FleetCode");
    while (away.next()) {
        const int race = away.integer(1);
        // Contract is read as a level only at the desk. Level 4 gives 10 percent less fatigue and
        // 5 percent more satisfaction, and levels give no morale. At headquarters a line without a
        // step made is left out.
        if (!hasSteps) {
            const VehicleEffects effects = vehicleEffects(away.integer(2));
            all.append({race, effects.fatigue, 0, effects.satisfaction});
        } else if (const auto step = findStep(connection, away.integer(0), currentStep)) {
            all.append({race, step->Fatiga, step->Moral, step->Satisfaccion});
        }
    }
    return all;
}

void enjoyVehicles(Connection& connection) {
    const int team = playerTeam(connection);
    for (const VehiclesAtRace& vehicles : vehiclesAtRaces(connection)) {
        // StatusDays of 1 marks the last day of a race; after the count-down it would be 0 and
        // nobody would match. The inner min stops a gain at 100, so 95 + 10 gives 100, and the
        // outer max keeps a value that is already higher from being lowered. Riders gain twice if
        // both lines were at their race.
        connection.run(
            "UPDATE Rider SET Morale = max(Morale, min(100, Morale + ?3)),"
            " Satisfaction = max(Satisfaction, min(100, Satisfaction + ?4))"
            " WHERE TeamCode = ?1 AND Status = 1 AND StatusDays = 1 AND StatusType = ?2",
            team, vehicles.raceCode, vehicles.morale, vehicles.satisfaction);
    }
}

QList<TransporteItem> VehicleFleet::GetTransportesParaContratar(const QString& db) {
    QList<TransporteItem> ranges;
    Connection connection(db);
    // Step 0 is where a range begins, so it stands for the range on offer.
    Statement rows = connection.query("SELECT * FROM Transporte WHERE NumeroMejora = 0");
    while (rows.next()) ranges.append(readStep(rows));
    return ranges;
}

std::array<std::optional<TransporteItem>, 2> VehicleFleet::GetTransportesContratados(const QString& db) {
    return stepOfEachLine(db, currentStep);
}

std::array<std::optional<TransporteItem>, 2> VehicleFleet::GetSiguienteMejora(const QString& db) {
    return stepOfEachLine(db, nextStep);
}

bool VehicleFleet::CerrarTratoTransporte(const QString& db, int line, int range) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            // Writes the range to all rows and clears the line's steps, because findStep compares
            // Transporte%1 with Gama within a single row. Steps made under an earlier contract are
            // lost. If the range turns out not to exist, the failure below undoes this too.
            connection.run(on(line, "UPDATE Transporte SET Transporte%1 = ?, MejorasRealizadas%1 = 0"),
                           range);
            const int begun = connection.run(
                on(line, "UPDATE Transporte SET MejorasRealizadas%1 = 1 WHERE NumeroMejora = 0 AND Gama = ?"),
                range);
            if (begun == 0) throw Failure(QString("There is no range %1").arg(range));
            connection.run("UPDATE Fleet SET Contract = ? WHERE FleetCode = ?", range, line);
            countMilestone(connection, Milestone::vehicleHired, 1);
        });
    });
}

bool VehicleFleet::MejorarTransporte(const QString& db, int line) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            // The lowest step not yet made is next, so steps are made in turn. A line without a
            // contract finds none and fails as well.
            const auto step = findStep(connection, line, nextStep);
            if (!step) throw Failure(QString("Vehicle line %1 can't get any better").arg(line));
            // Only the flag changes and no money is booked here; dailyPrice takes the new step
            // into account from now on.
            connection.run(
                on(line, "UPDATE Transporte SET MejorasRealizadas%1 = 1 WHERE Gama = ? AND NumeroMejora = ?"),
                step->Gama, step->NumeroMejora);
        });
    });
}

// Gives what the steps made so far cost a day, the same figure that payFleets uses, and not the
// price of the next step. It is 0 if the query fails.
int VehicleFleet::obtenerPrecioMejora(const QString& db, int line) {
    int price = 0;
    attempt([&] {
        Connection connection(db);
        price = dailyPrice(connection, line);
    });
    return price;
}
