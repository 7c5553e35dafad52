/*
 * Counts in the table Hitos how often the club reaches its milestones, and pays out the prizes
 * that come of it. A count that reaches the next step adds one to PremiosPorRecoger, and the prize
 * waits there until recogerRecompensaHitos books it as tokens or money. The free functions read a
 * row and then write it, so they belong in the caller's transaction; the class methods open one
 * around them where they count. Events can also be gathered in memory with AcumularHitos, and
 * reach the table when UpdateHitosAcumulados runs.
 */
#include "milestone_counters.h"

#include "finance_ledger.h"
#include "log.h"
#include "milestone_rows.h"
#include "schema.h"
#include "season_ranking.h"

namespace {

/// What a season brings the club, as queries for the number of times.
struct SeasonMilestone {
    Milestone milestone;
    const char* times;
    const char* ranking = nullptr;  ///< stands for "%1"
};
// Gives 1 if the rider with the highest Average is in the player's team, else 0. Points play no
// part, unlike in firstRider.
constexpr SeasonMilestone bestRider = {Milestone::bestRider,
                                       "SELECT TeamCode IN (SELECT TeamCode FROM Team WHERE Player = 1) FROM "
                                       "Rider ORDER BY Average DESC LIMIT 1"};
constexpr SeasonMilestone bestTeam = {Milestone::bestTeam, "SELECT Player FROM Team ORDER BY %1 LIMIT 1",
                                      teamRanking};
// Adds up people, not kinds of staff: two trainers and a doctor at 86 or more count three times,
// while one at 85 doesn't count. Trainers are tied to the club by Equipo, the others by Jugador.
constexpr SeasonMilestone excellentStaff = {
    Milestone::excellentStaff,
    "SELECT (SELECT count(*) FROM Trainer WHERE Media > 85 AND Equipo <> 0)"
    " + (SELECT count(*) FROM Mechanic WHERE Media > 85 AND Jugador <> 0)"
    " + (SELECT count(*) FROM Physio WHERE Media > 85 AND Jugador <> 0)"
    " + (SELECT count(*) FROM Scout WHERE Media > 85 AND Jugador <> 0)"
    " + (SELECT count(*) FROM Doctor WHERE Media > 85 AND Jugador <> 0)"
    " + (SELECT count(*) FROM Psycho WHERE Media > 85 AND Jugador <> 0)"};
// The limit must stay in the inner query. If the team were picked first, the club's own best rider
// would come first each time. A rider without points can't be the first, so an empty ranking
// counts nothing.
constexpr SeasonMilestone firstRider = {
    Milestone::firstRider,
    "SELECT count(*) FROM (SELECT TeamCode FROM Rider WHERE Points > 0 ORDER BY %1 LIMIT 1)"
    " WHERE TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)",
    riderRanking};
// Gives the number of the club's riders among the first ten, so four of them count four times at
// once.
constexpr SeasonMilestone ridersInTopTen = {
    Milestone::ridersInTopTen,
    "SELECT count(*) FROM (SELECT TeamCode FROM Rider WHERE Points > 0 ORDER BY %1 LIMIT 10)"
    " WHERE TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)",
    riderRanking};
constexpr SeasonMilestone firstTeam = {
    Milestone::firstTeam,
    "SELECT count(*) FROM (SELECT Player FROM Team WHERE Points > 0 ORDER BY %1 LIMIT 1)"
    " WHERE Player = 1",
    teamRanking};
constexpr SeasonMilestone teamInTopTen = {
    Milestone::teamInTopTen,
    "SELECT count(*) FROM (SELECT Player FROM Team WHERE Points > 0 ORDER BY %1 LIMIT 10)"
    " WHERE Player = 1",
    teamRanking};

void countSeason(Connection& connection, std::initializer_list<SeasonMilestone> milestones) {
    for (const auto& [milestone, query, ranking] : milestones) {
        // The ranking is put in only where there is one, since QString::arg warns if the text has
        // no place for it. A query without a row gives 0 and counts nothing.
        const int times = connection.value(ranking ? QString(query).arg(ranking) : QString(query)).toInt();
        if (times > 0) countMilestone(connection, milestone, times);
    }
}

bool countSeason(const QString& db, std::initializer_list<SeasonMilestone> milestones) {
    return succeeded(failureOf(
        [&] { inTransaction(db, [&](Connection& connection) { countSeason(connection, milestones); }); }));
}

HitoItem readMilestone(const Statement& row) {
    HitoItem milestone;
    // The order must be that of the columns in Hitos, as the rows come from queries for all
    // columns.
    row.into(milestone.Hito, milestone.Nombre, milestone.TipoPremio, milestone.Premio,
             milestone.VecesConseguido, milestone.PremiosPorRecoger, milestone.FrecuenciaObtencion,
             milestone.LimiteObtencion, milestone.VecesConsecutivas);
    return milestone;
}

/// A save may have lost the row, or hold nonsense in it. That must not spoil what the milestone comes with.
std::optional<HitoItem> findMilestone(Connection& connection, Milestone code) {
    std::optional<HitoItem> milestone;
    attempt([&] {
        Statement row = connection.query("SELECT * FROM Hitos WHERE Hito = ?", code);
        // Thrown only to end the attempt: the caller gets an empty result, the same as for a row
        // that can't be read.
        if (!row.next()) throw Failure("There is no milestone " + QString::number(int(code)));
        milestone = readMilestone(row);
    });
    return milestone;
}

void addPrize(Connection& connection, Milestone code) {
    connection.run("UPDATE Hitos SET PremiosPorRecoger = PremiosPorRecoger + 1 WHERE Hito = ?", code);
}

}  // namespace

