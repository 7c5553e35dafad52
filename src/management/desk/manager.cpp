/*
 * Runs the management scene: finds what other scenes left behind, reads the career's day, loads
 * the club's data and keeps track of windows, locks and money for the screens. wake() gathers the
 * database access and the team that start() relies on. start() then reads the day as {day, phase,
 * season}, corrects the phase and either finishes an interrupted race or loads everything for the
 * home screen. BackFromRecover() reads the day again and loads that same data. Delayed calls close
 * covers and release locks; cancelling a pending one first makes its time count from the latest
 * request.
 */
#include "manager.h"

#include "career_change.h"
#include "club_costs.h"
#include "daily_prize.h"
#include "hand_over.h"
#include "home_screen.h"
#include "loading_canvas.h"
#include "log.h"
#include "manager_screen.h"
#include "mega_simulator.h"
#include "rewarded_video.h"
#include "season_blocks.h"
#include "sqlite_control.h"

#include <QCoreApplication>

#include <numeric>

namespace {

constexpr int careersScene = 1;
constexpr int timeTrial = 5;

/// The accounts whose figure of the day makes up what today brings.
constexpr std::array dailyAccounts = {Account::sponsors, Account::riderWages, Account::youthWages,
                                      Account::staff, Account::fleetAndMaterial};

/// 0 for days 1 and 2, then one for each five days.
int blockOf(int day) { return std::max(0, blockOfDay(day)); }

/// The race of a category that runs on a day, and its stage.
QString raceTodaySql(int day, int category) {
    // The stage counts back from the end of the race: with 5 stages and EndDate 20, day 18 gives 5
    // - (20 - 18) = 3, and the last day gives 5.
    return QString(
               "SELECT Races.RaceCode, Stages - (EndDate - %1) FROM Races INNER JOIN RaceRegister"
               " ON Races.RaceCode = RaceRegister.RaceCode WHERE StartDate <= %1 AND EndDate >= %1"
               " AND Races.Category = %2 LIMIT 1")
        .arg(day)
        .arg(category);
}

// Turns a failure of the read into a line in the log, so that one missing table does not keep the
// caller from loading the rest. Whatever the read had not yet assigned keeps its former value.
template <class Read>
bool loaded(const char* missing, Read&& read) {
    const bool done = !failureOf(std::forward<Read>(read));
    if (!done) Log::write(missing);
    return done;
}

}  // namespace

const QString& Manager::db() const { return sqLite->paths[0]; }

void Manager::wake() {
    loadingCanvas = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    if (!loadingCanvas) Log::write("No transitionPanel found, probably running on editor ");
    if (const auto* user = engine().find<TempUserData>(TempUserData::objectName)) {
        // Without this object UserData stays as it was set before.
        UserData = user->team();
    } else {
        Log::write(
            "No user data found between scenes, probably running on editor. Using local config for user");
    }
    if (auto* race = engine().find<RunRace>(RunRace::objectName)) race->destroy();
    // The avatar shares this pointer. It may be null here; start() checks it before anything is
    // read.
    avatar.sqLite = sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
}

void Manager::start() {
    if (!sqLite) {
        Log::write("No sqlite found... quit");
        QCoreApplication::quit();
        return;
    }
    after(0.2, &Manager::SceneLoaded);  // whatever fails below, the cover opens
    {
        // The connection lives only in this block, so it is gone before normalisePhase() may write
        // the status.
        Connection connection(db());
        avatar.sexAvatar = sex = isWomens(connection);
    }
    readDay();
    normalisePhase();
    // An odd phase means that a race was begun and not finished. This test has to follow
    // normalisePhase(), which can turn an odd phase into an even one: phase 1 on the last day
    // becomes 4, and nothing is recovered.
    if (day[1] % 2 == 1) {
        RecoverRace();
    } else {
        LoadAndPrepareManager();
    }
}

