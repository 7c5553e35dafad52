#pragma once

#include "engine.h"
#include "game_window.h"
#include "patience.h"
#include "touch_screen.h"

#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQmlPropertyMap>
#include <QQuickItem>

#include <gtest/gtest.h>

/// A page in the real window, pressed by mouse, finger and keys. Its `tell(…)` notes what the parts say;
/// `screen` stands for a controller.
class ShownPageTest : public testing::Test {
protected:
    void show(const QByteArray& body) {
        window.engine()->rootContext()->setContextProperty("screen", &screen);
        QQmlComponent component(window.engine());
        component.setData(
            "import QtQuick\nimport Dossard\nPage { property var told: []\n"
            "function tell(what) { told = told.concat([what]) }\nonBack: tell('back')\n" +
                body + "}",
            QUrl("qrc:/Dossard/"));
        page.reset(qobject_cast<QQuickItem*>(component.create()));
        ASSERT_TRUE(page) << qPrintable(component.errorString());
        window.rootObject()->setProperty("view", QVariant::fromValue(page.get()));
        window.show();
        ASSERT_TRUE(isShown(window));
    }
    void TearDown() override {
        window.rootObject()->setProperty("view", QVariant::fromValue<QQuickItem*>(nullptr));
    }

    /// Makes what a controller would have as `screen.name`.
    template <class T, class... Fields>
    T& give(const QString& name, Fields&&... fields) {
        auto* value = new T(std::forward<Fields>(fields)...);
        value->setParent(&screen);
        screen.insert(name, QVariant::fromValue<QObject*>(value));
        return *value;
    }

    std::string told() const { return page->property("told").toStringList().join(' ').toStdString(); }

    /// The first item on the page of which this property has the value; rows of lists too.
    QQuickItem* part(const char* property, const QVariant& value) const {
        return part(*page, property, value);
    }

    /// The place in the window at a share of the named item's width.
    QPoint at(const QString& name, double share = 0.5) const {
        const QQuickItem* item = part("objectName", name);
        EXPECT_TRUE(item) << qPrintable(name);
        return item ? item->mapToScene({item->width() * share, item->height() / 2}).toPoint() : QPoint();
    }
    void press(const QString& name, double share = 0.5) {
        QTest::mouseClick(&window, Qt::LeftButton, {}, at(name, share));
    }
    void tap(const QString& name) {
        fingers.press(at(name));
        fingers.release();
    }
    void swipe(QPoint from, QPoint way) {
        constexpr int steps = 6;
        fingers.press(from);
        for (int i = 1; i <= steps; ++i) {
            rest(10);
            fingers.move(from + i * way / steps);
        }
        fingers.release();
    }
    void key(Qt::Key key) { QTest::keyClick(&window, key); }

    static QQuickItem* part(QQuickItem& within, const char* property, const QVariant& value) {
        if (within.property(property) == value) return &within;
        for (QQuickItem* child : within.childItems()) {
            if (QQuickItem* found = part(*child, property, value)) return found;
        }
        return nullptr;
    }

    Engine engine;
    GameWindow window{engine};
    QQmlPropertyMap screen;
    std::unique_ptr<QQuickItem> page;
    TouchScreen fingers{window};
};
