#pragma once

#include "league_records.h"

#include <QFile>
#include <QStringList>

#include <optional>

/// All that decides how a league race goes: with the same, it runs again as it did, up to its result.
struct RiddenRace {
    LeagueRace race;
    qint64 start = 0;  ///< s since 1970
    quint64 seed = 0;
    QString users;        ///< who take part, joined with "-"
    QStringList journal;  ///< the runner's
    int seconds = 0;      ///< that it has run for
};

/// Where a race host keeps a race while it is ridden, until the league's service has taken its result. A host
/// that was killed finds it there.
class RaceFile {
public:
    explicit RaceFile(const QString& path) : file_(path) {}

    /// Nothing if the file holds no race. Throws if it can't be read.
    static std::optional<RiddenRace> read(const QString& path);

    /// Replaces the file. Throws.
    void begin(const RiddenRace& race);
    /// Adds what is new in the race's journal. Throws.
    void write(const QStringList& journal, int seconds);
    void remove() { file_.remove(); }

private:
    QFile file_;
    qsizetype written_ = 0;  // lines of the journal
};
