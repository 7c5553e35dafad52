/*
 * Turns a save from one season to the next, mostly with fixed SQL scripts that thin methods of
 * SeasonResets run on the database they are given. Work that must read rows first is a free
 * function on an open Connection, which a method then wraps. The steps share nothing but the
 * tables, so their order counts. Contracts and ages must be moved on before endContracts looks for
 * those that are over. History and divisions must be worked out before restartStandingsSql clears
 * the results they are read from.
 */
#include "season_resets.h"

#include "milestone_counters.h"
#include "retirement.h"
#include "transfer_market.h"
#include "youth_squad.h"

const char* const endCampsSql = "DELETE FROM StageEnCurso";

// Sets Contract to 1 for every vehicle, where returnVehiclesSql sets it to 0, so the two can't
// stand in for each other.
const char* const resetVehiclesAndBikesSql = R"(
    UPDATE Fleet SET Contract = 1, Status = 0, StatusType = 0, StatusDays = 0, Cost = 10000;
    UPDATE Bike SET Contract = 0, Gama = 1;)";

// Start pairs a product's code with its opening price; a product outside 0 to 7 keeps its price
// and stock. Stock follows from the production time: product 1 with a TiempoProduccion of 3
// restarts at price 120 with 60 pieces.
const char* const resetMerchandiseSql = R"(
    UPDATE Merchandising SET Produciendo = 0, Produccion = 0, FechaFinalizacion = 0, Ventas1 = 0,
        Ventas2 = 0, Ventas3 = 0, Ventas4 = 0, Ventas5 = 0;
    WITH Start (Product, Price) AS
        (VALUES (0, 70), (1, 120), (2, 25), (3, 15), (4, 20), (5, 80), (6, 90), (7, 140))
    UPDATE Merchandising SET Precio = Price, Stock = 20 * TiempoProduccion
    FROM Start WHERE CodigoProducto = Product;)";

const char* const releaseRidersSql = "UPDATE Rider SET Status = 0, StatusType = 0, StatusDays = 0";

// Adds to the ages that endContracts compares with its limits, so it has to run once a season: a
// second run would make people retire or leave a year early.
const char* const growOlderSql = R"(
    UPDATE Trainer SET Edad = Edad + 1;
    UPDATE Mechanic SET Age = Age + 1;
    UPDATE Physio SET Age = Age + 1;
    UPDATE Scout SET Age = Age + 1;
    UPDATE Doctor SET Age = Age + 1;
    UPDATE Psycho SET Age = Age + 1;
    UPDATE Rider SET Age = Age + 1;
    UPDATE Juvenil SET Age = Age + 1;)";

// There is no floor at 0, so a contract that had already ended goes on to -1. That is why
// endContracts asks for Seasons <= 0 and not for 0 alone.
const char* const countDownContractsSql = R"(
    UPDATE Trainer SET Seasons = Seasons - 1;
    UPDATE Mechanic SET Seasons = Seasons - 1;
    UPDATE Physio SET Seasons = Seasons - 1;
    UPDATE Scout SET Seasons = Seasons - 1;
    UPDATE Doctor SET Seasons = Seasons - 1;
    UPDATE Psycho SET Seasons = Seasons - 1;
    UPDATE RiderContract SET Seasons = Seasons - 1;)";

// Both tables tell which vehicles the club has.
const char* const returnVehiclesSql = R"(
    UPDATE Fleet SET Contract = 0, Status = 0, StatusType = 0, StatusDays = 0;
    UPDATE Transporte SET Transporte1 = 0, Transporte2 = 0, MejorasRealizadas1 = 0,
        MejorasRealizadas2 = 0;)";

// Rows 16 and 17 carry their figures over into the new season.
const char* const restartBookSql =
    "UPDATE Finanzas SET Dia = 0, Semana = 0, Temporada = 0 WHERE Indice NOT IN (16, 17)";

