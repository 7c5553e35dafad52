// What friends need to ride together

#include "lobby_case.h"
#include "online_adds.h"
#include "phone_screen.h"
#include "preferences.h"
#include "service_addresses.h"

using LeagueEvening = LobbyCase;

/// On the home page, too, and after the game was ended.
TEST_F(LeagueEvening, CallsThePlayerToTheStart) {
    enterLobby();
    chooseRiders(5);
    lobby->riders->JoinRace();
    engine.advance(2);
    // Loading the scene runs the builder in LobbyCase again, so `lobby` is another object from
    // here on, and pointers into the old one must not be used.
    engine.loadScene(lobbyScene);
    engine.advance(3);
    {
        // The block ends the phone's window before the next scene replaces the lobby that it
        // shows.
        PhoneScreen phone(engine, "LobbyView", lobby);
        lobby->OnTabChanged(LobbyControl::ClanTab);
        // The notice counts begun minutes: with 8:14 left, as below, it says at most 9.
        phone.press(words->GetWord("txtMinutesAtMost").replace("%1", "9"));
        EXPECT_EQ(lobby->property("tab"), LobbyControl::RaceTab);
    }
    engine.loadScene(managementScene);
    engine.advance(1);
    openLeagueEntrance(*career.manager());
    engine.advance(1);
    EXPECT_TRUE(entrance().property("isInRace").toBool());
    EXPECT_EQ(entrance().toStart()->text(), "8:14");
    // league.pass takes seconds and moves the league's clock, so 60 turn 8:14 into 7:14;
    // engine.advance then lets the entrance show it.
    league.pass(60);
    engine.advance(1);
    EXPECT_EQ(entrance().toStart()->text(), "7:14");
    // 7:14 are 434 s; one more puts the league just past the start.
    league.pass(7 * 60 + 15);
    engine.advance(1);
    league.forgetPlayers();
    // Nothing is pressed: the entrance has these 25 s to ask by itself, and must not drop the race
    // because the league forgot the player.
    engine.advance(25);
    EXPECT_TRUE(entrance().property("isInRace").toBool());
    EXPECT_EQ(entrance().toStart()->text(), "") << "it runs";
    league.run("DELETE FROM Seats");
    engine.advance(25);
    EXPECT_FALSE(entrance().property("isInRace").toBool());
}

TEST_F(LeagueEvening, CallsAlsoWhoComesBackWithoutANetwork) {
    enterLobby();
    chooseRiders(5);
    lobby->riders->JoinRace();
    engine.advance(2);
    // Kept to bring the league back below. The preferences have to change before the scene loads,
    // or the entrance would start with the league in reach.
    const QString file = engine.preferences().text(LeagueFile::preference);
    engine.preferences().set(LeagueFile::preference, saves.filePath("none.json"));
    engine.preferences().set(ServiceAddresses::addressHost.preference, QString());
    engine.loadScene(managementScene);
    engine.advance(1);
    openLeagueEntrance(*career.manager());
    engine.advance(10);
    EXPECT_EQ(entrance().step(), GoogleCheck::SignedOut);
    engine.preferences().set(LeagueFile::preference, file);
    engine.advance(25);
    EXPECT_EQ(entrance().step(), GoogleCheck::Known);
    EXPECT_TRUE(entrance().property("isInRace").toBool());
}

/// Watched while the league was away; it pays none right after another.
TEST_F(LeagueEvening, PaysEachVideoThatItOwes) {
    enterLobby();
    // The debt is kept for each player: code 7 has the preference VideosOwed7.
    const QString owed = QString("VideosOwed%1").arg(ownCode());
    // Stops once no more than `videos` are owed, or after 30 rounds, so that a debt which can't be
    // paid ends the loop too. The league's time moves by 0 and 20 s in turn.
    const auto passUntil = [&](int videos) {
        for (int i = 0; i < 30 && engine.preferences().integer(owed) > videos; ++i) {
            league.pass(i % 2 * 20);  // its clock also stands still
            engine.advance(20);
        }
    };
    lobby->adds->ShowRewardedVideoAd();
    engine.advance(4);
    // The first video has to be paid before the tokens are counted, or its payment would mix with
    // those below.
    passUntil(0);
    const int before = tokens();
    // Ten videos a day are paid, so 8 leave room for two of the three that are owed next.
    league.run("UPDATE Users SET Videos = 8");
    engine.preferences().set(owed, 3);
    // The first call ends when two are paid; the second goes through its 30 rounds in vain, which
    // shows that the third stays owed.
    passUntil(1);
    passUntil(0);
    EXPECT_EQ(tokens(), before + 2 * LeagueRules::videoTokens) << "as many as there were left today";
    EXPECT_EQ(engine.preferences().integer(owed), 1) << "for tomorrow";
}

