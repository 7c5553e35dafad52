/*
 * Gathers what the home page shows by running a table of small readers, which fill the page's
 * fields and add notices to `decisions_`. `MyUpdate` reads staff and squads first, because several
 * readers count the manager's lists; `showWarnings` relies on that having been done. Each reader
 * runs in an `attempt` of its own, so one that fails doesn't keep the others from running. When
 * all have run, the urgent notices are put first and `refreshed` tells the page.
 */
#include "home_control.h"

#include "auto_merch.h"
#include "bike_parts.h"
#include "calendar_screen.h"
#include "club_deals.h"
#include "hub_other_rider.h"
#include "merch_need.h"
#include "merchandise_sales.h"
#include "preferences.h"
#include "race_classification_screen.h"
#include "race_entry_screen.h"
#include "race_registration.h"
#include "result_lines.h"
#include "rider_scouting.h"
#include "scout_journey.h"
#include "season_notices.h"
#include "sqlite_control.h"
#include "staff_search.h"

namespace {

constexpr int searching = 1;  // a scout's status
constexpr int raceLines = 10;

/// Goes before the name of what could not be read; the rest is read all the same.
const QString failed = "Fallo en Avisos: ";

}  // namespace

void HomeControl::MyUpdate() {
    attempt([this] { manager->readStaff(); }, failed + "staff: ");
    attempt([this] { manager->CheckSquadLockedOperations(); }, failed + "squads: ");
    showWarnings();
}

void HomeControl::showWarnings() {
    // Only the notices start from nothing, or they would pile up with each update. The other
    // fields are overwritten by their readers, and so keep the former value where one fails.
    decisions_.clear();
    // In the order in which the page lists what they find
    const struct {
        // Goes into the log only, to tell which reader failed.
        const char* name;
        void (HomeControl::*read)();
    } parts[] = {
        {"debt", &HomeControl::findDebt},
        {"report", &HomeControl::findReport},
        {"AvisoMaterial", &HomeControl::AvisoMaterial},  // nobody can race without the first two
        {"TransportesContratados", &HomeControl::TransportesContratados},
        {"AvisoPatroc", &HomeControl::AvisoPatroc},  // and no club lives without these
        {"season", &HomeControl::findSeason},
        {"AvisoContratarCiclistasProximaTemporada", &HomeControl::AvisoContratarCiclistasProximaTemporada},
        {"AvisoContratarCiclistas", &HomeControl::AvisoContratarCiclistas},
        {"ActualizarNumeroJuveniles", &HomeControl::ActualizarNumeroJuveniles},
        {"AvisoMensajes", &HomeControl::AvisoMensajes},
        {"AvisoHitos", &HomeControl::AvisoHitos},
        {"AvisosPersonal", &HomeControl::AvisosPersonal},
        {"AvisoMerchandising", &HomeControl::AvisoMerchandising},
        {"ProgresoOjeador", &HomeControl::ProgresoOjeador},
        {"ProgresoStage", &HomeControl::ProgresoStage},
        {"ClasificacionUCIHome", &HomeControl::ClasificacionUCIHome},
        {"ClasificacionCarreraHome", &HomeControl::ClasificacionCarreraHome},
    };
    for (const auto& part : parts) attempt([&] { (this->*part.read)(); }, failed + part.name + ": ");
    putUrgentFirst(decisions_);
    emit refreshed();
}

void HomeControl::tell(const std::optional<HomeNotice>& notice) {
    // The notice functions return an empty optional when there is nothing to decide.
    if (notice) decisions_.append(*notice);
}

void HomeControl::findDebt() {
    const FinanzasItem balance = manager->account(Account::balance);
    tell(debtNotice(balance.Temporada, balance.Semana));
}

void HomeControl::findSeason() {
    manager->screen<CalendarScreen>().FillCalendar();
    decisions_ += seasonNotices(*manager);
}

void HomeControl::AvisoContratarCiclistasProximaTemporada() {
    const qsizetype riders = manager->nextSeasonSquadList.size();
    // Capped for display only: riders beyond the limit show as a full squad, while the notice
    // below is judged by the whole number.
    nextSquad_ = share(std::min<qsizetype>(riders, squadLimit), squadLimit);  // the others go to the reserve
    tell(nextSeasonNotice(riders));
}

void HomeControl::AvisoContratarCiclistas() {
    const qsizetype riders = manager->squadList.size();
    squad_ = share(riders, squadLimit);
    const auto notice = squadNotice(riders, hubEntryRules.leastRiders);
    // An urgent one goes ahead of all that was found so far, any other joins the end.
    if (notice) notice->isUrgent ? decisions_.prepend(*notice) : decisions_.append(*notice);
    tell(trainingNotice(manager->squadList));
}

