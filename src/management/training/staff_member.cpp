/*
 * Turns the desk's staff records into the one value that the screens show. Mechanics and physios
 * share the fields of StaffItem, so their overloads just add kind and code and pass on to a common
 * builder, while a trainer's record has its own field names and is mapped separately.
 */
#include "staff_member.h"

#include "desk.h"

StaffMember StaffMember::of(const Desk& manager, StaffKind kind, int code, const StaffItem& item) {
    return {.code = code,
            .kind = static_cast<int>(kind),
            .firstName = item.Name,
            .surname = item.Surname,
            .portrait = manager.portrait(kind, code, item.Age, item.Country),
            .country = item.Country,
            .skill = qRound(item.Media),
            .level = item.Spec,
            .days = item.Seasons,
            .status = item.Status,
            .wage = item.Salary};
}

// The kind is fixed here, as the record itself is what makes somebody a trainer.
StaffMember StaffMember::of(const Desk& manager, const TrainerItem& trainer) {
    return {.code = trainer.CodigoEntrenador,
            .kind = static_cast<int>(StaffKind::trainer),
            .firstName = trainer.Nombre,
            .surname = trainer.Apellido,
            .portrait = manager.portrait(StaffKind::trainer, trainer.CodigoEntrenador, trainer.Edad,
                                         trainer.Nacionalidad),
            .country = trainer.Nacionalidad,
            .skill = trainer.Media,
            .level = trainer.Especialidad,
            .days = trainer.Contrato,
            .status = trainer.Status,
            .wage = trainer.Salario};
}

StaffMember StaffMember::of(const Desk& manager, const MechanicItem& mechanic) {
    return of(manager, StaffKind::mechanic, mechanic.MechanicCode, mechanic);
}

StaffMember StaffMember::of(const Desk& manager, const PhysioItem& physio) {
    return of(manager, StaffKind::physio, physio.PhysioCode, physio);
}

#include "moc_staff_member.cpp"
