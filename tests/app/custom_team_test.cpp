/*
 * Follows a player's own team from the fields of its form to the rows of the career that is
 * started with it. The fixture runs an engine in a temporary folder and leads the selection to the
 * form. Tests type into the fields, go through windows 5, 6 and 7 in that order, and read the
 * databases back through connections of their own. The tests of the kit's colors and of the
 * painted pictures need no engine, while those of the pages show them in a window over the
 * fixture's team.
 */
#include "custom_team.h"

#include "assets.h"
#include "dyed_picture.h"
#include "engine.h"
#include "game_selection.h"
#include "game_window.h"
#include "hand_over.h"
#include "interface_language.h"
#include "kit_patterns.h"
#include "localization_manager.h"
#include "patience.h"
#include "pictures.h"
#include "sqlite_control.h"
#include "team_pictures.h"
#include "touch_screen.h"

#include <QFile>
#include <QQuickItem>
#include <QSignalSpy>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// From an empty slot to the form of a new team, in the men's world.
class CustomTeamTest : public testing::Test {
protected:
    // The selection exists only once scene 1 has been built, so the scene is loaded and a frame
    // run before the pointer is used. The three calls then lead to the form, window 5, with slot 2
    // as the one to fill. Scene 2 stays empty: reaching it is all that tells a test that the
    // career has begun.
    CustomTeamTest() {
        engine.defineScene(1, [this](Engine&) { selection = engine.create<GameSelection>(); });
        engine.defineScene(2, [](Engine&) {});
        engine.create<SQLiteControl>();
        engine.loadScene(1);
        engine.runFrame();
        selection->NewGame(2);
        selection->SelectBD(2);
        selection->DBSelected(0);
        team = selection->customTeam;
    }

    // Fills in all that the form asks for, in small letters, so that the capitals found later are
    // the form's work. SelectCountry confirms whatever the list has chosen at that moment. No
    // speciality is set, so a career that begins with this alone gets no rider of the player's
    // own.
    void fillIn(const QString& name = "sierra norte") const {
        team->teamName()->input()->type(name);
        team->abb()->type("sno");
        team->managerName()->input()->type("irene");
        team->managerSurname()->input()->type("ibarra");
        team->SelectCountry();
        team->riderName()->input()->type("ander");
        team->riderSurname()->input()->type("zubizarra");
    }
    /// Through the two windows that follow.
    void begin() {
        // Goes from window 5 to 6, on to 7, and then asks for the start; the time that passes
        // afterwards lets the change of scene happen. No step is checked here, so a test has to
        // look at the scene or the window to learn whether the start succeeded.
        team->TeamOutfit();
        team->AceptarEquipacion();
        team->StartCreatedGame();
        engine.advance(1);
    }

    // Reads one value from the career in slot 2. That database is there only after a successful
    // start; tests of a refused or failed start look for the file instead.
    SqlValue stored(const QString& sql) const {
        return Connection("URI=file:" + folder.path() + "/Slot2.DB").value(sql);
    }
    // The column goes into the SQL as it is, so an expression that joins several columns with ||
    // works as well.
    SqlValue inCatalogue(const QString& column) const {
        return Connection("URI=file:" + folder.path() + "/Main.DB")
            .value("SELECT " + column + " FROM GameData WHERE Code = 2");
    }
    // The result of the search is dereferenced unchecked, so call this only after a start that has
    // been seen to reach scene 2.
    TempUserData& user() const { return *engine.find<TempUserData>(TempUserData::objectName); }

    // Members are built in this order and destroyed in reverse. The log thus listens before the
    // engine is made, and the folder outlives the engine that keeps its databases there.
    LogCapture log;
    QTemporaryDir folder;
    Engine engine{folder.path(), PACKAGE_FOLDER};
    GameSelection* selection = nullptr;
    CustomTeam* team = nullptr;
};

