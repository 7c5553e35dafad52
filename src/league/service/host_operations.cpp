/*
 * Registers race hosts and deals out races to them. A host gets its code and port from
 * startMachine, then calls generateRaces again and again, which notes that it was heard, hands it
 * open races of hosts that are gone, creates missing ones and returns its unfinished races. The
 * tables Machines and Races hold the state, and nextRace only reads the earliest open race from
 * them.
 */
#include "league_operation.h"
#include "league_races.h"

namespace {

constexpr qint64 firstStart = 120;  // s from now: players need time to join

/// Several hosts may run on one machine.
int freePort(League& league, const QString& host) {
    // Counts up from the configured port: if it and the next one are used by unfinished races on
    // this host, the result is two above it.
    int port = league.settings.racePort;
    while (league.tables.number("SELECT COUNT(*) FROM Machines JOIN Races ON Machine = Machines.Code"
                                " WHERE Host = ? AND Port = ? AND Status < ?",
                                host, port, int{closedRace}) > 0) {
        ++port;
    }
    return port;
}

/// Hosts are named by the second in which they started for the first time. Two of the same have other
/// passwords, which older ones don't tell yet.
HttpAnswer startMachine(League& league, const LeagueCall& call) {
    const QString name = call.text("MachineName");
    const QString pass = call.has("Pass") ? call.text("Pass") : QString();
    if (name.isEmpty()) throw BadValue();
    const QString host = league.raceHost(call.request()).value();
    RaceMachine machine;
    // Code stays 0 until a row fits or is made. If "A" is stored with another password, the loop
    // goes on to "A 2", then "A 3", and inserts the first name that isn't stored yet.
    for (int namesake = 1; machine.Code == 0; ++namesake) {
        const QString ownName = namesake == 1 ? name : QString("%1 %2").arg(name).arg(namesake);
        const auto known = league.tables.rows(
            "SELECT Code, Port, Pass FROM Machines WHERE MachineName = ? AND Host = ?", ownName, host);
        if (!known.isEmpty()) {
            const QString knownPass = known[0].text(2);
            // A password missing on either side counts as a match, since generateRaces may store
            // it later.
            const bool isIt = pass.isEmpty() || knownPass.isEmpty() || knownPass == pass;
            if (isIt) known[0].into(machine.Code, machine.Port);
            continue;
        }
        machine.Code = league.tables.newCode("Machines");
        machine.Port = freePort(league, host);
        league.tables.run("INSERT INTO Machines (Code, MachineName, Host, Port, Pass) VALUES (?, ?, ?, ?, ?)",
                          machine.Code, ownName, host, machine.Port, pass);
    }
    return {LeagueAnswer::record(AnswerRecord::of(machine))};
}

/// What another host would have begun, and hasn't been heard of any more.
void takeOverRaces(League& league, int machine) {
    // Only open races move; one that is past that state stays with its machine.
    for (const HostedRace& race :
         readRaces(league, "WHERE Status = ? AND Machine <> ?", int{openRace}, machine)) {
        if (!isHostGone(league, race)) continue;
        league.tables.run("UPDATE Races SET Machine = ? WHERE Code = ?", machine, race.code);
    }
}

/// The coming races that no host has yet become this one's.
void takeRaces(League& league, int machine) {
    const qint64 now = league.now();
    // Rounds up to a multiple of raceInterval that is at least firstStart away. With an interval
    // of 600 and now at 1000, 1719 / 600 gives 2 and the first start is 1200.
    const qint64 first = (now + firstStart + raceInterval - 1) / raceInterval * raceInterval;
    for (qint64 start = first; start <= now + furthestStart; start += raceInterval) {
        for (const int division : {1, 2}) {
            // A race of any host fills the slot, so asking again adds no second one.
            if (league.tables.number("SELECT COUNT(*) FROM Races WHERE Start = ? AND Division = ?", start,
                                     division)) {
                continue;
            }
            const LeagueWorld::Stage& stage = stageAt(league, division, start);
            // Race and stage are what players and hosts name a race by. After the clock was set back, this
            // one may still be ridden.
            const HostedRace same = findHostedRace(league, stage.raceCode, stage.stage);
            if (same.code != 0 && same.state != closedRace) continue;
            league.tables.run(
                "INSERT INTO Races (Code, Machine, Division, RaceCode, StageCode, Start)"
                " VALUES (?, ?, ?, ?, ?, ?)",
                league.tables.newCode("Races"), machine, division, stage.raceCode, stage.stage, start);
        }
    }
}

HttpAnswer generateRaces(League& league, const LeagueCall& call) {
    constexpr int lastPort = 65'535;
    const int machine = call.number("Code");
    const QString pass = call.text("Pass");
    const int port = call.number("Port", 1, lastPort);
    const int every = call.has("Every") ? call.number("Every", 1, olderHostsAskEvery) : olderHostsAskEvery;
    if (pass.isEmpty()) throw BadValue();
    // The code must belong to the caller's host; otherwise no row is updated and nothing below is
    // done.
    if (league.tables.run("UPDATE Machines SET Port = ?, Pass = ?, AsksEvery = ? WHERE Code = ? AND Host = ?",
                          port, pass, every, machine, league.raceHost(call.request()).value()) == 0) {
        return code("NF");
    }
    league.hosts.hear(machine);
    // Both must run before the races are read, so that the answer holds what this machine has just
    // been given.
    takeOverRaces(league, machine);
    takeRaces(league, machine);
    QList<AnswerRecord> records;
    for (const HostedRace& race : readRaces(
             league, "WHERE Machine = ? AND Status < ? ORDER BY Start, Division", machine, int{closedRace})) {
        LeagueRace record = publicRecord(league, race);
        // The host gets the race's own password, from which passOfPlayer makes those of the
        // players.
        record.Pass = race.pass;
        record.TimeLeft = static_cast<int>(race.start - league.now());  // below 0 once it should have begun
        records.append(AnswerRecord::of(record));
    }
    return records.isEmpty() ? code("NR") : HttpAnswer{LeagueAnswer::list("races", records)};
}

HttpAnswer nextRace(League& league, const LeagueCall&) {
    // For an empty list value(0) gives a default race, recognised below by its code of 0.
    const HostedRace race =
        readRaces(league, "WHERE Status = ? AND Start > ? ORDER BY Start, Division LIMIT 1", int{openRace},
                  league.now())
            .value(0);
    if (race.code == 0) return code("NF");
    return {LeagueAnswer::record(AnswerRecord::of(publicRecord(league, race)))};
}

}  // namespace

std::span<const LeagueOperation> hostOperations() {
    using enum LeagueAccess;
    static constexpr LeagueOperation operations[] = {
        {"StartMachine", host, "", "M-1", "M-1", startMachine},
        {"GenerateRaces", host, "", "M-1", "M-1", generateRaces},
        {"GetRace", host, "", "R1", "R1", nextRace},
    };
    return operations;
}
