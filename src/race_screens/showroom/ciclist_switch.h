#pragma once

#include "component.h"
#include "controls.h"
#include "course.h"
#include "linked_cyclist.h"
#include "move_waypoints.h"
#include "random.h"

#include <QtQml/qqmlregistration.h>

/// Looks over the shoulder of one of some riders on the road of a stage, and goes from one to the next. He
/// shows what riders can do.
class CiclistSwitch : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the rider viewer")
    Q_PROPERTY(RacePicture* picture READ picture CONSTANT)
    Q_PROPERTY(SliderValue* offset READ offset CONSTANT)  ///< of the followed rider, in metres to the right
    Q_PROPERTY(SliderValue* speed READ speed CONSTANT)    ///< m/s

public:
    CiclistSwitch();

    // Set them at the creation
    PictureKit kit;
    QList<RaceItem> route;
    int country = 0;

    void wake() override;
    /// Goes on to the next rider.
    Q_INVOKABLE void Switch();
    Q_INVOKABLE void Attack() { cyclists_[contador_].begin(LinkedCyclist::attack); }
    Q_INVOKABLE void Sprint() { cyclists_[contador_].begin(LinkedCyclist::sprint); }
    Q_INVOKABLE void Win() { cyclists_[contador_].begin(LinkedCyclist::win); }
    Q_INVOKABLE void Fall() { cyclists_[contador_].Caida(); }
    /// After `seconds` of the display's clock.
    Q_INVOKABLE void move(qreal seconds);

    int followed() const { return contador_; }
    const std::vector<MoveWaypoints>& field() const { return riders_; }
    RiderStance stance() const { return cyclists_[contador_].stance(); }  ///< of the followed rider
    int count() const { return static_cast<int>(riders_.size()); }
    RacePicture* picture() { return picture_.get(); }
    SliderValue* offset() { return &offset_; }
    SliderValue* speed() { return &speed_; }

private:
    void showValues();
    void step();
    void show();

    SeededRandom chance_{7};
    std::unique_ptr<const Course> course_;
    std::unique_ptr<RacePicture> picture_;
    std::vector<RingPlace> ring_;
    std::vector<MoveWaypoints> riders_;
    std::vector<LinkedCyclist> cyclists_;  // the same riders
    int contador_ = 0;                     // the followed rider
    float unridden_ = 0;                   // s
    SliderValue offset_{-MoveWaypoints::widest, MoveWaypoints::widest}, speed_{0, MoveWaypoints::fastest};
};
