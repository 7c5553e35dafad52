#include "framed_faces.h"

#include "pictures.h"

#include <QPainterPath>
#include <QQmlEngine>
#include <QQmlFile>

namespace {

/// What an image's provider gets to see of its address, as QML does it.
QString idOf(const QUrl& address) {
    return address.toString(QUrl::RemoveScheme | QUrl::RemoveAuthority).mid(1);
}

}  // namespace

/// The whole face, a square; null if there is none.
QImage FramedFaces::face(const QUrl& address, int side) const {
    QImage found;
    if (address.scheme() == "image") {
        auto* provider = dynamic_cast<QQuickImageProvider*>(engine_.imageProvider(address.host()));
        QSize size;
        if (provider && provider->imageType() == Image)
            found = provider->requestImage(idOf(address), &size, {side, side});
    } else {
        found.load(QQmlFile::urlToLocalFileOrQrc(address));
    }
    if (found.width() <= 1) return {};
    return found.scaled(side, side, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

QImage FramedFaces::requestImage(const QString& path, QSize* size, const QSize& frame) {
    if (frame.isEmpty()) return {};  // the frame is still on its way in
    const QUrl address(QUrl::fromPercentEncoding(path.section('/', 2).toUtf8()));
    const double corner = path.section('/', 0, 0).toDouble();
    const double above = path.section('/', 1, 1).toDouble() / 1000;
    const int side = std::max(frame.width(), frame.height());
    const QImage whole = face(address, side);
    if (whole.isNull()) return {};

    QImage framed = Pictures::canvas(frame);
    QPainter painter(&framed);
    const double top = std::min(above * side, static_cast<double>(side - frame.height()));
    painter.drawImage(QPointF((frame.width() - side) / 2.0, -top), whole);
    painter.end();
    QPainterPath outline;
    outline.addRoundedRect(framed.rect(), corner, corner);
    Pictures::cutOut(framed, outline);
    *size = frame;
    return framed;
}
