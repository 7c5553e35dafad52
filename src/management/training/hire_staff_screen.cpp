#include "hire_staff_screen.h"

#include "ads.h"
#include "sqlite_control.h"
#include "staff_hiring.h"
#include "staff_screen.h"

#include <algorithm>

namespace {

constexpr int hireWindow = 8;
constexpr int bestLevel = 3;

// clang-format off
//                            operation          days  tokens  video
const HireOption forCash   = {"NormalHire",      10,   0,      false};
const HireOption forToken  = {"NormalHireToken", 15,   1,      false};
const HireOption forVideo  = {"NormalHireAd",    15,   0,      true};
const HireOption shortBest = {"proHire15",       15,   5,      false};
const HireOption longBest  = {"proHire20",       20,   6,      false};
// clang-format on

}  // namespace

void HireStaffScreen::OpenHireStaff(int staffType) {
    manager->ChangeWindow(hireWindow);
    LoadStaffToHire(staffType);
}

void HireStaffScreen::CloseHireStaff() { manager->ChangeWindow(StaffScreen::staffWindow); }

QList<StaffMember> HireStaffScreen::readCandidates(int staffType) const {
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    switch (StaffKind(staffType)) {
        case StaffKind::trainer:
            return StaffMember::all(*manager, data.GetFreeTrainersToHire(db));
        case StaffKind::mechanic:
            return StaffMember::all(*manager, data.GetFreeMechanicsToHire(db));
        case StaffKind::physio:
            return StaffMember::all(*manager, data.GetFreePhysiosToHire(db));
        default:
            return {};
    }
}

void HireStaffScreen::LoadStaffToHire(int staffType) {
    if (readCandidates(staffType).isEmpty()) {
        for (int level = 1; level <= bestLevel; ++level) CreateNewStaff(staffType, level);
    }
    FillStaffToHire(staffType);
}

void HireStaffScreen::FillStaffToHire(int staffType) {
    kind_ = staffType;
    candidates_ = readCandidates(staffType);
    emit filled();
    if (candidates_.isEmpty()) CloseHireStaff();
}

void HireStaffScreen::CreateNewStaff(int type, int level) {
    const auto create = [&] {
        inTransaction(manager->db(),
                      [&](Connection& connection) { createCandidate(connection, StaffKind(type), level); });
    };
    if (!succeeded(failureOf(create), "CreateNewStaff: ")) manager->tellFailure();
}

QList<HireOption> HireStaffScreen::options(int code) const {
    const StaffMember* const member = candidate(code);
    if (!member) return {};
    QList<HireOption> options =
        member->level == bestLevel ? QList{shortBest, longBest} : QList{forCash, forToken, forVideo};
    for (HireOption& option : options) option.wage = manager->salaries.FormatMoney(cost(code, option));
    return options;
}

QString HireStaffScreen::wageForTenDays(int wage) const { return manager->salaries.ParseMoney(10 * wage); }

void HireStaffScreen::NormalHire(int code) { hire(code, forCash); }
void HireStaffScreen::NormalHireToken(int code) { hire(code, forToken); }
void HireStaffScreen::proHire15(int code) { hire(code, shortBest); }
void HireStaffScreen::proHire20(int code) { hire(code, longBest); }

void HireStaffScreen::NormalHireAd(int code) {
    if (manager->currentWindow != hireWindow) return;
    Price price = {.money = cost(code, forVideo), .account = Account::staff};
    manager->agree(price, [=, this, kind = StaffKind(kind_)]() mutable {
        price.isTold = true;
        manager->uAds->ShowHireStaffAd([=, this] { sign(kind, code, forVideo.days, price); });
    });
}

const StaffMember* HireStaffScreen::candidate(int code) const {
    const auto found = std::ranges::find(candidates_, code, &StaffMember::code);
    return found == candidates_.end() ? nullptr : &*found;
}

int HireStaffScreen::cost(int code, const HireOption& option) const {
    const StaffMember* const member = candidate(code);
    return member ? option.days * member->wage : 0;
}

void HireStaffScreen::hire(int code, const HireOption& option) {
    const bool isShown = manager->currentWindow == hireWindow;  // not at the second tap
    if (!isShown) return;
    sign(StaffKind(kind_), code, option.days,
         {.money = cost(code, option), .account = Account::staff, .tokens = option.tokens});
}

void HireStaffScreen::sign(StaffKind kind, int code, int days, const Price& price) {
    const auto contract = [=, team = manager->UserData.TeamCode](Connection& connection) {
        hireStaff(connection, kind, code, days, team);
    };
    manager->spend(price, contract, [this] {
        manager->screen<StaffScreen>().LoadStaff();
        if (manager->currentWindow == hireWindow) CloseHireStaff();
    });
}

#include "moc_hire_staff_screen.cpp"
