/*
 * Follows young riders from the scouts to the youth squad and on to the senior team or out of the
 * club. Three youths are put into the database before the list is opened, and tests choose one by
 * his row, open the panel to promote or release him, and act. Afterwards they read the names on
 * the screen, the tokens, the wages and the contract in the tables. A row number counts in the
 * order shown, which by default has the best on top.
 */
#include "squad_case.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

namespace {

class YouthSquadTest : public SquadCase {
protected:
    YouthSquadTest() {
        for (const auto& [surname, age, average] :
             {std::tuple{"Abad", 17, 50}, {"Boix", 19, 62}, {"Cano", 22, 58}}) {
            // An existing rider serves as the pattern, so that the fields not set below have
            // usable values.
            RiderItem youth = career->squadList[0];
            youth.Surname = surname;
            youth.Age = age;
            youth.Average = static_cast<float>(average);
            youth.Scouted = 1;
            career->sqLite->CreateCyclist(career->db(), youth, 1);
        }
        // Comes after the youths were created, because opening the page is what reads them.
        youths().OpenSubSquad();
    }
    YouthSquadScreen& youths() { return career->screen<YouthSquadScreen>(); }
    QStringList names() {
        QStringList names;
        for (const RiderRow& row : static_cast<Rows<RiderRow>*>(youths().riders())->list()) {
            names.append(row.surname);
        }
        return names;
    }
    int tokens() { return value("SELECT Temporada FROM Finanzas WHERE Indice = 17").toInt(); }
    int youthWages() { return value("SELECT Dia FROM Finanzas WHERE Indice = 8").toInt(); }
    // Counts only seniors with the standard first contract: role 1, one season, 70,000. A youth
    // who moved up on other terms gives 0.
    int seniors(const QString& surname) {
        return value(QString(
                         "SELECT count(*) FROM Rider INNER JOIN RiderContract USING (RiderCode) WHERE Surname"
                         " = '%1' AND TeamCode = %2 AND Role = 1 AND Seasons = 1 AND Salary = 70000")
                         .arg(surname)
                         .arg(team))
            .toInt();
    }
};

}  // namespace

TEST_F(YouthSquadTest, TheBestStandsOnTop) {
    EXPECT_EQ(names(), QStringList({"Boix", "Cano", "Abad"}));
    // Average is the column in use, so choosing it turns the order round: 50, 58, 62.
    youths().ReorderOtherSquad(RiderSort::Average);
    EXPECT_EQ(names(), QStringList({"Abad", "Cano", "Boix"}));
    // A new column begins with the largest: 22, 19, 17.
    youths().ReorderOtherSquad(RiderSort::Age);
    EXPECT_EQ(names(), QStringList({"Cano", "Boix", "Abad"}));
}

TEST_F(YouthSquadTest, TheCardTellsWageAndLastSeason) {
    struct Case {
        const char *surname, *wage;
        bool isLastSeason;
    };
    // In the order of the list, not of the fixture; Cano, who is 22, has his last season among the
    // youths.
    const Case cases[] = {{"Boix", "70 k", false}, {"Cano", "70 k", true}, {"Abad", "35 k", false}};
    for (int row = 0; row < 3; ++row) {
        youths().OpenSubOther(row);
        EXPECT_EQ(youths().chosen(), row);
        EXPECT_EQ(youths().rider().surname, cases[row].surname);
        EXPECT_EQ(youths().rider().salary, cases[row].wage);
        EXPECT_EQ(youths().isLastSeason(), cases[row].isLastSeason);
    }
    career->Back();
    EXPECT_EQ(career->currentWindow, 18);
    // Going back gives up the choice, so no row is left marked in the list.
    EXPECT_EQ(youths().chosen(), -1);
}

TEST_F(YouthSquadTest, AYouthBecomesASeniorForAToken) {
    const int before = tokens();
    // The last row is Abad, with the lowest average.
    youths().OpenSubOther(2);
    youths().OpenPromoteFireSub(1);
    youths().PromoteSubToken();
    // Asking twice must cost one token and make one senior.
    youths().PromoteSubToken();
    EXPECT_EQ(tokens(), before - 1);
    EXPECT_EQ(seniors("Abad"), 1);
    EXPECT_EQ(names(), QStringList({"Boix", "Cano"}));
    // Boix and Cano remain, at 70,000 / 73 = 958 a day each.
    EXPECT_EQ(youthWages(), -2 * 958);
    EXPECT_EQ(career->currentWindow, 18);
}

