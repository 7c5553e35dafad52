/*
 * Tries the tools that build a stage from road tiles, on a copied package. A tool is pointed at a
 * race and stage, a tile is proposed with PreInstantiate, given its sides and ground, and
 * confirmed with InstantiateTemp. CircuitEditor keeps the result with GuardarCircuito, and a
 * second tool reads it back with CargarEscenario; Circuitificator is used for trying out alone.
 * Other tests build a RaceWorld from the course to see what the picture shows, or ride the changed
 * stage in a career.
 */
#include "begun_career.h"
#include "chosen_tiles.h"
#include "circuit_editor.h"
#include "circuitificator.h"
#include "finger.h"
#include "foreign_world.h"
#include "localization_manager.h"
#include "log.h"
#include "mega_simulator.h"
#include "random.h"
#include "scenery_piece.h"
#include "sqlite_control.h"
#include "trees.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

constexpr int race = 45, stage = 8;

/// A package with a copy of the men's world, which the tools may change.
class RoadTools : public testing::Test {
protected:
    RoadTools() {
        for (const QString name : {"Default.DB", "DefaultF.DB", "Main.DB"})
            EXPECT_TRUE(QFile::copy(PACKAGE_FOLDER "/" + name, package_.filePath(name)));
    }

    // Starts with a bare road, even where one has been stored; the stored tiles come back with
    // CargarEscenario. choose stops before LoadRace, so it also serves for races that can't be
    // found.
    template <class Tool>
    Tool& open(int raceCode = race, int number = stage) {
        Tool& tool = choose<Tool>(raceCode, number);
        tool.LoadRace();
        return tool;
    }
    template <class Tool>
    Tool& choose(int raceCode, int number) {
        // The path is set while the tool is being made, because CheckRace already looks into the
        // world.
        auto* tool = engine.create<Tool>([this](Tool& made) { made.sqLite.paths[0] = world; });
        tool->CheckRace(QString::number(raceCode));
        tool->CheckStage(QString::number(number));
        return *tool;
    }
    static void lay(CircuitEditor& editor, const QList<int>& tiles) {
        // Each tile is proposed and then confirmed; without the second call the next proposal
        // would take its place.
        for (const int tile : tiles) {
            editor.PreInstantiate(tile);
            editor.InstantiateTemp();
        }
    }
    QString path(const QString& name) const { return package_.filePath(name); }

private:
    LogCapture log_;
    QTemporaryDir package_, saves_;

public:
    // Built from the folders above, so the order of declaration matters. The constructor copies
    // the files afterwards, but before a tool is opened.
    const QString world = "URI=file:" + path("Default.DB");
    Engine engine{saves_.path(), package_.path()};
};

}  // namespace

TEST(RoadCode, IsTakenApartAsItWasPutTogether) {
    struct Case {
        qint64 stored;
        RoadCode code;
    };
    // A code with sides is nine pairs of digits: four for the left, the tile, then four for the
    // right in reverse order. Each value of a side is stored one higher. So 17 01 01 01 07 13 01
    // 01 04 is left 16, 0, 0, 0, tile 7 and right 3, 0, 0, 12. Without sides the code is just the
    // tile, which may be negative. Eighteen digits need the 64 bits.
    for (const auto& [stored, code] :
         {Case{0, {}}, Case{100, {.tile = 100}}, Case{-3, {.tile = -3}},
          Case{10101010001010101, {.tile = 0, .hasSides = true}},
          Case{50203010504020103, {5, true, {{{4, 1, 2, 0}, {2, 0, 1, 3}}}}},
          Case{170101010713010104, {7, true, {{{16, 0, 0, 0}, {3, 0, 0, 12}}}}}}) {
        EXPECT_EQ(code.stored(), stored);
        EXPECT_EQ(RoadCode::of(stored), code) << stored;
    }
}

TEST(Trees, FillAllPlacesForTreesAndTwoThirdsOfThoseForBushes) {
    const ChosenPlant place;
    const Trees trees{.trees = {place, place}, .bushes = {place, place, place}, .type = 2};
    ScriptedRandom chance({1, 0, 0, 1, 2});
    const std::vector<ChosenPlant> plants = trees.Generate(chance);
    // Both places for trees and two of the three for bushes: 2 + 2 = 4.
    ASSERT_EQ(plants.size(), 4);
    EXPECT_EQ(plants[0].kind, ChosenPlant::otherTree);
    EXPECT_EQ(plants[1].kind, ChosenPlant::tree);
    EXPECT_EQ(plants[3].kind, ChosenPlant::bush);
    EXPECT_TRUE(Trees::of(16, 2).Generate(chance).empty());
}

