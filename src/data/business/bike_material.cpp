/*
 * Stores which maker builds the club's three bikes, what the bikes can do and how research on
 * their parts gets on. The link between the parts is `Seleccionado` in `SponsorsMaterial`: 0 for a
 * free maker, -1 for one on offer, 1 to 3 for the quality under contract. Signing a maker sets it,
 * clears old research and rewrites the bikes; starting research then needs it above 0, and the
 * daily cost is worked out from it. Each night `researchBikes` counts the days down and turns
 * finished research into a better part and a better bike. The free functions work on an open
 * connection and throw, while the methods of `BikeMaterial` open the database themselves, and many
 * of them answer a failure with false or an empty result.
 */
#include "bike_material.h"

#include "bike_strengths.h"
#include "club_deals.h"
#include "finance_ledger.h"
#include "inbox_messages.h"
#include "milestone_counters.h"
#include "staff_contracts.h"

namespace {

// Research can start below this level and adds one, so a part ends at 5 at the most.
constexpr int bestPart = 5;
// `startResearch` sets it and `signBikeMaker` looks for the same number, written out in its SQL,
// to free the mechanics. Change both together.
constexpr int atResearch = 2;  // `Status` of a mechanic

/// An ability of a bike, by its column, and its name as a word key.
struct Ability {
    const char* column;
    const char* name;
};

struct BikeResearch {
    int bike;
    const char* name;                     ///< word key
    // Completes column names: with "Montana", "Investigando%1" becomes "InvestigandoMontana".
    const char* columns;                  ///< how the bike's columns end in the makers' table
    // The place is the part's number less 1, as in `parts`. Two parts may share an ability: on
    // bike 3 both the frame and the gears raise `Contra`.
    std::array<Ability, 3> improvements;  ///< what a new frame, new gears and new wheels are good for
};
// Beginnings of the columns that hold a part's level: "Cuadro" and "Contra" give "CuadroContra".
// Part numbers start at 1, places here at 0.
constexpr std::array parts = {"Cuadro", "Cambios", "Ruedas"};

// In the order in which the player hears of them.
constexpr BikeResearch bikeResearch[] = {
    {1,
     "txtBiciEstandar",
     "Estandar",
     {{{"Paves", "txtPaves"}, {"Sprint", "txtSprint"}, {"Llano", "txtLlano"}}}},
    {3,
     "txtBiciEspecialidadContra",
     "Contra",
     {{{"Contra", "txtContra"}, {"Contra", "txtContra"}, {"Llano", "txtLlano"}}}},
    {2,
     "txtBiciEspecialidadMontana",
     "Montana",
     {{{"AltaMontana", "txtHighMountain"}, {"Descenso", "txtDescenso"}, {"MediaMontana", "txtMidMountain"}}}},
};

/// What the bikes of a maker under contract can do; each step of quality adds 5.
struct BikeAbilities {
    int bike;
    int midMountain, highMountain, flat, timeTrial, cobbles, descent, sprint;
};
// Values before quality is added, so even the lowest quality gives 5 more: bike 1 starts at 80 in
// medium mountains, not 75.
constexpr BikeAbilities bikeAbilities[] = {
    {1, 75, 75, 80, 75, 80, 80, 80},
    {2, 80, 80, 75, 60, 65, 80, 75},
    {3, 70, 55, 80, 80, 55, 70, 65},
};

PatrocinadorMaterialItem readMaker(const Statement& row) {
    PatrocinadorMaterialItem maker;
    // The values are taken by position from a SELECT *, so this order has to be that of the
    // table's columns.
    row.into(maker.CodigoSponsorMaterial, maker.Nombre, maker.TipoMaterial, maker.Modelo1, maker.Modelo2,
             maker.Modelo3, maker.Seleccionado, maker.CuadroEstandar, maker.CambiosEstandar,
             maker.RuedasEstandar, maker.CuadroMontana, maker.CambiosMontana, maker.RuedasMontana,
             maker.CuadroContra, maker.CambiosContra, maker.RuedasContra, maker.InvestigandoEstandar,
             maker.DiasRestantesEstandar, maker.InvestigandoMontana, maker.DiasRestantesMontana,
             maker.InvestigandoContra, maker.DiasRestantesContra, maker.CodigoInvestigadorEstandar,
             maker.CodigoInvestigadorMontana, maker.CodigoInvestigadorContra);
    return maker;
}

// Appends to `makers` without clearing it. The condition goes into the SQL as it stands and may
// carry ORDER BY and LIMIT; what varies belongs in `values`, which are bound.
template <class... Values>
void readMakers(Connection& connection, QList<PatrocinadorMaterialItem>& makers, const QString& condition,
                const Values&... values) {
    Statement rows = connection.query("SELECT * FROM SponsorsMaterial WHERE " + condition, values...);
    while (rows.next()) makers.append(readMaker(rows));
}

PatrocinadorMaterialItem findMaker(Connection& connection, int code) {
    Statement row = connection.query("SELECT * FROM SponsorsMaterial WHERE CodigoSponsorMaterial = ?", code);
    if (!row.next()) throw Failure(QString("There is no maker %1").arg(code));
    return readMaker(row);
}

/// The time-trial bike comes with the second step of quality on.
void deliverBikes(Connection& connection, const PatrocinadorMaterialItem& maker, int quality) {
    // Anything but 1 or 2 counts as 3 here; `signBikeMaker` has checked the range before.
    const QString model = quality == 1 ? maker.Modelo1 : quality == 2 ? maker.Modelo2 : maker.Modelo3;
    const int more = 5 * quality;
    // Within this namespace the name means the table above, which hides the function
    // `bikeAbilities` from the header.
    for (const BikeAbilities& bike : bikeAbilities) {
        connection.run(
            "UPDATE Bike SET Contract = ?, ImageCode = ?, Gama = ?, Name = ?, Model = ?, MediaMontana = ?,"
            " AltaMontana = ?, Llano = ?, Contra = ?, Paves = ?, Descenso = ?, Sprint = ? WHERE BikeCode = ?",
            bike.bike != 3 || quality > 1, maker.CodigoSponsorMaterial, quality, maker.Nombre, model,
            bike.midMountain + more, bike.highMountain + more, bike.flat + more, bike.timeTrial + more,
            bike.cobbles + more, bike.descent + more, bike.sprint + more, bike.bike);
    }
}

const BikeResearch& researchOn(int bike) {
    for (const BikeResearch& research : bikeResearch) {
        if (research.bike == bike) return research;
    }
    throw Failure(QString("There is no bike %1").arg(bike));
}

/// A statement in which "%1" stands for the end of the bike's columns.
QString on(const BikeResearch& research, const QString& statement) { return statement.arg(research.columns); }

/// The part whose research is over, 0 if none is.
int finishedPart(Connection& connection, const BikeResearch& research) {
    return connection
        .value(on(research,
                  "SELECT Investigando%1 FROM SponsorsMaterial"
                  " WHERE Investigando%1 BETWEEN 1 AND 3 AND TiempoRestante%1 <= 0"))
        .toInt();
}

// Raises both the part's level at the maker and the matching ability of the bike by 1. For bike 2
// and part 3 these are `RuedasMontana` and `MediaMontana`. It finds the maker by the research that
// is still marked, so it must run before `researchBikes` clears the mark.
void improvePart(Connection& connection, const BikeResearch& research, int part) {
    const QString level = QString(parts[part - 1]) + research.columns;
    const QString ability = research.improvements[part - 1].column;
    connection.run(on(
        research, "UPDATE SponsorsMaterial SET " + level + " = " + level + " + 1 WHERE Investigando%1 > 0"));
    connection.run("UPDATE Bike SET " + ability + " = " + ability + " + 1 WHERE BikeCode = ?", research.bike);
    countMilestone(connection, Milestone::researchDone, 1);
}

}  // namespace

