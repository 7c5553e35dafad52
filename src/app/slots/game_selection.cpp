#include "game_selection.h"

#include "ajustes.h"
#include "custom_team.h"
#include "database_copy.h"
#include "engine.h"
#include "hand_over.h"
#include "loading_canvas.h"
#include "share.h"
#include "sqlite_control.h"

#include <atomic>
#include <future>

namespace {

constexpr double coverTime = 0.5;  // s until the cover has closed

enum Window { slotsWindow, newGameWindow, baseWindow, teamWindow, managerWindow, settingsWindow = 8 };

/// Where `Back` leads from each window.
constexpr std::array previousWindow = {0, 0, 1, 2, 3, 2, 5, 6, 0};

constexpr int managementScene = 2;
constexpr int editorScene = 5;

}  // namespace

void GameSelection::wake() {
    loadingCanvas = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    if (!loadingCanvas) loadingCanvas = engine().create<LoadingCanvas>();
    settings = engine().create<::Ajustes>();
    invitation = engine().create<Share>();
    sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    if (auto* old = engine().find<TempUserData>(TempUserData::objectName)) old->destroy();
    user = engine().create<TempUserData>();
    if (!sqLite) return;
    customTeam = engine().create<CustomTeam>([this](CustomTeam& made) { made.career = this; });
    readCatalogue();
    for (const GameDataItem& slot : gameData) roundLevels(slot);
}

void GameSelection::start() {
    loadingCanvas->tell({});
    loadingCanvas->panel()->close();
}

void GameSelection::readCatalogue() {
    gameData = sqLite->GetUserBasicData();
    dbData = sqLite->GetDBBasicData();
    games_.set(slotRows(gameData));
    bases_.set(baseRows(dbData));
}

bool GameSelection::hasCareers() const {
    return std::any_of(gameData.begin(), gameData.end(), [](const GameDataItem& slot) { return slot.Used; });
}

/// A season's change leaves levels with decimals.
void GameSelection::roundLevels(const GameDataItem& slot) {
    if (!slot.Used || slot.Season <= 1 || !isDatabaseThere(pathOf(slot.Code))) return;
    succeeded(store("URI=file:" + pathOf(slot.Code), "Update Team set Level = round(Level);"));
}

QString GameSelection::pathOf(int slot) const {
    return engine().saveFolder() + QString("/Slot%1.DB").arg(slot);
}

// Windows

void GameSelection::openWindow(int window) {
    currentWindow = window;
    emit windowChanged();
}

void GameSelection::Back() { openWindow(previousWindow.at(currentWindow)); }

void GameSelection::Ajustes() { openWindow(settingsWindow); }

void GameSelection::OpenLockInfoPanel() { lockInfoPanel.open(); }

void GameSelection::CloseLockInfoPanel() { lockInfoPanel.close(); }

void GameSelection::EditDatabase() { engine().loadScene(editorScene); }

/// Says why the player is still here.
void GameSelection::stayHere(const QString& text, const QString& reason) {
    Log::error(reason);
    isLeaving_ = false;
    loadingCanvas->tell({});
    loadingCanvas->panel()->close();
    failureText_ = text;
    emit failed();
    failurePanel_.open();
}

// Careers that exist

void GameSelection::StartMyGameDelay(int slot) {
    if (isLeaving_) return;
    isLeaving_ = true;
    GameSlot = slot;
    loadingCanvas->panel()->open();
    after(coverTime, &GameSelection::DelayStart);
}

void GameSelection::DelayStart() {
    const auto failure = failureOf([&] {
        for (const GameDataItem& slot : gameData) {
            if (slot.Code == GameSlot && slot.Used) return play(slot.TeamName);
        }
        throw Failure(QString("There is no career in slot %1").arg(GameSlot));
    });
    if (failure) stayHere("txtCareerNotOpened", *failure);
}

/// Puts the slot's database into play and tells the next scene who plays.
void GameSelection::play(const QString& teamName) {
    if (!isDatabaseThere(pathOf(GameSlot))) throw Failure("There is no file " + pathOf(GameSlot));
    const QString db = "URI=file:" + pathOf(GameSlot);
    if (!sqLite->CreateTableHitos(db)) throw Failure(db + " can't be brought up to date");
    const QList<TeamDataItem> teams = sqLite->GetTeamData(db);
    if (teams.isEmpty()) throw Failure("There is no team in " + db);

    // By name, since older saves don't mark the player's team. Where they do, the mark decides: a team that
    // the player founded may be called like another one, and a repaired save may have lost the name.
    Connection connection(db);
    const int own = playerTeam(connection);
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
    emit doomed();
    popUpDelete.open();
}

