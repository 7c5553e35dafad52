#include "paintings.h"
#include "picture_math.h"
#include "race_world.h"

#include <QPainter>

#include <array>

namespace {

constexpr int side = 512;  // pixels of a front

struct FrontRow {
    const char *wall, *shutters, *shop;
};
constexpr std::array europeanFronts = {
    FrontRow{"#e8c9a0", "#3f6f78", "BOULANGERIE"}, FrontRow{"#d98f6a", "#6b7f4e", "CAFÉ DU PONT"},
    FrontRow{"#f0e2c8", "#7a3f38", "LIBRERIA"},    FrontRow{"#c9b6a2", "#41608c", "TRATTORIA"},
    FrontRow{"#e3a98c", "#55704f", "FROMAGES"},    FrontRow{"#b7c4c0", "#8c4a38", "VÉLOS NERVA"},
    FrontRow{"#f2d38e", "#2f5d62", "FARMACIA"},    FrontRow{"#dcd3c4", "#6d5a78", "HOTEL"}};
constexpr std::array aridFronts = {FrontRow{"#e6cda4", "#2d6f86", ""}, FrontRow{"#d9b583", "#7a4b2c", ""},
                                   FrontRow{"#efe2c6", "#2f7a63", ""}, FrontRow{"#dcc09a", "#3a5f95", ""},
                                   FrontRow{"#e9d6b6", "#8a5a34", ""}, FrontRow{"#d2ab7c", "#2d6f86", ""},
                                   FrontRow{"#f2e8d2", "#3a5f95", ""}, FrontRow{"#dfc6a0", "#7a4b2c", ""}};
constexpr std::array asianFronts = {
    FrontRow{"#e9e2d2", "#6b3a26", "茶"}, FrontRow{"#d8cdb8", "#4a2d20", "麺"},
    FrontRow{"#c9b493", "#7a2b22", "本"}, FrontRow{"#efe9dc", "#35281f", "酒"},
    FrontRow{"#d2c4a6", "#6b3a26", "米"}, FrontRow{"#bfc7c4", "#4a2d20", "花"},
    FrontRow{"#e6d9bf", "#7a2b22", "魚"}, FrontRow{"#dcd3c4", "#35281f", "湯"}};
constexpr std::array works = {"#b9c0c6", "#8fa3b3", "#c9c2b4", "#9fae9c"};

class FrontPainter {
public:
    FrontPainter(QPainter& painter, int number, WorldRegion region)
        : painter_(painter), number_(number), region_(region) {}

    void house(const FrontRow& row) {
        const QColor wall(row.wall), shutters(row.shutters);
        ground(wall);
        painter_.setBrush(wall.lighter(116));
        if (region_ != WorldRegion::arid) {
            for (const int y : {128, 252, 374}) painter_.drawRect(QRectF(0, y, side, 7));  // ledges
        }
        const int columns = 3 + number_ % 2;
        for (int floor = 0; floor < 3; ++floor) {
            for (int column = 0; column < columns; ++column) {
                const double pitch = static_cast<double>(side) / columns;
                window(QPointF(pitch * (column + 0.5) - 26, 26 + floor * 124), wall, shutters,
                       (floor + column + number_) % 3 == 0);
            }
        }
        shop(row, shutters);
    }

    /// Two floors with a door, for country houses, which are broader than they are high.
    void cottage(const FrontRow& row) {
        const QColor wall(row.wall), shutters(row.shutters);
        ground(wall);
        for (const int floor : {0, 1}) {
            for (const int column : {0, 1, 2}) {
                const QPointF at(58 + column * 172, floor == 0 ? 44 : 262);
                if (floor == 1 && column == 1) {
                    painter_.setBrush(shutters.darker(130));
                    painter_.drawRect(QRectF(at.x() - 4, at.y() - 6, 62, 240));
                    continue;
                }
                painter_.save();
                painter_.translate(at);
                painter_.scale(1, 1.6);
                window({0, 0}, wall, shutters, column == number_ % 3);
                painter_.restore();
            }
        }
        painter_.setBrush(wall.darker(140));
        painter_.drawRect(QRectF(0, 468, side, 44));  // the foot of the wall
    }

