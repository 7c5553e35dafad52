#include "milestone_rows.h"

#include "sql_connection.h"

namespace {

constexpr auto tokens = MilestonePrize::tokens;
constexpr auto money = MilestonePrize::money;

constexpr auto usual = "1,5,10,25,50";
constexpr auto once = "1";

struct Milestone {
    const char* name;  ///< word key
    MilestonePrize kind;
    int prize;
    const char* steps;  ///< counts that bring a prize; then every multiple of the last one
    int limit;          ///< 1: only the first time
};

constexpr Milestone milestones[] = {
    {"txtStageWon", tokens, 5, usual, 0},
    {"txtStageWonSeason", money, 25000, usual, 0},
    {"txtVictoriasConsecutivas", tokens, 5, "2,1", 0},
    {"txtSprintEspeciales", money, 10000, usual, 0},
    {"txtPuntosMontana", money, 10000, usual, 0},
    {"txtRacesWon", tokens, 10, usual, 0},
    {"txtRacesWonSeason", money, 50000, usual, 0},
    {"txtCarrerasGanadasWC", tokens, 50, usual, 0},
    {"txtCarrerasGanadasHC", money, 25000, usual, 0},
    {"txtGanarEtapaGranVuelta", money, 10000, usual, 0},
    {"txtPodiumEnGranVuelta", money, 100000, usual, 0},
    {"txtGanarGranVuelta", tokens, 100, usual, 0},
    {"txtMaillotRegularidadGV", money, 25000, usual, 0},
    {"txtMaillotMontanaGV", money, 25000, usual, 0},
    {"txtMaillotJovenGV", money, 25000, usual, 0},
    {"txtEquipoGranVuelta", money, 100000, usual, 0},
    {"txtTripleCorona", tokens, 500, usual, 0},
    {"txtPuntosObtenidos", money, 25000, "100", 0},
    {"txtGanadorPorPuntos", tokens, 500, usual, 0},
    {"txtTop10", money, 200000, usual, 0},
    {"txtEquipoGanador", money, 500, usual, 0},
    {"txtEquipoTop10", money, 100000, usual, 0},
    {"txtStageCompletados", tokens, 1, usual, 0},
    {"txtMejorasHabilidadPersonal", tokens, 1, "1,2,3,4,5", 0},
    {"txtMejorasEspecialidadPersonal", tokens, 1, "1,2,3,4,5", 0},
    {"txtOjeoTerminado", tokens, 1, usual, 0},
    {"txtMerchVendido", money, 10000, "100,500,1000,2500,5000", 0},
    {"txtInvestigacionesMaterial", tokens, 1, usual, 0},
    {"txtContratosFirmados", tokens, 1, usual, 0},
    {"txtProFichados", tokens, 5, usual, 0},
    {"txtPersonalContratado", money, 10000, usual, 0},
    {"txtMejorCorredor", tokens, 5, usual, 0},
    {"txtMejorEquipo", tokens, 5, usual, 0},
    {"txtMediaPersonal", tokens, 5, usual, 0},
    {"txtS18ascendidos", tokens, 1, usual, 0},
    {"txtCambiarEquipacion", money, 50000, once, 1},
    {"txtAbrirFrente", money, 50000, once, 1},
    {"txtEntrenarCorredor", tokens, 5, once, 1},
    {"txtRealizarPlanificación", tokens, 5, once, 1},
    {"txtIncluirCartera", money, 10000, once, 1},
    {"txtAcelerarEntrenamiento", tokens, 5, once, 1},
    {"txtMejorarSatisfaccion", tokens, 5, once, 1},
    {"txtMejorarMoral", tokens, 5, once, 1},
};

}  // namespace

void addMissingMilestones(Connection& connection) {
    Statement add = connection.prepare(
        "INSERT INTO Hitos (Hito, Nombre, TipoPremio, Premio, VecesConseguido, PremiosPorRecoger,"
        " FrecuenciaObtencion, LimiteObtencion, VecesConsecutivas) SELECT ?1, ?2, ?3, ?4, 0, 0, ?5, ?6, 0"
        " WHERE NOT EXISTS (SELECT * FROM Hitos WHERE Hito = ?1 OR Nombre = ?2)");
    int code = 0;
    for (const auto& [name, kind, prize, steps, limit] : milestones) {
        add.run(++code, name, kind, prize, steps, limit);
    }
}
