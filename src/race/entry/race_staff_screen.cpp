#include "race_staff_screen.h"

#include "ads.h"
#include "numbers.h"
#include "sqlite_control.h"
#include "vehicle_effects.h"

#include <algorithm>

namespace {

constexpr int renewalDays = 15;

TravellingStaff travelling(const TrainerItem& trainer) {
    return {.kind = StaffKind::trainer,
            .code = trainer.CodigoEntrenador,
            .surname = trainer.Apellido,
            .firstName = trainer.Nombre,
            .country = trainer.Nacionalidad,
            .media = static_cast<float>(trainer.Media),
            .effect = "x " + Numbers::fixed((trainer.Media + 30) / 40.0, 2),
            .daysLeft = trainer.Contrato,
            .cost = renewalDays * trainer.Salario};
}

TravellingStaff travelling(StaffKind kind, int code, const StaffItem& member) {
    return {.kind = kind,
            .code = code,
            .surname = member.Surname,
            .firstName = member.Name,
            .country = member.Country,
            .media = member.Media,
            .effect = '+' + Numbers::fixed((member.Media - 50) / 10, 2) + '%',
            .daysLeft = member.Seasons,
            .cost = renewalDays * member.Salary};
}

}  // namespace

void RaceStaffScreen::LoadPreRaceStaff() {
    FillPreRaceFleets();
    FillPreRaceStaff();
}

void RaceStaffScreen::FillPreRaceStaff() {
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    staff_.clear();
    const auto add = [&](TravellingStaff member, int age) {
        member.endsSoon = member.daysLeft < plan().race.Stages;
        member.price = manager->salaries.ParseMoney(member.cost);
        member.portrait = manager->portrait(member.kind, member.code, age);
        staff_.append(member);
    };
    for (const TrainerItem& trainer : data.GetFreeTrainers(db)) add(travelling(trainer), trainer.Edad);
    for (const MechanicItem& mechanic : data.GetMechanics(true, db)) {
        add(travelling(StaffKind::mechanic, mechanic.MechanicCode, mechanic), mechanic.Age);
    }
    for (const PhysioItem& physio : data.GetPhysios(true, db)) {
        add(travelling(StaffKind::physio, physio.PhysioCode, physio), physio.Age);
    }
    emit changed();
}

void RaceStaffScreen::FillPreRaceFleets() {
    manager->fleets = manager->sqLite->FleetBasicData(manager->db());
    vehicles_.clear();
    for (const FleetItem& fleet : manager->fleets) {
        const VehicleEffects effects = vehicleEffects(fleet.Contract);
        vehicles_.append({.level = fleet.Contract,
                          .recovery = effects.recovery,
                          .fatigue = effects.fatigue,
                          .satisfaction = effects.satisfaction,
                          .isAway = fleet.Status != 0,
                          .place = fleet.StatusName});
    }
    const auto isHere = [](const RaceVehicle& vehicle) { return !vehicle.isAway; };
    const auto first = std::find_if(vehicles_.begin(), vehicles_.end(), isHere);
    plan().frontToRace = first == vehicles_.end() ? 0 : static_cast<int>(first - vehicles_.begin()) + 1;
    emit changed();
}

QList<TravellingStaff> RaceStaffScreen::of(StaffKind kind) const {
    QList<TravellingStaff> members;
    std::copy_if(staff_.begin(), staff_.end(), std::back_inserter(members),
                 [&](const TravellingStaff& member) { return member.kind == kind; });
    return members;
}

int& RaceStaffScreen::choiceOf(StaffKind kind) const {
    return kind == StaffKind::trainer    ? plan().trainerToRace
           : kind == StaffKind::mechanic ? plan().mechanicToRace
                                         : plan().physioToRace;
}

void RaceStaffScreen::select(StaffKind kind, int code) {
    for (const TravellingStaff& member : of(kind)) {
        if (member.code != code) continue;
        if (member.endsSoon) return OpenRenewPreStaff(member);
        int& choice = choiceOf(kind);
        choice = choice == code ? 0 : code;
        emit changed();
    }
}

void RaceStaffScreen::SelectFleet(int fleetIndex) {
    if (vehicles_.value(fleetIndex - 1).isAway) return;
    plan().frontToRace = fleetIndex;
    emit changed();
}

void RaceStaffScreen::Suggest() {
    for (const StaffKind kind : {StaffKind::trainer, StaffKind::mechanic, StaffKind::physio}) {
        float best = -1;
        for (const TravellingStaff& member : of(kind)) {
            if (member.endsSoon || member.media <= best) continue;
            best = member.media;
            choiceOf(kind) = member.code;
        }
    }
    emit changed();
}

void RaceStaffScreen::OpenRenewPreStaff(const TravellingStaff& member) {
    renewing_ = member;
    emit changed();
    preStaffRenew_.open();
}

void RaceStaffScreen::RenewPreStaffToken() {
    if (preStaffRenew_.isOpen() && manager->hasTokens(1)) renew(renewing_, 1);
}

void RaceStaffScreen::RenewPreStaffAd() {
    manager->uAds->RenewPreStaffAd([this, member = renewing_] { ReturnFromPreRenewStaffAd(member); });
}

void RaceStaffScreen::renew(const TravellingStaff& member, int tokens) {
    const auto failure = failureOf([&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            renewStaff(connection, member.code, member.kind, member.cost);
            addTokens(connection, -tokens);
        });
    });
    if (!succeeded(failure)) return manager->tellFailure();
    SQLiteControl& data = *manager->sqLite;
    manager->trainerList = data.GetEntrenadores(manager->db());
    manager->mechanicList = data.GetMechanics(false, manager->db());
    manager->physioList = data.GetPhysios(false, manager->db());
    manager->LoadFinancesHome(true);
    FillPreRaceStaff();
    choiceOf(member.kind) = member.code;
    emit changed();
    CloseRenewPreStaff();
}

#include "moc_race_staff_screen.cpp"
