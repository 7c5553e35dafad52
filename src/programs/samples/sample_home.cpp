/*
 * Begins a career, changes its database with SQL, goes to a day and a phase, and then opens the
 * panel or screen that the sample wants. careerOn() does the first three for all samples but the
 * new career; inRace() fixes day 30 and phase 4 for it, and atNight() adds the panel of a day
 * change that is half done. What a screen is to show is in the database before that screen is
 * opened.
 */
#include "sample_home.h"

#include "begun_career.h"
#include "career_settings_screen.h"
#include "daily_prize.h"
#include "day_change.h"
#include "exchange_screen.h"
#include "home_screen.h"
#include "league_entrance.h"
#include "messages_screen.h"
#include "random.h"
#include "season_end.h"
#include "sqlite_control.h"

namespace {

/// A career on a day and in a phase of the season, after the statements have changed its database.
Manager* careerOn(Engine& engine, int day, int phase, const char* sql = "") {
    const Career career(engine);
    // The caller's statements come last and so can undo the common ones, as sampleNoRace() does
    // with the registrations. The sums give each row its own value: fleet 1 gets a contract of 4
    // and fleet 2 one of 1, bike 1 gets a Gama of 4, and the points go from 1480 for team 1 down
    // to 37 for team 40.
    Connection(career->db())
        .run(QString("INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status) SELECT "
                     "RaceCode, 1, 1, 1, 1 FROM Races;"
                     "UPDATE Fleet SET Contract = 7 - 3 * FleetCode;"
                     "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = SponsorCode - 30,"
                     " AportacionDiaria = 90, Nivel = 70, DiaFinContrato = 50 WHERE SponsorCode IN (31, 32);"
                     "UPDATE Bike SET Contract = 1, Gama = 5 - BikeCode;"
                     "UPDATE Team SET Points = 37 * (41 - TeamCode);") +
             sql);
    career.goTo(day, phase);
    openLeagueEntrance(*career.manager());
    return career.manager();
}

/// In the middle of the work that follows a day.
Manager* atNight(Engine& engine, int day, int stepsDone, int steps) {
    Manager* manager = careerOn(engine, day, 6);
    auto& change = manager->screen<DayChange>();
    // No work is done: both numbers are set by hand before the panel opens, such as 13 of 20 in
    // sampleDayChange().
    change.dayProgress = stepsDone;
    change.totalActions = steps;
    change.changePanel()->open();
    return manager;
}

/// The team is on its way in the race of the day.
constexpr auto ownRace =
    "UPDATE Races SET Estado = 5; UPDATE Rider SET Status = 1, StatusDays = 9, StatusType ="
    " (SELECT RaceCode FROM Races WHERE 30 BETWEEN StartDate AND EndDate AND Category = 1)"
    " WHERE RiderCode % 3 = 0 AND TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)";

// ownRace finds its race by the number 30 in its own text, so a change of the day has to be made
// in both places.
Manager* inRace(Engine& engine, const char* sql = "") { return careerOn(engine, 30, 4, sql); }

/// Each race of the season, won by one of the better riders: the player's team has its share.
void rideTheSeason(const Desk& desk) {
    SQLiteControl& sqLite = *desk.sqLite;
    // The seed is fixed, so that the shuffles repeat from run to run.
    SeededRandom random(3);
    QList<RiderItem> riders;
    Connection connection(desk.db());
    // At most 60 riders, those with the highest Average; the same ones finish every stage.
    Statement best = connection.query(
        "SELECT RiderCode FROM Rider WHERE TeamCode BETWEEN 1 AND 40 ORDER BY Average DESC LIMIT 60");
    while (best.next()) riders.append(sqLite.GetOneRiderData(desk.db(), best.integer(0), false));
    for (const FullRaceItem& race : sqLite.GetRaces(desk.db())) {
        for (int stage = 1; stage <= race.Stages; ++stage) {
            // The shuffled order is the order of finish.
            random.shuffle(riders);
            // The times come from how many have finished already: 15000 for the first, 15002 for
            // the second, 15118 for the sixtieth.
            FinishedStage finished{.raceCode = race.RaceCode, .stage = stage};
            for (const RiderItem& rider : riders)
                finished.finishers.append({rider.RiderCode, rider.TeamCode,
                                           15000 + 2 * static_cast<int>(finished.finishers.size())});
            sqLite.StoreFinishedStage(desk.db(), desk.UserData.gameID, finished);
        }
    }
}

}  // namespace

QObject* sampleHome(Engine& engine) { return inRace(engine, ownRace); }
QObject* sampleOthersRace(Engine& engine) { return inRace(engine); }

// The one state without careerOn(): a career as it begins. The Career is gone when this returns,
// while the manager stays.
QObject* sampleNewCareer(Engine& engine) { return Career(engine).manager(); }

QObject* sampleNextSeason(Engine& engine) { return careerOn(engine, 72, 6); }

