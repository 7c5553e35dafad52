/*
 * Starts the headquarters scene and brings its squad, day and home page up to date. start() reads
 * the club once and then runs LoadAndPrepareManager(), which BackFromRecover() repeats after
 * reading the day again. The lists have to be read before PasoDia starts and the warnings are
 * shown. SceneLoaded() comes separately, on a timer.
 */
#include "manager_control.h"

#include "engine.h"
#include "fault_log.h"
#include "home_control.h"
#include "home_screen.h"
#include "hub_bikes_screen.h"
#include "log.h"
#include "paso_dia.h"
#include "preferences.h"
#include "retirement.h"
#include "sqlite_control.h"
#include "transportes.h"

#include <QCoreApplication>

void ManagerControl::start() {
    if (!sqLite) {
        Log::write("No sqlite found... quit");
        // quit() only asks the event loop to end and comes back at once, so the return is needed
        // to keep the code below from using a null sqLite.
        QCoreApplication::quit();
        return;
    }
    after(0.1, &Desk::SceneLoaded);  // whatever fails below, the cover opens
    readClub();
    connect(this, &Desk::windowChanged, this, [this] {
        if (currentWindow == 0) ReloadHomeWarnings();
    });
    tidyFaultLogs(engine().preferences(), UserData.gameID, day);
    logBrokenNight(engine().preferences(), UserData.gameID, day);
    LoadAndPrepareManager();
}

void ManagerControl::LoadAndPrepareManager() {
    readLists();
    readSquad();
    loaded("Finances not found", [&] { ActualizarBarraSuperior(); });
    screen<PasoDia>().StartMio();  // first: the last day's evening may begin with it
    screen<HomeControl>().showWarnings();
}

void ManagerControl::BackFromRecover() {
    readDay();
    LoadAndPrepareManager();
}

void ManagerControl::takeNextStep() {
    ReleaseButtons();
    takeStep(screen<PasoDia>(), screen<PasoDia>());
}

void ManagerControl::readSquad() {
    // With 30 places, a squad of 30 locks the transfers but sends nobody to the reserve; that
    // begins with the 31st rider.
    thisYearTransfersLocked = squadList.size() >= squadLimit;
    nextYearTransfersLocked = nextSeasonSquadList.size() >= squadLimit;
    // On the last evening nobody has to wait any more, and whoever did would stay without being asked.
    if (squadList.size() <= squadLimit || isSeasonOver()) return;
    sqLite->colocarEnReserva(db());
    // The size is taken before CheckSquadLockedOperations(), which can shorten the list. If it
    // stays as long as it was, nobody is reported as left in the reserve.
    const qsizetype before = squadList.size();
    CheckSquadLockedOperations();
    if (squadList.size() < before) sqLite->SeQuedanEnReserva(db(), season(), dayOfSeason());
}

void ManagerControl::ReloadHomeWarnings() { screen<HomeControl>().MyUpdate(); }

int ManagerControl::seasonsLeft() const { return ::seasonsLeft(selectedRider.Age); }

void ManagerControl::SceneLoaded() {
    Desk::SceneLoaded();
    // Only from the home page, so that the offers don't cover a window that is already open.
    if (dayOfSeason() == 1 && currentWindow == 0) EquipClub();
}

// Asks for one thing at a time: while the bikes are missing the vehicles aren't looked at, and it
// takes another call to get to them.
bool ManagerControl::EquipClub() {
    if (sqLite->ApagarporMaterial(db()) == 0) {
        screen<HubBikesScreen>().OpenMaterialSponsor();
        return true;
    }
    const QList<FleetItem> hired = sqLite->FleetBasicData(db());
    const auto isHired = [](const FleetItem& fleet) { return fleet.Contract != 0; };
    // One fleet under contract is enough. An empty list counts as nothing hired, so the offers
    // open.
    if (std::any_of(hired.begin(), hired.end(), isHired)) return false;
    screen<Transportes>().OpenContratarTransportes(1);
    comeFromHome();
    return true;
}

#include "moc_manager_control.cpp"
