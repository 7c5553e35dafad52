#pragma once

#include <QHostAddress>

#include <functional>
#include <tuple>

class GameServer;
class OnlineRace;
class QDataStream;
struct LeagueSeat;

/// What the host of an online race publishes about it. The texts are lists of whole numbers;
/// `race_texts.h` has their records.
struct PublishedRace {
    enum Status { waiting, preparing, running, finished };

    int raceStatus = waiting;
    int CountDown = 0;        ///< s until the start
    QByteArray raceString;    ///< riders, the first one first
    QByteArray groupString;   ///< groups; the riders' group numbers count them from 1
    QByteArray playerString;  ///< users with the attacks that they have left
    int speedData = 0;        ///< seconds of the race in each second; 1 while all can answer an attack
    QByteArray extraData;

    static constexpr auto fields() {
        using It = PublishedRace;
        return std::tuple{&It::raceStatus,   &It::CountDown, &It::raceString, &It::groupString,
                          &It::playerString, &It::speedData, &It::extraData};
    }
};

/// Why a host sends a player away.
namespace RaceKick {
enum Reason { noSuchRace, notRegistered, connectedElsewhere, cancelled };
}

/// Who follows an online race in the game: its screen.
class RaceListener {
public:
    virtual ~RaceListener() = default;
    /// The host has let the player in. Comes once, also if the connection breaks and is made again.
    virtual void InitializeFromServer() = 0;
    /// This rider was the best at a sprint, a summit or the finish; `SpecialType` is the point's kind.
    virtual void SpecialReceived(int RiderCode, int SpecialType) = 0;
    /// The result, as `OnlineEndData` has it.
    virtual void ClasReceived(const QByteArray& Clas, const QByteArray& Players, int PointCode,
                              int MountainCode) = 0;
    virtual void KickMe(int reason) = 0;  ///< a RaceKick::Reason
    /// The host is out of reach, or in reach again. The link goes on trying by itself.
    virtual void ConnectionChanged(bool isConnected) = 0;
};

/// A player of an online race. The host has one for each connection, the game one for its own, and both have
/// the same operations: what is called on one side is carried out on the other. "Cmd…" are the player's
/// orders to the host, "Rpc…" the host's messages to the player.
///
/// It knows no network: `send` takes what it says, `receive` gets what the other side has said.
class Player {
public:
    using Send = std::function<void(const QByteArray& message)>;

    /// On the host
    Player(GameServer& manager, Send send) : manager_(&manager), send_(std::move(send)) {}
    /// In the game
    Player(RaceListener& myClient, Send send) : myClient_(&myClient), send_(std::move(send)) {}
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    /// False for what no player or host says: hang up.
    bool receive(const QByteArray& message);

    int UserCode = 0;  ///< as the player says until he has a race
    int RaceCode = 0;
    int StageCode = 0;

    // On the host

    QHostAddress address;          ///< where he calls from
    OnlineRace* myRace = nullptr;  ///< once he has proved who he is
    /// Sends what has changed since the last time; the first time, everything.
    void publish(const PublishedRace& race);

    // In the game

    const PublishedRace& race() const { return race_; }
    /// Tells the host who he is, whenever there is a new connection.
    void OnStartLocalPlayer(const LeagueSeat& seat);

    void CmdIdentify(int PlayerCode, int Code, int Race, int Stage, const QByteArray& Pass);
    void CmdAskAttack(int PlayerCode, int RiderCode);
    void CmdAskAnswer(int PlayerCode, int RiderCode);
    void CmdAskAb(int PlayerCode, int RiderCode);
    void CmdAskPull(int PlayerCode, int RiderCode, int Effort);  ///< 70, 80, 90 or 100 percent
    void CmdCancelPull(int PlayerCode, int RiderCode);
    void CmdChangeMax(int PlayerCode, int RiderCode, int Max);  ///< 70, 80, 90 or 100 percent
    void CmdKillConn(int PlayerCode);

    void RpcConnectedPlayer(int PlayerCode);
    void RpcSendSpecialWinner(int WinnerCode, int Type);
    void RpcSendEndData(const QByteArray& ClasString, const QByteArray& PlayerString, int PointCode,
                        int MountCode);
    void RpcKick(int reason);

private:
    enum class Kind : quint8;

    template <class... Values>
    void tell(Kind kind, const Values&... values) const;
    template <class... Values>
    bool call(void (Player::*operation)(Values...), QDataStream& in);
    template <class... Values>
    void order(Kind kind, void (OnlineRace::*prepare)(int, Values...), int PlayerCode, Values... values);
    bool OnSerialize(QDataStream& writer, bool forceAll, const PublishedRace& race) const;
    bool OnDeserialize(QDataStream& reader, bool initialState);

    GameServer* const manager_ = nullptr;
    RaceListener* const myClient_ = nullptr;
    const Send send_;
    PublishedRace race_;
    bool isKnown_ = false;  // to the other side
};
