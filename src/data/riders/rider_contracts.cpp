/*
 * Signs, renews, parks and releases riders by changing their team code and two tables:
 * RiderContract holds the running terms, RiderFutureContract those agreed for later. Free
 * functions do the work on an open connection and throw, while the methods that answer with a bool
 * turn a failure into false. An offer carries the code of the signing team in its Status. Parked
 * riders have team code 0 and a future contract with StartSeason 1, until settleReserve takes them
 * in, lets them wait or sends them away.
 */
#include "rider_contracts.h"

#include "inbox_messages.h"
#include "log.h"
#include "market_records.h"
#include "milestone_counters.h"
#include "team_store.h"
#include "training_slots.h"

namespace {

// The order has to match contractTerms, since the SQL pairs names and values by position. Whole
// numbers can stand in the text without quotes.
QString valuesOf(const ContractItem& offer) {
    QStringList values;
    for (const int value : {offer.Role, offer.Seasons, offer.StartSeason, offer.Salary, offer.Bonus,
                            offer.Objetivo1, offer.Objetivo2, offer.Objetivo3}) {
        values.append(QString::number(value));
    }
    return values.join(", ");
}

// Overwrites an existing row; a rider without one in RiderContract gets none. The closing
// semicolon lets callers append another statement.
QString newContract(const ContractItem& offer, int riderCode, int status) {
    const QString sql = "UPDATE RiderContract SET (%1, Status) = (%2, %3) WHERE RiderCode = %4;";
    return sql.arg(contractTerms, valuesOf(offer)).arg(status).arg(riderCode);
}

// The running terms and the team stay as they are. The old contract is marked with status 2, and
// the new terms wait in the other table under the signing team.
QString laterContract(const ContractItem& offer, int riderCode) {
    const QString sql =
        "UPDATE RiderContract SET Status = 2 WHERE RiderCode = %1;"
        "INSERT INTO RiderFutureContract (RiderCode, %2, NewTeam) VALUES (%1, %3, %4);";
    // The lowest free number is filled first: the rider's code in both places of %1, then columns
    // and values together, then the team.
    return sql.arg(riderCode).arg(contractTerms, valuesOf(offer)).arg(offer.Status);
}

/// `more` are assignments to other columns of the rider.
QString join(const ContractItem& offer, int riderCode, const QString& more = {}) {
    // If `more` isn't empty it has to begin with a comma, since it directly follows the team code.
    const QString sql = "UPDATE Rider SET TeamCode = %1%2 WHERE RiderCode = %3;";
    return sql.arg(offer.Status).arg(more).arg(riderCode);
}

bool isNewInPlayersTeam(Connection& connection, const ContractItem& offer, int riderCode) {
    return connection
        .value(
            "SELECT count(*) FROM Rider, Team WHERE RiderCode = ? AND Rider.TeamCode <> Team.TeamCode"
            " AND Team.TeamCode = ? AND Player = 1",
            riderCode, offer.Status)
        .toInt();
}

/// Runs the statements that sign the rider.
void sign(Connection& connection, const ContractItem& offer, int riderCode, const QString& sql) {
    Log::write(sql);
    // Asked before the statements run: once they have moved the rider into the team, he would no
    // longer count as new. A signing for a later season counts now, not when he arrives.
    if (isNewInPlayersTeam(connection, offer, riderCode))
        countMilestone(connection, Milestone::riderSigned, 1);
    connection.run(sql);
}

template <class Sign>
bool isSigned(const QString& db, Sign&& sign) {
    // The transaction covers the milestone too, so a failed signing leaves neither a count nor
    // half a contract.
    return succeeded(failureOf([&] { inTransaction(db, std::forward<Sign>(sign)); }), "Fichar: ");
}

}  // namespace

void renewContract(Connection& connection, const ContractItem& offer, int riderCode) {
    connection.run(newContract(offer, riderCode, 0));
}

bool RiderContracts::Renew(const QString& db, const ContractItem& offer, int riderCode) {
    return attempt(
        [&] {
            Connection connection(db);
            renewContract(connection, offer, riderCode);
        },
        "Fichar: ");
}

