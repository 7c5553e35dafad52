#include "hub_hiring.h"

#include "rider_contracts.h"
#include "sqlite_control.h"
#include "transfer_market.h"

namespace {

// Until this day a rider in his last season can be bought out of it, and again from `lastSeasonTalks` on.
constexpr int freeTalks = 30;

/// A team that has to be paid; whoever was dismissed still has his old contract.
bool hasTeam(const RiderItem& rider) {
    return rider.TeamCode != TeamCodes::none && rider.TeamCode <= TeamCodes::lastTeam;
}

}  // namespace

int HubHiring::divisionOf(int team) const {
    const QList<TeamDataItem> teams = manager->sqLite->GetTeamData(manager->db());
    const auto found =
        std::find_if(teams.begin(), teams.end(), [&](const TeamDataItem& each) { return each.Code == team; });
    return found == teams.end() ? teams.value(0).Category : found->Category;
}

int HubHiring::wish() const {
    const RiderItem& rider = manager->selectedRider;
    if (rider.RiderCode != askedRider_) {  // and not at every step of a slider
        askedRider_ = rider.RiderCode;
        const bool comesDown =
            hasTeam(rider) && divisionOf(rider.TeamCode) < divisionOf(manager->UserData.TeamCode);
        premium_ = comesDown ? 1.2 : 1;
    }
    return static_cast<int>(premium_ * HiringScreen::wish());
}

/// His team is paid for the days left of this season, twice, and for all later ones.
int HubHiring::clause(int type) const {
    const RiderItem& rider = manager->selectedRider;
    const ContractItem& contract = rider.Contract;
    if (!hasTeam(rider) || contract.Seasons < 1) return 0;
    const int day = manager->day[0];
    const int later = contract.Salary * (contract.Seasons - 1);
    if (type == JoinNextSeason && contract.Seasons > 1) return later;
    if (type == JoinNextSeason && day < freeTalks) return contract.Salary;
    return 2 * (manager->lastDay() - day) * (contract.Salary / manager->lastDay()) + later;
}

QString HubHiring::absence() const {
    constexpr int racing = 1;
    const RiderItem& rider = manager->selectedRider;
    if (rider.Status.Status == racing) return "txtStatus1";
    const int day = manager->day[0];
    const bool isBound =
        hasTeam(rider) && rider.Contract.Seasons == 1 && day > freeTalks && day < lastSeasonTalks;
    return isBound ? "txtJoinsFromDay50" : "";
}

QString HubHiring::moneyNotice() const {
    if (manager->balance() < 0) return "txtNobodySignsInRed";
    return manager->balance() < fee() ? "txtNotEnoughMoney" : "";
}

QString HubHiring::lock() const {
    const QString lock = HiringScreen::lock();
    return lock.isEmpty() ? moneyNotice() : lock;
}

void HubHiring::store(Connection& connection, int riderCode) {
    if (connection.value("SELECT count(*) FROM RiderFutureContract WHERE RiderCode = ?", riderCode).toInt()) {
        throw Failure("He has signed elsewhere");
    }
    hire(connection, newOffer, riderCode, manager->season());
}

#include "moc_hub_hiring.cpp"
