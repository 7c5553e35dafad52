#include "walk.h"
#include "lobby_case.h"
#include "management_scene.h"
#include "podium_scene.h"

namespace {

/// From the home page into the league, where races are over as soon as they have begun
class LeagueWalk : public Walk {
public:
    LeagueWalk(Engine& engine, OpenLeague& league, Hand hand) : Walk(engine, hand), league_(league) {
        walker.typed = "Evaristo";
        walker.reaction = 0;  // the second tap comes before the league has answered the first
        window().defineScene(managementScene, "ManagerView", [](Engine& game) {
            Desk* desk = buildManagementScene(game);
            openLeagueEntrance(*desk);
            return desk;
        });
        window().defineScene(lobbyScene, "LobbyView", [this](Engine& game) {
            league_.run("UPDATE Users SET OnlineTokens = 300");
            return buildLobbyScene(game);
        });
        engine.defineScene(onlineRaceScene, [this](Engine& game) {
            league_.run("DELETE FROM Seats");
            league_.run("DELETE FROM Riders");
            ++raced_;
            game.create<Podium>();
            game.loadScene(podiumScene);
        });
        window().defineScene(podiumScene, "PodiumView",
                             [](Engine& game) { return game.create<PodiumScene>(); });
        league_.run("CREATE TABLE Payments (UserCode INT)");
        league_.run(
            "CREATE TRIGGER Paid AFTER UPDATE OF OnlineTokens ON Users WHEN new.OnlineTokens < "
            "old.OnlineTokens BEGIN INSERT INTO Payments VALUES (new.UserCode); END");
    }
    int raced() const { return raced_; }

private:
    QString page() const override {
        if (const auto* lobby = walker.screen<LobbyControl>())
            return "Lobby" + lobby->property("tab").toString() + walker.panels();
        return (walker.screen<PodiumScene>() ? "Podium" : "Home") + walker.panels();
    }
    int payments() override { return league_.number("SELECT COUNT(*) FROM Payments"); }
    /// The club has a walk of its own.
    bool isLeftAlone(const QString& kind) const override {
        return page() == "Home" && !kind.contains("LeagueButton");
    }
    bool isAside(const QString& kind) const override {
        static const QRegularExpression onWay(
            " (To the lobby"      // from there, one comes home
            "|Watch a video)$");  // it ends by itself
        return Walk::isAside(kind) || kind.contains(onWay);
    }

    OpenLeague& league_;
    int raced_ = 0;
};

using WalkThroughTheLeague = WalkTest<LobbyCase>;
TEST_P(WalkThroughTheLeague, FindsEveryPageInOrder) {
    const int marta = league.add({"Marta", "Okapi Express", "OKA", 40, 500, 20});
    league.add({"Okan", "Rustwood", "RUS", 40, 400, 90});
    league.add({"Jonas", "Nordwind", "NOR", -1, 300, 10});
    league.addClan(40, "Gruppetto", "Last up", marta);
    LeagueWalk walk(engine, league, GetParam());
    walk.go(managementScene, 400);
    EXPECT_GT(walk.raced(), 3);
    EXPECT_GT(league.number("SELECT COUNT(*) FROM Payments"), 5);
}
WITH_BOTH_HANDS(WalkThroughTheLeague);

}  // namespace
