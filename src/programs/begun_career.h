#pragma once

#include "manager.h"
#include "manager_control.h"

/// Careers that don't say so begin in the women's world.
inline bool beginsWithWomen = false;

/// A career that has just begun, in the management scene, for pictures, tests and measurements. If the folder
/// of saves has one already, it goes on. Somebody builds the club's bikes already. Goes on with the scene
/// when it is loaded again, as after each day:
///
///     Career career(engine);
///     career->screen<SquadScreen>().OpenSquad();
class Career {
public:
    /// In the men's world (0), the women's (1) or one of the player's own (3 and 4), with this team, or with
    /// the strongest one that a new player can take.
    explicit Career(Engine& engine, int world = beginsWithWomen, int team = 0);

    /// Goes on from the database as it is now, on this day of the season and in this phase, without the prize
    /// that waits for the player on a new day.
    void goTo(int day, int phase) const;

    Manager* operator->() const { return *manager_; }
    Manager* manager() const { return *manager_; }

    /// Sixteen teams enter the race with eight riders each, the player's team first; no other race goes on.
    void enter(int race);

private:
    std::shared_ptr<Manager*> manager_ = std::make_shared<Manager*>();
};

/// The same "from headquarters", where nobody builds the club's bikes yet.
class HubCareer {
public:
    explicit HubCareer(Engine& engine, int world = beginsWithWomen, int team = 0);

    void goTo(int day, int phase) const;

    ManagerControl* operator->() const { return *hub_; }
    ManagerControl* hub() const { return *hub_; }

private:
    std::shared_ptr<ManagerControl*> hub_ = std::make_shared<ManagerControl*>();
};
