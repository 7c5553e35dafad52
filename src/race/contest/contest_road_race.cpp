/*
 * Drives the race in two rhythms: step moves riders and picture in small slices of time, while
 * tick settles orders, groups, speeds, attacks and the computer's decisions. All of it works on
 * the ContestField that the base class holds and field_ refers to. At a point, ask stores the
 * contest and waits; Contest and LeadOut change the roles in it until CreatePeople or
 * chooseForPlayer launches it. From then on advance moves the runners to the line and cross books
 * them in the order of their arrival. Player orders mostly go into incomingOrder and take effect
 * at the next tick.
 */
#include "contest_road_race.h"

#include "point_type.h"
#include "random.h"
#include "road_orders.h"

#include <algorithm>

namespace {

// The attacks' cost for a tick relies on this length: 10 s at 1 m/s are the 0.01 km used there.
constexpr int tickTime = 10;  // s

}  // namespace

// The base class has to be built first, as field_ is bound to the state it has just been given;
// the cast fits because that state is a ContestField.
ContestRoadRace::ContestRoadRace(RoadStage stage, const Course& course, Random& chance,
                                 const ContestRules& rules)
    : RoadRace(std::make_unique<ContestField>(std::move(stage), course, chance, rules), tickTime),
      field_(static_cast<ContestField&>(state())) {
    for (RoadRiderItem& rider : field_.stage.riders) {
        rider.Explosiveness = 100;
        // Set directly rather than as an incoming order, since no tick has run yet and formGroups
        // below already reads current orders.
        if (rider.stratEscape) rider.currentOrder = RoadOrder::escapes;  // until he is told something else
        field_.of(rider).seen = field_.of(rider).Position;
    }
    // lineUp needs the groups. Afterwards lanes and shown places are set at once, so that nobody
    // has to glide into his starting place.
    formGroups(field_);
    lineUp();
    for (RoadRiderItem& rider : field_.stage.riders) {
        rider.road.lane = rider.nextOffset;
        field_.of(rider).seen -= field_.of(rider).inLine;
    }
}

// The race goes on

void ContestRoadRace::step() {
    // The race's own positions move first, then the picture follows them. The speed stays the one
    // that the last tick has set.
    for (RoadRiderItem* rider : field_.order) {
        ContestRider& own = field_.of(*rider);
        own.Position += rider->nextSpeed * stepTime;
        rider->lastVirtualPos = static_cast<int>(own.Position);
    }
    for (RoadRiderItem* rider : field_.order) glide(*rider, stepTime);
    for (RoadRiderItem* rider : field_.finished) rollOut(*rider, stepTime);
}

// The order matters: takeOrders charges for the way already ridden, formGroups sorts by the new
// positions, and setSpeeds needs those groups. rideAttacks then sets the attackers' speeds. lineUp
// waits until nobody is moved within his group any more.
void ContestRoadRace::tick() {
    takeOrders(field_);
    formGroups(field_);
    setSpeeds(field_);
    rideAttacks(field_);
    decide(field_);
    lineUp();
    reachPoints();
    if (field_.order.empty()) status_ = over;
}

// Points

void ContestRoadRace::ask(PointContest contest) {
    watched_ = std::move(contest);
    pointState_ = Choosing;
}

// The result points into watched_.riders, so it doesn't outlive the next ask.
Contestant* ContestRoadRace::ownChoice(int riderCode) {
    if (pointState_ != Choosing) return nullptr;
    const auto found = std::ranges::find_if(watched_.riders, [&](const Contestant& one) {
        return one.rider->riderID == riderCode && one.rider->isPlayer;
    });
    return found == watched_.riders.end() ? nullptr : &*found;
}

void ContestRoadRace::Contest(int riderCode) {
    Contestant* chosen = ownChoice(riderCode);
    if (!chosen) return;
    // One of the player's riders at most goes for it. Clearing comes before choosing, so naming
    // the same rider twice keeps him in, and the computer's riders keep their roles.
    for (Contestant& one : watched_.riders) {
        if (one.rider->isPlayer && one.part == ContestPart::goesForIt) one.part = ContestPart::inBunch;
    }
    chosen->part = ContestPart::goesForIt;
}

