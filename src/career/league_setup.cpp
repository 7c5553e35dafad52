/*
 * Prepares the teams of a world for a career: their levels, the riders' contract roles and form
 * curves, and the team that the player leads. Roles and forms are worked out team by team on a
 * squad read into memory, then written back by rider code. `rolesFor` finds the roles that suit a
 * squad, and `withChoices` lays the roles chosen by a world's maker over them. A new team for the
 * player first takes over an existing team's row, then gets its squad, and is given roles last,
 * since these depend on who rides in it.
 */
#include "league_setup.h"

#include "file_marks.h"
#include "godness.h"
#include "log.h"
#include "random.h"
#include "role_limits.h"
#include "season_blocks.h"
#include "sqlite_control.h"

#include <algorithm>
#include <array>
#include <map>

namespace {

/// The curves that suit a speciality; each is equally likely.
std::vector<const char*> curvesFor(int speciality, const FormCurves& curves) {
    const auto& [curveA, curveB, curveC, curveD, curveE] = curves;
    switch (speciality) {
        case 1:
            return {curveE, curveC, curveD, curveB};
        case 2:
        case 3:
        case 4:
            return {curveE, curveC, curveD};
        case 5:
        case 6:
        case 7:
            return {curveB, curveA};
        default:
            return {curveE, curveC, curveD, curveB, curveA};
    }
}

/// Codes of the weaker teams whose place the player's own team can take.
constexpr std::array replaceableTeams = {29, 25, 38, 39, 30, 33, 34, 35, 36, 37, 31};

// The numbers are stored as Role in the contracts, and `roleLimits` is read in the same order,
// with the helpers' entry first.
enum ContractRole { helper = 1, grandTours = 2, stageRaces = 3, sprinter = 4, classics = 5, freeRider = 6 };

QList<SquadMember> squadOf(Connection& connection, int team) {
    QList<SquadMember> squad;
    // The order by code settles ties: the stable sorts below keep it among riders with equal
    // averages.
    Statement rows = connection.query(
        "SELECT RiderCode, Spec, Average FROM Rider WHERE TeamCode = ? ORDER BY RiderCode", team);
    while (rows.next()) {
        SquadMember rider;
        rows.into(rider.code, rider.speciality, rider.average);
        squad.append(rider);
    }
    return squad;
}

QList<SquadMember> bestOf(const QList<SquadMember>& squad, int speciality, int most) {
    QList<SquadMember> best;
    for (const SquadMember& rider : squad) {
        if (rider.speciality == speciality) best.append(rider);
    }
    std::stable_sort(best.begin(), best.end(),
                     [](const SquadMember& a, const SquadMember& b) { return a.average > b.average; });
    return best.mid(0, most);
}

/// By the riders' codes.
using Roles = std::map<int, int>;

Roles rolesFor(const QList<SquadMember>& squad) {
    Roles roles;
    const auto give = [&](const QList<SquadMember>& riders, ContractRole role) {
        for (const SquadMember& rider : riders) roles[rider.code] = role;
    };
    // Each of these calls draws on other specialities, so no rider is given two leading roles. A
    // squad short of a speciality simply has fewer leaders.
    give(bestOf(squad, 2, 3), grandTours);
    give(bestOf(squad, 3, 3), stageRaces);
    give(bestOf(squad, 5, 3), sprinter);
    give(pickLeaders(bestOf(squad, 8, 4), bestOf(squad, 9, 4)), classics);
    int freeRiders = 5;
    for (const SquadMember& rider : squad) {
        // The first five riders left over, in the squad's order and not by strength, ride freely.
        // If 12 of 20 riders lead, 5 of the other 8 are free riders and 3 are helpers.
        if (!roles.contains(rider.code)) roles[rider.code] = freeRiders-- > 0 ? freeRider : helper;
    }
    return roles;
}

void assignRoles(const QList<SquadMember>& squad, Statement& store) {
    for (const auto& [rider, role] : rolesFor(squad)) store.run(role, rider);
}

/// The role of each rider of a world, and what players see of him.
struct KnownRider {
    int role = 0;
    QString looks;
    bool operator==(const KnownRider&) const = default;
};

std::map<int, KnownRider> knownRiders(Connection& world) {
    std::map<int, KnownRider> riders;
    // The average counts in tenths, so 71.24 and 71.2 both give 712 and a smaller difference
    // doesn't make a rider look changed.
    Statement rows = world.query(
        "SELECT RiderCode, Role, Name || Surname || Country || '/' || Age || '/' || Spec || '/' || Seasons"
        " || '/' || CAST(round(10 * Average) AS INTEGER)"
        " FROM Rider INNER JOIN RiderContract USING (RiderCode)");
    while (rows.next()) riders[rows.integer(0)] = {rows.integer(1), rows.text(2)};
    return riders;
}

/// The chosen roles, and for all others those that suit them. Where a role has too many riders, the weakest
/// whose role nobody chose are helpers; if that isn't enough, nobody's choice can hold.
Roles withChoices(const QList<SquadMember>& squad, const Roles& chosen) {
    const Roles suiting = rolesFor(squad);
    Roles roles = chosen;
    // `insert` leaves existing keys alone, so a chosen role wins over the suiting one. From here
    // on every rider of the squad has an entry.
    roles.insert(suiting.begin(), suiting.end());
    QList<SquadMember> weakestFirst = squad;
    std::ranges::stable_sort(weakestFirst, {}, &SquadMember::average);
    for (int role = helper + 1; role <= std::ssize(roleLimits); ++role) {
        // With a limit of 3, one chosen and three suiting riders give an excess of 1, and the
        // weakest of the three becomes a helper. Helpers themselves have no limit here, as the
        // loop starts after them.
        auto excess = std::ranges::count(roles, role, &Roles::value_type::second) - roleLimits[role - 1];
        for (const SquadMember& rider : weakestFirst) {
            if (excess <= 0 || roles[rider.code] != role || chosen.contains(rider.code)) continue;
            roles[rider.code] = helper;
            --excess;
        }
        // What is left over now comes from chosen riders alone. The team then loses all its
        // choices, also those in other roles.
        if (excess > 0) return suiting;
    }
    return roles;
}

}  // namespace

