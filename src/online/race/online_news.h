#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// A line of the live coverage.
struct OnlineNews {
    Q_GADGET
    QML_VALUE_TYPE(onlineNews)
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(int sign MEMBER sign)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString abb MEMBER abb)
    Q_PROPERTY(int gain MEMBER gain)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int number = 0;  ///< since the start
    double km = 0;
    QString icon;
    int sign = -1;  ///< of a sprint or a climb, in place of the icon, as RoadPointSign has them
    QString word;   ///< what the rider does, with his name in it; empty: his name alone
    QString rider;
    QString team;  ///< "Papaya Works (PAP)"
    QString abb;
    int gain = 0;  ///< of points
    int group = 0;
    bool isOwn = false;
    bool operator==(const OnlineNews&) const = default;
};
