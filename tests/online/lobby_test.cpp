/*
 * Plays through the lobby as its buttons would: opening and closing, races, riders, names,
 * rankings and clans. The tests call the lobby's methods, let the engine run and compare what the
 * lobby holds with what the league's tables say. Two clocks are at work: league.pass moves the
 * league's time, while engine.advance runs the game, which needs it to send questions and take in
 * answers. A change made by SQL is therefore seen in the lobby only after the engine has run.
 */
#include "database_files.h"
#include "game_selection.h"
#include "interface_language.h"
#include "lobby_case.h"
#include "online_adds.h"
#include "phone_screen.h"
#include "rewarded_video.h"

using Lobby = LobbyCase;

TEST_F(Lobby, OpensByItselfWithTheLeague) {
    league.run("UPDATE Settings SET Status = 0, Message = 'Closed for a wash'");
    signIn();
    entrance().RegisterBtn();
    engine.advance(0.5);
    // The entrance has to see the league open to let the player through. It closes again before
    // the lobby loads, so the lobby has to find that out itself.
    league.run("UPDATE Settings SET Status = 1");
    entrance().OpenPanel();
    engine.advance(0.5);
    league.run("UPDATE Settings SET Status = 0");
    entrance().GoToLobby();
    engine.advance(3);
    EXPECT_TRUE(lobby->property("isOffline").toBool());
    EXPECT_EQ(lobby->closedBecause(), "Closed for a wash");

    league.run("UPDATE Settings SET Status = 1");
    // Nothing is pressed: the lobby asks again by itself within 20 s.
    engine.advance(20);
    EXPECT_FALSE(lobby->property("isOffline").toBool());
    EXPECT_FALSE(lobby->races->nextRaces.isEmpty());

    // SetUp made this version 1.0, which is less than 1.1.
    league.run("UPDATE Settings SET MinVer = '1.1'");
    engine.advance(20);
    EXPECT_TRUE(lobby->property("isTooOld").toBool());
    league.run("UPDATE Settings SET MinVer = '1,0'");
    engine.advance(40);
    EXPECT_TRUE(lobby->property("isTooOld").toBool()) << "It asks no more.";
}

TEST_F(Lobby, WaitsForNothingForEver) {
    enterLobby();
    chooseRiders(5);
    // Closed only after the lobby is filled, so that the four requests below go out and get no
    // answer.
    league.close();
    lobby->riders->JoinRace();
    lobby->others->StartUserSearch();
    lobby->clans->Search();
    lobby->races->RefreshRaces();
    // All four were sent before the engine ran, so one span of 21 s outlasts the wait of each.
    engine.advance(21);
    EXPECT_FALSE(lobby->riders->joiningPanel()->isOpen());
    EXPECT_TRUE(lobby->riders->refusedPanel()->isOpen());
    EXPECT_EQ(lobby->riders->property("refusal"), "txtLeagueSilent");
    EXPECT_FALSE(lobby->others->property("isSearching").toBool());
    EXPECT_FALSE(lobby->clans->property("isSearching").toBool());
    EXPECT_FALSE(lobby->races->isRefreshing());
    EXPECT_TRUE(lobby->property("isSilent").toBool());
}

TEST_F(Lobby, TellsWhenRacesStart) {
    enterLobby();
    // Pairs on both sides of each limit. Minutes are rounded up, 121 s to 3 and 120 s to 2, until
    // the race is late from 69 s on; then it says 1 down to 10 s and 0 below. The times must fall,
    // as the league's clock only goes forward.
    const struct {
        int left, minutes;  // s; until the start at most
        bool isLate;
    } cases[] = {{121, 3, false}, {120, 2, false}, {70, 2, false},
                 {69, 1, true},   {10, 1, true},   {9, 0, true}};
    int left = lobby->races->nextRaces[0].TimeLeft;
    for (const auto& [wanted, minutes, isLate] : cases) {
        // Passes just the difference to the case before: from 121 to 120 it is 1 s, from 120 to 70
        // it is 50 s.
        league.pass(left - wanted);
        left = wanted;
        engine.advance(1);
        const OpenRaceRow& race = lobby->races->grid()->at(0);
        EXPECT_EQ(race.minutes, minutes) << wanted;
        EXPECT_EQ(race.isLate, isLate) << wanted;
    }
}

