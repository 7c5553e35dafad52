#include "wall_steps.h"

#include <algorithm>

WallSteps::WallSteps(std::function<void(double)> step) : step_(std::move(step)) {
    timer_.setTimerType(Qt::PreciseTimer);
    timer_.callOnTimeout([this] {
        constexpr double longest = 0.1;
        step_(std::min(static_cast<double>(wall_.restart()) / 1000, longest));
    });
}

WallSteps::~WallSteps() { running_.removeAll(this); }

void WallSteps::start() {
    if (!running_.contains(this)) running_.append(this);
    wall_.start();
    if (followsWall_) timer_.start();
}

void WallSteps::stop() {
    running_.removeAll(this);
    timer_.stop();
}

void WallSteps::stepAll(double seconds) {
    followsWall_ = false;
    const QList<WallSteps*> all = running_;
    for (WallSteps* steps : all) {
        steps->timer_.stop();
        steps->step_(seconds);
    }
}
