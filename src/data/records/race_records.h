#pragma once

#include "stage_type.h"

#include <QList>
#include <QString>

constexpr int oldestYoungRider = 23;  ///< in the classification of the young

/// A race of the calendar.
struct FullRaceItem {
    int RaceCode = 0;
    QString Name;
    int Country = 0;
    int Level = 0;
    int Stages = 0;
    int Category = 0;   ///< 1 to 3
    int RaceStyle = 0;  ///< 1 to 4, decides who rides
    int Type = 0;
    int Continent = 0;
    int StartDate = 0;  ///< day of the season
    int EndDate = 0;
    int Points = 0;  ///< 1: has a points classification
    int Mountain = 0;
    int Young = 0;
    QString StageProfiles;  ///< a digit for each stage, as `StageType` reads it
    int Estado = 0;  ///< 0 open, 1 requested, 2 accepted, 3 not entered, 4 not taking part, 5 taking part
};

/// A point of a stage's road; there is one every 500 m.
struct RaceItem {
    int Code = 0;
    int Stage = 0;
    float Km = 0;
    int Height = 0;  ///< m
    int Slope = 0;   ///< percent, rounded down
    int Type = 0;    ///< a `PointType`
    QString Name;
    int Environment = 0;
    int Extra1 = 0;     ///< road surface
    qint64 Extra2 = 0;  ///< road piece
    int Climate = 0;
};

/// The start, a sprint, the top of a climb or the finish.
struct SpecialPoint {
    float Km = 0;
    QString Name;
    float Type = 0;
};

struct StageBasicItem {
    int MinHeight = 0;
    int MaxHeight = 0;
    float Length = 0;  ///< km
};

/// A team in a race, with its kit and who travels along.
struct RaceTeamItem {
    int TeamCode = 0;
    int Player = 0;  ///< never filled; see `isPlayer`
    QString Name;
    QString Abb;
    int Category = 0;
    int Level = 0;
    int Country = 0;
    int Maillot = 0;
    QString M1;
    QString M2;
    int Culotte = 0;
    QString C1;
    QString C2;
    int Fleet = 0;
    int Trainer = 0;
    int Mechanic = 0;
    int Physio = 0;
    bool Exterminated = false;  ///< has withdrawn
    bool isPlayer = false;
};

struct RaceMechanicItem {
    int MechanicCode = 0;
    float Media = 0;
    int Spec = 0;
    int SpecAbility = 0;
};

/// A race in which a team's trainer travels today.
struct RaceTrainItem {
    int RaceCode = 0;
    int Stage = 0;
    int Trainer = 0;
};

/// A rider's orders for a stage.
struct StrategyItem {
    int Code = 0;
    int RaceCode = 0;
    int Stage = 0;
    int Category = 0;
    int TeamCode = 0;
    int RiderCode = 0;
    int Role = 0;  ///< 1 to 5
    int Mountain = 0;
    int Points = 0;
    int Attacks = 0;
    int Escapes = 0;
    int Bike = 0;
    QString Bonus1;  ///< two numbers joined by "-"; the first one is the bonus
    QString Bonus2;
};

struct SelectedBike {
    int Code = 0;
    int Montana = 0;
    int Llano = 0;
    int Contra = 0;
    int Paves = 0;
    int Sprint = 0;
};

/// A rider's result in a stage that has just ended.
struct StageFinisher {
    int riderCode = 0;
    int teamCode = 0;
    int seconds = 0;
    int mountainPoints = 0;
    int points = 0;
    float condition = 0;  ///< what he has left, as it will be stored; only the player's riders need it
};

/// A stage that has just ended, before it is stored.
struct FinishedStage {
    int raceCode = 0;
    int stage = 0;
    QList<StageFinisher> finishers;  ///< the winner first
    int sprintsWon = 0;              ///< intermediate sprints won by the player's riders
};

/// The stored result of a stage.
struct InRaceClasItem {
    int Code = 0;
    int Race = 0;
    int Stage = 0;
    QString Result;  ///< "rider-team-seconds-mountain-points" for each finisher, joined with "!"
};

/// A rider's result in a stage, or his totals in the race.
struct EtapaItem {
    int etapa = 0;
    int tiempo = 0;  ///< s
    int PuntosMontana = 0;
    int PuntosRegularidad = 0;
    int puntometro = 0;  ///< place
};

struct CiclistaResult {
    int index = 0;
    int RiderCode = 0;
    QString RiderName;  ///< "A. Surname"
    int Age = 0;
    int Country = 0;
    int TeamCode = 0;
    QString TeamName;
    QString Abb;
    int RaceCode = 0;
    int puntoMetro = 0;  ///< place in the latest stage after the first
    bool eliminado = false;
    bool amarillo = false, rojo = false, verde = false, blanco = false;  ///< wears that jersey
    QList<EtapaItem> Resultados;  ///< the totals, then stage after stage
};

/// A line of the season's ranking of teams or riders.
struct ClasificationItem {
    QString Nombre;
    int StageWins = 0;
    int RaceWins = 0;
    int Points = 0;
    QString TeamName;
    int Pais = 0;
    int Posicion = 0;
    int TeamCode = 0;
    int RiderCode = 0;
    int Scouted = 0;
};
