// What riding costs, and how long it can go on.

#include "online_field.h"

#include <algorithm>

namespace {

struct Cost {
    float effort;         // up to this one
    float condition;      // per km, of a rider who isn't tired
    float explosiveness;  // gained per km
};
constexpr Cost costs[] = {
    {0.5F, 0, 25}, {0.6F, 0.3F, 20}, {0.7F, 0.5F, 10}, {0.8F, 0.75F, 5}, {0.9F, 1, 2}, {1, 1.25F, -2},
};
constexpr Cost beyond = {0, 0, 0};  // in an attack, which is paid for at its start

const Cost& costOf(float effort) {
    const auto row = std::ranges::find_if(costs, [&](const Cost& cost) { return effort <= cost.effort; });
    return row == std::end(costs) ? beyond : *row;
}

float kmRidden(const CyclistStatus& rider) { return (rider.Position - rider.OldPosition) / 1000; }

}  // namespace

void actualizarCondicion(CyclistStatus& rider, bool canRecover) {
    constexpr float gainedPerKm = 1;
    constexpr float enoughToRide = 5;
    if (rider.OrderStatus == OnlineOrder::exhausted && canRecover) {
        rider.Condicion += gainedPerKm * kmRidden(rider);
        if (rider.Condicion < enoughToRide) return;
        rider.OrderStatus = OnlineOrder::inGroup;
        rider.EsfuerzoMaximo = 1;
        return;
    }
    rider.Condicion -= costOf(rider.Esfuerzo).condition * rider.MultFatiga * kmRidden(rider);
    if (rider.Condicion > 0) return;
    rider.Condicion = 0;
    // Whoever lies on the ground or is hurt stays so.
    if (!isStopped(rider)) rider.OrderStatus = OnlineOrder::exhausted;
}

void actualizarExplosividad(CyclistStatus& rider) {
    if (rider.Explosividad >= 100) return;
    const float change = costOf(rider.Esfuerzo).explosiveness * kmRidden(rider);
    rider.Explosividad = std::clamp(rider.Explosividad + change, 0.F, 100.F);
}

int estimacionEsfuerzo(const OnlineField& race, const CyclistStatus& rider) {
    const float km = (static_cast<float>(race.raceData.size()) * 500 - rider.Position) / 1000;
    const float lasting = rider.Condicion / (km * rider.MultFatiga);
    int effort = 50;
    for (const Cost& cost : costs) {
        if (cost.condition > 0 && lasting > cost.condition) effort += 10;
    }
    return effort;
}
