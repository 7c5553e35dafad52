/*
 * Checks the steps that a career run from the hub takes overnight and at the end of a season:
 * training, sponsors, recovery, the transfer market and the change of squads. Each test builds
 * riders, teams or staff in the small world, runs one step for a given day and reads the tables
 * and messages that it leaves. Chance comes from a fixed seed, so runs repeat, but where draws
 * matter the tests mostly check limits and not exact values. The market writes future contracts
 * during the season, and `changeSquads` acts on them on day 72.
 */
#include "hub_steps.h"
#include "hub_season.h"
#include "next_season_market.h"
#include "night_case.h"
#include "race_recovery.h"
#include "random.h"
#include "squad_training.h"

namespace {

class HubStepsTest : public NightCase {
protected:
    // Declared before `scope`, which refers to it and so must be built after it and destroyed
    // before it.
    SeededRandom chance{5};
    const RandomScope scope{chance};
};

TEST_F(HubStepsTest, EachRiderTrainsTheSkillThatIsChosenForHim) {
    const int pupil = world.addRider({.team = club, .skill = 70.95});
    const int best = world.addRider({.team = club, .skill = 100});
    const int racing = world.addRider({.team = club, .status = 1});
    const int idle = world.addRider({.team = club});
    // All but the idle rider train on flat roads. The potential of 90 lies above the pupil's skill
    // and below that of the best.
    world.run(QString("UPDATE Rider SET Training = 5 WHERE RiderCode <> %1;"  // flat roads
                      "UPDATE RiderStats SET LlanoPot = 90")
                  .arg(idle));
    run([&](Connection& db) { EntrenarCiclistasPasoDia(db, day(12)); });
    const auto flat = [&](int rider) {
        return world.real("SELECT Llano FROM RiderStats WHERE RiderCode = " + QString::number(rider));
    };
    // From 70.95 a small gain is enough to pass 71, and that is what sets off the message. The
    // best stays at 100 and so causes none.
    EXPECT_GT(flat(pupil), 71);
    EXPECT_EQ(flat(best), 100);
    EXPECT_EQ(flat(racing), 70);
    EXPECT_EQ(flat(idle), 70);
    // Only the pupil may be reported: nobody else reaches a new whole point.
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes WHERE TitleStringCode = 'msgTEntrenado'"), 1)
        << "a new whole point";
}

TEST_F(HubStepsTest, ASponsorWhoLeavesBringsNothingForTheDay) {
    // The sponsor with no days left has the first place, which pays more than the third. If he
    // still counted, the figure would be far above 17361.
    for (const int daysLeft : {0, 5}) {
        world.add("Sponsors", {{"SponsorCode", 1 + daysLeft},
                               {"AportacionDiaria", 100},
                               {"Nivel", 50},
                               {"Seleccionado", 1},
                               {"ApareceComoPatrocinador", daysLeft ? 3 : 1},
                               {"DiaFinContrato", daysLeft}});
    }
    const auto isSponsors = [](const CareerChange::Step& step) {
        return QString(step.name) == "ActSponsors";
    };
    // Takes the work out of the list of steps by its name, so the test runs the same function as
    // the night does.
    run([&](Connection& db) { std::ranges::find_if(hubNightSteps, isSponsors)->work(db, day(12)); });
    EXPECT_EQ(world.value("SELECT Dia FROM Finanzas WHERE Indice = 1"), 17361);
}

TEST_F(HubStepsTest, RidersRecoverInRacesByTheirSkillAndWhoIsWithThem) {
    const int race = world.addRace({.stages = 5, .startDate = 11, .state = 5});
    world.add("RaceRegister", {{"TeamCode", club}, {"RaceCode", race}, {"Season", 1}, {"Riders", "1"}});
    world.add("Physio", {{"Jugador", 1}, {"Media", 80}, {"Status", 1}, {"StatusType", race}});
    const int rider = world.addRider({.team = club, .status = 1});
    const int injured = world.addRider({.team = club, .status = 3});
    // Without a WHERE this puts both riders into the race with the same condition and skill. Only
    // their status differs, so the injured one shows that status 3 is passed over.
    world.run(
        QString("UPDATE Rider SET Condition = 40, StatusType = %1; UPDATE RiderStats SET Recuperacion = 50")
            .arg(race));
    run([&](Connection& db) { RecuperarCondicionCiclistasCarrera(db, day(11)); });
    EXPECT_EQ(condition(rider), 78);  // 60 + a fifth of 50 + a tenth of 80
    EXPECT_EQ(condition(injured), 40);
}

/// Riders whose contract ends, on all days of a market: nobody signs twice, and no team takes more than it
/// has room for.
TEST_F(HubStepsTest, OtherTeamsSignRidersForTheNextSeason) {
    for (int team = 0; team < 6; ++team) {
        const int code = world.addTeam({});
        for (int rider = 0; rider < 20; ++rider) {
            // In each team ten contracts end and ten go on, with the specialities spread over both
            // halves.
            world.addRider({.team = code, .speciality = rider % 9 + 1, .seasons = 1 + rider % 2});
        }
    }
    // The club's rider is in his last season as well, to show that computer teams leave him to the
    // player.
    world.addRider({.team = club, .seasons = 1});
    for (int today = 29; today < 70; ++today)
        run([&](Connection& db) { FichajesOtrosEquipos(db, day(today)); });
    EXPECT_GT(world.value("SELECT count(*) FROM RiderFutureContract WHERE StartSeason = 2"), 20);
    // The difference between all rows and distinct riders is the number of double signings.
    EXPECT_EQ(world.value("SELECT count(*) - count(DISTINCT RiderCode) FROM RiderFutureContract"), 0);
    // Joins the player's team both as the new employer and as the present one, so a move in either
    // direction would be counted.
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderFutureContract INNER JOIN Rider USING (RiderCode)"
                          " INNER JOIN Team ON Team.TeamCode IN (NewTeam, Rider.TeamCode) WHERE Player = 1"),
              0);
    // Counts for each team the riders who are to come and those whose contract goes on. With ten
    // staying, a team has room for ten more.
    EXPECT_LE(world.value("SELECT max((SELECT count(*) FROM RiderFutureContract WHERE NewTeam = TeamCode)"
                          " + (SELECT count(*) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
                          "    WHERE Rider.TeamCode = Team.TeamCode AND Seasons > 1)) FROM Team"),
              20);
}

