/*
 * Lists the staff and vehicles that can go to the race and records one choice per kind in the
 * plan, where 0 stands for nobody. The staff list holds all three kinds, and each page property
 * filters its own out of it. A member whose contract is too short can't be chosen by a press; the
 * press opens the renewal panel instead, and a successful renewal reads the list again and chooses
 * him.
 */
#include "race_staff_screen.h"

#include "ads.h"
#include "interface_language.h"
#include "sqlite_control.h"
#include "staff_at_race.h"
#include "staff_screen.h"
#include "vehicle_effects.h"
#include "written_numbers.h"

#include <algorithm>
#include <cmath>

namespace {

/// A coach multiplies what riders learn in the race; the others add percents.
QString effectOf(const StaffMember& member, double media) {
    // A coach of 70 gives (70 + 30) / 40 = × 2.5; a mechanic or physio of 70 gives (70 - 50) / 10
    // = 2 percent, and one of 50 gives 0.
    return StaffKind(member.kind) == StaffKind::trainer
               ? "× " + Numbers::written((media + 30) / 40, 2)
               : InterfaceLanguage::shared().percentChange((media - 50) / 10, 2);
}

int ratingAtRace(const TrainerItem& trainer) { return TrainerAverage(0, trainer); }
int ratingAtRace(const MechanicItem& mechanic) { return qRound(MechanicAverage(mechanic)); }
int ratingAtRace(const PhysioItem& physio) { return qRound(physio.Media); }

}  // namespace

void RaceStaffScreen::FillPreRaceStaff() {
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    staff_.clear();
    const auto add = [&](const auto& staff) {
        for (const auto& each : staff) {
            StaffMember member = StaffMember::of(*manager, each);
            if (race()->rules.hasSpecialists) {
                member.days = 0;  // there is nothing to mind
                member.skill = ratingAtRace(each);
                const double help = helpAtRace(each);
                const int digits = help == std::floor(help) ? 0 : 1;
                staff_.append({member, help, InterfaceLanguage::shared().percentChange(help, digits), false});
            } else {
                const double help = each.Media;
                // With 2 days left and 3 stages to ride the contract ends too soon; with 3 days it
                // lasts.
                staff_.append({member, help, effectOf(member, help), member.days < plan().race.Stages});
            }
        }
    };
    add(data.GetFreeTrainers(db));
    add(data.GetMechanics(true, db));
    add(data.GetPhysios(true, db));
    emit changed();
}

void RaceStaffScreen::FillPreRaceFleets() {
    manager->fleets = manager->sqLite->FleetBasicData(manager->db());
    vehicles_.clear();
    const bool isGuided = race()->isGuided();
    for (const FleetItem& fleet : manager->fleets) {
        const VehicleEffects effects =
            isGuided ? vehicleEffects(fleet.Contract)
                     : VehicleEffects{fleet.Recovery, fleet.Tiredness, fleet.Satisfaction};
        // A vehicle of level 0 counts as away, so SelectFleet() refuses it.
        vehicles_.append({.level = fleet.Contract,
                          .recovery = effects.recovery,
                          .fatigue = effects.fatigue,
                          .satisfaction = effects.satisfaction,
                          .isAway = fleet.Status != 0 || fleet.Contract == 0,
                          .place = fleet.StatusName});
    }
    plan().frontToRace = 0;
    const auto here = std::count_if(vehicles_.begin(), vehicles_.end(),
                                    [](const RaceVehicle& vehicle) { return !vehicle.isAway; });
    const bool isLeftToPlayer = !isGuided && here > 1;
    // SelectFleet() ignores a vehicle that is away, so the loop goes on until one is accepted.
    // Lines count from 1, as 0 in the plan means none. A player who isn't guided still gets the
    // vehicle if just one is here.
    for (int line = 1; !isLeftToPlayer && plan().frontToRace == 0 && line <= vehicles_.size(); ++line) {
        SelectFleet(line);
    }
    emit changed();
}

QList<TravellingStaff> RaceStaffScreen::of(StaffKind kind) const {
    QList<TravellingStaff> members;
    std::copy_if(staff_.begin(), staff_.end(), std::back_inserter(members),
                 [&](const TravellingStaff& member) { return StaffKind(member.kind) == kind; });
    return members;
}

int& RaceStaffScreen::choiceOf(int kind) const {
    // Relies on StaffKind numbering trainer, mechanic and physio 1, 2 and 3; at() throws for
    // another number.
    const std::array choices = {&plan().trainerToRace, &plan().mechanicToRace, &plan().physioToRace};
    return *choices.at(kind - 1);
}

void RaceStaffScreen::select(StaffKind kind, int code) {
    for (const TravellingStaff& member : of(kind)) {
        if (member.code != code) continue;
        if (member.endsSoon) {
            renewing_ = member;
            preStaffRenew_.open();
        } else {
            int& choice = choiceOf(member.kind);
            choice = choice == code ? 0 : code;
        }
        emit changed();
    }
}

void RaceStaffScreen::SelectFleet(int fleetIndex) {
    if (vehicles_.at(fleetIndex - 1).isAway) return;
    plan().frontToRace = fleetIndex;
    emit changed();
}

void RaceStaffScreen::Suggest() {
    QList<TravellingStaff> best = staff_;
    // Sorted from least to most help, so that the best of each kind is written last and stays; of
    // equals the later one in the list wins.
    std::stable_sort(best.begin(), best.end(),
                     [](const auto& first, const auto& second) { return first.help < second.help; });
    for (const TravellingStaff& member : best) {
        if (!member.endsSoon) choiceOf(member.kind) = member.code;
    }
    const auto suitsBetter = [](const RaceVehicle& a, const RaceVehicle& b) {
        // Being free counts before recovery: a free vehicle with 3 beats an absent one with 9. If
        // all are away, SelectFleet() turns the winner down.
        return std::pair(!a.isAway, a.recovery) < std::pair(!b.isAway, b.recovery);
    };
    const auto vehicle = std::max_element(vehicles_.begin(), vehicles_.end(), suitsBetter);
    if (plan().frontToRace == 0 && vehicle != vehicles_.end()) {
        SelectFleet(static_cast<int>(vehicle - vehicles_.begin()) + 1);
    }
    emit changed();
}

// Renewal

int RaceStaffScreen::renewalCost() const { return StaffScreen::renewalCost(renewing_); }

void RaceStaffScreen::RenewPreStaffToken() {
    if (preStaffRenew_.isOpen() && manager->hasTokens(1)) renew(renewing_, 1);
}

void RaceStaffScreen::RenewPreStaffAd() {
    if (!preStaffRenew_.isOpen()) return;
    // The callback keeps its own copy of the member, as renewing_ may have changed by the time it
    // runs.
    manager->uAds->RenewPreStaffAd([this, member = renewing_] { ReturnFromPreRenewStaffAd(member); });
}

void RaceStaffScreen::renew(const StaffMember& member, int tokens) {
    const int cost = StaffScreen::renewalCost(member);
    if (!manager->screen<StaffScreen>().renew(StaffKind(member.kind), member.code, cost, tokens)) return;
    FillPreRaceStaff();
    // Set directly, since select() would let him stay at home if he were already the chosen one.
    choiceOf(member.kind) = member.code;
    emit changed();
    CloseRenewPreStaff();
}

#include "moc_race_staff_screen.cpp"
