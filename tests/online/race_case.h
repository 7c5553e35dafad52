/*
 * Puts a RaceClient and a PracticeHost into one program, with the test in the place of the
 * network. The host's states reach the client through player, and what the player says back piles
 * up in orders, where a test can count it or hand it to the host. SetUp enters the race; admit
 * then brings players and riders, so it comes before ride.
 */
#pragma once

#include "career_case.h"
#include "online_scenes.h"
#include "practice_host.h"
#include "race_client.h"

/// An online race at its screen, in a career. The host is in this program.
class RaceCase : public CareerCase {
protected:
    static constexpr int user = PracticeLeague::firstUser;

    void SetUp() override {
        engine.defineScene(lobbyScene, [](Engine&) {});
        engine.defineScene(podiumScene, [](Engine&) {});
        enter(1);
    }
    /// From a lobby that says in which world the race is.
    void enter(int division) {
        token = engine.create<OnlineToken>([&](OnlineToken& token) {
            token.PlayerCode = user;
            token.RaceCode = host.stage().raceCode;
            token.StageCode = host.stage().stage;
            token.Division = division;
        });
        client = engine.create<RaceClient>([&](RaceClient& client) {
            // The client gets a bare pointer, and a second enter replaces the player: the earlier
            // client must have left by then.
            player = std::make_unique<Player>(static_cast<RaceListener&>(client),
                                              [this](const QByteArray& said) { orders.append(said); });
            client.myPlayer = player.get();
        });
        engine.advance(0.1);
    }
    void admit() {
        PracticeHost::tell(*player, host.state());
        host.admit(*player, user);
        client->takePlayers(host.players());
        client->takeRiders(host.riders());
        engine.advance(1.5);
    }
    // The engine moves 0.35 s for each second of the host, so ride(30) takes 10.5 s at the screen.
    void ride(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            host.second();
            PracticeHost::tell(*player, host.state());
            engine.advance(0.35);
        }
    }

    PracticeHost host{PACKAGE_FOLDER, 3, 3};
    OnlineToken* token = nullptr;
    std::unique_ptr<Player> player;
    RaceClient* client = nullptr;
    QList<QByteArray> orders;  ///< as the host gets them
};
