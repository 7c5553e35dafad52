// Rides a season of the computer teams and reports how its stages end. For whoever balances riders, roads and
// rules: race_report --help

#include "begun_career.h"
#include "calm_road_race.h"
#include "computer_entries.h"
#include "daily_upkeep.h"
#include "day_phase.h"
#include "entry_decisions.h"
#include "live_road_race.h"
#include "package_folder.h"
#include "played_seasons.h"
#include "processor_timer.h"
#include "quick_stage.h"
#include "race_roles.h"
#include "random.h"
#include "sqlite_control.h"
#include "wild_road_race.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>
#include <map>
#include <numeric>
#include <set>

namespace {

constexpr int nobody = 0;  // the player's team: computer teams are among themselves

// The index is the number in the Spec column of Rider. Winners::print uses it without a check, so
// a new speciality in the database needs an entry here, at its own number.
constexpr std::array specialities = {"",         "time trial", "grand tours", "stage races", "climber",
                                     "sprinter", "cobbles",    "classics",    "attacker",    "rouleur"};

struct Options {
    bool women = false;
    bool onTheRoad = false;
    bool watched = false;
    bool withoutOrders = false;
    QString race;  ///< "live", "calm" or "wild"
    QString kind;  ///< the only one that is ridden on the road, or empty for all
    int seed = 0;
    int after = 0;  ///< seasons without races, in which riders get better and contested and new ones come
    int runs = 0;   ///< of each stage; on the road, of each kind of stage
};

Options readOptions(const QCoreApplication& app) {
    QCommandLineParser parser;
    parser.setApplicationDescription(
        "Rides a season of the computer teams and reports who wins, how fast and by how much.");
    parser.addHelpOption();
    parser.addPositionalArgument(
        "RUNS", "how often each stage is ridden (20), or on the road each kind of stage (1)", "[RUNS]");
    parser.addOptions({
        {"women", "in the women's world"},
        {"after", "after so many seasons without races, in which riders change and new ones come", "SEASONS"},
        {"seed", "gives all chances another course: 50 runs of a kind differ by some 6 %", "SEED", "7"},
        {"road", "rides the road stages as they are watched in 3D, in place of the quick simulator"},
        {"race", "on the road: the live, calm or wild race", "RACE", "live"},
        {"kind", "on the road: only 1 medium mountains, 2 high mountains, 3 cobbles or 4 flat", "KIND"},
        {"watched",
         "on the road: each stage has a player, who gives no orders; each team in its turn is his. Only then"
         " do the calm and the wild race stop for sprints, climbs and finishes, as they do in the game"},
        {"without-orders",
         "on the road: rides each stage once more with a team that gets no orders, each in its turn,"
         " and compares the places of its best rider"},
    });
    parser.process(app);
    Options options;
    options.women = parser.isSet("women");
    options.onTheRoad = parser.isSet("road");
    options.watched = parser.isSet("watched");
    options.withoutOrders = parser.isSet("without-orders");
    options.after = parser.value("after").toInt();
    options.race = parser.value("race");
    options.kind = parser.value("kind");
    options.seed = parser.value("seed").toInt();
    // The usual number depends on --road, so it can't be given to the parser as a fixed default.
    const QString usual = options.onTheRoad ? "1" : "20";
    // toInt gives 0 for text that is no number, and the maximum lifts that, like a negative
    // number, to one run. The divisions by the number of runs rely on it.
    options.runs = std::max(1, parser.positionalArguments().value(0, usual).toInt());
    return options;
}

struct Winners {
    int runs = 0;
    std::map<int, int> wins;  // by speciality

    void add(int speciality) {
        ++runs;
        ++wins[speciality];
    }
    void print() const {
        const char* before = "";
        for (const auto& [speciality, count] : wins) {
            // Specialities with less than 1 % of the wins are left out. Of 250 runs, 2 wins give
            // 200 < 250 and are skipped, while 3 wins are printed as 300 / 250 = 1 %. Since the
            // shares are rounded down, they may add up to less than 100.
            if (100 * count < runs) continue;
            std::printf("%s %s %d %%", before, specialities[speciality], 100 * count / runs);
            before = ",";
        }
        std::printf("\n");
    }
};

/// A stage that has been ridden.
struct Ridden {
    // Finishers stand in the order in which they came in: whoever reads them takes the front one
    // as the winner and an index as a place.
    struct Finisher {
        int rider = 0;
        int seconds = 0;
    };
    int type = 0;
    float length = 0;  // km
    std::vector<Finisher> finishers;

