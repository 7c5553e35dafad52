#include "portrait_painter.h"
#include "random.h"
#include "rider_body.h"

#include <QThreadPool>

#include <benchmark/benchmark.h>

namespace {

/// The faces of a squad of 30, as large as on the cards of a phone. They may take 100 ms of processor time.
void squadPortraits(benchmark::State& state) {
    constexpr std::array looks = {1, 3, 2};
    SeededRandom random(5);
    std::vector<FaceLook> squad;
    for (int i = 0; i < 30; ++i)
        squad.push_back(
            {.digits = drawFace(looks, random), .sex = static_cast<int>(state.range(0)), .age = 20 + i % 16});
    for (auto _ : state) {
        QThreadPool::globalInstance()->start([&] {
            for (const FaceLook& rider : squad) benchmark::DoNotOptimize(paintPortrait(rider, 128));
        });
        QThreadPool::globalInstance()->waitForDone();
    }
}
BENCHMARK(squadPortraits)
    ->ArgName("women")
    ->Arg(0)
    ->Arg(1)
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
