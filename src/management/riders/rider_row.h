#pragma once

#include "rider_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

class Desk;

/// A rider as the screens show him: in a `RiderList`, on a `RiderPortraitCard` and in a `RiderSummary`. What
/// a screen doesn't show may stay as it is.
struct RiderRow {
    Q_GADGET
    QML_VALUE_TYPE(riderRow)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString surname MEMBER surname)
    Q_PROPERTY(QString firstName MEMBER firstName)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(int status MEMBER status)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int age MEMBER age)
    Q_PROPERTY(int height MEMBER height)
    Q_PROPERTY(int weight MEMBER weight)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(float average MEMBER average)
    Q_PROPERTY(float potential MEMBER potential)
    Q_PROPERTY(float morale MEMBER morale)
    Q_PROPERTY(float condition MEMBER condition)
    Q_PROPERTY(int form MEMBER form)
    Q_PROPERTY(QString salary MEMBER salary)
    Q_PROPERTY(int seasons MEMBER seasons)
    Q_PROPERTY(bool isNew MEMBER isNew)
    Q_PROPERTY(int trained MEMBER trained)
    Q_PROPERTY(QString club MEMBER club)
    Q_PROPERTY(int scouted MEMBER scouted)
    Q_PROPERTY(QList<int> plan MEMBER plan)
    Q_PROPERTY(bool isTicked MEMBER isTicked)
public:
    int code = 0;
    QString surname;
    QString firstName;
    QString portrait;  ///< the address for a `Portrait`
    int status = -1;   ///< where he is, 0 to 3; below 0 it isn't told
    int country = 0;
    int age = 0;
    int height = 0;  ///< cm
    int weight = 0;  ///< kg
    int speciality = 0;
    float average = 0;
    float potential = 0;
    float morale = 0;
    float condition = 0;
    int form = 0;  ///< in these five days
    QString salary;
    int seasons = 0;
    bool isNew = false;  ///< joins the team
    int trained = 0;     ///< at headquarters, the ability that he trains day by day: 1 to 10, 0 for none
    QString club;
    int scouted = 0;
    QList<int> plan;  ///< his form through the season
    bool isTicked = false;

    bool operator==(const RiderRow&) const = default;

    /// With all that is stored of him, and his salary as the game writes money.
    static RiderRow of(const Desk& manager, const RiderItem& rider);
};

/// Some grow beyond the potential that they began with: then it is what they can do. 0 is one that nobody
/// knows.
float shownPotential(float value, float potential);

/// One of the ten skills, for a `SkillRow`.
struct RiderSkill {
    Q_GADGET
    QML_VALUE_TYPE(riderSkill)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(float value MEMBER value)
    Q_PROPERTY(float potential MEMBER potential)
public:
    QString word;  ///< key of its name
    float value = 0;
    float potential = 0;

    bool operator==(const RiderSkill&) const = default;
};

/// In the order in which every card shows them.
QList<RiderSkill> skillsOf(const StatItem& stats);
