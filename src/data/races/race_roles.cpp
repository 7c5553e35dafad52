/*
 * Hands out the tasks of a team's riders in a race and keeps their orders by stage in
 * StageStrategy. The kind of race selects a set of specialities, and each rider is then measured
 * against the best found so far for the tasks that his speciality fits. One path queues the
 * inserts while it goes through the riders; the other looks at all of them first and returns text
 * with values. These orders start at stage 1, and one SQL text later moves them on, drops the
 * player's and clears those beyond a race's last stage.
 */
#include "race_roles.h"

#include "race_calendar.h"
#include "save_slots.h"

#include <algorithm>

namespace {

using Rider = std::array<int, 3>;  // code, speciality and rating

// The numbers are stored in the Role column as they are, from 1 for leader to 5 for launcher, so a
// changed order would alter the meaning of rows already stored.
enum Role { leader = 1, sprinter, domestique, freeRider, launcher };

/// What the leader may be chosen for as well while others are there.
enum class LeaderAlso { everything, freeRider, nothing };

/// The specialities, one or two, whose riders can lead a team and sprint for it.
struct Tactics {
    // A single speciality is written twice, as in {1, 1}, because the arrays hold exactly two.
    std::array<int, 2> leaders;
    std::array<int, 2> sprinters;
    LeaderAlso leaderAlso = LeaderAlso::everything;
};

constexpr Tactics grandTourTactics = {{1, 1}, {7, 7}};
constexpr Tactics stageRaceTactics[] = {
    // by the race's style, 1 to 4
    {{1, 2}, {7, 7}},
    {{1, 2}, {7, 9}},
    {{1, 2}, {7, 7}},
    {{9, 9}, {7, 9}, LeaderAlso::nothing},
};
constexpr Tactics oneDayTactics[] = {
    {{9, 9}, {7, 7}},
    {{1, 1}, {7, 7}},
    {{9, 9}, {7, 7}, LeaderAlso::freeRider},
    {{8, 8}, {7, 8}, LeaderAlso::freeRider},
};
constexpr std::array launchers = {4, 5, 7};

// The grand tour test comes first, so such a race gets its tactics even with a style outside 1 to
// 4; for other races such a style means no tactics. With 5 stages and style 4 the last row of
// stageRaceTactics applies, where 9 leads and 7 or 9 sprints; with 1 stage it is the last row of
// oneDayTactics.
std::optional<Tactics> tacticsIn(int raceCode, int category, int stages, int style) {
    if (category == 1 && hasGrandTourCode(raceCode)) return grandTourTactics;
    if (style < 1 || style > 4) return {};
    return (stages >= 2 ? stageRaceTactics : oneDayTactics)[style - 1];
}

bool isAmong(const auto& specialities, int speciality) {
    return std::find(specialities.begin(), specialities.end(), speciality) != specialities.end();
}

/// Chooses a team's riders for its tasks, one rider after the other; the better one takes a task over.
class TeamRoles {
public:
    explicit TeamRoles(const Tactics& tactics) : tactics_(tactics) {}

    // The tests don't exclude one another, so a rider may hold several tasks at once, and roleOf
    // settles which one counts. Who is replaced in a task isn't offered another.
    void consider(const Rider& rider) {
        const auto [code, speciality, rating] = rider;
        // The lead is settled before the sprint, because considerSprinter asks whether this rider
        // is now the leader.
        if (isAmong(tactics_.leaders, speciality) && !leader_.take(code, rating)) free_.take(code, rating);
        if (isAmong(tactics_.sprinters, speciality)) considerSprinter(code, rating);
        if (isAmong(launchers, speciality)) {
            // The present sprinter can become launcher only while there is none. In a stage race
            // of style 1, a first rider of speciality 7 rated 65 takes both tasks; the next, rated
            // 70, takes over the sprint, finds a launcher already there and tries for the free
            // role.
            const bool isFree = launcher_.rating == nobody || sprinter_.code != code;
            if (!isFree || !launcher_.take(code, rating)) free_.take(code, rating);
        }
    }

    /// The rider's task as chosen so far.
    std::optional<Role> roleOf(const Rider& rider) const {
        // The order decides for a rider with several tasks: who is both sprinter and launcher
        // counts as sprinter, who is both free rider and launcher as free rider.
        if (leader_.code == rider[0]) return leader;
        if (sprinter_.code == rider[0]) return sprinter;
        if (free_.code == rider[0]) return freeRider;
        if (launcher_.code == rider[0]) return launcher;
        return {};
    }

