/*
 * Turns the records of six kinds of staff into one type, so they can share a list and a page.
 * Trainers name their fields differently and go straight to the first helper. The other five have
 * the fields of StaffItem in common and pass through the second, which needs only their kind and
 * code besides.
 */
#include "staff_person.h"

#include "desk.h"

namespace {

StaffPerson person(const Desk& manager, const StaffMember& member, float average, int speciality,
                   int degree) {
    StaffPerson person;
    // Assigns only the StaffMember part of the person. It has to come first, or it could overwrite
    // what is set below.
    static_cast<StaffMember&>(person) = member;
    person.level = 0;
    person.salary = manager.salaries.FormatMoney(member.wage);
    person.average = average;
    person.speciality = speciality;
    person.degree = degree;
    return person;
}

StaffPerson person(const Desk& manager, StaffKind kind, int code, const StaffItem& item) {
    // Media, Spec and SpecAbility become average, speciality and degree.
    return person(manager, StaffMember::of(manager, kind, code, item), item.Media, item.Spec,
                  item.SpecAbility);
}

}  // namespace

StaffPerson StaffPerson::of(const Desk& manager, const TrainerItem& trainer) {
    return person(manager, StaffMember::of(manager, trainer), static_cast<float>(trainer.Media),
                  trainer.Especialidad, trainer.HabilidadEspecialidad);
}
// From here on the overloads differ just in the kind and in the field that holds the code. The two
// must match, because the staff screen finds its member by both.
StaffPerson StaffPerson::of(const Desk& manager, const MechanicItem& item) {
    return person(manager, StaffKind::mechanic, item.MechanicCode, item);
}
StaffPerson StaffPerson::of(const Desk& manager, const PhysioItem& item) {
    return person(manager, StaffKind::physio, item.PhysioCode, item);
}
StaffPerson StaffPerson::of(const Desk& manager, const ScoutItem& item) {
    return person(manager, StaffKind::scout, item.ScoutCode, item);
}
StaffPerson StaffPerson::of(const Desk& manager, const DoctorItem& item) {
    return person(manager, StaffKind::doctor, item.DoctorCode, item);
}
StaffPerson StaffPerson::of(const Desk& manager, const PsychoItem& item) {
    return person(manager, StaffKind::psychologist, item.PsychoCode, item);
}

#include "moc_staff_person.cpp"
