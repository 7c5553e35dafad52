/*
 * Puts Godness, which makes riders, teams and staff, to work on a small database and checks both
 * NewRider and the rows that were written. The fixture fills in so few countries, regions and
 * names that many draws have a single possible outcome. Other draws come from a seeded source and
 * are checked by range, or from a script where the exact order matters. SheetTest adds a second
 * database, which takes the riders imported from a tab-separated file. Failures are provoked by
 * dropping tables, and what was there before must then still stand.
 */
#include "godness.h"

#include "engine.h"
#include "log.h"
#include "random.h"
#include "rider_writers.h"
#include "skills.h"
#include "small_world.h"
#include "sqlite_control.h"
#include "staff_records.h"

#include <QFile>

#include <gtest/gtest.h>

namespace {

// A new fixture, with a new world, is made for each test, so a test may drop tables or delete
// names without harm to the next.
class GodnessTest : public testing::Test {
protected:
    // The order of the members matters: the engine takes its folder from the world, and the two
    // components come from the engine.
    SmallWorld world;
    Engine engine{world.folder, world.folder};
    SQLiteControl* database =
        engine.create<SQLiteControl>([this](SQLiteControl& made) { made.paths[0] = world.db; });
    Godness* godness = engine.create<Godness>();
    // Declared before scope, which refers to it and is therefore destroyed first.
    SeededRandom random{5};
    const RandomScope scope{random};

    GodnessTest() {
        database->saveFolder = world.folder;
        // Makes countries 1 to 195. Country 7 has a 3 where the others have a 4, and of the names
        // below only Ida and D'Amato carry a 3. A rider of country 7 can therefore have no other
        // name.
        world.run(
            "WITH RECURSIVE code(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM code WHERE n < 195)"
            " INSERT INTO Countries SELECT n, '', 1, iif(n = 7, 3, 4), 2, 2, 2 FROM code");
        // The only region of country 7, so drawing one for it must give 701.
        world.run("INSERT INTO Regiones VALUES (701, 7, 4)");
        world.run("INSERT INTO Nombres VALUES (0, 'Ida', 3), (0, 'Zoe', 4)");
        // The apostrophe shows whether a surname gets into the database and out again unharmed.
        world.run("INSERT INTO Apellidos VALUES ('D''Amato', 3), ('Zeller', 4)");
    }
};

TEST_F(GodnessTest, ARiderIsAsHisCountryIs) {
    EXPECT_TRUE(godness->CreateCyclist(7, 0, 4, "", "", 0, 0, 12));
    const RiderItem& rider = godness->NewRider;
    EXPECT_EQ(rider.Region, 701);
    EXPECT_EQ(rider.Name + ' ' + rider.Surname, "Ida D'Amato");
    EXPECT_EQ(rider.Weight, 63);  // of a climber of any height
    EXPECT_EQ(rider.Face.size(), 27);
    EXPECT_EQ(rider.Face.front(), '2');
    EXPECT_GE(rider.Stats.Lealtad, 1);
    // The joins give 1 only if the rider has a row in each of the three tables.
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider JOIN RiderStats USING (RiderCode)"
                          " JOIN RiderContract USING (RiderCode) WHERE TeamCode = 12 AND Salary > 0"),
              1);
}

