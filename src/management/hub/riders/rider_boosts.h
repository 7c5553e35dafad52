#pragma once

#include "boost_option.h"
#include "rider_records.h"

class Connection;
class Desk;

// What tokens do at once for a rider of the squad, or for a youth.

/// In the order of their cards.
enum class RiderBoost { training, satisfaction, morale };

/// Their prices, and why one can't be had. `psychologist` is the skill of the club's, 0 without one; youths
/// don't see him.
QList<BoostOption> boostsFor(const RiderItem& rider, bool isYouth, int psychologist);

/// Buys one of these for `selectedRider`. False, and nothing else, if it can't be had.
bool buyBoost(Desk& manager, bool isYouth, int place, const QList<BoostOption>& options);
/// Stores what it does, here and in the rider's record, and takes the tokens. Throws.
void applyBoost(Connection& connection, RiderItem& rider, bool isYouth, RiderBoost boost, int price);
