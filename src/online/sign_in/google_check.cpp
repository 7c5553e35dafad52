/*
 * Leads the player from signing in with the bridge, through the service's check of his account, to
 * the lobby. The address of the service comes first, since every question is built on onlinePath.
 * A successful sign-in only yields an identity; log becomes true in FillPlayerData(), once the
 * service has sent a user, and that starts the questions about position, race and standings.
 * Questions are coroutines, so the state may have changed by the time an answer arrives. Those
 * sent through ask() count in asking_, which holds back signing in, signing out and registering.
 */
#include "google_check.h"

#include "guard.h"
#include "league_file.h"
#include "loading_canvas.h"
#include "log.h"
#include "online_scenes.h"
#include "own_account.h"
#include "preferences.h"
#include "save_slots.h"
#include "service_addresses.h"
#include "sqlite_control.h"
#include "web.h"

#include <QScopeGuard>

namespace {

constexpr int longestName = 24;  // characters
constexpr int againAfter = 20;   // s; until the league answers, and until a race has ended

// Whether the player is signed in, from one visit to the next
constexpr auto signInKey = "LoginType";
constexpr auto isIn = "1";
constexpr auto isOut = "-1";

/// The key by which the league that this game knows proves to be itself. Without one, nobody signs in.
QString pinnedKey(const Preferences& preferences) {
    const std::optional<LeagueFile> league = LeagueFile::find(preferences);
    return league ? league->pinnedKey : QString();
}

}  // namespace

void GoogleCheck::wake() {
    Preferences& preferences = engine().preferences();
    // Only absent keys are filled, so the mark of an earlier sign-in survives.
    for (const char* key : {"ID", "Token", signInKey}) {
        if (!preferences.has(key)) preferences.set(key, QString(isOut));
    }
    // A link from an earlier visit to the lobby would still carry the old identity; GoToLobby()
    // makes a new one.
    if (auto* link = engine().find<OnlineLink>(OnlineLink::objectName)) {
        Log::write("DESTROYYY");
        link->destroy();
    }
    // Without a database there is no bridge either. BuiltIn then stays false, which makes SignIn()
    // return before it needs one.
    if (!manager->sqLite) return;
    BuiltIn = manager->sqLite->GetOwnerUserData(manager->db()) == stockOwner;
    const UserTeam& player = manager->UserData;
    bridge = std::make_unique<OwnAccount>(engine().saveFolder(),
                                          (player.ManagerName + ' ' + player.ManagerSurname).trimmed());
    serverStatus.Status = silent;
    // Chosen before the handlers below are attached, so this asks for no standings yet.
    standings_.setQuietly(0);
    standings_[0].onChange([this] {
        if (standings_[0].isOn()) GetTop10();
    });
    standings_[1].onChange([this] {
        if (standings_[1].isOn()) GetClanClassification();
    });
    run(comeBack());
}

// The service

/// Whoever has signed in stays so until he signs out.
Task GoogleCheck::comeBack() {
    co_await fetchAddress();
    signInAgain();
}

// Does nothing for a player who is in already or whose stored mark isn't "1". While a question is
// open it comes back later, because SignIn() would return without a trace.
void GoogleCheck::signInAgain() {
    if (log || engine().preferences().text(signInKey) != isIn) return;
    isAsking() ? askAgain(&GoogleCheck::signInAgain) : SignIn();
}

void GoogleCheck::askAgain(void (GoogleCheck::*question)()) {
    // Drops the same question if it is waiting already, so that repeated calls don't pile up.
    cancel(question);
    after(againAfter, question);
}

Task GoogleCheck::fetchAddress() {
    Preferences& preferences = engine().preferences();
    // It may have been started after the game.
    guarded([] { return QString("Looking for a league"); }, [&] { LeagueFile::enter(preferences); });
    // Without a host, or when the request below fails, onlinePath stays as it was. reachService()
    // tries again as long as it is empty.
    if (preferences.text(ServiceAddresses::addressHost.preference).isEmpty()) co_return;
    const auto request = engine().web().get(ServiceAddresses::addressFile(preferences));
    co_await answer(request);
    if (!request->succeeded()) {
        Log::error(request->error);
        co_return;
    }
    onlinePath = ServiceAddresses::servicePath(request->body);
    preferences.set("Path", onlinePath);
    preferences.set("ZerbitzariIP", onlinePath);
}

Task GoogleCheck::ask(LeagueQuery query, LeagueAnswer* answer, std::optional<QString> key) {
    // A count and not a flag, because questions overlap: the position and the standings are asked
    // for together, and the light may go out only after the last.
    ++asking_;
    // The guard lowers the count however the coroutine ends.
    const auto end = qScopeGuard([this] {
        --asking_;
        emit changed();
    });
    emit changed();
    co_await askLeague(engine().web(), query.at(onlinePath), answer, std::move(key));
}

Task GoogleCheck::reachService() {
    // The address is fetched only while it is missing, but the status is asked for each time.
    if (onlinePath.isEmpty()) co_await fetchAddress();
    co_await GetServerData();
}

