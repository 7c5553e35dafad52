/*
 * Flies a camera round a room by two tables: one says where four objects stand, the other from
 * where each object or part is looked at. GoTo only notes the chosen place and announces it; move
 * then covers the way bit by bit, working out the view of that place anew on each call. Press
 * finds the object under a point of the picture with a ray and hands it to GoTo, as Back does with
 * the place above. title and choices are read off the table for the chosen place, so they change
 * before the camera arrives.
 */
#include "cam_position_controller.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <numbers>

namespace {

using Place = CamPositionController::whereTo;

struct ObjectRow {
    Place place;
    const char* name;
    // The point on the floor about which the object turns; its box stands on it.
    QVector3D at;
    float turn;      // degrees, against the clock from above; 0 looks to −z
    QVector3D half;  // of the box around it, in metres, before it is turned
};
constexpr int objectCount = 4;
const std::array<ObjectRow, objectCount> objectRows = {{
    {CamPositionController::carG, "Car", {-2.9F, 0, -1.5F}, 140, {0.95F, 0.75F, 2.35F}},
    {CamPositionController::bikeG, "Bike", {0.55F, 0, -0.4F}, 115, {0.25F, 0.5F, 0.95F}},
    {CamPositionController::manG, "Man", {2.5F, 0, -0.6F}, 125, {0.35F, 0.8F, 0.95F}},
    {CamPositionController::propG, "Props", {4.2F, 0, 0.3F}, 200, {0.65F, 0.65F, 0.35F}},
}};

/// Where the camera stops: around its object in metres, before that is turned.
struct StopRow {
    Place place, above;  // `above` is where Back leads
    const char* word;
    // In the object's own axes, so that a stop goes along when its object is moved or turned.
    // initG has no object: its values are those of the hall.
    QVector3D eye, target;
};
using Controller = CamPositionController;
// Every value of whereTo needs a row, since rowOf dereferences what it finds without a check. A
// part names its object as `above`, an object names initG; viewOf relies on there being no deeper
// level.
const std::array stopRows = {
    StopRow{Controller::initG, Controller::initG, "txtShowroom", {0.2F, 2.0F, 10.2F}, {0.2F, 0.9F, 0}},
    StopRow{Controller::carG, Controller::initG, "txtCar", {-4.4F, 2.0F, -4.6F}, {0, 0.7F, 0}},
    StopRow{Controller::bikeG, Controller::initG, "txtBike", {-2.3F, 1.1F, -0.9F}, {0, 0.5F, 0}},
    StopRow{Controller::manG, Controller::initG, "txtMannequin", {-2.9F, 1.6F, -1.6F}, {0, 0.8F, 0}},
    StopRow{Controller::propG, Controller::initG, "txtAccessories", {0, 1.7F, -2.1F}, {0, 1.05F, 0}},
    StopRow{Controller::aletaD, Controller::carG, "txtFrontWing", {-3.3F, 1.1F, -2.5F}, {-0.9F, 0.6F, -1.5F}},
    StopRow{Controller::aletaT, Controller::carG, "txtRearWing", {-3.3F, 1.2F, 2.6F}, {-0.9F, 0.7F, 1.5F}},
    StopRow{Controller::capo, Controller::carG, "txtBonnet", {-0.9F, 2.1F, -4.6F}, {0, 0.8F, -1.5F}},
    StopRow{Controller::puertas, Controller::carG, "txtDoors", {-3.9F, 1.4F, -0.2F}, {-0.9F, 0.8F, -0.1F}},
    StopRow{Controller::maletero, Controller::carG, "txtBoot", {-1.4F, 1.8F, 5.0F}, {0, 0.9F, 2.0F}},
    StopRow{Controller::mallot, Controller::manG, "txtJersey", {-1.3F, 1.9F, 0.9F}, {0, 1.2F, -0.05F}},
    StopRow{Controller::cullote, Controller::manG, "txtShorts", {-1.5F, 1.1F, 0.1F}, {0, 0.9F, 0.05F}},
    StopRow{Controller::guantes, Controller::manG, "txtGloves", {-1.0F, 1.4F, -1.3F}, {-0.1F, 1.0F, -0.58F}},
    StopRow{Controller::zapatos, Controller::manG, "txtShoes", {-1.2F, 0.5F, -0.5F}, {-0.1F, 0.3F, 0.05F}},
    StopRow{Controller::casco, Controller::propG, "txtHelmet", {0.42F, 1.5F, -0.95F}, {0.42F, 1.1F, 0}},
    StopRow{Controller::gorra, Controller::propG, "txtCap", {0, 1.45F, -0.85F}, {0, 1.07F, 0}},
    StopRow{Controller::botella, Controller::propG, "txtBottle", {-0.4F, 1.35F, -0.85F}, {-0.4F, 1.1F, 0}},
};

const StopRow& rowOf(Place place) { return *std::ranges::find(stopRows, place, &StopRow::place); }

QQuaternion turned(const ObjectRow& object) { return QQuaternion::fromAxisAndAngle(0, 1, 0, object.turn); }

/// How far along the ray the object's box begins; behind the eye or beside the ray: infinitely far.
float distanceTo(const ObjectRow& object, QVector3D eye, QVector3D way) {
    // Turned back into the object's axes, the box lies square to them, and each axis can be dealt
    // with by itself. Lowering the eye by half the height moves the origin from the floor to the
    // middle of the box.
    const QQuaternion back = turned(object).conjugated();
    const QVector3D from = back.rotatedVector(eye - object.at) - QVector3D(0, object.half.y(), 0),
                    ray = back.rotatedVector(way);
    constexpr float none = std::numeric_limits<float>::infinity();
    // The stretch of the ray that is inside the box on the axes so far; starting at 0 leaves out
    // what is behind the eye.
    float first = 0, last = none;
    for (int axis = 0; axis < 3; ++axis) {
        // Where the ray crosses the two faces of this axis: with half 0.95, from −4 and ray 1, at
        // 3.05 and 4.95. A ray parallel to the faces gives infinities: of opposite signs between
        // them, which limit nothing, of the same sign beside them, which makes a miss.
        const float a = (-object.half[axis] - from[axis]) / ray[axis],
                    b = (object.half[axis] - from[axis]) / ray[axis];
        first = std::max(first, std::min(a, b));
        last = std::min(last, std::max(a, b));
    }
    return first <= last ? first : none;
}

}  // namespace

