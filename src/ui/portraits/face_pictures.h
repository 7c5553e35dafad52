#pragma once

#include "portrait_painter.h"

/// The address of a portrait, for a `Portrait` in QML. It says all that the painter needs to know.
QString faceAddress(const FaceLook& look);
/// A rider's, by his stored face text; empty without one. Some always come with a cap or with glasses.
QString riderFace(const QString& digits, bool woman, int age, const KitLook& kit);
