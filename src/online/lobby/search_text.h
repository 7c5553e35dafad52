#pragma once

#include "controls.h"
#include "league_records.h"

#include <climits>

/// What the player types to search or to found a clan: without punctuation, and no longer than so many spaces
/// allow. Of too many, one character goes, the last.
class SearchText : public TextValue {
    Q_OBJECT
    Q_PROPERTY(bool isTooShort READ isTooShort NOTIFY changed)
    Q_PROPERTY(int longest READ longest CONSTANT)
public:
    static constexpr int anySpaces = INT_MAX;

    explicit SearchText(int mostSpaces = 2, int shortest = 0, int longest = LeagueRules::longestName);

    bool isTooShort() const;
    int longest() const { return longest_; }  ///< characters

private:
    int shortest_, longest_;
};
