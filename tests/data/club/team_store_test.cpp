/*
 * Checks how teams are read from a career and how changes to them are stored. Reading covers the
 * list of teams, one club with its results, the entries of a race and the past seasons. A change
 * of the player's names has to reach two files, the career and the catalogue that lists the
 * careers, so several tests compare both after a success and after a failure in either one.
 */
#include "team_store.h"

#include "held_file.h"
#include "milestone_counters.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class TeamTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<TeamStore> teams{world};

    QString names() const {
        return world.text(
            "SELECT Name || '|' || Abb || '|' || ManagerName || '|' || ManagerSurname FROM Team"
            " WHERE Player = 1");
    }
    // The catalogue is a separate file with its own copy of the names, so it is read over its own
    // connection. The row with code 1 belongs to the slot that the tests pass as 1.
    QString inCatalogue() const {
        return Connection(world.catalogue)
            .value(
                "SELECT TeamName || '|' || ManagerName || '|' || ManagerSurname FROM GameData"
                " WHERE Code = 1")
            .toText();
    }
};

}  // namespace

TEST_F(TeamTest, TheStrongestTeamComesFirst) {
    // The teams go in as 3, 1, 2, so neither the order of the rows nor that of the codes would put
    // the strongest one, team 2, in front.
    world.addTeam({.code = 3, .level = 60});
    world.addTeam({.code = 1, .level = 60});
    world.add("Team", {{"TeamCode", 2},
                       {"Name", "Ruta"},
                       {"Abb", "RUT"},
                       {"Category", 2},
                       {"Level", 90},
                       {"Country", 7},
                       {"Maillot", 4},
                       {"M1", "001122"},
                       {"M2", "AABBCC"}});
    const auto all = teams.GetTeamData(world.db);
    ASSERT_EQ(all.size(), 3);
    EXPECT_EQ((std::array{all[0].Code, all[0].Category, all[0].Country, all[0].Maillot}),
              (std::array{2, 2, 7, 4}));
    EXPECT_EQ((QStringList{all[0].Name, all[0].Abb, all[0].M1, all[0].M2}),
              (QStringList{"Ruta", "RUT", "001122", "AABBCC"}));
    EXPECT_EQ(all[0].Level, 90);
    // Two teams share the level 60 and their order is left open, so the test compares the sum
    // instead of the places.
    EXPECT_EQ(all[1].Level + all[2].Level, 120);
}

TEST_F(TeamTest, AClubIsReadWithItsKitAndItsSeason) {
    // The statement names no columns and depends on their order in the table, so a new or moved
    // column means changing it. The results run from 10 to 20 without a repeat, which makes two
    // swapped fields show up.
    world.run(
        "INSERT INTO Team VALUES (9, 1, 'Ruta', 'RUT', 2, 71.9, 7, 5, 10, 11, 12, 13, 14, 15, 16, 17, 18,"
        " 19, 20, 4, '001122', 'AABBCC', 3, '000001', '000002', 'Eva', 'Soler')");
    const TeamItem team = teams.GetClubData(world.db, 9);
    const ResultsItem& results = team.Results;
    // The stored level of 71.9 is read as 71: the fraction is cut off, not rounded up to 72.
    EXPECT_EQ((std::array{team.TeamCode, team.Category, team.Level, team.Country, team.Region, team.Maillot,
                          team.Culotte}),
              (std::array{9, 2, 71, 7, 5, 4, 3}));
    EXPECT_EQ((QStringList{team.Name, team.Abb, team.M1, team.M2, team.C1, team.C2}),
              (QStringList{"Ruta", "RUT", "001122", "AABBCC", "000001", "000002"}));
    EXPECT_EQ((std::array{results.Points, results.Races, results.Stages, results.RaceWins, results.StageWins,
                          results.MountainWins, results.PointWins, results.YoungWins, results.Tour,
                          results.Giro, results.Vuelta}),
              (std::array{10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20}));
    // A team that isn't there comes back as an item with code 0, which callers can test for.
    EXPECT_EQ(teams.GetClubData(world.db, 10).TeamCode, 0);
}

