/*
 * Fills the staff tables with known rows and checks what the readers return: complete items, lists
 * by employment and availability, and single facts such as a name or a salary. Lists are compared
 * by speciality alone, since each test row gets its own, which shows both who is included and in
 * which order. Some readers throw when a table cannot be read and others answer with an empty list
 * or 0, and callers depend on that difference.
 */
#include "staff_readers.h"

#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class StaffTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<StaffReaders> staff{world};
};

/// The specialities, in the order of the list: they tell who is in it.
template <class Item>
QList<int> specialities(const QList<Item>& members) {
    QList<int> all;
    for (const Item& member : members) all.append(member.Spec);
    return all;
}
// Trainers keep their speciality in a field of another name, so the template would not compile for
// them. At an equal match, overload resolution prefers this plain function.
QList<int> specialities(const QList<TrainerItem>& trainers) {
    QList<int> all;
    for (const TrainerItem& trainer : trainers) all.append(trainer.Especialidad);
    return all;
}

}  // namespace

TEST_F(StaffTest, ReadsEveryColumn) {
    // The values follow the order of the columns and mostly differ from each other, so two swapped
    // columns show up in the comparison.
    world.run(
        "INSERT INTO Trainer VALUES (1, 'Ana', 'Ruiz', 40, 67, 71, 3, 4, 1, 32, 5, 9, 15, 487, 1);"
        "INSERT INTO Scout VALUES (2, 'Leo', 'Diaz', 41, 68, 49.7, 8, 2, 1, '1-3-67-12', 10, 16, 488, 1)");
    const TrainerItem trainer = staff.GetEntrenadores(world.db).at(0);
    EXPECT_EQ(trainer.Nombre + trainer.Apellido, "AnaRuiz");
    // std::array deduces one element type, so this comparison also requires these fields to share
    // a type. Names and the scout's text and decimal fields are checked apart for that reason.
    EXPECT_EQ(
        (std::array{trainer.CodigoEntrenador, trainer.Edad, trainer.Nacionalidad, trainer.Media,
                    trainer.Especialidad, trainer.HabilidadEspecialidad, trainer.Status, trainer.StatusType,
                    trainer.StatusDay, trainer.Equipo, trainer.Contrato, trainer.Salario, trainer.Jugador}),
        (std::array{1, 40, 67, 71, 3, 4, 1, 32, 5, 9, 15, 487, 1}));
    const ScoutItem scout = staff.GetScouts(world.db).at(0);
    EXPECT_EQ(scout.Name + scout.Surname + scout.StatusType, "LeoDiaz1-3-67-12");
    // 49.7 has no exact binary form, so the check allows for rounding. The mechanic's 71.5 further
    // down is exact and can be compared directly.
    EXPECT_FLOAT_EQ(scout.Media, 49.7F);
    EXPECT_EQ((std::array{scout.ScoutCode, scout.Age, scout.Country, scout.Spec, scout.SpecAbility,
                          scout.Status, scout.StatusDays, scout.Seasons, scout.Salary, scout.Jugador}),
              (std::array{2, 41, 68, 8, 2, 1, 10, 16, 488, 1}));
}

