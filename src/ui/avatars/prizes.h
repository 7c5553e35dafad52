#pragma once

#include "sheet.h"

// What is held up on a podium, in the units of `Figure`. The hand lies around this point.

void paintFlowers(Faces::Sheet& sheet, QPointF hand);
void paintCup(Faces::Sheet& sheet, QPointF hand);
