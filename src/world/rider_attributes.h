#pragma once

struct RiderItem;
struct StatItem;

// What a new rider can do, by his speciality and age. Both work out his ratings too. `type` 0 draws for a
// grown rider, any other for his age. `bonus` raises every skill.

/// Draws the role in his team as well.
void drawSeniorAttributes(RiderItem& rider, int type, int bonus);
/// Draws the traits as well. The bonus widens what he may come to by half of itself.
void drawYouthAttributes(RiderItem& rider, int type, int bonus);

/// Nine traits from 1 to 4.
void drawTraits(StatItem& stats);