    /// The same, but a rider without a task takes one that nobody has.
    Role giveRole(const Rider& rider) {
        if (const auto role = roleOf(rider)) return *role;
        // His code stands in for his rating: who comes later has to beat that.
        if (leader_.rating == nobody) {
            leader_.rating = rider[0];
            return leader;
        }
        if (sprinter_.rating == nobody) {
            sprinter_.rating = rider[0];
            return sprinter;
        }
        return domestique;
    }

private:
    // Being -1, it lets even a rating of 0 take a vacant task.
    static constexpr int nobody = -1;

    struct Choice {
        int code = nobody;
        int rating = nobody;

        bool take(int newCode, int newRating) {
            // Only a higher rating takes over, so of two equal riders the one considered first
            // keeps the task.
            if (newRating <= rating) return false;
            code = newCode;
            rating = newRating;
            return true;
        }
    };

    // Once there is a sprinter, a leader who also sprints is bound by leaderAlso. Say he has
    // speciality 8 and rating 70 in a one-day race of style 4, and the sprinter has 65: under
    // freeRider he leaves the sprint alone and tries for the free role. Under nothing he does
    // neither, and under everything he competes like the others.
    void considerSprinter(int code, int rating) {
        const bool isLeader = leader_.code == code;
        const bool isFree =
            !isLeader || tactics_.leaderAlso == LeaderAlso::everything || sprinter_.rating == nobody;
        if (isFree && sprinter_.take(code, rating)) return;
        if (!isLeader || tactics_.leaderAlso != LeaderAlso::nothing) free_.take(code, rating);
    }

    const Tactics tactics_;
    Choice leader_;
    Choice sprinter_;
    Choice free_;
    Choice launcher_;
};

}  // namespace

void RaceRoles::AsignarRolACarrera(const QString& db, int teamCode, QList<std::array<int, 3>> riders,
                                   int raceCode, int category, int stages, int raceStyle) {
    const auto tactics = tacticsIn(raceCode, category, stages, raceStyle);
    if (!tactics) return;
    // Goes from the lowest rating up, on the method's own copy of the list; the sort is stable, so
    // equal riders stay in the order of the line-up.
    std::stable_sort(riders.begin(), riders.end(),
                     [](const Rider& first, const Rider& second) { return first[2] < second[2]; });
    TeamRoles roles(*tactics);
    for (const Rider& rider : riders) {
        roles.consider(rider);
        // The role is settled as the rider passes: a later one can take his task over, but the row
        // queued for him stays as it is.
        SuperShitSQL.append(
            {db,
             "INSERT INTO StageStrategy (RaceCode, Stage, Category, TeamCode, RiderCode, Role,"
             " Mountain, Points, Attacks, Escapes, Bike, Bonus1, Bonus2)"
             " VALUES (?, 1, ?, ?, ?, ?, 0, 0, 0, 0, 0, '0', '0')",
             {raceCode, category, teamCode, rider[0], roles.giveRole(rider)}});
    }
}

// Looks at all riders before it names a role, so a task goes to the one who holds it at the end.
// Vacant tasks aren't filled up as in giveRole: who has none is a domestique. Without tactics the
// text stays empty, though the two fixed values are still returned.
QStringList RaceRoles::AsignarRolACarreraParametric(int teamCode, const QList<std::array<int, 3>>& riders,
                                                    int raceCode, int category, int stages, int raceStyle,
                                                    int parameterIndex) {
    QStringList result = {"", "0", "1"};  // the text, the value of the columns without orders, the stage
    const auto tactics = tacticsIn(raceCode, category, stages, raceStyle);
    if (!tactics) return result;
    TeamRoles roles(*tactics);
    for (const Rider& rider : riders) roles.consider(rider);

    // The two fixed values come first. With parameterIndex 0 the first rider uses @param2 to
    // @param6, and the second starts at @param7.
    int parameter = parameterIndex + 2;
    for (const Rider& rider : riders) {
        QStringList places;
        for (const int value :
             {raceCode, category, teamCode, rider[0], int(roles.roleOf(rider).value_or(domestique))}) {
            places.append("@param" + QString::number(parameter++));
            result.append(QString::number(value));
        }
        // Stage is the second column, so its shared parameter goes between race and category: with
        // parameterIndex 0 the first rider's list begins @param2, @param1, @param3.
        places.insert(1, "@param1");
        result.first() +=
            "INSERT INTO StageStrategy (RaceCode, Stage, Category, TeamCode, RiderCode, Role, Mountain, "
            "Points,"
            " Attacks, Escapes, Bike, Bonus1, Bonus2) VALUES (" +
            places.join(", ") + ", @param0, @param0, @param0, @param0, @param0, @param0, @param0); ";
    }
    return result;
}

