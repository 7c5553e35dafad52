#pragma once

#include "save_records.h"
#include "stage_plan.h"

#include <functional>

class Connection;
class SQLiteControl;

/// Stores what the player has decided and starts the stage: the race's registration, with everybody busy for
/// its length, on the first stage; the orders of the day, what they do to the riders' satisfaction, and the
/// next phase of the day. `pay` takes the price of the bonuses. All of it or nothing: throws if the stage was
/// started before, or can't be paid.
void storeStageStart(SQLiteControl& data, const UserTeam& user, int season, const StagePlan& plan,
                     const std::function<void(Connection&)>& pay);

// A stage that the player rides himself waits for him on its opening page, also if the game ends there. It
// has begun once he has started it; a time trial waits for him to the end, with the rides that are over.

/// The page opens, or is there.
void waitAtStart(Connection& connection, int race, int stage);
/// The player has started a stage that waits for him even then.
void beginAtStart(Connection& connection);
/// Whether the stage waits for a game that has ended meanwhile. While nobody has started it, it always does,
/// unless its page never gets ready. After that it does three times, however far the player has come: else a
/// bad ride could be ridden again for ever.
bool returnsToStart(Connection& connection, int race, int stage);
/// The stage begins, or the player has left it.
void leaveStart(Connection& connection);