TEST_F(RoadTools, FindAStage) {
    struct Case {
        int race, stage;
        const char* answer;
    };
    for (const auto& [code, number, answer] :
         {Case{0, 8, "NO RACE"}, Case{45, 0, "NO RACE"}, Case{999, 1, "RACE NOT FOUND"},
          Case{45, 99, "STAGE NOT FOUND"}, Case{45, 8, "RACE 45 La Grande Traversée (12) Stage 8"}}) {
        const auto& editor = choose<CircuitEditor>(code, number);
        EXPECT_EQ(editor.raceToLoad, QString(answer));
        // The number belongs to the prefix, because "RACE NOT FOUND" begins with RACE too.
        EXPECT_EQ(editor.canLoad, editor.raceToLoad.startsWith("RACE 45"));
    }
}

TEST_F(RoadTools, LayARoadThatARiderFollows) {
    auto& editor = open<CircuitEditor>();
    lay(editor, {1, 6, 18});
    // Each tile gives 12 waypoints, so three give 36, and the third tile begins at index 24. It
    // lies at km 1, as a tile is half a kilometre long. The rider's last goal is the point before
    // the end, 34.
    EXPECT_EQ(editor.course().way().size(), 36);
    EXPECT_EQ(editor.bratis().nextWp, 34);
    const CourseWaypoint third = editor.course().way()[24], lastOfSecond = editor.course().way()[23];
    EXPECT_NEAR(third.km, 1, 1e-4);
    EXPECT_NEAR(third.heading, 25 * 3.14159 / 180, 1e-3);

    engine.advance(45);  // 100 m a second of the road that he has to go
    EXPECT_EQ(editor.bratis().currentWaypoint, 34);

    editor.PosicionAtras();
    EXPECT_EQ(editor.course().way().size(), 24);
    EXPECT_EQ(editor.CodigosCarretera.size(), 2);
    // The rider stood at 34, on the tile that was taken away, and is put back on the last point
    // that is left, 23.
    EXPECT_EQ(editor.bratis().currentWaypoint, 23);
    EXPECT_EQ(editor.bratis().x, lastOfSecond.x);
    editor.PosicionAtras();
    editor.PosicionAtras();
    // With no tile left this reads 1, not 0.
    EXPECT_EQ(editor.currentKM(), 1);
}

TEST_F(RoadTools, StoreARoadAndShowItAgain) {
    auto& editor = open<CircuitEditor>();
    lay(editor, {1, 18});
    editor.PreInstantiate(7);
    editor.ElegirSuelo(3);
    editor.ElegirEnvironmentIZQ(16);
    editor.ElegirEnvironmentDER(3);
    editor.ElegirVallasDER(12);
    editor.ElegirVallasIZQ(0);
    editor.InstantiateTemp();
    EXPECT_EQ(editor.CodigosCarretera[1], 18);
    // 17 is the left environment 16, 07 the tile, 13 the right fence 12 and 04 the right
    // environment 3, each side value one higher. The ground isn't in the code; it goes into the
    // Environment of the stage data. Tile 18 got no choices and stays a plain number.
    EXPECT_EQ(editor.CodigosCarretera[2], 170101010713010104);

    // Another tile in between doesn't take the sides from a stretch that is edited.
    editor.PreInstantiate(80);
    editor.DiscardLast();
    editor.EditarCarretera();
    editor.SeleccionarTramo(3);
    editor.ElegirVehiculosDER(1);
    editor.InstantiateTemp();
    // Stretches are counted from 1, so stretch 3 is index 2. The vehicles of the right side turn
    // its pair 01 into 02; the rest of the code must stay as it was.
    EXPECT_EQ(editor.CodigosCarretera[2], 170101010713010204);
    editor.EditarCarretera();
    editor.SeleccionarTramo(1);
    editor.ElegirSuelo(0);
    editor.EditarCarretera();  // without a confirmation
    editor.GuardarCircuito();
    EXPECT_FALSE(editor.hasChanges);

    auto& again = open<CircuitEditor>();
    // The ground is there as soon as the stage is opened, while the tiles need CargarEscenario.
    EXPECT_EQ(again.stageData[2].Environment, 3);
    again.CargarEscenario();
    EXPECT_EQ(again.stretches(), QList<int>({1, 18, 7}));
    const auto& [left, right] = again.laid(3).sides;
    EXPECT_FALSE(left.mounds);
    EXPECT_TRUE(right.mounds);
    // laid() counts the kinds from zero: choice 1, stored as 02, is 0 here.
    EXPECT_EQ(right.vehicles, 0);
    EXPECT_EQ(again.CodigosCarretera[2], 170101010713010204);

    // The world can still be taken over as a player's own.
    importWorld(path("Default.DB"), path("Imported.DB"));
    // Compared as text with all its digits. A double is exact only up to about 9 * 10^15 and would
    // change the end of this number.
    EXPECT_EQ(Connection("URI=file:" + path("Imported.DB"))
                  .value("SELECT Extra2 FROM X45 WHERE Code = ?", again.stageData[2].Code)
                  .toText(),
              "170101010713010204");
}

