#include "calm_road_race.h"
#include "contest_abilities.h"
#include "contest_field.h"
#include "plain_career_case.h"
#include "point_type.h"
#include "random.h"
#include "road_case.h"
#include "road_orders.h"
#include "stage_roles.h"
#include "wild_road_race.h"

namespace {

/// The same chance in each run, from the beginning of the career on.
struct ContestChance {
    SeededRandom random{7};
    RandomScope scope{random};
};

/// The calm and the wild race over a stage of the career, with the player's team in it.
template <class Race>
class ContestRaceTest : protected ContestChance, public PlainCareerCase {
protected:
    static constexpr int raceOfMountains = 14;

    ContestRaceTest() {
        career.enter(raceOfMountains);
        stage = Race::stageOf(
            readMorning(*career.sqLite, raceOfMountains, 1, career.UserData.TeamCode, 30, career.season()));
        for (const RaceTeamItem& team : stage.teamList) {
            QList<RiderItem> lineUp = stage.riderList;
            lineUp.removeIf([&](const RiderItem& rider) { return rider.TeamCode != team.TeamCode; });
            for (const RiderOrders& orders : proposeRoles(lineUp))
                std::ranges::find(stage.riders, orders.riderCode, &RoadRiderItem::riderID)->Role =
                    static_cast<int>(orders.role);
        }
        rankRoles(stage.riders);
        course.emplace(stage.stageData, random);
    }

    using Result = std::vector<std::pair<int, int>>;  // riders and times
    static Result resultOf(const RoadRace& race) {
        Result result;
        for (const StageFinisher& one : race.result().finishers)
            result.emplace_back(one.riderCode, one.seconds);
        return result;
    }

