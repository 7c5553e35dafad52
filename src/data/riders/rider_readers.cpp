/*
 * Reads riders from the database into `RiderItem` records, singly or as lists. The queries put the
 * columns of `Rider`, `RiderStats` and a contract in one fixed order, and the small read functions
 * pick out each part by its position, so queries and column constants must change together. Free
 * functions work on an open connection and let errors out. The `RiderReaders` methods open their
 * own, and except for next season's squad they catch a failure and return what they have by then.
 */
#include "rider_readers.h"

#include "retirement.h"
#include "rider_contracts.h"
#include "save_slots.h"

#include <algorithm>

namespace {

// Columns at which the parts of a whole rider begin
constexpr int statusColumn = 14;
// 14 + 9 status fields gives 23, and 23 + 11 results gives 34. No reader takes columns 35 and 65;
// the latter is the contract's own `RiderCode`, so the 29 skills from 36 on end just before it.
constexpr int resultsColumn = 23;
constexpr int scoutedColumn = 34;
constexpr int statsColumn = 36;
constexpr int contractColumn = 66;

/// Who doesn't retire with the season.
QString ridesOn(Connection& connection) {
    // He will be a year older by then: with a limit of 40, say, a rider of 38 goes on because 39 <
    // 40, and one of 39 doesn't. Other front ends get a condition that everyone meets, so it can
    // follow an AND without a special case.
    return frontEnd(connection) == FrontEnd::hub ? QString("Age + 1 < %1").arg(retirementAge) : "true";
}
/// Who will be in team ?1 next season by his present contract, and by the next one.
constexpr auto staysInTeam = "TeamCode = ?1 AND Seasons > 1 AND ";
// The brackets make NOT apply to the whole reserve condition. Together with `waitsForTeam` it
// splits a team's future contracts in two, so nobody is counted in both.
const QString joinsTeam = QString("NewTeam = ?1 AND NOT (%1) AND ").arg(isInReserve);
/// Who waits in its reserve. The best of them fill what room is left.
const QString waitsForTeam = QString("NewTeam = ?1 AND %1 AND ").arg(isInReserve);
constexpr auto lastYearOfTeam = " WHERE TeamCode = ? AND Seasons = 1 AND RiderContract.Status = 0";

void readStatus(const Statement& row, StatusItem& status) {
    row.intoFrom(statusColumn, status.Status, status.StatusType, status.StatusDays, status.Condition,
                 status.Morale, status.Satisfaction, status.Form, status.Tiredness, status.CurrentTraining);
    status.FormArray = decodeList(status.Form);
    status.TirednessArray = decodeList(status.Tiredness);
}

void readResults(const Statement& row, ResultsItem& results) {
    row.intoFrom(resultsColumn, results.Points, results.Races, results.Stages, results.RaceWins,
                 results.StageWins, results.MountainWins, results.PointWins, results.YoungWins, results.Tour,
                 results.Giro, results.Vuelta);
}

void readStats(const Statement& row, StatItem& stats) {
    row.intoFrom(statsColumn, stats.Resistencia, stats.ResistenciaPot, stats.Recuperacion,
                 stats.RecuperacionPot, stats.MediaMontana, stats.MediaMontanaPot, stats.Llano,
                 stats.LlanoPot, stats.Contra, stats.ContraPot, stats.AltaMontana, stats.AltaMontanaPot,
                 stats.Paves, stats.PavesPot, stats.Descenso, stats.DescensoPot, stats.Sprint,
                 stats.SprintPot, stats.Explosividad, stats.ExplosividadPot, stats.Lealtad,
                 stats.Profesionalidad, stats.Ambicion, stats.Caidas, stats.Enfermedad, stats.Lesion,
                 stats.Calor, stats.Lluvia, stats.Frio);
}

void readContract(const Statement& row, ContractItem& contract) {
    row.intoFrom(contractColumn, contract.Role, contract.Seasons, contract.StartSeason, contract.Salary,
                 contract.Bonus, contract.Status, contract.Objetivo1, contract.Objetivo2, contract.Objetivo3);
}

/// The riders of a query, up to a failure, which is logged.
template <class... Values>
QList<RiderItem> ridersWhere(const QString& db, const QString& condition, const Values&... values) {
    QList<RiderItem> riders;
    attempt([&] {
        Connection connection(db);
        readRiders(connection.query(selectRiders + condition, values...), riders);
    });
    return riders;
}

}  // namespace

const QString selectRiders =
    "SELECT * FROM Rider INNER JOIN RiderStats ON RiderStats.RiderCode = Rider.RiderCode"
    " INNER JOIN RiderContract ON RiderContract.RiderCode = Rider.RiderCode";

