/*
 * Plays a career through the game's own screens, one day at a time: playDay looks after the club
 * and then takes part in races until the day is over, and goOn clears debts, asks for races and
 * runs the night. Waiting means advancing the engine, so the device's clock is tied to the game's
 * in the constructor. Small purchases go through pay(), which weighs a token against a video,
 * while spendTokens uses up what is left above fixed reserves. The loops over the day's races, the
 * pages before a race and the night have limits and throw a Failure when they exceed them.
 */
#include "player_habits.h"

#include "bike_makers_screen.h"
#include "bikes_screen.h"
#include "camp_result_screen.h"
#include "daily_prize.h"
#include "day_change.h"
#include "day_phase.h"
#include "exchange_screen.h"
#include "fleets_screen.h"
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "hire_staff_screen.h"
#include "home_screen.h"
#include "line_up_screen.h"
#include "mega_simulator.h"
#include "messages_screen.h"
#include "preferences.h"
#include "race_staff_screen.h"
#include "rewarded_video.h"
#include "sponsor_offers_screen.h"
#include "sponsors_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"
#include "staff_screen.h"
#include "stage_bonus_screen.h"

namespace {

constexpr int homeWindow = 0;
constexpr int ridersOfRace = 8;

constexpr int fewTokens = 3;  // with less he rather watches a video

// The prices rise with the index. goOn relies on this when it steps down from the dearest offer to
// the one that needs no tokens.
constexpr std::array moneyPrices = {0, 10, 50, 100};  // tokens for each offer; the first one is for a video

/// What a sponsor will have paid at the end of his contract, in percent of the kit's place: prizes count as
/// well.
double expectedPay(const SponsorItem& sponsor) {
    // Assumes ten stage wins and three race wins in a season. As rates per day they can be
    // multiplied by the contract's length, so half a season counts as five stage wins.
    constexpr double stagesWon = 10.0 / daysOfSeason;  // a day
    constexpr double racesWon = 3.0 / daysOfSeason;
    // Most wins are in races of the second category, which bring half the prize.
    const double prizes = stagesWon * sponsor.PrimaEtapa / 4 + racesWon * sponsor.PrimaCarrera / 2;
    return sponsor.AportacionInicial + sponsor.AportacionDiaria + sponsor.TiempoContrato * prizes;
}

}  // namespace

void watchVideo(const Desk& desk, const std::function<void()>& begin) {
    while (!desk.video->isReady()) desk.engine().advance(1);
    begin();
    // The video runs in game time, so the clock has to pass its whole length, and a second more,
    // before the caller goes on.
    desk.engine().advance(RewardedVideo::length + 1);
}

void waitInGameTime(Engine& engine) {
    // The start is set back by the time already played, so the clock doesn't jump at the switch.
    // If the device says 12:00:10 when now() is 10,000 ms, the start is 12:00:00, and at 15,000 ms
    // the clock says 12:00:15.
    engine.setDeviceTime([&engine, start = engine.deviceTime().addMSecs(-engine.now())] {
        return start.addMSecs(engine.now());
    });
}

SensiblePlayer::SensiblePlayer(Engine& engine, const Career& career) : engine_(engine), career_(career) {
    waitInGameTime(engine);
    engine.preferences().set("AutoMerch", 1);  // the fan shop can do without him
}

void SensiblePlayer::playDay() {
    lookAfterClub();
    // takePart begins from the home window, and tells by a change of window that a race has been
    // opened for him to ride.
    career_->ChangeWindow(homeWindow);

    constexpr int mostSteps = 10;  // there are three races at most
    for (int step = 0; career_->day[1] != 6; ++step) {
        if (step == mostSteps) throw Failure("The day's races have no end");
        takePart();
    }
}

void SensiblePlayer::lookAfterClub() {
    if (at<DailyPrize>().panel()->isOpen()) at<DailyPrize>().GetDailyPrize();
    if (today() == 1) hireBikeMaker();
    if (today() == 2) planSeasonForm(desk());  // the last day to copy a plan
    readInbox();
    findSponsors();
    keepStaff();
    lookAfterRiders();
    // Comes last, so that sponsors and staff, which pay() may charge a token for, are served
    // before bikes and vehicles use up the stock.
    spendTokens();
}