TEST_F(RoadTools, ARoadIsContinuedAnotherDayFromAnyStretch) {
    const auto openSaved = [this]() -> CircuitEditor& {
        auto& editor = choose<CircuitEditor>(race, stage);
        editor.CargarEscenario();
        return editor;
    };
    auto& first = openSaved();
    EXPECT_EQ(first.currentKM(), first.points()) << "nobody has laid anything: the bare stage";
    auto& monday = open<CircuitEditor>();
    lay(monday, {1, 2, 3, 4, 5, 6, 7});
    monday.PosicionAtras();
    monday.GuardarCircuito();

    auto& tuesday = openSaved();
    EXPECT_EQ(tuesday.stretches(), QList<int>({1, 2, 3, 4, 5, 6}));
    // Six tiles of half a kilometre.
    EXPECT_EQ(tuesday.point()["km"], 3.0);
    EXPECT_EQ(tuesday.bratis().x, tuesday.course().way().back().x) << "the rider waits where it goes on";
    EXPECT_EQ(tuesday.bratis().z, tuesday.course().way().back().z);
    lay(tuesday, {8, 9});
    tuesday.EditarCarretera();
    tuesday.SeleccionarTramo(3);
    // Laying goes on behind stretch 3 and replaces what follows, one stretch at a time. From 1 2 3
    // 4 5 6 8 9, tile 10 takes the place of 4 and 11 that of 5. Stepping back removes 11 and
    // brings 5 back, which leaves 1 2 3 10 5 6 8 9.
    tuesday.goOnFromHere();
    EXPECT_FALSE(tuesday.Editar);
    lay(tuesday, {10, 11});
    tuesday.PosicionAtras();
    tuesday.GuardarCircuito();

    EXPECT_EQ(openSaved().stretches(), QList<int>({1, 2, 3, 10, 5, 6, 8, 9})) << "the rest of the road stays";
}

TEST_F(RoadTools, ThePictureShowsWhatWasChosenForEachSide) {
    auto& editor = open<CircuitEditor>();
    lay(editor, QList<int>(6, 3));
    editor.PreInstantiate(1);
    editor.ElegirVallasIZQ(1);
    editor.ElegirPublicoIZQ(4);
    editor.ElegirVallasDER(2);
    editor.ElegirVehiculosDER(2);
    // The last tile is only proposed, not confirmed, yet it is part of the course and so of the
    // picture.
    const RaceWorld world(editor.course(), editor.stageData);
    constexpr int first = 4 + 2 * 6;  // behind the lead-in, two for each tile
    for (const int number : {first, first + 1}) {
        const SceneryPiece piece = buildPiece(world, {SceneryKey::road, 0, number, 0});
        const auto isOnSide = [&](float side) {
            return [&world, side](const SceneryThing& thing) {
                // Left of the road is negative, so the product is above 0 just when both signs
                // agree; a thing exactly in the middle would belong to neither side.
                return world.road.nearest(thing.at.x(), thing.at.z()).side * side > 0;
            };
        };
        for (const SceneryKind kind : {SceneryKind::barrier, SceneryKind::person}) {
            // all_of is true for an empty list, so there must be something to look at first.
            EXPECT_FALSE(piece.of(kind).empty());
            EXPECT_TRUE(std::ranges::all_of(piece.of(kind), isOnSide(-1)));
        }
        for (const SceneryKind kind : {SceneryKind::wall, SceneryKind::camper}) {
            EXPECT_FALSE(piece.of(kind).empty());
            EXPECT_TRUE(std::ranges::all_of(piece.of(kind), isOnSide(1)));
        }
    }
}

TEST_F(RoadTools, TheWindowAsksBeforeItClosesOverWorkThatIsNotSaved) {
    engine.create<LocalizationManager>();
    auto& editor = open<CircuitEditor>();
    lay(editor, {1, 6});
    GameWindow window(engine);
    window.GameWindow::show("CircuitView", &editor);
    window.show();
    ASSERT_TRUE(isShown(window));
    Finger finger(window);
    for (const char* answer : {"Stay", "Leave"}) {
        window.close();
        // Closing has to be refused both times until the question is answered. If "Stay" closed
        // the window, this would fail in the second round.
        EXPECT_TRUE(window.isVisible());
        finger.press(answer);
    }
    EXPECT_FALSE(window.isVisible());
}

