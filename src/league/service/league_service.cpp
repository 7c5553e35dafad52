/*
 * Answers the league's web requests and keeps its tables tidy while it runs. A request goes to
 * answer(), which looks its operation up by name; run() checks the caller and executes it within
 * one change of the tables, then turns the outcome, exceptions included, into an answer. Once a
 * second live() tells the hosts the time, and about once a minute it has tidy() clear out what is
 * old. Both paths share `league_`, and `tidied_` says when the last tidying began.
 */
#include "league_service.h"

#include "guard.h"
#include "league_certificate.h"
#include "league_operation.h"
#include "league_races.h"
#include "league_secrets.h"
#include "league_users.h"

namespace {

/// By name
const QHash<QString, const LeagueOperation*>& allOperations() {
    // Built at the first call and kept from then on. If two operations had the same name, the
    // later subject's would replace the earlier.
    static const auto all = [] {
        QHash<QString, const LeagueOperation*> found;
        for (const auto& subject : {accountOperations(), rankingOperations(), clanOperations(),
                                    joiningOperations(), podiumOperations(), hostOperations(),
                                    runnerOperations(), resultOperations(), sharingOperations()}) {
            for (const LeagueOperation& operation : subject) found.insert(operation.name, &operation);
        }
        return found;
    }();
    return all;
}

}  // namespace

// Members are initialised in the order the header declares them: `sharing_` needs `league_`, and
// `server_` needs the keys in `file_`.
LeagueService::LeagueService(const LeagueSettings& settings)
    : league_(settings),
      file_(leagueCertificate(settings.folder, QStringList(settings.address) + settings.hosts)),
      sharing_(league_),
      server_(keysOf(file_), {.mostFromOneAddress = settings.limits.connections},
              [this](const auto& request, const auto& reply) { answer(request, reply); }) {
    // Whoever names no address keeps the league to this machine.
    const bool isOpen = settings.address != "localhost";
    server_.listen(isOpen ? QHostAddress(QHostAddress::Any) : QHostAddress(QHostAddress::LocalHost),
                   settings.port);
    file_.host = settings.address + ':' + QString::number(server_.port());

    league_.tables.change([this] {
        compareNamesAnew(league_);
        return true;
    });
    // `tidied_` still has the highest value here, so this first call takes the clock for set back
    // and looks at all users too.
    tidy();
    connect(&seconds_, &QTimer::timeout, this, &LeagueService::live);
    seconds_.start(1000);
}

void LeagueService::live() {
    constexpr int tidyEvery = 60;  // s
    const qint64 now = league_.now();
    league_.hosts.live(now);
    // After tidying at 1000, the next is due at 1060. A clock set back to 400 tidies at once;
    // otherwise nothing would happen until it reached 1060 again.
    if (now < tidied_ || now >= tidied_ + tidyEvery) {
        tidy();
        // The time is read anew, as tidying may have waited for locks and `now` is from before.
        league_.hosts.wasHeldUp(league_.now());
    }
    if (league_.tables.areTaken()) emit failed("Another league service has taken the tables.");
}

void LeagueService::tidy() {
    // All users have to be looked at, which is only needed after the clock was set back.
    const bool isEarlier = league_.now() < std::exchange(tidied_, league_.now());
    // `tidied_` is already set, so after a failure the next attempt comes a minute later, not
    // every second.
    try {
        tidyRaces(league_);
        if (!isEarlier) return;
        league_.tables.change([this] {
            tidyUsers(league_);
            return true;
        });
    } catch (const TablesAway&) {
        // Until the next time
    } catch (...) {
        logCurrentException("Tidying");
    }
}

void LeagueService::answer(const HttpRequest& request, const HttpsServer::Reply& reply) {
    league_.hosts.live(league_.now());  // after a standstill, requests come before the timer
    if (request.target == "/ConnPNX.txt") return reply({.body = file_.host.toUtf8(), .type = "text/plain"});
    LeagueCall call(request);
    if (call.operation() == "UD" && request.isPost) return sharing_.take(request, reply);
    const LeagueOperation* operation = allOperations().value(call.operation());
    reply(operation && !request.isPost ? run(*operation, call) : HttpAnswer{.status = 404});
}

/// A code says what the league has decided. Where it couldn't, the caller must know that nothing has changed,
/// and may ask again.
HttpAnswer LeagueService::run(const LeagueOperation& operation, LeagueCall& call) {
    try {
        return league_.tables.change([&] {
            // Checked within the same change as the operation itself.
            if (isAllowed(operation, call)) return operation.run(league_, call);
            const bool hasAccount = !operation.noAccount || accountOf(league_, call.text("user")) != 0;
            return code(hasAccount ? operation.refused : operation.noAccount);
        });
    } catch (const BadValue&) {
        return code(operation.badData);
    } catch (const Refusal& refusal) {
        return code(refusal.what());
    } catch (const TablesAway&) {
    } catch (const std::exception& error) {
        // Targets can contain the caller's password, so they aren't logged as they are.
        Log::error(withoutSecrets(QString::fromLatin1(call.request().target)) + ": " + error.what());
    }
    league_.hosts.wasHeldUp(league_.now());
    if (operation.access == LeagueAccess::host) league_.hosts.beginAnew();
    return {.status = 503};
}

bool LeagueService::isAllowed(const LeagueOperation& operation, LeagueCall& call) {
    switch (operation.access) {
        case LeagueAccess::everybody:
            return true;
        case LeagueAccess::host:
            return league_.raceHost(call.request()).has_value();
        case LeagueAccess::session:
            call.user = league_.sessions.userOf(call.request().cookie);
            break;
        case LeagueAccess::identity:
            call.user = accountOf(league_, call.text("user"));
            if (!isIdentityOf(league_, call.user, call.text("Password"), call.text("LoginType")))
                return false;
    }
    // An empty key means that the operation names no user to compare. Otherwise a request for user
    // 120 in the session of user 130 is refused.
    const bool isHimself = *operation.userKey == 0 || call.number(operation.userKey) == call.user;
    // Without the test for 0, a caller who isn't known could pass by naming user 0.
    return call.user != 0 && isHimself;
}
