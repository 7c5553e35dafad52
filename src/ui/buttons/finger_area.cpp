#include "finger_area.h"

#include "game_window.h"

#include <QPointer>

#include <algorithm>
#include <cmath>

FingerArea::FingerArea(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptTouchEvents(true);
    setAcceptedMouseButtons(Qt::LeftButton);
}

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
    std::erase_if(touches_, [&](const Touch& touch) { return touch.finger == finger; });
    const TapRule* taps = rule();
    if (taps && taps->isSettling()) return;
    touches_.push_back(
        {finger, point.scenePosition(), taps ? taps->now() : 0, finger == mouse || !isCarried()});
    if (holds_ == All) keepDrag(true);
    emit touchesChanged();
    emit touched(point.position());
}

void FingerArea::follow(const QEventPoint& point, int finger) {
    if (point.state() == QEventPoint::Pressed) return press(point, finger);
    const auto touch = std::ranges::find(touches_, finger, &Touch::finger);
    if (touch == touches_.end() || point.state() == QEventPoint::Stationary) return;

    constexpr double fingerTaps = 22, mouseTaps = 60;  // points that they may move meanwhile
    constexpr double slides = 6;                       // a page scrolls from 10 on
    const QPointF way = point.scenePosition() - touch->start;
    const double length = std::hypot(way.x(), way.y());
    touch->isNear = finger == mouse ? length < mouseTaps && contains(point.position()) : length < fingerTaps;
    if (holds_ == Sideways && std::abs(way.x()) > std::max(slides, std::abs(way.y()))) {
        keepDrag(true);
        touch->mayTap = false;
    }
    const bool isGone = point.state() == QEventPoint::Released;
    const bool isResting = finger != mouse && rule() && rule()->isResting(touch->since);
    const bool isTap = isGone && touch->isAimed() && !isResting;
    const bool isDrag = !isGone && touch == touches_.begin() && (holds_ != Sideways || keepsDrag_);
    if (isGone) touches_.erase(touch);
    if (touches_.empty()) keepDrag(false);
    emit touchesChanged();
    if (isDrag) emit moved(point.position());
    if (isTap) tap(point.position(), point.scenePosition());
}

void FingerArea::tap(QPointF at, QPointF place) {
    const bool isSecond = rule() && rule()->isSecond(place);
    if (!isSecond || !countsOnce_) emit tapped(at);
}

void FingerArea::pressByKey() { tap(boundingRect().center(), TapRule::key); }

TapRule* FingerArea::rule() const {
    auto* game = qobject_cast<GameWindow*>(window());
    return game ? &game->taps() : nullptr;
}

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

/// Whether a list is on the move with it, and no finger holds that.
bool FingerArea::isCarried() const {
    const auto moves = [](const QQuickItem& page) {
        return page.inherits("QQuickFlickable") && page.property("moving").toBool() &&
               !page.property("dragging").toBool();
    };
    const QQuickItem* page = parentItem();
    while (page && !moves(*page)) page = page->parentItem();
    return page;
}

#include "moc_finger_area.cpp"
