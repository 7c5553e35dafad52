#include "race_motion.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double kmPerPoint = 0.5;
constexpr double kmAhead = 1.4;   // that are seen of the road before the first group
constexpr double kmBehind = 0.9;  // and behind the last one
constexpr double shortestRoad = 0.002;  // km, between two groups
constexpr double lowestRise = 260;      // m: flat roads stay flat

/// Large groups ride closer than small ones.
double bunchLength(const FollowedRace::GroupItem& group, double bike) {
    return bike * std::min(9.0, 1 + group.Riders / 8.0);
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
    for (double km = kmPerPoint * std::ceil(first / kmPerPoint); km < last; km += kmPerPoint) kms.push_back(km);
    std::ranges::sort(kms);
    return kms;
}

double RaceMotion::xOf(double km) const {
    if (anchors_.size() < 2) return 0;
    auto next = std::ranges::find_if(anchors_, [&](const Anchor& anchor) { return anchor.km.now > km; });
    next = std::clamp(next, anchors_.begin() + 1, anchors_.end() - 1);
    const Anchor& before = *(next - 1);
    const double part = (km - before.km.now) / std::max(1e-6, next->km.now - before.km.now);
    return std::lerp(before.x.now, next->x.now, part);
}

double RaceMotion::kmAt(double x) const {
    if (anchors_.size() < 2) return 0;
    auto next = std::ranges::find_if(anchors_, [&](const Anchor& anchor) { return anchor.x.now > x; });
    next = std::clamp(next, anchors_.begin() + 1, anchors_.end() - 1);
    const Anchor& before = *(next - 1);
    const double part = (x - before.x.now) / std::max(1e-6, next->x.now - before.x.now);
    return std::lerp(before.km.now, next->km.now, part);
}

std::vector<RaceMotion::Stop> RaceMotion::stops(const FollowedRace& race, double bike) const {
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
        stops.push_back({rider.RiderCode, std::min(his->LeaderPos / 1000.0, length_),
                         std::max(bunchLength(*his, bike) + bike, 2.4 * bike)});
    }
    return stops;
}

/// Each group gets room for its riders and its name; what is left is shared out by the gaps.
void RaceMotion::lay(const std::vector<Stop>& stops, const Room& room) {
    double needs = 0;
    double gaps = std::sqrt(kmAhead) + std::sqrt(kmBehind);
    const auto gapBefore = [&](std::size_t i) { return std::sqrt(std::max(0.0, stops[i - 1].km - stops[i].km)); };
    for (std::size_t i = 0; i < stops.size(); ++i) {
        needs += stops[i].need;
        if (i > 0) gaps += gapBefore(i);
    }
    const double all = room.right - room.left;
    const double squeeze = std::min(1.0, 0.8 * all / std::max(1.0, needs));
    const double forGap = (all - needs * squeeze) / gaps;

    std::vector<Anchor> anchors;  // from the right
    const auto add = [&](double km, double x, double shown) {
        Anchor& anchor = anchors.emplace_back();
        anchor.x.now = shown;
        anchor.km.now = kmAt(shown);
        anchor.x.aim(x, !isPlaced_);
        // Groups side by side would leave no road between them.
        anchor.km.aim(anchors.size() < 2 ? km : std::min(km, anchors.end()[-2].km.to - shortestRoad), !isPlaced_);
    };
    double x = room.right - forGap * std::sqrt(kmAhead);
    const double perKm = (room.right - x) / kmAhead;
    add(stops[0].km + (room.width - x) / perKm, room.width, room.width);
    for (std::size_t i = 0; i < stops.size(); ++i) {
        if (i > 0) x -= stops[i - 1].need * squeeze + forGap * gapBefore(i);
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
    const std::vector<Stop> wanted = stops(race, room.bike);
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

double RaceMotion::aimOf(double km) const {
    auto next = std::ranges::find_if(anchors_, [&](const Anchor& anchor) { return anchor.km.to > km; });
    next = std::clamp(next, anchors_.begin() + 1, anchors_.end() - 1);
    const Anchor& before = *(next - 1);
    return std::lerp(before.x.to, next->x.to, (km - before.km.to) / (next->km.to - before.km.to));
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
    int group = 0, inGroup = 0, own = 0;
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
            head = aimOf(his->LeaderPos / 1000.0);
            step = bunchLength(*his, room.bike) / std::max(1, his->Riders);
            inGroup = own = 0;
            free.fill(head);
            groupXs_.push_back({group, riderXs_[index]});
            groupXs_.back().x.aim(head, !isPlaced_);
        }
        double& place = free[riders_[index].lane];
        const double x =
            isTrial_ ? aimOf(rider->Position / 1000) : std::min(head - step * inGroup++, place);
        place = x - std::min(room.bike * 0.9, step * lanes * 0.8);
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
    share_ = isPlaced_ ? std::clamp((seconds - since_) / (interval_ * reserve), 0.0, 1.0) : 1;
    for (Anchor& anchor : anchors_) {
        anchor.km.move(share_);
        anchor.x.move(share_);
    }
    low_.move(share_);
    rise_.move(share_);
    for (std::size_t i = 0; i < riders_.size(); ++i) {
        riderXs_[i].move(share_);
        riders_[i].x = riderXs_[i].now;
    }
    const auto show = [this](std::vector<Aim>& aims, std::vector<Place>& places) {
        places.clear();
        for (Aim& aim : aims) {
            aim.x.move(share_);
            places.push_back({aim.code, aim.x.now});
        }
    };
    show(groupXs_, groups_);
    show(faceXs_, faces_);
}
