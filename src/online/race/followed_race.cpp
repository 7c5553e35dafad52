/*
 * Keeps the state of an online race up to date from published texts, in which '!' separates
 * records and '-' their numbers. read() takes players, then groups, then riders: riders refer to
 * groups by number and complete them. It returns the events found by comparing with the text
 * before. In a time trial it also works out the race clock and notes when the foremost rider
 * passed where, from which secondsBehind() gets its gaps. setRiders() has to come first, with the
 * players already known.
 */
#include "followed_race.h"

#include "log.h"
#include "online_field.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int largest = 100'000'000;

int percent(int value) { return std::min(value, 100); }

}  // namespace

// Succeeds only if the record holds exactly as many numbers as the span: three accept "12-0-5",
// but neither "12-0" nor "12-0-5-". A failure may leave some numbers overwritten, so callers drop
// the record.
bool readNumbers(QByteArrayView record, std::span<int> numbers) {
    const char* place = record.begin();
    for (int& number : numbers) {
        if (&number != &numbers.front() && (place == record.end() || *place++ != '-')) return false;
        // from_chars would accept a minus sign, but here it only separates: "5--3" is refused, so
        // no number is negative.
        if (place == record.end() || *place == '-') return false;
        const auto [end, error] = std::from_chars(place, record.end(), number);
        if (error != std::errc() || number > largest) return false;
        place = end;
    }
    return place == record.end();
}

void eachRecord(QByteArrayView text, const std::function<void(QByteArrayView)>& take) {
    while (!text.isEmpty()) {
        const qsizetype end = text.indexOf('!');
        take(end < 0 ? text : text.first(end));
        text = end < 0 ? QByteArrayView() : text.sliced(end + 1);
    }
}

void FollowedRace::setRiders(const QList<LeagueRider>& riders, const QString& clanName) {
    riders_.clear();
    for (const LeagueRider& rider : riders) {
        RaceRiderItem& item = riders_.emplaceBack(RaceRiderItem{rider});
        item.isPlayer = rider.TeamCode == user;
        if (item.isPlayer) {
            item.isClan = true;
            item.ClanName = clanName;
        } else if (const LeaguePlayer* owner = player(rider.TeamCode); owner && owner->Clan > 0) {
            // Reached only with a clan above 0, so that two players without one don't pass for
            // clan mates.
            item.isClan = owner->Clan == clan;
            item.ClanName = owner->ClanName;
        }
    }
}

QList<FollowedRace::Event> FollowedRace::read(const PublishedRace& race) {
    readPlayers(race.playerString);
    readGroups(race.groupString);
    if (!isTrial) return readRiders(race.raceString);
    // The copy shares its data until readRiders() changes riders_, which detaches it; the old
    // positions stay here for readTrialTime().
    const QList<RaceRiderItem> before = riders_;
    QList<Event> events = readRiders(race.raceString);
    readTrialTime(before, race.speedData);
    return events;
}

void FollowedRace::readPlayers(QByteArrayView text) {
    eachRecord(text, [&](QByteArrayView record) {
        std::array<int, 3> fields{};
        if (!readNumbers(record, fields)) return;
        const auto player = std::ranges::find(players_, fields[0], &LeaguePlayer::UserCode);
        if (player == players_.end()) return;
        player->AttacksLeft = fields[1];
        player->Online = fields[2] == 1;
    });
}

void FollowedRace::readGroups(QByteArrayView text) {
    groups_.clear();
    eachRecord(text, [&](QByteArrayView record) {
        std::array<int, 6> fields{};
        GroupItem& group = groups_.emplaceBack(GroupItem{.Group = static_cast<int>(groups_.size()) + 1});
        if (!readNumbers(record, fields)) return;  // its number stays: the riders' texts count it
        group.TimeFromFirst = fields[0];
        group.Riders = fields[1];
        group.Speed = fields[2];
        group.Km = group.LeaderPos = fields[3];
        // Slopes come with 100 added, since a record can't hold a negative number: 107 means 7,
        // and 95 means −5.
        group.Slope = std::clamp(fields[4] - 100, -100, 100);
        group.Finished = fields[5] != 0;
    });
}

