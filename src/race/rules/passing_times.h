#pragma once

#include <vector>

/// When the head of a race passed each point of the road, and so how far behind the others are.
class PassingTimes {
public:
    explicit PassingTimes(int points) : times_(points, notYet) {}

    /// The head of the race is at `metres` now.
    void pass(int metres, int time);
    /// How many seconds a rider who is at `metres` now is behind the head.
    int gap(int metres, int time) const;

private:
    static constexpr int notYet = -1;
    std::vector<int> times_;  // s, at each 500 m
    int headMetres_ = 0;
    int headTime_ = 0;
};
