#pragma once

#include "component.h"
#include "profile_graph.h"
#include "race_picture.h"
#include "stage_routes.h"
#include "super_bratislavas_mover.h"

#include <optional>

/// What the tools that lay a stage's road by hand have in common: the choice of the stage, and its road in
/// 3D, which grows by a tile for each point of the route. A rider tries it out.
class RoadTool : public Component {
    Q_OBJECT
    Q_PROPERTY(int race MEMBER race NOTIFY changed)
    Q_PROPERTY(int stage MEMBER stage NOTIFY changed)
    Q_PROPERTY(QString raceToLoad MEMBER raceToLoad NOTIFY changed)
    Q_PROPERTY(bool canLoad MEMBER canLoad NOTIFY changed)
    Q_PROPERTY(bool isOpen MEMBER isOpen NOTIFY changed)
    Q_PROPERTY(QString headerText MEMBER headerText NOTIFY changed)
    Q_PROPERTY(ProfileGraph* stageGraph READ graph CONSTANT)
    Q_PROPERTY(RacePicture* picture READ picture NOTIFY changed)
    Q_PROPERTY(int currentKM READ currentKM NOTIFY changed)
    Q_PROPERTY(int points READ points NOTIFY changed)
    Q_PROPERTY(QVariantMap point READ point NOTIFY changed)
    Q_PROPERTY(int tile READ tile NOTIFY changed)
    Q_PROPERTY(QStringList environments READ environments CONSTANT)
    Q_PROPERTY(bool isCrossing MEMBER isCrossing NOTIFY changed)
public:
    StageRoutes sqLite;  ///< on the world in work

    int race = 0, stage = 0;
    QString raceToLoad = "NO RACE";  ///< what is known of race and stage
    bool canLoad = false;
    bool isOpen = false;
    QString headerText;
    QList<RaceItem> stageData;
    bool isCrossing = false;  ///< the road runs into itself

    Q_INVOKABLE void CheckRace(const QString& text);
    Q_INVOKABLE void CheckStage(const QString& text);
    Q_INVOKABLE void LoadRace();

    ProfileGraph* graph() { return &stageGraph_; }
    RacePicture* picture() const { return picture_.get(); }
    int currentKM() const { return static_cast<int>(laid_.size()); }  ///< index of the next point
    int points() const { return static_cast<int>(stageData.size()); }
    bool isWholeLaid() const { return currentKM() >= points(); }
    virtual QVariantMap point() const;  ///< in work, as `describe` has it
    virtual int tile() const { return pending_ ? pending_->piece : -1; }
    static QStringList environments();  ///< names of the grounds

    /// A tile from above: places from its beginning on, in units.
    Q_INVOKABLE QVariantList outline(int tile) const;

    const Course& course() const { return *course_; }
    /// The route as the picture takes it: in one climate, by which its houses are built.
    QList<RaceItem> pictured() const;
    int country() const { return country_; }  ///< whose land it shows; 0: as the climate says
    const SuperBratislavasMover& bratis() const { return bratis_; }

    void physicsStep() override;

signals:
    void changed();

protected:
    virtual void begin() = 0;                 ///< a stage has been opened
    virtual float hour() const { return 0; }  ///< as of a `PictureLook`
    /// Of the town in work; nothing if there is none.
    virtual std::optional<int> townClimate() const { return {}; }

    /// A tile on a point's ground.
    static CourseTile tileOn(const RaceItem& point, int index, int tile);
    void tryOut(std::optional<CourseTile> tile);  ///< shows it at the end of the road
    void append();                                ///< the tile that was tried out stays
    void showRoad();
    void rideToEnd();            ///< if he is further behind than a tile
    void standAt(int waypoint);  ///< of those laid
    void standAtEnd() { standAt(currentKM() * waypointsPerTile - 1); }
    static QVariantMap describe(const RaceItem& point);
    static constexpr int riverTown = 85;  ///< a tile
    static constexpr int waypointsPerTile = Course::waypointsPerKm / 2;

    std::vector<CourseTile> laid_;
    std::optional<CourseTile> pending_;
    SuperBratislavasMover bratis_;

private:
    bool hasJumped_ = false;  ///< the rider: the camera goes with him

    void check(int& number, const QString& text);
    void makePicture();

    int climate_ = 0;  // of the picture
    int country_ = 0;
    ProfileGraph stageGraph_;
    std::unique_ptr<Course> start_;  ///< without a tile: the picture is built from it, and then renewed
    std::unique_ptr<Course> course_;
    std::unique_ptr<RacePicture> picture_;
};
