/*
 * Runs the screen on which a career is continued, deleted or founded. wake gathers the helpers and
 * reads the catalogue into the lists, and openWindow leads from window to window. Existing careers
 * go from StartMyGameDelay through openCareer to play; new ones collect slot, kind, front end and
 * base, are built step by step in makeAndPlay and then take the same way through openCareer.
 * `isLeaving_` locks the windows during this work, and stayHere releases it when something fails.
 */
#include "game_selection.h"

#include "ajustes.h"
#include "club_costs.h"
#include "custom_team.h"
#include "engine.h"
#include "hand_over.h"
#include "interface_language.h"
#include "loading_canvas.h"
#include "open_database.h"
#include "preferences.h"
#include "schema.h"
#include "share.h"
#include "side_work.h"
#include "sqlite_control.h"
#include "storage_watch.h"

#include <atomic>

namespace {

constexpr double coverTime = 0.5;          // s until the cover has closed
constexpr auto lastCareer = "LastCareer";  // the slot that was played last

/// Where `Back` leads from each window.
constexpr std::array previousWindow = {GameSelection::SlotsWindow,    GameSelection::SlotsWindow,
                                       GameSelection::FrontEndWindow, GameSelection::BaseWindow,
                                       GameSelection::TeamWindow,     GameSelection::BaseWindow,
                                       GameSelection::NewTeamWindow,  GameSelection::NewKitWindow,
                                       GameSelection::SlotsWindow,    GameSelection::NewGameWindow};

bool isNewer(Connection& career) { return isFromNewerGame(career, gameSchema); }

}  // namespace

void GameSelection::wake() {
    // No world is chosen yet, so the wording of a women's world from before must not linger.
    InterfaceLanguage::shared().speakOf(false);
    loadingCanvas = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    if (!loadingCanvas) loadingCanvas = engine().create<LoadingCanvas>();
    settings = engine().create<::Ajustes>();
    invitation = engine().create<Share>();
    sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    if (auto* old = engine().find<TempUserData>(TempUserData::objectName)) old->destroy();
    user = engine().create<TempUserData>();
    // Without the database control there is no catalogue to read, and the lists are not filled.
    if (!sqLite) return;
    customTeam = engine().create<CustomTeam>([this](CustomTeam& made) { made.career = this; });
    readCatalogue();
    repair_ = std::exchange(sqLite->repair, {});  // told once
    if (repair_.isNeeded()) repairPanel_.open();
    // A repair that failed is told before an empty list, since stayHere holds only one text at a
    // time.
    if (!repair_.trouble.isEmpty()) {
        stayHere(repair_.trouble, "The list of careers could not be put right", true);
    } else if (gameData.isEmpty()) {
        stayHere("txtCareersNotRead", "There is no list of careers", true);
    }
}

void GameSelection::start() {
    // A canvas that wake found, rather than made, may still cover the screen with its last word.
    loadingCanvas->tell({});
    loadingCanvas->panel()->close();
}

void GameSelection::readCatalogue() {
    gameData = sqLite->GetUserBasicData();
    dbData = sqLite->GetDBBasicData();
    QList<SlotRow> rows = slotRows(gameData, engine().preferences().integer(lastCareer));
    for (SlotRow& row : rows) {
        // Both questions open the career's file, so free slots are left out first.
        row.isHub = row.isUsed && isLedFromHub(row.code);
        row.isNewer = row.isUsed && isSo(row.code, isNewer);
    }
    games_.set(rows);
    bases_.set(baseRows(dbData, sqLite->saveFolder, engine().preferences().integer(unsavedWorld)));
}

/// A glance into a career, without the checks of a file that is played; no if it can't be read.
bool GameSelection::isSo(int slot, bool (*question)(Connection& career)) const {
    bool answer = false;
    attempt([&] {
        Connection career(OpenDatabase::openForeign(sqLite->slotPath(slot)));
        answer = question(career);
    });
    return answer;
}

bool GameSelection::isLedFromHub(int slot) const {
    return isSo(slot, [](Connection& career) { return ::frontEnd(career) == FrontEnd::hub; });
}

