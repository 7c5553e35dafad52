#pragma once

#include "followed_race.h"
#include "road_deeds.h"

/// What a rider of an online race does, as a sign and a word.
struct OnlineDeed {
    const char* icon;
    const char* word;
};
const OnlineDeed& onlineDeed(int order);

/// What players can order online. The host decides whether it is carried out.
enum class OnlineCommand { pull, echelon, attack, answer };

namespace OrderRules {

using Rider = FollowedRace::RaceRiderItem;

constexpr int explosivenessToAttack = 50;
constexpr int explosivenessToAnswer = 40;

bool takesOrders(const Rider& rider);  ///< before the last kilometre, unless he is out of the race
bool canAnswer(const Rider& rider);    ///< an attack, right now
bool isSpent(const Rider& rider);
bool hasArrived(const Rider& rider);
bool isIn(const Rider& rider);  ///< over the line, or out of the race
bool isCarriedOut(OnlineCommand command, const Rider& rider);
/// What his order takes, in percent: the host lets no limit be lower. 0 without such an order.
int effortOrdered(const Rider& rider);

/// Why a command can't be given: a word, or empty. `speed` is the race's, in seconds for each second.
QString lockOf(OnlineCommand command, const Rider& rider, int speed, int attacksLeft);
/// All four, always in the same order.
QList<RoadOffer> offersTo(const Rider& rider, int speed, int attacksLeft);

}  // namespace OrderRules
