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

}  // namespace
