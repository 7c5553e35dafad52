/*
 * Draws a sponsor's logo from nothing but its code and its name in the tables. sponsorLogo()
 * limits the width, sends code 0 to freePlace(), and otherwise picks plate, mark and letters by
 * remainders of the code. It then divides the plate into a box for the mark and one for the name.
 * The name passes through linesOf(), lettering() and placed(), which work with outlines, so it is
 * scaled before it is painted and stays sharp.
 */
#include "pictures.h"
#include "table_file.h"

#include <QFont>
#include <QHash>
#include <QPainterPath>

#include <array>
#include <iterator>

namespace {

/// A logo is a plate with a mark and the name. Plate, mark and letters are chosen by the sponsor's code, each
/// from a list of another length, so that neighbours never look alike.
struct Plate {
    const char* ground;
    const char* letters;
    const char* mark;
};

constexpr Plate plates[] = {
    {"#12316b", "#ffffff", "#ffc531"}, {"#ffffff", "#1c1f26", "#e5322d"}, {"#e5322d", "#ffffff", "#ffffff"},
    {"#0f7a55", "#ffffff", "#c8f169"}, {"#ffc531", "#1c1f26", "#1c1f26"}, {"#ffffff", "#12316b", "#18a0d8"},
    {"#1c1f26", "#ffffff", "#ff7a2f"}, {"#18a0d8", "#ffffff", "#ffffff"}, {"#ffffff", "#0f7a55", "#0f7a55"},
    {"#5b2a86", "#ffffff", "#ff9ecb"}, {"#f4e9d8", "#7a2331", "#c8813a"}, {"#ff7a2f", "#ffffff", "#5b1d00"},
    {"#7a2331", "#f4e9d8", "#e8b45c"},
};

constexpr const char* marks[] = {"leaf",   "chevrons", "rings", "sunrise", "hexagon",  "waves",
                                 "shield", "petals",   "star",  "bars",    "crescent", "drop",
                                 "arrow",  "knot",     "steps", "pinwheel"};

struct Letters {
    const char* family;
    QFont::Weight weight;
    bool italic;
    bool capitals;
    double spacing;  // percent
};

constexpr Letters faces[] = {
    {"Inter Display", QFont::Black, false, true, 100},  {"Inter Display", QFont::Bold, false, false, 97},
    {"Noto Serif", QFont::Bold, false, false, 98},      {"Inter Display", QFont::ExtraBold, true, true, 100},
    {"Inter Display", QFont::Medium, false, true, 112},
};

const QHash<int, QString>& names() {
    // The tables are read once, on the first call, and kept for the life of the program.
    static const QHash<int, QString> all = [] {
        QHash<int, QString> read;
        for (const char* file : {":/world-data/sponsors.tsv", ":/world-data/material_sponsors.tsv"}) {
            const TableFile table(file);
            // A code that occurs in both files keeps the name from the second one.
            for (const TableFile::Row& row : table.rows()) read[row.integer("Code")] = row.text("Name");
        }
        return read;
    }();
    return all;
}

/// One line, or the two lines that differ least in length.
QStringList linesOf(const QString& name) {
    const QStringList words = name.split(' ');
    qsizetype best = 0;
    // One more than the whole name, so that the first possible cut is accepted.
    qsizetype shortest = name.size() + 1;
    for (qsizetype cut = 1; cut < words.size(); ++cut) {
        const qsizetype first = words.mid(0, cut).join(' ').size();
        // The second line is what remains without the space at the cut. "Red Blue Green" has 14
        // characters: the first cut gives 3 and 10, the second 8 and 5, so the second wins with 8.
        // On a tie the earlier cut stays.
        const qsizetype longer = std::max(first, name.size() - first - 1);
        if (longer < shortest) std::tie(best, shortest) = std::pair(cut, longer);
    }
    // No cut was tried, because the name is a single word.
    if (best == 0) return {name};
    return {words.mid(0, best).join(' '), words.mid(best).join(' ')};
}

/// The name as a block: both lines are equally wide.
QPainterPath lettering(const QString& name, const Letters& face) {
    constexpr double widest = 400;
    constexpr double highest = 62;  // of the letters of a line, so that a short one does not shout
    constexpr double gap = 20;
    QFont font(face.family, 72, face.weight, face.italic);
    font.setLetterSpacing(QFont::PercentageSpacing, face.spacing);
    QPainterPath block;
    double y = 0;
    for (const QString& line : linesOf(name)) {
        QPainterPath text;
        text.addText(0, 0, font, face.capitals ? line.toUpper() : line);
        const QRectF box = text.boundingRect();
        // The tighter limit decides. An outline of 100 by 50 could grow 4 times in width but only
        // 1.24 times in height, so it becomes 124 by 62 and starts at x = 138, in the middle of
        // the 400.
        const double scale = std::min(widest / box.width(), highest / box.height());
        const double x = (widest - box.width() * scale) / 2;
        // Text is laid out on its baseline, so its outline reaches above 0; taking off the box's
        // left and top puts the line's corner exactly at x and y.
        block.addPath(
            QTransform(scale, 0, 0, scale, x - box.left() * scale, y - box.top() * scale).map(text));
        y += box.height() * scale + gap;
    }
    return block;
}

/// Puts a path into the middle of a box, as large as it fits.
QPainterPath placed(const QPainterPath& path, const QRectF& box) {
    const QRectF from = path.boundingRect();
    const double scale = std::min(box.width() / from.width(), box.height() / from.height());
    // Scaling about the origin also moves the path's centre to centre * scale; the rest of the way
    // to the box's centre is made up here.
    const QPointF move = box.center() - from.center() * scale;
    return QTransform(scale, 0, 0, scale, move.x(), move.y()).map(path);
}

QImage freePlace(QSize size) {
    QImage image = Pictures::canvas(size);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    const double side = std::min(size.width(), size.height());
    const double line = std::max(side / 32, 1.0);
    QPen pen(QColor("#6b7892"), line);
    const QPointF middle = QRectF(image.rect()).center();
    painter.setPen(pen);
    painter.drawLine(middle - QPointF(side / 7, 0), middle + QPointF(side / 7, 0));
    painter.drawLine(middle - QPointF(0, side / 7), middle + QPointF(0, side / 7));
    // Qt counts dashes in pen widths: with a line of 2 pixels they are 8 long and 6 apart. Set
    // only now, so that the plus above stays solid.
    pen.setDashPattern({4, 3});
    painter.setPen(pen);
    painter.drawRoundedRect(QRectF(image.rect()).adjusted(line, line, -line, -line), side / 8, side / 8);
    return image;
}

}  // namespace

