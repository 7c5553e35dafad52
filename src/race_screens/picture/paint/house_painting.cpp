/*
 * Paints sixteen fronts of buildings into one square image, four to a row, in the manner of a
 * region. The region picks a style, which holds the kind of windows, the kind of walls and eight
 * pairs of colours; the country picks the names over the shops. Cells 0 to 7 become town houses, 8
 * to 11 halls and 12 to 15 cottages. Each front is built from the back to the front: ground,
 * cladding, windows, then shop or door, so later steps cover earlier ones and their order matters.
 */
#include "paintings.h"
#include "picture_math.h"
#include "race_world.h"
#include "shop_signs.h"

#include <QPainter>
#include <QPainterPath>

#include <array>

namespace {

constexpr int side = 512;  // pixels of a front

struct FrontRow {
    const char *wall, *trim;  ///< trim: shutters, frames, beams
};
// Latticed and arched windows have a drawing of their own; the other three share frame, glass and
// bars and differ in what is added.
enum class Windows : quint8 { shuttered, framed, latticed, balconies, arched };
// Besides the cladding this decides the ground floor of a town house: arches for bare walls,
// sliding doors for timber, a row of three houses for narrow, and a shop window for the rest.
enum class Walls : quint8 { plaster, bare, boards, timber, narrow, banded };
struct Style {
    Windows windows;
    Walls walls;
    // Each pair serves one town house; those at 0, 2, 4 and 6 serve a cottage as well.
    std::array<FrontRow, 8> fronts;
};

const Style european{Windows::shuttered,
                     Walls::plaster,
                     {{{"#e8c9a0", "#3f6f78"},
                       {"#d98f6a", "#6b7f4e"},
                       {"#f0e2c8", "#7a3f38"},
                       {"#c9b6a2", "#41608c"},
                       {"#e3a98c", "#55704f"},
                       {"#b7c4c0", "#8c4a38"},
                       {"#f2d38e", "#2f5d62"},
                       {"#dcd3c4", "#6d5a78"}}}};
const Style arab{Windows::arched,
                 Walls::bare,
                 {{{"#e6cda4", "#2d6f86"},
                   {"#d9b583", "#7a4b2c"},
                   {"#efe2c6", "#2f7a63"},
                   {"#dcc09a", "#3a5f95"},
                   {"#e9d6b6", "#8a5a34"},
                   {"#d2ab7c", "#2d6f86"},
                   {"#f2e8d2", "#3a5f95"},
                   {"#dfc6a0", "#7a4b2c"}}}};
const Style eastern{Windows::latticed,
                    Walls::timber,
                    {{{"#ece6d8", "#4a3224"},
                      {"#d8cdb8", "#3a2a20"},
                      {"#b99b74", "#2e211a"},
                      {"#efe9dc", "#35281f"},
                      {"#8d6a4a", "#2a1d16"},
                      {"#c9cfcb", "#3c2d24"},
                      {"#e6d9bf", "#4a2d20"},
                      {"#a98662", "#30231b"}}}};
const Style tropical{Windows::balconies,
                     Walls::narrow,
                     {{{"#f0cf6a", "#3f7a52"},
                       {"#8fc1b5", "#f4efe2"},
                       {"#f3ead6", "#8a4a34"},
                       {"#e59a7c", "#f4efe2"},
                       {"#a9c5dd", "#f4efe2"},
                       {"#f6dc8f", "#2f6a5a"},
                       {"#d9b3c4", "#f4efe2"},
                       {"#dfe6c8", "#7a4b2c"}}}};
const Style northern{Windows::framed,
                     Walls::boards,
                     {{{"#9a3b2c", "#f2efe6"},
                       {"#e3c46c", "#f6f3ea"},
                       {"#e9e6dc", "#4f6a7a"},
                       {"#7f98a8", "#f4f1e8"},
                       {"#8d3527", "#f2efe6"},
                       {"#c9d0c0", "#54685a"},
                       {"#d89a5a", "#f4f1e8"},
                       {"#5f7f6c", "#f2efe6"}}}};
const Style african{Windows::framed,
                    Walls::banded,
                    {{{"#ecd9b0", "#2f7f6a"},
                      {"#e2b184", "#a23b2a"},
                      {"#b9d3cf", "#2b5f8a"},
                      {"#f0e4cc", "#c8792a"},
                      {"#dfc08c", "#3c6f3c"},
                      {"#e8cfa8", "#8a2f4a"},
                      {"#d9dcc4", "#2f7f9a"},
                      {"#e6bd92", "#4a4f8a"}}}};
const Style colonial{Windows::balconies,
                     Walls::banded,
                     {{{"#f6f1e4", "#2f6a8a"},
                       {"#f2cf7a", "#7a3f2a"},
                       {"#f4efe2", "#a23b2f"},
                       {"#e59a80", "#3f5f4a"},
                       {"#f6f1e4", "#3f7a4a"},
                       {"#a9cfd6", "#7a4b2c"},
                       {"#f6e6b8", "#3a5f95"},
                       {"#f4efe2", "#c8792a"}}}};
const Style american{Windows::framed,
                     Walls::boards,
                     {{{"#d8b48c", "#6a3f2c"},
                       {"#b9603f", "#f0e6d2"},
                       {"#e9dcc4", "#2f5f6a"},
                       {"#a9b8b0", "#f0e6d2"},
                       {"#d99a66", "#5a3a2c"},
                       {"#e6d2a8", "#8a3a2a"},
                       {"#c98a6a", "#f0e6d2"},
                       {"#dfd0b4", "#3f5f8a"}}}};
const Style steppe{Windows::framed,
                   Walls::plaster,
                   {{{"#f1eee4", "#3f7fb0"},
                     {"#e6dcc4", "#3f8f8a"},
                     {"#bcd3dc", "#f6f3ea"},
                     {"#efe2c0", "#3a6f9a"},
                     {"#f1eee4", "#4f8f5a"},
                     {"#d9c4a0", "#3f7fb0"},
                     {"#cfe0d4", "#3f6f8a"},
                     {"#eee6d6", "#8a5a34"}}}};

// Highlands and Andes share a style, and a region not named here gets the European one. The result
// refers to a constant of this file, so it may be kept.
const Style& styleOf(WorldRegion region) {
    switch (region) {
        case WorldRegion::arid:
            return arab;
        case WorldRegion::asia:
            return eastern;
        case WorldRegion::tropics:
            return tropical;
        case WorldRegion::north:
            return northern;
        case WorldRegion::savanna:
            return african;
        case WorldRegion::highlands:
        case WorldRegion::andes:
            return colonial;
        case WorldRegion::america:
            return american;
        case WorldRegion::steppe:
            return steppe;
        default:
            return european;
    }
}
// The walls of the halls. Their number also fixes where the cottages begin: with three colours
// instead of four, cell 15 would ask for pair (7 − 3) × 2 = 8, past the end of the eight.
constexpr std::array works = {"#b9c0c6", "#8fa3b3", "#c9c2b4", "#9fae9c"};

// Paints one front into the square from 0 to `side`. The caller has to move the painter to the
// cell and clip it there, as several shapes reach beyond the square. Painter, style and signs are
// held by reference and must outlive this object. `number` varies stains, columns and flowers, so
// that fronts with the same colours still differ.
class FrontPainter {
public:
    FrontPainter(QPainter& painter, int number, const Style& style, const ShopSigns& signs)
        : painter_(painter), number_(number), style_(style), signs_(signs) {}