const char* const endBikeMakerSql = R"(
    UPDATE SponsorsMaterial SET Seleccionado = 0,
        CuadroEstandar = 0, CambiosEstandar = 0, RuedasEstandar = 0,
        CuadroMontana = 0, CambiosMontana = 0, RuedasMontana = 0,
        CuadroContra = 0, CambiosContra = 0, RuedasContra = 0,
        InvestigandoEstandar = 0, TiempoRestanteEstandar = 0, CodigoInvestigadorEstandar = 0,
        InvestigandoMontana = 0, TiempoRestanteMontana = 0, CodigoInvestigadorMontana = 0,
        InvestigandoContra = 0, TiempoRestanteContra = 0, CodigoInvestigadorContra = 0)";

// The order matters: the last statement finds stats by the absence of their youth, so the youths
// have to be deleted before it.
const char* const endScoutingSql =
    "UPDATE Rider SET Scouted = 0; DELETE FROM Juvenil WHERE Contratado = 0;"
    "DELETE FROM JuvenilStats WHERE RiderCode NOT IN (SELECT RiderCode FROM Juvenil)";

// beginSeason in season_transfers.cpp clears the same tables with statements of its own, so a
// change here usually concerns both.
const char* const restartRacesSql =
    "UPDATE Races SET Estado = 0; DELETE FROM RaceStageResults; DELETE FROM RaceRegister;"
    "DELETE FROM StageStrategy";

namespace {

// Expects the first name in column 0 and the surname in column 1. Without rows the result is an
// empty string.
QString namesOf(Statement people) {
    QStringList names;
    while (people.next()) names.append(people.text(0) + ' ' + people.text(1));
    return names.join(", ");
}

}  // namespace

// Collects both lists of names before it changes anything, since afterwards the youths are gone
// and the riders no longer belong to the player's team. Staff leave without being named.
std::array<QString, 2> endContracts(Connection& connection) {
    // Leaves out riders who have signed again with the player's team, and those of retirementAge
    // or more. The UPDATE further down makes neither exception: a rider who has renewed goes to
    // team 1000 as well, and comes back when arrivalsSql gives him his NewTeam.
    const QString riders = namesOf(connection.query(
        "SELECT Name, Surname FROM Rider INNER JOIN RiderContract USING (RiderCode)"
        " WHERE Seasons <= 0 AND Age < ? AND TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)"
        " AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract WHERE NewTeam = TeamCode)",
        retirementAge));
    const QString youths =
        namesOf(connection.query("SELECT Name, Surname FROM Juvenil WHERE Age > ?", lastYouthAge));
    // The stats go before the youths, because their ages are looked up in Juvenil. A youth of
    // exactly lastYouthAge stays.
    connection.run(R"(
        DELETE FROM JuvenilStats WHERE RiderCode IN (SELECT RiderCode FROM Juvenil WHERE Age > ?1);
        DELETE FROM Juvenil WHERE Age > ?1;
        UPDATE Rider SET TeamCode = 1000
        WHERE RiderCode IN (SELECT RiderCode FROM RiderContract WHERE Seasons <= 0);
        DELETE FROM Trainer WHERE Seasons <= 0;
        DELETE FROM Mechanic WHERE Seasons <= 0;
        DELETE FROM Physio WHERE Seasons <= 0;
        DELETE FROM Scout WHERE Seasons <= 0;
        DELETE FROM Doctor WHERE Seasons <= 0;
        DELETE FROM Psycho WHERE Seasons <= 0;)",
                   lastYouthAge);
    return {riders, youths};
}

// Copies the totals as they stand, along with each rider's present team, so it belongs before the
// standings are cleared and before riders move. The inner join skips a rider whose TeamCode has no
// row in Team.
void writeHistory(Connection& connection, int season) {
    connection.run(R"(
        INSERT INTO TeamHistorico
            (Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos, TeamCode)
        SELECT ?1, Races, StageWins, RaceWins, Points, TeamCode FROM Team;
        INSERT INTO RiderHistorico
            (Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos, RiderCode, Team)
        SELECT ?1, Rider.Races, Rider.StageWins, Rider.RaceWins, Rider.Points, RiderCode, Abb
        FROM Rider INNER JOIN Team USING (TeamCode);)",
                   season);
}

