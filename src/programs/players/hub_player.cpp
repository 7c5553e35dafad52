/*
 * Plays a career from headquarters. Business, squad and training go mostly straight to the
 * database, while nights, the last evening's renewals and races go through screens. playDay()
 * looks after the club and then takes part in races until they are over; goOn() settles debts and
 * passes the night. A race has a scene of its own, whose manager reaches way_ through the builder
 * set in the constructor, and ride() works on that one instead of hub_.
 */
#include "hub_player.h"

#include "club_deals.h"
#include "day_phase.h"
#include "exchange_screen.h"
#include "hand_over.h"
#include "home_screen.h"
#include "hub_rider.h"
#include "line_up_screen.h"
#include "management_scene.h"
#include "mega_simulator.h"
#include "paso_dia.h"
#include "player_habits.h"
#include "pre_race.h"
#include "race_bikes_screen.h"
#include "race_staff_screen.h"
#include "renewal_screen.h"
#include "rewarded_video.h"
#include "rows.h"
#include "sponsor_contracts.h"
#include "sponsor_deal.h"
#include "sqlite_control.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"

namespace {

constexpr int wantedRiders = 24;
constexpr int oldestRider = 33;
constexpr int renewalDay = 50;

bool isBetter(const RiderItem& a, const RiderItem& b) { return a.Average > b.Average; }

}  // namespace

HubPlayer::HubPlayer(Engine& engine, int world, int team) : engine_(engine), hub_(engine, world, team) {
    waitInGameTime(engine);
    // The builder keeps a pointer to this player, so he must stay at the same place in memory for
    // as long as the engine may build the scene.
    engine.defineScene(preRaceScene, [this](Engine& game) { way_ = buildPreRaceScene(game); });
}

PasoDia& HubPlayer::days() const { return hub_->screen<PasoDia>(); }

void HubPlayer::playDay() {
    hub_->megaSIM->Leave();  // the result of a stage that was interrupted
    engine_.advance(1);
    lookAfterClub();

    constexpr int mostSteps = 10;  // there are three races at most
    for (int step = 0; hub_->day[1] != DayPhase::racesOver; ++step) {
        if (step == mostSteps) throw Failure("The day's races have no end");
        takePart();
    }
    if (hub_->isSeasonOver()) keepBest();
}

void HubPlayer::lookAfterClub() {
    const int today = hub_->dayOfSeason();
    // Comes before the squad, because mostFor() reckons with the sponsors' daily money, and on the
    // first day that has to be signed already.
    hireBusiness();
    if (today == 1) completeSquad();
    if (today == 2) {
        trainRiders();
        planSeasonForm(desk());
    }
    if (today == renewalDay) renewContracts();
    hub_->ActualizarBarraSuperior();
}

void HubPlayer::goOn() {
    const int before = hub_->dayOfSeason();
    const auto leave = [&] { days().isSeason() ? days().SeasonChange() : days().NextDay(); };
    leave();
    // The panel shows that the night was refused for debts. Once they are paid the same step has
    // to be asked for again, since closing the panel doesn't take it.
    if (days().negativeBlockPanel()->isOpen()) {
        days().CloseNegativoBlockPanel();
        payDebts();
        engine_.advance(2);
        leave();
    }
    if (days().inscriptionPanel()->isOpen()) {
        const QList<OpenRace> races = static_cast<Rows<OpenRace>*>(days().races())->list();
        for (const OpenRace& race : races) days().AskInscription(race.code);
        days().InscriptionsAccepted();
    }
    constexpr int longestNight = 10;  // s
    // Day 0 is still part of the night; a new season ends the wait too, as its first day has
    // another number than the last.
    for (double waited = 0; hub_->dayOfSeason() == before || hub_->dayOfSeason() == 0; waited += 0.05) {
        if (waited > longestNight) throw Failure("The night has no end");
        engine_.advance(0.05);
    }
    engine_.advance(1.6);  // until the next step can be taken
}

// The club