    RoadStage stage;
    std::optional<Course> course;
};
using ContestRaces = testing::Types<WildRoadRace, CalmRoadRace>;
TYPED_TEST_SUITE(ContestRaceTest, ContestRaces);
class CalmRaceTest : public ContestRaceTest<CalmRoadRace> {};

/// A club whose riders have lost heart is slower, whoever leads it.
TYPED_TEST(ContestRaceTest, RivalsRideWithTheirOwnMorale) {
    const StageMorning morning = readMorning(*this->career.sqLite, this->raceOfMountains, 1,
                                             this->career.UserData.TeamCode, 30, this->career.season());
    const auto speeds = [&](float morale) {
        StageMorning day = morning;
        for (RiderItem& rider : day.riderList) rider.Status.Morale = morale;
        std::map<int, float> found;
        for (const RoadRiderItem& rider : TypeParam::stageOf(day).riders)
            found[rider.riderID] = rider.SpeedsMS[2];
        return found;
    };
    const auto high = speeds(100), low = speeds(50);
    for (const auto& [rider, speed] : high) EXPECT_NEAR(low.at(rider), speed * 0.9F, 0.001) << rider;
}

TYPED_TEST(ContestRaceTest, IsTheSameHoweverFastAndFarItIsWatched) {
    std::vector<typename TestFixture::Result> results;
    for (const float seconds : {0.2F, 0.6F, 7000.F}) {
        SeededRandom chance(3);
        TypeParam race(this->stage, *this->course, chance);
        race.start();
        int choices = 0;
        while (race.status() == RoadRace::running) {
            race.run(seconds);
            choices += race.CreatePeople();
            race.BackToRace();
        }
        EXPECT_GT(choices, 0);
        results.push_back(this->resultOf(race));
    }
    for (const float seconds : {0.F, 3600.F, 4 * 3600.F}) {
        SeededRandom chance(3);
        TypeParam race(this->stage, *this->course, chance);
        race.start();
        race.run(seconds);
        while (race.status() == RoadRace::running) race.ForceFinish(700);
        results.push_back(this->resultOf(race));
    }
    for (const auto& result : results) EXPECT_EQ(result, results[0]);
}

/// Whatever the player does, everybody is placed, and once.
TYPED_TEST(ContestRaceTest, EndsHoweverItsPlayerPresses) {
    using Order = void (ContestRoadRace::*)(RoadRiderItem&);
    constexpr std::array<Order, 5> orders = {&ContestRoadRace::TMOrder, &ContestRoadRace::AbOrder,
                                             &ContestRoadRace::ActivateEscapes, &ContestRoadRace::Attack,
                                             &ContestRoadRace::Answer};
    for (int seed = 0; seed < 5; ++seed) {
        SCOPED_TRACE(seed);
        SeededRandom chance(seed), player(100 + seed);
        TypeParam race(this->stage, *this->course, chance);
        std::vector<RoadRiderItem*> own;
        for (RoadRiderItem& rider : race.riders()) {
            if (rider.isPlayer) own.push_back(&rider);
        }
        race.start();
        for (int press = 0; race.status() == RoadRace::running && press < 100'000; ++press) {
            race.run(static_cast<float>(player.between(1, 60)));
            (race.*player.oneOf(orders))(*player.oneOf(own));
            race.Contest(player.oneOf(own)->riderID);
            if (player.below(2)) race.LeadOut(player.oneOf(own)->riderID);
            race.CreatePeople();
            race.BackToRace();
        }
        ASSERT_EQ(race.status(), RoadRace::over);
        std::set<int> placed;
        for (const auto& [rider, seconds] : this->resultOf(race)) placed.insert(rider);
        EXPECT_EQ(placed.size(), 128);
        EXPECT_EQ(race.finished().size(), 128);
    }
}

/// Otherwise the player would send strong riders on flat roads, and win.
TYPED_TEST(ContestRaceTest, SprintersWinSprints) {
    std::vector<long> ranks;  // of the winners, among the sprinters of their group
    for (int seed = 0; seed < 7; ++seed) {
        SeededRandom chance(seed);
        TypeParam race(this->stage, *this->course, chance);
        race.start();
        const auto isAtSprint = [&] {
            return race.pointState() == ContestRoadRace::Choosing &&
                   race.points()[race.contest().point].type == PointType::sprint;
        };
        while (race.status() == RoadRace::running && !isAtSprint()) {
            race.run(60);
            if (isAtSprint()) break;
            race.CreatePeople();
            race.BackToRace();
        }
        if (!isAtSprint()) continue;
        const PointContest contest = race.contest();
        race.CreatePeople();
        race.run(600);
        const QList<int>& passed = race.points()[contest.point].passedPeople;
        const auto winner = std::ranges::find_if(passed, [&](int code) { return contest.find(code); });
        ASSERT_NE(winner, passed.end());
        ranks.push_back(std::ranges::count_if(contest.riders, [&](const Contestant& one) {
            return one.rider->SprintMult > contest.find(*winner)->rider->SprintMult;
        }));
    }
    ASSERT_GE(ranks.size(), 3);
    std::ranges::sort(ranks);
    EXPECT_LT(ranks[ranks.size() / 2], 10);
}

/// Behind a top the road leads down: who descends well would win the climbs.
TYPED_TEST(ContestRaceTest, ClimbsAreWonOnTheWayUp) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.start();
    int climbs = 0;
    while (race.status() == RoadRace::running) {
        race.run(60);
        const bool isAsked = race.pointState() == ContestRoadRace::Choosing;
        if (isAsked && PointType::isClimb(race.points()[race.contest().point].type)) {
            constexpr float fastest = 12;  // m/s
            EXPECT_LT(race.contest().riders.front().speed, fastest);
            ++climbs;
        }
        race.CreatePeople();
        race.BackToRace();
    }
    EXPECT_GT(climbs, 0);
}

