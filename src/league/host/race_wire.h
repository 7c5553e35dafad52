#pragma once

#include <QSslSocket>
#include <QTimer>

/// What the other side may send before it is hung up on.
struct WireLimits {
    qsizetype longestMessage;     ///< bytes
    int mostMessages;             ///< between two beats, that is in 5 s
    int longestSilence = 15'000;  ///< ms
};
inline constexpr WireLimits limitsOfPlayers{.longestMessage = 1000, .mostMessages = 500};
inline constexpr WireLimits limitsOfHosts{.longestMessage = 1'000'000, .mostMessages = 5000};

/// Messages over an encrypted connection between a race host and a player. Each is sent as its length, in
/// 4 bytes, and its content. Both sides send an empty one every 5 s, so that silence means that somebody is
/// gone.
class RaceWire : public QObject {
    Q_OBJECT
public:
    /// Takes the socket, which must be encrypted, and its place among the children of its parent.
    RaceWire(QSslSocket* socket, const WireLimits& limits);

    void send(const QByteArray& message);
    /// Hangs up, but only once everything has been sent.
    void end();

signals:
    void received(const QByteArray& message);
    void ended();  ///< once, and never while one of this object's functions runs

private:
    void read();
    void beat();

    QSslSocket* const socket_;
    const WireLimits limits_;
    QByteArray buffer_;
    QTimer beats_;
    int silence_ = 0;   // ms for which the other side has said nothing
    int messages_ = 0;  // since the last beat
    bool isOver_ = false;
};