void HomeControl::ActualizarNumeroJuveniles() {
    youthSquad_ = share(manager->subSquadList.size(), squadLimit);
}

void HomeControl::AvisoMensajes() { mensajesCont = manager->sqLite->ObtenerNumeroMensajes(manager->db()); }

void HomeControl::AvisoHitos() { hitosCont = manager->sqLite->ObtenerHitosSinReclamar(manager->db()); }

void HomeControl::AvisosPersonal() {
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    // Gives back how many were hired, so that nothing is read again when nobody was.
    const auto hire = [&](Connection& connection) {
        return fillOpenJobs(connection, manager->shortestContract());
    };
    // The order of the conditions matters: without the preference the transaction isn't even
    // begun. After hiring, the manager's lists are out of date and must be read again before they
    // are counted below.
    if (engine().preferences().integer("AutoStaff") == 1 && inTransaction(db, hire) > 0) {
        manager->readStaff();
        hub().ActualizarBarraSuperior();
    }
    // The order must be that of `staffJobs`, since `staffNotice` finds the job by its position:
    // trainers, mechanics, physios, scouts, doctors, psychologists.
    const StaffCounts counts = {manager->trainerList.size(), manager->mechanicList.size(),
                                manager->physioList.size(),  data.GetScouts(db).size(),
                                data.GetDoctors(db).size(),  data.GetPsychos(db).size()};
    staff_ = share(std::accumulate(counts.begin(), counts.end(), qsizetype(0)), staffRoom);
    tell(staffNotice(counts));
}

void HomeControl::AvisoPatroc() {
    const qsizetype number = manager->sqLite->LoadContractedSponsors(manager->db()).size();
    sponsors_ = share(number, sponsorRoom);
    tell(sponsorNotice(number));
}

void HomeControl::AvisoMaterial() {
    // `lock` is the word key that says why no research can begin, and is empty when it can. It
    // starts with the reason for having nobody free, and each free mechanic replaces it until one
    // is found who finishes in time. With one busy, one free but too late and one in time, it goes
    // from "txtNoFreeMechanic" to "txtSeasonEndsBefore" to empty.
    QString lock = manager->mechanicList.isEmpty() ? "txtHireMechanic" : "txtNoFreeMechanic";
    for (const MechanicItem& mechanic : manager->mechanicList) {
        if (mechanic.Status != 0) continue;
        lock = isResearchInTime(mechanic, manager->day[0]) ? "" : "txtSeasonEndsBefore";
        if (lock.isEmpty()) break;
    }
    bikes_ = bikeWork(manager->sqLite->CargarPatrocinadoresMaterialContratados(manager->db()),
                      manager->mechanicList, lock);
    // Once the season is over the bikes are still shown, but nobody is asked to act on them.
    if (!manager->isSeasonOver()) tell(bikeNotice(bikes_));
}

void HomeControl::TransportesContratados() {
    // `value(0)` gives a default item when the list is empty, where indexing would fail.
    const TransporteItem fleets = manager->sqLite->GetTransportesParaContratar(manager->db()).value(0);
    fleets_ = share(hiredFleets(fleets), fleetRoom);
    if (!manager->isSeasonOver()) tell(fleetNotice(fleets));
}

void HomeControl::AvisoMerchandising() {
    const bool isAutomatic = engine().preferences().integer("AutoMerch") == 1;
    tell(merchNotice(inTransaction(manager->db(), [&](Connection& connection) {
        // The work is done in the condition: `AutoMerch` is called until it returns false, or not
        // at all when the preference is off. The stock is read afterwards in the same transaction,
        // so the notice tells of what is left after that.
        while (isAutomatic && AutoMerch(connection, manager->day[0])) {
        }
        return scarcestProduct(merchandiseOnSale(connection), manager->day[0], lastSaleDay(connection));
    })));
    if (isAutomatic) hub().ActualizarBarraSuperior();
}

void HomeControl::ProgresoOjeador() {
    // A club has room for one scout, so the first is all there is. Without one the default item's
    // code of 0 leaves `hasScout_` false.
    const ScoutItem scout = manager->sqLite->GetScouts(manager->db()).value(0);
    hasScout_ = scout.ScoutCode != 0;
    // Days count only during a search; 0 makes `scoutProgress` answer -1.
    scoutDays_ = scout.Status == searching ? scout.StatusDays : 0;
    finds_ = static_cast<int>(manager->sqLite->GetScoutList(manager->db()).size());
}

