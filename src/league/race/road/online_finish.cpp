// Riders move on, get up again, and arrive.

#include "online_field.h"
#include "random.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr float pullersGain = 0.1F;  // m a tick, so that pullers stay in front

/// Whoever will be furthest at the end of this tick.
const CyclistStatus* headIn(const OnlineField& race, int seconds, float& metres) {
    const CyclistStatus* head = nullptr;
    metres = 0;
    for (const CyclistStatus* rider : race.cyclistStatus) {
        if (hasFinished(*rider) || rider->OrderStatus == OnlineOrder::abandoned) continue;
        const float reached = rider->Position + rider->Speed * static_cast<float>(seconds) +
                              (isPulling(*rider) ? pullersGain : 0);
        if (head && reached <= metres) continue;
        head = rider;
        metres = reached;
    }
    return head;
}

/// Nobody changes his strategy in the last 10 km, and everybody has time to watch them. Tells whether they
/// begin now.
bool enterLastKm(OnlineField& race, float metres) {
    constexpr int points = 20;
    if (race.Last10k || metres < 500 * static_cast<float>(race.raceData.size() - points)) return false;
    race.Last10k = true;
    for (RunnerUser& user : race.ataquesPorUsuario) user.EstrategiaEditada = true;
    race.clock.raceCurrentSpeed = std::min(race.clock.raceCurrentSpeed, finaleSpeed);
    race.clock.raceNominalSpeed = finaleSpeed;
    return true;
}

/// A group arrives together, in the time of its first rider. They are parked behind the line, where each
/// group stays ahead of the next.
void finish(OnlineField& race, int group, float time) {
    GroupItem& finished = race.finishedGroups.emplace_back(race.groupData[group - 1]);
    const int number = static_cast<int>(race.finishedGroups.size());
    const float first = race.cyclistClas.empty() ? time : race.cyclistClas.front()->TotalTime;
    finished.Finished = true;
    finished.TiempoGrupoLiderSecs = static_cast<int>(time - first);
    finished.NumeroCiclistas = 0;
    finished.posLider = static_cast<float>(race.raceDistance());
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (rider->Group != group || hasFinished(*rider) || rider->OrderStatus == OnlineOrder::abandoned)
            continue;
        ++finished.NumeroCiclistas;
        rider->Group = number;
        rider->Position = static_cast<float>(race.raceDistance() + 3000 - 20 * number);
        rider->TotalTime = time;
        rider->OrderStatus = OnlineOrder::finished;
        race.cyclistClas.push_back(rider);
    }
}

void markFirstThree(OnlineField& race) {
    constexpr std::array codes = {OnlineOrder::first, OnlineOrder::second, OnlineOrder::third};
    for (std::size_t place = 0; place < std::min(codes.size(), race.cyclistClas.size()); ++place) {
        race.cyclistClas[place]->OrderStatus = codes[place];
    }
}

/// What a rider has in a sprint, with the team-mates who launch him: the first counts most.
float sprintOf(const OnlineField& race, const CyclistStatus& rider) {
    float sprint = rider.MultSprint;
    float weight = 4;
    for (const CyclistStatus* mate : race.cyclistClas) {
        if (mate->CodigoEquipo != rider.CodigoEquipo || !mate->LanzarSprint || mate->DisputarEtapa) continue;
        sprint += weight * std::max(0.F, mate->MultLanzador - 50) / 50;
        if (--weight < 2) break;
    }
    return sprint;
}

/// Those who want the stage sprint for it; the others let them go first.
void sprintForTheStage(OnlineField& race) {
    std::vector<std::tuple<bool, float, CyclistStatus*>> order;
    for (CyclistStatus* rider : race.cyclistClas) {
        const float sprint = rider->DisputarEtapa ? sprintOf(race, *rider) : rider->MultSprint;
        order.emplace_back(rider->DisputarEtapa, sprint, rider);
    }
    std::ranges::stable_sort(order, [](const auto& one, const auto& other) {
        return std::tie(std::get<0>(one), std::get<1>(one)) >
               std::tie(std::get<0>(other), std::get<1>(other));
    });
    std::ranges::transform(order, race.cyclistClas.begin(),
                           [](const auto& place) { return std::get<2>(place); });
}

void arriveFirst(OnlineField& race, const CyclistStatus& head) {
    race.firstFinished = true;
    race.passingTimes.pass(race.raceDistance(), static_cast<int>(head.TotalTime));
    finish(race, head.Group, head.TotalTime);
    sprintForTheStage(race);
    markFirstThree(race);
    race.onSpecialWinner(race.cyclistClas.front()->Codigo, race.raceData.last().TipoPunto);
}

/// Back to what he did before he fell, unless that was a part of an attack; the injured ride on as they can
/// or give up.
void getUp(OnlineField& race, CyclistStatus& rider) {
    using namespace OnlineOrder;
    if (!rider.lesion) {
        constexpr std::array lasting = {inGroup, pull, echelon, joinBreaks, hold, exhausted};
        rider.OrderStatus =
            std::ranges::find(lasting, rider.KMCaida) != lasting.end() ? rider.KMCaida : inGroup;
    } else if (race.chance.between(0, 2) > 0) {
        rider.OrderStatus = hurt;
    } else {
        rider.OrderStatus = abandoned;
        rider.EsfuerzoMaximo = rider.Esfuerzo = rider.EsfuerzoTirar = rider.Position = rider.Speed = 0;
    }
}

/// Alone in front, computer riders who got their strength back would win.
bool canRecover(const CyclistStatus& rider, int largestGroup) {
    return !isComputer(rider) || rider.Group >= largestGroup;
}

void move(OnlineField& race, CyclistStatus& rider, int seconds) {
    actualizarExplosividad(rider);
    rider.OldPosition = rider.Position;
    rider.Position += rider.Speed * static_cast<float>(seconds) + (isPulling(rider) ? pullersGain : 0);
    rider.TotalTime += static_cast<float>(seconds);
    rider.TiroActivo = false;
    if (rider.OrderStatus != OnlineOrder::fallen) return;
    rider.segundosCaida -= seconds;
    if (rider.segundosCaida < 1) getUp(race, rider);
}

}  // namespace

void advance(OnlineField& race, int seconds) {
    float metres = 0;
    const CyclistStatus* head = headIn(race, seconds, metres);
    if (head && enterLastKm(race, metres)) {
        seconds = std::min(seconds, race.clock.raceNominalSpeed);
        head = headIn(race, seconds, metres);
    }
    race.time += seconds;
    if (!head) return;
    const int largest = race.largestGroup();
    const float line = static_cast<float>(race.raceDistance());
    if (!race.firstFinished && metres >= line) arriveFirst(race, *head);
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (hasFinished(*rider) || rider->OrderStatus == OnlineOrder::abandoned) continue;
        actualizarCondicion(*rider, canRecover(*rider, largest));
        move(race, *rider, seconds);
        if (rider->Position < line || rider->OrderStatus == OnlineOrder::abandoned) continue;
        finish(race, rider->Group, rider->TotalTime);
        markFirstThree(race);
    }
}
