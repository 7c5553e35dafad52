// A road stage before the start: what its riders can do today, who falls, and who wants to win.

#include "log.h"
#include "numbers.h"
#include "online_field.h"
#include "random.h"
#include "runner_answers.h"

#include <algorithm>

namespace {

/// What a team's material, mechanics and spirit make of its riders.
struct TeamFactors {
    // These values hold for a team that the multipliers don't list, because factorsOf then returns
    // an untouched TeamFactors.
    float material = 0.9F;
    float mechanics = 0.97F;
    float morale = 0.8F;
};

TeamFactors factorsOf(const CyclistData& rider, const QList<Multiplicador>& multipliers) {
    const auto team = std::ranges::find(multipliers, rider.Equipo, &Multiplicador::CodigoEquipo);
    if (team == multipliers.end()) return {};
    // This is in percent: a Moral of 50 without team terms gives 92.5, so 0.925. A Moral of 100
    // reaches the cap of 105 on its own, and the team's terms can't lift it further.
    const float morale = 80 + 0.25F * static_cast<float>(rider.Moral) + team->multFrente + team->multViaje;
    // Material below 0.8 counts as 0.9, the same as for an unlisted team, and mechanics can't fall
    // below 0.97.
    return {.material = team->multMaterial < 0.8F ? 0.9F : team->multMaterial,
            .mechanics = std::max(0.97F, team->multMecanica),
            .morale = morale >= 105 ? 1.05F : morale / 100};
}

// A form of 0 gives 0.8, 80 gives 1 and 100 gives 1.05.
float formFactor(int form) { return std::max(80.F, 80 + 0.25F * static_cast<float>(form)) / 100; }

float tirednessFactor(int tiredness) {
    // Tiredness costs nothing up to 50, then one percent a point: 60 gives 0.9, and from 70 on it
    // stays at 0.8.
    return tiredness <= 50 ? 1.F : std::max(80.F, 100 - static_cast<float>(tiredness - 50)) / 100;
}

/// What a rider can do on a road of each slope class.
std::array<float, 7> abilities(const CyclistData& of) {
    const float climbing = 0.1F * (of.Recuperacion + of.Resistencia + of.Regularidad);
    const float steep = 0.1F * of.MediaMontana + 0.6F * of.AltaMontana + climbing;
    // The index is the slope class, from descents at 0 to the steepest climbs at 5 and 6, which
    // share one value. Descenso counts in the first two only, AltaMontana from index 3 on.
    return {0.3F * of.Colocacion + 0.6F * of.Descenso + 0.1F * of.Explosividad,
            0.3F * of.Colocacion + 0.5F * of.Descenso + 0.2F * of.Llano,
            0.2F * of.Resistencia + 0.5F * of.Llano + 0.1F * of.Colocacion + 0.1F * of.Paves,
            0.3F * of.AltaMontana + 0.5F * of.Llano + 0.1F * of.Colocacion + 0.1F * of.Resistencia,
            0.2F * of.MediaMontana + 0.5F * of.AltaMontana + climbing,
            steep,
            steep};
}

}  // namespace

CyclistStatus preparedRider(const CyclistData& data, const QList<Multiplicador>& multipliers, int dia,
                            Random& chance) {
    CyclistStatus rider;
    rider.Codigo = data.Codigo;
    rider.CodigoEquipo = data.Equipo;
    rider.Position = static_cast<float>(chance.real(0, 4));
    rider.Condicion = data.Condicion;
    rider.ExplosividadAtributo = data.Explosividad;
    rider.ColocAmbicion = 0.15F * static_cast<float>(data.Ambicion) + 0.7F * data.Colocacion;
    // valueOfDay throws if the text has no value for the day, so one rider with too short a text
    // stops the whole preparation.
    rider.MultFatiga = tirednessFactor(valueOfDay(data.Fatiga, dia));
    rider.PropLesion = data.PropLesion;

    const TeamFactors team = factorsOf(data, multipliers);
    const float shape = formFactor(valueOfDay(data.Forma, dia)) * team.morale * rider.MultFatiga;
    // The 0.1 comes after the floor, so the factor is at least 0.9. With form and morale at 1.05
    // and the rest at 1 it is 1.1025 + 0.1 = 1.2025.
    const float today = std::max(0.8F, team.mechanics * (team.material * shape)) + 0.1F;
    rider.MultAtributos = abilities(data);
    for (float& ability : rider.MultAtributos) ability *= today;
    // These three come from the bare skills; today's factor changes only MultAtributos.
    rider.MultMontana = 0.5F * data.MediaMontana + 0.2F * data.Sprint + 0.3F * data.Explosividad;
    rider.MultSprint =
        0.1F * data.Llano + 0.2F * data.Colocacion + 0.5F * data.Sprint + 0.2F * data.Explosividad;
    rider.MultLanzador = 0.6F * data.Colocacion + 0.3F * data.Sprint + 0.1F * data.Explosividad;
    return rider;
}

