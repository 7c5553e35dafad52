#include "trial_rows.h"

#include "race_time.h"
#include "result_lines.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace {

int percent(float share) { return static_cast<int>(std::lround(share * 100)); }

}  // namespace

QString shortName(const TrialRider& rider) { return rider.Name.left(1) + ". " + rider.Surname; }

QList<TrialOwnRider> ownRiders(const TrialRace& race, const QHash<int, QString>& portraits) {
    QList<TrialOwnRider> riders;
    for (const TrialRider& rider : race.stage().riders) {
        if (!rider.isPlayer) continue;
        const bool isRiding = race.ride() && &race.ride()->rider() == &rider;
        riders.append({.code = rider.RiderCode,
                       .name = shortName(rider),
                       .portrait = portraits.value(rider.RiderCode),
                       .state = isRiding              ? TrialOwnRider::Riding
                                : rider.TotalTime > 0 ? TrialOwnRider::Done
                                                      : TrialOwnRider::ToStart,
                       .energy = static_cast<int>(std::lround(rider.Condition)),
                       .effort = percent(rider.OrderedEffort)});
    }
    return riders;
}

QList<TrialArrival> arrivals(const TrialRace& race) {
    QList<TrialArrival> lines;
    for (const TrialRider* rider : race.finished()) {
        const int best = race.finished().front()->TotalTime;
        lines.append(
            {.place = static_cast<int>(lines.size()) + 1,
             .name = rider->Name + " " + rider->Surname,
             .team = rider->TeamName,
             .time = lines.isEmpty() ? ReturnTime(best) : "+" + ReturnTime(rider->TotalTime - best),
             .jerseys = jerseysOf(rider->isLeader, rider->isMountain, rider->isPoints, rider->isYoung),
             .isOwn = rider->isPlayer});
    }
    return lines;
}

QList<TrialMark> bestTimes(const TrialRace& race) {
    constexpr size_t podium = 3;
    QList<TrialMark> marks;
    for (const TrialRider* rider : race.finished() | std::views::take(podium)) {
        TrialMark mark{.name = shortName(*rider),
                       .team = rider->TeamName,
                       .time = ReturnTime(rider->TotalTime),
                       .isOwn = rider->isPlayer};
        if (const TrialRide* ride = race.ride(); ride && ride->phase() != TrialRide::waiting) {
            mark.gap = static_cast<int>(std::lround(ride->time() - timeAt(*rider, ride->metres())));
            mark.gapText = (mark.gap < 0 ? "\u2212" : "+") + ReturnTime(std::abs(mark.gap));
        }
        marks.append(mark);
    }
    return marks;
}

TrialGauges gaugesOf(const TrialRide& ride, float length) {
    const TrialRider& rider = ride.rider();
    const float km = std::min(ride.metres() / 1000, length);
    return {.time = ReturnTime(static_cast<int>(ride.time())),
            .km = km,
            .kmh = static_cast<int>(std::lround(ride.place().speed * 3.6F)),
            .slope = ride.slope(),
            .effort = percent(rider.OrderedEffort),
            .threshold = 100 * ride.threshold(),
            .energy = static_cast<int>(std::lround(rider.Condition)),
            .tiredness = static_cast<int>(std::lround(ride.tiredness())),
            .isRecovering = ride.isRecovering(),
            .isSlowed = ride.isSlowed(),
            .isLastKm = ride.phase() == TrialRide::racing && length - km <= 1};
}

#include "moc_trial_rows.cpp"
