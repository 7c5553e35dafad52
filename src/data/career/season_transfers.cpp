/*
 * Carries out signed contracts at the season change, through long SQL scripts, and clears the past
 * season's results. There are two separate routes. IncorporarFichajes brings in the riders signed
 * for a given season and leaves ages and other contracts alone, while TeamChanges does contracts,
 * ages and retirements in a single script. Both rely on beginContracts, which copies the agreed
 * terms from RiderFutureContract, so it has to come before the rows there are deleted.
 */
#include "season_transfers.h"

#include "inbox_messages.h"
#include "log.h"
#include "milestone_counters.h"
#include "rider_contracts.h"
#include "salary_rules.h"
#include "season_blocks.h"
#include "season_resets.h"
#include "timed_slots.h"
#include "youth_squad.h"

namespace {

/// Riders who have agreed on a contract get its terms, if their row of `RiderFutureContract` meets the
/// condition.
QString beginContracts(const QString& condition) {
    // The same column list is set and selected, so both tables need these names. The outer WHERE
    // is essential: a rider without a future contract would get NULL in every term from the empty
    // subquery.
    const QString begin = R"(
        UPDATE RiderContract SET (%1, Status) =
            (SELECT %1, 0 FROM RiderFutureContract AS next WHERE next.RiderCode = RiderContract.RiderCode)
        WHERE RiderCode IN (SELECT RiderCode FROM RiderFutureContract WHERE %2);)";
    return begin.arg(contractTerms, condition);
}

}  // namespace

// The steps build on each other. Terms and teams are taken from RiderFutureContract, then the
// wages of the player's arrivals are summed from it, and only then are its rows deleted. The
// coalesce matters when nobody arrives, as the sum would be NULL and wipe out the day figure of
// row 7. The shortlist comes last, since it loses the riders who are now in the player's team.
QString arrivalsSql() {
    const QString arrive = R"(
        UPDATE Rider SET Status = 0, StatusType = 0, StatusDays = 0;
        %1
        UPDATE Rider SET TeamCode = NewTeam, Morale = 100, Satisfaction = 100
        FROM RiderFutureContract AS next WHERE next.RiderCode = Rider.RiderCode AND StartSeason = ?1;
        UPDATE Finanzas SET Dia = Dia -
            (SELECT coalesce(sum(next.Salary), 0) / %2 FROM RiderFutureContract AS next
             INNER JOIN RiderContract USING (RiderCode)
             WHERE Status = 0 AND NewTeam = (SELECT TeamCode FROM Team WHERE Player = 1))
        WHERE Indice = 7;
        DELETE FROM RiderFutureContract
        WHERE StartSeason = ?1 AND RiderCode IN (SELECT RiderCode FROM RiderContract WHERE Status = 0);
        DELETE FROM Cartera WHERE CodigoCiclista IN
            (SELECT RiderCode FROM Rider INNER JOIN Team USING (TeamCode) WHERE Player = 1);)";
    return arrive.arg(beginContracts("StartSeason <= ?1")).arg(wageDays);
}

QString SeasonTransfers::IncorporarFichajes(const QString& db, int squadCount, int season) {
    Log::write("Solo cambio de temporada");
    const QString newcomers = R"(
        SELECT Name, Surname FROM Rider INNER JOIN RiderFutureContract USING (RiderCode)
        WHERE StartSeason <= %1 AND Status = 0
            AND TeamCode NOT IN (SELECT TeamCode FROM Team WHERE Player = 1))";
    // Must be read before the script runs: afterwards the newcomers are in the player's team and
    // their future contracts are deleted.
    QString names = ObtenerNombresJuvilados(db, newcomers.arg(season));
    names.chop(1);
    // The count comes from the caller. With a full squad nobody is moved, and the names are
    // returned all the same.
    if (squadCount >= squadLimit) return names;

    const QString sql = arrivalsSql();
    if (const auto failure = store(db, sql, season)) {
        Log::error("Rollbackeamos IncorporarFichajes. SQL = " + sql);
        Log::error("Error en IncorporarFichajes: " + *failure);
    }
    return names;
}

