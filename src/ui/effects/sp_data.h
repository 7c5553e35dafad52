#pragma once

#include <QObject>

/// What a place in the list of sponsors holds.
struct SpData {
    Q_GADGET
    Q_PROPERTY(bool assigned MEMBER assigned)
    Q_PROPERTY(int code MEMBER code)
public:
    bool assigned = false;
    int code = 0;  ///< of the sponsor; 0 for a free place

    bool operator==(const SpData&) const = default;
};
