/*
 * Keeps a league in a temporary folder, fills its tables with users whose riders are copied from
 * computer teams, and makes runners for races on stages of its world. A runner's requests go to
 * answer(), which notes them and hands them to ask(), and that calls the service's operations
 * directly. makeRunner() sees to the users first, then enters the race, then builds the runner. It
 * reads likeTeam, claimedRating and raceNumber on the way, so they must be set before.
 */
#include "practice_league.h"

#include "contrarreloj_instance.h"
#include "failure.h"
#include "fair_line_up.h"
#include "league_operation.h"
#include "log.h"
#include "race_instance.h"

namespace {

constexpr int firstRider = 1001;
constexpr auto host = "https://practice";
// Must begin with host: ask() cuts off that many characters to leave the path.
constexpr auto service = "https://practice/PNX/PNX-Online/Main.svc/";

LeagueSettings settingsFor(const QString& folder, const QString& worlds) {
    return {.folder = folder, .worlds = worlds};
}

}  // namespace

// The addresses of these entries are the keys of PracticeLeague::stages_, so they are static and
// should be passed on by reference; a copy would be searched for anew.
std::span<const StageKind> stageKinds() {
    static constexpr StageKind kinds[] = {
        {"one day, road", true, "14"},   {"one day, other", true, "23"}, {"stage, road", false, "14"},
        {"stage, mountain", false, "2"}, {"stage, cobbles", false, "3"}, {"one day, trial", true, "5"},
        {"stage, trial", false, "5"},
    };
    return kinds;
}

// folder_ is declared before league_, so the folder is there when the league is built and goes
// only after it.
PracticeLeague::PracticeLeague(const QString& packageFolder, int division)
    : league_(settingsFor(folder_.path(), packageFolder)), division_(division) {
    // The races that makeRunner() enters belong to this machine, number 1.
    league_.tables.run("INSERT INTO Machines (Code, MachineName, Host, Port) VALUES (1, '', '', 1)");
    for (const LeagueRider& rider : league_.worlds.of(division).riders()) {
        specialities_.insert(rider.RiderCode, rider.Spec);
    }
}

// Searches the world once for each kind, but again if nothing was found. The reference points into
// a hash, so it may go stale when another kind is first asked for.
const QList<PracticeStage>& PracticeLeague::stages(const StageKind& kind) {
    QList<PracticeStage>& found = stages_[&kind];
    if (!found.isEmpty()) return found;
    const LeagueWorld& world = league_.worlds.of(division_);
    for (const LeagueWorld::Stage& stage : world.stages()) {
        const FullRaceItem& race = world.race(stage.raceCode);
        const bool isOneDay = race.Stages == 1;
        // Stages count from 1, their profiles from 0. With profiles "14" and isOneDay false, a
        // stage of digit 4 is taken from a race of five stages, but not from a race of one.
        if (isOneDay != kind.isOneDay ||
            !QString(kind.profiles).contains(race.StageProfiles[stage.stage - 1]))
            continue;
        found.append({stage.raceCode, stage.stage, stage.length, kind.isTrial()});
    }
    return found;
}

/// His riders are as good as those of a computer team.
void PracticeLeague::registerUser(int user, int likeTeam) {
    league_.tables.run(
        "INSERT INTO Users (UserCode, Mail, LoginType, IdHash, UserName, TeamName, Abb, SoughtUser, "
        "SoughtTeam,"
        " OnlineTokens) VALUES (?, ?, 0, '', '', '', '', '', '', 0)",
        user, QString::number(user));
    // A copy, so that the changes below don't reach the world's own riders.
    QList<LeagueRider> riders = league_.worlds.of(division_).riders();
    riders.removeIf([&](const LeagueRider& rider) { return rider.TeamCode != likeTeam; });
    // Before the lowering, so that claimed ratings go through it like real ones.
    if (user == firstUser && claimedRating > 0) {
        for (LeagueRider& rider : riders) {
            rider.Mult0 = rider.Mult1 = rider.Mult2 = rider.Mult3 = rider.Mult4 = rider.Mult5 = claimedRating;
            rider.Sprint = rider.Mountain = rider.Launcher = rider.Explosiveness = claimedRating;
            rider.Average = claimedRating;
        }
    }
    lowerToComputerTeams(riders, league_.worlds.of(division_));
    for (const LeagueRider& rider : riders) {
        // The same riders get the same codes, so that the same race has the same form for them.
        const int code = firstRider + league_.tables.number("SELECT COUNT(*) FROM Riders");
        league_.tables.run(
            "INSERT INTO Riders (RiderCode, Race, UserCode, LocalRiderCode, Name, Surname, Mult0, Mult1, "
            "Mult2, Mult3,"
            " Mult4, Mult5, Sprint, Mountain, Launcher, Explosiveness, Average, Spec, Country)"
            " VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, 0)",
            code, raceNumber, user, rider.RiderCode, rider.Name, rider.Surname, rider.Mult0, rider.Mult1,
            rider.Mult2, rider.Mult3, rider.Mult4, rider.Mult5, rider.Sprint, rider.Mountain, rider.Launcher,
            rider.Explosiveness, rider.Average, rider.Spec);
        specialities_.insert(code, rider.Spec);
        if (user == firstUser) firstRiders_.append(code);
    }
}

