#include "framed_faces.h"

#include "assets.h"
#include "pictures.h"

#include <QPainterPath>
#include <QRunnable>
#include <QThreadPool>
#include <QUrl>

#include <atomic>

namespace {

QImage framedFace(const QString& path, QSize frame) {
    constexpr QStringView pictures = u"image://assets/";
    const QString address = QUrl::fromPercentEncoding(path.section('/', 2).toUtf8());
    if (frame.isEmpty() || !address.startsWith(pictures)) return {};  // the frame is still on its way in
    const double corner = path.section('/', 0, 0).toDouble();
    const QString part = path.section('/', 1, 1);
    const double from = part.section('-', 0, 0).toDouble() / 1000;
    const double to = part.section('-', 1, 1).toDouble() / 1000;
    const int broadest = to > from ? static_cast<int>(frame.height() / (to - from)) : frame.width();
    const int side = std::max(std::min(frame.width(), broadest), frame.height());
    const QImage whole = Assets::picture(address.mid(pictures.size()), {side, side});
    if (whole.isNull()) return {};

    QImage framed = Pictures::canvas(frame);
    QPainter painter(&framed);
    const double top = std::min(from * side, static_cast<double>(side - frame.height()));
    const QRectF face((frame.width() - side) / 2.0, -top, side, side);
    if (face.left() > 0) {  // its outermost columns go on to the frame's edges
        painter.drawImage(QRectF(0, -top, frame.width() / 2.0, side), whole, QRectF(0, 0, 1, side));
        painter.drawImage(QRectF(frame.width() / 2.0, -top, frame.width() / 2.0, side), whole,
                          QRectF(side - 1, 0, 1, side));
    }
    painter.drawImage(face, whole);
    painter.end();
    QPainterPath outline;
    outline.addRoundedRect(framed.rect(), corner, corner);
    Pictures::cutOut(framed, outline);
    return framed;
}

/// A face on its way. QML deletes it after `finished`.
class ComingFace : public QQuickImageResponse, public QRunnable {
public:
    ComingFace(QString path, QSize frame) : path_(std::move(path)), frame_(frame) { setAutoDelete(false); }

    void run() override {
        if (!isUnwanted_) face_ = framedFace(path_, frame_);
        // Told in its own thread, which deletes it: it must not go while this one still tells.
        QMetaObject::invokeMethod(this, &ComingFace::finished, Qt::QueuedConnection);
    }
    /// Its list has been scrolled on or closed.
    void cancel() override { isUnwanted_ = true; }

    QQuickTextureFactory* textureFactory() const override {
        return QQuickTextureFactory::textureFactoryForImage(face_);
    }
    QString errorString() const override { return face_.isNull() ? "There is no face " + path_ : QString(); }

private:
    const QString path_;
    const QSize frame_;
    QImage face_;
    std::atomic<bool> isUnwanted_ = false;
};

}  // namespace

QQuickImageResponse* FramedFaces::requestImageResponse(const QString& path, const QSize& frame) {
    auto* face = new ComingFace(path, frame);
    // Not at once: Qt listens only after this call, and can miss a face that is ready just then.
    QMetaObject::invokeMethod(
        face, [face] { QThreadPool::globalInstance()->start(face); }, Qt::QueuedConnection);
    return face;
}
