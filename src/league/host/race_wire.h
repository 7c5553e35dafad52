#pragma once

#include <QElapsedTimer>
#include <QSslSocket>
#include <QTimer>

/// Messages over an encrypted connection between a race host and a player. Each is sent as its length, in
/// 4 bytes, and its content. Both sides send an empty one every 5 s; whoever has been silent for 15 s is
/// gone.
class RaceWire : public QObject {
    Q_OBJECT
public:
    /// What the other side may send before it is hung up on.
    struct Limits {
        qsizetype longestMessage;  ///< bytes
        int mostMessages;          ///< in 5 s
    };
    static constexpr Limits fromPlayer{.longestMessage = 1000, .mostMessages = 500};
    static constexpr Limits fromHost{.longestMessage = 1'000'000, .mostMessages = 5000};

    /// Owns the socket, which must be encrypted.
    RaceWire(QSslSocket* socket, const Limits& limits);

    void send(const QByteArray& message);
    /// Hangs up, but only once everything has been sent.
    void end();
    QHostAddress otherSide() const { return socket_->peerAddress(); }

signals:
    void received(const QByteArray& message);
    void ended();  ///< once, and never while one of this object's functions runs

private:
    void read();
    void beat();

    const std::unique_ptr<QSslSocket> socket_;
    const Limits limits_;
    QByteArray buffer_;
    QTimer beats_;
    QElapsedTimer heard_;
    int messages_ = 0;  // since the last beat
    bool isOver_ = false;
};
