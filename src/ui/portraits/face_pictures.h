#pragma once

#include "portrait_painter.h"

/// The address of a portrait, for a `Portrait` in QML. It says all that the painter needs to know.
QString faceAddress(const FaceLook& look);
/// A rider's portrait, with the cap or the glasses that he likes to wear. Empty without a stored face.
QString riderFace(const QString& digits, int age, int sex, const KitLook& kit);
