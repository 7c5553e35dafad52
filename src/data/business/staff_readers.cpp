/*
 * Knows where each kind of staff is stored and turns rows into records. The lists all go through
 * `readAll`, which picks the `read` overload for the record's type and fills it by column
 * position. `hired` lets errors through, while `readable` swallows them and returns what it has,
 * so an empty list from it can also mean a failed read. `staffTable` and `onStaff` give other code
 * the table and key names for its own statements.
 */
#include "staff_readers.h"

// The order is fixed: `staffTable` takes the kind's number less 1 as the index, and `farewells` in
// staff_contracts.cpp follows the same order. Trainers name their columns differently from the
// rest, so statements on names have to take them from here.
const std::array<StaffTable, 6> staffTables = {{{"Trainer", "TrainerCode", "Nombre", "Apellido"},
                                                {"Mechanic", "MechanicCode", "Name", "Surname"},
                                                {"Physio", "PhysioCode", "Name", "Surname"},
                                                {"Scout", "ScoutCode", "Name", "Surname"},
                                                {"Doctor", "DoctorCode", "Name", "Surname"},
                                                {"Psycho", "PsychoCode", "Name", "Surname"}}};

namespace {

// Serves only to look up a salary. It has no name columns, and `staffTable` never returns it.
constexpr StaffTable riderContracts = {"RiderContract", "RiderCode", nullptr, nullptr};

// These read the present row of a "SELECT *".

void read(const Statement& row, TrainerItem& trainer) {
    // A trainer's row has the team between the busy days and the contract, which the other tables
    // lack, so `readMember` can't read it.
    row.into(trainer.CodigoEntrenador, trainer.Nombre, trainer.Apellido, trainer.Edad, trainer.Nacionalidad,
             trainer.Media, trainer.Especialidad, trainer.HabilidadEspecialidad, trainer.Status,
             trainer.StatusType, trainer.StatusDay, trainer.Equipo, trainer.Contrato, trainer.Salario,
             trainer.Jugador);
}

// The key is passed separately because its field has another name in each record; the other fields
// must be named alike.
template <class Item>
void readMember(const Statement& row, int& code, Item& member) {
    row.into(code, member.Name, member.Surname, member.Age, member.Country, member.Media, member.Spec,
             member.SpecAbility, member.Status, member.StatusType, member.StatusDays, member.Seasons,
             member.Salary, member.Jugador);
}
// These overloads have to stand above `readAll`, whose call finds them by the record's type. A new
// record type needs one too.
void read(const Statement& row, MechanicItem& mechanic) { readMember(row, mechanic.MechanicCode, mechanic); }
void read(const Statement& row, PhysioItem& physio) { readMember(row, physio.PhysioCode, physio); }
void read(const Statement& row, ScoutItem& scout) { readMember(row, scout.ScoutCode, scout); }
void read(const Statement& row, DoctorItem& doctor) { readMember(row, doctor.DoctorCode, doctor); }
void read(const Statement& row, PsychoItem& psycho) { readMember(row, psycho.PsychoCode, psycho); }

// `source` is everything after FROM, conditions and order included. Rows go straight into the
// caller's list, so those read before an error remain there, which `readable` relies on.
template <class Item>
void readAll(const QString& db, const QString& source, QList<Item>& members) {
    Connection connection(db);
    Statement rows = connection.query("SELECT * FROM " + source);
    while (rows.next()) {
        Item member;
        read(rows, member);
        members.append(std::move(member));
    }
}

/// Throws.
template <class Item>
QList<Item> hired(const QString& db, const QString& source) {
    QList<Item> members;
    readAll(db, source, members);
    return members;
}

/// A failure ends the list.
template <class Item>
QList<Item> readable(const QString& db, const QString& source) {
    QList<Item> members;
    attempt([&] { readAll(db, source, members); });
    return members;
}

// Begins with a space and AND, so it fits only behind an existing WHERE condition.
QString ifFree(bool free) { return free ? " AND Status = 0" : ""; }

SqlValue valueIn(const QString& db, const char* column, const StaffTable& staff, int code) {
    return Connection(db).value(QString("SELECT %1 FROM %2 WHERE %3 = ?").arg(column, staff.table, staff.key),
                                code);
}

}  // namespace

