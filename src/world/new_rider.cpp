/*
 * Puts a rider together from a wish and fills each gap in it by a draw. The country comes first,
 * because the region, the name and the face are drawn to suit it. The finished rider is only
 * returned; storing him is up to the caller. Seniors and youths share the first half and part at
 * the attributes.
 */
#include "new_rider.h"

#include "database_files.h"
#include "log.h"
#include "random.h"
#include "rider_attributes.h"
#include "rider_body.h"
#include "rider_creation.h"
#include "rider_writers.h"

#include <cmath>

namespace {

int drawAge(int type) {
    switch (type) {
        case 0:
            return Random::source().between(18, 29);
        case 1:
            return Random::source().between(19, 21);
        case 2:
            return Random::source().between(16, 17);
        default:
            // An unknown type isn't refused but shows in this age.
            return 99;
    }
}

int drawRegion(Connection& connection, int country) {
    int region = 0;
    const auto failure = failureOf([&] { region = anyRegion(connection, country); });
    // A country without regions doesn't stop the rider from being made; he gets region 0.
    if (failure) Log::error("No tenemos regiones \\(-_-)/");
    return region;
}

}  // namespace

RiderItem makeRider(Connection& connection, const RiderWish& wish) {
    RiderItem rider;
    rider.Country = wish.country ? wish.country : drawCountry();
    rider.Region = wish.region ? wish.region : drawRegion(connection, rider.Country);
    rider.Name = wish.name;
    rider.Surname = wish.surname;
    if (rider.Name.isEmpty() || rider.Surname.isEmpty()) {
        // Both names are drawn together, but only the missing one is used: a wish with just a
        // first name keeps it and gets a surname from the culture of the country.
        const PersonName name = anyPersonName(connection, cultureOfCountry(connection, rider.Country));
        if (rider.Name.isEmpty()) rider.Name = name.first;
        if (rider.Surname.isEmpty()) rider.Surname = name.last;
    }
    rider.Spec = wish.speciality ? wish.speciality : drawSpeciality();
    rider.Age = drawAge(wish.type);
    drawBody(rider, isWomens(connection));
    rider.Face = wish.face.isEmpty() ? drawFace(looksOfCountry(connection, rider.Country)) : wish.face;
    if (wish.type == 0) {
        drawSeniorAttributes(rider, 0, wish.bonus);
        for (float StatItem::*skill : {&StatItem::Contra, &StatItem::ContraPot}) {
            // Done before `updateRatings`, so that the ratings rest on the converted, whole
            // numbers.
            rider.Stats.*skill = std::round(againstTheClock(rider.Stats.*skill));
        }
        updateRatings(rider);
        drawTraits(rider.Stats);
        // Only seniors join the team of the wish; for youths it is ignored.
        rider.TeamCode = wish.team;
    } else {
        drawYouthAttributes(rider, wish.type, wish.bonus);
    }
    return rider;
}

int drawCountry() {
    // Codes run from 1 without gaps, the same range that the check of the season's races accepts.
    constexpr int countries = 195;
    return Random::source().between(1, countries);
}

int drawSpeciality() { return Random::source().between(1, 8); }
