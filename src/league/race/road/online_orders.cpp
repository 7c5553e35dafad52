#include "online_orders.h"

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <ranges>
#include <span>
#include <vector>

using namespace OnlineOrder;

namespace {

// Efforts that nobody else has: they tell who chases.
constexpr float chasing = 0.89F;
constexpr float chasingHard = 0.99F;

bool isChasing(const CyclistStatus& rider) {
    return isComputer(rider) && rider.OrderStatus == pull &&
           (rider.EsfuerzoTirar == chasing || rider.EsfuerzoTirar == chasingHard);
}

/// Whether the rider can be given an order while he does one of `codes`. Who has no strength left shows it
/// now.
bool isFree(CyclistStatus& rider, std::initializer_list<int> codes) {
    if (isStopped(rider)) return false;
    if (rider.Condicion <= 0) {
        rider.OrderStatus = exhausted;
        return false;
    }
    return std::ranges::find(codes, rider.OrderStatus) != codes.end();
}

bool canComeBack(const OnlineField& race, const CyclistStatus& rider) {
    constexpr int furthest = 300;  // s behind
    const int largest = race.largestGroup();
    return rider.OrderStatus == inGroup && largest > 0 && rider.Group > largest &&
           race.groupOf(rider).TiempoGrupoLiderSecs - race.groupData[largest - 1].TiempoGrupoLiderSecs <=
               furthest;
}

/// Most of those whom his attack left behind ride with him again.
bool isCaught(const CyclistStatus& rider) {
    const auto here = std::ranges::count(rider.leftBehind, rider.Group, &CyclistStatus::Group);
    return here > 0 && 2 * here >= std::ssize(rider.leftBehind);
}

bool keepGap(const OnlineField& race, CyclistStatus& rider, int gap) {
    if (!isFree(rider, {inGroup, pull, pullWaits, echelon, echelonWaits, joinBreaks}) ||
        isAtHead(race, rider)) {
        return false;
    }
    rider.tiempoTiro = gap;
    rider.OrderStatus = hold;
    return true;
}

}  // namespace

bool CyclistCancel(CyclistStatus& rider) {
    if (isStopped(rider) || rider.OrderStatus == attackAway || rider.OrderStatus == answerAway) return false;
    rider.OrderStatus = inGroup;
    rider.Esfuerzo = idleEffort;
    return true;
}

bool CyclistAvailableToTirar(CyclistStatus& rider, int esfuerzo) {
    if (!isFree(rider, {inGroup, pull, pullWaits, echelon, echelonWaits})) return false;
    rider.OrderStatus = pull;
    rider.EsfuerzoTirar = static_cast<float>(esfuerzo) / 100;
    rider.restsOnceCaught = false;
    rider.EsfuerzoMaximo = std::max(rider.EsfuerzoMaximo, rider.EsfuerzoTirar);
    return true;
}

bool CyclistAvailableToAbanico(CyclistStatus& rider) {
    if (!isFree(rider, echelonsFrom)) return false;
    rider.OrderStatus = echelon;
    rider.EsfuerzoTirar = 1;
    rider.EsfuerzoMaximo = 0.99F;
    return true;
}

bool CyclistAvailableToEscapadas(CyclistStatus& rider) {
    if (!isFree(rider, {inGroup, pull, pullWaits, echelon, echelonWaits, hold})) {
        return false;
    }
    rider.OrderStatus = joinBreaks;
    return true;
}

bool CyclistEscapadas(CyclistStatus& rider) {
    if (!isFree(rider, {rider.OrderStatus})) return false;
    rider.OrderStatus = joinBreaks;
    return true;
}

bool CyclistAvailableToAnswer(CyclistStatus& rider) {
    constexpr float explosiveness = 40;
    if (!isFree(rider, answersFrom) || rider.Explosividad < explosiveness) return false;
    rider.OrderStatus = answer;
    return true;
}

bool CyclistEsfuerzoMax(const OnlineField& race, CyclistStatus& rider, int esfuerzoMax) {
    if (isStopped(rider)) return false;
    const float before = rider.EsfuerzoMaximo;
    const float most = static_cast<float>(esfuerzoMax) / 100;
    const bool isInEchelon = rider.OrderStatus == echelon || rider.OrderStatus == echelonWaits;
    const bool pulls = rider.OrderStatus == pull || rider.OrderStatus == pullWaits;
    rider.EsfuerzoMaximo = isInEchelon ? 1 : pulls ? std::max(most, rider.EsfuerzoTirar) : most;
    if (most > before && canComeBack(race, rider)) {
        constexpr float hardest = 0.9F;
        rider.OrderStatus = pull;
        rider.EsfuerzoTirar = std::min(most, hardest);
        rider.restsOnceCaught = true;
        rider.leftBehind.clear();
    }
    return true;
}