const StaffTable* staffTable(StaffKind kind) {
    // The range is checked before the number becomes an index. The pointer leads into a static
    // array: it stays valid, and nobody has to free it.
    const bool isStaff = kind >= StaffKind::trainer && kind <= StaffKind::psychologist;
    return isStaff ? &staffTables[static_cast<int>(kind) - 1] : nullptr;
}

QString onStaff(StaffKind kind, const QString& statement) {
    // There is no null check here, so `kind` must be one of the six; callers who may get another,
    // such as `BloquearStaff`, ask `staffTable` first.
    const StaffTable& staff = *staffTable(kind);
    return statement.arg(staff.table, staff.key);
}

QList<TrainerItem> StaffReaders::GetEntrenadores(const QString& db) {
    return hired<TrainerItem>(db, "Trainer WHERE Jugador = 1");
}

QList<TrainerItem> StaffReaders::GetFreeTrainers(const QString& db) {
    return readable<TrainerItem>(db, "Trainer WHERE Jugador = 1 AND Status = 0");
}

QList<TrainerItem> StaffReaders::GetFreeTrainersToHire(const QString& db) {
    // Trainers of other teams have Jugador = 0 as well, so Equipo = 0 is needed to leave only
    // candidates.
    return readable<TrainerItem>(db, "Trainer WHERE Jugador = 0 AND Equipo = 0 ORDER BY Spec");
}

QList<MechanicItem> StaffReaders::GetMechanics(bool free, const QString& db) {
    return hired<MechanicItem>(db, "Mechanic WHERE Jugador = 1" + ifFree(free));
}

QList<MechanicItem> StaffReaders::GetFreeMechanicsToHire(const QString& db) {
    return readable<MechanicItem>(db, "Mechanic WHERE Jugador = 0 ORDER BY Spec");
}

QList<PhysioItem> StaffReaders::GetPhysios(bool free, const QString& db) {
    return hired<PhysioItem>(db, "Physio WHERE Jugador = 1" + ifFree(free));
}

QList<PhysioItem> StaffReaders::GetFreePhysiosToHire(const QString& db) {
    return readable<PhysioItem>(db, "Physio WHERE Jugador = 0 ORDER BY Spec");
}

QList<ScoutItem> StaffReaders::GetScouts(const QString& db) {
    return hired<ScoutItem>(db, "Scout WHERE Jugador = 1");
}

QList<ScoutItem> StaffReaders::GetScoutsSinFichar(const QString& db) {
    return readable<ScoutItem>(db, "Scout WHERE Jugador = 0");
}

QList<DoctorItem> StaffReaders::GetDoctors(const QString& db) {
    return hired<DoctorItem>(db, "Doctor WHERE Jugador = 1");
}

QList<DoctorItem> StaffReaders::GetDoctorsSinFichar(const QString& db) {
    return readable<DoctorItem>(db, "Doctor WHERE Jugador = 0");
}

QList<PsychoItem> StaffReaders::GetPsychos(const QString& db) {
    return hired<PsychoItem>(db, "Psycho WHERE Jugador = 1");
}

QList<PsychoItem> StaffReaders::GetPsychosSinFichar(const QString& db) {
    return readable<PsychoItem>(db, "Psycho WHERE Jugador = 0");
}

RaceMechanicItem StaffReaders::GetRaceMechanics(int mechanicCode, const QString& db) {
    RaceMechanicItem mechanic;
    Connection connection(db);
    Statement row = connection.query(
        "SELECT MechanicCode, Media, Spec, SpecAbility FROM Mechanic WHERE MechanicCode = ?", mechanicCode);
    // Without such a mechanic the record keeps its initial values, and no error is thrown.
    if (row.next()) row.into(mechanic.MechanicCode, mechanic.Media, mechanic.Spec, mechanic.SpecAbility);
    return mechanic;
}

QString StaffReaders::GetNombreStaff(const QString& db, StaffKind kind, int code) {
    const StaffTable* const staff = staffTable(kind);
    QString name;
    if (staff) attempt([&] { name = valueIn(db, staff->firstName, *staff, code).toText(); });
    return name;
}

int StaffReaders::GetSalario(const QString& db, StaffKind kind, int code) {
    // Riders have no staff table, so their salary comes from their contract. Other kinds without a
    // table, and failed reads, give 0.
    const StaffTable* const contracts = kind == StaffKind::rider ? &riderContracts : staffTable(kind);
    int salary = 0;
    if (contracts) attempt([&] { salary = valueIn(db, "Salary", *contracts, code).toInt(); });
    return salary;
}
