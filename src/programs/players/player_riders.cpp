#include "hiring_screen.h"
#include "individual_training.h"
#include "player_habits.h"
#include "renewal_screen.h"
#include "rider_card_screen.h"
#include "sqlite_control.h"
#include "training_camp_screen.h"
#include "training_screen.h"
#include "transfer_market_screen.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

#include <numeric>

namespace {

constexpr int fewestRiders = 18;
constexpr int wantedRiders = 26;
constexpr int oldestRider = 34;
constexpr int settlingDay = 50;  // riders in the last season of their contract talk from then on
constexpr int lateDay = 65;      // from then on he is glad of anybody
constexpr int talksOfDay = 3;

}  // namespace

void SensiblePlayer::lookAfterRiders() {
    constexpr int campDay = 2;  // before the first race, while the trainer is at home
    if (today() == 1) promoteYouths();
    settleSquad();
    if (today() == campDay) holdCamp();
    scoutYouths();
    train();
}

// Contracts

/// Free riders are there from the season's first day on; the next squad is made in its last weeks.
void SensiblePlayer::settleSquad() {
    career_->CheckSquadLockedOperations();
    const int good = career_->clubItem.Level;
    if (today() == 1) {
        for (int talks = 0; talks < talksOfDay && career_->squadList.size() < wantedRiders; ++talks) {
            if (!hireRider(HiringScreen::JoinNow, good)) break;
        }
    }
    if (career_->squadList.size() < fewestRiders) hireRider(HiringScreen::JoinNow, 0);
    if (today() == settlingDay) renewContracts();
    if (today() > settlingDay && career_->nextSeasonSquadList.size() < wantedRiders) {
        hireRider(HiringScreen::JoinNextSeason, today() < lateDay ? good : 0);
    }
}

/// What a season earns for the riders' wages, as this one goes. Early in the season the sponsors tell.
double SensiblePlayer::moneyForWages() const {
    constexpr int early = 20;
    if (today() < early) {
        return career_->lastDay() *
               (career_->account(Account::sponsors).Dia + career_->account(Account::fleetAndMaterial).Dia);
    }
    double money = 0;
    for (const auto which :
         {Account::sponsors, Account::racePrizes, Account::startMoney, Account::merchandiseSales,
          Account::staff, Account::fleetAndMaterial, Account::raceStays, Account::merchandiseProduction}) {
        money += career_->account(which).Temporada;
    }
    return money * career_->lastDay() / today();
}

double mostForOneMore(const QList<RiderItem>& squad, int wantedRiders, double money) {
    constexpr double shares = 2;
    constexpr double least = 60000;
    const double wages =
        std::accumulate(squad.begin(), squad.end(), 0.0,
                        [](double sum, const RiderItem& rider) { return sum + rider.Contract.Salary; });
    const double places = std::max<double>(1, wantedRiders - static_cast<double>(squad.size()));
    return std::max(least, shares * (money - wages) / places);
}

double SensiblePlayer::mostFor(const QList<RiderItem>& squad) const {
    constexpr double reserve = 500000;
    return mostForOneMore(squad, wantedRiders, moneyForWages() + career_->balance() - reserve);
}

void SensiblePlayer::renewContracts() {
    QList<RiderItem> ending = career_->squadList;
    ending.removeIf([](const RiderItem& rider) {
        return rider.Contract.Seasons != 1 || rider.Contract.Status != 0 || rider.Age > oldestRider;
    });
    sortRiders(ending, RiderSort::Average, true, 0);
    auto& renewal = at<RenewalScreen>();
    for (const RiderItem& rider : ending) {
        if (career_->salaries.ReturnSalary(rider.Average, rider.Spec) >
            mostFor(career_->nextSeasonSquadList)) {
            continue;
        }
        at<RiderCardScreen>().OpenRider(rider.RiderCode);
        renewal.OpenRenew();
        agree(renewal, [&](bool accepted) { renewal.CloseRenewPopUp(accepted); });
    }
}

