#pragma once

#include "hub_player.h"
#include "player_habits.h"

/// Somebody who plays his first career and knows no rule: he does what the home page lists for him to decide,
/// takes the offer whose figures are best, and presses "Suggest". What takes knowledge, such as planning form
/// and training, he leaves alone. From the desk.
class Newcomer : public SensiblePlayer {
public:
    using SensiblePlayer::SensiblePlayer;

protected:
    void lookAfterClub() override;

private:
    void decide(const QString& notice);
    void improveBike();
};

/// Whether the club has won a stage or a race this season.
bool hasClubWon(const Desk& desk);
/// What has gone wrong with a newcomer's season on its last evening: with any club, he never needed more
/// money than it earned.
QStringList missedByNewcomer(const Desk& desk);

/// The same from headquarters.
class HubNewcomer : public HubPlayer {
public:
    using HubPlayer::HubPlayer;

protected:
    void lookAfterClub() override;

private:
    void decide(const QString& notice);
    void hireFleets();
    void hire(StaffKind kind);
    void improveBikes();
};
