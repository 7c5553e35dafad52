#pragma once

#include <QImage>
#include <QSize>

#include <functional>

/// Pictures by path ("UI/Flags/12"), whatever the letter case. Most are drawn by code when asked for, and
/// kept for the next time.
namespace Assets {

/// Draws the picture behind `name`, what follows the prefix in lower case ("12"), to fit into `size`. Null
/// if there is none. Called from any thread.
using Painter = std::function<QImage(const QString& name, QSize size)>;

/// Everything under `prefix` ("UI/Flags/") comes from `painter`. The longest fitting prefix decides.
void define(const QString& prefix, Painter painter);

/// The picture, at most as large as `size` in pixels; null if nothing stands behind the path, which is
/// logged once a path. Any thread may ask.
QImage picture(const QString& path, QSize size);

}  // namespace Assets
