#include "assets.h"
#include "face_pictures.h"
#include "pictures.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>
#include <set>

namespace {

QImage draw(const FaceLook& look, int side = 96) {
    Pictures::define();
    const QString prefix = "image://assets/";
    return Assets::picture(faceAddress(look).mid(prefix.size()), {side, side});
}

TEST(Portraits, AFaceTextAlwaysGivesTheSameFace) {
    const FaceLook look{.digits = "124615396574224445564218846", .kit = {3, "#e4032e", "#ffffff"}};
    EXPECT_EQ(draw(look), draw(look));
    FaceLook other = look;
    other.digits[3] = '7';
    EXPECT_NE(draw(look), draw(other));
}

/// A change stays where it was made.
TEST(Portraits, WhoGetsABeardKeepsTheRestOfHisFace) {
    const auto drawWith = [](const QString& beard) {
        return draw({.digits = "1246" + beard + "5396574224445564218846", .age = 30});
    };
    const QRect eyesAndHair(0, 0, 96, 38);
    const QImage before = drawWith("0");
    for (const char* beard : {"1", "2", "3", "4", "5"}) {
        EXPECT_EQ(drawWith(beard).copy(eyesAndHair), before.copy(eyesAndHair)) << beard;
        EXPECT_NE(drawWith(beard), before) << beard;
    }
}

/// How many points of two pictures one sees differ, and how many of them lie within a part of it.
std::pair<int, int> seenChanges(const QImage& one, const QImage& other, const QRect& part) {
    constexpr int visible = 40;  // of 765
    int all = 0, within = 0;
    for (int y = 0; y < one.height(); ++y) {
        for (int x = 0; x < one.width(); ++x) {
            const QRgb a = one.pixel(x, y), b = other.pixel(x, y);
            const int step =
                std::abs(qRed(a) - qRed(b)) + std::abs(qGreen(a) - qGreen(b)) + std::abs(qBlue(a) - qBlue(b));
            if (step < visible) continue;
            ++all;
            within += part.contains(x, y);
        }
    }
    return {all, within};
}

/// Each shape's lowest digit beside its highest, in pictures as large as those to choose from.
TEST(Portraits, EachShapeChangesWhatItSaysAndNothingElse) {
    const QRect head(24, 0, 124, 156), jaw(40, 60, 100, 96), cheeks(36, 56, 104, 76), ears(22, 52, 124, 64),
        nose(64, 60, 60, 60), mouth(54, 92, 72, 40), eyes(50, 54, 82, 36);
    const struct {
        const char* what;
        int digit;
        QRect part;
    } shapes[] = {{"head width", 5, head},    {"lower jaw", 6, jaw},     {"chin height", 7, jaw},
                  {"chin size", 8, jaw},      {"chin profile", 9, jaw},  {"cheek height", 10, cheeks},
                  {"cheek size", 11, cheeks}, {"ear height", 12, ears},  {"ear angle", 13, ears},
                  {"ear size", 14, ears},     {"nose curve", 15, nose},  {"nose flatness", 16, nose},
                  {"nose angle", 17, nose},   {"nose height", 18, nose}, {"nose profile", 19, nose},
                  {"nose size", 20, nose},    {"nose width", 21, nose},  {"mouth size", 22, mouth},
                  {"jaw height", 23, jaw},    {"jaw size", 24, jaw},     {"eye angle", 25, eyes}};
    constexpr int side = 180;
    constexpr int clearly = side * side / 400;  // an eyebrow has twice as many points
    for (const char* origin :
         {"1000055555555555555555556", "2000055555555555555555556", "3000055555555555555555556",
          "4000055555555555555555556", "5000055555555555555555556"}) {
        for (const auto& shape : shapes) {
            const auto drawWith = [&](const char* digit) {
                return draw({.digits = QString(origin).leftJustified(27, '6').replace(shape.digit, 1, digit)},
                            side);
            };
            const auto [all, within] = seenChanges(drawWith("0"), drawWith("9"), shape.part);
            EXPECT_GE(within, clearly) << shape.what << ", origin " << origin[0];
            EXPECT_EQ(all, within) << shape.what << ", origin " << origin[0];
        }
    }
}

/// Texts from older games and from outside may be short, or hold anything.
TEST(Portraits, DamagedTextsStillGiveAFace) {
    for (const QString& digits : QStringList{"", "1", "12461", "999999999999999999999999999", "abc 12"}) {
        for (const int sex : {0, 1}) {
            const QImage face = draw({.digits = digits, .sex = sex});
            EXPECT_EQ(face.size(), QSize(96, 96)) << digits.toStdString();
        }
    }
}

QString randomFace(std::mt19937& random) {
    const auto digit = [&](int from, int to) { return QString::number(from + random() % (to - from + 1)); };
    QString digits = digit(1, 5) + digit(0, 2) + digit(0, 4) + digit(0, 9) + digit(0, 5);
    while (digits.size() < 27) digits += digit(2, 7);
    return digits;
}

/// How much two faces differ at a glance, from 0 to 255.
double glanceDifference(const QImage& one, const QImage& other) {
    double sum = 0;
    for (qsizetype i = 0; i < one.sizeInBytes(); ++i) {
        const double step = one.constBits()[i] - other.constBits()[i];
        sum += step * step;
    }
    return std::sqrt(sum / static_cast<double>(one.sizeInBytes()));
}

/// In the kits of one team; a team has 30 riders and another 30 in its reach.
TEST(Portraits, SixtyRidersAreSixtyPeople) {
    constexpr double atAGlance = 6;
    for (const int sex : {0, 1}) {
        std::mt19937 random(7);
        std::vector<QImage> faces;
        for (int i = 0; i < 60; ++i) {
            const QImage whole = draw({.digits = randomFace(random), .sex = sex, .age = 22 + i % 14});
            const QImage face = whole.copy(14, 2, 68, 76).scaled(24, 26, {}, Qt::SmoothTransformation);
            for (const QImage& other : faces) EXPECT_GT(glanceDifference(face, other), atAGlance) << i;
            faces.push_back(face);
        }
    }
}

TEST(Portraits, EveryHairAndBeardIsDrawn) {
    for (const int sex : {0, 1}) {
        std::set<QByteArray> faces;
        for (int hair = 0; hair < 10; ++hair) {
            const QString digits = QString("102%1%2").arg(hair).arg(hair % 6) + QString(22, '5');
            const QImage face = draw({.digits = digits, .sex = sex, .age = 30});
            faces.insert(QByteArray(reinterpret_cast<const char*>(face.constBits()), face.sizeInBytes()));
        }
        EXPECT_EQ(faces.size(), 10U);
    }
}

}  // namespace
