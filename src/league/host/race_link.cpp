/*
 * Keeps the game connected to its race host. `open` makes an encrypted socket, `begin` puts it
 * into a wire and identifies the player, and a failure or a broken wire leads through `tryAgain`
 * back to `open`. `isOver_` ends this cycle once the player leaves, is sent away or has the
 * result.
 */
#include "race_link.h"

#include "log.h"

namespace {

constexpr int patience = 10'000;  // ms for a connection

/// ms until the next attempt: after a short break at once, later every 5 s
int pauseAfter(int attempts) { return std::min(5000, 100 << std::min(attempts, 6)); }

}  // namespace

RaceLink::RaceLink(const LeagueSeat& seat, RaceListener& listener)
    : seat_(seat),
      listener_(listener),
      player_(static_cast<RaceListener&>(*this), [this](const QByteArray& message) {
          // What is said without a wire is lost; `begin` identifies the player anew on each one.
          if (wire_) wire_->send(message);
      }) {
    again_.setSingleShot(true);
    connect(&again_, &QTimer::timeout, this, &RaceLink::open);
    again_.start(0);
}

void RaceLink::open() {
    auto* socket = new QSslSocket(this);
    connect(socket, &QSslSocket::encrypted, this, [this, socket] { begin(socket); });
    const auto giveUp = [this, socket] {
        // Nothing connects it any more once it has been given up, or belongs to a wire.
        if (socket->isEncrypted() || !socket->disconnect(this)) return;
        Log::error("The race host can't be reached: " + socket->errorString());
        socket->deleteLater();
        tryAgain();
    };
    connect(socket, &QSslSocket::errorOccurred, this, giveUp);
    QTimer::singleShot(patience, socket, giveUp);
    Log::write(QString("Race Found in %1:%2").arg(seat_.IP).arg(seat_.Port));
    socket->connectToHostEncrypted(seat_.IP, static_cast<quint16>(seat_.Port));
}

void RaceLink::begin(QSslSocket* socket) {
    socket->disconnect(this);
    if (isOver_) return socket->deleteLater();  // he has left meanwhile
    wire_ = std::make_unique<RaceWire>(socket, limitsOfHosts);
    connect(wire_.get(), &RaceWire::received, this, [this](const QByteArray& message) {
        if (!player_.receive(message)) wire_->end();
    });
    connect(wire_.get(), &RaceWire::ended, this, [this] {
        if (!wire_) return;
        // The wire is still emitting this signal, so it must not be deleted at once.
        wire_.release()->deleteLater();
        ConnectionChanged(false);
        tryAgain();
    });
    player_.OnStartLocalPlayer(seat_);
}

void RaceLink::tryAgain() {
    if (!isOver_) again_.start(pauseAfter(attempts_++));
}

void RaceLink::leave() {
    // Comes first, so that the end of the wire starts no new attempt.
    isOver_ = true;
    again_.stop();
    if (!wire_) return;
    player_.CmdKillConn(seat_.UserCode);
    wire_->end();
}

void RaceLink::InitializeFromServer() { listener_.InitializeFromServer(); }

void RaceLink::SpecialReceived(int RiderCode, int SpecialType) {
    listener_.SpecialReceived(RiderCode, SpecialType);
}

void RaceLink::ClasReceived(const QByteArray& Clas, const QByteArray& Players, int PointCode,
                            int MountainCode) {
    isOver_ = true;
    listener_.ClasReceived(Clas, Players, PointCode, MountainCode);
}

void RaceLink::KickMe(int reason) {
    isOver_ = true;
    listener_.KickMe(reason);
}

void RaceLink::ConnectionChanged(bool isConnected) {
    // Reset only when the host has let the player in, so connections that break before that still
    // lengthen the pause.
    if (isConnected) attempts_ = 0;
    if (std::exchange(isConnected_, isConnected) != isConnected) listener_.ConnectionChanged(isConnected);
}
