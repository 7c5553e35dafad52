/*
 * Builds the address of a request to the league, sends it and hands back the answer. A LeagueQuery
 * grows by add, and at puts the service's path before it. askLeague is a coroutine that writes
 * through `answer`, so the caller must keep that object alive until the task ends.
 */
#include "league_query.h"

#include "club_records.h"
#include "engine.h"
#include "league_secrets.h"
#include "log.h"
#include "web.h"

LeagueQuery& LeagueQuery::add(const char* key, const QString& value) {
    text_ += next_;
    text_ += key;
    // Encoded, a '&' or '=' within a value can't be taken for the start of another one.
    text_ += '=' + QUrl::toPercentEncoding(value);
    next_ = '&';
    return *this;
}

// The two are joined without a separator, so `path` must bring its own.
QUrl LeagueQuery::at(const QString& path) const { return QUrl::fromEncoded(path.toUtf8() + text_); }

LeagueQuery kitQuery(int user, const TeamItem& team, int sex) {
    return LeagueQuery("ActualizarEquipacionYSexo")
        .add("PlayerCode", user)
        .add("Maillot", team.Maillot)
        .add("M1", team.M1)
        .add("M2", team.M2)
        .add("Culotte", team.Culotte)
        .add("C1", team.C1)
        .add("C2", team.C2)
        .add("DBSex", sex);
}

Task askLeague(Web& web, QUrl address, LeagueAnswer* answer, std::optional<QString> key) {
    Log::write(withoutSecrets(address.toEncoded()));
    const auto request = key ? web.getFrom(*key, address) : web.get(address);
    co_await ::answer(request);
    constexpr int logged = 200;  // characters; a ranking has thousands
    const QString text = request->succeeded() ? QString::fromUtf8(request->body) : request->error;
    // Secrets come out before the cut, so withoutSecrets sees the whole text.
    Log::write(withoutSecrets(text).left(logged));
    if (request->succeeded()) *answer = LeagueAnswer(request->body);
}

const char* silenceOf(const Engine& engine) {
    return engine.web().isClockDoubtful() ? "txtClockWrong" : "txtLeagueSilent";
}
