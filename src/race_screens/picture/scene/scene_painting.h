#pragma once

#include <QImage>
#include <QtQuick3D/QQuick3DTextureData>

/// A painted picture, for a texture.
class ScenePainting : public QQuick3DTextureData {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage picture MEMBER picture_)

protected:
    void componentComplete() override;

private:
    QImage picture_;
};