void improveBike(Connection& connection, int bikeCode, int ability) {
    // Codes other than 1 and 2 take the third list, and abilities other than 1 and 2 the third
    // entry, so the indexes stay in range. Bike 1 with ability 2, for example, raises `Sprint`.
    const auto& strengths = BikeStrengths::ofBikes[bikeCode == 1 || bikeCode == 2 ? bikeCode - 1 : 2];
    const QString column = strengths[ability == 1 || ability == 2 ? ability - 1 : 2].column;
    // The grade is tested in the same statement that raises it. A bike at grade 5 becomes 6 and
    // gains 2; one at grade 6 isn't touched, and neither is an unknown code. Both then count as a
    // failure.
    const int improved = connection.run("UPDATE Bike SET Gama = Gama + 1, " + column + " = " + column +
                                            " + ?3 WHERE BikeCode = ?1 AND Gama < ?2",
                                        bikeCode, bestBikeGrade, bikeImprovement);
    if (improved == 0) throw Failure(QString("Bike %1 can't get any better").arg(bikeCode));
}

QList<PatrocinadorMaterialItem> BikeMaterial::GetMaterials(const QString& db, int first, int second,
                                                           int third) {
    QList<PatrocinadorMaterialItem> makers;
    attempt([&] {
        Connection connection(db);
        readMakers(connection, makers, "CodigoSponsorMaterial IN (?, ?, ?)", first, second, third);
    });
    return makers;
}