void GameSelection::CloseDeleteConfirmation() { popUpDelete.close(); }

void GameSelection::ConfirmarBorrarPartida() {
    popUpDelete.close();
    if (isLeaving_) return;
    if (sqLite->BorrarPartida(Codigo)) {
        engine().loadScene(engine().scene());
    } else {
        stayHere("txtCareerNotDeleted", QString("Slot %1 can't be deleted").arg(Codigo));
    }
}

// New careers

void GameSelection::NewGame(int slot) {
    GameSlot = slot;
    openWindow(newGameWindow);
}

void GameSelection::SelectBD(int game) {
    gameType = game;
    openWindow(baseWindow);
}

void GameSelection::DBSelected(int selectedDB) {
    static const std::map<int, QString> files = {{1, "/DefaultF.DB"}, {3, "/Custom3.DB"}, {4, "/Custom4.DB"}};
    const auto file = files.find(selectedDB);
    const QString path = engine().saveFolder() + (file == files.end() ? "/Default.DB" : file->second);
    const auto failure = failureOf([&] {
        if (!isDatabaseThere(path)) throw Failure("There is no file " + path);
        sqLite->paths[0] = "URI=file:" + path;
        OriginalDB = selectedDB;
        if (gameType == 1) teams_.read();
    });
    if (failure) return stayHere("txtBaseNotOpened", *failure);
    if (gameType == 1) {
        openWindow(teamWindow);
    } else {
        customTeam->NewCustomTeam();
    }
}

void GameSelection::ManagerName() {
    if (teams_.chosen >= 0) openWindow(managerWindow);
}

void GameSelection::StartSelectedGame() {
    const bool isNameRight = managerName_.check();
    if (!managerSurname_.check() || !isNameRight) return;
    makeCareer({[this] { AsgnarRolesYFormas(sqLite->paths[0]); }, [this] { DuplicateDB(newTeamData); },
                [this, team = user->TeamID] {
                    SeleccionarEquipo(*sqLite, team);
                    if (!sqLite->PagoDiaCiclistas(sqLite->paths[0])) throw Failure("No wages can be booked");
                }});
}

void GameSelection::makeCareer(CareerSteps steps) {
    if (isLeaving_) return;
    if (sqLite->GetUserID(GameSlot)) throw Failure(QString("Slot %1 is taken").arg(GameSlot));
    isLeaving_ = true;
    // What an interrupted career left must not get into the new one.
    steps.insert(steps.begin(), [path = pathOf(GameSlot)] { deleteDatabase(path); });
    steps.push_back([this] { storeManager(); });
    loadingCanvas->panel()->open();
    run(makeAndPlay(std::move(steps)));
}

Task GameSelection::makeAndPlay(CareerSteps steps) {
    const QString base = sqLite->paths[0];
    const double begin = engine().time();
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
        return making.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    auto failure = making.get();
    if (!failure) {
        co_await seconds(std::max(0.0, begin + coverTime - engine().time()));
        failure = failureOf([&] { play(newTeamData.teamName); });
    }
    if (failure) {
        sqLite->paths[0] = base;
        sqLite->BorrarPartida(GameSlot);
        stayHere("txtCareerNotMade", *failure);
    }
}

/// The last step: only now the slot holds a career.
void GameSelection::storeManager() {
    const QString& name = newTeamData.managerName;
    const QString& surname = newTeamData.managerSurname;
    inTransaction(sqLite->paths[0], [&](Connection& connection) {
        connection.run("UPDATE UserData SET Name = ?, Surname = ?", name, surname);
    });
    inTransaction(sqLite->mainDBPath, [&](Connection& catalogue) {
        catalogue.run("UPDATE GameData SET Used = 1, ManagerName = ?, ManagerSurname = ? WHERE Code = ?",
                      name, surname, GameSlot);
    });
}

#include "moc_game_selection.cpp"
