/*
 * Gives online tests a career, a league of their own and the steps into the lobby. SetUp invites
 * the engine to the league and defines the scenes; signIn, enterLobby and chooseRiders then build
 * on each other in this order. Each step lets the engine run, as answers arrive only with its
 * frames.
 */
#pragma once

#include "career_case.h"
#include "clan_finder.h"
#include "google_check.h"
#include "hand_over.h"
#include "league_entrance.h"
#include "lobby_clan.h"
#include "lobby_control.h"
#include "lobby_kit.h"
#include "lobby_players.h"
#include "lobby_races.h"
#include "lobby_riders.h"
#include "online_scenes.h"
#include "open_league.h"

#include <QCoreApplication>

/// A career on a machine with a league, and the way into its lobby.
class LobbyCase : public CareerCase {
protected:
    void SetUp() override {
        QCoreApplication::setApplicationVersion("1.0");
        league.invite(engine);
        openLeagueEntrance(*career.manager());
        // Runs at each load of the scene, so `lobby` is null before the first and changes with
        // every later one.
        engine.defineScene(lobbyScene, [this](Engine& game) { lobby = buildLobbyScene(game); });
        // Empty, so that joining a race can be seen from the scene's name alone.
        engine.defineScene(onlineRaceScene, [](Engine&) {});
        engine.advance(1);
    }
    GoogleCheck& entrance() { return career->screen<GoogleCheck>(); }
    void signIn() {
        entrance().OpenPanel();
        engine.advance(0.5);
        entrance().SignIn();
        engine.advance(0.5);
    }
    /// As somebody who is new in the league.
    void enterLobby() {
        signIn();
        entrance().RegisterBtn();
        engine.advance(0.5);
        entrance().GoToLobby();
        engine.advance(3);
        ASSERT_TRUE(lobby);
    }
    void chooseRiders(int count) {
        for (int i = 0; i < count; ++i) lobby->riders->OnRiderSelected(i);
        lobby->riders->CloseRiderList();
    }
    int ownCode() const { return lobby->userData.UserCode; }
    // Read from the league's table, unlike lobby->tokens(), which is what the player sees.
    int tokens() {
        return league.number("SELECT OnlineTokens FROM Users WHERE UserCode = " + QString::number(ownCode()));
    }

    OpenLeague league{PACKAGE_FOLDER};
    LobbyControl* lobby = nullptr;
};
