#pragma once

#include "league_setup.h"
#include "name_field.h"

#include "save_slots.h"
#include "slot_rows.h"

#include <functional>
#include <vector>

class GameSelection;
class SQLiteControl;
class TempUserData;

/// The work that makes a career, in order. Each step runs beside the game, on a thread of its own, so it
/// must not touch controls or panels; what it throws ends the making.
using CareerSteps = std::vector<std::function<void()>>;

/// What both ways to a new career share: a team that exists, and one that the player founds. The choice of
/// a career (`GameSelection`) is one, and each way has a reference to it.
class CareerMaker {
public:
    virtual ~CareerMaker() = default;

    SQLiteControl* sqLite = nullptr;
    TempUserData* user = nullptr;  ///< what the management scene gets

    int GameSlot = 0;  ///< the slot of the career
    FrontEnd frontEnd = FrontEnd::manager;
    int gameType = 0;    ///< 1 a team that exists, 2 a new one
    int OriginalDB = 0;  ///< the database to start from; `sqLite->paths[0]` is its file until `DuplicateDB`
    TeamData newTeamData;

    /// One of `GameSelection::Window`.
    virtual void openWindow(int window) = 0;

    /// Shows the progress, frees the slot of leftovers, runs the steps, stores the manager's names of
    /// `newTeamData`, and plays the career. After a failure the slot is free, the player is still in the
    /// window where he was, and reads what went wrong.
    virtual void makeCareer(CareerSteps steps) = 0;

    /// Whether a player made the world: its riders have the roles that it gives them.
    bool hasOwnWorld() const { return OriginalDB >= firstCustomBase; }

    /// For the steps: copies the base database into the slot and puts the copy into play. Throws.
    void DuplicateDB(const TeamData& data);
};
