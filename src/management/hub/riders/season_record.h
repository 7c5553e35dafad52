#pragma once

#include "rider_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// What a rider or a club has won in one season, for a `SeasonsCard`.
struct SeasonRecord {
    Q_GADGET
    QML_VALUE_TYPE(seasonRecord)
    Q_PROPERTY(int season MEMBER season)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int races MEMBER races)
    Q_PROPERTY(int stages MEMBER stages)
    Q_PROPERTY(int wins MEMBER wins)
    Q_PROPERTY(int points MEMBER points)
public:
    int season = 0;
    QString team;  ///< a rider's, by its abbreviation
    int races = 0;
    int stages = 0;  ///< won, as are the races in `wins`
    int wins = 0;
    int points = 0;

    bool operator==(const SeasonRecord&) const = default;
};

/// The season in play, then up to 30 before it, the latest first. `before` comes from the first one on.
QList<SeasonRecord> seasonRecords(int season, const QString& team, const ResultsItem& now,
                                  const QList<Historical>& before);
