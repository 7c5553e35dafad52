/*
 * Plays an online race without a server: a PracticeHost computes it, and a RaceClient shows it.
 * open() links the two through a Player, which carries the host's news to the client and the
 * client's words back to the host. Samples then let the race run for a number of seconds or until
 * a rider meets a condition, and open a panel or freeze the race. over() rides to the end and
 * hands in the result, which the last samples build on.
 */
#include "sample_online_race.h"

#include "begun_career.h"
#include "online_scenes.h"
#include "podium_scene.h"
#include "practice_host.h"
#include "race_client.h"

namespace {

enum Kind { oneDay = 0, mountain = 3, cobbles = 4, trial = 6 };  // of stageKinds()

/// Tells the screen of a race that goes on, as long as the picture is looked at.
class HostInThisGame : public Component {
public:
    // Declared before player and so destroyed after it, because the player's callback calls the
    // host.
    std::unique_ptr<PracticeHost> host;
    // Made by the engine, not owned here.
    RaceClient* client = nullptr;
    std::unique_ptr<Player> player;
    // When false, the timer no longer moves the race, and the screen keeps the moment it has
    // reached.
    bool isRiding = true;

    void start() override { every(1, 1, &HostInThisGame::second); }
    void second() {
        if (isRiding) rideOn();
    }
    // One second of the race: the host moves first, then the client is told the new state.
    void rideOn() {
        host->second();
        PracticeHost::tell(*player, host->state());
    }
    // The client hears of every second, but the engine runs along for the last 99 at most. With
    // 430 seconds these are i = 331 to 429, or 99 * 0.35 = 34.65 of engine time. With 30 seconds
    // it is all of them.
    void ride(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            rideOn();
            if (i + 100 > seconds) engine().advance(0.35);  // the screen follows only the last part
        }
    }
    // Rides the first seconds unchecked, so a match in that time goes unnoticed. After that it
    // checks the riders as the client sees them before each further second. Gives false if the
    // race ends or 2000 more seconds bring no match.
    bool rideUntil(const std::function<bool(const RaceRider&)>& isIt, int from) {
        ride(from);
        for (int i = 0; i < 2000 && !host->isOver(); ++i) {
            for (const RaceRider& rider : client->followed().riders()) {
                if (isIt(rider)) return true;
            }
            rideOn();
            engine().advance(0.35);
        }
        return false;
    }
};

HostInThisGame& open(Engine& engine, Kind kind, int stage, bool isRunning = true) {
    Career career(engine);
    // The token says who plays and in which race. The race and stage codes follow below, once the
    // host knows them.
    auto* token = engine.create<OnlineToken>([](OnlineToken& token) {
        token.PlayerCode = PracticeLeague::firstUser;
        token.ClanCode = 12;
        token.ClanName = "Last Kilometre";
    });
    auto* scene = engine.create<HostInThisGame>();
    scene->host = std::make_unique<PracticeHost>(engine.packageFolder(), kind, stage);
    token->RaceCode = scene->host->stage().raceCode;
    token->StageCode = scene->host->stage().stage;
    scene->client = engine.create<RaceClient>([&](RaceClient& client) {
        // The player needs the client as its listener, and the client needs the player to answer
        // through, so both are tied together while the client is being made.
        scene->player = std::make_unique<Player>(
            static_cast<RaceListener&>(client), [scene](const QByteArray& said) { scene->host->hear(said); });
        client.myPlayer = scene->player.get();
    });
    engine.runFrame();
    PublishedRace race = scene->host->state();
    // Before the start there is a countdown and nothing else; the other fields keep their
    // defaults.
    if (!isRunning) race = {.CountDown = 254};
    PracticeHost::tell(*scene->player, race);
    scene->host->admit(*scene->player, PracticeLeague::firstUser);
    // Kits for all users of the host, the own one included, as PlayerCode is the first of them.
    for (int user = 0; user < PracticeHost::users; ++user) {
        scene->client->takeKit(PracticeHost::kitOf(PracticeLeague::firstUser + user));
    }
    // Before the start seven players at most have turned up, and there are no riders to hand over
    // yet.
    scene->client->takePlayers(isRunning ? scene->host->players() : scene->host->players().mid(0, 7));
    if (isRunning) scene->client->takeRiders(scene->host->riders());
    // Must come before the advance: 1.3 goes past the first tick of second(), which would replace
    // the countdown with the host's state.
    scene->isRiding = isRunning;
    engine.advance(1.3);
    return *scene;
}

// Common start of the samples that open a panel in the middle of a race.
HostInThisGame& halfWay(Engine& engine) {
    HostInThisGame& scene = open(engine, mountain, 3);
    scene.ride(430);
    return scene;
}

