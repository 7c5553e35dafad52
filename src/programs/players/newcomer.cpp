/*
 * Turns the notices on the home page into presses on other screens, once from the desk and once
 * from headquarters. Both versions of lookAfterClub switch to window 0, read the notices, hand
 * their texts one by one to their own decide(), and then pass the same notices to refillShop. A
 * text without a branch in decide() is ignored. The list is read once per call, so a notice that
 * arises from one of these actions is left for a later day. At the desk, sponsors and bikes are
 * paid for through pay(), with a token or a video; headquarters has no such choice.
 */
#include "newcomer.h"

#include "bikes_screen.h"
#include "daily_prize.h"
#include "hire_staff_screen.h"
#include "home_control.h"
#include "home_screen.h"
#include "hub_bikes_screen.h"
#include "merch_screen.h"
#include "rewarded_video.h"
#include "sponsor_offers_screen.h"
#include "sponsors.h"
#include "sqlite_control.h"
#include "staff_candidates_screen.h"
#include "transportes.h"

namespace {

/// An amount as the screens write it in English: "950", "12 k" or "1.50 M".
double amount(const QString& text) {
    // The unit is the second word: "12 k" gives 12,000 and "1.50 M" gives 1,500,000. For "950"
    // there is no second word, and value(1) returns an empty string instead of failing, so the
    // figure stands as it is. A figure that can't be read counts as 0.
    const QStringList parts = text.split(' ');
    const double figure = parts[0].toDouble();
    return parts.value(1) == "M" ? figure * 1e6 : parts.value(1) == "k" ? figure * 1e3 : figure;
}

QStringList textsOf(const QList<HomeNotice>& notices) {
    QStringList texts;
    for (const HomeNotice& notice : notices) texts.append(notice.text);
    return texts;
}

/// Signs whoever pays most a day in all, for each free place on the jersey.
template <class Offers>
void signSponsors(const Desk& desk, const std::function<void(Offers&, int)>& sign) {
    // A code of 0 marks a free place. Places count from 1 but the list from 0, hence place - 1.
    // The codes are read once before anything is signed, so signing doesn't disturb the loop.
    auto& sponsors = desk.screen<SponsorsScreen>();
    sponsors.OpenSponsors();
    const QList<int> codes = sponsors.codes();
    for (int place = 1; place <= codes.size(); ++place) {
        if (codes[place - 1] != 0) continue;
        sponsors.SwitchSponsor(place);
        auto& offers = desk.screen<Offers>();
        const QList<SponsorDeal> deals = offers.offers();
        if (deals.isEmpty()) continue;
        // Compares parsed amounts, because as text "950" would rank above "12 k". The check for an
        // empty list has to come first, since the result is dereferenced at once. Among equal
        // totals the first deal wins.
        sign(offers, std::ranges::max_element(deals, {}, [](const SponsorDeal& deal) {
                         return amount(deal.total);
                     })->code);
        sponsors.OpenSponsors();
    }
}

/// As many pieces as the shop proposes.
void refillShop(const Desk& desk, const QList<HomeNotice>& notices) {
    // The position in this array is the number that OpenMerchProduction gets, so the order
    // matters: "txtCap" opens product 2.
    constexpr std::array products = {"txtJersey", "txtRainJacket", "txtCap",    "txtBottle",
                                     "txtSocks",  "txtShorts",     "txtHelmet", "txtGlasses"};
    auto& shop = desk.screen<MerchScreen>();
    for (const HomeNotice& notice : notices) {
        const auto product = std::ranges::find(products, notice.subject);
        if (product == products.end()) continue;
        shop.OpenMerch();
        shop.OpenMerchProduction(static_cast<int>(product - products.begin()));
        shop.ProduceMerch();
    }
}

}  // namespace

bool hasClubWon(const Desk& desk) {
    const ResultsItem results = desk.sqLite->GetClubData(desk.db(), desk.UserData.TeamCode).Results;
    return results.StageWins + results.RaceWins > 0;
}

// Both messages can apply at once, and an empty list means that nothing was missed. Bought money
// counts even if the balance has recovered since.
QStringList missedByNewcomer(const Desk& desk) {
    QStringList missed;
    if (desk.balance() < 0) missed.append("A newcomer ends with debts");
    if (desk.account(Account::boughtMoney).Temporada > 0) missed.append("A newcomer had to buy money");
    return missed;
}

// From the desk

void Newcomer::lookAfterClub() {
    if (at<DailyPrize>().panel()->isOpen()) at<DailyPrize>().GetDailyPrize();
    // The decide() of this class has no branch for a bike maker, so he is hired here, on the first
    // day.
    if (today() == 1) hireBikeMaker();
    career_->ChangeWindow(0);
    const auto decisions = at<HomeScreen>().property("decisions").value<QList<HomeNotice>>();
    for (const QString& text : textsOf(decisions)) decide(text);
    // Needs the whole notices, since it looks at their subject and not at their text.
    refillShop(desk(), decisions);
}

