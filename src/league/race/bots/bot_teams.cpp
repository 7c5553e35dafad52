/*
 * Plans a road stage for the computer teams: which riders get roles and which get orders between
 * two kilometres. `planBotTeams` gathers the teams, picks one set of rules for the race and sends
 * one `Team` after the other through it. A rule must pass `isWanted`, then `carryOut` turns it
 * into roles in `strategy_` or into orders in `Field::plans`. The teams share the `Field`, so a
 * quota used up by an early team is closed to later ones. Within a team, riders drawn by one rule
 * are gone from that list for the next.
 */
#include "bot_teams.h"

#include "bot_rules.h"
#include "log.h"
#include "random.h"
#include "stage_type.h"

#include <algorithm>
#include <map>

using namespace Bots;

namespace {

using Riders = std::vector<const CyclistData*>;

/// Finds riders by their specialities, the best first.
class RidersBySpeciality {
public:
    explicit RidersBySpeciality(Riders riders) : lists_{{everybody, std::move(riders)}} {}

    /// Who is taken out of a list is missing in that list only.
    Riders& of(Specialities specialities) {
        // `everybody` is there from the constructor on, so it is never filtered, which would leave
        // it empty, nor sorted: it keeps the order it was given. References to the other lists
        // stay valid when a new one is added, as `std::map` doesn't move its elements.
        const auto [list, isNew] = lists_.try_emplace(specialities);
        if (isNew) {
            std::ranges::copy_if(lists_.at(everybody), std::back_inserter(list->second),
                                 [&](const auto* rider) { return specialities.has(rider->Especialidad); });
            std::ranges::stable_sort(list->second, std::greater(), &CyclistData::Media);
        }
        return list->second;
    }

private:
    std::map<Specialities, Riders> lists_;
};

// What all teams have in common while one stage is planned. It points into the `BotStage`, which
// must outlive it.
struct Field {
    Field(const BotStage& stageToPlan, Random& source) : stage(stageToPlan), chance(source), riders(all()) {}

    Riders all() const {
        Riders riders;
        for (const CyclistData& rider : stage.riders) riders.push_back(&rider);
        return riders;
    }

    // `stage` and `chance` must stay ahead of the members below: these are initialised in the
    // order of their declaration and read the two.
    const BotStage& stage;
    Random& chance;
    RidersBySpeciality riders;
    const int stageKm = static_cast<int>(stage.length);
    // Drawn once for the plan: after so many counts a rule is closed to the teams that follow.
    const int orderQuota = chance.between(1, 2);
    // Indexed by `Quota::counter`, so the tables can use 0 to 8.
    std::array<int, 9> ruleCounters = {};  // shared by all teams
    BotPlans plans;
};

class Team {
public:
    Team(Field& field, int code, Riders riders) : field_(field), riders_(std::move(riders)) {
        strategy_.CodigoEquipo = code;
        hasLauncher_ = !riders_.of(Specialities{6}).empty();
    }

    void plan(std::span<const Rule> rules) {
        for (const Rule& rule : rules) {
            if (isWanted(rule)) carryOut(rule);
        }
        field_.plans.strategies.push_back(strategy_);
    }

private:
    struct Window {
        int start = 0, end = 0;
    };

    // Conditions

    bool isWanted(const Rule& rule) {
        if (rule.quota.counter >= 0 && field_.ruleCounters[rule.quota.counter] >= field_.orderQuota)
            return false;
        // The chance is drawn before the riders are looked up, so a rule takes a random number
        // even for a team that has nobody for it. Swapping the two would change the draws that
        // follow.
        if (!(isLikely(rule.chance) && !riders_.of(rule.riders).empty()) &&
            !(rule.favouriteMayInsist && standsAt({everybody, 0, 0}))) {
            return false;
        }
        // `Ranks` left at its defaults has `to` = -1 in front and asks for nothing. Where only
        // some of the three are given, `standsAt` turns down the rest by the same -1.
        const bool isFree = rule.ranks.front().to < 0;
        return isFree || std::ranges::any_of(rule.ranks, [&](const Rank& rank) { return standsAt(rank); });
    }

