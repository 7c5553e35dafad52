#include "league_operation.h"
#include "league_races.h"

namespace {

constexpr qint64 firstStart = 120;  // s from now: players need time to join

/// Several hosts may run on one machine.
int freePort(League& league, const QString& host) {
    int port = league.settings.racePort;
    while (league.tables.number("SELECT COUNT(*) FROM Machines JOIN Races ON Machine = Machines.Code"
                                " WHERE Host = ? AND Port = ? AND Status < ?",
                                host, port, int{closedRace}) > 0) {
        ++port;
    }
    return port;
}

HttpAnswer startMachine(League& league, const LeagueCall& call) {
    const QString name = call.text("MachineName");
    if (name.isEmpty()) throw BadValue();
    const QString host = league.raceHost(call.request()).value();
    const auto known =
        league.tables.rows("SELECT Code, Port FROM Machines WHERE MachineName = ? AND Host = ?", name, host);
    RaceMachine machine;
    if (!known.isEmpty()) {
        known[0].into(machine.Code, machine.Port);
    } else {
        machine.Code = league.tables.newCode("Machines");
        machine.Port = freePort(league, host);
        league.tables.run("INSERT INTO Machines (Code, MachineName, Host, Port) VALUES (?, ?, ?, ?)",
                          machine.Code, name, host, machine.Port);
    }
    return {LeagueAnswer::record(AnswerRecord::of(machine))};
}

/// The coming races that no host has yet become this one's.
void takeRaces(League& league, int machine) {
    const qint64 now = league.now();
    const qint64 first = (now + firstStart + raceInterval - 1) / raceInterval * raceInterval;
    for (qint64 start = first; start <= now + furthestStart; start += raceInterval) {
        for (const int division : {1, 2}) {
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
    if (pass.isEmpty()) throw BadValue();
    if (league.tables.run("UPDATE Machines SET Port = ?, Pass = ? WHERE Code = ? AND Host = ?", port, pass,
                          machine, league.raceHost(call.request()).value()) == 0) {
        return code("NF");
    }
    takeRaces(league, machine);
    QList<AnswerRecord> records;
    for (const HostedRace& race : readRaces(
             league, "WHERE Machine = ? AND Status < ? ORDER BY Start, Division", machine, int{closedRace})) {
        LeagueRace record = publicRecord(league, race);
        record.Pass = race.pass;
        records.append(AnswerRecord::of(record));
    }
    return records.isEmpty() ? code("NR") : HttpAnswer{LeagueAnswer::list("races", records)};
}

HttpAnswer nextRace(League& league, const LeagueCall&) {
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
