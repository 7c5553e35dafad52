#include "paintings.h"
#include "picture_math.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int width = 4096, height = 512;  // pixels

/// Mountains one behind the other, the furthest first.
struct Range {
    float crest, rise, length;  // pixels
    float relief;
    float snow;  // pixels below the crest
    int seed;

    float crestAt(float x) const {
        const float place = x / length, own = static_cast<float>(seed);
        return crest - rise * ((snow > 0 ? crestsAt(place, own, 6) : fractalAt(place, own, 6)) - 0.25F);
    }
    float lightAt(float x, float below) const {
        const float own = static_cast<float>(seed), down = (below + own * 100) / 105;
        const float across = (x + 0.4F * below * std::sin(x / length * 5 + own)) / 48;
        return within01(0.5F +
                        relief * 3.6F * (crestsAt(across, down, 5) - crestsAt(across + 0.12F, down, 5)));
    }
};

QImage paintRanges(std::initializer_list<Range> ranges) {
    QImage image(width, height, QImage::Format_RGB32);
    image.fill(Qt::black);
    for (const Range& range : ranges) {
        for (int column = 0; column < width; ++column) {
            const auto x = static_cast<float>(column);
            const float seam = smoothStep(width * 0.88F, width, x);  // the end runs over into the beginning
            const float crest = mix(range.crestAt(x), seam > 0 ? range.crestAt(x - width) : 0, seam);
            for (int row = std::max(0, static_cast<int>(crest)); row < height; ++row) {
                const float below = static_cast<float>(row) - crest;
                float light = range.lightAt(x, below);
                if (seam > 0) light = mix(light, range.lightAt(x - width, below), seam);
                const float edge =
                    range.snow * (0.3F + 1.6F * noiseAt(x / 25, static_cast<float>(row) / 45)) +
                    46 * (light - 0.5F);
                const float snow = range.snow > 0 ? smoothStep(0, 1, within01((edge - below) / 16)) : 0,
                            cover = within01(below + 1);
                auto& pixel = reinterpret_cast<QRgb*>(image.scanLine(row))[column];
                const auto over = [cover](float value, int old) {
                    return static_cast<int>(mix(static_cast<float>(old), 255 * value, cover));
                };
                pixel = qRgb(over(light, qRed(pixel)), over(snow, qGreen(pixel)), over(1, qBlue(pixel)));
            }
        }
    }
    return image;
}

}  // namespace

QImage paintAlps() {
    return paintRanges(
        {{290, 330, 250, 1.0F, 62, 11}, {370, 230, 190, 0.8F, 12, 47}, {440, 150, 150, 0.6F, 0, 83}});
}
QImage paintHills() { return paintRanges({{400, 360, 300, 0.6F, 0, 23}, {450, 240, 200, 0.5F, 0, 57}}); }