void planForms(Connection& connection, int team, const FormCurves& curves) {
    Statement store = connection.prepare("UPDATE Rider SET Form = ?, Tiredness = ? WHERE RiderCode = ?");
    QList<SquadMember> squad = squadOf(connection, team);
    std::stable_sort(squad.begin(), squad.end(),
                     [](const SquadMember& a, const SquadMember& b) { return a.speciality > b.speciality; });
    // Draws a curve for each rider from those of his speciality, and resets his tiredness.
    for (const SquadMember& rider : squad) {
        store.run(Random::source().oneOf(curvesFor(rider.speciality, curves)), rested, rider.code);
    }
    // The weakest of those who ride for the grand tours peaks for the first or the last of them.
    const char* curve = Random::source().between(1, 2) == 1 ? curves.e : curves.d;
    const SquadMember* weakest = nullptr;
    for (const SquadMember& rider : squad) {
        if (rider.speciality == 2 && (!weakest || rider.average < weakest->average)) weakest = &rider;
    }
    // Replaces the curve stored for him in the loop above, so this has to come after it. A team
    // without riders of speciality 2 has nobody to change.
    if (weakest) store.run(curve, rested, weakest->code);
}

QList<SquadMember> pickLeaders(QList<SquadMember> eights, QList<SquadMember> nines) {
    constexpr int leaders = 4;
    constexpr int mostEights = 3;  // as long as there are others
    const auto head = [](const QList<SquadMember>& riders) {
        return riders.isEmpty() ? 0 : riders[0].average;
    };
    QList<SquadMember> picked;
    int taken = 0;  // of the eights
    // Merges two sorted lists by their heads; on a tie the eight goes first. Eights of 80 and 76
    // with nines of 79 and 78 give 80, 79, 78, 76. Fewer than four leaders come out only if both
    // lists run empty. The lists are copies, so taking from them leaves the caller's alone.
    while (picked.size() < leaders && !(eights.isEmpty() && nines.isEmpty())) {
        const bool isNineBetter = !nines.isEmpty() && head(eights) < head(nines) && taken < mostEights;
        const bool isNine = isNineBetter || eights.isEmpty();
        picked.append(isNine ? nines.takeFirst() : eights.takeFirst());
        if (!isNine) ++taken;
    }
    return picked;
}

void CalcularMedias(const QString& db) {
    // Rounded first, so that a sum of decimals doesn't end just below a whole number.
    inTransaction(db, [](Connection& connection) {
        // An average of 70.99999 becomes 71, while 70.9 is cut to 70. A team without riders gets
        // level 0 instead of NULL.
        connection.run(
            "UPDATE Team SET Level = (SELECT CAST(round(coalesce(avg(Average), 0), 4) AS INTEGER)"
            " FROM Rider WHERE Rider.TeamCode = Team.TeamCode) WHERE TeamCode BETWEEN 1 AND ?",
            TeamCodes::lastTeam);
    });
}