CamPositionController::CamPositionController() { ResetCameraMode(); }

Hall::View CamPositionController::viewOf(whereTo place) const {
    const StopRow& row = rowOf(place);
    // For a part, the object it belongs to; an object and the whole room stand for themselves.
    const Place whole = row.above == initG ? place : row.above;
    const auto* object = std::ranges::find(objectRows, whole, &ObjectRow::place);
    // The bike's eye (−2.3, 1.1, −0.9), turned by 115° and moved to the bike, comes to about
    // (0.71, 1.1, 2.06) in the hall.
    const auto inHall = [&](QVector3D near) {
        return object == objectRows.end() ? near : object->at + turned(*object).rotatedVector(near);
    };
    return viewFrom(inHall(row.eye), inHall(row.target));
}

void CamPositionController::GoTo(int place) {
    const auto* row = std::ranges::find(stopRows, place, &StopRow::place);
    // The number comes from QML as a plain int; one without a row changes nothing.
    if (row == stopRows.end()) return;
    nextPos_ = row->place;
    setOut();
    emit changed();
}

void CamPositionController::Back() { GoTo(rowOf(nextPos_).above); }

void CamPositionController::ResetCameraMode() {
    GoTo(initG);
    // Parts of 1 put the camera there at once. This has to follow GoTo, whose setOut marks the
    // camera as under way; goTowards then finds it arrived and takes that back.
    goTowards(viewOf(initG), 1, 1);
}

void CamPositionController::Press(qreal across, qreal down, qreal widthByHeight) {
    // sight is the whole angle in degrees; 360 instead of 180 takes half of it.
    const float tangent = std::tan(sight(widthByHeight) * std::numbers::pi_v<float> / 360);
    // At a shape of 2 the tangent is 0.39, so the right edge gives x = 0.78 and the upper edge y =
    // 0.39. The way isn't normalized: with −1 in depth, distances count metres of depth, which is
    // enough to compare objects on one ray.
    const QVector3D way =
        gaze().rotatedVector({static_cast<float>((across * 2 - 1) * widthByHeight) * tangent,
                              static_cast<float>(1 - down * 2) * tangent, -1});
    const auto distance = [&](const ObjectRow& object) { return distanceTo(object, eye(), way); };
    const auto nearest = std::ranges::min_element(objectRows, {}, distance);
    // min_element names an object even when the ray misses them all.
    if (std::isfinite(distance(*nearest))) GoTo(nearest->place);
}

void CamPositionController::move(qreal seconds) {
    constexpr float rate = 3;  // parts of the rest of the way in a second
    // At 60 calls a second, each covers 0.05 of what is left, so the camera slows down as it comes
    // near; from 10 m away it takes about 166 calls to arrive.
    const float part = static_cast<float>(seconds) * rate;
    goTowards(viewOf(nextPos_), part, part);
}

QString CamPositionController::title() const { return rowOf(nextPos_).word; }

QVariantList CamPositionController::choices() const {
    QVariantList list;
    for (const StopRow& row : stopRows) {
        // initG is its own `above` and would otherwise offer itself. A place without parts, such
        // as bikeG, gives an empty list.
        if (row.above == nextPos_ && row.place != nextPos_)
            list.append(QVariantMap{{"place", row.place}, {"word", row.word}});
    }
    return list;
}

QVariantMap CamPositionController::objects() const {
    QVariantMap map;
    for (const ObjectRow& object : objectRows)
        map.insert(object.name, QVariantMap{{"at", object.at}, {"turn", object.turn}});
    return map;
}

#include "moc_cam_position_controller.cpp"
