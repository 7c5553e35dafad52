#include "online_case.h"

namespace {

TEST_F(OnlineCase, PullersCloseTheGapsInTheirGroup) {
    const CyclistStatus& first = add(1, 1000);
    CyclistStatus& puller = add(2, 996);
    const CyclistStatus& third = add(3, 990);
    const CyclistStatus& last = add(4, 975);
    const CyclistStatus& dropped = add(5, 959.9F);
    puller.OrderStatus = OnlineOrder::pull;
    formGroups(race);
    EXPECT_EQ(codes(), (std::vector{2, 1, 3, 4, 5}));
    EXPECT_FLOAT_EQ(first.Position, 1000);
    EXPECT_FLOAT_EQ(puller.Position, 1000);
    EXPECT_FLOAT_EQ(third.Position, 996);
    EXPECT_FLOAT_EQ(last.Position, 981);
    EXPECT_FLOAT_EQ(dropped.Position, 959.9F) << "more than 15 m behind: another group";
    ASSERT_EQ(race.groupData.size(), 2);
    EXPECT_EQ(race.groupData[0].NumeroCiclistas, 4);
}

TEST_F(OnlineCase, TheAblestLeadsAGroupThatNobodyPulls) {
    add(1, 1000).MultAtributos.fill(60);
    CyclistStatus& exhausted = add(2, 998);
    exhausted.MultAtributos.fill(99);
    exhausted.OrderStatus = OnlineOrder::exhausted;
    add(3, 996);
    formGroups(race);
    setSpeeds(race);
    EXPECT_EQ(race.cyclistStatus.front()->Codigo, 3);
    EXPECT_FLOAT_EQ(race.groupData[0].Velocidad, 0.7F * 0.8F * 14);
    EXPECT_FALSE(race.riders[0].Descuelgue) << "0.7 × 80 / 60 is less than he has";
}

// Otherwise a bunch follows a weak rider who is ahead at his pace, for hours.
TEST_F(OnlineCase, NobodyWaitsForASlowPuller) {
    add(1, 3000).MultAtributos.fill(50);
    CyclistStatus& holds = add(2, 1000);
    holds.OrderStatus = OnlineOrder::hold;
    holds.tiempoTiro = 600;
    CyclistStatus& pulls = add(3, 1000);
    pulls.MultAtributos.fill(60);
    pulls.OrderStatus = OnlineOrder::pull;
    add(4, 1000).MultAtributos.fill(90);
    formGroups(race);
    setSpeeds(race);
    EXPECT_FLOAT_EQ(race.groupData[1].Velocidad, 0.7F * 0.9F * 14);
}

// Otherwise teams ride themselves empty on the first climbs, and half the field creeps home alone.
TEST_F(OnlineCase, WhoHoldsAGapKeepsEnoughForTheFinish) {
    CyclistStatus& ahead = add(1, 3000);
    ahead.OrderStatus = OnlineOrder::pull;
    ahead.EsfuerzoTirar = 1;
    CyclistStatus& holds = add(2, 1000);
    holds.OrderStatus = OnlineOrder::hold;
    holds.tiempoTiro = 0;
    const struct { float condition, effort; } cases[] = {{100, 1}, {50, 0.8F}, {20, 0.7F}};
    for (const auto& [condition, effort] : cases) {
        holds.Condicion = condition;
        formGroups(race);
        setSpeeds(race);
        EXPECT_FLOAT_EQ(holds.EsfuerzoTirar, effort) << condition;
    }
}

TEST_F(OnlineCase, ChasersRestOnceTheyHaveCaughtUpButAttackersPullOn) {
    const struct {
        float effort;
        bool pullsOn;
    } cases[] = {{0.89F, false}, {0.9F, true}, {0.99F, false}, {1, true}};
    for (const auto& [effort, pullsOn] : cases) {
        CyclistStatus& rider = add(1, 1000);
        rider.OrderStatus = OnlineOrder::pull;
        rider.EsfuerzoTirar = effort;
    }
    add(101, 1000);
    formGroups(race);
    lookWhomToChase(race, 0);
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        EXPECT_EQ(isPulling(race.riders[i]), cases[i].pullsOn) << cases[i].effort;
    }
}

TEST_F(OnlineCase, ThreeWhoTakeTurnsAreFaster) {
    for (int code = 1; code <= 3; ++code) add(code, 1000).OrderStatus = OnlineOrder::pull;
    add(4, 1000);
    formGroups(race);
    setSpeeds(race);
    const GroupItem& group = race.groupData[0];
    EXPECT_FLOAT_EQ(group.Velocidad, 0.7F * 0.8F * 14);
    EXPECT_FLOAT_EQ(group.VelExtra, group.Velocidad * 0.06F);
    EXPECT_NEAR(race.riders[0].Esfuerzo, 0.7F - 0.07F, 1e-5) << "a tenth less its third";
    EXPECT_NEAR(race.riders[3].Esfuerzo, 0.7F - 0.1F, 1e-5);
}

