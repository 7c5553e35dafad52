#pragma once

struct RiderItem;
struct StatItem;

// What a new rider can do, by his speciality and age. Both work out his ratings too. `type` 0 draws for a
// grown rider, any other for his age. `bonus` raises every skill.

/// Draws the role in his team as well.
void drawSeniorAttributes(RiderItem& rider, int type, int bonus);
/// Draws the traits as well. The bonus widens what he may come to by half of itself.
void drawYouthAttributes(RiderItem& rider, int type, int bonus);

/// Against the clock everybody is alone: no bunch takes along who isn't made for it. So of what he lacks to a
/// good time trialist only a fifth counts, or the middle of the field would lose ten minutes in an hour.
float againstTheClock(float skill);

/// Nine traits from 1 to 4.
void drawTraits(StatItem& stats);