// With the steps "1,5,10", 3 times give {1, 5}, 10 times give {10, 20} and 27 times give {20, 30}.
// The steps must ascend, as the first one above `reached` is taken.
std::optional<PrizeSteps> nextPrize(int reached, const QString& steps) {
    int from = 0;
    for (const QString& step : steps.split(',')) {
        const int count = step.toInt();
        // An empty text or a word reads as 0 and ends here too. So the last step is at least 1,
        // and the division below can't be by zero.
        if (count <= 0) {
            Log::error("No prize can come at these counts: " + steps);
            return {};
        }
        if (count > reached) return PrizeSteps{from, count};
        from = count;
    }
    const int last = from;
    from = reached / last * last;
    return PrizeSteps{from, from + last};
}

// The prize is judged by the count from before the update. With steps "5,10", going from 4 to 11
// passes both but brings one prize, and the next one comes at 20. The count grows even where no
// prize can come.
bool countMilestone(Connection& connection, Milestone milestone, int times) {
    const std::optional<HitoItem> before = findMilestone(connection, milestone);
    if (!before) return false;
    connection.run("UPDATE Hitos SET VecesConseguido = VecesConseguido + ? WHERE Hito = ?", times, milestone);
    const int reached = before->VecesConseguido;
    // A limit of 0 lets prizes come again and again, and 1 only while nothing has been counted
    // yet. With other limits none comes.
    const bool isOpen = before->LimiteObtencion == 0 || (before->LimiteObtencion == 1 && reached <= 0);
    if (!isOpen) return true;
    const auto next = nextPrize(reached, before->FrecuenciaObtencion);
    if (next && reached + times >= next->to) addPrize(connection, milestone);
    return true;
}

// For a streak VecesConseguido holds the best one so far, and the next step is sought from there.
// With steps "3,5" and a best of 3, a new streak of 3 brings nothing, and one of 5 brings the
// prize.
bool extendStreak(Connection& connection, Milestone milestone, int times) {
    const std::optional<HitoItem> before = findMilestone(connection, milestone);
    if (!before) return false;
    const int streak = before->VecesConsecutivas + times;
    const int best = std::max(before->VecesConseguido, streak);
    connection.run("UPDATE Hitos SET VecesConsecutivas = ?, VecesConseguido = ? WHERE Hito = ?", streak, best,
                   milestone);
    const auto next = nextPrize(before->VecesConseguido, before->FrecuenciaObtencion);
    if (next && streak >= next->to) addPrize(connection, milestone);
    return true;
}

// The best streak stays in VecesConseguido, so the same length isn't rewarded again.
void endStreak(Connection& connection, Milestone milestone) {
    connection.run("UPDATE Hitos SET VecesConsecutivas = 0 WHERE Hito = ?", milestone);
}

// Counts the same seven milestones as the five Hito… methods of the class. The counts add up, so
// for one season use either this or those.
void countSeasonMilestones(Connection& connection) {
    countSeason(connection,
                {bestRider, bestTeam, excellentStaff, firstRider, ridersInTopTen, firstTeam, teamInTopTen});
}

// Prizes that wait aren't touched, and tripleCrown loses its streak but not its VecesConseguido.
QString restartSeasonMilestonesSql() {
    return QString(
               "UPDATE Hitos SET VecesConseguido = 0 WHERE Hito IN (%1, %2);"
               "UPDATE Hitos SET VecesConsecutivas = 0 WHERE Hito = %3;")
        .arg(int(Milestone::stagesWonThisSeason))
        .arg(int(Milestone::racesWonThisSeason))
        .arg(int(Milestone::tripleCrown));
}

