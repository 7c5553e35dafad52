#pragma once

#include <QString>

/// The kinds of staff, by the codes that the whole game uses.
enum class StaffKind { rider = 0, trainer = 1, mechanic, physio, scout, doctor, psychologist };

struct TrainerItem {
    int CodigoEntrenador = 0;
    QString Nombre;
    QString Apellido;
    int Edad = 0;
    int Nacionalidad = 0;
    int Media = 0;
    int Especialidad = 0;
    int HabilidadEspecialidad = 0;
    int Status = 0;  ///< 0 free, 1 at a race, 2 at a training camp
    int StatusType = 0;
    int StatusDay = 0;
    int Equipo = 0;
    int Contrato = 0;  ///< days left; seasons in the second management front end
    int Salario = 0;
    int Jugador = 0;  ///< 1: works for the player
};

/// What all but the trainers have in common.
struct StaffItem {
    QString Name;
    QString Surname;
    int Age = 0;
    int Country = 0;
    float Media = 0;
    int Spec = 0;
    int SpecAbility = 0;
    int Status = 0;  ///< 0 free, 1 at a race or searching, 2 doing research
    int StatusDays = 0;
    int Seasons = 0;  ///< as `Contrato` of a trainer
    int Salary = 0;
    int Jugador = 0;
};

struct MechanicItem : StaffItem {
    int MechanicCode = 0;
    int StatusType = 0;
};

struct PhysioItem : StaffItem {
    int PhysioCode = 0;
    int StatusType = 0;
};

struct DoctorItem : StaffItem {
    int DoctorCode = 0;
    int StatusType = 0;
};

struct PsychoItem : StaffItem {
    int PsychoCode = 0;
    int StatusType = 0;
};

struct ScoutItem : StaffItem {
    int ScoutCode = 0;
    QString StatusType;  ///< the running search: category, speciality, country and region, joined by "-"
};
