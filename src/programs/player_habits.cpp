/*
 * Plays the club's day by pressing the screens' own buttons, with fixed rules for whom to sign,
 * what to train, what to buy and how to ride. playDay() looks after the club first and then takes
 * part in races until the day's phase is 6; goOn() clears debts and passes the night. Videos,
 * training and the night are waited out by advancing the engine, and loops that depend on the
 * game's progress throw after a limit instead of hanging.
 */
#include "player_habits.h"

#include "bike_makers_screen.h"
#include "bikes_screen.h"
#include "daily_prize.h"
#include "day_change.h"
#include "exchange_screen.h"
#include "fleets_screen.h"
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "hire_staff_screen.h"
#include "home_screen.h"
#include "line_up_screen.h"
#include "mega_simulator.h"
#include "race_staff_screen.h"
#include "renewal_screen.h"
#include "rewarded_video.h"
#include "rider_card_screen.h"
#include "sponsor_offers_screen.h"
#include "sponsors_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"
#include "staff_screen.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"
#include "training_screen.h"
#include "transfer_market_screen.h"

#include <numeric>

namespace {

constexpr int homeWindow = 0;
constexpr int ridersOfRace = 8;

// Tokens: up to how many he rather watches a video, and from when on he has some for bikes and for the rest
constexpr int fewTokens = 3;
constexpr int someTokens = 8;
constexpr int manyTokens = 30;

// The squad
constexpr int fewestRiders = 18;
constexpr int wantedRiders = 26;
constexpr int oldestRider = 34;
constexpr int settlingDay = 50;  // riders in the last season of their contract talk from then on
constexpr int lateDay = 65;      // from then on he is glad of anybody
constexpr int talksOfDay = 3;

constexpr std::array moneyPrices = {0, 10, 50, 100};  // tokens for each offer; the first one is for a video

// The cast isn't checked: Row has to be the very type that the screen's model holds.
template <class Row>
const QList<Row>& rowsOf(QAbstractListModel* rows) {
    return static_cast<Rows<Row>*>(rows)->list();
}

}  // namespace

SensiblePlayer::SensiblePlayer(Engine& engine, const Career& career) : engine_(engine), career_(career) {
    // Ties the device's clock to the engine's time, so that it moves on with advance(). The time
    // already passed is taken off first, so the clock doesn't jump: if 2000 ms have passed at
    // 12:00:02, the start is 12:00:00 and the clock still reads 12:00:02.
    engine.setDeviceTime([&engine, start = engine.deviceTime().addMSecs(-engine.now())] {
        return start.addMSecs(engine.now());
    });
}

void SensiblePlayer::playDay() {
    if (at<DailyPrize>().panel()->isOpen()) at<DailyPrize>().GetDailyPrize();
    if (today() == 1) hireBikeMaker();
    if (today() == 2) planForm();  // the last day to copy a plan
    findSponsors();
    keepStaff();
    settleSquad();
    train();
    // Comes after sponsors, staff and talks, which may cost tokens too: only what they leave goes
    // into bikes, vehicles and money.
    spendTokens();
    // takePart() takes any other window after PlayNext() for an opened race, so the races have to
    // begin from this one.
    career_->ChangeWindow(homeWindow);

    constexpr int mostSteps = 10;  // there are three races at most
    for (int step = 0; career_->day[1] != 6; ++step) {
        if (step == mostSteps) throw Failure("The day's races have no end");
        takePart();
    }
}

void SensiblePlayer::goOn() {
    const int before = today();
    auto& change = at<DayChange>();
    if (change.isSeason()) {
        change.SeasonChange();
    } else {
        // Tries the dearest offer first and goes down to what he has tokens for. With 60 tokens,
        // 100 is too much and the offer for 50 is taken; with fewer than 10 it ends at the video,
        // which costs none. One purchase may not be enough, hence the outer loop.
        while (career_->balance() < 0) {  // nobody goes on with debts
            int offer = static_cast<int>(moneyPrices.size()) - 1;
            while (!career_->hasTokens(moneyPrices[offer])) --offer;
            buyMoney(offer);
        }
        change.NextDay();
        if (change.inscriptionPanel()->isOpen()) {
            askForRaces();
            change.InscriptionsAccepted();
        }
    }
    constexpr int longestNight = 10;  // s
    // A new season changes the day's number as well, so one condition serves both. Day 0 counts as
    // still night, and the wait goes on until a real day is there.
    for (double waited = 0; today() == before || today() == 0; waited += 0.05) {
        if (waited > longestNight) throw Failure("The night has no end");
        engine_.advance(0.05);
    }
    engine_.advance(1);  // until the day's prize lies on the table
}

