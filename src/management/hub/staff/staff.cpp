/*
 * Gathers the six kinds of staff in one list, keeps one of them as the member shown, and renews,
 * dismisses or improves him. For each of these one method opens a panel if the member allows it,
 * and another acts only while that panel is open. After a change the whole staff is read again,
 * and `member_`, a copy, is looked up anew by kind and code. Renewals and dismissals go through
 * `store`, improvements through the desk's `spend`.
 */
#include "staff.h"

#include "sqlite_control.h"
#include "staff_hiring.h"
#include "staff_specialities.h"

#include <algorithm>

namespace {

constexpr int shortestRenewal = 2;  // seasons, the present one included
constexpr int bestDegree = 6;       // of a speciality; from there on tokens change nothing

struct Boost {
    const char* icon;
    const char* title;
    int price;  ///< in tokens
};
constexpr std::array boosts = {Boost{"trending_up", "txtStaffSkill", 25},
                               Boost{"workspace_premium", "txtSpeciality", 50}};

}  // namespace

int renewalSalary(const Salaries& salaries, float average, StaffKind kind, int seasons) {
    // The salary table counts the kinds from 0, StaffKind from 1.
    const auto base = static_cast<float>(salaries.ReturnSalaryStaff(average, static_cast<int>(kind) - 1));
    // Each season adds one percent: a base of 10000 becomes 10200 for two seasons and 10300 for
    // three.
    return static_cast<int>(base + static_cast<float>(seasons) / 100 * base);
}

QList<int> Staff::places() const { return {staffPlaces.begin(), staffPlaces.end()}; }

void Staff::OpenStaff() {
    LoadStaff(true);
    manager->ChangeWindow(window());
}

void Staff::read() {
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    // Has to come before the lists of the manager are shown below; scouts, doctors and
    // psychologists are fetched right here.
    manager->readStaff();
    members_.clear();
    const auto show = [&](const auto& staff) {
        for (const auto& each : staff) members_.append(StaffPerson::of(*manager, each));
    };
    show(manager->trainerList);
    show(manager->mechanicList);
    show(manager->physioList);
    show(data.GetScouts(db));
    show(data.GetDoctors(db));
    show(data.GetPsychos(db));
}

bool Staff::dismissSurplus() {
    std::array<int, 6> counts{};
    // Kinds run from 1 to 6; `at` throws for any other instead of writing beyond the array.
    for (const StaffPerson& each : members_) ++counts.at(each.kind - 1);
    QList<const StaffPerson*> leaving;
    for (int kind = 1; kind <= static_cast<int>(counts.size()); ++kind) {
        const auto isIdle = [&](const StaffPerson& each) { return each.kind == kind && each.status == 0; };
        // Searches from the back, so the last idle one of the list goes. If all of a kind are
        // busy, nobody has to.
        const auto last = std::find_if(members_.rbegin(), members_.rend(), isIdle);
        if (counts[kind - 1] > staffPlaces[kind - 1] && last != members_.rend()) leaving.append(&*last);
    }
    if (leaving.isEmpty()) return false;
    // `leaving` points into `members_`, so that list must not change before this is done.
    return attempt([&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            for (const StaffPerson* each : leaving)
                dismissStaff(connection, StaffKind(each->kind), each->code);
        });
    });
}

void Staff::LoadStaff(bool reload) {
    if (reload || members_.isEmpty()) {
        read();
        // Reads again only if somebody went. One of a kind goes at a time, so a surplus of two
        // takes two reloads.
        if (dismissSurplus()) read();
    }
    // The code alone isn't enough, since every kind has codes of its own.
    const auto isShown = [&](const StaffPerson& each) {
        return each.code == member_.code && each.kind == member_.kind;
    };
    const auto shown = std::find_if(members_.begin(), members_.end(), isShown);
    // If the member shown is gone, the first one takes his place; with no staff at all it is an
    // empty person with code 0.
    member_ = shown != members_.end() ? *shown : members_.value(0);
    emit loaded();
}

void Staff::OpenStaff(int kind, int code) {
    for (const StaffPerson& each : members_) {
        // If nobody matches, the member shown before stays.
        if (each.kind == kind && each.code == code) member_ = each;
    }
    emit loaded();
}