TEST_F(TeamTest, TheTeamsOfARaceComeInTheOrderOfTheirEntry) {
    world.addTeam({.code = 1, .level = 80, .isPlayer = true});
    world.addTeam({.code = 2});
    const auto enter = [&](int team, int race, int withdrawn) {
        world.add("RaceRegister", {{"TeamCode", team},
                                   {"RaceCode", race},
                                   {"Riders", "0"},
                                   {"Fleet", 2},
                                   {"TrainerCode", 3},
                                   {"MechanicCode", 4},
                                   {"PhysioCode", 5},
                                   {"Exterminated", withdrawn}});
    };
    // Team 2 enters race 30 before team 1, so sorting by code would fail here. The entry for race
    // 31 has to be left out.
    enter(2, 30, 1);
    enter(1, 31, 0);
    enter(1, 30, 0);
    const auto all = teams.GetRaceTeamData(world.db, 30);
    ASSERT_EQ(all.size(), 2);
    EXPECT_EQ(all[0].TeamCode, 2);
    EXPECT_TRUE(all[0].Exterminated);
    EXPECT_FALSE(all[0].isPlayer);
    const RaceTeamItem& own = all[1];
    // The level of 80 comes from the team's own row, as the entry has none; the other numbers are
    // those of the entry.
    EXPECT_EQ((std::array{own.TeamCode, own.Fleet, own.Trainer, own.Mechanic, own.Physio, own.Level}),
              (std::array{1, 2, 3, 4, 5, 80}));
    EXPECT_FALSE(own.Exterminated);
    EXPECT_TRUE(own.isPlayer);
    EXPECT_TRUE(teams.GetRaceTeamData(world.db, 99).isEmpty());
}

TEST_F(TeamTest, RemembersEachSeason) {
    for (const int season : {1, 2}) {
        world.add("TeamHistorico", {{"Season", season},
                                    {"CarrerasDisputadas", 20},
                                    {"VictoriasEtapa", 5},
                                    {"VictoriasCarrera", 3},
                                    {"Puntos", 700},
                                    {"TeamCode", 8}});
    }
    const auto seasons = teams.ObtenerHistorico(world.db, 8);
    ASSERT_EQ(seasons.size(), 2);
    // Both seasons hold the same results, so the season number is what shows that the second entry
    // is the later one.
    EXPECT_EQ((std::array{seasons[1].Season, seasons[1].CarrerasDisputadas, seasons[1].VictoriasEtapa,
                          seasons[1].VictoriasCarrera, seasons[1].Puntos}),
              (std::array{2, 20, 5, 3, 700}));
    EXPECT_TRUE(teams.ObtenerHistorico(world.db, 9).isEmpty());
}

TEST_F(TeamTest, ANewKitIsAMilestoneOnce) {
    InWorld<MilestoneCounters> milestones(world);
    // The prize is counted in a row of this table, so it has to exist before the kit changes.
    milestones.CreateTableHitos(world.db);
    const int player = world.addTeam({.isPlayer = true});
    const int other = world.addTeam({});
    // No team is passed: the change goes to the player's team, and the other one keeps its kit 0.
    // The second call stores the same kit again and must not earn a second prize.
    EXPECT_TRUE(teams.UpdateOutfit(world.db, 5, 6, "001122", "000003", "000004", "000005"));
    EXPECT_TRUE(teams.UpdateOutfit(world.db, 5, 6, "001122", "000003", "000004", "000005"));
    const TeamItem team = teams.GetClubData(world.db, player);
    EXPECT_EQ(team.Maillot, 5);
    EXPECT_EQ(team.Culotte, 6);
    EXPECT_EQ(team.M1 + team.M2 + team.C1 + team.C2, "001122000003000004000005");
    EXPECT_EQ(teams.GetClubData(world.db, other).Maillot, 0);
    EXPECT_EQ(milestones.ObtenerHitosSinReclamar(world.db), 1);
}

