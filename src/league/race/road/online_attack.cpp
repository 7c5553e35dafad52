// An attack, from the order until those who got away ride on by themselves.

#include "bunch.h"
#include "log.h"
#include "online_orders.h"
#include "random.h"
#include "slopes.h"

#include <algorithm>

using namespace OnlineOrder;

namespace {

constexpr float forAttack = 50;  // explosiveness that it takes, and costs
constexpr float forAnswer = 40;

/// Of who has attacked and got away. Chasers have other efforts: by theirs they are told to rest.
constexpr float breakEffort = 0.9F;

// s of the race, since the order
constexpr int resolved = 5;  // until then the race goes by slowly, so that everybody can answer
constexpr int ended = 20;

struct Pending {
    Code riding, waits;
};
constexpr Pending pending[] = {{inGroup, inGroupWaits},
                               {OnlineOrder::pull, pullWaits},
                               {echelon, echelonWaits},
                               {OnlineOrder::hold, holdWaits}};

void wait(CyclistStatus& rider) {
    const auto code = std::ranges::find(pending, rider.OrderStatus, &Pending::riding);
    if (code != std::end(pending)) rider.OrderStatus = code->waits;
}
void waitNoMore(CyclistStatus& rider) {
    const auto code = std::ranges::find(pending, rider.OrderStatus, &Pending::waits);
    if (code != std::end(pending)) rider.OrderStatus = code->riding;
}

/// Near the finish the computer's riders answer each attack with attacks of their own, or chase.
void stirComputerTeams(OnlineField& race) {
    constexpr int lastKm = 40'000;  // m
    int attackers = race.chance.between(0, 9);
    const bool mayPull = race.chance.between(0, 9) > 0;
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (!isComputer(*rider) || isStopped(*rider)) continue;
        if (rider->Position <= static_cast<float>(race.raceDistance() - lastKm)) continue;
        const bool attacks = race.chance.between(0, 1) == 0;
        if (attacks && attackers > 0) {
            rider->OrderStatus = OnlineOrder::attack;
            --attackers;
        } else if (mayPull) {
            chase(*rider, chaseEffort(race, rider->Position));
        }
    }
}

bool isCandidate(const CyclistStatus& rider) {
    return rider.OrderStatus == OnlineOrder::attack || rider.OrderStatus == answer ||
           rider.OrderStatus == joinBreaksWaits;
}

/// The more riders of a team want to go, the fewer of them find the right moment.
bool findsTheMoment(OnlineField& race, const CyclistStatus& rider, int mates) {
    constexpr std::array share = {100, 75, 50, 25};  // percent, for 1, 2, 3 and more riders of a team
    const float luck = 0.15F * static_cast<float>(race.chance.between(0, 100));
    return static_cast<int>(rider.ColocAmbicion + luck) >= 100 - share[std::min(mates, 4) - 1];
}

void resolve(OnlineField& race, OnlineAttack& attack) {
    std::vector<CyclistStatus*> potentialTempGroup;
    for (CyclistStatus* rider : attack.mainTempGroup) {
        waitNoMore(*rider);
        if (isCandidate(*rider) && rider->Group == attack.attackingMan->Group)
            potentialTempGroup.push_back(rider);
    }
    std::ranges::stable_sort(potentialTempGroup, {}, &CyclistStatus::OrderStatus);
    for (CyclistStatus* rider : potentialTempGroup) {
        const auto mates =
            std::ranges::count(potentialTempGroup, rider->CodigoEquipo, &CyclistStatus::CodigoEquipo);
        if (rider->OrderStatus == OnlineOrder::attack ||
            findsTheMoment(race, *rider, static_cast<int>(mates))) {
            attack.escapedTempGroup.push_back(rider);
        }
    }
    const float front = race.groupOf(*attack.attackingMan).posLider;
    for (CyclistStatus* rider : attack.escapedTempGroup) {
        rider->Explosividad = std::max(0.F, rider->Explosividad - forAttack);
        rider->Position = front + 10;
        rider->OrderStatus = rider->OrderStatus == OnlineOrder::attack ? attackAway
                             : rider->OrderStatus == answer            ? answerAway
                                                                       : joinBreaksAway;
    }
    for (CyclistStatus* rider : attack.mainTempGroup) {
        if (rider->OrderStatus == answer) rider->OrderStatus = inGroup;
        if (rider->OrderStatus == joinBreaksWaits) rider->OrderStatus = OnlineOrder::joinBreaks;
    }
}

/// The first attacker sets the speed; who could nearly ride it alone stays with him.
void rideAway(const OnlineField& race, const OnlineAttack& attack) {
    const CyclistStatus& first = *attack.escapedTempGroup.front();
    const int zone = race.groupData[first.Group - 1].ZoneMult;
    const float attackSpeed = attackSpeedOf(first, zone);
    for (CyclistStatus* rider : attack.escapedTempGroup) {
        if (!isAway(*rider)) continue;
        const float own = attackSpeedOf(*rider, zone);
        const bool staysWithHim = 0.9F * attackSpeed <= own;
        rider->Speed = staysWithHim ? attackSpeed : own;
        rider->Esfuerzo = staysWithHim ? attackSpeed / own : 1;
    }
}

