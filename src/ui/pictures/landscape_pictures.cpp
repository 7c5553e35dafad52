#include "pictures.h"

#include <QPainterPath>

#include <cmath>

namespace {

/// A row of hills or, with snow, of peaks. Heights are parts of the picture's, from its lower edge.
struct Ridge {
    const char* color;
    double base;
    double height;  // of the summits above the base
    double length;  // from summit to summit, in pictures' heights
    bool peaks = false;
};

/// What stands behind a camp, from the back to the front, and a symbol before it.
struct Landscape {
    const char* name;
    const char* sky;
    const char* horizon;
    double sun;  // its place from left to right; 0 for none
    Ridge ridges[4];
    const char* symbol = nullptr;
};

// clang-format off
constexpr Landscape landscapes[] = {
    {"stage-mediamontana", "#2c7db5", "#f7dcae", 0.72,
     {{"#86a9ba", 0.38, 0.26, 0.9}, {"#55876f", 0.28, 0.24, 0.8}, {"#35704f", 0.14, 0.22, 1.1}, {"#1f5138", 0.02, 0.16, 1.5}}},
    {"stage-altamontana", "#264d8a", "#f3bd95", 0.3,
     {{"#8d9cc0", 0.36, 0.5, 0.9, true}, {"#586a96", 0.2, 0.5, 1.2, true}, {"#2f4a63", 0.1, 0.24, 0.9}, {"#1c3342", 0, 0.16, 1.4}}},
    {"stage-llano", "#3b97ce", "#fbe9be", 0.6,
     {{"#9dbfb8", 0.36, 0.05, 1.4}, {"#d3bd5f", 0.28, 0.05, 1.9}, {"#93a848", 0.16, 0.07, 2.3}, {"#587f35", 0.02, 0.08, 1.7}}},
    {"stage-crono", "#33285f", "#ff9f7c", 0.5,
     {{"#8a6496", 0.35, 0.08, 0.9}, {"#5c4782", 0.28, 0.05, 1.5}, {"#3b3062", 0.16, 0.05, 2.1}, {"#241f45", 0.02, 0.06, 1.9}}},
    // The places for camps, by their codes. A ridge without height is water or a plain.
    {"camp-1", "#2f9bd8", "#fdeec4", 0.7,  // by the sea
     {{"#7fa9b5", 0.4, 0.1, 1.6}, {"#2b8fb5", 0.4, 0, 1}, {"#e9d59a", 0.14, 0.05, 2.2}, {"#6d9a46", 0.02, 0.07, 1.6}}},
    {"camp-2", "#7d93a6", "#dddccb", 0.25,  // fields in the north
     {{"#93a79b", 0.36, 0.05, 1.4}, {"#7f9560", 0.28, 0.04, 2}, {"#8a6f4d", 0.17, 0.04, 2.4}, {"#4f6b35", 0.02, 0.07, 1.5}}},
    {"camp-3", "#5a3b6e", "#ffb27a", 0.8,  // a volcano
     {{"#7a6580", 0.12, 0.8, 1.7, true}, {"#54465f", 0.16, 0.24, 1.1}, {"#383345", 0.08, 0.16, 1.4}, {"#221f2b", 0, 0.1, 1.6}}},
    {"camp-4", "#2f6fb0", "#e4f1f7", 0.25,  // a glacier
     {{"#a9c3dc", 0.34, 0.52, 1, true}, {"#7f9fc0", 0.22, 0.42, 1.2, true}, {"#e3eef4", 0.18, 0.08, 1.8}, {"#3d6353", 0, 0.2, 1.2}}},
    {"camp-5", "#e08a4f", "#fde3a7", 0.5,  // a plain
     {{"#c9a07a", 0.34, 0.04, 2.2}, {"#b98a4f", 0.27, 0.03, 2.6}, {"#8f9a45", 0.15, 0.03, 3}, {"#5f7030", 0.02, 0.04, 2.4}}},
    {"camp-6", "#23305e", "#9fc6d6", 0.5,  // a sound
     {{"#54708f", 0.36, 0.34, 0.8, true}, {"#3d6f8f", 0.36, 0, 1}, {"#2d4c55", 0.12, 0.09, 1.8}, {"#1c3138", 0.02, 0.07, 1.7}}},
    {"camp-7", "#3d7fc4", "#f4f8fb", 0.65,  // above the clouds
     {{"#ffffff", 0.42, 0.08, 0.6}, {"#dfe9f0", 0.34, 0.07, 0.9}, {"#6fa35a", 0.2, 0.06, 2.1}, {"#3f7a3c", 0.02, 0.09, 1.6}}},
    {"camp-8", "#3f8fc9", "#ffd9a0", 0.35,  // red earth
     {{"#c08a6a", 0.36, 0.16, 1.1}, {"#b5613c", 0.26, 0.12, 1.4}, {"#97472a", 0.13, 0.1, 1.7}, {"#5f7a36", 0, 0.08, 1.4}}},
    {"camp-9", "#4aa3c7", "#fff0b8", 0.8,  // hills in bloom
     {{"#8fb5a0", 0.36, 0.18, 0.8}, {"#6f9f58", 0.27, 0.18, 0.7}, {"#d8b63a", 0.15, 0.14, 0.9}, {"#3f7040", 0.02, 0.14, 1.1}}},
    {"camp-10", "#2a6fa8", "#ffd58a", 0.5,  // a desert
     {{"#e3b878", 0.34, 0.14, 1.2}, {"#d19a55", 0.25, 0.14, 1.6}, {"#b97b3c", 0.12, 0.12, 2.1}, {"#94592a", 0, 0.1, 1.8}}},
    {"pb_0", "#1f2b43", "#2f3d5a", 0,  // no camp chosen yet
     {{"#33425f", 0.36, 0.4, 0.9, true}, {"#2a3650", 0.22, 0.26, 0.9}, {"#22304a", 0.1, 0.2, 1.2}, {"#1a2438", 0, 0.12, 1.6}}},
    {"maleta-bg", "#22304a", "#3b4a69", 0,  // packing for a camp
     {{"#33425f", 0.3, 0.2, 0.9}, {"#2a3650", 0.2, 0.2, 1.1}, {"#22304a", 0.1, 0.16, 1.4}, {"#1a2438", 0, 0.1, 1.7}}, "suitcase"},
    {"ciclista-bg", "#24345a", "#f0a070", 0.66,  // behind a trainer
     {{"#7a6c93", 0.34, 0.3, 1}, {"#4d4c78", 0.24, 0.2, 0.8}, {"#2f3358", 0.1, 0.14, 1.3}, {"#1a1f38", 0.08, 0.03, 2.5}}, "rider"},
};
// clang-format on

/// From 0 to 1. `x` and the ridge's length are in the same unit.
double waveAt(const Ridge& ridge, double x, int number) {
    const double place = x / ridge.length + number * 0.37;
    if (!ridge.peaks) return 0.5 + 0.32 * std::sin(place * 6.28) + 0.18 * std::sin(place * 15.7 + 1);
    const auto fold = [](double value) { return std::abs(std::fmod(value, 2.0) - 1); };
    return 0.62 * fold(place * 2) + 0.26 * fold(place * 5.4 + 0.5) + 0.12 * fold(place * 13.1);
}

QPainterPath outlineOf(const Ridge& ridge, int number, QSizeF size) {
    QPainterPath path({0, size.height()});
    for (double x = 0; x <= size.width() + 2; x += 2) {
        const double height = ridge.base + ridge.height * waveAt(ridge, x / size.height(), number);
        path.lineTo(x, size.height() * (1 - height));
    }
    path.lineTo(size.width(), size.height());
    path.closeSubpath();
    return path;
}

void paint(QPainter& painter, const Landscape& landscape, QSizeF size) {
    QLinearGradient sky(0, 0, 0, size.height() * 0.7);
    sky.setStops({{0, QColor(landscape.sky)}, {1, QColor(landscape.horizon)}});
    painter.fillRect(QRectF({0, 0}, size), sky);
    painter.setPen(Qt::NoPen);
    if (landscape.sun > 0) {
        const QPointF sun(size.width() * landscape.sun, size.height() * 0.36);
        painter.setBrush(QColor(255, 255, 255, 40));
        painter.drawEllipse(sun, size.height() * 0.17, size.height() * 0.17);
        painter.setBrush(QColor(255, 250, 235, 220));
        painter.drawEllipse(sun, size.height() * 0.1, size.height() * 0.1);
    }
    int number = 0;
    for (const Ridge& ridge : landscape.ridges) {
        const QPainterPath outline = outlineOf(ridge, ++number, size);
        const double top = outline.boundingRect().top();
        QLinearGradient slope(0, top, 0, size.height());
        const QColor color(ridge.color);
        // Snow on the summits, haze in the valleys.
        slope.setColorAt(0, ridge.peaks ? color.lighter(165) : color);
        if (ridge.peaks) slope.setColorAt(0.2, color.lighter(112));
        slope.setColorAt(1, color.darker(125));
        painter.fillPath(outline, slope);
    }
    if (!landscape.symbol) return;
    const QString file = QString(":/pictures/icons/%1.svg").arg(landscape.symbol);
    const int side = qRound(size.height() * 0.62);
    const QImage symbol = Pictures::symbol(file, QColor("#f2f5fa"), {side, side});
    painter.drawImage(QPointF((size.width() - side) / 2, size.height() * 0.93 - side), symbol);
}

}  // namespace

QImage Pictures::landscape(const QString& name, QSize size) {
    for (const Landscape& landscape : landscapes) {
        if (name != landscape.name) continue;
        QImage image = canvas(size);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        paint(painter, landscape, size);
        return image;
    }
    return {};
}
