#pragma once

#include "road_stage.h"

/// What a rider can do in the calm and the wild race. High mountains ask more of climbers where `isHigh`.
void setOlderAbilities(RoadRiderItem& rider, const RiderDay& day, bool isHigh);
