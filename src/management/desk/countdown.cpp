/*
 * Counts down to a moment on the device clock and calls `ended` once when it is reached.
 */
#include "countdown.h"

#include <utility>

void Countdown::begin(double seconds, std::function<void()> ended) {
    screen_.cancelCall(CallKey(this));
    left_ = std::llround(seconds * 1000);
    end_ = screen_.engine().deviceTime().addMSecs(left_);
    ended_ = std::move(ended);
    constexpr double frame = Engine::frameLength / 1000.0;
    screen_.call(CallKey(this), frame, frame, [this] { tick(); });
    emit changed();
}

void Countdown::stop() {
    screen_.cancelCall(CallKey(this));
    left_ = 0;
    emit changed();
}

void Countdown::tick() {
    // Nothing ends while another window is shown, but `end_` is a fixed moment, so the time away
    // counts on return.
    if (screen_.manager->currentWindow != window_) return;
    const QString before = text();
    const qint64 leftBefore = std::exchange(left_, screen_.engine().deviceTime().msecsTo(end_));
    // More time left than before means that the device clock was set back; the countdown then ends
    // too.
    if (left_ <= 0 || left_ > leftBefore) {
        stop();
        // `ended_` is emptied before the call, so the callback may begin a new countdown.
        std::exchange(ended_, {})();
    } else if (text() != before) {
        emit changed();
    }
}

QString Countdown::text() const {
    if (left_ <= 0) return {};
    // Rounds down: 65900 ms gives 65 s, shown as "1:05".
    const qint64 seconds = left_ / 1000;
    return QString("%1:%2").arg(seconds / 60).arg(seconds % 60, 2, 10, QChar('0'));
}

#include "moc_countdown.cpp"