void ContestRoadRace::LeadOut(int riderCode) {
    Contestant* chosen = ownChoice(riderCode);
    if (!chosen) return;
    chosen->part = chosen->part == ContestPart::leadsOut ? ContestPart::inBunch : ContestPart::leadsOut;
}

bool ContestRoadRace::CreatePeople() {
    if (pointState_ != Choosing || !watched_.isChosen()) return false;
    letGo();
    return true;
}

void ContestRoadRace::letGo() {
    pointState_ = Contesting;
    launch(watched_);
}

// Unlike CreatePeople this doesn't ask whether anybody has been chosen: the contest starts with
// the roles as they stand.
void ContestRoadRace::chooseForPlayer() {
    if (pointState_ == Choosing) letGo();
    BackToRace();
}

bool ContestRoadRace::advance(PointContest& contest, float seconds) {
    constexpr float swingsOff = 400;                          // m before the line
    std::vector<std::pair<float, RoadRiderItem*>> crossings;  // when, and who
    for (RoadRiderItem* rider : contest.runners) {
        ContestRider& own = field_.of(*rider);
        const float toGo = contest.line - own.sprintsAt, way = own.sprintSpeed * seconds;
        own.sprintsAt += way;
        if (toGo <= way) {
            // The share of this step at which he crosses: with 6 m to go and 15 m to ride it is
            // 0.4. Sorted by it, riders who cross in the same step are booked by arrival and not
            // by their place in the list.
            crossings.emplace_back(toGo / way, rider);
        } else if (own.part == ContestPart::leadsOut && toGo < swingsOff) {
            // Changing the part first makes sure that he swings off just once. Whoever crosses in
            // this very step doesn't swing off at all.
            own.part = ContestPart::inBunch;
            swingOff(contest, *rider);
        }
    }
    std::ranges::stable_sort(crossings, {}, &std::pair<float, RoadRiderItem*>::first);
    for (const auto& [moment, rider] : crossings) cross(*rider, contest.point);
    // Crossing clears the sprinting flag, and that takes him off the list once all crossings are
    // booked.
    std::erase_if(contest.runners, [](const RoadRiderItem* rider) { return !rider->sprinting; });
    return !contest.runners.empty();
}

void ContestRoadRace::cross(RoadRiderItem& rider, int point) {
    // Asked before award, while the list still shows whether anybody has crossed the finish ahead
    // of him.
    if (field_.isFinish(point) && field_.points[point].passedPeople.isEmpty())
        field_.tell(RoadMessage::point, rider, PointType::finish);
    award(field_, rider, field_.points[point]);
    rider.nextGate = rider.nextApproach = point + 1;
    rider.sprinting = false;
    field_.of(rider).part = ContestPart::inBunch;
    if (field_.isFinish(point)) KillAsshole(field_, rider, RoadOrder::acrossLater);
}

// Orders

const GroupAttack* ContestRoadRace::attackCall() const {
    // The search runs from the newest attack backwards. The pointer leads into the attacks vector,
    // so it must not be kept beyond a tick or a newly announced attack.
    const auto concerns = [](const GroupAttack& attack) {
        return attack.ticksToAnswer > 0 && std::ranges::any_of(attack.riders, &RoadRiderItem::isPlayer);
    };
    const auto latest = std::find_if(field_.attacks.rbegin(), field_.attacks.rend(), concerns);
    return latest == field_.attacks.rend() ? nullptr : &*latest;
}

void ContestRoadRace::TMOrder(RoadRiderItem& rider) {
    if (PullAndMantainOrder(*this, rider)) rider.maxEffort = 1;
}

void ContestRoadRace::AbOrder(RoadRiderItem& rider) {
    if (!attackLockOf(rider).isEmpty()) return;
    // The same order given again takes it back. ActivateEscapes works the same way.
    if (rider.currentOrder == RoadOrder::echelon) return rideOn(rider);
    rider.incomingOrder = RoadOrder::echelon;
    rider.orderedEffort = rider.maxEffort = 1;
}

