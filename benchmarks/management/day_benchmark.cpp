// The night between two days of a career.

#include "begun_career.h"
#include "compared_times.h"
#include "played_seasons.h"
#include "processor_timer.h"
#include "quick_folder.h"
#include "random.h"
#include "saved_game.h"

#include <QCoreApplication>

namespace {

void changeDay(benchmark::State& state) {
    SavedGame game;
    while (game.database.GetDay(1)[0] < state.range(0)) playDay(game.database, 1);
    game.saveState();
    game.compare(state, [&] { playDay(game.database, 1); });
}
BENCHMARK(changeDay)->DenseRange(2, 72, 10)->Iterations(60)->UseManualTime()->Unit(benchmark::kMillisecond);

/// A career in the world as it is shipped. Each run of the benchmark plays the same one.
class LongCareer {
public:
    explicit LongCareer(int season) {
        const RandomScope scope(chance_);
        while (database.GetSeason(1) < season) playSeason(database, 1);
    }
    double secondsOfDay() {
        const RandomScope scope(chance_);
        const ProcessorTimer timer;
        playDay(database, 1);
        return timer.elapsed() / 1000;
    }

private:
    SeededRandom chance_{1};
    LogCapture log_;
    QTemporaryDir folder_{quickFolder()};
    Engine engine_{folder_.path(), QCoreApplication::applicationDirPath() + "/../package"};
    Career career_{engine_};
    SQLiteControl& database = *career_->sqLite;
};

/// A career must not get slower as it grows old. Each day is measured against the same one of a season in
/// which there is as much to do: in the first ones, clubs race less and fewer contracts end.
void growOld(benchmark::State& state) {
    LongCareer young(5);
    LongCareer old(30);
    ComparedTimes times;
    for (auto _ : state) {
        const double first = young.secondsOfDay();
        const double last = old.secondsOfDay();
        times.add(last, first);
        state.SetIterationTime(last);
    }
    times.report(state, "the fifth season's");
}
BENCHMARK(growOld)->Iterations(71)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