void Manager::readDay() {
    day = sqLite->GetDay(UserData.gameID);
    currentBlock = blockOf(day[0]);
    sqLite->nextDay = day[0];  // until the night, messages are of today
    sqLite->currentSeason = day[2];
    emit dayChanged();
}

int Manager::lastDay() const { return CareerChange::lastDay; }

void Manager::normalisePhase() {
    // There are no races on days 1 and 2, only those of category 1 on the last day, and none of category 3 on
    // the day before.
    const auto [today, phase, season] = day;
    int wanted = phase;
    if (today <= 2) {
        wanted = 6;
    } else if (today == lastDay() && phase <= 3) {
        wanted = 4;
    } else if (today == lastDay() - 1 && phase <= 1) {
        wanted = 2;
    }
    // Brings a stored phase above 6 back to 6 on the days that no branch above has changed.
    wanted = std::min(wanted, 6);
    if (wanted == phase) return;
    day[1] = wanted;
    sqLite->SetStatus(wanted, UserData.gameID);
    emit dayChanged();
}

// Each block fails on its own, but inside a block the first failure skips the rest: if the
// mechanics can't be read, the physios, bikes and fleets are not read either. The signals and the
// home screen come last, when the lists are filled.
void Manager::LoadAndPrepareManager() {
    Log::write("Preparing Manager");
    loaded("Squad not found", [&] { squadList = sqLite->GetRiderData(db(), UserData.TeamCode, false); });
    loaded("Club data not found", [&] { clubItem = sqLite->GetClubData(db(), UserData.TeamCode); });
    loaded("Sub Squad not found", [&] {
        subSquadList = sqLite->GetSubSquadData(db(), UserData.TeamCode, false);
        nextSeasonSquadList = sqLite->GetNextSeasonRiderData(db(), UserData.TeamCode);
    });
    loaded("Races not found", [&] { races = sqLite->GetRaces(db()); });
    loaded("Staff not found", [&] {
        trainerList = sqLite->GetEntrenadores(db());
        mechanicList = sqLite->GetMechanics(false, db());
        physioList = sqLite->GetPhysios(false, db());
        myBikes = sqLite->GetBikes(db());
        fleets = sqLite->FleetBasicData(db());
        // Comes before the finances are read below, so that they include what it changes.
        inTransaction(db(), UpdateMaterialAndFleetCost);
    });
    loaded("Finances not found", [&] { LoadFinancesHome(true); });
    emit clubChanged();
    emit squadsChanged();

    auto& home = screen<HomeScreen>();
    home.LoadCurrentStatus(day[0], day[1]);
    home.LoadMessageCount();
    home.RefreshHomeData();
    if (day[0] > 1 && day[0] < lastDay()) {
        auto& prize = screen<DailyPrize>();
        // Leaves one check pending even if the manager is prepared twice in the same scene, as
        // after a recovered race.
        prize.cancel(&DailyPrize::CheckDaily);
        prize.after(0.6, &DailyPrize::CheckDaily);
    }
}

// Reads the three squads again and works out which are full. Unlike LoadAndPrepareManager() it
// catches no failure, so one goes on to the caller, with the later lists and flags still old.
void Manager::CheckSquadLockedOperations() {
    squadList = sqLite->GetRiderData(db(), UserData.TeamCode, false);
    subSquadList = sqLite->GetSubSquadData(db(), UserData.TeamCode, false);
    nextSeasonSquadList = sqLite->GetNextSeasonRiderData(db(), UserData.TeamCode);
    squadFull = squadList.size() >= squadLimit;
    subSquadFull = subSquadList.size() >= squadLimit;
    nextSquadFull = nextSeasonSquadList.size() >= squadLimit;
    emit squadsChanged();
}

// An interrupted race

