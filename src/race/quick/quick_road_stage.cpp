// A road stage in one go: the field is ranked by how well the stage suits each rider, the best one's ride
// gives the winning time, and groups follow behind him.

#include "quick_stage.h"
#include "random.h"
#include "slopes.h"
#include "stage_points.h"

#include <algorithm>
#include <numeric>

namespace {

// In seconds. Ends the ride of a rider whose speed is too low to ever reach the finish.
constexpr int slowestStage = 24 * 3600;
// Matches riders of any speciality. It can't be 0, which stands for no outsider in the table
// below.
constexpr int anySpeciality = 10;

template <class Key>
void sortFalling(QList<RaceRiderItem>& riders, Key key) {
    std::stable_sort(riders.begin(), riders.end(),
                     [&](const auto& first, const auto& second) { return key(first) > key(second); });
}

// Mountain stages get at least three groups, which the group sizes need: once the front is full,
// there must be another group to draw.
int groupCount(const QuickStage& stage) {
    Random& random = Random::source();
    switch (stage.type) {
        case StageType::cobbles:
            return random.below(3, 15);
        case StageType::highMountains:
            return random.below(8, 20);
        case StageType::mediumMountains:
            return random.below(3, 9);
        default:
            return stage.fullRace.Stages == 1 ? random.below(1, 10) : random.below(1, 4);
    }
}

/// How many riders each group holds. In mountains few stay in front.
std::vector<int> groupSizes(const QuickStage& stage, int groups) {
    Random& random = Random::source();
    const int leadersInHighMountains = random.below(1, 8);
    std::vector<int> sizes(groups);
    for (qsizetype rider = 0; rider < stage.raceRiders.size(); ++rider) {
        const bool isFrontFull =
            (stage.type == StageType::highMountains && sizes[0] >= leadersInHighMountains) ||
            (stage.type == StageType::mediumMountains && sizes[0] > 15);
        // Riders are dealt out one by one. With a limit of 3 in high mountains, the draw leaves
        // out group 0 as soon as it holds three; in medium mountains that happens at 16.
        ++sizes[random.below(isFrontFull ? 1 : 0, groups)];
    }
    // Without this an empty front group would leave nobody with the winning time. The sizes can
    // now add up to more than the field, so whoever uses them has to stop at the last rider.
    for (int& size : sizes) size = std::max(size, 1);
    return sizes;
}

/// Specialities of outsiders who have the day of their life. There are some in one stage of five.
std::vector<int> outsiders(int type) {
    Random& random = Random::source();
    if (random.below(5) != 0) return {};
    constexpr std::array counts = {5, 4, 2, 3, 2, 2, 1, 1, 1, 1};
    // Rows go by stage type. A speciality that is repeated is drawn more often: in row 1,
    // speciality 7 has three chances in ten. Rows left empty hold zeros, which are skipped below,
    // so those types get no outsiders.
    constexpr std::array<std::array<int, 10>, 6> specialities = {{
        {},
        {anySpeciality, 6, 8, 8, 7, 7, 7, 4, 4, 4},
        {anySpeciality, 8, 7, 7, 4, 4, 4, 4, 4, 4},
        {},
        {anySpeciality, 8, 8, 9, 9, 6, 6, anySpeciality, anySpeciality, anySpeciality},
    }};
    std::vector<int> chosen;
    for (int count = random.oneOf(counts); count > 0; --count) {
        if (const int speciality = specialities[type][random.below(10)]) chosen.push_back(speciality);
    }
    return chosen;
}

// The weights of each type add up to 1, so the level stays on the scale of the multipliers.
// `SprintMult` is on a scale of 100 and is divided first.
float levelFor(int type, const RaceRiderItem& rider) {
    const auto& m = rider.Multipliers;
    switch (type) {
        case StageType::mediumMountains:
            return 0.1F * m[1] + 0.2F * m[2] + 0.35F * m[3] + 0.35F * m[4];
        case StageType::highMountains:
            return 0.1F * m[0] + 0.1F * m[1] + 0.1F * m[3] + 0.3F * m[4] + 0.4F * m[5];
        case StageType::cobbles:
            return 0.1F * m[1] + 0.4F * m[2] + 0.1F * m[3] + 0.4F * rider.Pavos;
        default:
            return 0.6F * m[1] + 0.2F * m[3] + 0.2F * rider.SprintMult / 100;
    }
}

void rankField(QuickStage& stage) {
    Random& random = Random::source();
    std::vector<int> lucky = outsiders(stage.type);
    // Decides who comes first among equal levels, and which of several riders with the right
    // speciality gets an outsider's chance.
    random.shuffle(stage.raceRiders);
    for (RaceRiderItem& rider : stage.raceRiders) {
        rider.SimulatedLevel = levelFor(stage.type, rider) *
                               static_cast<float>(random.real(0.975, rider.isPlayer ? 1.026 : 1.036));
        rider.SprintMult *= static_cast<float>(random.real(0.96, rider.isPlayer ? 1.036 : 1.026));
        // Strong riders don't use up a chance: it goes to someone below 0.9, who rises from 0.85
        // to 0.95, for example.
        if (rider.SimulatedLevel >= 0.9F) continue;
        const auto chance = std::find_if(lucky.begin(), lucky.end(), [&](int speciality) {
            return speciality == rider.Spec || speciality == anySpeciality;
        });
        if (chance == lucky.end()) continue;
        rider.SimulatedLevel += 0.1F;
        rider.SprintMult += 10;
        // Each chance serves one rider; two outsiders of the same speciality need two entries.
        lucky.erase(chance);
    }
    sortFalling(stage.raceRiders, [](const RaceRiderItem& rider) { return rider.SimulatedLevel; });
}

/// The time of the strongest rider, second by second.
int winningTime(const QuickStage& stage) {
    Random& random = Random::source();
    // The field must be ranked already, and must not be empty.
    const RaceRiderItem& best = stage.raceRiders.first();
    const float level = static_cast<float>(random.real(0.81, 0.9)) * best.SimulatedLevel;
    float position = best.Position;
    float speed = 0;
    int time = 0;
    while (time < slowestStage) {
        // The first second passes at speed 0. After that each second is ridden at the speed for
        // the slope reached in the second before.
        position += speed;
        ++time;
        const auto point = static_cast<qsizetype>(position / pointLength);
        if (point >= stage.stageData.size()) break;
        speed = classSpeed(level, slopeClass(stage.stageData[point].Slope));
    }
    return time + random.below(5);
}

std::vector<int> groupTimes(int winner, int groups) {
    std::vector<int> times = {winner};
    for (int group = 1; group < groups; ++group) {
        // Each group is slower than the one before it, not just than the winner: 14400 seconds and
        // a factor of 1.01 give 14544. The upper limit falls from 1.022 for group 1 to 1.005 for
        // group 18, the last there can be, and so stays above the lower one.
        const double slower = Random::source().real(1.001, 1.023 - group / 1000.0);
        times.push_back(static_cast<int>(times.back() * static_cast<float>(slower)));
    }
    return times;
}

/// Who scores at a climb: part climbing, part the stage as a whole.
float climbingShare(int kind) {
    // The easier the category, the less climbing counts. Kinds not listed count it most.
    switch (kind) {
        case PointType::firstCategory:
            return 0.7F;
        case PointType::secondCategory:
            return 0.6F;
        case PointType::thirdCategory:
            return 0.5F;
        case PointType::fourthCategory:
            return 0.4F;
        default:
            return 0.8F;
    }
}

/// Gives the points of a sprint or a climb on the way, to the best of the whole field.
void awardOnTheWay(QuickStage& stage, int kind) {
    const std::span<const int> table = pointsAt(kind);
    if (table.empty()) return;
    const bool isSprint = kind == PointType::sprint;
    const float share = isSprint ? 0.5F : climbingShare(kind);
    std::vector<std::pair<float, RaceRiderItem*>> field;
    for (RaceRiderItem& rider : stage.raceRiders) {
        const float ability = (isSprint ? rider.SprintMult : rider.MountMult) / 100;
        const auto explosiveness = static_cast<float>(Random::source().real(0, 0.05));
        // A first category climb with `MountMult` 80 and a level of 0.9 gives 0.7 * 0.8 + 0.3 *
        // 0.9 = 0.83, plus up to 0.05 by chance. The pointers lead back to the stage's own riders,
        // so the points reach them while the ranking itself stays as it is.
        field.emplace_back(explosiveness + share * ability + (1 - share) * rider.SimulatedLevel, &rider);
    }
    std::stable_sort(field.begin(), field.end(),
                     [](const auto& first, const auto& second) { return first.first > second.first; });
    for (std::size_t place = 0; place < std::min(table.size(), field.size()); ++place) {
        int& points = isSprint ? field[place].second->Points : field[place].second->MountainPoints;
        points += table[place];
    }
    if (isSprint && field.front().second->isPlayer) ++stage.sprintsWon;
}

void awardAtFinish(QList<RaceRiderItem>& finished, int kind) {
    const auto award = [&](std::span<const int> table, int RaceRiderItem::*points) {
        const auto places = std::min<qsizetype>(std::ssize(table), finished.size());
        for (qsizetype place = 0; place < places; ++place) finished[place].*points += table[place];
    };
    award(pointsAtFinish(), &RaceRiderItem::Points);
    // The kind of a summit finish is that of the climb plus `atSummit`, so the difference finds
    // the climb's table.
    award(pointsAt(kind - PointType::atSummit), &RaceRiderItem::MountainPoints);
}

}  // namespace

