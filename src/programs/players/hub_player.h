#pragma once

#include "begun_career.h"
#include "career_player.h"

class PasoDia;
class PreRace;

/// Leads a club from headquarters: keeps what it needs for its races under contract and its squad complete,
/// and rides all the races that it is let into.
class HubPlayer : public CareerPlayer {
public:
    HubPlayer(Engine& engine, int world, int team);

    const Desk& desk() const override { return *hub_.hub(); }
    void playDay() override;
    void goOn() override;

protected:
    /// What he does each day before the races.
    virtual void lookAfterClub();

private:
    PasoDia& days() const;
    void hireBusiness();
    double mostFor(const QList<RiderItem>& squad) const;
    void completeSquad();
    void renewContracts();
    void keepBest();
    void trainRiders();
    void takePart();
    void ride();
    void payDebts();

    Engine& engine_;
    PreRace* way_ = nullptr;  // to the start, while he is on it

protected:
    const HubCareer hub_;
};