// Five have passed the sprint before; in the next group only the third wants the points.
TEST_F(OnlineCase, PointsGoToTheOneWhoWantsThem) {
    for (int code = 1; code <= 5; ++code) add(code, 3000);
    for (int code = 6; code <= 9; ++code) add(code, 2000);
    race.riders[7].DisputarRegularidad = true;
    formGroups(race);
    race.puntosEspeciales.append({.KM = 2, .TipoPunto = 3, .PasatakoZiklistak = 5});
    scoreSpecialPoints(race);
    std::vector<int> points;
    for (const CyclistStatus& rider : race.riders) points.push_back(rider.PuntosRegularidad);
    EXPECT_EQ(points, (std::vector{0, 0, 0, 0, 0, 5, 4, 10, 2}));
    EXPECT_EQ(race.puntosEspeciales.at(0).PasatakoZiklistak, 9);
}

// Else eight men who pull before each sprint win the points for their team.
TEST_F(OnlineCase, EachUserHasOneRiderInASprint) {
    for (int code = 1; code <= 3; ++code) add(code, 2000).DisputarRegularidad = true;
    for (int code = 101; code <= 104; ++code) add(code, 2000);
    constexpr float abilities[] = {80, 70, 60, 99, 78, 75, 70};
    for (std::size_t i = 0; i < race.riders.size(); ++i) race.riders[i].MultSprint = abilities[i];
    CyclistStatus& named = race.riders[3];
    named.DisputarRegularidad = true;
    const auto pointsWith = [&](std::initializer_list<int> pullers, float effort) {
        for (CyclistStatus& rider : race.riders) {
            rider.PuntosRegularidad = 0;
            rider.OrderStatus = OnlineOrder::inGroup;
            if (std::ranges::find(pullers, rider.Codigo) == pullers.end()) continue;
            rider.OrderStatus = OnlineOrder::pull;
            rider.EsfuerzoTirar = effort;
        }
        formGroups(race);
        race.puntosEspeciales = {{.KM = 2, .TipoPunto = 3}};
        scoreSpecialPoints(race);
        std::vector<int> points;
        for (const CyclistStatus& rider : race.riders) points.push_back(rider.PuntosRegularidad);
        return points;
    };
    EXPECT_EQ(pointsWith({}, 0), (std::vector{17, 15, 13, 20, 0, 0, 0})) << "the one of his plan";
    EXPECT_EQ(pointsWith({102, 103, 104}, 0.8F), (std::vector{20, 15, 13, 0, 17, 0, 0}))
        << "the best of those who pull, and nobody else of his team";
    EXPECT_EQ(pointsWith({102, 103, 104}, 1), (std::vector{17, 15, 13, 0, 20, 0, 0})) << "78 × 1 > 80 × 0.95";
}

// They took no orders any more, for the rest of the race.
TEST_F(OnlineCase, SpentRidersRecoverButNotAheadOfTheBunch) {
    const auto spend = [&](int code, float metres) -> CyclistStatus& {
        CyclistStatus& rider = add(code, metres);
        rider.OrderStatus = OnlineOrder::exhausted;
        rider.Condicion = 0;
        return rider;
    };
    const CyclistStatus& aheadOfAll = spend(1, 9000);
    const CyclistStatus& users = spend(101, 9000);
    for (int code = 2; code <= 5; ++code) add(code, 5000);
    const CyclistStatus& inBunch = spend(6, 5000);
    CyclistStatus& hurt = spend(7, 5000);
    hurt.OrderStatus = OnlineOrder::hurt;
    formGroups(race);
    setSpeeds(race);
    const float start = users.Position;
    while (users.Position < start + 4800) tick(10);
    EXPECT_EQ(users.OrderStatus, OnlineOrder::exhausted);
    EXPECT_NEAR(users.Condicion, 4.8, 0.1) << "a point for each km";
    for (int i = 0; i < 10; ++i) tick(10);
    EXPECT_EQ(users.OrderStatus, OnlineOrder::inGroup);
    EXPECT_FLOAT_EQ(users.EsfuerzoMaximo, 1);
    EXPECT_EQ(inBunch.OrderStatus, OnlineOrder::inGroup);
    EXPECT_EQ(aheadOfAll.OrderStatus, OnlineOrder::exhausted);
    EXPECT_EQ(hurt.OrderStatus, OnlineOrder::hurt) << "rest heals nobody";
}

