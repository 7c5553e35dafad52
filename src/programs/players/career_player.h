#pragma once

class Desk;

/// Somebody who plays a career day by day. Whatever keeps him from going on throws.
class CareerPlayer {
public:
    virtual ~CareerPlayer() = default;

    virtual const Desk& desk() const = 0;
    /// Looks after the club and takes part in the day's races, up to the question about the next day.
    virtual void playDay() = 0;
    /// Goes on to the next day, or from the last one to the next season.
    virtual void goOn() = 0;
};
