#pragma once

#include "followed_race.h"
#include "rows.h"

/// A line of the live coverage.
struct OnlineNews {
    Q_GADGET
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(int sign MEMBER sign)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString abb MEMBER abb)
    Q_PROPERTY(int gain MEMBER gain)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int number = 0;  ///< since the start
    double km = 0;
    QString icon;
    int sign = -1;  ///< of a sprint or a climb, in place of the icon, as RoadPointSign has them
    QString word;   ///< what the rider does, with his name in it; empty: his name alone
    QString rider;
    QString team;  ///< "Papaya Works (PAP)"
    QString abb;
    int gain = 0;  ///< of points
    int group = 0;
    bool isOwn = false;
    bool operator==(const OnlineNews&) const = default;
};

/// What has happened on the road, the newest first.
class OnlineFeed {
public:
    static constexpr int most = 15;

    void ShowMessage(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind);
    void ShowPoints(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind, int gain);
    /// He was the best at a special point of the road, by its `PointType`. False for other types.
    bool showWinner(const FollowedRace::RaceRiderItem& rider, int pointType);

    Rows<OnlineNews>* rows() { return &rows_; }
    OnlineNews newest() const { return rows_.size() == 0 ? OnlineNews() : rows_.at(0); }

private:
    void add(const FollowedRace::RaceRiderItem& rider, OnlineNews news);

    Rows<OnlineNews> rows_;
    int count_ = 0;
};