TEST_F(Lobby, LetsNoPressForARaceFallOnTheNextOne) {
    enterLobby();
    PhoneScreen phone(engine, "LobbyView", lobby);
    phone.window().beginToSettle();
    engine.advance(1);
    // Without this, the settling from the start could be taken for the one that the new list
    // causes.
    ASSERT_FALSE(phone.window().isSettling());
    const LeagueRace first = lobby->races->nextRaces[0];
    league.pass(first.TimeLeft);
    lobby->races->RefreshRaces();
    // Short on purpose: settling is over after a second, as seen above.
    engine.advance(0.2);
    ASSERT_NE(lobby->races->nextRaces[0].Code, first.Code);
    EXPECT_TRUE(phone.window().isSettling());
}

/// Lists change by themselves while a finger is on its way.
TEST_F(Lobby, TakesATapForWhatStoodThereBefore) {
    enterLobby();
    // Copies, as the list is filled anew below.
    const LeagueRace first = lobby->races->nextRaces[0], third = lobby->races->nextRaces[2];
    league.pass(first.TimeLeft);
    lobby->races->RefreshRaces();
    engine.advance(0.2);
    ASSERT_EQ(lobby->races->nextRaces[1].Code, third.Code);
    // The third race now stands in row 1, but a tap on row 2 so soon after the change still means
    // the race that stood there. A tap on row 0 means the one that is gone, and opens nothing.
    lobby->races->OpenStageProfile(2);
    EXPECT_EQ(lobby->races->shownRace()->Code, third.Code);
    lobby->races->OpenStageProfile(0);
    EXPECT_EQ(lobby->races->shownRace()->Code, third.Code) << "the one that has started";
    // After a second the player has seen the new list, and rows mean what they show.
    engine.advance(1);
    lobby->races->OpenStageProfile(0);
    EXPECT_EQ(lobby->races->shownRace()->Code, lobby->races->nextRaces[0].Code);
}

TEST_F(Lobby, ShowsWhoStandsAtTheStart) {
    // Clans 40 and 4 are chosen because one number begins with the other, which a comparison of
    // texts could mix up.
    const int mate = league.add({"Marta", "Rustwood", "RUS", 40});
    const int other = league.add({"Jonas", "Nordwind", "NOR", 4});
    league.addClan(40, "Gruppetto", "Last up", mate);
    league.seat(mate, 1);
    league.seat(other, 2);
    enterLobby();
    // The player's code is known only after entering, so he joins the clan here and the lobby has
    // to be told to read again.
    league.run("UPDATE Users SET Clan = 40 WHERE UserCode = ?", ownCode());
    lobby->RefreshServerData();
    engine.advance(1);
    EXPECT_TRUE(lobby->races->grid()->at(1).hasMates);
    EXPECT_FALSE(lobby->races->grid()->at(2).hasMates) << "Clan 4 isn't clan 40.";

    lobby->races->OpenStageProfile(1);
    engine.advance(0.5);
    // All ten places are listed though one is taken; a free one equals an empty StartPlace.
    EXPECT_EQ(lobby->races->places()->size(), 10);
    EXPECT_EQ(lobby->races->places()->at(0).team, "Rustwood");
    EXPECT_TRUE(lobby->races->places()->at(0).isMate);
    EXPECT_EQ(lobby->races->places()->at(1), StartPlace());
    EXPECT_FALSE(lobby->races->profile()->points().isEmpty());
}

/// Clubs and riders have the same codes in many careers.
TEST_F(Lobby, ProposesTheLineUpToItsOwnCareerOnly) {
    enterLobby();
    chooseRiders(6);
    // The order matters: first the same career has to get its six riders back, then the save gets
    // another GameID and must get none. With the two swapped, the six would have no career to
    // belong to.
    for (const int chosen : {6, 0}) {
        if (chosen == 0) Connection(lobby->sqLite->paths[0]).run("UPDATE GameData SET GameID = 'US-another'");
        engine.loadScene(lobbyScene);
        engine.advance(3);
        EXPECT_EQ(lobby->riders->totalSelected(), chosen);
    }
}

