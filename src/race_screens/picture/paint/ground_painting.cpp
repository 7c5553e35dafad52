/*
 * Paints what covers the ground and the trees: grain, leaves, and the words written on the road.
 * Grain and leaves can be laid side by side without a seam, the grain because its noise wraps
 * round, the leaves because those at a rim are painted again at the opposite one. The writing is
 * drawn as outlines first and then worn away pixel by pixel. Chance comes from functions of fixed
 * numbers, not from a running generator, so the order of the calls changes nothing.
 */
#include "paintings.h"
#include "picture_math.h"

#include <QFontMetricsF>
#include <QPainter>
#include <QPainterPath>

#include <array>
#include <cmath>

namespace {

constexpr int grainSize = 512;  // pixels

/// Noise that goes on at the other edge, from 0 to 1.
float tiledNoise(int x, int y, int cells, int seed, int sizes) {
    // Adds layers of noise, each with twice the cells and half the weight of the one before. Three
    // layers weigh 0.5 + 0.25 + 0.125 = 0.875, and dividing by that sum brings the result back to
    // the full range.
    float sum = 0, weight = 0.5F, weights = 0;
    for (int size = 0; size < sizes; ++size, cells *= 2, weight /= 2) {
        // Measured at the middle of the pixel, so `across` stays below `cells`.
        const float across = (static_cast<float>(x) + 0.5F) / grainSize * static_cast<float>(cells);
        const float down = (static_cast<float>(y) + 0.5F) / grainSize * static_cast<float>(cells);
        const int i = static_cast<int>(across), j = static_cast<int>(down);
        const float u = smoothStep(0, 1, across - static_cast<float>(i)),
                    v = smoothStep(0, 1, down - static_cast<float>(j));
        const auto corner = [&](int a, int b) {
            // The remainder makes the last cell end on the corners the first one starts from: with
            // 8 cells, x = 511 lies in cell 7, whose right corner 8 becomes 0. Seed and layer
            // shift the numbers after that, so the wrapping is kept while the patterns differ.
            return chanceAt(a % cells + seed * 1000 + size * 131, b % cells + size * 77 + seed * 313);
        };
        sum += weight *
               mix(mix(corner(i, j), corner(i + 1, j), u), mix(corner(i, j + 1), corner(i + 1, j + 1), u), v);
        weights += weight;
    }
    return sum / weights;
}

// Clamps before it scales, so values that a stronger contrast pushes below 0 or above 1 end at 0
// or 255 and don't spill into the next channel.
int channel(float value) { return static_cast<int>(255 * within01(value)); }

}  // namespace

QImage paintGrain() {
    QImage image(grainSize, grainSize, QImage::Format_RGB32);
    for (int y = 0; y < grainSize; ++y) {
        auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < grainSize; ++x) {
            // Three independent patterns, one to a channel: fine in red, middling in green, broad
            // in blue. Each is stretched about 0.5; in blue, noise below 0.1875 becomes 0 and
            // noise above 0.8125 becomes 255.
            line[x] = qRgb(channel(0.5F + 1.1F * (tiledNoise(x, y, 64, 1, 3) - 0.5F)),
                           channel(0.5F + 1.5F * (tiledNoise(x, y, 8, 2, 5) - 0.5F)),
                           channel(0.5F + 1.6F * (tiledNoise(x, y, 3, 3, 4) - 0.5F)));
        }
    }
    return image;
}

QImage paintLeaves() {
    constexpr int size = 256, leaves = 620;  // pixels
    QImage image(size, size, QImage::Format_RGB32);
    image.fill(Qt::black);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    for (int leaf = 0; leaf < leaves; ++leaf) {
        const auto drawn = [leaf](int row) { return static_cast<qreal>(chanceAt(leaf, row)); };
        // `half` is half the leaf's breadth: the curve's control point lies twice as far out, and
        // such a curve gets halfway to it.
        const qreal length = 22 + 12 * drawn(1), half = length * 0.26, turn = 360 * drawn(2);
        const QPointF at(size * drawn(3), size * drawn(4));
        // Red grows with the order of painting, so where leaves overlap the upper one has the
        // higher red. Blue is drawn by chance for each leaf; black remains where there is none.
        const int light = channel(static_cast<float>(leaf) / leaves),
                  cover = channel(0.25F + 0.75F * chanceAt(leaf, 5));
        for (const int right : {0, size}) {  // those at a rim go on at the other one
            for (const int down : {0, size}) {
                painter.save();
                // A leaf at x = 250 is painted again at −6, one at x = 5 again at 261. With both
                // directions that makes four copies, and those wholly outside leave no trace.
                painter.translate(at.x() - (at.x() > size / 2.0 ? right : -right),
                                  at.y() - (at.y() > size / 2.0 ? down : -down));
                painter.rotate(turn);
                for (const int side : {-1, 1}) {
                    QPainterPath blade({-length / 2, 0});
                    blade.quadTo(-length / 6, side * half * 2, length / 2, 0);
                    painter.fillPath(blade, QColor(light, side < 0 ? 150 : 110, cover));
                }
                painter.restore();
            }
        }
    }
    return image;
}

