/*
 * Paints strips of far mountains as data rather than colours: red holds light, green snow and blue
 * cover. `paintAlps` picks a list of ranges for the region, and `paintRanges` draws them column by
 * column, each over the ones before it. A `Range` gets its crest line from the height function of
 * its form and shades what lies below it.
 */
#include "paintings.h"
#include "picture_math.h"
#include "world_region.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int width = 4096, height = 512;  // pixels

enum class Form : quint8 { peaks, hills, mesas, towers, volcano };

/// Flat tops of three heights, with steep sides.
float mesasAt(float place, float own) {
    const float high = noiseAt(place * 0.6F, own), higher = noiseAt(place * 1.1F, own + 5);
    // The narrow steps make the steep sides: `high` going from 0.52 to 0.56 lifts the ground from
    // about 0.30 to 0.58. The last factor lets the third level, about 0.82, rise only where the
    // second is already up.
    return 0.30F + 0.10F * fractalAt(place * 3, own, 4) + 0.28F * smoothStep(0.52F, 0.56F, high) +
           0.24F * smoothStep(0.60F, 0.63F, higher) * smoothStep(0.56F, 0.60F, high);
}

/// Round and steep ones beside each other, as of limestone in the rain.
float towersAt(float place, float own) {
    float highest = 0.25F + 0.2F * noiseAt(place * 2, own);
    const int here = static_cast<int>(std::floor(place * 3)), seed = static_cast<int>(own);
    // Each third of a unit holds one tower. If `chanceAt` runs from 0 to 1, a tower reaches at
    // most 0.25 from its middle, while one two cells off is at least 1.2 / 3 = 0.4 away, so the
    // direct neighbours are enough.
    for (int tower = here - 1; tower <= here + 1; ++tower) {
        const float middle = (static_cast<float>(tower) + 0.2F + 0.6F * chanceAt(tower, seed)) / 3;
        const float away = (place - middle) / (0.13F + 0.12F * chanceAt(tower, seed + 1));
        // The fourth power keeps the top flat and drops the sides late; `max` keeps a negative
        // number out of the root.
        const float round = std::max(0.0F, 1 - away * away * away * away);
        highest = std::max(highest, (0.4F + 0.6F * chanceAt(tower, seed + 2)) * std::sqrt(round));
    }
    return highest + 0.04F * fractalAt(place * 14, own, 3);
}

/// A single one in the middle of its `place` from 0 to 1; elsewhere far below the picture.
float volcanoAt(float place) {
    const float away = std::abs(place - 0.5F) / 0.5F;
    // The cap of 0.98 flattens the summit to about 0.05 on either side. At the foot, `away` 1, the
    // curve is down to 0.083, and the 0.08 taken off brings it to the ground.
    return away > 1
               ? -3
               : std::min(1.12F * std::exp(-2.6F * away), 0.98F) + 0.012F * noiseAt(place * 90, 3) - 0.08F;
}

/// Mountains one behind the other, the furthest first.
struct Range {
    float crest, rise, length;  // pixels
    float relief;
    float snow;  // pixels below the crest
    int seed;
    Form form = Form::peaks;

    float heightAt(float place) const {
        const auto own = static_cast<float>(seed);
        switch (form) {
            case Form::peaks:
                return crestsAt(place, own, 6);
            case Form::hills:
                return fractalAt(place, own, 6);
            case Form::mesas:
                return mesasAt(place, own);
            case Form::towers:
                return towersAt(place, own);
            case Form::volcano:
                // Here the seed says where the mountain begins: seed 1 with a length of 1500 puts
                // it between columns 1500 and 3000.
                return volcanoAt(place - own);
        }
        return 0;
    }
    // Rows count downwards, so height is subtracted. A height of 0.25 lies on `crest`; 0.75 with
    // crest 330 and rise 300 gives row 180.
    float crestAt(float x) const { return crest - rise * (heightAt(x / length) - 0.25F); }
    float lightAt(float x, float below) const {
        const float own = static_cast<float>(seed), down = (below + own * 100) / 105;
        // The sideways shift grows with the depth, so folds run down aslant. The light then
        // compares two points about 6 pixels apart: above 0.5 where the value falls to the right,
        // below where it climbs.
        const float across = (x + 0.4F * below * std::sin(x / length * 5 + own)) / 48;
        return within01(0.5F +
                        relief * 3.6F * (crestsAt(across, down, 5) - crestsAt(across + 0.12F, down, 5)));
    }
};

