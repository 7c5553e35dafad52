#pragma once

#include "league_records.h"

#include <QJsonArray>

class Preferences;

/// The player's accounts for sharing worlds, one in each league. A number is all that proves that his worlds
/// are his: none is ever forgotten, nor told to another league.
class SharingAccounts {
public:
    explicit SharingAccounts(Preferences& preferences) : preferences_(preferences) {}

    /// The league that the game finds at present. It may move: its key tells it from others.
    QString presentLeague() const;
    /// Those that may be the player's there. Older games didn't keep whose a number is.
    QList<SharingAccount> in(const QString& league) const;
    void keep(const QString& league, const SharingAccount& account);
    /// By which a league knows him again whose answer with his new number was lost.
    QString claimIn(const QString& league) const;

private:
    QJsonArray all() const;

    Preferences& preferences_;
};
