/*
 * Copies the base database into the slot, and only then settles the roles, so they change the
 * career's copy.
 */
#include "new_game.h"

#include "sqlite_control.h"

void CareerMaker::DuplicateDB(const TeamData& data) {
    if (!sqLite->DuplicateDBforPlaying(GameSlot, OriginalDB, data)) {
        throw Failure("The database of the career can't be written");
    }
    if (hasOwnWorld()) settleRoles(sqLite->paths[0], sqLite->packageFolder);
}