QImage paintRanges(const std::vector<Range>& ranges) {
    QImage image(width, height, QImage::Format_RGB32);
    image.fill(Qt::black);
    for (const Range& range : ranges) {
        for (int column = 0; column < width; ++column) {
            const auto x = static_cast<float>(column);
            // From column 3605 on, crest and light pass over into those of `x - width`. Column
            // 4095 ends close to the values for -1, the left neighbour of column 0.
            const float seam = smoothStep(width * 0.88F, width, x);  // the end runs over into the beginning
            const float crest = mix(range.crestAt(x), seam > 0 ? range.crestAt(x - width) : 0, seam);
            // Begins with the row that the crest cuts: a crest of 180.6 gives row 180 a `below` of
            // -0.6 and a cover of 0.4, which smooths the outline. A crest under the picture draws
            // nothing.
            for (int row = std::max(0, static_cast<int>(crest)); row < height; ++row) {
                const float below = static_cast<float>(row) - crest;
                float light = range.lightAt(x, below);
                if (seam > 0) light = mix(light, range.lightAt(x - width, below), seam);
                const float edge =
                    range.snow * (0.3F + 1.6F * noiseAt(x / 25, static_cast<float>(row) / 45)) +
                    46 * (light - 0.5F);
                // Without the test for 0, the light term in `edge` could put snow on ranges that
                // have none. Snow fades out over the last 16 pixels above `edge`.
                const float snow = range.snow > 0 ? smoothStep(0, 1, within01((edge - below) / 16)) : 0,
                            cover = within01(below + 1);
                auto& pixel = reinterpret_cast<QRgb*>(image.scanLine(row))[column];
                const auto over = [cover](float value, int old) {
                    return static_cast<int>(mix(static_cast<float>(old), 255 * value, cover));
                };
                // Full cover replaces all three channels, so a near range without snow also hides
                // the snow behind it.
                pixel = qRgb(over(light, qRed(pixel)), over(snow, qGreen(pixel)), over(1, qBlue(pixel)));
            }
        }
    }
    return image;
}

}  // namespace

QImage paintAlps(WorldRegion region) {
    using enum Form;
    switch (region) {
        case WorldRegion::arid:
            return paintRanges(
                {{330, 300, 170, 1.2F, 0, 11}, {400, 230, 130, 1.1F, 0, 47}, {455, 140, 110, 0.9F, 0, 83}});
        case WorldRegion::asia:
            return paintRanges({{430, 400, 1500, 0.5F, 95, 1, volcano},
                                {400, 260, 190, 0.7F, 0, 11},
                                {440, 190, 150, 0.6F, 0, 47}});
        case WorldRegion::america:
            return paintRanges({{380, 330, 330, 0.9F, 0, 11, mesas}, {445, 260, 240, 0.8F, 0, 47, mesas}});
        case WorldRegion::savanna:
            return paintRanges({{430, 330, 2300, 0.4F, 60, 0, volcano},
                                {430, 180, 420, 0.6F, 0, 11, mesas},
                                {465, 120, 260, 0.5F, 0, 47, hills}});
        case WorldRegion::north:
            return paintRanges({{420, 200, 420, 0.5F, 0, 11, hills}, {455, 160, 300, 0.5F, 0, 47, hills}});
        case WorldRegion::tropics:
            return paintRanges({{400, 260, 210, 0.6F, 0, 11, towers}, {450, 230, 160, 0.6F, 0, 47, towers}});
        case WorldRegion::highlands:
            return paintRanges(
                {{320, 330, 330, 0.7F, 0, 11}, {390, 250, 240, 0.7F, 0, 47}, {450, 160, 180, 0.6F, 0, 83}});
        default:
            return paintRanges({{290, 330, 250, 1.0F, 62, 11},
                                {370, 230, 190, 0.8F, 12, 47},
                                {440, 150, 150, 0.6F, 0, 83, hills}});
    }
}
QImage paintHills() {
    // Both ranges have snow 0, so the green channel stays at 0 throughout.
    return paintRanges(
        {{400, 360, 300, 0.6F, 0, 23, Form::hills}, {450, 240, 200, 0.5F, 0, 57, Form::hills}});
}
