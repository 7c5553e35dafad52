#pragma once

#include "league.h"
#include "league_runner.h"

#include <QTemporaryDir>

#include <span>

/// Stages that computer teams ride by the same rules.
struct StageKind {
    const char* name;
    bool isOneDay;
    const char* profiles;  ///< digits

    bool isTrial() const { return *profiles == '5'; }
};
std::span<const StageKind> stageKinds();

struct PracticeStage {
    int raceCode = 0, stage = 0;
    int length = 0;  ///< km
    bool isTrial = false;
};

/// A league of its own, with its real service but without a network, and with users whose teams are as good
/// as the computer teams in the middle.
class PracticeLeague {
public:
    static constexpr int firstUser = 101;

    /// `division` is 1 for men, 2 for women.
    PracticeLeague(const QString& packageFolder, int division);

    const QList<PracticeStage>& stages(const StageKind& kind);
    std::unique_ptr<LeagueRunner> makeRunner(const PracticeStage& stage, int users, Random& chance);
    /// A race that has been loaded and started.
    std::unique_ptr<LeagueRunner> makeRace(const PracticeStage& stage, int users, Random& chance);
    League& league() { return league_; }
    QByteArray ask(const QString& operation);  ///< with its values, as race hosts and players do

    QStringList asked;  ///< operations with their values, since the last runner was made
    int lost = 0;       ///< so many of the next requests get no answer
    /// The first user has the riders of this computer team, the others those of its neighbours.
    int likeTeam = 9;
    /// What he says of all his riders' ratings; 0 if they are those of that team.
    int claimedRating = 0;
    /// Riders have another form in each race.
    int raceNumber = 1;
    /// The best first.
    const QList<int>& ridersOfFirstUser() const { return firstRiders_; }
    int specialityOf(int rider) const { return specialities_.value(rider); }

private:
    void registerUsers(int users);
    void registerUser(int user, int likeTeam);
    std::shared_ptr<WebRequest> answer(const QString& address);

    QTemporaryDir folder_;
    League league_;
    const int division_;
    int registeredLike_ = 0;
    QHash<const StageKind*, QList<PracticeStage>> stages_;
    QList<int> firstRiders_;
    QHash<int, int> specialities_;
};
