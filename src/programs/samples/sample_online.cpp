/*
 * Runs a small league inside the program and walks a career into it, so that the sign-in and the
 * lobby can be shown with known players. The helpers build on each other: openLeague(),
 * entranceOf(), formOf(), signedIn(), lobbyOf(), and then withRiders() or onTab(). Each sample
 * stops at the step it needs. Between steps the engine is advanced, so that the game can act on
 * one step before the next. The league is shared through one variable, which lets samples change
 * its tables while the game is looking at them.
 */
#include "sample_online.h"

#include "begun_career.h"
#include "clan_finder.h"
#include "google_check.h"
#include "league_entrance.h"
#include "lobby_clan.h"
#include "lobby_control.h"
#include "lobby_kit.h"
#include "lobby_players.h"
#include "lobby_races.h"
#include "lobby_riders.h"
#include "online_adds.h"
#include "online_scenes.h"
#include "open_league.h"

#include <QCoreApplication>

namespace {

// The same 12 stands in the players table below, so the two have to change together.
constexpr int ownClan = 12;

// The fourth value is the clan: 12, 31 and 40 are added in openLeague(), and -1 means none.
// Positions matter as well, because openLeague() picks players by their index here.
constexpr OpenLeague::Player players[] = {
    {"Marta Vieira", "Rustwood Racing", "RUS", 12, 4820, 610, 2, "B4441F", "F3E3C3"},
    {"Old Sprocket", "Kettlewell Wheelers", "KWH", 31, 4655, 380, 4, "1F3C88", "F5F5F5"},
    {"Jonas Ek", "Velo Nordwind", "NOR", 12, 4390, 545, 5, "0F7C8A", "FFFFFF"},
    {"Nonna Bici", "Squadra Limone", "LIM", 40, 4102, 290, 6, "FFD93B", "1B6B3A"},
    {"Kasia Wilk", "Wilk Cycling", "WMW", 31, 3980, 402, 9, "6A2C91", "FFC83D"},
    {"Le Facteur", "Les Trois Cols", "COL", 40, 3911, 130, 1, "F2F2F2", "C8102E"},
    {"Iker Zabal", "Okapi Express", "OKA", 12, 3760, 470, 3, "E06A1B", "1A1A1A"},
    {"Tom Harrow", "Twelve Percent", "TWP", -1, 3544, 288, 7, "24344D", "9CC9E8"},
    {"Petra Holm", "Blue Hour", "BLU", 31, 3390, 350, 8, "2E5BFF", "FF7AA8"},
    {"Aya Mori", "Papaya Works", "PAP", 12, 3275, 421, 4, "FF5A4E", "FFE3B8"},
    {"Big Ring Bob", "Gran Bagarre", "BAG", -1, 3190, 96, 0, "8C1C2C", "FFFFFF"},
    {"Lia Brandt", "Moulin Rapide", "MOU", 40, 2987, 301, 2, "B7D433", "26402A"},
    {"Ciro Amaro", "Banda Da Serra", "SER", 12, 2716, 250, 6, "0A8F5B", "FFFFFF"},
};

// Kept outside the functions because samples still seat players and run statements in it after the
// helpers have returned.
std::unique_ptr<OpenLeague> league;  // the one that a picture shows; it ends with the game

void openLeague(Engine& engine) {
    // The version that sampleLobbyTooOld() falls short of.
    QCoreApplication::setApplicationVersion("1.0");
    league = std::make_unique<OpenLeague>(engine.packageFolder());
    // QObject sends destroyed from its base destructor, so the league outlasts Engine's own
    // members but goes before the engine's child objects.
    QObject::connect(&engine, &QObject::destroyed, [] { league.reset(); });
    QList<int> codes;
    for (const auto& player : players) codes.append(league->add(player));
    // Clans come after the players, whose codes they need. The player given to each one is a
    // member of it in the table: codes[3], for example, is Nonna Bici of clan 40.
    league->addClan(ownClan, "Last Kilometre", "We ride for each other. Mountains on Tuesdays.", codes[0]);
    league->addClan(31, "Tea And Tubulars", "First the tea, then the tubulars.", codes[1]);
    league->addClan(40, "Gruppetto", "Last over the mountain, first at the buffet.", codes[3]);
    // Seven players are seated at 0, three at 1 and one at 3. Players 10 and 11 sit nowhere.
    for (const int place : {0, 3, 4, 7, 6, 1, 12}) league->seat(codes[place], 0);
    for (const int place : {2, 5, 8}) league->seat(codes[place], 1);
    league->seat(codes[9], 3);
    league->invite(engine);
}

// The league has to be open before the panel is, and the entrance is added to the career before
// its screen is asked for.
GoogleCheck& entranceOf(Engine& engine) {
    openLeague(engine);
    Manager* manager = Career(engine).manager();
    openLeagueEntrance(*manager);
    auto& entrance = manager->screen<GoogleCheck>();
    entrance.OpenPanel();
    engine.advance(2);
    return entrance;
}

GoogleCheck& formOf(Engine& engine) {
    GoogleCheck& entrance = entranceOf(engine);
    entrance.SignIn();
    engine.advance(2);
    return entrance;
}

// Registering is what gives the entrance a UserCode of its own, which later statements use to find
// the row.
GoogleCheck& signedIn(Engine& engine) {
    GoogleCheck& entrance = formOf(engine);
    entrance.RegisterBtn();
    engine.advance(2);
    return entrance;
}

/// In the lobby, with a record in the league; without a clan if it is 0.
LobbyControl& lobbyOf(Engine& engine, int clan = ownClan, const char* settings = nullptr) {
    GoogleCheck& entrance = signedIn(engine);
    // Changes the row that registering made, so it can't run before signedIn(). No clan is stored
    // as -1, not 0. PointsDay takes the highest value in the table, which makes the record as
    // recent as the newest of the others.
    league->run(
        "UPDATE Users SET Clan = ?, Points = 3064, WeeklyPoints = 388, PointsDay = (SELECT max(PointsDay) "
        "FROM"
        " Users), Races = 47, RacesWon = 5, OnlineTokens = 135 WHERE UserCode = ?",
        clan > 0 ? clan : -1, entrance.userData.UserCode);
    // Runs before GoToLobby(), so the lobby meets these settings from the start.
    if (settings) league->run(settings);
    LobbyControl* lobby = nullptr;
    // The pointer is filled when the scene gets built. That has to happen during the advance
    // below, before the pointer is followed.
    engine.defineScene(lobbyScene, [&](Engine& game) { lobby = buildLobbyScene(game); });
    // An empty scene, so that going to a race builds nothing here.
    engine.defineScene(onlineRaceScene, [](Engine&) {});
    entrance.GoToLobby();
    engine.advance(4);
    return *lobby;
}

// Picks seven riders, passing over 3 and 6, and closes the list again, so that sampleLobbyRiders()
// has to reopen it.
LobbyControl& withRiders(Engine& engine) {
    LobbyControl& lobby = lobbyOf(engine);
    for (const int rider : {0, 1, 2, 4, 5, 7, 8}) lobby.riders->OnRiderSelected(rider);
    lobby.riders->CloseRiderList();
    engine.advance(1);
    return lobby;
}

LobbyControl& onTab(Engine& engine, LobbyControl::Tab tab, int clan = ownClan) {
    LobbyControl& lobby = lobbyOf(engine, clan);
    lobby.OnTabChanged(tab);
    engine.advance(1);
    return lobby;
}

}  // namespace

