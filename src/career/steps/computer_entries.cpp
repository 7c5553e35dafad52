/*
 * Enters the computer's teams in the races that begin on a day. For a race, its teams have their
 * turn one after the other: a line-up is chosen, `RoleChoice` deals out the roles rider by rider,
 * and the codes, the orders for the first stage and the riders' absence are stored. That absence,
 * in the Rider table, is the state the functions share: it marks who is taken and tells
 * `registerOtherTeams` that a field is already there.
 */
#include "computer_entries.h"

#include "computer_lineups.h"
#include "number_list.h"
#include "race_calendar.h"
#include "race_registration.h"

#include <optional>

namespace {

// These numbers go into StageStrategy as they are, so the order must stay.
enum Role { leader = 1, sprinter, helper, freeRider, leadOut };

/// The specialities, one or two, that lead a team or sprint for it.
struct LineUpKind {
    // A kind that knows just one speciality names it twice to fill the array.
    std::array<int, 2> leaders;
    std::array<int, 2> sprinters;
};
constexpr LineUpKind stageRaces[] = {
    // by the race's style, 1 to 4
    {{1, 2}, {7, 7}},
    {{1, 2}, {7, 9}},
    {{1, 2}, {7, 7}},
    {{9, 9}, {7, 9}},
};
constexpr LineUpKind oneDayRaces[] = {
    {{1, 1}, {7, 7}},
    {{1, 1}, {7, 7}},
    {{9, 9}, {7, 7}},
    {{8, 8}, {7, 8}},
};
constexpr LineUpKind grandTour = {{1, 2}, {7, 7}};
constexpr std::array leadOuts = {4, 5, 7};

// Grand tours are sorted out first and need no style. A race of one stage with style 4 takes the
// last row of `oneDayRaces`: speciality 8 leads, 7 or 8 sprints.
LineUpKind kindOf(const FullRaceItem& race) {
    if (isGrandTour(race)) return grandTour;
    if (race.RaceStyle < 1 || race.RaceStyle > 4) {
        throw Failure(QString("Race %1 has no style").arg(race.RaceCode));
    }
    return (race.Stages >= 2 ? stageRaces : oneDayRaces)[race.RaceStyle - 1];
}

bool isAmong(const auto& specialities, int speciality) {
    return std::find(specialities.begin(), specialities.end(), speciality) != specialities.end();
}

/// Gives the roles one rider after the other. A better one takes a role over, and the one before him helps.
class RoleChoice {
public:
    RoleChoice(const LineUpKind& kind, qsizetype riders) : kind_(kind), roles_(riders, helper) {}

    // Offers the places in their order of weight: who holds the lead isn't offered the sprint, and
    // who holds the sprint isn't offered the lead-out. In a grand tour a rider of speciality 1
    // rated 70 leads at first. One of speciality 2 rated 75 takes over and makes him a helper.
    // Another of speciality 1 rated 72 is then refused the lead and becomes the free rider.
    void give(int rider, int speciality, int rating) {
        if (isAmong(kind_.leaders, speciality)) offer(leader_, rider, rating);
        if (isAmong(kind_.sprinters, speciality) && leader_.rider != rider) offer(sprinter_, rider, rating);
        if (isAmong(leadOuts, speciality) && sprinter_.rider != rider) offer(leadOut_, rider, rating);
        roles_[rider] = roleOf(rider, rating);
    }
    const QList<int>& roles() const { return roles_; }

private:
    // Also the rating of an empty place, so that a rider rated 0 can still take it.
    static constexpr int nobody = -1;
    struct Place {
        int rider = nobody;
        int rating = nobody;
    };

    bool take(Place& place, int rider, int rating) {
        // An equal rating isn't enough: of two equals the one given first keeps the place.
        if (rating <= place.rating) return false;
        if (place.rider != nobody) roles_[place.rider] = helper;
        place = {rider, rating};
        return true;
    }
    // Who is refused a place can still become the free rider, if he is rated above the present
    // one.
    void offer(Place& place, int rider, int rating) {
        if (!take(place, rider, rating)) take(free_, rider, rating);
    }
    // Must follow the offers in `give`, as it reads who holds the places now. In a grand tour a
    // first rider of speciality 3 gets the lead by the fallback below; a suited one takes it from
    // him later only with a higher rating.
    Role roleOf(int rider, int rating) {
        if (leader_.rider == rider) return leader;
        if (sprinter_.rider == rider) return sprinter;
        if (free_.rider == rider) return freeRider;
        if (leadOut_.rider == rider) return leadOut;
        // Nobody is suited yet: the first two of the others lead and sprint.
        if (leader_.rider == nobody && take(leader_, rider, rating)) return leader;
        if (sprinter_.rider == nobody && take(sprinter_, rider, rating)) return sprinter;
        return helper;
    }

