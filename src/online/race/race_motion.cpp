#include "race_motion.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double kmPerPoint = 0.5;
constexpr double kmAhead = 1.2;  // that are seen of the road before the first group, or more
constexpr double kmBehind = 0.6;
constexpr double shortestGap = 0.5;     // bikes, between groups
constexpr double smallest = 0.5;        // part of their size in which riders are seen
constexpr double shortestKm = 2;        // bikes, for a km before the first group
constexpr double shortestRoad = 0.002;  // km, between two groups
constexpr double lowestRise = 260;      // m: flat roads stay flat

double attention(int number) {
    constexpr int close = 8;
    return number < close ? 1 : 0.45;
}

}  // namespace

void RaceMotion::begin(const FollowedRace& race, std::vector<double> heights, bool isTrial) {
    isTrial_ = isTrial;
    length_ = race.length;
    heights_ = std::move(heights);
    riders_.clear();
    for (const FollowedRace::RaceRiderItem& rider : race.riders()) {
        riders_.push_back({.code = rider.RiderCode,
                           .team = rider.TeamCode,
                           .lane = rider.RiderCode * 7 % lanes,
                           .isPlayer = rider.isPlayer,
                           .isMate = rider.isClan});
    }
    std::ranges::stable_sort(riders_, {}, &Rider::lane);
    index_.clear();
    for (const Rider& rider : riders_) index_.emplace(rider.code, index_.size());
    riderXs_.assign(riders_.size(), {});
    groupXs_.clear();
    faceXs_.clear();
    isPlaced_ = false;
}

double RaceMotion::altitudeAt(double km) const {
    if (heights_.empty()) return 0;
    const double place = std::clamp(km / kmPerPoint, 0.0, static_cast<double>(heights_.size() - 1));
    const auto before = static_cast<std::size_t>(place);
    const std::size_t after = std::min(before + 1, heights_.size() - 1);
    return std::lerp(heights_[before], heights_[after], place - static_cast<double>(before));
}

std::vector<double> RaceMotion::bends() const {
    std::vector<double> kms;
    for (const Anchor& anchor : anchors_) kms.push_back(anchor.km.now);
    if (kms.empty()) return kms;
    const double first = kms.front(), last = kms.back();
    for (double km = kmPerPoint * std::ceil(first / kmPerPoint); km < last; km += kmPerPoint)
        kms.push_back(km);
    std::ranges::sort(kms);
    return kms;
}

double RaceMotion::read(double given, Value Anchor::*by, Value Anchor::*wanted, double Value::*when) const {
    if (anchors_.size() < 2) return 0;
    const auto isBeyond = [&](const Anchor& anchor) { return anchor.*by.*when > given; };
    const auto next =
        std::clamp(std::ranges::find_if(anchors_, isBeyond), anchors_.begin() + 1, anchors_.end() - 1);
    const Anchor &before = *(next - 1), &after = *next;
    const double part = (given - before.*by.*when) / std::max(1e-6, after.*by.*when - before.*by.*when);
    return std::lerp(before.*wanted.*when, after.*wanted.*when, part);
}

std::vector<RaceMotion::Stop> RaceMotion::stops(const FollowedRace& race) const {
    std::vector<Stop> stops;
    if (isTrial_) {
        std::vector<const FollowedRace::RaceRiderItem*> riding;
        for (const auto& rider : race.riders()) {
            if (rider.Position > 0 && rider.Position / 1000 < length_) riding.push_back(&rider);
        }
        if (riding.empty()) return {};
        const auto [last, first] =
            std::ranges::minmax_element(riding, {}, &FollowedRace::RaceRiderItem::Position);
        stops.push_back({(*first)->RiderCode, (*first)->Position / 1000, 0});
        if (*last != *first) stops.push_back({(*last)->RiderCode, (*last)->Position / 1000, 0});
        return stops;
    }
    int group = 0;
    for (const auto& rider : race.riders()) {
        const FollowedRace::GroupItem* his = race.group(rider.Group);
        if (!his || his->Finished || his->Group <= group) continue;
        group = his->Group;
        stops.push_back({rider.RiderCode, std::min(his->LeaderPos / 1000.0, length_), his->Riders});
    }
    return stops;
}