bool GameSelection::hasCareers() const {
    return std::any_of(gameData.begin(), gameData.end(), [](const GameDataItem& slot) { return slot.Used; });
}

// Windows

void GameSelection::openWindow(int window) {
    if (isLeaving_) return;
    currentWindow = window;
    // Relies on the order of the windows: from TeamWindow up to, but without, SettingsWindow a
    // world is chosen and its wording stays. Any other window drops it.
    const bool hasWorld = window >= TeamWindow && window < SettingsWindow;
    if (!hasWorld) InterfaceLanguage::shared().speakOf(false);
    emit windowChanged();
}

// The table is indexed by the window's number, so it must have an entry for each window, in their
// order. at() throws for a number beyond it.
void GameSelection::Back() { openWindow(previousWindow.at(currentWindow)); }

void GameSelection::Ajustes() { openWindow(SettingsWindow); }

void GameSelection::OpenLockInfoPanel() { lockInfoPanel.open(); }

void GameSelection::CloseLockInfoPanel() { lockInfoPanel.close(); }

void GameSelection::EditDatabase() {
    if (!isLeaving_) engine().loadScene(editorScene);
}

/// Says why the player is still here.
void GameSelection::stayHere(const QString& text, const QString& reason, bool isListWrong) {
    Log::error(reason);
    isLeaving_ = false;
    loadingCanvas->tell({});
    loadingCanvas->panel()->close();
    failureText_ = text;
    isListWrong_ = isListWrong;
    emit failed();
    failurePanel_.open();
}

// Careers that exist

void GameSelection::StartMyGameDelay(int slot) {
    if (isLeaving_) return;
    // From here a second click does nothing, and openWindow stays still until stayHere unlocks it
    // or the next scene comes.
    isLeaving_ = true;
    GameSlot = slot;
    loadingCanvas->panel()->open();
    after(coverTime, &GameSelection::DelayStart);
}

void GameSelection::DelayStart() { run(openCareer()); }

/// Another program may hold the file for a while, so the game waits for it beside the screen.
Task GameSelection::openCareer() {
    constexpr double shortWait = 1;  // s that need no word
    const double begin = engine().time();
    QString db;
    // The work writes into `db` in this coroutine's frame, so the frame must outlive it. The wait
    // below sees to that.
    auto opening =
        std::async(std::launch::async, [&] { return troubleOf([&] { db = sqLite->careerIn(GameSlot); }); });
    co_await outside([&] {
        if (engine().time() - begin > shortWait) loadingCanvas->tell("txtLoading");
        return hasEnded(opening);
    });
    auto trouble = opening.get();
    // play stays out of the other thread, since it changes shared fields and loads a scene. It
    // runs only if the file could be opened.
    if (!trouble) trouble = troubleOf([&] { play(db); });
    if (!trouble) co_return;
    // This has to come before openWindow, which does nothing while `isLeaving_` is set.
    stayHere(trouble->text, trouble->reason);
    openWindow(SlotsWindow);
}

/// What keeps the slot's career from being opened, if something does.
std::optional<GameSelection::Trouble> GameSelection::troubleOf(const std::function<void()>& work) const {
    // The watch begins before the work, so that it covers it. Trouble with the storage is named
    // first, then a career of a newer game, then the general text.
    const StorageWatch storage;
    const auto failure = failureOf(work);
    if (!failure) return {};
    if (storage.hasFailed()) return Trouble{storage.text({}), *failure};
    return Trouble{isSo(GameSlot, isNewer) ? "txtCareerNewer" : "txtCareerNotOpened", *failure};
}