QImage paintWriting(const QStringList& heroes) {
    constexpr int width = 768, height = 1536;  // pixels
    constexpr double wide = 9, length = 57.6;  // units
    const QColor white(244, 244, 238, 235), yellow(255, 209, 5, 230), pink(255, 120, 150, 215),
        blue(120, 190, 255, 215);
    struct WordRow {
        double x, y;        // units from the left edge, and from the far end
        const char* text;   // or a hero's name in its place
        int hero;           // −1: none
        double high, tilt;  // units; degrees
        QColor colour;
        double stretched;
    };
    // The words are painted in this order, and a hero's number counts in `heroes`. If that list is
    // too short, the word in the row is written instead.
    const std::array words = {
        WordRow{4.4, 3.6, "ALLEZ", -1, 2.8, 0, white, 1.25},
        WordRow{2.4, 9.6, "FORZA", 1, 2.1, 3, yellow, 0.9},
        WordRow{6.2, 12.4, "VAMOS", -1, 2.3, -3, white, 1.1},
        WordRow{4.3, 18.5, "VENGA", 0, 3.0, 0, white, 1.2},
        WordRow{6.6, 24.3, "HUP", -1, 2.3, 4, pink, 1.3},
        WordRow{2.3, 25.5, "FORZA", -1, 2.2, -2, white, 1.1},
        WordRow{4.7, 31.5, "BRAVO", 2, 2.8, 1, yellow, 1.2},
        WordRow{2.4, 37.5, "VENGA", -1, 2.0, 3, blue, 1.1},
        WordRow{6.4, 39.0, "DAJE", 3, 2.3, -3, white, 1.1},
        WordRow{4.4, 45.4, "ALLEZ", 0, 3.0, 0, white, 1.2},
        WordRow{6.2, 51.4, "GO GO", -1, 2.0, 2, white, 1.1},
        WordRow{2.4, 53.0, "BRAVO", -1, 2.0, -3, pink, 1.1},
    };
    QImage image(width, height, QImage::Format_ARGB32);
    // Clear, but nearly white underneath, so that blending with a bare pixel doesn't pull a
    // letter's rim towards black.
    image.fill(qRgba(240, 240, 236, 0));
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    constexpr int letters = 100;  // pixels, before they are scaled
    const QFont font = signFont(letters, QFont::Black);
    for (const WordRow& word : words) {
        const QString text =
            word.hero >= 0 && word.hero < heroes.size() ? heroes[word.hero].toUpper() : QString(word.text);
        QPainterPath path;
        path.addText(0, 0, font, text);
        // Puts the word's middle at the origin, as it is turned and scaled about that point below.
        path.translate(-path.boundingRect().center());
        const double scale = word.high / (0.72 * letters);
        // The word may take 86% of the width, 7.74 units. A longer one is narrowed to that and
        // moved to the middle of the road, but keeps its height.
        const double fits =
            std::min(1.0, wide * 0.86 / (path.boundingRect().width() * scale * 0.42 * word.stretched));
        QPainterPathStroker rough;
        rough.setWidth(5);
        rough.setJoinStyle(Qt::RoundJoin);
        painter.save();
        // A unit is about 85 pixels across but 27 along the road, so all that follows can be given
        // in units.
        painter.scale(width / wide, height / length);
        painter.translate(fits < 1 ? wide / 2 : word.x, word.y);
        painter.rotate(word.tilt);
        painter.scale(scale * 0.42 * word.stretched * fits, scale);
        // Outline and filling are joined before painting; laid one over the other, the translucent
        // colour would be denser where they meet.
        painter.fillPath(path.united(rough.createStroke(path)), word.colour);
        painter.restore();
    }
    // The painter has to let go of the image before its pixels are changed directly.
    painter.end();
    for (int y = 0; y < height; ++y) {  // worn by wheels and weather
        auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < width; ++x) {
            const float across = static_cast<float>(x), down = static_cast<float>(y);
            const float worn =
                noiseAt(across / 3, down / 1.5F) * 0.5F + noiseAt(across / 11, down / 5) * 0.5F;
            // Wear takes away opacity and leaves the colour: nothing remains where `worn` is up to
            // 0.16, all of it from 0.42, and half at 0.29.
            const int alpha =
                static_cast<int>(static_cast<float>(qAlpha(line[x])) * smoothStep(0.16F, 0.42F, worn));
            line[x] = qRgba(qRed(line[x]), qGreen(line[x]), qBlue(line[x]), alpha);
        }
    }
    return image;
}
