#include "desk.h"

#include "avatar_maker.h"
#include "business_records.h"
#include "calificar_juego.h"
#include "career_change.h"
#include "club_deals.h"
#include "computer_entries.h"
#include "day_phase.h"
#include "hand_over.h"
#include "interface_language.h"
#include "loading_canvas.h"
#include "log.h"
#include "manager_screen.h"
#include "mega_simulator.h"
#include "merchandise_sales.h"
#include "next_night.h"
#include "race_records.h"
#include "rewarded_video.h"
#include "ridden_stage.h"
#include "season_blocks.h"
#include "sqlite_control.h"
#include "staff_records.h"
#include "stage_results.h"
#include "stage_start.h"
#include "stage_type.h"
#include "team_store.h"

#include <QCoreApplication>

#include <algorithm>
#include <numeric>

namespace {

constexpr int carefreeDays = 10;

}  // namespace

Desk::Desk() : avatar(std::make_unique<AvatarMaker1>()) {}
Desk::~Desk() = default;

const QString& Desk::db() const { return sqLite->paths[0]; }

void Desk::wake() {
    loadingCanvas = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    if (loadingCanvas) {
        loadingCanvas->panel()->open();  // nobody sees the club before it is read
    } else {
        Log::write("No transitionPanel found, probably running on editor ");
    }
    if (const auto* user = engine().find<TempUserData>(TempUserData::objectName)) {
        UserData = user->team();
    } else {
        Log::write(
            "No user data found between scenes, probably running on editor. Using local config for user");
    }
    ratePrompt = engine().find<CalificarJuego>(CalificarJuego::objectName);
    if (auto* race = engine().find<RunRace>(RunRace::objectName)) race->destroy();
    avatar->sqLite = sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    connect(&InterfaceLanguage::shared(), &InterfaceLanguage::changed, this, &Desk::financesChanged);
}

void Desk::readClub() {
    {
        Connection connection(db());
        avatar->sexAvatar = sex = isWomens(connection);
    }
    InterfaceLanguage::shared().speakOf(sex);
    readDay();
}

void Desk::readLists() {
    loaded("Squad not found", [&] { squadList = sqLite->GetRiderData(db(), UserData.TeamCode, false); });
    loaded("Club data not found", [&] { rateClub(); });
    loaded("Sub Squad not found", [&] {
        subSquadList = sqLite->GetSubSquadData(db(), UserData.TeamCode, false);
        nextSeasonSquadList = sqLite->GetNextSeasonRiderData(db(), UserData.TeamCode);
    });
    loaded("Races not found", [&] { races = sqLite->GetRaces(db()); });
    loaded("Staff not found", [&] { readStaff(); });
    emit squadsChanged();
}

void Desk::rateClub() {
    attempt([&] {
        areFirstRiders_ = inTransaction(
            db(), [&](Connection& connection) { return rateFirstRiders(connection, areFirstRiders_); });
    });
    clubItem = sqLite->GetClubData(db(), UserData.TeamCode);
    emit clubChanged();
}

bool Desk::loaded(const char* missing, const std::function<void()>& read) {
    const bool done = attempt(read);
    if (!done) Log::write(missing);
    return done;
}

void Desk::readStaff() {
    trainerList = sqLite->GetEntrenadores(db());
    mechanicList = sqLite->GetMechanics(false, db());
    physioList = sqLite->GetPhysios(false, db());
}

void Desk::readDay() {
    day = sqLite->GetDay(UserData.gameID);
    currentBlock = blockOfDay(day[0]);
    sqLite->nextDay = day[0];  // until the night, messages are of today
    sqLite->currentSeason = day[2];
    emit dayChanged();
}

int Desk::lastDay() const { return CareerChange::lastDay; }

bool Desk::leavesTonight(int riderCode) const {
    return isSeasonOver() && std::ranges::find(nextSeasonSquadList, riderCode, &RiderItem::RiderCode) ==
                                 nextSeasonSquadList.end();
}

