#pragma once

#include "component.h"

class Desk;

/// The way to the start as a scene of its own: it begins on the pages of the stage that was handed over, and
/// leads back to the club's home.
class PreRace : public Component {
    Q_OBJECT
public:
    Desk* manager = nullptr;
    int currentRace = 0;
    int todayStage = 0;

    void start() override;
};
