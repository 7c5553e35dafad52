#include "custom_team.h"

#include "engine.h"
#include "hand_over.h"
#include "kit_patterns.h"
#include "qt_printers.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// The choice of a career without its windows: remembers the one that is open, and makes careers at once.
class PlainCareer : public Component, public CareerMaker {
public:
    void openWindow(int window) override { this->window = window; }
    void makeCareer(CareerSteps steps) override {
        for (const auto& step : steps) step();
        ++made;
    }

    int window = 0;
    int made = 0;
};

class CustomTeamTest : public testing::Test {
protected:
    CustomTeamTest() {
        career->sqLite = engine.create<SQLiteControl>();
        career->user = engine.create<TempUserData>();
        career->sqLite->paths[0] = "URI=file:" + folder.path() + "/Default.DB";
        career->GameSlot = 2;
        team = engine.create<CustomTeam>([this](CustomTeam& made) { made.career = career; });
        team->NewCustomTeam();
    }

    void fillIn() const {
        team->teamName()->input()->type("sierra norte");
        team->abb()->type("sno");
        team->managerName()->input()->type("irene");
        team->managerSurname()->input()->type("ibarra");
        team->SelectCountry();
        team->riderName()->input()->type("ander");
        team->riderSurname()->input()->type("zubizarra");
    }

    SqlValue stored(const QString& sql) const {
        return Connection("URI=file:" + folder.path() + "/Slot2.DB").value(sql);
    }

    LogCapture log;
    QTemporaryDir folder;
    Engine engine{folder.path(), PACKAGE_FOLDER};
    PlainCareer* career = engine.create<PlainCareer>();
    CustomTeam* team = nullptr;
};

TEST_F(CustomTeamTest, AnAbbreviationHasThreeCharacters) {
    const struct {
        QString typed, stored;
    } cases[] = {{"abc", "ABC"}, {"a-1", "A-1"}, {"ab", "-1"}, {"abcd", "-1"}, {"", "-1"}};
    for (const auto& [typed, stored] : cases) {
        team->abb()->set("?");
        team->abb()->type(typed);
        EXPECT_EQ(career->newTeamData.abb, stored) << qPrintable(typed);
        EXPECT_EQ(team->isAbbWrong(), stored == "-1") << qPrintable(typed);
    }
}

TEST_F(CustomTeamTest, EachPartOfTheFormIsMarkedUntilItIsRight) {
    team->TeamOutfit();
    EXPECT_EQ(career->window, 5);
    EXPECT_TRUE(team->isTeamMarked());
    EXPECT_TRUE(team->isManagerMarked());

    fillIn();
    team->managerSurname()->input()->type("i");
    team->TeamOutfit();
    EXPECT_EQ(career->window, 5);
    EXPECT_FALSE(team->isTeamMarked());
    EXPECT_TRUE(team->isManagerMarked());

    team->managerSurname()->input()->type("ibarra");
    team->TeamOutfit();
    EXPECT_EQ(career->window, 6);
    EXPECT_FALSE(team->isManagerMarked());
    team->AceptarEquipacion();
    EXPECT_EQ(career->window, 7);
}

TEST_F(CustomTeamTest, CountriesComeByContinent) {
    constexpr std::array continents = {2, 3, 5, 1, 4};
    CountryChoice& countries = *team->countries();
    int listed = 0;
    for (int toggle = 0; toggle < 5; ++toggle) {
        countries.continents()->press(toggle);
        EXPECT_EQ(countries.selectedContinent, continents[toggle]);
        EXPECT_EQ(countries.chosen(), 0);
        listed += countries.cells()->rowCount();
    }
    EXPECT_EQ(listed, countries.countryDataList.size());
    EXPECT_EQ(career->newTeamData.country, 0);  // until the player confirms

    countries.SwitchCountry(3);
    team->ShowCountryList();
    team->SelectCountry();
    EXPECT_EQ(career->newTeamData.country, countries.country().country);
    EXPECT_EQ(team->countryName(), countries.country().name);
    EXPECT_FALSE(team->countryPanel()->isOpen());
}

