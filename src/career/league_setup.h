#pragma once

#include "save_records.h"

#include <QList>

class Connection;
class Godness;
class SQLiteControl;

// How the teams of a database are made ready for a new career. `db` is "URI=file:" and a path. All of
// this throws, and stores everything or nothing.

/// Recomputes the level of each team: the average of its riders, cut to a whole number.
void CalcularMedias(const QString& db);

/// Whose riders get a role: all teams', one team's by its code, or nobody's, where the author of the world
/// has chosen them.
struct RolesOf {
    static constexpr int nobody = 0, everybody = -1;
};
/// Gives riders a role in the team, and everybody a season's form without tiredness.
void AsgnarRolesYFormas(const QString& db, int rolesOf = RolesOf::everybody);

/// In worlds that players make, riders whom nobody has changed get a role that suits them, once. Those who
/// have been changed keep theirs, as far as their teams have room for it. The original worlds lie in
/// `package`.
void settleRoles(const QString& db, const QString& package);

/// A season's form in five ways: one value for each block of five days.
struct FormCurves {
    const char* a;
    const char* b;
    const char* c;
    const char* d;
    const char* e;
};
constexpr FormCurves firstSeasonForms = {
    "80!90!100!100!90!80!70!60!70!80!90!90!100!100", "90!90!100!90!80!70!80!90!100!90!80!70!80!90",
    "90!90!90!80!70!70!80!90!100!90!80!90!90!90",    "80!70!80!90!100!90!80!70!70!80!90!100!100!100",
    "80!70!80!90!100!90!80!90!100!100!90!80!70!60",
};

/// The work of `AsgnarRolesYFormas`, on an open database.
void assignRolesAndForms(Connection& connection, const FormCurves& curves, int rolesOf = RolesOf::everybody);
/// Plans a season's form for each rider of a team; they begin it rested.
void planForms(Connection& connection, int team, const FormCurves& curves = firstSeasonForms);

/// Makes this the player's team, the only one.
void SeleccionarEquipo(SQLiteControl& sqLite, int Code);

/// Puts the player's own team in the place of one of eleven weaker ones, with a new squad in which `rider`
/// rides, and makes the league ready. Works on the database in play; `team` gets its code. The others keep
/// their roles if `rolesAreChosen`.
void CrearEquipoNuevo(SQLiteControl& sqLite, Godness& godness, TeamData& team, int Especialidad,
                      const QString& Name, const QString& Surname, const QString& Face,
                      bool rolesAreChosen = false);

/// A rider as the choice of roles sees him.
struct SquadMember {
    int code = 0;
    int speciality = 0;
    float average = 0;
};

/// The four leaders for the classics, out of the best of the specialities 8 and 9, each best first.
QList<SquadMember> pickLeaders(QList<SquadMember> eights, QList<SquadMember> nines);
