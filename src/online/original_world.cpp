/*
 * Maps a division to a world's database: 2 gives the women's, 0 follows the career in paths[0],
 * other numbers the men's.
 */
#include "original_world.h"

#include "sqlite_control.h"
#include "world_builder.h"

OriginalWorld originalWorld(const SQLiteControl& data, int division) {
    int sex = division == 2 ? 1 : 0;
    if (division == 0) {
        Connection career(data.paths[0]);
        sex = isWomens(career) ? 1 : 0;
    }
    const QString name = databaseOf(sex == 1 ? World::women : World::men);
    return {"URI=file:" + data.packageFolder + '/' + name, sex};
}