// Pays with tokens if he has at least three, otherwise by watching a video. The engine then runs
// for longer than the video lasts, so that it is over before the caller goes on.
void SensiblePlayer::pay(const std::function<void()>& token, const std::function<void()>& video) {
    if (career_->hasTokens(fewTokens)) return token();
    video();
    engine_.advance(RewardedVideo::length + 1);
}

// The club

void SensiblePlayer::hireBikeMaker() {
    auto& makers = at<BikeMakersScreen>();
    if (makers.panel()->isOpen()) makers.HireProvider(makers.bikeProviders().first().code);
}

/// One plan for the whole squad: three peaks that use up all points.
void SensiblePlayer::planForm() {
    // The fourteen values add up to 1200; whoever raises one block has to lower another to keep
    // that total.
    constexpr std::array forms = {90, 90, 100, 90, 80, 70, 80, 90, 100, 90, 80, 70, 80, 90};
    // The plan is drawn for the rider in the squad's first row and saved; only then can the copy
    // screen hand it to the others.
    at<SquadScreen>().OpenSquad();
    at<SquadScreen>().OpenRow(0);
    auto& planner = at<FormPlannerScreen>();
    planner.EditForm();
    for (int block = 0; block < std::ssize(forms); ++block) planner.draw(block, forms[block]);
    planner.SaveNewForm();
    auto& copy = at<FormCopyScreen>();
    copy.OpenAssignForm();
    for (int row = 0; row < copy.riders()->rowCount(); ++row) copy.SelectRiderToAssign(row);
    copy.AssignAndClose();
}

void SensiblePlayer::findSponsors() {
    auto& sponsors = at<SponsorsScreen>();
    sponsors.OpenSponsors();
    const QList<int> codes = sponsors.codes();
    // Places count from 1 and the list from 0; a code of 0 marks a place without a sponsor. The
    // codes were copied before the loop, so a signing doesn't change what it goes through.
    for (int place = 1; place <= codes.size(); ++place) {
        if (codes[place - 1] != 0) continue;
        sponsors.SwitchSponsor(place);
        const QList<SponsorItem> offers = career_->sqLite->GetSponsors(career_->db(), place);
        // Compares the first payment plus one day's money: 50000 with 1000 a day makes 51000 and
        // beats 30000 with 5000 a day, which makes 35000.
        const auto best = std::max_element(offers.begin(), offers.end(), [](const auto& a, const auto& b) {
            return a.AportacionInicial + a.AportacionDiaria < b.AportacionInicial + b.AportacionDiaria;
        });
        auto& talks = at<SponsorOffersScreen>();
        pay([&] { talks.ContractSponsorToken(best->CodigoSponsor); },
            [&] { talks.ContractSponsorAd(best->CodigoSponsor); });
    }
}

/// One of each kind, of the middle class.
void SensiblePlayer::keepStaff() {
    constexpr int daysLeft = 5;
    auto& staff = at<StaffScreen>();
    staff.OpenStaffPanel();
    const std::array<QList<StaffMember>, 3> members = {staff.trainers(), staff.mechanics(), staff.physios()};
    for (int kind = 1; kind <= std::ssize(members); ++kind) {
        if (members[kind - 1].isEmpty()) {
            auto& candidates = at<HireStaffScreen>();
            candidates.OpenHireStaff(kind);
            // The second candidate is the one of the middle class. With fewer than two in the
            // list, value() gives a default StaffMember instead of failing.
            candidates.NormalHire(
                candidates.property("candidates").value<QList<StaffMember>>().value(1).code);
        } else if (members[kind - 1].first().days < daysLeft) {
            // Renewed with four days left or fewer, so the place doesn't fall empty in between.
            // Only the first member of each kind is looked at.
            staff.OpenRenewStaff(members[kind - 1].first().code, kind);
            pay([&] { staff.RenewStaffToken(); }, [&] { staff.RenewStaffAd(); });
        }
    }
}