void Desk::CheckSquadLockedOperations() {
    squadList = sqLite->GetRiderData(db(), UserData.TeamCode, false);
    subSquadList = sqLite->GetSubSquadData(db(), UserData.TeamCode, false);
    nextSeasonSquadList = sqLite->GetNextSeasonRiderData(db(), UserData.TeamCode);
    squadFull = squadList.size() >= squadLimit;
    subSquadFull = subSquadList.size() >= squadLimit;
    nextSquadFull = nextSeasonSquadList.size() >= squadLimit;
    emit squadsChanged();
}

QString Desk::raceTodaySql(int day, int category) {
    return QString(
               "SELECT Races.RaceCode, Stages - (EndDate - %1) FROM Races INNER JOIN RaceRegister"
               " ON Races.RaceCode = RaceRegister.RaceCode WHERE StartDate <= %1 AND EndDate >= %1"
               " AND Races.Category = %2 LIMIT 1")
        .arg(day)
        .arg(category);
}

std::array<int, 2> Desk::raceToday(int category) const {
    return sqLite->EjecutarSQL(db(), raceTodaySql(day[0], category));
}

void Desk::registerOtherTeams(int race) {
    const auto choose = [&](Connection& connection) {
        ::registerOtherTeams(connection, race, season(), UserData.TeamCode);
    };
    succeeded(failureOf([&] { inTransaction(db(), choose); }), "The other teams can't come: ");
}

void Desk::SimulateStage(int simulationType, int race, int stage) {
    if (stage == 1) registerOtherTeams(race);
    megaSIM->simulationType = simulationType;
    megaSIM->raceToSim = race;
    megaSIM->stageToSim = stage;
    megaSIM->code = UserData.gameID;
    megaSIM->myTeam = UserData.TeamCode;
    isTimeTrial(race, stage) ? megaSIM->PrepareTimeTrial() : megaSIM->PrepareSimulation();
}

bool Desk::isTimeTrial(int race, int stage) const {
    return StageType::of(sqLite->GetRace(db(), race).StageProfiles, stage) == StageType::timeTrial;
}

void Desk::resumeStage(int race, int stage) {
    const bool isAgainstClock = isTimeTrial(race, stage);
    bool waits = false;
    if (engine().hasScene(isAgainstClock ? timeTrialScene : roadRaceScene)) {
        attempt([&] {
            Connection connection(db());
            waits = returnsToStart(connection, race, stage);
        });
    }
    if (!waits) return SimulateStage(MegaSimulator::recovery, race, stage);
    cancel(&Desk::SceneLoaded);  // the cover stays
    rideStage(engine(), race, stage, isAgainstClock);
}

QString Desk::nextStep() const {
    const auto [today, stored, season] = sqLite->GetDay(UserData.gameID);
    Connection connection(db());
    for (int phase = stored; phase < DayPhase::racesOver; phase += 2) {
        const auto [race, stage] = raceToday(DayPhase::categoryOf(phase));
        if (race != 0 && !isStageStored(connection, season, race, stage)) return "txtNextRace";
    }
    return today == lastDay() ? "txtContinue" : "txtNextDay";
}

void Desk::CloseAllPre() { ChangeWindow(0); }

void Desk::frame() { storage_.emplace(); }

void Desk::tellFailure() {
    constexpr double readingTime = 4;  // s
    failureText_ = storage_->text("txtFailed");
    emit failed();
    failureNotice_.open();
    cancel(&Desk::closeFailureNotice);
    after(storage_->hasFailed() ? 2 * readingTime : readingTime, &Desk::closeFailureNotice);
}

void Desk::OpenDataTween() { dataTween_.open(); }

// Windows

int Desk::pageOf(int window) const {
    const auto shows = [&](const ManagerPageEntry& page) { return page.windows.contains(window); };
    const auto found = std::find_if(pages_.begin(), pages_.end(), shows);
    return found == pages_.end() ? -1 : static_cast<int>(found - pages_.begin());
}

void Desk::ChangeWindow(int to) {
    from = currentWindow;
    currentWindow = to;
    const int page = pageOf(to);
    bool hasComeBack = false;
    if (page >= 0 && !pages_[page].file.isEmpty()) {
        if (page != currentPage_) {
            const auto visit = visitTo(page);
            hasComeBack = visit != trail_.cend();
            isPageNew_ = !hasComeBack;
            isPageNew_ ? trail_.append(pageWindow_) : trail_.resize(visit - trail_.cbegin());
        }
        currentPage_ = page;
        pageWindow_ = to;
    }
    emit windowChanged();
    if (hasComeBack) static_cast<ManagerScreen*>(pages_[page].screen)->showAgain();
}

