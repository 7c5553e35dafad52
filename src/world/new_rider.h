#pragma once

#include "rider_contracts.h"

/// What is asked of a new rider. Code 0 and an empty text leave it to chance.
struct RiderWish {
    int country = 0;
    int region = 0;
    int speciality = 0;
    QString name;
    QString surname;
    int type = 0;                    ///< 0 a senior, 1 a youth of 19 to 21 years, 2 one of 16 or 17
    int bonus = 0;                   ///< on every skill
    int team = TeamCodes::freePool;  ///< a senior's; youths wait to be signed
    QString face;
};

/// Makes a rider as people are in his country, ready for `insertRider`.
RiderItem makeRider(Connection& connection, const RiderWish& wish);

int drawCountry();
int drawSpeciality();  ///< never a rouleur