    // In category 2, `helped(40, 30, 20)` gives 30 percent, or 40 for a team that began with a
    // rider of speciality 6. `hasLauncher_` is set once, so it holds even when that rider has been
    // drawn since.
    bool isLikely(const Chance& chance) {
        const int category = field_.stage.race.Categoria;
        const int percent = category == 1   ? chance.category1
                            : category == 2 ? chance.category2
                                            : chance.others;
        constexpr int help = 10;
        return field_.chance.between(0, 100) <= percent + (chance.helped && hasLauncher_ ? help : 0);
    }

    // Places are indexes in the list of all teams' riders, from which nobody is taken out. If the
    // team's riders stand at 2 and 5 of 8, `best` gives 2 and `last` gives 5: the reverse search
    // stops 2 steps from the back, and 8 - 2 - 1 = 5. `missing` holds just for a team with nobody
    // in the list.
    bool standsAt(const Rank& rank) {
        if (rank.to < 0) return false;
        const Riders& all = field_.riders.of(rank.among);
        const auto isOurs = [&](const CyclistData* rider) { return rider->Equipo == strategy_.CodigoEquipo; };
        const auto best = std::ranges::find_if(all, isOurs);
        if (best == all.end()) return rank.rider == Rank::missing;
        if (rank.rider == Rank::missing) return false;
        const auto last = std::find_if(all.rbegin(), all.rend(), isOurs);
        const auto place = rank.rider == Rank::last ? all.rend() - last - 1 : best - all.begin();
        return rank.from <= place && place <= rank.to;
    }

    // Kilometres

    int mark(int percent) const { return field_.stageKm * percent / 100; }

    int draw(int low, int high) { return low == high ? low : field_.chance.between(low, high); }

    int draw(const Km& km) {
        switch (km.kind) {
            case Km::none:
                return 0;
            case Km::share:
                return static_cast<int>(static_cast<float>(field_.stageKm) * km.low);
            // On 180 km, `around(100)` draws between 162 and 198, thus possibly behind the finish;
            // `draw(const Rule&)` then sets the end to 178.
            case Km::window:
                return static_cast<int>(field_.chance.real(km.low * static_cast<float>(mark(km.lowMark)),
                                                           km.high * static_cast<float>(mark(km.highMark))));
            case Km::wholeWindow:
                return field_.chance.below(0, mark(km.highMark));
            case Km::beforeFinish:
                return field_.stageKm - static_cast<int>(km.low);
        }
        return 0;
    }

    /// Orders that are drawn to end at the finish or behind it end two kilometres before.
    Window draw(const Rule& rule) {
        Window window{draw(rule.start), draw(rule.end)};
        if (rule.end.kind != Km::beforeFinish && window.end >= field_.stageKm)
            window.end = field_.stageKm - 2;
        return window;
    }

    // Deeds

    void carryOut(const Rule& rule) {
        // The comparisons rest on the order of `Rule::Deed`: timed orders, attacks, marks, roles.
        // A new deed must be put among its own kind there. `mark` and `attack` leave the quota's
        // counter alone.
        if (rule.deed >= Rule::winStage) {
            count(rule, Quota::uses);
            return assign(rule.deed, riders_.of(rule.riders));
        }
        const Window window = draw(rule);
        if (rule.deed >= Rule::markClassics) {
            mark(rule, *riders_.of(rule.riders).front(), window);
        } else if (rule.deed >= Rule::attack) {
            attack(rule, window);
        } else {
            order(rule, window);
        }
    }

    void count(const Rule& rule, Quota::Counts what) {
        if (rule.quota.counter >= 0 && rule.quota.counts == what) ++field_.ruleCounters[rule.quota.counter];
    }

    void order(const Rule& rule, const Window& window) {
        // Indexed by the deed, so it must keep the order of the first three in `Rule::Deed`.
        constexpr std::array codes = {TimedOrder::hold, TimedOrder::pull, TimedOrder::joinBreaks};
        const int parameter = draw(rule.parameter.low, rule.parameter.high);
        const int most = draw(rule.choice.least, rule.choice.most);
        count(rule, Quota::uses);
        for (const CyclistData* rider : choose(rule, most)) {
            give(*rider, codes[rule.deed], window, QString::number(parameter), rule.name);
            count(rule, Quota::orders);
        }
    }

