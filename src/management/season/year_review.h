#pragma once

#include "desk.h"

/// The day of the year that is remembered: the biggest race won, or the best result of all.
struct RememberedDay {
    Q_GADGET
    QML_VALUE_TYPE(rememberedDay)
    Q_PROPERTY(int day MEMBER day)
    Q_PROPERTY(QString race MEMBER race)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int stageType MEMBER stageType)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(bool hasJersey MEMBER hasJersey)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(QString portrait MEMBER portrait)
public:
    int day = 0;  ///< 0: the team finished no stage
    QString race;
    int country = 0;
    int stageType = 0;
    int place = 0;
    bool hasJersey = false;  ///< he wore the leader's jersey home
    QString rider;
    QString portrait;
    bool operator==(const RememberedDay&) const = default;
};

/// What a season brought, as its last page tells it.
struct YearReview {
    Q_GADGET
    QML_VALUE_TYPE(yearReview)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(int teams MEMBER teams)
    Q_PROPERTY(QString nextDivision MEMBER nextDivision)
    Q_PROPERTY(QList<int> places MEMBER places)
    Q_PROPERTY(QList<int> wins MEMBER wins)
    Q_PROPERTY(int raceWins MEMBER raceWins)
    Q_PROPERTY(int stageWins MEMBER stageWins)
    Q_PROPERTY(QString balance MEMBER balance)
    Q_PROPERTY(QString earned MEMBER earned)
    Q_PROPERTY(bool hasLost MEMBER hasLost)
    Q_PROPERTY(QString bestName MEMBER bestName)
    Q_PROPERTY(int bestPoints MEMBER bestPoints)
    Q_PROPERTY(int bestRaceWins MEMBER bestRaceWins)
    Q_PROPERTY(int bestStageWins MEMBER bestStageWins)
    Q_PROPERTY(QString bestFigure MEMBER bestFigure)
    Q_PROPERTY(RememberedDay finest MEMBER finest)
public:
    int place = 0;         ///< among all teams
    int teams = 0;         ///< how many are ranked
    QString nextDivision;  ///< a word key if the team goes up or down, else empty
    QList<int> places;     ///< at the end of each day
    QList<int> wins;       ///< the days on which a race was won
    int raceWins = 0;
    int stageWins = 0;
    QString balance;
    QString earned;  ///< since the season began
    bool hasLost = false;
    QString bestName;  ///< of the rider with most points
    int bestPoints = 0;
    int bestRaceWins = 0;
    int bestStageWins = 0;  ///< races of one day count here, too
    QString bestFigure;
    RememberedDay finest;
    bool operator==(const YearReview&) const = default;
};

/// Read it before anybody goes up or down.
YearReview reviewYear(Desk& desk);