    void house(const FrontRow& row) {
        // Narrow houses choose their own colours by number, so `row` is not used for them.
        if (style_.walls == Walls::narrow) return narrowHouses();
        const QColor wall(row.wall), trim(row.trim);
        ground(wall);
        clad(wall, trim, 372);
        // Even numbers get three columns, odd ones four. Four leave 128 pixels for each, and a
        // window with its shutters takes 121 of them.
        const int columns = 3 + number_ % 2;
        for (int floor = 0; floor < 3; ++floor) {
            for (int column = 0; column < columns; ++column) {
                const double pitch = static_cast<double>(side) / columns;
                // The glass is 52 wide, hence 26 to the left of the column's middle. The floors
                // lie 124 apart, so the glass ends at 110, 234 and 358, above the ledges of a
                // plastered wall. The flagged windows run in diagonals, one in three.
                window(QPointF(pitch * (column + 0.5) - 26, 26 + floor * 124), wall, trim,
                       (floor + column + number_) % 3 == 0);
            }
        }
        shop(row, trim);
    }

    /// Two floors with a door, for country houses, which are broader than they are high.
    void cottage(const FrontRow& row) {
        const QColor wall(row.wall), trim(row.trim);
        ground(wall);
        clad(wall, trim, 330);
        for (const int floor : {0, 1}) {
            for (const int column : {0, 1, 2}) {
                const QPointF at(58 + column * 172, floor == 0 ? 44 : 262);
                if (floor == 1 && column == 1) {
                    // A trim lighter than 190 would make a pale door, so brown takes its place:
                    // #f2efe6 has a lightness of 236 and gives way.
                    painter_.setBrush(trim.lightness() > 190 ? QColor("#5a4636") : trim.darker(130));
                    painter_.drawRect(QRectF(at.x() - 4, at.y() - 6, 62, 240));
                    continue;
                }
                // The windows are those of the town houses, stretched to 84 × 1.6 = 134 pixels of
                // glass. As the stretching works from the origin, the painter is first moved to
                // the window, which is then drawn at zero.
                painter_.save();
                painter_.translate(at);
                painter_.scale(1, 1.6);
                window({0, 0}, wall, trim, column == number_ % 3);
                painter_.restore();
            }
        }
        // Comes last, so the lower end of the door, which reaches to 496, disappears behind it.
        painter_.setBrush(wall.darker(140));
        painter_.drawRect(QRectF(0, 468, side, 44));  // the foot of the wall
    }

