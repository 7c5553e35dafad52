#pragma once

#include "database.h"
#include "race_records.h"
#include "staff_records.h"

/// Where a kind of staff is stored.
struct StaffTable {
    const char* table;
    const char* key;
    const char* firstName;
    const char* surname;
};
/// Trainers, mechanics, physios, scouts, doctors and psychologists.
extern const std::array<StaffTable, 6> staffTables;
/// Null for a rider and for codes that are no kind.
const StaffTable* staffTable(StaffKind kind);
/// A statement in which "%1" stands for the kind's table and "%2" for its key.
QString onStaff(StaffKind kind, const QString& statement);

/// The player's staff, and who can be hired. The lists of the player's own staff throw.
class StaffReaders : public virtual Database {
public:
    QList<TrainerItem> GetEntrenadores(const QString& db);
    QList<TrainerItem> GetFreeTrainers(const QString& db);
    QList<TrainerItem> GetFreeTrainersToHire(const QString& db);
    QList<MechanicItem> GetMechanics(bool free, const QString& db);
    QList<MechanicItem> GetFreeMechanicsToHire(const QString& db);
    QList<PhysioItem> GetPhysios(bool free, const QString& db);
    QList<PhysioItem> GetFreePhysiosToHire(const QString& db);
    QList<ScoutItem> GetScouts(const QString& db);
    QList<ScoutItem> GetScoutsSinFichar(const QString& db);
    QList<DoctorItem> GetDoctors(const QString& db);
    QList<DoctorItem> GetDoctorsSinFichar(const QString& db);
    QList<PsychoItem> GetPsychos(const QString& db);
    QList<PsychoItem> GetPsychosSinFichar(const QString& db);

    RaceMechanicItem GetRaceMechanics(int mechanicCode, const QString& db);  ///< throws
    QString GetNombreStaff(const QString& db, StaffKind kind, int code);
    int GetSalario(const QString& db, StaffKind kind, int code);
};