bool MilestoneCounters::CreateTableHitos(const QString& db) {
    return attempt([&] {
        Connection connection(db);
        bringUpToDate(connection, gameSchema);
        Transaction transaction(connection);
        addMissingMilestones(connection);
        transaction.commit();
    });
}

QList<HitoItem> MilestoneCounters::ObtenerDatosHitos(const QString& db) {
    QList<HitoItem> all;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT * FROM Hitos");
        while (rows.next()) all.append(readMilestone(rows));
    });
    return all;
}

int MilestoneCounters::ObtenerHitosSinReclamar(const QString& db) {
    // Counts prizes, not milestones: one with three prizes waiting adds 3. The sum over no rows is
    // NULL, which reads as 0.
    return Connection(db).value("SELECT sum(PremiosPorRecoger) FROM Hitos").toInt();
}

bool MilestoneCounters::recogerRecompensaHitos(const QString& db, int milestone) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            const auto prizes = findMilestone(connection, Milestone(milestone));
            if (!prizes) throw Failure("There is no prize");
            // Three waiting prizes of 5000 pay 15000 at once. Clearing them and booking the amount
            // share the transaction, else a failure between the two could lose the prizes or pay
            // them twice.
            const int amount = prizes->PremiosPorRecoger * prizes->Premio;
            connection.run("UPDATE Hitos SET PremiosPorRecoger = 0 WHERE Hito = ?", milestone);
            if (MilestonePrize(prizes->TipoPremio) == MilestonePrize::tokens) {
                addTokens(connection, amount);
            } else {
                bookMoney(connection, Account::milestonePrizes, amount);
            }
        });
    });
}

bool MilestoneCounters::SumarHitos(const QString& db, int milestone, int times) {
    bool isCounted = false;
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            isCounted = countMilestone(connection, Milestone(milestone), times);
        });
    });
    // A missing milestone isn't a failure of the transaction, so it has to be asked for
    // separately.
    return succeeded(failure) && isCounted;
}

bool MilestoneCounters::sumarHitosConsecutivos(const QString& db, int milestone, int times) {
    bool isCounted = false;
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            isCounted = extendStreak(connection, Milestone(milestone), times);
        });
    });
    return succeeded(failure) && isCounted;
}

bool MilestoneCounters::reiniciarConsecutividad(const QString& db, int milestone) {
    return attempt([&] {
        Connection connection(db);
        endStreak(connection, Milestone(milestone));
    });
}

// Only makes the streak longer: unlike extendStreak it looks for no prize and leaves
// VecesConseguido as it is.
bool MilestoneCounters::ConteoGrandesVueltas(const QString& db, int milestone) {
    return attempt([&] {
        Connection(db).run("UPDATE Hitos SET VecesConsecutivas = VecesConsecutivas + 1 WHERE Hito = ?",
                           milestone);
    });
}

void MilestoneCounters::AcumularHitos(int milestone, int times) {
    if (milestone < 0 || milestone >= static_cast<int>(HitosAcumuladosList.size())) {
        throw Failure("There is no milestone " + QString::number(milestone));
    }
    HitosAcumuladosList[milestone] += times;
}

bool MilestoneCounters::UpdateHitosAcumulados(const QString& db) {
    QList<int> counted;
    // Reads and clears each count in one atomic step, so what another thread adds meanwhile waits
    // for the next call instead of getting lost.
    for (std::atomic<int>& times : HitosAcumuladosList) counted.append(times.exchange(0));
    if (counted.count(0) == counted.size()) return true;
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            for (int milestone = 1; milestone < counted.size(); ++milestone) {
                if (counted[milestone]) countMilestone(connection, Milestone(milestone), counted[milestone]);
            }
        });
    });
    if (failure) {
        for (int milestone = 1; milestone < counted.size(); ++milestone) {
            // Adds instead of setting, because new events may have come in: 3 taken out and 2
            // counted since make 5.
            HitosAcumuladosList[milestone] += counted[milestone];
        }
    }
    return succeeded(failure);
}

bool MilestoneCounters::HitoMejorCorredor(const QString& db) { return countSeason(db, {bestRider}); }
bool MilestoneCounters::HitoMejorEquipo(const QString& db) { return countSeason(db, {bestTeam}); }
bool MilestoneCounters::HitoMediaPersonal(const QString& db) { return countSeason(db, {excellentStaff}); }
bool MilestoneCounters::HitoTopCiclistasUCI(const QString& db) {
    return countSeason(db, {firstRider, ridersInTopTen});
}
bool MilestoneCounters::HitoTopEquiposUCI(const QString& db) {
    return countSeason(db, {firstTeam, teamInTopTen});
}
