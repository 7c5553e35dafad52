#pragma once

#include "club_records.h"
#include "database.h"

/// The manager's first name and surname; "Manager" and "ManagerSurname" if none are stored.
std::array<QString, 2> managerName(Connection& connection);

/// The region, if it lies in the country; else one that does, or 0 if there is none.
int regionIn(Connection& connection, int country, int region);

/// Names behind codes. What isn't there gives an empty text; no operation here throws.
class NameLookups : public virtual Database {
public:
    QList<CountrySimpleItem> GetSimpleCountryData(const QString& db);
    QString NombreNacion(const QString& db, int country);
    QString NombreRegion(const QString& db, int region);
    QString ObtenerNombreEquipo(const QString& db, int team);
    QString ObtenerAbrEquipo(const QString& db, int team);
    std::array<QString, 2> GetNombreManager(const QString& db);
};
