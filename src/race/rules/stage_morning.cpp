/*
 * Gathers from the career database what a stage starts with and returns it as one StageMorning.
 * The plain records are read first and the rest builds on them: the stage type decides what the
 * road keeps, the orders decide the team's support, and the standings come last because they need
 * the riders and the marked teams.
 */
#include "stage_morning.h"

#include "database_files.h"
#include "point_type.h"
#include "season_blocks.h"
#include "sqlite_control.h"

#include <algorithm>

namespace {

/// Against the clock no sprint and no climb counts, whatever the road has.
void keepStartAndFinish(QList<RaceItem>& road) {
    // Point 0 keeps its type. The last point is overwritten here too, so the finish has to be set
    // afterwards.
    for (qsizetype point = 1; point < road.size(); ++point) road[point].Type = PointType::ordinary;
    if (road.size() > 1) road.last().Type = PointType::finish;
}

}  // namespace

StrategyItem StageMorning::ordersOf(int riderCode) const {
    const auto isHis = [&](const StrategyItem& orders) { return orders.RiderCode == riderCode; };
    // Searched from the back, so of two rows for one rider the later one counts.
    const auto last = std::find_if(strategy.rbegin(), strategy.rend(), isHis);
    return last == strategy.rend() ? StrategyItem() : *last;
}

StageMorning readMorning(SQLiteControl& sqLite, int raceCode, int stage, int playerTeam, int day,
                         int season) {
    const QString& db = sqLite.paths[0];
    StageMorning morning{.fullRace = sqLite.GetRace(db, raceCode),
                         .stage = stage,
                         .day = day,
                         .block = blockOfDay(day),
                         .playerTeam = playerTeam,
                         .stageBasic = sqLite.GetStageBasicData(db, raceCode, stage),
                         .stageData = sqLite.GetStageProfile(db, raceCode, stage),
                         .specialPoints = sqLite.GetStageSpecialPoints(db, raceCode, stage),
                         .teamList = sqLite.GetRaceTeamData(db, raceCode),
                         .strategy = sqLite.GetStrategy(db, raceCode, stage),
                         .riderList = sqLite.GetRaceRiders(db, playerTeam, raceCode, true)};
    const int type = StageType::of(morning.fullRace.StageProfiles, stage);
    // An unknown type leaves the default, flat, in place.
    if (type != StageType::unknown) morning.type = type;
    if (morning.isTimeTrial()) keepStartAndFinish(morning.stageData);
    Connection connection(db);
    morning.women = isWomens(connection);
    morning.knownRiders = knownRiders(connection, playerTeam);
    // Must come before the standings: it marks the player's team in teamList, and standingsBefore
    // copies that mark to the riders.
    morning.support = supportOf(sqLite, morning.teamList, playerTeam, morning.strategy);
    if (stage > 1) {
        morning.globalClas =
            standingsBefore(stage, morning.fullRace, sqLite.ObtenerResultadosCiclistas(db, raceCode, season),
                            morning.riderList, morning.teamList);
    }
    return morning;
}
