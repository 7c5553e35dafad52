/*
 * Takes what a race's host reports once it has begun: the result, the end, and at last that most
 * of its data can go. The order counts: `storeResult` and `endRace` need a race that has begun,
 * `forgetRiders` a closed one. A result is written to Races and then credited to each user with
 * riders in the race, through a `UsersResult` gathered while its entries are read.
 */
#include "league_operation.h"
#include "runner_answers.h"
#include "runner_race.h"
#include "stage_points.h"

namespace {

constexpr int podiumPlaces = 3;
// Greater than a real place, so that the first one found replaces it in `std::min`.
constexpr int noPlace = 1'000'000;  // as users have it before their first race

HttpAnswer done() { return code("OK"); }

HostedRace begunRace(League& league, const LeagueCall& call) {
    const HostedRace race = raceOfRunner(league, call, "Carrera");
    // An open race counts as begun once its start has come, even if its state doesn't say so yet.
    const bool hasBegun = race.state == riddenRace || (race.state == openRace && race.start <= league.now());
    if (!hasBegun) throw BadValue();
    return race;
}

struct UsersResult {
    int points = 0;
    int place = noPlace;  ///< of his best rider
};

void reward(League& league, int user, const UsersResult& result) {
    const int today = league.today();
    // Points of a day or week that is over drop to 0 before the new ones are added: 40 from
    // yesterday and 25 now make 25 for the day, but 65 for the week unless it began today. The
    // comparisons see the old PointsDay, although the same statement sets it.
    league.tables.run(
        "UPDATE Users SET Points = Points + ?,"
        " DailyPoints = CASE WHEN PointsDay >= ? THEN DailyPoints ELSE 0 END + ?,"
        " WeeklyPoints = CASE WHEN PointsDay >= ? THEN WeeklyPoints ELSE 0 END + ?,"
        " PointsDay = ?, Races = Races + 1, RacesWon = RacesWon + ?, LastPlace = ? WHERE UserCode = ?",
        result.points, today, result.points, league.monday(), result.points, today, result.place == 1 ? 1 : 0,
        result.place, user);
}

/// The result of a race: its riders by place, "1001-14400-5-30!…" with time, mountain points and points. The
/// first one counts.
HttpAnswer storeResult(League& league, const LeagueCall& call) {
    const HostedRace race = begunRace(league, call);
    // Answered like a success, but without `reward`, so a repeated call doesn't credit the points
    // twice.
    if (hasResult(league, race)) return done();
    QHash<int, int> teams;  // of the race's riders
    QMap<int, UsersResult> users;
    for (const LeagueRider& rider : ridersOf(league, race)) {
        teams.insert(rider.RiderCode, rider.TeamCode);
        // A user's code is his team's code, above those of the computer teams. He gets his entry
        // here, before it is known whether one of his riders arrives.
        if (rider.TeamCode > lastComputerTeam) users.insert(rider.TeamCode, {});
    }
    QStringList places;
    for (const QString& entry : call.text("Clasificacion").split('!')) {
        const QStringList fields = entry.split('-');
        bool isTime = false;
        const int time = fields.value(1).toInt(&isTime);
        // Gives 0 for a code that isn't in the race or was taken before.
        const int team = teams.take(fields[0].toInt());  // nobody arrives twice
        if (fields.size() < 4 || !isTime || team == 0) continue;
        places.append(entry);
        // Places count the entries kept so far: if the second of three is refused, the third is
        // 2nd.
        const auto place = static_cast<std::size_t>(places.size());
        // Riders out of the race stay in the stored result but bring their user neither points nor
        // a place.
        if (time >= outOfTheRace || !users.contains(team)) continue;
        UsersResult& user = users[team];
        if (place <= pointsAtFinish().size()) user.points += pointsAtFinish()[place - 1];
        user.place = std::min(user.place, static_cast<int>(place));
    }
    // Nothing is written before this, so the host can still send another result.
    if (places.isEmpty()) throw BadValue();
    league.tables.run("UPDATE Races SET Clasificacion = ? WHERE Code = ?", places.join('!'), race.code);
    // Users without a rider at the finish are included: no points, one more race, and `noPlace` as
    // their last place.
    for (auto user = users.begin(); user != users.end(); ++user) reward(league, user.key(), *user);
    return done();
}

HttpAnswer endRace(League& league, const LeagueCall& call) {
    closeRace(league, begunRace(league, call));
    return done();
}

/// Keeps of a closed race what its podium shows.
HttpAnswer forgetRiders(League& league, const LeagueCall& call) {
    const HostedRace race = raceOfRunner(league, call, "Carrera");
    if (race.state != closedRace) throw BadValue();
    const QStringList places =
        league.tables.rows("SELECT Clasificacion FROM Races WHERE Code = ?", race.code)[0].text(0).split('!');
    QList<int> winners;
    for (int i = 0; i < podiumPlaces; ++i) winners.append(places.value(i).section('-', 0, 0).toInt());
    // The first three stay because `usersRider` reads them from Riders for the podium.
    league.tables.run("DELETE FROM Riders WHERE Race = ? AND RiderCode NOT IN (?, ?, ?)", race.code,
                      winners[0], winners[1], winners[2]);
    league.tables.run("UPDATE Races SET Clasificacion = ? WHERE Code = ?",
                      places.mid(0, podiumPlaces).join('!'), race.code);
    return done();
}

}  // namespace

std::span<const LeagueOperation> resultOperations() {
    using enum LeagueAccess;
    static constexpr LeagueOperation operations[] = {
        {"InsertarClasificacion", host, "", "NF", "NF", storeResult},
        {"CerrarCarrera", host, "", "NF", "NF", endRace},
        {"CerrarCarreraTotal", host, "", "NF", "NF", forgetRiders},
        // Users register riders as they are that day: nothing of a race stays with them.
        {"CalculoMejoras", host, "", "NF", "NF", nothingToDo},
        {"CalculoHitos", host, "", "NF", "NF", nothingToDo},
        {"MeteMorralla", host, "", "NF", "NF", nothingToDo},
    };
    return operations;
}
