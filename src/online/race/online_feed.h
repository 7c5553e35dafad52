#pragma once

#include "followed_race.h"
#include "online_news.h"
#include "rows.h"

/// What has happened on the road, the newest first.
class OnlineFeed {
public:
    static constexpr int most = 15;

    void ShowMessage(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind);
    void ShowPoints(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind, int gain);
    /// He was the best at a special point of the road, by its `PointType`. False for other types.
    bool showWinner(const FollowedRace::RaceRiderItem& rider, int pointType);

    void goOnFrom(const QList<OnlineNews>& news);

    Rows<OnlineNews>* rows() { return &rows_; }
    OnlineNews newest() const { return rows_.size() == 0 ? OnlineNews() : rows_.at(0); }

private:
    void add(const FollowedRace::RaceRiderItem& rider, OnlineNews news);

    Rows<OnlineNews> rows_;
    int count_ = 0;
};