Task GoogleCheck::GetServerData() {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("GetServerData").add("Server", 1), &answer);
    const auto state = answer.record<LeagueState>();
    // No readable answer counts as silent, which is -1. Playing needs a status above 0, so 0
    // closes the way to the lobby too.
    serverStatus = state.value_or(LeagueState{.Status = silent});
    canPlay_ = serverStatus.Status > 0;
    emit changed();
}

// The panel

void GoogleCheck::OpenPanel() {
    names_.fill({}, {}, {});
    fault_.clear();
    isNew_ = false;
    team_.load(manager->clubItem);
    team_.wornBy(manager->squadList, manager->sex);
    panel_.open();
    emit changed();
    run(open());
}

Task GoogleCheck::open() {
    co_await reachService();
    if (!log) {
        signInAgain();
    } else {
        // Someone already signed in is checked again, which also refreshes his data.
        co_await checkUser();
    }
}

void GoogleCheck::refuse(const char* word) {
    fault_ = word;
    emit changed();
}

void GoogleCheck::SignIn() {
    if (!BuiltIn || isAsking()) return;
    // Has to be set before the service is asked, as userCheck() sends it along.
    loginType = 1;
    Log::write("checkloginGoogle");
    fault_.clear();
    bridge->signIn([this](bool succeeded) { signedIn(succeeded); });
}

void GoogleCheck::SignOut() {
    // Refused while a question is open, since a late answer to checkUser() would set log again.
    if (!log || isAsking()) return;
    bridge->signOut();
    Log::write("Logout Done");
    // Keeps signInAgain() from signing him in at the next visit.
    engine().preferences().set(signInKey, QString(isOut));
    fault_.clear();
    log = false;
    loginType = 0;
    userEmail.clear();
    ID.clear();
    userName.clear();
    userData = {};
    leaveRace();
    posTex_.clear();
    totalPosText_.clear();
    grid_.set({});
    emit changed();
}

void GoogleCheck::signedIn(bool succeeded) {
    if (!succeeded) {
        log = false;
        return refuse("txtSignInFailed");
    }
    const SignInBridge::Account account = bridge->account();
    userEmail = account.mail;
    ID = account.identifier;
    userName = account.name;
    // A name of 24 characters stays whole; one of 25 or more is cut to 23.
    if (userName.size() > longestName) userName.truncate(longestName - 1);
    emit changed();
    run(enter());
}

/// The service may have woken up since the panel was opened.
Task GoogleCheck::enter() {
    if (serverStatus.Status == silent) co_await reachService();
    co_await checkUser();
}

LeagueQuery GoogleCheck::userCheck() const {
    return LeagueQuery("UserCheck").add("Mail", userEmail).add("Pass", ID).add("Type", loginType);
}

Task GoogleCheck::checkUser() {
    Log::write("CheckLogin");
    LeagueAnswer answer;
    co_await ask(userCheck(), &answer, pinnedKey(engine().preferences()));
    if (answer.is("NU")) {
        // Until he has registered, signInAgain() shall not try this account by itself.
        // FillPlayerData() sets the mark again.
        engine().preferences().set(signInKey, QString(isOut));
        log = false;
        isNew_ = true;
        names_.fill(userName, manager->UserData.TeamName, manager->UserData.TeamAbb);
        emit changed();
    } else if (answer.is("E3")) {
        refuse("txtOtherAccount");
    } else if (const auto user = answer.record<LeagueUser>()) {
        FillPlayerData(*user);
    } else {
        refuse(silenceOf(engine()));
        // This only has an effect for a player whose mark is "1" and who isn't in yet. A first
        // sign-in that gets no answer has to be repeated by hand.
        askAgain(&GoogleCheck::signInAgain);
    }
}

// Who is new

void GoogleCheck::RegisterBtn() {
    if (isAsking() || names_.team()->isWrong() || names_.abb()->isWrong()) return;
    fault_.clear();
    run(registerTeam());
}

Task GoogleCheck::registerTeam() {
    const LeagueQuery query = LeagueQuery("RegisterTeam")
                                  .add("Mail", userEmail)
                                  .add("Pass", ID)
                                  .add("type", loginType)
                                  .add("userName", userName)
                                  .add("teamName", names_.team()->input()->text())
                                  .add("abb", names_.abb()->input()->text());
    LeagueAnswer answer;
    co_await ask(query, &answer);
    // After any refusal isNew_ stays true, so step() still says New and the names can be changed.
    if (answer.is("E-4")) {
        Log::write("Error Registro");
        refuse("txtNamesRefused");
    } else if (answer.is("E-5")) {
        Log::write("Error Login");
        refuse("txtOtherAccount");
    } else if (answer.is("E-6")) {
        Log::write("Too many accounts from this address");
        refuse("txtTooManyAccounts");
    } else if (const auto user = answer.record<LeagueUser>()) {
        // At once, or friends would look for a women's team among the men until its player is in the lobby.
        LeagueAnswer taken;
        // Awaited before FillPlayerData(), so that the kit is sent before the player counts as
        // signed in.
        co_await ask(kitQuery(user->UserCode, manager->clubItem, manager->sex), &taken);
        FillPlayerData(*user);
    } else {
        refuse(silenceOf(engine()));
    }
}