TEST_F(RoadTools, TheNewestStretchIsAlwaysInSight) {
    engine.create<LocalizationManager>();
    auto& editor = open<CircuitEditor>();
    GameWindow window(engine);
    window.GameWindow::show("CircuitView", &editor);
    window.resize(1280, 720);
    window.show();
    ASSERT_TRUE(isShown(window));
    Finger finger(window);
    const auto isInSight = [&](int stretch) {
        const QList<QQuickItem*> cards = finger.shown([&](const QQuickItem& item) {
            return item.property("spoken").toString() == QString("Stretch %1").arg(stretch);
        });
        // Exactly one card may carry the number, and its centre must lie in the left 870 of the
        // 1280 pixels.
        return cards.size() == 1 && QRectF(0, 0, 870, 720).contains(Finger::place(cards[0]).center());
    };
    for (int stretch = 1; stretch <= 30; ++stretch) {
        lay(editor, {1});
        // Looks at the window for stretches 10, 20 and 30; for the others the first half is
        // already true.
        EXPECT_TRUE(stretch % 10 != 0 || isInSight(stretch)) << stretch;
    }
    editor.EditarCarretera();
    editor.SeleccionarTramo(4);
    EXPECT_TRUE(isInSight(4));
    editor.EditarCarretera();
    EXPECT_TRUE(isInSight(30));
    editor.GuardarCircuito();
    editor.CargarEscenario();
    EXPECT_TRUE(isInSight(30));
}

TEST_F(RoadTools, AStageThatWasChangedIsRidden) {
    constexpr int first = 14;  // a race that a new player enters
    auto& editor = open<CircuitEditor>(first, 1);
    lay(editor, QList<int>(20, 1));
    editor.EditarCarretera();
    editor.SeleccionarTramo(12);
    // Picks a ground that differs from the present one, so the later comparison can't succeed
    // without a change.
    const int before = editor.stageData[11].Environment, ground = before == 3 ? 2 : 3;
    editor.ElegirSuelo(ground);
    editor.InstantiateTemp();
    editor.GuardarCircuito();
    auto& nextDay = choose<CircuitEditor>(first, 1);
    nextDay.CargarEscenario();
    lay(nextDay, {2, 3});
    nextDay.GuardarCircuito();
    EXPECT_EQ(nextDay.currentKM(), 22);

    Career career(engine);
    career.enter(first);
    const QList<RaceItem> route = career->sqLite->GetStageProfile(career->db(), first, 1);
    EXPECT_EQ(route[11].Environment, ground);
    SeededRandom chance(1);
    // With 12 waypoints for a tile, this allows the course to be short of almost two tiles' worth.
    EXPECT_GT(Course(route, chance).way().size(), 12 * route.size() - 24);
    career->SimulateStage(MegaSimulator::playersRace, first, 1);
    engine.advance(1);
    EXPECT_FALSE(career->sqLite->ObtenerResultadosCiclistas(career->db(), first, 1).isEmpty());
}

TEST_F(RoadTools, TryOutTiles) {
    auto& preview = open<Circuitificator>();
    EXPECT_EQ(preview.nextPoints().size(), 5);
    preview.ChangeEnv(3);
    preview.PreInstantiate(4);
    EXPECT_EQ(preview.tile(), 4);
    preview.InstantiateTemp();
    // A tile takes up 50 units along the road: the first lies from 0 to 50, the second from 50 to
    // 100, and the town at 110 is on the third.
    const auto wooded = [&] { return ChosenTiles(preview.course()).plants(0, 50, 1).size(); };
    EXPECT_GE(wooded(), 18);
    preview.ChangeEnv(8);
    preview.PreInstantiate(4);
    EXPECT_TRUE(ChosenTiles(preview.course()).plants(50, 100, 1).empty());
    preview.InstantiateTemp();
    EXPECT_EQ(preview.course().way().size(), 24);
    EXPECT_EQ(preview.bratis().nextWp, 22);

    ScriptedRandom chance({2, 5});
    const RandomScope scope(chance);
    preview.PreInstantiate(18);
    // The town is told as variant * 4 + turn. The scripted 2 and 5 come out as turn 2 and variant
    // 5, so 22; choosing 7 and 1 by hand gives 29.
    EXPECT_EQ(ChosenTiles(preview.course()).town(110), 5 * 4 + 2);
    preview.ChangeCityVariant(7);
    preview.ChangeCityVariantRot(1);
    EXPECT_EQ(ChosenTiles(preview.course()).town(110), 7 * 4 + 1);

    // Nothing of it is stored.
    EXPECT_NE(open<Circuitificator>().stageData[1].Environment, 8);

    for (const auto& [type, sign] : {std::pair{1, -1}, {3, 0}, {7, 1}, {20, 1}, {21, 2}, {24, 2}}) {
        // The type of the point ahead is overwritten in the tool's own data, and nextPoints works
        // out its sign anew at each call.
        preview.stageData[preview.currentKM()].Type = type;
        EXPECT_EQ(preview.nextPoints()[0].toMap()["sign"], sign) << type;
    }
}

