#include "youth_scouting_screen.h"

#include "ads.h"
#include "log.h"
#include "sqlite_control.h"
#include "timed_slots.h"
#include "youth_finds.h"
#include "youth_squad.h"

#include <algorithm>

namespace {

/// What is known of a youth from a level on. 1 is none: it marks who has been signed.
enum Level { Nothing = 0, Age = 2, Speciality, Average, Potential };

}  // namespace

void YouthScoutingScreen::OpenScoutTween() {
    manager->ChangeWindow(window());
    FillScouts();
    if (chosen() < 0) chooseFirst();
}

void YouthScoutingScreen::FillScouts() {
    SQLiteControl& data = *manager->sqLite;
    scoutList = data.GetScoutList(manager->db());
    Log::write("Fill scouts");
    currentScouting = data.GetCurrentScouting(manager->db());
    const auto [rider, level] = std::array{currentScouting.RiderCode, currentScouting.Status};
    const bool isHere = std::any_of(scoutList.begin(), scoutList.end(),
                                    [&](const RiderItem& youth) { return youth.RiderCode == rider; });
    running_ = isHere ? rider : 0;
    if (running_) {
        const double left = secondsLeft(currentScouting, scoutingTime, data.deviceTime());
        Log::write(
            QString(left > 0 ? "%1 still being scouted at level %2" : "%1 scouted %2").arg(rider).arg(level));
        if (left > 0) {
            timer_.begin(left, [this] {
                Log::write("Scouting End, fill");
                FillScouts();
            });
        } else if (data.ChangeScoutingStatus(manager->db(), level, rider)) {
            return FillScouts();
        }
    } else {
        timer_.stop();
    }

    QList<RiderRow> rows;
    for (const RiderItem& youth : scoutList) rows.append(rowOf(youth));
    rows_.set(rows);
    emit filled();
}

RiderRow YouthScoutingScreen::rowOf(const RiderItem& youth) const {
    RiderItem signing = youth;
    signing.TeamCode = manager->UserData.TeamCode;  // he tries the club's kit on
    signing.Contract.Salary = youthWage(youth.Age);
    RiderRow row = RiderRow::of(*manager, signing);
    if (youth.Scouted < Age) {
        row.age = 0;
        const auto wage = [&](int age) { return manager->salaries.ParseMoney(youthWage(age)); };
        row.salary = wage(18) + "–" + wage(19);
    }
    if (youth.Scouted < Speciality) row.speciality = 0;
    if (youth.Scouted < Average) row.average = 0;
    if (youth.Scouted < Potential) row.potential = 0;
    return row;
}

void YouthScoutingScreen::AskForYoungRiders() {
    const bool losesWork =
        running_ || std::any_of(scoutList.begin(), scoutList.end(),
                                [](const RiderItem& youth) { return youth.Scouted != Nothing; });
    losesWork ? leaveTween_.open() : GenerateYoungRiders();
}

void YouthScoutingScreen::GenerateYoungRiders() {
    leaveTween_.close();
    manager->SuperLock();
    const auto find = [&] {
        inTransaction(manager->db(),
                      [&](Connection& connection) { findYouths(connection, manager->clubItem.Country); });
    };
    if (!succeeded(failureOf(find), "Deleting failed ")) return manager->tellFailure();
    FillScouts();
    chooseFirst();
}

// Scouting

void YouthScoutingScreen::StartScout(int RiderCode) {
    const auto youth = std::find_if(scoutList.begin(), scoutList.end(),
                                    [&](const RiderItem& youth) { return youth.RiderCode == RiderCode; });
    if (running_ || youth == scoutList.end() || youth->Scouted >= Potential) return;
    if (!manager->sqLite->StartScouting(manager->db(), youth->Scouted, RiderCode, manager->day[0])) {
        return manager->tellFailure();
    }
    FillScouts();
}

void YouthScoutingScreen::ScoutToken() {
    if (running_) finish(running_, currentScouting.Status, 1);
}

void YouthScoutingScreen::ScoutAd() {
    if (!running_) return;
    manager->SuperLock();
    manager->uAds->ShowScoutingAd(
        [this, rider = running_, level = currentScouting.Status] { ReturnToScoutAd(rider, level); });
}

void YouthScoutingScreen::ReturnToScoutAd(int RiderCode, int Status) {
    if (running_ == RiderCode) finish(RiderCode, Status, 0);
}

void YouthScoutingScreen::finish(int riderCode, int level, int tokens) {
    manager->SuperLock();
    const auto report = [=](Connection& connection) { finishScouting(connection, level, riderCode); };
    manager->spend({.tokens = tokens}, report, [this] { FillScouts(); });
}

// Signing

int YouthScoutingScreen::chosen() const {
    const auto& rows = rows_.list();
    const auto found =
        std::find_if(rows.begin(), rows.end(), [&](const RiderRow& row) { return row.code == chosenCode_; });
    return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}

void YouthScoutingScreen::chooseFirst() {
    if (rows_.size() > 0) PurchaseScout(0);
}

void YouthScoutingScreen::PurchaseScout(int index) {
    chosenCode_ = rows_.at(index).code;
    emit filled();
}

QString YouthScoutingScreen::lock() const {
    if (!hasRoom()) return "txtYouthSquadFull";
    const auto youth = std::ranges::find(scoutList, chosenCode_, &RiderItem::RiderCode);
    const bool isLeaving =
        youth != scoutList.end() && youth->Age + manager->shortestContract() > lastYouthAge + 1;
    return isLeaving ? "txtSeasonEndsBefore" : "";
}
bool YouthScoutingScreen::canSign() const {
    return chosen() >= 0 && lock().isEmpty() && manager->hasTokens(price);
}

bool YouthScoutingScreen::isLastSeason() const { return rider().age >= lastYouthAge; }

void YouthScoutingScreen::AskToSign() {
    if (canSign()) signTween_.open();
}

void YouthScoutingScreen::BuyScoutedRider() {
    signTween_.close();
    if (!canSign()) return;
    manager->SuperLock();
    const auto contract = [youth = rider().code, team = manager->UserData.TeamCode](Connection& connection) {
        if (!hireYouth(connection, youth, team)) throw Failure(QString("Nobody can sign %1").arg(youth));
    };
    manager->spend({.tokens = price}, contract, [this] {
        manager->subSquadList =
            manager->sqLite->GetSubSquadData(manager->db(), manager->UserData.TeamCode, false);
        manager->refreshHome();
        FillScouts();
    });
}

#include "moc_youth_scouting_screen.cpp"
