#pragma once

#include "game_window.h"

#include <QQuickItem>
#include <QTest>

#include <gtest/gtest.h>

/// A view on a phone of 844 × 390 points, played with a finger.
class PhoneScreen {
public:
    using Test = std::function<bool(const QQuickItem&)>;

    PhoneScreen(Engine& engine, const QString& view, QObject* screen) : PhoneScreen(engine) {
        window_.GameWindow::show(view, screen);
    }
    /// Shows the scenes that `window` is told about.
    explicit PhoneScreen(Engine& engine) : window_(engine) {
        window_.resize(844, 390);
        window_.show();
        EXPECT_TRUE(QTest::qWaitForWindowExposed(&window_));
    }

    GameWindow& window() { return window_; }

    /// What can be seen and pressed, once pages have come and gone.
    QList<QQuickItem*> shown(const Test& isWanted) {
        QTest::qWait(200);
        QList<QQuickItem*> found;
        collect(window_.contentItem(), isWanted, found);
        return found;
    }
    QList<QQuickItem*> shown(const QString& type) {
        return shown([&](const QQuickItem& item) {
            return QString(item.metaObject()->className()).startsWith(type + "_QML");
        });
    }
    static QRectF place(const QQuickItem* item) {
        return item->mapRectToScene({0, 0, item->width(), item->height()});
    }
    void tap(const QQuickItem* item) {
        QTest::mouseClick(&window_, Qt::LeftButton, {}, place(item).center().toPoint());
    }
    void press(Qt::Key key) {
        QTest::qWait(200);
        QTest::keyClick(&window_, key);
    }
    /// Taps the one yellow button of the page.
    void goOn() {
        constexpr int yellow = 1;
        const QList<QQuickItem*> buttons = shown([](const QQuickItem& item) {
            return item.property("kind") == yellow && !item.property("text").toString().isEmpty();
        });
        ASSERT_EQ(buttons.size(), 1);
        tap(buttons[0]);
    }

    /// Waits until a button with this name can be pressed, and taps it.
    void press(const QString& name) {
        QList<QQuickItem*> buttons;
        const auto isNamed = [&](const QQuickItem& item) {
            return item.property("spoken").toString() == name && item.property("usable").toBool();
        };
        const auto isThere = [&] { return !(buttons = shown(isNamed)).isEmpty(); };
        ASSERT_TRUE(QTest::qWaitFor(isThere, 15'000)) << name.toStdString();
        QTest::qWait(600);  // until it has moved in
        ASSERT_TRUE(QTest::qWaitFor([&] { return !window_.isSettling(); }));
        tap(buttons.last());
    }

private:
    static void collect(QQuickItem* item, const Test& isWanted, QList<QQuickItem*>& found) {
        if (!item->isVisible() || !item->isEnabled() || item->opacity() < 0.5) return;
        if (isWanted(*item)) found.append(item);
        for (QQuickItem* child : item->childItems()) collect(child, isWanted, found);
    }

    GameWindow window_;
};
