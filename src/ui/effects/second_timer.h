#pragma once

#include "component.h"

/// Counts seconds for what ends at a time of day, such as an offer.
class Timer : public Component {
    Q_OBJECT
public:
    int hour = 0;
    int minute = 0;

    /// Takes a new end and begins to count anew: the first second is over one second from now.
    void Refresh(int Hour, int Minute);
    void ManualUpdate() { emit secondPassed(); }

signals:
    void secondPassed();
};
