#pragma once

#include "lobby_screen.h"
#include "moving_rows.h"
#include "profile_graph.h"
#include "race_duration.h"
#include "race_records.h"
#include "rows.h"

#include <QtQml/qqmlregistration.h>
#include <QDateTime>

struct OriginalWorld;

/// An online race that can still be joined.
struct OpenRaceRow {
    Q_GADGET
    QML_VALUE_TYPE(openRaceRow)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString world MEMBER world)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int stage MEMBER stage)
    Q_PROPERTY(bool isOneDay MEMBER isOneDay)
    Q_PROPERTY(int type MEMBER type)
    Q_PROPERTY(int length MEMBER length)
    Q_PROPERTY(int duration READ duration)
    Q_PROPERTY(int teams MEMBER teams)
    Q_PROPERTY(bool hasMates MEMBER hasMates)
    Q_PROPERTY(int minutes MEMBER minutes)
    Q_PROPERTY(bool isLate MEMBER isLate)
    Q_PROPERTY(bool isShown MEMBER isShown)
public:
    int code = 0;
    QString name;
    QString world;  ///< as of `worldWord`
    int country = 0;
    int stage = 0;
    bool isOneDay = false;  ///< a race without stages
    int type = 0;           ///< 1 medium mountains, 2 high mountains, 3 cobbles, 4 flat, 5 time trial
    int length = 0;         ///< km
    int teams = 0;          ///< of users
    bool hasMates = false;  ///< somebody of the player's clan is in it
    int minutes = 0;        ///< until the start at most; 0: it has started
    bool isLate = false;    ///< nobody can join any more
    bool isShown = false;   ///< in large, beside the list

    int duration() const { return usualMinutes(length, type); }  ///< minutes, about
    bool operator==(const OpenRaceRow&) const = default;
};

/// A place at the start of an online race. Free without a team.
struct StartPlace {
    Q_GADGET
    QML_VALUE_TYPE(startPlace)
    Q_PROPERTY(QString abb MEMBER abb)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString player MEMBER player)
    Q_PROPERTY(bool isMate MEMBER isMate)
public:
    QString abb;
    QString team;
    QString player;
    bool isMate = false;  ///< of the player's clan
    bool operator==(const StartPlace&) const = default;
};

/// The lobby's races: those that start next, one of them in large, or the one that the player is in.
class LobbyRaces : public LobbyScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* raceGrid READ grid CONSTANT)
    Q_PROPERTY(QAbstractListModel* playerGrid READ places CONSTANT)
    Q_PROPERTY(bool isRefreshing READ isRefreshing NOTIFY changed)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    Q_PROPERTY(bool isInRace READ isInRace NOTIFY changed)
    Q_PROPERTY(OpenRaceRow race READ race NOTIFY changed)
    Q_PROPERTY(int secondsLeft MEMBER secondsLeft_ NOTIFY changed)
    Q_PROPERTY(ProfileGraph* lobbyRaceProfile READ profile CONSTANT)
    Q_PROPERTY(QString start MEMBER start_ NOTIFY changed)
    Q_PROPERTY(QString end MEMBER end_ NOTIFY changed)
public:
    QList<LeagueRace> nextRaces;
    LeagueSeat myRace;  ///< `Code` 0: the player is in no race

    void wake() override { every(1, 1, &LobbyRaces::showTime); }

    Q_INVOKABLE void RefreshRaces() { run(signInAndRefresh()); }
    Q_INVOKABLE void OpenStageProfile(int index);  ///< of the list, as the player has seen it

    Task RefreshMyRaces();
    const LeagueRace* shownRace() const { return findNext(shown_); }

    bool isRefreshing() const { return refreshing_ > 0; }
    bool isEmpty() const { return isLoaded_ && nextRaces.isEmpty() && !isInRace(); }
    bool isInRace() const { return myRace.Code != 0; }
    /// The one in large: of the list, or the player's own.
    OpenRaceRow race() const;
    ProfileGraph* profile() { return &profile_; }
    Rows<OpenRaceRow>* grid() { return &grid_; }
    Rows<StartPlace>* places() { return &places_; }

signals:
    void changed();

private:
    Task signInAndRefresh();
    const LeagueRace* findNext(int code) const;
    void take(const QList<LeagueRace>& races);
    void showInRace();
    void PopulateProfile(const OriginalWorld& world, int race, int stage);
    /// Reads who is in the race in large.
    Task GetPlayers(LeagueQuery query);
    void PopulateRegisteredPlayers(const QList<LeaguePlayer>& players);
    void showTime();
    OpenRaceRow rowOf(const LeagueRace& race) const;
    int secondsUntil(int timeLeft) const;

    bool isLoaded_ = false;
    int refreshing_ = 0;
    int shown_ = 0;  ///< the race's code
    QDateTime asked_;
    OpenRaceRow ownRace_;
    int secondsLeft_ = 0;
    MovingRows<OpenRaceRow> grid_;
    Rows<StartPlace> places_;
    ProfileGraph profile_;
    QString start_;
    QString end_;
};
