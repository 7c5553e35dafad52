#pragma once

#include <QString>

/// An address or an answer of the league, fit for the log: the values by which a user, a race's players or
/// the owner of shared worlds prove who they are become "…". Everything that is logged about the league's
/// requests goes through here.
QString withoutSecrets(const QString& text);