bool Staff::store(const char* name, const std::function<void(Connection&)>& change) {
    if (member_.code == 0) return false;  // two fingers can open two panels, and the other one let him go
    const auto work = [&] { inTransaction(manager->db(), change); };
    if (!succeeded(failureOf(work), name)) {
        manager->tellFailure();
        return false;
    }
    // Reads everything again rather than patching the list, which also renews `member_`.
    LoadStaff(true);
    hub().ActualizarBarraSuperior();
    return true;
}

// The contract

void Staff::OpenRenewStaff() {
    // `days` is compared with seasons here: whoever still has two or more can't renew yet.
    if (member_.code == 0 || member_.days >= shortestRenewal) return;
    // Sets seasons and salary before the panel opens, so it doesn't show those of the last talk.
    ChangetemporadasContrato(shortestRenewal);
    renewTween_.open();
}

void Staff::ChangetemporadasContrato(int seasons) {
    temp = std::clamp(seasons, shortestRenewal, 3);
    salario = renewalSalary(manager->salaries, member_.average, kind(), temp);
    emit loaded();
}

void Staff::renewStaff() {
    if (!renewTween_.isOpen()) return;
    // Closed before storing, so a second tap finds no open panel and doesn't renew twice.
    renewTween_.close();
    store("renewStaff: ",
          [&](Connection& connection) { renewForSeasons(connection, kind(), member_.code, salario, temp); });
}

void Staff::OpenDespedir() {
    // Somebody busy can't be dismissed, the same rule as for a surplus.
    if (member_.code != 0 && member_.status == 0) fireTween_.open();
}

void Staff::DespedirStaff() {
    if (!fireTween_.isOpen()) return;
    fireTween_.close();
    store("DespedirStaff: ", [&](Connection& connection) { dismissStaff(connection, kind(), member_.code); });
}

// What tokens improve

QList<BoostOption> Staff::options() const {
    // The degree decides for both options: at 6 the skill is locked as well.
    const bool isBest = member_.degree >= bestDegree;
    const bool leavesTonight = member_.days < manager->shortestContract();
    const auto option = [&](StaffBoost boost, float value, int most) {
        const Boost& rules = boosts[static_cast<int>(boost)];
        // Turns a value into percent of its maximum: degree 3 of 6 fills 50, and the next one
        // about 67.
        const double share = 100.0 / most;
        return BoostOption{.icon = rules.icon,
                           .title = rules.title,
                           .value = QString::number(value),
                           .after = QString::number(value + 1),
                           .share = value * share,
                           .shareAfter = (value + 1) * share,
                           .note = "txtStepStays",
                           .action = "txtImprove",
                           .price = rules.price,
                           .lock = isBest          ? "txtCantGetBetter"
                                   : leavesTonight ? "txtSeasonEndsBefore"
                                                   : "",
                           .lockIcon = isBest ? "verified" : "event_busy"};
    };
    QList<BoostOption> all = {option(StaffBoost::skill, member_.average, 100)};
    // Comes second or not at all, because MejorarHabilidades turns the place in this list into a
    // StaffBoost.
    if (member_.speciality > 0) {
        all.append(option(StaffBoost::speciality, static_cast<float>(member_.degree), bestDegree));
    }
    return all;
}

void Staff::OpenInteractStaff() {
    if (member_.code != 0) interactTween_.open();
}

void Staff::MejorarHabilidades(int option) {
    const QList<BoostOption> all = options();
    if (!interactTween_.isOpen() || option < 0 || option >= all.size()) return;
    const int price = all[option].price;
    if (!all[option].lock.isEmpty()) return;
    // Price and option are captured by value, but kind and code are read from `member_` when this
    // runs, so the staff may be reloaded only afterwards.
    const auto improvement = [=, this](Connection& connection) {
        improveStaff(connection, kind(), member_.code, StaffBoost(option));
        addToDayFigure(connection, Account::tokens, -price);
    };
    // The panel closes only once the purchase went through; otherwise it stays open.
    manager->spend({.tokens = price}, improvement, [this] {
        interactTween_.close();
        LoadStaff(true);
    });
}

#include "moc_staff.cpp"