// A fall needs two draws in a row: with a PropCaidas of 50, about 5 riders in 100 fall. The start
// and the last five points are left out, so a stage with fewer than seven points has no falls.
void planCrash(OnlineField& race, CyclistStatus& rider, const CyclistData& data) {
    constexpr int inDanger = 10;   // percent of the riders
    constexpr int hurtByFall = 5;  // percent of those who fall
    const auto percent = [&] { return race.chance.between(1, 100); };
    const int lastPoint = static_cast<int>(race.raceData.size()) - 6;
    if (percent() > inDanger || percent() > data.PropCaidas || lastPoint < 1) return;
    const float km = race.raceData[race.chance.between(1, lastPoint)].KM;
    Log::write("Rider " + QString::number(rider.Codigo) + " will fall at km " + Numbers::shortest(km));
    rider.segundosCaida = race.chance.between(25, 89);
    // Points lie half a kilometre apart, but orders start at whole ones, so km 12.5 becomes 12 and
    // 13.5 becomes 14.
    rider.acciones.push_back({.CodigoEquipo = rider.CodigoEquipo,
                              .CodigoCiclista = rider.Codigo,
                              .KmInicio = static_cast<int>(Numbers::roundHalfEven(km)),
                              .Orden = TimedOrder::crash});
    rider.lesion = percent() <= hurtByFall && percent() <= data.PropLesion;
}

// This only sets roles and clears none, so whatever a team shouldn't have must be gone from its
// strategy beforehand. Codes without a rider in the race are passed over.
void applyStrategies(OnlineField& race, const QList<EstrategiaItem>& strategies) {
    for (const EstrategiaItem& strategy : strategies) {
        const auto mark = [&](int code, bool CyclistStatus::*role) {
            if (CyclistStatus* rider = race.rider(code)) rider->*role = true;
        };
        mark(strategy.DisputarEtapa, &CyclistStatus::DisputarEtapa);
        mark(strategy.DisputarGeneral, &CyclistStatus::DisputarGeneral);
        mark(strategy.PuntosMontana, &CyclistStatus::DisputarMontana);
        mark(strategy.PuntosReg, &CyclistStatus::DisputarRegularidad);
        for (const int code : {strategy.LanzarSprint1, strategy.LanzarSprint2, strategy.LanzarSprint3}) {
            mark(code, &CyclistStatus::LanzarSprint);
        }
        for (const int code : {strategy.ProtegerLider1, strategy.ProtegerLider2, strategy.ProtegerLider3}) {
            mark(code, &CyclistStatus::ProtegerLider);
        }
    }
}

// Where both lists have a strategy for a team, only one keeps its stage rider and launchers; the
// other roles stay in both. The own one gives way in the mountains or if it names no stage rider,
// otherwise the proposed one does. Both lists are changed in place, which must happen before
// applyStrategies reads them.
void agreeOnSprinters(std::span<EstrategiaItem> proposed, std::span<EstrategiaItem> own, bool inMountains) {
    for (EstrategiaItem& theirs : proposed) {
        const auto ours = std::ranges::find(own, theirs.CodigoEquipo, &EstrategiaItem::CodigoEquipo);
        if (ours == own.end()) continue;
        constexpr int nobody = -1;
        EstrategiaItem& dropped = inMountains || ours->DisputarEtapa <= 0 ? *ours : theirs;
        dropped.DisputarEtapa = nobody;
        dropped.LanzarSprint1 = dropped.LanzarSprint2 = dropped.LanzarSprint3 = nobody;
    }
}
