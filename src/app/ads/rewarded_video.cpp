#include "rewarded_video.h"

#include <utility>

void RewardedVideo::show(std::function<void(Result)> ended) {
    ended_ = std::move(ended);
    secondsLeft_ = length;
    panel_.open();
    every(1, 1, &RewardedVideo::tick);
    emit ticked();
}

void RewardedVideo::skip() {
    if (panel_.isOpen()) end(Result::skipped);
}

void RewardedVideo::tick() {
    --secondsLeft_;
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
    if (const auto ended = std::exchange(ended_, {})) ended(result);
}

void RewardedVideo::excuse() {
    cancel(&RewardedVideo::closeExcuse);
    excuse_.open();
    after(excuseTime, &RewardedVideo::closeExcuse);
}

#include "moc_rewarded_video.cpp"