/// Puts the slot's database into play and tells the next scene who plays.
void GameSelection::play(const QString& db) {
    Connection connection(db);
    mendValues(connection, gameSchema);
    if (!sqLite->CreateTableHitos(db)) throw Failure(db + " can't be brought up to date");
    const QList<TeamDataItem> teams = sqLite->GetTeamData(db);
    if (teams.isEmpty()) throw Failure("There is no team in " + db);

    // By name, since older saves don't mark the player's team. Where they do, the mark decides: a team that
    // the player founded may be called like another one, and a repaired save may have lost the name.
    const auto row = std::ranges::find(gameData, GameSlot, &GameDataItem::Code);
    const QString teamName = row != gameData.end() ? row->TeamName : QString();
    const int own = playerTeam(connection);
    // Three choices, each overruling the one before: the last team, the first with the catalogue's
    // name, the marked one. With teams A, B and C, the name B and the mark on A, A is played;
    // without a mark B, and without either C.
    const TeamDataItem* played = &teams.last();
    for (const TeamDataItem& team : teams) {
        if (team.Name != teamName) continue;
        played = &team;
        break;
    }
    for (const TeamDataItem& team : teams) {
        if (team.Code == own) played = &team;
    }

    const auto [name, surname] = sqLite->GetManagerNS(GameSlot);
    // The checks that throw above lie before this point, so a career they reject leaves the path,
    // the user data and the last slot as they were.
    sqLite->paths[0] = db;
    sqLite->UserTeamCode = newTeamData.teamCode = played->Code;
    newTeamData.teamName = played->Name;
    newTeamData.abb = played->Abb;
    user->gameID = GameSlot;
    user->TeamID = played->Code;
    user->teamName = played->Name;
    user->teamAbb = played->Abb;
    user->managerName = name;
    user->managerSurname = surname;
    sqLite->UpdateLastSave(GameSlot);
    engine().preferences().set(lastCareer, GameSlot);
    loadingCanvas->tell({});
    engine().loadScene(managementScene);
}

QString GameSelection::doomedTeam() const {
    for (const GameDataItem& slot : gameData) {
        if (slot.Code == Codigo) return slot.TeamName;
    }
    return {};
}

void GameSelection::OpenDeleteConfirmation(int slot) {
    Codigo = slot;
    // `Codigo` is set before the signal, so whoever reads doomedTeam in answer to it gets the new
    // slot's team.
    emit doomed();
    popUpDelete.open();
}

void GameSelection::CloseDeleteConfirmation() { popUpDelete.close(); }

void GameSelection::ConfirmarBorrarPartida() {
    popUpDelete.close();
    if (isLeaving_) return;
    if (sqLite->BorrarPartida(Codigo)) {
        // What headquarters noted about the career's nights, with names in it
        for (const char* note : {"ErrorLog", "LastAct", "LastActSeason"}) {
            // For slot 3 this removes "ErrorLog3", "LastAct3" and "LastActSeason3", which a new
            // career in the slot would otherwise inherit.
            engine().preferences().remove(note + QString::number(Codigo));
        }
        // Loading the same scene again makes wake read the catalogue without the deleted career.
        engine().loadScene(engine().scene());
    } else {
        stayHere("txtCareerNotDeleted", QString("Slot %1 can't be deleted").arg(Codigo));
    }
}

void GameSelection::TryAgain() { engine().loadScene(titleScene); }

// New careers

void GameSelection::NewGame(int slot) {
    if (isLeaving_) return;
    GameSlot = slot;
    openWindow(NewGameWindow);
}

void GameSelection::SelectBD(int game) {
    gameType = game;
    openWindow(FrontEndWindow);
}

void GameSelection::LeadFrom(int chosen) {
    frontEnd = frontEndOf(chosen);
    openWindow(BaseWindow);
}

void GameSelection::DBSelected(int selectedDB) {
    OriginalDB = selectedDB;
    // Unsaved work stops the way here until the player has decided. `OriginalDB` is already set,
    // so enterBase needs nothing more.
    if (!chosenBase().hasUnsaved) return enterBase();
    emit doomed();
    unsavedPanel_.open();
}

BaseRow GameSelection::chosenBase() const {
    const auto found = std::ranges::find(bases_.list(), OriginalDB, &BaseRow::code);
    return found == bases_.list().end() ? BaseRow() : *found;
}

