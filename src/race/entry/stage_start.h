#pragma once

#include "save_records.h"
#include "stage_plan.h"

class SQLiteControl;

/// Stores what the player has decided and starts the stage: the race's registration, with everybody busy for
/// its length, on the first stage; the orders of the day, what they do to the riders' satisfaction, the price
/// of the bonuses, and the next phase of the day. All of it or nothing: throws if the stage was started
/// before, or can't be paid.
void storeStageStart(SQLiteControl& data, const UserTeam& user, int season, const StagePlan& plan);
