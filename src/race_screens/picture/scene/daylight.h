#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>
#include <QVector3D>

/// The colours of light, air and sky at an hour of the day.
class Daylight : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a part of its scene")
    // Linear light
    Q_PROPERTY(QVector3D sun MEMBER sun_ NOTIFY changed)
    Q_PROPERTY(QVector3D sky MEMBER sky_ NOTIFY changed)
    Q_PROPERTY(QVector3D ground MEMBER ground_ NOTIFY changed)  ///< thrown back by it
    Q_PROPERTY(QVector3D haze MEMBER haze_ NOTIFY changed)
    Q_PROPERTY(QVector3D hazeInSun MEMBER hazeInSun_ NOTIFY changed)
    Q_PROPERTY(QVector3D toSun READ toSun NOTIFY changed)
    // As on the screen
    Q_PROPERTY(QVector3D zenith MEMBER zenith_ NOTIFY changed)
    Q_PROPERTY(QVector3D middle MEMBER middle_ NOTIFY changed)
    Q_PROPERTY(QVector3D horizon MEMBER horizon_ NOTIFY changed)
    Q_PROPERTY(QVector3D ridgeInSun MEMBER ridgeInSun_ NOTIFY changed)  ///< of far mountains
    Q_PROPERTY(QVector3D ridgeInShade MEMBER ridgeInShade_ NOTIFY changed)
    Q_PROPERTY(qreal shadows MEMBER shadows_ NOTIFY changed)  ///< 1 as dark as in the sun, 0 none

public:
    using QObject::QObject;
    /// `clouded`: 0 in the sun, 1 under a closed sky.
    void setHour(float hour, float clouded = 0);
    QVector3D toSun() const { return toSun_; }

signals:
    void changed();

private:
    QVector3D sun_, sky_, ground_, haze_, hazeInSun_, toSun_, zenith_, middle_, horizon_, ridgeInSun_,
        ridgeInShade_;
    qreal shadows_ = 1;
    float shown_ = -1;  // hour
    float clouded_ = 0;
};
