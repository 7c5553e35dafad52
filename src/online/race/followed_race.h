#pragma once

#include "league_records.h"
#include "player.h"

#include <QList>

#include <functional>
#include <span>

/// An online race as one of its players follows it: who rides for whom, and where everybody is by the last
/// word of the host.
class FollowedRace {
public:
    struct RaceRiderItem : LeagueRider {
        bool isPlayer = false;  ///< rides for the player
        bool isClan = false;    ///< for him or somebody of his clan
        QString ClanName;
        int InRacePos = 0;    ///< from 1
        double Position = 0;  ///< m from the start
        int Speed = 0;        ///< km/h
        int Group = 0;        ///< from 1; 0 while nobody knows
        int Slope = 0;        ///< percent
        int OrderStatus = 0;  ///< an OnlineOrder::Code
        int LastOrder = 0;    ///< the one before it
        int Condition = 100, CurrentExpl = 100;
        int CurrentEffort = 70, OrderedEffort = 70, MaxEffort = 100;  ///< percent
        int Points = -1, MountainPoints = -1;                         ///< −1: not known yet
        bool lastKM = false;                                          ///< from there on he takes no orders
    };
    struct GroupItem {
        int Group = 0;          ///< from 1
        int TimeFromFirst = 0;  ///< s
        int LeaderPos = 0;      ///< m, where its first rider is
        int Riders = 0;
        int myRiders = 0;
        int Speed = 0;  ///< km/h
        int Km = 0;     ///< m, as the host says
        int Slope = 0;  ///< percent
        bool Finished = false;
    };
    /// What has happened between two texts.
    struct Event {
        enum Kind { attack, answer, points, mountainPoints };
        Kind kind;
        int rider;     ///< his code
        int gain = 0;  ///< of points
    };

    double length = 0;     ///< km
    bool isTrial = false;  ///< everybody rides for himself and takes no orders
    int user = 0;          ///< the player's code
    int clan = -1;         ///< his; −1: none

    void setPlayers(const QList<LeaguePlayer>& players) { players_ = players; }
    void setRiders(const QList<LeagueRider>& riders, const QString& clanName);
    /// Takes over what the host says. Records that make no sense are left out.
    QList<Event> read(const PublishedRace& race);

    const QList<LeaguePlayer>& players() const { return players_; }
    const QList<RaceRiderItem>& riders() const { return riders_; }  ///< the first one first
    const QList<GroupItem>& groups() const { return groups_; }
    const RaceRiderItem* rider(int code) const;
    const GroupItem* group(int number) const;  ///< null for a number that no group has
    const GroupItem* mainGroup() const;        ///< the first one of the largest
    /// Where most of these riders are now, the first group of several; 0 if they are in none.
    int groupOfMost(const QList<int>& riders) const;
    const LeaguePlayer* player(int code) const;
    int attacksLeft() const;
    /// About how long it takes until the result comes, in minutes of the player's clock, if the last riders
    /// use all of their time. 0 before somebody has won, and in a time trial, where it comes soon.
    int minutesToResult() const;
    /// In a time trial, how long ago the first one was where this rider is now: seconds of the race.
    int secondsBehind(const RaceRiderItem& rider) const;

private:
    void readPlayers(QByteArrayView text);
    void readGroups(QByteArrayView text);
    QList<Event> readRiders(QByteArrayView text);
    void readTrialTime(const QList<RaceRiderItem>& before, int speed);

    QList<LeaguePlayer> players_;
    QList<RaceRiderItem> riders_;
    QList<GroupItem> groups_;
    // In a time trial, seconds of the race
    double now_ = 0;
    struct Passage {
        double metres, time;
    };
    std::vector<Passage> first_;  ///< when the first one was where
};

/// The whole numbers of a record, whose fields stand between "-". False if one is missing, is none or is too
/// large, or if there are more.
bool readNumbers(QByteArrayView record, std::span<int> numbers);
/// Calls `take(record)` for each record of a text.
void eachRecord(QByteArrayView text, const std::function<void(QByteArrayView)>& take);
