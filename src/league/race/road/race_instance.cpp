/*
 * Takes a road race from the league's data to its result. ReadRace fetches the stage, the teams
 * and their orders, and prepare turns them into field_, the state that nearly everything here
 * reads or changes. Each tick of the clock then goes through ride to Recalculate, which moves the
 * riders and renews groups and speeds. After the first arrival Back20 sets the pace, and EndOfRace
 * classifies whoever is still on the road and hands over the result. The published riders and
 * groups are read from the same field.
 */
#include "race_instance.h"

#include "bot_teams.h"
#include "online_orders.h"
#include "random.h"
#include "runner_answers.h"
#include "stage_points.h"
#include "stage_type.h"

#include <algorithm>

namespace {

constexpr int longestStep = 20;  // s; in longer ones riders would pass a kilometre without its orders
constexpr int stepInAttack = 1;  // s

/// An order that lasts ends with another one, right behind it.
QList<AccionItem> withTheirEnds(const QList<AccionItem>& orders) {
    QList<AccionItem> all;
    for (const AccionItem& order : orders) {
        all.append(order);
        // An attack gets no end. An echelon from km 40 to 55, by contrast, is followed by an order
        // to end at km 55.
        if (order.Orden == TimedOrder::attack) continue;
        AccionItem end = order;
        end.KmInicio = end.KmFin;
        end.Orden = TimedOrder::end;
        all.append(end);
    }
    return all;
}

}  // namespace

RaceInstance::RaceInstance(const QString& name, RunnerAccess access, Random& chance)
    : LeagueRunner(name, std::move(access), chance), field_(clock_, ataquesPorUsuario_, chance) {}

// Loading

Task RaceInstance::ReadRace() {
    co_await readStage();
    // The request for the multipliers sends this value, so the stage has to be read first.
    tipoEtapa_ = stage_.profile;
    const QByteArray teams =
        co_await ask("ObtenerMultiplicadorGeneralEquipos?CodigoCarrera=", raceID_,
                     "&TipoCarrera=", tipoEtapa_, "&Division=", division_, "&Grupo=", grupo_);
    const QList<Multiplicador> multipliers = readMultipliers(teams);
    co_await readEarlierStages();
    const QByteArray strategies =
        co_await ask("ObtenerTodasEstrategiasDeCarrera?CodigoCarrera=", raceID_, "&Etapa=", stageNumber_,
                     "&Grupo=", grupo_, "&Division=", division_);
    const QList<EstrategiaItem> plans = readItems<EstrategiaItem>(strategies);
    const QString timedOrders = joined("AccionesCarreraEquipos?CodigoCarrera=", raceID_,
                                       "&Etapa=", stageNumber_, "&Division=", division_, "&Grupo=", grupo_);
    const QByteArray orders = co_await askAt(access_.altPath, timedOrders);
    prepare(multipliers, plans, readItems<AccionItem>(orders));
}

void RaceInstance::prepare(const QList<Multiplicador>& multipliers, QList<EstrategiaItem> strategies,
                           const QList<AccionItem>& orders) {
    // Emptying these first keeps riders and points of an earlier preparation out of this one.
    field_.riders.clear();
    field_.cyclistStatus.clear();
    field_.puntosEspeciales.clear();
    field_.raceData = stage_.raceData;
    field_.passingTimes = PassingTimes(static_cast<int>(stage_.raceData.size()));
    // Only points that award something are kept.
    std::ranges::copy_if(stage_.raceData, std::back_inserter(field_.puntosEspeciales),
                         [](const PuntoEtapaItem& point) { return !pointsAt(point.TipoPunto).empty(); });
    for (const CyclistData& data : stage_.basicCyclists) {
        CyclistStatus& rider =
            field_.riders.emplace_back(preparedRider(data, multipliers, access_.dia, chance_));
        planCrash(field_, rider, data);
        // cyclistStatus points into field_.riders, so the riders must not move in memory once they
        // are listed here.
        field_.cyclistStatus.push_back(&rider);
    }
    // Orders are handed out by rider code, so all riders must be in the field by now. The falls
    // from planCrash are already in their lists and get no end.
    giveTimedOrders(withTheirEnds(orders));
    BotPlans plans = planBotTeams({.riders = stage_.basicCyclists,
                                   .length = stage_.raceData.last().KM,
                                   .race = stage_.race,
                                   .profile = stage_.profile},
                                  chance_);
    // The bots' orders are taken as planned; no ends are added to them here.
    giveTimedOrders({plans.orders.begin(), plans.orders.end()});
    // Strategies must agree before they are applied, because applyStrategies can't take a role
    // back.
    agreeOnSprinters(strategies, plans.strategies, stage_.profile == StageType::highMountains);
    strategies.append({plans.strategies.begin(), plans.strategies.end()});
    applyStrategies(field_, strategies);
    formGroups(field_);
    setSpeeds(field_);
}

