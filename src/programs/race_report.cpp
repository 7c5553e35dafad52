// Rides every stage of the men's calendar many times in the quick simulator, and reports who wins, how fast
// and by how much: race_report [RUNS]. For whoever balances riders and roads.

#include "begun_career.h"
#include "quick_stage.h"
#include "random.h"
#include "sqlite_control.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>
#include <ctime>
#include <map>

namespace {

struct Kind {
    int runs = 0;
    std::map<int, int> winners;  // by speciality
    double speed = 0;            // km/h, summed
    double gaps[3] = {};         // s of the 10th, the 50th and the last, summed
};

void add(Kind& kind, const QuickStage& stage, const QList<RaceRiderItem>& finished) {
    ++kind.runs;
    ++kind.winners[finished.first().Spec];
    const double best = finished.first().TotalTime;
    kind.speed += 3600 * stage.length / best;
    const qsizetype places[] = {9, 49, finished.size() - 1};
    for (int i = 0; i < 3; ++i) kind.gaps[i] += finished[places[i]].TotalTime - best;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    const int runs = argc > 1 ? QString(argv[1]).toInt() : 20;
    const QTemporaryDir saves;
    Engine engine(saves.path(), QCoreApplication::applicationDirPath() + "/../package");
    SeededRandom random(7);
    const RandomScope scope(random);
    Career career(engine);

    std::map<int, Kind> kinds;
    int stages = 0;
    double processorTime = 0;
    for (const FullRaceItem& race : career->sqLite->GetRaces(career->db())) {
        career.enter(race.RaceCode);
        for (int number = 1; number <= race.Stages; ++number) {
            ++stages;
            for (int run = 0; run < runs; ++run) {
                const std::clock_t start = std::clock();
                QuickStage stage = loadQuickStage(*career->sqLite, race.RaceCode, number, 0, race.StartDate);
                const QList<RaceRiderItem> finished =
                    stage.isTimeTrial() ? rideTimeTrial(stage) : rideRoadStage(stage);
                processorTime += static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
                add(kinds[stage.type], stage, finished);
            }
        }
    }
    std::printf("%d stages, %d runs each, %.1f ms a stage\n", stages, runs,
                1000 * processorTime / (stages * runs));
    const char* const names[] = {"", "medium mountains", "high mountains", "cobbles", "flat", "time trial"};
    const char* const specialities[] = {"",         "time trial", "grand tours", "stage races", "climber",
                                        "sprinter", "cobbles",    "classics",    "attacker",    "rouleur"};
    for (const auto& [type, kind] : kinds) {
        std::printf("%-17s %.1f km/h, 10th %+.0f s, 50th %+.0f s, last %+.0f s:", names[type],
                    kind.speed / kind.runs, kind.gaps[0] / kind.runs, kind.gaps[1] / kind.runs,
                    kind.gaps[2] / kind.runs);
        for (const auto& [speciality, wins] : kind.winners) {
            std::printf(" %s %d %%,", specialities[speciality], 100 * wins / kind.runs);
        }
        std::printf("\n");
    }
    return 0;
}