/// Without a price, all would lead out always.
TYPED_TEST(ContestRaceTest, WhoLeadsOutTakesNoPlaceAmongTheFirst) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.start();
    while (race.pointState() != ContestRoadRace::Choosing) race.run(1);
    EXPECT_EQ(race.status(), RoadRace::running);
    const int asked = race.time();
    race.run(100);
    EXPECT_EQ(race.time(), asked) << "the race waits for the choice";

    std::vector<int> helpers;
    for (const Contestant& one : race.contest().riders) {
        if (one.rider->isPlayer && one.part != ContestPart::goesForIt) helpers.push_back(one.rider->riderID);
    }
    ASSERT_GT(helpers.size(), 2);
    for (const int code : helpers) {
        if (race.contest().find(code)->part != ContestPart::leadsOut) race.LeadOut(code);
    }
    const int point = race.contest().point;
    ASSERT_TRUE(race.CreatePeople());
    race.run(600);
    const QList<int> first = race.points()[point].passedPeople;
    EXPECT_GE(first.size(), 1);
    for (const int code : helpers) EXPECT_FALSE(first.mid(0, 10).contains(code));
    EXPECT_EQ(race.time() == asked, (std::is_same_v<TypeParam, WildRoadRace>))
        << "only the calm one rides on";
}

/// The picture and the cards show who goes for a point: one of each team at most, and those who help him.
TYPED_TEST(ContestRaceTest, OnlyWhoGoesForAPointIsSeenToSprint) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.start();
    while (race.pointState() != ContestRoadRace::Choosing) race.run(1);
    const PointContest contest = race.contest();
    ASSERT_TRUE(race.CreatePeople());
    std::map<int, int> sprinting;  // by team
    for (const Contestant& one : contest.riders) {
        const RoadDeed::Kind deed = race.deedOf(*one.rider).kind;
        if (deed == RoadDeed::sprints) ++sprinting[one.rider->teamID];
        EXPECT_EQ(deed == RoadDeed::sprints, one.part == ContestPart::goesForIt);
    }
    EXPECT_GT(sprinting.size(), 1);
    for (const auto& [team, count] : sprinting) EXPECT_EQ(count, 1);
}

TYPED_TEST(ContestRaceTest, ALimitEndsNoPullAndNoEchelon) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    RoadRiderItem& rider = *std::ranges::find(race.riders(), true, &RoadRiderItem::isPlayer);
    race.BotsOnOff();
    race.start();
    race.run(100);
    PullOrder(rider);
    race.ChangeMaxEffort(rider, 0);
    race.run(30);
    EXPECT_EQ(race.deedOf(rider).kind, RoadDeed::pulls);
    EXPECT_FLOAT_EQ(rider.maxEffort, 0.8F);
    race.AbOrder(rider);
    race.ChangeMaxEffort(rider, 1);
    race.run(30);
    race.ChangeMaxEffort(rider, 1);
    EXPECT_EQ(race.deedOf(rider).kind, RoadDeed::echelons);
    EXPECT_FLOAT_EQ(rider.maxEffort, 1);
}

/// The player has said before the stage who goes for sprints, climbs and breaks.
TYPED_TEST(ContestRaceTest, RidersGoForWhatTheyWereToldBeforeTheStage) {
    std::vector<RoadRiderItem*> own;
    for (RoadRiderItem& rider : this->stage.riders) {
        if (rider.isPlayer) own.push_back(&rider);
    }
    std::ranges::sort(own, {}, &RoadRiderItem::SprintMult);
    own[0]->stratPoints = own[1]->stratMountain = own[2]->stratEscape = true;
    const int sprints = own[0]->riderID, climbs = own[1]->riderID, escapes = own[2]->riderID;
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.start();
    EXPECT_EQ(race.deedOf(*race.rider(escapes)).kind, RoadDeed::escapes);
    std::map<bool, int> proposed;  // how often they were, and were not
    while (race.status() == RoadRace::running) {
        race.run(60);
        const int type = race.pointState() == ContestRoadRace::Choosing
                             ? race.points()[race.contest().point].type
                             : PointType::finish;
        const Contestant* named = race.contest().find(type == PointType::sprint ? sprints : climbs);
        if (!PointType::isFinish(type) && named) ++proposed[named->part == ContestPart::goesForIt];
        race.CreatePeople();
        race.BackToRace();
    }
    EXPECT_EQ(proposed.count(false), 0);
    EXPECT_GT(proposed[true], 0);
}