/// The young rider who has most to learn trains what suits him best.
void SensiblePlayer::train() {
    constexpr int oldestPupil = 27;
    auto& training = at<TrainingScreen>();
    training.OpenTraining();
    int pupil = -1;
    float most = 0;
    const QList<TrainingLine>& rows = rowsOf<TrainingLine>(training.riders());
    for (int row = 0; row < rows.size(); ++row) {
        const RiderRow& rider = rows[row].rider;
        const float left = rider.potential - rider.average;
        // As the most begins at 0, a rider who has already reached his potential is never chosen,
        // and of two with the same distance the first one stays. If nobody is left, the day passes
        // without training.
        if (rider.age > oldestPupil || rows[row].state != 0 || left <= most) continue;
        pupil = row;
        most = left;
    }
    if (pupil < 0) return;
    training.SwitchRiderToTrain(pupil);
    std::pair<float, int> best;
    for (int type = 1; type <= 6; ++type) {
        training.SwitchTraining(type);
        // Pairs compare by efficiency first and by type second, so between equally good trainings
        // the higher number wins.
        best = std::max(best, {training.efficiency(), type});
    }
    // The loop has left the last type selected, so the best one must be chosen again before the
    // training starts.
    training.SwitchTraining(best.second);
    training.TrainRider();
    // The training has to be over before it can be collected.
    engine_.advance(TrainingScreen::duration + 1);
    training.CollectTrain();
    training.CloseTraining();
}

/// Good bikes win races. What he can spare besides makes the vehicles better, and then becomes money.
void SensiblePlayer::spendTokens() {
    constexpr int bestOffer = 3;
    // Asks for eight tokens before each improvement, and ends when they run short or no bike can
    // get better.
    while (career_->hasTokens(someTokens) && improveBikes()) {
    }
    // One better vehicle is enough for a day. Money is bought only when both lines are good
    // enough, and so that 30 tokens remain: the offer for 100 takes 130.
    if (!career_->hasTokens(manyTokens) || improveVehicles()) return;
    if (career_->hasTokens(moneyPrices[bestOffer] + manyTokens)) buyMoney(bestOffer);
}

bool SensiblePlayer::improveBikes() {
    auto& bikes = at<BikesScreen>();
    bikes.OpenMaterial();
    const QList<BikeState> states = bikes.bikes();
    const auto worst = std::min_element(states.begin(), states.end(),
                                        [](const auto& a, const auto& b) { return a.grade < b.grade; });
    // Without bikes there is no worst one. If even the worst has the highest grade, all have it,
    // and false ends the loop in spendTokens().
    if (worst == states.end() || worst->grade >= bikes.highestGrade()) return false;
    // The screen counts bikes from 1, the list from 0.
    bikes.OpenBikeImprove(static_cast<int>(worst - states.begin()) + 1);
    bikes.SwitchImprovingAbilitie(0);
    bikes.ImproveBikeToken();
    return true;
}

bool SensiblePlayer::improveVehicles() {
    constexpr int goodLevel = 5;  // better ones cost much each day
    auto& vehicles = at<FleetsScreen>();
    vehicles.OpenFleets();
    const QList<FleetLevel> lines = vehicles.fleets();
    // The lower of the first two lines is improved, the first one if they are level, so they rise
    // in turn.
    const int worse = lines[0].level <= lines[1].level ? 0 : 1;
    if (lines[worse].level >= goodLevel) return false;
    vehicles.ImproveFleet(worse);
    vehicles.ImproveFleetToken();
    return true;
}

void SensiblePlayer::buyMoney(int offer) {
    auto& exchange = at<ExchangeScreen>();
    exchange.OpenBuyMoney();
    exchange.BuyMoney(offer);
    if (moneyPrices[offer] == 0) engine_.advance(RewardedVideo::length + 1);
    exchange.CloseBuyMoney();
}

// The squad

