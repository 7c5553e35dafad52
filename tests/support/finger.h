#pragma once

#include "game_window.h"
#include "patience.h"
#include "touch_screen.h"

#include <QPointer>
#include <QQuickItem>

#include <gtest/gtest.h>

/// Plays the game through what its window shows, as on a phone.
class Finger {
public:
    using Test = std::function<bool(const QQuickItem&)>;

    explicit Finger(GameWindow& window) : screen_(window) {}

    /// What can be seen and pressed, once pages have come and gone.
    QList<QQuickItem*> shown(const Test& isWanted) {
        rest(200);
        QList<QQuickItem*> found;
        collect(screen_.contentItem(), isWanted, found);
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
    /// As soon as the page takes presses. Until then it may move in, or its like may take its place.
    void tap(const QQuickItem* item) {
        const QPointer<const QQuickItem> wanted = item;
        place_ = place(item).center().toPoint();
        ASSERT_TRUE(eventually([&] { return !screen_.isSettling(); }));
        if (wanted && wanted->window()) place_ = place(item).center().toPoint();
        tapAgain();
    }
    /// At the same place, whatever is there now.
    void tapAgain() {
        constexpr QPoint slip(-6, -13);  // points
        touches_.press(place_);
        rest(10);
        touches_.move(place_ + slip);
        touches_.release();
    }
    /// Two thumbs, one on each, that come at the same moment and go one after the other.
    void tapBoth(const QQuickItem* first, const QQuickItem* second) {
        ASSERT_TRUE(eventually([&] { return !screen_.isSettling(); }));
        touches_.press(place(first).center(), 0);
        touches_.press(place(second).center(), 1);
        rest(10);
        touches_.release(0);
        touches_.release(1);
    }
    void press(Qt::Key key) {
        rest(200);
        QTest::keyClick(&screen_, key);
    }
    /// The one yellow button of the page, as soon as other pages have gone. Null if there never is one.
    QQuickItem* yellowButton() {
        constexpr int yellow = 1;
        QList<QQuickItem*> buttons;
        const auto isYellow = [](const QQuickItem& item) {
            return item.property("kind") == yellow && !item.property("text").toString().isEmpty();
        };
        return eventually([&] { return (buttons = shown(isYellow)).size() == 1; }) ? buttons[0] : nullptr;
    }
    void goOn() {
        const QQuickItem* button = yellowButton();
        ASSERT_TRUE(button);
        tap(button);
    }

    /// Waits until a button with this name can be pressed, and taps it.
    void press(const QString& name) {
        QList<QQuickItem*> buttons;
        const auto isNamed = [&](const QQuickItem& item) {
            return item.property("spoken").toString() == name && item.property("usable").toBool();
        };
        const auto isThere = [&] { return !(buttons = shown(isNamed)).isEmpty(); };
        // A race in 3D may still take its buttons away for the flight to its riders.
        const auto hasMovedIn = [&] {
            if (!isThere()) return false;
            rest(600);
            return isThere();
        };
        ASSERT_TRUE(eventually(hasMovedIn)) << name.toStdString();
        tap(buttons.last());
    }

private:
    static void collect(QQuickItem* item, const Test& isWanted, QList<QQuickItem*>& found) {
        if (!item->isVisible() || !item->isEnabled() || item->opacity() < 0.5) return;
        if (isWanted(*item)) found.append(item);
        for (QQuickItem* child : item->childItems()) collect(child, isWanted, found);
    }

    GameWindow& screen_;
    TouchScreen touches_{screen_};
    QPoint place_;
};
