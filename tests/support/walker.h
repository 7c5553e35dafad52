#pragma once

#include "focus_steps.h"
#include "game_window.h"
#include "item_states.h"
#include "patience.h"
#include "shown_controls.h"
#include "touch_screen.h"
#include "window_time.h"

#include <QPointer>
#include <QQuickItem>
#include <QRegularExpression>
#include <QSet>
#include <QSignalSpy>
#include <QTest>

#include <gtest/gtest.h>

/// Somebody who presses everything on the pages of a game, through its window.
class Walker {
public:
    /// `page` tells which one is shown: what is pressed on another page is another thing.
    explicit Walker(Engine& engine, std::function<QString()> page)
        : engine_(engine), page_(std::move(page)), time_(engine), window_(engine) {}

    /// Opens the window on one of its scenes.
    void begin(int scene) {
        engine_.loadScene(scene);
        pass(Engine::frameLength);
        window_.show();
        window_.beginToSettle();
        pass(opening);
    }

    /// From now on with a finger, while a thumb holds the phone. It scrolls to what it presses, where nothing
    /// else may lie then.
    void takePhone() {
        window_.resize(844, 390);
        window_.edges()->cover({47, 0, 0, 23});
        hasPhone_ = true;
    }
    bool hasPhone() const { return hasPhone_; }

    QString typed;                       ///< what fields get that are pressed, if it isn't empty
    int reaction = Engine::frameLength;  ///< ms from one tap to the next

    GameWindow& window() { return window_; }
    /// What the scene in play shows, and its controller.
    QQuickItem* view() const { return window_.rootObject()->property("view").value<QQuickItem*>(); }
    template <class Screen>
    Screen* screen() const {
        return view() ? dynamic_cast<Screen*>(view()->property("screen").value<QObject*>()) : nullptr;
    }

    void pass(int milliseconds) {
        const QPointer<QQuickItem> shown = view();
        run(milliseconds);
        if (!shown || shown != view()) run(opening);  // another scene
    }
    /// The same scene as if it had just been opened.
    void showAnew() {
        const QString type = typeOf(*view());
        window_.GameWindow::show(type, screen<QObject>());
        run(opening);
    }

