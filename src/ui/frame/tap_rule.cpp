#include "tap_rule.h"

#include <QLineF>

bool TapRule::isSecond(QPointF at) {
    const bool isSecond = follows(at);
    lastTime_ = now();
    lastPlace_ = at;
    return isSecond;
}

bool TapRule::follows(QPointF at) const {
    constexpr double samePlace = 22;  // half of the smallest control
    return isOn_ && now() - lastTime_ < quick && QLineF(at, lastPlace_).length() < samePlace;
}