TEST_F(RoadTools, TellWhenTheRoadRunsIntoItself) {
    auto& editor = open<CircuitEditor>();
    lay(editor, {1, 17, 1, 17, 1, 17});
    EXPECT_FALSE(editor.isCrossing);
    lay(editor, {1, 1});
    EXPECT_TRUE(editor.isCrossing);
    // The mark has to go again once the two tiles that caused the crossing are taken back.
    for (int back = 0; back < 2; ++back) editor.PosicionAtras();
    EXPECT_FALSE(editor.isCrossing);
}

TEST_F(RoadTools, TheLandIsTheRaces) {
    for (const int code : {3, 8, 45}) {
        auto& editor = open<CircuitEditor>(code, 1);
        const int country =
            Connection(world).value("SELECT Country FROM Races WHERE RaceCode = ?", code).toInt();
        // One world is built as for the race, with the country from the table, the other from what
        // the editor itself supplies; region and snow line must agree.
        const RaceWorld raced(editor.course(), editor.stageData, country);
        const RaceWorld shown(editor.course(), editor.pictured(), editor.country());
        EXPECT_EQ(shown.region, raced.region) << code;
        EXPECT_EQ(shown.part.snowLine, raced.part.snowLine) << code;
    }
}

TEST_F(RoadTools, TheClimateBuildsTheTown) {
    auto& preview = open<Circuitificator>();
    const auto regionOf = [&](int tile, int climate) {
        // The climate is set before the tile is proposed. It changes the region for towns such as
        // 18 and 16, but not for the open road 1 or the river town 85.
        preview.ChangeClimate(climate);
        preview.PreInstantiate(tile);
        return RaceWorld(preview.course(), preview.pictured()).region;
    };
    const WorldRegion usual = regionOf(1, 3);  // an open road doesn't turn the whole picture round
    EXPECT_EQ(regionOf(18, 3), WorldRegion::arid);
    const RacePicture* arab = preview.picture();
    EXPECT_EQ(regionOf(16, 4), WorldRegion::asia);
    EXPECT_NE(preview.picture(), arab) << "its houses are painted anew";
    EXPECT_EQ(regionOf(85, 4), usual) << "towns by a river are European there";
    EXPECT_EQ(regionOf(80, 0), usual);
}

TEST_F(RoadTools, ARiverFlowsThroughItsTownOnOneSide) {
    auto& preview = open<Circuitificator>();
    preview.PreInstantiate(1);
    preview.InstantiateTemp();
    for (const int turned : {0, 1}) {
        preview.PreInstantiate(85);
        preview.ChangeCityVariantRot(turned);
        const RaceWorld world(preview.course(), preview.stageData);
        for (const float side : {-1.0F, 1.0F}) {
            // 75 is the middle of the second tile, which is the river town, and 18 is the distance
            // from the road to either side.
            const RoadPlace place = world.road.along(75, side * 18);
            const RoadLand::Spot spot = world.land.ground(place.at.x(), place.at.z());
            // Unturned, the river is on the right: side 1 is wet and -1 is dry. Turned, both
            // halves are false for side -1, so the left one is wet.
            const bool isWet = (side > 0) == (turned == 0);
            EXPECT_EQ(spot.isInRiver, isWet);
            EXPECT_EQ(spot.height < place.at.y() - RoadLand::riverBelowRoad, isWet);
        }
    }
}

TEST_F(RoadTools, StopAtTheLastPoint) {
    auto& preview = open<Circuitificator>(1, 1);
    // Ends only because each round lays one more tile.
    while (!preview.isWholeLaid()) {
        preview.PreInstantiate(1);
        preview.InstantiateTemp();
    }
    preview.PreInstantiate(1);
    // Changing the climate with no point left must not bring a tile back: it stays -1.
    preview.ChangeClimate(2);
    EXPECT_EQ(preview.tile(), -1);
    EXPECT_TRUE(preview.nextPoints().isEmpty());
}
