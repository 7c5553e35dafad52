#pragma once

#include "controls.h"
#include "hall.h"
#include "move_waypoints.h"
#include "random.h"

#include <QVariant>

/// Looks over the shoulder of one of some riders who circle through the hall, and goes from one to the next.
class CiclistSwitch : public Hall {
    Q_OBJECT
    Q_PROPERTY(int count READ count CONSTANT)
    /// Each rider's `at`, `turn` (degrees), `pedals` (radians) and whether he `isSprinting`.
    Q_PROPERTY(QVariantList riders READ riders NOTIFY moved)
    Q_PROPERTY(SliderValue* offset READ offset CONSTANT)  ///< of the followed rider, in metres to the right
    Q_PROPERTY(SliderValue* speed READ speed CONSTANT)    ///< m/s

public:
    CiclistSwitch();

    /// Goes on to the next rider.
    Q_INVOKABLE void Switch();
    void move(qreal seconds) override;

    int followed() const { return contador_; }
    const std::vector<MoveWaypoints>& field() const { return riders_; }
    int count() const { return static_cast<int>(riders_.size()); }
    QVariantList riders() const;
    SliderValue* offset() { return &offset_; }
    SliderValue* speed() { return &speed_; }

private:
    View mount() const;
    void showValues();

    SeededRandom chance_{7};
    std::vector<RingPlace> ring_;
    std::vector<MoveWaypoints> riders_;
    std::vector<float> pedals_;  // radians
    int contador_ = 0;           // the followed rider
    bool isFlying_ = false;      // to another one
    SliderValue offset_{-MoveWaypoints::widest, MoveWaypoints::widest}, speed_{0, MoveWaypoints::fastest};
};
