/*
 * Checks how texts of digits become portraits and figures, and how a mannequin shows a club's kit.
 * The makers turn digits into the address of a picture; lookOf reads the look back out of that
 * address, and paint draws it, so both the choice and the pixels can be judged. Chance comes from
 * scripted numbers while a RandomScope lives, and time passes only when a test advances its
 * engine. The mannequin is judged mostly by comparing pictures painted before and after a change.
 */
#include "assets.h"
#include "avatar.h"
#include "avatar_maker2.h"
#include "avatar_maker3.h"
#include "avatar_maker_legacy.h"
#include "club_records.h"
#include "engine.h"
#include "face_pictures.h"
#include "failure.h"
#include "log.h"
#include "maniqui.h"
#include "pictures.h"
#include "preferences.h"
#include "random.h"
#include "shown_page.h"
#include "test_avatar.h"

#include <gtest/gtest.h>

namespace {

constexpr double frame = 0.05;  // s

// Five digits are put before these twenty, as in "37253", which makes a short face of 25. The long
// ones below have 27.
const QString middling(20, '5');  // the shapes of a short face

/// How the person in a picture looks.
FaceLook lookOf(const QString& address) {
    const QStringList parts = address.split('/');
    // The face is the tail of the address. An empty look tells how many parts that is: with two of
    // them, an address of five pieces would be cut at 3.
    return faceLook(parts.mid(parts.size() - faceParts({}).size()));
}

// Cuts off the prefix, as the pictures are asked for by their path alone. The size of 96 by 172 is
// what the fixed pixels and rectangles in the tests below are measured in; another size would move
// them all.
QImage paint(const QString& address) {
    Pictures::define();
    return Assets::picture(QString(address).remove("image://assets/"), {96, 172});
}

// The figure below all portraits

TEST(Avatars, WhoIsDressedAnewKeepsNothingOfTheOneBefore) {
    const auto kinds = [](const Avatar& avatar, int place) {
        QList<int> kinds;
        for (const Overlay& overlay : avatar.overlays(place)) kinds.append(overlay.kind);
        return kinds;
    };
    Avatar avatar;
    // The 4 comes back as the hair style, while the 7 behind it lies beyond the last beard and
    // becomes shape 5.
    avatar.dress({.digits = "12247" + QString(22, '5'), .kit = {2, Qt::red, Qt::white}});
    EXPECT_EQ(avatar.overlay(Avatar::head, Overlay::beard).shape, 5) << "the last beard";
    EXPECT_EQ(avatar.hairStyle(), 4);
    const QColor skin = avatar.overlay(Avatar::hands, Overlay::skin).color;

    // The same avatar again, now with 0 for hair and beard. Anything left of the first face would
    // show as an overlay too many: a beard on the head, or hair at one of the hair places.
    avatar.dress({.digits = "32200" + QString(22, '5'), .kit = {5, Qt::blue, Qt::black}});
    EXPECT_EQ(kinds(avatar, Avatar::torso),
              (QList<int>{Overlay::skin, Overlay::underwear, Overlay::cloth, Overlay::jerseyPattern}));
    EXPECT_EQ(avatar.overlay(Avatar::torso, Overlay::jerseyPattern).shape, 5);
    // Compares addresses, not contents: feet and torso share a single list, so what is put on one
    // is on the other as well.
    EXPECT_EQ(&avatar.overlays(Avatar::feet), &avatar.overlays(Avatar::torso));
    EXPECT_NE(avatar.overlay(Avatar::hands, Overlay::skin).color, skin);
    EXPECT_EQ(kinds(avatar, Avatar::head), (QList<int>{Overlay::skin, Overlay::eyebrows}));
    for (int place = Avatar::firstHair; place < Avatar::places; ++place)
        EXPECT_TRUE(avatar.overlays(place).isEmpty()) << "bald";

    // Hair 0 leaves a man bald but gives a woman the hair at the tenth place, and her beard digit
    // 3 comes to nothing.
    avatar.dress({.digits = "12203" + QString(22, '5'), .sex = 1});
    EXPECT_FALSE(avatar.overlays(Avatar::firstHair + 9).isEmpty()) << "no woman is bald";
    EXPECT_EQ(avatar.overlay(Avatar::head, Overlay::beard).shape, 0);
}

// Short faces

struct Draws {
    // The two texts are the first three digits at the lowest and the highest draws. They are empty
    // for 7, a race without such digits.
    int race;
    const char* lowest;
    const char* highest;
};

TEST(Avatars, FacesAreDrawnDigitByDigitWithinTheirRanges) {
    const QString low = "0021020020220220211202", high = "6478979979889889768797";
    for (const Draws& row : {Draws{0, "100", "125"}, {1, "230", "253"}, {2, "360", "383"}, {7, "", ""}}) {
        Engine engine;
        auto* maker = engine.create<AvatarMaker2>();
        // Numbers far outside the ranges come out at their ends: -1 gives the lowest digit and 99
        // the highest.
        ScriptedRandom least(std::vector<double>(24, -1)), most(std::vector<double>(24, 99));
        const LogCapture log;
        {
            // The inner block ends this scope before the next one begins, so the two scripts don't
            // mix.
            const RandomScope scope(least);
            EXPECT_EQ(maker->GenerateFaceData(row.race), row.lowest + low);
        }
        const RandomScope scope(most);
        EXPECT_EQ(maker->GenerateFaceData(row.race), row.highest + high);
        // The race fixes the first digit, the next two are drawn, and 22 more follow: 24 draws.
        // For race 7 the first three are missing, and only the 22 remain.
        EXPECT_EQ(most.draws(), row.race == 7 ? 22 : 24);
        EXPECT_EQ(log.lines(), QStringList({row.lowest, row.highest}));
    }
    // Race 0 puts a 1 in front without a draw; then 1, 4, 3 and 2 follow in the order they were
    // drawn, which gives "11432".
    ScriptedRandom random({1, 4, 3, 2});
    const RandomScope scope(random);
    Engine engine;
    EXPECT_TRUE(engine.create<AvatarMaker2>()->GenerateFaceData(0).startsWith("11432")) << "skin first";
}

TEST(Avatars, TeeColoursAreReadWithAndWithoutSigns) {
    for (const auto& [text, color] : {std::pair{"#FF8000", "#ff8000"},
                                      {"ff8000", "#ff8000"},
                                      {"0x00FF00", "#00ff00"},
                                      {"FFFFFFAA", "#ffffff"}}) {
        const LogCapture log;
        EXPECT_EQ(AvatarMaker2::Parse(text), QColor(color)) << text;
        // Of the four texts only "FFFFFFAA" has eight characters and no x as its second. It loses
        // its last two digits and is logged as an error, though it still gives a colour.
        EXPECT_EQ(log.contains("Error parsing color"), QString(text).size() == 8 && text[1] != 'x') << text;
    }
    // Too short for a colour: this one throws instead of being logged.
    EXPECT_THROW(AvatarMaker2::Parse("12"), Failure);
}

TEST(Avatars, TheTeeHasTheColoursOfTheSettings) {
    struct Case {
        const char *m1, *m2, *tee, *logo;
    };
    // Without settings the tee is white and the logo black. In the last row only the second colour
    // can't be read, yet both go back to those two: a pair counts as a whole.
    for (const Case& row : {Case{"", "", "#ffffff", "#000000"},
                            {"123456", "#abcdef", "#123456", "#abcdef"},
                            {"123456", "none", "#ffffff", "#000000"}}) {
        const LogCapture log;
        Engine engine;
        // An empty text means that the setting isn't made at all, not that it is made empty.
        if (*row.m1) engine.preferences().set("M1", QString(row.m1));
        if (*row.m2) engine.preferences().set("M2", QString(row.m2));
        const auto* maker = engine.create<AvatarMaker2>();
        EXPECT_EQ(maker->tee(), QColor(row.tee)) << row.m2;
        EXPECT_EQ(maker->logo(), QColor(row.logo)) << row.m2;
    }
}

TEST(Avatars, AShortFaceIsDrawnWithItsRacesHairAndEyes) {
    ScriptedRandom random;
    const RandomScope scope(random);
    Engine engine;
    // One maker draws all the faces here, so what an earlier face left behind can be seen in a
    // later one. The order of the draws below matters.
    auto* maker = engine.create<AvatarMaker2>();
    const auto draw = [&](const QString& face) {
        maker->TakeGeneralShot(face, "#112233", "#445566");
        return lookOf(maker->middleShot);
    };
    const FaceLook african = draw("37253" + middling);
    EXPECT_EQ(african.dress, Dress::tee);
    EXPECT_EQ(african.kit.first, QColor("#112233"));
    EXPECT_EQ(african.kit.second, QColor("#445566"));
    EXPECT_EQ(african.digits[0], '2') << "the long texts' second group";
    EXPECT_EQ(african.digits.mid(3, 22), "53" + middling);

    // The Asian face differs from the African one in its first digit alone, so the same skin and
    // the other hair both come from the race.
    const FaceLook asian = draw("27253" + middling), other = draw("57953" + middling + "99");
    EXPECT_EQ(asian.skin, african.skin) << "one palette for all";
    EXPECT_NE(asian.hair, african.hair);
    EXPECT_EQ(other.hair, draw("10000" + middling).hair) << "any Caucasian hair; here chance gives the first";
    EXPECT_EQ(other.digits[0], asian.digits[0]) << "eyes and lips stay those of the last face";

    // Hair 8 doesn't exist and becomes 0; beard 9 is brought down to 4.
    EXPECT_EQ(draw("11189" + middling).digits.mid(3, 2), "04") << "no such hair, the last beard";
    // Empty, cut off or without digits, a text must still lead to a picture of full width.
    for (const char* damaged : {"", "1", "x", "abc 12"})
        EXPECT_EQ(paint(faceAddress(draw(damaged))).width(), 96) << damaged;
}

TEST(Avatars, ABatchBringsOneFaceAFrame) {
    Engine engine;
    auto* maker = engine.create<AvatarMaker2>();
    // The lists have to be filled before Data is called, which draws from one or the other: true
    // takes the own faces, false those of the others.
    maker->myFaceArray = {"10000" + middling, "20000" + middling, "30000" + middling};
    maker->otherFaceArray = {"11111" + middling};
    maker->Data(false, "#112233", Qt::black);
    engine.advance(2 * frame);
    // The flag speaks of the own faces only, so it stays false though the others' single face is
    // done.
    EXPECT_FALSE(maker->misCarasCreadas);
    EXPECT_EQ(maker->otherTexture.size(), 1);
    EXPECT_EQ(maker->tee(), QColor("#112233"));

    maker->Data(true, Qt::red, Qt::black);
    for (int drawn = 1; drawn <= 3; ++drawn) {
        EXPECT_FALSE(maker->misCarasCreadas);
        engine.advance(frame);
        // Entries that are still empty don't count: three entries with two empty ones make one
        // face drawn.
        EXPECT_EQ(maker->myTexture.size() - maker->myTexture.count(""), drawn);
        EXPECT_GE(maker->bodyMass, 0.10);
        EXPECT_LE(maker->bodyMass, 0.49);
    }
    EXPECT_TRUE(maker->misCarasCreadas);
}

// Women with men's hair

TEST(Avatars, WomenGetMensHairAndAloneABeard) {
    Engine engine;
    auto* maker = engine.create<AvatarMaker3>();
    const LogCapture log;
    maker->Go();
    EXPECT_TRUE(log.contains("LLamado desde: "));
    EXPECT_TRUE(log.lines().contains("Cau"));
    const FaceLook alone = lookOf(maker->middleShot);
    EXPECT_EQ(alone.sex, 1);
    EXPECT_EQ(alone.styles, Styles::mensHairAndBeard);
    EXPECT_EQ(alone.kit.pattern, 2);
    EXPECT_TRUE(alone.bodyMass >= 0.40 && alone.bodyMass <= 0.49);
    const QImage figure = paint(maker->middleShot);
    // One point on the plain jersey and one on its band. They hold for pattern 2 and the size used
    // by paint.
    EXPECT_GT(figure.pixelColor(40, 74).yellow(), 200) << "the jersey";
    EXPECT_LT(figure.pixelColor(44, 52).lightness(), 60) << "the band across it";

    // He who comes second waits, and then takes the list as it is.
    maker->myFaceArray = {"1"};
    // Asked for while the maker is still busy with the face from above, so nothing is drawn in the
    // next two frames.
    maker->Data(true, Qt::red, Qt::blue, 1);
    engine.advance(2 * frame);
    EXPECT_TRUE(maker->myTexture.isEmpty());
    // Replaced during the wait: two pictures instead of one show that the list is read when the
    // turn comes, not when Data is called.
    maker->myFaceArray = {QString(27, '3'), QString(27, '7')};
    engine.advance(1);
    ASSERT_EQ(maker->myTexture.size(), 2);
    EXPECT_FALSE(maker->locked);
    const FaceLook known = lookOf(maker->myTexture[0]), unknown = lookOf(maker->myTexture[1]);
    EXPECT_EQ(known.styles, Styles::mensHair);
    // The second colour given to Data becomes the first of the kit.
    EXPECT_EQ(known.kit.first, QColor(Qt::blue));
    // With 7 as race, the first three digits and the last are still those of the face before, all
    // 3; the 23 between them are its own.
    EXPECT_EQ(unknown.digits, "333" + QString(23, '7') + '3') << "no race: colours and eyes stay";
}

TEST(Avatars, OnlyRacesHaveALabel) {
    for (const auto& [face, label] :
         {std::pair{"1", "Cau"}, {"2", "Afr"}, {"3", "Mest"}, {"4", "Asi"}, {"5", "Asi2"}, {"7", ""}}) {
        Engine engine;
        auto* maker = engine.create<AvatarMaker3>();
        const LogCapture log;
        maker->TakeGeneralShot(face, Qt::red, Qt::red, Qt::red, Qt::red, 0, 0);
        // The first line logged belongs to the call itself and is skipped. A label may follow it,
        // but for 7 nothing does.
        EXPECT_EQ(log.lines().mid(1), *label ? QStringList(label) : QStringList()) << face;
    }
}

TEST(Avatars, ReloadBeginsTheSceneAgain) {
    Engine engine;
    std::vector<AvatarMaker3*> makers;
    // Each loading of the scene adds a maker to the list, so its size tells how often the scene
    // has begun. After Reload the makers are only counted, no longer used.
    engine.defineScene(7, [&](Engine& scene) { makers.push_back(scene.create<AvatarMaker3>()); });
    engine.loadScene(7);
    engine.advance(frame);
    const LogCapture log;
    makers.at(0)->Reload();
    engine.advance(frame);
    EXPECT_EQ(makers.size(), 2U);
    EXPECT_EQ(log.lines(), QStringList("Reload"));
}

// Figures

/// Whether something is painted at this place, in shares of the picture.
bool isPainted(const QImage& picture, double x, double y) {
    // The shares must stay below 1, or the point lies outside the picture: 0.19 and 0.16 of 96 by
    // 172 give pixel 18, 27. An alpha above 200 leaves out soft edges and shadows.
    return picture.pixelColor(int(x * picture.width()), int(y * picture.height())).alpha() > 200;
}

TEST(Avatars, TheFirstAvatarWearsUnderwearOnly) {
    Engine engine;
    const auto* maker = engine.create<AvatarMakerLegacy>();
    // There is no address before the first frame, so the engine has to advance before anything can
    // be painted.
    EXPECT_TRUE(maker->avatar().isEmpty());
    engine.advance(frame);
    const QImage figure = paint(maker->avatar());
    const QColor chest = figure.pixelColor(44, 60), hips = figure.pixelColor(44, 90);
    // Bare skin is clearly more red than blue, whereas cloth without a tint has about as much of
    // both.
    EXPECT_GT(chest.red(), chest.blue() + 30);
    EXPECT_NEAR(hips.red(), hips.blue(), 4);
}

TEST(Avatars, OnThePodiumTheCupAndTheFlowersComeAfterTwoSeconds) {
    using Place = Test_Avatar::Place;
    std::map<Place, QColor> prizes;
    for (const Place place : {Place::Winner, Place::Loser, Place::none}) {
        Engine engine;
        // The fields are set while the rider is being made, before any time passes for him.
        const auto* rider = engine.create<Test_Avatar>([&](Test_Avatar& made) {
            made.place = place;
            made.st1 = QString(27, '1');
            made.m1 = made.m2 = made.c1 = made.c2 = Qt::red;
        });
        constexpr double x = 0.19, y = 0.16;  // above the raised hand
        // 1.9 s and then 0.2 s more: one look just before the two seconds are over and one just
        // after.
        engine.advance(1.9);
        EXPECT_FALSE(isPainted(paint(rider->picture()), x, y));
        engine.advance(0.2);
        const QImage picture = paint(rider->picture());
        EXPECT_EQ(isPainted(picture, x, y), place != Place::none);
        prizes[place] = picture.pixelColor(int(x * 96), int(y * 172));
    }
    EXPECT_NE(prizes[Place::Winner], prizes[Place::Loser]);
}

// The mannequin

const std::array<QString, 4> kit = {"0b2a6f", "ffd105", "e4032e", "ffffff"};

TEST(Mannequin, EveryLayerOfEveryRegionIsSeenAndGoesAgain) {
    Maniqui mannequin(kit);
    const QImage front = paint(mannequin.front()), back = paint(mannequin.back());
    int layers = 0;
    for (int row = 0; row < mannequin.regions()->rowCount(); ++row) {
        const QModelIndex index = mannequin.regions()->index(row, 0);
        const QHash<int, QByteArray> roles = mannequin.regions()->roleNames();
        // Roles are found by their names, so their numbers may change without harm to the test.
        const QString region = index.data(roles.key("name")).toString();
        const int count = static_cast<int>(index.data(roles.key("layers")).value<QList<bool>>().size());
        for (int layer = 1; layer <= count; ++layer, ++layers) {
            mannequin.ToggleClick(region, layer);
            EXPECT_TRUE(mannequin.isOn(region, layer));
            // A layer may be visible from one side only, so a change in either picture is enough.
            EXPECT_TRUE(paint(mannequin.front()) != front || paint(mannequin.back()) != back)
                << region.toStdString() << layer;
            // The second click must bring back exactly the first pictures, which are also what the
            // next layer is compared with.
            mannequin.ToggleClick(region, layer);
            EXPECT_EQ(paint(mannequin.front()), front) << region.toStdString() << layer;
            EXPECT_EQ(paint(mannequin.back()), back) << region.toStdString() << layer;
        }
    }
    // Counts the layers, so that the loops can't pass by finding nothing: 6 and 4 for two regions
    // and 2 for each of 13 more, 36 in all.
    EXPECT_EQ(layers, 6 + 4 + 13 * 2);
}

TEST(Mannequin, WithoutAToggleTheUsualLayerComesOn) {
    Maniqui mannequin(kit);
    for (const auto& [region, usual] : {std::pair{"Torso", 1},
                                        {"Clavicula", 2},
                                        {"CuelloLado", 1},
                                        {"CuelloAtras", 1},
                                        {"Hombro", 2},
                                        {"Lateral", 2},
                                        {"Espalda", 1},
                                        {"Frente", 1},
                                        {"FrenteBajoIzquierda", 1},
                                        {"FrenteBajoDerecha", 1},
                                        {"Lados", 1},
                                        {"LadosBajo", 1},
                                        {"Culo", 2},
                                        {"Guantes", 1},
                                        {"Zapatillas", 1}}) {
        mannequin.ToggleClick(region);
        EXPECT_TRUE(mannequin.isOn(region, usual)) << region;
        // 3 - usual is the other one of the first two layers: 2 for 1, and 1 for 2.
        EXPECT_FALSE(mannequin.isOn(region, 3 - usual)) << region;
    }
    // Layers 7 and 0 lie outside the range, and there is no region of the last name: all three
    // calls must leave the picture's address as it is.
    const QString before = mannequin.front();
    mannequin.Index("Torso", 7);
    mannequin.Index("Torso", 0);
    mannequin.ToggleClick("Sombrero", 1);
    EXPECT_EQ(mannequin.front(), before);
}

TEST_F(ShownPageTest, PressesSwitchTheMannequinsLayers) {
    const auto& mannequin = give<Maniqui>("mannequin", kit);
    // Inside the sheet, `screen` means the sheet's own property, so the mannequin is handed over
    // through the outer item. Written directly, the binding would refer to itself.
    show(R"(Item {
        id: room
        readonly property var shown: screen.mannequin
        anchors.fill: parent
        ManiquiSheet { anchors.fill: parent; screen: room.shown }
    })");
    // Looks for the chip again at each press. If there is none, the assertion leaves only this
    // lambda, and the expectation after the call fails as well.
    const auto pressSecond = [&] {  // of the first region
        const QQuickItem* chip = part("text", "2");
        ASSERT_TRUE(chip);
        QTest::mouseClick(&window, Qt::LeftButton, {},
                          chip->mapToScene({chip->width() / 2, chip->height() / 2}).toPoint());
    };
    pressSecond();
    EXPECT_TRUE(mannequin.isOn("Torso", 2));
    pressSecond();
    EXPECT_FALSE(mannequin.isOn("Torso", 2));
}