void ContestRoadRace::ActivateEscapes(RoadRiderItem& rider) {
    if (!attackLockOf(rider).isEmpty()) return;
    if (rider.currentOrder == RoadOrder::escapes) return rideOn(rider);
    rider.incomingOrder = RoadOrder::escapes;
}

void ContestRoadRace::Attack(RoadRiderItem& rider) {
    constexpr float pullLevel = 0.8F;
    // Distance, explosiveness and a running attack are checked by mayAttack in there, so a call
    // may come to nothing.
    if (lockOf(rider).isEmpty()) PrepareAttackInGroup(field_, rider, pullLevel);
}

void ContestRoadRace::LoadRiderOrders(RoadRiderItem& rider) {
    // A waiting order goes first and is left alone. A rider without company keeps pulling.
    if (!isPulling(rider) || rider.incomingOrder != RoadOrder::noOrderWaiting) return;
    const RoadGroupItem& group = field_.groupOf(rider);
    if (isInLastKilometre(field_, group) && group.Riders > 1) rideOn(rider);
}

void ContestRoadRace::ChangeMaxEffort(RoadRiderItem& rider, int step) {
    constexpr int highest = 3;
    if (rider.currentOrder == RoadOrder::echelon || rider.incomingOrder == RoadOrder::echelon) return;
    // A puller told effort step 1 can't be limited below 2; at step 3 the limit stays 3. Other
    // riders may go down to 0.
    const int least =  // a step above what he is told
        rider.currentOrder == RoadOrder::pull ? std::min(effortStep(rider.orderedEffort) + 1, highest) : 0;
    ::ChangeMaxEffort(rider, std::max(step, least));
}

/// The bunch comes along to a point's line, but only some go for it.
const RoadDeed& ContestRoadRace::deedOf(const RoadRiderItem& rider) const {
    const ContestPart part = field_.of(rider).part;
    if (!rider.sprinting || !isRacing(rider) || part == ContestPart::goesForIt) return ::deedOf(rider);
    return roadDeed(part == ContestPart::leadsOut ? RoadDeed::leadsOut : RoadDeed::rides);
}

QList<RoadOffer> ContestRoadRace::offersTo(const RoadRiderItem& rider) const {
    const QString deaf = lockOf(rider), busy = attackLockOf(rider);
    const auto isTold = [&](int order) { return rider.currentOrder == order; };
    // A lock that holds anyway is named before the reason that belongs to this one order.
    const auto lockOr = [](const QString& lock, bool isFree, const char* reason) {
        return !lock.isEmpty() ? lock : isFree ? QString() : QString(reason);
    };
    const bool attacks = isAttack(deedOf(rider));
    // Finished groups are numbered first: with two of them the head of the race is group 3, and
    // group 4 is the first one behind.
    const bool isBehind = rider.currentGroup > std::ssize(field_.finishedGroups) + 1;
    const float toFinish = static_cast<float>(field_.length()) - field_.of(rider).Position;
    // The same limit as in mayAttack, so that the offer closes where the order would be refused.
    const bool isTooLate = toFinish <= static_cast<float>(field_.rules.lastAttack);
    const QString noAnswer = !isRacing(rider)                              ? deaf
                             : !rider.ActionChance                         ? "txtNobodyAttacks"
                             : rider.Explosiveness < explosivenessToAnswer ? "txtNoExplosiveness"
                                                                           : "";
    return {
        {"Pull", "air", "txtPull", isTold(RoadOrder::pull), false, busy},
        {"TM", "timer", "txtHoldGap", isTold(RoadOrder::holdGap), false,
         lockOr(busy, isBehind || isTold(RoadOrder::holdGap), "txtAtHeadOfRace")},
        {"Escapes", "directions_run", "txtOrderEscapes",
         isTold(RoadOrder::escapes) || isTold(RoadOrder::escaping), false, busy},
        {"Ab", "call_split", "txtEchelon", isTold(RoadOrder::echelon), false, busy},
        {"Attack", "local_fire_department", "txtAttack", attacks, false,
         attacks ? "txtNoOrdersNow"
                 : lockOr(deaf, !isTooLate && rider.Explosiveness >= explosivenessToAttack,
                          isTooLate ? "txtTooLateToAttack" : "txtNoExplosiveness")},
        {"Answer", "redo", "txtAnswer", false, noAnswer.isEmpty(), noAnswer},
    };
}

