#pragma once

#include "league.h"
#include "league_answer.h"
#include "league_call.h"

#include <span>

/// Who may ask for an operation.
enum class LeagueAccess {
    everybody,
    identity,  ///< who gives a user's mail and identifier along with his code
    session,   ///< who has signed in, for himself
    host,      ///< race hosts
};

/// One of the service's operations. Each runs as one change: if it throws, nothing has changed.
struct LeagueOperation {
    const char* name;
    LeagueAccess access;
    const char* userKey;  ///< the value that names the user who asks; empty if there is none
    const char* refused;  ///< the answer to who may not
    const char* badData;  ///< the answer if values are missing or make no sense
    HttpAnswer (*run)(League& league, const LeagueCall& call);
    const char* noAccount = nullptr;  ///< the answer to a mail address without one, if it isn't `refused`
};

// Each subject has its list.

std::span<const LeagueOperation> accountOperations();
std::span<const LeagueOperation> rankingOperations();
std::span<const LeagueOperation> clanOperations();
std::span<const LeagueOperation> joiningOperations();
std::span<const LeagueOperation> hostOperations();
std::span<const LeagueOperation> runnerOperations();
std::span<const LeagueOperation> resultOperations();
std::span<const LeagueOperation> podiumOperations();
std::span<const LeagueOperation> sharingOperations();

inline HttpAnswer code(const char* text) { return {LeagueAnswer::text(text)}; }

/// For operations that race hosts ask for, and that leave the service nothing to do.
inline HttpAnswer nothingToDo(League&, const LeagueCall&) { return code("OK"); }
