/*
 * Gives the riders of a line-up their roles for a stage and tells what a role does to their
 * satisfaction. The proposal hands out roles one by one from a shrinking list, which is sorted
 * again whenever another ability counts. The suggestion starts from it and trades helpers against
 * free riders where the satisfaction tables show a loss. Orders stay in the order of the line-up,
 * so a place means the same rider in both lists.
 */
#include "stage_roles.h"

#include "race_calendar.h"

#include <algorithm>
#include <array>

namespace {

constexpr int mostLaunchers = 3;

/// Specialities that lead a team, in every race: the general classification of the longest races, else that
/// of shorter ones.
constexpr std::array leaders = {2, 3};

using ChangesByRole = std::array<float, 5>;

// By the role in the contract: domestique, grand tour leader, stage race leader, sprinter, classics leader,
// free
constexpr ChangesByRole inGrandTours[] = {
    // leader  sprinter  domestique  free  lead-out
    {1, -0.5F, 0, 0.5F, 0}, {1, -1, -1, -0.5F, -1},       {1, -0.5F, -0.5F, 0, -0.5F},
    {0, 1, -1, 0, -0.5F},   {0.5F, -0.5F, -1, -0.5F, -1}, {1, -0.5F, -1, 0, -1},
};
// Row is the contract role minus one, column the stage role minus one: a grand tour leader (2)
// sent out as a domestique (3) finds -1 in row 1, column 2.
constexpr ChangesByRole inStageRaces[] = {
    {1, -0.5F, 0, 0.5F, 0}, {1, -1, -1, 0, -1},           {1, -0.5F, -1, -0.5F, -1},
    {0, 1, -1, 0, -0.5F},   {0.5F, -0.5F, -1, -0.5F, -1}, {1, -0.5F, -1, 0, -1},
};
constexpr ChangesByRole inOneDayRaces[] = {
    {1, -0.5F, 0, 0.5F, 0},  {0.5F, -1, -1, 0, -1},     {0.5F, -1, -1, 0, -1},
    {0.5F, 1, -1, 0, -0.5F}, {1, -0.5F, -1, -0.5F, -1}, {1, -0.5F, -1, 0, -1},
};

/// Riders who still have no role.
class Undecided {
public:
    /// The best come first, however the player has sorted them.
    explicit Undecided(const QList<RiderItem>& lineUp) {
        // Only pointers are kept, so the line-up has to outlive this object and stay unchanged.
        for (const RiderItem& rider : lineUp) riders_.append(&rider);
        // Equal averages are settled by the higher rider code, so the incoming order has no
        // influence.
        sortBy([](const RiderItem& rider) { return std::pair(rider.Average, rider.RiderCode); });
    }

    // Highest value first. The sort is stable, so riders with equal values keep their places from
    // the sort before: with equal sprint, the better average still leads.
    template <class Value>
    void sortBy(Value value) {
        std::stable_sort(
            riders_.begin(), riders_.end(),
            [&](const RiderItem* first, const RiderItem* second) { return value(*first) > value(*second); });
    }
    /// The place of the first who leads by nature; without any, the first place.
    qsizetype leader() const {
        // The order of the specialities outranks ability: a rider with 2 is taken before a better
        // one with 3.
        for (const int speciality : leaders) {
            const auto found = std::ranges::find(riders_, speciality, &RiderItem::Spec);
            if (found != riders_.end()) return found - riders_.begin();
        }
        return 0;
    }
    // Takes the rider out of the list, so the next one moves up to his place. A place outside the
    // list does nothing, which lets small teams run through the same steps.
    void give(StageRole role, qsizetype place) {
        if (place >= 0 && place < riders_.size()) roles_[riders_.takeAt(place)->RiderCode] = role;
    }
    qsizetype size() const { return riders_.size(); }
    const std::map<int, StageRole>& roles() const { return roles_; }

private:
    QList<const RiderItem*> riders_;
    std::map<int, StageRole> roles_;
};

}  // namespace

QList<RiderOrders> proposeRoles(const QList<RiderItem>& lineUp) {
    const auto average = [](const RiderItem& rider) { return rider.Average; };
    const auto sprint = [](const RiderItem& rider) { return rider.Stats.Sprint; };

    Undecided riders(lineUp);
    riders.give(StageRole::leader, riders.leader());
    riders.sortBy(sprint);
    riders.give(StageRole::sprinter, 0);
    riders.give(StageRole::launcher, 0);
    riders.sortBy(average);
    riders.give(StageRole::freeRider, 0);
    // The weakest average that is left. With nobody left the place is -1, which is ignored.
    riders.give(StageRole::domestique, riders.size() - 1);
    riders.sortBy(sprint);
    riders.give(StageRole::launcher, 0);
    riders.give(StageRole::domestique, 0);
    while (riders.size() > 0) riders.give(StageRole::freeRider, 0);

    QList<RiderOrders> orders;
    for (const RiderItem& rider : lineUp) {
        // The loop above has emptied the list, so there is a role for each code and `at` doesn't
        // throw.
        orders.append({.riderCode = rider.RiderCode, .role = riders.roles().at(rider.RiderCode)});
    }
    return orders;
}

QList<RiderOrders> suggestRoles(const QList<RiderItem>& lineUp, int stages) {
    QList<RiderOrders> orders = proposeRoles(lineUp);
    const auto minds = [&](qsizetype place, StageRole role) {
        return satisfactionWith(role, lineUp[place].Contract.Role, stages) < 0;
    };
    for (qsizetype place = 0; place < orders.size(); ++place) {
        const StageRole role = orders[place].role;
        const bool helps = role == StageRole::domestique || role == StageRole::launcher;
        if (!helps || !minds(place, role)) continue;
        // He is free before the search starts, but can't get the role back, since he minds it. If
        // nobody else takes it, the team has one helper fewer.
        orders[place].role = StageRole::freeRider;
        for (qsizetype other = 0; other < orders.size(); ++other) {
            if (orders[other].role != StageRole::freeRider || minds(other, role)) continue;
            orders[other].role = role;
            break;
        }
    }
    return orders;
}

RoleLock lockOf(StageRole role, int riderCode, const QList<RiderOrders>& orders) {
    QList<int> others;
    for (const RiderOrders& rider : orders) {
        // The rider himself doesn't count, so he is never locked out of a role he already has.
        if (rider.role == role && rider.riderCode != riderCode) others.append(rider.riderCode);
    }
    switch (role) {
        case StageRole::leader:
        case StageRole::sprinter:
            return {!others.isEmpty(), others.value(0)};
        case StageRole::launcher:
            return {others.size() >= mostLaunchers, 0};
        default:
            return {};
    }
}

float satisfactionWith(StageRole role, int contractRole, int stages) {
    const int row = std::max(contractRole - 1, 0);  // without a contract he is one of the domestiques
    // `none` has no column: it would become index -1 below.
    if (role == StageRole::none || row >= std::ssize(inStageRaces)) return 0;
    const auto& changes = stages == grandTourStages ? inGrandTours
                          : stages >= 2             ? inStageRaces
                                                    : inOneDayRaces;
    return changes[row][static_cast<int>(role) - 1];
}