/// Free riders are there from the season's first day on; the next squad is made in its last weeks.
void SensiblePlayer::settleSquad() {
    career_->CheckSquadLockedOperations();
    const int good = career_->clubItem.Level;
    if (today() == 1) {
        // Up to three signings on the first day, until the squad has 26 riders. The first search
        // without success ends it, as the next would use the same limits.
        for (int talks = 0; talks < talksOfDay && career_->squadList.size() < wantedRiders; ++talks) {
            if (!hireRider(HiringScreen::JoinNow, good)) break;
        }
    }
    // With fewer than 18 riders, anybody will do on any day, whatever his rating.
    if (career_->squadList.size() < fewestRiders) hireRider(HiringScreen::JoinNow, 0);
    // The club's own riders are asked on day 50, a day before the search for next season begins,
    // so they come before strangers.
    if (today() == settlingDay) renewContracts();
    if (today() > settlingDay && career_->nextSeasonSquadList.size() < wantedRiders) {
        hireRider(HiringScreen::JoinNextSeason, today() < lateDay ? good : 0);
    }
}

/// What the club can pay one rider more of a squad, for a season: more than an even share, since others will
/// cost less. A little is always there.
double SensiblePlayer::mostFor(const QList<RiderItem>& squad) const {
    constexpr double shares = 2.5;
    constexpr double least = 60000;
    const auto ofDay = [&](Account account) {
        // Accounts count from 1, the list from 0.
        return career_->financesList.value(static_cast<int>(account) - 1).Dia;
    };
    const double income = career_->lastDay() * (ofDay(Account::sponsors) + ofDay(Account::fleetAndMaterial));
    const double wages =
        std::accumulate(squad.begin(), squad.end(), 0.0,
                        [](double sum, const RiderItem& rider) { return sum + rider.Contract.Salary; });
    // A full squad still counts as one open place, which keeps the division from failing. With 24
    // riders, an income of 1000000, a balance of 200000 and wages of 900000, each of two places
    // has 100000, and one rider may cost 2.5 times that, 250000. If the sum is negative, the least
    // amount holds.
    const double places = std::max<double>(1, wantedRiders - static_cast<double>(squad.size()));
    return std::max(least, shares * (income + career_->balance() / 2.0 - wages) / places);
}

void SensiblePlayer::renewContracts() {
    QList<RiderItem> ending = career_->squadList;
    // Keeps those in the last season of their contract whose status is 0 and who are at most 34.
    ending.removeIf([](const RiderItem& rider) {
        return rider.Contract.Seasons != 1 || rider.Contract.Status != 0 || rider.Age > oldestRider;
    });
    sortRiders(ending, RiderOrder::average, true);
    auto& renewal = at<RenewalScreen>();
    for (const RiderItem& rider : ending) {
        // Asked anew for each rider, the best first. One who is too dear is passed over, and a
        // cheaper one after him can still stay.
        if (career_->salaries.ReturnSalary(rider.Average, rider.Spec) >
            mostFor(career_->nextSeasonSquadList)) {
            continue;
        }
        at<RiderCardScreen>().OpenRider(rider.RiderCode);
        renewal.OpenRenew();
        agree(renewal, [&](bool accepted) { renewal.CloseRenewPopUp(accepted); });
    }
}

/// Signs the best rider whom the club can pay, of those without a team and those whose contract ends.
bool SensiblePlayer::hireRider(HiringScreen::TransferType type, int leastAverage) {
    auto& market = at<TransferMarketScreen>();
    market.OpenMarketPlaceSearch(true);
    market.minAge()->drag(18);
    market.maxAge()->drag(oldestRider);
    market.maxAverage()->drag(99);
    market.minAverage()->drag(leastAverage);
    const bool isNow = type == HiringScreen::JoinNow;
    const double most = mostFor(isNow ? career_->squadList : career_->nextSeasonSquadList);
    // Counts over both searches, so one call holds three talks at most. Riders who are too dear
    // don't use one up.
    int talks = 0;
    for (const auto status : {MarketSearch::LastSeason, MarketSearch::WithoutTeam}) {
        if (isNow && status == MarketSearch::LastSeason) continue;
        market.SelectStatus(status);
        // A copy, so that the talks held during the loop can't change the list under it. The first
        // rider who agrees is taken, so the market's order decides who counts as best.
        const QList<RiderRow> riders = rowsOf<RiderRow>(market.riders());
        for (int row = 0; row < riders.size() && talks < talksOfDay; ++row) {
            const double wish = career_->salaries.ReturnSalary(riders[row].average, riders[row].speciality);
            if (wish > most) continue;
            ++talks;
            if (talkTo(row, type)) return true;
        }
    }
    return false;
}

