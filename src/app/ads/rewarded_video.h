#pragma once

#include "panel.h"

/// A video that a player watches for a reward. No service is connected yet: in its place stands a panel that
/// says so, with a clock, and that can be left early. Lives in each scene that offers videos.
class RewardedVideo : public Component {
    Q_OBJECT
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(int secondsLeft MEMBER secondsLeft_ NOTIFY ticked)
public:
    enum class Result { failed, skipped, finished };

    static constexpr int length = 3;  ///< seconds

    virtual bool isReady() const { return !panel_.isVisible(); }
    /// Tells `ended` once, in a later frame.
    virtual void show(std::function<void(Result)> ended);
    Q_INVOKABLE void skip();

    Panel* panel() { return &panel_; }

signals:
    void ticked();

private:
    void tick();
    void end(Result result);

    Panel panel_{*this};
    std::function<void(Result)> ended_;
    int secondsLeft_ = 0;
};
