#pragma once

#include "desk.h"
#include "focus_steps.h"
#include "game_window.h"
#include "window_time.h"

#include <QPointer>
#include <QQuickItem>
#include <QTest>

/// Somebody who presses everything on all pages of a career, through its window.
class Walker {
public:
    /// Days load the scene anew, with another desk.
    Walker(Engine& engine, std::function<Desk*()> desk)
        : scenesDesk_(std::move(desk)), time_(engine), window_(engine) {
        window_.show();
        window_.beginToSettle();
        pass(0);
    }

    QStringList leftAlone;  ///< beginnings of what `kindOf` says

    Desk& desk() { return *desk_; }
    GameWindow& window() { return window_; }

    void pass(int milliseconds) {
        for (int time = 0; time < milliseconds; time += Engine::frameLength) time_.advance();
        if (desk_ != scenesDesk_()) showAnew();
    }
    void showAnew() {
        desk_ = scenesDesk_();
        window_.GameWindow::show("ManagerView", desk_);
        pass(1500);
    }

    /// What can be pressed now and has been pressed the fewest times so far; of a list, each time the next
    /// row. Null if there is nothing.
    QQuickItem* next() const {
        QList<QQuickItem*> rarest;
        int least = std::numeric_limits<int>::max();
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            if (!item.property("usable").toBool() || !item.property("spoken").isValid()) return;
            if (FocusSteps::isCovered(item) || !isInside(item)) return;
            const QString kind = kindOf(item);
            if (std::ranges::any_of(leftAlone, [&](const QString& one) { return kind.startsWith(one); }))
                return;
            const int times = pressed_.value(kind);
            if (times < least) rarest.clear();
            if (times <= least) rarest.append(&item);
            least = std::min(least, times);
        });
        return rarest.isEmpty() ? nullptr : rarest[least % rarest.size()];
    }

    /// The window and what is pressed there. The rows of a list are of one kind.
    QString kindOf(const QQuickItem& control) const {
        const QQuickItem* named = &control;
        while (typeOf(*named) == "Pressable") named = named->parentItem();
        if (typeOf(*named) == "BalanceButton")
            return "BalanceButton";  // on every page, each day another amount
        const QString type = typeOf(*named), spoken = control.property("spoken").toString();
        const bool isOfMany = type.contains("Row") || type.contains("Tile") || spoken.contains(',');
        const bool isTab = type == "TabRow";
        return QString("%1 %2 %3")
            .arg(desk_->currentWindow)
            .arg(type, isOfMany && !isTab ? QString() : spoken);
    }
    int timesPressed(const QQuickItem& control) const { return pressed_.value(kindOf(control)); }
    static QPoint placeOf(const QQuickItem& item) {
        return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
    }

    void press(const QQuickItem& control) {
        ++pressed_[kindOf(control)];
        tap(placeOf(control));
    }
    void tap(QPoint place) {
        QTest::mouseMove(&window_, place);
        QTest::mouseClick(&window_, Qt::LeftButton, {}, place);
        pass(50);
    }
    void goBack() {
        QTest::keyClick(&window_, Qt::Key_Escape);
        pass(900);
    }

    /// What is seen, without the mouse.
    QImage picture() {
        QTest::mouseMove(&window_, {1, 1});
        pass(50);
        return window_.grabWindow();
    }
    QStringList texts() const {
        QStringList all;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            if (item.inherits("QQuickText") && isInside(item)) all.append(item.property("text").toString());
        });
        all.sort();
        return all;
    }
    /// Whether a panel lies over the page.
    bool isCovered() const {
        bool isBelow = false;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            isBelow |= item.property("spoken").isValid() && FocusSteps::isCovered(item);
        });
        return isBelow;
    }
    bool isScrolled() const {
        bool isAway = false;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            isAway |= item.inherits("QQuickFlickable") && item.property("contentY").toDouble() > 0;
        });
        return isAway;
    }

private:
    static QString typeOf(const QQuickItem& item) {
        return QString(item.metaObject()->className()).section("_QML", 0, 0);
    }
    static void visit(QQuickItem& item, const std::function<void(QQuickItem&)>& found) {
        if (!item.isVisible() || !item.isEnabled() || item.opacity() < 0.5) return;
        found(item);
        for (QQuickItem* child : item.childItems()) visit(*child, found);
    }
    bool isInside(const QQuickItem& item) const { return QRect({}, window_.size()).contains(placeOf(item)); }

    std::function<Desk*()> scenesDesk_;
    QPointer<Desk> desk_;
    WindowTime time_;
    GameWindow window_;
    QHash<QString, int> pressed_;
};
