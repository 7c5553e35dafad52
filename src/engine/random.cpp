#include "random.h"

#include <atomic>

namespace {

Random& usualSource() {
    static SeededRandom random((std::uint64_t{std::random_device{}()} << 32) | std::random_device{}());
    return random;
}

std::atomic<Random*> currentSource = nullptr;

}  // namespace

Random& Random::source() {
    Random* source = currentSource;
    return source ? *source : usualSource();
}

// The standard distributions differ between libraries; these two don't.

int SeededRandom::between(int low, int high) {
    if (high <= low) return low;
    const std::uint64_t width = static_cast<std::uint64_t>(std::int64_t{high} - low) + 1;
    const std::uint64_t unfair = (UINT64_MAX - width + 1) % width;  // the top values that would favour some
    const std::lock_guard lock(mutex_);
    std::uint64_t drawn = engine_();
    while (drawn > UINT64_MAX - unfair) drawn = engine_();
    return static_cast<int>(low + static_cast<std::int64_t>(drawn % width));
}

double SeededRandom::real(double low, double high) {
    const std::lock_guard lock(mutex_);
    constexpr double steps = (1ULL << 53) - 1;
    return low + (high - low) * (static_cast<double>(engine_() >> 11) / steps);
}

std::int64_t SeededRandom::bits() {
    const std::lock_guard lock(mutex_);
    return static_cast<std::int64_t>(engine_());
}

double ScriptedRandom::next(double low, double high) {
    const double value = draws_ < static_cast<int>(values_.size()) ? values_[draws_] : low;
    ++draws_;
    return std::clamp(value, std::min(low, high), std::max(low, high));
}

int ScriptedRandom::between(int low, int high) { return static_cast<int>(next(low, std::max(low, high))); }
double ScriptedRandom::real(double low, double high) { return next(low, high); }
std::int64_t ScriptedRandom::bits() { return static_cast<std::int64_t>(next(0, 9e15)); }

RandomScope::RandomScope(Random& random) : before_(currentSource.exchange(&random)) {}
RandomScope::~RandomScope() { currentSource = before_; }
