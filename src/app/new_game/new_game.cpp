#include "new_game.h"

#include "sqlite_control.h"

void CareerMaker::DuplicateDB(const TeamData& data) {
    if (!sqLite->DuplicateDBforPlaying(GameSlot, OriginalDB, data)) {
        throw Failure("The database of the career can't be written");
    }
    // Until the career is complete the slot counts as free: if the game ends now, nothing half made is left.
    sqLite->EjecutarNonQuery(sqLite->mainDBPath,
                             QString("UPDATE GameData SET Used = 0 WHERE Code = %1").arg(GameSlot));
}
