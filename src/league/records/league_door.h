#pragma once

#include <QHash>
#include <QHostAddress>
#include <QSslServer>

/// Where callers of the league's programs come in, encrypted. It hangs up at once on those who are too many
/// from one address. Once nobody else gets in, the newest from the most crowded address make room, so that
/// nobody can lock out the others.
class LeagueDoor : public QSslServer {
public:
    struct Limits {
        int mostCallers;
        int mostFromOneAddress;
    };

    LeagueDoor(const QSslConfiguration& keys, const Limits& limits);

private:
    void incomingConnection(qintptr caller) override;
    void count(QSslSocket& socket, const QHostAddress& network);
    void forget(const QSslSocket* socket, const QHostAddress& network);
    bool makeRoom(const QHostAddress& network);

    const Limits limits_;
    int callers_ = 0;
    QHash<QHostAddress, QList<QSslSocket*>> neighbours_;  // by network, the newest last
    // Hears of those who go. Qt cuts the server's own slots on a socket once it is encrypted.
    QObject leaving_;
};
