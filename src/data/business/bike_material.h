#pragma once

#include "business_records.h"
#include "database.h"

/// What a bike can do on the flat, in medium mountains, on cobbles, in high mountains, in a sprint, downhill
/// and against the clock. A plain bike has 80. Throws.
std::array<int, 7> bikeAbilities(Connection& connection, int bike);
/// The word key of the ability that a part (1 frame, 2 gears, 3 wheels) improves on a bike.
const char* partGain(int bike, int part);
/// Has one of the club's mechanics improve a part of a bike. Throws unless all of them are free for it.
void startResearch(Connection& connection, int bike, int part, int days, int mechanicCode);

/// What a day with a maker's bikes costs at headquarters, by their quality from 1 to 3; 0 without a contract.
constexpr int bikeMakerCost(int quality) { return quality > 0 ? quality * 5000 + 5000 : 0; }

/// What the present contract costs a day; 0 without one.
int dailyBikeCost(Connection& connection);

// What headquarters do each night, on an open database. Errors throw.

/// Brings research a day on. A part that is ready improves its bike, with a message.
void researchBikes(Connection& connection, int day, int season);
void payBikeMaker(Connection& connection);

/// Bikes (1 standard, 2 mountain, 3 time trial), who makes them, and research on their parts.
class BikeMaterial : public virtual Database {
public:
    QList<PatrocinadorMaterialItem> GetMaterials(const QString& db, int first, int second, int third);
    QList<PatrocinadorMaterialItem> GetSponsorsMaterial(const QString& db);
    PatrocinadorMaterialItem CargarPatrocinadoresMaterialContratados(const QString& db);
    bool SignSponsorContractMaterial(const QString& db, int code, int quality);
    bool SignBikeProvider(const QString& db, int code);
    bool ImproveBike(const QString& db, int bikeCode, int ability);
    QList<BikeItem> GetBikes(const QString& db);

    /// Part under research (1 frame, 2 gears, 3 wheels) and days left.
    std::array<int, 2> Investigando(const QString& db, int bikeType);
    bool InvestigarComponente(const QString& db, int bikeType, int component, int days, int mechanicCode);
    void ActualizarInvestigaciones(const QString& db);  ///< once a day; throws

    int ApagarporMaterial(const QString& db);  ///< daily cost; throws
    void PagarMaterial(const QString& db);     ///< throws
};