// Take a rider of 40 in his last season who signs nothing. This change makes him 41, brings
// Seasons to 0, puts him in team 1000 and sets his contract's Status to 1. The next change sends
// him to team 5000, and the one after deletes him. That delay depends on the order: team 5000 is
// emptied before new riders are sent there. Contract and stats are deleted before the rider,
// because they are found through his TeamCode.
QString teamChangesSql() {
    // Contracts lose a season before the new ones begin. A free agent over 40 is done: he retires at the next
    // change, and is forgotten at the one after.
    const QString change = R"(
        UPDATE Rider SET Age = Age + 1;
        UPDATE RiderContract SET Seasons = Seasons - 1 WHERE Seasons > 0;
        %1
        UPDATE Rider SET TeamCode = NewTeam
        FROM RiderFutureContract AS next WHERE next.RiderCode = Rider.RiderCode;
        DELETE FROM RiderFutureContract;
        DELETE FROM RiderContract WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 5000);
        DELETE FROM RiderStats WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 5000);
        DELETE FROM Rider WHERE TeamCode = 5000;
        UPDATE RiderContract SET StartSeason = 0, Salary = 0, Bonuses = 0, Objetivo1 = 0, Objetivo2 = 0,
            Objetivo3 = 0 WHERE Seasons = 0;
        UPDATE Rider SET TeamCode = iif(contract.Status = 1, 5000, 1000)
        FROM RiderContract AS contract WHERE contract.RiderCode = Rider.RiderCode AND Seasons = 0;
        UPDATE RiderContract SET Status = iif(RiderCode IN
            (SELECT RiderCode FROM Rider WHERE Age > 40 AND TeamCode = 1000), 1, 0) WHERE Status <> 1;
        UPDATE Rider SET Scouted = 0, %2;
        UPDATE Juvenil SET Age = Age + 1, %2;)";
    // Goes into the updates of both Rider and Juvenil, so both tables need all of these columns.
    const QString freshSeason =
        QString(
            "Status = 0, StatusType = 0, StatusDays = 0, Condition = 100, Morale = 100, Satisfaction = 100,"
            " Tiredness = '%1', Training = 0, %2")
            .arg(rested, noResults);
    // With "true" as the condition every agreed contract begins now, whatever its StartSeason.
    return change.arg(beginContracts("true"), freshSeason);
}

void beginSeason(Connection& connection, int season) {
    // The milestones are counted first, before the restart below and before the script empties the
    // race results.
    countSeasonMilestones(connection);
    connection.run(restartSeasonMilestonesSql());
    const QString reset = R"(
        UPDATE Races SET Estado = 0;
        DELETE FROM RaceStageResults;
        DELETE FROM RaceRegister;
        DELETE FROM StageStrategy;
        UPDATE Team SET %1;
        UPDATE Training SET %2;
        UPDATE Scouting SET %2 WHERE Code = 1;
        UPDATE Finanzas SET Dia = 0, Semana = 0, Temporada = 0 WHERE Indice < 16;
        UPDATE DailyPrize SET Day = 1;)";
    connection.run(reset.arg(noResults, emptySlot));
    beginInbox(connection, season);
}

// Status 1 is the mark that teamChangesSql gives to free agents over 40, who are about to retire.
// A rider without a contract row isn't counted either.
int countFreeRiders(Connection& connection) {
    return connection
        .value(
            "SELECT count(*) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
            " WHERE TeamCode = ? AND RiderContract.Status <> 1",
            TeamCodes::freePool)
        .toInt();
}

void purgeYouths(Connection& connection) {
    connection.run(R"(
        DELETE FROM JuvenilStats
        WHERE RiderCode IN (SELECT RiderCode FROM Juvenil WHERE Contratado = 1 AND Age > ?1);
        DELETE FROM Juvenil WHERE Age > ?1;)",
                   lastYouthAge);
}

bool SeasonTransfers::TeamChanges(const QString& db) {
    Log::write("Season");
    const QString sql = teamChangesSql();
    const auto failure = store(db, sql);
    if (failure) Log::error("Error in TeamChanges: " + *failure + ' ' + sql);
    return !failure;
}

void SeasonTransfers::DatabaseResets(const QString& db, int season) {
    writeLogged(db, [&](Connection& connection) { beginSeason(connection, season); });
}

// Gives 0 on an error too, so the caller can't tell that from an empty market.
int SeasonTransfers::GetFreeRiders(const QString& db) {
    int riders = 0;
    const auto failure = failureOf([&] {
        Connection connection(db);
        riders = countFreeRiders(connection);
    });
    if (failure) Log::error("Error while getting free riders");
    return riders;
}

void SeasonTransfers::PurgeYouthRiders(const QString& db) { writeLogged(db, purgeYouths); }
