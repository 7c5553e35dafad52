/*
 * Turns the service's records into rows for the lists, and orders the records by votes and
 * downloads.
 */
#include "shared_world_row.h"

#include <algorithm>

SharedWorldRow SharedWorldRow::of(const SharedWorld& world) {
    const double stars =
        world.NumeroVotos > 0 ? static_cast<double>(world.PuntuacionAcumulada) / world.NumeroVotos : 0;
    const char* riders = world.DBSex < 0 ? "" : world.DBSex == 0 ? "txtMen" : "txtWomen";
    return {world.ID,          world.BDName,          world.DBDescripcion,
            world.Creador,     world.FechaSubida,     std::clamp(stars, 0.0, 5.0),
            world.NumeroVotos, world.NumeroDescargas, riders};
}

void sortByRating(QList<SharedWorld>& worlds) {
    const auto rank = [](const SharedWorld& world) {
        // The extra vote pulls small counts down: one vote of 5 gives 5 / 2, ten votes with 40 in
        // all give 40 / 11 and rank higher. It also keeps the divisor above 0. Downloads decide
        // between equals.
        return std::pair(world.PuntuacionAcumulada / (std::max(world.NumeroVotos, 0) + 1),
                         world.NumeroDescargas);
    };
    std::stable_sort(worlds.begin(), worlds.end(),
                     [&](const SharedWorld& a, const SharedWorld& b) { return rank(a) > rank(b); });
}

#include "moc_shared_world_row.cpp"
