#pragma once

#include <QString>

class Connection;

/// The rider whom the player thought up for his own team.
struct OwnRider {
    int speciality = 0;  ///< 0: there is none
    QString name;
    QString surname;
    QString face;
};

/// Sends the team's riders to the free pool and makes 24 new ones: twenty from its country, and from its
/// region if that isn't 0, and four from anywhere.
void makeSquad(Connection& connection, int team, int country, int region, const OwnRider& ownRider);

/// Gives the team's riders new names and one nationality.
void renameSquad(Connection& connection, int team, int country);
