#pragma once

#include "business_records.h"
#include "race_records.h"

#include <array>

/// Something that a bike can be good at.
struct BikeStrength {
    const char* column;
    const char* name;  ///< word key
    int bonus;         ///< the number of the bonus for the same thing
    int BikeItem::*percent;
    int SelectedBike::*atRace;
};

namespace BikeStrengths {

inline constexpr BikeStrength  //
    mountain{"Montana", "txtMountain", 1, &BikeItem::Montana, &SelectedBike::Montana},
    flat{"Llano", "txtLlano", 2, &BikeItem::Llano, &SelectedBike::Llano},
    timeTrial{"Contra", "txtContra", 3, &BikeItem::Contra, &SelectedBike::Contra},
    cobbles{"Paves", "txtPaves", 4, &BikeItem::Paves, &SelectedBike::Paves},
    sprint{"Sprint", "txtSprint", 6, &BikeItem::Sprint, &SelectedBike::Sprint};

inline constexpr std::array all = {mountain, flat, timeTrial, cobbles, sprint};

/// What each bike is made for, the most important first. These the player can improve.
inline constexpr std::array ofBikes = {std::array{flat, sprint, cobbles}, std::array{mountain, sprint, flat},
                                       std::array{timeTrial, flat, mountain}};

}  // namespace BikeStrengths
