/*
 * Turns the state and the result of a race into the record texts that are published or posted.
 * Fractions become whole numbers here, so the race itself can go on with exact values. The
 * functions for the result expect riders in finishing order, because the index of a rider is taken
 * as the place when team points are added up.
 */
#include "race_texts.h"

#include "numbers.h"
#include "runner_answers.h"
#include "stage_points.h"

#include <algorithm>

namespace {

int rounded(double value) { return static_cast<int>(std::lround(value)); }
// A share of 0.456 becomes 46.
int percent(float share) { return rounded(100 * share); }
// From metres per second: 12.5 becomes 45.
int kmPerHour(float speed) { return rounded(3.6F * speed); }

/// The only fall that players see has a code of its own.
int publishedOrder(int order) {
    constexpr int fallen = 300;
    return order == fallen ? fallen + 1 : order;
}

struct TeamResult {
    int team = 0, leaguePoints = 0, points = 0, mountainPoints = 0;
};

std::vector<TeamResult> teamResults(std::span<const ClassifiedRider> riders) {
    std::vector<TeamResult> teams;
    const std::span<const int> table = pointsAtFinish();
    for (std::size_t place = 0; place < riders.size(); ++place) {
        const ClassifiedRider& rider = riders[place];
        auto team = std::ranges::find(teams, rider.team, &TeamResult::team);
        // A team is added at the end when its first rider turns up, so teams stand in the order of
        // their best riders.
        if (team == teams.end()) team = teams.insert(team, {.team = rider.team});
        // Riders beyond the table or out of the race bring no league points, but their other
        // points below still count.
        if (place < table.size() && rider.time < outOfTheRace) team->leaguePoints += table[place];
        team->points += rider.points;
        team->mountainPoints += rider.mountainPoints;
    }
    // Stable, so that of two teams with equal league points the one whose best rider finished
    // first stays ahead.
    std::ranges::stable_sort(teams, std::greater(), &TeamResult::leaguePoints);
    return teams;
}

int leader(const std::vector<TeamResult>& teams, int TeamResult::*points) {
    const auto best = std::ranges::max_element(teams, {}, points);
    // Gives 0 when there are no teams or nobody has scored. In a tie the team that stands first
    // wins, which is the one with more league points.
    return best == teams.end() || (*best).*points == 0 ? 0 : best->team;
}

}  // namespace

QByteArray raceText(std::span<const PublishedRider> riders) {
    RecordText text;
    for (const PublishedRider& rider : riders) {
        text.add(rider.code, rider.team, static_cast<int>(rider.metres), kmPerHour(rider.speed), rider.group,
                 publishedOrder(rider.order), rider.lane, rounded(rider.condition),
                 rounded(rider.explosiveness), percent(rider.effort), percent(rider.pullingEffort),
                 percent(rider.highestEffort), rider.points, rider.mountainPoints);
    }
    return std::move(text).text();
}

QByteArray groupText(std::span<const PublishedGroup> groups) {
    RecordText text;
    for (const PublishedGroup& group : groups) {
        // The slope is moved up by 100: -7 goes out as 93, and a reader has to take the 100 off
        // again.
        text.add(group.gap, group.riders, kmPerHour(group.speed), static_cast<int>(group.metres),
                 group.slope + 100, static_cast<int>(group.finished));
    }
    return std::move(text).text();
}

QByteArray playerText(std::span<const RunnerUser> users, const std::function<bool(int)>& isConnected) {
    RecordText text;
    for (const RunnerUser& user : users) {
        text.add(user.Codigo, user.UsedTokens, static_cast<int>(isConnected(user.Codigo)));
    }
    return std::move(text).text();
}

QByteArray classificationText(std::span<const ClassifiedRider> riders) {
    RecordText text;
    for (const ClassifiedRider& rider : riders) {
        text.add(rider.code, rounded(rider.time), rider.mountainPoints, rider.points);
    }
    return std::move(text).text();
}

QByteArray changesText(std::span<const ClassifiedRider> riders) {
    RecordText text;
    for (const ClassifiedRider& rider : riders) {
        // Computer teams have codes up to lastComputerTeam, and their riders are left out of the
        // changes.
        if (rider.team > lastComputerTeam) {
            // Halves go to the even number here, 62.5 to 62, while raceText would show 63.
            text.add(rider.code, static_cast<int>(Numbers::roundHalfEven(rider.condition)));
        }
    }
    return std::move(text).text();
}

OnlineEndData endDataOf(std::span<const ClassifiedRider> riders) {
    RecordText byPlace;
    for (const ClassifiedRider& rider : riders) {
        byPlace.add(rider.code, rider.team, rounded(rider.time), rider.points, rider.mountainPoints);
    }
    const std::vector<TeamResult> teams = teamResults(riders);
    RecordText byTeam;
    for (const TeamResult& team : teams) {
        byTeam.add(team.team, team.leaguePoints, team.points, team.mountainPoints);
    }
    return {.ClasString = std::move(byPlace).text(),
            .PlayerString = std::move(byTeam).text(),
            .PointCode = leader(teams, &TeamResult::points),
            .MountCode = leader(teams, &TeamResult::mountainPoints)};
}
