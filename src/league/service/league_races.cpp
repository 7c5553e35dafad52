/*
 * Finds hosted races, describes them for players, puts together their teams and riders, and ends
 * them. tidyRaces is the regular clean-up: it closes races that are given up, removes seats whose
 * time is over, deletes long closed races with their riders, and moves begun races back if their
 * start lies too far ahead. closeRace gives tokens back only if the race has no result, so a
 * result has to be stored before the race is closed.
 */
#include "league_races.h"

#include "compared_name.h"
#include "guard.h"
#include "league_users.h"

HostedRace findHostedRace(League& league, int code) {
    // A code that no race has gives a default HostedRace, not an error.
    return readRaces(league, "WHERE Races.Code = ?", code).value(0);
}

HostedRace findHostedRace(League& league, int raceCode, int stageCode) {
    // A stage may have been hosted more than once: a race that isn't closed comes before closed
    // ones, and among equals the latest start wins.
    return readRaces(league,
                     "WHERE RaceCode = ? AND StageCode = ?"
                     " ORDER BY CASE WHEN Status < ? THEN 0 ELSE 1 END, Start DESC LIMIT 1",
                     raceCode, stageCode, int{closedRace})
        .value(0);
}

// With a patience of 60 and 300 more, a host is gone once it is overdue by more than 360.
bool isHostGone(const League& league, const HostedRace& race, qint64 more) {
    return league.hosts.overdue(race.machine, race.asksEvery) > league.hosts.patience() + more;
}

LeagueRace publicRecord(const League& league, const HostedRace& race) {
    const LeagueWorld& world = league.worlds.of(race.division);
    const FullRaceItem& facts = world.race(race.raceCode);
    // Hour and minute are in this machine's local time zone.
    const QTime start = QDateTime::fromSecsSinceEpoch(race.start).time();
    // TimeLeft counts down only while the race is open, and stays at 0 once the start has passed.
    return {.Code = race.code,
            .RaceStatus = race.state,
            .RaceCode = race.raceCode,
            .StageCode = race.stageCode,
            .ExecutionHour = start.hour(),
            .ExecutionMinute = start.minute(),
            .IP = race.host,
            .Port = race.port,
            .ServerID = race.machine,
            .Extra = race.division,
            .Name = facts.Name,
            .Country = facts.Country,
            .StageProfiles = facts.StageProfiles,
            .TimeLeft =
                race.state == openRace ? static_cast<int>(std::max<qint64>(0, race.start - league.now())) : 0,
            .Length = world.stageOf(race.raceCode, race.stageCode).length};
}

const LeagueWorld::Stage& stageAt(const League& league, int division, qint64 start) {
    // Far enough from the men's that the two worlds never have the same stage open
    constexpr qint64 womensLead = 81;
    const QList<LeagueWorld::Stage>& stages = league.worlds.of(division).stages();
    // All starts within one raceInterval share a stage, and the list begins again at its end: with
    // 200 stages, interval 1000 has stage 0, but stage 81 in division 2.
    return stages.at((start / raceInterval + (division == 2 ? womensLead : 0)) % stages.size());
}

// Users' teams have precedence: a computer team whose name or letters belong to a user with riders
// in this race gets both from a spare team, and keeps its code and its other data.
QList<TeamItem> computerTeams(League& league, int division, int race) {
    QSet<QString> names, letters;
    for (const LeagueRow& user : league.tables.rows(
             "SELECT TeamName, Abb FROM Users WHERE UserCode IN (SELECT UserCode FROM Riders WHERE Race = ?)",
             race)) {
        names.insert(comparedName(user.text(0)));
        letters.insert(comparedName(user.text(1)));
    }
    const auto isFree = [&](const TeamItem& team) {
        return !names.contains(comparedName(team.Name)) && !letters.contains(comparedName(team.Abb));
    };
    const LeagueWorld& world = league.worlds.of(division);
    // It only moves forward, so two teams never get the same spare one.
    auto other = world.otherTeams().begin();
    QList<TeamItem> teams;
    for (int code = 1; code <= lastComputerTeam; ++code) {
        // Each code gets its entry, whether its name is free or not, as ridersOf looks for team 5
        // at index 4.
        TeamItem& team = teams.emplaceBack(world.team(code));
        if (isFree(team)) continue;
        other = std::find_if(other, world.otherTeams().end(), isFree);
        if (other == world.otherTeams().end()) continue;  // hardly: twice as many as ten users can take
        team.Name = other->Name;
        team.Abb = other->Abb;
        ++other;
    }
    return teams;
}

QList<LeagueRider> ridersOf(League& league, const HostedRace& race) {
    const QList<TeamItem> teams = computerTeams(league, race.division, race.code);
    // The world's own riders come first, under the team names that hold for this race; the users'
    // riders follow.
    QList<LeagueRider> riders = league.worlds.of(race.division).riders();
    for (LeagueRider& rider : riders) {
        rider.TeamName = teams[rider.TeamCode - 1].Name;
        rider.TeamAbb = teams[rider.TeamCode - 1].Abb;
    }
    for (const LeagueRow& row : league.tables.rows(
             "SELECT RiderCode, LocalRiderCode, Name, Surname, Riders.UserCode, TeamName, Abb, Mult0, Mult1, "
             "Mult2,"
             " Mult3, Mult4, Mult5, Sprint, Mountain, Launcher, Explosiveness, Average, Spec, Country"
             " FROM Riders JOIN Users ON Users.UserCode = Riders.UserCode WHERE Race = ? ORDER BY RiderCode",
             race.code)) {
        LeagueRider& it = riders.emplaceBack();
        // The order is that of the columns in the query. A user's code serves as the TeamCode of
        // his riders.
        row.into(it.RiderCode, it.LocalRiderCode, it.Name, it.Surname, it.TeamCode, it.TeamName, it.TeamAbb,
                 it.Mult0, it.Mult1, it.Mult2, it.Mult3, it.Mult4, it.Mult5, it.Sprint, it.Mountain,
                 it.Launcher, it.Explosiveness, it.Average, it.Spec, it.Country);
    }
    return riders;
}

