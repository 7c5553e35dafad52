/*
 * Turns the state of a `TrialRace` into the lines and gauges that the screen shows, without
 * changing the race. Riders are matched by address, since `finished()` points at the very riders
 * of `stage()`; a copy of a rider would match none. Places and gaps also rely on the order of
 * `finished()`, the best time first.
 */
#include "trial_rows.h"

#include "numbers.h"
#include "race_time.h"
#include "result_lines.h"
#include "short_name.h"

#include <algorithm>
#include <cmath>

namespace {

// Rounds to the nearest: 0.976 gives 98, where a bare cast would give 97.
int percent(float share) { return static_cast<int>(std::lround(share * 100)); }

QStringList jerseysWornBy(const TrialRider& rider) {
    return jerseysOf(rider.isLeader, rider.isMountain, rider.isPoints, rider.isYoung);
}

/// 0 while he isn't in.
int placeOf(const TrialRider& rider, const TrialRace& race) {
    const auto found = std::ranges::find(race.finished(), &rider);
    return found == race.finished().end() ? 0 : static_cast<int>(found - race.finished().begin()) + 1;
}

/// The last of the player's riders who has come in; null before the first one.
const TrialRider* latestOwn(const TrialRace& race) {
    const std::vector<TrialRider>& riders = race.stage().riders;
    // The riders are in the order of their starts, so the search runs from the end; a total time
    // of 0 means that he isn't in.
    const auto found = std::find_if(riders.rbegin(), riders.rend(), [](const TrialRider& rider) {
        return rider.isPlayer && rider.TotalTime > 0;
    });
    return found == riders.rend() ? nullptr : &*found;
}

}  // namespace

QList<TrialOwnRider> ownRiders(const TrialRace& race, const QHash<int, QString>& portraits) {
    QList<TrialOwnRider> riders;
    for (const TrialRider& rider : race.stage().riders) {
        if (!rider.isPlayer) continue;
        const bool isRiding = race.ride() && &race.ride()->rider() == &rider;
        const int place = placeOf(rider, race);
        riders.append({.code = rider.RiderCode,
                       .name = shortName(rider),
                       .portrait = portraits.value(rider.RiderCode),
                       .isRiding = isRiding,
                       .isDone = !isRiding && place > 0,
                       .energy = static_cast<int>(std::lround(rider.Condition)),
                       .effort = percent(rider.OrderedEffort),
                       .place = place,
                       .jerseys = jerseysWornBy(rider)});
    }
    return riders;
}

QList<TrialArrival> arrivals(const TrialRace& race) {
    QList<TrialArrival> lines;
    for (const TrialRider* rider : race.finished()) {
        // Taken inside the loop, where `finished()` can't be empty.
        const int best = race.finished().front()->TotalTime;
        // The arguments are worked out before the append, so the first line sees an empty list and
        // gets place 1 and the full time. With 1800 s and 1804 s, the second gets place 2 and a
        // gap of 4 s.
        lines.append({.place = static_cast<int>(lines.size()) + 1,
                      .name = rider->Name + " " + rider->Surname,
                      .team = rider->TeamName,
                      .time = lines.isEmpty() ? ReturnTime(best) : "+" + ReturnTime(rider->TotalTime - best),
                      .jerseys = jerseysWornBy(*rider),
                      .isOwn = rider->isPlayer});
    }
    return lines;
}

QList<TrialMark> bestTimes(const TrialRace& race) {
    constexpr int podium = 3;
    const TrialRide* ride = race.ride();
    const bool isRiding = ride && ride->phase() != TrialRide::waiting;
    const TrialRider* latest = latestOwn(race);
    QList<TrialMark> marks;
    TrialMark fourth;
    int place = 0;
    for (const TrialRider* rider : race.finished()) {
        // On the road, his time is compared with the other's at the same metre: 610 s against 600
        // s gives 10, so he is behind. Otherwise it is the gap to the best total.
        const int gap = isRiding
                            ? static_cast<int>(std::lround(ride->time() - timeAt(*rider, ride->metres())))
                            : rider->TotalTime - race.finished().front()->TotalTime;
        // During a ride this seeks the smallest gap above 0. Gaps of 20, 12, 7, 9 and 3 s move
        // `fourth` to places 1, 2, 3 and then 5, which is added below the podium. Had it ended at
        // 3, no line would be added, since that place is already shown.
        const bool isFourth =
            isRiding ? gap > 0 && (fourth.place == 0 || gap <= fourth.gap) : rider == latest;
        if (++place > podium && !isFourth) continue;
        const TrialMark mark{.place = place,
                             .name = shortName(*rider),
                             .team = rider->TeamName,
                             .time = ReturnTime(rider->TotalTime),
                             .isOwn = rider->isPlayer,
                             .gap = gap,
                             .gapText = isRiding || place > podium
                                            ? (gap < 0 ? "\u2212" : "+") + ReturnTime(std::abs(gap))
                                            : QString()};
        if (place <= podium) marks.append(mark);
        if (isFourth) fourth = mark;
    }
    if (fourth.place > podium) marks.append(fourth);
    return marks;
}

TrialGauges gaugesOf(const TrialRide& ride, float length) {
    const TrialRider& rider = ride.rider();
    // He can roll on past the line while braking, so the distance stops at the stage's length,
    // which is in km.
    const float km = std::min(ride.metres() / 1000, length);
    const bool isRacing = ride.phase() == TrialRide::racing;
    return {.time = ReturnTime(static_cast<int>(Numbers::roundHalfEven(ride.time()))),
            .km = km,
            .kmh = static_cast<int>(std::lround(ride.place().speed * 3.6F)),
            .slope = ride.slope(),
            .effort = percent(rider.OrderedEffort),
            .threshold = 100 * ride.threshold(),
            .energy = static_cast<int>(std::lround(rider.Condition)),
            .tiredness = static_cast<int>(std::lround(ride.tiredness())),
            .isRecovering = ride.isRecovering(),
            .isSlowed = isRacing && ride.isSlowed(),
            .isLastKm = isRacing && length - km <= 1};
}

#include "moc_trial_rows.cpp"
