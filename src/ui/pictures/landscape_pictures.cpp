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
