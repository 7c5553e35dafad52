#include "league_door.h"

#include "caller_network.h"

#include <QSslSocket>
#include <QTimer>

#include <limits>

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
    // Callers count as pending until they are encrypted, for a moment even those who have made room for
    // others. At Qt's limit a server accepts nobody until somebody is encrypted, which would be never: this
    // door counts itself.
    setMaxPendingConnections(std::numeric_limits<int>::max());
    setListenBacklogSize(500);
    // Qt accepts nobody any more once the system has refused a connection, for want of file handles say.
    connect(this, &QTcpServer::acceptError, this,
            [this] { QTimer::singleShot(1000, this, [this] { resumeAccepting(); }); });
}

void LeagueDoor::incomingConnection(qintptr caller) {
    const int handle = static_cast<int>(caller);
    const QHostAddress network = networkOf(addressOf(handle));
    const bool isOneTooMany = neighbours_.value(network).size() >= limits_.mostFromOneAddress;
    if (isOneTooMany || (callers_ >= limits_.mostCallers && !makeRoom(network))) {
        ::close(handle);
        return;
    }
    QSslServer::incomingConnection(caller);
    // It has made a socket, unless the caller has gone already.
    for (auto child = children().crbegin(); child != children().crend(); ++child) {
        auto* socket = qobject_cast<QSslSocket*>(*child);
        if (!socket) continue;
        if (socket->socketDescriptor() == caller) count(*socket, network);
        return;
    }
}

void LeagueDoor::count(QSslSocket& socket, const QHostAddress& network) {
    ++callers_;
    neighbours_[network].append(&socket);
    connect(&socket, &QObject::destroyed, &leaving_,
            [this, network, gone = &socket] { forget(gone, network); });
}

void LeagueDoor::forget(const QSslSocket* socket, const QHostAddress& network) {
    const auto found = neighbours_.find(network);
    if (found == neighbours_.end() || found->removeIf([=](auto* it) { return it == socket; }) == 0) return;
    --callers_;
    if (found->isEmpty()) neighbours_.erase(found);
}

/// Hangs up on somebody from where most callers are. False if that is where the new one comes from.
bool LeagueDoor::makeRoom(const QHostAddress& network) {
    const auto crowd = std::max_element(neighbours_.cbegin(), neighbours_.cend(),
                                        [](const auto& a, const auto& b) { return a.size() < b.size(); });
    if (crowd == neighbours_.cend() || crowd->size() <= neighbours_.value(network).size() + 1) return false;
    QSslSocket* last = crowd->last();
    const bool isStillHere = !last->isEncrypted();  // later, others look after it
    forget(last, QHostAddress(crowd.key()));
    last->abort();
    if (isStillHere) last->deleteLater();
    return true;
}