/// The specialities, beginning with the one that the squad has fewest riders of.
QList<int> SensiblePlayer::wantedSpecialities(const QList<RiderItem>& squad) {
    QList<int> specialities(9);
    std::iota(specialities.begin(), specialities.end(), 1);
    const auto ridersOf = [&](int speciality) {
        return std::count_if(squad.begin(), squad.end(),
                             [&](const RiderItem& rider) { return rider.Spec == speciality; });
    };
    std::stable_sort(specialities.begin(), specialities.end(),
                     [&](int a, int b) { return ridersOf(a) < ridersOf(b); });
    return specialities;
}

/// Signs the best rider whom the club can pay, of those without a team and those whose contract ends, and of
/// a speciality that it needs.
bool SensiblePlayer::hireRider(HiringScreen::TransferType type, int leastAverage) {
    const bool isNow = type == HiringScreen::JoinNow;
    const QList<RiderItem>& squad = isNow ? career_->squadList : career_->nextSeasonSquadList;
    const double most = mostFor(squad);
    auto& market = at<TransferMarketScreen>();
    market.OpenMarketPlaceSearch(true);
    market.minAge()->drag(18);
    market.maxAge()->drag(oldestRider);
    market.maxAverage()->drag(99);
    market.minAverage()->drag(leastAverage);
    int talks = 0;
    for (const int speciality : wantedSpecialities(squad)) {
        market.SwitchSpec(speciality);
        for (const auto status : {MarketContract::LastSeason, MarketContract::WithoutTeam}) {
            if (isNow && status == MarketContract::LastSeason) continue;
            market.SelectStatus(status);
            const QList<RiderRow> riders = rowsOf<RiderRow>(market.riders());
            for (int row = 0; row < riders.size() && talks < talksOfDay; ++row) {
                if (career_->salaries.ReturnSalary(riders[row].average, speciality) > most) continue;
                ++talks;
                if (talkTo(row, type)) return true;
            }
        }
    }
    return false;
}

bool SensiblePlayer::talkTo(int row, HiringScreen::TransferType type) {
    auto& card = at<OtherRiderScreen>();
    at<TransferMarketScreen>().OpenRiderFromSearch(row);
    if (card.scoutPanel()->isOpen()) {
        pay([&] { card.ScoutWithToken(); }, [&] { card.ScoutWithAd(); });
    }
    if (!card.canTalk()) return false;
    auto& talk = at<HiringScreen>();
    talk.OpenHireRider();
    talk.ChangeTransferType(type);
    talk.ChangeHireSeasons(1);
    const bool hasAgreed = agree(talk, [&](bool accepted) { talk.CloseHirePopUp(accepted); });
    if (!hasAgreed) career_->Back();
    return hasAgreed;
}

/// Offers what such a rider usually earns: less than what lies on the table, and still enough. Whose role is
/// taken can come as a helper.
bool SensiblePlayer::agree(ContractTalk& talk, const std::function<void(bool)>& closeAnswer) {
    const RiderItem& rider = career_->selectedRider;
    const double salary = career_->salaries.ReturnSalary(rider.Average, rider.Spec);
    for (const bool asHelper : {false, true}) {
        if (asHelper) talk.ChangeRole(0);
        if (!talk.lock().isEmpty()) return false;
        talk.salarySlider()->drag(salary);
        talk.MakeOffer();
        const auto answer = talk.property("answer").value<ContractTalk::Answer>();
        closeAnswer(answer == ContractTalk::Accepted);
        if (answer != ContractTalk::RoleFull) return answer == ContractTalk::Accepted;
    }
    return false;
}

// Training

