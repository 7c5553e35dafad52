#pragma once

#include <QString>

/// How much of a league one address may take for itself. A family behind one address never comes near;
/// whoever runs a league for a school raises them. With IPv6, a whole network (/64) counts as one address.
struct LeagueLimits {
    int players = 8;         ///< who ride at the same time; a race has ten seats
    int newAccounts = 20;    ///< a day
    int connections = 100;   ///< at the same time; a game opens up to six
    int sharedADay = 200;    ///< MB of worlds
    int sharedInAll = 2000;  ///< MB of worlds, from everybody
};

/// The limits as options of the league's programs.
struct LeagueLimitOption {
    const char* name;
    const char* explains;
    int LeagueLimits::*value;
};
/// Throws if the text is no number that makes sense.
int readLimit(const QString& name, const QString& text);

inline constexpr LeagueLimitOption leagueLimitOptions[] = {
    {"players", "How many players may ride from one address at the same time.", &LeagueLimits::players},
    {"new-accounts", "How many accounts one address may open in a day.", &LeagueLimits::newAccounts},
    {"connections", "How many connections one address may have at the same time; a game needs six.",
     &LeagueLimits::connections},
    {"shared-a-day", "How many MB of game worlds one address may share in a day.", &LeagueLimits::sharedADay},
    {"shared-in-all", "How many MB of shared game worlds the league keeps.", &LeagueLimits::sharedInAll},
};