void HubPlayer::hireBusiness() {
    SQLiteControl& data = *hub_->sqLite;
    const QString& db = hub_->db();
    constexpr int middle = 2;  // of three qualities and ranges
    if (data.ApagarporMaterial(db) == 0) {
        data.SignSponsorContractMaterial(db, data.GetSponsorsMaterial(db).first().CodigoSponsorMaterial,
                                         middle);
    }
    const QList<FleetItem> fleets = data.FleetBasicData(db);
    for (int line = 1; line <= fleets.size(); ++line) {
        if (fleets[line - 1].Contract == 0) data.CerrarTratoTransporte(db, line, middle);
    }
    // Starts from all five places and strikes out those with a sponsor; what remains is free.
    QList<int> free = {1, 2, 3, 4, 5};
    for (const SponsorItem& sponsor : data.LoadContractedSponsors(db)) {
        free.removeOne(sponsor.TipoPatrocinador);
    }
    const int level = hub_->clubItem.Level;
    for (const int place : free) {
        QList<SponsorItem> offers = data.GetSponsors(db, place);
        for (SponsorItem& offer : offers) offer.TipoPatrocinador = place;
        const auto worth = [](const SponsorItem& offer) {
            return offer.AportacionInicial + offer.AportacionDiaria;
        };
        const auto best = std::max_element(offers.begin(), offers.end(),
                                           [&](const auto& a, const auto& b) { return worth(a) < worth(b); });
        // A place without offers stays free and is tried again on the next day, since this runs
        // daily.
        if (best != offers.end())
            data.SignSponsorContract(db, best->CodigoSponsor, level, signingMoney(*best, level));
    }
}

double HubPlayer::mostFor(const QList<RiderItem>& squad) const {
    constexpr double cheapClub = 30000;  // a day, for bikes, vehicles and stays
    Connection connection(hub_->db());
    // With 50000 a day from sponsors, 20000 a day are left for wages; over 80 days that makes
    // 1600000, to which the whole balance is added.
    const double income = hub_->lastDay() * (dailySponsorMoney(connection) - cheapClub);
    return mostForOneMore(squad, wantedRiders, income + hub_->balance());
}

/// Signs the best free riders whom the club can pay.
void HubPlayer::completeSquad() {
    const QString& db = hub_->db();
    const int team = hub_->UserData.TeamCode;
    QList<RiderItem> squad = hub_->sqLite->GetRiderData(db, team, false);
    QList<RiderItem> free = hub_->sqLite->GetRiderData(db, TeamCodes::freePool, false);
    std::sort(free.begin(), free.end(), isBetter);
    inTransaction(db, [&](Connection& connection) {
        for (RiderItem& rider : free) {
            const int salary = hub_->salaries.ReturnSalary(rider.Average, rider.Spec);
            if (squad.size() >= wantedRiders) return;
            // A rider who is too dear is only passed over: the list is sorted by rating, and a
            // cheaper one may follow.
            if (rider.Age > oldestRider || salary > mostFor(squad)) continue;
            rider.Contract = {
                .Role = 1, .Seasons = 2, .StartSeason = hub_->season(), .Salary = salary, .Status = team};
            hireNow(connection, rider.Contract, rider.RiderCode);
            // The list has to grow with each signing, contract included, as both the size limit
            // and mostFor() go by it.
            squad.append(rider);
        }
    });
}

/// Keeps the best of those whose contract ends, as far as the money goes.
void HubPlayer::renewContracts() {
    const QString& db = hub_->db();
    // A copy that grows by hand: Renew() is given only the database, so the riders kept so far
    // must be added here for mostFor() to count them.
    QList<RiderItem> squad = hub_->nextSeasonSquadList;
    QList<RiderItem> ending = hub_->sqLite->GetLastYearRiderData(db, hub_->UserData.TeamCode);
    std::sort(ending.begin(), ending.end(), isBetter);
    for (RiderItem& rider : ending) {
        const int salary = hub_->salaries.ReturnSalary(rider.Average, rider.Spec);
        if (rider.Age > oldestRider || salary > mostFor(squad)) continue;
        rider.Contract.Seasons = 3;
        rider.Contract.Salary = salary;
        hub_->sqLite->Renew(db, rider.Contract, rider.RiderCode);
        squad.append(rider);
    }
}