void Manager::RecoverRace() {
    const int category = 3 - day[1] / 2;  // phases 1, 3 and 5 are a race of category 3, 2 and 1
    Log::write(raceTodaySql(day[0], category));
    Log::write(db());
    const auto [race, stage] = raceToday(category);
    // Code 0 is taken as no race today. Nothing is simulated then, and this path does not load the
    // squads or the home screen.
    if (race == 0) {
        Log::write("Something went wrong when registering, skip this shit");
        sqLite->IncreaseStatus(UserData.gameID);
        OpenDataTween();
        return;
    }
    SimulateStage(MegaSimulator::recovery, race, stage);
}

std::array<int, 2> Manager::raceToday(int category) const {
    return sqLite->EjecutarSQL(db(), raceTodaySql(day[0], category));
}

void Manager::SimulateStage(int simulationType, int race, int stage) {
    megaSIM->simulationType = simulationType;
    megaSIM->raceToSim = race;
    megaSIM->stageToSim = stage;
    megaSIM->code = UserData.gameID;
    megaSIM->myTeam = UserData.TeamCode;
    // The profiles hold one digit for each stage, and stages count from 1: for stage 3 of "12512"
    // mid(2, 1) gives "5", a time trial. A place past the end gives 0 and so the ordinary
    // simulation. The simulator's fields are set above, before either preparation starts.
    const QString stages = sqLite->GetRace(db(), race).StageProfiles;
    stages.mid(stage - 1, 1).toInt() == timeTrial ? megaSIM->PrepareTimeTrial()
                                                  : megaSIM->PrepareSimulation();
}

// The day is read again because the simulation may have moved the phase on. There is no second
// test for an odd phase here.
void Manager::BackFromRecover() {
    readDay();
    normalisePhase();
    LoadAndPrepareManager();
}

void Manager::LoadHomeClas() { screen<HomeScreen>().LoadHomeClas(); }

void Manager::CloseAllPre() { ChangeWindow(0); }

void Manager::tellFailure() {
    failureNotice_.open();
    cancel(&Manager::closeFailureNotice);
    after(4, &Manager::closeFailureNotice);
}

void Manager::OpenDataTween() { dataTween_.open(); }

// Windows

int Manager::pageOf(int window) const {
    const auto shows = [&](const ManagerPageEntry& page) { return page.windows.contains(window); };
    const auto found = std::find_if(pages_.begin(), pages_.end(), shows);
    return found == pages_.end() ? -1 : static_cast<int>(found - pages_.begin());
}

void Manager::ChangeWindow(int to) {
    from = currentWindow;
    currentWindow = to;
    const int page = pageOf(to);
    // A window whose page has no file leaves the current page as it is, so shows() still answers
    // for the page that was there before.
    if (page >= 0 && !pages_[page].file.isEmpty()) currentPage_ = page;
    emit windowChanged();
}

void Manager::Back() {
    const int page = pageOf(currentWindow);
    // The cast is unchecked: whatever is entered in pages_ as a page's screen must be a
    // ManagerScreen. A window without a page ignores the button.
    if (page >= 0) static_cast<ManagerScreen*>(pages_[page].screen)->Close(currentWindow);
}

bool Manager::shows(const ManagerScreen& screen) const {
    return pages_.value(currentPage_).screen == &screen;
}

// Finds the first screen with a signal, slot or invokable method of this name; parameters are not
// compared. Counting starts after the methods of Component, so what all screens inherit from it
// does not match. Gives null if no screen has it.
QObject* Manager::screenWith(const QString& operation) const {
    for (Component* screen : screens_) {
        const QMetaObject& meta = *screen->metaObject();
        for (int i = Component::staticMetaObject.methodCount(); i < meta.methodCount(); ++i) {
            if (meta.method(i).name() == operation.toLatin1()) return screen;
        }
    }
    return nullptr;
}

// Locks

void Manager::SuperLock() {
    // A further call within the 0.3 s starts the time afresh, so the lock ends 0.3 s after the
    // last one.
    locked_ = true;
    cancel(&Manager::SuperUnlock);
    after(0.3, &Manager::SuperUnlock);
    emit lockChanged();
}

