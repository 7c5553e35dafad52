// Somebody who presses everything while an online race is ridden, and comes back to it whenever he has left.

#include "podium_scene.h"
#include "race_case.h"
#include "walk.h"

namespace {

/// The race's host in this program. The race goes on by a second with each order, and otherwise stands still.
class HostOfOne : public Component {
public:
    // Host and client belong to others; only the player is owned here, and the client keeps a bare
    // pointer to him.
    PracticeHost* host = nullptr;
    RaceClient* client = nullptr;
    std::unique_ptr<Player> player;

    // The delay is needed: enter() sets client and player only after this component has been
    // created, and admit() uses both.
    void start() override { after(0.1, &HostOfOne::admit); }
    // The host hears the order at once, but the second in which it takes effect is ridden 0.2
    // seconds later.
    void hear(const QByteArray& order) {
        host->hear(order);
        after(0.2, &HostOfOne::rideOn);
    }

private:
    void admit() {
        tell();
        host->admit(*player, PracticeLeague::firstUser);
        client->takePlayers(host->players());
        client->takeRiders(host->riders());
    }
    void rideOn() {
        host->second();
        tell();
    }
    void tell() {
        PracticeHost::tell(*player, host->state());
        // After the end the result goes out with every state, so somebody who comes back to a
        // finished race gets it on being admitted.
        if (!host->isOver()) return;
        const OnlineEndData end = host->result();
        player->RpcSendEndData(end.ClasString, end.PlayerString, end.PointCode, end.MountCode);
    }
};

// Walks through race, podium and lobby with one host that outlasts the scenes: each entry builds a
// new client and player, but the race goes on from where it was.
class OnlineRaceWalk : public Walk {
public:
    OnlineRaceWalk(Engine& engine, PracticeHost& host, Hand hand) : Walk(engine, hand), host_(host) {
        window().defineScene(onlineRaceScene, "OnlineRaceView", [this](Engine& game) { return enter(game); });
        window().defineScene(podiumScene, "PodiumView",
                             [](Engine& game) { return game.create<PodiumScene>(); });
        // The lobby leads straight back into the race, so leaving doesn't end the walk.
        engine.defineScene(lobbyScene, [](Engine& game) { game.loadScene(onlineRaceScene); });
    }
    int orders() const { return orders_; }

private:
    RaceClient* enter(Engine& game) {
        game.create<OnlineToken>([this](OnlineToken& token) {
            token.PlayerCode = PracticeLeague::firstUser;
            token.RaceCode = host_.stage().raceCode;
            token.StageCode = host_.stage().stage;
        });
        auto* there = game.create<HostOfOne>([this](HostOfOne& there) { there.host = &host_; });
        // The player is made while the client is being set up, since each needs the other. What he
        // says is counted and passed on to the host.
        return there->client = game.create<RaceClient>([this, there](RaceClient& client) {
            there->player = std::make_unique<Player>(static_cast<RaceListener&>(client),
                                                     [this, there](const QByteArray& said) {
                                                         ++orders_;
                                                         there->hear(said);
                                                     });
            client.myPlayer = there->player.get();
        });
    }

    // The same view counts as "Race" or "Result" depending on whether the host is done, and open
    // panels make further pages.
    QString page() const override {
        return (walker.screen<PodiumScene>() ? "Podium"
                : host_.isOver()             ? "Result"
                                             : "Race") +
               walker.panels();
    }
    int payments() override { return orders_; }
    bool isLeftAlone(const QString&) const override { return false; }
    bool isAside(const QString& kind) const override {
        return Walk::isAside(kind) || kind.endsWith(" Leave") || kind.endsWith(" To the lobby");
    }
    bool isOnTheMove() const override { return !host_.isOver(); }

    PracticeHost& host_;
    int orders_ = 0;
};

using WalkAtTheOnlineRace = WalkTest<CareerCase>;
TEST_P(WalkAtTheOnlineRace, FindsEverythingInOrder) {
    PracticeHost host(PACKAGE_FOLDER, 3, 2);
    OnlineRaceWalk walk(engine, host, GetParam());
    // The walk starts in a race that is already under way.
    host.second(200);
    walk.go(onlineRaceScene, 80);
    EXPECT_GT(walk.orders(), 5);
    while (!host.isOver()) host.second();
    // The second walk enters the same race after its end, when the result and the podium can be
    // reached.
    walk.go(onlineRaceScene, 15);
    EXPECT_TRUE(walk.seen().contains("Podium"));
}
WITH_BOTH_HANDS(WalkAtTheOnlineRace);

}  // namespace