// Ranks each division twice, from the top and from the bottom, so that the last four are found
// without knowing how many teams there are. TeamCode ends both orders and makes the choice
// repeatable: if a whole first division were equal, the four lowest codes would go down.
QString movingTeamsSql() {
    return R"(SELECT TeamCode FROM
        (SELECT TeamCode, Category,
            row_number() OVER (PARTITION BY Category ORDER BY
                Points DESC, RaceWins DESC, StageWins DESC, Races DESC, Stages DESC, TeamCode) AS FromTop,
            row_number() OVER (PARTITION BY Category ORDER BY
                Points, RaceWins, StageWins, Races, Stages, TeamCode) AS FromBottom
         FROM Team WHERE Category IN (1, 2))
        WHERE (Category = 2 AND FromTop <= 4) OR (Category = 1 AND FromBottom <= 4))";
}

// 3 - Category turns 1 into 2 and 2 into 1, so one statement moves teams both ways. The subquery
// picks the teams once, from the old divisions; with two statements, the second would rank teams
// that the first had just moved.
QString changeDivisionsSql() {
    return "UPDATE Team SET Category = 3 - Category WHERE TeamCode IN (" + movingTeamsSql() + ")";
}

// The same list of columns is put into both updates, so each column in noResults has to exist in
// Team and in Rider.
QString restartStandingsSql() {
    return QString("UPDATE Team SET %1; UPDATE Rider SET %1;").arg(noResults) + restartSeasonMilestonesSql();
}

// Pairs two lists by position: free riders from the best down, and one entry of a team's code for
// each gap in a squad. With five free riders and teams A and B at 18 and 16, the places are A, A,
// B, B, B, B; A is filled, B gets three, and the result is one B.
QList<int> fillSquads(Connection& connection) {
    constexpr int fullSquad = 20;
    // Riders without a team are the player's reserve, which stays his, and those whom he has let go.
    connection.run(R"(
        DELETE FROM RiderFutureContract WHERE NewTeam = 0;
        UPDATE Rider SET TeamCode = 1000 WHERE TeamCode = 0 AND RiderCode NOT IN
            (SELECT RiderCode FROM RiderFutureContract INNER JOIN Team ON NewTeam = Team.TeamCode
             WHERE Player = 1))");
    QList<int> free;
    // RiderCode settles equal averages, so the same save always fills its squads in the same way.
    Statement best = connection.query(
        "SELECT RiderCode FROM Rider WHERE TeamCode = 1000 ORDER BY Average DESC, RiderCode");
    while (best.next()) free.append(best.integer(0));

    QList<int> places;  // a team's code for each
    // The left join with count(RiderCode) gives 0 for a team without riders; an inner join would
    // drop it, and count(*) would give 1.
    Statement teams = connection.query(
        "SELECT Team.TeamCode, count(RiderCode) FROM Team LEFT JOIN Rider USING (TeamCode)"
        " WHERE Player <> 1 AND Team.TeamCode < 1000 GROUP BY Team.TeamCode");
    while (teams.next()) {
        // The max keeps a squad of more than 20 from asking for a list of negative length.
        places += QList<int>(std::max(0, fullSquad - teams.integer(1)), teams.integer(0));
    }

    Statement join = connection.prepare(
        "UPDATE Rider SET TeamCode = ?, Status = 0, StatusType = 0, StatusDays = 0 WHERE RiderCode = ?");
    // Whichever list is shorter sets the number of moves; riders left over stay in team 1000.
    const qsizetype found = std::min(free.size(), places.size());
    for (qsizetype place = 0; place < found; ++place) join.run(places[place], free[place]);
    return places.mid(found);
}

void SeasonResets::LiberarCiclistas(const QString& db) { EjecutarNonQuery(db, releaseRidersSql); }

