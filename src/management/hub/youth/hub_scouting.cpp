/*
 * Runs the scout's page: the search being prepared, the journey under way and the youths he has
 * found. MostrarScout reads the scout and the finds anew, and the other methods call it around
 * whatever changes them. While he is away, the search shown comes from his stored journey and the
 * choices are refused.
 */
#include "hub_scouting.h"

#include "scout_journey.h"
#include "sqlite_control.h"
#include "youth_squad.h"

void Scout::OpenScout() {
    manager->ChangeWindow(window());
    MostrarScout();
}

void Scout::MostrarScout() {
    QList<ScoutItem> scouts;
    succeeded(failureOf([&] { scouts = manager->sqLite->GetScouts(manager->db()); }),
              "No hay ojeadores contratados: ");
    const ScoutItem scout = scouts.value(0);
    // A refill keeps the choices made for the same scout. They start over at Under18 for another
    // scout, or while no category is set.
    const bool isOther = scout.ScoutCode != ScoutData_.ScoutCode;
    ScoutData_ = scout;
    if (isAway()) {
        Ojeo_ = journeyOf(ScoutData_.StatusType);
    } else if (isOther || Ojeo_.Categoria == 0) {
        Ojeo_ = {.Categoria = Under18};
    }
    finds_.clear();
    for (RiderItem& youth : manager->sqLite->GetScoutList(manager->db())) {
        // The wage is worked out from the age and has to be in place before the row is made from
        // the item.
        youth.Contract.Salary = youthWage(youth.Age);
        finds_.append(RiderRow::of(*manager, youth));
    }
    emit filled();
}

// Where he looks, and for whom

void Scout::SwitchSpec(int speciality) {
    if (isAway()) return;
    Ojeo_.especialidad = speciality;
    emit filled();
}

void Scout::CategoryChange(int category) {
    if (isAway()) return;
    Ojeo_.Categoria = category;
    emit filled();
}

void Scout::OpenCountryList() {
    countries_.proposesFirst = false;
    countries_.read(*manager->sqLite, Ojeo_.Nacion);
    showCountry_.open();
}

void Scout::SelectCountry() {
    const int country = countries_.country();
    if (!country) return;
    CloseCountryList();
    if (isAway()) return;
    Ojeo_.Nacion = country;
    // The region belonged to the former country, so it can't stay.
    Ojeo_.Region = 0;
    emit filled();
}

QString Scout::lock() const {
    if (!isJourneyInTime(manager->day[0])) return "txtSeasonEndsBefore";
    return Ojeo_.Nacion == 0 ? "txtChooseCountry" : "";
}

void Scout::EmpezarBusqueda() {
    // The status that isAway tests for.
    constexpr int searching = 1;
    // Read first, so that the checks below judge the scout as he is stored now.
    MostrarScout();
    if (!lock().isEmpty() || !hasScout() || isAway()) return;
    const bool isSent = manager->sqLite->BloquearStaff(manager->db(), StaffKind::scout, ScoutData_.ScoutCode,
                                                       scoutJourneyDays, searching, journeyText(Ojeo_));
    if (!isSent) return manager->tellFailure();
    MostrarScout();
}

// Whom he has found

int Scout::oldest() const { return lastYouthAge + 1 - manager->shortestContract(); }

void Scout::FicharJuvenil(int youthCode) {
    const auto youth = std::ranges::find(finds_, youthCode, &RiderRow::code);
    // The age limit depends on the shortest contract: if that is 2 seasons, the oldest who can
    // sign is one year below lastYouthAge.
    if (!hasRoom() || youth == finds_.end() || youth->age > oldest()) return;
    // Run inside inTransaction. Lists and the top bar are brought up to date only after it has
    // succeeded.
    const auto sign = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            hireYouth(connection, youthCode, manager->UserData.TeamCode);
        });
    };
    if (!succeeded(failureOf(sign))) return manager->tellFailure();
    manager->CheckSquadLockedOperations();
    manager->ActualizarBarraSuperior();
    MostrarScout();
}

#include "moc_hub_scouting.cpp"
