#pragma once

#include "course_rider.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// What a rider wears: patterns and colours as the clubs store them.
struct PictureKit {
    int jersey = 0;
    QString jerseyColor, jerseyColor2;  ///< "FF0018"
    int shorts = 0;
    QString shortsColor, shortsColor2;
};

enum class RiderStance : quint8 { riding, attacking, sprinting, descending, standing };

/// A rider as the picture shows him.
struct PictureRider {
    int code = 0;
    CoursePlace place;
    float speed = 0;  ///< units a second
    int kit = 0;      ///< of `PictureLook::kits`
    int number = 0;   ///< on his back
    quint8 skin = 0;  ///< 0 light to 3 dark
    RiderStance stance = RiderStance::riding;
    int order = -1;  ///< the sign over one of the player's riders; −1 for none
    bool sheltered = false;
    QString name;  ///< over the one that the camera follows
};

/// What stays the same for a whole stage.
struct PictureLook {
    QList<RaceItem> route;
    QList<PictureKit> kits;
    QString start, finish;  ///< towns
    bool women = false;
};

/// The 3D picture of a stage, shown by `RoadPicture`. It reads, and never changes the race.
class RacePicture : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A race makes it")

public:
    RacePicture(const Course& course, PictureLook look, QObject* parent = nullptr);

    /// All riders on the road, after each physics step. `pace` is how fast the race runs: 0 paused, 1, 2, 3.
    void show(std::vector<PictureRider> riders, float pace);
    /// The camera goes over to a rider: gliding if he is near, at once if not.
    void follow(int riderCode, bool atOnce = false);

private:
    const Course& course_;
    PictureLook look_;
    std::vector<PictureRider> riders_;
    float pace_ = 0;
    int followed_ = 0;
};