void hire(Connection& connection, const ContractItem& offer, int riderCode, int season) {
    // In season 4, an offer from season 4 replaces the contract and moves the rider. One from
    // season 5 goes into the future table and leaves him in his team.
    const bool isAtOnce = offer.StartSeason == season;
    sign(connection, offer, riderCode,
         isAtOnce ? newContract(offer, riderCode, 0) + join(offer, riderCode)
                  : laterContract(offer, riderCode));
}

bool RiderContracts::Fichar(const QString& db, const ContractItem& offer, int riderCode, int season) {
    return isSigned(db, [&](Connection& connection) { hire(connection, offer, riderCode, season); });
}

void hireNow(Connection& connection, const ContractItem& offer, int riderCode) {
    // Unlike hire, this writes status 2 with the new terms and clears Scouted.
    sign(connection, offer, riderCode,
         newContract(offer, riderCode, 2) + join(offer, riderCode, ", Scouted = 0"));
}

void hireNext(Connection& connection, const ContractItem& offer, int riderCode) {
    // The rider's team code doesn't change here; of his own row, just Scouted does.
    sign(connection, offer, riderCode,
         laterContract(offer, riderCode) +
             QString("UPDATE Rider SET Scouted = 1 WHERE RiderCode = %1;").arg(riderCode));
}

bool RiderContracts::HireNow(const QString& db, const ContractItem& offer, int riderCode) {
    return isSigned(db, [&](Connection& connection) { hireNow(connection, offer, riderCode); });
}

bool RiderContracts::HireNext(const QString& db, const ContractItem& offer, int riderCode) {
    return isSigned(db, [&](Connection& connection) { hireNext(connection, offer, riderCode); });
}

ContractBrief RiderContracts::GetRiderFutureContract(const QString& db, int riderCode, int teamCode) {
    ContractBrief contract;
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query(
            "SELECT * FROM RiderFutureContract WHERE RiderCode = ? AND NewTeam = ?", riderCode, teamCode);
        if (!row.next()) return;
        // Read by position, so the table has to hold the code, the eight terms and the new team in
        // this order. Without a row, or after a failure, the contract keeps its defaults.
        row.into(contract.RiderCode, contract.Role, contract.Seasons, contract.StartSeason, contract.Salary,
                 contract.Bonus, contract.Objetivo1, contract.Objetivo2, contract.Objetivo3,
                 contract.NewTeam);
    });
    return contract;
}

bool RiderContracts::tieneContratoFuturo(const QString& db, int riderCode) {
    // Also the answer after a failure, so false doesn't prove that there is no contract.
    bool hasOne = false;
    attempt([&] {
        hasOne = Connection(db)
                     .value("SELECT count(*) FROM RiderFutureContract WHERE RiderCode = ?", riderCode)
                     .toInt();
    });
    return hasOne;
}

QList<RiderCarteraItem> RiderContracts::ObtenerfichajesFuturos(const QString& db, bool nextSeason, int season,
                                                               int team) {
    // In season 3, `nextSeason` finds contracts from season 4 on; without it those up to season 3
    // are found, which takes in the reserve with its StartSeason 1. The inner join drops a rider
    // if the code it uses has no row in Team.
    const QString arrivals = R"(
        SELECT Rider.RiderCode, substr(Rider.Name, 1, 1) || '. ' || Surname, Spec, Age,
            CAST(Average AS INTEGER), next.Salary, Abb, Rider.Country
        FROM Rider INNER JOIN RiderFutureContract AS next ON next.RiderCode = Rider.RiderCode
        INNER JOIN Team ON Team.TeamCode = %1 WHERE NewTeam = ? AND StartSeason %2 ?)";
    // Until a rider moves he is shown with his old team.
    const QString sql = nextSeason ? arrivals.arg("Rider.TeamCode", ">") : arrivals.arg("NewTeam", "<=");
    QList<RiderCarteraItem> riders;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(sql, team, season);
        while (rows.next()) {
            RiderCarteraItem rider;
            rows.into(rider.RiderCode, rider.Nombre, rider.Spec, rider.Age, rider.Media, rider.Sueldo,
                      rider.Equipo, rider.Pais);
            riders.append(rider);
        }
    });
    return riders;
}

