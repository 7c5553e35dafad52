/*
 * Loads one of the game's databases into memory on construction: the calendar with the length of
 * each stage, a line-up from each computer team, and the teams that come after those. Races,
 * stages, teams and computer riders are then looked up in these lists. A race or stage that isn't
 * there gives a default object instead of an error. Roads and the faces of users' riders are read
 * on demand, through a new connection to the path in `db_`.
 */
#include "league_worlds.h"

#include "numbers.h"
#include "race_calendar.h"
#include "rider_person.h"
#include "rider_rating.h"
#include "rider_readers.h"
#include "sql_connection.h"
#include "team_store.h"

#include <QFileInfo>

namespace {

/// The best rider of each kind that the tactics of computer teams look for: time trial, short tours (or long
/// ones), climber and all after it. Where a team lacks one, its best other rider comes along.
QList<RiderItem> lineUp(QList<RiderItem> squad) {
    // `take` picks the first that fits, so the best must stand first. The sort is stable: riders
    // of equal average stay in the order of their codes, and the same world gives the same
    // line-up.
    std::stable_sort(squad.begin(), squad.end(),
                     [](const RiderItem& a, const RiderItem& b) { return a.Average > b.Average; });
    QList<RiderItem> chosen;
    // Moves a rider from `squad` to `chosen`, so that a later kind or the filling up can't pick
    // him again.
    const auto take = [&](auto&& fits) {
        const auto found = std::find_if(squad.begin(), squad.end(), fits);
        if (found == squad.end()) return false;
        chosen.append(*found);
        squad.erase(found);
        return true;
    };
    // Eight kinds for eight places, so these picks can't exceed `ridersInTeam`. Kind 2 is tried
    // just where nobody is of kind 3.
    for (const int speciality : {1, 3, 4, 5, 6, 7, 8, 9}) {
        const auto has = [&](int wanted) { return [=](const RiderItem& it) { return it.Spec == wanted; }; };
        if (!take(has(speciality)) && speciality == 3) take(has(2));
    }
    while (chosen.size() < LeagueWorld::ridersInTeam && !squad.isEmpty()) chosen.append(squad.takeFirst());
    return chosen;
}

}  // namespace

LeagueWorld::LeagueWorld(const QString& file) : db_("URI=file:" + QFileInfo(file).absoluteFilePath()) {
    if (!QFileInfo::exists(file)) throw Failure("The game's world is missing: " + file);
    Connection world(db_);
    Statement races = world.query("SELECT * FROM Races ORDER BY StartDate, RaceCode");
    while (races.next()) {
        const FullRaceItem race = readRace(races);
        races_.insert(race.RaceCode, race);
        // Each race has its own table, "X" and its code; the greatest Km of a stage is taken as
        // its length.
        Statement lengths = world.query("SELECT Stage, max(Km) FROM X" + QString::number(race.RaceCode) +
                                        " GROUP BY Stage ORDER BY Stage");
        while (lengths.next()) {
            stages_.append({race.RaceCode, lengths.integer(0),
                            static_cast<int>(Numbers::roundHalfAway(lengths.real(1)))});
        }
    }
    TeamStore store;
    // Teams are appended in the order of their codes from 1, since `team` finds code n at index n
    // - 1.
    for (int code = 1; code <= lastComputerTeam; ++code) {
        teams_.append(store.GetClubData(db_, code));
        QList<RiderItem> squad;
        readRiders(world.query(selectRiders + " WHERE TeamCode = ? ORDER BY RiderCode", code), squad);
        for (const RiderItem& rider : lineUp(std::move(squad))) {
            LeagueRider rated = ratedForLeague(rider);
            rated.RiderCode = rider.RiderCode;
            rated.TeamCode = code;
            rated.TeamName = teams_.last().Name;
            rated.TeamAbb = teams_.last().Abb;
            riders_.append(rated);
            // Riders outside the line-ups get no entry, so `faceOf` gives an empty text for them.
            faces_.insert(rider.RiderCode, rider.Face);
        }
    }
    // The first code without a team ends the list, so these codes must have no gap.
    for (int code = lastComputerTeam + 1;; ++code) {
        const TeamItem team = store.GetClubData(db_, code);
        if (team.TeamCode == 0) break;
        otherTeams_.append(team);
    }
}

const LeagueWorld::Stage& LeagueWorld::stageOf(int raceCode, int stage) const {
    // Static, because a reference to it is returned and has to outlive the call.
    static const Stage none;
    const auto found = std::find_if(stages_.begin(), stages_.end(), [=](const Stage& it) {
        return it.raceCode == raceCode && it.stage == stage;
    });
    return found != stages_.end() ? *found : none;
}

const FullRaceItem& LeagueWorld::race(int raceCode) const {
    static const FullRaceItem none;
    const auto found = races_.find(raceCode);
    return found != races_.end() ? *found : none;
}

QString LeagueWorld::faceOfUsers(const LeagueRider& rider) const {
    Connection world(db_);
    const RiderItem known = findPerson(world, rider);
    // Whoever is found in the world keeps his face from there; the other way is for code 0, nobody
    // found.
    return known.RiderCode != 0 ? known.Face : imaginedPerson(world, rider).Face;
}

QList<LeagueWorld::RoadPoint> LeagueWorld::road(int raceCode, int stage) const {
    QList<RoadPoint> points;
    // The code becomes part of a table's name, where no "?" can stand, so just codes from the
    // calendar get that far.
    if (!races_.contains(raceCode)) return points;
    Connection world(db_);
    Statement rows = world.query(
        "SELECT Km, Slope, Type, Name FROM X" + QString::number(raceCode) + " WHERE Stage = ? ORDER BY Code",
        stage);
    while (rows.next()) {
        points.append({rows.real(0), static_cast<int>(Numbers::roundHalfEven(rows.real(1))), rows.integer(2),
                       rows.text(3)});
    }
    return points;
}
