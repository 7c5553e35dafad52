/*
 * Runs whole stages second by second with PracticeLeague in place of a network, then checks the
 * order of arrival, the published texts, users' orders, the closing and the duration. The league
 * is one static object for the whole test program, so its list of requests and its count of
 * requests to lose pass from one test to the next; a test that depends on them sets them first.
 * The usual path is stage(), then makeRace(), then finish(). makeRunner() serves the tests that
 * call GetRaceCyclists() themselves, and the last two tests check speeds and skills without a
 * race.
 */
#include "contrarreloj_instance.h"
#include "log.h"
#include "practice_league.h"
#include "race_instance.h"
#include "random.h"
#include "runner_answers.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

/// Races with the league's real service, but without a network.
class WholeRaces : public testing::Test {
protected:
    static PracticeLeague& league() {
        static PracticeLeague league(PACKAGE_FOLDER, 1);
        return league;
    }
    static const PracticeStage& stage(bool isTrial) {
        const auto kind = std::ranges::find(stageKinds(), isTrial, &StageKind::isTrial);
        return league().stages(*kind).first();
    }
    // Stops at the result, which comes before the race is closed; a test that wants the closing
    // has to go on calling second().
    static void finish(LeagueRunner& race) {
        while (!race.hasResult()) race.second();
    }
    // A cast to a reference throws std::bad_cast for a time trial, so only races of road stages
    // may come here.
    static RaceInstance& road(const std::unique_ptr<LeagueRunner>& race) {
        return dynamic_cast<RaceInstance&>(*race);
    }
    // Cuts each request at its first question mark, so that "GetCyclists?Race=3" counts as
    // "GetCyclists" and the expected lists don't depend on parameters.
    static QStringList names(const QStringList& operations) {
        QStringList names;
        for (const QString& operation : operations) names.append(operation.section('?', 0, 0));
        return names;
    }

    LogCapture quiet;
    // GoogleTest makes a new fixture for each test, so each one starts from seed 7 again, whatever
    // ran before.
    SeededRandom chance{7};
};

TEST_F(WholeRaces, ListEverybodyOnceInTheOrderOfArrival) {
    for (const bool isTrial : {false, true}) {
        SCOPED_TRACE(isTrial);
        const auto race = league().makeRace(stage(isTrial), 4, chance);
        finish(*race);
        std::set<int> riders;
        double before = 0;
        const QList<QByteArray> published = race->raceString().split('!');
        for (const ClassifiedRider& rider : race->result()) {
            EXPECT_TRUE(riders.insert(rider.code).second) << rider.code << " is listed twice";
            // The size of the set after the insertion is the rider's place: the third rider gives
            // 3 and is compared with published record 2. Beyond the end of the list value() is
            // empty and reads as code 0.
            EXPECT_EQ(published.value(std::ssize(riders) - 1).split('-').first().toInt(), rider.code)
                << "players see another order";
            EXPECT_GE(rider.time, before) << "whoever doesn't finish comes last";
            // Capped, because riders who are out needn't be sorted among themselves: after one of
            // them any time from outOfTheRace on may follow, but no smaller one.
            before = std::min<double>(rider.time, outOfTheRace);
        }
        EXPECT_EQ(riders.size(), 22 * 8);
        const OnlineEndData end = race->endData();
        EXPECT_EQ(end.ClasString.count('!') + 1, 22 * 8);
        EXPECT_EQ(end.PlayerString.count('!') + 1, 22);
        EXPECT_EQ(end.PlayerString.split('!').first().split('-').size(), 4);
    }
}

// What players see is in this order, also when everybody is in.
TEST_F(WholeRaces, ShowTheRidersOfATimeTrialByTheirTimes) {
    const auto race = league().makeRace(stage(true), 4, chance);
    finish(*race);
    const auto& riders = dynamic_cast<ContrarrelojInstance&>(*race).cyclistStatus();
    EXPECT_TRUE(std::ranges::is_sorted(riders, {}, &ContrarrelojInstance::CyclistStatus::TotalTime));
}