// An abbreviation of any other length than three is stored as "-1", which is also what counts as
// wrong: "ab" and "abcd" both give "-1", while "a-1" is kept as "A-1".
TEST_F(CustomTeamTest, AnAbbreviationHasThreeCharacters) {
    const struct {
        QString typed, stored;
    } cases[] = {{"abc", "ABC"}, {"a-1", "A-1"}, {"ab", "-1"}, {"abcd", "-1"}, {"", "-1"}};
    for (const auto& [typed, stored] : cases) {
        // Every case starts from the same single character, so that typing the empty text is a
        // change too.
        team->abb()->set("?");
        team->abb()->type(typed);
        EXPECT_EQ(selection->newTeamData.abb, stored) << qPrintable(typed);
        EXPECT_EQ(team->isAbbWrong(), stored == "-1") << qPrintable(typed);
    }
}

TEST_F(CustomTeamTest, EachPartOfTheFormIsMarkedUntilItIsRight) {
    // Nothing has been typed yet, so the form refuses to go on and marks both parts.
    team->TeamOutfit();
    EXPECT_EQ(selection->currentWindow, 5);
    EXPECT_TRUE(team->isTeamMarked());
    EXPECT_TRUE(team->isManagerMarked());
    team->teamName()->input()->type("sierra norte");
    EXPECT_FALSE(team->isTeamMarked()) << "the mark goes as soon as the name is right";
    EXPECT_TRUE(log.contains("Correct Sierra Norte"));

    // With all else right, two letters in the abbreviation are the only mistake. The mark comes
    // with the attempt to go on, and goes while typing, without a second attempt.
    fillIn();
    team->abb()->type("SN");
    team->TeamOutfit();
    EXPECT_TRUE(team->isTeamMarked());
    team->abb()->type("SNO");
    EXPECT_FALSE(team->isTeamMarked()) << "nothing is wrong with it any more";

    // One letter is too short for a surname. Only the manager's part is marked this time, which
    // shows that the parts are judged apart.
    team->managerSurname()->input()->type("i");
    team->TeamOutfit();
    EXPECT_EQ(selection->currentWindow, 5);
    EXPECT_FALSE(team->isTeamMarked());
    EXPECT_TRUE(team->isManagerMarked());

    team->managerSurname()->input()->type("ibarra");
    EXPECT_FALSE(team->isManagerMarked()) << "as soon as both names are right";
    team->TeamOutfit();
    EXPECT_EQ(selection->currentWindow, 6);
    team->AceptarEquipacion();
    EXPECT_EQ(selection->currentWindow, 7);
}

TEST_F(CustomTeamTest, CountriesComeByContinent) {
    // The toggles don't follow the continents' codes: the first shows continent 2, the fourth
    // continent 1.
    constexpr std::array continents = {2, 3, 5, 1, 4};
    CountryChoice& countries = *team->countries();
    int listed = 0;
    for (int toggle = 0; toggle < 5; ++toggle) {
        countries.continents()->press(toggle);
        EXPECT_EQ(countries.selectedContinent, continents[toggle]);
        EXPECT_EQ(countries.chosen(), 0);
        // The rows of the five lists are added up and compared with the whole list, so a country
        // that no toggle shows would make the sum too small.
        listed += countries.cells()->rowCount();
    }
    EXPECT_EQ(listed, countries.countryDataList.size());
    EXPECT_EQ(selection->newTeamData.country, 0);  // until the player confirms

    // Choosing a row changes the list's own choice; SelectCountry is what writes it into the new
    // team's data and closes the panel.
    countries.SwitchCountry(3);
    team->ShowCountryList();
    team->SelectCountry();
    EXPECT_EQ(selection->newTeamData.country, countries.country());
    EXPECT_FALSE(team->countryPanel()->isOpen());
}

TEST_F(CustomTeamTest, LookingAtOtherCountriesChoosesNone) {
    team->countries()->SwitchCountry(3);
    team->SelectCountry();
    const int chosen = team->country();
    team->ShowCountryList();
    // Another continent moves the choice within the list, but the panel is closed without
    // confirming. Opening it again has to bring back the confirmed country, or the next
    // SelectCountry would store one that was merely looked at.
    team->countries()->continents()->press(2);
    team->countryPanel()->close();
    team->ShowCountryList();
    team->SelectCountry();
    EXPECT_EQ(team->country(), chosen);
}

