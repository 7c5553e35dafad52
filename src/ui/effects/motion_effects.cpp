#include "motion_effects.h"

#include "engine.h"
#include "numbers.h"

void BarAnim::enabled() {
    fill_ = 0;
    emit changed();
}

void BarAnim::physicsStep() {
    constexpr float speed = 1;  // bars in a second
    fill_ = std::min(fill_ + Engine::stepTime * speed, 1.0F);
    if (fill_ == 1) fill_ = 0;
    emit changed();
}

void BeatLerp::frame() {
    scale_ = Numbers::lerp(min, max, Numbers::pingPong(static_cast<float>(engine().time()), speed));
    emit changed();
}

void RotateSprite::physicsStep() {
    constexpr float speed = 12;  // degrees in a second
    angle_ = std::fmod(angle_ + Engine::stepTime * speed, 360.0F);
    emit changed();
}

void CircleFake::enabled() {
    after(0.6, &CircleFake::AutoDisable);
    emit changed();
}

void CircleFake::disabled() {
    cancel(&CircleFake::AutoDisable);
    emit changed();
}

#include "moc_motion_effects.cpp"
