// Who rides with whom, and who falls.

#include "log.h"
#include "numbers.h"
#include "online_field.h"
#include "online_orders.h"
#include "random.h"
#include "slopes.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr float distanciaEntreGrupos = 15;  // m

/// Goes to and fro between the lanes 1 and 9, from rider to rider.
class Lanes {
public:
    explicit Lanes(Random& chance) : lane_(chance.between(1, 9)) {}
    int next() {
        const int lane = lane_;
        if (lane_ + step_ < 1 || lane_ + step_ > 9) step_ = -step_;
        lane_ += step_;
        return lane;
    }

private:
    int lane_;
    int step_ = 1;
};

void fall(OnlineField& race, CyclistStatus& rider) {
    constexpr int hurtByFall = 10;  // percent
    rider.KMCaida = rider.OrderStatus;
    rider.OrderStatus = OnlineOrder::fallen;
    rider.lesion |=
        race.chance.between(1, 100) <= hurtByFall && race.chance.between(1, 100) <= rider.PropLesion;
}

bool canFall(const CyclistStatus& rider) { return rider.OrderStatus <= OnlineOrder::exhausted; }

/// Carries out an order whose time has come, if the rider can take it.
bool take(OnlineField& race, CyclistStatus& rider, const AccionItem& order, int& behindFall) {
    const int parameter = order.ParametroOrden.toInt();
    switch (order.Orden) {
        case TimedOrder::end:
            return CyclistCancel(rider);
        case TimedOrder::attack:
            return CyclistAvailableToEscape(race, rider.Codigo, rider.CodigoEquipo, false, false);
        case TimedOrder::pull:
            return CyclistAvailableToTirar(rider, parameter);
        case TimedOrder::echelon:
            return CyclistAvailableToAbanico(rider);
        case TimedOrder::joinBreaks: {
            const bool onlyAtHead = parameter == 1;
            return (onlyAtHead && !isAtHead(race, rider)) || CyclistAvailableToEscapadas(rider);
        }
        case TimedOrder::hold:
            return CyclistAvailableToMantenerOrden(race, rider, parameter);
        case TimedOrder::crash:
            fall(race, rider);
            behindFall = std::max(0, race.chance.between(-15, 9));
            Log::write(QString("Rider %1 has fallen and may bring down %2 behind him")
                           .arg(rider.Codigo)
                           .arg(behindFall));
            return true;
        default:
            return false;
    }
}

/// An order is due until its last kilometre is over; falls and the ends of orders are never too late.
bool isDue(const AccionItem& order, int km) {
    const bool isLasting = order.Orden == TimedOrder::end || order.Orden == TimedOrder::crash;
    return order.KmInicio <= km && (isLasting || km <= std::max(order.KmInicio, order.KmFin));
}

/// Riders who pull close the gaps before them; those behind them move up as far.
class Pulling {
public:
    void openGroup(const CyclistStatus& leader) {
        head_ = leader.Position;
        closed_ = 0;
    }
    /// `gap` in metres is the one behind the rider.
    void place(CyclistStatus& rider, GroupItem& group, bool isLeader, float gap) {
        if (isPulling(rider) && !rider.Descuelgue) {
            ++group.NumeroTiradores;
            if (!isLeader) closed_ += gap;
            rider.Position = head_;
            rider.PotencialTiro = static_cast<int>(
                Numbers::roundHalfEven(rider.EsfuerzoTirar * rider.MultAtributos[group.ZoneMult]));
        } else {
            rider.Position += closed_;
            rider.Descuelgue = false;
            rider.PotencialTiro = 0;
        }
    }

private:
    float head_ = 0;    // m
    float closed_ = 0;  // m
};

GroupItem openGroup(OnlineField& race, const CyclistStatus& leader) {
    GroupItem group;
    const int metres = static_cast<int>(leader.Position);
    group.Pendiente = race.raceData[std::min<int>(metres / 500, std::ssize(race.raceData) - 1)].Pendiente;
    group.ZoneMult = slopeClass(group.Pendiente);
    group.posLider = leader.Position;
    group.HasGivenUp = leader.OrderStatus == OnlineOrder::abandoned;
    const bool isHead = race.groupData.empty();
    if (isHead) race.passingTimes.pass(metres, race.time);
    group.TiempoGrupoLiderSecs = isHead ? 0 : race.passingTimes.gap(metres, race.time);
    return group;
}

}  // namespace

void takeTimedOrders(OnlineField& race) {
    int behindFall = 0;  // riders whom the last fall still brings down
    int group = 0;
    for (CyclistStatus* rider : race.cyclistStatus) {
        if (hasFinished(*rider)) continue;
        if (rider->Group != group) behindFall = 0;
        group = rider->Group;
        if (behindFall > 0) {
            if (!canFall(*rider)) continue;
            fall(race, *rider);
            rider->segundosCaida = race.chance.between(25, 89);
            --behindFall;
            continue;
        }
        if (isStopped(*rider)) continue;
        const int km = static_cast<int>(rider->Position) / 1000;
        auto& orders = rider->acciones;
        for (std::size_t i = 0; i < orders.size();
             ++i) {  // the one behind an order taken waits for the next tick
            if (isDue(orders[i], km) && take(race, *rider, orders[i], behindFall)) {
                orders.erase(orders.begin() + static_cast<std::ptrdiff_t>(i));
            }
        }
    }
}

void formGroups(OnlineField& race) {
    std::vector<CyclistStatus*>& riders = race.cyclistStatus;
    std::ranges::stable_sort(riders, std::greater(), &CyclistStatus::Position);
    race.groupData = race.finishedGroups;
    Lanes lanes(race.chance);
    Pulling pulling;
    float ahead = 0;  // m, where the last rider was
    for (std::size_t i = 0; i < riders.size(); ++i) {
        CyclistStatus& rider = *riders[i];
        if (hasFinished(rider)) continue;
        rider.Offset = lanes.next();
        const bool isLeader = race.groupData.size() == race.finishedGroups.size() ||
                              rider.Position < ahead - distanciaEntreGrupos;
        ahead = rider.Position;
        if (isLeader) {
            race.groupData.push_back(openGroup(race, rider));
            pulling.openGroup(rider);
        }
        GroupItem& group = race.groupData.back();
        ++group.NumeroCiclistas;
        rider.Group = static_cast<int>(race.groupData.size());
        pulling.place(rider, group, isLeader, i + 1 < riders.size() ? ahead - riders[i + 1]->Position : 0);
    }
    std::ranges::stable_sort(riders, [](const CyclistStatus* one, const CyclistStatus* other) {
        return std::tuple(one->Group, -one->PotencialTiro, -one->Position) <
               std::tuple(other->Group, -other->PotencialTiro, -other->Position);
    });
}
