#pragma once

#include "profile_graph.h"
#include "race_records.h"

class Desk;

/// The stage that comes next, as the button that leads to it shows it.
class NextStage {
public:
    /// From now on it is the desk's next race.
    void load(Desk& desk, int race, int stage);
    /// Takes the club out of the race. If that can't be stored, it tells the player and gives false.
    bool withdraw(Desk& desk) const;

    QString name() const;  ///< with the race's category; empty without a race
    QString length() const { return QString::number(length_); }

    FullRaceItem race;
    ProfileGraph road;
    bool hasOwnRiders = false;  ///< as `hasRidersIn`

private:
    float length_ = 0;  // km
};

/// Whether somebody of the club is still in the race, or it begins.
bool hasRidersIn(const Desk& desk, int race, int stage);

/// "WC", "HC" or "CC", the best races first.
QString categoryTag(int category);
