#pragma once

#include <QList>

#include <span>
#include <vector>

struct CyclistStatus;
class LeagueRunner;
class RaceInstance;

/// How a user rides: some of his best riders attack together, and pull as hard as he tells them.
struct UsersPlan {
    const char* name;
    int attackers = 0;
    int km = 0;          ///< where they attack: from the start, or, if negative, from the finish
    int share = -1;      ///< percent of the stage instead
    int effort = 0;      ///< percent, when they pull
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
    enum class Did { nothing, attacked, pulls };
    struct Rider {
        const CyclistStatus* onRoad;
        Did did = Did::nothing;
    };

    void decide(Rider& rider);
    bool tell(const Rider& rider, int command, int effort = 0);

    const UsersPlan& plan_;
    RaceInstance* race_;         ///< null in time trials, where there is nothing to decide
    std::vector<Rider> riders_;  ///< those of the plan, the best for this stage first
    float start_ = 0;            ///< m, where they attack
};