QList<RaceRiderItem> rideRoadStage(QuickStage& stage) {
    const int groups = groupCount(stage);
    const std::vector<int> sizes = groupSizes(stage, groups);
    // Has to come before the winning time, which takes the first rider, and before the points on
    // the way, which use the levels drawn here.
    rankField(stage);
    const std::vector<int> times = groupTimes(winningTime(stage), groups);

    // The last special point is left out: it is the finish, whose points depend on the final
    // order.
    for (qsizetype i = 0; i + 1 < stage.specialPoints.size(); ++i) {
        awardOnTheWay(stage, static_cast<int>(stage.specialPoints[i].Type));
    }

    // Copied after the points on the way, so they are included. Times and finish points go to this
    // copy only.
    QList<RaceRiderItem> finished = stage.raceRiders;
    qsizetype next = 0;
    for (int group = 0; group < groups; ++group) {
        // Sizes of 3 and 5 give the first three riders the first time and the next five the
        // second.
        for (int i = 0; i < sizes[group] && next < finished.size(); ++i)
            finished[next++].TotalTime = times[group];
    }
    const auto front = finished.begin() + std::min<qsizetype>(sizes[0], finished.size());
    // The front group shares one time, so its sprint can change the order without putting a slower
    // rider ahead of a faster one.
    std::stable_sort(finished.begin(), front, [](const auto& first, const auto& second) {
        return first.SprintMult > second.SprintMult;
    });
    awardAtFinish(finished,
                  stage.specialPoints.isEmpty() ? 0 : static_cast<int>(stage.specialPoints.last().Type));
    return finished;
}
