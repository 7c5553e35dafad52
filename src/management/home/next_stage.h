#pragma once

#include "profile_graph.h"
#include "race_records.h"

#include <QtQml/qqmlregistration.h>

class Desk;

/// The stage that comes next, as the button that leads to it shows it.
class NextStage : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a controller's")
    Q_PROPERTY(QString race READ name NOTIFY loaded)
    Q_PROPERTY(int country READ country NOTIFY loaded)
    Q_PROPERTY(int category READ category NOTIFY loaded)
    Q_PROPERTY(int number MEMBER number_ NOTIFY loaded)
    Q_PROPERTY(bool isOneDay READ isOneDay NOTIFY loaded)
    Q_PROPERTY(int type MEMBER type_ NOTIFY loaded)
    Q_PROPERTY(QString length READ length NOTIFY loaded)
    Q_PROPERTY(ProfileGraph* road READ profile CONSTANT)
public:
    /// From now on it is the desk's next race.
    void load(Desk& desk, int race, int stage);
    /// Takes the club out of the race. If that can't be stored, it tells the player and gives false.
    bool withdraw(Desk& desk) const;

    QString name() const;  ///< with the race's category; empty without a race
    int country() const { return race.Country; }
    int category() const { return race.Category; }
    bool isOneDay() const { return race.Stages == 1; }  ///< a race without stages
    QString length() const { return QString::number(length_); }
    ProfileGraph* profile() { return &road; }

    FullRaceItem race;
    ProfileGraph road;
    bool hasOwnRiders = false;  ///< as `hasRidersIn`

signals:
    void loaded();

private:
    int number_ = 0;
    int type_ = 0;      // as Desk::nextStageType
    float length_ = 0;  // km
};

/// Whether somebody of the club is still in the race, or it begins.
bool hasRidersIn(const Desk& desk, int race, int stage);

/// "WC", "HC" or "CC", the best races first.
QString categoryTag(int category);
