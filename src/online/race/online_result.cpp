#include "online_result.h"

#include "race_time.h"
#include "runner_answers.h"

#include <algorithm>

void OnlineResult::fill(const FollowedRace& race, const QHash<int, QString>& portraits) {
    fillRiders(race, portraits);
    fillTeams(race);
    emit changed();
}

void OnlineResult::fillRiders(const FollowedRace& race, const QHash<int, QString>& portraits) {
    QList<StageResultLine> lines;
    best_ = {};
    int place = 0;
    eachRecord(Clas, [&](QByteArrayView record) {
        ++place;
        std::array<int, 5> fields{};
        if (!readNumbers(record, fields)) return;
        const auto [code, team, seconds, points, mountain] = fields;
        const FollowedRace::RaceRiderItem* rider = race.rider(code);
        if (!rider) return;  // nobody could say who it is
        const bool isThere = seconds < outOfTheRace;
        lines.append({.riderCode = code,
                      .place = isThere ? place : 0,
                      .name = rider->Name + ' ' + rider->Surname,
                      .team = rider->TeamName,
                      .seconds = seconds,
                      .time = !isThere          ? QString()
                              : lines.isEmpty() ? raceTime(seconds)
                                                : "+ " + raceTime(seconds - lines.first().seconds),
                      .points = points,
                      .mountain = mountain,
                      .isOwn = team == race.user,
                      .portrait = portraits.value(code)});
        if (lines.last().isOwn && best_.place == 0) best_ = lines.last();
    });
    riders_.set(lines);
}

void OnlineResult::fillTeams(const FollowedRace& race) {
    QList<OnlineResultTeam> lines;
    leaguePoints_ = 0;
    int place = 0;
    eachRecord(Players, [&](QByteArrayView record) {
        ++place;
        std::array<int, 4> fields{};
        if (!readNumbers(record, fields)) return;
        const auto [code, league, points, mountain] = fields;
        if (code == race.user) leaguePoints_ = league;
        const auto rider = std::ranges::find(race.riders(), code, &LeagueRider::TeamCode);
        const LeaguePlayer* player = race.player(code);
        if (rider == race.riders().end() && !player) return;
        lines.append({.place = place,
                      .name = player ? player->TeamName : rider->TeamName,
                      .league = league,
                      .points = points,
                      .mountain = mountain,
                      .leadsPoints = code == PointCode,
                      .leadsMountain = code == MountainCode,
                      .isOwn = code == race.user});
    });
    teams_.set(lines);
}

#include "moc_online_result.cpp"
