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
