#include "users_plans.h"

#include "race_instance.h"

#include <algorithm>

std::span<const UsersPlan> usersPlans() {
    static constexpr UsersPlan plans[] = {
        {.name = "nothing"},
        {.name = "one at km 0, 90 %", .attackers = 1, .km = 0, .effort = 90},
        {.name = "three at km 0, 90 %", .attackers = 3, .km = 0, .effort = 90},
        {.name = "one at km 80", .attackers = 1, .km = 80, .effort = 90},
        {.name = "three at km 80", .attackers = 3, .km = 80, .effort = 90},
        {.name = "three at km 80, 80 %", .attackers = 3, .km = 80, .effort = 80},
        {.name = "one halfway", .attackers = 1, .share = 50, .effort = 90},
        {.name = "three halfway", .attackers = 3, .share = 50, .effort = 100},
        {.name = "five halfway, 80 %", .attackers = 5, .share = 50, .effort = 80},
        {.name = "three at two thirds", .attackers = 3, .share = 66, .effort = 90},
        {.name = "two, 60 km to go", .attackers = 2, .km = -60, .effort = 100},
        {.name = "two, 45 km to go", .attackers = 2, .km = -45, .effort = 100},
        {.name = "two, 41 km to go", .attackers = 2, .km = -41, .effort = 100},
        {.name = "three, 50 km to go", .attackers = 3, .km = -50, .effort = 100},
        {.name = "five, 35 km to go", .attackers = 5, .km = -35, .effort = 100},
        {.name = "one, 40 km to go", .attackers = 1, .km = -40, .effort = 100},
        {.name = "three, 25 km to go", .attackers = 3, .km = -25, .effort = 100},
        {.name = "five, 21 km to go", .attackers = 5, .km = -21, .effort = 100},
        {.name = "three, 12 km to go", .attackers = 3, .km = -12, .effort = 100},
        {.name = "one, 10 km to go", .attackers = 1, .km = -10, .effort = 100},
        {.name = "one, 3 km to go", .attackers = 1, .km = -3, .effort = 100},
        {.name = "three, all day", .attackers = 3, .km = 1, .effort = 90, .again = true},
        {.name = "three pull all day", .effort = 80, .pullers = 3},
    };
    return plans;
}

UserAtWork::UserAtWork(const UsersPlan& plan, LeagueRunner& race, const QList<int>& riders)
    : plan_(plan), race_(dynamic_cast<RaceInstance*>(&race)), riders_(riders), orders_(riders.size()) {
    if (!race_) return;
    // The best for this stage first
    const OnlineField& field = race_->field();
    double climbing = 0;
    for (const PuntoEtapaItem& point : field.raceData) climbing += std::max(0, point.Pendiente) * 5;
    const auto ability = [&](int code) {
        const auto rider = std::ranges::find(field.riders, code, &CyclistStatus::Codigo);
        return climbing > 2500 ? rider->MultAtributos[5] : rider->MultAtributos[2];
    };
    std::ranges::sort(riders_, std::greater(), ability);
}

void UserAtWork::decide() {
    if (!race_ || (plan_.attackers == 0 && plan_.pullers == 0)) return;
    const OnlineField& field = race_->field();
    const int team = std::ranges::find(field.riders, riders_.front(), &CyclistStatus::Codigo)->CodigoEquipo;
    const int length = field.raceDistance() / 1000;
    const int km = plan_.share >= 0 ? length * plan_.share / 100
                   : plan_.km < 0   ? length + plan_.km
                                    : plan_.km;
    for (int i = 0; i < std::max(plan_.attackers, plan_.pullers); ++i) {
        const CyclistStatus& rider = *std::ranges::find(field.riders, riders_[i], &CyclistStatus::Codigo);
        const auto tell = [&](UserOrder::Command command, int effort = 0) {
            return race_->order({.command = command, .team = team, .rider = rider.Codigo, .effort = effort});
        };
        if (plan_.pullers > 0) {
            if (orders_[i] == 0 && tell(UserOrder::pull, plan_.effort)) orders_[i] = 2;
            continue;
        }
        if (rider.Position < static_cast<float>(1000 * km)) continue;
        if (orders_[i] == 0) {
            if (rider.OrderStatus == OnlineOrder::inGroupWaits) {
                if (tell(UserOrder::answer)) orders_[i] = 1;  // goes along with his team-mate
            } else if (race_->raceCurrentSpeed() > 1 && tell(UserOrder::attack)) {
                orders_[i] = 1;
            }
        } else if (orders_[i] == 1 && !field.attack) {
            if (tell(UserOrder::pull, plan_.effort)) orders_[i] = 2;
        } else if (plan_.again && orders_[i] == 2 && rider.Group == 1 && rider.Explosividad >= 50 &&
                   !field.attack && field.groupData[0].NumeroCiclistas > 10) {
            if (tell(UserOrder::attack)) orders_[i] = 1;
        }
    }
}
