/*
 * Checks how a picture's name finds the painter defined for its prefix, how drawn pictures are
 * kept and how failures are logged. The painters stay defined beyond a test, so later definitions
 * replace those under the same prefix.
 */
#include "assets.h"
#include "log.h"

#include <gtest/gtest.h>

namespace {

// The side tells which painter answered, or which size was asked for.
QImage square(int side) {
    QImage image(side, side, QImage::Format_RGB32);
    image.fill(Qt::red);
    return image;
}

TEST(Assets, AreFoundWhateverTheLetterCaseByTheLongestPrefix) {
    Assets::define("Test/", [](const QString&, QSize) { return square(1); });
    // The painter gets the rest of the name in small letters: "test/inner/A" arrives as "a" and
    // gives 2.
    Assets::define("Test/Inner/", [](const QString& name, QSize) { return square(name == "a" ? 2 : 3); });
    EXPECT_EQ(Assets::picture("TEST/x", {8, 8}).width(), 1);
    EXPECT_EQ(Assets::picture("test/inner/A", {8, 8}).width(), 2);
}

TEST(Assets, AreDrawnOnceForEachSize) {
    int drawn = 0;
    Assets::define("Test/", [&](const QString&, QSize size) { return ++drawn, square(size.width()); });
    Assets::picture("Test/x", {8, 8});
    Assets::picture("test/X", {8, 8});
    EXPECT_EQ(drawn, 1);
    EXPECT_EQ(Assets::picture("Test/x", {16, 16}).width(), 16);
    // The painter holds a reference to `drawn`, so it must be replaced before that variable is
    // gone.
    Assets::define("Test/", {});
}

TEST(Assets, NameEachMissingPictureOnceInTheLog) {
    // One name makes the painter throw, all others give an empty picture. Both must reach the
    // caller as a null picture, not as an exception.
    Assets::define("Test/", [](const QString& name, QSize) {
        if (name == "broken") throw std::runtime_error("no paint");
        return QImage();
    });
    const LogCapture log;
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(Assets::picture("Test/none", {8, 8}).isNull());
    EXPECT_EQ(log.errors().count("There is no picture Test/none"), 1);
    EXPECT_EQ(log.errors().size(), 1);
    EXPECT_TRUE(Assets::picture("Test/broken", {8, 8}).isNull());
    EXPECT_TRUE(log.contains("no paint"));
}

}  // namespace
