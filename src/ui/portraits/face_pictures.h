#pragma once

#include "portrait_painter.h"

#include <QStringList>

/// The address of a portrait, for a `Portrait` in QML. It says all that the painter needs to know.
QString faceAddress(const FaceLook& look);

/// What an address says about somebody: the parts between its slashes.
QStringList faceParts(const FaceLook& look);
FaceLook faceLook(const QStringList& parts);

/// A rider's portrait, with the cap or the glasses that he likes to wear. Empty without a stored face.
QString riderFace(const QString& digits, int age, int sex, const KitLook& kit);
