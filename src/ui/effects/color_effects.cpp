/*
 * Moves two colour blends on with each physics step: a warning that swings until its two seconds
 * are over, and a blend that follows the engine's time to and fro.
 */
#include "color_effects.h"

#include "engine.h"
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

void WarningEffect::physicsStep() {
    constexpr qint64 duration = 2000;  // ms
    constexpr float speed = 4;         // part of the remaining way in a second
    if (!warning_) return;
    timer_ += Engine::physicsLength;
    if (timer_ > duration) {
        warning_ = false;
        blend_ = 0;
    } else {
        blend_ = Numbers::lerp(blend_, next_, Engine::stepTime * speed);
        // The targets 0 and 1 are only aimed at: the blend turns back once past 0.7 and rises
        // again once below 0.2.
        if (blend_ < 0.2F) next_ = 1;
        if (blend_ > 0.7F) next_ = 0;
    }
    emit changed();
}

void AnswerLerp::physicsStep() {
    constexpr float farthest = 0.7F;  // reached after as many seconds
    set(lerping ? Numbers::pingPong(static_cast<float>(engine().time()), farthest) : 0);
}

void AnswerLerp::disabled() {
    if (!forText) set(0);
}

void AnswerLerp::set(float blend) {
    if (blend_ == blend) return;
    blend_ = blend;
    emit changed();
}

#include "moc_color_effects.cpp"
