// The start of the benchmarks.

#include "headless.h"
#include "sql_connection.h"

#include <benchmark/benchmark.h>

#include <cstdio>
#include <cstdlib>

namespace {

/// A part of one table: ./bench runs each benchmark in a process of its own.
class TablePart : public benchmark::ConsoleReporter {
public:
    // Takes the place of the base's version. The fixed width lines up the columns of separate
    // processes. With BENCHMARKS_GO_ON set, even to nothing, the header counts as printed and the
    // context is left out.
    bool ReportContext(const Context& context) override {
        constexpr size_t longestName = 44;
        name_field_width_ = longestName;
        printed_header_ = std::getenv("BENCHMARKS_GO_ON");
        if (!printed_header_) PrintBasicContext(&GetErrorStream(), context);
        return true;
    }
    void ReportRuns(const std::vector<Run>& runs) override {
        ConsoleReporter::ReportRuns(runs);
        // One failed run is enough to make main return 1.
        for (const Run& run : runs) hasFailed |= run.error_occurred;
    }

    bool hasFailed = false;
};

}  // namespace

int main(int argc, char** argv) {
    // The library takes its own options out of the arguments before runHeadless gets the rest.
    benchmark::Initialize(&argc, argv);
    return runHeadless(argc, argv, [] {
        TablePart table;
        const auto failure = failureOf([&] { benchmark::RunSpecifiedBenchmarks(&table); });
        if (failure) std::fprintf(stderr, "error: %s\n", qPrintable(*failure));
        return failure || table.hasFailed ? 1 : 0;
    });
}
