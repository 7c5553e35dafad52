#include "bot_rules.h"
#include "bot_teams.h"
#include "log.h"
#include "random.h"

#include <gtest/gtest.h>

namespace {

/// Teams of one rider for each of the specialities, the better the lower the team's number.
BotStage stageWith(int teams, std::initializer_list<int> specialities, int tipo, int profile) {
    BotStage stage{.length = 150, .race = {.Categoria = 1, .Tipo = tipo}, .profile = profile};
    int code = 0;
    for (int team = 1; team <= teams; ++team) {
        for (const int speciality : specialities) {
            stage.riders.append(
                {.Codigo = ++code, .Equipo = team, .Media = 90 - team, .Especialidad = speciality});
        }
    }
    return stage;
}

/// Chances always pass; what else is drawn is the lowest.
BotPlans plan(const BotStage& stage, int quota) {
    const LogCapture quiet;
    ScriptedRandom chance({static_cast<double>(quota)});
    return planBotTeams(stage, chance);
}

int ordersOf(const BotPlans& plans, int team, int kmEnd) {
    return static_cast<int>(std::ranges::count_if(plans.orders, [&](const AccionItem& order) {
        return order.CodigoEquipo == team && order.Orden == TimedOrder::hold && order.KmFin == kmEnd;
    }));
}

TEST(BotTactics, FollowTheKindOfTheRace) {
    using enum Bots::Race;
    const struct {
        int tipo, profile;
        Bots::Race race;
    } cases[] = {{3, 1, oneDayRoad}, {3, 4, oneDayRoad},     {3, 2, oneDayOther}, {3, 3, oneDayOther},
                 {1, 4, stageRoad},  {2, 2, stageMountains}, {2, 5, stageOther}};
    for (const auto& [tipo, profile, race] : cases)
        EXPECT_EQ(Bots::raceOf(tipo, profile), race) << tipo << profile;
    const std::size_t rules[] = {23, 23, 20, 20, 17};
    for (int race = 1; race <= 5; ++race) {
        EXPECT_EQ(Bots::rulesOf(static_cast<Bots::Race>(race)).size(), rules[race - 1]);
    }
}

// With a quota of two, three riders who are told to hold at once use it up; a rule that counts its uses
// serves a second team.
TEST(BotTactics, SomeRulesCountTheirOrdersOthersTheirUses) {
    const BotPlans plans = plan(stageWith(3, {7, 7, 7, 9}, 3, 2), 2);
    const int halfway = 67, far = 94;  // km: nine tenths of the marks at 50 and 70 %
    EXPECT_EQ(ordersOf(plans, 1, halfway), 3);
    EXPECT_EQ(ordersOf(plans, 2, halfway), 0);
    EXPECT_EQ(ordersOf(plans, 1, far), 3);
    EXPECT_EQ(ordersOf(plans, 2, far), 3);
    EXPECT_EQ(ordersOf(plans, 3, far), 0);
}

TEST(BotTactics, AttacksHaveFewerAttemptsFromWindowToWindow) {
    const LogCapture quiet;
    // The quota, 16 chances that fail and the two kilometres of a rule that the favourite insists on; then an
    // attack
    std::vector<double> draws = {1};
    draws.insert(draws.end(), 18, 100);
    draws.insert(draws.end(), {0, 3, 100, 100, 100});
    ScriptedRandom chance(draws);
    const BotPlans plans = planBotTeams(stageWith(1, {3}, 1, 4), chance);
    ASSERT_EQ(plans.orders.size(), 4);
    const struct {
        int code, from, to;
        const char* parameter;
    } wanted[] = {{TimedOrder::attack, 0, 49, "2!0"},
                  {TimedOrder::end, 49, 49, "0"},
                  {TimedOrder::attack, 49, 98, "1!0"},
                  {TimedOrder::end, 98, 98, "0"}};
    for (std::size_t i = 0; i < plans.orders.size(); ++i) {
        EXPECT_EQ(plans.orders[i].Orden, wanted[i].code);
        EXPECT_EQ(plans.orders[i].KmInicio, wanted[i].from);
        EXPECT_EQ(plans.orders[i].KmFin, wanted[i].to);
        EXPECT_EQ(plans.orders[i].ParametroOrden, wanted[i].parameter);
    }
}

// In the mountains, teams without a leader work as well; elsewhere only those of the favourites do.
TEST(BotTactics, WhoHasNoLeaderWorksInTheMountains) {
    for (const auto& [profile, orders] : {std::pair{2, 3}, {3, 0}}) {
        const BotPlans plans = plan(stageWith(1, {7, 7, 7}, 1, profile), 1);
        EXPECT_EQ(ordersOf(plans, 1, 67), profile == 2 ? 3 : orders) << profile;
    }
}

TEST(BotTactics, UsersTeamsAreLeftAlone) {
    BotStage stage = stageWith(3, {1, 3, 5, 7, 9}, 3, 4);
    for (CyclistData& rider : stage.riders) rider.Equipo += 100;
    const BotPlans plans = plan(stage, 1);
    EXPECT_TRUE(plans.orders.empty());
    EXPECT_TRUE(plans.strategies.empty());
}

TEST(BotTactics, RolesGoToTheBestOfTheirKind) {
    const BotPlans plans = plan(stageWith(1, {7, 6, 5, 6}, 3, 4), 1);
    ASSERT_EQ(plans.strategies.size(), 1);
    const EstrategiaItem& roles = plans.strategies[0];
    EXPECT_EQ(roles.DisputarEtapa, 2);
    EXPECT_EQ(roles.PuntosReg, 2);
    EXPECT_EQ(roles.LanzarSprint1, 2);
    EXPECT_EQ(roles.LanzarSprint2, 4);
    EXPECT_EQ(roles.LanzarSprint3, -1);
    EXPECT_EQ(roles.PuntosMontana, -1);
}

}  // namespace
