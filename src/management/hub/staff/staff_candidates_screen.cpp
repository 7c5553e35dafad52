/*
 * Offers up to three free people of one kind and hires one of them. Opening the list reads who is
 * free and, if there is nobody, makes new people and reads again. Skill and wage are worked out
 * while reading, and hiring uses that same wage, so the contract matches what was shown.
 * Afterwards the staff screen is reloaded with the newcomer selected.
 */
#include "staff_candidates_screen.h"

#include "new_staff.h"
#include "sqlite_control.h"
#include "staff.h"
#include "staff_hiring.h"
#include "staff_specialities.h"

#include <algorithm>

namespace {

constexpr int places = 3;

}  // namespace

void StaffCandidatesScreen::ShowStaffToHire(int kind) {
    kind_ = kind;
    readCandidates();
    // Only an empty list is filled; one or two people left over are shown without topping them up
    // to three.
    if (candidates_.isEmpty()) {
        const auto search = [&] {
            // All three are made in one transaction, so a failure leaves none of them behind.
            inTransaction(manager->db(), [&](Connection& connection) {
                for (int i = 0; i < places; ++i) {
                    makeStaff(connection, StaffKind(kind), manager->clubItem.Level);
                }
            });
        };
        if (!succeeded(failureOf(search), "createStaff: ")) return manager->tellFailure();
        readCandidates();
    }
    manager->ChangeWindow(window());
}

void StaffCandidatesScreen::readCandidates() {
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    candidates_.clear();
    const auto show = [&](const auto& staff) {
        // `first` may not be asked for more than the list holds, hence the smaller of the two
        // numbers.
        for (const auto& each : staff.first(std::min<qsizetype>(places, staff.size()))) {
            candidates_.append(StaffPerson::of(*manager, each));
        }
    };
    switch (StaffKind(kind_)) {
        case StaffKind::trainer:
            show(data.GetFreeTrainersToHire(db));
            break;
        case StaffKind::mechanic:
            show(data.GetFreeMechanicsToHire(db));
            break;
        case StaffKind::physio:
            show(data.GetFreePhysiosToHire(db));
            break;
        case StaffKind::scout:
            show(data.GetScoutsSinFichar(db));
            break;
        case StaffKind::doctor:
            show(data.GetDoctorsSinFichar(db));
            break;
        case StaffKind::psychologist:
            show(data.GetPsychosSinFichar(db));
            break;
        // Riders aren't staff: the list stays empty.
        case StaffKind::rider:
            break;
    }
    for (StaffPerson& person : candidates_) {
        // Replaces what StaffPerson::of filled in: these people have no contract yet, so the wage
        // is the one they wish for. `salary` is the same number as text.
        person.skill = static_cast<int>(ratingWith(StaffKind(kind_), person.speciality, person.average));
        person.wage = wishedSalary(StaffKind(kind_), person.speciality, person.average);
        person.salary = manager->salaries.FormatMoney(person.wage);
    }
    emit filled();
}

void StaffCandidatesScreen::HireStaff(int code, int seasons) {
    const auto isMeant = [&](const StaffPerson& each) { return each.code == code; };
    const auto person = std::find_if(candidates_.begin(), candidates_.end(), isMeant);
    // Ignores a tap that comes when another window is already open, a person who is no longer
    // listed, and a contract that would be too short.
    if (manager->currentWindow != window() || person == candidates_.end() || seasons < shortest()) return;
    const auto work = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            // `person` points into `candidates_`, which must not be read anew before this is done.
            // The clamp limits the upper end: 3 seasons become 2.
            hireForSeasons(connection, StaffKind(kind_), code, manager->UserData.TeamCode, person->wage,
                           std::clamp(seasons, 1, 2));
        });
    };
    if (!succeeded(failureOf(work), "HireStaff: ")) return manager->tellFailure();
    auto& staff = manager->screen<Staff>();
    staff.LoadStaff(true);
    // Needs the reload above, since it finds only members who are already in the list.
    staff.OpenStaff(kind_, code);
    hub().ActualizarBarraSuperior();
    // Comes last, so the screen it leads to finds the staff up to date.
    manager->Back();
}

#include "moc_staff_candidates_screen.cpp"