TEST(KitDesignTest, AColorIsPickedFromTheChartUntilTheFingerLeaves) {
    KitDesign kit;
    const QColor jersey = kit.maillot1;
    kit.pickAt(0.1, 0.5);
    EXPECT_EQ(kit.maillot1, jersey);  // nothing was chosen to be picked

    kit.ShowPickerCulotte(KitDesign::shorts2);
    kit.pickAt(0.99, 0.001);
    EXPECT_EQ(kit.culote2Text(), "FFFFFF");  // the greys at the edge, from white
    kit.pickAt(0.99, 0.999);
    EXPECT_EQ(kit.culote2Text(), "000000");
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
    kit.CopyMaillot();
    kit.SwitchMaillot();
    kit.turnJersey(KitPatterns::jerseys - 1);
    kit.turnShorts(4);
    TeamData team;
    kit.storeInto(team);
    EXPECT_EQ((QStringList{team.mColor1, team.mColor2, team.cColor1, team.cColor2}),
              (QStringList{"FFFFFF", "FF0000", "FF0000", "FFFFFF"}));
    EXPECT_EQ(team.mStyle, KitPatterns::jerseys - 1);
    EXPECT_EQ(team.cStyle, 4);
}

TEST_F(CustomTeamTest, TheCareerHoldsTheTeamItsKitAndItsRider) {
    fillIn();
    team->kit()->turnJersey(6);
    team->AceptarEquipacion();
    team->SeleccionarEspecialidad(4);
    team->StartCreatedGame();
    ASSERT_EQ(career->made, 1) << log.lines().join('\n').toStdString();

    const QString own = "SELECT %1 FROM Team WHERE Player = 1";
    const int code = career->newTeamData.teamCode;
    EXPECT_EQ(stored(own.arg("count(*)")).toInt(), 1);
    EXPECT_EQ(stored(own.arg("TeamCode")).toInt(), code);
    EXPECT_EQ(stored(own.arg("Name || Abb || Maillot || M1 || M2 || C1 || C2")).toText(),
              "Sierra NorteSNO6"
              "E4032EFFFFFF"
              "14161CE4032E");
    EXPECT_EQ(stored(own.arg("Country")).toInt(), career->newTeamData.country);

    const QString squad = "SELECT %1 FROM Rider WHERE TeamCode = " + QString::number(code);
    EXPECT_EQ(stored(squad.arg("count(*)")).toInt(), 24);
    EXPECT_EQ(stored(squad.arg("Spec") + " AND Name = 'Ander' AND Surname = 'Zubizarra'").toInt(), 4);
    EXPECT_EQ(stored(own.arg("Level")).toInt(), stored(squad.arg("CAST(avg(Average) AS INTEGER)")).toInt());
    EXPECT_LT(stored("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt(), 0);  // the riders' wages

    EXPECT_EQ(career->user->TeamID, code);
    EXPECT_EQ(career->user->teamName, "Sierra Norte");
    EXPECT_EQ(career->user->managerSurname, "Ibarra");
}

TEST_F(CustomTeamTest, WithoutASpecialityNoOwnRiderJoins) {
    fillIn();
    team->AceptarEquipacion();
    team->StartCreatedGame();
    ASSERT_EQ(career->made, 1);
    EXPECT_EQ(stored("SELECT count(*) FROM Rider WHERE Surname = 'Zubizarra'").toInt(), 0);
}

TEST_F(CustomTeamTest, ARiderWithoutANameStopsTheStart) {
    fillIn();
    team->riderSurname()->input()->type("z");
    team->StartCreatedGame();
    EXPECT_EQ(career->made, 0);
    EXPECT_TRUE(team->isRiderMarked());
    EXPECT_TRUE(log.contains("Fallo del if"));
}

}  // namespace