bool CyclistAvailableToMantener(const OnlineField& race, CyclistStatus& rider) {
    return keepGap(race, rider, race.groupOf(rider).TiempoGrupoLiderSecs);
}

bool CyclistAvailableToMantenerOrden(const OnlineField& race, CyclistStatus& rider, int tiempo) {
    return keepGap(race, rider, 60 * tiempo);
}

bool isAtHead(const OnlineField& race, const CyclistStatus& rider) {
    return rider.Group == std::ssize(race.finishedGroups) + 1;
}

void restWhoIsCaught(OnlineField& race) {
    const int largest = race.largestGroup();
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (!rider->restsOnceCaught || rider->OrderStatus == pullWaits) continue;
        const bool isPulling = rider->OrderStatus == pull;
        if (isPulling && rider->Group != largest && !isCaught(*rider)) continue;
        if (isPulling) rider->OrderStatus = inGroup;
        rider->restsOnceCaught = false;
    }
}

void chase(CyclistStatus& rider, float effort) {
    rider.OrderStatus = pull;
    rider.EsfuerzoTirar = effort;
    rider.restsOnceCaught = false;
}

float chaseEffort(const OnlineField& race, float metres) {
    constexpr int lastKm = 20'000;  // m
    return metres > static_cast<float>(race.raceDistance() - lastKm) ? chasingHard : chasing;
}

namespace {

/// The users' first riders, and the bunch that would have to bring them back.
struct Hunt {
    int ahead = 0, bunch = 0;  ///< groups
    bool isWorthIt = false;
    bool isUrgent = false;
};

Hunt findHunt(const OnlineField& race) {
    constexpr int farAhead = 300;  // s; until then they may go
    const auto first = std::ranges::find_if(race.cyclistStatus, [](const CyclistStatus* rider) {
        return !hasFinished(*rider) && !isComputer(*rider);
    });
    if (first == race.cyclistStatus.end()) return {};
    const std::span groups = race.groupData;
    const int ahead = (*first)->Group;
    const auto behind = groups.subspan(ahead);
    if (behind.empty()) return {.ahead = ahead};
    const auto bunch = std::ranges::max_element(behind, {}, &GroupItem::NumeroCiclistas);
    const bool isBunchAhead = groups[ahead - 1].NumeroCiclistas > bunch->NumeroCiclistas;
    if (isBunchAhead) return {.ahead = ahead};
    const int gap = bunch->TiempoGrupoLiderSecs - groups[ahead - 1].TiempoGrupoLiderSecs;
    const float kmLeft = (static_cast<float>(race.raceDistance()) - (*first)->Position) / 1000;
    // Whoever is away tires: the longer he still has to ride, the more a km wins back.
    const float wonBack = kmLeft / 50;  // s a km, by a bunch that rides as hard as it can
    const bool isUrgent = static_cast<float>(gap) > wonBack * kmLeft;
    return {.ahead = ahead,
            .bunch = ahead + 1 + static_cast<int>(bunch - behind.begin()),
            .isWorthIt = isUrgent || gap > farAhead,
            .isUrgent = isUrgent};
}

}  // namespace

void lookWhomToChase(OnlineField& race, int budget, int cyclist) {
    if (race.attack) return;  // nobody has got away yet, or been caught
    const Hunt hunt = findHunt(race);
    const auto effortAt = [&](float metres) {
        return hunt.isUrgent ? chasingHard : chaseEffort(race, metres);
    };
    const CyclistStatus* ordered = nullptr;
    std::vector<CyclistStatus*> chasers;
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (hasFinished(*rider)) continue;
        if (!ordered || rider->Codigo == cyclist) ordered = rider;
        if (rider->Group <= hunt.ahead) {
            if (!isChasing(*rider)) continue;
            rider->OrderStatus = inGroup;
            budget = 0;  // somebody has caught up
        } else if (isChasing(*rider)) {
            rider->EsfuerzoTirar = effortAt(rider->Position);
        } else if (hunt.isWorthIt && rider->Group == hunt.bunch && isComputer(*rider) && !isStopped(*rider)) {
            chasers.push_back(rider);
        }
    }
    // The ablest go to the front: behind weaker ones the bunch is no faster than a good rider alone.
    std::ranges::stable_sort(chasers, std::greater(), [&](const CyclistStatus* rider) {
        return rider->MultAtributos[race.groupOf(*rider).ZoneMult];
    });
    for (CyclistStatus* rider : chasers | std::views::take(budget))
        chase(*rider, effortAt(ordered->Position));
}
