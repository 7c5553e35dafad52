/*
 * Runs the statements deferred for today's database, in the order in which they were queued, and
 * leaves those of other databases waiting in the list.
 */
#include "waiting_work.h"

#include "career_change.h"

#include <algorithm>

void storeWhatWaits(Connection& db, const CareerDay& today) {
    feelResults(db);
    const auto isHere = [&](const DeferredSql& deferred) { return deferred.db == today.database.paths[0]; };
    QList<DeferredSql>& all = today.database.SuperShitSQL;
    const auto others = std::stable_partition(all.begin(), all.end(), isHere);
    const QList<DeferredSql> batch(all.begin(), others);
    // They leave the shared list before the first of them runs.
    all.erase(all.begin(), others);
    runDeferred(db, batch);
}
