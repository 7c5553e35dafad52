#include "assets.h"
#include "face_pictures.h"
#include "pictures.h"

#include <gtest/gtest.h>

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

/// Texts from older games and from outside may be short, or hold anything.
TEST(Portraits, DamagedTextsStillGiveAFace) {
    for (const QString& digits : QStringList{"", "1", "12461", "999999999999999999999999999", "abc 12"}) {
        for (const int sex : {0, 1}) {
            const QImage face = draw({.digits = digits, .sex = sex});
            EXPECT_EQ(face.size(), QSize(96, 96)) << digits.toStdString();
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