    // Uses neither style nor signs, so the halls look alike in all regions; odd and even numbers
    // differ in the colour of their gates.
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
            // A thin black laid over the gate gives its grooves in either colour.
            painter_.setBrush(QColor(0, 0, 0, 40));
            for (int y = 270; y < side; y += 22) painter_.drawRect(QRectF(x, y, 126, 4));
        }
    }

private:
    // Has to be the first step of each front: it fills the whole cell and takes away the pen, and
    // the shapes after it count on having no outline.
    void ground(QColor wall) {
        QLinearGradient light(0, 0, 0, side);
        light.setColorAt(0, wall.lighter(104));
        light.setColorAt(1, wall.darker(112));
        painter_.fillRect(0, 0, side, side, light);
        painter_.setPen(Qt::NoPen);
        for (int stain = 0; stain < 240; ++stain) {
            // Light and dark stains take turns, each so faint that it shows mainly where several
            // overlap. Place and size depend on stain and number alone, so a front comes out the
            // same each time.
            painter_.setBrush(stain % 2 ? QColor(255, 250, 235, 9) : QColor(90, 70, 50, 9));
            const QPointF at(static_cast<double>(chanceAt(stain, number_)) * side,
                             static_cast<double>(chanceAt(stain, number_ + 9)) * side);
            painter_.drawEllipse(at, 10 + 46 * static_cast<double>(chanceAt(stain, number_ + 20)),
                                 6 + 22 * static_cast<double>(chanceAt(stain, number_ + 30)));
        }
    }

    /// What the wall is made of; from `low` on down it may have another colour.
    void clad(QColor wall, QColor trim, int low) {
        // Windows are painted afterwards and cover what runs behind them. Of the five kinds drawn
        // here, banded walls alone use `low`.
        switch (style_.walls) {
            case Walls::plaster:
                painter_.setBrush(wall.lighter(116));
                for (const int y : {128, 252, 374}) painter_.drawRect(QRectF(0, y, side, 7));  // ledges
                break;
            case Walls::boards:
                painter_.setBrush(QColor(0, 0, 0, 34));
                for (int x = 0; x < side; x += 15) painter_.drawRect(QRectF(x, 0, 3.5, side));
                painter_.setBrush(trim);
                for (const int x : {0, side - 14}) painter_.drawRect(QRectF(x, 0, 14, side));
                for (const int y : {0, 372}) painter_.drawRect(QRectF(0, y, side, 10));
                break;
            case Walls::timber:
                painter_.setBrush(trim);
                for (int x = 0; x <= side; x += side / 4) painter_.drawRect(QRectF(x - 6, 0, 12, side));
                for (const int y : {0, 118, 242, 366}) painter_.drawRect(QRectF(0, y, side, 11));
                break;
            case Walls::banded:
                // A pale trim would hardly stand out as a band, so a darker tone of the wall
                // replaces it.
                painter_.setBrush(trim.lightness() > 190 ? wall.darker(130) : trim);
                // Starts 64 below `low`, at 436 for a town house and at 394 for a cottage. It is
                // higher than the space left, and the clip cuts it off.
                painter_.drawRect(QRectF(0, low + 64, side, side));
                painter_.setBrush(wall.lighter(112));
                painter_.drawRect(QRectF(0, 0, side, 9));
                break;
            case Walls::bare:
            // Town houses with narrow walls don't come through here, but cottages of that style do
            // and keep the plain ground.
            case Walls::narrow:
                break;
        }
    }

    void pane(const QRectF& at) {
        QLinearGradient glass(at.topLeft(), at.bottomRight());
        // The steep change between 0.5 and 0.55 gives the edge of a reflection slanting across the
        // glass.
        glass.setStops({{0, "#2c3b4e"}, {0.5, "#7f9cb4"}, {0.55, "#37485c"}, {1, "#24303f"}});
        painter_.setBrush(glass);
        painter_.drawRect(at);
    }

    // `at` is the upper left corner of the glass, 52 × 84; frames, shutters and balconies reach
    // out beyond it. The flag means flowers for shuttered windows, a warmer paper for latticed
    // ones and darker wood for arched ones. Framed windows and those with balconies ignore it.
    void window(QPointF at, QColor wall, QColor trim, bool hasFlowers) {
        const double x = at.x(), y = at.y();
        if (style_.windows == Windows::latticed) {  // paper behind bars
            painter_.setBrush(trim);
            painter_.drawRect(QRectF(x - 22, y - 4, 96, 92));
            painter_.setBrush(QColor(hasFlowers ? "#f6e3b0" : "#ddd6c4"));
            painter_.drawRect(QRectF(x - 16, y + 2, 84, 80));
            painter_.setBrush(trim);
            for (int bar = 1; bar < 7; ++bar) painter_.drawRect(QRectF(x - 17 + bar * 12, y + 2, 3, 80));
            for (const int bar : {28, 54}) painter_.drawRect(QRectF(x - 16, y + bar, 84, 3));
            return;
        }
        if (style_.windows == Windows::arched) {  // behind carved wood, which lets the wind through
            // One outline for surround and wood: `out` widens it on all sides. The wider one has
            // to be filled first, or it would hide the other.
            const auto arch = [&](double out, QColor colour) {
                QPainterPath path({x - 6 - out, y + 88 + out});
                path.lineTo(x - 6 - out, y + 22);
                path.quadTo(x - 4 - out, y - 4 - out, x + 26, y - 14 - 1.3 * out);
                path.quadTo(x + 56 + out, y - 4 - out, x + 58 + out, y + 22);
                path.lineTo(x + 58 + out, y + 88 + out);
                painter_.fillPath(path, colour);
            };
            arch(9, wall.lighter(114));
            arch(0, trim.darker(hasFlowers ? 150 : 125));
            painter_.setBrush(wall.darker(118));
            // Twenty holes in the colour of the shaded wall, 8 pixels wide and 14.5 apart.
            for (int row = 0; row < 5; ++row) {
                for (int column = 0; column < 4; ++column)
                    painter_.drawRect(QRectF(x - 1 + column * 14.5, y + 14 + row * 14.5, 8, 8));
            }
            return;
        }
        const bool isFramed = style_.windows == Windows::framed;
        painter_.setBrush(isFramed ? trim : wall.lighter(122));
        const double frame = isFramed ? 9 : 6;
        painter_.drawRect(QRectF(x - frame, y - frame, 52 + 2 * frame, 84 + 2 * frame));
        pane({x, y, 52, 84});
        painter_.setBrush(QColor("#f2ede2"));
        painter_.drawRect(QRectF(x + 24, y, 4, 84));
        painter_.drawRect(QRectF(x, y + 38, 52, 4));
        if (style_.windows == Windows::balconies) {
            painter_.setBrush(trim);
            painter_.drawRect(QRectF(x - 24, y + 50, 100, 6));
            painter_.drawRect(QRectF(x - 24, y + 86, 100, 9));
            // Eleven posts, 9.6 apart: the last begins at x + 72 and ends at x + 76, flush with
            // the rail.
            for (int post = 0; post < 11; ++post)
                painter_.drawRect(QRectF(x - 24 + post * 9.6, y + 50, 4, 40));
        }
        if (style_.windows != Windows::shuttered) return;
        // The left shutter ends at x − 7 and the right one begins at x + 60, so the frame, from x
        // − 6 to x + 58, stays free between them.
        for (const double shutter : {x - 34, x + 60}) {
            painter_.setBrush(trim);
            painter_.drawRect(QRectF(shutter, y - 2, 27, 88));
            painter_.setBrush(trim.darker(128));
            for (int slat = 0; slat < 11; ++slat)
                painter_.drawRect(QRectF(shutter + 3, y + 4 + slat * 7.4, 21, 2.2));
        }
        for (int flower = 0; flower < 16 && hasFlowers && style_.walls != Walls::bare; ++flower) {
            // Two of three are green leaves. The rest alternate: 0, 6 and 12 are pink, 3, 9 and 15
            // red.
            painter_.setBrush(QColor(flower % 3 ? "#3f7a3a" : flower % 2 ? "#e0413a" : "#ff8fae"));
            painter_.drawEllipse(
                QPointF(x + 2 + flower * 3.3, y + 86 + 5 * static_cast<double>(chanceAt(flower, number_))),
                4.4, 4.4);
        }
    }

    /// Three houses, each a room wide, with balconies over a shop.
    void narrowHouses() {
        constexpr int houses = 3;
        constexpr double wide = static_cast<double>(side) / houses;
        // The three walls cover nearly all of this ground, but the call is still needed to take
        // away the pen.
        ground(QColor("#d9d2c0"));
        for (int house = 0; house < houses; ++house) {
            // Steps of three give each cell three different pairs: number 6 takes 6, then 9 % 8 =
            // 1, then 12 % 8 = 4. The sign goes by the same index, so a house keeps its shop's
            // name wherever it appears again.
            const size_t own = (number_ + house * 3) % style_.fronts.size();
            const FrontRow& row = style_.fronts[own];
            const QColor wall(row.wall), trim(row.trim);
            const double left = house * wide, middle = left + wide / 2;
            painter_.setBrush(wall);
            painter_.drawRect(QRectF(left, 0, wide, side));
            // A strip of shadow at the left edge parts each house from its neighbour.
            painter_.setBrush(QColor(0, 0, 0, 46));
            painter_.drawRect(QRectF(left, 0, 5, side));
            painter_.setBrush(wall.lighter(116));
            for (const int y : {0, 120, 244, 366}) painter_.drawRect(QRectF(left + 5, y, wide - 5, 10));
            for (int floor = 0; floor < 3; ++floor)
                window({middle - 26, 24.0 + floor * 124}, wall, trim, false);
            painter_.setBrush(QColor(house % 2 ? "#3a4048" : "#54493c"));
            painter_.drawRect(QRectF(left + 14, 426, wide - 24, 90));
            // The letters are nearly white, so a pale trim is replaced by red to keep them
            // readable.
            painter_.setBrush(trim.lightness() > 190 ? QColor("#b23a2c") : trim);
            painter_.drawRect(QRectF(left + 8, 380, wide - 12, 40));
            writeSign({left + 8, 380, wide - 12, 40}, signs_[own], 26);
        }
    }

    void writeSign(const QRectF& at, const char* name, int pixels) {
        painter_.setPen(QColor("#fff6df"));
        const QString text = QString::fromUtf8(name);
        // Ten pixels less than the board, which leaves five free at either end.
        painter_.setFont(fittedFont(text, pixels, at.width() - 10));
        painter_.drawText(at, Qt::AlignCenter, text);
        // Gives back the state without a pen, since more shapes follow a sign.
        painter_.setPen(Qt::NoPen);
    }

    void shop(const FrontRow& row, QColor trim) {
        // For the board under pale letters: a light trim is exchanged for a much darker tone of
        // the wall.
        const QColor dark = trim.lightness() > 190 ? QColor(row.wall).darker(190) : trim;
        if (style_.walls == Walls::bare) {  // a door between two arches
            painter_.setBrush(trim.darker(120));
            // The radius is half the width, so the top is a half circle. The lower rounding lies
            // below 512 and is cut off by the clip. These fronts bear no sign.
            for (const int x : {60, 214, 368}) painter_.drawRoundedRect(QRectF(x, 400, 84, 160), 42, 42);
            return;
        }
        if (style_.walls == Walls::timber) {  // sliding doors behind a cloth, under lanterns
            painter_.setBrush(QColor("#e9dfc6"));
            painter_.drawRect(QRectF(20, 392, 472, 120));
            painter_.setBrush(trim);
            // Bars stand 16 apart, and the remainder makes some of them thick posts: those at 132,
            // 244, 356 and 484 leave 14, 8, 2 and 12; the others stay thin.
            for (int x = 20; x <= 492; x += 16) painter_.drawRect(QRectF(x, 392, x % 118 < 16 ? 8 : 3, 120));
            static const std::array cloths = {QColor("#27406b"), QColor("#8a2a26"), QColor("#3c5a44")};
            painter_.setBrush(cloths[number_ % cloths.size()]);
            // Four strips of 57 in steps of 60 leave slits of 3 pixels; the name is then written
            // across all of them.
            for (int part = 0; part < 4; ++part) painter_.drawRect(QRectF(138 + part * 60, 386, 57, 62));
            writeSign({138, 386, 240, 60}, signs_[number_], 44);
            painter_.setBrush(QColor("#c23a2a"));
            for (const int x : {66, 446}) painter_.drawRoundedRect(QRectF(x - 12, 398, 24, 34), 11, 13);
            painter_.setBrush(QColor("#2a1d16"));
            for (const int x : {66, 446}) {
                for (const int y : {395, 430}) painter_.drawRect(QRectF(x - 8, y, 16, 5));
            }
            return;
        }
        painter_.setBrush(QColor("#2b3442"));
        painter_.drawRect(QRectF(24, 410, 464, 102));
        // One gradient spans the whole shop, so the light runs on from pane to pane instead of
        // starting anew in each.
        QLinearGradient panes(0, 410, 464, side);
        panes.setStops({{0, "#56697d"}, {0.4, "#ffe6ae"}, {0.7, "#6d8196"}, {1, "#d9c08a"}});
        painter_.setBrush(panes);
        for (int pane = 0; pane < 4; ++pane) painter_.drawRect(QRectF(34 + pane * 114, 428, 102, 84));
        painter_.setBrush(dark);
        painter_.drawRect(QRectF(16, 384, 480, 38));
        // Town houses alone get here, so `number_` runs from 0 to 7 and the signs need a name for
        // each of these.
        writeSign({16, 384, 480, 38}, signs_[number_], 26);
    }

    QPainter& painter_;
    int number_;
    const Style& style_;
    const ShopSigns& signs_;
};

}  // namespace

QImage paintHouses(WorldRegion region, const QString& country) {
    const Style& style = styleOf(region);
    const std::array<FrontRow, 8>& fronts = style.fronts;
    const ShopSigns& signs = shopSigns(country);
    constexpr int inRow = 4;
    QImage image(inRow * side, inRow * side, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    for (int number = 0; number < inRow * inRow; ++number) {
        painter.save();
        painter.translate(number % inRow * side, number / inRow * side);
        // Keeps arches, bands and stains that reach past 512 out of the neighbouring cells. The
        // clip moves with the painter, and `restore` lifts it before the next cell.
        painter.setClipRect(0, 0, side, side);
        FrontPainter front(painter, number, style, signs);
        if (number < std::ssize(fronts)) {
            front.house(fronts[number]);
        } else if (const size_t other = number - fronts.size(); other < works.size()) {
            front.hall(QColor(works[other]));
        } else {
            // `other` runs from 4 to 7 here, so the cottages take the pairs 0, 2, 4 and 6.
            front.cottage(fronts[(other - works.size()) * 2]);
        }
        painter.restore();
    }
    return image;
}
