#pragma once

#include "entry_case.h"
#include "hand_over.h"
#include "mega_simulator.h"
#include "ridden_stage.h"

/// The second stage of a race, from the way to its start on.
template <class Scene>
class RoadSceneCase : public EntryCase {
protected:
    RoadSceneCase() {
        engine.defineScene(roadRaceScene, [this](Engine& game) { scene = game.create<Scene>(); });
        career.enter(race);
        career->SimulateStage(MegaSimulator::othersRace, race, 1);
        engine.advance(1);
        open(2);
        for (int page = 0; page < 3; ++page) next();
        on<StageBonusScreen>().StartRace();
        on<StageBonusScreen>().StartRace();
        engine.advance(3);
    }

    /// The career stays, whichever scene is in play.
    SQLiteControl& data() { return *engine.find<SQLiteControl>(SQLiteControl::objectName); }
    SqlValue stored(const QString& sql) { return Connection(data().paths[0]).value(sql); }
    int phase() { return data().GetDay(1)[1]; }
    int storedStages() { return stored("SELECT count(*) FROM RaceStageResults WHERE Stage = 2").toInt(); }
    int pointsGiven() { return stored("SELECT sum(Points) FROM Rider").toInt(); }

    void startRace() {
        scene->CloseRaceInfoPanel();
        scene->CloseRaceInfoPanel();
        engine.advance(1);
        scene->ChangeSpeed(3);
    }
    /// Lets the race go on until `isThere` holds.
    bool rideUntil(const std::function<bool()>& isThere) {
        constexpr int longestRace = 30'000;  // frames
        for (int frame = 0; frame < longestRace && !isThere(); ++frame) engine.runFrame();
        return isThere();
    }
    template <class Value>
    Value shown(const char* property) {
        return scene->property(property).template value<Value>();
    }

    Scene* scene = nullptr;
};