TEST_F(GodnessTest, EachOfTheDrawsCanBeMadeByItself) {
    EXPECT_EQ(godness->SeleccionRegion(7), 701);
    EXPECT_EQ(godness->SeleccionNombre(3) + ' ' + godness->SeleccionApellido(3), "Ida D'Amato");
    // The height is drawn, yet the weight is the same for each height that speciality 4 can have.
    EXPECT_EQ(godness->SeleccionPeso(4, godness->SeleccionAltura(4)), 63);
    EXPECT_EQ(godness->SeleccionRaza(7).front(), '2');
    // Both draws are random, so fifty rounds look only at their limits.
    for (int i = 0; i < 50; ++i) {
        const int country = godness->SeleccionPais(), speciality = godness->SeleccionEspecialidad();
        EXPECT_TRUE(country >= 1 && country <= 195) << country;
        EXPECT_TRUE(speciality >= 1 && speciality <= 9) << speciality;
    }
    // The two calculations work on NewRider and take the speciality from there, so it has to be
    // set first.
    godness->NewRider.Spec = 4;
    godness->calcularAtributosJuvenil(2, 0);
    // Kept aside because the next call overwrites the same field.
    const float young = godness->NewRider.Stats.AltaMontana;
    godness->calcularAtributos(0, 0);
    EXPECT_GT(young, 0);
    EXPECT_GT(godness->NewRider.Stats.AltaMontana, young);
}

TEST_F(GodnessTest, NobodyIsCalledAsSomebodyWhomEverybodyKnows) {
    // Leaves one first name and two surnames. One of the two full names is barred from being
    // drawn, so all thirty riders must get the other.
    world.run("DELETE FROM Nombres; DELETE FROM Apellidos; INSERT INTO Nombres VALUES (0, 'Adrien', 3)");
    world.run("INSERT INTO Apellidos VALUES ('Petit', 3), ('Zeller', 3)");
    QStringList surnames;
    for (int i = 0; i < 30; ++i) {
        // i % 3 goes through types 0, 1 and 2, ten riders each, since the bar holds for all of
        // them.
        EXPECT_TRUE(godness->CreateCyclist(7, 0, 4, "", "", i % 3, 0, 12));
        surnames.append(godness->NewRider.Surname);
    }
    EXPECT_EQ(surnames.count("Petit"), 0);
    EXPECT_TRUE(godness->CreateCyclist(7, 0, 4, "Adrien", "Petit", 0, 0, 12));
    EXPECT_EQ(godness->NewRider.Surname, "Petit") << "as the player wishes";

    // Now only the barred name is left. The rider must still be made, so the search for another
    // name has to end.
    world.run("DELETE FROM Apellidos WHERE Apellido = 'Zeller'");
    EXPECT_TRUE(godness->CreateCyclist(7, 0, 4, "", "", 0, 0, 12)) << "where there is no other name";
}

/// Seasons later the field would fall apart again.
TEST_F(GodnessTest, NewcomersHoldTheirOwnAgainstTheClock) {
    for (int speciality = 1; speciality <= 9; ++speciality) {
        EXPECT_TRUE(godness->CreateCyclist(7, 0, speciality, "", "", 0, 0, 12));
        // A copy, because updateRatings() changes it and the result is compared with the untouched
        // NewRider.
        RiderItem rider = godness->NewRider;
        EXPECT_GE(rider.Stats.Contra, leastAgainstTheClock) << speciality;
        EXPECT_LE(rider.Stats.Contra, rider.Stats.ContraPot) << speciality;
        // Working out the ratings again must change nothing, which shows that Contra had its final
        // value when they were first made.
        updateRatings(rider);
        EXPECT_EQ(rider.Average, godness->NewRider.Average) << "they are a part of his rating";
    }
}

TEST_F(GodnessTest, WomenAreShorterAndLighter) {
    world.run("INSERT INTO Nombres VALUES (1, 'Aitana', 1)");  // tells a women's world
    EXPECT_TRUE(godness->CreateCyclist(7, 0, 4, "", "", 0, 0, 12));
    EXPECT_LE(godness->NewRider.Height, 166);
    // The same call gives 63 in the men's world of the first test.
    EXPECT_EQ(godness->NewRider.Weight, 52);
}

