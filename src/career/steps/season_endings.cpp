#include "season_endings.h"

#include "save_slots.h"
#include "youth_squad.h"

namespace {

QStringList textsOf(Statement rows) {
    QStringList texts;
    while (rows.next()) texts.append(rows.text(0));
    return texts;
}

/// Contracts of the manager's staff count days, and the change of season takes two; those at headquarters
/// count seasons.
QString leavingStaffSql(bool inSeasons) {
    const QString named = "SELECT %2 FROM %1 WHERE Jugador = 1 AND Seasons BETWEEN 1 AND %3";
    const QString last = QString::number(inSeasons ? 1 : 2);
    const auto kind = [&](const char* table) { return named.arg(table, "Name || ' ' || Surname", last); };
    QStringList kinds = {named.arg("Trainer", "Nombre || ' ' || Apellido", last), kind("Mechanic"),
                         kind("Physio")};
    if (inSeasons) kinds += {kind("Scout"), kind("Doctor"), kind("Psycho")};
    return kinds.join(" UNION ALL ");
}

}  // namespace

SeasonEndings endingsOf(Connection& connection) {
    const bool isHub = frontEnd(connection) == FrontEnd::hub;
    const auto atHub = [&](const char* sql) {
        return isHub ? textsOf(connection.query(sql)) : QStringList();
    };
    return {
        .youths = textsOf(connection.query(
            "SELECT Name || ' ' || Surname FROM Juvenil WHERE Contratado = 1 AND Age >= ?", lastYouthAge)),
        .found = atHub("SELECT Name || ' ' || Surname FROM Juvenil WHERE Contratado = 0"),
        .shortlist = atHub("SELECT Nombre FROM Cartera ORDER BY Media DESC"),
        .staff = textsOf(connection.query(leavingStaffSql(isHub))),
        .sponsors = textsOf(
            connection.query("SELECT Nombre FROM Sponsors WHERE Seleccionado = 1 AND DiaFinContrato <= 0"))};
}