TYPED_TEST(ContestRaceTest, BikesCountInTheCalmRaceAlone) {
    std::vector<float> left;  // of a rider's condition
    for (const int bike : {1, 3}) {
        this->stage.support.bike.Code = bike;
        SeededRandom chance(3);
        TypeParam race(this->stage, *this->course, chance);
        race.start();
        race.run(600);
        left.push_back(std::ranges::find(race.riders(), true, &RoadRiderItem::isPlayer)->Condition);
    }
    EXPECT_EQ(left[1] > left[0], (std::is_same_v<TypeParam, CalmRoadRace>));
}

/// Sprinters may pass a lone leader on the line. He is third then, and not behind all of their group.
TEST_F(CalmRaceTest, PlacesGoByArrival) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        void arriveInTurn(std::initializer_list<int> places) {
            const std::vector<RoadRiderItem*> riders = field_.order;
            field_.of(*riders.front()).Position += 300;
            formGroups(field_);
            for (const int place : places) {
                field_.time += 2;
                cross(*riders[place], static_cast<int>(field_.points.size()) - 1);
            }
        }
    };
    SeededRandom chance(3);
    Race race(stage, *course, chance);
    race.start();
    race.arriveInTurn({5, 9, 0, 1, 2});
    const QList<StageFinisher> result = race.result().finishers;
    ASSERT_EQ(result.size(), 5);
    for (int place = 0; place < 5; ++place) {
        EXPECT_EQ(result[place].riderCode, race.finished()[place]->riderID);
        EXPECT_EQ(result[place].seconds, result[0].seconds);
    }
}

/// Otherwise he would close it, or wear himself out.
TEST_F(CalmRaceTest, WhoHoldsAGapPullsJustEnough) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        float effortFor(int told) {
            for (const int place : {0, 1}) {  // who take turns far ahead
                field_.of(*field_.order[place]).Position += 20'000;
                field_.order[place]->currentOrder = RoadOrder::pull;
                field_.order[place]->orderedEffort = 0.8F;
            }
            RoadRiderItem& rider = *std::ranges::find(riders(), true, &RoadRiderItem::isPlayer);
            field_.of(rider).Position = field_.of(*field_.order[2]).Position;
            rider.currentOrder = RoadOrder::holdGap;
            rider.TimeToMantain = told;
            formGroups(field_);
            for (RoadGroupItem& group : field_.groups) group.ZoneMult = 2;
            field_.groups[1].TimeFromFirst = 400;
            setSpeeds(field_);
            return rider.orderedEffort;
        }
    };
    const auto effortFor = [this](int told) {
        SeededRandom chance(3);
        Race race(stage, *course, chance);
        race.start();
        return race.effortFor(told);
    };
    EXPECT_NEAR(effortFor(400), 0.85, 0.1);
    EXPECT_GT(effortFor(380), effortFor(400));
    EXPECT_LT(effortFor(420), effortFor(400));
}

/// He would pull for an hour without a reason.
TYPED_TEST(ContestRaceTest, AGapIsHeldAsLongAsThereIsOne) {
    struct Race : TypeParam {
        using TypeParam::TypeParam;
        int orderOf(bool isBehind) {
            ContestField& race = this->field_;
            RoadRiderItem &first = *race.order[0], &rider = *race.order[5];
            first.currentOrder = RoadOrder::pull;
            first.orderedEffort = 1;
            rider.currentOrder = RoadOrder::holdGap;
            if (isBehind) race.of(first).Position += 20'000;
            formGroups(race);
            setSpeeds(race);
            takeOrders(race);
            return rider.currentOrder;
        }
    };
    SeededRandom chance(3);
    EXPECT_EQ(Race(this->stage, *this->course, chance).orderOf(true), RoadOrder::holdGap);
    EXPECT_EQ(Race(this->stage, *this->course, chance).orderOf(false), RoadOrder::pull);
}