TEST_F(LeagueEvening, TellsTheWorldsApart) {
    const int marta = league.add({"Marta", "Okapi Express", "OKA", -1, 500});
    // DBSex 1 puts Marta in another world than the player's, whose race says txtMen. With 0
    // further down, her card has to come without the note.
    league.run("UPDATE Users SET DBSex = 1 WHERE UserCode = ?", marta);
    enterLobby();
    PhoneScreen phone(engine, "LobbyView", lobby);
    const auto texts = [&] {
        QStringList all;
        for (const QQuickItem* item : phone.shown("GameText")) all.append(item->property("text").toString());
        return all;
    };
    EXPECT_EQ(lobby->races->race().world, "txtMen");
    lobby->others->OnOtherUserClick(marta);
    engine.advance(0.5);
    EXPECT_EQ(texts().filter("You only meet").size(), 1) << qPrintable(texts().join('|'));
    lobby->others->CloseOtherUser();
    league.run("UPDATE Users SET DBSex = 0");
    lobby->others->OnOtherUserClick(marta);
    engine.advance(0.5);
    EXPECT_EQ(texts().filter("You only meet").size(), 0);
}

/// Whatever was told before, and also if the league has just started.
TEST_F(LeagueEvening, ShowsTheTokensThatTheLeagueToldLast) {
    enterLobby();
    lobby->adds->cerrarLeyendaYActualizar();
    engine.advance(0.5);
    lobby->clans->nameInput()->type("Gruppetto");
    lobby->clans->mottoInput()->type("Last up");
    // Founding a clan takes 50 of a new player's 100 tokens.
    lobby->clans->CreateClan();
    engine.advance(0.5);
    EXPECT_EQ(lobby->tokens(), 50);

    league.forgetPlayers();
    lobby->adds->cerrarLeyendaYActualizar();
    engine.advance(0.5);
    EXPECT_EQ(lobby->tokens(), 50);
    league.forgetPlayers();
    lobby->adds->ShowRewardedVideoAd();
    engine.advance(3.5);
    EXPECT_EQ(lobby->tokens(), 55) << "at once";
    EXPECT_EQ(tokens(), 55);
}

TEST_F(LeagueEvening, LeavesNamesInUseAsTheyAre) {
    enterLobby();
    const QString name = "Juan Carlos García López";
    // Written straight into the table, past the rules for typed names: the name has four words,
    // and the team's has an &, which typing would lose.
    league.run("UPDATE Users SET UserName = ?, TeamName = 'Velo & Süd'", name);
    lobby->reloadUser();
    engine.advance(0.5);
    const auto typeName = [&](const QString& typed) {
        lobby->kit->OpenEditUser();
        lobby->kit->names()->abb()->input()->type("XYZ");
        if (!typed.isEmpty()) lobby->kit->names()->user()->input()->type(typed);
        lobby->kit->EditBasicData();
        engine.advance(0.5);
        return lobby->userData.UserName;
    };
    EXPECT_EQ(typeName({}), name);
    EXPECT_EQ(lobby->userData.TeamName, "Velo & Süd");
    EXPECT_EQ(typeName(name.chopped(1)), name.chopped(1)) << "it may still have four words";
    league.run("UPDATE Users SET TeamName = 'Ala'");  // as a career's club may be called
    lobby->reloadUser();
    engine.advance(0.5);
    EXPECT_EQ(typeName("Mary O'Neill"), "Mary O'Neill");
    lobby->others->OpenUserSearch();
    // Small letters and a curved apostrophe have to find the name that was saved with a straight
    // one.
    lobby->others->input()->type("o’neill");
    lobby->others->StartUserSearch();
    engine.advance(0.5);
    EXPECT_EQ(lobby->others->found()->size(), 1);
}