/// The young rider who has most to learn trains what suits him best.
void SensiblePlayer::train() {
    constexpr int oldestPupil = 27;
    auto& training = at<TrainingScreen>();
    training.OpenTraining();
    if (today() % 2 == 0 && !career_->subSquadList.isEmpty()) training.SwitchTrainingData(2);
    int pupil = -1;
    float most = 0;
    const QList<TrainingLine>& rows = rowsOf<TrainingLine>(training.riders());
    for (int row = 0; row < rows.size(); ++row) {
        const RiderRow& rider = rows[row].rider;
        const float left = rider.potential - rider.average;
        if (rider.age > oldestPupil || rows[row].state != 0 || left <= most) continue;
        pupil = row;
        most = left;
    }
    if (pupil < 0) return;
    training.SwitchRiderToTrain(pupil);
    std::pair<float, int> best;
    for (int type = 1; type <= 6; ++type) {
        training.SwitchTraining(type);
        best = std::max(best, {training.efficiency(), type});
    }
    training.SwitchTraining(best.second);
    training.TrainRider();
    engine_.advance(individualTrainingTime + 1);
    training.CollectTrain();
    training.CloseTraining();
}

/// The youngest go away for some days.
void SensiblePlayer::holdCamp() {
    constexpr int days = 5;
    constexpr int riders = 6;
    auto& camp = at<TrainingCampScreen>();
    camp.OpenTrainingCamp();
    const QList<StaffMember> trainers = camp.trainers();
    if (trainers.isEmpty() || trainers.first().status != 0) return;
    camp.LoadSelectedCamp(1 + career_->season() % 5);
    camp.SelectTrainerForCamp(trainers.first().code);
    camp.OpenTrainingCampSquad();
    for (int chosen = 0; chosen < riders; ++chosen) {
        const QList<RiderRow>& rows = rowsOf<RiderRow>(camp.squad());
        const auto youngest = std::min_element(rows.begin(), rows.end(), [](const auto& a, const auto& b) {
            return std::pair(a.isTicked, a.age) < std::pair(b.isTicked, b.age);
        });
        if (youngest != rows.end()) camp.SelectCampRider(static_cast<int>(youngest - rows.begin()));
    }
    camp.AcceptRidersForCamp();
    camp.daySlider()->drag(days);
    camp.StartTrainingCamp();
    if (camp.renewPanel()->isOpen()) camp.RenewCampStaffToken();
}

// Youths

/// The scouts learn all about ten youths; then the most promising one comes, and they look for others.
void SensiblePlayer::scoutYouths() {
    constexpr int allKnown = 5;
    auto& scouting = at<YouthScoutingScreen>();
    scouting.OpenScoutTween();
    if (scouting.scoutList.isEmpty()) scouting.AskForYoungRiders();
    if (scouting.property("running").toInt() != 0) return;
    const QList<RiderItem>& youths = scouting.scoutList;
    const auto unknown = std::find_if(youths.begin(), youths.end(),
                                      [](const RiderItem& youth) { return youth.Scouted < allKnown; });
    if (unknown != youths.end()) return scouting.StartScout(unknown->RiderCode);
    if (!career_->hasTokens(scouting.tokenPrice() + someTokens)) return;
    const auto best = std::max_element(youths.begin(), youths.end(), [](const auto& a, const auto& b) {
        return a.AveragePot < b.AveragePot;
    });
    scouting.PurchaseScout(static_cast<int>(best - youths.begin()));
    scouting.BuyScoutedRider();
    scouting.GenerateYoungRiders();
}

/// Who would soon be too old for the youth squad.
void SensiblePlayer::promoteYouths() {
    constexpr int oldEnough = 21;
    auto& youths = at<YouthSquadScreen>();
    youths.OpenSubSquad();
    const QList<RiderRow> rows = rowsOf<RiderRow>(youths.riders());
    for (const RiderRow& youth : rows) {
        if (youth.age < oldEnough) continue;
        const QList<RiderRow>& left = rowsOf<RiderRow>(youths.riders());
        youths.OpenSubOther(static_cast<int>(left.indexOf(youth)));
        youths.OpenPromoteFireSub(1);
        pay([&] { youths.PromoteSubToken(); }, [&] { youths.PromoteSubAd(); });
    }
}
