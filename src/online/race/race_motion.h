#pragma once

#include "followed_race.h"

#include <cmath>
#include <span>
#include <unordered_map>
#include <vector>

/// Where everybody stands in the picture of a race, told from one text of the host to the next, so that
/// nobody ever jumps.
///
/// The picture shows the road from the last group to the first one, but stretched: groups that are close
/// still stand apart, and large gaps take less room than they would. x is in the picture's units, from the
/// left.
class RaceMotion {
public:
    struct Room {
        double left = 0, right = 0;  ///< where groups may stand
        double width = 0;            ///< of the whole picture
        double bike = 30;            ///< length of one
        double face = 40;            ///< width of one of the player's riders' portraits
        bool operator==(const Room&) const = default;
    };
    struct Rider {
        int code = 0;
        int team = 0;
        int lane = 0;  ///< of `lanes`, 0 at the far side of the road
        double x = 0;  ///< of his front wheel
        bool isPlayer = false, isMate = false;
    };
    struct Place {
        int code = 0;  ///< a group's number, or the code of one of the player's riders
        double x = 0;
    };
    /// What there is room for over a group.
    enum Naming { NoName, Name, NameAndGap };
    static constexpr int lanes = 5;

    void begin(const FollowedRace& race, std::vector<double> heights);
    /// A new text has come, `seconds` after the start of the picture.
    void follow(const FollowedRace& race, const Room& room, double seconds);
    void advance(double seconds);
    /// The picture keeps his group in view, whatever it costs others.
    void watch(int rider) { followed_ = rider; }

    double xOf(double km) const { return read(km, &Anchor::km, &Anchor::x, &Value::now); }
    double kmAt(double x) const { return read(x, &Anchor::x, &Anchor::km, &Value::now); }
    double altitudeBetween(double from, double to) const;  ///< m, the mean between two km
    double length() const { return length_; }
    /// An altitude in the picture: 0 at the lowest point in sight, 1 at the highest.
    double heightOf(double altitude) const { return (altitude - low_.now) / rise_.now; }

    double scale() const { return scale_.now; }  ///< of the riders: from far away they look smaller
    /// Always in the same order, the far ones first.
    std::span<const Rider> riders() const { return riders_; }
    std::span<const Place> groups() const { return groups_; }
    std::span<const Place> faces() const { return faces_; }
    std::span<const Naming> names() const { return names_; }  ///< of the groups, by their numbers from 1

private:
    struct Value {
        double now = 0, from = 0, to = 0;
        void aim(double next, bool atOnce) {
            from = atOnce ? next : now;
            now = from;
            to = next;
        }
        void move(double share) { now = std::lerp(from, to, share); }
    };
    /// A place on the road that stands at a place in the picture. Between them, both run evenly.
    struct Anchor {
        Value km, x;
    };
    struct Aim {
        int code;
        Value x;
    };
    /// What the picture is made for: groups, or who is first and last in a time trial.
    struct Stop {
        int rider;  ///< the first one
        double km;
        int group = 0;
        int riders = 0;
        bool isWatched = true;
    };

    std::vector<Stop> stops(const FollowedRace& race) const;
    void lay(const std::vector<Stop>& stops, const Room& room);
    double attention(bool isWatched) const { return isWatched ? 1 : others_; }
    double bunchLength(int riders, const Room& room) const;
    double roomOf(const Stop& stop, const Room& room) const;
    void aimAtRoad(const Room& room);
    double sumTo(double km) const;
    void place(const FollowedRace& race, const std::vector<Stop>& stops, const Room& room);
    void nameGroups(const FollowedRace& race, const Room& room);
    double shownX(int rider) const { return riderXs_[index_.at(rider)].now; }
    /// Between the anchors: what is `wanted` of the place that has the `given` value.
    double read(double given, Value Anchor::*by, Value Anchor::*wanted, double Value::*when) const;
    /// x, once everybody is where the last text says.
    double aimOf(double km) const { return read(km, &Anchor::km, &Anchor::x, &Value::to); }

    bool isTrial_ = false;
    double length_ = 0;            // km
    std::vector<double> heights_;  // m, one for each 500 m
    std::vector<double> sums_;     // of the heights before each, for means
    std::vector<Anchor> anchors_;  // from the left
    Value low_, rise_;             // m
    Value scale_{1, 1, 1};
    std::vector<Rider> riders_;
    std::vector<Value> riderXs_;
    std::unordered_map<int, std::size_t> index_;  // of riders, by their codes
    std::vector<Aim> groupXs_, faceXs_;
    std::vector<Place> groups_, faces_;
    std::vector<Naming> names_;
    int followed_ = 0;
    double others_ = 1;      // part of their room that groups get which nobody watches
    double crowd_ = 1;       // below 1 where riders have to stand closer than they like
    double since_ = 0;       // s, when the last text came
    double interval_ = 1;    // s between texts
    bool isPlaced_ = false;  // else everybody appears where he belongs
};
