#pragma once

#include <string_view>

/// The country between the climbs of a stage.
struct Land {
    std::string_view word;     ///< in the recipes
    double height;             ///< metres by which it rises and falls
    double length;             ///< km from one rise to the next
    std::string_view scenery;  ///< what stands beside the road: codes, drawn with equal chance
};

// Scenery: 0 village, 1 works and sheds, 2 gardens, 3 wood, 4 scattered houses, 5 camp sites, 6 houses along
// the road.
// clang-format off
inline constexpr Land lands[] = {
    // word      height  length  scenery
    {"polder",     2,    5,    "2224461"},
    {"plain",     11,    5,    "2224461"},
    {"coast",     20,    4.5,  "5524406"},
    {"rolling",   32,    4.5,  "223464"},
    {"hills",     50,    5.5,  "233364"},
    {"plateau",   30,    7,    "44236"},
    {"valley",    18,    5,    "234561"},
    {"mountains", 48,    6,    "33345"},
    {"desert",    18,    8,    "444461"},
};
// clang-format on
