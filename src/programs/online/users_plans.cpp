/*
 * Lists the plans and plays a user who follows one of them in a road race. The constructor turns
 * the plan into a starting point and picks his strongest riders for the stage. Each call of
 * decide() then takes these riders through a few states, from attack to pull, and sends the orders
 * to the race. A refused order leaves the state as it is, so it is tried again at the next call.
 */
#include "users_plans.h"

#include "race_instance.h"

#include <algorithm>

std::span<const UsersPlan> usersPlans() {
    // A share, where set, goes before km. The first plan has neither attackers nor pullers, so
    // nobody gets an order. UserAtWork keeps a reference to its plan, which must therefore live as
    // long.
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
    : plan_(plan), race_(dynamic_cast<RaceInstance*>(&race)) {
    // riders_ stays empty here, which keeps decide() away from the null race.
    if (!race_) return;
    const OnlineField& field = race_->field();
    const int length = field.raceDistance() / 1000;
    // On 187 km, a share of 50 gives km 93, -60 gives 127, and 80 stays 80. If the stage is
    // shorter than the distance to go, the start is negative and they attack at once.
    const int km = plan.share >= 0 ? length * plan.share / 100 : plan.km < 0 ? length + plan.km : plan.km;
    start_ = 1000 * static_cast<float>(km);

    int climbed = 0;  // m; a point has 500 m of road
    // 500 m at 6 % climb 30 m, which is 5 * 6; descents count as 0. So 84 such points, 2520 m, are
    // enough for the mountain attribute.
    for (const PuntoEtapaItem& point : field.raceData) climbed += 5 * std::max(0, point.Pendiente);
    constexpr int mountains = 2500;
    const std::size_t slope = climbed > mountains ? 5 : 2;
    for (const CyclistStatus& rider : field.riders) {
        // A pointer into the field shows decide() where he is now, so the field must keep its
        // riders in place.
        if (riders.contains(rider.Codigo)) riders_.push_back({&rider});
    }
    // Highest first, so that the cut below keeps the best.
    std::ranges::sort(riders_, std::greater(),
                      [&](const Rider& rider) { return rider.onRoad->MultAtributos[slope]; });
    riders_.resize(std::max(plan.attackers, plan.pullers), {});
}

void UserAtWork::decide() {
    for (Rider& rider : riders_) decide(rider);
}

void UserAtWork::decide(Rider& rider) {
    const OnlineField& field = race_->field();
    if (rider.onRoad->Position < start_ || field.raceData.isEmpty()) return;
    // A rider who waits in his group is told to answer instead of to attack; either counts as his
    // attack.
    const bool isWaiting = rider.onRoad->OrderStatus == OnlineOrder::inGroupWaits;
    switch (rider.did) {
        case Did::nothing:
            if (plan_.pullers > 0) {
                if (tell(rider, UserOrder::pull, plan_.effort)) rider.did = Did::pulls;
            } else if (tell(rider, isWaiting ? UserOrder::answer : UserOrder::attack)) {
                rider.did = Did::attacked;
            }
            break;
        case Did::attacked:
            // He isn't told to pull as long as the field has an attack.
            if (!field.attack && tell(rider, UserOrder::pull, plan_.effort)) rider.did = Did::pulls;
            break;
        // A group of 11 counts as caught, one of 10 doesn't. Without again, he stays in this state
        // and gets no more orders.
        case Did::pulls:
            // Once he is caught, he tries again.
            if (plan_.again && field.groupOf(*rider.onRoad).NumeroCiclistas > 10) rider.did = Did::nothing;
            break;
    }
}

bool UserAtWork::tell(const Rider& rider, int command, int effort) {
    return race_->order({.command = static_cast<UserOrder::Command>(command),
                         .team = rider.onRoad->CodigoEquipo,
                         .rider = rider.onRoad->Codigo,
                         .effort = effort});
}
