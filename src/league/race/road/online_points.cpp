// Sprints and summits on the way.

#include "online_field.h"
#include "stage_points.h"

#include <algorithm>

namespace {

/// What differs between sprints and climbs.
struct Contest {
    bool CyclistStatus::*contests;
    float CyclistStatus::*ability;
    int CyclistStatus::*points;
};
constexpr Contest climb = {&CyclistStatus::DisputarMontana, &CyclistStatus::MultMontana,
                           &CyclistStatus::PuntosMontana};
constexpr Contest sprint = {&CyclistStatus::DisputarRegularidad, &CyclistStatus::MultSprint,
                            &CyclistStatus::PuntosRegularidad};

bool pullsForIt(const CyclistStatus& rider) {
    return rider.OrderStatus == OnlineOrder::pull || rider.OrderStatus == OnlineOrder::pullWaits;
}

float strengthOf(const CyclistStatus& rider, const Contest& contest) {
    constexpr float usualEffort = 0.95F;  // pulling helps a little
    return rider.*contest.ability *
           (pullsForIt(rider) ? std::max(usualEffort, rider.EsfuerzoTirar) : usualEffort);
}

/// Those of the computer teams' plans, and one rider for each user: if some of his riders pull, the strongest
/// of them. Gives the strongest first.
std::vector<CyclistStatus*> contendersIn(std::span<CyclistStatus* const> group, const Contest& contest) {
    const auto rank = [&](const CyclistStatus* rider) {
        return std::pair(pullsForIt(*rider), strengthOf(*rider, contest));
    };
    std::vector<CyclistStatus*> contenders;
    for (CyclistStatus* rider : group) {
        const bool isUsers = !isComputer(*rider);
        if (!(rider->*contest.contests) && !(isUsers && pullsForIt(*rider))) continue;
        const auto mate =
            isUsers ? std::ranges::find(contenders, rider->CodigoEquipo, &CyclistStatus::CodigoEquipo)
                    : contenders.end();
        if (mate == contenders.end()) {
            contenders.push_back(rider);
        } else if (rank(rider) > rank(*mate)) {
            *mate = rider;
        }
    }
    std::ranges::stable_sort(contenders, std::greater(),
                             [&](const CyclistStatus* rider) { return strengthOf(*rider, contest); });
    return contenders;
}

/// A group passes a point. Gives the rider who wins most there.
const CyclistStatus& share(const PuntoEtapaItem& point, std::span<CyclistStatus* const> group) {
    const Contest& contest = point.TipoPunto == PointType::sprint ? sprint : climb;
    const std::span<const int> table = pointsAt(point.TipoPunto);
    const int earlier = point.PasatakoZiklistak;
    const auto award = [&](CyclistStatus& rider, int place) {
        if (place < std::ssize(table)) rider.*contest.points += table[place];
    };
    const std::vector<CyclistStatus*> contenders = contendersIn(group, contest);
    if (contenders.size() > 1) {
        int place = earlier;
        for (CyclistStatus* rider : contenders) award(*rider, place++);
        return *contenders.front();
    }
    // Who is alone in wanting the points gets the first; the others leave as many places as have passed.
    const CyclistStatus* alone = contenders.empty() ? nullptr : contenders.front();
    const int left = alone ? earlier : 0;
    int place = earlier;
    for (CyclistStatus* rider : group) {
        award(*rider, rider == alone ? earlier : place + left);
        ++place;
    }
    return alone ? *alone : *group.front();
}

}  // namespace

void scoreSpecialPoints(OnlineField& race) {
    for (PuntoEtapaItem& point : race.puntosEspeciales) {
        const int earlier = point.PasatakoZiklistak;
        if (earlier >= std::ssize(race.cyclistStatus)) continue;
        const CyclistStatus& next = *race.cyclistStatus[earlier];
        if (next.Position < point.KM * 1000 || next.Group > std::ssize(race.groupData)) continue;
        const auto behind = std::span(race.cyclistStatus).subspan(earlier);
        const auto riders = std::min<std::size_t>(behind.size(), race.groupOf(next).NumeroCiclistas);
        const CyclistStatus& winner = share(point, behind.first(riders));
        point.PasatakoZiklistak += static_cast<int>(riders);
        if (earlier == 0) race.onSpecialWinner(winner.Codigo, point.TipoPunto);
    }
    race.puntosEspeciales.removeIf([](const PuntoEtapaItem& point) {
        return point.PasatakoZiklistak >= std::ssize(pointsAt(point.TipoPunto));
    });
}
