#pragma once

#include "race_standings.h"

#include <QtQml/qqml.h>

/// The career's data know no QML; these are a race's lists by the names that views use.
struct RaceListType {
    Q_GADGET
    QML_FOREIGN(RaceList)
    QML_NAMED_ELEMENT(RaceList)
    QML_UNCREATABLE("it only has names")
};
