#pragma once

#include <QQuickImageProvider>

class QQmlEngine;

/// Faces cut to the frame of a `Portrait`: "image://framed/22/0/" and the face's own address,
/// percent-encoded. The numbers are the frame's corner in pixels, and what is left out above, in thousandths
/// of the face. A face that has a provider of its own needs one that gives images.
class FramedFaces : public QQuickImageProvider {
public:
    explicit FramedFaces(const QQmlEngine& engine) : QQuickImageProvider(Image), engine_(engine) {}

    QImage requestImage(const QString& path, QSize* size, const QSize& frame) override;

private:
    QImage face(const QUrl& address, int side) const;

    const QQmlEngine& engine_;
};