TEST_F(StaffTest, CandidatesAreNobodysAndSortedByTheirSpeciality) {
    const auto add = [&](const QString& table, int speciality, int hired, int status) {
        world.add(table, {{"Spec", speciality}, {"Jugador", hired}, {"Status", status}});
    };
    for (const QString table : {"Trainer", "Mechanic", "Physio", "Scout", "Doctor", "Psycho"}) {
        // Four rows cover the cases: 5 is hired and idle, 4 hired and busy, 3 a candidate, and 2 a
        // candidate with a status set. The last one must still be listed, because status does not
        // matter for candidates.
        add(table, 5, 1, 0);
        add(table, 4, 1, 2);
        add(table, 3, 0, 0);
        add(table, 2, 0, 1);
    }
    world.add("Trainer", {{"Spec", 1}, {"Equipo", 7}});  // works for another team

    // Own staff come in the order they were stored, and the variants for free staff leave out 4.
    // Candidates are sorted for trainers, mechanics and physios, so 2 precedes 3, but stay as
    // stored for scouts, doctors and psychologists.
    const QList working = {5, 4};
    const QList sorted = {2, 3};
    const QList asStored = {3, 2};
    EXPECT_EQ(specialities(staff.GetEntrenadores(world.db)), working);
    EXPECT_EQ(specialities(staff.GetFreeTrainers(world.db)), QList{5});
    EXPECT_EQ(specialities(staff.GetFreeTrainersToHire(world.db)), sorted);
    EXPECT_EQ(specialities(staff.GetMechanics(false, world.db)), working);
    EXPECT_EQ(specialities(staff.GetMechanics(true, world.db)), QList{5});
    EXPECT_EQ(specialities(staff.GetFreeMechanicsToHire(world.db)), sorted);
    EXPECT_EQ(specialities(staff.GetPhysios(false, world.db)), working);
    EXPECT_EQ(specialities(staff.GetPhysios(true, world.db)), QList{5});
    EXPECT_EQ(specialities(staff.GetFreePhysiosToHire(world.db)), sorted);
    EXPECT_EQ(specialities(staff.GetScouts(world.db)), working);
    EXPECT_EQ(specialities(staff.GetScoutsSinFichar(world.db)), asStored);
    EXPECT_EQ(specialities(staff.GetDoctors(world.db)), working);
    EXPECT_EQ(specialities(staff.GetDoctorsSinFichar(world.db)), asStored);
    EXPECT_EQ(specialities(staff.GetPsychos(world.db)), working);
    EXPECT_EQ(specialities(staff.GetPsychosSinFichar(world.db)), asStored);
}

TEST_F(StaffTest, KnowsOneMembersNameAndSalary) {
    const int rider = world.addRider({.salary = 55000});
    const int trainer = world.add("Trainer", {{"Nombre", "Ana"}, {"Salary", 487}});
    const int psychologist = world.add("Psycho", {{"Name", "Leo"}, {"Salary", 488}});
    struct Case {
        StaffKind kind;
        int code;
        QString name;
        int salary;
    };
    // The first entry spells out Case so that the list has a type and the others can be bare
    // braces. A missing mechanic and a kind without a table both give an empty name and salary 0.
    for (const auto& [kind, code, name, salary] : {Case{StaffKind::rider, rider, "", 55000},
                                                   {StaffKind::trainer, trainer, "Ana", 487},
                                                   {StaffKind::psychologist, psychologist, "Leo", 488},
                                                   {StaffKind::mechanic, 1, "", 0},
                                                   {StaffKind(7), 1, "", 0}}) {
        EXPECT_EQ(staff.GetNombreStaff(world.db, kind, code), name) << int(kind);
        EXPECT_EQ(staff.GetSalario(world.db, kind, code), salary) << int(kind);
    }
}

TEST_F(StaffTest, ARaceKnowsItsMechanic) {
    const int code = world.add("Mechanic", {{"Media", 71.5}, {"Spec", 2}, {"SpecAbility", 4}});
    const RaceMechanicItem mechanic = staff.GetRaceMechanics(code, world.db);
    EXPECT_EQ((std::array{mechanic.MechanicCode, mechanic.Spec, mechanic.SpecAbility}),
              (std::array{code, 2, 4}));
    EXPECT_EQ(mechanic.Media, 71.5F);
    // An unknown code is no error: the item comes back with MechanicCode 0, which callers can test
    // for.
    EXPECT_EQ(staff.GetRaceMechanics(code + 1, world.db).MechanicCode, 0);
}

TEST_F(StaffTest, OnlyTheListsOfTheOwnStaffTellThatTheyFailed) {
    world.run("DROP TABLE Trainer; DROP TABLE Mechanic");
    EXPECT_THROW(staff.GetEntrenadores(world.db), Failure);
    EXPECT_THROW(staff.GetMechanics(true, world.db), Failure);
    EXPECT_THROW(staff.GetRaceMechanics(1, world.db), Failure);
    // These readers hide the failure, so an empty list or a salary of 0 may mean that the table
    // could not be read, not just that nobody was found.
    EXPECT_TRUE(staff.GetFreeTrainers(world.db).isEmpty());
    EXPECT_TRUE(staff.GetFreeMechanicsToHire(world.db).isEmpty());
    EXPECT_EQ(staff.GetSalario(world.db, StaffKind::trainer, 1), 0);
}