/// The market of the season lives on those whose contracts aren't renewed.
TEST_F(HubStepsTest, AnExtensionDayRenewsSomeTwoOfThreeContracts) {
    for (int team = 0; team < 20; ++team) {
        const int code = world.addTeam({});
        for (int rider = 0; rider < 18; ++rider) {
            // True for the first nine riders of each team with an even number: 2 * team is then
            // divisible by 4, while the second nine always give an odd sum. That makes 10 * 9 = 90
            // ending contracts, with each speciality once in every such team.
            const bool isLastSeason = (2 * team + rider / 9) % 4 == 0;
            world.addRider({.team = code, .speciality = rider % 9 + 1, .seasons = isLastSeason ? 1 : 3});
        }
    }
    const int ours = world.addRider({.team = club, .seasons = 1});
    const auto ending = [&] { return world.value("SELECT count(*) FROM RiderContract WHERE Seasons = 1"); };
    // The 90 of the computer teams and the club's one make 91.
    const int before = ending();
    for (const int today : {3, 10, 23, 26}) {  // on average, every second one comes
        run([&](Connection& db) { FichajesOtrosEquipos(db, day(today)); });
        // Stops at the first day with renewals, since a second one would renew some of the rest
        // and push the share over the upper limit.
        if (ending() < before) break;
    }
    // In whole numbers the limits are 45 and 72, so 46 to 71 renewals pass.
    EXPECT_GT(before - ending(), before / 2);
    EXPECT_LT(before - ending(), before * 4 / 5);
    EXPECT_EQ(world.value("SELECT Seasons FROM RiderContract WHERE RiderCode = " + QString::number(ours)), 1);
}

