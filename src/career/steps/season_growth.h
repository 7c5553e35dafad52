#pragma once

class Connection;

constexpr int declineBegins = 33;

/// How riders change from one season to the next. The young get better, by their age and by how close each
/// skill is to its potential; from 33 years on they lose a share of all skills but recovery, from 36 a
/// larger one.
struct SeasonGrowth {
    float (*gainAtShare)(float shareOfPotential);  ///< in percent of the usual gain
    float decline;
    float steepDecline;
    float attackersBeyond = 0;  ///< what they can reach above their potentials, since theirs are born low,
                                ///< but for that against the clock
};

/// Applies it to everybody, and rates them anew.
void developRiders(Connection& connection, const SeasonGrowth& growth);
