#pragma once

#include <QHash>
#include <QHostAddress>
#include <QSslServer>

/// Where callers of the league's programs come in, encrypted. It hangs up at once on those who are too many,
/// so that nobody can lock out the others by calling again and again.
class LeagueDoor : public QSslServer {
public:
    struct Limits {
        int mostCallers;
        int mostFromOneAddress;
    };

    LeagueDoor(const QSslConfiguration& keys, const Limits& limits);

private:
    void incomingConnection(qintptr caller) override;
    void count(QSslSocket& socket, const QHostAddress& address);

    const Limits limits_;
    int callers_ = 0;
    QHash<QHostAddress, int> neighbours_;  // callers from each address
    // Hears of those who go. Qt cuts the server's own slots on a socket once it is encrypted.
    QObject leaving_;
};
