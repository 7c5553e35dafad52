#include "tap_rule.h"

#include <QLineF>

#include <utility>

bool TapRule::isSecond(QPointF at) {
    constexpr double samePlace = 22;  // half of the smallest control
    const qint64 before = now() - std::exchange(lastTime_, now());
    const double away = QLineF(at, std::exchange(lastPlace_, at)).length();
    return isOn_ && before < quick && away < samePlace;
}
