// Rides stages of the men's calendar many times, and reports who wins, how fast and by how much. For whoever
// balances riders, roads and rules.
//
//     race_report [RUNS]           every stage in the quick simulator, so many times
//     race_report --road [RUNS]    so many stages of each kind as the race that is watched in 3D

#include "begun_career.h"
#include "computer_entries.h"
#include "quick_stage.h"
#include "random.h"
#include "road_race.h"
#include "sqlite_control.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>
#include <ctime>
#include <map>

namespace {

/// What is told of a stage that has been ridden.
struct Ridden {
    int winnersSpeciality = 0;
    int winnersRank = 0;  ///< in what the kind of stage asks for; 0 if nobody has ranked the riders
    float km = 0;
    std::vector<int> seconds;  ///< of all riders, the winner first
};

float median(std::vector<float> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

/// All stages of one kind.
struct Kind {
    std::vector<Ridden> runs;
    double processorTime = 0;  // s

    template <class Value>
    float medianOf(Value value) const {
        std::vector<float> values;
        for (const Ridden& run : runs) values.push_back(static_cast<float>(value(run)));
        return median(values);
    }
    float medianGap(std::size_t place) const {
        return medianOf([&](const Ridden& run) {
            return run.seconds[std::min(place, run.seconds.size()) - 1] - run.seconds.front();
        });
    }
};

void print(const std::map<int, Kind>& kinds) {
    const char* const names[] = {"", "medium mountains", "high mountains", "cobbles", "flat", "time trial"};
    const char* const specialities[] = {"",         "time trial", "grand tours", "stage races", "climber",
                                        "sprinter", "cobbles",    "classics",    "attacker",    "rouleur"};
    std::printf("medians of:       runs   km/h   10th   50th    last  winner's rank  ms a stage\n");
    for (const auto& [type, kind] : kinds) {
        const auto runs = kind.runs.size();
        std::printf("%-17s %4zu  %5.1f  %+5.0f  %+5.0f  %+6.0f  %13.0f  %10.0f\n", names[type], runs,
                    kind.medianOf([](const Ridden& run) {
                        return 3600 * run.km / static_cast<float>(run.seconds.front());
                    }),
                    kind.medianGap(10), kind.medianGap(50), kind.medianGap(1000),
                    kind.medianOf([](const Ridden& run) { return run.winnersRank; }),
                    1000 * kind.processorTime / static_cast<double>(runs));
        std::map<int, std::size_t> winners;
        for (const Ridden& run : kind.runs) ++winners[run.winnersSpeciality];
        std::printf("   won by");
        for (const auto& [speciality, wins] : winners) {
            std::printf(" %s %zu %%,", specialities[speciality], 100 * wins / runs);
        }
        std::printf("\n");
    }
}

/// Runs a stage and adds its processor time.
void measure(Kind& kind, const std::function<Ridden()>& ride) {
    const std::clock_t start = std::clock();
    kind.runs.push_back(ride());
    kind.processorTime += static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
}

Ridden rideQuickly(SQLiteControl& sqLite, const FullRaceItem& race, int number) {
    QuickStage stage = loadQuickStage(sqLite, race.RaceCode, number, 0, race.StartDate);
    const QList<RaceRiderItem> finished = stage.isTimeTrial() ? rideTimeTrial(stage) : rideRoadStage(stage);
    Ridden ridden{.winnersSpeciality = finished.first().Spec, .km = stage.length};
    for (const RaceRiderItem& rider : finished) ridden.seconds.push_back(rider.TotalTime);
    return ridden;
}

std::map<int, Kind> quickReport(Career& career, int runs) {
    std::map<int, Kind> kinds;
    for (const FullRaceItem& race : career->sqLite->GetRaces(career->db())) {
        career.enter(race.RaceCode);
        for (int number = 1; number <= race.Stages; ++number) {
            Kind& kind = kinds[race.StageProfiles.mid(number - 1, 1).toInt()];
            for (int run = 0; run < runs; ++run) {
                measure(kind, [&] { return rideQuickly(*career->sqLite, race, number); });
            }
        }
    }
    return kinds;
}

/// How many riders are better than the winner at what the stage asks for, and he.
int rankOfWinner(const RoadRace& race) {
    const auto ability = [&](const RoadRiderItem& rider) {
        return race.stage().isHM() ? rider.SpeedsMS[5] : rider.SprintMult;
    };
    const float winners = ability(*race.finished().front());
    return 1 + static_cast<int>(std::ranges::count_if(
                   race.stage().riders, [&](const auto& rider) { return ability(rider) > winners; }));
}

Ridden rideOnTheRoad(const RoadStage& stage) {
    Random& chance = Random::source();
    const Course course(stage.stageData, chance);
    RoadRace race(stage, course, chance);
    race.start();
    race.run(24 * 3600);
    Ridden ridden{.winnersSpeciality = race.finished().front()->Spec,
                  .winnersRank = rankOfWinner(race),
                  .km = stage.stageBasic.Length};
    for (const RoadRiderItem* rider : race.finished()) ridden.seconds.push_back(rider->TotalTime);
    return ridden;
}

/// The computer's teams choose riders and roles, as in a career. Nobody plays.
void enterWithRoles(Career& career, const FullRaceItem& race) {
    career.enter(race.RaceCode);
    Connection connection(career->db());
    connection.run("UPDATE Rider SET Status = 0; DELETE FROM StageStrategy");
    RegisterTeams(connection, race.StartDate, career->season(), 0);
}

std::map<int, Kind> roadReport(Career& career, int runs) {
    std::map<int, std::vector<std::pair<FullRaceItem, int>>> stages;  // by kind
    for (const FullRaceItem& race : career->sqLite->GetRaces(career->db())) {
        for (int number = 1; number <= race.Stages; ++number) {
            const int type = race.StageProfiles.mid(number - 1, 1).toInt();
            if (type != 5) stages[type].emplace_back(race, number);
        }
    }
    std::map<int, Kind> kinds;
    for (const auto& [type, ofKind] : stages) {
        for (int run = 0; run < runs; ++run) {
            const auto& [race, number] = ofKind[run * ofKind.size() / runs];
            enterWithRoles(career, race);
            Connection(career->db()).run("UPDATE StageStrategy SET Stage = ?", number);
            const RoadStage stage =
                loadRoadStage(*career->sqLite, race.RaceCode, number, 0, race.StartDate, career->season());
            measure(kinds[type], [&] { return rideOnTheRoad(stage); });
        }
    }
    return kinds;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    QStringList options = QCoreApplication::arguments().mid(1);
    const bool onTheRoad = options.removeAll("--road") > 0;
    const int runs = options.isEmpty() ? 20 : std::max(1, options.first().toInt());
    const QTemporaryDir saves;
    Engine engine(saves.path(), QCoreApplication::applicationDirPath() + "/../package");
    SeededRandom random(7);
    const RandomScope scope(random);
    Career career(engine);
    print(onTheRoad ? roadReport(career, runs) : quickReport(career, runs));
    return 0;
}
