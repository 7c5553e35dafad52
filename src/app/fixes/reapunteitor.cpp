/*
 * Reads the race's stage results, takes the riders listed for the given stage and builds from
 * their codes the update statement left in result.
 */
#include "reapunteitor.h"

#include "race_records.h"
#include "sqlite_control.h"

void Reapunteitor::Proceed() {
    const QList<InRaceClasItem> stages = sqLite->GetRaceClasification(sqLite->paths[0], race);
    if (stage < 1 || stage > stages.size()) {
        throw Failure(QString("Race %1 has no result of stage %2").arg(race).arg(stage));
    }
    QStringList riders;
    // A stage result of "12-340!7-355" gives the codes 12 and 7.
    for (const QString& finisher : stages[stage - 1].Result.split('!', Qt::SkipEmptyParts)) {
        riders.append(finisher.section('-', 0, 0));
    }
    result = QString("Update Rider Set Status=1, StatusDays=%1, StatusType=%2 Where RiderCode in (%3);")
                 .arg(remainingDays)
                 .arg(race)
                 .arg(riders.join(','));
}

#include "moc_reapunteitor.cpp"