/// Else the weakest of a group would lose it, and come in hours later. He isn't seen to ride at two speeds in
/// turns, nor to come back at once to a main group that is late itself.
TYPED_TEST(ContestRaceTest, WhoIsFarBehindReachesTheFinishInTime) {
    struct Race : TypeParam {
        using TypeParam::TypeParam;
        std::vector<float> speeds(int gap, int mainGroups, bool isMainIn) {
            ContestField& race = this->field_;
            const std::vector<RoadRiderItem*> last(race.order.end() - 20, race.order.end());
            for (RoadRiderItem* rider : race.order) race.of(*rider).Position += 20'000;
            for (RoadRiderItem* rider : last) race.of(*rider).Position -= 20'000;
            last[7]->currentOrder = RoadOrder::pull;
            last[7]->orderedEffort = 0.9F;
            last[9]->currentOrder = RoadOrder::exhausted;
            formGroups(race);
            race.groups[race.MainGroupID].TimeFromFirst = mainGroups;
            race.groups.back().TimeFromFirst = gap;
            if (isMainIn) race.finishedGroups = {{.Riders = 1000, .Finished = true}};
            race.groups.back().ZoneMult = 2;
            setSpeeds(race);
            std::vector<float> speeds;
            for (const RoadRiderItem* rider : last) speeds.push_back(rider->nextSpeed);
            return speeds;
        }
    };
    const auto speeds = [this](int gap, int mainGroups, bool isMainIn = false) {
        SeededRandom chance(3);
        return Race(this->stage, *this->course, chance).speeds(gap, mainGroups, isMainIn);
    };
    const std::vector<float> usual = speeds(600, 0);
    for (const auto& [gap, mainGroups, factor] :
         {std::tuple(750, 0, 1.0), {850, 0, 1.25}, {950, 0, 1.5}, {3000, 0, 1.5}, {950, 950, 1.0}}) {
        const std::vector<float> late = speeds(gap, mainGroups);
        for (std::size_t i = 0; i < usual.size(); ++i)
            EXPECT_NEAR(late[i] / usual[i], factor, 0.001) << gap << ' ' << i;
    }
    EXPECT_NEAR(speeds(950, 950, true)[0] / usual[0], 1.5, 0.001)
        << "nobody waits for the largest of the rest";
}

TYPED_TEST(ContestRaceTest, GoingForAPointCostsWhatRidingAlongDoes) {
    struct Race : TypeParam {
        using TypeParam::TypeParam;
        float costOfKilometre(bool sprints) {
            RoadRiderItem& rider = *this->field_.order.front();  // nobody shelters him
            rider.sprinting = sprints;
            this->tick();
            const float before = rider.Condition;
            this->field_.of(rider).Position += 1000;
            takeOrders(this->field_);
            return before - rider.Condition;
        }
    };
    const auto cost = [this](bool sprints) {
        SeededRandom chance(3);
        return Race(this->stage, *this->course, chance).costOfKilometre(sprints);
    };
    EXPECT_FLOAT_EQ(cost(true), cost(false));
}

/// He used to ease off a kilometre before the line, and was caught.
TEST_F(CalmRaceTest, ALoneLeaderGoesForTheLineByHimself) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        void leave(RoadRiderItem& rider) {
            const float length = static_cast<float>(field_.length());
            for (RoadRiderItem* one : field_.order) field_.of(*one).Position = length - 3000;
            field_.of(rider).Position = length - 990;
            for (RoadRiderItem& one : riders()) one.nextApproach = one.nextGate = field_.points.size() - 1;
            rider.currentOrder = RoadOrder::pull;
            rider.orderedEffort = 0.9F;
            tick();
        }
    };
    SeededRandom chance(3);
    Race race(stage, *course, chance);
    race.start();
    RoadRiderItem& rider = *std::ranges::find(race.riders(), true, &RoadRiderItem::isPlayer);
    race.leave(rider);
    EXPECT_EQ(race.pointState(), ContestRoadRace::Riding) << "there is nothing to choose";
    EXPECT_EQ(race.deedOf(rider).kind, RoadDeed::sprints);
    EXPECT_EQ(rider.currentOrder, RoadOrder::pull);
    EXPECT_FLOAT_EQ(rider.orderedEffort, 0.9F);
    race.LoadRiderOrders(rider);
    EXPECT_EQ(rider.incomingOrder, RoadOrder::noOrderWaiting) << "nobody rides behind him";
    race.run(150);
    EXPECT_EQ(race.finished().front(), &rider);
}

