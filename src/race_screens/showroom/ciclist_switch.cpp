#include "ciclist_switch.h"

#include <cmath>
#include <numbers>

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr int riderCount = 6, places = 28;
constexpr float longHalf = 30, shortHalf = 20;  // m, of the ring

/// An oval, ridden clockwise as seen from above.
std::vector<RingPlace> ovalRing() {
    std::vector<RingPlace> ring;
    for (int place = 0; place < places; ++place) {
        const float angle = 2 * pi * static_cast<float>(place) / places;
        const QVector2D out(std::cos(angle) * longHalf, std::sin(angle) * shortHalf);
        const QVector2D inwards(-std::cos(angle) * shortHalf, -std::sin(angle) * longHalf);
        ring.push_back({out, inwards.normalized()});
    }
    return ring;
}

}  // namespace

CiclistSwitch::CiclistSwitch() : ring_(ovalRing()) {
    for (int rider = 0; rider < riderCount; ++rider) {
        const auto row = static_cast<float>(rider % 2);
        riders_.emplace_back(ring_, rider * 2, row * 2 - 1, 8 - row, chance_);
        pedals_.push_back(static_cast<float>(rider));
    }
    offset_.onChange([this] { riders_[contador_].nextOffset = static_cast<float>(offset_.value()); });
    speed_.onChange([this] { riders_[contador_].nextSpeed = static_cast<float>(speed_.value()); });
    showValues();
    goTowards(mount(), 1, 1);
}

void CiclistSwitch::showValues() {
    offset_.setQuietly(static_cast<double>(riders_[contador_].offset()));
    speed_.setQuietly(static_cast<double>(riders_[contador_].speed()));
}

void CiclistSwitch::Switch() {
    contador_ = (contador_ + 1) % count();
    showValues();
    isFlying_ = true;
}

/// Behind the followed rider, a little to his left.
Hall::View CiclistSwitch::mount() const {
    const MoveWaypoints& rider = riders_[contador_];
    const QVector3D at(rider.at().x(), 0, rider.at().y()), ahead(rider.ahead().x(), 0, rider.ahead().y()),
        right(-ahead.z(), 0, ahead.x());
    return viewFrom(at - ahead * 4.6F - right * 1.5F + QVector3D(0, 2.1F, 0),
                    at + ahead * 2 + QVector3D(0, 0.9F, 0));
}

void CiclistSwitch::move(qreal seconds) {
    constexpr float follow = 8, fly = 5, flyTurn = 6;  // parts of the rest of the way in a second
    constexpr float there = 0.05F;                     // m²
    constexpr float cadence = 1.1F;                    // radians a metre
    const auto step = static_cast<float>(seconds);
    for (size_t rider = 0; rider < riders_.size(); ++rider) {
        riders_[rider].move(step, riders_);
        pedals_[rider] = std::fmod(pedals_[rider] + riders_[rider].speed() * step * cadence, 2 * pi);
    }
    const View view = mount();
    if (isFlying_ && (view.eye - eye()).lengthSquared() < there) {
        isFlying_ = false;
        goTowards(view, 1, 1);
    } else {
        goTowards(view, step * (isFlying_ ? fly : follow), step * (isFlying_ ? flyTurn : follow));
    }
}

QVariantList CiclistSwitch::riders() const {
    QVariantList list;
    for (size_t rider = 0; rider < riders_.size(); ++rider) {
        const QVector2D at = riders_[rider].at(), ahead = riders_[rider].ahead();
        list.append(QVariantMap{{"at", QVector3D(at.x(), 0, at.y())},
                                {"turn", std::atan2(-ahead.x(), -ahead.y()) * 180 / pi},
                                {"pedals", pedals_[rider]},
                                {"isSprinting", riders_[rider].isSprinting()}});
    }
    return list;
}

#include "moc_ciclist_switch.cpp"