// Needs no league, as nobody signs in: the entrance is added to the hub before window 0 is shown.
QObject* sampleLeagueEntrance(Engine& engine) {
    ManagerControl* hub = HubCareer(engine).hub();
    openLeagueEntrance(*hub);
    hub->ChangeWindow(0);
    return hub;
}

QObject* sampleLeagueInvitation(Engine& engine) { return entranceOf(engine).manager; }
QObject* sampleLeagueForm(Engine& engine) { return formOf(engine).manager; }
QObject* sampleLeagueStanding(Engine& engine) { return signedIn(engine).manager; }

QObject* sampleLeagueCalled(Engine& engine) {
    GoogleCheck& entrance = signedIn(engine);
    // The seat is taken in the league directly, so the panel is opened once more after the league
    // has moved on, and closed again for the picture.
    league->seat(entrance.userData.UserCode, 0);
    league->pass(600);
    entrance.OpenPanel();
    engine.advance(2);
    entrance.ClosePanel();
    return entrance.manager;
}

QObject* sampleLeagueChanged(Engine& engine) {
    GoogleCheck& entrance = entranceOf(engine);
    // Changed after the panel was opened and with no advance afterwards.
    entrance.BuiltIn = false;
    return entrance.manager;
}

QObject* sampleLobbyRaces(Engine& engine) { return &withRiders(engine); }

