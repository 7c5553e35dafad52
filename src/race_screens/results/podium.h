#pragma once

#include "result_lines.h"
#include "rider_records.h"
#include "standing_figure.h"

#include <QtQml/qqmlregistration.h>

/// One of the first three, as `WinnersPodium` shows them.
struct PodiumPlace {
    Q_GADGET
    QML_VALUE_TYPE(podiumPlace)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString figure MEMBER figure)
public:
    QString name;
    QString team;
    QString figure;  ///< his picture in his team's kit: with the cup if he is the first, else with flowers
    bool operator==(const PodiumPlace&) const = default;
};

/// The first three lines of a classification, or fewer.
QList<PodiumPlace> podiumOf(SQLiteControl& sqLite, const QList<StageResultLine>& lines);

/// The picture of a rider in his team's kit, from head to foot.
QString pictureOf(SQLiteControl& sqLite, const RiderItem& rider, InHand hand);
