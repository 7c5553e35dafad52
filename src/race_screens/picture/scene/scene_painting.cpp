#include "scene_painting.h"

void ScenePainting::componentComplete() {
    QQuick3DTextureData::componentComplete();
    // The shaders take v = 0 for the lower edge.
    const QImage picture = picture_.convertToFormat(QImage::Format_RGBA8888).mirrored();
    setSize(picture.size());
    setFormat(RGBA8);
    setHasTransparency(picture.hasAlphaChannel());
    setTextureData({reinterpret_cast<const char*>(picture.constBits()), picture.sizeInBytes()});
}

#include "moc_scene_painting.cpp"