void Newcomer::decide(const QString& notice) {
    // Kinds of staff count from 1 in this order, the same as in keepStaff: "txtHireMechanic"
    // stands at index 1 and opens kind 2.
    constexpr std::array staff = {"txtHireTrainer", "txtHireMechanic", "txtHirePhysio"};
    const auto job = std::ranges::find(staff, notice);
    if (job != staff.end()) {
        auto& candidates = at<HireStaffScreen>();
        candidates.OpenHireStaff(static_cast<int>(job - staff.begin()) + 1);
        candidates.NormalHire(candidates.property("candidates").value<QList<StaffMember>>().first().code);
    } else if (notice == "txtKitPlacesFree") {
        signSponsors<SponsorOffersScreen>(desk(), [this](SponsorOffersScreen& offers, int sponsor) {
            pay([&] { offers.ContractSponsorToken(sponsor); }, [&] { offers.ContractSponsorAd(sponsor); });
        });
    } else if (notice == "txtImproveBikes") {
        improveBike();
    }
}

/// The worst one, once a day; for a video if there are few tokens. He doesn't wait for one.
void Newcomer::improveBike() {
    // Without this, pay() would wait for a video when there is neither a token nor a video. With
    // one token and no video it uses the token; with one token and a video ready it saves the
    // token.
    if (!career_->hasTokens(1) && !career_->video->isReady()) return;
    auto& bikes = at<BikesScreen>();
    bikes.OpenMaterial();
    const QList<BikeState> states = bikes.bikes();
    const auto worst = std::ranges::min_element(states, {}, &BikeState::grade);
    bikes.OpenBikeImprove(static_cast<int>(worst - states.begin()) + 1);
    bikes.SwitchImprovingAbilitie(0);
    pay([&] { bikes.ImproveBikeToken(); }, [&] { bikes.ImproveBikeAd(); });
}

// From headquarters

void HubNewcomer::lookAfterClub() {
    hub_->ChangeWindow(0);
    const auto decisions = hub_->screen<HomeControl>().decisions();
    for (const QString& text : textsOf(decisions)) decide(text);
    refillShop(desk(), decisions);
    hub_->ChangeWindow(0);
}

void HubNewcomer::decide(const QString& notice) {
    // The order has to follow the values of StaffKind from 1 on: "txtHireDoctor" at index 4
    // becomes StaffKind(5).
    constexpr std::array staff = {"txtHireTrainer", "txtHireMechanic", "txtHirePhysio",
                                  "txtHireScout",   "txtHireDoctor",   "txtHirePsychologist"};
    const auto job = std::ranges::find(staff, notice);
    if (job != staff.end()) {
        hire(StaffKind(job - staff.begin() + 1));
    } else if (notice == "txtWhoBuildsBikes") {
        auto& bikes = hub_->screen<HubBikesScreen>();
        bikes.OpenMaterialSponsor();
        bikes.ShowConfirmarCambioSponsor(bikes.suggested());
    } else if (notice == "txtHireFleet" || notice == "txtHireSecondFleet") {
        // One call goes through both places and skips those that have a fleet, so either notice
        // can lead here.
        hireFleets();
    } else if (notice == "txtImproveBikes") {
        improveBikes();
    } else if (notice == "txtKitPlacesFree") {
        signSponsors<HubSponsorOffers>(
            desk(), [](HubSponsorOffers& offers, int sponsor) { offers.SignSponsorContract(sponsor); });
    }
}

void HubNewcomer::hireFleets() {
    constexpr int middle = 2;
    auto& fleets = hub_->screen<Transportes>();
    fleets.OpenTransportes();
    for (int place = 1; place <= 2; ++place) {
        // The list is read again for each place, after what was done for the place before. A range
        // above 0 means that the place is taken.
        if (fleets.fleets()[place - 1].range > 0) continue;
        fleets.OpenContratarTransportes(place);
        fleets.ShowConfirmarCambioFlota(middle);
    }
}

/// Whoever asks for least.
void HubNewcomer::hire(StaffKind kind) {
    auto& candidates = hub_->screen<StaffCandidatesScreen>();
    candidates.ShowStaffToHire(static_cast<int>(kind));
    const QList<StaffPerson> people = candidates.candidates();
    candidates.HireStaff(std::ranges::min_element(people, {}, &StaffPerson::wage)->code, 1);
}

/// Each bike's worst part, as long as a mechanic is free.
void HubNewcomer::improveBikes() {
    auto& bikes = hub_->screen<HubBikesScreen>();
    for (int bike = 1; bike <= bikes.bikes().size(); ++bike) {
        bikes.OpenMaterial();
        const ClubBikeState& state = bikes.bikes()[bike - 1];
        if (!state.isOpen || state.part) continue;
        bikes.OpenMaterialInvestigation(bike);
        // Parts count from 1: with levels 3, 1, 2 the lowest is at index 1, and part 2 is opened.
        // Among equal levels the first is taken.
        const auto worst = std::ranges::min_element(state.levels);
        bikes.OpenMechanicSelection(static_cast<int>(worst - state.levels.begin()) + 1);
        const QList<Researcher> mechanics = bikes.mechanics();
        if (!mechanics.isEmpty()) bikes.InvestigarComponente(mechanics.first().person.code);
        // Closed whether or not a mechanic was found, so that the next bike doesn't start with the
        // panel still open.
        bikes.mechanicPanel()->close();
    }
}
