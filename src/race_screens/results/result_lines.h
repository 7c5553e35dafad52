#pragma once

#include "race_standings.h"
#include "race_time.h"

#include <QtQml/qqmlregistration.h>
#include <QStringList>

class SQLiteControl;

/// A rider's place in one of the classifications.
struct StageResultLine {
    Q_GADGET
    QML_VALUE_TYPE(stageResultLine)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString abb MEMBER abb)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString value READ value)
    Q_PROPERTY(int counted MEMBER counted)
    Q_PROPERTY(int points MEMBER points)
    Q_PROPERTY(int mountain MEMBER mountain)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(QString portrait MEMBER portrait)
public:
    int riderCode = 0;
    int place = 0;
    int country = 0;  ///< his
    QString name;
    QString team;
    QString abb;  ///< of the team
    int seconds = 0;
    QString time;
    int points = 0;
    int mountain = 0;
    QStringList jerseys;  ///< yellow, red, green and white
    bool isOwn = false;   ///< rides for the player
    QString portrait;     ///< of the player's riders, where faces are shown
    int counted = -1;     ///< the points that the list goes by; below 0 it goes by time
    QString value() const { return counted < 0 ? time : QString::number(counted); }
    bool operator==(const StageResultLine&) const = default;
};

/// The jerseys of the classifications that a rider leads, by the names that `JerseyMarks` knows.
QStringList jerseysOf(bool general, bool mountain, bool points, bool young);

/// What is told first after a stage: who has won it, or after a race's last stage who has won the race.
inline RaceList::Type listAfter(int stage, int stages) {
    return stages > 1 && stage == stages ? RaceList::General : RaceList::Stage;
}

/// How many places in a race's list bring ranking points; 0 where only a jersey does.
int rankedPlaces(RaceList::Type list, const FullRaceItem& race);

/// Who wears the yellow, red, green and white jersey after this stage; a line without a name for one that
/// nobody wears. A race of one day has no jerseys.
QList<StageResultLine> jerseyWearers(const FullRaceItem& race, const QList<CiclistaResult>& riders, int stage,
                                     int playersTeam);

/// The player's riders among them, each with his time behind the first one, whoever came with him.
QList<StageResultLine> ownLines(const QList<StageResultLine>& lines, QString (*time)(int) = raceTime);

/// The results of a race so far, with names and teams.
QList<CiclistaResult> resultsWithNames(SQLiteControl& sqLite, int race, int slot);

/// A classification as it is shown. Times are gaps to the first one, but whole in the lists of points.
QList<StageResultLine> resultLines(RaceList::Type list, const FullRaceItem& race,
                                   const QList<CiclistaResult>& riders, int stage, int playersTeam,
                                   QString (*time)(int) = raceTime);
