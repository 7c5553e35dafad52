#pragma once

#include "league_file.h"

#include <QDateTime>
#include <QSslConfiguration>
#include <QStringList>

/// The key and the certificate by which a league proves to be itself, kept in a file that only its owner can
/// read. They are made when the league starts for the first time; another certificate when it gets other
/// names, or when the last one ends. None is thrown away. It vouches for itself and for nothing else. Fills
/// everything in the file but the address.
LeagueFile leagueCertificate(const QString& folder, const QStringList& names,
                             const QDateTime& now = QDateTime::currentDateTime());

/// What the league's programs show to players. Throws if the keys can't be read, or are another league's.
QSslConfiguration keysOf(const LeagueFile& file);
