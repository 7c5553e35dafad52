#include "online_case.h"

namespace {

class AttackCase : public OnlineCase {
protected:
    bool attack(int code, int team) { return CyclistAvailableToEscape(race, code, team, false, false); }
    /// As the host does it, with ticks of the race's present speed.
    void run(int seconds) {
        for (int second = 0; second < seconds; ++second) {
            clock.CalculateRemoteTime();
            clock.tick([&] { return race.attack ? 1 : 20; },
                       [&](int step) {
                           CalculateAttack(race);
                           tick(step);
                       });
        }
    }
    void start(int speed = 20) {
        clock.changeServerSpeed(speed);
        formGroups(race);
        setSpeeds(race);
    }
};

TEST_F(AttackCase, WhoAttacksGetsAwayAndRidesOnAlone) {
    CyclistStatus& attacker = add(101, 10'000);
    CyclistStatus& answers = add(102, 10'000);
    const CyclistStatus& stays = add(103, 10'000);
    for (int code = 1; code <= 5; ++code) add(code, 10'000);
    start(1);
    ASSERT_TRUE(attack(101, 101));
    EXPECT_EQ(users[0].UsedTokens, 9);
    EXPECT_TRUE(CyclistAvailableToAnswer(answers));
    EXPECT_FALSE(attack(1, 1)) << "one attack waits for the other";
    run(19);
    EXPECT_EQ(attacker.OrderStatus, OnlineOrder::attackAway);
    EXPECT_NEAR(attacker.Explosividad, 50, 1);
    EXPECT_EQ(attacker.Group, 1);
    EXPECT_EQ(stays.Group, 2);
    run(1);
    EXPECT_EQ(attacker.OrderStatus, OnlineOrder::pull);
    EXPECT_FLOAT_EQ(attacker.EsfuerzoTirar, 0.9F);
    EXPECT_EQ(stays.OrderStatus, OnlineOrder::inGroup);
    clock.changeServerSpeed(20);
    run(10);
    EXPECT_GT(attacker.Position, stays.Position + 300);
}

// With ten users who have ten attacks each, every second counts a hundred times.
TEST_F(AttackCase, AnAttackHoldsTheRaceUpOnlyWhileItCanBeAnswered) {
    const CyclistStatus& attacker = add(101, 10'000);
    for (int code = 1; code <= 5; ++code) add(code, 10'000);
    start();
    ASSERT_TRUE(attack(101, 101));
    EXPECT_EQ(clock.raceCurrentSpeed, 1);
    run(4);
    EXPECT_EQ(race.time, 4);
    EXPECT_EQ(attacker.OrderStatus, OnlineOrder::attack);
    run(1);
    EXPECT_EQ(race.time, 24) << "the rest of the attack goes by as fast as the race";
    EXPECT_FALSE(race.attack);
    EXPECT_EQ(attacker.OrderStatus, OnlineOrder::pull);
}

TEST_F(AttackCase, NobodyHoldsUpTheResultWithAttacks) {
    add(101, 10'000);
    add(1, 10'000);
    start(lastSpeed);
    ASSERT_TRUE(attack(101, 101));
    EXPECT_EQ(clock.raceCurrentSpeed, lastSpeed);
    run(1);
    EXPECT_FALSE(race.attack);
}

// Otherwise he pulls the bunch, by himself, until he has no strength left.
TEST_F(AttackCase, WhoHasAttackedRestsOnceHeIsCaught) {
    CyclistStatus& attacker = add(101, 10'000);
    for (int code = 1; code <= 5; ++code) add(code, 10'000);
    start();
    for (const bool pullsAgain : {false, true}) {
        attacker.Explosividad = 100;
        ASSERT_TRUE(attack(101, 101));
        run(6);
        ASSERT_EQ(attacker.OrderStatus, OnlineOrder::pull);
        if (pullsAgain) CyclistAvailableToTirar(attacker, 80);
        attacker.Position = race.riders[1].Position;
        tick(1);
        EXPECT_EQ(attacker.OrderStatus, pullsAgain ? OnlineOrder::pull : OnlineOrder::inGroup);
    }
}

// Far behind them there may be more riders.
TEST_F(AttackCase, WhoHasAttackedRestsOnceMostOfHisGroupAreWithHimAgain) {
    const CyclistStatus& attacker = add(101, 10'000);
    for (int code = 1; code <= 5; ++code) add(code, 10'000);
    for (int code = 6; code <= 15; ++code) add(code, 5000);
    start();
    ASSERT_TRUE(attack(101, 101));
    run(6);
    for (int caughtBy = 0; caughtBy <= 3; ++caughtBy) {
        if (caughtBy > 0) race.riders[caughtBy].Position = attacker.Position;
        tick(1);
        EXPECT_EQ(attacker.OrderStatus, caughtBy < 3 ? OnlineOrder::pull : OnlineOrder::inGroup) << caughtBy;
    }
}

TEST_F(AttackCase, WhoWantsToJoinBreaksStillDoesWhenOneHasGoneWithoutHim) {
    add(101, 10'000);
    CyclistStatus& dropped = add(1, 10'000);
    dropped.OrderStatus = OnlineOrder::joinBreaks;
    add(2, 10'000);
    start();
    ASSERT_TRUE(attack(101, 101));
    run(2);
    dropped.Position -= 500;
    run(10);
    EXPECT_EQ(dropped.OrderStatus, OnlineOrder::joinBreaks);
}

TEST_F(AttackCase, SpeedsComeFromAbilityAndExplosiveness) {
    for (PuntoEtapaItem& point : race.raceData) point.Pendiente = 8;
    CyclistStatus& attacker = add(101, 10'000);
    attacker.MultAtributos.fill(90);
    CyclistStatus& answers = add(102, 10'000);
    answers.ExplosividadAtributo = 60;
    answers.ColocAmbicion = 100;
    start(1);
    ASSERT_TRUE(attack(101, 101));
    CyclistAvailableToAnswer(answers);
    run(6);
    EXPECT_FLOAT_EQ(attacker.Speed, 6.15F);
    EXPECT_FLOAT_EQ(answers.Speed, 5.5F) << "he would need 5.535 to stay with him";
}

TEST_F(AttackCase, ARefusedAttackChangesNothing) {
    add(101, 10'000).Explosividad = 49.9F;
    const CyclistStatus& mate = add(102, 10'000);
    add(1, 10'000);
    start();
    EXPECT_FALSE(attack(101, 101)) << "not explosive enough";
    users[0].UsedTokens = 0;
    EXPECT_FALSE(attack(102, 101)) << "no attacks left";
    EXPECT_FALSE(attack(102, 103)) << "no such user";
    EXPECT_EQ(clock.raceCurrentSpeed, 20) << "nobody may slow the race down for nothing";
    EXPECT_EQ(mate.OrderStatus, OnlineOrder::inGroup);
    EXPECT_TRUE(attack(1, 1)) << "computer teams pay nothing";
}

TEST_F(AttackCase, TimedAttacksHappenOneAfterTheOther) {
    for (const int code : {1, 2}) {
        add(code, 10'000).acciones = {{.KmInicio = 0, .KmFin = 40, .Orden = TimedOrder::attack}};
    }
    for (int code = 3; code <= 9; ++code) add(code, 10'000);
    start();
    tick(1);
    EXPECT_EQ(race.riders[0].acciones.size() + race.riders[1].acciones.size(), 1);
    run(60);
    EXPECT_EQ(race.riders[0].acciones.size() + race.riders[1].acciones.size(), 0);
}

// In the last kilometres everybody attacks or pulls, but for those who can't.
TEST_F(AttackCase, NobodyIsRaisedFromTheGroundByAnAttack) {
    add(101, 50'000);
    add(1, 50'000).OrderStatus = OnlineOrder::fallen;
    CyclistStatus& spent = add(2, 50'000);
    spent.OrderStatus = OnlineOrder::exhausted;
    spent.Condicion = 0;
    add(3, 0).OrderStatus = OnlineOrder::abandoned;
    add(4, 63'000).OrderStatus = OnlineOrder::second;
    race.finishedGroups.emplace_back();
    race.riders[1].segundosCaida = 1000;
    start();
    ASSERT_TRUE(attack(101, 101));
    run(25);
    EXPECT_EQ(race.riders[1].OrderStatus, OnlineOrder::fallen);
    EXPECT_EQ(race.riders[2].OrderStatus, OnlineOrder::exhausted);
    EXPECT_EQ(race.riders[3].OrderStatus, OnlineOrder::abandoned);
    EXPECT_EQ(race.riders[4].OrderStatus, OnlineOrder::second);
}

TEST_F(AttackCase, APlannedAttackCountsItsAttempts) {
    CyclistStatus& rider = add(101, 10'000);
    add(1, 10'000);
    rider.acciones = {{.KmInicio = 5, .KmFin = 20, .Orden = TimedOrder::attack, .ParametroOrden = "2!1"}};
    start();
    ASSERT_TRUE(CyclistAvailableToEscape(race, 101, 101, true, true));
    EXPECT_EQ(rider.acciones.at(0).ParametroOrden, "1!1");
    EXPECT_FALSE(race.attack->tirarDespues);
    race.attack.reset();
    rider.OrderStatus = OnlineOrder::inGroup;
    ASSERT_TRUE(CyclistAvailableToEscape(race, 101, 101, true, true));
    EXPECT_TRUE(race.attack->tirarDespues) << "it was the last one";
    EXPECT_TRUE(rider.acciones.empty());
}

}  // namespace