void HomeControl::findReport() {
    const RiderItem rider = manager->sqLite->ObtenerOjeoCiclista(manager->db(), untoldReport);
    // A report on a rider who is in the player's own team by now counts as none, and `OpenReport`
    // then does nothing.
    CodigoOjeado = rider.TeamCode == manager->UserData.TeamCode ? 0 : rider.RiderCode;
    if (CodigoOjeado == 0) return;
    decisions_.append({.icon = "assignment_ind",
                       .text = "txtReportReady",
                       .opens = "OpenReport",
                       .names = rider.Name + ' ' + rider.Surname});
}

void HomeControl::OpenReport() {
    if (CodigoOjeado) manager->screen<OtherRider>().OpenOtherRider(CodigoOjeado);
}

void HomeControl::QuitarAvisoScout(int riderCode) {
    const auto tell = [&] {
        // Only a report that still waits is marked as seen. For any other rider no row changes,
        // the result is 0 and the page isn't read again, so this may be called for every card that
        // is opened.
        return Connection(manager->db())
            .run("UPDATE Rider SET Scouted = 1 WHERE RiderCode = ? AND Scouted = ?", riderCode, untoldReport);
    };
    attempt([&] {
        if (tell() > 0) MyUpdate();
    });
}

bool HomeControl::canScoutLeave() const { return isJourneyInTime(manager->day[0]); }

double HomeControl::scoutProgress() const {
    // With a quarter of the journey's days left this gives 0.75. The factor 1.0 keeps the division
    // from being one of integers, which would drop the fraction.
    return scoutDays_ > 0 ? 1 - 1.0 * scoutDays_ / scoutJourneyDays : -1;
}

void HomeControl::ProgresoStage() {
    const CurrentStageItem camp = manager->sqLite->GetCurrentStage(manager->db());
    // Emptied before the check, so that a camp that has ended leaves the page.
    camp_ = {};
    if (camp.CodigoStage == 0) return;
    const StageItem place = manager->sqLite->GetStageData(manager->db(), camp.CodigoStage);
    // A camp from day 100 to day 110 with 4 days left stands at 1 - 4 / 10 = 0.6. The lower bound
    // of 1 prevents a division by zero when it starts and ends on the same day.
    camp_ = {place.NombreStage, place.Tipo, camp.NumeroDias,
             1 - 1.0 * camp.NumeroDias / std::max(1, camp.DiaFin - camp.DiaInicio)};
}

// How the season stands

void HomeControl::ClasificacionUCIHome() {
    constexpr int teams = 1;
    constexpr int bothDivisions = 3;
    QList<HomeStanding> rows;
    for (const ClasificationItem& team : manager->sqLite->LoadClas(manager->db(), teams, bothDivisions)) {
        rows.append(HomeStanding::of(team, manager->UserData.TeamCode));
        // Keeps its former value if the player's team isn't in the list.
        if (rows.last().isOwn) ownPlace_ = rows.last().place;
    }
    standings_.set(rows);
}

void HomeControl::ClasificacionCarreraHome() {
    race_ = {};
    Connection connection(manager->db());
    for (const int category : {1, 2, 3}) {  // the last one of the day first
        const auto [race, stage] = manager->raceToday(category);
        // Skips a category that has no race today, and a stage whose results aren't stored yet.
        if (race == 0 || !isStageStored(connection, manager->season(), race, stage)) continue;
        const bool isOwn = isPlayerRegistered(connection, race);
        // Another club's race only fills an empty place, while the player's own replaces it and
        // ends the search. If category 1 has a race without him and category 2 one with him, the
        // second is shown and category 3 isn't looked at.
        if (isOwn || !hasRace()) race_ = {race, stage};
        if (isOwn) break;
    }
    // `hasRace` goes by `race_`, so name and lines can be read only after the loop has settled it.
    // Without a race both are emptied.
    raceName_ = hasRace() ? findRace(connection, race_[0]).Name : QString();
    raceStandings_.set(hasRace() ? bestInRace() : QList<HomeStanding>());
}

QList<HomeStanding> HomeControl::bestInRace() const {
    const FullRaceItem race = manager->sqLite->GetRace(manager->db(), race_[0]);
    const QList<StageResultLine> lines = resultLines(
        RaceList::General, race, resultsWithNames(*manager->sqLite, race.RaceCode, manager->UserData.gameID),
        race_[1], manager->UserData.TeamCode);
    QList<HomeStanding> best;
    // `mid` copes with lists shorter than ten. The player's riders are marked, but not added when
    // they stand further down.
    for (const StageResultLine& line : lines.mid(0, raceLines)) {
        best.append({line.place, line.country, line.name, line.time, line.isOwn});
    }
    return best;
}

void HomeControl::OpenRace() {
    if (hasRace()) manager->screen<RaceClassificationScreen>().OpenClasButton(race_[0], race_[1]);
}

#include "moc_home_control.cpp"