QList<PatrocinadorMaterialItem> BikeMaterial::GetSponsorsMaterial(const QString& db) {
    QList<PatrocinadorMaterialItem> makers;
    const bool areStored = attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            // The contract (1 to 3) sorts before a maker on offer (-1), and free ones follow in
            // random order. At most three are given.
            readMakers(connection, makers,
                       "TipoMaterial = 1 ORDER BY Seleccionado = 0, Seleccionado DESC,"
                       " iif(Seleccionado = 0, random(), CodigoSponsorMaterial) LIMIT 3");
            if (makers.isEmpty()) return;
            // From now on this one is on offer.
            connection.run(
                "UPDATE SponsorsMaterial SET Seleccionado = -1"
                " WHERE CodigoSponsorMaterial = ? AND Seleccionado = 0",
                makers.first().CodigoSponsorMaterial);
        });
    });
    // If the transaction failed, the offer wasn't stored, and showing the makers read so far would
    // promise something that the next call may not repeat.
    return areStored ? makers : QList<PatrocinadorMaterialItem>();
}

PatrocinadorMaterialItem BikeMaterial::CargarPatrocinadoresMaterialContratados(const QString& db) {
    QList<PatrocinadorMaterialItem> makers;
    attempt([&] {
        Connection connection(db);
        readMakers(connection, makers, "Seleccionado <> 0 AND TipoMaterial = 1 LIMIT 1");
    });
    // With an empty list, `value` gives a default item instead of reading past the end.
    return makers.value(0);
}

// Needs a transaction around it: `findMaker` throws for an unknown code only after the old
// contract and the research have been cleared.
void signBikeMaker(Connection& connection, int code, int quality) {
    if (quality < 1 || quality > 3) throw Failure(QString("There is no quality %1").arg(quality));
    // Clears the old contract and also the -1 of a maker on offer, so that one bike maker at most
    // is selected after the next statement.
    connection.run("UPDATE SponsorsMaterial SET Seleccionado = 0 WHERE TipoMaterial = 1");
    // Selected makers of other types take on the new quality as well.
    connection.run(
        "UPDATE SponsorsMaterial SET Seleccionado = ?2"
        " WHERE CodigoSponsorMaterial = ?1 OR (Seleccionado > 0 AND TipoMaterial > 1)",
        code, quality);
    // This has no WHERE: research and part levels go back to 0 for the makers in the whole table,
    // the new one included.
    for (const BikeResearch& research : bikeResearch) {
        connection.run(on(research,
                          "UPDATE SponsorsMaterial SET Cuadro%1 = 0, Cambios%1 = 0,"
                          " Ruedas%1 = 0, Investigando%1 = 0, TiempoRestante%1 = 0"));
    }
    // Research has just been wiped, so nothing would be left for these mechanics to finish.
    connection.run("UPDATE Mechanic SET Status = 0, StatusType = 0, StatusDays = 0 WHERE Status = 2");
    deliverBikes(connection, findMaker(connection, code), quality);
}

