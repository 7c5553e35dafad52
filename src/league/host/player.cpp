/*
 * Turns the operations of a race connection into byte messages and back, with the same code on the
 * host and in the game. An operation called on the side that can't carry it out goes through
 * `tell`, which hands a number and the arguments to `send_`; on the other side `receive` reads the
 * number and `call` invokes the same operation, which does its work there. `manager_`, set only on
 * the host, decides which side this is. The race's state goes its own way: `publish` writes the
 * fields that differ from `race_`, and the receiver merges them into its copy.
 */
#include "player.h"

#include "game_server.h"
#include "league_records.h"
#include "log.h"
#include "online_race.h"

#include <QDataStream>
#include <QIODevice>

// The value is the first byte of a message, so both sides must have the same order here:
// `wholeState` is 0, `identify` 6, `killConnection` 13. A kind inserted in between shifts those
// after it.
enum class Player::Kind : quint8 {
    // To the player
    wholeState,
    changedState,
    connectedPlayer,
    specialWinner,
    endData,
    kick,
    // To the host
    identify,
    askAttack,
    askAnswer,
    askEchelon,
    askPull,
    cancelPull,
    changeMax,
    killConnection,
};

namespace {

constexpr auto wireVersion = QDataStream::Qt_6_4;

/// Calls `work(field, bit)` for each field of the state, as a pointer to member.
template <class Work>
void eachField(Work&& work) {
    // A field's bit follows from its place in `fields()`: `raceStatus` has 1, `CountDown` 2,
    // `raceString` 4, `extraData` 64. The fold runs from left to right, so writer and reader pass
    // the fields in the same order.
    std::apply(
        [&](auto... field) {
            quint64 bit = 1;
            (work(field, std::exchange(bit, bit << 1U)), ...);
        },
        PublishedRace::fields());
}

}  // namespace

// Messages

template <class... Values>
void Player::tell(Kind kind, const Values&... values) const {
    QByteArray message;
    QDataStream out(&message, QIODevice::WriteOnly);
    out.setVersion(wireVersion);
    out << static_cast<quint8>(kind);
    (out << ... << values);
    send_(message);
}

/// The operation's parameters say what the message has to hold: no more and no less.
template <class... Values>
bool Player::call(void (Player::*operation)(Values...), QDataStream& in) {
    // Decayed, so that a `const QByteArray&` parameter gets an object of its own to read into.
    std::tuple<std::decay_t<Values>...> values;
    std::apply([&](auto&... value) { (in >> ... >> value); }, values);
    // Checked before the operation runs: a message that is too short or too long changes nothing.
    if (in.status() != QDataStream::Ok || !in.atEnd()) return false;
    std::apply([&](auto&... value) { (this->*operation)(value...); }, values);
    return true;
}

bool Player::receive(const QByteArray& message) {
    QDataStream in(message);
    in.setVersion(wireVersion);
    quint8 number = 0;
    in >> number;
    // An empty message gives 0, thus `wholeState`. The host has no case for it, and in the game
    // the stream's status makes `OnDeserialize` refuse it.
    const Kind kind{number};
    // Each side accepts only the kinds addressed to it; the operation for another kind would send
    // the message back through `tell`.
    if (manager_) {
        switch (kind) {
            case Kind::identify:
                return call(&Player::CmdIdentify, in);
            case Kind::askAttack:
                return call(&Player::CmdAskAttack, in);
            case Kind::askAnswer:
                return call(&Player::CmdAskAnswer, in);
            case Kind::askEchelon:
                return call(&Player::CmdAskAb, in);
            case Kind::askPull:
                return call(&Player::CmdAskPull, in);
            case Kind::cancelPull:
                return call(&Player::CmdCancelPull, in);
            case Kind::changeMax:
                return call(&Player::CmdChangeMax, in);
            case Kind::killConnection:
                return call(&Player::CmdKillConn, in);
            default:
                return false;
        }
    }
    switch (kind) {
        case Kind::wholeState:
        case Kind::changedState:
            return OnDeserialize(in, kind == Kind::wholeState);
        case Kind::connectedPlayer:
            return call(&Player::RpcConnectedPlayer, in);
        case Kind::specialWinner:
            return call(&Player::RpcSendSpecialWinner, in);
        case Kind::endData:
            return call(&Player::RpcSendEndData, in);
        case Kind::kick:
            return call(&Player::RpcKick, in);
        default:
            return false;
    }
}

// The state

void Player::publish(const PublishedRace& race) {
    // On the host `isKnown_` means that this connection has had the whole state, on which later
    // changes build.
    const bool forceAll = !std::exchange(isKnown_, true);
    QByteArray message;
    QDataStream out(&message, QIODevice::WriteOnly);
    out.setVersion(wireVersion);
    out << static_cast<quint8>(forceAll ? Kind::wholeState : Kind::changedState);
    // By now the message holds its kind, so its size can't tell whether there is news.
    if (OnSerialize(out, forceAll, race)) send_(message);
    race_ = race;
}

