#include "game_window.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include <gtest/gtest.h>

#include <cmath>

namespace {

double luminance(const QColor& color) {
    const auto light = [](double part) {
        return part <= 0.04045 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * light(color.redF()) + 0.7152 * light(color.greenF()) + 0.0722 * light(color.blueF());
}

/// From 1, the same colour, to 21, black on white.
double contrast(const QColor& one, const QColor& other) {
    const auto [darker, lighter] = std::minmax({luminance(one), luminance(other)});
    return (lighter + 0.05) / (darker + 0.05);
}

class ThemeTest : public testing::Test {
protected:
    ThemeTest() {
        QQmlComponent component(window.engine());
        component.setData(
            "import QtQuick\nimport Dossard\nQtObject { property var theme: Theme\n"
            "function ground(color) { return Theme.ground(Qt.color(color)) } }",
            QUrl("qrc:/Dossard/"));
        holder.reset(component.create());
    }
    QColor color(const QString& name) const {
        const QVariant value = holder->property("theme").value<QObject*>()->property(qPrintable(name));
        EXPECT_TRUE(value.isValid()) << qPrintable(name);
        return value.value<QColor>();
    }

    Engine engine;
    GameWindow window{engine};
    std::unique_ptr<QObject> holder;
};

TEST_F(ThemeTest, EveryTextCanBeReadOnEveryGround) {
    const QStringList grounds = {"groundTop",  "groundBottom", "bar",   "card", "cardTop",
                                 "cardBottom", "raised",       "hover", "well", "own"};
    for (const QString& ground : grounds) {
        for (const QString text : {"text", "quiet", "faint", "accent", "dangerText", "good", "weak"})
            EXPECT_GE(contrast(color(text), color(ground)), 4.5) << qPrintable(text + " on " + ground);
        for (const QString sign : {"danger", "bad", "fair", "focus"})
            EXPECT_GE(contrast(color(sign), color(ground)), 3) << qPrintable(sign + " on " + ground);
    }
    EXPECT_GE(contrast(color("text"), color("alert")), 4.5);
    for (const QString ground : {"accent", "accentLight", "good", "weak", "focus", "text"})
        EXPECT_GE(contrast(color("accentInk"), color(ground)), 4.5) << qPrintable(ground);
}

TEST_F(ThemeTest, EveryClubsColourMakesAQuietGround) {
    for (const char* club : {"#ffffff", "#000000", "#ccff00", "#ffd105", "#0a8f5b", "#d81e3a", "#0b2a6f"}) {
        QVariant ground;
        QMetaObject::invokeMethod(holder.get(), "ground", Q_RETURN_ARG(QVariant, ground),
                                  Q_ARG(QVariant, club));
        EXPECT_GE(contrast(color("faint"), ground.value<QColor>()), 4.5) << club;
        EXPECT_NEAR(contrast(color("groundTop"), ground.value<QColor>()), 1.3, 0.15) << club;
    }
}

}  // namespace
