/*
 * Hands a painted picture to Qt Quick 3D as RGBA8 texture data. The texture points into the pixels
 * of `picture_`, which therefore has to stay alive and unchanged.
 */
#include "scene_painting.h"

QImage ScenePainting::turned(QImage picture) {
    return std::move(picture).convertToFormat(QImage::Format_RGBA8888).mirrored();
}

void ScenePainting::componentComplete() {
    QQuick3DTextureData::componentComplete();
    setSize(picture_.size());
    setFormat(RGBA8);
    setHasTransparency(true);
    // Not a copy: all of them together take 75 MB.
    setTextureData(
        QByteArray::fromRawData(reinterpret_cast<const char*>(picture_.constBits()), picture_.sizeInBytes()));
}

#include "moc_scene_painting.cpp"
