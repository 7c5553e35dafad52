/*
 * Picks the ranking points of a race by its length first and its category second, as spans over
 * constant arrays that outlive every caller.
 */
#include "ranking_tables.h"

#include "race_calendar.h"

namespace {

constexpr int v21Etapa[] = {20, 15, 10};
constexpr int v21General[] = {100, 80, 70, 60, 50, 40, 30, 25, 7, 20, 15};
constexpr int WTEtapa[] = {15, 10, 5};
constexpr int WTGeneral[] = {60, 50, 40, 30, 20, 15, 10, 5};
constexpr int WTClas[] = {40, 30, 25, 20, 15, 10, 5};
constexpr int HCEtapa[] = {10, 5};
constexpr int HCGeneral[] = {30, 20, 15, 10, 5};
constexpr int HCClas[] = {25, 20, 15, 10, 5};
constexpr int CCEtapa[] = {5};
constexpr int CCGeneral[] = {15, 10, 5};
constexpr int CCClas[] = {15, 10, 5};

}  // namespace

RankingTable rankingTable(const FullRaceItem& race) {
    // Tested before the category, so a race of this length gets the same table in all of them.
    if (race.Stages == grandTourStages) return {v21Etapa, v21General, 30};
    const bool isOneDay = race.Stages == 1;
    switch (race.Category) {
        case 1:
            // A one-day race has an empty stage list, so its finish earns points as a race and not
            // twice.
            return isOneDay ? RankingTable{{}, WTClas, 3} : RankingTable{WTEtapa, WTGeneral, 20};
        case 2:
            return isOneDay ? RankingTable{{}, HCClas, 2} : RankingTable{HCEtapa, HCGeneral, 10};
        default:
            return isOneDay ? RankingTable{{}, CCClas, 1} : RankingTable{CCEtapa, CCGeneral, 5};
    }
}
