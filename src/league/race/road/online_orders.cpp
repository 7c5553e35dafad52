#include "online_orders.h"

#include <algorithm>
#include <initializer_list>

using namespace OnlineOrder;

namespace {

constexpr float chasing = 0.89F;
constexpr float chasingHard = 0.99F;

bool isChasing(const CyclistStatus& rider) {
    return isComputer(rider) && rider.OrderStatus == OnlineOrder::pull &&
           (rider.EsfuerzoTirar == chasing || rider.EsfuerzoTirar == chasingHard);
}

/// Whether the rider can be given an order while he does one of `codes`. Who has no strength left shows it
/// now.
bool isFree(CyclistStatus& rider, std::initializer_list<Code> codes) {
    if (isStopped(rider)) return false;
    if (rider.Condicion <= 0) {
        rider.OrderStatus = exhausted;
        return false;
    }
    return std::ranges::find(codes, rider.OrderStatus) != codes.end();
}

}  // namespace

bool rideOn(CyclistStatus& rider) {
    if (isStopped(rider) || rider.OrderStatus == attackAway || rider.OrderStatus == answerAway) return false;
    rider.OrderStatus = inGroup;
    rider.Esfuerzo = groupEffort;
    return true;
}

bool pull(CyclistStatus& rider, int esfuerzo) {
    if (!isFree(rider, {inGroup, OnlineOrder::pull, pullWaits, echelon, echelonWaits})) return false;
    rider.OrderStatus = OnlineOrder::pull;
    rider.EsfuerzoTirar = static_cast<float>(esfuerzo) / 100;
    rider.EsfuerzoMaximo = std::max(rider.EsfuerzoMaximo, rider.EsfuerzoTirar);
    return true;
}

bool formEchelon(CyclistStatus& rider) {
    if (!isFree(rider, {inGroup, OnlineOrder::pull, pullWaits, OnlineOrder::joinBreaks, OnlineOrder::hold})) {
        return false;
    }
    rider.OrderStatus = echelon;
    rider.EsfuerzoTirar = 1;
    rider.EsfuerzoMaximo = 0.99F;
    return true;
}

bool joinBreaks(CyclistStatus& rider) {
    if (!isFree(rider, {inGroup, OnlineOrder::pull, pullWaits, echelon, echelonWaits, OnlineOrder::hold})) {
        return false;
    }
    rider.OrderStatus = OnlineOrder::joinBreaks;
    return true;
}

bool answerAttack(CyclistStatus& rider) {
    constexpr float explosiveness = 40;
    if (!isFree(rider, {inGroupWaits, OnlineOrder::pull, echelon, OnlineOrder::hold}) ||
        rider.Explosividad < explosiveness) {
        return false;
    }
    rider.OrderStatus = answer;
    return true;
}

bool limitEffort(CyclistStatus& rider, int esfuerzoMax) {
    if (isStopped(rider)) return false;
    const float most = static_cast<float>(esfuerzoMax) / 100;
    const bool isInEchelon = rider.OrderStatus == echelon || rider.OrderStatus == echelonWaits;
    const bool pulls = rider.OrderStatus == OnlineOrder::pull || rider.OrderStatus == pullWaits;
    rider.EsfuerzoMaximo = isInEchelon ? 1 : pulls ? std::max(most, rider.EsfuerzoTirar) : most;
    return true;
}

bool hold(const OnlineField& race, CyclistStatus& rider, int gap) {
    if (!isFree(rider,
                {inGroup, OnlineOrder::pull, pullWaits, echelon, echelonWaits, OnlineOrder::joinBreaks}) ||
        isAtHead(race, rider)) {
        return false;
    }
    rider.tiempoTiro = gap;
    rider.OrderStatus = OnlineOrder::hold;
    return true;
}

bool isAtHead(const OnlineField& race, const CyclistStatus& rider) {
    return rider.Group == std::ssize(race.finishedGroups) + 1;
}

float chaseEffort(const OnlineField& race, float metres) {
    constexpr int lastKm = 20'000;  // m
    return metres > static_cast<float>(race.raceDistance() - lastKm) ? chasingHard : chasing;
}

void lookWhomToChase(OnlineField& race, int budget, int cyclist) {
    if (race.attack) return;       // nobody has got away yet, or been caught
    constexpr int farAhead = 300;  // s
    const auto isUsers = [](const CyclistStatus* rider) {
        return !hasFinished(*rider) && !isComputer(*rider);
    };
    const auto hunted = std::ranges::find_if(race.cyclistStatus, isUsers);
    if (hunted == race.cyclistStatus.end()) return;
    const std::size_t group = (*hunted)->Group;
    bool chase =
        group < race.groupData.size() && race.groupData[group].TiempoGrupoLiderSecs >
                                             race.groupData[group - 1].TiempoGrupoLiderSecs + farAhead;
    const CyclistStatus* ordered = nullptr;
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (hasFinished(*rider)) continue;
        if (!ordered || rider->Codigo == cyclist) ordered = rider;
        if (rider->Group <= (*hunted)->Group) {
            if (!isChasing(*rider)) continue;
            rider->OrderStatus = inGroup;
            chase = false;
        } else if (isChasing(*rider)) {
            rider->EsfuerzoTirar = chaseEffort(race, rider->Position);
        } else if (chase && budget > 0 && isComputer(*rider) && !isStopped(*rider) && !isAway(*rider)) {
            rider->OrderStatus = OnlineOrder::pull;
            rider->EsfuerzoTirar = chaseEffort(race, ordered->Position);
            --budget;
        }
    }
}