/// The service forgets the riders of a closed race.
void PracticeLeague::registerUsers(int users) {
    // Riders can stay if the number of users and likeTeam are the same: they move to the new race
    // and keep their codes. claimedRating isn't compared, so changing it alone does nothing until
    // they are registered again.
    const bool areThere = league_.tables.number("SELECT COUNT(DISTINCT UserCode) FROM Riders") == users;
    if (areThere && registeredLike_ == likeTeam) {
        league_.tables.run("UPDATE Riders SET Race = ?", raceNumber);
        return;
    }
    registeredLike_ = likeTeam;
    league_.tables.run("DELETE FROM Riders");
    league_.tables.run("DELETE FROM Users");
    firstRiders_.clear();
    for (int user = 0; user < users; ++user) {
        // Alternates around likeTeam: with 9, four users get teams 9, 10, 8 and 11, and ten users
        // reach from 5 to 14.
        const int away = user % 2 == 0 ? -user / 2 : (user + 1) / 2;
        registerUser(firstUser + user, likeTeam + away);
    }
}

std::unique_ptr<LeagueRunner> PracticeLeague::makeRunner(const PracticeStage& stage, int users,
                                                         Random& chance) {
    registerUsers(users);
    league_.tables.run("DELETE FROM Races");
    league_.tables.run(
        "INSERT INTO Races (Code, Machine, Division, RaceCode, StageCode, Start) VALUES (?, 1, ?, ?, ?, 0)",
        raceNumber, division_, stage.raceCode, stage.stage);
    const QString name =
        QString("%1-%2-%3-%4").arg(division_).arg(raceNumber).arg(stage.raceCode).arg(stage.stage);
    // The runner calls back into this league through fetch, so the league must outlive it.
    const RunnerAccess access{.mainPath = service,
                              .altPath = service,
                              .fetch = [this](const QString& address) { return answer(address); }};
    std::unique_ptr<LeagueRunner> race;
    if (stage.isTrial) {
        race = std::make_unique<ContrarrelojInstance>(name, access, chance);
    } else {
        race = std::make_unique<RaceInstance>(name, access, chance);
    }
    QStringList teams;
    for (int user = 0; user < users; ++user) teams.append(QString::number(firstUser + user));
    race->CreateUsers(teams.join('-'));
    // Last, so that the list begins with what the runner requests from here on.
    asked.clear();
    return race;
}

std::unique_ptr<LeagueRunner> PracticeLeague::makeRace(const PracticeStage& stage, int users,
                                                       Random& chance) {
    std::unique_ptr<LeagueRunner> race = makeRunner(stage, users, chance);
    race->GetRaceCyclists();
    race->changeServerSpeed(race->startSpeed());
    race->StartRace();
    // Callers get a race they can ride at once, or a Failure.
    if (race->status() != LeagueRunner::running) throw Failure("The race can't be loaded");
    return race;
}

// The request is done before it is returned, so nobody has to wait. Lost ones are noted too, but
// don't reach the service: with lost at 2, the next two fail and the third is answered.
std::shared_ptr<WebRequest> PracticeLeague::answer(const QString& address) {
    asked.append(address.mid(QString(service).size()));
    auto answered = std::make_shared<WebRequest>();
    answered->done = true;
    if (lost > 0) {
        --lost;
        answered->error = "lost";
        return answered;
    }
    answered->body = ask(asked.last());
    return answered;
}

// Searches the three lists in turn and runs the first operation of that name. An unknown name
// gives an empty answer; of a known one, only the body is passed on.
QByteArray PracticeLeague::ask(const QString& operation) {
    const HttpRequest request{.target = (service + operation).mid(QString(host).size()).toUtf8(),
                              .isLocal = true};
    const LeagueCall call(request);
    for (const auto operations : {runnerOperations(), resultOperations(), joiningOperations()}) {
        for (const LeagueOperation& known : operations) {
            if (call.operation() == known.name) return known.run(league_, call).body;
        }
    }
    return {};
}
