/*
 * Loads the player's clan and the league's best clans, and sends the two changes a member can ask
 * for: kicking somebody and leaving. show reads the members first and the clan's own record after
 * them. Both changes go through change, which marks them as running with isSending_ and asks for
 * the user to be reloaded once the league agrees. The lists here aren't edited by a change; they
 * follow when show is called again.
 */
#include "lobby_clan.h"

#include "clan_finder.h"
#include "engine.h"
#include "lobby_control.h"
#include "lobby_players.h"
#include "log.h"

#include <QScopeGuard>

namespace {

constexpr int topClanCount = 25;

constexpr Refusal ownMemberRefusals[] = {{"E9", "error de datos de clan"}};
constexpr Refusal ownClanRefusals[] = {{"E10", "error de datos basicos de clan"}};
constexpr Refusal topRefusals[] = {{"E22", "error listando clanes"}};
constexpr Refusal kickRefusals[] = {{"E14", "Admin Error", "txtOnlyAdmin"},
                                    {"E15", "KickError", "txtMemberGone"}};
constexpr Refusal leaveRefusals[] = {{"E16", "Admin Error", "txtSignInAgain"},
                                     {"E17", "LeaveError", "txtNotInClan"}};

}  // namespace

// Reading

void LobbyClan::show(int clanCode) {
    if (clanCode > 0) return run(GetClanData(clanCode));
    // Without a clan nothing is asked; what was shown of an earlier one is cleared instead.
    myClanBasicData = {};
    myClanData.clear();
    clanGrid_.show({}, engine().now());
    emit changed();
}

Task LobbyClan::GetClanData(int clanCode) {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("GetClanStats").add("clanCode", clanCode), &answer);
    if (isRefused(answer, ownMemberRefusals, false)) co_return;
    const auto members = answer.list<LeagueUser>("teams");
    // A missing or empty list doesn't replace the members already shown. The clan's record is
    // still asked for.
    if (members && !members->isEmpty()) {
        myClanData = *members;
        // The places come from the order of the list: the first member gets 1.
        clanGrid_.show(rowsOf(myClanData, lobby->userData.UserCode, true), engine().now());
    }
    co_await GetClanBasic(clanCode);
}

Task LobbyClan::GetClanBasic(int clanCode) {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("GetClanBasic").add("clanCode", clanCode), &answer);
    if (isRefused(answer, ownClanRefusals, false)) co_return;
    if (const auto clan = answer.record<LeagueClan>()) myClanBasicData = *clan;
    emit changed();
}

Task LobbyClan::GetTopClans() {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("ListTopClan").add("count", topClanCount), &answer);
    if (isRefused(answer, topRefusals, false)) co_return;
    const auto clans = answer.list<LeagueClan>("clans");
    if (clans) clanTopGrid_.show(rowsOf(*clans, lobby->userData.Clan, true), engine().now());
}

// Members

void LobbyClan::OnMemberClick(int index) { OnClanMateClick(clanGrid_.meant(index, engine().now())); }

void LobbyClan::OnTopClanClick(int index) {
    // The list may have changed just before the click, so meant is given the time as well as the
    // index to find the row.
    lobby->clans->OpenOtherClan(clanTopGrid_.meant(index, engine().now()));
}

void LobbyClan::OnClanMateClick(int userCode) {
    // The player gets no card of himself, and 0 is nobody's code.
    if (userCode == 0 || userCode == lobby->userData.UserCode) return;
    for (const LeagueUser& member : myClanData) {
        if (member.UserCode != userCode) continue;
        LeagueUser shown = member;
        // Fills in the name on a copy; the record in myClanData stays as it came.
        shown.ClanName = lobby->userData.ClanName;
        // The second argument tells whether the player is the clan's admin.
        return lobby->others->showCard(shown, myClanBasicData.Admin == lobby->userData.UserCode);
    }
}

void LobbyClan::ConfirmedKick() {
    const int member = lobby->others->card().code();
    // One change at a time: while a kick or a leave is on its way, neither can be started.
    if (member != 0 && !isSending_) run(KickUser(member));
}

Task LobbyClan::KickUser(int userToKick) {
    Log::write("KickingUser");
    co_await change(
        lobby->signedQuery("KickFromClan").add("userTokick", userToKick).add("clan", lobby->userData.Clan),
        kickRefusals, "KS");
    // Both panels close whether or not the league agreed.
    CloseConfirmKick();
    lobby->others->CloseOtherUser();
}

void LobbyClan::ConfirmedLeave() {
    if (lobby->userData.Clan > 0 && !isSending_) run(LeaveClan());
}

Task LobbyClan::LeaveClan() {
    Log::write("leaving Clan");
    co_await change(lobby->signedQuery("LeaveClan").add("clan", lobby->userData.Clan), leaveRefusals, "CL");
    CloseConfirmleave();
}

// `query` is taken by value because the coroutine outlives the call. `refusals` and `success` are
// only referred to, so they must last until it ends, as the constant tables and literals passed
// here do.
Task LobbyClan::change(LeagueQuery query, std::span<const Refusal> refusals, const char* success) {
    isSending_ = true;
    const auto end = qScopeGuard([this] {
        isSending_ = false;
        emit changed();
    });
    emit changed();
    LeagueAnswer answer;
    co_await ask(std::move(query), &answer);
    // An answer that is no known refusal isn't yet a success: it must also carry the expected
    // code, "KS" for a kick or "CL" for leaving.
    if (isRefused(answer, refusals) || !answer.is(success)) co_return;
    Log::write("KICKED");
    lobby->reloadUser();
}

#include "moc_lobby_clan.cpp"