QList<int>::const_iterator Desk::visitTo(int page) const {
    return std::ranges::find(trail_, page, [&](int window) { return pageOf(window); });
}

int Desk::wayBack(int window) const {
    const int page = pageOf(window);
    const int behind = windowBehind(window);
    const auto visit = visitTo(page);
    return pageOf(behind) == page || visit == trail_.cbegin() ? behind : *(visit - 1);
}

void Desk::Back() {
    const int page = pageOf(currentWindow);
    if (page >= 0) static_cast<ManagerScreen*>(pages_[page].screen)->Close(currentWindow);
}

int Desk::windowBehind(int window) const {
    const auto all = windows();
    const auto found =
        std::find_if(all.begin(), all.end(), [&](const Window& each) { return each.id == window; });
    if (found == all.end()) throw Failure("There is no window " + QString::number(window));
    return found->back;
}

const QList<int>& Desk::windowsOf(const ManagerScreen& screen) const {
    const auto isItsPage = [&](const ManagerPageEntry& page) { return page.screen == &screen; };
    const auto found = std::find_if(pages_.begin(), pages_.end(), isItsPage);
    if (found == pages_.end()) throw Failure("The scene doesn't list this screen");
    return found->windows;
}

bool Desk::shows(const ManagerScreen& screen) const { return screenInPlay() == &screen; }

QObject* Desk::screenWith(const QString& operation) const {
    if (QObject* found = findScreenWith(operation)) return found;
    throw Failure("No screen has the operation " + operation);
}

QObject* Desk::findScreenWith(const QString& operation) const {
    for (Component* screen : screens_) {
        const QMetaObject& meta = *screen->metaObject();
        for (int i = Component::staticMetaObject.methodCount(); i < meta.methodCount(); ++i) {
            if (meta.method(i).name() == operation.toLatin1()) return screen;
        }
    }
    return nullptr;
}

// Locks

void Desk::SafeLockButtons() {
    stepsLocked_ = true;
    cancel(&Desk::ReleaseButtons);
    after(1.5, &Desk::ReleaseButtons);
    emit lockChanged();
}

void Desk::ReleaseButtons() {
    stepsLocked_ = false;
    emit lockChanged();
}

void Desk::SafeSimButton() {
    megaSIM->lock(true);
    cancel(&Desk::ReleaseSimButton);
    after(1, &Desk::ReleaseSimButton);
}

void Desk::ReleaseSimButton() { megaSIM->lock(false); }

// Money

void Desk::LoadFinancesHome(bool again) {
    if (again) {
        Connection connection(db());
        const int moneyBefore = balance();
        forgetPaidDebt(connection);
        financesList = sqLite->GetFinancesData(db());
        shopTakings_ = latestTakings(connection);
        const bool isPaid = balance() != moneyBefore || account(Account::tokens).Temporada != currentTokens;
        if (isPaid) SuperLock();  // a shaking hand may hit what lies beside
    }
    currentTokens = account(Account::tokens).Temporada;
    hasFreeKitPlace = sqLite->SponsorCount(db()) < sponsorRoom;
    netToday_ = std::accumulate(dailyAccounts.begin(), dailyAccounts.end(), 0,
                                [&](int sum, Account which) { return sum + account(which).Dia; });
    emit financesChanged();
}

void Desk::ActualizarBarraSuperior() {
    attempt([this] {  // on a full device the figures stay as they are
        inTransaction(db(), [this](Connection& connection) { foreseeNight(connection, dayOfSeason()); });
    });
    LoadFinancesHome(true);
}

FinanzasItem Desk::account(Account which) const { return financesList.value(static_cast<int>(which) - 1); }

int Desk::balance() const { return account(Account::balance).Temporada; }

int Desk::daysOfMoney() const {
    const int net = netToday_ + shopTakings_;
    const int days = net < 0 && balance() >= 0 ? balance() / -net : carefreeDays;
    return days < carefreeDays ? days : -1;
}

bool Desk::leadsIntoDebt(int cost) const { return cost > std::max(0, balance()); }

