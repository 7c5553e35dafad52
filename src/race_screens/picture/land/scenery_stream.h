#pragma once

#include "scenery_piece.h"

#include <QMutex>
#include <QThreadPool>

#include <map>
#include <memory>
#include <set>

/// A place of the picture that shows now this piece of ground, now another one.
class GroundSlot {
public:
    virtual ~GroundSlot() = default;
    virtual void show(const SceneryKey& key, const SceneryPiece& piece) = 0;
    virtual void hide() = 0;
    virtual const SceneryKey* shown() const = 0;  ///< null if it shows nothing
};

/// Has the world built ahead of the eye, on threads of its own, and drops it behind.
class SceneryStream {
public:
    explicit SceneryStream(const RaceWorld& world);
    ~SceneryStream();

    /// Another world takes the place of the present one, which may go then.
    void renew(const RaceWorld& world);
    void look(Vec3 eye);     ///< each frame: takes what is ready, asks for what is lacking
    void waitFor(Vec3 eye);  ///< until all of it is there: at the start, and after a jump

    void add(GroundSlot* slot, SceneryKey::Belt belt);
    void remove(GroundSlot* slot);

    using Pieces = std::map<SceneryKey, std::shared_ptr<const SceneryPiece>>;
    const Pieces& pieces() const { return pieces_; }

private:
    void plan(Vec3 eye);
    void planRoad(Vec3 eye);
    void planLand(Vec3 eye, int size, int i, int j);
    void build(const SceneryKey& key, float distance);
    void take();
    void show(const std::set<SceneryKey>& keys, SceneryKey::Belt belt);
    bool has(const std::set<SceneryKey>& keys) const;

    const RaceWorld* world_;
    Vec3 planned_{1e9F, 0, 0};  // the eye's place at the latest plan
    std::set<SceneryKey> land_, road_;
    std::set<SceneryKey> shownLand_, asked_;
    bool landWaits_ = false, roadWaits_ = false;
    Pieces pieces_;
    std::array<std::vector<GroundSlot*>, 2> slots_;  // by belt
    QMutex lock_;                                    // for what is built
    std::vector<std::pair<SceneryKey, std::shared_ptr<const SceneryPiece>>> built_;
    QThreadPool builders_;
};
