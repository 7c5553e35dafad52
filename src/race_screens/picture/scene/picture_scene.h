#pragma once

#include "daylight.h"
#include "follow_camera.h"
#include "picture_detail.h"
#include "race_kits.h"
#include "region_colours.h"
#include "rider_mark.h"
#include "rider_motion.h"
#include "scenery_stream.h"
#include "team_cars.h"

#include <QImage>
#include <QQuaternion>

class Paintings;

/// What the picture shows of a stage. Moves everything once a frame, and tells the QML.
class PictureScene : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QVector3D eye READ eye NOTIFY moved)
    Q_PROPERTY(QQuaternion gaze READ gaze NOTIFY moved)
    Q_PROPERTY(qreal sight READ sight NOTIFY moved)        ///< degrees, from top to bottom
    Q_PROPERTY(QVector3D anchor READ anchor NOTIFY moved)  ///< the middle of the riders near by
    Q_PROPERTY(
        QVector3D box READ box NOTIFY moved)  ///< half of the room that they take: shadows need a small one
    Q_PROPERTY(qreal time READ time NOTIFY moved)  ///< s, for what sways in the wind
    Q_PROPERTY(qreal wild READ wild NOTIFY moved)  ///< 0 plains, 1 high mountains
    Q_PROPERTY(Daylight* light READ light CONSTANT)
    Q_PROPERTY(PictureDetail* detail READ detail CONSTANT)
    Q_PROPERTY(RegionColours colours READ colours CONSTANT)
    Q_PROPERTY(qreal water READ water CONSTANT)  ///< its height; far below where there is none
    Q_PROPERTY(qreal finish READ finish CONSTANT)
    Q_PROPERTY(bool women READ women CONSTANT)
    Q_PROPERTY(bool timeTrial READ timeTrial CONSTANT)
    Q_PROPERTY(bool hasMinarets READ hasMinarets CONSTANT)
    Q_PROPERTY(QVariantList banners READ banners NOTIFY
                   renewed)  ///< each with `at`, `turn` (degrees), `isSign`, `painting`
    Q_PROPERTY(QAbstractItemModel* marks READ marks CONSTANT)
    Q_PROPERTY(bool hasSettled READ hasSettled NOTIFY settled)  ///< shaders are compiled, the land is there
    Q_PROPERTY(bool isFlying READ isFlying NOTIFY moved)        ///< the camera is on its way to the riders

public:
    PictureScene(std::unique_ptr<const RaceWorld> world, std::shared_ptr<const Paintings> paintings,
                 PictureLook look, QObject* parent = nullptr);
    ~PictureScene() override;

    /// The same stage on another road.
    void renew(std::unique_ptr<const RaceWorld> world);
    void take(const std::vector<PictureRider>& riders, float pace);
    void lookFrom(RaceView view) { camera_.lookFrom(view); }
    void follow(int riderCode, bool atOnce);
    void flyIn() { camera_.flyIn(); }
    Q_INVOKABLE void endFlight() { camera_.endFlight(); }
    /// After `seconds` of the display's clock, in a picture of this width by height.
    Q_INVOKABLE void frame(qreal seconds, qreal shape);
    Q_INVOKABLE void setShape(qreal widthByHeight) { camera_.setShape(static_cast<float>(widthByHeight)); }

    QVector3D eye() const { return camera_.eye(); }
    QQuaternion gaze() const {
        return QQuaternion::fromDirection(camera_.eye() - camera_.target(), {0, 1, 0});
    }
    qreal sight() const { return static_cast<qreal>(camera_.sight()); }
    QVector3D anchor() const { return anchor_; }
    QVector3D box() const { return box_; }
    qreal time() const { return time_; }
    qreal wild() const { return static_cast<qreal>(world_->road.trait(RoadTrait::wild, shown_.along)); }
    Daylight* light() { return &light_; }
    PictureDetail* detail() { return &detail_; }
    const RegionColours& colours() const { return RegionColours::of(world_->region); }
    qreal water() const;
    qreal finish() const { return static_cast<qreal>(world_->road.finish()); }
    bool women() const { return look_.women; }
    bool timeTrial() const { return look_.timeTrial; }
    bool hasMinarets() const { return world_->region == WorldRegion::arid; }
    QVariantList banners() const;
    QAbstractItemModel* marks() { return &marks_; }

    bool hasSettled() const { return frames_ > framesToSettle; }
    bool isFlying() const { return camera_.isFlying(); }

    // For what draws the world
    const RaceWorld& world() const { return *world_; }
    const FollowCamera& camera() const { return camera_; }
    const RiderMotion& riders() const { return riders_; }
    const std::vector<TeamCar>& teamCars() const { return teamCars_; }
    TeamPaint paintOf(int kit) const;
    SceneryStream& stream() { return stream_; }
    Q_INVOKABLE QImage painting(const QString& name) const;  ///< one of the scene's `Paintings`
    bool isInBox(const DrawnRider& rider) const;

signals:
    void renewed();
    void moved();
    void settled();

private:
    FollowCamera::Subject subject() const { return {shown_.along - riderRoom_, shown_.side, riderRoom_}; }
    float roomBehind() const;
    void frameRiders();
    void placeMarks();

    std::unique_ptr<const RaceWorld> world_;
    std::shared_ptr<const Paintings> paintings_;
    PictureLook look_;
    SceneryStream stream_;
    RiderMotion riders_;
    std::vector<TeamCar> teamCars_;
    FollowCamera camera_;
    Daylight light_;
    PictureDetail detail_;
    RiderMarks marks_;
    int followed_ = 0;
    FollowCamera::Subject shown_;  // the followed rider's latest place
    float riderRoom_ = 0;          // units that the camera stays further back, for those who ride behind him
    bool hasJumped_ = true;
    float pace_ = 0;
    qreal time_ = 0;
    static constexpr int framesToSettle = 3;
    int frames_ = 0;
    Vec3 anchor_, box_{10, 3, 10};
};