TEST(Mannequin, AClubsKitIsWornWithItsPatterns) {
    TeamItem club{.Maillot = 1, .M1 = kit[0], .M2 = kit[1], .Culotte = 1, .C1 = kit[2], .C2 = kit[3]};
    Maniqui mannequin;
    mannequin.wear(club);
    const QImage first = paint(mannequin.front());
    // Both wear the same four colours, so only the patterns can make the difference.
    EXPECT_NE(first, paint(Maniqui(kit).front())) << "the layers alone are plain";
    club.Maillot = 2;
    mannequin.wear(club);
    const QImage other = paint(mannequin.front());
    // The two areas don't touch: the jersey takes rows 38 to 83 and the legs 90 to 149. So a new
    // jersey pattern can be told from a change of the shorts.
    constexpr QRect jersey(24, 38, 48, 46), legs(24, 90, 48, 60);
    EXPECT_NE(other.copy(jersey), first.copy(jersey));
    EXPECT_EQ(other.copy(legs), first.copy(legs));
}

TEST(Mannequin, SponsorsLieOnTheirPlaces) {
    Maniqui mannequin(kit);
    const QImage free = paint(mannequin.front());
    mannequin.UpdateManiqui({12, 7, 0, 0, 0});
    const QImage two = paint(mannequin.front());
    // Where the sponsors lie in the picture, three on the chest from top to bottom and one on the
    // sleeve. None overlaps another, and a place given 0 must look as it did before.
    const QRect first(39, 44, 18, 10), second(41, 57, 14, 8), third(42, 67, 12, 7), leftSleeve(27, 45, 7, 5);
    EXPECT_NE(two.copy(first), free.copy(first));
    EXPECT_NE(two.copy(second), free.copy(second));
    EXPECT_EQ(two.copy(third), free.copy(third));
    EXPECT_EQ(two.copy(leftSleeve), free.copy(leftSleeve));

    const LogCapture log;
    // A number without a sponsor still changes the first place: it doesn't look like one that is
    // free.
    mannequin.UpdateManiqui({99999, 7, 0, 0, 0});
    EXPECT_NE(paint(mannequin.front()).copy(first), free.copy(first)) << "not even the sign of a free place";
}

}  // namespace
