#pragma once

#include "rider_records.h"

/// A team. Code 0: there is no such team.
struct TeamItem {
    int TeamCode = 0;
    int Player = 0;
    QString Name;
    QString Abb;
    int Category = 0;  ///< division, 1 or 2
    int Level = 0;
    int Country = 0;
    int Region = 0;
    int Maillot = 0;
    QString M1;
    QString M2;
    int Culotte = 0;
    QString C1;
    QString C2;
    ResultsItem Results;
};

/// A line of the team lists.
struct TeamDataItem {
    int Code = 0;
    QString Name;
    QString Abb;
    float Level = 0;
    int Category = 0;
    int Country = 0;
    int Maillot = 0;
    QString M1;
    QString M2;
    QList<RiderDataItem> BestRiders;  ///< filled by the screen
};

/// An account of the club's book.
struct FinanzasItem {
    int Index = 0;
    QString Nombre;
    int Dia = 0;
    int Semana = 0;  ///< of the balance: days in the red
    int Temporada = 0;
};

/// A message in the inbox. Its texts are word keys; `Valor1` to `Valor5` go into the body.
struct MessageItem {
    int MessageCode = 0;
    int Leido = 0;
    QString Title;
    QString Description;
    QString Sender;
    QString Date;  ///< "day/season"
    QString Valor1;
    QString Valor2;
    QString Valor3;
    QString Valor4;
    QString Valor5;
};

/// A milestone of the club.
struct HitoItem {
    int Hito = 0;
    QString Nombre;
    int TipoPremio = 0;  ///< 1 tokens, 2 money
    int Premio = 0;
    int VecesConseguido = 0;
    int PremiosPorRecoger = 0;
    QString FrecuenciaObtencion;  ///< the counts that bring a prize, joined with ","
    int LimiteObtencion = 0;      ///< 1: only the first time
    int VecesConsecutivas = 0;
};

struct CountrySimpleItem {
    int Code = 0;
    QString Name;
    int Continent = 0;
};

/// Something that goes on in real time, also while the game is closed. Judge it by `RiderCode`: the rest
/// stays when it ends.
struct TimedSlot {
    int Code = 0;
    int RiderCode = 0;  ///< 0: nothing goes on
    int Type = 0;
    int StartYear = 0;  ///< local time, like the next five
    int StartMonth = 0;
    int StartDay = 0;
    int StartHour = 0;
    int StartMinute = 0;
    int StartSecond = 0;
    int DbDay = 0;
    int Status = 0;
};

/// The training of a rider (code 1) or of a youth (2). Status 1 running, 2 ready to collect.
struct TrainItem : TimedSlot {};

/// The scouting of a youth. `Status` is the level that he will reach, 2 to 5.
struct ScoutingItem : TimedSlot {};

/// A place for training camps.
struct StageItem {
    int CodigoStage = 0;
    QString NombreStage;
    int Nivel = 0;
    int CosteUnitario = 0;
    int Tipo = 0;
    int Continente = 0;
    int Atributo1 = 0;
    int Atributo2 = 0;
    int Atributo3 = 0;
};

/// The running training camp. Code 0: there is none.
struct CurrentStageItem {
    int CodigoStage = 0;
    int NumeroDias = 0;  ///< left
    int DiaInicio = 0;
    int DiaFin = 0;
    int Entrenador = 0;
    QString Ciclistas;  ///< codes joined with "!"
    int Coste = 0;
    int Tipo = 0;
};
