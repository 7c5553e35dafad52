#pragma once

#include <algorithm>
#include <cstdint>
#include <mutex>
#include <random>
#include <vector>

/// The game's one source of chance. Rules draw from `Random::source()`; tests put a seeded or a scripted
/// source in its place for as long as they need it (`RandomScope`). Draws may come from any thread.
class Random {
public:
    virtual ~Random() = default;

    /// A whole number from `low` to `high`, both included. Empty ranges give `low`.
    virtual int between(int low, int high) = 0;
    /// A real number from `low` to `high`, both included, in either order.
    virtual double real(double low, double high) = 0;
    /// 64 random bits, for SQL's random().
    virtual std::int64_t bits() = 0;

    /// A whole number from `low` up to but without `high`. Backwards it works too: `low` > `high` gives
    /// `high` + 1 to `low`. An empty range gives `low`.
    int below(int low, int high) {
        if (low == high) return low;
        return low < high ? between(low, high - 1) : between(high + 1, low);
    }
    int below(int high) { return below(0, high); }

    /// One of the items, each equally likely.
    template <class List>
    const auto& oneOf(const List& list) {
        return list[below(static_cast<int>(list.size()))];
    }

    /// Puts the items in an order of which each is equally likely.
    template <class List>
    void shuffle(List& list) {
        for (int last = static_cast<int>(list.size()) - 1; last > 0; --last) {
            std::swap(list[last], list[between(0, last)]);
        }
    }

    static Random& source();
};

/// The usual source. The same seed gives the same draws on every system.
class SeededRandom final : public Random {
public:
    explicit SeededRandom(std::uint64_t seed) : engine_(seed) {}

    int between(int low, int high) override;
    double real(double low, double high) override;
    std::int64_t bits() override;

private:
    std::mutex mutex_;
    std::mt19937_64 engine_;
};

/// Gives the listed values in turn, each held into the range asked for; when they are used up, the lower
/// end of every range. Counts its draws.
class ScriptedRandom final : public Random {
public:
    explicit ScriptedRandom(std::vector<double> values = {}) : values_(std::move(values)) {}

    int between(int low, int high) override;
    double real(double low, double high) override;
    std::int64_t bits() override;
    int draws() const { return draws_; }

private:
    double next(double low, double high);

    std::vector<double> values_;
    int draws_ = 0;
};

/// Makes `random` the game's source until the scope ends.
class RandomScope {
public:
    explicit RandomScope(Random& random);
    ~RandomScope();
    RandomScope(const RandomScope&) = delete;
    RandomScope& operator=(const RandomScope&) = delete;

private:
    Random* before_;
};
