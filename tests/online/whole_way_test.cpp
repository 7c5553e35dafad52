#include "lobby_case.h"
#include "management_scene.h"
#include "phone_screen.h"

using WholeWay = LobbyCase;

/// With a finger only: from the home page into the league, and into the seat of a race.
TEST_F(WholeWay, FromTheHomePageIntoARace) {
    PhoneScreen phone(engine);
    phone.window().defineScene(managementScene, "ManagerView", [](Engine& game) {
        Desk* desk = buildManagementScene(game);
        openLeagueEntrance(*desk);
        return desk;
    });
    phone.window().defineScene(lobbyScene, "LobbyView", buildLobbyScene);
    engine.loadScene(managementScene);
    phone.window().play();
    const auto press = [&](const char* key) { phone.press(words->GetWord(key)); };

    press("txtPrivacyOnline");
    press("txtSignIn");
    press("txtRegister");
    press("txtToLobby");
    EXPECT_TRUE(eventually([&] { return engine.scene() == lobbyScene; }));
    rest(1500);  // until the cover has gone
    press("txtLineUp");
    rest(600);
    const QList<QQuickItem*> riders = phone.shown("OnlineRider");
    ASSERT_GE(riders.size(), 5);
    for (int i = 0; i < 5; ++i) phone.tap(riders[i]);
    press("txtOk");
    press("txtTakePart");
    EXPECT_TRUE(eventually([&] { return engine.scene() == onlineRaceScene; }));
    const auto* token = engine.find<OnlineToken>(OnlineToken::objectName);
    ASSERT_TRUE(token);
    EXPECT_EQ(league.number("SELECT COUNT(*) FROM Seats WHERE HeldUntil IS NULL"), 1);
    EXPECT_EQ(token->Code, league.number("SELECT Race FROM Seats"));
}

/// The next step's buttons appear where the last one's were.
TEST_F(WholeWay, TakesTwoTapsOnSignInForOne) {
    PhoneScreen phone(engine);
    GoogleCheck* entrance = nullptr;
    phone.window().defineScene(managementScene, "ManagerView", [&](Engine& game) {
        Desk* desk = buildManagementScene(game);
        openLeagueEntrance(*desk);
        entrance = &desk->screen<GoogleCheck>();
        return desk;
    });
    engine.loadScene(managementScene);
    phone.window().play();
    phone.press(words->GetWord("txtPrivacyOnline"));
    phone.press(words->GetWord("txtSignIn"));
    ASSERT_TRUE(eventually([&] { return entrance->step() == GoogleCheck::New; }));
    phone.tapAgain();
    rest(1000);
    EXPECT_EQ(entrance->step(), GoogleCheck::New) << "he hasn't chosen a name yet";
}