TEST_F(HubStepsTest, AYearMakesTheYoungBetterAndTheOldRetire) {
    const int young = world.addRider({.team = club, .skill = 70, .age = 24});
    const int ripe = world.addRider({.team = club, .skill = 90, .age = 24});
    const int old = world.addRider({.team = club, .skill = 80, .age = 33, .surname = "Sol"});
    // He is old enough to retire and his contract ends too. Retirement has to win, and he must be
    // named once only.
    const int oldest = world.addRider({.team = club, .skill = 80, .age = 37, .seasons = 1, .surname = "Gil"});
    const int leaving = world.addRider({.team = club, .seasons = 1, .surname = "Paz"});
    world.run("UPDATE RiderStats SET SprintPot = 100");
    run([&](Connection& db) { changeSquads(db, day(72)); });
    const auto sprint = [&](int rider) {
        return world.real("SELECT Sprint FROM RiderStats WHERE RiderCode = " + QString::number(rider));
    };
    const auto team = [&](int rider) {
        return world.value("SELECT TeamCode FROM Rider WHERE RiderCode = " + QString::number(rider));
    };
    EXPECT_NEAR(sprint(young), 72.09, 0.01);
    EXPECT_NEAR(sprint(ripe), 90, 0.01) << "the rest takes training";
    // At 33 he loses a tenth of his skill: 80 becomes 72.
    EXPECT_NEAR(sprint(old), 72, 0.01);
    // Team 5000 holds those who have retired, and 1000 those who are free to sign.
    EXPECT_EQ(team(oldest), 5000);
    EXPECT_EQ(team(leaving), 1000);
    // The first value names the retired and the second those let go. They are joined without a
    // separator, so a name in the wrong list would change the text.
    EXPECT_EQ(world.text(
                  "SELECT valor1 || valor2 FROM Mensajes WHERE TitleStringCode = 'msgTMovimientosCiclistas'"),
              "Ana GilAna Paz")
        << "who retires isn't let go";

    run([&](Connection& db) { changeSquads(db, day(72)); });
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 5000"), 0) << "forgotten a year later";
}

TEST_F(HubStepsTest, StaffWhoseLastSeasonItWasTakeLeave) {
    // Trainer and scout are in their last season. The doctor has another one and the physio isn't
    // the club's, so neither of them may be reported.
    world.add("Trainer", {{"Nombre", "Eva"}, {"Apellido", "Prat"}, {"Seasons", 1}, {"Jugador", 1}});
    world.add("Scout", {{"Name", "Leo"}, {"Surname", "Diaz"}, {"Seasons", 1}, {"Jugador", 1}});
    world.add("Doctor", {{"Name", "Ana"}, {"Surname", "Sol"}, {"Seasons", 2}, {"Jugador", 1}});
    world.add("Physio", {{"Name", "Max"}, {"Surname", "Gil"}, {"Seasons", 1}, {"Jugador", 0}});
    run([&](Connection& db) { changeSquads(db, day(72)); });
    // The work runs on day 72 of season 1, but the messages are dated day 1 of season 2.
    EXPECT_EQ(world.text("SELECT group_concat(DescriptionStringCode || ' ' || Date || ' ' || valor1) FROM"
                         " Mensajes WHERE TitleStringCode = 'msgStaffEnd'"),
              "msgTrainerEnd 1/2 Eva Prat,msgScoutEnd 1/2 Leo Diaz");
}

TEST_F(HubStepsTest, WhoeverIsFreeBeginsTheSeasonRestedAndWithoutTerms) {
    const int dismissed = world.addRider({.team = 0, .seasons = 3, .salary = 500000});
    const int reserve = world.addRider({.team = 0, .seasons = 3, .salary = 90000});
    const int letGo = world.addRider({.team = 0, .seasons = 3, .salary = 400000});  // from the reserve
    const int free = world.addRider({.seasons = 0});
    // Both have a future contract, but only the one that names the club keeps a rider in the
    // reserve. With team 0 in it he is treated like the dismissed rider, who has none.
    for (const auto& [rider, team] : {std::pair(reserve, club), {letGo, 0}}) {
        world.add("RiderFutureContract",
                  {{"RiderCode", rider}, {"NewTeam", team}, {"Seasons", 3}, {"StartSeason", 5}});
    }
    world.run("UPDATE Rider SET Tiredness = '150!150!150!150!150!150!150!150!150!150!150!150!150!150'");
    run([&](Connection& db) { changeSquads(db, day(72)); });
    const auto salary = [&](int rider) {
        // The product is 0 as soon as either seasons or salary is cleared, so it checks the terms
        // in one number.
        return world.value("SELECT Seasons * Salary FROM RiderContract WHERE RiderCode = " +
                           QString::number(rider));
    };
    EXPECT_EQ(salary(dismissed), 0);
    EXPECT_EQ(salary(letGo), 0);
    EXPECT_EQ(salary(free), 0);
    // One of his three seasons has passed: 2 * 90000.
    EXPECT_EQ(salary(reserve), 180000);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Tiredness = '0!0!0!0!0!0!0!0!0!0!0!0!0!0'"), 4);
}

