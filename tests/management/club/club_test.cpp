#include "club_kit_screen.h"
#include "club_screen.h"
#include "complaints.h"
#include "game_window.h"
#include "home_screen.h"
#include "kit_patterns.h"
#include "money/money_case.h"
#include "patience.h"
#include "rewarded_video.h"
#include "showroom_screen.h"

#include <QQuickItem>

namespace {

class ClubTest : public MoneyCase {
protected:
    ClubTest() { club.OpenClub(); }

    /// What the list of careers shows; the career itself must have the same.
    QString inCatalogue(const QString& columns) {
        const QString sql = "SELECT " + columns + " FROM GameData";
        const QString text = Connection(career->sqLite->mainDBPath).value(sql + " WHERE Code = 1").toText();
        EXPECT_EQ(value(sql).toText(), text);
        return text;
    }
    QString ownTeam(const QString& columns) {
        return value("SELECT " + columns + " FROM Team WHERE Player = 1").toText();
    }

    ClubScreen& club = career->screen<ClubScreen>();
    ClubKitScreen& tailor = career->screen<ClubKitScreen>();
};

TEST_F(ClubTest, ANameIsPutRightWhileItIsTyped) {
    struct Case {
        const char* typed;
        const char* name;
        bool isRight;
    };
    club.OpenEditClub();
    for (const auto& [typed, name, isRight] : {
             Case{"red hill cycling!", "Red Hill Cycling", true},
             Case{"one two three four", "One Two Three Four", true},
             Case{"one two three four ", "One Two Three Four", true},
             Case{"ab", "Ab", false},
             Case{"!", "!", false},
             Case{" ", "", false},
             Case{"abc", "Abc", true},
         }) {
        club.nameInput()->type(typed);
        EXPECT_EQ(club.nameInput()->text(), name);
        EXPECT_EQ(club.canRename(), isRight) << typed;
        EXPECT_EQ(club.property("isNameWrong").toBool(), !isRight) << typed;
    }
}

TEST_F(ClubTest, TheShowroomIsThatOfTheClubOnThePage) {
    auto& showroom = career->screen<ShowroomScreen>();
    showroom.OpenShowroom();
    EXPECT_TRUE(showroom.panel()->isOpen());
    EXPECT_EQ(showroom.room()->kit.jerseyColor, career->clubItem.M1);
    showroom.OpenTrack();
    ASSERT_TRUE(showroom.track());
    EXPECT_EQ(showroom.track()->kit.shortsColor, career->clubItem.C1);

    const int other = career->UserData.TeamCode == 3 ? 4 : 3;
    club.FillClubData(other);
    showroom.OpenShowroom();
    EXPECT_FALSE(showroom.track()) << "one comes into the room first";
    EXPECT_EQ(showroom.room()->kit.jerseyColor, club.club().M1);
    engine.advance(0.1);
}

TEST_F(ClubTest, TheBestOfTheSquadWearTheKit) {
    const auto best = std::max_element(career->squadList.begin(), career->squadList.end(),
                                       [](const auto& a, const auto& b) { return a.Average < b.Average; });
    for (const KitDesign* kit : {club.kit(), tailor.kit()}) {
        tailor.OpenOutfitPopUp();
        ASSERT_EQ(kit->riders().size(), 7);
        EXPECT_TRUE(kit->riders()[0].startsWith(best->Face));
    }
}

TEST_F(ClubTest, ANewNameCostsATokenAndIsKnownEverywhere) {
    setTokens(2);
    club.OpenEditClub();
    club.SaveClubDataToken();  // nothing was typed
    EXPECT_TRUE(club.panel()->isOpen());

    club.nameInput()->type("l'étape bleue ");  // as phones end a word
    club.abbInput()->type("lé");               // too short: nothing is stored, and nothing paid
    club.SaveClubDataToken();
    EXPECT_EQ(career->currentTokens, 2);
    club.abbInput()->type("lét");
    club.SaveClubDataToken();
    club.SaveClubDataToken();  // the second tap of a double tap
    EXPECT_EQ(career->currentTokens, 1);
    EXPECT_EQ(ownTeam("Name || '|' || Abb"), "Létape Bleue|LÉT");
    EXPECT_EQ(inCatalogue("TeamName"), "Létape Bleue");
    EXPECT_EQ(club.name(), "Létape Bleue");
    EXPECT_EQ(career->clubName(), "Létape Bleue");
    EXPECT_EQ(value("SELECT count(*) FROM Team WHERE Name = 'Létape Bleue'").toInt(), 1);
    club.OpenEditClub();
    club.SaveClubDataToken();
    club.nameInput()->type("Létape Bleue");
    club.SaveClubDataToken();
    EXPECT_EQ(career->currentTokens, 1) << "that is its name";
    club.CloseEditClub();

    go(1, 6);
    EXPECT_EQ(career->UserData.TeamName, "Létape Bleue");
}

TEST_F(ClubTest, WhatCannotBeStoredCostsNothing) {
    setTokens(1);
    const QString before = ownTeam("Name || M1");
    Connection(career->sqLite->mainDBPath).run("ALTER TABLE GameData RENAME TO Lost");
    club.OpenEditClub();
    club.nameInput()->type("vela");
    club.SaveClubDataToken();
    EXPECT_TRUE(career->failurePanel()->isOpen());
    tailor.OpenOutfitPopUp();
    tailor.kit()->SwitchMaillot();
    tailor.SaveOutfitTokens();
    EXPECT_EQ(ownTeam("Name || M1"), before);
    EXPECT_EQ(career->clubItem.Name + career->clubItem.M1, before);
    EXPECT_EQ(season(Account::tokens), 1);
    EXPECT_TRUE(tailor.panel()->isOpen());
}

TEST_F(ClubTest, TheKitThatIsWornCostsNothing) {
    setTokens(1);
    tailor.OpenOutfitPopUp();
    tailor.SaveOutfitTokens();
    EXPECT_FALSE(tailor.panel()->isOpen());
    EXPECT_EQ(season(Account::tokens), 1);
    tailor.OpenOutfitPopUp();
    tailor.SaveOutfitAd();
    EXPECT_FALSE(career->video->panel()->isOpen());
}

TEST_F(ClubTest, ANewKitIsWornByEverybody) {
    setTokens(0);
    const QString kit = "Maillot || M1 || M2 || Culotte || C1 || C2";
    const QString before = ownTeam(kit);
    const QString face = career->portrait(career->squadList[0]);
    tailor.OpenOutfitPopUp();
    KitDesign& design = *tailor.kit();
    design.maillot1 = "#1A2B3C";
    design.maillot2 = "#FFFFFF";
    design.CopyMaillot();
    design.SwitchCulotte();
    design.turnJersey(8);
    design.turnShorts(5);
    tailor.SaveOutfitTokens();  // there are none
    tailor.SaveOutfitAd();
    career->video->skip();
    engine.advance(5);
    EXPECT_EQ(ownTeam(kit), before);

    tailor.SaveOutfitAd();
    engine.advance(5);
    const QString after = "81A2B3CFFFFFF5FFFFFF1A2B3C";
    EXPECT_EQ(ownTeam(kit), after);
    EXPECT_EQ(inCatalogue("MaillotType || MaillotC1 || MaillotC2 || CulotteType || CulotteC1 || CulotteC2"),
              after);
    EXPECT_EQ(career->clubColor(), "1A2B3C");
    EXPECT_EQ(club.kit()->maillot1Text(), "1A2B3C");
    EXPECT_NE(career->portrait(career->squadList[0]), face);
    EXPECT_FALSE(tailor.panel()->isOpen());
}

/// The list of jerseys in the window.
QQuickItem* jerseysIn(QQuickItem* item) {
    if (item->inherits("QQuickListView") && item->property("count") == KitPatterns::jerseys) return item;
    for (QQuickItem* child : item->childItems()) {
        if (QQuickItem* found = jerseysIn(child)) return found;
    }
    return nullptr;
}

TEST_F(ClubTest, AKitThatIsNotSavedIsForgotten) {
    const Complaints complaints;
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    ASSERT_TRUE(isShown(window));
    const auto settle = [&] {
        for (int i = 0; i < 4; ++i) engine.advance(0.5), rest(150);
    };
    const int worn = career->clubItem.Maillot;
    for (int visit = 0; visit < 2; ++visit) {
        tailor.OpenOutfitPopUp();
        settle();
        const QQuickItem* jerseys = jerseysIn(window.contentItem());
        ASSERT_TRUE(jerseys);
        EXPECT_EQ(jerseys->property("currentIndex").toInt(), worn);
        EXPECT_EQ(tailor.kit()->mStyle(), worn);
        tailor.kit()->turnJersey((worn + 5) % KitPatterns::jerseys);
        settle();
        tailor.leave();
        EXPECT_TRUE(tailor.panel()->isOpen());
        EXPECT_TRUE(tailor.unsavedPanel()->isOpen());
        tailor.CloseOufitPopUp();
        settle();
    }
    tailor.OpenOutfitPopUp();
    tailor.leave();
    EXPECT_FALSE(tailor.panel()->isOpen()) << "nothing was changed";
    EXPECT_EQ(complaints.lines(), QStringList());
}

}  // namespace
