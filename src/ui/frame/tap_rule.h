#pragma once

#include "engine.h"

#include <QPointF>

/// Which touches press something, in the whole game:
///
/// - Taps at one place in quick succession are one, also if the first has brought another row, page or
///   question there: a shaking hand pays, signs and removes once. What goes on by one with each tap, as
///   arrows and steering do, says `countsOnce: false`.
/// - What comes by itself takes no press at once: the finger was on its way to something else. Pages settle,
///   panels too, and so does whoever brings other buttons to the same place.
/// - A finger that lies there for long only holds the phone.
///
/// In a game that nobody plays yet, every press counts.
class TapRule {
public:
    explicit TapRule(const Engine& game) : game_(game) {}

    void begin() { isOn_ = true; }
    void settle() {
        if (isOn_) settledAt_ = now() + quick;
    }
    bool isSettling() const { return now() < settledAt_; }
    /// Notes a tap, and tells whether it is the second one.
    bool isSecond(QPointF at);
    /// A tap that nothing may have heard: if it is a second one, the third follows it.
    void passOver(QPointF at) {
        if (follows(at)) lastTime_ = now();
    }
    /// Whether a finger that came down at this time has been there for long.
    bool isResting(qint64 since) const { return isOn_ && now() - since > longest; }
    qint64 now() const { return game_.now(); }

    /// Notes when the finger came down of which somebody is told now.
    void hear(qint64 since) { heardSince_ = since; }
    qint64 heardSince() const { return heardSince_; }

    static constexpr QPointF key{-1000, -1000};  ///< the place of those who press Enter or Space
    static constexpr qint64 quick = 400;         ///< ms

private:
    static constexpr qint64 longest = 1500;  // ms

    bool follows(QPointF at) const;

    const Engine& game_;
    bool isOn_ = false;
    qint64 settledAt_ = 0;
    QPointF lastPlace_;
    qint64 lastTime_ = -quick;
    qint64 heardSince_ = 0;
};
