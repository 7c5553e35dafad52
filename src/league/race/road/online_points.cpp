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

/// A group passes a point. Gives the rider who wins most there.
const CyclistStatus& share(const PuntoEtapaItem& point, std::span<CyclistStatus* const> group) {
    const Contest& contest = point.TipoPunto == PointType::sprint ? sprint : climb;
    const std::span<const int> table = pointsAt(point.TipoPunto);
    const int earlier = point.PasatakoZiklistak;
    const auto award = [&](CyclistStatus& rider, int place) {
        if (place < std::ssize(table)) rider.*contest.points += table[place];
    };
    std::vector<CyclistStatus*> contenders;
    std::ranges::copy_if(group, std::back_inserter(contenders), contest.contests);
    if (contenders.size() > 1) {
        std::ranges::stable_sort(contenders, std::greater(), contest.ability);
        int place = earlier;
        for (CyclistStatus* rider : contenders) award(*rider, place++);
        return *contenders.front();
    }
    // Who is alone in wanting the points gets the first; the others leave as many places as have passed.
    const int left = contenders.empty() ? 0 : earlier;
    int place = earlier;
    for (CyclistStatus* rider : group) {
        if (rider->*contest.contests) {
            award(*rider, earlier);
        } else {
            award(*rider, place + left);
        }
        ++place;
    }
    return contenders.empty() ? *group.front() : *contenders.front();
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