bool hasResult(League& league, const HostedRace& race) {
    // A NULL in Clasificacion is neither equal nor unequal to a text, so it counts as no result,
    // just like an empty one.
    return league.tables.number("SELECT COUNT(*) FROM Races WHERE Code = ? AND Clasificacion <> ''",
                                race.code) > 0;
}

// Has to run within a change of the tables, as in tidyRaces, so that seats, tokens and status
// change together or not at all.
void closeRace(League& league, const HostedRace& race) {
    const bool isCounted = hasResult(league, race);
    // Only who ends a seat knows that it was paid, so nobody gets his tokens back twice.
    for (const LeagueRow& seat :
         league.tables.rows("DELETE FROM Seats WHERE Race = ? RETURNING UserCode, HeldUntil", race.code)) {
        // HeldUntil is NULL for a paid seat; one that is only held has a time there, and nothing
        // to give back.
        const bool isPaid = seat.isNull(1);  // SQLite's own IS NULL is wrong here
        if (isPaid && !isCounted) payTokens(league, seat.integer(0), -League::joinPrice);
    }
    league.tables.run("UPDATE Races SET Status = ? WHERE Code = ?", int{closedRace}, race.code);
}

namespace {

/// Or the next race at that time couldn't open. A world has no two races that start at the same second.
void startEarlier(League& league, const HostedRace& race, qint64 latest) {
    // Goes back second by second to a free one: if 1000 and 999 are taken, the race gets 998.
    while (league.tables.number("SELECT COUNT(*) FROM Races WHERE Start = ? AND Division = ?", latest,
                                race.division) > 0) {
        --latest;
    }
    league.tables.run("UPDATE Races SET Start = ? WHERE Code = ?", latest, race.code);
}

/// Races that nobody will ride to their end.
QList<HostedRace> givenUpRaces(League& league, qint64 never) {
    const qint64 now = league.now();
    const qint64 longest = raceClosesAfter(league.clock);
    const qint64 longestRide = longest / 4;
    // Races that are yet to start stay out of this, even if their host is silent, unless they lie
    // beyond `never`.
    QList<HostedRace> races =
        readRaces(league, "WHERE Status < ? AND (Start <= ? OR Start > ?)", int{closedRace}, now, never);
    races.removeIf([&](const HostedRace& race) {
        // Other hosts need a moment to take a race over; one that is back goes on with what it rode.
        const qint64 more = race.state == openRace ? league.hosts.patience() : longestRide;
        const bool isTooLate = race.start < now - longest || race.start > never;
        // A race out of its time goes even if its host still asks. Otherwise the host must be
        // silent: for an open race twice the patience, for one under way the patience and a
        // quarter of the longest time.
        return !isTooLate && !isHostGone(league, race, more);
    });
    return races;
}

}  // namespace

void tidyRaces(League& league) {
    const qint64 now = league.now();
    // A league that ran on a faster clock has races in what is the future again.
    const qint64 never = now + furthestStart + raceInterval;
    // Each step is a change of its own, so one that fails takes back nothing of those before it.
    const auto change = [&](auto&& work) {
        guarded([] { return QString("Tidying races"); },
                [&] {
                    league.tables.change([&] {
                        work();
                        return true;
                    });
                });
    };
    const auto givenUp = league.tables.change([&] { return givenUpRaces(league, never); });
    for (const HostedRace& race : givenUp) change([&] { closeRace(league, race); });
    change([&] {
        // An end further off than seatHeldFor can only come from a clock that was ahead: at 1000,
        // with 300 to hold, ends from 1000 to 1300 stay. Paid seats stay too, as no comparison is
        // true for NULL.
        league.tables.run("DELETE FROM Seats WHERE HeldUntil < ? OR HeldUntil > ?", now, now + seatHeldFor);
    });
    change([&] {
        const QString old = QString("Status = %1 AND (Start < ? OR Start > ?)").arg(closedRace);
        const qint64 longAgo = now - rememberedRaces;
        // Riders go first, because they are found through the races that the next statement
        // deletes.
        league.tables.run("DELETE FROM Riders WHERE Race IN (SELECT Code FROM Races WHERE " + old + ')',
                          longAgo, never);
        league.tables.run("DELETE FROM Races WHERE " + old, longAgo, never);
    });
    // One that began only minutes early has a host with another clock, and stays the race of its time.
    change([&] {
        // Only races past the open state are moved, to now or the nearest free second before it.
        for (const HostedRace& race :
             readRaces(league, "WHERE Status > ? AND Start > ?", int{openRace}, now + raceInterval)) {
            startEarlier(league, race, now);
        }
    });
}