TEST_F(GodnessTest, AgesFollowTheType) {
    struct Case {
        int type;
        int youngest;
        int oldest;
    };
    // Type 3 has the fixed age 99; the other types draw theirs from a range, both ends included.
    for (const auto& [type, youngest, oldest] :
         {Case{0, 18, 29}, Case{1, 19, 21}, Case{2, 16, 17}, Case{3, 99, 99}}) {
        for (int i = 0; i < 20; ++i) {
            // Country, region and speciality are 0 here and are drawn. The speciality then ends at
            // 8, though SeleccionEspecialidad() is allowed 9.
            EXPECT_TRUE(godness->CreateCyclist(0, 0, 0, "", "", type, 0, 12));
            EXPECT_GE(godness->NewRider.Age, youngest);
            EXPECT_LE(godness->NewRider.Age, oldest);
            EXPECT_LE(godness->NewRider.Spec, 8);
        }
    }
    // Twenty riders each of types 1, 2 and 3 make 60. They stand there with team 0 although 12 was
    // passed; type 0 goes to Rider.
    EXPECT_EQ(world.value("SELECT count(*) FROM Juvenil WHERE TeamCode = 0"), 60);
}

TEST_F(GodnessTest, WhatIsGivenIsKept) {
    // Country 300 and speciality 12 lie outside the known ranges, and region 5 is not in the
    // table. They are taken as given and do not make the call fail.
    EXPECT_TRUE(godness->CreateCyclist(300, 5, 12, "Bo", "", 0, 0, 12));
    const RiderItem& rider = godness->NewRider;
    EXPECT_EQ(rider.Region, 5);
    EXPECT_EQ(rider.Name, "Bo");
    EXPECT_EQ(rider.Face.size(), 5);  // there is no country 300
    EXPECT_EQ(rider.Face.front(), '0');
    EXPECT_TRUE(rider.Weight == 72 || rider.Weight == 73 || rider.Weight == 74) << rider.Weight;
}

TEST_F(GodnessTest, AFailureIsTold) {
    world.run("DROP TABLE Nombres");
    // Has to exist before the call whose messages it is to catch.
    const LogCapture log;
    EXPECT_FALSE(godness->CreateCyclist(7, 0, 4, "", "", 0, 0, 12));
    // The caller gets false instead of an exception, and SQLite's own message goes to the log.
    EXPECT_TRUE(log.contains("no such table: Nombres"));
    // Without a database the call must give false as well and not follow the null pointer.
    godness->sqLite = nullptr;
    EXPECT_FALSE(godness->CreateCyclist(7, 0, 4, "", "", 0, 0, 12));
}

TEST_F(GodnessTest, ANewTeamHasEverythingItNeeds) {
    struct Case {
        int own;
        const char* first;  ///< specialities of the first places
    };
    // own is the speciality of the player's own rider, 0 for none. If given, it takes the second
    // place: 7 and then 5, or 7 and then 4.
    for (const auto& [own, first] :
         {Case{0, "7235671458897"}, Case{5, "752376145889"}, Case{4, "7423561458897"}}) {
        // Each case starts without riders, as the counts below go over the whole table.
        world.run("DELETE FROM Rider");
        // This rider is in the team before the new squad comes. He is not deleted but moved to
        // team 1000.
        const int before = world.addRider({.team = 25});
        godness->CrearEquipoNuevo(25, 7, 0, own, "Bo", "O'Hara");
        EXPECT_EQ(world.value("SELECT TeamCode FROM Rider WHERE RiderCode = " + QString::number(before)),
                  1000);
        EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 25"), 24);
        // The inner query sorts by code, so the specialities are joined in the order in which the
        // riders were numbered.
        const QString places = world.text(
            "SELECT group_concat(Spec, '') FROM (SELECT Spec FROM Rider WHERE TeamCode = 25"
            " ORDER BY RiderCode)");
        EXPECT_TRUE(places.startsWith(first)) << qPrintable(places);
        // Of the 24 places, the 11 or 12 beyond the listed ones may only hold specialities 8 and
        // 9.
        for (const QChar helper : places.mid(QString(first).size())) {
            EXPECT_TRUE(helper == '8' || helper == '9') << qPrintable(places);
        }
        // The given name is used once, for the player's own rider, and not at all when own is 0.
        EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Surname = 'O''Hara'"), own ? 1 : 0);
        EXPECT_GE(world.value("SELECT count(*) FROM Rider WHERE Country = 7"), 20);
    }
}

