#pragma once

#include "controls.h"
#include "league_records.h"
#include "name_field.h"

#include <QtQml/qqmlregistration.h>

#include <climits>

/// What the player types to search or to found a clan: without punctuation, and no longer than so many spaces
/// allow. A search ends there, and finds all that begins so; the name of a clan would become another one.
class SearchText : public TextValue {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a controller's")
    Q_PROPERTY(bool isTooShort READ isTooShort NOTIFY changed)
    Q_PROPERTY(bool hasWordTooMany READ hasWordTooMany NOTIFY changed)
    Q_PROPERTY(int mostWords READ mostWords CONSTANT)
    Q_PROPERTY(int longest READ longest CONSTANT)
public:
    static constexpr int anySpaces = INT_MAX;

    explicit SearchText(int mostSpaces = 2, int shortest = 0, int longest = LeagueRules::longestName);

    bool isTooShort() const;
    bool hasWordTooMany() const { return hasWordTooMany_; }
    int mostWords() const { return mostSpaces_ + 1; }
    int longest() const { return longest_; }  ///< characters

private:
    void tidy();

    int mostSpaces_, shortest_, longest_;
    LastWord lastWord_;
    bool hasWordTooMany_ = false;
};
