#pragma once

#include "component.h"
#include "save_records.h"

constexpr int titleScene = 0;       ///< where the databases are prepared, as at each start
constexpr int careersScene = 1;     ///< where a career is chosen
constexpr int managementScene = 2;  ///< where a career is played
constexpr int editorScene = 5;      ///< where the player changes game worlds
constexpr int preRaceScene = 9;     ///< the way from headquarters to the start of the stage in `RunRace`

/// The save slot and the team in play, on their way from the choice of a game to the scenes that play it.
/// Found by its name; where there is none, a scene keeps its own defaults. Destroy it before going back to
/// the choice of a game, which brings an empty one.
class TempUserData : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "TemporalUser";

    int gameID = 0;  ///< the slot's code in the catalogue
    int TeamID = 0;
    QString teamName;
    QString teamAbb;
    QString managerName;
    QString managerSurname;

    void wake() override { keep(objectName); }
    /// As scenes keep it for themselves.
    UserTeam team() const { return {TeamID, teamName, teamAbb, managerName, managerSurname, gameID}; }
};

/// The race and the stage that a race scene is to run. The management scene destroys it when it starts.
class RunRace : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "RACE";

    int race = 0;
    int stage = 0;  ///< from 1

    void wake() override { keep(objectName); }
};