void GameSelection::enterBase() {
    unsavedPanel_.close();
    bool isOfWomen = false;
    const StorageWatch storage;
    const auto failure = failureOf([&] {
        // This comes first, since the connection below takes its path from `paths[0]`.
        sqLite->openBase(OriginalDB);
        Connection base(sqLite->paths[0]);
        isOfWomen = isWomens(base);
        if (gameType == ExistingTeam) teams_.read();
    });
    if (failure) return stayHere(storage.text("txtBaseNotOpened"), *failure);
    // The wording changes only once the base is open, and before TeamWindow, which keeps it.
    InterfaceLanguage::shared().speakOf(isOfWomen);
    if (gameType == ExistingTeam) {
        openWindow(TeamWindow);
    } else {
        customTeam->NewCustomTeam();
    }
}

void GameSelection::ManagerName() {
    if (teams_.chosen >= 0) openWindow(ManagerWindow);
}

void GameSelection::StartSelectedGame() {
    // Both names are checked in any case. Joined in one condition, a wrong first name would keep
    // the surname from being checked.
    const bool isNameRight = managerName_.check();
    if (!managerSurname_.check() || !isNameRight) return;
    // The steps run later, on another thread, and read `paths[0]` only then, so a step that
    // changes it also directs those after it. The team's code, however, is copied now.
    CareerSteps steps = {[this] { AsgnarRolesYFormas(sqLite->paths[0]); },
                         [this] { DuplicateDB(newTeamData); },
                         [this, team = user->TeamID] {
                             SeleccionarEquipo(*sqLite, team);
                             inTransaction(sqLite->paths[0], UpdateSquadSalary);
                         }};
    if (hasOwnWorld()) {
        steps.erase(steps.begin());  // the world stays as it is
        // For an own world the roles step moves from the front to the end and is done for nobody,
        // so the count stays at three.
        steps.push_back([this] { AsgnarRolesYFormas(sqLite->paths[0], RolesOf::nobody); });
    }
    makeCareer(std::move(steps));
}

void GameSelection::makeCareer(CareerSteps steps) {
    if (isLeaving_) return;
    // Checked before `isLeaving_` is set; otherwise the throw would leave the windows locked.
    if (sqLite->GetUserID(GameSlot)) throw Failure(QString("Slot %1 is taken").arg(GameSlot));
    isLeaving_ = true;
    // Clearing the slot goes first and completing the career last, so a career is completed only
    // if every step before it has succeeded.
    steps.insert(steps.begin(), [this] { sqLite->clearFreeSlot(GameSlot); });
    steps.push_back([this, frontEnd = frontEnd] {
        sqLite->completeCareer(GameSlot, newTeamData.managerName, newTeamData.managerSurname, frontEnd);
    });
    loadingCanvas->panel()->open();
    run(makeAndPlay(std::move(steps)));
}

Task GameSelection::makeAndPlay(CareerSteps steps) {
    const QString base = sqLite->paths[0];
    const double begin = engine().time();
    // Atomic, since the other thread counts while the screen reads. After two of five steps the
    // cover shows 0.4.
    std::atomic<int> done = 0;
    auto making = std::async(std::launch::async, [&] {
        return failureOf([&] {
            for (const auto& step : steps) {
                step();
                ++done;
            }
        });
    });
    co_await outside([&] {
        loadingCanvas->tell("txtMakingCareer", static_cast<double>(done) / static_cast<double>(steps.size()));
        return hasEnded(making);
    });
    if (const auto failure = making.get()) {
        // The steps may have changed the path, so the base is put back for another try. Clearing
        // the slot may fail too, but the player is told the first failure.
        sqLite->paths[0] = base;
        attempt([this] { sqLite->clearFreeSlot(GameSlot); });
        stayHere("txtCareerNotMade", *failure);
        co_return;
    }
    // The cover needs its 0.5 s to close: if the making took 0.2 s, this waits the other 0.3 s.
    co_await seconds(std::max(0.0, begin + coverTime - engine().time()));
    // play looks up the team's name in `gameData`, which doesn't know the new career until it is
    // read again.
    readCatalogue();
    // StartMyGameDelay would return at once here, since `isLeaving_` is already set. The cover is
    // closed as well, so its delay isn't needed.
    DelayStart();
}

#include "moc_game_selection.cpp"
