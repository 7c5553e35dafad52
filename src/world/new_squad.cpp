/*
 * Builds a squad place by place and renames the riders of an existing one. The specialities are
 * listed first, then each place becomes a wish that is made into a rider and stored before the
 * next one is drawn.
 */
#include "new_squad.h"

#include "new_rider.h"
#include "random.h"
#include "rider_creation.h"

#include <algorithm>
#include <vector>

namespace {

constexpr int squadSize = 24;
constexpr int ridersFromHome = 20;

/// The specialities that a squad needs, by place; the places after them go to helpers.
std::vector<int> neededSpecialities(int ownSpeciality) {
    if (ownSpeciality < 1) return {7, 2, 3, 5, 6, 7, 1, 4, 5, 8, 8, 9, 7};
    // The own rider stands at index 1, where makeSquad gives him his name and face.
    std::vector<int> needed = {7, ownSpeciality, 2, 3, 5, 6, 1, 4, 5, 8, 8, 9, 7};
    // A second leader of his kind would be one too many: the last classics rider moves up instead.
    const auto leaders = needed.begin() + 2;
    // With own speciality 5, the 5 at index 4 turns into 7 and the last 7 goes, which leaves 12
    // entries and one more helper.
    const auto rival = std::find(leaders, leaders + 4, ownSpeciality);
    if (rival != leaders + 4) {
        *rival = 7;
        needed.pop_back();
    }
    return needed;
}

int drawHelper() { return Random::source().between(1, 4) == 4 ? 9 : 8; }

}  // namespace

void makeSquad(Connection& connection, int team, int country, int region, const OwnRider& ownRider) {
    // Must come before the inserts, or the new riders would be released with the old ones.
    connection.run("UPDATE Rider SET TeamCode = ? WHERE TeamCode = ?", TeamCodes::freePool, team);
    const std::vector<int> needed = neededSpecialities(ownRider.speciality);
    for (int place = 0; place < squadSize; ++place) {
        RiderWish wish;
        wish.team = team;
        wish.country = place < ridersFromHome ? country : drawCountry();
        wish.region = region;
        wish.speciality = place < static_cast<int>(needed.size()) ? needed[place] : drawHelper();
        if (place == 1 && ownRider.speciality >= 1) {
            wish.name = ownRider.name;
            wish.surname = ownRider.surname;
            wish.face = ownRider.face;
        }
        insertRider(connection, makeRider(connection, wish), wish.type);
    }
}

void renameSquad(Connection& connection, int team, int country) {
    // The codes are gathered first, so that no row changes while the query still steps through the
    // table.
    std::vector<int> riders;
    Statement rows =
        connection.query("SELECT RiderCode FROM Rider WHERE TeamCode = ? ORDER BY RiderCode DESC", team);
    while (rows.next()) riders.push_back(rows.integer(0));

    const int culture = cultureOfCountry(connection, country);
    Statement rename =
        connection.prepare("UPDATE Rider SET Name = ?, Surname = ?, Country = ? WHERE RiderCode = ?");
    for (const int rider : riders) {
        const PersonName name = anyPersonName(connection, culture);
        rename.run(name.first, name.last, country, rider);
    }
}
