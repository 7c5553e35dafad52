#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// One of the club's bikes, with what research has made of its parts.
struct ClubBikeState {
    Q_GADGET
    QML_VALUE_TYPE(clubBikeState)
    Q_PROPERTY(bool isOpen MEMBER isOpen)
    Q_PROPERTY(QList<int> abilities MEMBER abilities)
    Q_PROPERTY(QList<int> levels MEMBER levels)
    Q_PROPERTY(int total MEMBER total)
    Q_PROPERTY(QStringList gains MEMBER gains)
    Q_PROPERTY(int part MEMBER part)
    Q_PROPERTY(int daysLeft MEMBER daysLeft)
    Q_PROPERTY(double progress MEMBER progress)
public:
    bool isOpen = false;  ///< the contract's quality includes it
    QList<int>
        abilities;      ///< on the flat, medium mountains, cobbles, high mountains, sprint, downhill, clock
    QList<int> levels;  ///< of frame, gears and wheels, 0 to 5 each
    int total = 0;
    QStringList gains;  ///< word keys of what each part improves
    int part = 0;       ///< the one under research, 1 to 3; 0 for none
    int daysLeft = 0;
    double progress = 0;  ///< of the research, from 0 to 1

    bool operator==(const ClubBikeState&) const = default;
};
