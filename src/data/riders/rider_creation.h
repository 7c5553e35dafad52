#pragma once

#include "database.h"
#include "rider_records.h"

// The work of the operations below, on an open database. Errors throw.

QString anyFirstName(Connection& connection, int culture);
QString anySurname(Connection& connection, int culture);
/// How somebody of this culture may be called: as nobody whom everybody knows.
struct PersonName {
    QString first, last;
};
PersonName anyPersonName(Connection& connection, int culture);
int anyRegion(Connection& connection, int country);
int cultureOfCountry(Connection& connection, int country);
std::array<int, 3> looksOfCountry(Connection& connection, int country);
/// Stores a new rider, senior (`type` 0) or youth, and gives his code. Needs his skills and his role.
int insertRider(Connection& connection, const RiderItem& rider, int type);
/// A new senior and his contract, without his skills.
void insertSenior(Connection& connection, const RiderItem& rider, int code);

/// Names, places and looks for new riders. Only `CreateCyclist` can fail: it then gives −1.
class RiderCreation : public virtual Database {
public:
    QString ObtenerNombre(const QString& db, int culture);  ///< 0: any culture
    QString ObtenerApellido(const QString& db, int culture);
    int ObtenerRegion(const QString& db, int country);  ///< a random one, 0 if there is none
    int ObtenerCulturaRegion(const QString& db, int region);
    int ObtenerCulturaPais(const QString& db, int country);
    /// The country's three groups of looks (1 to 5), the most usual first.
    std::array<int, 3> SeleccionarRaza(const QString& db, int country);
    int CreateCyclist(const QString& db, const RiderItem& rider, int type);
};
