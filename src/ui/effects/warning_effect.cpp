#include "warning_effect.h"

#include "log.h"
#include "numbers.h"

void WarningEffect::StartWarning() {
    Log::write("StartWarning " + objectName());
    warning_ = true;
    timer_ = 0;
    blend_ = 0;
    next_ = 1;
    emit changed();
}

void WarningEffect::frame(float seconds) {
    constexpr float duration = 2;  // s
    constexpr float speed = 4;     // part of the remaining way in a second
    if (!warning_) return;
    timer_ += seconds;
    if (timer_ > duration) {
        warning_ = false;
        blend_ = 0;
    } else {
        blend_ = Numbers::lerp(blend_, next_, std::min(seconds * speed, 1.0F));
        if (blend_ < 0.2F) next_ = 1;
        if (blend_ > 0.7F) next_ = 0;
    }
    emit changed();
}

#include "moc_warning_effect.cpp"
