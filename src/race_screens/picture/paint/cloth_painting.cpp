/*
 * Paints the adverts, flags and banners of the roadside, each set into one image with a fixed
 * layout. Adverts stand four to a row and flags eight to a row, so a picture's place follows from
 * its number alone; a banner keeps its beam, its two columns and a plain ground in separate parts
 * of a square. The three painters share no state. The flags go through a search that turns a
 * country's letters into the number their picture is asked for by.
 */
#include "country_codes.h"
#include "paintings.h"
#include "pictures.h"
#include "road_line.h"

#include <QPainter>

namespace {

// Tries the numbers from 1 upwards and returns the first whose code equals `iso`; −1 if none below
// 300 does.
int countryOf(const QString& iso) {
    constexpr int countries = 300;  // more than there are
    for (int country = 1; country < countries; ++country) {
        if (isoCode(country) == iso) return country;
    }
    return -1;
}

}  // namespace

QImage paintFences() {
    constexpr int cloths = 64, inRow = 4, firstSponsor = 26, sponsors = 40;
    constexpr QSize size(256, 64);
    QImage image(inRow * size.width(), cloths / inRow * size.height(), QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    for (int cloth = 0; cloth < cloths; ++cloth) {
        const QRect at(QPoint(cloth % inRow * size.width(), cloth / inRow * size.height()), size);
        // The step of 7 shares no factor with 40, so forty cloths in a row ask for forty different
        // logos: cloth 0 takes 26, cloth 1 takes 33, cloth 6 takes 28, and cloth 40 begins again
        // at 26.
        const QImage logo =
            Pictures::sponsorLogo(QString::number(firstSponsor + cloth * 7 % sponsors), size * 2);
        if (logo.isNull()) continue;
        // The plate's own colour fills the cloth beside it.
        painter.fillRect(at, logo.pixelColor(logo.width() / 2, logo.height() / 16));
        // A logo narrower than 4 : 1 is bounded by the cloth's height: one of 2 : 1 becomes 128 ×
        // 64 and stands in the middle.
        const QSize fitted = logo.size().scaled(size, Qt::KeepAspectRatio);
        painter.drawImage(QRect(at.center() - QPoint(fitted.width() / 2, fitted.height() / 2), fitted), logo);
    }
    return image;
}

QImage paintFlags() {
    constexpr int size = 128, inRow = 8;  // pixels
    // The order here is the order in the image. The count has to stay a multiple of eight: 32
    // flags fill four rows, but a 33rd would add 16 pixels of height where its row needs 128.
    const QStringList countries = {"fr", "it", "be", "es", "nl", "co", "dk", "no", "gb", "de", "si",
                                   "pt", "ch", "ie", "pl", "se", "au", "us", "cz", "at", "ec", "ca",
                                   "er", "za", "kz", "hr", "lu", "gr", "jp", "mx", "fi", "sk"};
    QImage image(size * inRow, size * static_cast<int>(countries.size()) / inRow, QImage::Format_RGB32);
    image.fill(Qt::white);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    for (int number = 0; number < countries.size(); ++number) {
        const QRect at(number % inRow * size, number / inRow * size, size, size);
        const QImage flag =
            Pictures::flag(QString::number(countryOf(countries[number])), {size * 2, size * 2});
        // A tenth of the height is cut from all four sides, which leaves the corners out: 25
        // pixels each for a flag 256 high.
        const int rounded = flag.height() / 10;  // its corners
        painter.drawImage(at, flag, flag.rect().adjusted(rounded, rounded, -rounded, -rounded));
    }
    return image;
}

QImage paintBanner(const RoadBanner& banner) {
    struct Colours {
        const char *ground, *ink;
    };
    const Colours colours = banner.kind == RoadBanner::start           ? Colours{"#1f5fb4", "#ffffff"}
                            : banner.kind == RoadBanner::finish        ? Colours{"#ffd105", "#0d1320"}
                            : banner.kind == RoadBanner::lastKilometre ? Colours{"#e0202c", "#ffffff"}
                            : banner.kind == RoadBanner::summit        ? Colours{"#f4f4f0", "#d81e3a"}
                            : banner.kind == RoadBanner::sprint        ? Colours{"#1d8f4e", "#ffffff"}
                                                                       : Colours{"#e0202c", "#ffffff"};
    const QColor ground(colours.ground), dark("#111a2b");
    QImage image(512, 512, QImage::Format_RGB32);
    image.fill(ground);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    // From here on places are given on a board of 1024 × 1024, two units to a pixel.
    painter.scale(0.5, 0.5);
    painter.setPen(Qt::NoPen);
    painter.setBrush(dark);
    // The dark corners reach inwards to 190 and 834, just where the box of the text begins and
    // ends.
    if (banner.kind != RoadBanner::distance) {
        painter.drawPolygon(QPolygonF({{0, 0}, {190, 0}, {150, 122}, {0, 122}}));
        painter.drawPolygon(QPolygonF({{874, 0}, {1024, 0}, {1024, 122}, {834, 122}}));
    }
    // The beam is shown 8 : 1, so its letters are painted a little squeezed.
    const QString text = banner.text.toUpper();
    painter.setPen(QColor(colours.ink));
    painter.setFont(fittedFont(text, 84, 600, true));
    painter.drawText(QRectF(190, 0, 644, 122), Qt::AlignCenter, text);
    for (const int column : {0, 1}) {  // 1.1 × 5.2 units
        painter.save();
        painter.translate(column * 128, 512);
        painter.fillRect(-8, 0, 124, 512, dark);
        painter.fillRect(-8, 0, 124, 26, ground);
        // The middle of the post's width, as −8 + 124 / 2 = 54. Turned about this point, the word
        // reads upwards.
        painter.translate(54, 226);  // over the barriers
        painter.rotate(-90);
        painter.setPen(QColor("#ffd105"));
        painter.setFont(signFont(72, QFont::Black, true, 4));
        painter.drawText(QRectF(-300, -60, 600, 120), Qt::AlignCenter, "DOSSARD");
        painter.restore();
    }
    painter.fillRect(512, 512, 512, 512, ground.darker(115));
    return image;
}
