#pragma once

#include "portrait_painter.h"

/// The address of a portrait, for a `Portrait` in QML. It says all that the painter needs to know.
QString faceAddress(const FaceLook& look);
