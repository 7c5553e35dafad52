#include "rider_mark.h"

#include "engine.h"
#include "finger.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// The winner's and the followed rider's, wherever they come to the finish.
TEST(RiderMarks, NoNameCoversTheOther) {
    const QTemporaryDir saves;
    Engine engine(saves.path());
    GameWindow window(engine);
    RiderMarks marks;
    QQmlComponent component(static_cast<QQuickView&>(window).engine());
    component.setData(
        "import QtQuick\nimport Dossard\n"
        "Item { id: all; required property var marks; width: 1280; height: 720\n"
        "RiderMarks { picture: all; model: all.marks } }",
        QUrl("qrc:/Dossard/"));
    const std::unique_ptr<QObject> made(
        component.createWithInitialProperties({{"marks", QVariant::fromValue<QObject*>(&marks)}}));
    auto* picture = qobject_cast<QQuickItem*>(made.get());
    ASSERT_TRUE(picture) << qPrintable(component.errorString());
    picture->setParentItem(window.contentItem());
    window.resize(1280, 720);
    window.show();
    ASSERT_TRUE(isShown(window));

    Finger finger(window);
    const auto placeOf = [&](const QString& name) {
        const auto texts =
            finger.shown([&](const QQuickItem& item) { return item.property("text") == name; });
        return texts.isEmpty() ? QRectF() : Finger::place(texts[0]->parentItem());
    };
    struct Row {
        const char* what;
        qreal across, down;  // of the second one, from the first one
    };
    for (const Row& row :
         {Row{"side by side", 0.02, 0}, {"behind him", 0.02, -0.01}, {"before him", 0, 0.02}}) {
        marks.set({{.across = 0.5, .down = 0.5, .name = "M. Reuter"},
                   {.across = 0.5 + row.across, .down = 0.5 + row.down, .name = "J. Farinha"}});
        EXPECT_TRUE(eventually([&] {
            const QRectF one = placeOf("M. Reuter"), other = placeOf("J. Farinha");
            return !one.isEmpty() && !other.isEmpty() && !one.intersects(other);
        })) << row.what;
    }
}

}  // namespace
