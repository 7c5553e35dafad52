#pragma once

#include "boost_option.h"
#include "rider_records.h"

class Connection;
class Desk;

// What makes a rider of the squad or a youth better: his daily training, and what tokens do at once.

/// `selectedRider` trains a skill from now on (0 to 9), or none if it was this one. False if that failed.
bool chooseTraining(Desk& manager, bool isYouth, int skill);

/// In the order of their cards.
enum class RiderBoost { training, satisfaction, morale };

/// Their prices, and why one can't be had. `psychologist` is the skill of the club's, 0 without one; youths
/// don't see him.
QList<BoostOption> boostsFor(const RiderItem& rider, bool isYouth, int psychologist);

/// Doesn't offer what the season's end would undo: all riders begin the next one content and full of morale,
/// and some are gone.
void lockForSeason(QList<BoostOption>& options, RiderBoost boost);

/// Buys one of these for `selectedRider`; `then` follows only if he has got it.
void buyBoost(Desk& manager, bool isYouth, int place, const QList<BoostOption>& options,
              const std::function<void()>& then);
/// Stores what it does, here and in the rider's record. Throws.
void applyBoost(Connection& connection, RiderItem& rider, bool isYouth, RiderBoost boost);
