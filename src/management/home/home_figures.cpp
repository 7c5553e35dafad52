/*
 * Copies a team's ranking row into display values, with the points as text.
 */
#include "home_figures.h"

#include "race_records.h"

HomeStanding HomeStanding::of(const ClasificationItem& team, int playersTeam) {
    return {team.Posicion, team.Pais, team.Nombre, QString::number(team.Points),
            team.TeamCode == playersTeam};
}

#include "moc_home_figures.cpp"