// An order for a code that isn't in the field is dropped without a word.
void RaceInstance::giveTimedOrders(const QList<AccionItem>& orders) {
    for (const AccionItem& order : orders) {
        if (CyclistStatus* rider = field_.rider(order.CodigoCiclista)) rider->acciones.push_back(order);
    }
}

// The race

void RaceInstance::ride() {
    // The longest step is asked for again before each step. At a speed of 50 a tick goes in steps
    // of 20, 20 and 10 s, but an attack that begins in the first one cuts those after it to 1 s.
    clock_.tick([this] { return field_.attack ? stepInAttack : longestStep; },
                [this](int seconds) {
                    // One tick can hold several steps, and the race may close in any of them, so
                    // this is checked each time.
                    if (isClosing_) return;
                    CalculateAttack(field_);
                    Recalculate(seconds);
                });
}

int RaceInstance::startSpeed() const { return roadRaceSpeed(field_.raceDistance() / 1000); }

void RaceInstance::Recalculate(int seconds) {
    // Counts race seconds since the first arrival. The step that brings the winner home isn't
    // counted, as firstFinished is still false here at that time.
    if (field_.firstFinished) field_.currentExtra += seconds;
    if (field_.currentExtra > extraTime) return EndOfRace();
    // Remembered from before the riders move, so that Back20 starts only in the step in which the
    // race is won.
    const bool wasWon = field_.firstFinished;
    scoreSpecialPoints(field_);
    advance(field_, seconds);
    if (field_.firstFinished && !wasWon) run(Back20());
    // This is also true for a field without riders, which therefore closes at its first step.
    if (std::ranges::all_of(field_.cyclistStatus, [](const CyclistStatus* rider) {
            return hasFinished(*rider) || rider->OrderStatus == OnlineOrder::abandoned;
        })) {
        run(closeSoon());
        return;
    }
    takeTimedOrders(field_);
    formGroups(field_);
    restWhoIsCaught(field_);
    setSpeeds(field_);
    // The finished groups come first in groupData, so this index is the foremost group still
    // riding. Its metres are cut to whole kilometres: 12,999 gives 12.
    const int km = static_cast<int>(field_.groupData[field_.finishedGroups.size()].posLider) / 1000;
    // Bots consider a chase once for each new kilometre of the head, not at every step. A head
    // that falls back doesn't set it off again.
    if (km <= field_.kmOfHead) return;
    field_.kmOfHead = km;
    lookWhomToChase(field_, chance_.between(0, chaseBudget));
}

/// Once everybody has seen who won, the race goes on at its usual speed, until there is nothing left to win.
Task RaceInstance::Back20() {
    co_await ::seconds(15);
    clock_.raceNominalSpeed = usualSpeed;
    // The present speed changes only if it is still that of the finale. If an attack has slowed
    // the race down, it stays slow, and the nominal speed set above comes back when the attack is
    // over.
    if (clock_.raceCurrentSpeed == finaleSpeed) clock_.raceCurrentSpeed = usualSpeed;
    // The loop looks once per second of the host, while currentExtra counts seconds of the race.
    while (std::ssize(field_.cyclistClas) < placesThatCount && field_.currentExtra < longestWait) {
        co_await ::seconds(1);
    }
    clock_.changeServerSpeed(lastSpeed);
}

