#pragma once

#include "rider_records.h"

/// What a bike makes of its rider's skills: factors around 1. Other teams' bikes change nothing.
struct BikeShares {
    float mountain = 1, hills = 1, flat = 1, cobbles = 1, sprint = 1, timeTrial = 1;
};

/// A rider's skills on his bike, and how far they take him by the road's slope, in percent. Races that count
/// a slope in another way say so themselves. In another order the last bit of a sum changes, and with it
/// whole races.
struct SlopeSkills {
    const StatItem& skills;
    const BikeShares& bike;

    float mountain = skills.AltaMontana * bike.mountain;
    float hills = skills.MediaMontana * bike.hills;
    float descent = skills.Descenso * bike.hills;
    float flat = skills.Llano * bike.flat;
    float sprint = skills.Sprint * bike.sprint;
    float endurance = 0.1F * skills.Recuperacion + 0.1F * skills.Resistencia;

    float steeplyDown() const { return 30 + 0.6F * descent + 0.1F * skills.Explosividad; }
    float down() const { return 30 + 0.5F * descent + 0.2F * flat; }
    float level() const {
        return 20 + 0.5F * flat + 0.1F * skills.Paves * bike.cobbles + 0.2F * skills.Resistencia;
    }
    float slightlyUp() const { return 20 + 0.5F * flat + 0.2F * mountain + 0.1F * skills.Resistencia; }
    float up() const { return endurance + 0.2F * hills + 10 + 0.5F * mountain; }
    float steeplyUp() const { return endurance + 0.1F * hills + 10 + 0.6F * mountain; }

    // Where high mountains ask more of climbers than others
    float up(bool isHigh) const {
        return endurance + 0.2F * hills + (isHigh ? 0.6F * mountain : 10 + 0.5F * mountain);
    }
    float steeplyUp(bool isHigh) const {
        return endurance + 0.1F * hills + (isHigh ? 0.75F * mountain : 10 + 0.6F * mountain);
    }
};
