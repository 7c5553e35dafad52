/*
 * Turns riders' records into what the screens over a live stage show: lines of a classification,
 * one rider's abilities, and his speeds by slope class in percent of a reference speed. For a
 * classification, the caller's list is sorted in place and then walked once, so the lines follow
 * its order, and the first rider shown sets the time from which gaps count.
 */
#include "live_records.h"

#include "result_lines.h"
#include "skills.h"
#include "slopes.h"

#include <algorithm>
#include <cmath>

namespace {

/// Who is level on points stands as in the general classification.
void order(RaceList::Type list, QList<RoadClasItem>& riders) {
    // The points are negated so that high ones come first while places still rise: with 50 points
    // each, places 3 and 8 give (-50, 3) before (-50, 8). In the general and the young list the
    // first part is 0 for everybody, and the place alone decides.
    std::ranges::sort(riders, {}, [list](const RoadClasItem& rider) {
        const int points = list == RaceList::Points     ? rider.points
                           : list == RaceList::Mountain ? rider.mountainPoints
                                                        : 0;
        return std::pair(-points, rider.pos);
    });
}

}  // namespace

QList<LiveStanding> standingLines(RaceList::Type list, QList<RoadClasItem>& riders, RaceClock time,
                                  bool marksClimber, bool wholeTimes) {
    order(list, riders);
    QList<LiveStanding> lines;
    int best = 0;  // s, of the first one shown
    for (const RoadClasItem& rider : riders) {
        // This must come before `best` is set, so that the young riders' gaps count from the first
        // of them and not from an older leader. Who is skipped still stays in `riders`.
        if (list == RaceList::Young && rider.age > oldestYoungRider) continue;
        if (lines.isEmpty()) best = rider.time;
        QString value;
        if (list == RaceList::Points) {
            value = QString::number(rider.points);
        } else if (list == RaceList::Mountain) {
            value = QString::number(rider.mountainPoints);
        } else {
            // With 3600 s for the first and 3672 s for the next, the second line shows "+ " and
            // the time of 72 s.
            value = wholeTimes || lines.isEmpty() ? time(rider.time) : "+ " + time(rider.time - best);
        }
        lines.append(
            {.place = rider.pos,
             .name = rider.nameString,
             .team = rider.teamAbb,
             .value = value,
             .jerseys = jerseysOf(rider.isLead, rider.isMount && (marksClimber || list != RaceList::General),
                                  rider.isPoints, rider.isYoung),
             .isOwn = rider.isPlayer});
    }
    return lines;
}

QList<LiveSkill> skillsOf(const RiderItem& rider, int block) {
    const auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    QList<LiveSkill> lines = {{"txtMorale", whole(rider.Status.Morale)},
                              {"txtForm", rider.Status.FormArray.value(block)},
                              {"txtTiredness", rider.Status.TirednessArray.value(block)}};
    for (const Skill& skill : trainedSkills) lines.append({skill.word, whole(rider.Stats.*skill.value)});
    return lines;
}

QList<int> slopeLevels(const std::array<float, 7>& speeds) {
    QList<int> levels;
    for (int i = 0; i < std::ssize(speeds); ++i) {
        levels.append(static_cast<int>(std::lround(100 * speeds[i] / classSpeed(1, i))));
    }
    // In the live race everybody is as fast on the steepest climbs as on those before, and so as good.
    if (speeds.back() == speeds[speeds.size() - 2]) levels.back() = levels[levels.size() - 2];
    return levels;
}

#include "moc_live_records.cpp"