TEST_F(Lobby, EachCareerKeepsItsLineUp) {
    enterLobby();
    chooseRiders(6);
    // Both careers get the same club code, checked at the end of each visit; otherwise the club
    // alone could tell the line-ups apart.
    const int club = lobby->link->localTeam;
    const auto visit = [&](int career, int riders) {
        engine.loadScene(managementScene);
        engine.advance(1);
        auto* selection = engine.create<GameSelection>();
        engine.advance(1);
        // An empty place has no user yet, so the first visit to career 2 creates it, while career
        // 1 is just continued.
        if (selection->sqLite->GetUserID(career)) {
            selection->StartMyGameDelay(career);
        } else {
            selection->NewGame(career);
            selection->SelectBD(1);
            selection->DBSelected(1);  // the women's world
            selection->ManagerName();
            selection->managerName()->input()->type("bea");
            selection->managerSurname()->input()->type("ruiz");
            selection->StartSelectedGame();
        }
        engine.advance(6);
        // `this->` is needed, as the parameter `career` hides the fixture's member of that name.
        openLeagueEntrance(*this->career.manager());
        engine.advance(1);
        entrance().GoToLobby();
        engine.advance(3);
        EXPECT_EQ(lobby->link->localTeam, club);
        EXPECT_EQ(lobby->riders->totalSelected(), riders) << career;
    };
    // The new career starts without riders, and going there must not cost the first one its six.
    visit(2, 0);
    visit(1, 6);
}

TEST_F(Lobby, TakesFiveToEightRiders) {
    enterLobby();
    LobbyRiders& riders = *lobby->riders;
    chooseRiders(4);
    riders.JoinRace();
    EXPECT_TRUE(riders.panel()->isOpen()) << "Four are too few.";
    EXPECT_FALSE(riders.joiningPanel()->isOpen());
    // Five more taps, on rows 4 to 8, make nine in all; the last one is refused.
    for (int i = 4; i < 9; ++i) riders.OnRiderSelected(i);
    EXPECT_EQ(riders.totalSelected(), 8) << "A ninth one stays at home.";

    // Guards against a second reading that adds the riders again or forgets who was chosen.
    const int shown = riders.grid()->size();
    engine.advance(20);  // the list is read again meanwhile
    EXPECT_EQ(riders.grid()->size(), shown);
    EXPECT_EQ(riders.totalSelected(), 8);
}

TEST_F(Lobby, RegistersRidersForARaceAndLeadsToIt) {
    enterLobby();
    chooseRiders(6);
    // A copy, to compare with after the lobby has been built anew.
    const LeagueRace race = lobby->races->nextRaces[0];
    lobby->riders->JoinRace();
    engine.advance(2);
    EXPECT_EQ(engine.scene(), onlineRaceScene);
    // The token carries to the race scene which race it is and who rides, so it has to outlive the
    // lobby's scene.
    const auto* token = engine.find<OnlineToken>(OnlineToken::objectName);
    ASSERT_TRUE(token);
    EXPECT_EQ(token->Code, race.Code);
    EXPECT_EQ(token->RaceCode, race.RaceCode);
    EXPECT_FALSE(token->Pass.isEmpty());
    const QString own = QString::number(token->PlayerCode);
    EXPECT_EQ(league.number("SELECT COUNT(*) FROM Riders WHERE UserCode = " + own), 6);
    // 100 at the beginning, less 25 for joining.
    EXPECT_EQ(league.number("SELECT OnlineTokens FROM Users WHERE UserCode = " + own), 75);

    // Coming back, the player finds the race that he is in, and returns to it without paying again.
    engine.loadScene(lobbyScene);
    engine.advance(3);
    ASSERT_TRUE(lobby->races->isInRace());
    EXPECT_EQ(lobby->races->race().stage, race.StageCode);
    EXPECT_EQ(lobby->races->race().name, race.Name);
    EXPECT_GT(lobby->races->property("secondsLeft").toInt(), 0) << "it hasn't started yet";
    EXPECT_EQ(lobby->riders->selectedList().size(), 6) << "they are proposed for the next race";
    // Kept to compare with the row that is shown to a women's career below.
    const OpenRaceRow known = lobby->races->race();
    lobby->riders->ReConnect();
    engine.advance(1);
    EXPECT_EQ(engine.scene(), onlineRaceScene);
    EXPECT_EQ(league.number("SELECT OnlineTokens FROM Users WHERE UserCode = " + own), 75);
    EXPECT_EQ(engine.find<OnlineToken>(OnlineToken::objectName)->Division, 1);

    // It stays the same race when he comes back with a women's career.
    Connection(engine.find<SQLiteControl>(SQLiteControl::objectName)->paths[0])
        .run("INSERT INTO Nombres (Codigo, Nombre, Cultura) VALUES (1, ?, 1)", womensMarkerName);
    engine.loadScene(lobbyScene);
    engine.advance(3);
    EXPECT_EQ(lobby->races->race(), known);
    EXPECT_EQ(known.length, race.Length);
}

