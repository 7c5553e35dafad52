// How fast each group rides, and what it costs its riders.

#include "bunch.h"
#include "online_field.h"
#include "online_orders.h"
#include "slopes.h"

#include <algorithm>
#include <span>
#include <tuple>

namespace {

constexpr float exhaustedEffort = 0.65F;  // all that is left then

using Riders = std::span<CyclistStatus*>;

float share(int percent) { return static_cast<float>(percent) / 100; }

/// Speed in m/s with an effort, on a road of a slope class.
float speedOf(const CyclistStatus& rider, float effort, int zone) {
    return classSpeed(effort * rider.MultAtributos[zone] / 100, zone);
}

/// The effort that a speed takes without shelter.
float effortFor(const CyclistStatus& rider, float speed, int zone) { return speed / speedOf(rider, 1, zone); }

bool liesOnGround(const CyclistStatus& rider) {
    return rider.OrderStatus == OnlineOrder::fallen || rider.OrderStatus == OnlineOrder::abandoned;
}

/// Without an order to pull, riders take it easy.
void settle(const OnlineField& race, CyclistStatus& rider) {
    if (rider.OrderStatus == OnlineOrder::exhausted || rider.OrderStatus == OnlineOrder::hurt) {
        rider.EsfuerzoTirar = rider.EsfuerzoMaximo = exhaustedEffort;
    } else if (!isPulling(rider)) {
        rider.EsfuerzoTirar = idleEffort;
    }
    const bool isWaiting =
        rider.OrderStatus == OnlineOrder::attack || rider.OrderStatus == OnlineOrder::answer;
    if (isWaiting && !race.attack) rider.OrderStatus = OnlineOrder::inGroup;
}

/// Who holds a gap rides as fast as the head, and a little faster or slower if it has changed much, but never
/// harder than he can until the finish: whole teams would ride themselves empty on the first climbs. Nobody
/// takes it easier for that than he would without orders.
void holdGap(const OnlineField& race, CyclistStatus& rider, const GroupItem& group) {
    if (rider.OrderStatus != OnlineOrder::hold && rider.OrderStatus != OnlineOrder::holdWaits) return;
    constexpr int tolerance = 120;  // s
    if (isAtHead(race, rider)) {
        rider.EsfuerzoTirar = idleEffort;
        return;
    }
    const std::size_t headGroup = race.finishedGroups.size();
    const auto head =
        std::ranges::find_if(race.cyclistStatus, [](const auto* first) { return !hasFinished(*first); });
    const int zone = group.ZoneMult;
    float effort = effortFor(rider, race.groupData[headGroup].VelExtra, zone) +
                   (*head)->Esfuerzo * (*head)->MultAtributos[zone] / rider.MultAtributos[zone];
    if (rider.tiempoTiro + tolerance < group.TiempoGrupoLiderSecs) effort += 0.06F;
    if (group.TiempoGrupoLiderSecs < rider.tiempoTiro - tolerance) effort -= 0.05F;
    const float lasting = share(estimacionEsfuerzo(race, rider));
    rider.EsfuerzoTirar = std::clamp(effort, idleEffort, std::max(idleEffort, lasting));
}

/// What each of those who take turns saves, as a share of his effort.
float relaySaving(int zone, int pullers) {
    return share(WearReduction[zone] - WearReduction[zone] / pullers);
}

/// The strongest puller sets the pace; those who are nearly as strong take turns with him. Gives their
/// number.
int pullGroup(Riders riders, GroupItem& group) {
    constexpr int mostAtFront = 3;
    CyclistStatus& leader = *riders.front();
    const int zone = group.ZoneMult;
    leader.TiroActivo = true;
    leader.Descuelgue = false;
    leader.Esfuerzo = leader.EsfuerzoTirar;
    group.Velocidad = speedOf(leader, leader.EsfuerzoTirar, zone);
    int pullers = 1;
    int atFront = 1;
    float speeds = group.Velocidad;
    for (CyclistStatus* rider : riders.subspan(1, std::max(1, group.NumeroTiradores) - 1)) {
        rider->TiroActivo = rider->PotencialTiro + WearReduction[zone] >= leader.PotencialTiro;
        if (!rider->TiroActivo) continue;
        ++pullers;
        if (atFront == mostAtFront) continue;
        ++atFront;
        speeds += speedOf(*rider, rider->EsfuerzoTirar, zone);
    }
    if (atFront > 1) {
        const auto& bonus = atFront == 2 ? BonusRelayPair : BonusRelayGroup;
        group.BonusRelevo = true;
        group.Velocidad = speeds / static_cast<float>(atFront);
        group.VelExtra = group.Velocidad * share(bonus[zone]);
        leader.Esfuerzo = effortFor(leader, group.Velocidad, zone) - relaySaving(zone, pullers);
    }
    leader.Speed = group.Velocidad + group.VelExtra;
    return pullers;
}

/// The best for this road, if he is well.
Riders::iterator ablestOf(Riders riders, int zone) {
    return std::ranges::max_element(riders, {}, [&](const CyclistStatus* rider) {
        return std::tuple(!isStopped(*rider), !liesOnGround(*rider), rider->MultAtributos[zone]);
    });
}

/// Nobody waits for a puller who is slower than the group would be without him.
bool isPulled(Riders riders, int zone) {
    const CyclistStatus& ablest = **ablestOf(riders, zone);
    const float pace = isStopped(ablest) ? 0 : idleEffort * ablest.MultAtributos[zone];
    const CyclistStatus& puller = *riders.front();
    return puller.PotencialTiro > 0 && puller.EsfuerzoTirar * puller.MultAtributos[zone] >= pace;
}

/// If nobody pulls, the ablest rider leads.
void leadGroup(Riders riders, GroupItem& group) {
    const int zone = group.ZoneMult;
    const auto ablest = ablestOf(riders, zone);
    const float front = riders.front()->Position;
    std::rotate(riders.begin(), ablest, ablest + 1);
    CyclistStatus& leader = *riders.front();
    if (!liesOnGround(leader)) leader.Position = front;
    leader.Esfuerzo = leader.Esfuerzo > leader.EsfuerzoMaximo ? leader.EsfuerzoMaximo : leader.EsfuerzoTirar;
    group.Velocidad = speedOf(leader, leader.EsfuerzoTirar, zone);
    leader.Speed = speedOf(leader, leader.Esfuerzo, zone) * (isStopped(leader) ? 0.95F : 1);
}

/// The effort that it takes a rider to stay in his group.
float neededEffort(const CyclistStatus& rider, const GroupItem& group, int place, int pullers) {
    const int zone = group.ZoneMult;
    if (rider.TiroActivo) {
        return group.BonusRelevo ? effortFor(rider, group.Velocidad, zone) - relaySaving(zone, pullers)
                                 : rider.EsfuerzoTirar;
    }
    constexpr int sheltered = 6;  // from this place on
    return effortFor(rider, group.Velocidad, zone) -
           share(place < sheltered ? WearReduction[zone] : WearReductionGroup[zone]);
}

void follow(CyclistStatus& rider, const CyclistStatus& ahead, const GroupItem& group, float effort) {
    rider.Descuelgue = effort > rider.EsfuerzoMaximo;
    if (rider.Descuelgue) {
        rider.Esfuerzo = rider.EsfuerzoMaximo;
        rider.Speed = speedOf(rider, rider.Esfuerzo, group.ZoneMult);
        return;
    }
    rider.Esfuerzo = effort;
    rider.Speed = group.Velocidad + group.VelExtra;
    if (ahead.Position > rider.Position + 1 && !liesOnGround(rider)) rider.Position = ahead.Position - 0.9F;
}

void ride(OnlineField& race, Riders riders, GroupItem& group) {
    // Attackers who are getting away ride at a speed of their own.
    const auto others =
        std::ranges::stable_partition(riders, [](const auto* rider) { return isAway(*rider); });
    if (others.empty()) {
        group.Velocidad = riders.front()->Speed;
        return;
    }
    riders = Riders(others.begin(), others.end());
    for (CyclistStatus* rider : riders) {
        settle(race, *rider);
        holdGap(race, *rider, group);
    }
    int pullers = 1;
    if (isPulled(riders, group.ZoneMult)) {
        pullers = pullGroup(riders, group);
    } else {
        leadGroup(riders, group);
    }
    for (std::size_t place = 1; place < riders.size(); ++place) {
        CyclistStatus& rider = *riders[place];
        const float effort = neededEffort(rider, group, static_cast<int>(place) + 1, pullers);
        follow(rider, *riders[place - 1], group, effort);
    }
    for (CyclistStatus* rider : riders) {
        if (liesOnGround(*rider)) rider->Speed = 0;
    }
}

/// A group arrives together: who wins the sprint is told at the line. Until then all are as fast as the
/// fastest.
void sprint(Riders riders, GroupItem& group) {
    float fastest = 0;
    for (const CyclistStatus* rider : riders) {
        if (!isStopped(*rider)) fastest = std::max(fastest, attackSpeedOf(*rider, group.ZoneMult));
    }
    if (fastest == 0) return;
    group.Velocidad = fastest;
    group.VelExtra = 0;
    for (CyclistStatus* rider : riders) {
        if (liesOnGround(*rider)) continue;
        rider->Speed = fastest;
        rider->Esfuerzo = 1;
    }
}

}  // namespace

void setSpeeds(OnlineField& race) {
    constexpr int lastMetres = 300;
    auto first =
        std::ranges::find_if(race.cyclistStatus, [](const auto* rider) { return !hasFinished(*rider); });
    for (std::size_t number = race.finishedGroups.size(); number < race.groupData.size(); ++number) {
        GroupItem& group = race.groupData[number];
        const Riders riders(first, first + group.NumeroCiclistas);
        ride(race, riders, group);
        if (group.posLider > static_cast<float>(race.raceDistance() - lastMetres)) sprint(riders, group);
        first += group.NumeroCiclistas;
    }
}
