/*
 * Checks which lines the standings show for teams and riders, and where a tap on a line leads. The
 * constructor gives riders points that fix their ranking before it opens the screen, so tests can
 * expect exact places. They switch list or division, read lines() again and follow OpenLine() to
 * other windows and back.
 */
#include "career_case.h"
#include "club_screen.h"
#include "other_rider_screen.h"
#include "standings_screen.h"
#include "team_squad_screen.h"

#include <algorithm>

namespace {

class StandingsTest : public CareerCase {
protected:
    /// Riders of other teams are ranked by their codes; of the player's, one is 57th and the others last.
    StandingsTest() {
        // Points of other teams' riders are even and differ by at least 2, so there are no ties
        // between them and an odd number fits between two neighbours.
        run(QString("UPDATE Rider SET Scouted = 0, Points = iif(TeamCode = %1, 0, 200000 - 2 * RiderCode)")
                .arg(team));
        // OFFSET 56 picks the 57th best. One point more puts the player's rider above him but
        // still below the 56th, so his place is exactly 57. This must run after the update above,
        // which sets the points it reads.
        run(QString("UPDATE Rider SET Points = 1 + (SELECT Rider.Points FROM Rider JOIN Team USING (TeamCode)"
                    " WHERE Category < 3 ORDER BY Rider.Points DESC LIMIT 1 OFFSET 56) WHERE RiderCode ="
                    " (SELECT min(RiderCode) FROM Rider WHERE TeamCode = %1)")
                .arg(team));
        screen.OpenClassification();
    }

    const int team = career->UserData.TeamCode;
    StandingsScreen& screen = career->screen<StandingsScreen>();
};

}  // namespace

TEST_F(StandingsTest, BelowTheBestTwentyComeThePlayersRidersWithTheirPlaces) {
    screen.SwitchClasType(StandingsScreen::Riders);
    const QList<StandingLine>& lines = screen.lines();
    const int own = value(QString("SELECT count(*) FROM Rider WHERE TeamCode = %1").arg(team)).toInt();
    // The player's riders are all outside the best twenty, so none is counted twice.
    ASSERT_EQ(lines.size(), 20 + own);
    EXPECT_EQ(lines[19].place, 20);
    EXPECT_EQ(lines[20].place, 57);
    EXPECT_TRUE(std::all_of(lines.begin() + 20, lines.end(), [](const auto& line) { return line.isOwn; }));

    screen.OpenLine(20);
    EXPECT_EQ(career->currentWindow, 24) << "the player's own stay closed";
}

TEST_F(StandingsTest, ADivisionHasItsTeamsOnly) {
    const int both = static_cast<int>(screen.lines().size());
    int alone = 0;
    for (const int division : {1, 2}) {
        screen.SwitchClasCat(division);
        alone += static_cast<int>(screen.lines().size());
        EXPECT_EQ(screen.lines().size(),
                  value(QString("SELECT count(*) FROM Team WHERE Category = %1").arg(division)).toInt());
        EXPECT_EQ(screen.lines().first().place, 1);
    }
    // The two divisions together make up the combined list, with no team missing or in both.
    EXPECT_EQ(alone, both);
    screen.OpenClassification();
    EXPECT_EQ(screen.lines().size(), both) << "it always opens with both";
}

TEST_F(StandingsTest, ALineOpensItsTeamOrItsRider) {
    const auto other = std::find_if(screen.lines().begin(), screen.lines().end(),
                                    [](const StandingLine& line) { return !line.isOwn; });
    // The iterator is used again below for the name, so the list must not be reloaded until then.
    screen.OpenLine(static_cast<int>(other - screen.lines().begin()));
    EXPECT_EQ(career->currentWindow, 25);
    career->screen<TeamSquadScreen>().OpenTeamClub();
    EXPECT_EQ(career->screen<ClubScreen>().name(), other->name);
    career->Back();
    EXPECT_EQ(career->currentWindow, 25);
    career->Back();

    // Gives exactly one token, the price of the scouting below. The reload brings the changed row
    // into the running career.
    run("UPDATE Finanzas SET Temporada = 1 WHERE Indice = 17");
    career->LoadFinancesHome(true);
    screen.SwitchClasType(StandingsScreen::Riders);
    // The best rider belongs to another team, since the player's best is 57th, so his line can be
    // opened.
    const int rider = screen.lines().first().code;
    auto& card = career->screen<OtherRiderScreen>();
    screen.OpenLine(0);
    EXPECT_EQ(career->currentWindow, 24) << "nothing is known of him yet";
    card.ScoutWithToken();
    EXPECT_EQ(career->currentWindow, 50);
    EXPECT_EQ(card.code(), rider);
    career->Back();
    EXPECT_EQ(career->currentWindow, 24);
    // The standings must be refreshed after scouting, or the next tap would ask for a token again.
    EXPECT_EQ(screen.lines().first().scouted, 1);
    screen.OpenLine(0);
    EXPECT_EQ(career->currentWindow, 50) << "now he is known";
}
