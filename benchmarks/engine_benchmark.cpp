#include "engine.h"

#include <benchmark/benchmark.h>

namespace {

class Runner : public Component {
public:
    void physicsStep() override { place += 0.2; }
    void frame() override { benchmark::DoNotOptimize(place); }

    double place = 0;
};

/// One frame with so many moving components; 20 frames are a second of the game.
void engineFrame(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < state.range(0); ++i) engine.create<Runner>();
    for (auto _ : state) engine.runFrame();
}
BENCHMARK(engineFrame)->Arg(180)->Arg(1000);

/// Loads a scene of so many components again.
void engineSceneChange(benchmark::State& state) {
    Engine engine;
    engine.defineScene(1, [&](Engine&) {
        for (int i = 0; i < state.range(0); ++i) engine.create<Runner>();
    });
    for (auto _ : state) {
        engine.loadScene(1);
        engine.runFrame();
    }
}
BENCHMARK(engineSceneChange)->Arg(1000)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// Finds a kept component by its name, in a scene of so many others.
void engineFind(benchmark::State& state) {
    Engine engine;
    engine.create<Runner>()->keep("SQLiteControl");
    for (int i = 0; i < state.range(0); ++i) engine.create<Runner>();
    for (auto _ : state) benchmark::DoNotOptimize(engine.find<Runner>("SQLiteControl"));
}
BENCHMARK(engineFind)->Arg(1000);

}  // namespace
