#pragma once

#include "standings_screen.h"

/// Headquarters' rankings: from a line one gets to the club's page or to the rider's card.
class Clasification : public StandingsScreen {
    Q_OBJECT
protected:
    void open(const StandingLine& line) override;
    int bestRiders() const override { return 50; }
};
