#pragma once

#include "rows.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// What is drawn over a rider's head: his order, whether he rides sheltered, his name.
struct RiderMark {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(qreal across MEMBER across)  ///< from 0 to 1 over the picture, from the upper left
    Q_PROPERTY(qreal down MEMBER down)
    Q_PROPERTY(qreal size MEMBER size)  ///< 1 close by, less further away
    Q_PROPERTY(int order MEMBER order)
    Q_PROPERTY(bool isSheltered MEMBER isSheltered)
    Q_PROPERTY(QString name MEMBER name)

public:
    qreal across = 0, down = 0, size = 1;
    int order = -1;
    bool isSheltered = false;
    QString name;

    bool operator==(const RiderMark&) const = default;
};
using RiderMarks = Rows<RiderMark>;
