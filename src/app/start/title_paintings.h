#pragma once

#include <QImage>
#include <QString>

#include <functional>

/// The pictures of the title's scene. Each stays as it was last painted, so that the next screen that shows
/// the scene has it at once. Any thread may ask.
namespace TitlePaintings {

bool has(const QString& name, QSize size);

/// The picture, painted now if it isn't there in this size.
QImage get(const QString& name, QSize size, const std::function<QImage()>& paint);

}  // namespace TitlePaintings