/// Some may have come to the mark before their group, and some after it.
TEST_F(CalmRaceTest, AGroupIsAskedOnceAndWhoeverRidesAtItsHead) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        bool asks(int passedBefore) {
            const int finish = static_cast<int>(field_.points.size()) - 1;
            for (RoadRiderItem* rider : field_.order) {
                ContestRider& own = field_.of(*rider);
                own.Position = own.OldPosition = static_cast<float>(field_.length()) - 990;
                rider->nextGate = finish;
                rider->nextApproach = passedBefore-- > 0 ? finish + 1 : finish;
            }
            tick();
            return pointState() == Choosing;
        }
    };
    const auto asks = [this](int passedBefore) {
        SeededRandom chance(3);
        Race race(stage, *course, chance);
        race.start();
        return race.asks(passedBefore);
    };
    EXPECT_TRUE(asks(0));
    EXPECT_TRUE(asks(1));
    EXPECT_FALSE(asks(120)) << "the sprint is under way";
}

/// What a bunch gains by chasing on the flat, far behind a breakaway.
TEST_F(CalmRaceTest, APulledBunchGainsHalfAsMuchAsAFreeOne) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        float gain(bool isPulled, int gap) {
            RoadRiderItem& escaped = *field_.order.front();
            field_.of(escaped).Position += 20'000;
            field_.order[1]->currentOrder = isPulled ? RoadOrder::pull : RoadOrder::rideInGroup;
            formGroups(field_);
            RoadGroupItem& bunch = field_.groups[1];
            bunch.TimeFromFirst = gap;
            bunch.ZoneMult = 2;
            setSpeeds(field_);
            return bunch.ExtraSpeed / (isPulled ? bunch.BaseSpeed : bunch.BaseSpeed - bunch.ExtraSpeed);
        }
    };
    const auto gain = [this](bool isPulled, int gap) {
        SeededRandom chance(3);
        Race race(stage, *course, chance);
        race.start();
        return race.gain(isPulled, gap);
    };
    EXPECT_NEAR(gain(true, 700), gain(false, 700) / 2, 0.001);
    EXPECT_NEAR(gain(true, 500), gain(false, 500), 0.001);
    EXPECT_EQ(gain(false, 600), gain(false, 300)) << "just between two rows";
    EXPECT_GT(gain(false, 599), gain(false, 600));
    EXPECT_GT(gain(false, 601), gain(false, 599));
}

/// The race would stop for nothing.
TEST_F(CalmRaceTest, NobodyIsAskedAboutAPointThatThoseAheadWillTake) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        bool asksBehind(int breakaway) {
            for (RoadRiderItem* rider : field_.order) {
                const bool isAway = !rider->isPlayer && breakaway-- > 0;
                ContestRider& own = field_.of(*rider);
                own.Position = own.OldPosition = field_.lineOf(0) - (isAway ? 500.F : 950.F);
            }
            tick();
            return pointState() == Choosing;
        }
    };
    const auto asksBehind = [this](int breakaway) {
        SeededRandom chance(3);
        Race race(stage, *course, chance);
        race.start();
        return race.asksBehind(breakaway);
    };
    EXPECT_TRUE(asksBehind(14));
    EXPECT_FALSE(asksBehind(15));
}

