#pragma once

#include "picture_scene.h"

#include <QtQuick3D/QQuick3DTextureData>

/// One of the scene's `Paintings`, for a texture.
class ScenePainting : public QQuick3DTextureData {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(PictureScene* scene MEMBER scene_)
    Q_PROPERTY(QString name MEMBER name_)

protected:
    void componentComplete() override;

private:
    PictureScene* scene_ = nullptr;
    QString name_;
};
