/*
 * Makes riders, squads and staff in the database in play, mostly by handing the work to free
 * functions inside one transaction per call. `wake` must have found the database component first,
 * or else whatever needs it throws. `NewRider` is shared state: creating a rider and the import
 * both overwrite it, and the methods that draw attributes change it in place. The import for the
 * game's authors works in two steps, from a spreadsheet into `Data` and from there into a separate
 * world file.
 */
#include "godness.h"

#include "database_copy.h"
#include "engine.h"
#include "log.h"
#include "new_rider.h"
#include "new_squad.h"
#include "new_staff.h"
#include "numbers.h"
#include "rider_attributes.h"
#include "rider_body.h"
#include "skills.h"
#include "sqlite_control.h"

#include <QScopeGuard>

// The pointer stays null if there is no such component; that shows only at the first use, in
// `database`.
void Godness::wake() { sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName); }

SQLiteControl& Godness::database() const {
    if (!sqLite) throw Failure("There is no database to make people in");
    return *sqLite;
}

QString Godness::inPlay() const { return database().paths[0]; }

bool Godness::CreateCyclist(int Country, int Region, int Spec, const QString& Nombre, const QString& Apellido,
                            int Type, int bonus, int CodigoEquipo) {
    const RiderWish wish{Country, Region, Spec, Nombre, Apellido, Type, bonus, CodigoEquipo};
    return attempt([&] {
        inTransaction(inPlay(), [&](Connection& connection) {
            // Set before the rider is stored, so it holds the new rider even if the insertion
            // fails and the call returns false.
            NewRider = makeRider(connection, wish);
            insertRider(connection, NewRider, Type);
        });
    });
}

// These steps can be called singly and store nothing. `CreateCyclist` doesn't pass through them,
// so a change here has no effect on the riders it makes.
int Godness::SeleccionPais() { return drawCountry(); }
int Godness::SeleccionRegion(int country) { return database().ObtenerRegion(inPlay(), country); }
int Godness::ObtenerCulturaPais(int country) { return database().ObtenerCulturaPais(inPlay(), country); }
int Godness::ObtenerCulturaRegion(int region) { return database().ObtenerCulturaRegion(inPlay(), region); }
QString Godness::SeleccionNombre(int culture) { return database().ObtenerNombre(inPlay(), culture); }
QString Godness::SeleccionApellido(int culture) { return database().ObtenerApellido(inPlay(), culture); }
int Godness::SeleccionEspecialidad() { return drawSpeciality(); }
int Godness::SeleccionAltura(int speciality) { return drawHeight(speciality); }
int Godness::SeleccionPeso(int speciality, int height) { return weightFor(speciality, height); }
QString Godness::SeleccionRaza(int country) {
    return drawFace(database().SeleccionarRaza(inPlay(), country));
}
// Works on the rider in memory; his row in the database stays as it was.
void Godness::calcularAtributos(int tipo, int bonus) { drawSeniorAttributes(NewRider, tipo, bonus); }
void Godness::calcularAtributosJuvenil(int tipo, int bonus) { drawYouthAttributes(NewRider, tipo, bonus); }

void Godness::CrearEquipoNuevo(int team, int country, int region, int ownSpeciality, const QString& ownName,
                               const QString& ownSurname, const QString& ownFace) {
    // The whole squad is one transaction, and an error goes on to the caller, unlike in
    // `CambiarNombresYPaisesACiclistas`, which turns it into false.
    inTransaction(inPlay(), [&](Connection& connection) {
        makeSquad(connection, team, country, region, {ownSpeciality, ownName, ownSurname, ownFace});
    });
}

bool Godness::CambiarNombresYPaisesACiclistas(int team, int country) {
    return succeeded(
        failureOf([&] {
            // The transaction lies inside `failureOf`, so an error has already left it by the time
            // it becomes a return value.
            inTransaction(inPlay(), [&](Connection& connection) { renameSquad(connection, team, country); });
        }),
        "Eror al obtener contador: ");
}

void Godness::createStaff(StaffKind kind) {
    inTransaction(inPlay(), [&](Connection& connection) {
        // Read on the same connection and inside the transaction, so the level belongs to the
        // state that the new member of staff is added to.
        const int level = connection.value("SELECT Level FROM Team WHERE Player = 1").toInt();
        makeStaff(connection, kind, level);
    });
}

// Riders from a spreadsheet

void Godness::CargarDatosExcel(const QString& path) {
    // Set up before the reading so that it runs on every way out. If the sheet breaks off with an
    // error, the grid still shows the lines that got into `Data`.
    const auto showWhatWasRead = qScopeGuard([this] {
        QList<SheetLine> lines;
        for (const ExcelData& rider : Data) {
            SheetLine line{{rider.Nombre, rider.Apellido}};
            for (const Skill& skill : skills) {
                // Value and potential alternate after the two names, in the order of `skills`; the
                // first skill fills cells 2 and 3, counted from 0.
                line.cells << Numbers::shortest(rider.Stats.*skill.value)
                           << Numbers::shortest(rider.Stats.*skill.potential);
            }
            lines.append(line);
        }
        sheet_.set(lines);
    });
    readRiderSheet(path, Data);
}

void Godness::insertSheet(const SheetRider& make) {
    const QString path = database().saveFolder + '/' + importWorld;
    // Tested before connecting, so that a missing world is reported with its path.
    if (!isDatabaseThere(path)) throw Failure("There is no " + path);
    Connection connection("URI=file:" + path);
    ::insertSheet(connection, Data, [&](Connection& world, const ExcelData& line) {
        // Kept for each line in turn, so the last rider of the sheet remains in `NewRider`
        // afterwards.
        NewRider = make(world, line);
        return NewRider;
    });
    Log::write("Se ha termindao de crear ciclistas");
}

// Uses `Data` as it stands, so `CargarDatosExcel` has to come first; `InsertarDatosNew` does that
// by itself.
void Godness::InsertarDatos() {
    insertSheet([](Connection& world, const ExcelData& line) {
        Log::write("Pais: " + QString::number(line.Pais));
        return riderFromSheet(world, line);
    });
}

void Godness::InsertarDatosNew(const QString& path) {
    // If the reading throws, the insertion is never reached.
    CargarDatosExcel(path);
    insertSheet([](Connection& world, const ExcelData& line) {
        const RiderItem rider = newRiderFromSheet(world, line);
        for (const QString& what :
             {line.Nombre, line.Apellido, QString::number(line.Pais), QString::number(rider.Region),
              QString::number(rider.Spec), QString::number(line.Equipo)}) {
            Log::write(what);
        }
        return rider;
    });
}

#include "moc_godness.cpp"
