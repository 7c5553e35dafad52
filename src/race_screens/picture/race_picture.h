#pragma once

#include "course_rider.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

#include <memory>
#include <optional>

class PictureScene;

/// What a rider wears: patterns and colours as the clubs store them.
struct PictureKit {
    int jersey = 0;
    QString jerseyColor, jerseyColor2;  ///< "FF0018"
    int shorts = 0;
    QString shortsColor, shortsColor2;
    QString sponsor = {};  ///< on the back: the first word of the team's name
};

enum class RiderStance : quint8 { riding, attacking, sprinting, descending, standing, celebrating };

/// The signs over riders, by what they are told.
struct PictureOrder {
    enum Sign { none = -1, pulling, waitingToPull, attack, answer, sprint, holdGap };
};

/// A rider as the picture shows him.
struct PictureRider {
    int code = 0;
    CoursePlace place;
    float speed = 0;  ///< units a second
    int kit = 0;      ///< of `PictureLook::kits`
    int number = 0;   ///< on his back
    quint8 skin = 0;  ///< 0 light to 3 dark
    RiderStance stance = RiderStance::riding;
    int order = PictureOrder::none;  ///< the sign over one of the player's riders
    bool sheltered = false;
    QString name;  ///< over the one that the camera follows
};

/// What stays the same for a whole stage.
struct PictureLook {
    QList<RaceItem> route;
    QList<PictureKit> kits;  ///< at most 40
    QString start, finish;   ///< towns
    bool women = false;
    bool timeTrial = false;   ///< riders lie on their handlebars
    QStringList heroes = {};  ///< surnames that fans write on the road; the first one most often
    float hour = 0;           ///< whose light stays all day; 0: it gets later with the race
};

/// Where the camera follows its rider from.
enum class RaceView : quint8 { behind, helicopter, motorbike };

/// The 3D picture of a stage, shown by `RoadPicture`. It reads, and never changes the race.
///
/// Its world is built when it is first shown, which takes a second or two; until then, and on machines
/// without 3D, `RoadPicture` shows a painted road.
class RacePicture : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A race makes it")
    Q_PROPERTY(PictureScene* scene READ scene NOTIFY sceneChanged)  ///< null until it is built

public:
    /// `course` must outlive the picture.
    RacePicture(const Course& course, PictureLook look, QObject* parent = nullptr);
    ~RacePicture() override;

    /// Shows the stage on another course, at once or as soon as there is something to see.
    void renew(const Course& course, const QList<RaceItem>& route);
    /// All riders on the road, after each physics step. `pace` is how fast the race runs: 0 paused, 1, 2, 3.
    void show(std::vector<PictureRider> riders, float pace);
    /// The camera goes over to a rider: gliding if he is near, at once if not.
    void follow(int riderCode, bool atOnce = false);

    void lookFrom(RaceView view);
    /// The camera comes to the riders from afar, now or as soon as there is something to see. Nothing happens
    /// where there is no 3D.
    void flyIn();

    /// Begins to build the world; `RoadPicture` calls it.
    Q_INVOKABLE void build();
    PictureScene* scene() const { return scene_.get(); }

signals:
    void sceneChanged();

private:
    struct Construction;
    void open();

    const Course& course_;
    PictureLook look_;
    std::vector<PictureRider> riders_;
    float pace_ = 0;
    int followed_ = 0;
    RaceView view_ = RaceView::behind;
    bool fliesIn_ = false;  // as soon as the scene is there
    std::unique_ptr<Construction> construction_;
    std::unique_ptr<PictureScene> scene_;
    std::optional<std::pair<Course, QList<RaceItem>>> next_;  // to renew it with, once it is there
};
