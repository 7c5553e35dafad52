#pragma once

#include "component.h"
#include "league_query.h"

#include <span>

class LobbyControl;

/// An answer by which the league refuses something: what it says, what the log says, and the key of the text
/// for the player. Without a text, the player wasn't waiting for it.
struct Refusal {
    const char* code;
    const char* log;
    const char* word = "";
};

/// A part of the lobby: the controller behind one of its pages, with the panels that it opens.
class LobbyScreen : public Component {
    Q_OBJECT
    Q_PROPERTY(LobbyControl* lobby MEMBER lobby CONSTANT)
public:
    LobbyControl* lobby = nullptr;

protected:
    Task ask(LeagueQuery query, LeagueAnswer* answer);
    /// Logs a refusal and tells the player. Also true if the service didn't answer a player who `waits`.
    bool isRefused(const LeagueAnswer& answer, std::span<const Refusal> refusals, bool waits = true);
};
