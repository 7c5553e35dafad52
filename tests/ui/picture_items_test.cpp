#include "assets.h"
#include "framed_faces.h"
#include "game_window.h"
#include "localization_manager.h"
#include "log.h"
#include "patience.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QThreadPool>

#include <gtest/gtest.h>

namespace {

class PictureItems : public testing::Test {
protected:
    PictureItems() { engine.create<LocalizationManager>(); }  // pictures say what they show

    std::unique_ptr<QQuickItem> make(const QByteArray& item) {
        QQmlComponent component(window.engine());
        component.setData("import QtQuick\nimport Dossard\n" + item, QUrl("qrc:/Dossard/"));
        std::unique_ptr<QQuickItem> made(qobject_cast<QQuickItem*>(component.create()));
        EXPECT_TRUE(made) << qPrintable(component.errorString());
        return made;
    }

    Engine engine;
    GameWindow window{engine};
};

TEST_F(PictureItems, AreDrawnAsFineAsTheScreen) {
    window.show();
    window.resize(1280, 720);
    QCoreApplication::processEvents();
    const auto flag = make("Flag { country: 64; width: 24 }");
    EXPECT_EQ(flag->property("sourceSize").toSize(), QSize(24, 18));
    window.resize(2560, 1440);
    QCoreApplication::processEvents();
    EXPECT_EQ(flag->property("sourceSize").toSize(), QSize(48, 36));
}

TEST_F(PictureItems, FindTheirPictures) {
    const char* items[] = {
        "Flag { country: 12 }",
        "Jersey { pattern: 3; color1: 'E4032E'; color2: 'FFFFFF' }",
        "Jersey { pattern: 3; color1: '#e4032e'; color2: Theme.text; shorts: 2 }",
        "SpecialityIcon { speciality: 4 }",
        "StageTypeIcon { type: 5 }",
        "SponsorLogo { code: 26 }",
    };
    const LogCapture log;
    for (const char* item : items) {
        const auto made = make(item);
        ASSERT_TRUE(eventually([&] { return made->property("progress").toDouble() == 1; })) << item;
        EXPECT_GT(made->implicitWidth(), 10) << item;
    }
    EXPECT_TRUE(log.errors().isEmpty()) << qPrintable(log.errors().join('\n'));
}

TEST_F(PictureItems, AnIconThatIsChosenTakesItsNewColourAtOnce) {
    const auto icon = make("StageTypeIcon { type: 5; color: '#adb8cc' }");
    ASSERT_TRUE(eventually([&] { return icon->property("progress").toDouble() == 1; }));
    icon->setProperty("color", "#f2f5fa");
    EXPECT_EQ(icon->property("progress").toDouble(), 1);
}

QImage framedFace(const QString& path, QSize frame) {
    const std::unique_ptr<QQuickImageResponse> face(FramedFaces().requestImageResponse(path, frame));
    QCoreApplication::sendPostedEvents(face.get());  // which starts it
    QThreadPool::globalInstance()->waitForDone();
    const std::unique_ptr<QQuickTextureFactory> texture(face->textureFactory());
    return texture->image();
}

TEST_F(PictureItems, AFaceIsCutToItsFrame) {
    window.show();
    const auto portrait =
        make("Portrait { width: 40; height: 20; from: 0.5; source: 'image://assets/UI/ColorChart' }");
    const auto picture = [&] {
        for (QQuickItem* child : portrait->childItems())
            if (child->inherits("QQuickImage")) return child;
        return static_cast<QQuickItem*>(nullptr);
    }();
    ASSERT_TRUE(picture);
    ASSERT_TRUE(eventually([&] { return picture->property("progress").toDouble() == 1; }));
    const QString path = picture->property("source").toUrl().path().mid(1);
    const QImage framed = framedFace(path, {40, 20});
    const QImage whole = Assets::picture("UI/ColorChart", {40, 40});
    EXPECT_EQ(framed.size(), QSize(40, 20));
    EXPECT_EQ(qAlpha(framed.pixel(0, 0)), 0);
    EXPECT_EQ(framed.pixel(20, 10), whole.pixel(20, 30));
}

TEST_F(PictureItems, AFaceThatHasToBeSeenWholeStandsBetweenMoreOfItsGround) {
    const QString path = "0/0-1000/" + QUrl::toPercentEncoding("image://assets/UI/ColorChart");
    const QImage framed = framedFace(path, {40, 20});
    const QImage whole = Assets::picture("UI/ColorChart", {20, 20});
    EXPECT_EQ(framed.pixel(20, 5), whole.pixel(10, 5));
    EXPECT_EQ(framed.pixel(2, 5), whole.pixel(0, 5));
    EXPECT_EQ(framed.pixel(38, 5), whole.pixel(19, 5));
}

TEST_F(PictureItems, EffectsMoveWhatTheyAreOn) {
    const struct {
        const char* item;
        const char* property;
        double from, to;
    } effects[] = {
        {"Item { BarAnim on x { initialValue: -3; maxValue: 40 } }", "x", -3, 40},
        {"Item { BeatLerp on scale { max: 2; speed: 0.5 } }", "scale", 1, 1.5},
        {"Item { RotateSprite on rotation {} }", "rotation", 0, 360},
        {"Item { property color c; property real red: c.r; AnswerLerp on c { colorA: '#000'; colorB: '#f00' "
         "} }",
         "red", 0, 0.7},
    };
    for (const auto& [item, name, from, to] : effects) {
        const auto made = make(item);
        ASSERT_TRUE(eventually([&] { return made->property(name).toDouble() > from; })) << item;
        EXPECT_LE(made->property(name).toDouble(), to + 0.01) << item;
    }
}

}  // namespace
