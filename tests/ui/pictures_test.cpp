#include "pictures.h"
#include "assets.h"
#include "log.h"

#include <gtest/gtest.h>

namespace {

/// The part of the picture that is painted, from 0 to 1.
double inkOf(const QImage& image) {
    double ink = 0;
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) ink += qAlpha(image.pixel(x, y)) / 255.0;
    }
    return image.isNull() ? 0 : ink / image.width() / image.height();
}

struct PathRow {
    const char* folder;
    int from;
    int to;
};

TEST(Pictures, StandBehindEveryPathInUse) {
    const PathRow paths[] = {
        {"UI/Flags/", -1, 195}, {"UI/Specs/", 1, 9}, {"UI/RaceTypes/", 0, 4},
        {"UI/Roles/", 1, 5},    {"UI/Bonus/", 1, 7},
    };
    Pictures::define();
    const LogCapture log;
    for (const PathRow& row : paths) {
        for (int number = row.from; number <= row.to; ++number) {
            const QString path = row.folder + QString::number(number);
            EXPECT_GT(inkOf(Assets::picture(path, {24, 24})), 0.15) << qPrintable(path);
            EXPECT_GT(inkOf(Assets::picture(path, {200, 200})), 0.15) << qPrintable(path);
        }
    }
    EXPECT_TRUE(log.lines().isEmpty()) << qPrintable(log.lines().join('\n'));
}

TEST(Pictures, GiveEveryCountryAFlagOfItsOwn) {
    Pictures::define();
    const QImage pennant = Assets::picture("UI/Flags/NoFlag", {40, 30});
    QList<QImage> flags;
    for (int country = 1; country <= 195; ++country) {
        const QImage flag = Assets::picture("UI/flags/" + QString::number(country), {40, 30});
        EXPECT_NE(flag, pennant) << country;
        flags.append(flag);
    }
    for (int i = 0; i < flags.size(); ++i) EXPECT_EQ(flags.indexOf(flags[i]), i) << i + 1;
}

TEST(Pictures, TakeTheColourOfTheirPath) {
    Pictures::define();
    const QImage icon = Assets::picture("UI/Specs/5/FFD105", {48, 48});
    EXPECT_EQ(icon.pixelColor(24, 24), QColor("#ffd105"));
}

}  // namespace