qint64 Desk::unpaidAfter(const Price& price) const {
    return unpaidDebt(qint64(balance()) - price.money, currentTokens - price.tokens);
}

QString Desk::missingFor(int cost) const {
    const qint64 missing = cost > 0 ? unpaidAfter({.money = cost}) : 0;
    return missing > 0 ? salaries.ParseMoney(static_cast<int>(missing)) : QString();
}

bool Desk::isRefused(const Price& price) {
    const qint64 missing = unpaidAfter(price);
    if (price.isNeeded || missing <= unpaidAfter({})) return false;
    debtQuestion_.refuse(price.money, static_cast<int>(missing));
    return true;
}

void Desk::agree(const Price& price, std::function<void()> next) {
    if ((price.tokens > 0 && !hasTokens(price.tokens)) || isRefused(price)) return;
    const bool isAsked = leadsIntoDebt(price.money) && !price.isTold && !price.isNeeded;
    isAsked ? debtQuestion_.ask(price.money, std::move(next)) : next();
}

bool Desk::spend(const Price& price, const Deal& deal, const std::function<void()>& next,
                 const DealPlace& place) {
    const auto isMade = std::make_shared<bool>(false);
    agree(price, [=, this] {
        *isMade = pay(price, deal, place);
        if (*isMade && next) next();
    });
    return *isMade;
}

Desk::DealPlace Desk::withCareerList() const {
    return [this](const Deal& deal) { sqLite->changeCareer(db(), UserData.gameID, deal); };
}

bool Desk::pay(const Price& price, const Deal& deal, const DealPlace& place) {
    const Deal paidDeal = [&](Connection& connection) {
        takePrice(connection, price);
        if (deal) deal(connection);
    };
    const auto make = [&] { place ? place(paidDeal) : inTransaction(db(), paidDeal); };
    if (!succeeded(failureOf(make), "Deal: ")) {
        attempt([this] { LoadFinancesHome(true); });  // what was shown may be older than the books
        tellFailure();
        return false;
    }
    ActualizarBarraSuperior();
    return true;
}

QString Desk::money() const { return salaries.ParseMoney(balance()); }
QString Desk::moneyToday() const { return salaries.ParseMoney(netToday_); }

void Desk::showClub() {
    UserData.TeamName = clubItem.Name;
    UserData.TeamAbb = clubItem.Abb;
    if (auto* user = engine().find<TempUserData>(TempUserData::objectName)) {
        user->teamName = clubItem.Name;  // the scene reads it again on the next day
        user->teamAbb = clubItem.Abb;
    }
    avatar->Reload(UserData.TeamCode);
    emit clubChanged();
    emit squadsChanged();  // they wear the club's kit
}

// Faces

QString Desk::portrait(const RiderItem& rider) const { return avatar->TakeGeneralShot(rider); }

QString Desk::portrait(StaffKind kind, int code, int age, int country) const {
    return avatar->TakeGeneralShot(kind, code, age, country, UserData.TeamCode);
}

QStringList Desk::GenerateTeamAvatar() const { return avatar->Data(squadList) + avatar->Data(subSquadList); }

QString Desk::portraitOf(int riderCode) const {
    for (const RiderItem& rider : squadList) {
        if (rider.RiderCode == riderCode) return portrait(rider);
    }
    return {};
}

// Coming and going

void Desk::SceneLoaded() {
    if (loadingCanvas) loadingCanvas->panel()->close();
}

void Desk::ReloadManager() {
    if (loadingCanvas) loadingCanvas->panel()->open();
    cancel(&Desk::SceneLoaded);
    after(0.6, &Desk::DelayReloadManager);
}

void Desk::DelayReloadManager() { engine().loadScene(managementScene); }

void Desk::SwitchGame() {
    if (loadingCanvas) {
        loadingCanvas->tell({});
        loadingCanvas->panel()->open();
    }
    if (auto* user = engine().find<TempUserData>(TempUserData::objectName)) user->destroy();
    after(0.5, &Desk::ReloadGameSelection);
}

void Desk::ReloadGameSelection() { engine().loadScene(careersScene); }

void Desk::QuitGame() { QCoreApplication::quit(); }

#include "moc_desk.cpp"