void assignRolesAndForms(Connection& connection, const FormCurves& curves, int rolesOf) {
    Statement role = connection.prepare("UPDATE RiderContract SET Role = ? WHERE RiderCode = ?");
    for (const int team : teamCodes(connection)) {
        // The choice in `rolesOf` concerns the roles alone; every team's forms are planned anew.
        if (rolesOf == RolesOf::everybody || rolesOf == team) assignRoles(squadOf(connection, team), role);
        planForms(connection, team, curves);
    }
}

void AsgnarRolesYFormas(const QString& db, int rolesOf) {
    inTransaction(db, [rolesOf](Connection& connection) {
        assignRolesAndForms(connection, firstSeasonForms, rolesOf);
    });
}

void settleRoles(const QString& db, const QString& package) {
    inTransaction(db, [&](Connection& world) {
        // The mark makes this a step done once per file: on a second run, the roles given by the
        // first would be taken for choices.
        if (fileMark(world, rolesMark)) return;
        Connection original(package + (isWomens(world) ? "/DefaultF.DB" : "/Default.DB"));
        const auto before = knownRiders(original);
        Roles chosen;
        for (const auto& [code, rider] : knownRiders(world)) {
            const auto known = before.find(code);
            // A rider counts as changed if the original world lacks him, or if his role or
            // anything in his looks differs from it.
            if (known == before.end() || known->second != rider) chosen[code] = rider.role;
        }
        Statement store = world.prepare("UPDATE RiderContract SET Role = ? WHERE RiderCode = ?");
        for (const int team : teamCodes(world)) {
            const QList<SquadMember> squad = squadOf(world, team);
            Roles ofTeam;
            for (const SquadMember& rider : squad) {
                // `withChoices` counts every role it is handed, so it may get only the choices of
                // riders in this squad.
                if (const auto role = chosen.find(rider.code); role != chosen.end()) ofTeam.insert(*role);
            }
            for (const auto& [rider, role] : withChoices(squad, ofTeam)) store.run(role, rider);
        }
        // Set in the same transaction as the roles, so a failure leaves neither behind.
        setFileMark(world, rolesMark, rolesMark);
    });
}

void SeleccionarEquipo(SQLiteControl& sqLite, int Code) {
    inTransaction(sqLite.paths[0], [&](Connection& connection) {
        connection.run("UPDATE Team SET Player = 0");
        // No changed row means that the code is unknown. The exception also takes back the update
        // before it, so the old team stays the player's.
        if (connection.run("UPDATE Team SET Player = 1 WHERE TeamCode = ?", Code) != 1) {
            throw Failure(QString("There is no team %1").arg(Code));
        }
    });
    // Follows the transaction, so that the code in memory changes only once the database has.
    sqLite.UserTeamCode = Code;
}

void CrearEquipoNuevo(SQLiteControl& sqLite, Godness& godness, TeamData& team, int Especialidad,
                      const QString& Name, const QString& Surname, const QString& Face, bool rolesAreChosen) {
    // The new team keeps the code of the one it replaces, so whatever refers to that code now
    // means the player's team.
    team.teamCode = Random::source().oneOf(replaceableTeams);
    inTransaction(sqLite.paths[0], [&](Connection& connection) {
        connection.run(
            "UPDATE Team SET Name = ?, Abb = ?, Country = ?, Region = ?, Maillot = ?, M1 = ?, M2 = ?,"
            " Culotte = ?, C1 = ?, C2 = ? WHERE TeamCode = ?",
            team.teamName, team.abb, team.country, regionIn(connection, team.country, team.region),
            team.mStyle, team.mColor1, team.mColor2, team.cStyle, team.cColor1, team.cColor2, team.teamCode);
    });
    Log::write("Name = " + Name + ", Surname = " + Surname);
    godness.CrearEquipoNuevo(team.teamCode, team.country, team.region, Especialidad, Name, Surname, Face);
    SeleccionarEquipo(sqLite, team.teamCode);
    // With chosen roles, just the new squad needs some, as its riders were made a moment ago; the
    // other teams get new forms all the same.
    AsgnarRolesYFormas(sqLite.paths[0], rolesAreChosen ? team.teamCode : RolesOf::everybody);
}