/// Who went with a break by himself would wear himself out unnoticed.
TEST_F(CalmRaceTest, AfterABreakThatFailedThePlayersRiderPullsNoBunch) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        bool pullsAfterBreak(bool isAway) {
            RoadRiderItem& rider = *std::ranges::find(riders(), true, &RoadRiderItem::isPlayer);
            if (isAway) field_.of(rider).Position += 1000;
            formGroups(field_);
            rider.currentOrder = RoadOrder::escaping;
            field_.attacks.push_back({.group = 1, .riders = {&rider}, .ticksToAnswer = 0, .ticksLeft = 0});
            rideAttacks(field_);
            return isPulling(rider);
        }
    };
    int pulls = 0;
    for (int seed = 0; seed < 10; ++seed) {
        SeededRandom chance(seed);
        EXPECT_FALSE(Race(stage, *course, chance).pullsAfterBreak(false));
        pulls += Race(stage, *course, chance).pullsAfterBreak(true);
    }
    EXPECT_GT(pulls, 4);
}

/// He was told to go with every attack, not only with the next one.
TYPED_TEST(ContestRaceTest, WhoIsCaughtAfterAnAttackGoesWithTheNextOneIfHeWasTold) {
    struct Race : TypeParam {
        using TypeParam::TypeParam;
        int orderOnceCaught(int before) {
            ContestField& race = this->field_;
            RoadRiderItem &rider = *std::ranges::find(this->riders(), true, &RoadRiderItem::isPlayer),
                          &attacker = *race.order.back();
            rider.currentOrder = before;
            attacker.currentOrder = RoadOrder::announceAttack;
            race.attacks = {{.riders = {&attacker, &rider}, .attacker = &attacker, .ticksToAnswer = 1}};
            rideAttacks(race);
            race.of(rider).Position += 1000;
            formGroups(race);
            for (int tick = 0; tick < 20 && !race.attacks.empty(); ++tick) rideAttacks(race);
            race.of(rider).Position -= 1000;
            formGroups(race);
            takeOrders(race);
            return rider.currentOrder;
        }
    };
    for (int seed = 0; seed < 10; ++seed) {
        for (const auto& [before, after] : {std::pair(RoadOrder::escapes, RoadOrder::escapes),
                                            {RoadOrder::willAnswer, RoadOrder::rideInGroup}}) {
            SeededRandom chance(seed);
            EXPECT_EQ(Race(this->stage, *this->course, chance).orderOnceCaught(before), after) << seed;
        }
    }
}

TYPED_TEST(ContestRaceTest, AnAttackCanBeAnsweredForFiftySeconds) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.BotsOnOff();
    std::vector<RoadRiderItem*> own;
    for (RoadRiderItem& rider : race.riders()) {
        if (rider.isPlayer) own.push_back(&rider);
    }
    QList<int> told;
    race.onMessage = [&](const RoadMessage& message) { told.append(message.riderCode); };
    race.start();
    race.ActivateEscapes(*own[3]);
    race.run(100);
    race.Attack(*own[0]);
    ASSERT_TRUE(race.attackCall());
    EXPECT_TRUE(own[1]->ActionChance);
    race.Answer(*own[1]);
    race.run(60);
    EXPECT_EQ(told, (QList{own[0]->riderID, own[1]->riderID, own[3]->riderID}));
    EXPECT_FALSE(race.attackCall());
    EXPECT_EQ(race.attacksInProgress(), 1);
    EXPECT_FALSE(own[2]->ActionChance);
    EXPECT_EQ(race.deedOf(*own[0]).kind, RoadDeed::attacks);
    EXPECT_EQ(race.deedOf(*own[1]).kind, RoadDeed::answers);
    EXPECT_EQ(race.deedOf(*own[2]).kind, RoadDeed::rides);
    race.run(120);
    EXPECT_EQ(race.attacksInProgress(), 0);
    EXPECT_EQ(own[0]->currentGroup, 1);
    EXPECT_EQ(own[2]->currentGroup, 2);
}