void insertRiderStrategy(Connection& connection, const StrategyItem& strategy) {
    // The values are bound by position, so a new column needs its place in all three lists:
    // columns, question marks and values.
    connection.run(
        "INSERT INTO StageStrategy (RaceCode, Stage, Category, TeamCode, RiderCode, Role, Mountain, Points,"
        " Attacks, Escapes, Bike, Bonus1, Bonus2) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        strategy.RaceCode, strategy.Stage, strategy.Category, strategy.TeamCode, strategy.RiderCode,
        strategy.Role, strategy.Mountain, strategy.Points, strategy.Attacks, strategy.Escapes, strategy.Bike,
        strategy.Bonus1, strategy.Bonus2);
}

bool RaceRoles::InsertRiderStrategy(const QString& db, const StrategyItem& strategy) {
    return attempt([&] {
        Connection connection(db);
        insertRiderStrategy(connection, strategy);
    });
}

QList<StrategyItem> RaceRoles::GetStrategy(const QString& db, int raceCode, int stage) {
    QList<StrategyItem> orders;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(
            "SELECT * FROM StageStrategy WHERE RaceCode = ? AND Stage = ? ORDER BY TeamCode, Code", raceCode,
            stage);
        while (rows.next()) {
            StrategyItem item;
            // SELECT * gives the columns in the order of the table, which this list has to match;
            // a column added in the middle would shift the values after it.
            rows.into(item.Code, item.RaceCode, item.Stage, item.Category, item.TeamCode, item.RiderCode,
                      item.Role, item.Mountain, item.Points, item.Attacks, item.Escapes, item.Bike,
                      item.Bonus1, item.Bonus2);
            orders.append(item);
        }
    });
    return orders;
}

// A bike that isn't found, or whose Contract isn't above 0, gives a default SelectedBike.
SelectedBike RaceRoles::GetSelectedBike(const QString& db, int bikeCode) {
    SelectedBike bike;
    attempt([&] {
        Connection connection(db);
        // Headquarters store whole abilities, of which a plain bike has 80; races ask for what is added.
        const QString abilities = frontEnd(connection) == FrontEnd::hub
                                      ? "max(0, (MediaMontana + AltaMontana) / 2 - 80), max(0, Llano - 80),"
                                        " max(0, Contra - 80), max(0, Paves - 80), max(0, Sprint - 80)"
                                      : "Montana, Llano, Contra, Paves, Sprint";
        Statement row = connection.query(
            "SELECT BikeCode, " + abilities + " FROM Bike WHERE BikeCode = ? AND Contract > 0", bikeCode);
        if (row.next()) row.into(bike.Code, bike.Montana, bike.Llano, bike.Contra, bike.Paves, bike.Sprint);
    });
    return bike;
}

// The order matters: in a race of 5 stages, orders for stage 5 first move to 6 and only then fall
// to the last delete. No race is named, so one run moves the orders of all races, and a second run
// would move them again. Orders whose race isn't in Races stay, as a comparison with NULL deletes
// nothing.
QString nextStageOrdersSql(int playerTeam) {
    const QString team = QString::number(playerTeam);
    return "UPDATE StageStrategy SET Stage = Stage + 1 WHERE TeamCode <> " + team +
           ";DELETE FROM StageStrategy WHERE TeamCode = " + team +
           ";DELETE FROM StageStrategy WHERE Stage >"
           " (SELECT Stages FROM Races WHERE Races.RaceCode = StageStrategy.RaceCode);";
}

void RaceRoles::ActualizaRolesCarrera(const QString& db, int teamCode) {
    EjecutarNonQuery(db, nextStageOrdersSql(teamCode));
}

int RaceRoles::ObtenerRol(const QString& db, int riderCode) {
    return EjecutarScalar(db,
                          "SELECT Role FROM RiderContract WHERE RiderCode = " + QString::number(riderCode))
        .toInt();
}
