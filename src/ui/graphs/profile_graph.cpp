#include "profile_graph.h"

#include "point_type.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace {

constexpr double kmPerPoint = 0.5;

/// The scale for stages whose top value is below `limit`. The lines across begin at `firstLevel` and end 100
/// m below the upper edge. All in metres.
struct ScaleRow {
    int limit;
    int scale;
    int firstLevel;
    int step;
};

constexpr ScaleRow scales[] = {
    {500, 600, 100, 100},   {1000, 1100, 250, 250},  {2000, 2100, 500, 500},
    {2500, 2600, 500, 500}, {3500, 3600, 500, 1000}, {0, 4600, 1500, 1500},  // all others
};

const ScaleRow& scaleFor(int topValue) {
    const auto* row = std::begin(scales);
    while (row->limit != 0 && topValue >= row->limit) ++row;
    return *row;
}

/// The first lane in which a marker at `place` leaves the one before it free.
int laneFor(double place, const QList<ProfileMarker>& before) {
    constexpr int lanes = 3;
    constexpr double room = 0.055;  // of the graph's width
    for (int lane = 0; lane < lanes; ++lane) {
        const auto covers = [&](const ProfileMarker& other) {
            return other.lane == lane && place - other.place < room;
        };
        if (std::none_of(before.begin(), before.end(), covers)) return lane;
    }
    return lanes - 1;
}

}  // namespace

void ProfileGraph::DrawProfile(const QList<RaceItem>& stage, int /*baseValue*/, int topValue) {
    const ScaleRow& row = scaleFor(topValue);
    scale_ = row.scale;
    levels_.clear();
    for (int level = row.firstLevel; level < scale_; level += row.step) levels_.append(level);
    length_ = static_cast<double>(stage.size()) * kmPerPoint;

    heights_.clear();
    points_.clear();
    QList<ProfileMarker> markers;
    for (const RaceItem& point : stage) {
        const double height = static_cast<double>(point.Height) / scale_;
        heights_.append(point.Height);
        points_.append({placeOf(static_cast<double>(points_.size()) * kmPerPoint), height});
        const int icon = PointType::signOf(point.Type);
        if (icon < 0) continue;
        const double place = placeOf(point.Km);
        markers.append({icon, place, height, laneFor(place, markers), point.Name});
    }
    markers_.set(markers);
    emit changed();
}

void ProfileGraph::DrawProfile(const QList<RaceItem>& stage) {
    int highest = 0;
    for (const RaceItem& point : stage) highest = std::max(highest, point.Height);
    DrawProfile(stage, 0, highest + highest / 10);
}

double ProfileGraph::relief() const {
    constexpr double least = 0.3;
    constexpr int whole = 2600;  // m
    return std::min(1.0, least + (1 - least) * scale_ / whole);
}

QString ProfileGraph::topValueText() const { return QString::number(scale_ - 100) + "m."; }

QList<double> ProfileGraph::grounds() const {
    constexpr int climb = 15;     // m up in 500 m, which is 3 %
    constexpr int descent = -10;  // or down
    if (heights_.size() < 2) return {0, 0, 0};
    const double step = 1.0 / static_cast<double>(heights_.size() - 1);
    QList<double> shares = {0, 0, 0};
    for (qsizetype i = 1; i < heights_.size(); ++i) {
        const int rise = heights_[i] - heights_[i - 1];
        shares[rise >= climb ? 0 : rise > descent ? 1 : 2] += step;
    }
    return shares;
}

double ProfileGraph::placeOf(double km) const {
    // A point stands for the 500 m that it begins, so it lies in their middle.
    return length_ == 0 ? 0 : (km + kmPerPoint / 2) / length_;
}

int ProfileGraph::altitudeAt(double km) const {
    if (heights_.isEmpty()) return 0;
    const double place = std::clamp(km / kmPerPoint, 0.0, static_cast<double>(heights_.size() - 1));
    const auto before = static_cast<qsizetype>(place);
    const qsizetype after = std::min(before + 1, heights_.size() - 1);
    return static_cast<int>(
        std::lround(std::lerp(heights_[before], heights_[after], place - static_cast<double>(before))));
}

#include "moc_profile_graph.cpp"