/// On the season's last evening, and on the screens: what they promise then for the night has to be right.
void HubPlayer::keepBest() {
    constexpr int most = 2;
    constexpr double generous = 1.4;  // times what he is worth
    Connection connection(hub_->db());
    QList<RiderItem> ending = ridersToKeep(connection, hub_->UserData.TeamCode);
    std::sort(ending.begin(), ending.end(), isBetter);
    auto& talk = hub_->screen<RenewalScreen>();
    // Only the two best are considered. If one of them is too old or too dear, no third takes his
    // place.
    for (const RiderItem& rider : ending.mid(0, most)) {
        const int salary = hub_->salaries.ReturnSalary(rider.Average, rider.Spec);
        // The club must be able to pay the raised offer, not just his worth: for a rider worth
        // 100000 it needs 140000, which is then set on the slider.
        if (rider.Age > oldestRider || generous * salary > mostFor(hub_->nextSeasonSquadList)) continue;
        hub_->screen<Rider>().OpenRider(rider.RiderCode);
        talk.OpenRenew();
        talk.salarySlider()->drag(generous * salary);
        talk.MakeOffer();
        talk.CloseRenewPopUp(talk.property("answer").value<ContractTalk::Answer>() == ContractTalk::Accepted);
    }
    hub_->ChangeWindow(0);
}

/// Everybody works on what decides his races.
void HubPlayer::trainRiders() {
    // Specialities count from 1, so speciality 1 trains skill 1, speciality 2 skill 3 and
    // speciality 9 skill 5. at() throws for any other number.
    constexpr std::array skills = {1, 3, 2, 3, 6, 9, 8, 7, 5};  // by the speciality, 1 to 9
    for (const RiderItem& rider : hub_->sqLite->GetRiderData(hub_->db(), hub_->UserData.TeamCode, false)) {
        hub_->sqLite->UpdateTraining(hub_->db(), rider.RiderCode, skills.at(rider.Spec - 1));
    }
}

void HubPlayer::payDebts() {
    auto& exchange = hub_->screen<ExchangeScreen>();
    // One video may not cover the debts, so he watches until the balance is no longer negative.
    while (hub_->balance() < 0) {
        exchange.OpenBuyMoney();
        watchVideo(desk(), [&] { exchange.BuyMoney(0); });
        exchange.CloseBuyMoney();
    }
}

// Races

void HubPlayer::takePart() {
    // Cleared first, so that the manager of an earlier race isn't taken for a new one. It is set
    // again only if the next step builds the race's scene; otherwise there is nothing to ride.
    way_ = nullptr;
    days().siguienteEstado();
    if (days().raceBlockPanel()->isOpen()) days().Renunciar();
    engine_.advance(1.6);
    if (way_) ride();
    hub_->megaSIM->Leave();
    engine_.advance(1.6);
}

/// From page to page, with what is suggested there, and then in the quick simulator.
void HubPlayer::ride() {
    auto& entry = way_->screen<RaceEntryScreen>();
    constexpr int pages = 12;  // most take two presses
    // Twelve presses may lead to the bonus page before it throws. A page that takes two gets its
    // suggestion twice.
    for (int press = 0; way_->currentWindow != RaceEntryScreen::bonusWindow; ++press) {
        if (press == pages) throw Failure(QString("Window %1 has no way on").arg(way_->currentWindow));
        switch (way_->currentWindow) {
            case RaceEntryScreen::riderWindow:
                way_->screen<LineUpScreen>().Suggest();
                break;
            case RaceEntryScreen::staffWindow:
                way_->screen<RaceStaffScreen>().Suggest();
                break;
            case RaceEntryScreen::bikeWindow:
                way_->screen<RaceBikesScreen>().Suggest();
                break;
            case RaceEntryScreen::strategyWindow:
                way_->screen<StageStrategyScreen>().Suggest();
        }
        entry.Next();
    }
    auto& bonuses = way_->screen<StageBonusScreen>();
    bonuses.SelectBonus(StageBonusScreen::both);  // costs nothing, if he has enough tokens
    bonuses.StartSimulation();
    engine_.advance(1.6);
    // The result has to be left in the race's own scene before time runs on and headquarters
    // return.
    way_->megaSIM->Leave();
    engine_.advance(3);  // back at headquarters
}