    Riders choose(const Rule& rule, int most) {
        Riders& list = riders_.of(rule.riders);
        const int size = static_cast<int>(list.size());
        // With `oneOfFew` and three wanted, a list of three gives all three, a list of two gives
        // one and a list of one gives nobody.
        const bool sparesOne =
            rule.choice.spared == Choice::one || (rule.choice.spared == Choice::oneOfFew && size < most);
        const int count = std::min(most, size - sparesOne);
        Riders chosen;
        for (int i = 0; i < count; ++i) {
            switch (rule.choice.how) {
                case Choice::drawn: {
                    // Drawn from the list as it is now, not from `size`, since it gets shorter
                    // with each rider taken.
                    const auto rider = list.begin() + field_.chance.below(static_cast<int>(list.size()));
                    chosen.push_back(*rider);
                    list.erase(rider);
                    break;
                }
                case Choice::weakest:
                    chosen.push_back(list[size - 1 - i]);
                    break;
                case Choice::anyButLast:
                    chosen.push_back(list[field_.chance.below(std::max(1, size - 1))]);
                    break;
                case Choice::best:
                    chosen.push_back(list[i]);
                    break;
            }
        }
        return chosen;
    }

    void attack(const Rule& rule, const Window& window) {
        // The vector is gone after this line, but the rider lives on in the stage's list.
        const CyclistData& rider = *choose(rule, 1).front();
        if (rule.deed == Rule::attackOrJoin && field_.chance.between(0, 1) == 1) {
            give(rider, TimedOrder::joinBreaks, window, "0");
            return;
        }
        // Each part but the last gets an attack. With an end at 180 and three parts these run from
        // 0 to 60 with "2!0" and from 60 to 120 with "1!0"; a single part gives no order. The
        // window's start counts only for `joinBreaks` above.
        const int parts = field_.chance.between(1, 3);
        const int length = window.end / parts;
        for (int part = 1; part < parts; ++part) {
            give(rider, TimedOrder::attack, {(part - 1) * length, part * length},
                 QString::number(parts - part) + "!0");
        }
    }

    void mark(const Rule& rule, const CyclistData& rider, const Window& window) {
        const bool marksAttackers = rule.deed == Rule::markAttackers;
        const Riders& list = field_.riders.of(marksAttackers ? Specialities{9} : Specialities{8, 9});
        Riders rivals;
        // Comparing addresses works because the lists of the team and of the field point into the
        // same `BotStage::riders`.
        std::ranges::copy_if(list, std::back_inserter(rivals),
                             [&](const auto* rival) { return rival != &rider; });
        const std::size_t most = marksAttackers && list.size() < 3 ? 1 : 2;
        rivals.resize(std::min(rivals.size(), most));
        if (rivals.empty() && rule.deed == Rule::markClassicsOnly) return;
        QString codes;
        for (const CyclistData* rival : rivals) codes += QString::number(rival->Codigo) + '!';
        QString name = rule.name;
        // A list of three or more puts 1 behind the name, one of two puts 2, one of one puts 3 and
        // an empty one 4.
        if (name.endsWith('-')) name += QString::number(4 - std::min<qsizetype>(3, std::ssize(list)));
        give(rider, TimedOrder::markRivals, window, codes, name);
    }

    /// An order and the one that ends it.
    void give(const CyclistData& rider, int code, const Window& window, const QString& parameter,
              const QString& rule = {}) {
        AccionItem order{.CodigoEquipo = strategy_.CodigoEquipo,
                         .CodigoCiclista = rider.Codigo,
                         .KmInicio = window.start,
                         .KmFin = window.end,
                         .Orden = code,
                         .ParametroOrden = parameter};
        field_.plans.orders.push_back(order);
        order.KmInicio = window.end;
        order.Orden = TimedOrder::end;
        if (code == TimedOrder::attack) order.ParametroOrden = "0";
        field_.plans.orders.push_back(order);
        if (!rule.isEmpty()) {
            Log::write(QString("[Team %1]  [BOT %2] gets order %3 by rule %4")
                           .arg(strategy_.CodigoEquipo)
                           .arg(rider.Codigo)
                           .arg(code)
                           .arg(rule));
        }
    }

