#pragma once

#include "league_runner.h"
#include "online_field.h"

/// What a user tells one of his riders.
struct UserOrder {
    /// No screen offers the last two.
    enum Command { attack, answer, echelon, pull, cancel, limitEffort, hold, joinBreaks };
    Command command = cancel;
    int team = 0, rider = 0;
    int effort = 0;  ///< 70, 80, 90 or 100 percent, for `pull` and `limitEffort`
};

/// A road race of the league.
class RaceInstance : public LeagueRunner {
public:
    RaceInstance(const QString& name, RunnerAccess access, Random& chance);

    /// Tells whether the rider takes the order. Users command their own riders only, while the race runs.
    bool order(const UserOrder& order);
    /// Changes a team's strategy, once a stage and not in the last 10 km. `principal` has the riders for the
    /// general classification and for the stage, `support` three protectors and three launchers: for each
    /// role the new rider and the one until now, 0 for nobody, joined with "!". "ERASE" as `principal` drops
    /// the timed orders of the team's riders instead.
    bool CambiarEstrategia(int team, const QString& principal, const QString& support);
    void EndOfRace() override;
    int startSpeed() const override;

    const OnlineField& field() const { return field_; }
    /// Called with the rider who wins most at a sprint, a summit or the finish, and the point's kind.
    void onSpecialWinner(std::function<void(int, int)> tell) { field_.onSpecialWinner = std::move(tell); }

private:
    Task ReadRace() override;
    void ride() override;
    std::vector<PublishedRider> riders() const override;
    std::vector<PublishedGroup> groups() const override;
    void repeat(const QStringList& words) override;

    void prepare(const QList<Multiplicador>& multipliers, QList<EstrategiaItem> strategies,
                 const QList<AccionItem>& orders);
    void giveTimedOrders(const QList<AccionItem>& orders);
    void Recalculate(int seconds);
    bool carryOut(const UserOrder& order);
    Task closeSoon();
    Task Back20();

    OnlineField field_;
    bool isClosing_ = false;
};
