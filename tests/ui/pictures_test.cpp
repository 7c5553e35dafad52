#include "pictures.h"
#include "assets.h"
#include "failure.h"
#include "kit_color.h"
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
        {"UI/Flags/", -1, 195},       {"UI/Specs/", 1, 9}, {"UI/RaceTypes/", 0, 4},
        {"UI/Roles/", 1, 5},          {"UI/Bonus/", 1, 7}, {"UI/Sponsors/H/pb_", 0, 89},
        {"UI/Sponsors/M/pb_", 1, 25},
    };
    Pictures::define();
    const LogCapture log;
    for (const PathRow& row : paths) {
        for (int number = row.from; number <= row.to; ++number) {
            const QString path = row.folder + QString::number(number);
            EXPECT_GT(inkOf(Assets::picture(path, {24, 24})), 0.08) << qPrintable(path);
            EXPECT_GT(inkOf(Assets::picture(path, {200, 200})), 0.08) << qPrintable(path);
        }
    }
    EXPECT_TRUE(log.lines().isEmpty()) << qPrintable(log.lines().join('\n'));
}

/// How much two pictures of one size differ, from 0 to 1.
double difference(const QImage& a, const QImage& b) {
    double sum = 0;
    for (int y = 0; y < a.height(); ++y) {
        for (int x = 0; x < a.width(); ++x) {
            const QColor one = a.pixelColor(x, y);
            const QColor other = b.pixelColor(x, y);
            sum += std::abs(one.redF() - other.redF()) + std::abs(one.greenF() - other.greenF()) +
                   std::abs(one.blueF() - other.blueF());
        }
    }
    return sum / 3 / a.width() / a.height();
}

TEST(Pictures, ShowTheCountryAroundCamps) {
    Pictures::define();
    for (const char* name : {"Stages/stage-mediamontana", "Stages/stage-altamontana", "Stages/stage-Llano",
                             "Stages/stage-llano", "Stages/stage-crono", "Stages/camp-1", "Stages/camp-10",
                             "Stages/pb_0", "Stages/maleta-bg", "ImagenesDeFondo/ciclista-bg"}) {
        EXPECT_EQ(Assets::picture(QString("UI/") + name, {160, 90}).size(), QSize(160, 90)) << name;
    }
}

TEST(KitColor, ReadsWhatItWrites) {
    EXPECT_EQ(KitColor::ColorToHexidecimal(KitColor::Parse("0A2b6F")), "0A2B6F");
    EXPECT_EQ(KitColor::Parse("#ff0000"), QColor(Qt::red));
    EXPECT_EQ(KitColor::Parse("0xFF0000"), QColor(Qt::red));
    const LogCapture log;
    EXPECT_EQ(KitColor::Parse("FF0000FF"), QColor(Qt::red));
    EXPECT_EQ(log.lines(), QStringList("Error, color invalido:  FF0000FF"));
    EXPECT_THROW(KitColor::Parse("F00"), Failure);
    EXPECT_THROW(KitColor::Parse("GG0000"), Failure);
}

TEST(Pictures, JerseysCanBeToldApartInABunch) {
    Pictures::define();
    QList<QImage> jerseys;
    for (int pattern = 0; pattern < 10; ++pattern) {
        jerseys.append(Assets::picture(QString("Kit/%1/0b2a6f/ffd105").arg(pattern), {24, 24}));
        for (int other = 0; other < pattern; ++other) {
            EXPECT_GT(difference(jerseys[pattern], jerseys[other]), 0.04) << pattern << " and " << other;
        }
    }
}

TEST(Pictures, OutfitsShowTheShortsOfTheClub) {
    Pictures::define();
    const QImage kit = Assets::picture("Kit/1/ff0000/ffffff/2/0000ff/00ff00", {200, 276});
    const auto hue = [&](double x, double y) {  // in units of a kit 100 wide
        return kit.pixelColor(qRound(x * kit.width() / 100), qRound(y * kit.width() / 100)).hsvHue();
    };
    EXPECT_EQ(hue(45, 60), 0) << "the jersey's first colour";
    EXPECT_EQ(hue(43, 115), 240) << "the shorts' first colour";
    EXPECT_EQ(hue(31, 115), 120) << "the shorts' second colour, at the sides";
    EXPECT_EQ(hue(69, 115), 120);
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
