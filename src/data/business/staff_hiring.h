#pragma once

#include "sql_connection.h"
#include "staff_records.h"

// Trainers, mechanics and physios come to the club and stay, on an open database. Errors throw.

/// Somebody new who can be hired today, of level 1 to 3.
void createCandidate(Connection& connection, StaffKind kind, int level);
/// Makes a candidate a member of the club, who is paid for all days at once. `team` is for trainers.
void hireStaff(Connection& connection, StaffKind kind, int code, int days, int team);
constexpr int renewalDays = 15;
/// For these days more.
void renewStaff(Connection& connection, StaffKind kind, int code);

// The same at headquarters, where all six kinds have contracts and salaries for seasons.

/// What a candidate asks for.
int wishedSalary(StaffKind kind, int speciality, float rating);
/// Makes a candidate a member of the club, whose wages count from today on. `team` is for trainers.
void hireForSeasons(Connection& connection, StaffKind kind, int code, int team, int salary, int seasons);
/// The new contract takes the place of the old one.
void renewForSeasons(Connection& connection, StaffKind kind, int code, int salary, int seasons);
/// Only who isn't busy can go.
void dismissStaff(Connection& connection, StaffKind kind, int code);
/// Raises the skill by a point, or the speciality's degree by a step, for good.
enum class StaffBoost { skill, speciality };
void improveStaff(Connection& connection, StaffKind kind, int code, StaffBoost boost);
