// Rides races of the online league, computer teams against users who follow a plan, and reports who wins, how
// fast and by how much. For whoever balances the race or the tactics of computer teams. Users who attack
// break up the bunch: how races usually come out, only all plans together tell.
//
//     online_report [--women] [--trials] [--users USERS] [--claim RATING] [--plan PLAN] [--seed SEED]
//                   [--stages] [RACES of each kind, or with --stages of each stage]
//     online_report --lively [--women] [--users USERS] [--seed SEED] [RACES of each kind]
//
// With --lively, all users attack whenever they can, and it tells how long the races take them.

#include "lively_users.h"
#include "log.h"
#include "package_folder.h"
#include "practice_league.h"
#include "processor_timer.h"
#include "random.h"
#include "users_plans.h"

#include <QCommandLineParser>
#include <QGuiApplication>

#include <cstdio>
#include <map>
#include <numeric>

namespace {

struct Options {
    int division = 1;
    bool trials = false;
    bool lively = false;
    int users = 4;
    int claim = 0;  ///< all ratings of the first user's riders, as he says
    QString plan;   ///< all of them if empty
    int seed = 1;
    int races = 100;
    bool eachStage = false;
};

Options readOptions(const QStringList& arguments) {
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOptions({{"women", "their world"},
                       {"trials", "time trials"},
                       {"lively", "all users attack whenever they can"},
                       {"users", "users' teams", "number", "4"},
                       {"claim", "ratings that the first user sends for all his riders", "rating"},
                       {"plan", "the only plan", "name"},
                       {"seed", "of the first race", "number", "1"},
                       {"stages", "tells each stage of the world apart"}});
    parser.addPositionalArgument("races", "of each kind and plan");
    parser.process(arguments);
    return {.division = parser.isSet("women") ? 2 : 1,
            .trials = parser.isSet("trials"),
            .lively = parser.isSet("lively"),
            .users = parser.value("users").toInt(),
            .claim = parser.value("claim").toInt(),
            .plan = parser.value("plan"),
            .seed = parser.value("seed").toInt(),
            .races = parser.positionalArguments().value(0, "100").toInt(),
            .eachStage = parser.isSet("stages")};
}

double median(std::vector<double> values) {
    std::ranges::sort(values);
    return values.empty() ? 0 : values[values.size() / 2];
}

/// What many races have in common.
struct Races {
    int count = 0;
    int wins = 0;  ///< of the user who follows the plan
    int usersWins = 0;
    int repeated = 0;  ///< riders who are listed twice
    std::map<int, int> specialities;
    std::vector<double> speeds, front, gaps[3], minutes;
    double processorTime = 0;  ///< ms

    void add(const PracticeLeague& league, const LeagueRunner& race, double length) {
        const std::vector<ClassifiedRider>& result = race.result();
        const ClassifiedRider& winner = result.front();
        ++count;
        wins += winner.team == PracticeLeague::firstUser;
        usersWins += winner.team >= PracticeLeague::firstUser;
        ++specialities[league.specialityOf(winner.code)];
        speeds.push_back(3600 * length / winner.time);
        std::map<int, int> listed;
        for (const ClassifiedRider& rider : result) repeated += listed[rider.code]++;
        front.push_back(static_cast<double>(
            std::ranges::count_if(result, [&](const auto& rider) { return rider.time < winner.time + 1; })));
        const std::size_t places[] = {9, 49, result.size() - 1};
        for (int i = 0; i < 3; ++i) gaps[i].push_back(result[places[i]].time - winner.time);
        minutes.push_back(race.seconds() / 60.0);
    }

