#pragma once

#include "database.h"

/// Jobs that rewrite the riders of a whole game world, for those who make one. Each works on the database
/// `defaultDBPath` and changes all riders or, if it throws, none.
class RiderBatches : public virtual Database {
public:
    /// Riders whom `Multiñapa` spares; `Ñapas` names them.
    QList<int> DiscardedCodes;

    // Ratings, from the abilities

    /// With fractions. Potential ratings change for time trialists and leaders of long tours only.
    void MediaÑapa();
    /// Whole numbers, with the salaries that go with them, and bonuses by lot.
    void ÑapaNewAverages();

    // Abilities

    /// Those of a fixed table.
    void Ñapas();
    /// From a scale up to 85 to one up to 95. It marks the database, and throws if it is marked already;
    /// `Ñapas` lifts the mark.
    void Multiñapa();
    /// Lifts what is below 50 and brings potentials to where abilities can grow to.
    void MegaÑAPA();

    /// Gives riders with codes above 1071 the speciality that suits their abilities best.
    void ÑapaSpecs();
};
