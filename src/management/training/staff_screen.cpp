/*
 * Shows the club's staff from the desk's lists and renews or ends contracts. A question first
 * copies the person into member_, then opens its panel; the answers work on that copy and do
 * nothing while their panel is closed. A renewal is paid through the desk's spend, a dismissal
 * goes straight to the database, and both read the staff again afterwards.
 */
#include "staff_screen.h"

#include "ads.h"
#include "sqlite_control.h"
#include "staff_hiring.h"

#include <algorithm>

void StaffScreen::OpenStaffPanel() {
    manager->ChangeWindow(staffWindow);
    LoadStaff();
}

void StaffScreen::CloseStaffPanel() {
    CloseRenewFireStaff();
    manager->ChangeWindow(manager->wayBack(staffWindow));
}

void StaffScreen::LoadStaff() {
    manager->readStaff();
    emit loaded();
}

QList<StaffMember> StaffScreen::trainers() const { return StaffMember::all(*manager, manager->trainerList); }
QList<StaffMember> StaffScreen::mechanics() const {
    return StaffMember::all(*manager, manager->mechanicList);
}
QList<StaffMember> StaffScreen::physios() const { return StaffMember::all(*manager, manager->physioList); }

// Contracts

int StaffScreen::renewalCost(const StaffMember& member) { return renewalDays * member.wage; }

Price StaffScreen::renewalWith(int tokens, const StaffMember& member) {
    // The money is due with or without a token: at a wage of 100 it is 100 times renewalDays, and
    // the token comes on top.
    return {.money = renewalCost(member), .account = Account::staff, .tokens = tokens, .isTold = true};
}

bool StaffScreen::choose(int code, int kind) {
    const QList<StaffMember> staff = trainers() + mechanics() + physios();
    // The three lists are searched as one, so the code has to match together with the kind.
    const auto isMeant = [&](const StaffMember& each) { return each.code == code && each.kind == kind; };
    const auto found = std::find_if(staff.begin(), staff.end(), isMeant);
    if (found == staff.end()) return false;
    member_ = *found;
    emit asked();
    return true;
}

void StaffScreen::OpenRenewStaff(int code, int kind) {
    if (choose(code, kind)) renewTween_.open();
}

void StaffScreen::OpenFireStaff(int code, int kind) {
    // Whoever is at a race or a camp can't be dismissed; the panel then stays closed, although
    // member_ has already changed.
    if (choose(code, kind) && member_.status == 0) fireTween_.open();
}

void StaffScreen::CloseRenewFireStaff() {
    renewTween_.close();
    fireTween_.close();
}

void StaffScreen::RenewStaffToken() {
    if (renewTween_.isOpen()) renewChosen(member_, 1);
}

void StaffScreen::RenewStaffAd() {
    if (!renewTween_.isOpen()) return;
    manager->agree(renewalWith(0, member_), [this] {
        // The member is copied before the video starts, so its reward goes to the same person even
        // if another is chosen meanwhile.
        manager->uAds->RenewStaffAd([this, member = member_] { renewChosen(member, 0); });
    });
}

void StaffScreen::renewChosen(const StaffMember& member, int tokens) {
    // After a failure the question stays open and can be answered again.
    if (renew(member, tokens)) CloseRenewFireStaff();
}

bool StaffScreen::renew(const StaffMember& member, int tokens) {
    const auto renewal = [=](Connection& connection) {
        renewStaff(connection, StaffKind(member.kind), member.code);
    };
    return manager->spend(renewalWith(tokens, member), renewal, [this] { LoadStaff(); });
}

void StaffScreen::FireStaff() {
    if (!fireTween_.isOpen()) return;
    if (!manager->sqLite->FireStaff(manager->db(), member_.code, StaffKind(member_.kind))) {
        return manager->tellFailure();
    }
    LoadStaff();
    CloseRenewFireStaff();
}

#include "moc_staff_screen.cpp"