TEST_F(WholeRaces, HaveOneRiderOfEachTeamForTheStageTheSprintsAndTheSummits) {
    for (const StageKind& kind : stageKinds()) {
        if (kind.isTrial()) continue;
        SCOPED_TRACE(kind.name);
        const auto race = league().makeRace(league().stages(kind).first(), 4, chance);
        std::map<int, int> stage, summits, sprints;  // riders by team
        for (const CyclistStatus& rider : road(race).field().riders) {
            // Riders without the task add 0, which still makes an entry for their team; a team
            // that names nobody therefore shows up with 0 and fails instead of being passed over.
            stage[rider.CodigoEquipo] += rider.DisputarEtapa;
            summits[rider.CodigoEquipo] += rider.DisputarMontana;
            sprints[rider.CodigoEquipo] += rider.DisputarRegularidad;
        }
        for (const auto& [team, riders] : stage) {
            EXPECT_EQ(riders, 1) << "team " << team;
            EXPECT_EQ(summits[team], 1) << "team " << team;
            EXPECT_GE(sprints[team], 1) << "team " << team << "; its own plan may name another one";
        }
    }
}

TEST_F(WholeRaces, PostTheirResultAndCloseTheRaceLater) {
    const auto race = league().makeRace(stage(false), 4, chance);
    league().asked.clear();
    // The first two posts get lost and the third arrives, hence InsertarClasificacion three times
    // below; the other requests are expected once each.
    league().lost = 2;  // of three attempts
    finish(*race);
    int seconds = 0;
    while (!race->closed() && seconds < 2000) {
        race->second();
        ++seconds;
    }
    EXPECT_EQ(names(league().asked),
              QStringList({"InsertarClasificacion", "InsertarClasificacion", "InsertarClasificacion",
                           "CalculoMejoras", "BloqueoCiclistasCarrera", "CerrarCarrera", "CalculoHitos",
                           "MeteMorralla", "CerrarCarreraTotal"}));
    EXPECT_EQ(race->currentRaceStatus(), "OVER");
    // Together the two limits let the race close from 460 to 779 seconds after its result, so a
    // loop that gave up at 2000 fails here.
    EXPECT_GE(seconds, 60 + 400);
    EXPECT_LE(seconds, 359 + 400 + 20);
    const auto posted = league().league().tables.rows("SELECT Clasificacion FROM Races");
    EXPECT_EQ(posted.at(0).text(0).section('-', 0, 0).toInt(), race->result().front().code);
}

TEST_F(WholeRaces, CanBeLoadedAgainIfTheServiceWasAway) {
    const auto race = league().makeRunner(stage(false), 4, chance);
    league().lost = 3;
    race->GetRaceCyclists();
    // Starting after a failed load must change nothing: the race keeps waiting and can be loaded
    // again.
    race->StartRace();
    EXPECT_TRUE(race->failed());
    EXPECT_EQ(race->status(), LeagueRunner::waiting);
    EXPECT_EQ(race->currentRaceStatus(), "-1");
    league().lost = 0;
    league().asked.clear();
    race->GetRaceCyclists();
    EXPECT_TRUE(race->loaded());
    EXPECT_EQ(
        names(league().asked),
        QStringList({"GetCyclists", "BloqueoCiclistasCarrera", "ObtenerInformacionCarreraCompleta",
                     "GetRaceInfo", "ObtenerMultiplicadorGeneralEquipos", "CargarClasificacionCarreraActual",
                     "ObtenerTodasEstrategiasDeCarrera", "AccionesCarreraEquipos"}));
    EXPECT_THROW(RaceInstance("1-7-45", {}, chance), std::exception);
}

