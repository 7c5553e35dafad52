/*
 * Lists the pictures as named jobs, looks finished pictures up by name, and chooses fonts and ink
 * for lettering. `jobs` only packs up the calls; nothing is painted until a job's `paint` runs.
 * The names given there are the ones under which `at` can find the results later.
 */
#include "paintings.h"

#include "country_codes.h"
#include "road_line.h"

#include <QFont>
#include <QFontMetricsF>

std::vector<Paintings::Job> Paintings::jobs(const PictureLook& look, const std::vector<RoadBanner>& banners,
                                            WorldRegion region) {
    std::vector<Job> jobs = {
        {"alps", [region] { return paintAlps(region); }},  // the longest ones first
        {"hills", paintHills},
        {"grain", paintGrain},
        {"leaves", paintLeaves},
        {"writing", [&look] { return paintWriting(look.heroes); }},
        {"houses", [region, &look] { return paintHouses(region, isoCode(look.country)); }},
        {"kits", [&look] { return paintKits(look.kits); }},
        {"fences", paintFences},
        {"flags", paintFlags}};
    // Each job copies the number, because the loop's variable is gone by the time it runs.
    for (size_t number = 0; number < banners.size(); ++number) {
        jobs.push_back(
            {QString("banner/%1").arg(number), [&banners, number] { return paintBanner(banners[number]); }});
    }
    return jobs;
}

QImage Paintings::at(const QString& name) const {
    const auto found = pictures_.find(name);
    // An unknown name gives a null image, not an error.
    return found == pictures_.end() ? QImage() : found->second;
}

QFont signFont(int pixels, int weight, bool italic, double spacing) {
    QFont font("Inter");
    font.setPixelSize(pixels);
    font.setWeight(static_cast<QFont::Weight>(weight));
    font.setItalic(italic);
    font.setLetterSpacing(QFont::AbsoluteSpacing, spacing);
    return font;
}

QFont fittedFont(const QString& text, int pixels, double width, bool italic) {
    QFont font = signFont(pixels, QFont::Black, italic);
    const double needed = QFontMetricsF(font).horizontalAdvance(text);
    // Breadth grows about evenly with size, so one measurement is enough: 26 pixels with 184
    // needed and 92 allowed give 13. It doesn't shrink below 8.
    if (needed > width) font.setPixelSize(std::max(8, static_cast<int>(pixels * width / needed)));
    return font;
}

// FFD105 has grey 192 and gets dark ink, FF0018 has 91 and gets white.
QColor inkOn(QColor ground) { return qGray(ground.rgb()) > 140 ? QColor("#10141e") : QColor("#ffffff"); }
