/*
 * Turns touches and the mouse into presses, drags and taps. Events go through `follow`, which
 * starts a `Touch` by `press` and from then on judges it by its way from the start; a tap is
 * decided on release. `touches_` holds what is down, oldest first, and `keepsDrag_` tells whether
 * the grab is withheld from the page. Where there is a `TapRule`, it has a say in what counts.
 */
#include "finger_area.h"

#include "focus_steps.h"
#include "game_window.h"

#include <QGuiApplication>
#include <QPointer>
#include <QStyleHints>

#include <algorithm>
#include <cmath>

FingerArea::FingerArea(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptTouchEvents(true);
    setAcceptedMouseButtons(Qt::LeftButton);
}

bool FingerArea::isPressed() const { return std::ranges::any_of(touches_, &Touch::counts); }
bool FingerArea::isAimedAt() const { return std::ranges::any_of(touches_, &Touch::isAimed); }

void FingerArea::touchEvent(QTouchEvent* event) {
    if (event->type() == QEvent::TouchCancel) return forget();
    event->accept();
    const QPointer<FingerArea> self = this;  // a tap may close the page
    for (const QEventPoint& point : event->points()) {
        if (self) follow(point, point.id());
    }
}

void FingerArea::press(const QEventPoint& point, int finger) {
    // A finger whose release was never heard would else be in the list twice.
    std::erase_if(touches_, [&](const Touch& touch) { return touch.finger == finger; });
    const TapRule* taps = rule();
    const bool isTooSoon = taps && taps->isSettling();
    // Too soon to count. It is remembered only if this area keeps drags, since it may still become
    // one.
    if (isTooSoon && holds_ == None) return;
    touches_.push_back({.finger = finger,
                        .start = point.scenePosition(),
                        .since = taps ? taps->now() : 0,
                        .mayTap = !isTooSoon && (finger == mouse || !isCarried()),
                        .counts = !isTooSoon});
    if (holds_ == All) keepDrag(true);
    if (!isTooSoon) begin(point);
}

void FingerArea::begin(const QEventPoint& point) {
    if (TapRule* taps = rule()) taps->hear(taps->now());
    emit touchesChanged();
    emit touched(point.position());
}

void FingerArea::follow(const QEventPoint& point, int finger) {
    if (point.state() == QEventPoint::Pressed) return press(point, finger);
    const auto touch = std::ranges::find(touches_, finger, &Touch::finger);
    if (touch == touches_.end() || point.state() == QEventPoint::Stationary) return;

    constexpr double fingerTaps = 22, mouseTaps = 60;  // points that they may move meanwhile
    constexpr double slides = 6;                       // a page scrolls from 18 on
    const QPointF way = point.scenePosition() - touch->start;
    const double length = std::hypot(way.x(), way.y());
    touch->isNear = finger == mouse ? length < mouseTaps && contains(point.position()) : length < fingerTaps;
    // Mostly sideways and past 6: a way of (10, 4) is taken from the page, (5, 0) and (10, 12) are
    // not. It can't be a tap after that.
    if (holds_ == Sideways && std::abs(way.x()) > std::max(slides, std::abs(way.y()))) {
        keepDrag(true);
        touch->mayTap = false;
    }
    const bool isGone = point.state() == QEventPoint::Released;
    // A touch that came too soon starts to count here, once it has moved further than the system's
    // drag distance in a drag that is held.
    const bool isHeld = holds_ == All || keepsDrag_;
    const bool begins =
        !touch->counts && !isGone && isHeld && length > QGuiApplication::styleHints()->startDragDistance();
    touch->counts |= begins;
    const bool counts = touch->counts;
    const bool isResting = finger != mouse && rule() && rule()->isResting(touch->since);
    const bool isTap = isGone && touch->isAimed() && !isResting && !isCovered(touch->start);
    const bool isDrag = !isGone && touch == touches_.begin() && (holds_ != Sideways || keepsDrag_);
    // Copied, as is `counts`, because `touch` is invalid after the erase.
    const qint64 since = touch->since;
    if (isGone) touches_.erase(touch);
    if (touches_.empty()) keepDrag(false);
    if (!counts) return;
    if (begins) return begin(point);
    emit touchesChanged();
    if (isDrag) emit moved(point.position());
    // Comes last, since the area may be gone after it.
    if (isTap) tap(point.position(), point.scenePosition(), since);
}

void FingerArea::tap(QPointF at, QPointF place, qint64 since) {
    // Asked before `hear`, which tells the rule of this very tap.
    const bool isSecond = rule() && rule()->isSecond(place);
    if (rule()) rule()->hear(since);
    if (!isSecond || !countsOnce_) emit tapped(at);
}

void FingerArea::pressByKey() { tap(boundingRect().center(), TapRule::key, rule() ? rule()->now() : 0); }

TapRule* FingerArea::rule() const { return GameWindow::tapsAround(*this); }

void FingerArea::keepDrag(bool keeps) {
    keepsDrag_ = keeps;
    setKeepMouseGrab(keeps);
    setKeepTouchGrab(keeps);
}

void FingerArea::forget() {
    if (touches_.empty()) return;
    touches_.clear();
    keepDrag(false);
    emit touchesChanged();
}

/// Whether something has opened over it since it was pressed at this place.
bool FingerArea::isCovered(QPointF place) const { return window() && FocusSteps::isCovered(*this, place); }

/// Whether a list is on the move with it, and no finger holds that.
bool FingerArea::isCarried() const {
    // A page that moves without being dragged is coasting. `QQuickFlickable` is known by name, as
    // the class is private to Qt.
    const auto moves = [](const QQuickItem& page) {
        return page.inherits("QQuickFlickable") && page.property("moving").toBool() &&
               !page.property("dragging").toBool();
    };
    const QQuickItem* page = parentItem();
    while (page && !moves(*page)) page = page->parentItem();
    return page;
}

#include "moc_finger_area.cpp"