// Where the player stands

void GoogleCheck::FillPlayerData(const LeagueUser& user) {
    engine().preferences().set(signInKey, QString(isIn));
    log = true;
    isNew_ = false;
    fault_.clear();
    userData = user;
    emit changed();
    // A user without a code is signed in, but there is nothing to ask about him, and GoToLobby()
    // turns him away as well.
    if (userData.UserCode == 0) return;
    const bool hasClan = userData.Clan > 0;
    standings_[1].setUsable(hasClan);
    // Goes back to the first list quietly, because its handler would ask for the standings a
    // second time beside the last line here.
    if (!hasClan) standings_.setQuietly(0);
    run(showPosition());
    run(findRace());
    standings_[1].isOn() ? GetClanClassification() : GetTop10();
}

Task GoogleCheck::showPosition() {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("PositionAndTotalUsers").add("UserCode", userData.UserCode), &answer);
    if (answer.is("E6")) {
        Log::write("Error PositionAndTotalUsers");
        co_return;
    }
    const QStringList numbers = answer.text().split(',');
    // Expects two parts: "57,1200" is shown as "57" and "/1200". Anything else leaves the old
    // texts.
    if (numbers.size() != 2) co_return;
    posTex_ = numbers[0];
    totalPosText_ = '/' + numbers[1];
    emit changed();
}

void GoogleCheck::GetTop10() { run(showStandings(LeagueQuery("GetServerTop10"), "Error top 10")); }

void GoogleCheck::GetClanClassification() {
    run(showStandings(LeagueQuery("GetClanClassification").add("ClanCode", userData.Clan),
                      "Error Clan classification"));
}

Task GoogleCheck::showStandings(LeagueQuery query, const char* refusal) {
    constexpr int shown = 10;
    LeagueAnswer answer;
    co_await ask(std::move(query), &answer);
    if (answer.is("E6")) Log::write(refusal);
    auto teams = answer.list<LeagueUser>("teams");
    // A failed or empty answer leaves the rows that are on show.
    if (!teams || teams->isEmpty()) co_return;
    for (LeagueUser& user : *teams) {
        if (user.UserCode != userData.UserCode) continue;
        // The league learns it only in the lobby.
        const TeamItem& own = manager->clubItem;
        std::tie(user.Maillot, user.M1, user.M2) = std::tie(own.Maillot, own.M1, own.M2);
        user.DBSex = manager->sex;
    }
    // Cut to ten only here, after the player's own entry has been given the career's kit.
    grid_.set(rowsOf(teams->mid(0, shown), userData.UserCode, true));
}

// The race that he is in

Task GoogleCheck::findRace() {
    LeagueAnswer answer;
    const LeagueQuery query = LeagueQuery("ObtainRegisteredRaceData").add("UserCode", userData.UserCode);
    // Goes past ask(), so that this question, repeated every 20 seconds, neither lights the sign
    // nor blocks the buttons.
    co_await askLeague(engine().web(), query.at(onlinePath), &answer);
    // The player may have signed out while the answer was on its way.
    if (!log || answer.is("NF")) {
        leaveRace();
    } else if (const auto seat = answer.record<LeagueSeat>()) {
        isInRace_ = true;
        // At the end of the countdown the service is asked at once. With no time left the race is
        // running: the countdown stops, but isInRace_ stays true.
        seat->TimeLeft > 0 ? toStart_.begin(seat->TimeLeft, [this] { followRace(); }) : toStart_.stop();
    }
    // Goes on after a missing answer too; only "NF" or signing out ends it.
    if (log && !answer.is("NF")) askAgain(&GoogleCheck::followRace);
    emit changed();
}

/// A service that has started again knows nobody, and would say that he is in no race.
Task GoogleCheck::signInAndFindRace() {
    LeagueAnswer answer;
    co_await askLeague(engine().web(), userCheck().at(onlinePath), &answer,
                       pinnedKey(engine().preferences()));
    co_await findRace();
}

void GoogleCheck::leaveRace() {
    isInRace_ = false;
    toStart_.stop();
    // Without this, a waiting repetition would ask again after the player has left.
    cancel(&GoogleCheck::followRace);
}

// Into the lobby

void GoogleCheck::GoToLobby() {
    if (!canPlay_ || !log || userData.UserCode == 0) return;
    // Stops a second press during the half second before the scene changes.
    canPlay_ = false;
    emit changed();
    if (LoadingCanvas* cover = manager->loadingCanvas) {
        Log::write("Activando transition para ir a lobby");
        cover->tell({});
        cover->panel()->open();
    } else {
        Log::write("Loading canvas es null");
    }
    // Takes the identity along, as the lobby is another scene.
    engine().create<OnlineLink>([this](OnlineLink& link) {
        link.userCode = userData.UserCode;
        link.userEmail = userEmail;
        link.ID = ID;
        link.loginType = loginType;
        link.localTeam = manager->UserData.TeamCode;
    });
    after(0.5, &GoogleCheck::loadLobby);
}

void GoogleCheck::loadLobby() { engine().loadScene(lobbyScene); }

#include "moc_google_check.cpp"