void SensiblePlayer::goOn() {
    const int before = today();
    auto& change = at<DayChange>();
    while (career_->balance() < 0) {  // nobody goes on with debts
        // Takes the dearest offer he has tokens for: with 60 of them 100 is too much, so he buys
        // for 50. The balance is checked again after each purchase, since one may not cover the
        // debt.
        int offer = static_cast<int>(moneyPrices.size()) - 1;
        while (!career_->hasTokens(moneyPrices[offer])) --offer;
        buyMoney(offer);
    }
    if (change.isSeason()) {
        change.SeasonChange();
    } else {
        change.NextDay();
        if (change.inscriptionPanel()->isOpen()) {
            askForRaces();
            change.InscriptionsAccepted();
        }
    }
    constexpr int longestNight = 10;  // s
    // The new day doesn't arrive at once. It has begun when the number differs from the old one
    // and isn't 0, which is why both are checked.
    for (double waited = 0; today() == before || today() == 0; waited += 0.05) {
        if (waited > longestNight) throw Failure("The night has no end");
        engine_.advance(0.05);
    }
    engine_.advance(1);  // until the day's prize lies on the table
}

void SensiblePlayer::pay(const std::function<void()>& token, const std::function<void()>& video) {
    // With two tokens he watches a video if one is ready, and pays otherwise. With three or more
    // he pays in either case, and with none he waits for a video.
    const bool mustWait = !career_->video->isReady();
    if (career_->hasTokens(mustWait ? 1 : fewTokens)) return token();
    watchVideo(desk(), video);
}

// The club

void SensiblePlayer::hireBikeMaker() {
    auto& makers = at<BikeMakersScreen>();
    if (makers.panel()->isOpen()) makers.HireProvider(makers.bikeProviders().first().code);
}

void planSeasonForm(const Desk& desk) {
    constexpr std::array forms = {90, 90, 100, 90, 80, 70, 80, 90, 100, 90, 80, 70, 80, 90};
    desk.screen<SquadScreen>().OpenSquad();
    // The plan is drawn once, in the first row of the squad, and saved; the copy screen then
    // assigns it to every row of its own list.
    desk.screen<SquadScreen>().OpenRow(0);
    auto& planner = desk.screen<FormPlannerScreen>();
    planner.EditForm();
    for (int block = 0; block < std::ssize(forms); ++block) planner.draw(block, forms[block]);
    planner.SaveNewForm();
    auto& copy = desk.screen<FormCopyScreen>();
    copy.OpenAssignForm();
    for (int row = 0; row < copy.riders()->rowCount(); ++row) copy.SelectRiderToAssign(row);
    copy.AssignAndClose();
}

void SensiblePlayer::findSponsors() {
    auto& sponsors = at<SponsorsScreen>();
    sponsors.OpenSponsors();
    const QList<int> codes = sponsors.codes();
    for (int place = 1; place <= codes.size(); ++place) {
        if (codes[place - 1] != 0) continue;
        sponsors.SwitchSponsor(place);
        // Taken from the database and not from the offers screen, because expectedPay needs the
        // separate figures of each contract.
        const QList<SponsorItem> offers = career_->sqLite->GetSponsors(career_->db(), place);
        const auto best = std::max_element(offers.begin(), offers.end(), [](const auto& a, const auto& b) {
            return expectedPay(a) < expectedPay(b);
        });
        auto& talks = at<SponsorOffersScreen>();
        pay([&] { talks.ContractSponsorToken(best->CodigoSponsor); },
            [&] { talks.ContractSponsorAd(best->CodigoSponsor); });
    }
}

void SensiblePlayer::readInbox() {
    auto& inbox = at<MessagesScreen>();
    inbox.OpenMessages();
    // A copy, because rowsOf returns a reference to the model's own list, and the loop shouldn't
    // depend on what opening a message does to it.
    const QList<MessageLine> lines = rowsOf<MessageLine>(inbox.messages());
    for (const MessageLine& line : lines) {
        if (line.isRead) continue;
        inbox.GetMessageBody(line.code);
        const QStringList campResult = inbox.property("campResult").toStringList();
        if (!campResult.isEmpty()) at<CampResultScreen>().OpenCampResult(campResult);
    }
    inbox.CloseMessages();
}

