#include "youth_finds.h"

#include "new_rider.h"
#include "random.h"
#include "rider_creation.h"
#include "youth_scouting.h"

#include <cmath>

namespace {

constexpr int youths = 10;
constexpr int fromClubCountry = 5;
constexpr int lastCountry = 195;

struct Quality {
    int from;  // of a draw from 0 to 99
    double least;
    double most;  // on every skill
};
constexpr std::array qualities = {
    Quality{96, 11, 25.1},
    Quality{87, 7, 14.1},
    Quality{50, -1, 6.1},
    Quality{0, -4, 1.1},
};

int drawBonus() {
    Random& random = Random::source();
    const int draw = random.below(100);
    const auto quality = std::find_if(qualities.begin(), qualities.end(),
                                      [&](const Quality& quality) { return draw >= quality.from; });
    return static_cast<int>(std::lround(random.real(quality->least, quality->most)));
}

}  // namespace

void findYouths(Connection& connection, int clubCountry) {
    clearOldScouts(connection);
    Random& random = Random::source();
    for (int i = 0; i < youths; ++i) {
        RiderWish wish;
        wish.type = random.below(100) >= 50 ? 1 : 2;
        wish.speciality = random.between(1, 9);
        wish.country = i < fromClubCountry ? clubCountry : random.between(1, lastCountry);
        wish.bonus = drawBonus();
        insertRider(connection, makeRider(connection, wish), wish.type);
    }
}