RaceClient& over(Engine& engine) {
    HostInThisGame& scene = open(engine, mountain, 3);
    // The condition is never met, so this rides on until the host says the race is over, or the
    // limit of rideUntil() is reached.
    scene.rideUntil([](const RaceRider&) { return false; }, 500);
    const OnlineEndData end = scene.host->result();
    // Stops the timer first, so that no more race news arrives after the result.
    scene.isRiding = false;
    scene.client->ClasReceived(end.ClasString, end.PlayerString, end.PointCode, end.MountCode);
    engine.advance(1);
    return *scene.client;
}

}  // namespace

QObject* sampleOnlineWaiting(Engine& engine) { return open(engine, mountain, 3, false).client; }
QObject* sampleOnlineRace(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->CloseOrders();
    return scene.client;
}
QObject* sampleOnlineOrders(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->PullButtonControl();
    scene.client->ChangeMaxEffort(2);
    return scene.client;
}

QObject* sampleOnlineAnswer(Engine& engine) {
    HostInThisGame& scene = open(engine, mountain, 3);
    // Begins to look after 5 seconds and stops at the first own rider who can answer an attack.
    // The race is then frozen, or the chance would pass while the picture is looked at.
    scene.rideUntil([](const RaceRider& rider) { return rider.isPlayer && OrderRules::canAnswer(rider); }, 5);
    scene.isRiding = false;
    return scene.client;
}

QObject* sampleOnlineTrial(Engine& engine) {
    HostInThisGame& scene = open(engine, trial, 1);
    scene.ride(30);
    return scene.client;
}

QObject* sampleOnlineGroup(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->ShowGroup(2);
    return scene.client;
}

QObject* sampleOnlineStandings(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->OpenClasPopUp();
    return scene.client;
}

QObject* sampleOnlinePlayers(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->OpenOnlinePlayers();
    return scene.client;
}

QObject* sampleOnlineStats(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->OpenStats();
    return scene.client;
}

QObject* sampleOnlineFeed(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->OpenFeed();
    return scene.client;
}

QObject* sampleOnlineHelp(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->OpenInfo();
    return scene.client;
}

QObject* sampleOnlineExit(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->PopUpExitPanel();
    return scene.client;
}

QObject* sampleOnlineLost(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    // Without this the host would go on sending news over a lost connection.
    scene.isRiding = false;
    scene.client->ConnectionChanged(false);
    return scene.client;
}

QObject* sampleOnlineKick(Engine& engine) {
    HostInThisGame& scene = halfWay(engine);
    scene.client->KickMe(RaceKick::connectedElsewhere);
    return scene.client;
}

QObject* sampleOnlineEnd(Engine& engine) {
    HostInThisGame& scene = open(engine, oneDay, 2);
    // Position is compared in thousandths of length: with a length of 150 the end is 150000, and
    // the first rider past 148500 stops the ride.
    const double end = 1000 * scene.client->followed().length;
    scene.rideUntil([&](const RaceRider& rider) { return rider.Position > end - 1500; }, 500);
    return scene.client;
}

QObject* sampleOnlineWon(Engine& engine) {
    HostInThisGame& scene = open(engine, oneDay, 2);
    // Waits for an own rider to arrive, not for the first of the race.
    scene.rideUntil([](const RaceRider& rider) { return rider.isPlayer && OrderRules::hasArrived(rider); },
                    500);
    engine.advance(7);  // until the winner is no news any more
    return scene.client;
}

QObject* sampleOnlineResult(Engine& engine) { return &over(engine); }

QObject* sampleOnlineTeams(Engine& engine) {
    RaceClient& client = over(engine);
    // The result is there because over() has handed it in. The switch to teams is set on that
    // object, not on the client.
    client.property("result").value<OnlineResult*>()->setProperty("isTeams", true);
    return &client;
}

QObject* sampleOnlinePodium(Engine& engine) {
    const RaceClient& client = over(engine);
    auto* podium = engine.create<Podium>();
    podium->race = client.stage();
    auto* scene = engine.create<PodiumScene>();
    const char* faces[] = {"122436391281438336525539247", "311425574747554655554565575",
                           "203415574747554655554565575"};
    // Takes the first three rows of the result, so at least three riders must be listed.
    const auto& places = client.property("result").value<OnlineResult*>()->riderRows()->list();
    for (int place = 0; place < 3; ++place) {
        const RaceRider& rider = *client.followed().rider(places[place].riderCode);
        const LeagueUser* kit = client.kitOf(rider.TeamCode);
        // Links the two sides: place 0 becomes code 1 in cod1, and the rider is dressed under the
        // same code.
        const int code = place + 1;
        (place == 0 ? podium->cod1 : place == 1 ? podium->cod2 : podium->cod3) = code;
        scene->dress({.Codigo = code,
                      .Cara = faces[place],
                      .Nombre = rider.Name,
                      .Apellido = rider.Surname,
                      .Maillot = kit->Maillot,
                      .Culote = kit->Culotte,
                      .MaillotColor1 = kit->M1,
                      .MaillotColor2 = kit->M2,
                      .CuloteColor1 = kit->C1,
                      .CuloteColor2 = kit->C1,
                      .Nombre1 = rider.TeamName});
    }
    engine.advance(3);
    return scene;
}