// Ten seconds with a lower limit cost him the race.
TEST_F(OnlineCase, AHigherLimitBringsADroppedRiderBack) {
    const struct {
        const char* name;
        int gap;               // s
        float before, effort;  // his limit, and how hard he pulls then
        int limit;             // percent
    } cases[] = {{"dropped", 60, 0.7F, 0.9F, 100},
                 {"still held back", 60, 0.7F, 0.8F, 80},
                 {"lowered", 60, 1, 0, 70},
                 {"out of reach", 301, 0.7F, 0, 100}};
    for (const auto& [name, gap, before, effort, limit] : cases) {
        SCOPED_TRACE(name);
        race.riders.clear();
        race.cyclistStatus.clear();
        race.passingTimes = PassingTimes(121);
        for (int code = 1; code <= 4; ++code) add(code, 10'000);
        CyclistStatus& rider = add(101, 9000);
        rider.EsfuerzoMaximo = before;
        race.passingTimes.pass(9000, 1000);
        race.time = 1000 + gap;
        formGroups(race);
        EXPECT_TRUE(CyclistEsfuerzoMax(race, rider, limit));
        EXPECT_EQ(isPulling(rider), effort > 0);
        if (effort > 0) {
            EXPECT_FLOAT_EQ(rider.EsfuerzoTirar, effort);
        }
        rider.Position = 10'000;
        tick(1);
        EXPECT_FALSE(isPulling(rider)) << "he is back";
    }
}

// At a high speed, a whole tick of the last kilometres would be over before anybody sees them.
TEST_F(OnlineCase, TheLastKilometresSlowTheRaceDownAtOnce) {
    CyclistStatus& head = add(1, 50'400);
    clock.changeServerSpeed(40);
    formGroups(race);
    setSpeeds(race);
    head.Speed = 10;
    int steps = 0;
    clock.tick([] { return 20; },
               [&](int seconds) {
                   ++steps;
                   advance(race, seconds);
               });
    EXPECT_EQ(steps, 1);
    EXPECT_EQ(race.time, 5);
    EXPECT_FLOAT_EQ(head.Position, 50'450);
    EXPECT_EQ(clock.raceCurrentSpeed, 5);
}

TEST_F(OnlineCase, RidingCostsConditionByItsEffort) {
    const struct {
        float effort, condition, explosiveness;  // after 10 km
    } cases[] = {{0.5F, 50, 100}, {0.6F, 44, 100}, {0.7F, 40, 100}, {0.8F, 35, 90},
                 {0.9F, 30, 60},  {1, 25, 20},     {1.1F, 50, 40}};
    for (const auto& [effort, condition, explosiveness] : cases) {
        SCOPED_TRACE(effort);
        CyclistStatus rider;
        rider.Position = 10'000;
        rider.Condicion = 50;
        rider.Explosividad = 40;
        rider.MultFatiga = 2;
        rider.Esfuerzo = effort;
        actualizarExplosividad(rider);
        actualizarCondicion(rider);
        EXPECT_FLOAT_EQ(rider.Condicion, condition);
        EXPECT_FLOAT_EQ(rider.Explosividad, explosiveness);
    }
}

TEST_F(OnlineCase, RidersTakeOnlyOrdersThatSuitWhatTheyDo) {
    using namespace OnlineOrder;
    using Codes = std::vector<int>;
    const Codes riding = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14};
    const struct {
        const char* name;
        std::function<bool(CyclistStatus&)> order;
        Codes from;
        Code then;
    } orders[] = {
        {"cancel", CyclistCancel, {0, 1, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 14}, inGroup},
        {"pull", [](auto& it) { return CyclistAvailableToTirar(it, 80); }, {0, 6, 7, 8, 9}, pull},
        {"echelon", CyclistAvailableToAbanico, {0, 6, 7, 10, 13}, echelon},
        {"planned breaks", CyclistAvailableToEscapadas, {0, 6, 7, 8, 9, 13}, joinBreaks},
        {"breaks", CyclistEscapadas, riding, joinBreaks},
        {"answer", CyclistAvailableToAnswer, {3, 7, 9, 14}, answer},
        {"hold", [&](auto& it) { return CyclistAvailableToMantener(race, it); }, {0, 6, 7, 8, 9, 10}, hold},
    };
    add(1, 9000);
    CyclistStatus& rider = add(2, 1000);
    formGroups(race);
    race.groupData[1].TiempoGrupoLiderSecs = 95;
    for (const auto& [name, order, from, then] : orders) {
        SCOPED_TRACE(name);
        Codes taken;
        for (const int code :
             {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 100, 200, 203, 300, 400, 450, 500}) {
            rider.OrderStatus = static_cast<Code>(code);
            rider.Condicion = 50;
            if (order(rider)) taken.push_back(code);
            EXPECT_EQ(rider.OrderStatus, taken.empty() || taken.back() != code ? code : then) << code;
        }
        EXPECT_EQ(taken, from);
    }
    EXPECT_EQ(rider.tiempoTiro, 95) << "the gap that there was";
    EXPECT_FALSE(CyclistAvailableToMantener(race, race.riders[0])) << "at the head there is none";
    rider.OrderStatus = inGroup;
    rider.Condicion = 0;
    EXPECT_FALSE(CyclistEscapadas(rider));
    EXPECT_EQ(rider.OrderStatus, exhausted);
}

TEST_F(OnlineCase, AHoldWaitsUntilItsRiderIsBehindTheHead) {
    add(1, 5000);
    CyclistStatus& rider = add(2, 5000);
    rider.acciones = {{.KmInicio = 5, .KmFin = 40, .Orden = TimedOrder::hold, .ParametroOrden = "3"},
                      {.KmInicio = 40, .KmFin = 40, .Orden = TimedOrder::end}};
    formGroups(race);
    takeTimedOrders(race);
    EXPECT_EQ(rider.OrderStatus, OnlineOrder::inGroup);
    rider.Position = 4000;
    formGroups(race);
    takeTimedOrders(race);
    EXPECT_EQ(rider.OrderStatus, OnlineOrder::inGroup) << "before its first kilometre";
    race.riders[0].Position = 9000;
    rider.Position = 8000;
    formGroups(race);
    takeTimedOrders(race);
    EXPECT_EQ(rider.OrderStatus, OnlineOrder::hold);
    EXPECT_EQ(rider.tiempoTiro, 180);
    rider.Position = 40'100;
    takeTimedOrders(race);
    EXPECT_EQ(rider.OrderStatus, OnlineOrder::inGroup);
    EXPECT_TRUE(rider.acciones.empty());
}

TEST_F(OnlineCase, AFallBringsOthersDownWhoGetUpAgain) {
    CyclistStatus& faller = add(1, 5000);
    faller.acciones = {{.KmInicio = 5, .Orden = TimedOrder::crash}};
    faller.OrderStatus = OnlineOrder::answerAway;
    CyclistStatus& puller = add(2, 5000);
    puller.OrderStatus = OnlineOrder::pull;
    puller.acciones = {{.KmInicio = 40, .KmFin = 50, .Orden = TimedOrder::hold, .ParametroOrden = "3"}};
    add(3, 5000);
    formGroups(race);
    race.cyclistStatus = {&race.riders[0], &race.riders[1], &race.riders[2]};
    ScriptedRandom scripted({100, 1, 100, 30});  // nobody is hurt; one more falls, for 30 s
    OnlineField fall{clock, users, scripted};
    std::swap(fall.cyclistStatus, race.cyclistStatus);
    fall.groupData = race.groupData;
    fall.raceData = race.raceData;
    fall.passingTimes = race.passingTimes;
    takeTimedOrders(fall);
    EXPECT_EQ(faller.OrderStatus, OnlineOrder::fallen);
    EXPECT_EQ(puller.OrderStatus, OnlineOrder::fallen);
    EXPECT_EQ(race.riders[2].OrderStatus, OnlineOrder::inGroup);
    advance(fall, 20);
    EXPECT_EQ(puller.OrderStatus, OnlineOrder::fallen);
    advance(fall, 20);
    EXPECT_EQ(puller.OrderStatus, OnlineOrder::pull) << "as before";
    EXPECT_EQ(faller.OrderStatus, OnlineOrder::inGroup) << "the attack has gone on without him";
}

TEST_F(OnlineCase, GroupsSprintInSightOfTheLineAndStayTogether) {
    CyclistStatus& spent = add(1, 59'900);
    spent.OrderStatus = OnlineOrder::exhausted;
    const CyclistStatus& fast = add(2, 59'750);
    CyclistStatus& slow = add(3, 59'750);
    slow.MultAtributos.fill(50);
    const CyclistStatus& behind = add(4, 59'600);
    formGroups(race);
    setSpeeds(race);
    constexpr float kmh = 1 / 3.6F;
    EXPECT_GT(fast.Speed, 50 * kmh);
    EXPECT_EQ(slow.Speed, fast.Speed);
    EXPECT_LT(behind.Speed, 30 * kmh) << "too far away yet";
    EXPECT_LT(spent.Speed, 30 * kmh) << "he can't";
    EXPECT_GT(spent.Speed, 20 * kmh);
}

// Who wants the stage wins it, with the best helpers; the others come in behind them.
TEST_F(OnlineCase, AGroupArrivesTogetherAndSprints) {
    const float line = 60'000;
    for (int code = 1; code <= 5; ++code) {
        CyclistStatus& rider = add(code, line - 50);
        rider.Speed = 10;
        rider.MultSprint = 70;
    }
    race.riders[1].DisputarEtapa = race.riders[3].DisputarEtapa = true;
    race.riders[1].MultSprint = 72;
    race.riders[4].CodigoEquipo = 4;
    race.riders[4].LanzarSprint = true;
    race.riders[4].MultLanzador = 90;  // worth 4 × 40 / 50
    race.riders[0].MultSprint = 99;
    CyclistStatus& late = add(6, line - 300);
    late.Speed = 10;
    for (CyclistStatus& rider : race.riders) rider.TotalTime = 5000;
    formGroups(race);
    int winner = 0;
    race.onSpecialWinner = [&](int code, int) { winner = code; };
    advance(race, 5);
    EXPECT_EQ(winner, 4);
    std::vector<int> order;
    for (const CyclistStatus* rider : race.cyclistClas) order.push_back(rider->Codigo);
    EXPECT_EQ(order, (std::vector{4, 2, 1, 3, 5}));
    EXPECT_EQ(race.riders[3].OrderStatus, OnlineOrder::first);
    EXPECT_EQ(race.riders[0].OrderStatus, OnlineOrder::third);
    formGroups(race);
    advance(race, 30);
    ASSERT_EQ(race.cyclistClas.size(), 6);
    EXPECT_EQ(late.OrderStatus, OnlineOrder::finished);
    EXPECT_EQ(race.finishedGroups[1].TiempoGrupoLiderSecs, 35);
}

TEST_F(OnlineCase, ComputerTeamsChaseAUserWhoIsFarAhead) {
    const struct {
        const char* name;
        float km;  // to go
        int gap;   // s
        int chasers;
        float effort;
    } cases[] = {{"early, and not far", 150, 300, 0, 0.7F},
                 {"early and far", 150, 301, 2, 0.89F},
                 {"too far for what is left", 60, 73, 2, 0.99F},
                 {"near enough", 60, 72, 0, 0.7F},
                 {"in the last 20 km", 15, 5, 2, 0.99F}};
    for (const auto& [name, km, gap, chasers, effort] : cases) {
        SCOPED_TRACE(name);
        race.raceData.resize(401);  // 200 km
        race.passingTimes = PassingTimes(401);
        race.riders.clear();
        race.cyclistStatus.clear();
        const float metres = 200'000 - 1000 * km;
        add(101, metres);
        for (int code = 1; code <= 4; ++code) add(code, metres - 3000);
        race.passingTimes.pass(static_cast<int>(metres) - 3000, 2000);
        race.time = 2000 + gap;
        formGroups(race);
        lookWhomToChase(race, 2);
        EXPECT_EQ(std::ranges::count_if(race.riders, isPulling), chasers);
        EXPECT_FLOAT_EQ(race.riders[1].EsfuerzoTirar, effort);

        for (CyclistStatus& rider : race.riders) rider.Position = metres;
        formGroups(race);
        lookWhomToChase(race, 10);
        EXPECT_EQ(std::ranges::count_if(race.riders, isPulling), 0) << "he is caught";
    }
}

// Behind weak ones the bunch is no faster than a good rider alone, who then wins from 50 km out.
TEST_F(OnlineCase, TheAblestOfTheBunchChase) {
    race.raceData.resize(401);  // 200 km
    race.passingTimes = PassingTimes(401);
    add(101, 150'000);
    constexpr float abilities[] = {60, 80, 70, 90, 95};
    for (int code = 1; code <= 5; ++code) add(code, 147'000).MultAtributos.fill(abilities[code - 1]);
    race.riders[5].OrderStatus = OnlineOrder::exhausted;
    race.passingTimes.pass(147'000, 2000);
    race.time = 2200;
    formGroups(race);
    lookWhomToChase(race, 2);
    std::vector<int> chasers;
    for (const CyclistStatus& rider : race.riders) {
        if (isPulling(rider)) chasers.push_back(rider.Codigo);
    }
    EXPECT_EQ(chasers, (std::vector{2, 4}));
}

}  // namespace
