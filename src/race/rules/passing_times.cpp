/*
 * Stores when the head went by each point and interpolates between two such times for a rider
 * behind.
 */
#include "passing_times.h"

#include "slopes.h"

#include <algorithm>

namespace {

constexpr int speedAtPoint = 25;  // m/s at which the head is taken to have come from the last point

}  // namespace

void PassingTimes::pass(int metres, int time) {
    if (metres < headMetres_ || times_.empty()) return;
    headMetres_ = metres;
    headTime_ = time;
    const int last = static_cast<int>(times_.size()) - 1;
    // Walks back to the last known point: at 1200 m after 100 s, the point at 1000 m gets 92 and
    // that at 500 m gets 72.
    for (int point = std::min(metres / pointLength, last); point >= 0 && times_[point] == notYet; --point) {
        times_[point] = time - (metres - point * pointLength) / speedAtPoint;
    }
}

int PassingTimes::gap(int metres, int time) const {
    if (metres >= headMetres_) return std::max(0, time - headTime_);
    const int point = metres / pointLength;
    const bool isPassed = point + 1 < static_cast<int>(times_.size()) && times_[point + 1] != notYet;
    const int from = point * pointLength;
    const int to = isPassed ? from + pointLength : headMetres_;
    const int left = times_[point];
    const int reached = isPassed ? times_[point + 1] : headTime_;
    // Never divides by zero: either the points are 500 m apart, or the head is beyond this rider
    // and so beyond from.
    return std::max(0, time - left - (reached - left) * (metres - from) / (to - from));
}
