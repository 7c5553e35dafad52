#pragma once

#include "trial_race.h"

#include <QtQml/qqmlregistration.h>
#include <QHash>
#include <QObject>
#include <QStringList>

/// One of the player's riders: to start, on the road or in.
struct TrialOwnRider {
    Q_GADGET
    QML_VALUE_TYPE(trialOwnRider)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(bool isRiding MEMBER isRiding)
    Q_PROPERTY(bool isDone MEMBER isDone)
    Q_PROPERTY(int energy MEMBER energy)
    Q_PROPERTY(int effort MEMBER effort)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
public:
    int code = 0;
    QString name;
    QString portrait;
    bool isRiding = false;
    bool isDone = false;
    int energy = 0;  ///< 0 to 100
    int effort = 0;  ///< percent; 0 before his start
    int place = 0;   ///< among those who are in; 0 before he is
    QStringList jerseys;
    bool operator==(const TrialOwnRider&) const = default;
};

/// Who starts next.
struct TrialStarter {
    Q_GADGET
    QML_VALUE_TYPE(trialStarter)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(QString figure MEMBER figure)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(bool waits MEMBER waits)
public:
    QString name;
    QString team;
    QString portrait;  ///< of the player's riders
    QString figure;    ///< of the player's riders: the path of the whole rider's picture, in what he wears
    bool isOwn = false;
    bool waits = false;  ///< for the player to send him
    bool operator==(const TrialStarter&) const = default;
};

/// A rider who is in.
struct TrialArrival {
    Q_GADGET
    QML_VALUE_TYPE(trialArrival)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int place = 0;
    QString name;
    QString team;
    QString time;  ///< the best one's, then gaps
    QStringList jerseys;
    bool isOwn = false;
    bool operator==(const TrialArrival&) const = default;
};

/// A time, and how the rider on the road compares with it at the same place, or how far behind the best it
/// is.
struct TrialMark {
    Q_GADGET
    QML_VALUE_TYPE(trialMark)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(int gap MEMBER gap)
    Q_PROPERTY(QString gapText MEMBER gapText)
public:
    int place = 0;
    QString name;
    QString team;
    QString time;
    bool isOwn = false;
    int gap = 0;      ///< s: negative if the rider on the road is faster
    QString gapText;  ///< "−4''", "+1' 5''"; empty on the podium while nobody rides
    bool operator==(const TrialMark&) const = default;
};

/// The ride as its instruments tell it.
struct TrialGauges {
    Q_GADGET
    QML_VALUE_TYPE(trialGauges)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(int kmh MEMBER kmh)
    Q_PROPERTY(int slope MEMBER slope)
    Q_PROPERTY(int effort MEMBER effort)
    Q_PROPERTY(double threshold MEMBER threshold)
    Q_PROPERTY(int energy MEMBER energy)
    Q_PROPERTY(int tiredness MEMBER tiredness)
    Q_PROPERTY(bool isRecovering MEMBER isRecovering)
    Q_PROPERTY(bool isSlowed MEMBER isSlowed)
    Q_PROPERTY(bool isLastKm MEMBER isLastKm)
public:
    QString time;
    double km = 0;
    int kmh = 0;
    int slope = 0;         ///< percent
    int effort = 0;        ///< percent
    double threshold = 0;  ///< percent
    int energy = 0;        ///< these two from 0 to 100
    int tiredness = 0;
    bool isRecovering = true;
    bool isSlowed = false;
    bool isLastKm = false;
    bool operator==(const TrialGauges&) const = default;
};

/// The player's riders in the order of their starts.
QList<TrialOwnRider> ownRiders(const TrialRace& race, const QHash<int, QString>& portraits);
QList<TrialArrival> arrivals(const TrialRace& race);
/// The three best times so far, and a fourth line: while somebody is ridden, the one that he would have to
/// beat next, as he goes now; in between, what the player's last rider has done.
QList<TrialMark> bestTimes(const TrialRace& race);
TrialGauges gaugesOf(const TrialRide& ride, float length);
