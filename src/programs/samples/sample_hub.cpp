#include "sample_hub.h"

#include "begun_career.h"
#include "sqlite_control.h"

namespace {

/// A club in the middle of the season: much is under way, and something of each kind is missing.
constexpr auto busyClub =
    "UPDATE Team SET Points = 37 * (41 - TeamCode); UPDATE Finanzas SET Dia = 18600 WHERE Indice = 1;"
    "UPDATE Races SET Estado = CASE WHEN RaceCode % 3 THEN 5 ELSE 3 END;"
    "UPDATE Scout SET Jugador = 1, Status = 1, StatusDays = 4 WHERE ScoutCode = 1;"
    "UPDATE Physio SET Jugador = 1 WHERE PhysioCode < 3; UPDATE Mechanic SET Jugador = 1 WHERE MechanicCode < 3;"
    "UPDATE Transporte SET Transporte1 = 1;"
    "UPDATE Hitos SET PremiosPorRecoger = 1 WHERE Hito < 3;"
    "UPDATE Sponsors SET Seleccionado = 1 WHERE SponsorCode < 4;"
    "UPDATE SponsorsMaterial SET Seleccionado = 3, InvestigandoEstandar = 1, TiempoRestanteEstandar = 4,"
    " CuadroContra = 5, CambiosContra = 5, RuedasContra = 5 WHERE CodigoSponsorMaterial ="
    " (SELECT min(CodigoSponsorMaterial) FROM SponsorsMaterial WHERE TipoMaterial = 1);";

}  // namespace

QObject* sampleNewHeadquarters(Engine& engine) { return HubCareer(engine).hub(); }

QObject* sampleHeadquarters(Engine& engine) {
    const HubCareer career(engine);
    Connection(career->db()).run(busyClub);
    career.goTo(30, 6);
    return career.hub();
}