bool RiderContracts::ActualizarContratoPorRenovacion(int riderCode) {
    bool isRenewed = false;
    attempt([&] {
        isRenewed = inTransaction(paths[0], [&](Connection& connection) {
            // Seasons add up, so one left and two agreed make three; the other listed terms are
            // replaced, and StartSeason stays. This reads the future contract and therefore has to
            // run before the delete.
            const int changed = connection.run(
                "UPDATE RiderContract SET Role = next.Role, Seasons = RiderContract.Seasons + next.Seasons,"
                " Salary = next.Salary, Bonuses = next.Bonuses, Objetivo1 = next.Objetivo1,"
                " Objetivo2 = next.Objetivo2, Objetivo3 = next.Objetivo3 FROM RiderFutureContract AS next"
                " WHERE next.RiderCode = RiderContract.RiderCode AND next.RiderCode = ?",
                riderCode);
            connection.run("DELETE FROM RiderFutureContract WHERE RiderCode = ?", riderCode);
            return changed > 0;
        });
    });
    return isRenewed;
}

void RiderContracts::colocarEnReserva(const QString& db) {
    writeLogged(db, [](Connection& connection) {
        const int team = playerTeam(connection);
        const int squad = connection.value("SELECT count(*) FROM Rider WHERE TeamCode = ?", team).toInt();
        if (squad <= squadLimit) return;
        // With a limit of 30 and a squad of 33, the three lowest averages among riders with Status
        // 0 go. If fewer are available, fewer go and the squad stays too large. The code settles
        // ties, so the choice is repeatable.
        const QString weakestAvailable =
            "SELECT group_concat(RiderCode) FROM (SELECT RiderCode FROM Rider WHERE TeamCode = ?"
            " AND Status = 0 ORDER BY Average, RiderCode LIMIT ?)";
        const QString riders = connection.value(weakestAvailable, team, squad - squadLimit).toText();
        // Who has agreed on a contract already keeps its terms.
        const QString moveToReserve =
            "UPDATE RiderContract SET Status = 2 WHERE RiderCode IN (%1);"
            "INSERT INTO RiderFutureContract (RiderCode, %2, NewTeam)"
            " SELECT RiderCode, %2, ?1 FROM RiderContract WHERE RiderCode IN (%1)"
            " ON CONFLICT DO UPDATE SET NewTeam = excluded.NewTeam;"
            "UPDATE RiderFutureContract SET StartSeason = 1 WHERE RiderCode IN (%1);"
            "UPDATE Rider SET TeamCode = ?2 WHERE RiderCode IN (%1)";
        // The rows have to be in the future table before StartSeason becomes 1, which marks the
        // reserve, also for riders who keep terms agreed earlier. The WHERE in the copying SELECT
        // is needed for SQLite as well: without it, ON CONFLICT could be read as the ON of a join.
        connection.run(moveToReserve.arg(riders, contractTerms), team, TeamCodes::none);
    });
}

