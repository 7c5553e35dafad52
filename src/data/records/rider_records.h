#pragma once

#include <QList>
#include <QString>

/// Riders in a squad, a youth squad and next season's squad.
constexpr int squadLimit = 30;

/// What a rider is doing and how he feels.
struct StatusItem {
    int Status = 0;      ///< 0 available, 1 racing, 2 at a training camp, 3 injured or ill
    int StatusType = 0;  ///< the race's code while racing, the kind 1 to 10 while injured
    int StatusDays = 0;
    float Condition = 0;
    float Morale = 0;
    float Satisfaction = 0;
    QString Form;                           ///< as stored: 14 numbers joined with "!"
    QList<int> FormArray = QList<int>(14);  ///< one value for each five days of the season
    QString Tiredness;                      ///< likewise, 0 to 150
    QList<int> TirednessArray = QList<int>(14);
    int CurrentTraining = 0;
};

/// The season's results of a rider or a team.
struct ResultsItem {
    int Points = 0;
    int Races = 0;
    int Stages = 0;
    int RaceWins = 0;
    int StageWins = 0;
    int MountainWins = 0;
    int PointWins = 0;
    int YoungWins = 0;
    int Tour = 0;
    int Giro = 0;
    int Vuelta = 0;
};

/// Ten skills with their potentials, 0 to 100, and nine traits.
struct StatItem {
    float Resistencia = 0, ResistenciaPot = 0;
    float Recuperacion = 0, RecuperacionPot = 0;
    float MediaMontana = 0, MediaMontanaPot = 0;
    float Llano = 0, LlanoPot = 0;
    float Contra = 0, ContraPot = 0;
    float AltaMontana = 0, AltaMontanaPot = 0;
    float Paves = 0, PavesPot = 0;
    float Descenso = 0, DescensoPot = 0;
    float Sprint = 0, SprintPot = 0;
    float Explosividad = 0, ExplosividadPot = 0;
    int Lealtad = 0;
    int Profesionalidad = 0;
    int Ambicion = 0;
    int Caidas = 0;
    int Enfermedad = 0;
    int Lesion = 0;
    int Calor = 0;
    int Lluvia = 0;
    int Frio = 0;
};

/// A rider's contract, or an offer. In an offer, `Status` is the code of the team that he would join.
struct ContractItem {
    int Role = 0;     ///< 1 to 6
    int Seasons = 0;  ///< left, this one included
    int StartSeason = 0;
    int Salary = 0;  ///< for a season
    int Bonus = 0;
    int Status = 0;     ///< 0 in force, 1 retiring, 2 agreed with a team, in the reserve or just signed
    int Objetivo1 = 0;  ///< a race's code, 0 for none
    int Objetivo2 = 0;
    int Objetivo3 = 0;
};

/// A contract that begins in a later season.
struct ContractBrief {
    int RiderCode = 0;
    int Role = 0;
    int Seasons = 0;
    int StartSeason = 0;
    int Salary = 0;
    int Bonus = 0;
    int Status = 0;  ///< always 0
    int Objetivo1 = 0;
    int Objetivo2 = 0;
    int Objetivo3 = 0;
    int NewTeam = 0;
};

/// A rider as the whole game sees him. Code 0: there is no such rider.
struct RiderItem {
    int RiderCode = 0;
    QString Name;
    QString Surname;
    QString Alias;
    int Age = 0;
    int Country = 0;
    int Region = 0;
    int TeamCode = 0;
    QString TeamAbb;  ///< his team's abbreviation; only in lists of the transfer market
    int Height = 0;   ///< cm
    int Weight = 0;   ///< kg
    QString Face;
    int Spec = 0;  ///< speciality, 1 to 9
    float Average = 0;
    float AveragePot = 0;
    StatusItem Status;
    ResultsItem Results;
    StatItem Stats;
    ContractItem Contract;
    int AvatarIndex = 0;         ///< place in the list that he was read into
    float EstimatedAverage = 0;  ///< only while a rider is being made
    int Scouted = 0;
    int Portfolio = 0;
};

/// A short line of the new game's team lists.
struct RiderDataItem {
    int Code = 0;
    int TeamCode = 0;
    QString Name;
    QString Surname;
    int Country = 0;
    float Average = 0;
    int Spec = 0;
};

/// One season in the history of a rider or a team.
struct Historical {
    int IndexCode = 0;  ///< never filled
    int Season = 0;
    int CarrerasDisputadas = 0;
    int VictoriasEtapa = 0;
    int VictoriasCarrera = 0;
    int Puntos = 0;
    int RiderOrTeamCode = 0;  ///< never filled
    QString Teamname;         ///< abbreviation of a rider's team
};
