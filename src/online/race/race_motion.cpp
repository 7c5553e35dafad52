#include "race_motion.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <tuple>

namespace {

constexpr double kmPerPoint = 0.5;
constexpr double kmAhead = 1.2;  // that are seen of the road before the first group, or more
constexpr double kmBehind = 0.6;
constexpr double shortestGap = 0.5;     // bikes, between groups
constexpr double smallest = 0.5;        // part of their size in which riders are seen
constexpr double leastAttention = 0.1;  // part of their room for groups that nobody watches
constexpr double shortestKm = 2;        // bikes, for a km before the first group
constexpr double shortestRoad = 0.002;  // km, between two groups
constexpr double lowestRise = 260;      // m: flat roads stay flat

}  // namespace

void RaceMotion::begin(const FollowedRace& race, std::vector<double> heights) {
    isTrial_ = race.isTrial;
    length_ = race.length;
    heights_ = std::move(heights);
    sums_.assign(heights_.size(), 0);
    for (std::size_t i = 1; i < heights_.size(); ++i) {
        sums_[i] = sums_[i - 1] + std::midpoint(heights_[i - 1], heights_[i]);
    }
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

/// The sum of all altitudes up to there, in metres times points of the profile.
double RaceMotion::sumTo(double km) const {
    const double place = std::clamp(km / kmPerPoint, 0.0, static_cast<double>(heights_.size() - 1));
    const auto before = static_cast<std::size_t>(place);
    const double part = place - static_cast<double>(before);
    const double after = heights_[std::min(before + 1, heights_.size() - 1)];
    return sums_[before] + part * std::midpoint(heights_[before], std::lerp(heights_[before], after, part));
}

double RaceMotion::altitudeBetween(double from, double to) const {
    if (heights_.size() < 2) return 0;
    // The road goes on level before the start and behind the finish.
    constexpr double shortest = 0.01;  // km
    const double last = kmPerPoint * static_cast<double>(heights_.size() - 1);
    from = std::clamp(from, 0.0, last - shortest);
    to = std::max(std::min(to, last), from + shortest);
    return (sumTo(to) - sumTo(from)) / (to - from) * kmPerPoint;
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
        stops.push_back({(*first)->RiderCode, (*first)->Position / 1000});
        if (*last != *first) stops.push_back({(*last)->RiderCode, (*last)->Position / 1000});
        return stops;
    }
    std::vector<const FollowedRace::RaceRiderItem*> leaders(race.groups().size());
    for (const auto& rider : race.riders()) {
        if (!race.group(rider.Group)) continue;
        const FollowedRace::RaceRiderItem*& leader = leaders[rider.Group - 1];
        if (!leader) leader = &rider;
    }
    const FollowedRace::RaceRiderItem* followed = race.rider(followed_);
    for (const FollowedRace::GroupItem& group : race.groups()) {
        const FollowedRace::RaceRiderItem* leader = leaders[group.Group - 1];
        if (!leader || group.Finished) continue;
        const bool isWatched = stops.size() < 2 || group.myRiders > 0 || &group == race.mainGroup() ||
                               (followed && followed->Group == group.Group);
        stops.push_back({.rider = leader->RiderCode,
                         .km = std::min(group.LeaderPos / 1000.0, length_),
                         .group = group.Group,
                         .riders = group.Riders,
                         .isWatched = isWatched});
    }
    return stops;
}

/// From the first wheel to the last one. Large groups ride closer than small ones.
double RaceMotion::bunchLength(int riders, const Room& room) const {
    return room.bike * scale_.to * (1 + 0.5 * crowd_ * std::sqrt(std::max(0, riders - 1)));
}

/// With the gap behind the group.
double RaceMotion::roomOf(const Stop& stop, const Room& room) const {
    return attention(stop.isWatched) * (bunchLength(stop.riders, room) + shortestGap * room.bike * scale_.to);
}