void Manager::SuperUnlock() {
    locked_ = false;
    emit lockChanged();
}

void Manager::SafeLockButtons() {
    stepsLocked_ = true;
    cancel(&Manager::ReleaseButtons);
    after(1.5, &Manager::ReleaseButtons);
    emit lockChanged();
}

void Manager::ReleaseButtons() {
    stepsLocked_ = false;
    emit lockChanged();
}

void Manager::SafeSimButton() {
    megaSIM->lock(true);
    cancel(&Manager::ReleaseSimButton);
    after(1, &Manager::ReleaseSimButton);
}

void Manager::ReleaseSimButton() { megaSIM->lock(false); }

// Money

void Manager::LoadFinancesHome(bool again) {
    if (again) financesList = sqLite->GetFinancesData(db());
    const auto account = [&](Account which) { return financesList.value(static_cast<int>(which) - 1); };
    currentTokens = account(Account::tokens).Temporada;
    // Adds the figures of the day with the signs they are stored with.
    netToday_ = std::accumulate(dailyAccounts.begin(), dailyAccounts.end(), 0,
                                [&](int sum, Account which) { return sum + account(which).Dia; });
    emit financesChanged();
}

// The leading :: picks the free function; without it the name would mean this method.
void Manager::UpdateSquadSalary() { inTransaction(db(), ::UpdateSquadSalary); }

int Manager::balance() const { return financesList.value(static_cast<int>(Account::balance) - 1).Temporada; }
QString Manager::money() const { return salaries.ParseMoney(balance()); }
QString Manager::moneyToday() const { return salaries.ParseMoney(netToday_); }

void Manager::showClub() {
    UserData.TeamName = clubItem.Name;
    UserData.TeamAbb = clubItem.Abb;
    if (auto* user = engine().find<TempUserData>(TempUserData::objectName)) {
        user->teamName = clubItem.Name;  // the scene reads it again on the next day
        user->teamAbb = clubItem.Abb;
    }
    avatar.Reload(UserData.TeamCode);
    emit clubChanged();
}

// Faces

QString Manager::portraitOf(int riderCode) const {
    for (const RiderItem& rider : squadList) {
        if (rider.RiderCode == riderCode) return portrait(rider);
    }
    return {};
}

// Coming and going

void Manager::SceneLoaded() {
    if (loadingCanvas) loadingCanvas->panel()->close();
    // On day 1 normalisePhase() has set phase 6, so start() has already tried to load the bikes.
    // The screen is found by the name of its operation, and nothing opens if none offers it.
    if (myBikes.isEmpty() && day[0] == 1) {
        Log::write("You have no bikes");
        if (QObject* makers = screenWith("OpenHireBike")) QMetaObject::invokeMethod(makers, "OpenHireBike");
    }
    if (day[0] == 1 && day[2] == 1) UpdateSquadSalary();
}

void Manager::ReloadManager() {
    if (loadingCanvas) loadingCanvas->panel()->open();
    // Otherwise a pending SceneLoaded() could open the cover again before the scene is reloaded.
    cancel(&Manager::SceneLoaded);
    after(0.6, &Manager::DelayReloadManager);
}

void Manager::DelayReloadManager() { engine().loadScene(managementScene); }

void Manager::SwitchGame() {
    if (loadingCanvas) {
        loadingCanvas->tell({});
        loadingCanvas->panel()->open();
    }
    // The team's data outlives a scene, so it has to go before another career is chosen; wake()
    // would otherwise find the old team.
    if (auto* user = engine().find<TempUserData>(TempUserData::objectName)) user->destroy();
    after(0.5, &Manager::ReloadGameSelection);
}

void Manager::ReloadGameSelection() { engine().loadScene(careersScene); }

void Manager::QuitGame() { QCoreApplication::quit(); }

#include "moc_manager.cpp"
