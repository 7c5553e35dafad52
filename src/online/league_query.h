#pragma once

#include "league_answer.h"
#include "task.h"

#include <QUrl>

#include <optional>

class Engine;
class Web;
struct TeamItem;

/// A request to the league's service: an operation and its values, in the order in which they are added.
///
///     LeagueAnswer answer;
///     co_await askLeague(web, LeagueQuery("GetClanStats").add("clanCode", 12).at(path), &answer);
class LeagueQuery {
public:
    explicit LeagueQuery(const char* operation) : text_(operation) {}

    LeagueQuery& add(const char* key, const QString& value);
    LeagueQuery& add(const char* key, int value) { return add(key, QString::number(value)); }

    /// `path` is the service's, as ServiceAddresses gives it.
    QUrl at(const QString& path) const;

private:
    QByteArray text_;
    char next_ = '?';
};

/// Tells the league how a user's team is dressed, and whether its riders are men (0) or women (1).
LeagueQuery kitQuery(int user, const TeamItem& team, int sex);

/// Sends a request and waits for its answer; logs both, without secrets. If the service can't be reached,
/// `answer` stays as it was: with an empty text. With a `key`, only a server that has it is asked.
Task askLeague(Web& web, QUrl address, LeagueAnswer* answer, std::optional<QString> key = {});

/// Why it didn't answer, as far as the player can do something about it: the key of a text.
const char* silenceOf(const Engine& engine);
