#pragma once

#include "league_runner.h"
#include "player.h"
#include "race_file.h"

#include <optional>

struct UserOrder;
class SeededRandom;

/// What the races of a host share.
struct RaceSurroundings {
    QString mainPath;             ///< before the names of the service's operations
    QString folder;               ///< where races are kept while they are ridden
    std::function<qint64()> now;  ///< s since 1970, by the league's clock
    int closesAfter;              ///< s after its start, in any case
    std::function<std::shared_ptr<WebRequest>(const QString& address)> fetch;
    std::function<void(Player&)> dismiss;  ///< hangs up, once he has got what was sent to him
};

/// A race on its host, from when it can be joined until the league's service knows everything about it.
class OnlineRace {
public:
    struct PlayerBasic {
        int Code = 0;
        Player* player = nullptr;  ///< none while he isn't connected
    };

    OnlineRace(const LeagueRace& race, const RaceSurroundings& surroundings);
    /// Goes on with a race that was ridden when its host was killed.
    OnlineRace(const RiddenRace& ridden, const RaceSurroundings& surroundings);
    ~OnlineRace();

    int Code() const { return ridden_.race.Code; }
    int RaceCode() const { return ridden_.race.RaceCode; }
    int StageCode() const { return ridden_.race.StageCode; }
    bool isClosed() const { return isClosed_; }  ///< the host can forget it
    /// It hasn't begun here: if the service doesn't name it any more, it has another host or none.
    bool isOpen() const { return RaceStatus <= PublishedRace::preparing && !hasBegun_; }
    void setTimeLeft(int seconds);  ///< until the start, as the service counts

    void second();   ///< of the league's clock
    void publish();  ///< keeps the race and shows it to its players

    // Players

    /// Lets in whoever is registered, as soon as the service has said so, and sends others away.
    void admit(Player& player);
    void forget(const Player& player);  ///< his connection has ended

    // Their orders. They command only their own riders, and only while the race runs.
    void PrepareAttack(int PlayerCode, int RiderCode);
    void PrepareAnswer(int PlayerCode, int RiderCode);
    void PrepareAb(int PlayerCode, int RiderCode);
    void PreparePull(int PlayerCode, int RiderCode, int Effort);
    void PrepareCancelPull(int PlayerCode, int RiderCode);
    void ChangeMaxEffort(int PlayerCode, int RiderCode, int MaxEffort);

private:
    // The race
    void CountDown();
    void load();
    void begin();
    void finish();
    void cancel();
    Task close();
    PublishedRace state() const;
    std::shared_ptr<WebRequest> fetch(const QString& address);
    Task post(QString address, std::shared_ptr<WebRequest> taken);
    void keep();

    // Its players
    Task check(int ticket);
    bool AddPlayer(int Code, Player& player);
    std::vector<Player*> connected() const;
    bool isConnected(int user) const;
    void sendAway(Player& player, RaceKick::Reason reason) const;
    void sendResult(Player& player) const;
    void order(const UserOrder& order);

    const RaceSurroundings surroundings_;
    RiddenRace ridden_;
    PublishedRace::Status RaceStatus = PublishedRace::waiting;
    RaceFile file_;
    std::unique_ptr<SeededRandom> chance_;
    std::unique_ptr<LeagueRunner> runner_;
    bool hasBegun_ = false;
    int attempts_ = 0;  // at loading
    int pause_ = 0;     // s until the next one
    bool isClosed_ = false;

    std::vector<PlayerBasic> playerList_;
    std::map<int, Player*> doubtful_;  // who aren't in yet, by ticket
    int tickets_ = 0;
    RunnerTasks tasks_;
};
