/*
 * Holds the fixed list of milestones and fills up the table `Hitos` of a save from it. One
 * prepared statement runs for each entry, and the database itself decides whether the entry is
 * new. A row that is there keeps its prize, steps and counts, so a change to the list reaches only
 * saves that lack the entry.
 */
#include "milestone_rows.h"

#include "sql_connection.h"

namespace {

constexpr auto tokens = MilestonePrize::tokens;
constexpr auto money = MilestonePrize::money;

// By the rule at `steps`, this pays at 1, 5, 10, 25 and 50, then at 100, 150 and so on. "2,1" pays
// at 2 and then at every count.
constexpr auto usual = "1,5,10,25,50";
constexpr auto once = "1";

// The order of the members counts twice: the entries below are filled in by position, and
// `addMissingMilestones` takes them apart by position.
struct MilestoneRow {
    Milestone code;
    const char* name;  ///< word key
    MilestonePrize kind;
    int prize;
    const char* steps;  ///< counts that bring a prize; then every multiple of the last one
    int limit;          ///< 1: only the first time
};

// Each entry carries its code, so its place in the list doesn't matter. Those with `once` need the
// limit 1 as well: the steps "1" alone would pay at every count, as each is a multiple of 1.
constexpr MilestoneRow milestones[] = {
    {Milestone::stagesWon, "txtStageWon", tokens, 5, usual, 0},
    {Milestone::stagesWonThisSeason, "txtStageWonSeason", money, 25000, usual, 0},
    {Milestone::stageWinsInARow, "txtVictoriasConsecutivas", tokens, 5, "2,1", 0},
    {Milestone::intermediateSprintsWon, "txtSprintEspeciales", money, 10000, usual, 0},
    {Milestone::mountainPoints, "txtPuntosMontana", money, 10000, usual, 0},
    {Milestone::racesWon, "txtRacesWon", tokens, 10, usual, 0},
    {Milestone::racesWonThisSeason, "txtRacesWonSeason", money, 50000, usual, 0},
    {Milestone::firstCategoryRacesWon, "txtCarrerasGanadasWC", tokens, 50, usual, 0},
    {Milestone::secondCategoryRacesWon, "txtCarrerasGanadasHC", money, 25000, usual, 0},
    {Milestone::grandTourStagesWon, "txtGanarEtapaGranVuelta", money, 10000, usual, 0},
    {Milestone::grandTourPodiums, "txtPodiumEnGranVuelta", money, 100000, usual, 0},
    {Milestone::grandToursWon, "txtGanarGranVuelta", tokens, 100, usual, 0},
    {Milestone::grandTourPointsJerseys, "txtMaillotRegularidadGV", money, 25000, usual, 0},
    {Milestone::grandTourMountainJerseys, "txtMaillotMontanaGV", money, 25000, usual, 0},
    {Milestone::grandTourYouthJerseys, "txtMaillotJovenGV", money, 25000, usual, 0},
    {Milestone::grandTourTeamPrizes, "txtEquipoGranVuelta", money, 100000, usual, 0},
    {Milestone::tripleCrown, "txtTripleCorona", tokens, 500, usual, 0},
    {Milestone::pointsWon, "txtPuntosObtenidos", money, 25000, "100", 0},
    {Milestone::firstRider, "txtGanadorPorPuntos", tokens, 500, usual, 0},
    {Milestone::ridersInTopTen, "txtTop10", money, 200000, usual, 0},
    {Milestone::firstTeam, "txtEquipoGanador", money, 500, usual, 0},
    {Milestone::teamInTopTen, "txtEquipoTop10", money, 100000, usual, 0},
    {Milestone::campHeld, "txtStageCompletados", tokens, 1, usual, 0},
    {Milestone::staffSkillImproved, "txtMejorasHabilidadPersonal", tokens, 1, "1,2,3,4,5", 0},
    {Milestone::staffSpecialityImproved, "txtMejorasEspecialidadPersonal", tokens, 1, "1,2,3,4,5", 0},
    {Milestone::scoutingFinished, "txtOjeoTerminado", tokens, 1, usual, 0},
    {Milestone::articlesSold, "txtMerchVendido", money, 10000, "100,500,1000,2500,5000", 0},
    {Milestone::researchDone, "txtInvestigacionesMaterial", tokens, 1, usual, 0},
    {Milestone::contractSigned, "txtContratosFirmados", tokens, 1, usual, 0},
    {Milestone::riderSigned, "txtProFichados", tokens, 5, usual, 0},
    {Milestone::staffHired, "txtPersonalContratado", money, 10000, usual, 0},
    {Milestone::bestRider, "txtMejorCorredor", tokens, 5, usual, 0},
    {Milestone::bestTeam, "txtMejorEquipo", tokens, 5, usual, 0},
    {Milestone::excellentStaff, "txtMediaPersonal", tokens, 5, usual, 0},
    {Milestone::under18Promoted, "txtS18ascendidos", tokens, 1, usual, 0},
    {Milestone::kitChanged, "txtCambiarEquipacion", money, 50000, once, 1},
    {Milestone::vehicleHired, "txtAbrirFrente", money, 50000, once, 1},
    {Milestone::riderTrained, "txtEntrenarCorredor", tokens, 5, once, 1},
    {Milestone::formPlanned, "txtRealizarPlanificación", tokens, 5, once, 1},
    {Milestone::riderShortlisted, "txtIncluirCartera", money, 10000, once, 1},
    {Milestone::trainingSpedUp, "txtAcelerarEntrenamiento", tokens, 5, once, 1},
    {Milestone::riderMadeHappier, "txtMejorarSatisfaccion", tokens, 5, once, 1},
    {Milestone::riderCheeredUp, "txtMejorarMoral", tokens, 5, once, 1},
};

}  // namespace

// May run on a save repeatedly: a second run finds each code and adds nothing.
void addMissingMilestones(Connection& connection) {
    // Numbered parameters let code and name be bound once and used twice. Either is enough to
    // count as present: a save that has code 36 under another name gets no second row.
    Statement add = connection.prepare(
        "INSERT INTO Hitos (Hito, Nombre, TipoPremio, Premio, VecesConseguido, PremiosPorRecoger,"
        " FrecuenciaObtencion, LimiteObtencion, VecesConsecutivas) SELECT ?1, ?2, ?3, ?4, 0, 0, ?5, ?6, 0"
        " WHERE NOT EXISTS (SELECT * FROM Hitos WHERE Hito = ?1 OR Nombre = ?2)");
    for (const auto& [code, name, kind, prize, steps, limit] : milestones) {
        add.run(code, name, kind, prize, steps, limit);
    }
}
