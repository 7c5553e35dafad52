/*
 * Holds the one table of regions, made at the first call and shared from then on. Maniqui builds
 * its rows from it and Pictures::maniqui() reads the layers by position, so the order of regions
 * and layers is part of the pictures' paths.
 */
#include "maniqui_regions.h"

const QList<ManiquiRegion>& ManiquiRegions::all() {
    using enum ManiquiRegion::Cloth;
    using enum ManiquiRegion::Seen;
    // These numbers go to KitPatterns::jersey() and must agree with it; `whole` is negative to
    // stay apart from them.
    constexpr int cuffs = 0, band = 2, hoops = 3, stripe = 4, stripes = 5, sash = 6, lowerHalf = 7;

    // Pieces of the cloth, as left, top, width and height. Its edges hang over, since people are round.
    const QRectF everything(-60, -60, 180, 180);
    // `chest` and `flank` meet at x = 16 without overlapping.
    const QRectF chest(16, 18, 14, 100), flank(-60, 18, 76, 100), yoke(-60, -60, 90, 78),
        nape(16, -60, 14, 180);
    // `thigh` and `hip` likewise meet at 15, and the lower pieces begin at y = 60.
    const QRectF thigh(15, -60, 105, 120), hip(-60, -60, 75, 120);
    const QRectF lowerThigh(15, 60, 105, 60), lowerSide(-60, 60, 75, 60);

    // The number before the layers counts from 1: the 2 of "Clavicula" means `whole`, its second
    // layer.
    static const QList<ManiquiRegion> regions = {
        {"Torso", body, front, chest, 1, {band, hoops, stripe, stripes, sash, lowerHalf}},
        {"Clavicula", body, front, yoke, 2, {stripes, whole}},
        {"CuelloLado", collar, front, {}, 1, {whole, whole}},
        {"CuelloAtras", collar, back, {}, 1, {whole, whole}},
        {"Hombro", sleeves, around, everything, 2, {cuffs, whole}},
        {"Lateral", body, around, flank, 2, {hoops, whole}},
        {"Espalda", body, back, nape, 1, {stripe, hoops, sash, lowerHalf}},
        {"Frente", legs, front, thigh, 1, {whole, hoops}},
        {"FrenteBajoIzquierda", leftLeg, front, lowerThigh, 1, {whole, hoops}},
        {"FrenteBajoDerecha", rightLeg, front, lowerThigh, 1, {whole, hoops}},
        {"Lados", legs, around, hip, 1, {whole, hoops}},
        {"LadosBajo", legs, around, lowerSide, 1, {whole, hoops}},
        {"Culo", legs, back, thigh, 2, {stripes, whole}},
        {"Guantes", gloves, around, {}, 1, {whole, whole}},
        {"Zapatillas", shoes, around, {}, 1, {whole, whole}},
    };
    return regions;
}
