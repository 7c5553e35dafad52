/*
 * Starts the switch-off timer when enabled and cancels it when disabled.
 */
#include "circle_fake.h"

void CircleFake::enabled() {
    after(0.6, &CircleFake::AutoDisable);
    emit changed();
}

void CircleFake::disabled() {
    cancel(&CircleFake::AutoDisable);
    emit changed();
}

#include "moc_circle_fake.cpp"
