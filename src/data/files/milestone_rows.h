#pragma once

class Connection;

/// What a club can reach, with the codes of the table `Hitos`.
enum class Milestone {
    stagesWon = 1,
    stagesWonThisSeason,
    stageWinsInARow,
    intermediateSprintsWon,
    mountainPoints,
    racesWon,
    racesWonThisSeason,
    firstCategoryRacesWon,
    secondCategoryRacesWon,
    grandTourStagesWon,
    grandTourPodiums,
    grandToursWon,
    grandTourPointsJerseys,
    grandTourMountainJerseys,
    grandTourYouthJerseys,
    grandTourTeamPrizes,
    tripleCrown,
    pointsWon,
    firstRider,
    ridersInTopTen,
    firstTeam,
    teamInTopTen,
    campHeld,
    staffSkillImproved,
    staffSpecialityImproved,
    scoutingFinished,
    articlesSold,
    researchDone,
    contractSigned,
    riderSigned,
    staffHired,
    bestRider,
    bestTeam,
    excellentStaff,
    under18Promoted,
    kitChanged,
    vehicleHired,
    riderTrained,
    formPlanned,
    riderShortlisted,
    trainingSpedUp,
    riderMadeHappier,
    riderCheeredUp,
};

/// What a milestone's prize is paid in.
enum class MilestonePrize { tokens = 1, money = 2 };

/// Adds the milestones that a save lacks. Those that are there stay.
void addMissingMilestones(Connection& connection);
