#pragma once

#include <QStringList>

class Connection;

/// What ends with the season besides riders' contracts, by name.
struct SeasonEndings {
    QStringList youths;     ///< too old for the youth squad
    QStringList found;      ///< by headquarters' scout, and not signed yet
    QStringList scouted;    ///< riders of other teams, of whom nothing is known then
    QStringList shortlist;  ///< they aren't among the scouted ones
    QStringList staff;
    QStringList sponsors;
};
/// Asked on the season's last day.
SeasonEndings endingsOf(Connection& connection);