void readIdentity(const Statement& row, RiderItem& rider) {
    row.into(rider.RiderCode, rider.Name, rider.Surname, rider.Alias, rider.Age, rider.Country, rider.Region,
             rider.TeamCode, rider.Height, rider.Weight, rider.Face, rider.Spec, rider.Average,
             rider.AveragePot);
    // Far behind the other fields, so even a row of `Rider` alone must have at least 35 columns.
    rider.Scouted = row.integer(scoutedColumn);
}

RiderItem readYouth(const Statement& row, int place) {
    RiderItem rider;
    readIdentity(row, rider);
    readStatus(row, rider.Status);
    readResults(row, rider.Results);
    readStats(row, rider.Stats);
    rider.AvatarIndex = place;
    return rider;
}

RiderItem readRider(const Statement& row, int place) {
    RiderItem rider = readYouth(row, place);  // the same columns come first
    readContract(row, rider.Contract);
    return rider;
}

// The place is the length of the list so far, so a second query goes on counting where the first
// stopped: after 20 riders the next gets 20.
void readRiders(Statement rows, QList<RiderItem>& riders) {
    while (rows.next()) riders.append(readRider(rows, static_cast<int>(riders.size())));
}

RiderItem findRider(Connection& connection, int riderCode) {
    Statement row = connection.query(selectRiders + " WHERE Rider.RiderCode = ?", riderCode);
    return row.next() ? readRider(row, 0) : RiderItem{};
}

QList<RiderItem> RiderReaders::GetRiderData(const QString& db, int teamCode, bool free) {
    // With −1 the condition has no placeholder, yet the team code is still handed over as a value.
    QString condition = teamCode == -1 ? " WHERE true" : " WHERE TeamCode = ?";
    if (free) condition += " AND Rider.Status = 0";
    return ridersWhere(db, condition, teamCode);
}

QList<RiderItem> RiderReaders::GetRaceRiders(const QString& db, int teamCode, int raceCode, bool all) {
    QString condition = " WHERE Rider.Status = 1 AND Rider.StatusType = ?";
    if (!all) condition += " AND TeamCode = ?";
    QList<RiderItem> riders = ridersWhere(db, condition, raceCode, teamCode);
    for (RiderItem& rider : riders) {
        rider.Contract.Objetivo1 = rider.Contract.Objetivo2 = rider.Contract.Objetivo3 = 0;
    }
    return riders;
}

// Counts whom `nextSeasonSquad` lists, so both must keep to the same conditions.
int sizeOfNextSquad(Connection& connection, int teamCode) {
    const QString age = ridesOn(connection);
    const QString size =
        "SELECT (SELECT count(*) FROM Rider INNER JOIN RiderContract USING (RiderCode) WHERE %1%3)"
        " + (SELECT count(*) FROM Rider INNER JOIN RiderFutureContract USING (RiderCode) WHERE %2%3)";
    const QString reserve =
        "SELECT count(*) FROM Rider INNER JOIN RiderFutureContract USING (RiderCode) WHERE ";
    const int signedOn = connection.value(size.arg(staysInTeam, joinsTeam, age), teamCode).toInt();
    const int waiting = connection.value(reserve + waitsForTeam + age, teamCode).toInt();
    // The reserve fills only free places. With a limit of 30, say, 28 signed on and 5 waiting give
    // 28 + min(5, 2) = 30; with 31 signed on the room is 0, not −1, and the result stays 31.
    return signedOn + std::min(waiting, std::max(0, squadLimit - signedOn));
}