/// Tells whether there was anything to write.
bool Player::OnSerialize(QDataStream& writer, bool forceAll, const PublishedRace& race) const {
    quint64 changed = 0;
    eachField([&](auto field, quint64 bit) {
        if (forceAll || race.*field != race_.*field) changed |= bit;
    });
    // The mask goes ahead of the values, hence the two passes. If only `CountDown` and `speedData`
    // differ, it is 2 + 32 = 34 and two values follow. A whole state needs no mask, as its reader
    // takes every field.
    if (!forceAll) writer << changed;
    eachField([&](auto field, quint64 bit) {
        if (changed & bit) writer << race.*field;
    });
    return changed != 0;
}

bool Player::OnDeserialize(QDataStream& reader, bool initialState) {
    // Read into a copy, so that a broken message leaves the known state as it was.
    PublishedRace race = race_;
    quint64 changed = ~quint64{0};
    if (!initialState) reader >> changed;
    eachField([&](auto field, quint64 bit) {
        if (changed & bit) reader >> race.*field;
    });
    if (reader.status() != QDataStream::Ok || !reader.atEnd()) return false;
    if (race.raceStatus != race_.raceStatus) {
        Log::write(QString("Race Status changed from %1 to %2").arg(race_.raceStatus).arg(race.raceStatus));
    }
    race_ = race;
    return true;
}

// Orders to the host

void Player::OnStartLocalPlayer(const LeagueSeat& seat) {
    UserCode = seat.UserCode;
    RaceCode = seat.RaceCode;
    StageCode = seat.StageCode;
    Log::write(QString("Starting Local Player %1").arg(UserCode));
    CmdIdentify(UserCode, seat.Code, RaceCode, StageCode, seat.Pass.toUtf8());
}

void Player::CmdIdentify(int PlayerCode, int Code, int Race, int Stage, const QByteArray& Pass) {
    if (!manager_) return tell(Kind::identify, PlayerCode, Code, Race, Stage, Pass);
    // A `UserCode` of 0 stands for a player who hasn't identified himself, so a code of 0 or less
    // can't be taken.
    if (UserCode != 0 || PlayerCode <= 0) return;  // once is enough
    UserCode = PlayerCode;
    RaceCode = Race;
    StageCode = Stage;
    manager_->identify(*this, Code, Pass);
}

// `prepare` is used only on the host; in the game the same call just sends `kind` with the
// arguments.
template <class... Values>
void Player::order(Kind kind, void (OnlineRace::*prepare)(int, Values...), int PlayerCode, Values... values) {
    if (!manager_) return tell(kind, PlayerCode, values...);
    // An order before he has a race, or in another user's name, is dropped without an answer, and
    // the connection stays.
    if (myRace && PlayerCode == UserCode) (myRace->*prepare)(PlayerCode, values...);
}

void Player::CmdAskAttack(int PlayerCode, int RiderCode) {
    order(Kind::askAttack, &OnlineRace::PrepareAttack, PlayerCode, RiderCode);
}
void Player::CmdAskAnswer(int PlayerCode, int RiderCode) {
    order(Kind::askAnswer, &OnlineRace::PrepareAnswer, PlayerCode, RiderCode);
}
void Player::CmdAskAb(int PlayerCode, int RiderCode) {
    order(Kind::askEchelon, &OnlineRace::PrepareAb, PlayerCode, RiderCode);
}
void Player::CmdAskPull(int PlayerCode, int RiderCode, int Effort) {
    order(Kind::askPull, &OnlineRace::PreparePull, PlayerCode, RiderCode, Effort);
}
void Player::CmdCancelPull(int PlayerCode, int RiderCode) {
    order(Kind::cancelPull, &OnlineRace::PrepareCancelPull, PlayerCode, RiderCode);
}
void Player::CmdChangeMax(int PlayerCode, int RiderCode, int Max) {
    order(Kind::changeMax, &OnlineRace::ChangeMaxEffort, PlayerCode, RiderCode, Max);
}

void Player::CmdKillConn(int PlayerCode) {
    if (!manager_) return tell(Kind::killConnection, PlayerCode);
    if (PlayerCode == UserCode) manager_->dismiss(*this);
}

// Messages to the player

void Player::RpcConnectedPlayer(int PlayerCode) {
    if (manager_) return tell(Kind::connectedPlayer, PlayerCode);
    Log::write(QString("Player Connected: %1").arg(PlayerCode));
    if (PlayerCode != UserCode) return;
    myClient_->ConnectionChanged(true);
    // In the game `isKnown_` lasts as long as this object, over several connections, so after a
    // break the listener hears of the connection but isn't initialized again.
    if (!std::exchange(isKnown_, true)) myClient_->InitializeFromServer();
}

void Player::RpcSendSpecialWinner(int WinnerCode, int Type) {
    if (manager_) return tell(Kind::specialWinner, WinnerCode, Type);
    myClient_->SpecialReceived(WinnerCode, Type);
}

void Player::RpcSendEndData(const QByteArray& ClasString, const QByteArray& PlayerString, int PointCode,
                            int MountCode) {
    if (manager_) return tell(Kind::endData, ClasString, PlayerString, PointCode, MountCode);
    // Set before the listener is called, so that it already finds `race()` finished.
    race_.raceStatus = PublishedRace::finished;
    myClient_->ClasReceived(ClasString, PlayerString, PointCode, MountCode);
}

void Player::RpcKick(int reason) {
    if (manager_) return tell(Kind::kick, reason);
    myClient_->KickMe(reason);
}