TEST_F(YouthSquadTest, OrForAVideo) {
    const int before = tokens();
    youths().OpenSubOther(0);
    youths().OpenPromoteFireSub(1);
    youths().PromoteSubAd();
    // One step of time is not enough for the video, and he may not move up before it has ended.
    engine.advance(1);
    EXPECT_EQ(seniors("Boix"), 0) << "not before its end";
    engine.advance(5);
    EXPECT_EQ(seniors("Boix"), 1);
    EXPECT_EQ(tokens(), before);
}

TEST_F(YouthSquadTest, NothingIsPaidForWhoStays) {
    const int before = tokens();
    youths().OpenSubOther(0);
    youths().OpenPromoteFireSub(1);
    without("RiderContract", [&] { youths().PromoteSubToken(); });
    // The contract could not be written, so the token is kept, the youth stays in the list and the
    // panel stays open for another try.
    EXPECT_EQ(tokens(), before);
    EXPECT_EQ(names().size(), 3);
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_TRUE(youths().promotePanel()->isOpen());
}

TEST_F(YouthSquadTest, NobodyComesIntoAFullSquad) {
    // Brings in just as many riders as are lacking, so the squad stands exactly at its limit.
    run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE "
                "TeamCode = 1000"
                " LIMIT %2)")
            .arg(team)
            .arg(squadLimit - career->squadList.size()));
    youths().OpenSubOther(0);
    youths().OpenPromoteFireSub(1);
    EXPECT_FALSE(youths().hasRoom());
    EXPECT_FALSE(youths().promotePanel()->isOpen());
}

TEST_F(YouthSquadTest, AReleasedYouthLeavesTheClubAndTheTrainingGround) {
    const int youth = value("SELECT RiderCode FROM Juvenil WHERE Surname = 'Boix'").toInt();
    run(QString("UPDATE Training SET RiderCode = %1, Status = 1 WHERE Code = 2").arg(youth));
    // Connected only after the fixture has opened the page, so that a release which starts the
    // list from the top again is caught.
    QObject::connect(&youths(), &YouthSquadScreen::openedAnew, [] { FAIL() << "the list keeps its place"; });
    youths().OpenSubOther(0);
    // 0 asks for the release, where 1 asks for the promotion.
    youths().OpenPromoteFireSub(0);
    youths().FireSub();
    EXPECT_EQ(names(), QStringList({"Cano", "Abad"}));
    // Cano costs 958 a day and Abad 35,000 / 73 = 479.
    EXPECT_EQ(youthWages(), -958 - 479);
    // His training place is free again; otherwise it would be held by somebody who has left.
    EXPECT_EQ(value("SELECT Status FROM Training WHERE Code = 2").toInt(), 0);
}

TEST_F(YouthSquadTest, NobodyMovesUpForNoDayAtAll) {
    // So late in the season a first contract could come out with no days left, yet the panel must
    // still offer at least one.
    for (const int day : {71, 72}) {
        go(day, 6);
        youths().OpenSubSquad();
        youths().OpenSubOther(0);
        youths().OpenPromoteFireSub(1);
        EXPECT_TRUE(youths().promotePanel()->isOpen()) << day;
        EXPECT_GT(youths().firstContractDays(), 0) << day;
        youths().ClosePromoteFireSub();
    }
}

/// An empty squad leads to the scouts.
TEST_F(YouthSquadTest, WhoWasSignedIsThereOnTheWayBack) {
    auto& scouting = career->screen<YouthScoutingScreen>();
    run("DELETE FROM Juvenil; UPDATE Finanzas SET Temporada = 20 WHERE Indice = 17");
    // The tokens were changed in the table, and the career has to read them before the scouts can
    // be paid.
    career->LoadFinancesHome(true);
    youths().OpenSubSquad();
    EXPECT_EQ(names().size(), 0);
    scouting.OpenScoutTween();
    scouting.GenerateYoungRiders();
    scouting.AskToSign();
    scouting.BuyScoutedRider();
    // The way back leads to the youth squad, which must show the new rider although it was opened
    // while it was empty.
    career->Back();
    EXPECT_EQ(career->currentWindow, 18);
    EXPECT_EQ(names().size(), 1);
}
