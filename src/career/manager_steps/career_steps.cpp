/*
 * Puts the work between two days and between two seasons into two ordered lists of steps, which
 * get the database and the day that is ending. Some entries name a function directly, the others
 * are small lambdas that pick the arguments it needs: `today.day + 1` for the day that begins,
 * `today.day` for the one that ends. The steps hand on their results through the database, so a
 * step sees what those before it have written, and moving one can change its result.
 */
#include "career_steps.h"

#include "auto_merch.h"
#include "club_costs.h"
#include "computer_entries.h"
#include "computer_transfers.h"
#include "individual_training.h"
#include "new_season.h"
#include "rider_days.h"
#include "waiting_work.h"
#include "youth_scouting.h"

namespace {

/// What has been paid for isn't lost.
void collectTrainings(Connection& db, const CareerDay& today) {
    // Goes by the device's clock, not by the career's day. In the daily list this must run before
    // `resetTraining`, which follows it in the same step.
    for (const int team : {1, 2}) collectIfOver(db, team, today.database.deviceTime());
}

void settleSquad(Connection& db, const CareerDay& today) {
    // Day 6 gives team 1 and day 9 team 4, so one team a day has its turn. A number without a team
    // and the player's own team pass without work.
    const int team = today.day - firstTransferDay + 1;
    if (team != today.team && teamCodes(db).contains(team)) OtherRenewAndTransfers(db, today, team);
}

}  // namespace

using Db = Connection&;
using Day = const CareerDay&;

// clang-format off
const QList<CareerChange::Step> daySteps = {
    [](Db db, Day) { PayMaterialAndFleets(db); },
    [](Db db, Day) { PaySquads(db); },
    [](Db db, Day today) { countDownSponsors(db, today.day + 1, today.season); },
    [](Db db, Day) { UpdateSponsorShare(db); },
    [](Db db, Day today) { if (today.autoMerch) AutoMerch(db, today.day); },
    [](Db db, Day today) { sellMerchandise(db, today.day + 1); },
    [](Db db, Day today) { tireRiders(db, today.team, today.day); },
    UpdateStage,
    UpdateCondition,
    UpdateConditionInRace,
    TrainInRace,
    [](Db db, Day) { enjoyVehicles(db); countDownRiders(db); },
    [](Db db, Day) { countDownStaff(db); },
    [](Db db, Day) { countDownFleets(db); },
    [](Db db, Day today) { countDownStaffContracts(db, today.day + 1, today.season); },
    [](Db db, Day today) { collectTrainings(db, today); resetTraining(db); },
    [](Db db, Day today) { decideEntries(db, today.team, today.day + 1, today.season); },
    [](Db db, Day today) { db.run(nextStageOrdersSql(today.team)); },
    [](Db db, Day today) { RegisterTeams(db, today.day + 1, today.season, today.team); },
    storeWhatWaits,
    settleSquad,
};

// `today` stays the old season's last day to the end of the list, even after `turnSeason`. Steps
// for the new season therefore name it as `today.season + 1` and its first day as 1.
const QList<CareerChange::Step> seasonSteps = {
    [](Db db, Day) { PaySquads(db); },
    [](Db db, Day) { PayMaterialAndFleets(db); },
    [](Db db, Day today) {
        countDownSponsors(db, 1, today.season + 1);
        // The season has no day after this one, so the last sale runs on `today.day`, and only
        // then is the merchandise reset.
        sellMerchandise(db, today.day);
        db.run(resetMerchandiseSql);
    },
    [](Db db, Day today) {
        UpdateStage(db, today);
        db.run(endCampsSql);
        collectTrainings(db, today);
        finishScoutingIfOver(db, today.database.deviceTime());
    },
    turnSeason,
    changeTeams,
    [](Db db, Day) { purgeYouths(db); },
    [](Db db, Day) { GenerateNewFreeRiders(db); },
    [](Db db, Day today) {
        db.run(resetVehiclesAndBikesSql);
        freeStaff(db);
        countDownStaffContracts(db, 1, today.season + 1);
    },
    // Once more: a change of season takes two days off the staff's contracts.
    [](Db db, Day today) { countDownStaffContracts(db, 1, today.season + 1); },
    [](Db db, Day) {
        // Squads and contracts have changed by now, so the day's figures are worked out anew.
        // Nothing is paid here.
        UpdateSquadSalary(db);
        UpdateSubSalary(db);
        UpdateMaterialAndFleetCost(db);
        UpdateSponsorShare(db);
    },
    [](Db db, Day today) {
        SeasonTraining(db);
        planComputerForms(db, today.team);
    },
    [](Db db, Day) { UpdateAverages(db); },
};
// clang-format on
