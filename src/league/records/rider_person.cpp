/*
 * Gives a league rider a person: `findPerson` looks him up by his local code and accepts him only
 * if both names agree, while `imaginedPerson` builds one from the league's record.
 */
#include "rider_person.h"

#include "league_answer.h"
#include "rider_body.h"
#include "rider_creation.h"
#include "rider_readers.h"

namespace {

/// The league keeps names without what breaks its lists.
QString kept(QString name) { return LeagueAnswer::plain(name.remove('!')).simplified(); }

}  // namespace

RiderItem findPerson(Connection& world, const LeagueRider& rider) {
    const RiderItem found = findRider(world, rider.LocalRiderCode);
    // Both sides go through `kept`, because the league's copy may have lost an exclamation mark or
    // double spaces that the career still has.
    const bool isHe = kept(found.Name) == kept(rider.Name) && kept(found.Surname) == kept(rider.Surname);
    return isHe ? found : RiderItem();
}

RiderItem imaginedPerson(Connection& world, const LeagueRider& rider) {
    constexpr int age = 27;
    // Seeded by the league's code, not the local one, so drawing again from the same looks gives
    // the same face.
    SeededRandom random(static_cast<std::uint64_t>(rider.RiderCode));
    RiderItem person;
    person.Name = rider.Name;
    person.Surname = rider.Surname;
    person.Age = age;
    person.Country = rider.Country;
    person.Face = drawFace(looksOfCountry(world, rider.Country), random);
    return person;
}