    const LineUpKind kind_;
    QList<int> roles_;
    Place leader_;
    Place sprinter_;
    Place free_;
    Place leadOut_;
};

// The rows are read to the end before any line-up is stored. The order decides who chooses first:
// the race with the lower code.
QList<FullRaceItem> racesBeginningOn(Connection& connection, int day) {
    QList<FullRaceItem> races;
    Statement rows = connection.query(
        "SELECT * FROM Races WHERE StartDate = ? AND Category BETWEEN 1 AND 3 ORDER BY RaceCode", day);
    while (rows.next()) races.append(readRace(rows));
    return races;
}

void chooseLineUps(Connection& connection, const FullRaceItem& race, int season, int playerTeam) {
    Statement storeLineUp = connection.prepare(
        "UPDATE RaceRegister SET Riders = ?, Fleet = 0, TrainerCode = 0, MechanicCode = 0, PhysioCode = 0"
        " WHERE TeamCode = ? AND Season = ? AND RaceCode = ?");
    Statement keepBusy =
        connection.prepare("UPDATE Rider SET Status = 1, StatusType = ?, StatusDays = ? WHERE RiderCode = ?");
    // Orders for stage 1 alone, in which only the role is decided and the rest starts at zero.
    Statement storeOrders = connection.prepare(
        "INSERT INTO StageStrategy (RaceCode, Stage, Category, TeamCode, RiderCode, Role, Mountain, Points,"
        " Attacks, Escapes, Bike, Bonus1, Bonus2) VALUES (?, 1, ?, ?, ?, ?, 0, 0, 0, 0, 0, '0', '0')");
    for (const int team : teamsOfRace(connection, race.RaceCode, season)) {
        if (team == playerTeam) continue;
        // Who rides in one race is no longer free for the next one.
        const auto riders = chooseLineUp(connection, team, race, {});
        // A team without a line-up keeps its registration as it was.
        if (riders.isEmpty()) continue;
        const QList<int> roles = computerRoles(race, riders);
        QList<int> codes;
        for (int place = 0; place < riders.size(); ++place) {
            codes.append(riders[place][0]);
            // The first and the last day both count: a race from day 10 to day 12 keeps a rider
            // busy for 3 days.
            keepBusy.run(race.RaceCode, race.EndDate - race.StartDate + 1, codes.last());
            storeOrders.run(race.RaceCode, race.Category, team, codes.last(), roles[place]);
        }
        storeLineUp.run(encodeList(codes), team, season, race.RaceCode);
    }
}

}  // namespace

QList<int> computerRoles(const FullRaceItem& race, const QList<std::array<int, 3>>& riders) {
    RoleChoice choice(kindOf(race), riders.size());
    // Riders are known here by their place in the list, not by their code. So the roles come back
    // in the order of `riders`, and that order also settles ties.
    for (int place = 0; place < riders.size(); ++place) {
        const auto [code, speciality, rating] = riders[place];
        choice.give(place, speciality, rating);
    }
    return choice.roles();
}

void RegisterTeams(Connection& connection, int dia, int temp, int playerTeam) {
    for (const FullRaceItem& race : racesBeginningOn(connection, dia)) {
        chooseLineUps(connection, race, temp, playerTeam);
    }
}

void registerOtherTeams(Connection& connection, int raceCode, int season, int playerTeam) {
    // One busy rider of another team is enough to count as a field, and then nothing is chosen.
    // Without this check a second round would insert orders for the race again.
    const bool isFieldThere = connection
                                  .value(
                                      "SELECT count(*) FROM Rider WHERE Status = 1 AND StatusType = ?"
                                      " AND TeamCode <> ?",
                                      raceCode, playerTeam)
                                  .toInt();
    if (!isFieldThere) chooseLineUps(connection, findRace(connection, raceCode), season, playerTeam);
}