TEST_F(CustomTeamTest, ASearchForACountryTakesEveryIForOneLetter) {
    InterfaceLanguage& language = InterfaceLanguage::shared();
    language.show(Languages::at("TR"));
    // The language is shared by all tests in the process, so English has to come back even when an
    // assertion leaves the loop early.
    const auto back = qScopeGuard([&] { language.show(Languages::at("EN")); });
    CountryChoice& countries = *team->countries();
    // The fixture reached the form before the language changed, so the countries are read again to
    // be searched by their Turkish names.
    countries.read(*selection->sqLite);
    // Turkish tells the dotted i from the dotless ı, in capitals too. All four spellings have to
    // find Kıbrıs, whichever of the two letters a keyboard offers.
    for (const char* typed : {"KIBRIS", "kibris", "Kıbrıs", "KİBRİS"}) {
        countries.search()->type(typed);
        ASSERT_EQ(countries.cells()->rowCount(), 1) << typed;
        EXPECT_EQ(language.country(countries.country()), "Kıbrıs");
    }
}

TEST_F(CustomTeamTest, CountriesAreSearchedInAllContinents) {
    CountryChoice& countries = *team->countries();
    // Reads the names by choosing one row after the other, so the last row is the chosen one
    // afterwards.
    const auto names = [&] {
        QStringList names;
        for (int i = 0; i < countries.cells()->rowCount(); ++i) {
            countries.SwitchCountry(i);
            names.append(InterfaceLanguage::shared().country(countries.country()));
        }
        return names;
    };
    countries.continents()->press(2);
    const QStringList asia = names();
    // The blank in front and the capitals don't count, and continent 2 no longer limits the list.
    // Names that begin with the text come before those that contain it further on: Guinea stands
    // before Equatorial Guinea, against the alphabet.
    countries.search()->type(" GUI");
    EXPECT_EQ(names(), (QStringList{"Guinea", "Guinea-Bissau", "Equatorial Guinea", "Papua New Guinea"}));
    // Accents are ignored on both sides: the name is written with a plain e at the end of its
    // first word, the search with é.
    countries.search()->type("côté");
    EXPECT_EQ(names(), (QStringList{"Côte d’Ivoire"}));
    // With no row left there is no country to choose, which reads as 0; an empty search brings
    // back the continent that was shown before.
    countries.search()->type("xyz");
    EXPECT_EQ(countries.country(), 0);
    countries.search()->type("");
    EXPECT_EQ(names(), asia);
    countries.search()->type("gui");
    // Pressing a continent ends the search and empties its field, even if it is the continent that
    // was selected all along.
    countries.continents()->press(2);
    EXPECT_EQ(countries.search()->text(), "");
    EXPECT_EQ(names(), asia);
}

TEST_F(CustomTeamTest, ACountryThatOnlyTheDatabaseKnowsKeepsItsName) {
    // The form has already been reached when the database changes, hence the second DBSelected
    // below. Code 900 has no name in the interface's language, so the search can succeed only with
    // the name from the table.
    Connection("URI=file:" + folder.path() + "/Default.DB")
        .run("UPDATE Countries SET CountryCode = 900, Name = 'Pedalia' WHERE CountryCode = 195");
    engine.create<LocalizationManager>();
    selection->DBSelected(0);
    team->countries()->search()->type("pedal");
    EXPECT_EQ(team->countries()->country(), 900);
}

TEST(KitDesignTest, AColorIsPickedFromTheChartUntilTheFingerLeaves) {
    KitDesign kit;
    const QColor jersey = kit.maillot1;
    kit.pickAt(0.1, 0.5);
    EXPECT_EQ(kit.maillot1, jersey);  // nothing was chosen to be picked

    // From here on the picks go to the second color of the shorts, until endPick.
    kit.ShowPickerCulotte(KitDesign::Shorts2);
    kit.pickAt(0.99, 0.001);
    EXPECT_EQ(kit.culote2Text(), "FFFFFF");  // the greys at the edge, from white
    kit.pickAt(0.99, 0.999);
    EXPECT_EQ(kit.culote2Text(), "000000");
    // Places are shares of the chart from 0 to 1. These two lie to the right of it and above it,
    // so the last color picked inside stays, and the pick itself remains open.
    kit.pickAt(1.2, 0.5);
    kit.pickAt(0.5, -0.01);
    EXPECT_EQ(kit.culote2Text(), "000000");  // beside the chart
    kit.endPick();
    kit.pickAt(0.1, 0.5);
    EXPECT_EQ(kit.culote2Text(), "000000");
    EXPECT_EQ(kit.maillot1, jersey);
}

