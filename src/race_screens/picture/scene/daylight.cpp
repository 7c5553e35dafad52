#include "daylight.h"

#include "picture_math.h"

#include <QColor>

#include <algorithm>
#include <array>
#include <cmath>

namespace {

struct HourRow {
    float hour;
    Vec3 sun, sky, ground, haze, hazeInSun, toSun;
    const char *zenith, *middle, *horizon, *ridgeInSun, *ridgeInShade;
};

// clang-format off
const std::array hourRows = {
    //      hour   sun                  sky                  ground               haze                 haze in the sun      to the sun            zenith     middle     horizon    ridges: sun, shade
    HourRow{10.0F, {3.1F, 2.55F, 1.8F}, {0.32F, 0.44F, 0.70F}, {0.23F, 0.21F, 0.16F}, {0.62F, 0.72F, 0.82F}, {1.00F, 0.90F, 0.72F}, {-0.70F, 0.52F, 0.42F}, "#3a76bd", "#a9cbe6", "#f3ecd8", "#a4b8c8", "#7a93b0"},
    HourRow{13.0F, {3.5F, 2.95F, 2.2F}, {0.32F, 0.44F, 0.68F}, {0.24F, 0.21F, 0.18F}, {0.62F, 0.78F, 0.92F}, {0.95F, 0.90F, 0.80F}, {-0.74F, 0.58F, 0.26F}, "#2f6fc0", "#8fbfe8", "#e2eff5", "#9db9c9", "#7f9fb9"},
    HourRow{15.8F, {3.4F, 2.60F, 1.7F}, {0.31F, 0.43F, 0.68F}, {0.24F, 0.21F, 0.15F}, {0.64F, 0.66F, 0.66F}, {1.00F, 0.85F, 0.60F}, {-0.76F, 0.54F, 0.28F}, "#3a6ca8", "#a9c6da", "#f6dfba", "#b0b4c0", "#7688a8"},
    HourRow{17.9F, {4.2F, 2.65F, 1.4F}, {0.36F, 0.42F, 0.80F}, {0.24F, 0.17F, 0.19F}, {0.58F, 0.36F, 0.47F}, {1.10F, 0.62F, 0.46F}, {-0.84F, 0.44F, 0.22F}, "#26346b", "#9a6b9c", "#f9bd8c", "#d8928c", "#5f5088"},
};
// clang-format on

Vec3 shown(const char* name) {
    const QColor colour(name);
    return {colour.redF(), colour.greenF(), colour.blueF()};
}

}  // namespace

void Daylight::setHour(float hour, float clouded) {
    constexpr float visible = 0.01F;  // smaller changes can't be seen
    if (std::abs(hour - shown_) < visible && std::abs(clouded - clouded_) < visible) return;
    shown_ = hour;
    clouded_ = clouded;
    size_t row = 0;
    while (row + 2 < hourRows.size() && hourRows[row + 1].hour < hour) ++row;
    const HourRow &from = hourRows[row], &to = hourRows[row + 1];
    const float part = within01((hour - from.hour) / (to.hour - from.hour));
    const auto blend = [&](Vec3 HourRow::*colour) { return mix(from.*colour, to.*colour, part); };
    const auto blendShown = [&](const char* HourRow::*colour) {
        return mix(shown(from.*colour), shown(to.*colour), part);
    };
    sun_ = blend(&HourRow::sun);
    sky_ = blend(&HourRow::sky);
    ground_ = blend(&HourRow::ground);
    haze_ = blend(&HourRow::haze);
    hazeInSun_ = blend(&HourRow::hazeInSun);
    toSun_ = blend(&HourRow::toSun).normalized();
    zenith_ = blendShown(&HourRow::zenith);
    middle_ = blendShown(&HourRow::middle);
    horizon_ = blendShown(&HourRow::horizon);
    ridgeInSun_ = blendShown(&HourRow::ridgeInSun);
    ridgeInShade_ = blendShown(&HourRow::ridgeInShade);
    const auto cloud = [clouded](Vec3& colour, Vec3 under) { colour = mix(colour, under, clouded); };
    cloud(sun_, {0.95F, 0.95F, 0.95F});
    cloud(sky_, {0.92F, 1.00F, 1.10F});
    cloud(ground_, {0.42F, 0.43F, 0.42F});
    cloud(haze_, {0.50F, 0.55F, 0.60F});
    cloud(hazeInSun_, {0.54F, 0.58F, 0.62F});
    cloud(zenith_, shown("#8996a2"));
    cloud(middle_, shown("#a3afb8"));
    cloud(horizon_, shown("#c0c8cd"));
    cloud(ridgeInSun_, shown("#94a1ab"));
    cloud(ridgeInShade_, shown("#7d8b97"));
    shadows_ = static_cast<qreal>(1 - 0.85F * clouded);
    emit changed();
}

#include "moc_daylight.cpp"
