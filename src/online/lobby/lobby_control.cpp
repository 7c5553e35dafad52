/*
 * Runs the lobby: it keeps the player's record, asks the league for its state at intervals and
 * passes the news to the screens. If the league is online and accepts this version, GetServerData
 * goes on to refresh, which updates the kit, the user, the races and what is owed, in that order.
 * A user's record enters through take, which shares it with adds and clan. buildLobbyScene must
 * have set the pointers to the screens before start uses them.
 */
#include "lobby_control.h"

#include "clan_finder.h"
#include "device.h"
#include "engine.h"
#include "hand_over.h"
#include "interface_language.h"
#include "loading_canvas.h"
#include "lobby_clan.h"
#include "lobby_kit.h"
#include "lobby_players.h"
#include "lobby_races.h"
#include "lobby_riders.h"
#include "online_adds.h"
#include "online_scenes.h"
#include "preferences.h"
#include "rewarded_video.h"
#include "sqlite_control.h"

#include <QCoreApplication>

namespace {

constexpr double refreshTime = 20;  // s

/// "1.5.2" as 1.5: the league compares versions as decimal numbers.
double decimal(QString version) { return version.replace(',', '.').section('.', 0, 1).toDouble(); }

}  // namespace

void LobbyControl::wake() {
    mainPath = engine().preferences().text("Path");
    loadingCanvas = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    link = engine().find<OnlineLink>(OnlineLink::objectName);
    debugMode = engine().preferences().integer("DebugMode") != 0;
    if (link) userData.UserCode = link->userCode;
}

void LobbyControl::start() {
    // The lobby can't work without the user's link or the database, so it goes back to the
    // management scene before anything is started.
    if (!link || !sqLite) return engine().loadScene(managementScene);
    after(0.6, &LobbyControl::uncover);
    adds->onlinePath = mainPath;
    adds->UserCode = link->userCode;
    adds->signIn = [this] { return LoadUserData(); };
    connect(adds, &OnlineAdds::told, this, &LobbyControl::takeBalance);
    // Comes before the lines that read kit->sex.
    kit->CargarDatosEquipo();
    InterfaceLanguage::shared().speakOf(kit->sex);  // he may come from a race of the other world
    userData.DBSex = kit->sex;                      // the league knows it once it has the kit
    riders->GetLocalTeamData();
    every(0, refreshTime, &LobbyControl::RefreshServerData);
}

// What the service says

Task LobbyControl::GetServerData() {
    LeagueAnswer answer;
    co_await askLeague(engine().web(), LeagueQuery("GetServerData").add("Server", 1).at(mainPath), &answer);
    const auto state = answer.record<LeagueState>();
    // Silent means that no state could be read from the answer. isOffline_ and isTooOld_ then keep
    // what the last readable state said.
    isSilent_ = !state;
    if (state) {
        serverStatus = *state;
        isOffline_ = serverStatus.Status != 1;
        // Only the first two parts of a version count: with a MinVer of "1,6", version "1.5.2" is
        // too old, as 1.6 is more than 1.5. A league that is offline isn't compared at all.
        isTooOld_ =
            !isOffline_ && decimal(serverStatus.MinVer) > decimal(QCoreApplication::applicationVersion());
    }
    emit changed();
    if (isSilent_) co_return;
    if (isOffline_) {
        Log::write("Server Offline: " + serverStatus.Message);
    } else if (isTooOld_) {
        Log::write(" No Min version");
        // The version can't change while the program runs, so asking again would be of no use.
        cancel(&LobbyControl::RefreshServerData);
    } else {
        co_await refresh();
    }
}

/// One after the other: only a league that knows the kit can show it, and only one that knows whether this is
/// a women's career can name its races.
Task LobbyControl::refresh() {
    riders->GetLocalTeamData();
    co_await kit->ActualizarEquipacionYsexo();
    co_await LoadUserData();
    co_await races->RefreshMyRaces();
    co_await adds->payOwed();
    // The ranking is loaded again while its tab is open, or if there is none yet; otherwise
    // OnTabChanged does it when the player gets there.
    if (tab_ == TeamTab || others->ranking()->size() == 0) others->GetClasAgain();
}