TEST(KitDesignTest, ColorsAreCopiedAndSwappedForEachPieceAlone) {
    KitDesign kit;
    kit.maillot1 = Qt::red;
    kit.maillot2 = Qt::white;
    // Red and white go to the shorts first, and only then the jersey is swapped to white and red.
    // The shorts keep red and white, which shows that they hold a copy and that the swap leaves
    // them alone.
    kit.CopyMaillot();
    kit.SwitchMaillot();
    // The turns are counted from a new kit's first style, so four steps store 4, and one step
    // fewer than there are jerseys stores the last of them.
    kit.turnJersey(KitPatterns::jerseys - 1);
    kit.turnShorts(4);
    TeamData team;
    kit.storeInto(team);
    EXPECT_EQ((QStringList{team.mColor1, team.mColor2, team.cColor1, team.cColor2}),
              (QStringList{"FFFFFF", "FF0000", "FF0000", "FFFFFF"}));
    EXPECT_EQ(team.mStyle, KitPatterns::jerseys - 1);
    EXPECT_EQ(team.cStyle, 4);
}

/// The first item below `item` that a QML type of this name made, and those that follow it.
QList<QQuickItem*> itemsOf(const QByteArray& type, const QQuickItem& item) {
    // Walks the tree depth first and puts an item before its children. The order of the result is
    // the order in the page, which the tests rely on when they take names[0] or colors[3].
    QList<QQuickItem*> found;
    for (QQuickItem* child : item.childItems()) {
        // Qt names the class of a type from a QML file after the file, followed by _QMLTYPE and a
        // number. Including that suffix keeps "ColorChart" from matching a longer name that only
        // begins with it.
        if (QByteArray(child->metaObject()->className()).startsWith(type + "_QMLTYPE")) found.append(child);
        found.append(itemsOf(type, *child));
    }
    return found;
}

TEST(DyedPictureTest, LooksLikeThePictureThatIsPaintedInItsColors) {
    for (const QString name : {"3/e4032e/2f8fff", "6/0a7d5a/ffd105/3/10231f/ffffff"}) {
        const QImage painted = Pictures::kit(name, {120, 160});
        // Has the first kit made with another jersey color beforehand, so that the picture asked
        // for next comes after one that differs from it in this color alone.
        dyedPicture(Pictures::kit, QString(name).replace("/e4032e", "/123456"), {120, 160});
        const QImage dyed = dyedPicture(Pictures::kit, name, {120, 160});
        // The loop below reads as many bytes from the dyed picture as the painted one has, so the
        // sizes must agree before it starts.
        ASSERT_EQ(dyed.size(), painted.size());
        int largest = 0;  // difference in a channel; some comes from rounding
        for (qsizetype i = 0; i < painted.sizeInBytes(); ++i) {
            largest = std::max(largest, std::abs(painted.constBits()[i] - dyed.constBits()[i]));
        }
        EXPECT_LE(largest, 3) << qPrintable(name);
    }
}

/// How much of a line through the picture the rider covers, at this share of its height.
int breadth(const QImage& rider, double at) {
    // Counts the pixels that are more than half opaque in a single row. The share has to stay
    // below 1, or the row would lie under the picture: 0.3 of 292 pixels gives row 88.
    int covered = 0;
    for (int x = 0; x < rider.width(); ++x)
        covered += qAlpha(rider.pixel(x, qRound(rider.height() * at))) > 128;
    return covered;
}

