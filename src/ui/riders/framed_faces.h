#pragma once

#include <QQuickAsyncImageProvider>

/// Faces cut to the frame of a `Portrait`: "image://framed/22/0/" and the face's own address,
/// "image://assets/…", percent-encoded. The numbers are the frame's corner in pixels, and what is left out
/// above, in thousandths of the face.
///
/// A list shows at once and its faces follow: several are painted at a time, in the threads of the global
/// pool. There Qt fills an area in one go, which takes a quarter of the time it takes elsewhere.
class FramedFaces : public QQuickAsyncImageProvider {
public:
    QQuickImageResponse* requestImageResponse(const QString& path, const QSize& frame) override;
};
