#include "order_rules.h"

#include "online_field.h"

#include <algorithm>

namespace {

using namespace OnlineOrder;

constexpr int published = fallen + 1;  ///< how the host calls a fall

struct DeedRow {
    std::initializer_list<int> orders;
    OnlineDeed deed;
};

constexpr OnlineDeed rides = {"", "txtDeedRides"};
const DeedRow deeds[] = {
    {{attack, attackAway}, {"local_fire_department", "txtDeedAttacks"}},
    {{answer, answerAway, joinBreaksWaits, joinBreaksAway}, {"redo", "txtDeedAnswers"}},
    {{pull, pullWaits}, {"air", "txtDeedPulls"}},
    {{hold, holdWaits}, {"timer", "txtDeedHolds"}},
    {{echelon, echelonWaits}, {"call_split", "txtEchelon"}},
    {{joinBreaks}, {"alt_route", "txtDeedEscapes"}},
    {{exhausted}, {"battery_alert", "txtDeedSpent"}},
    {{published, hurt, abandoned}, {"healing", "txtDeedFallen"}},
    {{finished, first, second, third}, {"sports_score", "txtDeedFinished"}},
};

bool isOneOf(int order, std::initializer_list<int> orders) {
    return std::ranges::find(orders, order) != orders.end();
}

bool isAsked(int order) { return isOneOf(order, answersFrom); }

struct CommandRow {
    OnlineCommand command;
    const char* operation;
    const char* icon;
    const char* word;
    std::initializer_list<int> inForce;
};
const CommandRow commands[] = {
    {OnlineCommand::pull, "PullButtonControl", "air", "txtPull", {pull, pullWaits}},
    {OnlineCommand::echelon, "TryAb", "call_split", "txtEchelon", {echelon, echelonWaits}},
    {OnlineCommand::attack, "TryAttack", "local_fire_department", "txtAttack", {attack, attackAway}},
    {OnlineCommand::answer,
     "TryAnswer",
     "redo",
     "txtAnswer",
     {answer, answerAway, joinBreaksWaits, joinBreaksAway}},
};

const char* const deaf = "txtNoOrdersNow";

}  // namespace

const OnlineDeed& onlineDeed(int order) {
    const auto* found =
        std::ranges::find_if(deeds, [&](const DeedRow& row) { return isOneOf(order, row.orders); });
    return found == std::end(deeds) ? rides : found->deed;
}

bool OrderRules::takesOrders(const Rider& rider) { return rider.OrderStatus < exhausted && !rider.lastKM; }

bool OrderRules::canAnswer(const Rider& rider) {
    return takesOrders(rider) && isAsked(rider.OrderStatus) && rider.CurrentExpl >= explosivenessToAnswer;
}

bool OrderRules::isSpent(const Rider& rider) { return rider.OrderStatus == exhausted; }

bool OrderRules::hasArrived(const Rider& rider) {
    return isOneOf(rider.OrderStatus, {finished, first, second, third});
}

bool OrderRules::isIn(const Rider& rider) {
    return hasArrived(rider) || isOneOf(rider.OrderStatus, {abandoned, notFinished});
}

bool OrderRules::isCarriedOut(OnlineCommand command, const Rider& rider) {
    return isOneOf(rider.OrderStatus, std::ranges::find(commands, command, &CommandRow::command)->inForce);
}

int OrderRules::effortOrdered(const Rider& rider) {
    if (isCarriedOut(OnlineCommand::echelon, rider)) return 100;
    return isCarriedOut(OnlineCommand::pull, rider) ? rider.OrderedEffort : 0;
}

QString OrderRules::lockOf(OnlineCommand command, const Rider& rider, int speed, int attacksLeft) {
    const int order = rider.OrderStatus;
    if (order >= exhausted) return onlineDeed(order).word;
    if (rider.lastKM) return deaf;
    switch (command) {
        case OnlineCommand::pull:
            return isOneOf(order, {inGroup, pull, echelon, joinBreaks, hold}) ? QString() : deaf;
        case OnlineCommand::echelon:
            return order == echelon || isOneOf(order, echelonsFrom) ? QString() : deaf;
        case OnlineCommand::attack:
            if (isAsked(order) || speed <= 1) return "txtNotInAttack";
            if (!isOneOf(order, {inGroup, pull, echelon, hold})) return deaf;
            if (attacksLeft <= 0) return "txtNoAttacksLeft";
            return rider.CurrentExpl < explosivenessToAttack ? "txtNoExplosiveness" : QString();
        case OnlineCommand::answer:
            if (!isAsked(order)) return "txtNobodyAttacks";
            return rider.CurrentExpl < explosivenessToAnswer ? "txtNoExplosiveness" : QString();
    }
    return deaf;
}

QList<RoadOffer> OrderRules::offersTo(const Rider& rider, int speed, int attacksLeft) {
    QList<RoadOffer> offers;
    for (const CommandRow& row : commands) {
        offers.append({.operation = row.operation,
                       .icon = row.icon,
                       .word = row.word,
                       .isActive = isCarriedOut(row.command, rider),
                       .isUrgent = row.command == OnlineCommand::answer && canAnswer(rider),
                       .lock = lockOf(row.command, rider, speed, attacksLeft)});
    }
    return offers;
}