TEST(KitRiderTest, RidersHaveTheirOwnHeadAndWomenAWomansFigure) {
    defineTeamPictures();
    const auto rider = [](const QString& face, int sex) {
        const QString kit = "/25/3/e4032e/ffffff/1/111111/e4032e";
        return Assets::picture(QString("KitRider/0/%1/%2").arg(face).arg(sex) + kit, {184, 292});
    };
    // The two codes differ in their second to fourth digits only, so whatever differs between the
    // riders comes from the face.
    const QString fair = "103615396574224445564218846", dark = "120815396574224445564218846";
    const QImage man = rider(fair, 0), other = rider(dark, 0), woman = rider(fair, 1);
    ASSERT_EQ(man.size(), QSize(184, 292));
    constexpr int collar = 80, hem = 120;  // pixels: between them there is only the jersey in the middle
    // A strip 40 pixels wide around the middle of the 184, from 72 to 112, so that neither arms
    // nor background take part in the comparison.
    const auto chest = [](const QImage& whole) { return whole.copy(72, collar, 40, hem - collar); };
    EXPECT_EQ(chest(man), chest(other));
    EXPECT_NE(man.copy(0, 0, 184, 60), other.copy(0, 0, 184, 60));
    constexpr double shoulders = 0.3;
    // The man has to be more than 8 percent broader, so that a pixel more at the edge isn't
    // enough.
    EXPECT_GT(breadth(man, shoulders), breadth(woman, shoulders) * 1.08);
}

/// The team could have been founded without its player's own rider, who needs a speciality.
TEST_F(CustomTeamTest, EnterInTheLastNameFoundsNothingYet) {
    fillIn();
    GameWindow window(engine);
    window.GameWindow::show("NewRiderPage", team);
    window.show();
    ASSERT_TRUE(isShown(window));
    // The path of the Return key must be the same whether or not a keyboard covers part of the
    // window. Each round starts at the first name again.
    for (const double keyboard : {200, 0}) {  // a phone's, then a desktop's
        SCOPED_TRACE(keyboard);
        const QList<QQuickItem*> names = itemsOf("NameInput", *window.contentItem());
        ASSERT_EQ(names.size(), 2);
        names[0]->forceActiveFocus();
        window.edges()->coverByKeyboard(keyboard);
        QTest::keyClick(&window, Qt::Key_Return);
        EXPECT_TRUE(names[1]->isAncestorOf(window.activeFocusItem()));
        QTest::keyClick(&window, Qt::Key_Return);
        EXPECT_FALSE(names[1]->isAncestorOf(window.activeFocusItem()));
        // The form is complete, so a start would be possible. More time passes than begin() allows
        // for one, and the scene has to be the same still.
        engine.advance(3);
        EXPECT_EQ(engine.scene(), 1);
    }
    EXPECT_TRUE(window.keysInUse()) << "the specialities are next, and show it";
}

/// Phones' keyboards put one behind each word that they complete.
TEST_F(CustomTeamTest, PresentsNamesWithoutTheBlanksBehindThem) {
    // Blanks are left at the end of each word on purpose. Joined as typed, the manager's names
    // would have two blanks between them and one behind.
    team->teamName()->input()->type("sierra norte ");
    team->managerName()->input()->type("irene ");
    team->managerSurname()->input()->type("ibarra ");
    team->riderName()->input()->type("ander ");
    const struct {
        const char *page, *card, *property, *text;
    } cases[] = {{"NewTeamPage", "TeamPresentation", "manager", "Irene Ibarra"},
                 {"NewTeamPage", "TeamPresentation", "name", "Sierra Norte"},
                 {"NewRiderPage", "RiderPresentation", "firstName", "Ander"}};
    for (const auto& [page, card, property, text] : cases) {
        GameWindow window(engine);
        window.GameWindow::show(page, team);
        const QList<QQuickItem*> cards = itemsOf(card, *window.contentItem());
        ASSERT_EQ(cards.size(), 1) << page;
        EXPECT_EQ(cards[0]->property(property).toString(), text);
    }
}

