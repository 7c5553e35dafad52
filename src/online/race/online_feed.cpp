#include "online_feed.h"

#include "online_race_rows.h"
#include "point_type.h"
#include "short_name.h"

void OnlineFeed::add(const FollowedRace::RaceRiderItem& rider, OnlineNews news) {
    news.number = ++count_;
    news.km = rider.Position / 1000;
    news.rider = shortName(rider);
    news.team = teamLabel(rider);
    news.abb = rider.TeamAbb;
    news.group = rider.Group;
    news.isOwn = rider.isPlayer;
    QList<OnlineNews> lines = rows_.list();
    lines.prepend(news);
    rows_.set(lines.mid(0, most));
}

void OnlineFeed::goOnFrom(const QList<OnlineNews>& news) {
    rows_.set(news);
    count_ = newest().number;
}

void OnlineFeed::ShowMessage(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind) {
    const bool isAttack = kind == FollowedRace::Event::attack;
    add(rider, {.icon = isAttack ? "local_fire_department" : "redo",
                .word = isAttack ? "txtRiderAttacks" : "txtRiderAnswers"});
}

void OnlineFeed::ShowPoints(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind,
                            int gain) {
    add(rider, {.icon = kind == FollowedRace::Event::points ? "bolt" : "terrain", .gain = gain});
}

bool OnlineFeed::showWinner(const FollowedRace::RaceRiderItem& rider, int pointType) {
    const int sign = PointType::signOf(pointType);
    if (PointType::isFinish(pointType)) {
        add(rider, {.icon = "emoji_events", .word = "txtRiderWins"});
    } else if (sign >= 0) {
        add(rider, {.sign = sign});
    } else {
        return false;
    }
    return true;
}

#include "moc_online_news.cpp"
