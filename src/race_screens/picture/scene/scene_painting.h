#pragma once

#include <QImage>
#include <QtQuick3D/QQuick3DTextureData>

/// A painted picture, for a texture. It has to be `turned`.
class ScenePainting : public QQuick3DTextureData {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage picture MEMBER picture_)
public:
    /// As shaders take it: the lower edge comes first.
    static QImage turned(QImage picture);

protected:
    void componentComplete() override;

private:
    QImage picture_;
};
