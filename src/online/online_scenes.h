#pragma once

#include "component.h"
#include "online_news.h"

constexpr int lobbyScene = 6;       ///< where players of the league meet
constexpr int onlineRaceScene = 7;  ///< a race that they ride together; finds its `OnlineToken`
constexpr int podiumScene = 11;     ///< the first three of such a race

/// Who is signed in to the league, on the way from the career to the lobby. The career destroys it when it
/// goes on.
class OnlineLink : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "OnlineLink";

    int userCode = 0;
    QString userEmail;
    QString ID;  ///< by which the provider of the sign-in knows the player: a secret
    int loginType = 0;
    int localTeam = 0;  ///< the career's

    void wake() override { keep(objectName); }
};

/// The race that the player takes part in, on the way from the lobby to its screen, which destroys it when it
/// goes back.
class OnlineToken : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "Token";

    QString IP;  ///< the race host's name
    int Port = 0;
    QString Pass;  ///< by which the host knows its players: a secret
    int Code = 0;  ///< the race's at the service
    int RaceCode = 0;
    int StageCode = 0;   ///< from 1
    int Division = 0;    ///< for `originalWorld`
    int PlayerCode = 0;  ///< the user's
    int ClanCode = -1;   ///< −1: none
    QString ClanName;

    void wake() override { keep(objectName); }
};

/// What the league's screens know again when the player comes back to them, also from a day in his career.
class OnlineMemory : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "OnlineMemory";

    static OnlineMemory& of(Engine& engine);

    QHash<QString, QSet<int>> lineUps;  ///< by their careers: proposed for the next race too
    int race = 0;                       ///< its code at the service
    QList<OnlineNews> news;             ///< of that race, the newest first

    void wake() override { keep(objectName); }
};
