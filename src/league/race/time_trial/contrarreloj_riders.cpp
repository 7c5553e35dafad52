// What riders can do in a time trial of the league.

#include "contrarreloj_instance.h"
#include "online_field.h"
#include "random.h"
#include "runner_answers.h"

#include <algorithm>

namespace {

struct Road {
    int steepest;     // percent, up to this slope
    float speed;      // m/s of a rider with 100 points
    float perPoint;   // m/s that four points are worth
    float perEffort;  // m/s lost with a tenth less effort, times four
    int ability;      // its place in `MultAtributos`
};
// The rows must rise by `steepest`, since the first that fits is taken: 4 percent gets the row up
// to 5. The last row is there so that the steepest climbs find one too.
constexpr Road roads[] = {
    {-6, 18.75F, 0.5F, 3, 0},   {-2, 17.5F, 0.47F, 3, 1},     {1, 14, 0.37F, 4, 2},
    {3, 10.5F, 0.28F, 3.2F, 3}, {5, 8, 0.21F, 2.4F, 3},       {10, 5.5F, 0.15F, 2.4F, 4},
    {15, 3.25F, 0.09F, 1, 5},   {1000, 2.5F, 0.07F, 0.8F, 5},
};

/// Morale and form make up to 15 percent.
float factorOf(int value) { return static_cast<float>(value * 15 / 100 + 85) / 100; }

// The order has to match `Road::ability`, from steep descents to steep climbs. The weights of each
// sum add up to 1, so a rider with 80 in everything has 80 on every road.
std::array<float, 6> abilities(const CyclistData& of) {
    return {0.3F * of.Contrareloj + 0.5F * of.Descenso + 0.2F * of.Explosividad,
            0.4F * of.Contrareloj + 0.2F * of.Descenso + 0.2F * of.Llano + 0.2F * of.Explosividad,
            0.6F * of.Contrareloj + 0.3F * of.Llano + 0.1F * of.Explosividad,
            0.6F * of.Contrareloj + 0.2F * of.Llano + 0.1F * of.Resistencia + 0.1F * of.MediaMontana,
            0.4F * of.Contrareloj + 0.2F * of.AltaMontana + 0.1F * of.MediaMontana + 0.1F * of.Resistencia +
                0.2F * of.Explosividad,
            0.3F * of.Contrareloj + 0.5F * of.AltaMontana + 0.1F * of.Resistencia + 0.1F * of.Explosividad};
}

}  // namespace

ContrarrelojInstance::CyclistStatus preparedTrialRider(const CyclistData& data, int dia, Random& chance) {
    ContrarrelojInstance::CyclistStatus rider;
    rider.Codigo = data.Codigo;
    rider.CodigoEquipo = data.Equipo;
    rider.Position = static_cast<float>(chance.real(0, 4));
    rider.Condicion = data.Condicion;
    const int tiredness = valueOfDay(data.Fatiga, dia);
    // A tiredness of 20 gives 0.9 and 29 gives 0.855; from 30 on it stays at 0.85.
    rider.MultFatiga = tiredness <= 29 ? 1 - static_cast<float>(tiredness) / 200 : 0.85F;
    rider.MultAtributos = abilities(data);
    // Morale 80 gives 0.97 and form 50 gives 0.92, cut to whole percents. With a tiredness of 20
    // the product is about 0.8, so an ability of 80 counts as 64 today.
    const float today = factorOf(data.Moral) * rider.MultFatiga * factorOf(valueOfDay(data.Forma, dia));
    for (float& ability : rider.MultAtributos) ability *= today;
    return rider;
}

// Call it once after each move: every call takes the way from OldPosition to Position off the
// condition. Riders at the finish must stay out, as exhaustion would overwrite their OrderStatus.
void calculateSpeed(ContrarrelojInstance::CyclistStatus& rider) {
    const Road& road =
        *std::ranges::find_if(roads, [&](const Road& row) { return rider.pendiente <= row.steepest; });
    rider.Esfuerzo = rider.OrderStatus == OnlineOrder::exhausted ? 0.9F : 1;
    const float missing = road.perPoint * (100 - rider.MultAtributos[road.ability]);
    // On a flat road with an ability of 80, (56 - 7.4) / 4 makes 12.15 m/s. Exhausted, at an
    // effort of 0.9, the rider loses another 4 / 4 and has 11.15.
    rider.Speed = std::abs(4 * road.speed - 10 * road.perEffort * (1 - rider.Esfuerzo) - missing) / 4;

    const float perKm = rider.Esfuerzo < 1 ? 1 : 1.25F;
    rider.Condicion -= perKm * rider.MultFatiga * (rider.Position - rider.OldPosition) / 1000;
    if (rider.Condicion > 0) return;
    rider.Condicion = 0;
    // This slows the rider from the next call on, which reads the status to set the effort.
    rider.OrderStatus = OnlineOrder::exhausted;
}
