#include "milestone_counters.h"

#include "finance_ledger.h"
#include "log.h"
#include "schema.h"

#include <algorithm>

namespace {

enum Prize { tokens = 1, money = 2 };

// Milestones that are counted here; the numbers are the places in the list below.
constexpr int inTopTenRiders = 20;
constexpr int inTopTenTeams = 22;
constexpr int bestRider = 32;
constexpr int bestTeam = 33;
constexpr int excellentStaff = 34;

constexpr auto usual = "1,5,10,25,50";
constexpr auto once = "1";

struct Milestone {
    const char* name;  ///< word key
    Prize kind;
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

/// The count that brings the next prize, after `reached`; none if the steps make no sense.
std::optional<int> nextStep(int reached, const QString& steps) {
    QList<int> counts;
    for (const QString& step : steps.split(',')) {
        counts.append(step.toInt());
        if (counts.last() <= 0) {
            Log::error("No prize can come at these counts: " + steps);
            return {};
        }
    }
    const auto last =
        std::find_if(counts.rbegin(), counts.rend(), [&](int count) { return reached >= count; });
    const auto stepsReached = counts.rend() - last;
    if (stepsReached < counts.size()) return counts[stepsReached];
    return counts.last() * (reached / counts.last() + 1);
}

Hitos readMilestone(const Statement& row) {
    Hitos milestone;
    row.into(milestone.Hito, milestone.Nombre, milestone.TipoPremio, milestone.Premio,
             milestone.VecesConseguido, milestone.PremiosPorRecoger, milestone.FrecuenciaObtencion,
             milestone.LimiteObtencion, milestone.VecesConsecutivas);
    return milestone;
}

/// A save may have lost the row, or hold nonsense in it. That must not spoil what the milestone comes with.
std::optional<Hitos> findMilestone(Connection& connection, int code) {
    std::optional<Hitos> milestone;
    succeeded(failureOf([&] {
        Statement row = connection.query("SELECT * FROM Hitos WHERE Hito = ?", code);
        if (!row.next()) throw Failure("There is no milestone " + QString::number(code));
        milestone = readMilestone(row);
    }));
    return milestone;
}

void addPrize(Connection& connection, int code) {
    connection.run("UPDATE Hitos SET PremiosPorRecoger = PremiosPorRecoger + 1 WHERE Hito = ?", code);
}

/// Counts as many times as the query says.
bool countBy(const QString& db, int code, const QString& timesSql) {
    return succeeded(failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            const int times = connection.value(timesSql).toInt();
            if (times > 0) countMilestone(connection, code, times);
        });
    }));
}

}  // namespace

bool countMilestone(Connection& connection, int milestone, int times) {
    const std::optional<Hitos> before = findMilestone(connection, milestone);
    if (!before) return false;
    connection.run("UPDATE Hitos SET VecesConseguido = VecesConseguido + ? WHERE Hito = ?", times, milestone);
    const int reached = before->VecesConseguido;
    const bool isOpen = before->LimiteObtencion == 0 || (before->LimiteObtencion == 1 && reached <= 0);
    if (!isOpen) return true;
    const std::optional<int> next = nextStep(reached, before->FrecuenciaObtencion);
    if (next && reached + times >= *next) addPrize(connection, milestone);
    return true;
}

bool extendStreak(Connection& connection, int milestone, int times) {
    const std::optional<Hitos> before = findMilestone(connection, milestone);
    if (!before) return false;
    const int streak = before->VecesConsecutivas + times;
    const int best = std::max(before->VecesConseguido, streak);
    connection.run("UPDATE Hitos SET VecesConsecutivas = ?, VecesConseguido = ? WHERE Hito = ?", streak, best,
                   milestone);
    const std::optional<int> next = nextStep(before->VecesConseguido, before->FrecuenciaObtencion);
    if (next && streak >= *next) addPrize(connection, milestone);
    return true;
}

void endStreak(Connection& connection, int milestone) {
    connection.run("UPDATE Hitos SET VecesConsecutivas = 0 WHERE Hito = ?", milestone);
}

bool MilestoneCounters::CreateTableHitos(const QString& db) {
    return succeeded(failureOf([&] {
        Connection connection(db);
        bringUpToDate(connection, gameSchema);
        Transaction transaction(connection);
        // Not "insert or ignore": that would use up a code for each row that is there.
        Statement add = connection.prepare(
            "INSERT INTO Hitos (Nombre, TipoPremio, Premio, VecesConseguido, PremiosPorRecoger,"
            " FrecuenciaObtencion, LimiteObtencion, VecesConsecutivas) SELECT ?1, ?2, ?3, 0, 0, ?4, ?5, 0"
            " WHERE NOT EXISTS (SELECT * FROM Hitos WHERE Nombre = ?1)");
        for (const auto& [name, kind, prize, steps, limit] : milestones) {
            add.run(name, kind, prize, steps, limit);
        }
        transaction.commit();
    }));
}

