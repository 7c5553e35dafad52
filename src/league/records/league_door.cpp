#include "league_door.h"

#include <QSslSocket>
#include <QTimer>

#include <sys/socket.h>
#include <unistd.h>

namespace {

QHostAddress addressOf(int caller) {
    sockaddr_storage address{};
    socklen_t size = sizeof address;
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    return getpeername(caller, plain, &size) == 0 ? QHostAddress(plain) : QHostAddress();
}

}  // namespace

LeagueDoor::LeagueDoor(const QSslConfiguration& keys, const Limits& limits) : limits_(limits) {
    setSslConfiguration(keys);
    // Callers count as pending until they are encrypted: with the usual 30, as many silent ones lock out all.
    setMaxPendingConnections(limits.mostCallers + 1);
    setListenBacklogSize(500);
    // Qt accepts nobody any more once the system has refused a connection, for want of file handles say.
    connect(this, &QTcpServer::acceptError, this,
            [this] { QTimer::singleShot(1000, this, [this] { resumeAccepting(); }); });
}

void LeagueDoor::incomingConnection(qintptr caller) {
    const int handle = static_cast<int>(caller);
    const QHostAddress address = addressOf(handle);
    if (callers_ >= limits_.mostCallers || neighbours_.value(address) >= limits_.mostFromOneAddress) {
        ::close(handle);
        return;
    }
    QSslServer::incomingConnection(caller);
    // It has made a socket, unless the caller has gone already.
    for (auto child = children().crbegin(); child != children().crend(); ++child) {
        auto* socket = qobject_cast<QSslSocket*>(*child);
        if (!socket) continue;
        if (socket->socketDescriptor() == caller) count(*socket, address);
        return;
    }
}

void LeagueDoor::count(QSslSocket& socket, const QHostAddress& address) {
    ++callers_;
    ++neighbours_[address];
    connect(&socket, &QObject::destroyed, &leaving_, [this, address] {
        --callers_;
        if (--neighbours_[address] == 0) neighbours_.remove(address);
    });
}