TEST_F(GodnessTest, ATeamKeepsItsRidersIfItsNewSquadFails) {
    world.addTeam({.code = 25, .riders = 3});
    // Without surnames the first new rider cannot be finished. By then the old ones may already
    // have been moved, so that step has to be undone too.
    world.run("DROP TABLE Apellidos");
    // Unlike CreateCyclist(), which returns false, this call lets the failure through to its
    // caller.
    EXPECT_THROW(godness->CrearEquipoNuevo(25, 7, 0, 0, "", ""), Failure);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 25"), 3);
}

TEST_F(GodnessTest, ATeamCanChangeItsNationality) {
    world.addTeam({.code = 25, .riders = 3});
    // A second team shows that only team 25 is changed: the count below covers the whole table and
    // must be 3, not 4.
    world.addTeam({.code = 26, .riders = 1});
    EXPECT_TRUE(godness->CambiarNombresYPaisesACiclistas(25, 7));
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Surname = 'D''Amato' AND Country = 7"), 3);
}

TEST_F(GodnessTest, StaffIsAsGoodAsTheClub) {
    world.addTeam({.level = 50, .isPlayer = true});
    // The list also holds kinds that have no table below, rider and the unknown 7; they must pass
    // without an exception.
    for (const StaffKind kind :
         {StaffKind::rider, StaffKind::trainer, StaffKind::mechanic, StaffKind::physio, StaffKind::scout,
          StaffKind::doctor, StaffKind::psychologist, StaffKind(7)}) {
        godness->createStaff(kind);
    }
    // A club of level 50 gets people from 35 to 54, and exactly one in each table, not yet hired.
    for (const QString table : {"Trainer", "Mechanic", "Physio", "Scout", "Doctor", "Psycho"}) {
        EXPECT_EQ(
            world.value("SELECT count(*) FROM " + table + " WHERE Media BETWEEN 35 AND 54 AND Jugador = 0"),
            1)
            << qPrintable(table);
    }
    // SQLite gives 1 for a condition that holds, so one value checks both ranges.
    EXPECT_EQ(world.value("SELECT Spec BETWEEN 1 AND 5 AND Edad BETWEEN 25 AND 59 FROM Trainer"), 1);
    EXPECT_EQ(world.value("SELECT Spec BETWEEN 1 AND 9 AND SpecAbility BETWEEN 1 AND 2 FROM Scout"), 1);
    EXPECT_EQ(world.value("SELECT Spec FROM Doctor"), 0);
}

// The best skill is the speciality, the earlier one of equals; a weak club gets people without any.
TEST_F(GodnessTest, ATrainersBestSkillIsHisSpeciality) {
    struct Case {
        int level;
        std::vector<double> skills;
        int value;
        int speciality;
    };
    // In the first case 52 is the highest and comes up second and fourth, so the speciality is 2.
    // In the second nothing is above 0, which gives value 0 and speciality 0.
    for (const auto& [level, skills, value, speciality] :
         {Case{50, {40, 52, 45, 52, 36}, 52, 2}, Case{10, {-5, -3, 0, -1, -5}, 0, 0}}) {
        // The queries below read a single row, so the trainer of the case before has to go.
        world.run("DELETE FROM Team; DELETE FROM Trainer");
        world.addTeam({.level = level, .isPlayer = true});
        // createStaff() uses up these four before the skills. If it drew in another order, the
        // skills would shift.
        std::vector<double> draws = {30, 7, 1, 1};  // age, country and the order of one name each
        draws.insert(draws.end(), skills.begin(), skills.end());
        ScriptedRandom script(draws);
        // Takes the place of the fixture's seeded source until the end of this round.
        const RandomScope scripted(script);
        godness->createStaff(StaffKind::trainer);
        EXPECT_EQ(world.value("SELECT Media FROM Trainer"), value);
        EXPECT_EQ(world.value("SELECT Spec FROM Trainer"), speciality);
    }
}

