/*
 * Answers QML's image requests from Assets, after the constructor has registered the painters.
 */
#include "picture_provider.h"

#include "assets.h"
#include "pictures.h"

constexpr int usualSide = 256;  // pixels

PictureProvider::PictureProvider() : QQuickImageProvider(Image) { Pictures::define(); }

QImage PictureProvider::requestImage(const QString& path, QSize* size, const QSize& wanted) {
    // No size gives 256 by 256, a width of 100 alone 100 by 100, a height of 40 alone 256 by 40.
    const int width = wanted.width() > 0 ? wanted.width() : std::max(wanted.height(), usualSide);
    const int height = wanted.height() > 0 ? wanted.height() : width;
    QImage image = Assets::picture(path, {width, height});
    if (image.isNull()) image = Pictures::canvas({1, 1});  // the log has named it; QML needn't complain too
    *size = image.size();
    return image;
}
