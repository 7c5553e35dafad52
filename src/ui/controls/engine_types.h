#pragma once

#include "controls.h"
#include "panel.h"

#include <QtQml/qqml.h>

// The engine knows no QML; these are its panels and controls by the names that views give them.

struct PanelType {
    Q_GADGET
    QML_FOREIGN(Panel)
    QML_NAMED_ELEMENT(Panel)
    QML_UNCREATABLE("a controller's")
};

struct SliderValueType {
    Q_GADGET
    QML_FOREIGN(SliderValue)
    QML_NAMED_ELEMENT(SliderValue)
    QML_UNCREATABLE("a controller's")
};

struct ToggleValueType {
    Q_GADGET
    QML_FOREIGN(ToggleValue)
    QML_NAMED_ELEMENT(ToggleValue)
    QML_UNCREATABLE("a controller's")
};

struct ToggleGroupType {
    Q_GADGET
    QML_FOREIGN(ToggleGroup)
    QML_NAMED_ELEMENT(ToggleGroup)
    QML_UNCREATABLE("a controller's")
};

struct TextValueType {
    Q_GADGET
    QML_FOREIGN(TextValue)
    QML_NAMED_ELEMENT(TextValue)
    QML_UNCREATABLE("a controller's")
};