TEST_F(CustomTeamTest, TheChartOpensForAColorAndLeavesWithTheFinger) {
    GameWindow window(engine);
    window.GameWindow::show("NewKitPage", team);
    window.show();
    ASSERT_TRUE(isShown(window));
    const QList<QQuickItem*> colors = itemsOf("ColorSwatch", *window.contentItem());
    ASSERT_EQ(colors.size(), 4);
    // Turns shares of an item's width and height into a place in the window, worked out at the
    // time of the call, since items move when the chart opens.
    const auto at = [](const QQuickItem* item, double x, double y) {
        return item->mapToScene({item->width() * x, item->height() * y}).toPoint();
    };
    const auto click = [&](QPoint place) { QTest::mouseClick(&window, Qt::LeftButton, {}, place); };
    TouchScreen finger(window);
    const auto tap = [&](QPoint place) {
        finger.press(place);
        finger.release();
    };
    const KitDesign& kit = *team->kit();

    click(at(colors[0], 0.5, 0.5));
    ASSERT_EQ(kit.currentPick, KitDesign::Jersey1);
    rest(400);  // until there is room for the chart
    const QQuickItem* chart = itemsOf("ColorChart", *window.contentItem()).value(0);
    // The press alone already picks a color, moving picks another, and the release keeps the last
    // one and ends the pick.
    QTest::mousePress(&window, Qt::LeftButton, {}, at(chart, 0.2, 0.5));
    const QString first = kit.maillot1Text();
    QTest::mouseMove(&window, at(chart, 0.6, 0.5));
    const QString second = kit.maillot1Text();
    QTest::mouseRelease(&window, Qt::LeftButton, {}, at(chart, 0.6, 0.5));
    EXPECT_NE(first, "E4032E");
    EXPECT_NE(second, first);
    EXPECT_EQ(kit.maillot1Text(), second);
    EXPECT_EQ(kit.currentPick, KitDesign::NoColor);

    rest(400);
    for (const bool byFinger : {false, true}) {
        // Mouse and touch reach the page as different events, so the same presses are made with
        // both.
        const auto press = [&](QPoint place) { byFinger ? tap(place) : click(place); };
        press(at(colors[0], 0.5, 0.5));
        // The chart is still open for the first color here. This press must lead on to the other
        // color, not merely close the chart.
        press(at(colors[3], 0.5, 0.5));
        EXPECT_EQ(kit.currentPick, KitDesign::Shorts2) << "from one color to the next";
        press({640, 300});
        EXPECT_EQ(kit.currentPick, KitDesign::NoColor) << "a press elsewhere";
    }

    // The signal is declared in QML and has no C++ member to point to, so the spy finds it by its
    // signature.
    const QSignalSpy back(itemsOf("NewKitPage", *window.contentItem()).value(0), SIGNAL(back()));
    click(at(colors[0], 0.5, 0.5));
    ASSERT_EQ(kit.currentPick, KitDesign::Jersey1);
    QTest::keyClick(&window, Qt::Key_Escape);
    EXPECT_EQ(kit.currentPick, KitDesign::NoColor);
    EXPECT_EQ(back.count(), 0) << "only the chart has closed";
    QTest::keyClick(&window, Qt::Key_Escape);
    EXPECT_EQ(back.count(), 1);
}

