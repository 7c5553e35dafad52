#pragma once

#include <ctime>

/// How much of the processor's time this program has taken since the timer was made, with all its threads:
/// a measure of work that is the same on a busy machine.
class ProcessorTimer {
public:
    /// In ms.
    double elapsed() const { return 1000.0 * static_cast<double>(std::clock() - start_) / CLOCKS_PER_SEC; }

private:
    std::clock_t start_ = std::clock();
};