QObject* sampleLobbyRiders(Engine& engine) {
    LobbyControl& lobby = withRiders(engine);
    lobby.riders->OpenRiderList();
    return &lobby;
}

QObject* sampleLobbyOwnRace(Engine& engine) {
    LobbyControl& lobby = lobbyOf(engine);
    league->seat(lobby.userData.UserCode, 0);
    // The lobby was loaded before the seat was taken, so it has to ask for the races again.
    lobby.races->RefreshRaces();
    engine.advance(2);
    return &lobby;
}

QObject* sampleLobbyRefused(Engine& engine) {
    LobbyControl& lobby = withRiders(engine);
    // Cuts the tokens from 135 to 5 in the league alone. The lobby isn't refreshed before it asks
    // to join.
    league->run("UPDATE Users SET OnlineTokens = 5 WHERE UserCode = ?", lobby.userData.UserCode);
    lobby.riders->JoinRace();
    engine.advance(2);
    return &lobby;
}

QObject* sampleLobbyTeam(Engine& engine) { return &onTab(engine, LobbyControl::TeamTab); }

QObject* sampleLobbyNames(Engine& engine) {
    LobbyControl& lobby = onTab(engine, LobbyControl::TeamTab);
    lobby.kit->OpenEditUser();
    lobby.kit->names()->abb()->input()->type("AL");
    return &lobby;
}

QObject* sampleLobbyPlayer(Engine& engine) {
    LobbyControl& lobby = onTab(engine, LobbyControl::TeamTab);
    // Expects Marta Vieira at the top: she leads the table with 4820 and 610, against 3064 and 388
    // for the own player.
    const int marta = lobby.others->ranking()->at(0).code();
    // Has to come before the click that opens her page.
    league->run("UPDATE Users SET DBSex = 1 WHERE UserCode = ?", marta);
    lobby.others->OnOtherUserClick(marta);
    engine.advance(1);
    return &lobby;
}

QObject* sampleLobbySearch(Engine& engine) {
    LobbyControl& lobby = onTab(engine, LobbyControl::TeamTab);
    lobby.others->OpenUserSearch();
    // The toggle and the text are set first, because the search starts with what they hold.
    lobby.others->toggles()->press(1);
    lobby.others->input()->type("ra");
    lobby.others->StartUserSearch();
    engine.advance(1);
    return &lobby;
}

QObject* sampleLobbyClan(Engine& engine) { return &onTab(engine, LobbyControl::ClanTab); }
QObject* sampleLobbyNoClan(Engine& engine) { return &onTab(engine, LobbyControl::ClanTab, 0); }

// Looks at clan 31, Tea And Tubulars, as a player who belongs to none.
QObject* sampleLobbyOtherClan(Engine& engine) {
    LobbyControl& lobby = onTab(engine, LobbyControl::ClanTab, 0);
    lobby.clans->OpenOtherClan(31);
    engine.advance(1);
    return &lobby;
}

QObject* sampleLobbyNewClan(Engine& engine) {
    LobbyControl& lobby = onTab(engine, LobbyControl::ClanTab, 0);
    lobby.clans->OpenCreate();
    lobby.clans->nameInput()->type("Rear Derailleurs");
    lobby.clans->mottoInput()->type("Slow starts, long lunches, fast descents");
    return &lobby;
}

QObject* sampleLobbyNoVideos(Engine& engine) {
    LobbyControl& lobby = lobbyOf(engine);
    // Set before the panel opens, so that it opens with none left.
    lobby.adds->videosLeft = 0;
    lobby.adds->Leyenda.open();
    engine.advance(1);
    return &lobby;
}

QObject* sampleLobbyClosed(Engine& engine) {
    return &lobbyOf(engine, ownClan,
                    "UPDATE Settings SET Status = 0, Message = 'We grease the chains. Back at 18:00.'");
}

// 7.5 is above the version 1.0 that openLeague() sets.
QObject* sampleLobbyTooOld(Engine& engine) {
    return &lobbyOf(engine, ownClan, "UPDATE Settings SET MinVer = '7.5'");
}

QObject* sampleLobbySilent(Engine& engine) {
    LobbyControl& lobby = lobbyOf(engine);
    // The lobby loads normally first. Then it is pointed at port 1 of this machine, so that the
    // next refresh gets no answer from the league.
    lobby.mainPath = "https://localhost:1/";
    lobby.RefreshServerData();
    engine.advance(2);
    return &lobby;
}