    void print(const char* kind, const char* plan) const {
        std::printf(
            "%-16s %-28s wins %3.0f %%, users %3.0f %% | %.1f km/h, %3.0f in front, 10th %+5.0f s, 50th "
            "%+5.0f s,"
            " last %+6.0f s, %2.0f min, %.0f ms |",
            kind, plan, 100.0 * wins / count, 100.0 * usersWins / count, median(speeds), median(front),
            median(gaps[0]), median(gaps[1]), median(gaps[2]), median(minutes), processorTime / count);
        for (const auto& [speciality, won] : specialities)
            std::printf(" %d:%d", speciality, 100 * won / count);
        if (repeated > 0) std::printf(" LISTED TWICE: %d", repeated);
        std::printf("\n");
        std::fflush(stdout);
    }
};

/// The league's next race of a kind. Its users are as good as the teams in the middle.
std::unique_ptr<LeagueRunner> nextRace(PracticeLeague& league, const PracticeStage& stage, int number,
                                       const Options& options, Random& chance) {
    constexpr int firstInMiddle = 7;
    constexpr int teamsInMiddle = 6;
    league.raceNumber = options.seed + number;
    league.likeTeam = firstInMiddle + number % teamsInMiddle;
    return league.makeRace(stage, options.users, chance);
}

void ride(PracticeLeague& league, const char* name, const QList<PracticeStage>& stages, const UsersPlan& plan,
          const Options& options) {
    Races races;
    for (int i = 0; i < options.races; ++i) {
        const LogCapture quiet;
        SeededRandom chance(options.seed + i);
        const PracticeStage stage = chance.oneOf(stages);
        const std::unique_ptr<LeagueRunner> race = nextRace(league, stage, i, options, chance);
        const ProcessorTimer timer;
        UserAtWork user(plan, *race, league.ridersOfFirstUser());
        while (!race->hasResult()) {
            user.decide();
            race->second();
            // What a host publishes costs time as well.
            race->raceString();
            race->groupString();
        }
        races.processorTime += timer.elapsed();
        races.add(league, *race, stage.length);
    }
    races.print(name, plan.name);
}

void rideLively(PracticeLeague& league, const StageKind& kind, const Options& options) {
    std::vector<double> minutes, afterWinner, idle;
    for (int i = 0; i < options.races; ++i) {
        const LogCapture quiet;
        SeededRandom chance(options.seed + i);
        const PracticeStage stage = chance.oneOf(league.stages(kind));
        const std::unique_ptr<LeagueRunner> race = nextRace(league, stage, i, options, chance);
        LivelyUsers users(*race);
        while (!race->hasResult()) {
            users.decide();
            race->second();
        }
        minutes.push_back(race->seconds() / 60.0);
        afterWinner.push_back((race->seconds() - users.winnerAt()) / 60.0);
        for (const int seconds : users.idle()) idle.push_back(seconds / 60.0);
    }
    const double mean = std::accumulate(idle.begin(), idle.end(), 0.0) / static_cast<double>(idle.size());
    std::printf(
        "%-16s %2.0f min (longest %2.0f) | result after the winner, longest %3.1f min | no order possible "
        "%3.1f min (longest %3.1f)\n",
        kind.name, median(minutes), std::ranges::max(minutes), std::ranges::max(afterWinner), mean,
        std::ranges::max(idle));
    std::fflush(stdout);
}

void ride(PracticeLeague& league, const StageKind& kind, const UsersPlan& plan, const Options& options) {
    const QList<PracticeStage>& stages = league.stages(kind);
    if (!options.eachStage) return ride(league, kind.name, stages, plan, options);
    for (const PracticeStage& stage : stages) {
        const QString name = QString("%1/%2, %3 km").arg(stage.raceCode).arg(stage.stage).arg(stage.length);
        ride(league, qPrintable(name), {stage}, plan, options);
    }
}

bool isKnown(const QString& plan) {
    const auto plans = usersPlans();
    if (std::ranges::any_of(plans, [&](const UsersPlan& known) { return plan == known.name; })) return true;
    std::fprintf(stderr, "There is no plan \"%s\". There are:\n", qPrintable(plan));
    for (const UsersPlan& known : plans) std::fprintf(stderr, "    %s\n", known.name);
    return false;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    const Options options = readOptions(QCoreApplication::arguments());
    if (!options.plan.isEmpty() && !isKnown(options.plan)) return 1;
    PracticeLeague league(packageFolder(), options.division);
    league.claimedRating = options.claim;
    for (const StageKind& kind : stageKinds()) {
        if (kind.isTrial() != options.trials) continue;
        if (options.lively) {
            rideLively(league, kind, options);
            continue;
        }
        for (const UsersPlan& plan : usersPlans()) {
            if (options.plan.isEmpty() ? kind.isTrial() && &plan != &usersPlans().front()
                                       : options.plan != plan.name) {
                continue;
            }
            ride(league, kind, plan, options);
        }
    }
    return 0;
}