/// A service that has started again knows nobody until they have signed in anew.
TEST_F(Lobby, KnowsItsRaceWhateverHappensToTheLeague) {
    enterLobby();
    chooseRiders(5);
    lobby->riders->JoinRace();
    engine.advance(2);
    engine.loadScene(lobbyScene);
    engine.advance(3);
    ASSERT_TRUE(lobby->races->isInRace());
    league.forgetPlayers();
    lobby->races->RefreshRaces();
    // Within this second the lobby has to sign in again and still get its race.
    engine.advance(1);
    EXPECT_TRUE(lobby->races->isInRace());
}

TEST_F(Lobby, SaysWhyNobodyGetsIntoARace) {
    enterLobby();
    chooseRiders(5);
    const QString own = QString::number(ownCode());
    const struct {
        QString cause;
        const char* reason;
    } cases[] = {
        {"UPDATE Users SET OnlineTokens = 24", "txtNeedTokens"},
        {"UPDATE Races SET Status = 1", "txtRaceFull"},
        {"DELETE FROM Races", "txtRaceFull"},
    };
    for (const auto& [cause, reason] : cases) {
        league.run(cause);
        lobby->riders->JoinRace();
        engine.advance(1);
        EXPECT_EQ(lobby->riders->property("refusal"), reason);
        EXPECT_FALSE(lobby->riders->joiningPanel()->isOpen());
        EXPECT_TRUE(lobby->riders->refusedPanel()->isOpen());
        EXPECT_EQ(engine.scene(), lobbyScene);
        // Closed so that the next round can find it open only through its own refusal.
        lobby->riders->refusedPanel()->close();
    }
}

TEST_F(Lobby, ShowsWomenTheirOwnRaces) {
    // The marker has to be in the save before the lobby is built.
    run(QString("INSERT INTO Nombres (Codigo, Nombre, Cultura) VALUES (1, '%1', 1)").arg(womensMarkerName));
    enterLobby();
    EXPECT_TRUE(InterfaceLanguage::shared().speaksOfWomen()) << "also after a men's race";
    ASSERT_FALSE(lobby->races->nextRaces.isEmpty());
    for (const LeagueRace& race : lobby->races->nextRaces) {
        // Asked of the league's table, where division 2 holds the women's races.
        EXPECT_EQ(league.number(QString("SELECT Division FROM Races WHERE Code = %1").arg(race.Code)), 2);
    }
}