/// From the first wheel to the last one. Large groups ride closer than small ones; those far behind, whose
/// number counts from 0 at the head, stand behind each other.
double RaceMotion::bunchLength(int riders, int number, const Room& room) const {
    return room.bike * scale_.to * attention(number) *
           (1 + 0.5 * crowd_ * std::sqrt(std::max(0, riders - 1)));
}

/// With the gap behind the group.
double RaceMotion::roomOf(int riders, int number, const Room& room) const {
    return bunchLength(riders, number, room) + shortestGap * room.bike * scale_.to * attention(number);
}

/// Each group gets room for its riders. What is left is shared out by the gaps. The more groups there are,
/// the farther off is the race.
void RaceMotion::lay(const std::vector<Stop>& stops, const Room& room) {
    const auto gapBefore = [&](std::size_t i) {
        return std::sqrt(std::max(0.0, stops[i - 1].km - stops[i].km));
    };
    const double all = room.right - room.left;
    const double forAhead = std::min((kmAhead + kmBehind) * shortestKm * room.bike, 0.2 * all);
    double gaps = std::sqrt(kmAhead) + std::sqrt(kmBehind);
    for (std::size_t i = 1; i < stops.size(); ++i) gaps += gapBefore(i);

    const auto need = [&](double scale, double crowd) {
        scale_.to = scale;
        crowd_ = crowd;
        double sum = 0;
        for (int i = 0; i < std::ssize(stops); ++i) sum += roomOf(stops[i].riders, i, room);
        return sum;
    };
    const double free = all - forAhead;
    const double scale = std::clamp(0.85 * free / need(1, 1), smallest, 1.0);
    const double crowd = std::clamp(free / need(scale, 1), 0.1, 1.0);
    const double needed = need(scale, crowd);
    const double squeeze = std::min(1.0, free / needed);
    const double forGap = std::max(0.0, free - needed) / gaps;
    scale_.aim(scale, !isPlaced_);

    std::vector<Anchor> anchors;  // from the right
    const auto add = [&](double km, double x, double shown) {
        Anchor& anchor = anchors.emplace_back();
        anchor.x.now = shown;
        anchor.km.now = kmAt(shown);
        anchor.x.aim(x, !isPlaced_);
        // Groups side by side would leave no road between them.
        anchor.km.aim(anchors.size() < 2 ? km : std::min(km, anchors.end()[-2].km.to - shortestRoad),
                      !isPlaced_);
    };
    const double ahead = forAhead * kmAhead / (kmAhead + kmBehind) + forGap * std::sqrt(kmAhead);
    const double perKm = ahead / kmAhead;
    double x = room.right - ahead;
    add(stops[0].km + (room.width - x) / perKm, room.width, room.width);
    for (std::size_t i = 0; i < stops.size(); ++i) {
        if (i > 0)
            x -= squeeze * roomOf(stops[i - 1].riders, static_cast<int>(i) - 1, room) + forGap * gapBefore(i);
        add(stops[i].km, x, shownX(stops[i].rider));
    }
    add(anchors.back().km.to - x / perKm, 0, 0);
    std::ranges::reverse(anchors);
    // Riders who have changed places since don't turn the road round.
    for (std::size_t i = 1; i < anchors.size(); ++i) {
        anchors[i].x.from = std::max(anchors[i].x.from, anchors[i - 1].x.from);
        anchors[i].km.from = std::max(anchors[i].km.from, anchors[i - 1].km.from + shortestRoad);
    }
    anchors_ = std::move(anchors);
}

void RaceMotion::aimAtRoad() {
    double low = altitudeAt(anchors_.front().km.to);
    double high = low;
    for (double km = anchors_.front().km.to; km <= anchors_.back().km.to; km += kmPerPoint / 2) {
        low = std::min(low, altitudeAt(km));
        high = std::max(high, altitudeAt(km));
    }
    low_.aim(low, !isPlaced_);
    rise_.aim(std::max(lowestRise, high - low), !isPlaced_);
}

