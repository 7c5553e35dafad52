// What players wait for, as far as the saved game has a part in it.

#include "saved_game.h"

namespace {

/// The database's part in opening the screens of a career.
void openSlot(benchmark::State& state) {
    // Built before compare() is called, so that creating the career isn't timed.
    SavedGame game;
    game.compare(state, [&] {
        SQLiteControl& database = game.database;
        // The constructor of SavedGame has called this already, so here it meets a save that has
        // been through it.
        database.CreateTableHitos(game.db);
        database.GetTeamData(game.db);
        database.GetManagerNS(1);
        database.GetDay(1);
        database.GetRiderData(game.db, game.club, false);
        database.GetSubSquadData(game.db, game.club, false);
        database.GetClubData(game.db, game.club);
        database.GetEntrenadores(game.db);
        database.GetMechanics(false, game.db);
        database.GetPhysios(false, game.db);
        database.GetScouts(game.db);
        database.GetDoctors(game.db);
        database.GetPsychos(game.db);
        database.GetFinancesData(game.db);
        database.ObtenerNumeroMensajes(game.db);
        database.ObtenerHitosSinReclamar(game.db);
        database.GetRaces(game.db);
    });
}

void readSquad(benchmark::State& state) {
    // The squad has been filled up to 30 riders, which is what this reads in each run.
    SavedGame game;
    game.compare(state, [&] { game.database.GetRiderData(game.db, game.club, false); });
}

void searchMarket(benchmark::State& state) {
    // Both ends of BETWEEN count, so riders of 22 and of 30 are found. The second column joins
    // initial and surname: "Ana" and "Ruiz" give "A. Ruiz". The inner joins leave out riders
    // without a contract or a team.
    const QString search =
        "SELECT Rider.RiderCode, substr(Rider.Name, 1, 1) || '. ' || Surname, Spec, Age, Average, Salary, "
        "Abb,"
        " Rider.Country, Rider.Name, Surname FROM Rider"
        " INNER JOIN RiderContract ON Rider.RiderCode = RiderContract.RiderCode"
        " INNER JOIN Team ON Rider.TeamCode = Team.TeamCode"
        " WHERE Age BETWEEN 22 AND 30 AND Average BETWEEN 50 AND 80 AND Rider.TeamCode <> %1"
        " AND Rider.RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract) ORDER BY Average DESC";
    SavedGame game;
    game.compare(state, [&] { game.database.ObtenerCiclistasBusqueda(game.db, search.arg(game.club)); });
}

/// Three races begin on the next day.
void drawFields(benchmark::State& state) {
    SavedGame game;
    // Takes the race with the highest code in each category and lets it start on day 30, the day
    // after the 29 that is passed below. The connection is a temporary and is gone at the end of
    // this statement, before the files are copied.
    Connection(game.db).run(
        "UPDATE Races SET StartDate = 30, Estado = 1 WHERE RaceCode IN"
        " (SELECT max(RaceCode) FROM Races GROUP BY Category)");
    TeamItem club;
    club.TeamCode = game.club;
    // Without this, restoring would bring back the save from before the update, and the timed runs
    // would find other start dates than the recorded one.
    game.saveState();
    game.compare(state, [&] { game.database.ActualizarInscripciones(game.db, club, 29, 1); });
}

void storeStage(benchmark::State& state) {
    SavedGame game;
    FinishedStage stage{.raceCode = 1, .stage = 1};
    // At most 180 riders; mid() gives fewer if the world has fewer.
    for (const RiderItem& rider : game.database.GetRiderData(game.db, -1, false).mid(0, 180)) {
        // All of them take 15,000 s, which is 4 h 10 min.
        stage.finishers.append({.riderCode = rider.RiderCode, .teamCode = rider.TeamCode, .seconds = 15000});
    }
    game.compare(state, [&] { game.database.StoreFinishedStage(game.db, 1, stage); });
}

/// The line-ups and roles of 16 teams in three races.
void storeDay(benchmark::State& state) {
    SavedGame game;
    SQLiteControl& database = game.database;
    // 3 races with 16 teams each make 48 line-ups, prepared here outside the timed work.
    for (const int race : {1, 3, 6}) {
        for (int team = 1; team <= 16; ++team) {
            const auto riders = database.GetRidersToRace(game.db, team, race);
            RaceEntry entry{.teamCode = team, .season = 1, .raceCode = race};
            for (const auto& rider : riders) entry.riders.append(rider[0]);
            database.RegisterInRace1(game.db, entry);
            database.AsignarRolACarrera(game.db, team, riders, race, 1, 5, 1);
        }
    }
    // Kept aside because the work is done many times: once to record its SQL, then once in each
    // iteration. Each time it puts this same batch back before it commits.
    const QList<DeferredSql> batch = database.SuperShitSQL;
    game.compare(state, [&] {
        database.SuperShitSQL = batch;
        database.SuperShittyCommit();
    });
}

void changeSeason(benchmark::State& state) {
    SavedGame game;
    // The steps share one save, so each meets what those before it have left there, and they are
    // timed as a whole. compare() restores the save between the runs if one of them writes;
    // otherwise a run would start from a season that has been changed already.
    game.compare(state, [&] {
        SQLiteControl& database = game.database;
        database.ReiniciarMerchandising(game.db);
        database.TerminarStages(game.db);
        database.AscensosYDescensosEquipos(game.db);
        database.DatabaseResets(game.db, 2);
        database.TeamChanges(game.db);
        database.PurgeYouthRiders(game.db);
        database.GetFreeRiders(game.db);
        database.ResetFleetsAndMaterial(game.db);
    });
}

/// The same for the other way to run a club.
void changeSeasonOfHub(benchmark::State& state) {
    SavedGame game;
    // Of these 19 steps three also occur in changeSeason: TerminarStages, ReiniciarMerchandising
    // and AscensosYDescensosEquipos. The first two come in the other order there.
    game.compare(state, [&] {
        SQLiteControl& database = game.database;
        database.LiberarCiclistas(game.db);
        database.ActualizarEdades(game.db);
        database.RestarTemporadasContratos(game.db);
        database.DespedirFinContrato(game.db);
        database.IncorporarFichajes(game.db, 20, 2);
        database.TerminarStages(game.db);
        database.LiberarFrentes(game.db);
        database.ReiniciarFrentes(game.db);
        database.ReiniciarFinanzas(game.db);
        database.ReiniciarPatrocinadores(game.db);
        database.ReiniciarMerchandising(game.db);
        database.BorrarOjeos(game.db);
        database.BorrarCartera(game.db);
        database.ReiniciarInscripciones(game.db);
        database.ReiniciarMensajes(game.db, 2);
        database.CrearHistoricoClubyRider(game.db, 2);
        database.AscensosYDescensosEquipos(game.db);
        database.ReiniciarClasificaciones(game.db);
        database.ReequilibrarEquipos(game.db);
    });
}

// Each run restores the save twice; so many are enough.
void fewRuns(benchmark::internal::Benchmark* benchmark) {
    // With manual time only what compare() passes to SetIterationTime counts, not the restoring or
    // the replay. 60 iterations give 60 ratios, of which the 31st smallest is the middle one that
    // decides.
    benchmark->Iterations(60)->UseManualTime()->Unit(benchmark::kMillisecond);
}
// Each of these builds a SavedGame in a folder of its own, so none depends on what another has
// written or on their order.
BENCHMARK(openSlot)->Apply(fewRuns);
BENCHMARK(readSquad)->Apply(fewRuns);
BENCHMARK(searchMarket)->Apply(fewRuns);
BENCHMARK(drawFields)->Apply(fewRuns);
BENCHMARK(storeStage)->Apply(fewRuns);
BENCHMARK(storeDay)->Apply(fewRuns);
BENCHMARK(changeSeason)->Apply(fewRuns);
BENCHMARK(changeSeasonOfHub)->Apply(fewRuns);

}  // namespace
