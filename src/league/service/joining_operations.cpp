/*
 * Takes a user from the list of races to a paid seat with riders. nextRaces shows what is open,
 * connectPlayer holds a seat for a while without payment, and registerRiders charges him, makes
 * the seat permanent and stores his riders; registeredRace, players and raceRiders read the
 * outcome. Seats carries the state between these calls: HeldUntil is NULL for a paid seat, and a
 * hold whose time has passed counts as free.
 */
#include "fair_line_up.h"
#include "league_operation.h"
#include "league_races.h"
#include "league_users.h"
#include "player_pass.h"

#include <QSet>

namespace {

constexpr qint64 entryEnds = 60;  // s before the start

// Each query that appends this must bind the current time as its last value.
constexpr auto taken = "(HeldUntil IS NULL OR HeldUntil >= ?)";

/// Users ride in the world of the career that they play.
int divisionOf(League& league, int user) {
    return 1 + league.tables.number("SELECT DBSex FROM Users WHERE UserCode = ?", user);
}

HttpAnswer nextRaces(League& league, const LeagueCall& call) {
    const int user = call.number("UserCode");
    const bool isForTests = call.has("Debug") && call.number("Debug") == 1;
    const int division = divisionOf(league, user);

    QHash<int, QStringList> teams;  // of each race: their clans
    // One query for all races, with a string for each taken seat, even "-1" for users without a
    // clan, so the size of a list is the number of teams.
    for (const LeagueRow& seat : league.tables.rows(
             QString("SELECT Race, Clan FROM Seats JOIN Users ON Users.UserCode = Seats.UserCode WHERE ") +
                 taken,
             league.now())) {
        teams[seat.integer(0)].append(seat.text(1));
    }
    // Players see open races that start in at least 60 s; with Debug=1 also those up to
    // riddenRace, however long ago they started.
    const QList<HostedRace> races =
        readRaces(league, "WHERE Division = ? AND Status <= ? AND Start >= ? ORDER BY Start", division,
                  int{isForTests ? riddenRace : openRace}, isForTests ? 0 : league.now() + entryEnds);
    QList<AnswerRecord> records;
    for (const HostedRace& race : races) {
        const QStringList clans = teams.value(race.code);
        if (!isForTests && (clans.size() >= League::mostTeams || isHostGone(league, race))) continue;
        LeagueRace record = publicRecord(league, race);
        record.TotalTeams = static_cast<int>(clans.size());
        // Clans 5, -1 and 5 give TotalTeams 3 and the text 5!5!, as a clan is listed once for each
        // of its teams.
        for (const QString& clan : clans) {
            if (clan != "-1") record.Clans += clan + '!';
        }
        records.append(AnswerRecord::of(
            record, {"RaceStatus", "Teams", "ExecutionHour", "ExecutionMinute", "IP", "ServerID"}));
    }
    return records.isEmpty() ? code("NF") : HttpAnswer{LeagueAnswer::list("races", records)};
}

/// How many others have a seat in any race, taken from where the caller is.
int neighboursOf(League& league, const LeagueCall& call) {
    // Compares networks, as connectPlayer has put them into seatTakers, and leaves out the caller
    // himself so that asking again doesn't count against him.
    const QHostAddress home = networkOf(call.request().caller);
    const auto others = league.tables.rows(
        QString("SELECT UserCode FROM Seats WHERE UserCode <> ? AND ") + taken, call.user, league.now());
    return static_cast<int>(std::ranges::count_if(others, [&](const LeagueRow& other) {
        return league.deeds.seatTakers.value(other.integer(0)) == home;
    }));
}

HttpAnswer registeredRace(League& league, const LeagueCall& call) {
    const int race =
        league.tables.number("SELECT Race FROM Seats WHERE UserCode = ? AND HeldUntil IS NULL", call.user);
    if (race == 0) return code("NF");
    const HostedRace hosted = findHostedRace(league, race);
    const LeagueUser user = findUser(league, call.user);
    const LeagueSeat seat{.Code = race,
                          .UserCode = call.user,
                          .RaceCode = hosted.raceCode,
                          .StageCode = hosted.stageCode,
                          .IP = hosted.host,
                          .Port = hosted.port,
                          .Pass = passOfPlayer(hosted.pass, call.user),
                          .PlayerName = user.UserName,
                          .TeamName = user.TeamName,
                          .Abb = user.Abb,
                          .Clan = user.Clan,
                          .ClanName = user.ClanName,
                          .TimeLeft = publicRecord(league, hosted).TimeLeft,
                          .Extra = hosted.division};
    return {LeagueAnswer::record(AnswerRecord::of(seat, {"Playing", "ConnectionTime"}))};
}

/// Whether this is the password of the race's host, or of a player who has a seat or riders there.
bool isPassOf(League& league, const HostedRace& race, const QString& pass) {
    // If the race has no password yet, none fits, not even an empty one. The host's own is
    // compared before the tables are read.
    if (race.pass.isEmpty() || pass == race.pass) return !race.pass.isEmpty();
    const auto users = league.tables.rows(
        "SELECT UserCode FROM Seats WHERE Race = ? UNION SELECT UserCode FROM Riders WHERE Race = ?",
        race.code, race.code);
    // A player's password isn't looked up but made anew from the race's and his code, hence the
    // walk through all users.
    return std::ranges::any_of(
        users, [&](const LeagueRow& user) { return pass == passOfPlayer(race.pass, user.integer(0)); });
}

HttpAnswer players(League& league, const LeagueCall& call) {
    const HostedRace race = findHostedRace(league, call.number("RaceCode"), call.number("StageCode"));
    if (race.code == 0 || race.port != call.number("Port")) throw BadValue();
    const QString pass = call.text("Pass");
    // Here the password may be left out, but a wrong one is refused; raceRiders insists on one.
    if (!pass.isEmpty() && !isPassOf(league, race, pass)) throw BadValue();
    QList<AnswerRecord> records;
    for (const LeagueUser& user :
         readUsers(league,
                   "WHERE UserCode IN (SELECT UserCode FROM Seats WHERE Race = ? AND HeldUntil IS NULL)"
                   " ORDER BY UserCode",
                   race.code)) {
        records.append(AnswerRecord::of(LeaguePlayer{.Code = race.code,
                                                     .UserCode = user.UserCode,
                                                     .PlayerName = user.UserName,
                                                     .TeamName = user.TeamName,
                                                     .Abb = user.Abb,
                                                     .Clan = user.Clan,
                                                     .ClanName = user.ClanName}));
    }
    return {LeagueAnswer::list("players", records)};
}

/// Keeps a seat free until the user has sent his riders.
HttpAnswer connectPlayer(League& league, const LeagueCall& call) {
    const HostedRace race = findHostedRace(league, call.number("Code"));
    const int paid =
        league.tables.number("SELECT Race FROM Seats WHERE UserCode = ? AND HeldUntil IS NULL", call.user);
    // Whoever has paid for another race can't take a seat here. With a seat paid in this one he
    // skips the checks below and gets its data again, even if it is full or about to start.
    if (paid != 0 && paid != race.code) throw BadValue();
    if (paid == 0) {
        const bool isOpen = race.code != 0 && race.state == openRace &&
                            race.division == divisionOf(league, call.user) &&
                            race.start - league.now() >= entryEnds && !isHostGone(league, race);
        // He himself isn't counted, so he can renew his hold on the last seat.
        const int others = league.tables.number(
            QString("SELECT COUNT(*) FROM Seats WHERE Race = ? AND UserCode <> ? AND ") + taken, race.code,
            call.user, league.now());
        if (!isOpen || others >= League::mostTeams) return code("NF");
        if (neighboursOf(league, call) >= league.settings.limits.players) return code("E-6");
        if (league.tables.number("SELECT OnlineTokens FROM Users WHERE UserCode = ?", call.user) <
            League::joinPrice) {
            return code("NT");
        }
        // Removes his hold on any race, so he keeps at most one, and a repeated request starts its
        // time anew.
        league.tables.run("DELETE FROM Seats WHERE UserCode = ? AND HeldUntil IS NOT NULL", call.user);
        league.tables.run("INSERT INTO Seats (Race, UserCode, HeldUntil) VALUES (?, ?, ?)", race.code,
                          call.user, league.now() + seatHeldFor);
        league.tables.whenStored([&league, user = call.user, home = networkOf(call.request().caller)] {
            league.deeds.seatTakers.insert(user, home);
        });
    }
    LeagueRace record = publicRecord(league, race);
    record.Pass = passOfPlayer(race.pass, call.user);
    return {LeagueAnswer::record(AnswerRecord::of(record, {"Teams", "TotalTeams", "Clans"}))};
}

// Ties a list in the request to the member that it fills and its range. registerRiders reads a
// further row without more code, but stores the value only if its INSERT names it too.
struct SentValue {
    const char* name;
    int LeagueRider::*value;
    int least, most;
};
constexpr int bestRating = 100;
constexpr int lastSpeciality = 11;
constexpr SentValue sentValues[] = {
    {"Mult0", &LeagueRider::Mult0, 0, bestRating},
    {"Mult1", &LeagueRider::Mult1, 0, bestRating},
    {"Mult2", &LeagueRider::Mult2, 0, bestRating},
    {"Mult3", &LeagueRider::Mult3, 0, bestRating},
    {"Mult4", &LeagueRider::Mult4, 0, bestRating},
    {"Mult5", &LeagueRider::Mult5, 0, bestRating},
    {"Sprint", &LeagueRider::Sprint, 0, bestRating},
    {"Mountain", &LeagueRider::Mountain, 0, bestRating},
    {"Launcher", &LeagueRider::Launcher, 0, bestRating},
    {"Explosiveness", &LeagueRider::Explosiveness, 0, bestRating},
    {"Average", &LeagueRider::Average, 0, bestRating},
    {"Spec", &LeagueRider::Spec, 1, lastSpeciality},
};

/// A user's riders for a race: a list for each value, as long as there are riders.
HttpAnswer registerRiders(League& league, const LeagueCall& call) {
    const HostedRace race = findHostedRace(league, call.number("ServerCode"));
    // Unlike connectPlayer, this takes riders until the start itself, so that a seat held just
    // before entry ends can still be used.
    const bool isRight = race.code != 0 && race.raceCode == call.number("RaceCode") &&
                         race.stageCode == call.number("StageCode") && race.state == openRace &&
                         race.start > league.now();
    // Gives one row, with 1 for a paid seat and 0 for a held one, and none if the hold has run
    // out.
    const auto seat = league.tables.rows(
        QString("SELECT HeldUntil IS NULL FROM Seats WHERE Race = ? AND UserCode = ? AND ") + taken,
        race.code, call.user, league.now());
    if (!isRight || seat.isEmpty()) throw BadValue();

    const QList<int> local = call.numbers("LocalRiderCodes", 1, INT_MAX);
    const qsizetype count = local.size();
    // A set drops duplicates, so codes 3, 5, 5 leave 2 of 3 and are refused.
    if (count < League::fewestRiders || count > League::mostRiders ||
        QSet(local.begin(), local.end()).size() != count)
        throw BadValue();
    // Each further list must be as long as LocalRiderCodes, as index i means the same rider in all
    // of them.
    const auto rightOnes = [&](const auto& list) {
        if (list.size() != count) throw BadValue();
        return list;
    };
    // Least and greatest are both his code, so only that fits; the list itself isn't needed.
    rightOnes(call.numbers("TeamCodes", call.user, call.user));
    // Empty parts count: A!B! has three, so a trailing separator is refused for two riders.
    const QStringList names = rightOnes(call.text("Names").split('!'));
    const QStringList surnames = rightOnes(call.text("Surnames").split('!'));
    const QList<int> countries = rightOnes(call.numbers("Country", 0, INT_MAX));
    QList<LeagueRider> riders(count);
    for (const auto& [name, value, least, greatest] : sentValues) {
        const QList<int> sent = rightOnes(call.numbers(name, least, greatest));
        for (qsizetype i = 0; i < count; ++i) riders[i].*value = sent[i];
    }
    // Needs all ratings, Average and Spec, so it comes after the loop; what is stored may be lower
    // than what was sent.
    lowerToComputerTeams(riders, league.worlds.of(race.division));

    // With a paid seat he can send another line-up until the start without paying again.
    const bool isPaid = seat[0].integer(0) == 1;
    if (!isPaid) {
        if (isHostGone(league, race)) throw BadValue();
        // Checks and charges in one statement: with too few tokens no row changes, and the balance
        // can't fall below 0.
        if (league.tables.run(
                "UPDATE Users SET OnlineTokens = OnlineTokens - ? WHERE UserCode = ? AND OnlineTokens >= ?",
                int{League::joinPrice}, call.user, int{League::joinPrice}) != 1) {
            throw BadValue();
        }
        league.tables.run("UPDATE Seats SET HeldUntil = NULL WHERE Race = ? AND UserCode = ?", race.code,
                          call.user);
    }
    // The new line-up replaces the earlier one instead of adding to it.
    league.tables.run("DELETE FROM Riders WHERE Race = ? AND UserCode = ?", race.code, call.user);
    for (qsizetype i = 0; i < count; ++i) {
        const LeagueRider& it = riders[i];
        // The 19 columns, placeholders and values must stay in the same order. RiderCode is new,
        // LocalRiderCode the one that the user sent.
        league.tables.run(
            "INSERT INTO Riders (RiderCode, Race, UserCode, LocalRiderCode, Name, Surname, Mult0, Mult1,"
            " Mult2, Mult3, Mult4, Mult5, Sprint, Mountain, Launcher, Explosiveness, Average, Spec,"
            " Country) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
            league.tables.newCode("Riders"), race.code, call.user, local[i], keptText(names[i], 0),
            keptText(surnames[i], 0), it.Mult0, it.Mult1, it.Mult2, it.Mult3, it.Mult4, it.Mult5, it.Sprint,
            it.Mountain, it.Launcher, it.Explosiveness, it.Average, it.Spec, countries[i]);
    }
    return code("REG");
}

HttpAnswer raceRiders(League& league, const LeagueCall& call) {
    const HostedRace race = findHostedRace(league, call.number("RaceCode"), call.number("StageCode"));
    if (race.code == 0 || race.port != call.number("Port") || !isPassOf(league, race, call.text("Pass"))) {
        throw BadValue();
    }
    QList<AnswerRecord> records;
    for (const LeagueRider& rider : ridersOf(league, race)) records.append(AnswerRecord::of(rider));
    return {LeagueAnswer::list("riders", records)};
}

}  // namespace

std::span<const LeagueOperation> joiningOperations() {
    using enum LeagueAccess;
    // Static, as the returned span still points into the array after the function has ended.
    // players and raceRiders are open to everybody and check port and password themselves.
    static constexpr LeagueOperation operations[] = {
        {"GetNextRaces", everybody, "", "R1", "R1", nextRaces},
        {"ObtainRegisteredRaceData", session, "UserCode", "NF", "NF", registeredRace},
        {"GetBasicPlayers", everybody, "", "E-24", "E-24", players},
        {"ConnectPlayer", session, "PlayerCode", "M-1", "M-1", connectPlayer},
        {"RegisterRiders", session, "", "RE", "RE", registerRiders},
        {"GetRaceRiders", everybody, "", "E-25", "E-25", raceRiders},
    };
    return operations;
}
