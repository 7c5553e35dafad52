/*
 * Holds the camera and the light of a room. A derived room calls setOut when there is a new aim
 * and then goTowards with a part of the remaining way, until the eye is close enough for
 * isUnderWay to become false.
 */
#include "hall.h"

#include "paintings.h"
#include "scene_painting.h"

#include <algorithm>
#include <cmath>
#include <numbers>

Hall::Hall() {
    constexpr float morning = 10;
    light_.setHour(morning);
}

QImage Hall::painting(const QString& name) const {
    if (name == "kits") return ScenePainting::turned(paintKits({kit}));
    return ScenePainting::turned(name == "wall" ? paintHallWall(kit) : paintTeamName(kit));
}

QColor Hall::dark() const { return hallDark(); }

float Hall::sight(qreal widthByHeight) {
    constexpr float least = 40, narrowest = 1;
    constexpr float halfWide = 0.78F;  // m, at a distance of 1 m
    const float shape = std::max(static_cast<float>(widthByHeight), narrowest);
    // Twice the arctangent, in degrees: 75.9 for a square picture or a narrower one, 42.6 at a
    // shape of 2, and 40 from about 2.14 on.
    return std::max(least, 360 / std::numbers::pi_v<float> * std::atan(halfWide / shape));
}

Hall::View Hall::viewFrom(QVector3D eye, QVector3D target) {
    // A camera looks along its −z, so its z axis has to point from the target back to the eye.
    return {eye, QQuaternion::fromDirection(eye - target, {0, 1, 0})};
}

void Hall::setOut() {
    isUnderWay_ = true;
    emit moved();
}

void Hall::goTowards(const View& view, float part, float partOfTurn) {
    part = std::min(part, 1.0F);
    eye_ = eye_ * (1 - part) + view.eye * part;
    gaze_ = QQuaternion::nlerp(gaze_, view.gaze, std::min(partOfTurn, 1.0F));
    constexpr float near = 0.002F;  // m; nobody sees the rest of the way
    // The eye alone decides about the arrival, not the gaze.
    isUnderWay_ = (view.eye - eye_).length() > near;
    emit moved();
}

#include "moc_hall.cpp"
