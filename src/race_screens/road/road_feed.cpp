#include "road_feed.h"

#include <algorithm>

void RoadFeed::SendMsg(const RoadFeedLine& line) {
    constexpr int ticksShown = 6;
    auto free = std::ranges::find_if(slots_, [](const Slot& slot) { return slot.ticksLeft <= 0; });
    if (free == slots_.end()) {
        std::ranges::rotate(slots_, slots_.begin() + 1);
        free = slots_.end() - 1;
    }
    *free = {line, ticksShown};
    show();
}

void RoadFeed::countDown(double ticks) {
    bool isOver = false;
    for (Slot& slot : slots_) {
        if (slot.ticksLeft <= 0) continue;
        slot.ticksLeft -= ticks;
        isOver = isOver || slot.ticksLeft <= 0;
    }
    if (isOver) show();
}

void RoadFeed::show() {
    QList<RoadFeedLine> lines;
    for (const Slot& slot : slots_) {
        if (slot.ticksLeft > 0) lines.append(slot.line);
    }
    rows_.set(lines);
}

#include "moc_road_feed.cpp"