/// Each group gets room for its riders, first those that matter. What is left is shared out by the gaps. If
/// there are too many groups, the race is seen from farther off.
void RaceMotion::lay(const std::vector<Stop>& stops, const Room& room) {
    const double all = room.right - room.left;
    const double forAhead = std::min((kmAhead + kmBehind) * shortestKm * room.bike, 0.2 * all);
    const double free = all - forAhead;
    const auto need = [&](double scale, double crowd, double others) {
        scale_.to = scale;
        crowd_ = crowd;
        others_ = others;
        double sum = 0;
        for (const Stop& stop : stops) sum += roomOf(stop, room);
        return sum;
    };
    const double watched = need(1, 1, 0);
    const double unwatched = std::max(1.0, need(1, 1, 1) - watched);
    const double others = std::clamp((0.85 * free - watched) / unwatched, leastAttention, 1.0);
    const double scale = std::clamp(0.85 * free / need(1, 1, others), smallest, 1.0);
    const double crowd = std::clamp(free / need(scale, 1, others), 0.1, 1.0);
    const double needed = need(scale, crowd, others);
    const double squeeze = std::min(1.0, free / needed);

    const auto gapBefore = [&](std::size_t i) {
        return attention(stops[i - 1].isWatched || stops[i].isWatched) *
               std::sqrt(std::max(0.0, stops[i - 1].km - stops[i].km));
    };
    double gaps = std::sqrt(kmAhead) + std::sqrt(kmBehind);
    for (std::size_t i = 1; i < stops.size(); ++i) gaps += gapBefore(i);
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
    // In the last kilometre, the line stands still and they come up to it.
    const double toLine = std::clamp(length_ - stops[0].km, 0.02 * kmAhead, kmAhead);
    const double ahead = (forAhead * kmAhead / (kmAhead + kmBehind) + forGap * std::sqrt(kmAhead)) *
                         std::sqrt(toLine / kmAhead);
    const double perKm = ahead / toLine;
    double x = room.right - room.bike - ahead;
    add(stops[0].km + (room.width - x) / perKm, room.width, room.width);
    for (std::size_t i = 0; i < stops.size(); ++i) {
        if (i > 0) x -= squeeze * roomOf(stops[i - 1], room) + forGap * gapBefore(i);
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

void RaceMotion::aimAtRoad(const Room& room) {
    constexpr double look = 16;  // units from one to the next
    const auto altitudeAt = [&](double x) {
        return altitudeBetween(read(x - look, &Anchor::x, &Anchor::km, &Value::to),
                               read(x + look, &Anchor::x, &Anchor::km, &Value::to));
    };
    double low = altitudeAt(0);
    double high = low;
    for (double x = look; x <= room.width; x += look) {
        low = std::min(low, altitudeAt(x));
        high = std::max(high, altitudeAt(x));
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
        aimAtRoad(room);
    }
    if (anchors_.empty()) return;
    place(race, wanted, room);
    nameGroups(race, room);
    isPlaced_ = true;
    since_ = seconds;
    advance(seconds);
}

/// Riders of a group stand close behind its first one; in a time trial, everybody at his place on the road.
void RaceMotion::place(const FollowedRace& race, const std::vector<Stop>& stops, const Room& room) {
    std::vector<const FollowedRace::RaceRiderItem*> byPlace;
    for (const auto& rider : race.riders()) byPlace.push_back(&rider);
    std::ranges::stable_sort(byPlace, {}, [](const FollowedRace::RaceRiderItem* rider) {
        return std::pair(rider->Group, -rider->Position);
    });

    const std::vector<Aim> facesBefore = std::exchange(faceXs_, {});
    groupXs_.clear();
    int group = 0, inGroup = 0, own = 0;
    double head = 0, step = 0;
    double nextFace = room.width + room.face;
    std::array<double, lanes> free{};  // where the next rider of a lane may stand
    for (const FollowedRace::RaceRiderItem* rider : byPlace) {
        const std::size_t index = index_.at(rider->RiderCode);
        const FollowedRace::GroupItem* his = race.group(rider->Group);
        if (!his || (his->Finished && !isTrial_) || rider->Position / 1000 >= length_) {
            riderXs_[index].aim(room.width + 4 * room.bike, !isPlaced_);  // over the line, and out of sight
            continue;
        }
        if (his->Group != group) {
            group = his->Group;
            head = aimOf(his->LeaderPos / 1000.0);
            const auto stop = std::ranges::find(stops, group, &Stop::group);
            step = (bunchLength(his->Riders, room) - room.bike * scale_.to) *
                   attention(stop == stops.end() || stop->isWatched) / std::max(1, his->Riders);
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
        // Each can be pressed, also where groups are close.
        const double face = std::min(isTrial_ ? x : head - own++ * room.face * 0.8, nextFace);
        nextFace = face - room.face * 0.6;
        faceXs_.back().x.aim(face, !isPlaced_);
    }
}

/// Names never cover each other. The chosen rider's group comes first, then the first one and the largest,
/// those with riders of the player, and the others by their size.
void RaceMotion::nameGroups(const FollowedRace& race, const Room& room) {
    constexpr double shortName = 54, longName = 122;  // units
    names_.assign(race.groups().size(), NoName);
    if (isTrial_) return;
    const FollowedRace::RaceRiderItem* followed = race.rider(followed_);
    const auto rank = [&](const Aim& aim) {
        const FollowedRace::GroupItem& group = *race.group(aim.code);
        const bool isFollowed = followed && followed->Group == aim.code;
        return std::tuple(!isFollowed, aim.code != groupXs_.front().code, &group != race.mainGroup(),
                          group.myRiders == 0, -group.Riders);
    };
    std::vector<const Aim*> byRank;
    for (const Aim& aim : groupXs_) byRank.push_back(&aim);
    std::ranges::stable_sort(byRank, {}, [&](const Aim* aim) { return rank(*aim); });
    for (const auto& [name, width] : {std::pair(Name, shortName), std::pair(NameAndGap, longName)}) {
        const auto middleOf = [&](const Aim& aim, double wide) {
            return std::min(aim.x.to - room.bike / 2, room.right - wide / 2);
        };
        for (const Aim* aim : byRank) {
            if (name == NameAndGap && names_[aim->code - 1] == NoName) continue;
            const bool isFree = std::ranges::none_of(byRank, [&](const Aim* other) {
                const Naming theirs = names_[other->code - 1];
                if (other == aim || theirs == NoName) return false;
                const double wide = theirs == Name ? shortName : longName;
                return std::abs(middleOf(*other, wide) - middleOf(*aim, width)) < (wide + width) / 2;
            });
            if (isFree) names_[aim->code - 1] = name;
        }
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