class SheetTest : public GodnessTest {
protected:
    const QString sheet = "tests/world/imported_riders.tsv";
    const QString target = world.folder + "/Default2020.DB";
    // Runs after the constructor of GodnessTest, so the copy already holds its countries, regions
    // and names.
    SheetTest() { QFile::copy(world.folder + "/Slot1.DB", target); }
    // The condition is pasted into the SQL as it stands, so quotes in it must already be doubled.
    int imported(const QString& condition) {
        return Connection("URI=file:" + target)
            .value("SELECT count(*) FROM Rider JOIN RiderContract USING (RiderCode) WHERE " + condition)
            .toInt();
    }
};

TEST_F(SheetTest, RidersKeepTheSkillsOfTheSheet) {
    const LogCapture log;
    godness->CargarDatosExcel(sheet);
    ASSERT_EQ(godness->sheet()->rowCount(), 2);
    // Qt::UserRole on the first cell hands out the whole row as text, all 22 cells.
    const QStringList cells =
        godness->sheet()->data(godness->sheet()->index(0, 0), Qt::UserRole).toStringList();
    EXPECT_EQ(cells.size(), 22);
    EXPECT_EQ(cells.mid(0, 3), QStringList({"Tibor", "Vellano", "70"}));
    EXPECT_EQ(cells.at(18), "92.5");

    // Loading only fills the sheet; this call writes the riders. The average is cut, not rounded:
    // 76.75 is stored as 76.
    godness->InsertarDatos();
    // 0.7 × 70 + 0.3 × 92.5 = 76.75
    EXPECT_EQ(imported("Surname = 'Vellano' AND Spec = 5 AND Average = 76 AND AveragePot = 80 AND Role = 1"
                       " AND Region = 701 AND TeamCode = 4"),
              1);
    // The second rider is imported too, with zeros for speciality, average and age.
    EXPECT_EQ(imported("Surname = 'O''Brell' AND Spec = 0 AND Average = 0 AND Age = 0"), 1);
    // The import writes to Default2020.DB alone; the world in use stays empty.
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider"), 0);
    EXPECT_EQ(log.lines().last(), "Se ha termindao de crear ciclistas");
}

TEST_F(SheetTest, OrOnlyTheirNames) {
    const LogCapture log;
    // Reads the file itself, without CargarDatosExcel() before it. Age and skills are drawn, so
    // even the rider whose speciality is 0 in the sheet gets a real one.
    godness->InsertarDatosNew(sheet);
    EXPECT_EQ(imported("Age BETWEEN 18 AND 29 AND Average > 50 AND Spec > 0"), 2);
}

TEST_F(SheetTest, ABrokenLineStopsTheImport) {
    const LogCapture log;
    QFile broken(world.folder + "/broken.tsv");
    ASSERT_TRUE(broken.open(QFile::WriteOnly));
    QFile whole(sheet);
    ASSERT_TRUE(whole.open(QFile::ReadOnly));
    // The added line has 3 cells where a whole one has 22.
    broken.write(whole.readAll() + "Ana\tVellano\t27\n");
    // Closed first, so that everything is on disk when the import opens the file.
    broken.close();
    EXPECT_THROW(godness->CargarDatosExcel(broken.fileName()), Failure);
    // The two good lines before the broken one have been read and stay, both in Data and in the
    // sheet.
    EXPECT_EQ(godness->Data.size(), 2);
    EXPECT_EQ(godness->sheet()->rowCount(), 2);
    EXPECT_THROW(godness->CargarDatosExcel("nowhere.tsv"), Failure);
}

}  // namespace
