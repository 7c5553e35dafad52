#pragma once

#include <QImage>
#include <QSize>

#include <functional>

/// Pictures by path ("UI/Flags/12"), whatever the letter case. Most are drawn by code when asked for.
namespace Assets {

/// Draws the picture behind `name`, what follows the prefix ("12"), at this size. Null if there is none.
using Painter = std::function<QImage(const QString& name, QSize size)>;

/// Everything under `prefix` ("UI/Flags/") comes from `painter`. The longest fitting prefix decides.
void define(const QString& prefix, Painter painter);

/// The picture; null, with a line in the log, if nothing stands behind the path. Any thread may ask.
QImage picture(const QString& path, QSize size);

}  // namespace Assets