QImage Pictures::sponsorLogo(const QString& number, QSize size) {
    constexpr double widestPlate = 2.4;     // times its height
    constexpr double leastForLetters = 44;  // pixels of width; a smaller logo is its mark alone
    const int code = number.toInt();
    // A place of 300 by 100 gets a plate of 240 by 100; narrower ones keep their size.
    if (size.width() > size.height() * widestPlate) size.setWidth(qRound(size.height() * widestPlate));
    // toInt() gives 0 for text that is no number, so such a name ends here as well.
    if (code == 0) return freePlace(size);
    if (!names().contains(code)) return {};

    // The lists have 13, 16 and 5 entries, without a common factor, so a combination returns only
    // after 1040 codes. Code 26 takes plate 0, mark 10 and letters 1. Adding or removing an entry
    // changes the look of existing sponsors.
    const Plate& plate = plates[code % std::size(plates)];
    QImage image = canvas(size);
    image.fill(QColor(plate.ground));
    const QRectF area(image.rect());
    const double margin = area.height() * 0.14;
    const QRectF inside = area.adjusted(margin, margin, -margin, -margin);
    QRectF markBox = inside;
    QRectF nameBox;
    if (area.width() >= leastForLetters) {
        // Wide plates have the mark to the left of the name, others above it. At 240 by 100 the
        // margin is 14, the mark's box about 52 wide and the name's about 149.
        if (area.width() >= area.height() * 1.5) {
            markBox.setWidth(inside.height() * 0.72);
            nameBox = inside.adjusted(markBox.width() + margin * 0.8, 0, 0, 0);
        } else {
            markBox.setHeight(inside.height() * 0.5);
            nameBox = inside.adjusted(0, markBox.height() + margin * 0.7, 0, 0);
        }
    }
    const QString file = QString(":/pictures/marks/%1.svg").arg(marks[code % std::size(marks)]);
    const QImage mark = symbol(file, plate.mark, markBox.size().toSize());
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    // symbol() returns a square that may be smaller than its box, so it is centred, on whole
    // pixels to avoid resampling.
    painter.drawImage((markBox.center() - QRectF(mark.rect()).center()).toPoint(), mark);
    if (!nameBox.isEmpty()) {
        const QPainterPath letters = lettering(names()[code], faces[code % std::size(faces)]);
        painter.fillPath(placed(letters, nameBox), QColor(plate.letters));
    }
    // roundOff() needs the image free for its own painter.
    painter.end();
    roundOff(image, area.height() * 0.12);
    return image;
}
