/*
 * Looks up the trees of a region in one constant table, handed out by reference and alive as long
 * as the program runs.
 */
#include "scenery_piece.h"

const RegionTrees& RegionTrees::of(WorldRegion region) {
    // The value of the region is the index, so the rows must keep the order of WorldRegion. What a
    // row leaves out keeps the default of its field, as `firs` does in the first row.
    static constexpr std::array<RegionTrees, static_cast<size_t>(WorldRegion::count)> all = {{
        {.firsFrom = 450, .slender = 0.35F},                              // wet
        {.firs = 0, .cypresses = 0.3F},                                   // dry
        {.firs = 0.9F},                                                   // snow
        {.dense = 0.10F, .palms = 1, .firs = 0, .firsFrom = 1e6F},        // arid
        {.firs = 0.2F, .firsFrom = 700, .red = 0.3F},                     // asia
        {.dense = 0.3F, .firs = 0.15F, .firsFrom = 600, .red = 0.1F},     // america
        {.firs = 0.6F, .firsFrom = 300, .slender = 0.8F},                 // north
        {.dense = 0.22F, .firs = 0, .firsFrom = 1e6F, .areFlat = true},   // savanna
        {.palms = 0.45F, .firs = 0, .firsFrom = 1e6F},                    // tropics
        {.dense = 0.45F, .firs = 0, .firsFrom = 500, .cypresses = 0.6F},  // steppe
        {.palms = 0.15F, .firs = 0, .firsFrom = 1e6F},                    // highlands
        {.dense = 0.4F, .firs = 0, .cypresses = 0.6F},                    // andes
    }};
    return all[static_cast<size_t>(region)];
}
