// The start of the benchmarks.

#include "headless.h"

#include <benchmark/benchmark.h>

int main(int argc, char** argv) {
    benchmark::Initialize(&argc, argv);
    return runHeadless(argc, argv, [] {
        benchmark::RunSpecifiedBenchmarks();
        return 0;
    });
}