    void hall(QColor wall) {
        ground(wall);
        painter_.setBrush(wall.darker(112));
        for (int x = 0; x < side; x += 16) painter_.drawRect(QRectF(x, 0, 6, side));  // corrugated
        painter_.setBrush(QColor("#5d7387"));
        painter_.drawRect(QRectF(0, 56, side, 52));
        painter_.setBrush(wall.darker(150));
        for (int x = 0; x < side; x += 64) painter_.drawRect(QRectF(x, 56, 5, 52));
        for (const int x : {60, 330}) {  // gates
            painter_.setBrush(QColor(number_ % 2 ? "#c2452f" : "#33557a"));
            painter_.drawRect(QRectF(x, 262, 126, 250));
            painter_.setBrush(QColor(0, 0, 0, 40));
            for (int y = 270; y < side; y += 22) painter_.drawRect(QRectF(x, y, 126, 4));
        }
    }

private:
    void ground(QColor wall) {
        QLinearGradient light(0, 0, 0, side);
        light.setColorAt(0, wall.lighter(104));
        light.setColorAt(1, wall.darker(112));
        painter_.fillRect(0, 0, side, side, light);
        painter_.setPen(Qt::NoPen);
        for (int stain = 0; stain < 240; ++stain) {
            painter_.setBrush(stain % 2 ? QColor(255, 250, 235, 9) : QColor(90, 70, 50, 9));
            const QPointF at(static_cast<double>(chanceAt(stain, number_)) * side,
                             static_cast<double>(chanceAt(stain, number_ + 9)) * side);
            painter_.drawEllipse(at, 10 + 46 * static_cast<double>(chanceAt(stain, number_ + 20)),
                                 6 + 22 * static_cast<double>(chanceAt(stain, number_ + 30)));
        }
    }

    void window(QPointF at, QColor wall, QColor shutters, bool hasFlowers) {
        const double x = at.x(), y = at.y();
        painter_.setBrush(wall.lighter(122));
        painter_.drawRect(QRectF(x - 6, y - 6, 64, 96));
        QLinearGradient glass(x, y, x + 52, y + 84);
        glass.setStops({{0, "#2c3b4e"}, {0.5, "#7f9cb4"}, {0.55, "#37485c"}, {1, "#24303f"}});
        painter_.setBrush(glass);
        painter_.drawRect(QRectF(x, y, 52, 84));
        painter_.setBrush(QColor("#f2ede2"));
        painter_.drawRect(QRectF(x + 24, y, 4, 84));
        painter_.drawRect(QRectF(x, y + 38, 52, 4));
        for (const double shutter : {x - 34, x + 60}) {
            painter_.setBrush(shutters);
            painter_.drawRect(QRectF(shutter, y - 2, 27, 88));
            painter_.setBrush(shutters.darker(128));
            for (int slat = 0; slat < 11; ++slat)
                painter_.drawRect(QRectF(shutter + 3, y + 4 + slat * 7.4, 21, 2.2));
        }
        for (int flower = 0; flower < 16 && hasFlowers && region_ != WorldRegion::arid; ++flower) {
            painter_.setBrush(QColor(flower % 3 ? "#3f7a3a" : flower % 2 ? "#e0413a" : "#ff8fae"));
            painter_.drawEllipse(
                QPointF(x + 2 + flower * 3.3, y + 86 + 5 * static_cast<double>(chanceAt(flower, number_))),
                4.4, 4.4);
        }
    }

    void shop(const FrontRow& row, QColor shutters) {
        const QString name = QString::fromUtf8(row.shop);
        if (name.isEmpty()) {  // a door between two arches
            painter_.setBrush(shutters.darker(120));
            for (const int x : {60, 214, 368}) painter_.drawRoundedRect(QRectF(x, 400, 84, 160), 42, 42);
            return;
        }
        painter_.setBrush(QColor("#2b3442"));
        painter_.drawRect(QRectF(24, 410, 464, 102));
        QLinearGradient panes(0, 410, 464, side);
        panes.setStops({{0, "#56697d"}, {0.4, "#ffe6ae"}, {0.7, "#6d8196"}, {1, "#d9c08a"}});
        painter_.setBrush(panes);
        for (int pane = 0; pane < 4; ++pane) painter_.drawRect(QRectF(34 + pane * 114, 428, 102, 84));
        painter_.setBrush(shutters);
        painter_.drawRect(QRectF(16, 384, 480, 38));
        painter_.setPen(QColor("#fff6df"));
        painter_.setFont(signFont(26, QFont::ExtraBold, false, 2));
        painter_.drawText(QRectF(16, 384, 480, 38), Qt::AlignCenter, name);
    }

    QPainter& painter_;
    int number_;
    WorldRegion region_;
};

}  // namespace

QImage paintHouses(WorldRegion region) {
    const std::array<FrontRow, 8>& fronts = region == WorldRegion::arid   ? aridFronts
                                            : region == WorldRegion::asia ? asianFronts
                                                                          : europeanFronts;
    constexpr int inRow = 4;
    QImage image(inRow * side, inRow * side, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    for (int number = 0; number < inRow * inRow; ++number) {
        painter.save();
        painter.translate(number % inRow * side, number / inRow * side);
        painter.setClipRect(0, 0, side, side);
        FrontPainter front(painter, number, region);
        if (number < std::ssize(fronts)) {
            front.house(fronts[number]);
        } else if (const size_t other = number - fronts.size(); other < works.size()) {
            front.hall(QColor(works[other]));
        } else {
            front.cottage(fronts[(other - works.size()) * 2]);
        }
        painter.restore();
    }
    return image;
}