    // On the road only
    int winnersRank = 0;  // among all riders, in what the stage asks for
    int attacks = 0;
    int bestLed = 0;    // place of a team's best rider, whom the computer leads
    int bestUnled = 0;  // the same without orders; 0 if that wasn't tried
};

// Only the riders' codes and times are kept, in the simulator's order. The fields for the road
// keep their zeros, and a bestUnled of 0 tells Stages::add that there is nothing to compare.
Ridden rideQuickly(QuickStage stage) {
    Ridden ridden{.type = stage.type, .length = stage.stageBasic.Length};
    for (const RaceRiderItem& rider : stage.isTimeTrial() ? rideTimeTrial(stage) : rideRoadStage(stage)) {
        ridden.finishers.push_back({rider.RiderCode, rider.TotalTime});
    }
    return ridden;
}

// Counts the riders who are strictly better than the winner in the ability that the stage asks
// for, and adds one. Equals share the better rank: if the abilities are 80, 78 and 78 and one with
// 78 wins, his rank is 2. The race needs at least one finisher.
int rankOfWinner(const RoadRace& race) {
    const auto ability = [&](const RoadRiderItem& rider) {
        const RoadStage& stage = race.stage();
        // The order of the questions matters: a stage that is hilly is judged by MountMult even if
        // isHM() holds too, and whatever is neither is judged by SprintMult.
        return stage.isHilly() ? rider.MountMult : stage.isHM() ? rider.SpeedsMS[5] : rider.SprintMult;
    };
    const float winners = ability(*race.finished().front());
    return 1 + static_cast<int>(std::ranges::count_if(
                   race.stage().riders, [&](const auto& rider) { return ability(rider) > winners; }));
}

// Copies numbers out of the race, so the result can outlive it. Attacks and the places of a team's
// best rider are not known here; rideOnTheRoad fills them in.
Ridden resultOf(const RoadRace& race) {
    Ridden ridden{.type = race.stage().type,
                  .length = race.stage().stageBasic.Length,
                  .winnersRank = rankOfWinner(race)};
    for (const RoadRiderItem* rider : race.finished()) {
        ridden.finishers.push_back({rider->riderID, rider->TotalTime});
    }
    return ridden;
}

// Takes its own copy, since sorting would otherwise change the caller's order. Of an even number
// of values it returns the upper middle one: 3 for 1, 2, 3, 4. There has to be at least one value.
double median(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

// The 0.0 makes the sum a double. Values must not be empty, which printRoad sees to by returning
// before.
double mean(const std::vector<double>& values) {
    return std::accumulate(values.begin(), values.end(), 0.0) / static_cast<double>(values.size());
}

/// What the stages of a type are like.
struct Stages {
    Winners winners;
    std::vector<double> speeds;   // km/h
    std::vector<double> gaps[3];  // s of the 10th, the 50th and the last
    std::vector<double> winnersRanks, attacks;
    std::vector<double> bestLed, bestUnled;
    int breakaways = 0;  // that won

    // Adds one run to all the lists at once, so that they stay equally long, except for bestLed
    // and bestUnled. The places 9 and 49 are read directly, so a stage needs at least 50
    // finishers.
    void add(const Ridden& stage, int speciality) {
        const int best = stage.finishers.front().seconds;
        winners.add(speciality);
        // Length is in km and the time in seconds: 180 km in 16,200 s are 3600 * 180 / 16,200 = 40
        // km/h.
        speeds.push_back(3600 * stage.length / best);
        const std::size_t places[] = {9, 49, stage.finishers.size() - 1};
        for (int i = 0; i < 3; ++i) gaps[i].push_back(stage.finishers[places[i]].seconds - best);
        winnersRanks.push_back(stage.winnersRank);
        attacks.push_back(stage.attacks);
        breakaways += isBreakaway(stage);
        // Without a comparison neither list grows, so both means are always taken over the same
        // runs.
        if (stage.bestUnled == 0) return;
        bestLed.push_back(stage.bestLed);
        bestUnled.push_back(stage.bestUnled);
    }
    void printRoad() const {
        std::printf(", winner's rank %.0f, %.0f attacks, breakaways %d %%", median(winnersRanks),
                    median(attacks), 100 * breakaways / winners.runs);
        if (bestUnled.empty()) return;
        std::printf(", a team's best %.0f. without orders, %.0f. with", mean(bestUnled), mean(bestLed));
    }

private:
    /// Whether only a few were in front.
    static bool isBreakaway(const Ridden& stage) {
        constexpr int most = 12;
        const int best = stage.finishers.front().seconds;
        // Counts those with the winner's time, himself included. 12 riders with that time are
        // still a breakaway, 13 are a bunch; a lone winner counts as a breakaway too.
        return std::ranges::count(stage.finishers, best, &Ridden::Finisher::seconds) <= most;
    }
};

/// What the races of a length are like.
struct Races {
    Winners winners;
    double youngest = 0;  // place of the best young rider, summed
};

// Rides all races of one season in a career and gathers the results. The constructor prepares the
// career, ride() goes through the days and fills stages_ and races_, and print() reads them. So
// ride() has to come before print(), which divides by the number of runs.
class Season {
public:
    Season(Engine& engine, const Options& options) : career_(engine, options.women), options_(options) {
        for (int i = 0; i < options.after; ++i) playSeason(*career_->sqLite, career_->UserData.gameID);
        Connection connection(career_->db());
        // Takes the player's mark from every team, so that the season belongs to the computer
        // teams alone.
        connection.run("UPDATE Team SET Player = 0");
        // Read after the seasons without races, in which riders change and new ones come. Every
        // rider who wins later is looked up here with at(), which throws if he is missing.
        Statement riders = connection.query("SELECT RiderCode, Age, Spec FROM Rider");
        while (riders.next()) riders_[riders.integer(0)] = {riders.integer(1), riders.integer(2)};
    }

    void ride() {
        const QList<FullRaceItem> races = career_->sqLite->GetRaces(career_->db());
        for (const FullRaceItem& race : races) {
            // StageProfiles has one character for each stage; left() drops what goes beyond the
            // number of stages. All are counted before the first day, because runsOf divides by
            // the total of the season.
            for (const QChar kind : race.StageProfiles.left(race.Stages)) ++stagesOfKind_[kind];
        }
        for (int day = 1; day <= daysOfSeason; ++day) {
            for (const FullRaceItem& race : races) {
                if (race.StartDate <= day && day <= race.EndDate) ride(race, day);
            }
            // The night follows the day's races and prepares the next day. Day 1 gets no such
            // night here: it is ridden as the career stands.
            prepareDay(day + 1);
        }
    }

    void print() const {
        // The index is the type of a stage, from 1 to 5; the empty first entry only fills place 0.
        constexpr std::array types = {"",     "medium mountains", "high mountains", "cobbles",
                                      "flat", "time trial"};
        std::printf("%d stages, %d runs, %.1f ms each\n", ridden_, runs_, processorTime_ / runs_);
        if (incomplete_ > 0) std::printf("%d races without a place for everybody\n", incomplete_);
        for (const auto& [type, stages] : stages_) {
            std::printf(
                "%-17s%4d runs, medians %.1f km/h, 10th %+.0f s, 50th %+.0f s, last %+.0f s"
                " (at most %+.0f s)",
                types[type], stages.winners.runs, median(stages.speeds), median(stages.gaps[0]),
                median(stages.gaps[1]), median(stages.gaps[2]), std::ranges::max(stages.gaps[2]));
            if (options_.onTheRoad) stages.printRoad();
            std::printf(":");
            stages.winners.print();
        }
        // Only races of more than one stage are in here, by their number of stages. The sum of
        // places becomes a mean at this point.
        for (const auto& [length, races] : races_) {
            std::printf("races of %-2d stages best young rider %.0f.:", length,
                        races.youngest / races.winners.runs);
            races.winners.print();
        }
    }

private:
    struct Rider {
        int age = 0;
        int speciality = 0;
    };
    using Times = std::map<int, int>;  // s, by rider

    /// The computer teams' part of the night.
    void prepareDay(int day) {
        const int season = career_->season();
        // All steps of the night share one connection and one transaction. They get the coming
        // day, not the one that has just been ridden.
        inTransaction(career_->db(), [&](Connection& connection) {
            countDownRiders(connection);
            decideEntries(connection, nobody, day, season);
            connection.run(nextStageOrdersSql(nobody));
            RegisterTeams(connection, day, season, nobody);
        });
    }

    // On the road, RUNS is meant for a kind of stage, so it is spread over that kind's stages and
    // rounded up. For 20 runs and 8 stages, (20 + 7) / 8 gives 3 for each, 24 in all. It is never
    // less than 1.
    int runsOf(QChar kind) const {
        if (!options_.onTheRoad) return options_.runs;
        const int stages = stagesOfKind_.at(kind);
        return (options_.runs + stages - 1) / stages;
    }

    void ride(const FullRaceItem& race, int day) {
        // Stages count from 1, one for each day: a race that starts on day 10 rides its stage 3 on
        // day 12, whose kind is the character at index 2.
        const int number = day - race.StartDate + 1;
        const QChar kind = race.StageProfiles[number - 1];
        if (options_.onTheRoad && kind == '5') return;  // a time trial
        // Stages left out here, like time trials on the road, count neither in ridden_ nor in a
        // rider's total time.
        if (!options_.kind.isEmpty() && options_.kind != kind) return;
        ++ridden_;
        const int runs = runsOf(kind);
        // Kept from day to day, so that run 4 of a stage adds to the times of run 4 of the stages
        // before. Resizing to the same length leaves the sums alone.
        std::vector<Times>& times = times_[race.RaceCode];
        times.resize(options_.onTheRoad ? 1 : runs);  // there, a race's stages differ in their runs
        // runs_ goes on over all stages and is more than a count for the report: rideOnTheRoad
        // picks the team whose turn it is by it.
        for (int run = 0; run < runs; ++run, ++runs_) {
            // The time includes reading the morning and, on the road, storing the result and the
            // second ride without orders.
            const ProcessorTimer timer;
            const Ridden stage = options_.onTheRoad
                                     ? rideOnTheRoad(race.RaceCode, number, day)
                                     : rideQuickly(quickStage(morningOf(race.RaceCode, number, day)));
            processorTime_ += timer.elapsed();
            stages_[stage.type].add(stage, riders_.at(stage.finishers.front().rider).speciality);
            // On the road only the first run of each stage goes into the race's total times; the
            // others count for the stage alone.
            if (run >= std::ssize(times)) continue;
            Times& total = times[run];
            for (const auto& [rider, seconds] : stage.finishers) total[rider] += seconds;
            // The totals are complete only after the last stage. A race of one day is already told
            // by its stage.
            if (number == race.Stages && race.Stages > 1) addRace(race.Stages, total);
        }
    }

    StageMorning morningOf(int race, int stage, int day) {
        return readMorning(*career_->sqLite, race, stage, nobody, day, career_->season());
    }

    /// Leaves the result in the career: riders fight for their places in it.
    Ridden rideOnTheRoad(int raceCode, int number, int day) {
        Random& chance = Random::source();
        const StageMorning morning = morningOf(raceCode, number, day);
        // This choice has to match the one in makeRace: each kind of race gets the stage that was
        // made for it. Any other word than wild or calm means the live race in both places.
        RoadStage stage = options_.race == "wild"   ? WildRoadRace::stageOf(morning)
                          : options_.race == "calm" ? CalmRoadRace::stageOf(morning)
                                                    : roadStage(morning);
        // Teams take turns by the number of runs so far: with 22 teams, run 0 goes to the first
        // and run 23 to the second. The team is needed for --without-orders too, even if nobody
        // watches.
        const int team = stage.teamList[runs_ % stage.teamList.size()].TeamCode;
        // Has to happen before makeRace, which takes a copy of the stage.
        if (options_.watched) handTo(team, stage);
        const Course course(stage.stageData, chance);
        // The race gets a copy, because the stage may be ridden once more below.
        const std::unique_ptr<RoadRace> held = makeRace(stage, course);
        RoadRace& race = *held;
        int attacks = 0;
        // Set before the race starts, or early attacks would be missed. Each message adds 1 if it
        // is an attack, otherwise 0.
        race.onMessage = [&](const RoadMessage& message) { attacks += message.event == RoadMessage::attack; };
        rideToEnd(race);
        checkPlaces(race);
        // Only this ride is stored. The one without orders is for comparison and leaves no result
        // in the career.
        career_->sqLite->StoreFinishedStage(career_->db(), career_->UserData.gameID, race.result());
        Ridden ridden = resultOf(race);
        ridden.attacks = attacks;
        if (options_.withoutOrders) {
            ridden.bestLed = bestOf(team, race);
            // The same course serves both rides, so that the road doesn't differ between them. The
            // stage isn't needed afterwards and can be moved.
            ridden.bestUnled = bestWithoutOrders(team, std::move(stage), course);
        }
        return ridden;
    }

    std::unique_ptr<RoadRace> makeRace(RoadStage stage, const Course& course) const {
        Random& chance = Random::source();
        if (options_.race == "wild") return std::make_unique<WildRoadRace>(std::move(stage), course, chance);
        if (options_.race == "calm") return std::make_unique<CalmRoadRace>(std::move(stage), course, chance);
        return std::make_unique<LiveRoadRace>(std::move(stage), course, chance);
    }

    /// Where a race asks who goes for a point, the one whom it proposes does.
    static void rideToEnd(RoadRace& race) {
        // Null for a race that isn't a ContestRoadRace; such a race is just run on until its
        // status changes.
        auto* contested = dynamic_cast<ContestRoadRace*>(&race);
        race.start();
        while (race.status() == RoadRace::running) {
            race.run(3600);
            if (!contested) continue;
            contested->CreatePeople();
            contested->BackToRace();
        }
    }

    /// Everybody has to be placed, and once.
    void checkPlaces(const RoadRace& race) {
        std::set<int> placed;
        for (const RoadRiderItem* rider : race.finished()) placed.insert(rider->riderID);
        const std::size_t starters = race.stage().riders.size();
        // Adds 1 at most for each ride. The set finds riders who are missing, the length of the
        // list finds those placed twice: with three starters and A, B, B, C the set has 3 but the
        // list 4.
        incomplete_ += race.status() != RoadRace::over || placed.size() != starters ||
                       race.finished().size() != starters;
    }

    /// Makes it the player's team.
    static void handTo(int team, RoadStage& stage) {
        // Writes the mark of every rider, so a team that was the player's before loses it.
        for (RoadRiderItem& rider : stage.riders) rider.isPlayer = rider.teamID == team;
    }

    // The first rider of the team in the order of finish is its best. A team without any finisher
    // gets the place after the last: 181 if 180 came in.
    static int bestOf(int team, const RoadRace& race) {
        const auto best = std::ranges::find(race.finished(), team, &RoadRiderItem::teamID);
        return 1 + static_cast<int>(best - race.finished().begin());
    }

    // Takes the stage by value, so that handing over the team changes only this copy.
    int bestWithoutOrders(int team, RoadStage stage, const Course& course) const {
        handTo(team, stage);
        const std::unique_ptr<RoadRace> race = makeRace(std::move(stage), course);
        rideToEnd(*race);
        return bestOf(team, *race);
    }

    // Pairs sort by time first and then by rider, so equal times are ordered by the lower rider
    // number. If nobody is young enough, the search ends behind the last and adds the number of
    // riders plus one.
    void addRace(int length, const Times& total) {
        std::vector<std::pair<int, int>> order;
        for (const auto& [rider, time] : total) order.emplace_back(time, rider);
        std::sort(order.begin(), order.end());
        const auto young = std::find_if(order.begin(), order.end(), [&](const auto& place) {
            return riders_.at(place.second).age <= oldestYoungRider;
        });
        races_[length].winners.add(riders_.at(order.front().second).speciality);
        races_[length].youngest += static_cast<double>(young - order.begin() + 1);
    }

    Career career_;
    const Options options_;
    std::map<QChar, int> stagesOfKind_;
    std::map<int, Rider> riders_;
    // On the road each race has a single entry here, for the first run of its stages.
    std::map<int, std::vector<Times>> times_;  // by race, for each run
    std::map<int, Stages> stages_;             // by type
    std::map<int, Races> races_;               // by the number of stages
    int ridden_ = 0;                           // stages
    int runs_ = 0;                             // of all of them
    double processorTime_ = 0;                 // ms
    int incomplete_ = 0;                       // races
};

}  // namespace

int main(int argc, char** argv) {
    // Has to be set before the application is made, which chooses its platform then. With
    // offscreen, no display is needed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    const Options options = readOptions(app);
    // Declared before the engine, so the folder is removed only after the engine and the season
    // are gone.
    const QTemporaryDir saves;
    Engine engine(saves.path(), packageFolder());
    SeededRandom random(options.seed);
    // In place before the season is made, whose constructor may already play whole seasons; later,
    // these would run outside the scope.
    const RandomScope scope(random);
    Season season(engine, options);
    season.ride();
    // Incomplete races are only reported here; the program still returns 0.
    season.print();
    return 0;
}
