#pragma once

#include <QString>

#include <optional>

class Preferences;

/// How a game finds its league. `./league` writes this file: where the service is, and by what it proves to
/// be itself. A game on the same machine looks in `usualPlace`; on others, one setting names a copy of the
/// file.
struct LeagueFile {
    static constexpr const char* preference = "LeagueFile";  ///< the setting: a path

    QString host;          ///< "name:port"
    QByteArray authority;  ///< its certificate, PEM. The game trusts it beside those that the system knows.
    QString pinnedKey;     ///< the service's public key, as PKCS#1 in upper-case hexadecimal digits
    /// On the league's own machine, the file with certificate and private key, PEM: race hosts show the same
    /// certificate as the service. Players can't read it and don't need it.
    QString keys;

    static QString usualPlace();
    /// The league that the setting names, else the one on this machine. Nothing if there is none.
    static std::optional<LeagueFile> find(const Preferences& preferences);

    /// Lets the game's requests reach that league, if there is one, and tells whether there is.
    static bool enter(Preferences& preferences);

    /// Throws if the file is missing or damaged.
    static LeagueFile read(const QString& path);
    void write(const QString& path) const;
};
