/*
 * Holds three conversations with the league: finding clans, showing one with its members and
 * joining it, and founding one. The methods that the page calls check whether a request makes
 * sense and start a coroutine, which asks the league, compares the answer with its table of
 * refusals and fills the grids and flags. A joined or founded clan isn't written to userData here;
 * lobby->reloadUser is asked for that.
 */
#include "clan_finder.h"

#include "lobby_control.h"
#include "log.h"

#include <QScopeGuard>

namespace {

constexpr Refusal searchRefusals[] = {{"E11", "error buscando clanes", "txtLeagueSilent"}};
constexpr Refusal clanRefusals[] = {{"E18", "error datos de clan", "txtClanGone"}};
constexpr Refusal memberRefusals[] = {{"E9", "error de datos de clan"}};
constexpr Refusal joinRefusals[] = {{"E20", "DATA ERROR", "txtClanGone"},
                                    {"HC", "User Has Clan", "txtHasClan"},
                                    {"NT", "User Has not enough tokens", "txtNeedTokens"},
                                    {"CF", "Clan is full", "txtClanFull"}};
constexpr Refusal createRefusals[] = {{"E12", "error de tokens y mierda del estilo", "txtNeedTokens"},
                                      {"E13", "error de datos de clan", "txtClanNameTaken"}};

}  // namespace

void ClanFinder::wake() {
    // canCreate depends on both texts, so a change in either must make the page read it again.
    for (SearchText* text : {&name_, &motto_}) connect(text, &Control::changed, this, &ClanFinder::changed);
}

// The search

void ClanFinder::OpenSearch() {
    clanFinderGrid_.set({});
    noResults_ = false;
    finderInput_.set({});
    clanFinderPanel_.open();
    emit changed();
}

void ClanFinder::Search() {
    // A second search during the first would clear the grid under it and reset isSearching_ too
    // early.
    if (!isSearching_) run(SearchClan());
}

Task ClanFinder::SearchClan() {
    isSearching_ = true;
    // Runs at each co_return as well, so a refused search doesn't leave isSearching_ set and block
    // the next one.
    const auto end = qScopeGuard([this] {
        isSearching_ = false;
        emit changed();
    });
    clanFinderGrid_.set({});
    noResults_ = false;
    emit changed();
    Log::write("SearchClan");
    LeagueAnswer answer;
    co_await ask(LeagueQuery("FindClan").add("query", finderInput_.text()), &answer);
    if (isRefused(answer, searchRefusals)) co_return;
    const auto clans = answer.list<LeagueClan>("clans").value_or(QList<LeagueClan>());
    clanFinderGrid_.set(rowsOf(clans, lobby->userData.Clan));
    noResults_ = clans.isEmpty();
}

// A clan's page

void ClanFinder::OpenOtherClan(int clanCode) {
    if (clanCode < 1) return;
    // The members of the clan shown before must not stand on the new page while its own are still
    // on their way.
    memberGrid_.set({});
    canJoin_ = lobby->userData.Clan < 1;
    joinRefusal_.clear();
    run(GetClanInfo(clanCode));
}

Task ClanFinder::GetClanInfo(int clanToOpen) {
    Log::write("ClanInfo");
    LeagueAnswer answer;
    co_await ask(LeagueQuery("OpenClan").add("Clan", clanToOpen), &answer);
    if (isRefused(answer, clanRefusals)) {
        CloseOtherClan();
        co_return;
    }
    const auto clan = answer.record<LeagueClan>();
    if (!clan) co_return;
    // Place 0, as this clan comes from no ranking.
    otherClan_ = {*clan, 0, clan->ClanCode == lobby->userData.Clan};
    otherClanPanel_.open();
    emit changed();
    co_await GetOtherClanMembers(clanToOpen);
}

Task ClanFinder::GetOtherClanMembers(int clanCode) {
    Log::write("GetOtherClanStats");
    LeagueAnswer answer;
    co_await ask(LeagueQuery("GetClanStats").add("clanCode", clanCode), &answer);
    // The player may have opened another clan while this request ran; the late members of the
    // first must not fill the page of the second.
    if (isRefused(answer, memberRefusals, false) || clanCode != otherClan_.code()) co_return;
    const auto members = answer.list<LeagueUser>("teams").value_or(QList<LeagueUser>());
    memberGrid_.set(rowsOf(members, lobby->userData.UserCode));
}

void ClanFinder::JoinClan() {
    if (!canJoin() || otherClan_.code() == 0 || lobby->userData.Clan > 0) return;
    // Cleared before the request starts, so a second click finds canJoin false and sends nothing.
    canJoin_ = false;
    emit changed();
    run(join(otherClan_.code()));
}

Task ClanFinder::join(int clanCode) {
    Log::write("JoinClan");
    LeagueAnswer answer;
    co_await ask(lobby->signedQuery("JoinClan").add("clanCode", clanCode), &answer);
    isRefused(answer, joinRefusals);
    // Success is "CJ" alone. "CF" sets joinRefusal_ to "txtClanFull" and leaves joining blocked;
    // an answer with none of the codes in joinRefusals leaves joinRefusal_ empty, and the player
    // may try again.
    if (!answer.is("CJ")) {
        // What the league has refused it would refuse again, until the page is opened anew.
        const auto* refusal =
            std::ranges::find_if(joinRefusals, [&](auto& it) { return answer.is(it.code); });
        if (refusal != std::end(joinRefusals)) joinRefusal_ = refusal->word;
        canJoin_ = joinRefusal_.isEmpty();
        emit changed();
        co_return;
    }
    CloseOtherClan();
    CloseSearch();
    Log::write("Clan Joined");
    lobby->reloadUser();
}

// A clan of one's own

void ClanFinder::OpenCreate() {
    name_.set({});
    motto_.set({});
    clanCreatorPanel_.open();
}

void ClanFinder::CreateClan() {
    if (canCreate()) run(SendNewClan());
}

Task ClanFinder::SendNewClan() {
    isCreating_ = true;
    const auto end = qScopeGuard([this] {
        isCreating_ = false;
        emit changed();
    });
    emit changed();
    Log::write("CreateClan");
    LeagueAnswer answer;
    co_await ask(lobby->signedQuery("CreateClan", "loginType")
                     .add("clanName", name_.text())
                     .add("description", motto_.text()),
                 &answer);
    // Without "CC" the panel stays open with both texts, so the player can change them and send
    // them again.
    if (isRefused(answer, createRefusals) || !answer.is("CC")) co_return;
    lobby->reloadUser();
    CloseCreate();
}

#include "moc_clan_finder.cpp"
