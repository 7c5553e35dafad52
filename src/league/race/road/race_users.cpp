// What users tell a road race.

#include "log.h"
#include "online_orders.h"
#include "race_instance.h"
#include "random.h"

#include <algorithm>

namespace {

constexpr int ordersASecond = 10;  // of a user; more than anybody can give by hand

/// The codes in a text, or nothing if it isn't made of so many whole numbers.
std::vector<int> codesIn(const QString& text, int count) {
    // Empty parts count as parts and aren't numbers, so "5!!3" and an empty text both give
    // nothing. So does a text of numbers with the wrong count.
    std::vector<int> codes;
    for (const QString& part : text.split('!')) {
        bool isNumber = false;
        codes.push_back(part.toInt(&isNumber));
        if (!isNumber) return {};
    }
    return std::ssize(codes) == count ? codes : std::vector<int>();
}

struct Role {
    bool CyclistStatus::*flag;
    const char* set;
    const char* cleared;
};
// The order here is that of the codes in CambiarEstrategia: the first two roles take the four of
// `principal`, the other six the twelve of `support`. Moving a row would give riders the wrong
// roles. The three helpers share one flag, as do the three launchers.
constexpr Role roles[] = {
    {&CyclistStatus::DisputarGeneral, "Rides for the race: ", "Doesn't ride for the race: "},
    {&CyclistStatus::DisputarEtapa, "Rides for the stage: ", "Doesn't ride for the stage: "},
    {&CyclistStatus::ProtegerLider, "Helps the leader, 1: ", "Doesn't help the leader, 1: "},
    {&CyclistStatus::ProtegerLider, "Helps the leader, 2: ", "Doesn't help the leader, 2: "},
    {&CyclistStatus::ProtegerLider, "Helps the leader, 3: ", "Doesn't help the leader, 3: "},
    {&CyclistStatus::LanzarSprint, "Leads out, 1: ", "Doesn't lead out, 1: "},
    {&CyclistStatus::LanzarSprint, "Leads out, 2: ", "Doesn't lead out, 2: "},
    {&CyclistStatus::LanzarSprint, "Leads out, 3: ", "Doesn't lead out, 3: "},
};

}  // namespace

// An order is checked, counted, noted and only then carried out. One that fails the first checks
// doesn't use up any of the user's orders.
bool RaceInstance::order(const UserOrder& order) {
    const CyclistStatus* rider = field_.rider(order.rider);
    RunnerUser* user = field_.user(order.team);
    if (status() != running || isClosing_ || !user || !rider || rider->CodigoEquipo != order.team)
        return false;
    const bool hasEffort = order.command == UserOrder::pull || order.command == UserOrder::limitEffort;
    constexpr std::array efforts = {70, 80, 90, 100};
    if (hasEffort && std::ranges::find(efforts, order.effort) == efforts.end()) return false;
    // The count goes up before it is compared, so the tenth order passes and the eleventh doesn't.
    if (++user->ordersNow > ordersASecond) return false;
    // The words and their order must match what repeat reads. The command is written as its
    // number, so the enumerators of UserOrder::Command have to keep their places.
    note(QString("order %1 %2 %3 %4").arg(order.command).arg(order.team).arg(order.rider).arg(order.effort));
    return carryOut(order);
}

// The rider must exist, which order has made sure of. The result tells whether he takes the order.
bool RaceInstance::carryOut(const UserOrder& order) {
    CyclistStatus& rider = *field_.rider(order.rider);
    if (order.command == UserOrder::attack) {
        return CyclistAvailableToEscape(field_, order.rider, order.team, false, false);
    }
    // For a cancelled order the comparison counts as 1, so the draw starts at 1 and not at 0. An
    // attack has returned before this and draws nothing here.
    lookWhomToChase(field_, chance_.between(order.command == UserOrder::cancel, chaseBudget), order.rider);
    switch (order.command) {
        case UserOrder::answer:
            return CyclistAvailableToAnswer(rider);
        case UserOrder::echelon:
            return CyclistAvailableToAbanico(rider);
        case UserOrder::pull:
            return CyclistAvailableToTirar(rider, order.effort);
        case UserOrder::limitEffort:
            return CyclistEsfuerzoMax(field_, rider, order.effort);
        case UserOrder::hold:
            return CyclistAvailableToMantener(field_, rider);
        case UserOrder::joinBreaks:
            return CyclistEscapadas(rider);
        default:
            return CyclistCancel(rider);
    }
}

bool RaceInstance::CambiarEstrategia(int team, const QString& principal, const QString& support) {
    RunnerUser* user = field_.user(team);
    if (!user) return false;
    // This comes before the check for an earlier change and doesn't count as one, so a team can
    // call off its orders repeatedly and still change its strategy.
    if (principal == "ERASE") {
        note(QString("strategy %1 ERASE").arg(team));
        for (CyclistStatus& rider : field_.riders) {
            if (rider.CodigoEquipo != team) continue;
            const auto erased = std::erase_if(rider.acciones, [](const AccionItem& order) {
                return order.Orden != TimedOrder::crash;  // nobody can call off a fall
            });
            if (erased == 0) continue;
            Log::write(QString("%1 orders to rider %2 are called off").arg(erased).arg(rider.Codigo));
        }
        return true;
    }
    std::vector<int> codes = codesIn(principal, 4);
    const std::vector<int> helpers = codesIn(support, 12);
    // Both texts must be readable before anything is touched, so a bad one leaves every role as it
    // was and the team's one change unspent.
    if (user->EstrategiaEditada || codes.empty() || helpers.empty()) {
        Log::write(QString("Strategy not changed: %1 (1: it has been changed already, 0: another reason)")
                       .arg(user->EstrategiaEditada));
        return false;
    }
    note(QString("strategy %1 %2 %3").arg(team).arg(principal, support));
    codes.insert(codes.end(), helpers.begin(), helpers.end());
    const auto mark = [&](int code, const Role& role, bool isOn) {
        CyclistStatus* rider = field_.rider(code);
        // Codes come from the user, so riders of other teams are left alone, and 0 finds nobody.
        if (!rider || rider->CodigoEquipo != team) return;
        rider->*role.flag = isOn;
        Log::write((isOn ? role.set : role.cleared) + QString::number(code));
    };
    auto code = codes.begin();
    // Each role takes two codes, the new rider and the one until now: "12!7" gives the role to 12
    // and takes it from 7.
    for (const Role& role : roles) {
        const int chosen = *code++;
        const int before = *code++;
        mark(chosen, role, true);
        // The same code twice means no change; clearing it would undo the line above.
        if (before != chosen) mark(before, role, false);
    }
    user->EstrategiaEditada = true;
    Log::write("Strategy changed for team: " + QString::number(team));
    return true;
}

// Takes the words that order and CambiarEstrategia note and sends them through the same two
// methods, with all their checks. Words that are absent read as empty or 0, which is enough for
// "ERASE", noted without a third argument.
void RaceInstance::repeat(const QStringList& words) {
    if (words.value(0) == "strategy") {
        CambiarEstrategia(words.value(1).toInt(), words.value(2), words.value(3));
    } else if (words.value(0) == "order") {
        order({.command = static_cast<UserOrder::Command>(words.value(1).toInt()),
               .team = words.value(2).toInt(),
               .rider = words.value(3).toInt(),
               .effort = words.value(4).toInt()});
    }
}