QList<RiderItem> nextSeasonSquad(Connection& connection, int teamCode) {
    // Whoever joins comes with his future contract, which has no status. In the reserve it runs down, but
    // whoever moves up has a season left.
    const QString age = ridesOn(connection);
    // The columns must match those of `selectRiders` one for one, since `readRider` goes by
    // position and UNION ALL needs equal numbers. The 0 stands in the place of the contract's
    // status, and %1 in that of its seasons.
    const QString joining =
        "SELECT Rider.*, RiderStats.*, next.RiderCode, next.Role, %1, next.StartSeason, next.Salary,"
        " next.Bonuses, 0, next.Objetivo1, next.Objetivo2, next.Objetivo3"
        " FROM RiderFutureContract AS next INNER JOIN Rider ON Rider.RiderCode = next.RiderCode"
        " INNER JOIN RiderStats ON RiderStats.RiderCode = next.RiderCode WHERE ";
    QList<RiderItem> riders;
    readRiders(connection.query(selectRiders + " WHERE " + staysInTeam + age + " UNION ALL " +
                                    joining.arg("next.Seasons") + joinsTeam + age + " ORDER BY Surname",
                                teamCode),
               riders);
    const qsizetype room = squadLimit - riders.size();
    // Nobody can move up then. Nor may the query below get a negative number, as SQLite takes a
    // negative LIMIT for no limit.
    if (room <= 0) return riders;
    // A contract of 3 seasons shows 2 here, and one of 1 stays at 1. Riders of equal average are
    // chosen by code, so the same ones move up each time.
    readRiders(connection.query(joining.arg("max(1, next.Seasons - 1)") + waitsForTeam + age +
                                    " ORDER BY Average DESC, Rider.RiderCode LIMIT ?2",
                                teamCode, static_cast<int>(room)),
               riders);
    // The second query appended its riders by average, so the list is sorted anew. Of two with the
    // same surname, the one signed on stays ahead of the one from the reserve. The places given
    // while reading no longer hold after this and are numbered again.
    std::ranges::stable_sort(riders, {}, &RiderItem::Surname);
    for (int place = 0; RiderItem & rider : riders) rider.AvatarIndex = place++;
    return riders;
}

QList<RiderItem> RiderReaders::GetNextSeasonRiderData(const QString& db, int teamCode) {
    Connection connection(db);
    return nextSeasonSquad(connection, teamCode);
}

RiderItem RiderReaders::GetOneRiderData(const QString& db, int riderCode, bool free) {
    RiderItem rider;
    attempt([&] {
        Connection connection(db);
        rider = findRider(connection, riderCode);
    });
    // A busy rider comes back as an empty record, just like a missing one or a failed reading, so
    // the caller can't tell these cases apart.
    return free && rider.Status.Status != 0 ? RiderItem{} : rider;
}

QList<RiderItem> ridersInLastYear(Connection& connection, int teamCode) {
    QList<RiderItem> riders;
    readRiders(connection.query(selectRiders + lastYearOfTeam, teamCode), riders);
    return riders;
}

QList<RiderItem> RiderReaders::GetLastYearRiderData(const QString& db, int teamCode) {
    return ridersWhere(db, lastYearOfTeam, teamCode);
}

QList<RiderItem> ridersToKeep(Connection& connection, int teamCode) {
    QList<RiderItem> riders;
    // Riders in their last season aren't part of that count, so each renewal takes up a place;
    // with a full squad nobody can be kept.
    if (sizeOfNextSquad(connection, teamCode) >= squadLimit) return riders;
    // Unlike `lastYearOfTeam` this looks for a future contract with any team, instead of going by
    // the status of the present one.
    readRiders(connection.query(selectRiders + " WHERE TeamCode = ?1 AND " + ridesOn(connection) +
                                    " AND Seasons <= 1 AND Rider.RiderCode NOT IN"
                                    " (SELECT RiderCode FROM RiderFutureContract)",
                                teamCode),
               riders);
    return riders;
}

QList<RiderDataItem> RiderReaders::GetBestRiderData(const QString& db) {
    QList<RiderDataItem> riders;
    attempt([&] {
        Connection connection(db);
        // `row_number` gives riders of equal average different places, so no team can have more
        // than three rows.
        Statement rows = connection.query(
            "SELECT RiderCode, Name, Surname, TeamCode, Country, Average, Spec FROM"
            " (SELECT *, row_number() OVER (PARTITION BY TeamCode ORDER BY Average DESC) AS Place FROM Rider)"
            " WHERE Place <= 3 ORDER BY TeamCode, Average DESC");
        while (rows.next()) {
            RiderDataItem rider;
            rows.into(rider.Code, rider.Name, rider.Surname, rider.TeamCode, rider.Country, rider.Average,
                      rider.Spec);
            riders.append(rider);
        }
    });
    return riders;
}

int RiderReaders::GetRiderTeam(const QString& db, int riderCode) {
    int team = 0;
    attempt([&] {
        team = Connection(db).value("SELECT TeamCode FROM Rider WHERE RiderCode = ?", riderCode).toInt();
    });
    return team;
}

QList<Historical> RiderReaders::ObtenerHistoricoRider(const QString& db, int riderCode) {
    QList<Historical> seasons;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(
            "SELECT Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos, Team"
            " FROM RiderHistorico WHERE RiderCode = ? ORDER BY Code",
            riderCode);
        while (rows.next()) {
            Historical season;
            rows.into(season.Season, season.CarrerasDisputadas, season.VictoriasEtapa,
                      season.VictoriasCarrera, season.Puntos, season.Teamname);
            seasons.append(season);
        }
    });
    return seasons;
}