void SeasonResets::ActualizarEdades(const QString& db) { EjecutarNonQuery(db, growOlderSql); }

void SeasonResets::RestarTemporadasContratos(const QString& db) {
    EjecutarNonQuery(db, countDownContractsSql);
}

std::array<QString, 2> SeasonResets::DespedirFinContrato(const QString& db) {
    std::array<QString, 2> leaving;
    writeLogged(db, [&](Connection& connection) { leaving = endContracts(connection); });
    return leaving;
}

void SeasonResets::TerminarStages(const QString& db) { EjecutarNonQuery(db, endCampsSql); }

// Contract stays as it is, so the club keeps its vehicles, unlike after ReiniciarFrentes.
void SeasonResets::LiberarFrentes(const QString& db) {
    EjecutarNonQuery(db, "UPDATE Fleet SET Status = 0, StatusType = 0, StatusDays = 0");
}

void SeasonResets::ReiniciarFrentes(const QString& db) { EjecutarNonQuery(db, returnVehiclesSql); }

void SeasonResets::ResetFleetsAndMaterial(const QString& db) {
    EjecutarNonQuery(db, resetVehiclesAndBikesSql);
}

void SeasonResets::ReiniciarFinanzas(const QString& db) { EjecutarNonQuery(db, restartBookSql); }

void SeasonResets::ReiniciarPatrocinadores(const QString& db) { EjecutarNonQuery(db, endBikeMakerSql); }

void SeasonResets::ReiniciarMerchandising(const QString& db) { EjecutarNonQuery(db, resetMerchandiseSql); }

void SeasonResets::BorrarOjeos(const QString& db) { EjecutarNonQuery(db, endScoutingSql); }

void SeasonResets::BorrarCartera(const QString& db) { EjecutarNonQuery(db, "DELETE FROM Cartera"); }

void SeasonResets::ActualizarCartera(const QString& db) {
    inTransaction(db, [](Connection& connection) {
        // All codes are read before the loop, as it changes the shortlist and rows taken out and
        // put back could otherwise turn up again in the open query.
        QList<int> riders;
        Statement rows = connection.query("SELECT CodigoCiclista FROM Cartera");
        while (rows.next()) riders.append(rows.integer(0));
        for (const int rider : riders) {
            removeFromShortlist(connection, rider);
            addToShortlist(connection, rider);
        }
    });
}

void SeasonResets::ReiniciarInscripciones(const QString& db) { EjecutarNonQuery(db, restartRacesSql); }

// Takes the season that begins but files the results under the one that ended: 4 writes history
// for season 3.
void SeasonResets::CrearHistoricoClubyRider(const QString& db, int newSeason) {
    writeLogged(db, [&](Connection& connection) { writeHistory(connection, newSeason - 1); });
}

// Has to run before ReiniciarClasificaciones; with all results at 0, TeamCode alone would decide
// who moves.
void SeasonResets::AscensosYDescensosEquipos(const QString& db) {
    EjecutarNonQuery(db, changeDivisionsSql());
}

void SeasonResets::ReiniciarClasificaciones(const QString& db) {
    EjecutarNonQuery(db, restartStandingsSql());
}

QList<int> SeasonResets::ReequilibrarEquipos(const QString& db) { return inTransaction(db, fillSquads); }

// The caller's SQL must select nine columns in the order in which rows.into takes them below.
QList<ContractItem> SeasonResets::ContratosARealizar(const QString& db, const QString& sql) {
    QList<ContractItem> contracts;
    // The list lives outside this block, so contracts read before an error are still returned.
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(sql);
        while (rows.next()) {
            ContractItem contract;
            rows.into(contract.Role, contract.Seasons, contract.StartSeason, contract.Salary, contract.Bonus,
                      contract.Status, contract.Objetivo1, contract.Objetivo2, contract.Objetivo3);
            contracts.append(contract);
        }
    });
    return contracts;
}
