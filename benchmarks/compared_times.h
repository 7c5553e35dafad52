#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <string>
#include <vector>

/// Collects how much longer a work takes than another that is done in turns with it. It may take a tenth
/// longer: in the middle run, since whatever else the machine does lengthens now the one, now the other.
class ComparedTimes {
public:
    void add(double seconds, double others) { times_.push_back(seconds / others); }

    /// Tells it with the benchmark, which fails if it is too much.
    void report(benchmark::State& state, const std::string& other) {
        constexpr double most = 1.1;
        const auto middle = times_.begin() + std::ssize(times_) / 2;
        std::nth_element(times_.begin(), middle, times_.end());
        state.counters["times"] = *middle;
        if (*middle > most) state.SkipWithError((std::to_string(*middle) + " times " + other).c_str());
    }

private:
    std::vector<double> times_;
};