/// They would end the attack, with all that it has cost.
TYPED_TEST(ContestRaceTest, WhoAttacksTakesNoOtherOrder) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.BotsOnOff();
    std::vector<RoadRiderItem*> own;
    for (RoadRiderItem& rider : race.riders()) {
        if (rider.isPlayer) own.push_back(&rider);
    }
    race.start();
    race.ActivateEscapes(*own[1]);
    race.run(100);
    race.Attack(*own[0]);
    race.run(60);
    for (const int number : {0, 1}) {
        RoadRiderItem& rider = *own[number];
        const RoadDeed::Kind deed = race.deedOf(rider).kind;
        EXPECT_TRUE(isAttack(race.deedOf(rider)));
        for (const RoadOffer& offer : race.offersTo(rider)) {
            EXPECT_NE(offer.lock, "") << qPrintable(offer.operation);
            if (offer.operation == "Escapes") {
                EXPECT_EQ(offer.isActive, number == 1) << "he is with a break";
            }
        }
        race.AbOrder(rider);
        race.ActivateEscapes(rider);
        race.run(10);
        EXPECT_EQ(race.deedOf(rider).kind, deed);
    }
}

TYPED_TEST(ContestRaceTest, AnAttackCostsHalfOfWhatCanBeSaved) {
    SeededRandom chance(3);
    TypeParam race(this->stage, *this->course, chance);
    race.BotsOnOff();
    race.start();
    race.run(100);
    RoadRiderItem& rider = *std::ranges::find(race.riders(), true, &RoadRiderItem::isPlayer);
    const float before = rider.Explosiveness;
    race.Attack(rider);
    race.run(60);
    ASSERT_EQ(race.deedOf(rider).kind, RoadDeed::attacks);
    EXPECT_NEAR(before - rider.Explosiveness, 50, 5) << "he recovers a little before";
}

TEST_F(CalmRaceTest, InTheLastKilometreNobodyTakesOrders) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        bool takesOrders(float toFinish) {
            RoadRiderItem& rider = *std::ranges::find(riders(), true, &RoadRiderItem::isPlayer);
            field_.of(rider).Position = static_cast<float>(field_.length()) - toFinish;
            formGroups(field_);
            return rider.ordersAllowed;
        }
    };
    SeededRandom chance(3);
    Race race(stage, *course, chance);
    race.start();
    EXPECT_TRUE(race.takesOrders(1001));
    EXPECT_FALSE(race.takesOrders(1000));
}

TEST_F(CalmRaceTest, WhoHasNothingLeftCanGiveSevenTenths) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        float effortOfSpentRider() {
            formGroups(field_);
            RoadRiderItem& rider = *field_.order[20];
            rider.currentOrder = RoadOrder::exhausted;
            field_.order[0]->currentOrder = RoadOrder::pull;
            field_.order[0]->orderedEffort = 1;
            formGroups(field_);
            setSpeeds(field_);
            return rider.currentEffort;
        }
    };
    SeededRandom chance(3);
    Race race(stage, *course, chance);
    race.start();
    EXPECT_FLOAT_EQ(race.effortOfSpentRider(), 0.7F);
}

TEST(ContestAbilities, ComeFromSkillsAndShape) {
    StatItem skills;
    for (float StatItem::*skill : {&StatItem::AltaMontana, &StatItem::MediaMontana, &StatItem::Resistencia,
                                   &StatItem::Recuperacion, &StatItem::Llano}) {
        skills.*skill = 70;
    }
    RoadRiderItem rider;
    setOlderAbilities(rider, {.skills = skills, .shape = 0.96F * 0.95F * 0.99F}, false);
    EXPECT_NEAR(rider.SpeedsMS[5], 0.6591 * 22 / 4, 0.001);
    EXPECT_NEAR(rider.SpeedsMS[6], 0.5951 * 13 / 4, 0.001);
}

TEST_F(CalmRaceTest, NobodyAttacksInTheLastFiveKilometres) {
    struct Race : CalmRoadRace {
        using CalmRoadRace::CalmRoadRace;
        bool allowsAttack(float toFinish) {
            RoadRiderItem& rider = riders().front();
            field_.of(rider).Position = static_cast<float>(field_.length()) - toFinish;
            return mayAttack(field_, rider);
        }
    };
    SeededRandom chance(3);
    Race race(stage, *course, chance);
    race.start();
    EXPECT_TRUE(race.allowsAttack(5001));
    EXPECT_FALSE(race.allowsAttack(5000));
}

}  // namespace
