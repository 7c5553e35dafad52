#include "groups_in_sight.h"

#include <QMap>

#include <algorithm>

namespace {
constexpr qint64 onItsWay = 400;  // ms from the look to the end of the tap
}

void GroupsInSight::show(const Groups& groups, qint64 now) {
    sights_.push_back({now, groups});
    while (sights_.size() > 1 && sights_[1].since <= now - onItsWay) sights_.pop_front();
}

int GroupsInSight::pressed(int number, qint64 now) const {
    if (sights_.empty()) return number;
    const auto isOld = [=](const Sight& sight) { return sight.since <= now - onItsWay; };
    const auto last = std::ranges::find_if(sights_.rbegin(), sights_.rend(), isOld);
    const Groups &then = last == sights_.rend() ? sights_.front().groups : last->groups,
                 &today = sights_.back().groups;
    QMap<int, int> ridersIn;  // by today's group, the first one first
    for (auto rider = then.cbegin(); rider != then.cend(); ++rider)
        if (*rider == number) ++ridersIn[today.value(rider.key())];
    const auto most = std::max_element(ridersIn.begin(), ridersIn.end());
    return most == ridersIn.end() ? number : most.key();
}
