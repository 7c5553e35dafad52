#pragma once

#include "database.h"
#include "rider_records.h"

/// Stores a new rider, senior (`type` 0) or youth, and gives his code. Needs his skills and his role.
int insertRider(Connection& connection, const RiderItem& rider, int type);

/// Names, places and looks for new riders. Only `CreateCyclist` can fail: it then gives −1.
class RiderCreation : public virtual Database {
public:
    QString ObtenerNombre(const QString& db, int culture);  ///< 0: any culture
    QString ObtenerApellido(const QString& db, int culture);
    int ObtenerRegion(const QString& db, int country);
    int ObtenerCulturaRegion(const QString& db, int region);
    int ObtenerCulturaPais(const QString& db, int country);
    std::array<int, 3> SeleccionarRaza(const QString& db, int country);
    int CreateCyclist(const QString& db, const RiderItem& rider, int type);
};
