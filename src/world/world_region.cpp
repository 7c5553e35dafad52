/*
 * Tells how the land beside a race looks, from the country's code or, when no row names it, from
 * the route's climate. The snow line found this way is what treeLine() starts from.
 */
#include "world_region.h"

#include <QStringList>

#include <algorithm>
#include <array>

namespace {

struct PartRow {
    const char* countries;
    PartOfWorld part;
};
using enum WorldRegion;
constexpr int alps = PartOfWorld::alpineSnowLine;
constexpr std::array partRows = {
    //       countries                        region     snow  plains
    PartRow{"es pt gr tr cy mt", {dry, 3000, 0}},
    PartRow{"au nz", {dry, 2000, 0}},
    PartRow{"se fi no is ee lv lt", {north, 1500, 0}},
    PartRow{"ca", {north, 2000, 0}},
    PartRow{"jp kr kp tw cn", {asia, 2900, 0}},
    PartRow{"vn th la kh mm my id ph sg lk", {tropics, 4700, 0}},
    PartRow{"kg kz tj uz tm mn", {steppe, 3900, 0}},
    PartRow{"us", {america, 3600, 1300}},
    PartRow{"mx gt hn sv ni", {highlands, 4700, 1500}},
    PartRow{"co ec ve cr pa", {highlands, 4700, 0}},
    PartRow{"ar cl bo pe", {andes, 4500, 0}},
    PartRow{"ke tz ug et rw bi", {savanna, 4700, 1600}},
    PartRow{"za na bw zw zm mw mz ao ls sz ng gh sn ci cm bf ml", {savanna, 3300, 0}},
};
// The climate's number is the index, so the order has to stay that of the first six regions.
constexpr std::array<PartOfWorld, 6> climates = {
    {{wet, alps, 0}, {dry, alps, 0}, {snow, alps, 0}, {arid, 4000, 0}, {asia, 2900, 0}, {america, 3600, 0}}};

}  // namespace

int PartOfWorld::treeLine() const {
    constexpr int below = 400;       // the snow line, in the Alps
    constexpr double follows = 0.6;  // in warm lands, more grass lies between the two
    const int warmer = snowLine - alpineSnowLine;
    // A snow line of 4700 m gives 1900 + 2400 * 0.6 = 3340; one of 1500 m takes off the full 800
    // and gives 1100.
    return alpineSnowLine - below + static_cast<int>(warmer > 0 ? warmer * follows : warmer);
}

// Codes match with their case, so they have to be in lower case. A climate outside 0 to 5 gives
// the default part.
PartOfWorld PartOfWorld::of(const QString& country, int climate) {
    const auto* row = std::ranges::find_if(partRows, [&](const PartRow& each) {
        return !country.isEmpty() && QString(each.countries).split(' ').contains(country);
    });
    if (row != partRows.end()) return row->part;
    return climate >= 0 && climate < std::ssize(climates) ? climates[climate] : PartOfWorld{};
}
