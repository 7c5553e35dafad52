#pragma once

#include "league_records.h"
#include "player.h"
#include "race_wire.h"

/// A player's way to the host of his race:
///
///     link_ = std::make_unique<RaceLink>(seat, *this);   // `this` is the RaceListener
///     … link_->race().raceString …                       // at any time, as the host last published it
///     link_->player().CmdAskAttack(seat.UserCode, rider);
///
/// The seat is what the lobby got from the service. The server must prove to be `IP`, to the authorities
/// that the game trusts (`LeagueFile::enter`). Where the connection breaks, the link makes another one by
/// itself. It ends with the object; `leave` says goodbye first.
class RaceLink : public QObject, private RaceListener {
    Q_OBJECT
public:
    /// Begins to connect. The listener hears nothing before this has returned.
    RaceLink(const LeagueSeat& seat, RaceListener& listener);

    const PublishedRace& race() const { return player_.race(); }
    Player& player() { return player_; }
    bool isConnected() const { return isConnected_; }
    /// The player goes back to the lobby. His seat stays, so he can come back.
    void leave();

private:
    void open();
    void begin(QSslSocket* socket);
    void tryAgain();

    void InitializeFromServer() override;
    void SpecialReceived(int RiderCode, int SpecialType) override;
    void ClasReceived(const QByteArray& Clas, const QByteArray& Players, int PointCode,
                      int MountainCode) override;
    void KickMe(int reason) override;
    void ConnectionChanged(bool isConnected) override;

    const LeagueSeat seat_;
    RaceListener& listener_;
    Player player_;
    std::unique_ptr<RaceWire> wire_;
    QTimer again_;
    int attempts_ = 0;  // since the last one that went well
    bool isConnected_ = false;
    bool isOver_ = false;  // nobody connects again
};
