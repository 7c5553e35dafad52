/*
 * Answers the call for a podium: three rider codes come in, and a record with face, name, team and
 * colours goes out for each one found. The codes are first compared with the stored results of
 * remembered races, since the race that fits tells the division and the teams to look in. Each
 * rider is then sought among the computer teams, and after that among those whom users registered.
 */
#include "league_operation.h"
#include "league_races.h"

namespace {

struct PodiumRider {
    int code = 0;
    QString face, name, surname, team;
    int teamCode = 0;
    int maillot = 0, culotte = 0;
    QString m1, m2, c1, c2;
};

PodiumRider computerRider(const LeagueWorld& world, const QList<TeamItem>& teams, int code) {
    for (const LeagueRider& rider : world.riders()) {
        if (rider.RiderCode != code) continue;
        // Team codes start at 1, the list at 0: team 4 is at index 3.
        const TeamItem& team = teams[rider.TeamCode - 1];
        return {code,         world.faceOf(code), rider.Name, rider.Surname, team.Name, team.TeamCode,
                team.Maillot, team.Culotte,       team.M1,    team.M2,       team.C1,   team.C2};
    }
    // Code 0 sends `podium` on to `usersRider`.
    return {};
}

/// Whom the game's own world doesn't have gets a face that suits his country.
PodiumRider usersRider(League& league, const LeagueWorld& world, int code) {
    // `into` assigns by position, so these twelve columns and the fields below must keep the same
    // order.
    const auto found = league.tables.rows(
        "SELECT Name, Surname, TeamName, Users.UserCode, Maillot, Culotte, M1, M2, C1, C2, Country,"
        " LocalRiderCode"
        " FROM Riders JOIN Users ON Users.UserCode = Riders.UserCode WHERE RiderCode = ?",
        code);
    if (found.isEmpty()) return {};
    PodiumRider it{.code = code};
    LeagueRider rider{.RiderCode = code};
    found[0].into(it.name, it.surname, it.team, it.teamCode, it.maillot, it.culotte, it.m1, it.m2, it.c1,
                  it.c2, rider.Country, rider.LocalRiderCode);
    // `faceOfUsers` gets a LeagueRider, so the name has to be in it before the call.
    rider.Name = it.name;
    rider.Surname = it.surname;
    it.face = world.faceOfUsers(rider);
    return it;
}

HttpAnswer podium(League& league, const LeagueCall& call) {
    const QList<int> winners = {call.number("Cod1"), call.number("Cod2"), call.number("Cod3")};
    int division = 1;
    // If no result fits, race 0 and division 1 remain, and the men's world is searched.
    int code = 0;  // the race's
    // The latest race comes first and the first fit ends the search. The dash in the pattern keeps
    // winner 12 from finding a result that starts with "123-".
    for (const LeagueRow& race : league.tables.rows(
             "SELECT Division, Clasificacion, Code FROM Races WHERE Start > ? AND Clasificacion LIKE ?"
             " ORDER BY Start DESC",
             league.now() - rememberedRaces, QString::number(winners[0]) + "-%")) {
        const QStringList places = race.text(1).split('!');
        // Compares the code before the first dash of the first three entries, in order. The three
        // that `forgetRiders` leaves are enough for that.
        bool isIt = places.size() >= winners.size();
        for (int i = 0; isIt && i < winners.size(); ++i) {
            isIt = places[i].section('-', 0, 0) == QString::number(winners[i]);
        }
        if (!isIt) continue;
        division = race.integer(0);
        code = race.integer(2);
        break;
    }
    const LeagueWorld& world = league.worlds.of(division);
    const QList<TeamItem> teams = computerTeams(league, division, code);
    QList<AnswerRecord> records;
    for (const int winner : winners) {
        PodiumRider it = computerRider(world, teams, winner);
        if (it.code == 0) it = usersRider(league, world, winner);
        // A code that neither search knows is passed over, so the answer can have fewer than three
        // records.
        if (it.code == 0) continue;
        AnswerRecord& record = records.emplaceBack();
        record.add("Codigo", it.code).add("Cara", it.face).add("Nombre", it.name).add("Apellido", it.surname);
        record.add("Maillot", it.maillot).add("MaillotColor1", it.m1).add("MaillotColor2", it.m2);
        record.add("Culote", it.culotte).add("CuloteColor1", it.c1).add("CuloteColor2", it.c2);
        record.add("Equipo", it.teamCode).add("Nombre1", it.team);
    }
    return {LeagueAnswer::runnerList(records)};
}

}  // namespace

std::span<const LeagueOperation> podiumOperations() {
    static constexpr LeagueOperation operations[] = {
        {"ObtenerPodio", LeagueAccess::everybody, "", "NF", "NF", podium},
    };
    return operations;
}