    /// What can be pressed now and has been pressed the fewest times so far; of a list, each time the next
    /// row. Null if there is nothing.
    QQuickItem* next(const std::function<bool(const QString& kind)>& isLeftAlone) {
        layOut();
        QList<QQuickItem*> rarest;
        int least = std::numeric_limits<int>::max();
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            if (!item.property("usable").toBool() || !item.property("spoken").isValid()) return;
            if (FocusSteps::isCovered(item) || !canBeReached(item)) return;
            const QString kind = kindOf(item);
            if (isLeftAlone(kind)) return;
            const int times = pressed_.value(kind);
            if (times < least) rarest.clear();
            if (times <= least) rarest.append(&item);
            least = std::min(least, times);
        });
        return rarest.isEmpty() ? nullptr : rarest[least % rarest.size()];
    }

    /// The page, the type, and what it is called. The rows of a list are of one kind.
    QString kindOf(const QQuickItem& control) const {
        const QQuickItem* named = &control;
        while (typeOf(*named) == "Pressable") named = named->parentItem();
        if (typeOf(*named) == "BalanceButton")
            return "BalanceButton";  // on every page, each day another amount
        const QString type = typeOf(*named), spoken = control.property("spoken").toString();
        const bool isCell = type == "QQuickItem" && control.property("index").isValid();
        static const QRegularExpression row("Row|(?<!Room)Tile|GridCell|OpenRaceCard|CountryButton|DropDown");
        const bool isOfMany = isCell || type.contains(row) || spoken.contains(',');
        const bool isTab = type == "TabRow";
        return QString("%1 %2 %3").arg(page_(), type, isOfMany && !isTab ? QString() : spoken);
    }
    int timesPressed(const QQuickItem& control) const { return pressed_.value(kindOf(control)); }
    static QPoint placeOf(const QQuickItem& item) {
        return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
    }

    void press(QQuickItem& control) {
        const bool isAnother = ++pressed_[kindOf(control)] % 2;  // text than the last time
        const QPointer<QQuickItem> pressed = &control;
        if (hasPhone_) expectMet(control);
        tap(placeOf(control));
        const QQuickItem* focused = window_.activeFocusItem();
        const bool isField =
            pressed && focused && focused->inherits("QQuickTextInput") && pressed->isAncestorOf(focused);
        if (typed.isEmpty() || !isField) return;
        QTest::keyClick(&window_, Qt::Key_A, Qt::ControlModifier);
        for (const QChar letter : typed.chopped(isAnother)) QTest::keyClick(&window_, letter.toLatin1());
        pass(Engine::frameLength);
    }
    void tap(QPoint place) {
        if (hasPhone_) {
            touches_.press(place);
            touches_.move(place + slip);
            touches_.release();
        } else {
            QTest::mouseMove(&window_, place);
            QTest::mouseClick(&window_, Qt::LeftButton, {}, place);
        }
        pass(reaction);
    }
    /// Holds the phone before a press: a thumb rests anywhere, and is moved now and then; the first touch of
    /// a control is a swipe. Nothing may come of either.
    void hold(QQuickItem& control, bool isFirst) {
        const QPointer<QQuickItem> there = &control;
        const QPoint edge(3, 200);
        ++held_;
        if (held_ % 4 == 0) restThumb(held_ % 8 ? edge : placeOf(control));
        if (!isFirst || !there) return;
        constexpr int length = 60;
        swipe(control, held_ % 2 ? QPoint(length, 0) : QPoint(0, -length));
        if (there) reveal(control);
    }
    /// Whether it can be pressed where it is, also after a swipe.
    bool isAtHand(const QQuickItem& control) const {
        return isThere(control) && !isScrolledAway(control) && isInside(control);
    }
    void goBack() {
        QTest::keyClick(&window_, Qt::Key_Escape);
        pass(900);
    }

    /// Nothing is lit or explained any more, a moment later.
    void moveAway() { QTest::mouseMove(&window_, {1, 1}); }
    /// What is seen once all its pictures are painted, without the mouse.
    QImage picture() {
        moveAway();
        pass(Engine::frameLength);
        EXPECT_TRUE(eventually([this] { return !isBeingPainted(); }));
        return window_.grabWindow();
    }
    /// Notes whether anything is to be seen of a press: `before` is what was seen then.
    void hear(const QString& kind, const QImage& before) {
        picture() == before ? void(++quiet_[kind]) : void(heard_.insert(kind));
    }
    /// Nothing can be pressed for ever without anything happening, but for what may be quiet.
    void expectAnswers(const QRegularExpression& mayBeQuiet) const {
        constexpr int oftenEnough = 3;
        for (auto kind = quiet_.cbegin(); kind != quiet_.cend(); ++kind) {
            if (*kind >= oftenEnough && !kind.key().contains(mayBeQuiet) && !heard_.contains(kind.key()))
                ADD_FAILURE() << "never does anything: " << kind.key().toStdString();
        }
    }
    QStringList texts() const {
        QStringList all;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            if (item.inherits("QQuickText") && isInside(item) && !(hasPhone_ && isScrolledAway(item)))
                all.append(item.property("text").toString());
        });
        all.sort();
        return all;
    }
    /// The panels that lie over the page, and what they ask.
    QString panels() const {
        QString open;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            const bool isPanel = item.property("presence").isValid() && item.property("modal").toBool();
            if (isPanel && item.property("isOpen").toBool())
                open += " < " + typeOf(item) + item.property("icon").toString();
        });
        return open;
    }
    /// Whether a panel lies over the page.
    bool isCovered() const {
        bool isBelow = false;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            isBelow |= item.property("spoken").isValid() && FocusSteps::isCovered(item);
        });
        return isBelow;
    }
    void reveal(QQuickItem& control) {
        FocusSteps::reveal(control);
        layOut();
    }
    bool isScrolled() const {
        bool isAway = false;
        visit(*window_.contentItem(), [&](QQuickItem& item) {
            isAway |= item.inherits("QQuickFlickable") && item.property("contentY").toDouble() > 0;
        });
        return isAway;
    }