TEST_F(TeamTest, AnEmptyTextLeavesTheNameAsItIs) {
    world.addTeam({.isPlayer = true});
    // The apostrophes have to arrive unchanged in both files. The last argument is the slot whose
    // entry in the catalogue is changed along with the career.
    EXPECT_TRUE(teams.ActualizarDatosManager(world.db, "L'Étape", "ETA", "Ana", "O'Neill", 1));
    EXPECT_EQ(names(), "L'Étape|ETA|Ana|O'Neill");
    EXPECT_EQ(inCatalogue(), "L'Étape|Ana|O'Neill");

    // Only the first name is given. The empty texts mean "leave as it is" and must not wipe the
    // team's name, its short form or the surname in either file.
    EXPECT_TRUE(teams.ActualizarDatosManager(world.db, "", "", "Mar", "", 1));
    EXPECT_EQ(names(), "L'Étape|ETA|Mar|O'Neill");
    EXPECT_EQ(inCatalogue(), "L'Étape|Mar|O'Neill");
    EXPECT_EQ(world.text("SELECT Name || ' ' || Surname FROM UserData"), "Mar O'Neill");
}

TEST_F(TeamTest, ANewNameComesToTheCareerAndToTheListOrToNone) {
    world.addTeam({.isPlayer = true});
    ASSERT_TRUE(teams.ActualizarDatosManager(world.db, "Ruta", "RUT", "Eva", "Soler", 1));
    // Both ways of renaming are tried. The second runs if the first returns false, so a false
    // result means that both have failed.
    const auto rename = [&] {
        return teams.ActualizarDatosManager(world.db, "Vela", "VEL", "Ana", "Ruiz", 1) ||
               teams.SaveTeamData(world.db, "Vela", "VEL", 1, 1);
    };
    {
        // Closing the idle connections makes the rename open the catalogue anew, so that it meets
        // the held file.
        OpenDatabase::closeIdle();
        const HeldFile list(world.folder + "/Main.DB");
        EXPECT_FALSE(rename());
    }
    // The career itself could have been written, but as the catalogue couldn't, the career has to
    // keep its old names too.
    EXPECT_EQ(names(), "Ruta|RUT|Eva|Soler");
    // Now the career is the one that fails, and the catalogue must not run ahead of it with the
    // new names.
    world.run("DROP TABLE Team");
    EXPECT_FALSE(rename());
    EXPECT_EQ(inCatalogue(), "Ruta|Eva|Soler");
    EXPECT_FALSE(teams.CambiarDatosEquipo(world.db, {}));
}

TEST_F(TeamTest, TheEditorChangesOneTeam) {
    const int code = world.addTeam({});
    const int other = world.addTeam({});
    world.run("INSERT INTO Regiones (Codigo, Nacion, Cultura2) VALUES (7501, 75, 1), (3401, 34, 1)");
    TeamItem team = teams.GetClubData(world.db, code);
    // Region 3401 belongs to country 34, but the team moves to country 75. The store has to
    // replace it with a region of the new country, and 7501 is the one added for it here.
    team.Region = 3401;
    // Pasted into the SQL, this text would close the string and turn the rest of the statement
    // into a comment, perhaps dropping the condition that limits it to one team.
    team.Name = "Côte d'Or'; --";
    team.Abb = "CDO";
    team.Country = 75;
    team.C2 = "000042";
    EXPECT_TRUE(teams.CambiarDatosEquipo(world.db, team));
    const TeamItem stored = teams.GetClubData(world.db, code);
    EXPECT_EQ(stored.Name + stored.Abb + stored.C2, "Côte d'Or'; --CDO000042");
    EXPECT_EQ(stored.Country, 75);
    EXPECT_EQ(stored.Region, 7501) << "it comes from there now";
    EXPECT_EQ(teams.GetClubData(world.db, other).Name, "Team");
}
