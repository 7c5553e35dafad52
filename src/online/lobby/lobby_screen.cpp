/*
 * Sends a lobby page's queries to the league, and turns refusals and silence into words for the
 * player.
 */
#include "lobby_screen.h"

#include "engine.h"
#include "lobby_control.h"

Task LobbyScreen::ask(LeagueQuery query, LeagueAnswer* answer) {
    co_await askLeague(engine().web(), query.at(lobby->mainPath), answer);
}

bool LobbyScreen::isRefused(const LeagueAnswer& answer, std::span<const Refusal> refusals, bool waits) {
    for (const Refusal& refusal : refusals) {
        if (!answer.is(refusal.code)) continue;
        Log::write(refusal.log);
        if (*refusal.word) lobby->tell(refusal.word);
        return true;
    }
    // An answer with text but no listed code is no refusal; an empty one counts only if the player
    // waits.
    if (!answer.text().isEmpty() || !waits) return false;
    lobby->tell(silenceOf(engine()));
    return true;
}

#include "moc_lobby_screen.cpp"
