/*
 * Stores a finished stage and everything that follows from it. StoreFinishedStage looks up the
 * season in the catalogue and the race in the career, then runs one write that skips a stage
 * already stored. writeStage saves the result line and the condition of the player's riders, gives
 * ranking points and counters, and on the last stage ranks the whole race. What the player gained
 * goes to the milestones, and a race win can then raise the manager's level.
 */
#include "finished_stages.h"

#include "inbox_messages.h"
#include "race_calendar.h"
#include "race_standings.h"
#include "ranking_tables.h"
#include "result_milestones.h"
#include "result_ranking.h"
#include "save_slots.h"
#include "stage_results.h"
#include "team_store.h"

namespace {

/// A line as in InRaceClasItem.
QString resultLine(const QList<StageFinisher>& finishers) {
    // Riders are joined by '!' and their five numbers by '-'. Rider 12 of team 3 with 3600
    // seconds, 5 mountain points and 10 points becomes "12-3-3600-5-10". The order of the
    // finishers is kept.
    std::string line;
    for (const StageFinisher& rider : finishers) {
        if (!line.empty()) line += '!';
        line += std::to_string(rider.riderCode);
        for (const int number : {rider.teamCode, rider.seconds, rider.mountainPoints, rider.points})
            line += '-' + std::to_string(number);
    }
    return QString::fromStdString(line);
}

void storeCondition(Connection& connection, const QList<StageFinisher>& finishers, int playerTeam) {
    Statement store = connection.prepare("UPDATE Rider SET Condition = ? WHERE RiderCode = ?");
    for (const StageFinisher& rider : finishers) {
        if (rider.teamCode == playerTeam) store.run(rider.condition, rider.riderCode);
    }
}

// The finishers must come in finishing order, as the place is simply counted from 0. Only places
// that the table covers bring points, but every finisher gets his counters, and place 0 the win.
void rankStage(ResultRanking& ranking, const QList<StageFinisher>& finishers, const RankingTable& table) {
    int place = 0;
    for (const StageFinisher& rider : finishers) {
        if (place < std::ssize(table.stage)) {
            ranking.UCIPoints(rider.riderCode, rider.teamCode, table.stage[place], ResultRanking::place);
        }
        ranking.UCIStats(rider.riderCode, rider.teamCode, false, place == 0);
        ++place;
    }
}

/// The places of a race that has ended. A one-day race counts as a stage too.
void rankRace(ResultRanking& ranking, const QList<CiclistaResult>& standings, const RankingTable& table,
              bool isOneDay) {
    int place = 0;
    for (const CiclistaResult& rider : standings) {
        if (place < std::ssize(table.race)) {
            ranking.UCIPoints(rider.RiderCode, rider.TeamCode, table.race[place], ResultRanking::place);
        }
        ranking.UCIStats(rider.RiderCode, rider.TeamCode, true, place == 0);
        ++place;
    }
    if (!isOneDay) return;
    // The winner is recognised by his address in the list, so the loop has to run over references;
    // a copy of the rider would never match.
    for (const CiclistaResult& rider : standings)
        ranking.UCIStats(rider.RiderCode, rider.TeamCode, false, &rider == &standings.first());
}

// The jerseys are independent, so one rider can get several. The flag `blanco` goes through
// UCIYoung without points from the table, while the other two bring `table.jersey`.
void awardJerseys(ResultRanking& ranking, const QList<CiclistaResult>& standings, const RankingTable& table) {
    for (const CiclistaResult& rider : standings) {
        const auto award = [&](ResultRanking::Award jersey) {
            ranking.UCIPoints(rider.RiderCode, rider.TeamCode, table.jersey, jersey);
        };
        if (rider.blanco) ranking.UCIYoung(rider.RiderCode, rider.TeamCode);
        if (rider.rojo) award(ResultRanking::mountainJersey);
        if (rider.verde) award(ResultRanking::pointsJersey);
    }
}

/// Writes a stage that isn't stored yet, and what it brings.
StageGains writeStage(Connection& connection, ResultRanking& ranking, int season, const FullRaceItem& race,
                      const FinishedStage& stage) {
    const int team = playerTeam(connection);
    // Has to be read before anything is written, because the gains are the difference between the
    // results afterwards and these.
    const ResultsItem before = playerResults(connection);
    const RankingTable table = rankingTable(race);
    // The standings of a last stage are worked out from the database further down, so this result
    // must be in it by then.
    storeStageResult(connection, season, race.RaceCode, stage.stage, resultLine(stage.finishers));
    storeCondition(connection, stage.finishers, team);

    StageGains gains{.sprintsWon = stage.sprintsWon};
    const bool isOneDay = race.Stages == 1;
    const bool isLast = stage.stage == race.Stages;
    // A one-day race is left out here, since rankRace counts it as a stage as well; otherwise its
    // riders would be counted twice.
    if (!isOneDay) rankStage(ranking, stage.finishers, table);
    if (isLast) {
        const QList<CiclistaResult> standings = finalStandings(connection, season, race);
        rankRace(ranking, standings, table, isOneDay);
        awardJerseys(ranking, standings, table);
        ranking.UCITeam(true);
        // A team of 0 is ruled out, as it would equal a best team of 0, which stands for none.
        gains.isBestTeam = team != 0 && bestTeam(standings) == team;
    }
    // A one-day race makes both calls, with true and then false. The last stage of a longer race
    // makes only the first, and its earlier stages only this one.
    if (isOneDay || !isLast) ranking.UCITeam(false);

    for (const StageFinisher& rider : stage.finishers) {
        if (rider.teamCode == team) gains.mountainPoints += rider.mountainPoints;
    }
    gains.podiums = ranking.podiums();
    gains.results = playerResults(connection) - before;
    // Comes last because it takes the gains complete, with podiums, mountain points and results
    // filled in.
    countResultMilestones(connection, race, gains);
    return gains;
}

int seasonIn(const QString& catalogue, int slot) {
    Connection connection(catalogue);
    const int season = seasonOf(connection, slot);
    // Without a season the result could not be filed under the right year, so this ends the
    // attempt before the career is written to.
    if (season == 0) throw Failure("There is no career in slot " + QString::number(slot));
    return season;
}

FullRaceItem raceIn(const QString& db, int raceCode) {
    Connection connection(db);
    return findRace(connection, raceCode);
}

}  // namespace

