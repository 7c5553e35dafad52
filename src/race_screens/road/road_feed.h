#pragma once

#include "rows.h"

#include <QtQml/qqmlregistration.h>

#include <array>

/// Something that has just happened on the road.
struct RoadFeedLine {
    Q_GADGET
    QML_VALUE_TYPE(roadFeedLine)
    Q_PROPERTY(int km MEMBER km)
    Q_PROPERTY(int sign MEMBER sign)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int km = 0;
    int sign = -1;  ///< of the point, as RoadPointSign has them; below 0 the icon says what has happened
    QString icon;
    QString rider;
    QString team;  ///< abbreviation
    int group = 0;
    bool isOwn = false;
    bool operator==(const RoadFeedLine&) const = default;
};

/// Room for three messages, each of which stays for a moment. A fourth one takes the place of the first.
class RoadFeed {
public:
    void SendMsg(const RoadFeedLine& line);
    void countDown(double ticks = 1);  ///< of the screen
    Rows<RoadFeedLine>* rows() { return &rows_; }

private:
    struct Slot {
        RoadFeedLine line;
        double ticksLeft = 0;  // then it is free
    };
    void show();

    std::array<Slot, 3> slots_;
    Rows<RoadFeedLine> rows_;
};
