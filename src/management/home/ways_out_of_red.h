#pragma once

#include "home_notice.h"

class Desk;

/// What brings a club money at once, the best first: places on the kit that a sponsor would pay for,
/// milestones whose prizes wait, and the exchange, which is always there.
QList<HomeNotice> waysOutOfRed(const Desk& desk);