StageStorage FinishedStages::StoreFinishedStage(const QString& db, int slot, const FinishedStage& stage) {
    StageStorage storage = StageStorage::failed;
    const auto failure = failureOf([&] {
        const int season = seasonIn(mainDBPath, slot);
        // Holds if the write returns early because the stage is already there. That check comes
        // before the one for finishers, so a repeated call with an empty list also ends here and
        // not in a failure.
        StageStorage result = StageStorage::storedBefore;
        const FullRaceItem race = raceIn(db, stage.raceCode);
        const auto write = [&](Connection& career) {
            if (isStageStored(career, season, stage.raceCode, stage.stage)) return;
            if (race.Stages == 0 || stage.finishers.isEmpty())
                throw Failure("Nobody has finished this stage");
            ResultRanking ranking(career, race);
            const StageGains gains = writeStage(career, ranking, season, race, stage);
            if (gains.results.RaceWins > 0) raiseLevel(career, race);
            result = StageStorage::stored;
        };
        // Only a race's last stage can raise the level, and to attach the catalogue costs as much as the
        // rest.
        stage.stage == race.Stages ? writeWithCatalogue(db, write) : inTransaction(db, write);
        // Reached only if the write has ended without throwing; until then `storage` stays
        // `failed`, even if `result` already says `stored`.
        storage = result;
    });
    succeeded(failure, "Error en StoreFinishedStage: ");
    return storage;
}

void FinishedStages::raiseLevel(Connection& career, const FullRaceItem& won) const {
    const int level = won.Category == 1 ? 3 : 2;
    const QString raise = "UPDATE %1.UserData SET Level = ?1 WHERE Level < ?1";
    // No row changed means that the manager already has this level or a higher one, so he gets no
    // message. From level 1, a win in category 1 leads straight to 3; at level 2, one in category
    // 2 changes nothing.
    if (career.run(raise.arg("catalogue"), level) == 0) return;
    career.run(raise.arg("main"), level);  // from where a lost catalogue gets it back
    postMessage(career, {.title = "msgTSubesNivel",
                         .body = "msgCSubesNivel",
                         .sender = "Manager",
                         .day = nextDay,
                         .season = currentSeason,
                         .values = {won.Name, QString::number(level)}});
}
