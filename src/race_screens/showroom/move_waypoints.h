#pragma once

#include <QVector2D>

#include <vector>

class Random;

/// A place on the road that riders follow, with the way to its right; in metres.
struct RingPlace {
    QVector2D at, right;
};

/// A rider who follows the waypoints of a road by himself, again and again. He keeps aside of those around
/// him, and now and then changes his pace.
class MoveWaypoints {
public:
    /// Begins at a waypoint of the ring, which must outlive him.
    MoveWaypoints(const std::vector<RingPlace>& ring, int current, float offset, float speed, Random& chance);

    /// `riders` are all on the ring, himself among them.
    void move(float seconds, const std::vector<MoveWaypoints>& riders);
    /// Instead: he comes to a halt, within a second or so.
    void stop(float seconds);
    /// Looks ahead and to both sides, and decides where to ride next.
    void Detect(const std::vector<MoveWaypoints>& riders);

    int current() const { return current_; }  ///< the waypoint that he aims at
    QVector2D at() const { return at_; }
    QVector2D ahead() const { return ahead_; }  ///< a unit long
    float speed() const { return speed_; }      ///< m/s
    float offset() const { return offset_; }    ///< m to the right of the waypoints
    bool isSprinting() const { return speed_ >= 8; }

    static constexpr float widest = 2.4F, slowest = 7, fastest = 12;
    float nextOffset = 0, nextSpeed = 0;  ///< what he comes to by and by

private:
    const std::vector<RingPlace>* ring_;
    Random* chance_;
    int current_;
    float offset_, speed_;
    float untilLook_;  // s
    QVector2D at_, ahead_;
};
