#pragma once

#include <QColor>
#include <QImage>
#include <QString>

/// What a rider wears: pattern and colours of the jersey as the kits have them.
struct KitLook {
    int pattern = 0;
    QColor first = Qt::white;
    QColor second = Qt::black;
};

enum class Wear { nothing, cap, glasses };

struct FaceLook {
    QString digits;  ///< the face text: 27 digits
    int sex = 0;     ///< 0 man, 1 woman
    int age = 25;
    KitLook kit;
    Wear wear = Wear::nothing;
    bool staff = false;  ///< wears a polo shirt in the club's colours
};

/// Head and shoulders on a transparent ground. `near` shows the face alone, for small sizes.
QImage paintPortrait(const FaceLook& look, int size, bool near = false);