TEST_F(WholeRaces, ObeyUsersForTheirOwnRidersOnly) {
    const auto runner = league().makeRace(stage(false), 2, chance);
    RaceInstance& race = road(runner);
    const int own = league().ridersOfFirstUser().first();
    const auto other = std::ranges::find(race.field().riders, 102, &CyclistStatus::CodigoEquipo)->Codigo;
    using enum UserOrder::Command;
    EXPECT_TRUE(race.order({.command = pull, .team = 101, .rider = own, .effort = 80}));
    EXPECT_FALSE(race.order({.command = pull, .team = 101, .rider = own, .effort = 1000}));
    EXPECT_FALSE(race.order({.command = pull, .team = 101, .rider = other, .effort = 80}));
    EXPECT_FALSE(race.order({.command = attack, .team = 1, .rider = race.field().riders.front().Codigo}))
        << "nobody commands a computer team";
    EXPECT_FALSE(race.order({.command = cancel, .team = 101, .rider = 999'999}));
    EXPECT_EQ(race.journal().size(), 1) << "what was refused doesn't fill the host's file";
    // A thousand equal orders must leave fewer than 20 entries in the journal, so it can't grow by
    // one for each of them.
    for (int i = 0; i < 1000; ++i)
        race.order({.command = limitEffort, .team = 101, .rider = own, .effort = 90});
    EXPECT_LT(race.journal().size(), 20);
    finish(race);
    EXPECT_FALSE(race.order({.command = cancel, .team = 101, .rider = own}));
}

TEST_F(WholeRaces, AreTakenUpAgainWhereTheyStood) {
    const auto ride = [&](LeagueRunner& race, int seconds) {
        for (int i = 0; i < seconds; ++i) race.second();
    };
    // Two generators with the same seed, one for each race: from a shared one the second race
    // would get other draws and couldn't end the same.
    SeededRandom first(3), again(3);
    const auto race = league().makeRace(stage(false), 4, first);
    ride(*race, 100);
    const int rider = league().ridersOfFirstUser().at(2);
    road(race).order({.command = UserOrder::attack, .team = 101, .rider = rider});
    ride(*race, 50);
    // takeUp() below gets only the journal and the seconds, so this change of speed has to come
    // back from them just like the orders.
    race->changeServerSpeed(5);
    road(race).order({.command = UserOrder::pull, .team = 101, .rider = rider, .effort = 100});
    EXPECT_TRUE(
        road(race).CambiarEstrategia(101, QString("%1!0!%1!0").arg(rider), "0!0!0!0!0!0!0!0!0!0!0!0"));
    ride(*race, 200);

    const auto taken = league().makeRace(stage(false), 4, again);
    taken->takeUp(race->journal(), race->seconds());
    EXPECT_EQ(taken->raceString(), race->raceString());
    EXPECT_EQ(taken->journal(), race->journal());
    // Both races go on alone from here. Equal results show that what isn't published, such as the
    // coming random draws, was restored too.
    finish(*race);
    finish(*taken);
    EXPECT_EQ(taken->endData().ClasString, race->endData().ClasString);
}

// A plan of the service's: each order that lasts is followed by its end, whatever else is planned.
TEST_F(WholeRaces, EndEachTimedOrderRightBehindIt) {
    const auto known = league().makeRunner(stage(false), 1, chance);
    const int rider = league().ridersOfFirstUser().first();
    // The list is a text inside the field d, hence the escaped quotes. The three orders touch at
    // km 40 and 60, where one ends as the next begins, and arg() puts the same rider into each %1.
    const QByteArray orders =
        QString(
            R"({"d":"[{\"CodigoCiclista\":%1,\"KmInicio\":20,\"KmFin\":40,\"Orden\":6,\"ParametroOrden\":\"80\"},)"
            R"({\"CodigoCiclista\":%1,\"KmInicio\":40,\"KmFin\":60,\"Orden\":1,\"ParametroOrden\":\"1!0\"},)"
            R"({\"CodigoCiclista\":%1,\"KmInicio\":60,\"KmFin\":80,\"Orden\":8,\"ParametroOrden\":\"\"}]"})")
            .arg(rider)
            .toUtf8();
    // Replaces the answer to AccionesCarreraEquipos and leaves the other requests to the league.
    // Each request is marked done before it is returned, so loading needs no waiting. The function
    // refers to orders, which has to outlive its use.
    const RunnerAccess access{.mainPath = "", .altPath = "", .fetch = [&](const QString& operation) {
                                  auto answered = std::make_shared<WebRequest>();
                                  answered->done = true;
                                  answered->body = operation.startsWith("AccionesCarreraEquipos")
                                                       ? orders
                                                       : league().ask(operation);
                                  return answered;
                              }};
    RaceInstance race(
        QString("1-%1-%2-%3").arg(league().raceNumber).arg(stage(false).raceCode).arg(stage(false).stage),
        access, chance);
    race.GetRaceCyclists();
    ASSERT_TRUE(race.loaded());
    std::vector<int> planned;
    for (const AccionItem& order :
         std::ranges::find(race.field().riders, rider, &CyclistStatus::Codigo)->acciones) {
        // Crashes aren't in the plan above, so any in the rider's list come from elsewhere and
        // would spoil the comparison.
        if (order.Orden != TimedOrder::crash) planned.push_back(order.Orden);
    }
    using enum TimedOrder::Code;
    // The three orders become five: pull gets its end before the attack that starts at the same km
    // 40, the attack gets none, and echelon is followed by its own.
    EXPECT_EQ(planned, (std::vector<int>{pull, end, attack, echelon, end}));
}

// Half an hour, also on the longest stages, and nobody waits for the last ones.
TEST_F(WholeRaces, AreOverSoonAfterTheWinner) {
    const QList<PracticeStage>& stages = league().stages(stageKinds()[0]);
    const PracticeStage& longest = *std::ranges::max_element(stages, {}, &PracticeStage::length);
    ASSERT_GT(longest.length, 200);
    const auto race = league().makeRace(longest, 4, chance);
    EXPECT_EQ(race->raceCurrentSpeed(), longest.length / 8);
    int winnerAt = 0;
    while (!race->hasResult()) {
        race->second();
        if (winnerAt == 0 && road(race).field().firstFinished) winnerAt = race->seconds();
    }
    EXPECT_LT(race->seconds(), 30 * 60);
    EXPECT_LT(race->seconds() - winnerAt, 3 * 60);
}

// They stand at the start, and everybody's picture of the road would reach back to them.
TEST_F(WholeRaces, LeaveOutGroupsThatHaveGivenUp) {
    int abandoned = 0;
    // Giving up depends on chance, so up to 39 seeds are tried, and the first race in which
    // somebody gives up is enough.
    for (int seed = 1; seed < 40 && abandoned == 0; ++seed) {
        SeededRandom draw(seed);
        const auto race = league().makeRace(stage(false), 10, draw);
        while (!race->hasResult()) {
            race->second();
            const OnlineField& field = road(race).field();
            abandoned = static_cast<int>(
                std::ranges::count(field.riders, OnlineOrder::abandoned, &CyclistStatus::OrderStatus));
            if (abandoned == 0) continue;
            for (const QByteArray& group : race->groupString().split('!')) {
                // The fourth field must be above 0. A record that is too short fails as well,
                // because value(3) is then empty and reads as 0.
                EXPECT_GT(group.split('-').value(3).toInt(), 0) << group.constData();
            }
            break;
        }
    }
    EXPECT_GT(abandoned, 0);
}

TEST_F(WholeRaces, PublishWhatPlayersCanRead) {
    for (const bool isTrial : {false, true}) {
        SCOPED_TRACE(isTrial);
        const auto race = league().makeRace(stage(isTrial), 2, chance);
        // As the hyphen separates fields, a negative number would split into one field too many
        // and fail the count; decimals fail at toInt(), and an empty text splits into a single
        // field. ASSERT leaves only this lambda, so the race goes on after a failure.
        const auto check = [](const QByteArray& text, int fields) {
            for (const QByteArray& record : text.split('!')) {
                const QList<QByteArray> parts = record.split('-');
                ASSERT_EQ(parts.size(), fields) << record.constData();
                for (const QByteArray& part : parts) {
                    bool isNumber = false;
                    part.toInt(&isNumber);
                    ASSERT_TRUE(isNumber) << record.constData();
                }
            }
        };
        while (!race->hasResult()) {
            race->second();
            if (race->seconds() % 20 != 0) continue;
            check(race->raceString(), 14);
            check(race->groupString(), 6);
        }
        EXPECT_EQ(race->playerString([](int user) { return user == 101; }), "101-10-1!102-10-0");
    }
}

TEST_F(WholeRaces, TakeAboutAsLongAsTheyAreAnnounced) {
    for (const StageKind& kind : stageKinds()) {
        const PracticeStage& any = league().stages(kind).last();
        const auto race = league().makeRace(any, 4, chance);
        finish(*race);
        // The first character of profiles is a digit, and subtracting '0' makes it a number, '3'
        // giving 3. Trials may be 2 minutes off, road stages 7.
        EXPECT_NEAR(usualMinutes(any.length, kind.profiles[0] - '0'), race->seconds() / 60.0,
                    kind.isTrial() ? 2 : 7)
            << kind.name << ", " << any.length << " km";
    }
}

TEST_F(WholeRaces, GoTheSameWayAtAnySpeed) {
    std::vector<int> winners;
    for (const int speed : {2, 50, 200}) {
        // Made anew for each speed; one generator for all three would give the later races other
        // draws.
        SeededRandom same(11);
        const auto race = league().makeRace(stage(true), 2, same);
        race->changeServerSpeed(speed);
        finish(*race);
        winners.push_back(race->result().front().code);
        for (const ClassifiedRider& rider : race->result()) EXPECT_LT(rider.time, 10'000) << "he isn't in";
    }
    EXPECT_EQ(winners[0], winners[1]);
    EXPECT_EQ(winners[1], winners[2]);
}

TEST(TrialRiders, RideAsTheRoadAndTheirLegsAllow) {
    // Tiredness costs 1 m/s on the flat but 0.6 on a slope of 8. On the flat 70 points of ability
    // bring 11.225 - 4.75 = 6.475 m/s, or 0.0925 a point.
    const struct {
        int slope;
        float ability, fresh, exhausted;  // m/s
    } cases[] = {{0, 70, 11.225F, 10.225F}, {8, 72, 4.45F, 3.85F}, {0, 0, 4.75F, 3.75F}};
    for (const auto& [slope, ability, fresh, exhausted] : cases) {
        SCOPED_TRACE(slope);
        ContrarrelojInstance::CyclistStatus rider{.Condicion = 10, .pendiente = slope};
        rider.MultAtributos.fill(ability);
        rider.Position = 7900;
        calculateSpeed(rider);
        EXPECT_FLOAT_EQ(rider.Speed, fresh);
        rider.OldPosition = rider.Position;
        rider.Position += 200;
        calculateSpeed(rider);
        calculateSpeed(rider);
        EXPECT_FLOAT_EQ(rider.Speed, exhausted) << "10 points last 8 km";
    }
}

TEST(OnlineRiders, AreAsGoodAsTheirSkillsTheirTeamAndTheirShape) {
    SeededRandom chance(1);
    const CyclistData rider{.Condicion = 100,
                            .Equipo = 7,
                            .Forma = "0!60!0",
                            .Fatiga = "0!60!0",
                            .Moral = 60,
                            .Resistencia = 70,
                            .Llano = 80,
                            .Colocacion = 70,
                            .Paves = 60};
    const QList<Multiplicador> team = {{7, 1.1F, 1.05F, 3, 2, 1}};
    EXPECT_NEAR(preparedRider(rider, team, 12, chance).MultAtributos[2], 67 * 1.0875, 0.01);
    EXPECT_NEAR(preparedRider(rider, team, 12, chance).MultFatiga, 0.9, 1e-5);
    // Two inputs differ from the first check, the empty list and 11 instead of 12. A team that
    // isn't listed is no error: 67 * 0.9 gives 60.3, where the known team gave about 72.86.
    EXPECT_NEAR(preparedRider(rider, {}, 11, chance).MultAtributos[2], 67 * 0.9, 0.01)
        << "nobody knows his team";
}

}  // namespace
