#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// A skill that somebody works on, with what that brings.
struct TrainedSkill {
    Q_GADGET
    QML_VALUE_TYPE(trainedSkill)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(float value MEMBER value)
    Q_PROPERTY(float potential MEMBER potential)
    Q_PROPERTY(float gain MEMBER gain)
    Q_PROPERTY(QString points MEMBER points)
    Q_PROPERTY(bool isNewPoint MEMBER isNewPoint)
public:
    QString word;  ///< key of its name
    float value = 0;
    float potential = 0;
    float gain = 0;
    QString points;           ///< "61/80", or "61.4"
    bool isNewPoint = false;  ///< it reached one more whole point by that

    bool operator==(const TrainedSkill&) const = default;
};