/// One of each kind, of the middle class.
void SensiblePlayer::keepStaff() {
    constexpr int daysLeft = 5;
    auto& staff = at<StaffScreen>();
    staff.OpenStaffPanel();
    // The order gives the kind that the screens expect, counted from 1: trainers, mechanics,
    // physios.
    const std::array<QList<StaffMember>, 3> members = {staff.trainers(), staff.mechanics(), staff.physios()};
    for (int kind = 1; kind <= std::ssize(members); ++kind) {
        if (members[kind - 1].isEmpty()) {
            auto& candidates = at<HireStaffScreen>();
            candidates.OpenHireStaff(kind);
            // The second candidate is the middle one. With fewer than two, value(1) yields a
            // default entry instead of reading past the end.
            candidates.NormalHire(
                candidates.property("candidates").value<QList<StaffMember>>().value(1).code);
        } else if (members[kind - 1].first().days < daysLeft) {
            // Renews with four days left, but not yet with five.
            staff.OpenRenewStaff(members[kind - 1].first().code, kind);
            pay([&] { staff.RenewStaffToken(); }, [&] { staff.RenewStaffAd(); });
        }
    }
}

/// Good bikes win races. What he can spare besides makes the vehicles better, and then becomes money.
void SensiblePlayer::spendTokens() {
    constexpr int bestOffer = 3;
    // improveBikes returns false when no bike can get better or no token was spent, which ends the
    // loop even if there are tokens left.
    while (career_->hasTokens(someTokens) && improveBikes()) {
    }
    if (!career_->hasTokens(manyTokens) || improveVehicles()) return;
    // Needs 100 + 30 = 130 tokens, so that the reserve of 30 is still there after the purchase.
    if (career_->hasTokens(moneyPrices[bestOffer] + manyTokens)) buyMoney(bestOffer);
}

bool SensiblePlayer::improveBikes() {
    auto& bikes = at<BikesScreen>();
    bikes.OpenMaterial();
    const QList<BikeState> states = bikes.bikes();
    const auto worst = std::min_element(states.begin(), states.end(),
                                        [](const auto& a, const auto& b) { return a.grade < b.grade; });
    // The end is reached when there are no bikes, and has to be ruled out before the grade is
    // read. If the worst bike has the highest grade, so have the others.
    if (worst == states.end() || worst->grade >= bikes.highestGrade()) return false;
    bikes.OpenBikeImprove(static_cast<int>(worst - states.begin()) + 1);
    bikes.SwitchImprovingAbilitie(0);
    const int before = career_->currentTokens;
    bikes.ImproveBikeToken();
    return career_->currentTokens < before;  // a club in debt may need them
}

bool SensiblePlayer::improveVehicles() {
    constexpr int goodLevel = 2;  // better ones cost much each day
    auto& vehicles = at<FleetsScreen>();
    vehicles.OpenFleets();
    const QList<FleetLevel> lines = vehicles.fleets();
    const int worse = lines[0].level <= lines[1].level ? 0 : 1;
    if (lines[worse].level >= goodLevel) return false;
    // Fleets count from 0 here, unlike bikes, which count from 1. At equal levels the first line
    // is improved.
    vehicles.ImproveFleet(worse);
    vehicles.ImproveFleetToken();
    return true;
}

void SensiblePlayer::buyMoney(int offer) {
    auto& exchange = at<ExchangeScreen>();
    exchange.OpenBuyMoney();
    const auto buy = [&] { exchange.BuyMoney(offer); };
    // For the offer without a price, the purchase itself is what begins the video, so it is handed
    // to watchVideo.
    moneyPrices[offer] == 0 ? watchVideo(desk(), buy) : buy();
    exchange.CloseBuyMoney();
}

// Races

/// Asks for as many races as there are riders for.
void SensiblePlayer::askForRaces() {
    auto& change = at<DayChange>();
    // Riders count as free with a StatusDays of at most 2. With 27 free and one race already set
    // for tomorrow, 19 remain: he asks for two races, which leaves 3, and stops. The count may
    // fall below zero, and then he asks for none.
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
    // PlayNext has three outcomes: too few riders, so he declines; another window, so he rides; or
    // still the home window, where nothing more is to be pressed.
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
    // Allows five steps to the bonus window and throws on the sixth. A window without a case below
    // is left as it is and passed with Next.
    for (int page = 1; career_->currentWindow != RaceEntryScreen::bonusWindow; ++page) {
        if (page == pages) throw Failure(QString("Window %1 has no way on").arg(career_->currentWindow));
        switch (career_->currentWindow) {
            case RaceEntryScreen::riderWindow:
                at<LineUpScreen>().Suggest();
                break;
            case RaceEntryScreen::staffWindow:
                at<RaceStaffScreen>().Suggest();
        }
        at<RaceEntryScreen>().Next();
    }
    at<StageBonusScreen>().StartSimulation();
}