QList<FollowedRace::Event> FollowedRace::readRiders(QByteArrayView text) {
    QList<Event> events;
    QHash<int, RaceRiderItem*> known;
    for (RaceRiderItem& rider : riders_) known.insert(rider.RiderCode, &rider);
    int place = 0;
    int groupBefore = 0;
    eachRecord(text, [&](QByteArrayView record) {
        // Counted before the record is checked, so that an unreadable one doesn't move up the
        // riders behind it.
        ++place;
        std::array<int, 14> fields{};
        RaceRiderItem* rider = readNumbers(record, fields) ? known.value(fields[0]) : nullptr;
        if (!rider) return Log::write("ERROR in " + QString::fromLatin1(record));
        rider->InRacePos = place;
        rider->Position = fields[2];
        rider->Speed = fields[3];
        rider->Group = fields[4];
        rider->OrderStatus = fields[5];
        rider->Condition = percent(fields[7]);
        rider->CurrentExpl = percent(fields[8]);
        rider->CurrentEffort = fields[9];
        rider->OrderedEffort = fields[10];
        rider->MaxEffort = fields[11];
        // Stores the new points and reports a gain of the player's own riders: from 3 to 8 it is
        // 5. A negative value before means that none was known, so the first one isn't reported.
        const auto count = [&](int& points, int now, Event::Kind kind, const char* what) {
            const int before = std::exchange(points, now);
            const int gain = now - before;
            if (!rider->isPlayer || before < 0 || gain <= 0) return;
            events.append({kind, rider->RiderCode, gain});
            Log::write(QString("%1 +%2 para %3").arg(what).arg(gain).arg(rider->Surname));
        };
        count(rider->Points, fields[12], Event::points, "Puntos");
        count(rider->MountainPoints, fields[13], Event::mountainPoints, "Puntos montaña");
        // On 180 km this is set beyond 179,000 m, and not taken back here. A length of 0 would set
        // it for everybody.
        if (length > 0 && rider->Position / 1000 > length - 1) rider->lastKM = true;

        if (rider->Group >= 1 && rider->Group <= groups_.size()) {
            GroupItem& group = groups_[rider->Group - 1];
            rider->Slope = group.Slope;
            // Records come in race order, so the first rider after a change of group leads the new
            // one.
            if (rider->Group != groupBefore) group.LeaderPos = fields[2];
            if (rider->isPlayer) ++group.myRiders;
        }
        groupBefore = rider->Group;

        const int order = rider->OrderStatus;
        // An order is reported once, when it changes; as long as it stays the same, later texts
        // end here.
        if (std::exchange(rider->LastOrder, order) == order) return;
        if (order == OnlineOrder::answerAway || order == OnlineOrder::joinBreaksWaits) {
            events.append({Event::answer, rider->RiderCode});
        } else if (order == OnlineOrder::attack) {
            events.append({Event::attack, rider->RiderCode});
        }
    });
    // Only now may riders_ be reordered: the pointers in `known` lead into it.
    std::ranges::stable_sort(riders_, {}, &RaceRiderItem::InRacePos);
    return events;
}

/// The texts tell no time. The race moves on by `speed` seconds at once, and those who were on the road all
/// along show how often it has.
void FollowedRace::readTrialTime(const QList<RaceRiderItem>& before, int speed) {
    const auto isIn = [](const RaceRiderItem& rider) { return rider.OrderStatus >= OnlineOrder::finished; };
    const auto secondsFor = [](double metres, int kmPerHour) {
        return 3.6 * metres / std::max(1, kmPerHour);
    };
    const auto onRoad = std::ranges::find_if_not(riders_, isIn);
    if (onRoad == riders_.end() || onRoad->Group == 0) return;
    const double line = 1000 * length;
    const auto first = std::ranges::max_element(riders_, {}, &RaceRiderItem::Position);
    double arrival = 0;
    if (first_.empty()) {
        constexpr int usualSpeed = 45;  // km/h; who comes late hasn't seen how they rode until now
        // If he is at 15,000 m, the clock starts at 3.6 × 15,000 / 45 = 1,200 s.
        arrival = now_ = secondsFor(onRoad->Position, usualSpeed);
        first_.push_back({0, 0});
    } else {
        std::vector<double> ridden;  // s
        for (const RaceRiderItem& old : before) {
            const RaceRiderItem* now = rider(old.RiderCode);
            if (isIn(old) || isIn(*now)) continue;
            const int pace = old.Speed == 0 ? now->Speed : (old.Speed + now->Speed) / 2;
            ridden.push_back(secondsFor(now->Position - old.Position, pace));
        }
        if (ridden.empty() || speed <= 0) return;
        // The median keeps a few odd riders from distorting the clock, and rounding to whole steps
        // keeps small errors from adding up: with a speed of 20 and a median of 47 s, two steps or
        // 40 s have passed.
        const auto middle = ridden.begin() + std::ssize(ridden) / 2;
        std::ranges::nth_element(ridden, middle);
        const int passed = speed * static_cast<int>(std::lround(*middle / speed));
        arrival = now_ + passed;
        if (isIn(*first)) {  // somewhere between the two texts
            const auto old = std::ranges::find(before, first->RiderCode, &RaceRiderItem::RiderCode);
            // With 200 m left at 36 km/h he needed 20 s to the line, even if 40 s have passed
            // since the last text.
            arrival = now_ + std::min<double>(passed, secondsFor(line - old->Position, old->Speed));
        }
        now_ += passed;
    }
    const double metres = isIn(*first) ? line : std::min(line, first->Position);
    // The distances in first_ must keep rising: secondsBehind() searches them in order and divides
    // by their differences.
    if (metres > first_.back().metres) first_.push_back({metres, arrival});
}

