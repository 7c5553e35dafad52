/*
 * Builds a table of land, plant and house colours for six regions once and hands out references
 * into it. The palettes grow from one another by copying: `wet` is the base, and each later one
 * sets only what differs. A change to a base therefore reaches its copies, except in fields that
 * they set themselves.
 */
#include "region_colours.h"

#include <array>

const RegionColours& RegionColours::of(WorldRegion region) {
    // Built at the first call and kept until the program ends, so the references handed out stay
    // valid.
    static const std::array<RegionColours, 6> all = [] {
        // Fields not named here, such as `blossom`, `ridge` and `veil`, keep the defaults from the
        // header, and the copies inherit those too.
        const RegionColours wet{.grassInShade = {0.060F, 0.115F, 0.024F},
                                .grass = {0.165F, 0.235F, 0.048F},
                                .dryGrass = {0.33F, 0.29F, 0.09F},
                                .soil = {0.23F, 0.17F, 0.10F},
                                .stone = {0.23F, 0.205F, 0.175F},
                                .firInShade = {0.010F, 0.030F, 0.030F},
                                .fir = {0.055F, 0.125F, 0.055F},
                                .leafInShade = {0.02F, 0.05F, 0.015F},
                                .leaf = {0.14F, 0.21F, 0.045F},
                                .roof = {0.20F, 0.10F, 0.08F},
                                .otherRoof = {0.10F, 0.105F, 0.125F},
                                .wall = {0.62F, 0.54F, 0.44F},
                                .otherWall = {0.50F, 0.42F, 0.36F},
                                .farmed = 1};
        RegionColours dry = wet;
        dry.grassInShade = {0.115F, 0.125F, 0.035F};
        dry.grass = {0.27F, 0.255F, 0.075F};
        dry.dryGrass = {0.46F, 0.36F, 0.13F};
        dry.soil = {0.36F, 0.21F, 0.11F};
        dry.stone = {0.36F, 0.30F, 0.22F};
        dry.fir = {0.065F, 0.115F, 0.045F};
        dry.leafInShade = {0.030F, 0.050F, 0.020F};
        dry.leaf = {0.19F, 0.215F, 0.085F};
        dry.roof = {0.40F, 0.155F, 0.075F};
        dry.otherRoof = {0.33F, 0.17F, 0.10F};
        dry.wall = {0.72F, 0.58F, 0.40F};
        RegionColours snow = wet;
        snow.grassInShade = {0.10F, 0.115F, 0.06F};
        snow.farmed = 0;
        // Has to come after the last change to `dry`, or it would miss some. `fir` stays as in
        // `dry`, `firInShade` as in `wet`.
        RegionColours arid = dry;
        arid.grassInShade = {0.36F, 0.22F, 0.12F};
        arid.grass = {0.55F, 0.37F, 0.20F};
        arid.dryGrass = {0.66F, 0.49F, 0.29F};
        arid.soil = {0.50F, 0.30F, 0.16F};
        arid.stone = {0.44F, 0.27F, 0.17F};
        arid.leafInShade = {0.045F, 0.065F, 0.02F};
        arid.leaf = {0.20F, 0.25F, 0.07F};
        arid.roof = {0.58F, 0.47F, 0.34F};
        arid.otherRoof = {0.52F, 0.40F, 0.28F};
        arid.wall = {0.74F, 0.60F, 0.43F};
        arid.otherWall = {0.66F, 0.50F, 0.34F};
        arid.farmed = 0;
        RegionColours asia = wet;
        asia.grassInShade = {0.040F, 0.110F, 0.030F};
        asia.grass = {0.13F, 0.25F, 0.05F};
        asia.dryGrass = {0.25F, 0.31F, 0.08F};
        asia.leaf = {0.13F, 0.25F, 0.05F};
        asia.roof = {0.085F, 0.11F, 0.15F};
        asia.otherRoof = {0.16F, 0.16F, 0.17F};
        asia.wall = {0.66F, 0.63F, 0.57F};
        asia.otherWall = {0.30F, 0.19F, 0.12F};
        RegionColours america = dry;
        america.grassInShade = {0.12F, 0.13F, 0.05F};
        america.grass = {0.30F, 0.27F, 0.10F};
        america.dryGrass = {0.47F, 0.37F, 0.17F};
        america.stone = {0.45F, 0.215F, 0.13F};
        america.soil = {0.43F, 0.21F, 0.12F};
        america.leaf = {0.15F, 0.20F, 0.07F};
        america.roof = {0.22F, 0.13F, 0.10F};
        america.otherRoof = {0.24F, 0.24F, 0.25F};
        // Replaces the 1 that came from `wet` by way of `dry`.
        america.farmed = 0.5;
        // The position here is the index used below, so the order has to match the values of
        // `WorldRegion`: 3 gives `arid`.
        return std::array{wet, dry, snow, arid, asia, america};
    }();
    // Nothing checks the index: the region's value has to lie between 0 and 5.
    return all[static_cast<size_t>(region)];
}
