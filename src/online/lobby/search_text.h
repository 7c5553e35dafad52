#pragma once

#include "controls.h"

#include <climits>

/// What the player types to search or to found a clan: without punctuation, and no longer than so many spaces
/// allow. Of too many, one character goes, the last.
class SearchText : public TextValue {
    Q_OBJECT
    Q_PROPERTY(bool isTooShort READ isTooShort NOTIFY changed)
public:
    static constexpr int anySpaces = INT_MAX;

    explicit SearchText(int mostSpaces = 2, int shortest = 0);

    bool isTooShort() const;

private:
    int shortest_;
};