void end(OnlineField& race) {
    const OnlineAttack attack = std::move(*race.attack);
    race.attack.reset();
    std::vector<const CyclistStatus*> leftBehind;
    std::ranges::copy_if(attack.mainTempGroup, std::back_inserter(leftBehind),
                         [](const CyclistStatus* rider) { return !isAway(*rider); });
    for (CyclistStatus* rider : attack.escapedTempGroup) {
        if (!isAway(*rider)) continue;
        const bool hasAttacked = rider->OrderStatus == attackAway;
        const bool goesWithOthers = rider->OrderStatus == joinBreaksAway;
        rider->OrderStatus = hasAttacked      ? OnlineOrder::pull
                             : goesWithOthers ? OnlineOrder::joinBreaks
                                              : inGroup;
        rider->EsfuerzoTirar = hasAttacked ? breakEffort : idleEffort;
        rider->restsOnceCaught = hasAttacked;
        rider->leftBehind = leftBehind;
    }
    if (attack.tirarDespues)
        CyclistAvailableToTirar(*attack.attackingMan, estimacionEsfuerzo(race, *attack.attackingMan));
}

/// The timed order that planned an attack of the rider where he is now.
AccionItem* plannedAttack(CyclistStatus& rider) {
    const float km = rider.Position / 1000;
    const auto order = std::ranges::find_if(rider.acciones, [&](const AccionItem& planned) {
        return planned.Orden == TimedOrder::attack && static_cast<float>(planned.KmInicio) <= km &&
               km <= static_cast<float>(planned.KmFin);
    });
    return order == rider.acciones.end() ? nullptr : &*order;
}

/// Uses up one of the order's attempts. Tells whether it was the last one.
bool useAttempt(CyclistStatus& rider, AccionItem& order) {
    const int attempts = order.ParametroOrden.section('!', 0, 0).toInt();
    if (attempts <= 1) {
        rider.acciones.erase(rider.acciones.begin() + (&order - rider.acciones.data()));
        return true;
    }
    order.ParametroOrden = QString::number(attempts - 1) + '!' + order.ParametroOrden.section('!', 1);
    return false;
}

}  // namespace

float attackSpeedOf(const CyclistStatus& rider, int zone) {
    return classSpeed(rider.MultAtributos[zone] / 100, zone) +
           static_cast<float>(WearReductionGroup[zone]) * 0.125F * (rider.ExplosividadAtributo + 50) / 100;
}

bool CyclistAvailableToEscape(OnlineField& race, int cyclist, int equipoID, bool estrategia,
                              bool tirarDespues) {
    CyclistStatus* attacker = race.rider(cyclist);
    if (race.attack || !attacker || isStopped(*attacker)) return false;
    if (attacker->Condicion <= 0) {
        attacker->OrderStatus = exhausted;
        return false;
    }
    const bool isFree =
        std::ranges::find(pending, attacker->OrderStatus, &Pending::riding) != std::end(pending);
    if (!isFree || attacker->Explosividad < forAttack) return false;
    RunnerUser* user = race.user(equipoID);
    if (!isComputer(*attacker) && (!user || user->UsedTokens <= 0)) return false;
    AccionItem* planned = estrategia ? plannedAttack(*attacker) : nullptr;
    if (estrategia && !planned) return false;

    Log::write(QString("Group %1: rider %2 is ordered to attack").arg(attacker->Group).arg(cyclist));
    if (user) --user->UsedTokens;
    OnlineAttack& attack = race.attack.emplace();
    attack.attackingMan = attacker;
    attack.tirarDespues = planned && useAttempt(*attacker, *planned) && tirarDespues;
    const bool isOver = race.clock.raceNominalSpeed == lastSpeed;  // and everybody waits for the result
    if (!isOver) race.clock.slowDown(resolved);
    attacker->OrderStatus = OnlineOrder::attack;
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (rider->Group != attacker->Group || hasFinished(*rider)) continue;
        if (rider->Explosividad > forAnswer) wait(*rider);
    }
    stirComputerTeams(race);
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (rider->Group != attacker->Group || hasFinished(*rider)) continue;
        attack.mainTempGroup.push_back(rider);
        if (rider->OrderStatus == OnlineOrder::joinBreaks) rider->OrderStatus = joinBreaksWaits;
    }
    return true;
}

void CalculateAttack(OnlineField& race) {
    if (!race.attack) return;
    OnlineAttack& attack = *race.attack;
    ++attack.second;
    if (attack.second == resolved) resolve(race, attack);
    if (attack.second < resolved) return;
    if (attack.escapedTempGroup.empty() || attack.second == ended) {
        end(race);
    } else {
        rideAway(race, attack);
    }
}
