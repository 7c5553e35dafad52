/*
 * Checks lowerToComputerTeams() against the riders of the world in Default.DB. Line-ups that are
 * too strong are lowered in place and then compared with the computer teams, both rating by rating
 * and rider by rider. Line-ups taken from the computer teams themselves, and one without any
 * strength, have to come back unchanged. All tests share one world, which they only read.
 */
#include "fair_line_up.h"
#include "league_worlds.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <functional>

namespace {

// Pointers to members let one loop go through the ratings. Average isn't among them, so whoever
// fills or compares riders handles it separately.
constexpr std::array ratings = {&LeagueRider::Mult0,        &LeagueRider::Mult1,    &LeagueRider::Mult2,
                                &LeagueRider::Mult3,        &LeagueRider::Mult4,    &LeagueRider::Mult5,
                                &LeagueRider::Sprint,       &LeagueRider::Mountain, &LeagueRider::Launcher,
                                &LeagueRider::Explosiveness};

const LeagueWorld& world() {
    // Loaded at the first call and kept until the program ends, so the tests read the database
    // once.
    static const LeagueWorld world(PACKAGE_FOLDER "/Default.DB");
    return world;
}

QList<LeagueRider> computerTeam(int team) {
    QList<LeagueRider> riders = world().riders();
    riders.removeIf([&](const LeagueRider& rider) { return rider.TeamCode != team; });
    return riders;
}

QList<LeagueRider> teamOf(int rating) {
    QList<LeagueRider> riders(8);
    for (LeagueRider& rider : riders) {
        for (const auto each : ratings) rider.*each = rating;
        rider.Average = rating;
        rider.Spec = 1;
    }
    return riders;
}

/// The world's best riders in one rating, whatever their team.
QList<LeagueRider> bestIn(int LeagueRider::*rating) {
    QList<LeagueRider> riders = world().riders();
    // Sorts by the given member, highest first. first(8) needs a world of at least eight riders.
    std::ranges::sort(riders, std::greater(), rating);
    return riders.first(8);
}

}  // namespace

TEST(FairLineUps, AreNowhereBetterThanAComputerTeam) {
    // lineUp is a copy because the elements of a braced list are const, while
    // lowerToComputerTeams() changes what it gets.
    for (QList<LeagueRider> lineUp :
         {teamOf(100), bestIn(&LeagueRider::Mult5), bestIn(&LeagueRider::Sprint)}) {
        lowerToComputerTeams(lineUp, world());
        // Compares the n-th best value of the line-up with the highest n-th best value of any
        // computer team. If two teams had 80, 70 and 75, 74, the bounds would be 80, 74: a line-up
        // of 78, 75 would fail at its second rider.
        const auto isBounded = [&](const auto& rating) {
            const auto ordered = [&](const QList<LeagueRider>& riders) {
                std::vector<int> values;
                // std::invoke takes a pointer to a member as well as a function, so timeTrialOf
                // can be checked like a plain rating.
                for (const LeagueRider& rider : riders) values.push_back(std::invoke(rating, rider));
                std::ranges::sort(values, std::greater());
                return values;
            };
            std::vector<int> best(8);
            for (int team = 1; team <= lastComputerTeam; ++team) {
                const std::vector<int> theirs = ordered(computerTeam(team));
                // best has eight places, so no computer team may have more riders than that.
                for (std::size_t i = 0; i < theirs.size(); ++i) best[i] = std::max(best[i], theirs[i]);
            }
            // The line-up has to come first, as less_equal is asked whether its value is at most
            // the bound. Lists of different lengths aren't equal either, so a lost rider fails
            // too.
            return std::ranges::equal(ordered(lineUp), best, std::less_equal());
        };
        for (const auto rating : ratings) EXPECT_TRUE(isBounded(rating));
        EXPECT_TRUE(isBounded(timeTrialOf));
        for (const LeagueRider& rider : lineUp) {
            // The bounds above look at one rating at a time, so a rider could still join one man's
            // climbing to another's sprint. Here a single real rider must match or beat him in all
            // ten ratings.
            EXPECT_TRUE(std::ranges::any_of(world().riders(), [&](const LeagueRider& other) {
                return std::ranges::all_of(ratings,
                                           [&](auto rating) { return rider.*rating <= other.*rating; });
            })) << "nobody is a climber and a sprinter at once";
        }
    }
}

TEST(FairLineUps, StayAsTheyAreIfTheyAreHonest) {
    for (int team = 1; team <= lastComputerTeam; ++team) {
        QList<LeagueRider> lineUp = computerTeam(team);
        // Keeps the old values, since the call below changes lineUp itself.
        const QList<LeagueRider> before = lineUp;
        lowerToComputerTeams(lineUp, world());
        for (qsizetype i = 0; i < lineUp.size(); ++i) {
            for (const auto rating : ratings) EXPECT_EQ(lineUp[i].*rating, before[i].*rating);
            EXPECT_EQ(lineUp[i].Average, before[i].Average);
        }
    }
    // Bounds are there to lower riders, so zeros must not be raised to them.
    QList<LeagueRider> nobodies = teamOf(0);
    lowerToComputerTeams(nobodies, world());
    EXPECT_EQ(nobodies[0].Sprint, 0);
}
