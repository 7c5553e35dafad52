#pragma once

#include "race_records.h"
#include "sql_connection.h"

#include <QObject>

/// The classifications of a race, as its panels show them. Views know them by the same names.
class RaceList : public QObject {
    Q_OBJECT
public:
    enum Type { Stage = 1, General, Young, Mountain, Points };
    Q_ENUM(Type)
};

/// One list of a race after this stage, the best first, with the jerseys that the leaders wear. `stage`
/// counts from 1, and `results` are all riders with their ages. Those without a result of this stage are out.
///
/// This one order holds wherever a race is shown, ridden or stored. Who is level on time is parted by the
/// places of all stages so far, added up, then by age; who is level on points, by the general classification.
QList<CiclistaResult> standingsOf(RaceList::Type list, const FullRaceItem& race,
                                  QList<CiclistaResult> results, int stage);

/// The last stage up to this one that has a result; 0 without. Those without a road are never ridden.
int lastRidden(const QList<CiclistaResult>& results, int stage);

/// What a list counts of a rider from `standingsOf`: the stage in the stage's list, else the race so far.
const EtapaItem& shownResult(RaceList::Type list, const CiclistaResult& rider, int stage);

/// The general classification of a race whose last stage is stored.
QList<CiclistaResult> finalStandings(Connection& connection, int season, const FullRaceItem& race);

/// The team whose first three riders in the general classification have the lowest total; 0 if no team has
/// three.
int bestTeam(const QList<CiclistaResult>& general);
