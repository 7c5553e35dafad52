#include "career_case.h"
#include "game_server.h"
#include "hand_over.h"
#include "league_entrance.h"
#include "league_service.h"
#include "lobby_control.h"
#include "management_scene.h"
#include "online_player.h"
#include "online_scenes.h"
#include "own_port.h"
#include "phone_screen.h"
#include "podium_scene.h"
#include "preferences.h"
#include "race_client.h"

namespace {

/// A league with its service, its race host and nine players, all over the network of this machine. Its time
/// runs as fast as the test wants.
class WholeRace : public CareerCase {
protected:
    void SetUp() override {
        QCoreApplication::setApplicationVersion("1.0");
        time.setInterval(10);
        QObject::connect(&time, &QTimer::timeout, &time, [this] { now += 10 * speed; });
        time.start();
        LeagueSettings settings{
            .folder = folder.path(), .worlds = PACKAGE_FOLDER, .port = 0, .racePort = racePort.number()};
        settings.clock = LeagueClock([this] { return now; });
        settings.limits.players = 10;
        service = std::make_unique<LeagueService>(settings);
        const QString file = folder.filePath("league.json");
        service->file().write(file);
        engine.preferences().set(LeagueFile::preference, file);
        engine.setDeviceTime([this] { return QDateTime::fromMSecsSinceEpoch(now); });
        Web::trust(service->file().authority);
        host = std::make_unique<GameServer>(
            RaceHostSettings{.league = service->file(),
                             .clock = settings.clock,
                             .folder = folder.path(),
                             .limits = {.mostCallers = 400, .mostFromOneAddress = 30}});
        for (int number = 0; number < 9; ++number) {
            const QString path = "https://" + service->file().host + "/PNX/PNX-Online/Main.svc/";
            others.push_back(std::make_unique<OnlinePlayer>(path, number, 1, OnlinePlayer::faithful));
        }
        phone = std::make_unique<PhoneScreen>(engine);
        GameWindow& window = phone->window();
        window.defineScene(managementScene, "ManagerView", [](Engine& game) {
            Desk* desk = buildManagementScene(game);
            openLeagueEntrance(*desk);
            return desk;
        });
        window.defineScene(lobbyScene, "LobbyView", buildLobbyScene);
        window.defineScene(onlineRaceScene, "OnlineRaceView",
                           [this](Engine& game) { return client = game.create<RaceClient>(); });
        window.defineScene(podiumScene, "PodiumView",
                           [this](Engine& game) { return podium = game.create<PodiumScene>(); });
        engine.loadScene(managementScene);
        window.play();
    }
    /// From the home page to the start, with six riders. In this league a race starts every ten minutes.
    void takePart() {
        press("txtPrivacyOnline");
        press("txtSignIn");
        press("txtRegister");
        press("txtToLobby");
        ASSERT_TRUE(comesTo(lobbyScene));
        press("txtLineUp");
        rest(600);
        const QList<QQuickItem*> riders = phone->shown("OnlineRider");
        ASSERT_GE(riders.size(), 6);
        for (int i = 0; i < 6; ++i) phone->tap(riders[i]);
        press("txtOk");
        press("txtTakePart");
        ASSERT_TRUE(comesTo(onlineRaceScene));
        speed = 60;
        ASSERT_TRUE(eventually([&] { return client->property("isRiding").toBool(); }));
        speed = 2;
    }
    void press(const char* key) { phone->press(words->GetWord(key)); }
    bool comesTo(int scene) {
        const bool isThere = eventually([&] { return engine.scene() == scene; });
        rest(1500);  // until the cover has gone
        return isThere;
    }

    QTemporaryDir folder;
    qint64 now = QDateTime({2027, 5, 5}, {12, 1, 30}).toMSecsSinceEpoch();
    int speed = 10;
    QTimer time;
    const OwnPort racePort;
    std::unique_ptr<LeagueService> service;
    std::unique_ptr<GameServer> host;
    std::vector<std::unique_ptr<OnlinePlayer>> others;
    std::unique_ptr<PhoneScreen> phone;
    RaceClient* client = nullptr;
    PodiumScene* podium = nullptr;
};

}  // namespace

TEST_F(WholeRace, IsJoinedAndDirectedWithAFinger) {
    ASSERT_NO_FATAL_FAILURE(takePart());
    EXPECT_EQ(client->property("playerCount").toInt(), 10);
    EXPECT_EQ(client->myTeamRiders().size(), 6);
    const auto limit = [&] { return client->property("rider").value<OwnRoadRider>().limitStep; };
    const auto isAnswered = [&] { return !client->property("isLimitSent").toBool(); };
    EXPECT_EQ(limit(), 3);
    phone->press(words->GetWord("txtEffortLimit") + " 80%");
    EXPECT_EQ(limit(), 1) << "at once";
    EXPECT_TRUE(eventually(isAnswered));
    EXPECT_EQ(limit(), 1) << "and the host has done it";

    press("txtLeave");
    press("txtLeave");
    EXPECT_TRUE(comesTo(lobbyScene));
}

/// A time trial, since nobody slows it down with attacks.
TEST_F(WholeRace, EndsOnThePodiumAndBackInTheLobby) {
    now += 10 * 60 * 1000;
    ASSERT_NO_FATAL_FAILURE(takePart());
    ASSERT_TRUE(client->property("isTrial").toBool());
    speed = 600;
    const auto isOver = [&] { return client->property("raceStatus") == PublishedRace::finished; };
    ASSERT_TRUE(eventually(isOver));
    const auto* result = client->property("result").value<OnlineResult*>();
    EXPECT_GT(result->best().place, 0);
    press("txtToPodium");
    ASSERT_TRUE(comesTo(podiumScene));
    const auto hasWinners = [&] {
        const auto steps = podium->property("steps").value<QList<PodiumStep>>();
        return std::ranges::none_of(steps, [](const PodiumStep& step) { return step.name.isEmpty(); });
    };
    EXPECT_TRUE(eventually(hasWinners));
    press("txtToLobby");
    EXPECT_TRUE(comesTo(lobbyScene));
}
