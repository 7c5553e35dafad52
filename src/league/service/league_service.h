#pragma once

#include "https_server.h"
#include "league.h"
#include "league_file.h"
#include "world_sharing.h"

#include <QTimer>

#include <limits>

class LeagueCall;
struct LeagueOperation;

/// The online league's web service: accounts, clans, rankings, races with computer teams, and shared worlds.
/// It answers as long as it lives.
class LeagueService : public QObject {
    Q_OBJECT
public:
    /// Begins to listen. Throws.
    explicit LeagueService(const LeagueSettings& settings);

    /// What a game needs to find this league.
    const LeagueFile& file() const { return file_; }
    League& league() { return league_; }
    void live();  ///< a timer calls it every second

    /// The answer to one request. Shared worlds take a while; everything else is answered at once.
    void answer(const HttpRequest& request, const HttpsServer::Reply& reply);

signals:
    void failed(const QString& why);  ///< and can't go on

private:
    void tidy();
    HttpAnswer run(const LeagueOperation& operation, LeagueCall& call);
    bool isAllowed(const LeagueOperation& operation, LeagueCall& call);

    League league_;
    LeagueFile file_;
    WorldSharing sharing_;
    HttpsServer server_;
    QTimer seconds_;
    qint64 tidied_ = std::numeric_limits<qint64>::max();  // when, s since 1970
};
