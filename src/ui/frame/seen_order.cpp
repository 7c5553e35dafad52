#include "seen_order.h"

#include "game_window.h"

#include <algorithm>

void SeenOrder::show(const QList<int>& order, qint64 now, int first) {
    constexpr qint64 kept = 2500;  // fingers may lie there for a while before they go
    const bool isKnown = !sights_.empty() && sights_.back().order == order && sights_.back().first == first;
    if (isKnown || (sights_.empty() && order.isEmpty())) return;
    if (!sights_.empty() && sights_.back().since == now) sights_.pop_back();  // it was never to be seen
    sights_.push_back({now, order, first});
    while (sights_.size() > 1 && sights_[1].since <= now - kept) sights_.pop_front();
}

int SeenOrder::meant(int place, qint64 touched) const {
    if (sights_.empty()) return 0;
    const auto wasThere = [=](const Sight& sight) { return sight.since <= touched - onItsWay; };
    const auto seen = std::ranges::find_if(sights_.rbegin(), sights_.rend(), wasThere);
    return (seen == sights_.rend() ? sights_.front() : *seen).at(place);
}

void SeenPlaces::show(const QList<int>& order) {
    if (order == order_) return;
    order_ = order;
    remember();
    emit orderChanged();
}

void SeenPlaces::setFirst(int place) {
    if (place == first_) return;
    first_ = place;
    remember();
    emit orderChanged();
}

void SeenPlaces::remember() {
    if (const TapRule* taps = GameWindow::tapsAround(*this)) seen_.show(order_, taps->now(), first_);
}

int SeenPlaces::meant(int place) const {
    const TapRule* taps = GameWindow::tapsAround(*this);
    return taps ? seen_.meant(place, taps->heardSince()) : order_.value(place - first_);
}

bool SeenPlaces::hasChanged(int place) const {
    const TapRule* taps = GameWindow::tapsAround(*this);
    const int seen = taps ? seen_.meant(place, taps->now()) : 0;
    return seen && seen != order_.value(place - first_);
}

void SeenPlaces::itemChange(ItemChange change, const ItemChangeData& data) {
    if (change == ItemSceneChange && data.window) remember();
    QQuickItem::itemChange(change, data);
}

#include "moc_seen_order.cpp"
