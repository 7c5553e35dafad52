/*
 * Replays a season from its stored results to find a team's place after each day, its winning days
 * and its finest day. `ResultReader` turns stages and final standings into dated gains for all
 * teams and meanwhile keeps the best result of the one team asked for. `courseOfSeason` then sorts
 * the gains by day, adds them up and ranks the teams anew each evening. Reading must be complete
 * before the sorting, as races don't come in the order of their days.
 */
#include "season_course.h"

#include "career_change.h"
#include "race_calendar.h"
#include "race_standings.h"
#include "ranking_tables.h"

#include <map>

namespace {

/// What ranks a team, in the order of `teamRanking`.
struct TeamScore {
    int points = 0;
    int raceWins = 0;
    int stageWins = 0;
    int level = 0;
    int code = 0;
    // Compares the fields in the order in which they are declared, so moving one changes the
    // ranking. The code comes last and differs between teams, which rules out shared places.
    auto operator<=>(const TeamScore&) const = default;
};

/// What a day's results bring a team.
struct Gain {
    int day = 0;
    int team = 0;
    int points = 0;
    int raceWins = 0;
    int stageWins = 0;
};

// Writes into a list that belongs to the caller, which must outlive the reader.
class ResultReader {
public:
    ResultReader(int team, QList<Gain>& gains) : team_(team), gains_(gains) {}

    void readStage(const FullRaceItem& race, int stage, const QString& result) {
        // Stage 1 is ridden on the start date, so stage 3 of a race that starts on day 40 falls on
        // day 42.
        const int day = race.StartDate + stage - 1;
        const RankingTable table = rankingTable(race);
        int place = 0;
        // Finishers are parted by exclamation marks, best first; each begins with the codes of
        // rider and team, parted by a hyphen.
        for (const QString& finisher : result.split('!')) {
            const int team = finisher.section('-', 1, 1).toInt();
            // A race of one stage gets its points and its stage win in `readRace`; counting them
            // here too would double them.
            if (race.Stages > 1) {
                const int points = place < std::ssize(table.stage) ? table.stage[place] : 0;
                // The winner is noted even where the table gives no points, or the stage win would
                // be lost.
                if (points || place == 0) gains_.append({day, team, points, 0, place == 0});
            }
            // Counts from 0 for the table above and from 1 for the finest day below.
            ++place;
            if (team == team_)
                offer({day, race.RaceCode, finisher.section('-', 0, 0).toInt(), place, false, stage}, race);
        }
    }

    void readRace(const FullRaceItem& race, const QList<CiclistaResult>& standings) {
        const int day = race.StartDate + race.Stages - 1;
        const RankingTable table = rankingTable(race);
        int place = 0;
        for (const CiclistaResult& rider : standings) {
            const int points = place < std::ssize(table.race) ? table.race[place] : 0;
            const bool isWin = place == 0;
            // In a race of one day the winner gets a race win and a stage win together.
            if (points || isWin)
                gains_.append({day, rider.TeamCode, points, isWin, isWin && race.Stages == 1});
            // A rider with both jerseys brings the points twice. These gains carry no wins.
            for (const bool hasWonJersey : {rider.rojo, rider.verde}) {
                if (hasWonJersey) gains_.append({day, rider.TeamCode, table.jersey});
            }
            ++place;
            if (rider.TeamCode == team_)
                offer({day, race.RaceCode, rider.RiderCode, place, true, race.Stages}, race);
        }
    }

    const FinestDay& finest() const { return finest_; }

private:
    /// Races won come first, then stages won, then the best place; a bigger race counts for more.
    void offer(const FinestDay& day, const FullRaceItem& race) {
        // The smaller rank is better, compared from the left. A race won begins with {0, 0, 0}, a
        // stage won with {0, 1, 0}, a third place with {1, 0, 3}. Then the lower category counts,
        // and the negated number of stages puts longer races first.
        const std::array<int, 5> rank = {day.place != 1, day.place == 1 && !day.isRace,
                                         day.place > 1 ? day.place : 0, race.Category, -race.Stages};
        // On a tie the day that was offered first stays.
        if (finest_.day && rank >= rank_) return;
        finest_ = day;
        rank_ = rank;
    }

    int team_;
    QList<Gain>& gains_;
    FinestDay finest_;
    std::array<int, 5> rank_{};
};

}  // namespace

SeasonCourse courseOfSeason(Connection& connection, int season, int team) {
    QList<Gain> gains;
    ResultReader reader(team, gains);
    Statement races = connection.query("SELECT * FROM Races");
    while (races.next()) {
        const FullRaceItem race = readRace(races);
        int last = 0;
        Statement stages = connection.query(
            "SELECT Stage, Result FROM RaceStageResults WHERE Race = ? AND Season = ? ORDER BY Stage",
            race.RaceCode, season);
        while (stages.next()) reader.readStage(race, last = stages.integer(0), stages.text(1));
        // Final standings count only once the last stage has a result, so a race that is still
        // under way brings just its stages.
        if (last && last == race.Stages) reader.readRace(race, finalStandings(connection, season, race));
    }

    std::map<int, TeamScore> scores;
    Statement teams = connection.query("SELECT TeamCode, Level FROM Team WHERE Category IN (1, 2)");
    while (teams.next()) scores[teams.integer(0)] = {.level = teams.integer(1), .code = teams.integer(0)};
    SeasonCourse course{.finest = reader.finest()};
    // A team outside the two divisions has no places, but its finest day is still given.
    if (!scores.contains(team)) return course;
    // The loop below goes through the gains once, with an iterator that never turns back.
    std::ranges::stable_sort(gains, {}, &Gain::day);
    auto gain = gains.cbegin();
    for (int day = 1; day <= CareerChange::lastDay; ++day) {
        for (; gain != gains.cend() && gain->day <= day; ++gain) {
            const auto score = scores.find(gain->team);
            // Teams outside the two divisions may finish in races but aren't ranked.
            if (score == scores.end()) continue;
            score->second.points += gain->points;
            score->second.raceWins += gain->raceWins;
            score->second.stageWins += gain->stageWins;
            // Two races won on one day make one entry.
            if (gain->team == team && gain->raceWins && !course.wins.contains(gain->day))
                course.wins.append(gain->day);
        }
        const TeamScore& own = scores[team];
        // One more than the number of teams that are ahead: with three ahead it is place 4. Days
        // without results add an entry too, so entry 0 belongs to day 1.
        course.places.append(1 + static_cast<int>(std::ranges::count_if(
                                     scores, [&](const auto& other) { return other.second > own; })));
    }
    return course;
}