TEST_F(CustomTeamTest, TheCareerHoldsTheTeamItsKitAndItsRider) {
    fillIn();
    team->kit()->turnJersey(6);
    team->SeleccionarEspecialidad(4);
    const int country = team->country();
    // Remembered before the start, because the rider in the career must have the face that the
    // kit's pictures have shown, not a newly drawn one.
    const QString face = team->newRider.Face;
    EXPECT_EQ(team->kit()->riders().value(0).section('/', 0, 0), face);
    begin();
    ASSERT_EQ(engine.scene(), 2) << qPrintable(log.lines().join('\n'));

    // The placeholder takes a column or an expression; the whole query can also stand in brackets
    // within another, as it does for the region.
    const QString own = "SELECT %1 FROM Team WHERE Player = 1";
    const int code = stored(own.arg("TeamCode")).toInt();
    EXPECT_EQ(stored(own.arg("count(*)")).toInt(), 1);
    // The joined text reads Sierra Norte, SNO, jersey 6 as turned above, two jersey colors and two
    // shorts colors.
    EXPECT_EQ(stored(own.arg("Name || Abb || Maillot || M1 || M2 || C1 || C2")).toText(),
              "Sierra NorteSNO6E4032EFFFFFF14161CE4032E");
    EXPECT_EQ(stored(own.arg("Country")).toInt(), country);
    EXPECT_EQ(stored("SELECT Nacion FROM Regiones WHERE Codigo = (" + own.arg("Region") + ')').toInt(),
              country);

    const QString squad = "SELECT %1 FROM Rider WHERE TeamCode = " + QString::number(code);
    // The player's own rider is one of the 24, not one more.
    EXPECT_EQ(stored(squad.arg("count(*)")).toInt(), 24);
    EXPECT_EQ(stored(squad.arg("Spec") + " AND Name = 'Ander' AND Surname = 'Zubizarra'").toInt(), 4);
    EXPECT_EQ(stored(squad.arg("Face") + " AND Surname = 'Zubizarra'").toText(), face) << "as presented";
    // The level is the average of the squad with its fraction cut off, so it has to be worked out
    // after the own rider has joined.
    EXPECT_EQ(stored(own.arg("Level")).toInt(), stored(squad.arg("CAST(avg(Average) AS INTEGER)")).toInt());
    EXPECT_LT(stored("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt(), 0) << "the riders' wages";
    EXPECT_EQ(stored("SELECT Name || Surname FROM UserData").toText(), "IreneIbarra");
    EXPECT_EQ(
        inCatalogue("Used || TeamName || MaillotType || MaillotC1 || CulotteC2 || ManagerName").toText(),
        "1Sierra Norte6E4032EE4032EIrene");

    EXPECT_EQ(user().TeamID, code);
    EXPECT_EQ(user().teamName + user().teamAbb + user().managerSurname, "Sierra NorteSNOIbarra");
}

TEST_F(CustomTeamTest, WithoutASpecialityNoOwnRiderJoins) {
    fillIn();
    begin();
    ASSERT_EQ(engine.scene(), 2);
    EXPECT_EQ(stored("SELECT count(*) FROM Rider WHERE Surname = 'Zubizarra'").toInt(), 0);
}

TEST_F(CustomTeamTest, ANamesakeIsNotTakenForThePlayersTeam) {
    // Of one word, so that the name stays as it is, and stronger than any new team.
    Connection base(selection->sqLite->paths[0]);
    // The change is made in the database that the career is copied from, so it must come before
    // the start. "solana" is then written "Solana" by the form, and two teams share the name.
    base.run("UPDATE Team SET Name = 'Solana' WHERE TeamCode = 1");
    fillIn("solana");
    begin();
    ASSERT_EQ(engine.scene(), 2);
    EXPECT_EQ(stored("SELECT count(*) FROM Team WHERE Name = 'Solana'").toInt(), 2);
    EXPECT_EQ(user().TeamID, stored("SELECT TeamCode FROM Team WHERE Player = 1").toInt());
    EXPECT_NE(user().TeamID, 1);
}

TEST_F(CustomTeamTest, AFailureOnTheWayFreesTheSlotAndKeepsTheForm) {
    // A fault that the copy doesn't notice: a team can get one new rider only.
    Connection base(selection->sqLite->paths[0]);
    const int last = base.value("SELECT max(RiderCode) FROM Rider").toInt();
    // The index covers only riders with codes above the highest one so far. Those already there
    // can't violate it, and the first new rider still fits; the second one of the same team fails,
    // when the career has been partly written.
    base.run("CREATE UNIQUE INDEX Alone ON Rider (TeamCode) WHERE RiderCode > " + QString::number(last));
    fillIn();
    begin();
    EXPECT_EQ(engine.scene(), 1);
    EXPECT_TRUE(log.contains("UNIQUE constraint failed"));
    // The player is back where the start was asked for, with the failure shown, the slot unused,
    // its file gone and the typed names still there.
    EXPECT_EQ(selection->currentWindow, 7);
    EXPECT_TRUE(selection->failurePanel()->isOpen());
    EXPECT_EQ(inCatalogue("Used").toInt(), 0);
    EXPECT_FALSE(QFile::exists(folder.filePath("Slot2.DB")));
    EXPECT_EQ(team->teamName()->input()->text(), "Sierra Norte");
}

TEST_F(CustomTeamTest, ARiderWithoutANameStopsTheStart) {
    fillIn();
    // One letter is too short. Team and manager are right, so the windows are passed and the
    // refusal comes at the start itself, before a file is made for the slot.
    team->riderSurname()->input()->type("z");
    begin();
    EXPECT_EQ(engine.scene(), 1);
    EXPECT_TRUE(team->isRiderMarked());
    team->riderSurname()->input()->type("zubia");
    EXPECT_FALSE(team->isRiderMarked());
    EXPECT_TRUE(log.contains("Fallo del if"));
    EXPECT_FALSE(QFile::exists(folder.filePath("Slot2.DB")));
}

}  // namespace
