#pragma once

#include <QList>

#include <span>
#include <vector>

class LeagueRunner;
class RaceInstance;

/// How a user rides: some of his best riders attack together, and pull as hard as he tells them.
struct UsersPlan {
    const char* name;
    int attackers = 0;
    int km = 0;          ///< where they attack: from the start, or, if negative, from the finish
    int share = -1;      ///< percent of the stage instead
    int effort = 0;      ///< percent, when they pull; 0: as after an attack
    bool again = false;  ///< they attack whenever they can
    int pullers = 0;     ///< riders who pull the bunch all day
};
std::span<const UsersPlan> usersPlans();

/// The user who follows it. He can do what the game offers him.
class UserAtWork {
public:
    UserAtWork(const UsersPlan& plan, LeagueRunner& race, const QList<int>& riders);
    void decide();  ///< once a second

private:
    const UsersPlan& plan_;
    RaceInstance* race_;  ///< null in time trials, where there is nothing to decide
    QList<int> riders_;
    std::vector<int> orders_;  ///< by rider: 0 none, 1 has attacked, 2 pulls
};
