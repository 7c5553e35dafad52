/*
 * Asks the league for rankings, search results and single players, and puts the answers into the
 * grids and the card. Every request is a coroutine that reads its state again after the wait,
 * because the player may have moved on meanwhile. Rankings and search results carry their users in
 * a list called "teams"; a card is a single record.
 */
#include "lobby_players.h"

#include "engine.h"
#include "lobby_control.h"
#include "log.h"

#include <QScopeGuard>

namespace {

constexpr Refusal playerSearchRefusals[] = {{"E21", "error buscando users", "txtLeagueSilent"}};
constexpr Refusal cardRefusals[] = {{"NU", "No user", "txtPlayerGone"},
                                    {"E19", "error de login", "txtPlayerGone"}};
// Without a text key, unlike the others: a ranking that fails to come is not worth a notice.
constexpr Refusal rankingRefusals[] = {{"E23", "error Clasificacion de mierda"}};

}  // namespace

// The rankings

void LobbyPlayers::OpenClas() {
    isWeek_ = false;
    emit changed();
    run(GetClas());
}

void LobbyPlayers::OpenClasWeek() {
    isWeek_ = true;
    emit changed();
    run(GetClasWeek());
}

Task LobbyPlayers::GetClas() {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("ListClas").add("Usercode", lobby->userData.UserCode), &answer);
    // The player may have switched to the week while this was on its way; a late answer must not
    // overwrite the other ranking.
    if (!isWeek_) showRanking(answer, &LeagueUser::Points);
}

Task LobbyPlayers::GetClasWeek() {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("ListClasWeek").add("Usercode", lobby->userData.UserCode), &answer);
    if (isWeek_) showRanking(answer, &LeagueUser::WeeklyPoints);
}

void LobbyPlayers::showRanking(const LeagueAnswer& answer, int LeagueUser::*points) {
    const auto users = answer.list<LeagueUser>("teams");
    if (!users) {
        // The rows of the last good answer stay on show.
        isRefused(answer, rankingRefusals, false);
        return;
    }
    QList<LeagueUserRow> rows;
    for (const LeagueUser& user : *users) {
        rows.append({user, user.Position, user.*points, user.UserCode == lobby->userData.UserCode});
    }
    clasGrid_.show(rows, engine().now());
}

// The search

void LobbyPlayers::OpenUserSearch() {
    userFinderGrid_.set({});
    noResultsUser_ = false;
    userFinderInput_.set({});
    userSearchToggles_.set(0);
    userFinderPanel_.open();
    emit changed();
}

void LobbyPlayers::StartUserSearch() {
    // One search at a time; a second press is ignored until searching(false) has run.
    if (!isSearching_) run(UserSearch());
}

void LobbyPlayers::searching(bool isSearching) {
    isSearching_ = isSearching;
    // The choice between player and team is locked during the search, so it keeps matching the
    // results that come.
    for (int i = 0; i < userSearchToggles_.size(); ++i) userSearchToggles_[i].setUsable(!isSearching);
    emit changed();
}

Task LobbyPlayers::UserSearch() {
    searching(true);
    const auto end = qScopeGuard([this] { searching(false); });
    userFinderGrid_.set({});
    noResultsUser_ = false;
    Log::write("Search user");
    // The second toggle means the team's name: with it on, "user" goes out as "False".
    const bool byUser = !userSearchToggles_[1].isOn();
    LeagueAnswer answer;
    co_await ask(
        LeagueQuery("FindUser").add("query", userFinderInput_.text()).add("user", byUser ? "True" : "False"),
        &answer);
    if (isRefused(answer, playerSearchRefusals)) co_return;
    // An answer that is no refusal but has no list counts as nothing found.
    const auto users = answer.list<LeagueUser>("teams").value_or(QList<LeagueUser>());
    userFinderGrid_.set(rowsOf(users, lobby->userData.UserCode));
    noResultsUser_ = users.isEmpty();
}

// One of them

void LobbyPlayers::OnRankedClick(int index) { OnOtherUserClick(clasGrid_.meant(index, engine().now())); }

void LobbyPlayers::OnOtherUserClick(int userCode) {
    // Code 0 stands for nobody, and the player gets no card of himself.
    if (userCode != 0 && userCode != lobby->userData.UserCode) run(OtherUser(userCode));
}

Task LobbyPlayers::OtherUser(int userCode) {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("otherUserBasicData").add("userCode", userCode), &answer);
    if (isRefused(answer, cardRefusals)) co_return;
    // Whoever is reached by a click here cannot be kicked from the card.
    if (const auto user = answer.record<LeagueUser>()) showCard(*user, false);
}

void LobbyPlayers::showCard(const LeagueUser& user, bool canKick) {
    otherUser_ = user;
    canKick_ = canKick;
    otherUserPanel_.open();
    emit changed();
}

#include "moc_lobby_players.cpp"
