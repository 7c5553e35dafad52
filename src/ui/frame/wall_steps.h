#pragma once

#include <QElapsedTimer>
#include <QTimer>

#include <functional>

/// Makes the steps of what moves by itself, with the time on the wall.
class WallSteps {
public:
    /// `step` gets the seconds since the last one, of which a stall counts for little: everybody goes on from
    /// where they were.
    explicit WallSteps(std::function<void(double seconds)> step);
    ~WallSteps();
    WallSteps(const WallSteps&) = delete;
    WallSteps& operator=(const WallSteps&) = delete;

    void setInterval(int ms) { timer_.setInterval(ms); }
    void start();
    void stop();

    /// Makes a step everywhere. From the first one on nothing moves otherwise, so that drawings have a time
    /// of their own.
    static void stepAll(double seconds);
    /// Whether somebody sees each picture as it comes: then none may take long, and what can wait does.
    static bool isWatched() { return followsWall_; }

private:
    std::function<void(double)> step_;
    QTimer timer_;
    QElapsedTimer wall_;
    static inline QList<WallSteps*> running_;
    static inline bool followsWall_ = true;
};