TEST_F(HubStepsTest, NewcomersHaveEverySpeciality) {
    SeededRandom random(7);
    // Chance for this test comes from its own seed while this scope lasts, in place of the
    // fixture's.
    const RandomScope scope(random);
    run([&](Connection& db) { completeWorld(db, day(72)); });
    EXPECT_EQ(world.value("SELECT count(DISTINCT Spec) FROM Rider WHERE TeamCode = 1000"), 9);
    // The first run had only the player's club. Now a computer team is there as well and every
    // rider is gone, so the count below takes in squads and free riders together.
    world.addTeam({});
    world.run("DELETE FROM Rider");
    run([&](Connection& db) { completeWorld(db, day(72)); });
    EXPECT_EQ(world.value("SELECT count(DISTINCT Spec) FROM Rider"), 9);
}

TEST_F(HubStepsTest, TheReserveFillsUpTheNextSquad) {
    // Thirty riders fill the squad. The two weakest, added after them, are the ones who must go to
    // the reserve.
    for (int i = 0; i < 30; ++i) world.addRider({.team = club, .seasons = 3});
    const int better = world.addRider({.team = club, .average = 50, .skill = 50, .seasons = 3});
    const int weaker = world.addRider({.team = club, .average = 40, .skill = 40, .seasons = 3});
    database.colocarEnReserva(world.db);
    // Gives the rider's team, his remaining seasons and the number of his future contracts. "0 3
    // 1" is a rider in the reserve: team 0, three seasons and one contract that holds his place.
    const auto state = [&](int rider) {
        return world.text(
            "SELECT TeamCode || ' ' || Seasons || ' ' || (SELECT count(*) FROM RiderFutureContract AS next"
            " WHERE next.RiderCode = Rider.RiderCode) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
            " WHERE RiderCode = " +
            QString::number(rider));
    };
    ASSERT_EQ(state(better), "0 3 1");
    ASSERT_EQ(state(weaker), "0 3 1");

    // Makes a single rider of the squad retire, which frees one place. The reserve has team 0 and
    // so can't be picked here.
    world.run(QString("UPDATE Rider SET Age = 37 WHERE RiderCode ="
                      " (SELECT min(RiderCode) FROM Rider WHERE TeamCode = %1)")
                  .arg(club));
    run([&](Connection& db) { changeSquads(db, day(72)); });
    // He moves up with a season less, and his future contract is used up.
    EXPECT_EQ(state(better), QString("%1 2 0").arg(club)) << "in the place of the one who retired";
    // No second place was free, so he stays in the reserve, though a season passes for him too.
    EXPECT_EQ(state(weaker), "0 2 1");

    world.run("UPDATE Rider SET Age = 37, Surname = 'Gil' WHERE TeamCode = 0");
    run([&](Connection& db) { changeSquads(db, day(72)); });
    EXPECT_EQ(state(weaker), "5000 1 0") << "who retires keeps no place";
    // A retirement out of the reserve is reported as one from the squad is.
    EXPECT_TRUE(world
                    .text("SELECT group_concat(valor1) FROM Mensajes"
                          " WHERE TitleStringCode = 'msgTMovimientosCiclistas'")
                    .contains("Gil"));
}

TEST_F(HubStepsTest, TheMarketOpensOnItsDay) {
    world.addRider({.team = world.addTeam({})});
    for (int today = 20; today < 35; ++today)
        run([&](Connection& db) { FichajesOtrosEquipos(db, day(today)); });
    // All dates are joined, so a message on a second day would show as a longer text. The market
    // opens on day 29 of season 1, and the days before it must stay silent.
    EXPECT_EQ(world.text("SELECT group_concat(Date) FROM Mensajes WHERE TitleStringCode ="
                         " 'msgTComienzoFichajes'"),
              "29/1");
}

}  // namespace
