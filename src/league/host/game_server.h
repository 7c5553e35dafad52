#pragma once

#include "league_clock.h"
#include "league_door.h"
#include "league_file.h"
#include "online_race.h"
#include "race_wire.h"

#include <QLockFile>

/// What whoever starts a race host decides.
struct RaceHostSettings {
    LeagueFile league;
    LeagueClock clock;
    QString folder;  ///< where the host keeps what it needs to go on after it was killed
    LeagueDoor::Limits limits{.mostCallers = 400, .mostFromOneAddress = 20};
};

/// A race host: gets its races from the league's service, and rides them with the players who connect.
class GameServer : public QObject {
    Q_OBJECT
public:
    explicit GameServer(const RaceHostSettings& settings);
    ~GameServer() override;

    /// Runs the seconds of the league's clock that have passed. A timer calls it.
    void follow();

    /// Looks for the race of a player who has said who he is.
    void identify(Player& player, int Code, const QByteArray& password);
    /// Hangs up, once he has got what was sent to him.
    void dismiss(const Player& player);

    static QString GenerateString(int size);  ///< of letters and digits that nobody can guess

signals:
    void opened(int port);            ///< and players can come
    void failed(const QString& why);  ///< and can't go on

private:
    /// A connection with the player at its other end.
    struct Guest {
        std::unique_ptr<RaceWire> wire;
        std::unique_ptr<Player> player;
    };

    void remember();
    void welcome();
    void take(QSslSocket* socket);
    std::vector<Guest>::iterator guestOf(const Player& player);
    int open(int port);
    Task StartMachine();
    Task GenerateRaces(int code, int Port);
    Task GetNextRace();
    void keepOnly(const QList<LeagueRace>& races);

    const RaceHostSettings settings_;
    Web web_;
    const RaceSurroundings surroundings_;
    QString MachineID;
    QString Pass;
    QLockFile lock_;
    LeagueDoor door_;
    std::vector<Guest> guests_;
    std::vector<std::unique_ptr<OnlineRace>> races_;
    bool isOpen_ = false;
    bool hasRaces_ = false;  // from the service, when it was asked last
    bool isIdle_ = false;    // and the log has told so
    RunnerTasks tasks_;
    QTimer timer_;
    qint64 followed_;  // s since 1970
};