bool BikeMaterial::SignSponsorContractMaterial(const QString& db, int code, int quality) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) { signBikeMaker(connection, code, quality); });
    });
}

bool BikeMaterial::SignBikeProvider(const QString& db, int code) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            const PatrocinadorMaterialItem maker = findMaker(connection, code);
            // The code decides which bike the maker builds best: up to 3 bike 1, from 4 to 7 bike
            // 2, above that bike 3.
            const int bestBike = code <= 3 ? 1 : code <= 7 ? 2 : 3;
            const auto deliver = [&](int bike, const QString& model) {
                // A bike gets a value in its own ability and 0 in the rest. With code 5, bike 2
                // has 12 in `Montana`, bike 1 has 10 in `Llano` and bike 3 has 10 in `Contra`.
                const int ability = bike == bestBike ? 12 : 10;
                connection.run(
                    "UPDATE Bike SET Contract = 1, ImageCode = ?, Gama = 1, Name = ?, Model = ?, Llano = ?,"
                    " Montana = ?, Contra = ?, Paves = 0, Sprint = 0 WHERE BikeCode = ?",
                    code, maker.Nombre, model, bike == 1 ? ability : 0, bike == 2 ? ability : 0,
                    bike == 3 ? ability : 0, bike);
            };
            deliver(1, maker.Modelo1);
            deliver(2, maker.Modelo2);
            deliver(3, maker.Modelo3);
        });
    });
}

bool BikeMaterial::ImproveBike(const QString& db, int bikeCode, int ability) {
    return attempt([&] {
        Connection connection(db);
        improveBike(connection, bikeCode, ability);
    });
}

QList<BikeItem> BikeMaterial::GetBikes(const QString& db) {
    QList<BikeItem> bikes;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT * FROM Bike WHERE Contract > 0");
        while (rows.next()) {
            BikeItem bike;
            // Read by position, as in `readMaker`: the fields must follow the order of the table's
            // columns.
            rows.into(bike.BikeCode, bike.Contract, bike.ImageCode, bike.Gama, bike.Name, bike.Model,
                      bike.Montana, bike.Llano, bike.Contra, bike.Paves, bike.Sprint);
            bikes.append(bike);
        }
    });
    return bikes;
}

std::array<int, 2> BikeMaterial::Investigando(const QString& db, int bikeType) {
    // Stays at two zeros when nothing is being researched, when the bike is unknown or when the
    // database can't be read.
    std::array<int, 2> partAndDays{};
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query(on(researchOn(bikeType),
                                            "SELECT Investigando%1, TiempoRestante%1"
                                            " FROM SponsorsMaterial"
                                            " WHERE Investigando%1 > 0"));
        if (row.next()) row.into(partAndDays[0], partAndDays[1]);
    });
    return partAndDays;
}

// Writes the days and the part without looking at the part's level or the mechanic;
// `startResearch` checks both. An unknown bike or a missing contract gives false.
bool BikeMaterial::InvestigarComponente(const QString& db, int bikeType, int component, int days,
                                        int mechanicCode) {
    return attempt([&] {
        const int started =
            Connection(db).run(on(researchOn(bikeType),
                                  "UPDATE SponsorsMaterial SET TiempoRestante%1 = ?, Investigando%1 = ?,"
                                  " CodigoInvestigador%1 = ? WHERE Seleccionado > 0"),
                               days, component, mechanicCode);
        if (started == 0) throw Failure("No maker is under contract, so there is nothing to research");
    });
}

std::array<int, 7> bikeAbilities(Connection& connection, int bike) {
    std::array<int, 7> all{};
    // The order of the columns is the order of the result that the header promises. An unknown
    // bike gives seven zeros.
    Statement row = connection.query(
        "SELECT Llano, MediaMontana, Paves, AltaMontana, Sprint, Descenso, Contra FROM Bike WHERE BikeCode = "
        "?",
        bike);
    if (row.next()) row.into(all[0], all[1], all[2], all[3], all[4], all[5], all[6]);
    return all;
}