void RaceMotion::follow(const FollowedRace& race, const Room& room, double seconds) {
    constexpr double shortest = 0.15, longest = 1.6;  // s
    advance(seconds);
    if (isPlaced_ && seconds > since_) {
        interval_ = std::lerp(interval_, std::clamp(seconds - since_, shortest, longest), 0.3);
    }
    const std::vector<Stop> wanted = stops(race);
    if (!wanted.empty()) {
        lay(wanted, room);
        aimAtRoad();
    }
    if (anchors_.empty()) return;
    place(race, room);
    isPlaced_ = true;
    since_ = seconds;
    advance(seconds);
}

/// Riders of a group stand close behind its first one; in a time trial, everybody at his place on the road.
void RaceMotion::place(const FollowedRace& race, const Room& room) {
    std::vector<const FollowedRace::RaceRiderItem*> byPlace;
    for (const auto& rider : race.riders()) byPlace.push_back(&rider);
    std::ranges::stable_sort(byPlace, {}, [](const FollowedRace::RaceRiderItem* rider) {
        return std::pair(rider->Group, -rider->Position);
    });

    const std::vector<Aim> facesBefore = std::exchange(faceXs_, {});
    groupXs_.clear();
    int group = 0, number = -1, inGroup = 0, own = 0;
    double head = 0, step = 0;
    std::array<double, lanes> free{};  // where the next rider of a lane may stand
    for (const FollowedRace::RaceRiderItem* rider : byPlace) {
        const std::size_t index = index_.at(rider->RiderCode);
        const FollowedRace::GroupItem* his = race.group(rider->Group);
        if (!his || his->Finished || rider->Position / 1000 >= length_) {
            riderXs_[index].aim(room.width + 4 * room.bike, !isPlaced_);  // over the line, and out of sight
            continue;
        }
        if (his->Group != group) {
            group = his->Group;
            ++number;
            head = aimOf(his->LeaderPos / 1000.0);
            step = (bunchLength(his->Riders, 0, room) - room.bike * scale_.to) * attention(number) /
                   std::max(1, his->Riders);
            inGroup = own = 0;
            free.fill(head);
            groupXs_.push_back({group, riderXs_[index]});
            groupXs_.back().x.aim(head, !isPlaced_);
        }
        double& place = free[riders_[index].lane];
        const double x = isTrial_ ? aimOf(rider->Position / 1000) : std::min(head - step * inGroup++, place);
        place = x - std::min(room.bike * scale_.to * 0.9, step * lanes * 0.8);
        riderXs_[index].aim(x, !isPlaced_);
        if (!rider->isPlayer) continue;
        const auto known = std::ranges::find(facesBefore, rider->RiderCode, &Aim::code);
        faceXs_.push_back(known == facesBefore.end() ? Aim{rider->RiderCode, riderXs_[index]} : *known);
        faceXs_.back().x.aim(isTrial_ ? x : head - own++ * room.face * 0.8, !isPlaced_);
    }
}

void RaceMotion::advance(double seconds) {
    // A little longer than texts take: who waits for a late one would stand still.
    constexpr double reserve = 1.2;
    const double share = isPlaced_ ? std::clamp((seconds - since_) / (interval_ * reserve), 0.0, 1.0) : 1;
    for (Anchor& anchor : anchors_) {
        anchor.km.move(share);
        anchor.x.move(share);
    }
    low_.move(share);
    rise_.move(share);
    scale_.move(share);
    for (std::size_t i = 0; i < riders_.size(); ++i) {
        riderXs_[i].move(share);
        riders_[i].x = riderXs_[i].now;
    }
    const auto show = [share](std::vector<Aim>& aims, std::vector<Place>& places) {
        places.clear();
        for (Aim& aim : aims) {
            aim.x.move(share);
            places.push_back({aim.code, aim.x.now});
        }
    };
    show(groupXs_, groups_);
    show(faceXs_, faces_);
}
