#pragma once

#include "home_notice.h"

class Desk;

/// What the time of the season brings to the home page: how the last one went, what to do in its first days,
/// and whose contracts end with it.
QList<HomeNotice> seasonNotices(const Desk& desk);