// `at` throws for a part outside 1 to 3, and `researchOn` for an unknown bike. The text is a
// literal, so the pointer stays valid.
const char* partGain(int bike, int part) { return researchOn(bike).improvements.at(part - 1).name; }

// Run it in a transaction: the research is written first and the mechanic checked afterwards, so a
// busy mechanic makes it throw when the maker's row has already changed.
void startResearch(Connection& connection, int bike, int part, int days, int mechanicCode) {
    const BikeResearch& research = researchOn(bike);
    // The conditions are part of the UPDATE: a bike maker under contract, no other research on
    // this bike and a part below its best level. If one isn't met, no row changes, and the count
    // of 0 tells. Different bikes can be researched at the same time, since each has its own
    // columns.
    const int started =
        connection.run(on(research,
                          "UPDATE SponsorsMaterial SET TiempoRestante%1 = ?1, Investigando%1 = ?2,"
                          " CodigoInvestigador%1 = ?3 WHERE Seleccionado > 0 AND TipoMaterial = 1"
                          " AND Investigando%1 = 0 AND ") +
                           parts.at(part - 1) + research.columns + " < ?4",
                       days, part, mechanicCode, bestPart);
    if (started == 0)
        throw Failure(QString("Part %1 of bike %2 can't be researched now").arg(part).arg(bike));
    // The mechanic has to belong to the player and be idle; otherwise there is no row, which reads
    // as `Nothing`.
    const SqlValue isFree = connection.value(
        "SELECT 1 FROM Mechanic WHERE MechanicCode = ? AND Jugador = 1 AND Status = 0", mechanicCode);
    if (isFree.is<SqlValue::Nothing>()) throw Failure(QString("Mechanic %1 has no time").arg(mechanicCode));
    // The last number packs bike and part together: 23 stands for the wheels of bike 2.
    blockStaff(connection, StaffKind::mechanic, mechanicCode, days, atResearch, 10 * bike + part);
}

// The order of the steps counts: the day is taken off, then the finished part is found and
// improved, and only then is the mark cleared. Research with 1 day left drops to 0 and is finished
// in the same call.
void researchBikes(Connection& connection, int day, int season) {
    for (const BikeResearch& research : bikeResearch) {
        // Stops at 0, so idle research never runs into negative days.
        connection.run(on(research,
                          "UPDATE SponsorsMaterial SET TiempoRestante%1 = TiempoRestante%1 - 1"
                          " WHERE TiempoRestante%1 > 0"));
        if (const int part = finishedPart(connection, research)) {
            improvePart(connection, research, part);
            postMessage(connection, {.title = "msgTMaterialInvestigado",
                                     .body = "msgCMaterialInvestigado",
                                     .sender = "Manager",
                                     .day = day,
                                     .season = season,
                                     .values = {research.name, research.improvements[part - 1].name}});
        }
        // Without this, the part would be found finished again the next night and improve once
        // more. Rows without research match too, but already hold 0.
        connection.run(
            on(research, "UPDATE SponsorsMaterial SET Investigando%1 = 0 WHERE TiempoRestante%1 <= 0"));
    }
}

void BikeMaterial::ActualizarInvestigaciones(const QString& db) {
    inTransaction(db, [&](Connection& connection) { researchBikes(connection, nextDay, currentSeason); });
}

int BikeMaterial::ApagarporMaterial(const QString& db) {
    Connection connection(db);
    return dailyBikeCost(connection);
}

int dailyBikeCost(Connection& connection) {
    // The test for more than 0 keeps a maker on offer, at -1, from costing anything. Quality 2
    // costs 2 × 5000 + 5000 = 15000 a day.
    return bikeMakerCost(
        connection.value("SELECT Seleccionado FROM SponsorsMaterial WHERE Seleccionado > 0").toInt());
}

void payBikeMaker(Connection& connection) {
    payForToday(connection, Account::fleetAndMaterial, dailyBikeCost(connection));
}

void BikeMaterial::PagarMaterial(const QString& db) { inTransaction(db, payBikeMaker); }
