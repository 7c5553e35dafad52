#include "online_feed.h"

#include "online_race_rows.h"
#include "stage_points.h"

namespace {

/// A RoadPointSign for a point of the road; −1 if it has none.
int signOf(int pointKind) {
    switch (pointKind) {
        case intermediateSprint:
            return 0;
        case highestClimb:
            return 1;
        case climbOfCategory1:
        case climbOfCategory2:
        case climbOfCategory3:
        case climbOfCategory4:
            return 2 + pointKind - climbOfCategory1;
        default:
            return -1;
    }
}

}  // namespace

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

void OnlineFeed::ShowMessage(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind) {
    const bool isAttack = kind == FollowedRace::Event::attack;
    add(rider, {.icon = isAttack ? "local_fire_department" : "redo",
                .word = isAttack ? "txtRiderAttacks" : "txtRiderAnswers"});
}

void OnlineFeed::ShowPoints(const FollowedRace::RaceRiderItem& rider, FollowedRace::Event::Kind kind,
                            int gain) {
    add(rider, {.icon = kind == FollowedRace::Event::points ? "bolt" : "terrain", .gain = gain});
}

bool OnlineFeed::showWinner(const FollowedRace::RaceRiderItem& rider, int pointKind) {
    if (pointKind == flatFinish || signOf(pointKind - summitFinish) > 0) {
        add(rider, {.icon = "emoji_events", .word = "txtRiderWins"});
        return true;
    }
    const int sign = signOf(pointKind);
    if (sign < 0) return false;
    add(rider, {.sign = sign});
    return true;
}

#include "moc_online_feed.cpp"