bool ContestRoadRace::isStrategyLocked(const RoadRiderItem& /*rider*/) const { return true; }

/// Who pulls can be seen by everybody; who waits for an attack or is exhausted tries to hide it.
bool ContestRoadRace::showsDeed(const RoadRiderItem& rider) const {
    return rider.isPlayer || isPulling(rider) || isAttack(deedOf(rider));
}

// The picture

CoursePlace ContestRoadRace::placeOf(const RoadRiderItem& rider) const {
    constexpr float unit = 10;  // m
    return {.along = field_.of(rider).seen / unit, .side = -rider.road.lane};
}

/// Gives everybody a lane, and room behind the one before him in it.
void ContestRoadRace::lineUp() {
    constexpr int ridersOfLane = 7, mostLanes = 10;
    constexpr float bike = 18;  // m of the race: the picture's riders are larger than their road
    for (const RoadGroupItem& group : field_.groups) {
        if (group.Finished) continue;
        // Rounded up: 20 riders take 3 lanes, and from 64 on it is the full 10.
        const int lanes = std::clamp((group.Riders + ridersOfLane - 1) / ridersOfLane, 1, mostLanes);
        std::array<float, mostLanes> free;
        free.fill(1e9F);
        for (RoadRiderItem* rider : field_.ridersOf(group)) {
            ContestRider& own = field_.of(*rider);
            // Taken from gridPlace, so he keeps his lane as long as the number of lanes stays the
            // same.
            const int lane = rider->gridPlace % lanes;
            // With riders at 1000 and 995 m in one lane, the second is shown at 982 and inLine is
            // 13. The huge starting value lets the first one in a lane keep his own place.
            const float place = std::min(own.Position, free[lane]);
            free[lane] = place - bike;
            own.inLine = own.Position - place;
            // Lanes lie evenly around the middle: three give -1, 0 and 1, four run from -1.5 to
            // 1.5.
            rider->nextOffset = static_cast<float>(lane) - static_cast<float>(lanes - 1) / 2;
        }
    }
}

void ContestRoadRace::glide(RoadRiderItem& rider, float seconds) {
    constexpr float laneChange = 0.05F;  // units a second of the race
    ContestRider& own = field_.of(rider);
    const float aim = rider.sprinting ? own.sprintsAt : own.Position - own.inLine;
    const float ownWay = (rider.sprinting ? own.sprintSpeed : rider.nextSpeed) * seconds;
    // At 10 m/s he is shown moving 6 to 14 m in a second. So he neither jumps nor rolls backwards
    // when his aim falls behind him, and a large gap closes over several steps.
    const float way = std::clamp(aim - own.seen, 0.6F * ownWay, 1.4F * ownWay);
    own.seen += way;
    rider.road.speed = rider.sprinting ? own.sprintSpeed : rider.nextSpeed;
    const float aside = rider.nextOffset - rider.road.lane;
    // One lane takes 20 s of the race.
    rider.road.lane += std::clamp(aside, -laneChange * seconds, laneChange * seconds);
}

void ContestRoadRace::rollOut(RoadRiderItem& rider, float seconds) {
    constexpr float braking = 0.06F;
    ContestRider& own = field_.of(rider);
    // He keeps the speed that glide gave him last until the picture, too, has him over the line;
    // then he loses 6 percent a second.
    if (own.seen > static_cast<float>(field_.length())) rider.road.speed *= 1 - braking * seconds;
    own.seen += rider.road.speed * seconds;
}
