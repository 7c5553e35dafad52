#pragma once

#include "league.h"

/// How far an online race has come.
enum RaceState {
    openRace,    ///< users can join
    riddenRace,  ///< its host has its riders; nobody else gets in
    closedRace,
};

/// A race with its host.
struct HostedRace {
    int code = 0;  ///< 0: there is no such race
    int machine = 0;
    int division = 0;  ///< 1 men, 2 women
    int raceCode = 0;
    int stageCode = 0;
    qint64 start = 0;
    int state = openRace;
    QString host;
    int port = 0;
    QString pass;
    int asksEvery = 0;  ///< its host, for its races, s
};

/// Reads races; `rest` follows the statement's FROM and has a "?" for each of the values.
template <class... Values>
QList<HostedRace> readRaces(League& league, const QString& rest, const Values&... values) {
    static const QString columns =
        "SELECT Races.Code, Machine, Division, RaceCode, StageCode, Start, Status, Host, Port, Pass, "
        "AsksEvery"
        " FROM Races JOIN Machines ON Machines.Code = Machine ";
    QList<HostedRace> races;
    for (const LeagueRow& row : league.tables.rows(columns + rest, values...)) {
        HostedRace& it = races.emplaceBack();
        row.into(it.code, it.machine, it.division, it.raceCode, it.stageCode, it.start, it.state, it.host,
                 it.port, it.pass, it.asksEvery);
        if (it.host.isEmpty()) it.host = league.settings.address;
    }
    return races;
}

HostedRace findHostedRace(League& league, int code);
/// Race and stage name only one race at a time. Where none is open, it is the last one: its host may still
/// ask.
HostedRace findHostedRace(League& league, int raceCode, int stageCode);

/// Whether its host hasn't been heard for a minute, and for so many s more. Nobody can ride there.
bool isHostGone(const League& league, const HostedRace& race, qint64 more = 0);

/// A race's fields for everybody, without its password.
LeagueRace publicRecord(const League& league, const HostedRace& race);

/// The stage that a world's race starts with at this moment, which is one of every ten minutes.
const LeagueWorld::Stage& stageAt(const League& league, int division, qint64 start);
inline constexpr qint64 seatHeldFor = 60;          ///< s, until it has to be paid
inline constexpr qint64 raceInterval = 600;        ///< s
inline constexpr qint64 furthestStart = 7200;      ///< s from now, of races that players can join
inline constexpr qint64 rememberedRaces = 86'400;  ///< s after the start; their podiums are shown at once

/// The computer teams of a race by their codes, from 1. None has the name or the letters of a user's team,
/// which may well be one of the same world: it borrows those of a team that isn't there.
QList<TeamItem> computerTeams(League& league, int division, int race);
/// The riders of a race, users' and computer's.
QList<LeagueRider> ridersOf(League& league, const HostedRace& race);

bool hasResult(League& league, const HostedRace& race);
/// Ends a race. If it had no result, who paid for it gets his tokens back.
void closeRace(League& league, const HostedRace& race);
/// Ends races whose host has given them up or is gone, frees seats that nobody paid for in time, and forgets
/// the races of other days. A moment in the future, from a clock that was ahead, counts as now. Each of these
/// is a change of its own, so that what somebody else holds stops only itself.
void tidyRaces(League& league);
