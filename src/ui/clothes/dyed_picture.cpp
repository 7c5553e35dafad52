/*
 * Recolours a picture without painting it anew. For a name not yet known, `paint` draws it once
 * with its colours black and once more per colour with that one white; the differences from black
 * are kept as `Layers`. A request then adds each share, scaled by its colour, to a copy of the
 * black picture. The cache is shared between threads behind a mutex.
 */
#include "dyed_picture.h"

#include <QCache>
#include <QColor>
#include <QStringList>

#include <memory>
#include <mutex>
#include <vector>

namespace {

constexpr int colorDigits = 6;
constexpr int cacheSize = 32 * 1024;  // kB: the pictures of a few screens

struct Layers {
    QImage black;                // the picture with all colours black
    std::vector<QImage> shares;  // what each colour adds to it in white
};

/// What `white` has more than `black`, channel by channel.
QImage difference(QImage white, const QImage& black) {
    uchar* more = white.bits();
    const uchar* less = black.constBits();
    // Stops at 0, as a byte would wrap round. Equal alpha gives 0 as well, so an untouched pixel
    // is 0 as a whole and `add` skips it.
    for (qsizetype i = 0; i < white.sizeInBytes(); ++i) more[i] = more[i] > less[i] ? more[i] - less[i] : 0;
    return white;
}

void add(QImage& picture, const QImage& share, QRgb color) {
    // `bits` detaches `picture` from the black layer in the cache. Both images must have four
    // bytes per pixel.
    auto* sum = reinterpret_cast<QRgb*>(picture.bits());
    const auto* part = reinterpret_cast<const QRgb*>(share.constBits());
    const auto mixed = [](int there, int more, int strength) {
        // A share of 200 at strength 128 adds (25600 + 127) / 255 = 100.
        return std::min(255, there + (more * strength + 127) / 255);
    };
    for (qsizetype i = 0; i < qsizetype(picture.width()) * picture.height(); ++i) {
        if (part[i] == 0) continue;
        sum[i] = qRgba(mixed(qRed(sum[i]), qRed(part[i]), qRed(color)),
                       mixed(qGreen(sum[i]), qGreen(part[i]), qGreen(color)),
                       mixed(qBlue(sum[i]), qBlue(part[i]), qBlue(color)), qAlpha(sum[i]));
    }
}

}  // namespace

QImage dyedPicture(QImage (*paint)(const QString&, QSize), const QString& name, QSize size) {
    static std::mutex mutex;
    static QCache<QString, std::shared_ptr<const Layers>> known(cacheSize);

    QStringList parts = name.split('/');
    std::vector<QRgb> colors;
    QList<int> places;
    for (int i = 0; i < parts.size(); ++i) {
        if (parts[i].size() != colorDigits) continue;
        colors.push_back(QColor('#' + parts[i]).rgb());
        places.append(i);
        parts[i] = "000000";
    }
    const QString black = parts.join('/');
    const QString key = QString("%1 %2 %3x%4")
                            .arg(reinterpret_cast<quintptr>(paint))
                            .arg(black)
                            .arg(size.width())
                            .arg(size.height());
    std::shared_ptr<const Layers> layers;
    {
        const std::lock_guard lock(mutex);
        if (const auto* found = known.object(key)) layers = *found;
    }
    if (!layers) {
        // Painted outside the lock, so others needn't wait; two threads may then paint the same
        // layers, and the later insert replaces the earlier.
        auto made = std::make_shared<Layers>(Layers{paint(black, size), {}});
        for (const int place : places) {
            parts[place] = "ffffff";
            made->shares.push_back(difference(paint(parts.join('/'), size), made->black));
            parts[place] = "000000";
        }
        layers = made;
        // In kB: 200 x 200 pixels of four bytes with two colours cost 480000 / 1024 + 1 = 469.
        const auto cost = made->black.sizeInBytes() * (1 + places.size()) / 1024 + 1;
        const std::lock_guard lock(mutex);
        known.insert(key, new std::shared_ptr<const Layers>(layers), cost);
    }
    QImage picture = layers->black;
    for (size_t i = 0; i < colors.size(); ++i) add(picture, layers->shares[i], colors[i]);
    return picture;
}