// Compares the clock with the time at which the foremost passed this spot. Between 0 m at 0 s and
// 10,000 m at 800 s, a rider at 5,000 m gets 400 s; if the clock shows 1,000 s, he is 600 s
// behind. Outside the noted stretch the result is 0.
int FollowedRace::secondsBehind(const RaceRiderItem& rider) const {
    const auto next = std::ranges::lower_bound(first_, rider.Position, {}, &Passage::metres);
    if (next == first_.begin() || next == first_.end()) return 0;
    const Passage &from = next[-1], &to = *next;
    const double part = (rider.Position - from.metres) / (to.metres - from.metres);
    return static_cast<int>(std::lround(now_ - std::lerp(from.time, to.time, part)));
}

const FollowedRace::RaceRiderItem* FollowedRace::rider(int code) const {
    const auto found = std::ranges::find(riders_, code, &RaceRiderItem::RiderCode);
    return found == riders_.end() ? nullptr : &*found;
}

const FollowedRace::GroupItem* FollowedRace::group(int number) const {
    return number >= 1 && number <= groups_.size() ? &groups_[number - 1] : nullptr;
}

int FollowedRace::groupOfMost(const QList<int>& riders) const {
    // Index 0 stays unused, so that index and group number agree. In a tie the lowest number wins.
    std::vector<int> counts(static_cast<std::size_t>(groups_.size()) + 1);
    for (const RaceRiderItem& rider : riders_) {
        if (group(rider.Group) && riders.contains(rider.RiderCode)) ++counts.at(rider.Group);
    }
    const auto most = std::ranges::max_element(counts);
    return *most == 0 ? 0 : static_cast<int>(most - counts.begin());
}

const FollowedRace::GroupItem* FollowedRace::mainGroup() const {
    const auto largest = std::ranges::max_element(groups_, {}, &GroupItem::Riders);
    return largest == groups_.end() ? nullptr : &*largest;
}

const LeaguePlayer* FollowedRace::player(int code) const {
    const auto found = std::ranges::find(players_, code, &LeaguePlayer::UserCode);
    return found == players_.end() ? nullptr : &*found;
}

int FollowedRace::attacksLeft() const {
    const LeaguePlayer* own = player(user);
    return own ? own->AttacksLeft : 0;
}

int FollowedRace::minutesToResult() const {
    if (isTrial || groups_.isEmpty() || !groups_.first().Finished) return 0;
    const auto next = std::ranges::find(groups_, false, &GroupItem::Finished);
    if (next == groups_.end()) return 1;
    // Its gap is the time since the winner was where it is now.
    constexpr int winnersPace = 9;  // m/s, near the finish
    const int way = std::max(0, static_cast<int>(1000 * length) - next->LeaderPos);
    // With 900 m to go and a gap of 300 s, the winner was here 300 s ago and needed another 100 s,
    // so he has been in for 200 s.
    const int sinceWinner = std::clamp(next->TimeFromFirst - way / winnersPace, 0, extraTime);
    int arrived = 0;
    for (const GroupItem& group : groups_) arrived += group.Finished ? group.Riders : 0;
    // The seconds that pass at usualSpeed; the rest up to extraTime passes at lastSpeed. It is
    // none if enough riders are in, the next group's way to the line if that group completes them,
    // and otherwise what is left of longestWait.
    const int watched = arrived >= placesThatCount                  ? 0
                        : arrived + next->Riders >= placesThatCount ? way / winnersPace
                                                                    : std::max(0, longestWait - sinceWinner);
    const int seconds = watched / usualSpeed + (extraTime - sinceWinner - watched) / lastSpeed;
    return seconds / 60 + 1;
}
