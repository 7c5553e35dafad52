#pragma once

#include "race_records.h"

/// A bike as races count it, near 95 for a good one on its ground. What the club has stored is what research
/// has added to the bike's own qualities.
SelectedBike raceBike(const SelectedBike& stored);