QObject* sampleSeasonEnd(Engine& engine) {
    // The points from careerOn() go back to 0 before the season is ridden. Sponsors 26 and 27 come
    // on top of 31 and 32, and the three riders of team 5 with the lowest Average get a contract
    // with the player's team for two seasons, from season 2 on.
    Manager* manager = careerOn(engine, 72, 6,
                                "UPDATE Team SET Points = 0;"
                                "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = SponsorCode,"
                                " DiaFinContrato = 0 WHERE SponsorCode IN (26, 27);"
                                "INSERT INTO RiderFutureContract (RiderCode, NewTeam, Seasons, StartSeason,"
                                " Role, Salary, Bonuses, Objetivo1, Objetivo2, Objetivo3)"
                                " SELECT RiderCode, (SELECT TeamCode FROM Team WHERE Player = 1), 2, 2,"
                                " 1, 0, 0, 0, 0, 0"
                                " FROM Rider WHERE TeamCode = 5 ORDER BY Average LIMIT 3");
    // The results are stored before AskSeason() is called.
    rideTheSeason(*manager);
    manager->screen<SeasonEnd>().AskSeason();
    return manager;
}

/// There is money for more than ten days.
QObject* sampleEndingContracts(Engine& engine) {
    // Day 58 is past day 50, which careerOn() sets as the end of the contracts of sponsors 31 and
    // 32.
    return careerOn(engine, 58, 6, "UPDATE Finanzas SET Temporada = 2400000 WHERE Indice = 16");
}

QObject* sampleNoRace(Engine& engine) { return inRace(engine, "DELETE FROM RaceRegister"); }

QObject* sampleRegistration(Engine& engine) {
    Manager* manager = careerOn(engine, 24, 6);
    auto& change = manager->screen<DayChange>();
    change.NextDay();
    change.AskInscription(33);
    return manager;
}

QObject* sampleDayChange(Engine& engine) { return atNight(engine, 24, 13, 20); }
QObject* sampleSeasonChange(Engine& engine) { return atNight(engine, 72, 5, 14); }

QObject* sampleInRed(Engine& engine) {
    Manager* manager = careerOn(engine, 24, 6, "UPDATE Finanzas SET Temporada = -42000 WHERE Indice = 16");
    manager->screen<HomeScreen>().OpenRed();
    return manager;
}

QObject* sampleMoneyEnds(Engine& engine) {
    // Takes away the two sponsors that careerOn() has selected, so that none is left.
    return careerOn(engine, 24, 6,
                    "UPDATE Sponsors SET Seleccionado = 0;"
                    "UPDATE Finanzas SET Temporada = 486000 WHERE Indice = 16");
}

QObject* sampleTooFewRiders(Engine& engine) {
    Manager* manager = inRace(engine);
    // The 4 and the 5 are passed in, not counted from the squad.
    manager->screen<HomeScreen>().OpenNotEnoughPopUp(4, 5);
    return manager;
}

QObject* sampleDailyPrize(Engine& engine) {
    Manager* manager = careerOn(engine, 24, 6);
    manager->screen<DailyPrize>().OpenDailyPrize();
    return manager;
}

QObject* sampleExchange(Engine& engine) {
    Manager* manager = inRace(engine);
    manager->screen<ExchangeScreen>().OpenBuyMoney();
    return manager;
}

QObject* sampleGetTokens(Engine& engine) {
    Manager* manager = inRace(engine);
    manager->screen<ExchangeScreen>().OpenGetTokens();
    return manager;
}

QObject* sampleVideo(Engine& engine) {
    Manager* manager = inRace(engine);
    manager->screen<ExchangeScreen>().GetTokenAd();
    return manager;
}

QObject* sampleMessages(Engine& engine) {
    Manager* manager = inRace(engine);
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    // The arguments mix keys such as "txtSprint" with plain names, and they are stored as they
    // are: no text is translated here.
    data.InsertarMensaje(db, "msgTEntrenado", "msgCEntrenado", "Manager", 12, 1, "Hugo Delmas", "txtSprint");
    data.InsertarMensaje(db, "msgTFinContratoPatrocinador", "msgCFinContratoPatrocinador", "txtDirectiva", 15,
                         1, "Lumafibra");
    data.InsertarMensaje(db, "msgTSubesNivel", "msgCSubesNivel", "Manager", 17, 1, "Ronde van de Polder",
                         "3");
    data.InsertarMensaje(db, "msgTLesiones", "msgCLesiones", "Manager", 22, 1, "Sem de Rijk, Jairo Tunja");
    data.InsertarMensaje(db, "msgTFinOjeo", "msgCFinOjeo", "Iker Zabaleta", 23, 1, "sub 23", "txtEscalador");
    data.InsertarMensaje(db, "msgTFinStage", "msgCFinStage", "txtTrainer", 24, 1, "Altafumara", " ", " ", " ",
                         " ");
    data.InsertarMensaje(db, "msgTAceptadoEnCarrera", "msgCAceptadoEnCarrera", "txtDirectiva", 24, 1,
                         "Giro delle Colline", "10700");
    manager->screen<MessagesScreen>().OpenMessages();
    return manager;
}

QObject* sampleNoMessages(Engine& engine) {
    // The messages are deleted before the career goes to day 30.
    Manager* manager = inRace(engine, "DELETE FROM Mensajes");
    manager->screen<MessagesScreen>().OpenMessages();
    return manager;
}

QObject* sampleCareerSettings(Engine& engine) {
    Manager* manager = inRace(engine);
    manager->screen<CareerSettingsScreen>().OpenSettings();
    return manager;
}