Task RaceInstance::closeSoon() {
    // Set before the wait, so that ride makes no more steps and order refuses users in the
    // meantime.
    isClosing_ = true;
    co_await ::seconds(1);
    EndOfRace();
}

void RaceInstance::EndOfRace() {
    // Both Recalculate and closeSoon can get here; a second pass would add the points again.
    if (hasResult()) return;
    isClosing_ = true;
    for (CyclistStatus* rider : field_.cyclistStatus) {
        if (hasFinished(*rider) || rider->OrderStatus == OnlineOrder::notFinished) continue;
        rider->OrderStatus = OnlineOrder::notFinished;
        // The added 10,000,000 s put these riders far behind any real time, and ridersOut
        // recognises them by it when a classification is read.
        rider->TotalTime += outOfTheRace;
        field_.cyclistClas.push_back(rider);
    }
    const std::span<const int> atFinish = pointsAtFinish();
    // The kind of the last point less atSummit is what the mountain points are looked up by, so a
    // summit finish pays for its climb too.
    const std::span<const int> onSummit =
        field_.raceData.isEmpty() ? std::span<const int>()
                                  : pointsAt(field_.raceData.last().TipoPunto - PointType::atSummit);
    std::vector<ClassifiedRider> result;
    for (std::size_t place = 0; place < field_.cyclistClas.size(); ++place) {
        CyclistStatus& rider = *field_.cyclistClas[place];
        if (place < atFinish.size()) rider.PuntosRegularidad += atFinish[place];
        if (place < onSummit.size()) rider.PuntosMontana += onSummit[place];
        result.push_back({.code = rider.Codigo,
                          .team = rider.CodigoEquipo,
                          .time = rider.TotalTime,
                          .mountainPoints = rider.PuntosMontana,
                          .points = rider.PuntosRegularidad,
                          .condition = rider.Condicion});
    }
    finish(std::move(result));
}

// What the players see

/// Those at the finish by their places, then the others.
std::vector<PublishedRider> RaceInstance::riders() const {
    std::vector<const CyclistStatus*> order(field_.cyclistClas.begin(), field_.cyclistClas.end());
    // Riders whom EndOfRace marked as notFinished are in cyclistClas already; copying them again
    // would list them twice.
    std::ranges::copy_if(field_.cyclistStatus, std::back_inserter(order), [](const CyclistStatus* rider) {
        return !hasFinished(*rider) && rider->OrderStatus != OnlineOrder::notFinished;
    });
    std::vector<PublishedRider> riders;
    riders.reserve(order.size());
    for (const CyclistStatus* rider : order) {
        riders.push_back({.code = rider->Codigo,
                          .team = rider->CodigoEquipo,
                          .metres = rider->Position,
                          .speed = rider->Speed,
                          .group = rider->Group,
                          .order = rider->OrderStatus,
                          .lane = rider->Offset,
                          .condition = rider->Condicion,
                          .explosiveness = rider->Explosividad,
                          .effort = rider->Esfuerzo,
                          .pullingEffort = rider->EsfuerzoTirar,
                          .highestEffort = rider->EsfuerzoMaximo,
                          .points = rider->PuntosRegularidad,
                          .mountainPoints = rider->PuntosMontana});
    }
    return riders;
}

std::vector<PublishedGroup> RaceInstance::groups() const {
    std::vector<PublishedGroup> groups;
    for (const GroupItem& group : field_.groupData) {
        if (group.HasGivenUp) continue;  // the last one
        groups.push_back({.gap = group.TiempoGrupoLiderSecs,
                          .riders = group.NumeroCiclistas,
                          .speed = group.Velocidad + group.VelExtra,
                          .metres = group.posLider,
                          .slope = group.Pendiente,
                          .finished = group.Finished});
    }
    return groups;
}
