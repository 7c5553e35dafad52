#pragma once

#include "player.h"
#include "practice_league.h"
#include "random.h"

/// Hosts a race of a practice league with ten users, and tells a player of it without a network: for
/// pictures, tests and measurements. The same seed gives the same race.
class PracticeHost {
public:
    static constexpr int users = 10;

    /// `kind` is one of `stageKinds()`; among its stages, this one.
    PracticeHost(const QString& packageFolder, int kind, int stage, quint64 seed = 7);

    const PracticeStage& stage() const { return stage_; }
    QList<LeaguePlayer> players() const;
    QList<LeagueRider> riders();
    static LeagueUser kitOf(int user);

    /// Rides on, a second of the host each time.
    void second(int times = 1);
    PublishedRace state() const;
    bool isOver() const { return runner_->hasResult(); }
    OnlineEndData result() const { return runner_->endData(); }

    /// Carries out what a player has said, as race hosts do.
    void hear(const QByteArray& order);
    /// Says what the host says when it has let a player in, and after each second.
    void admit(Player& player, int user) const;
    static void tell(Player& player, const PublishedRace& race);

private:
    PracticeLeague league_;
    SeededRandom chance_;
    PracticeStage stage_;
    std::unique_ptr<LeagueRunner> runner_;
};