    // Roles

    void assign(Rule::Deed deed, Riders& list) {
        EstrategiaItem& roles = strategy_;
        // Needs a list with somebody in it, even for the deeds that don't use `first`.
        const int first = list.front()->Codigo;
        switch (deed) {
            case Rule::winStage:
                roles.DisputarEtapa = first;
                break;
            case Rule::winGeneral:
                roles.DisputarGeneral = first;
                break;
            case Rule::winGeneralAndPoints:
                roles.DisputarGeneral = roles.PuntosReg = first;
                break;
            case Rule::winAll:
                roles.DisputarEtapa = roles.DisputarGeneral = roles.PuntosReg = first;
                break;
            case Rule::launchSprint:
                assign(list, {&roles.LanzarSprint1, &roles.LanzarSprint2, &roles.LanzarSprint3});
                break;
            case Rule::protectLeader:
                assign(list, {&roles.ProtegerLider1, &roles.ProtegerLider2, &roles.ProtegerLider3});
                break;
            case Rule::protectLeaderDrawn:
                drawProtectors(list);
                break;
            default:
                break;
        }
    }

    // Roles for which there is no rider keep what an earlier rule gave them.
    static void assign(const Riders& list, std::initializer_list<int*> roles) {
        auto rider = list.begin();
        for (int* role : roles) {
            if (rider != list.end()) *role = (*rider++)->Codigo;
        }
    }

    /// Only the first of the three is not drawn again.
    void drawProtectors(Riders& list) {
        const auto first = list.begin() + field_.chance.below(static_cast<int>(list.size()));
        strategy_.ProtegerLider1 = (*first)->Codigo;
        list.erase(first);
        // These are sizes after the first was taken: a list of two fills just one role, three fill
        // two and four fill all.
        if (list.size() >= 2) strategy_.ProtegerLider2 = field_.chance.oneOf(list)->Codigo;
        if (list.size() >= 3) strategy_.ProtegerLider3 = field_.chance.oneOf(list)->Codigo;
    }

    Field& field_;
    RidersBySpeciality riders_;
    EstrategiaItem strategy_;
    bool hasLauncher_ = false;
};

}  // namespace

Race Bots::raceOf(int tipo, int profile) {
    constexpr int oneDay = 3;
    const bool isRoad = profile == StageType::mediumMountains || profile == StageType::flat;
    if (tipo == oneDay) return isRoad ? Race::oneDayRoad : Race::oneDayOther;
    return isRoad                                ? Race::stageRoad
           : profile == StageType::highMountains ? Race::stageMountains
                                                 : Race::stageOther;
}

std::span<const Rule> Bots::rulesOf(Race race) {
    switch (race) {
        case Race::oneDayRoad:
            return oneDayRoadRules();
        case Race::oneDayOther:
            return oneDayOtherRules();
        case Race::stageRoad:
            return stageRoadRules();
        case Race::stageMountains:
            return stageMountainRules();
        case Race::stageOther:
            break;
    }
    return stageOtherRules();
}

BotPlans planBotTeams(const BotStage& stage, Random& chance) {
    Field field(stage, chance);
    std::vector<std::pair<int, Riders>> teams;  // in the order of their first riders
    for (const CyclistData& rider : stage.riders) {
        if (!rider.isBot()) continue;
        auto team = std::ranges::find(teams, rider.Equipo, &std::pair<int, Riders>::first);
        if (team == teams.end()) team = teams.insert(team, {rider.Equipo, {}});
        team->second.push_back(&rider);
    }
    const Race race = raceOf(stage.race.Tipo, stage.profile);
    for (auto& [code, riders] : teams) {
        Log::write("Tactics for races of kind " + QString::number(static_cast<int>(race)));
        Team(field, code, std::move(riders)).plan(rulesOf(race));
    }
    // A member of a local object isn't moved by itself on return; without `std::move` the plans
    // would be copied.
    return std::move(field.plans);
}
