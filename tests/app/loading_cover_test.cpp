/*
 * Shows a red scene under an open loading cover and looks at a pixel of the first picture that the
 * window gives.
 */
#include "engine.h"
#include "game_window.h"
#include "loading_canvas.h"
#include "patience.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>

#include <gtest/gtest.h>

namespace {

/// The title's pictures take a moment to be painted; a scene that isn't ready must not show through them.
TEST(LoadingCover, HidesTheSceneFromItsFirstFrameOn) {
    Engine engine;
    auto* canvas = engine.create<LoadingCanvas>();
    canvas->panel()->open();
    GameWindow window(engine);
    QQmlComponent component(window.engine());
    component.setData(
        "import QtQuick\nimport Dossard\nItem { property alias canvas: cover.canvas\n"
        "Rectangle { anchors.fill: parent; color: '#ff0000' }\n LoadingCover { id: cover } }",
        QUrl("qrc:/Dossard/"));
    // The canvas is set while the view is created, so the cover knows from the beginning that it
    // is open.
    const std::unique_ptr<QObject> view(
        component.createWithInitialProperties({{"canvas", QVariant::fromValue<QObject*>(canvas)}}));
    ASSERT_TRUE(view) << qPrintable(component.errorString());
    window.rootObject()->setProperty("view", QVariant::fromValue(qobject_cast<QQuickItem*>(view.get())));
    window.show();
    ASSERT_TRUE(isShown(window));
    // The scene is pure red, 255 in that channel, so a value below 100 means that the cover hides
    // it.
    const QColor seen = window.grabWindow().pixelColor(window.width() / 2, 40);
    EXPECT_LT(seen.red(), 100) << qPrintable(seen.name());
    // The view is destroyed before the window, so the window has to let go of it first.
    window.rootObject()->setProperty("view", QVariant::fromValue<QQuickItem*>(nullptr));
}

}  // namespace