Task LobbyControl::LoadUserData() {
    const LeagueQuery query = LeagueQuery("UserCheck")
                                  .add("Mail", link->userEmail)
                                  .add("Pass", link->ID)
                                  .add("Type", link->loginType);
    LeagueAnswer answer;
    co_await askLeague(engine().web(), query.at(mainPath), &answer);
    // A failed login is only logged: userData stays as it was unless the answer holds a user.
    if (answer.is("E3")) Log::write("error de login");
    if (const auto user = answer.record<LeagueUser>()) take(*user);
}

void LobbyControl::take(const LeagueUser& user) {
    // Replaces the whole record, so this has to come before FillPlayerData, which shows the clan
    // named in it.
    userData = user;
    adds->balance = user.OnlineTokens;
    adds->videosLeft = user.VideosLeft;
    emit adds->changed();
    FillPlayerData();
    clan->loadTopClans();
}

void LobbyControl::FillPlayerData() {
    emit changed();
    clan->show(userData.Clan);
}

// The query with which a player proves who he is. The key of the login type differs between
// operations: CreateClan passes "loginType".
LeagueQuery LobbyControl::signedQuery(const char* operation, const char* typeKey) const {
    return LeagueQuery(operation)
        .add("userCode", link->userCode)
        .add("user", link->userEmail)
        .add("Password", link->ID)
        .add(typeKey, link->loginType);
}

void LobbyControl::takeBalance(int balance) {
    // Changes just the tokens, so a new balance shows without the user being loaded again.
    userData.OnlineTokens = balance;
    emit changed();
}

// What the player does

void LobbyControl::OnTabChanged(int tab) {
    tab_ = tab;
    emit changed();
    if (tab == TeamTab) others->GetClasAgain();
}

void LobbyControl::OpenStore() {
    if (!openStorePage(engine().preferences())) return tell("txtNoProgram");
    Log::write("True");
}

void LobbyControl::GoToManager() {
    // The canvas covers the lobby first, and the scene changes half a second later.
    cover();
    after(0.5, &LobbyControl::DelayedManager);
}

void LobbyControl::DelayedManager() { engine().loadScene(managementScene); }

void LobbyControl::tell(const char* word) {
    noticeWord_ = word;
    notice_.open();
    emit changed();
    // Drops the timer of an earlier notice. Without this, a notice told 3 seconds after another
    // would be closed after 2 seconds instead of its full 5.
    cancel(&LobbyControl::closeNotice);
    after(5, &LobbyControl::closeNotice);
}

void LobbyControl::cover() {
    if (!loadingCanvas) return Log::write("Loading canvas es null");
    loadingCanvas->tell({});
    loadingCanvas->panel()->open();
}

void LobbyControl::uncover() {
    if (loadingCanvas) loadingCanvas->panel()->close();
}

LobbyControl* buildLobbyScene(Engine& engine) {
    auto* lobby = engine.create<LobbyControl>();
    // Gives a screen its way back to the lobby, through which it reaches userData and the other
    // screens.
    const auto into = [lobby](LobbyScreen& screen) { screen.lobby = lobby; };
    lobby->races = engine.create<LobbyRaces>(into);
    lobby->riders = engine.create<LobbyRiders>(into);
    lobby->kit = engine.create<LobbyKit>(into);
    lobby->others = engine.create<LobbyPlayers>(into);
    lobby->clan = engine.create<LobbyClan>(into);
    lobby->clans = engine.create<ClanFinder>(into);
    // Must exist before adds, whose setup takes this pointer.
    lobby->video = engine.create<RewardedVideo>();
    lobby->adds = engine.create<OnlineAdds>([lobby](OnlineAdds& adds) { adds.video = lobby->video; });
    return lobby;
}

#include "moc_lobby_control.cpp"
