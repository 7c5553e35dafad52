#pragma once

#include <QImage>

/// The game on one picture: its name above the title's landscape. Takes a moment; any thread may paint it.
QImage sharePicture();