QList<Hitos> MilestoneCounters::ObtenerDatosHitos(const QString& db) {
    QList<::Hitos> all;
    succeeded(failureOf([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT * FROM Hitos");
        while (rows.next()) all.append(readMilestone(rows));
    }));
    return all;
}

int MilestoneCounters::ObtenerHitosSinReclamar(const QString& db) {
    return Connection(db).value("SELECT sum(PremiosPorRecoger) FROM Hitos").toInt();
}

bool MilestoneCounters::recogerRecompensaHitos(const QString& db, int milestone) {
    return succeeded(failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            const auto prizes = findMilestone(connection, milestone);
            if (!prizes) throw Failure("There is no prize");
            const int amount = prizes->PremiosPorRecoger * prizes->Premio;
            connection.run("UPDATE Hitos SET PremiosPorRecoger = 0 WHERE Hito = ?", milestone);
            if (prizes->TipoPremio == tokens) {
                addTokens(connection, amount);
            } else {
                bookMoney(connection, Account::milestonePrizes, amount);
            }
        });
    }));
}

bool MilestoneCounters::SumarHitos(const QString& db, int milestone, int times) {
    bool isCounted = false;
    const auto failure = failureOf([&] {
        inTransaction(
            db, [&](Connection& connection) { isCounted = countMilestone(connection, milestone, times); });
    });
    return succeeded(failure) && isCounted;
}

bool MilestoneCounters::sumarHitosConsecutivos(const QString& db, int milestone, int times) {
    bool isCounted = false;
    const auto failure = failureOf([&] {
        inTransaction(
            db, [&](Connection& connection) { isCounted = extendStreak(connection, milestone, times); });
    });
    return succeeded(failure) && isCounted;
}

bool MilestoneCounters::reiniciarConsecutividad(const QString& db, int milestone) {
    return succeeded(failureOf([&] {
        Connection connection(db);
        endStreak(connection, milestone);
    }));
}

bool MilestoneCounters::ConteoGrandesVueltas(const QString& db, int milestone) {
    return succeeded(failureOf([&] {
        Connection(db).run("UPDATE Hitos SET VecesConsecutivas = VecesConsecutivas + 1 WHERE Hito = ?",
                           milestone);
    }));
}

void MilestoneCounters::AcumularHitos(int milestone, int times) {
    if (milestone < 0 || milestone >= static_cast<int>(HitosAcumuladosList.size())) {
        throw Failure("There is no milestone " + QString::number(milestone));
    }
    HitosAcumuladosList[milestone] += times;
}

bool MilestoneCounters::UpdateHitosAcumulados(const QString& db) {
    bool isStored = true;
    for (int milestone = 1; milestone < static_cast<int>(HitosAcumuladosList.size()); ++milestone) {
        const int times = HitosAcumuladosList[milestone].exchange(0);
        if (times == 0 || SumarHitos(db, milestone, times)) continue;
        HitosAcumuladosList[milestone] += times;
        isStored = false;
    }
    return isStored;
}

bool MilestoneCounters::HitoMejorCorredor(const QString& db) {
    return countBy(db, bestRider,
                   "SELECT TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1) FROM Rider"
                   " ORDER BY Average DESC LIMIT 1");
}

bool MilestoneCounters::HitoMejorEquipo(const QString& db) {
    return countBy(db, bestTeam, "SELECT Player FROM Team ORDER BY Points DESC LIMIT 1");
}

bool MilestoneCounters::HitoMediaPersonal(const QString& db) {
    QStringList counts = {"(SELECT count(*) FROM Trainer WHERE Media > 85 AND Equipo <> 0)"};
    for (const QString table : {"Mechanic", "Physio", "Scout", "Doctor", "Psycho"}) {
        counts.append("(SELECT count(*) FROM " + table + " WHERE Media > 85 AND Jugador <> 0)");
    }
    return countBy(db, excellentStaff, "SELECT " + counts.join(" + "));
}

bool MilestoneCounters::HitoTopCiclistasUCI(const QString& db) {
    return countBy(db, inTopTenRiders,
                   "SELECT count(*) FROM (SELECT TeamCode FROM Rider ORDER BY Points DESC LIMIT 10)"
                   " WHERE TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)");
}

bool MilestoneCounters::HitoTopEquiposUCI(const QString& db) {
    return countBy(db, inTopTenTeams,
                   "SELECT count(*) FROM (SELECT Player FROM Team ORDER BY Points DESC LIMIT 10)"
                   " WHERE Player = 1");
}
