#pragma once

#include "sql_connection.h"
#include "staff_records.h"

// Trainers, mechanics and physios come to the club and stay, on an open database. Errors throw.

/// Somebody new who can be hired today, of level 1 to 3.
void createCandidate(Connection& connection, StaffKind kind, int level);
/// Makes a candidate a member of the club. The whole contract is paid at once. `team` is for trainers.
void hireStaff(Connection& connection, StaffKind kind, int code, int days, int team);
/// For 15 days more.
void renewStaff(Connection& connection, StaffKind kind, int code, int cost);
