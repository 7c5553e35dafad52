/*
 * Carries a career from one season to the next, in functions that work on the same tables one
 * after the other. The divisions and the season turn first, then riders move and the free pool is
 * filled, and after that skills, form plans and team levels are worked out for the squads as they
 * are now. What the player is to read is gathered around the statements that change it, since the
 * old state can't be asked for afterwards.
 */
#include "new_season.h"

#include "career_change.h"
#include "computer_transfers.h"
#include "league_setup.h"
#include "log.h"
#include "new_rider.h"
#include "numbers.h"
#include "rider_contracts.h"
#include "rider_creation.h"
#include "season_growth.h"
#include "season_news.h"
#include "season_resets.h"
#include "season_transfers.h"
#include "youth_squad.h"

namespace {

constexpr int enoughFreeRiders = 100;

/// In percent: the closer a skill is to its potential, the slower it grows.
float gainAtShare(float shareOfPotential) { return Numbers::lerp(150, 10, (shareOfPotential - 0.8F) / 0.2F); }

}  // namespace

void turnSeason(Connection& connection, const CareerDay& today) {
    // Taken before the divisions change and the new season begins, and told once both are done.
    const SeasonReview review = reviewSeason(connection, today.team);
    connection.run(changeDivisionsSql());
    beginSeason(connection, today.season + 1);
    connection.run("DELETE FROM WaitingMorale");  // everybody begins anew
    tellReview(connection, today, review);
}

void changeTeams(Connection& connection, const CareerDay& today) {
    using TeamCodes::retired;
    completeSquads(connection, today);
    // The squad's codes are kept as text, since after `teamChangesSql` a rider's TeamCode no
    // longer tells that he was here. Who is in this list but now elsewhere has left; who is in the
    // team but not in the list has arrived.
    const QString squad =
        connection.value("SELECT group_concat(RiderCode) FROM Rider WHERE TeamCode = ?", today.team).toText();
    const QString before = "RiderCode IN (" + squad + ")";
    connection.run(teamChangesSql());
    tellSquadChanges(
        connection, today,
        {.retired = namesWhere(connection, before + " AND TeamCode = ?", {retired}),
         .ended = namesWhere(connection, before + " AND TeamCode NOT IN (?, ?)", {retired, today.team}),
         .youths = namesWhere(connection, "Contratado = 1 AND Age > ?", {lastYouthAge}, "Juvenil"),
         .arriving = namesWhere(connection, "TeamCode = ? AND NOT " + before, {today.team})});
}

void GenerateNewFreeRiders(Connection& connection) {
    const int free = countFreeRiders(connection);
    if (free >= enoughFreeRiders) {
        Log::write("Enough free riders for next season: " + QString::number(free));
        return;
    }
    // One newcomer for each free rider: 40 become 80, 99 become 198, and an empty pool stays
    // empty.
    for (int i = 0; i < free; ++i) insertRider(connection, makeRider(connection, anyNewcomer()), 0);
}

void SeasonTraining(Connection& connection) {
    developRiders(
        connection,
        {.gainAtShare = gainAtShare, .decline = 0.03F, .steepDecline = 0.06F, .attackersBeyond = 12});
}

void planComputerForms(Connection& connection, int playerTeam) {
    for (const int team : teamCodes(connection)) {
        if (team != playerTeam) planForms(connection, team);
    }
}

void UpdateAverages(Connection& connection) {
    Statement store = connection.prepare("UPDATE Team SET Level = ? WHERE TeamCode = ?");
    // The left join keeps teams without riders, which get level 0. Halves go to the even number:
    // an average of 70.5 is stored as 70, one of 71.5 as 72.
    Statement levels = connection.query(
        "SELECT Team.TeamCode, coalesce(avg(Average), 0) FROM Team LEFT JOIN Rider USING (TeamCode)"
        " WHERE Team.TeamCode BETWEEN 1 AND ? GROUP BY Team.TeamCode",
        TeamCodes::lastTeam);
    while (levels.next())
        store.run(static_cast<int>(Numbers::roundHalfEven(levels.real(1))), levels.integer(0));
}
