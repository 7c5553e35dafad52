/*
 * Rides a time trial from the stage's data to a result. ReadRace() sets up the riders, and ride()
 * has the clock call Recalculate(), which moves, times and sorts them until all are in.
 * FinishRace() then hands over the times; EndOfRace() gets there early by putting out whoever is
 * still on the road. They all share `cyclistStatus_`, from which the players' view is read too.
 */
#include "contrarreloj_instance.h"

#include "online_field.h"
#include "runner_answers.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int longestStep = 5;  // s; in longer ones riders would pass a slope without noticing

bool isIn(const ContrarrelojInstance::CyclistStatus& rider) {
    return rider.OrderStatus == OnlineOrder::finished;
}

}  // namespace

Task ContrarrelojInstance::ReadRace() {
    co_await readStage();
    tipoEtapa_ = stage_.race.Tipo;
    co_await readEarlierStages();
    co_await ask("ObtenerTodasEstrategiasContrarreloj?CodigoCarrera=", raceID_, "&Etapa=", stageNumber_,
                 "&Grupo=", grupo_, "&Division=", division_);
    cyclistStatus_.clear();
    for (const CyclistData& rider : stage_.basicCyclists) {
        cyclistStatus_.push_back(preparedTrialRider(rider, access_.dia, chance_));
        // Without a first speed nobody would move in the first step. The slope is still 0 here, so
        // it is the speed for a flat road.
        calculateSpeed(cyclistStatus_.back());
    }
}

/// The race moves every other second.
void ContrarrelojInstance::ride() {
    if (clock_.paused || seconds() % 2 != 0) return;
    clock_.tick([] { return longestStep; }, [this](int seconds) { Recalculate(seconds); });
}

void ContrarrelojInstance::Recalculate(int seconds) {
    for (CyclistStatus& rider : cyclistStatus_) {
        if (isIn(rider)) continue;
        rider.OldPosition = rider.Position;
        rider.Position += rider.Speed * static_cast<float>(seconds);
        if (rider.Position >= raceDistance()) {
            // Only the way up to the line counts: with 30 m left at 15 m/s this adds 2 s, even if
            // the step is 5 s long.
            rider.TotalTime += (raceDistance() - rider.OldPosition) / rider.Speed;
            rider.Position = raceDistance();
            rider.OrderStatus = OnlineOrder::finished;
            continue;
        }
        rider.TotalTime += seconds;
        // Each entry holds for 500 m: at 1234 m it is number 2. Riders at the finish never get
        // here, so the index stays below the last entry. The slope has to be set before the speed,
        // which counts from the next step on.
        rider.pendiente = stage_.raceData[static_cast<int>(rider.Position) / 500].Pendiente;
        calculateSpeed(rider);
    }
    // The furthest first; those at the finish by their times.
    std::ranges::stable_sort(cyclistStatus_, {}, [](const CyclistStatus& rider) {
        return std::pair(-rider.Position, rider.TotalTime);
    });
    // Also true without any riders, so an empty race ends with its first step.
    if (std::ranges::all_of(cyclistStatus_, isIn)) FinishRace();
}

void ContrarrelojInstance::EndOfRace() {
    if (hasResult()) return;
    for (CyclistStatus& rider : cyclistStatus_) {
        if (isIn(rider) || rider.OrderStatus == OnlineOrder::notFinished) continue;
        rider.OrderStatus = OnlineOrder::notFinished;
        // Those still out have all ridden the same number of seconds, so their times stay equal.
        // The stable sort in FinishRace() then leaves them in the order they have here, the
        // furthest first.
        rider.TotalTime += outOfTheRace;
    }
    FinishRace();
}

void ContrarrelojInstance::FinishRace() {
    std::vector<ClassifiedRider> result;
    for (const CyclistStatus& rider : cyclistStatus_) {
        result.push_back({.code = rider.Codigo,
                          .team = rider.CodigoEquipo,
                          .time = rider.TotalTime,
                          .condition = rider.Condicion});
    }
    std::ranges::stable_sort(result, {}, &ClassifiedRider::time);
    finish(std::move(result));
}

// What the players see

std::vector<PublishedRider> ContrarrelojInstance::riders() const {
    std::vector<PublishedRider> riders;
    for (const CyclistStatus& rider : cyclistStatus_) {
        riders.push_back({.code = rider.Codigo,
                          .team = rider.CodigoEquipo,
                          .metres = rider.Position,
                          .speed = rider.Speed,
                          .group = 1,
                          .order = rider.OrderStatus,
                          .condition = rider.Condicion,
                          .explosiveness = 100,
                          .effort = rider.Esfuerzo,
                          .pullingEffort = idleEffort,
                          .highestEffort = 1});
    }
    return riders;
}

// All riders count as one group, which has the speed, place and slope of the first. The check for
// an empty list must come before front().
std::vector<PublishedGroup> ContrarrelojInstance::groups() const {
    if (cyclistStatus_.empty()) return {};
    const CyclistStatus& first = cyclistStatus_.front();
    return {{.gap = 0,
             .riders = static_cast<int>(cyclistStatus_.size()),
             .speed = first.Speed,
             .metres = first.Position,
             .slope = first.pendiente,
             .finished = isIn(first)}};
}

QByteArray ContrarrelojInstance::runningStatus() const {
    RecordText text;
    for (const CyclistStatus& rider : cyclistStatus_) {
        // These are whole numbers: the speed goes out in quarters of a m/s, cut off, so 12.15
        // becomes 48, and the effort in percent, so 0.9 becomes 90.
        text.add(rider.Codigo, rider.CodigoEquipo, static_cast<int>(rider.Position),
                 static_cast<int>(4 * rider.Speed), 1, rider.OrderStatus, 0,
                 static_cast<int>(rider.Condicion), 100, static_cast<int>(std::lround(100 * rider.Esfuerzo)));
    }
    return std::move(text).text();
}