bool SensiblePlayer::talkTo(int row, HiringScreen::TransferType type) {
    auto& card = at<OtherRiderScreen>();
    at<TransferMarketScreen>().OpenRiderFromSearch(row);
    // Some riders must be scouted before the card shows whether he can be talked to, so canTalk()
    // is asked afterwards.
    if (card.scoutPanel()->isOpen()) {
        pay([&] { card.ScoutWithToken(); }, [&] { card.ScoutWithAd(); });
    }
    if (!card.canTalk()) return false;
    auto& talk = at<HiringScreen>();
    talk.OpenHireRider();
    talk.ChangeTransferType(type);
    talk.ChangeHireSeasons(1);
    const bool hasAgreed = agree(talk, [&](bool accepted) { talk.CloseHirePopUp(accepted); });
    // A failed talk would leave its window open over the market, where the next row is to be
    // opened.
    if (!hasAgreed) career_->Back();
    return hasAgreed;
}

/// Makes the offer that lies on the table. Whose role is taken can still come as a helper.
bool SensiblePlayer::agree(ContractTalk& talk, const std::function<void(bool)>& closeAnswer) {
    for (const bool asHelper : {false, true}) {
        if (asHelper) talk.ChangeRole(0);
        if (!talk.lock().isEmpty()) return false;
        talk.MakeOffer();
        // Read before the answer is closed, since closing may change it. Only RoleFull leads to
        // the second round, with role 0; any other answer settles the talk.
        const auto answer = talk.property("answer").value<ContractTalk::Answer>();
        closeAnswer(answer == ContractTalk::Accepted);
        if (answer != ContractTalk::RoleFull) return answer == ContractTalk::Accepted;
    }
    return false;
}

// Races

/// Asks for as many races as there are riders for.
void SensiblePlayer::askForRaces() {
    auto& change = at<DayChange>();
    // Riders who are free within two days count, as the races asked for are still ahead. With 20
    // of them and one entered race tomorrow, 12 are left: one request brings that to 4, and the
    // next race isn't asked for.
    auto free = std::count_if(career_->squadList.begin(), career_->squadList.end(),
                              [](const RiderItem& rider) { return rider.Status.StatusDays <= 2; });
    for (const FullRaceItem& race : career_->races) {
        if (race.StartDate == today() + 1 && race.Estado == 2) free -= ridersOfRace;
    }
    for (const OpenRace& race : rowsOf<OpenRace>(change.races())) {
        if (free < ridersOfRace) return;
        change.AskInscription(race.code);
        free -= ridersOfRace;
    }
}

/// Rides the next race, or watches it.
void SensiblePlayer::takePart() {
    auto& home = at<HomeScreen>();
    if (home.property("next").toInt() != HomeScreen::NextRace) {  // nobody has entered it
        career_->ReloadManager();
        engine_.advance(2);
        return;
    }
    home.PlayNext();
    // Without enough riders the race is declined, which also lets the day go on.
    if (home.notEnoughPanel()->isOpen()) {
        home.DeclineRace();
    } else if (career_->currentWindow != homeWindow) {
        ride();
    }
    engine_.advance(1);
    career_->megaSIM->Leave();
}

/// From page to page, with what is suggested there, and then in the quick simulator.
void SensiblePlayer::ride() {
    constexpr int pages = 6;
    for (int page = 1; career_->currentWindow != RaceEntryScreen::bonusWindow; ++page) {
        // The count begins at 1, so five presses of Next() have to lead to the bonus page. Windows
        // without a case below need no choice and are just passed.
        if (page == pages) throw Failure(QString("Window %1 has no way on").arg(career_->currentWindow));
        switch (career_->currentWindow) {
            case RaceEntryScreen::riderWindow:
                at<LineUpScreen>().Suggest();
                break;
            case RaceEntryScreen::staffWindow:
                at<RaceStaffScreen>().Suggest();
                break;
            case RaceEntryScreen::strategyWindow:
                // This break leaves only the switch: on other stages the suggested strategy stays,
                // and Next() still follows. In a time trial each rider's row is toggled once.
                if (!at<StageStrategyScreen>().isTimeTrial()) break;
                for (int row = 0; row < at<StageStrategyScreen>().riders()->rowCount(); ++row) {
                    at<StageStrategyScreen>().TTStratToggle(row);
                }
        }
        at<RaceEntryScreen>().Next();
    }
    at<StageBonusScreen>().StartSimulation();
}