TEST_F(Lobby, PaysForVideosWithTokens) {
    enterLobby();
    lobby->adds->Leyenda.open();
    lobby->adds->ShowRewardedVideoAd();
    engine.advance(4);
    lobby->adds->cerrarLeyendaYActualizar();
    engine.advance(0.5);
    // 100 at the beginning and 5 for the video.
    EXPECT_EQ(lobby->tokens(), 105);
    EXPECT_FALSE(lobby->adds->areUsedUp());

    // Nine leave one for today, and the next video takes it. The 180 s keep the league from
    // refusing it as coming right after the last.
    league.run("UPDATE Users SET Videos = 9");
    league.pass(180);
    lobby->reloadUser();
    engine.advance(1);
    lobby->adds->ShowRewardedVideoAd();
    engine.advance(4);
    EXPECT_TRUE(lobby->adds->areUsedUp()) << "at once, not only when the league is asked again";
    league.pass(180);
    lobby->adds->ShowRewardedVideoAd();
    EXPECT_FALSE(lobby->video->panel()->isOpen()) << "it would bring nothing";
    // A day later the count begins anew, which the lobby learns when it reads the user again.
    league.pass(86'400);
    lobby->reloadUser();
    engine.advance(1);
    EXPECT_FALSE(lobby->adds->areUsedUp());
}

TEST_F(Lobby, GivesTheLeagueNamesAndKit) {
    enterLobby();
    // What the career says of the club, to compare with the jersey that the league was given.
    const TeamItem team = lobby->sqLite->GetClubData(lobby->sqLite->paths[0], lobby->link->localTeam);
    lobby->kit->OpenEditUser();
    lobby->kit->names()->team()->input()->type("velo & süd");
    lobby->kit->EditBasicData();
    engine.advance(0.5);
    // Typed names get capital letters and lose the &.
    EXPECT_EQ(lobby->userData.TeamName, "Velo Süd");
    EXPECT_FALSE(lobby->kit->panel()->isOpen());
    EXPECT_EQ(league.number(QString("SELECT Maillot FROM Users WHERE UserCode = %1").arg(ownCode())),
              team.Maillot);
    EXPECT_EQ(lobby->others->ranking()->at(0).team(), "Velo Süd");
}

TEST_F(Lobby, FindsPlayers) {
    // Marta leads with 500 points to 400, Okan in the week with 90 to 20, so the two rankings
    // can't be mistaken for each other.
    const int marta = league.add({"Marta", "Okapi Express", "OKA", -1, 500, 20});
    league.add({"Okan", "Rustwood", "RUS", -1, 400, 90});
    enterLobby();
    LobbyPlayers& others = *lobby->others;
    EXPECT_EQ(others.ranking()->at(0).name(), "Marta");
    others.OpenClasWeek();
    engine.advance(0.5);
    EXPECT_EQ(others.ranking()->at(0).name(), "Okan");
    EXPECT_EQ(others.ranking()->at(0).figure, 90);

    // Gives the name only if exactly one was found; two hits give an empty text just as none does.
    // Kind 0 looks for players and 1 for teams: "oka" begins both Okan and Okapi Express.
    const auto found = [&](int kind, const char* text) {
        others.OpenUserSearch();
        others.toggles()->press(kind);
        others.input()->type(text);
        others.StartUserSearch();
        engine.advance(0.5);
        return others.found()->size() == 1 ? others.found()->at(0).name() : QString();
    };
    EXPECT_EQ(found(0, "oka "), "Okan") << "phones put a blank behind each word";
    EXPECT_EQ(found(1, "oka"), "Marta");
    EXPECT_EQ(found(0, "nobody"), "");
    EXPECT_TRUE(others.property("noResultsUser").toBool());

    // The player's own row opens no card.
    others.OnOtherUserClick(ownCode());
    engine.advance(0.5);
    EXPECT_FALSE(others.cardPanel()->isOpen());
    others.OnOtherUserClick(marta);
    engine.advance(0.5);
    EXPECT_TRUE(others.cardPanel()->isOpen());
    EXPECT_EQ(others.card().team(), "Okapi Express");
}

/// Weeks end while somebody looks.
TEST_F(Lobby, KeepsItsRankingUpToDate) {
    league.add({"Marta", "Okapi Express", "OKA", -1, 500, 20});
    const int okan = league.add({"Okan", "Rustwood", "RUS", -1, 400, 90});
    enterLobby();
    lobby->OnTabChanged(LobbyControl::TeamTab);
    lobby->others->OpenClasWeek();
    engine.advance(1);
    const auto leader = [&] {
        const LeagueUserRow& first = lobby->others->ranking()->at(0);
        return std::pair(first.name(), first.figure);
    };
    // Okan leads the week before it ends. Afterwards both have 0, and Marta comes first by her 500
    // points to his 400.
    EXPECT_EQ(leader(), std::pair(QString("Okan"), 90));
    league.pass(7 * 86'400);
    // No button is pressed; the ranking has to be read again by itself within 21 s.
    engine.advance(21);
    EXPECT_EQ(leader(), std::pair(QString("Marta"), 0)) << "all begin anew, the best of all time first";
    league.run("UPDATE Users SET Points = 900 WHERE UserCode = ?", okan);
    lobby->others->OpenClas();
    league.pass(20);
    engine.advance(21);
    EXPECT_EQ(leader(), std::pair(QString("Okan"), 900));
}

TEST_F(Lobby, HasClans) {
    enterLobby();
    ClanFinder& clans = *lobby->clans;
    clans.OpenCreate();
    clans.nameInput()->type(QString(50, 'a'));
    EXPECT_EQ(clans.nameInput()->text().size(), 40) << "as the league would cut it after 50 tokens are paid";
    clans.nameInput()->type("Tea & Tubulars");
    clans.mottoInput()->type("No");
    // Two letters are too few for a motto, and the blank after them below doesn't count as a
    // third.
    EXPECT_FALSE(clans.canCreate());
    clans.mottoInput()->type("No ");
    EXPECT_FALSE(clans.canCreate()) << "a blank is no letter";
    clans.mottoInput()->type("First the tea then the tubulars");
    clans.CreateClan();
    engine.advance(1);
    EXPECT_FALSE(clans.creatorPanel()->isOpen());
    EXPECT_EQ(lobby->userData.ClanName, "Tea Tubulars");
    EXPECT_EQ(tokens(), 50);
    EXPECT_EQ(lobby->clan->clan().members(), 1);

    const int clan = lobby->userData.Clan;
    // Put into the clan by the league, so the lobby shows her only after reading the user again.
    const int mate = league.add({"Marta", "Okapi Express", "OKA", clan, 500});
    lobby->reloadUser();
    engine.advance(1);
    ASSERT_EQ(lobby->clan->members()->size(), 2);
    // The click opens her card, and the kick applies to whoever is on it, so it has to come first.
    lobby->clan->OnClanMateClick(mate);
    EXPECT_TRUE(lobby->others->property("canKick").toBool());
    lobby->clan->OpenConfirmKick();
    lobby->clan->ConfirmedKick();
    engine.advance(1);
    EXPECT_EQ(lobby->clan->members()->size(), 1);
    EXPECT_FALSE(lobby->others->cardPanel()->isOpen());

    lobby->clan->ConfirmedLeave();
    engine.advance(1);
    EXPECT_EQ(lobby->userData.Clan, -1);
    EXPECT_TRUE(lobby->clan->topClans()->list().isEmpty()) << "The last one who leaves ends it.";

    // Marta is in no clan since the kick. The clan is added first with her as its administrator,
    // then she is put into it.
    league.addClan(77, "Gruppetto", "Last up", mate);
    league.run("UPDATE Users SET Clan = 77 WHERE UserCode = ?", mate);
    clans.OpenSearch();
    clans.finderInput()->type("grupp");
    clans.Search();
    engine.advance(0.5);
    ASSERT_EQ(clans.found()->size(), 1);
    clans.OpenOtherClan(clans.found()->at(0).code());
    engine.advance(0.5);
    EXPECT_TRUE(clans.canJoin());
    clans.JoinClan();
    engine.advance(1);
    EXPECT_EQ(lobby->userData.Clan, 77);
    EXPECT_FALSE(clans.clanPanel()->isOpen() || clans.finderPanel()->isOpen());
    // 100 less 50 for founding and 25 for joining.
    EXPECT_EQ(tokens(), 25);
}

TEST_F(Lobby, SaysHowManyWordsAClansNameHas) {
    enterLobby();
    // Letter by letter, as from a keyboard: each call hands over the text so far and one letter
    // more. "Road" would be the fourth word and must not get in.
    const auto typed = [](SearchText& field) {
        for (const QChar letter : QString("Friends Of The Road")) field.type(field.text() + letter);
        return field.text();
    };
    ClanFinder& clans = *lobby->clans;
    EXPECT_EQ(typed(*clans.finderInput()), "Friends Of The") << "it finds them";
    PhoneScreen phone(engine, "LobbyView", lobby);
    clans.OpenCreate();
    typed(*clans.nameInput());
    // Taken after typing, as the rule is looked for once the name has reached its limit.
    const QList<QQuickItem*> texts = phone.shown("GameText");
    const QString rule = words->GetWord("txtWordsAtMost").replace("%1", "3");
    EXPECT_TRUE(
        std::ranges::any_of(texts, [&](const QQuickItem* it) { return it->property("text") == rule; }));
}

TEST_F(Lobby, LeavesAFullClanAlone) {
    // Ends as the code of the last one added, who then runs the clan. Ten members fill it.
    int administrator = 0;
    for (const char* name : {"A1", "A2", "A3", "A4", "A5", "A6", "A7", "A8", "A9", "A10"}) {
        administrator = league.add({name, name, name, 9});
    }
    league.addClan(9, "Full House", "No room", administrator);
    enterLobby();
    lobby->clans->OpenOtherClan(9);
    engine.advance(0.5);
    EXPECT_EQ(lobby->clans->members()->size(), 10);
    EXPECT_FALSE(lobby->clans->canJoin());
}

/// What the league didn't hear can be said again; what it refused says why.
TEST_F(Lobby, LosesNothingIfTheLeagueIsSilent) {
    league.addClan(77, "Gruppetto", "Last up", league.add({"Marta", "Okapi Express", "OKA", 77}));
    enterLobby();
    ClanFinder& clans = *lobby->clans;
    // Nothing left to pay with, so the league does answer, with a refusal. That blocks joining
    // until the clan is opened again.
    league.run("UPDATE Users SET OnlineTokens = 0");
    clans.OpenOtherClan(77);
    engine.advance(0.5);
    clans.JoinClan();
    engine.advance(0.5);
    EXPECT_FALSE(clans.canJoin());
    EXPECT_EQ(clans.property("joinRefusal"), "txtNeedTokens");

    clans.OpenOtherClan(77);
    engine.advance(0.5);
    EXPECT_TRUE(clans.canJoin());
    lobby->kit->OpenEditUser();
    lobby->kit->names()->team()->input()->type("Velo Süd");
    // Closed after the clan and the names are ready, so that both requests get no answer. Unlike a
    // refusal, this leaves the button usable and the typed name in place.
    league.close();
    clans.JoinClan();
    lobby->kit->EditBasicData();
    engine.advance(1);
    EXPECT_TRUE(clans.canJoin());
    EXPECT_TRUE(lobby->kit->panel()->isOpen());
    EXPECT_EQ(lobby->kit->names()->team()->input()->text(), "Velo Süd");
    EXPECT_TRUE(lobby->notice()->isOpen());
}

TEST_F(Lobby, KnowsTheLineUpAgainAfterADayInTheCareer) {
    enterLobby();
    chooseRiders(6);
    lobby->GoToManager();
    engine.advance(1);
    // Loads the career's main screen again, as a new day does, so the six riders have to come from
    // what was kept and not from the old lobby.
    career->ReloadManager();
    engine.advance(1);
    openLeagueEntrance(*career.manager());
    engine.advance(1);
    entrance().GoToLobby();
    engine.advance(3);
    EXPECT_EQ(lobby->riders->selectedList().size(), 6);
}

TEST_F(Lobby, TakesWhatIsTypedEachTimeASearchOpens) {
    enterLobby();
    PhoneScreen phone(engine, "LobbyView", lobby);
    // Each way to open a sheet stands with the text field that has to get the keys.
    const struct {
        std::function<void()> open;
        SearchText* text;
    } sheets[] = {{[&] { lobby->clans->OpenSearch(); }, lobby->clans->finderInput()},
                  {[&] { lobby->others->OpenUserSearch(); }, lobby->others->input()},
                  {[&] { lobby->clans->OpenCreate(); }, lobby->clans->nameInput()}};
    for (const auto& [open, text] : sheets) {
        // The second time shows that the field was emptied: an old text would make it "xx". The
        // key is pressed without a tap on the field, so opening has to give it the focus too.
        for (int time = 0; time < 2; ++time) {
            open();
            phone.press(Qt::Key_X);
            EXPECT_EQ(text->text().toLower(), "x") << time;
            phone.press(words->GetWord("txtClose"));
        }
    }
}
