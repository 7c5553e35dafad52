#include "road_case.h"
#include "road_feed.h"
#include "road_orders.h"
#include "road_point_page.h"

namespace {

/// What a rider can be told now: "Pull FallBack".
QString openTo(const RoadRiderItem& rider) {
    QStringList operations;
    for (const RoadOffer& offer : offersTo(rider)) {
        if (offer.lock.isEmpty()) operations.append(offer.operation);
    }
    return operations.join(' ');
}

TEST(RoadOffers, FollowWhatTheRiderDoes) {
    constexpr int domestique = 3, leadOut = 5;
    RoadRiderItem fresh, mate;
    fresh.roleTarget = &mate;
    fresh.Condition = 80;
    fresh.currentGroup = 2;
    fresh.Role = domestique;
    const auto with = [&](const std::function<void(RoadRiderItem&)>& change) {
        RoadRiderItem rider = fresh;
        change(rider);
        return openTo(rider);
    };
    EXPECT_EQ(openTo(fresh), "Pull PullAndMantain AttackOrder FallBack CoverLeader");
    EXPECT_EQ(with([](auto& rider) { rider.currentGroup = 1; }), "Pull AttackOrder FallBack CoverLeader")
        << "the head of the race has no gap to hold";
    EXPECT_EQ(with([](auto& rider) { rider.Condition = 0; }), "Pull PullAndMantain FallBack CoverLeader");
    EXPECT_EQ(with([](auto& rider) { rider.ActionChance = true; }),
              "Pull PullAndMantain AttackOrder TryFastAnswer FallBack CoverLeader");
    EXPECT_EQ(with([](auto& rider) {
                  rider.Role = leadOut;
                  rider.targeting = true;
              }),
              "CoverSprinter")
        << "who covers somebody can only stop it";
    EXPECT_EQ(with([](auto& rider) { rider.currentOrder = RoadOrder::exhausted; }), "");
    EXPECT_EQ(with([](auto& rider) { rider.roleTarget = nullptr; }),
              "Pull PullAndMantain AttackOrder FallBack")
        << "a team without a leader has nobody to cover";

    const auto inLastKm = [](RoadRiderItem& rider) {
        rider.ordersAllowed = false;
        rider.lastKM = rider.inSprintZone = true;
    };
    EXPECT_EQ(with(inLastKm), "AttackOrder") << "the sprint";
    EXPECT_EQ(with([&](auto& rider) {
                  inLastKm(rider);
                  rider.sprinting = true;
              }),
              "");
}

TEST(RoadOffers, LightOnlyTheSprintOfWhoSprints) {
    RoadRiderItem rider;
    rider.currentOrder = RoadOrder::pull;
    const auto lit = [&] {
        QStringList operations;
        for (const RoadOffer& offer : offersTo(rider)) {
            if (offer.isActive) operations.append(offer.operation);
        }
        return operations.join(' ');
    };
    EXPECT_EQ(lit(), "Pull");
    rider.inSprintZone = rider.sprinting = true;
    EXPECT_EQ(lit(), "AttackOrder") << "his last order is over";
}

/// His group's head has crossed the line; he still climbs.
TEST(RoadDeeds, WhoStillComesInHasNotFinished) {
    RoadRiderItem rider;
    rider.currentOrder = RoadOrder::rollingIn;
    EXPECT_STREQ(deedOf(rider).word, "txtLastKm");
    rider.finishing = true;
    EXPECT_STREQ(deedOf(rider).word, "txtDeedFinished");
}

QString shown(RoadFeed& feed) {
    QStringList riders;
    for (const RoadFeedLine& line : feed.rows()->list()) riders.append(line.rider);
    return riders.join(' ');
}

TEST(RoadFeed, KeepsThreeMessagesForAMoment) {
    RoadFeed feed;
    feed.SendMsg({.rider = "A"});
    feed.countDown();
    for (const char* rider : {"B", "C", "D"}) feed.SendMsg({.rider = rider});
    EXPECT_EQ(shown(feed), "B C D") << "the fourth takes the place of the first";
    for (int tick = 0; tick < 3; ++tick) feed.countDown();
    feed.SendMsg({.rider = "E"});
    EXPECT_EQ(shown(feed), "C D E");
    for (int tick = 0; tick < 3; ++tick) feed.countDown();
    EXPECT_EQ(shown(feed), "E");
    for (int tick = 0; tick < 3; ++tick) feed.countDown();
    EXPECT_EQ(shown(feed), "");
}

TEST(RoadPoints, AFinishOnASummitHasASecondPage) {
    for (const auto& [finish, pages, climbPoints] : {std::tuple(2, 1, 0), {28, 2, 25}, {26, 2, 2}}) {
        SCOPED_TRACE(finish);
        SeededRandom chance(7);
        RoadStage stage = plainStage(3);
        stage.stageData.last().Type = finish;
        const Course course(stage.stageData, chance);
        LiveRoadRace race(std::move(stage), course, chance);
        EXPECT_EQ(pointPages(race), pages);
        EXPECT_EQ(placesAt(race, 0).value(0).points, 30);
        EXPECT_EQ(placesAt(race, 1).value(0).points, climbPoints);
        for (int page = 0; page < pages; ++page) {
            const QList<RoadPointPlace> listed = listedPlaces(race, page);
            ASSERT_EQ(listed.size(), 15) << "also those without points";
            EXPECT_EQ(listed.first().points, placesAt(race, page).first().points);
            EXPECT_EQ(listed.last().points, page == 0 ? 2 : 0);
        }
    }
}

}  // namespace
