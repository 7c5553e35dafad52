#pragma once

#include <QtGlobal>

#include <ctime>

/// How much of the processor's time this program has taken since the timer was made, with all its threads:
/// a measure of work that is the same on a busy machine.
class ProcessorTimer {
public:
    qint64 elapsed() const { return (std::clock() - start_) / (CLOCKS_PER_SEC / 1000); }  ///< ms

private:
    const std::clock_t start_ = std::clock();
};
