#include "rewarded_video.h"

#include "engine.h"
#include "preferences.h"
#include "random.h"

#include <cmath>
#include <utility>

namespace {

constexpr int sponsors = 80;  // who have a name to show

double now(const Engine& engine) {
    return static_cast<double>(engine.deviceTime().toMSecsSinceEpoch()) / 1000;
}

}  // namespace

void RewardedVideo::wake() {
    // The stored time may come from another scene or an earlier session, so the countdown is taken
    // up again.
    if (secondsToNext() > 0) every(1, 1, &RewardedVideo::countDown);
}

int RewardedVideo::secondsToNext() const {
    // Rounded up, so that 0 means the wait is really over: 155.2 s left count as 156, shown as
    // "2:36".
    const double left = std::ceil(engine().preferences().real(nextVideo) - now(engine()));
    // Who has put his clock back doesn't wait for it.
    return left > 0 && left <= pause ? static_cast<int>(left) : 0;
}

QString RewardedVideo::timeLeft() const {
    const int seconds = secondsToNext();
    if (seconds == 0) return {};
    return QString("%1:%2").arg(seconds / 60).arg(seconds % 60, 2, 10, QChar('0'));
}

void RewardedVideo::countDown() {
    if (secondsToNext() == 0) cancel(&RewardedVideo::countDown);
    // Also sent when the wait has just ended, so that the shown time becomes empty.
    emit waited();
}

void RewardedVideo::show(std::function<void(Result)> ended) {
    ended_ = std::move(ended);
    secondsLeft_ = length;
    sponsor_ = Random::source().between(1, sponsors);
    panel_.open();
    every(1, 1, &RewardedVideo::tick);
    emit ticked();
}

void RewardedVideo::skip() {
    if (panel_.isOpen()) end(Result::skipped);
}

void RewardedVideo::tick() {
    --secondsLeft_;
    // Goes from 1 to 80 and round again: 80 % 80 + 1 is 1.
    sponsor_ = sponsor_ % sponsors + 1;
    emit ticked();
    if (breaksOff) {
        end(Result::failed);
    } else if (secondsLeft_ == 0) {
        end(Result::finished);
    }
}

void RewardedVideo::end(Result result) {
    cancel(&RewardedVideo::tick);
    panel_.close();
    if (result == Result::failed) excuse();
    if (result == Result::finished) {
        engine().preferences().set(nextVideo, now(engine()) + pause);
        every(1, 1, &RewardedVideo::countDown);
        emit waited();
    }
    // Emptied before the call, so the result is told once and a callback that starts another video
    // doesn't have its new one wiped.
    if (const auto ended = std::exchange(ended_, {})) ended(result);
}

void RewardedVideo::excuse() {
    // A closing still due from an earlier excuse would cut this one short.
    cancel(&RewardedVideo::closeExcuse);
    excuse_.open();
    after(excuseTime, &RewardedVideo::closeExcuse);
}

#include "moc_rewarded_video.cpp"
