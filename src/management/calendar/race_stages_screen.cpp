/*
 * Prepares what a race page shows: counts of stage types, an outline of each stage and the details
 * of the one being viewed. A subclass supplies the race through `shownRace()` and calls
 * `showRace()` when it changes, which fills the data of the whole race, emits `opened` and ends in
 * `ShowStage()`. Leafing calls `ShowStage()` alone, so the counts and outlines are not built
 * again.
 */
#include "race_stages_screen.h"

#include "interface_language.h"
#include "result_lines.h"
#include "sqlite_control.h"
#include "stage_type.h"

void RaceStagesScreen::showRace(int stage) {
    stageArray = {0, 0, 0, 0, 0};
    for (const QChar type : shownRace().StageProfiles) {
        // A profile text of "1135" gives {2, 0, 1, 0, 1}; other characters are not counted.
        if (type >= '1' && type <= '5') ++stageArray[type.digitValue() - 1];
    }
    outlineStages();
    emit opened();
    ShowStage(stage);
}

void RaceStagesScreen::outlineStages() {
    const FullRaceItem& race = shownRace();
    QList<QList<RaceItem>> roads;
    int highest = 0;
    // The common scale needs the highest point of the whole race, so the roads are read before the
    // first one is drawn.
    for (int stage = 1; stage <= race.Stages; ++stage) {
        roads.append(manager->sqLite->GetStageProfile(manager->db(), race.RaceCode, stage));
        for (const RaceItem& point : roads.last()) highest = std::max(highest, point.Height);
    }
    outlines_.clear();
    ProfileGraph graph;
    for (const QList<RaceItem>& road : roads) {
        // A tenth is left free at the top: with a highest point of 2000 the scale ends at 2200.
        graph.DrawProfile(road, 0, highest + highest / 10);
        outlines_.append(
            {StageType::of(race.StageProfiles, static_cast<int>(outlines_.size()) + 1), graph.points()});
    }
}

void RaceStagesScreen::ShowStage(int stage) {
    // This also stops PrevStage() and NextStage() at the ends: from stage 1, stage 0 is refused
    // and the shown one stays.
    if (stage < 1 || stage > stages()) return;
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    const int race = shownRace().RaceCode;
    const QList<SpecialPoint> points = data.GetStageSpecialPoints(db, race, stage);
    preShowStage = stage;
    graph_.DrawProfile(data.GetStageProfile(db, race, stage));
    length_ = InterfaceLanguage::shared().kilometres(data.GetStageBasicData(db, race, stage).Length);
    start_ = points.isEmpty() ? QString() : points.first().Name;
    finish_ = points.isEmpty() ? QString() : points.last().Name;
    emit stageShown();
}

int RaceStagesScreen::speciality() const {
    constexpr int timeTrials = 1;
    constexpr std::array byStyle = {0, 3, 4,
                                    9, 6, 2};  // stage races, climbs, flat roads, cobbles, grand tours
    const FullRaceItem& race = shownRace();
    // A race of just one time trial gives 1 whatever its style. Otherwise style 3, for example,
    // gives 9, and a style outside 1 to 5 gives 0.
    if (race.Stages == 1 && StageType::of(race.StageProfiles, 1) == StageType::timeTrial) return timeTrials;
    const int style = race.RaceStyle;
    return style > 0 && style < static_cast<int>(byStyle.size()) ? byStyle[style] : 0;
}

QString RaceStagesScreen::days() const {
    const auto [first, last] = std::pair(shownRace().StartDate, shownRace().EndDate);
    return first == last ? QString::number(first) : InterfaceLanguage::shared().range(first, last);
}

int RaceStagesScreen::rankedPlaces() const { return ::rankedPlaces(RaceList::General, shownRace()); }

#include "moc_race_stages_screen.cpp"
