#include "fps.h"

#include "written_numbers.h"

void FPS::frame(double seconds) {
    constexpr double newPart = 0.1;
    deltaTime_ += (seconds - deltaTime_) * newPart;
    emit changed();
}

QString FPS::dataLabel() const {
    if (deltaTime_ <= 0) return {};
    return QString("%1 ms (%2 fps)")
        .arg(Numbers::written(deltaTime_ * 1000, 1), Numbers::written(1 / deltaTime_));
}

#include "moc_fps.cpp"