ReserveChange settleReserve(Connection& connection) {
    const int team = playerTeam(connection);
    // Negative if the squad is over its limit; then nobody joins.
    int room = squadLimit - connection.value("SELECT count(*) FROM Rider WHERE TeamCode = ?", team).toInt();
    struct Waiting {
        int rider, team;
        bool stays;
    };
    // Gathered first and written afterwards, because the updates and deletes change the very rows
    // that the query walks through.
    QList<Waiting> riders;
    ReserveChange change;
    Statement best = connection.query(
        "SELECT RiderCode, Name || ' ' || Surname, Seasons FROM Rider INNER JOIN RiderFutureContract"
        " USING (RiderCode) WHERE NewTeam = ? AND StartSeason = 1 ORDER BY Average DESC, RiderCode",
        team);
    while (best.next()) {
        // With room for two, the best two join. The others wait if their future contract has
        // seasons left and go to the free pool if not. Room may fall below zero here without harm,
        // as it is just compared with 0.
        const bool joins = room-- > 0;
        const bool stays = !joins && best.integer(2) > 0;
        riders.append({best.integer(0), joins ? team : stays ? TeamCodes::none : TeamCodes::freePool, stays});
        // Whoever keeps waiting is named in neither list.
        if (!stays) (joins ? change.joining : change.leaving).append(best.text(1));
    }
    for (const Waiting& each : riders) {
        connection.run("UPDATE Rider SET TeamCode = ?2 WHERE RiderCode = ?1", each.rider, each.team);
        // His future contract has to survive, as it is what brings him up again at the next
        // settlement.
        if (each.stays) continue;
        // Joining and leaving riders alike lose the future contract and go on with the terms in
        // RiderContract. There 0 seasons become 1, and 2 stay 2.
        connection.run(
            "UPDATE RiderContract SET Status = 0, Seasons = max(1, Seasons) WHERE RiderCode = ?1;"
            "DELETE FROM RiderFutureContract WHERE RiderCode = ?1",
            each.rider);
    }
    return change;
}

bool RiderContracts::SeQuedanEnReserva(const QString& db, int season, int day) {
    return attempt([&] {
        Connection connection(db);
        QStringList names;
        for (const RiderCarteraItem& rider :
             ObtenerfichajesFuturos(db, false, season, playerTeam(connection))) {
            names.append(rider.Nombre);
        }
        // A failed lookup gives an empty list too. Neither case posts a message or throws.
        if (names.isEmpty()) return;
        postMessage(connection, {.title = "msgTFichajesImportantes",
                                 .body = "msgcFichajesImportantes2",
                                 .sender = "Manager",
                                 .day = day,
                                 .season = season,
                                 .values = {names.join(", ")}});
        Log::write("insertado");
    });
}

bool RiderContracts::DespedirDeReserva(const QString& db, int riderCode) {
    // The future contract stays but names no team, so settleReserve and the list of arrivals don't
    // find him for the player's team any more.
    return succeeded(store(db,
                           "UPDATE Rider SET TeamCode = ?2 WHERE RiderCode = ?1;"
                           "UPDATE RiderFutureContract SET NewTeam = ?2 WHERE RiderCode = ?1",
                           riderCode, TeamCodes::none));
}

bool RiderContracts::Despedir(const QString& db, int riderCode) {
    return attempt([&] {
        Connection connection(db);
        dismissRider(connection, riderCode);
    });
}

void dismissRider(Connection& connection, int riderCode) {
    // The contract keeps its terms, whereas releaseRider sets them to zero.
    connection.run("UPDATE Rider SET TeamCode = ? WHERE RiderCode = ?", TeamCodes::none, riderCode);
}

void releaseRider(Connection& connection, int riderCode) {
    constexpr int seniors = 1;
    // The slot is kept apart from the rider's Training column, so clearing the column below
    // wouldn't empty it.
    leaveTraining(connection, seniors, riderCode);
    connection.run(
        "UPDATE Rider SET TeamCode = ?2, Scouted = 1, Training = 0 WHERE RiderCode = ?1;"
        "UPDATE RiderContract SET Seasons = 0, StartSeason = 0, Salary = 0, Bonuses = 0 WHERE RiderCode = ?1",
        riderCode, TeamCodes::freePool);
}

bool RiderContracts::FireRider(const QString& db, int riderCode) {
    // In one transaction, so that a failure can't leave him out of his training but still in the
    // team.
    return attempt(
        [&] { inTransaction(db, [&](Connection& connection) { releaseRider(connection, riderCode); }); });
}

bool RiderContracts::RetireRider(const QString& db, int riderCode) {
    // Just the team code changes; his rows and his contract stay.
    return succeeded(
        store(db, "UPDATE Rider SET TeamCode = ? WHERE RiderCode = ?", TeamCodes::retired, riderCode));
}
