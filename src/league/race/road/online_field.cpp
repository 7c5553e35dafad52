#include "online_field.h"

#include <algorithm>

namespace {

template <class List, class Key>
auto* findIn(List& list, int code, Key key) {
    const auto found = std::ranges::find(list, code, key);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

CyclistStatus* OnlineField::rider(int code) { return findIn(riders, code, &CyclistStatus::Codigo); }

RunnerUser* OnlineField::user(int team) { return findIn(ataquesPorUsuario, team, &RunnerUser::Codigo); }

int OnlineField::largestGroup() const {
    int largest = 0;
    for (int number = static_cast<int>(finishedGroups.size()) + 1; number <= std::ssize(groupData);
         ++number) {
        const GroupItem& group = groupData[number - 1];
        if (group.HasGivenUp) continue;
        if (largest == 0 || group.NumeroCiclistas > groupData[largest - 1].NumeroCiclistas) largest = number;
    }
    return largest;
}

bool isPulling(const CyclistStatus& rider) {
    switch (rider.OrderStatus) {
        case OnlineOrder::pull:
        case OnlineOrder::pullWaits:
        case OnlineOrder::echelon:
        case OnlineOrder::echelonWaits:
        case OnlineOrder::hold:
        case OnlineOrder::holdWaits:
            return true;
        default:
            return false;
    }
}