private:
    static constexpr int opening = 1500;  // ms until a scene has opened

    void swipe(QQuickItem& control, QPoint way) {
        if (control.metaObject()->indexOfSignal("clicked()") < 0) return;  // it slides
        const QSignalSpy clicks(&control, SIGNAL(clicked()));
        const QPoint start = placeOf(control);
        constexpr int steps = 4;
        touches_.press(start);
        for (int i = 1; i <= steps; ++i) {
            pass(Engine::frameLength);
            touches_.move(start + i * way / steps);
        }
        touches_.release();
        pass(600);  // until lists stand still
        EXPECT_TRUE(clicks.isEmpty()) << "is pressed by a swipe";
    }
    void restThumb(QPoint place) {
        touches_.release(thumb);
        touches_.press(place, thumb);
        pass(Engine::frameLength);
    }

    /// Lists get their rows when they are drawn, and on a busy machine fewer pictures are.
    void layOut() { window_.grabWindow(); }

    static QString typeOf(const QQuickItem& item) {
        return QString(item.metaObject()->className()).section("_QML", 0, 0);
    }
    static void visit(QQuickItem& item, const std::function<void(QQuickItem&)>& found) {
        if (!item.isVisible() || !item.isEnabled() || item.opacity() < 0.5 || isKeptForLater(item)) return;
        found(item);
        for (QQuickItem* child : item.childItems()) visit(*child, found);
    }
    bool isBeingPainted() const {
        bool isSo = false;
        visit(*window_.contentItem(), [&](QQuickItem& item) { isSo |= isLoading(item); });
        return isSo;
    }
    /// The list or card that scrolls the item, or null.
    static const QQuickItem* areaOf(const QQuickItem& item) {
        const QQuickItem* area = item.parentItem();
        while (area && !area->inherits("QQuickFlickable")) area = area->parentItem();
        return area;
    }
    static bool isScrolledAway(const QQuickItem& item) {
        const QQuickItem* area = areaOf(item);
        return area && !QRectF(0, 0, area->width(), area->height())
                            .adjusted(1, 1, -1, -1)  // on its edge, nothing is met
                            .contains(area->mapFromScene(placeOf(item)));
    }
    bool canBeReached(const QQuickItem& item) const {
        if (!isScrolledAway(item)) return isInside(item);
        if (!hasPhone_) return false;
        const QQuickItem& area = *areaOf(item);
        const bool isList = area.inherits("QQuickItemView");  // which keeps rows that nobody sees
        return !isList && isInside(area);
    }
    void expectMet(const QQuickItem& control) const {
        if (typeOf(control) == "SliderKnob") return;  // the whole slider is pressed
        const QQuickItem* met = pressedAt(placeOf(control), *window_.contentItem());
        const bool isOwn = met && (met == &control || control.isAncestorOf(met));
        while (met && typeOf(*met) == "FingerArea") met = met->parentItem();
        EXPECT_TRUE(isOwn) << "lies below " << (met ? typeOf(*met).toStdString() : "nothing");
    }
    bool isInside(const QQuickItem& item) const { return QRect({}, window_.size()).contains(placeOf(item)); }
    void run(int milliseconds) {
        for (int time = 0; time < milliseconds; time += Engine::frameLength) time_.advance();
    }

    Engine& engine_;
    std::function<QString()> page_;
    WindowTime time_;
    GameWindow window_;
    static constexpr int thumb = 1;
    static constexpr QPoint slip{6, 13};  // points by which a thumb moves while it presses
    TouchScreen touches_{window_, [this] { return time_.elapsed(); }};
    bool hasPhone_ = false;
    int held_ = 0;
    QHash<QString, int> pressed_, quiet_;
    QSet<QString> heard_;
};
