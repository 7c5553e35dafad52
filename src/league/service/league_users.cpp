#include "league_users.h"

#include "league_answer.h"
#include "league_call.h"
#include "league_identity.h"

LeagueUser findUser(League& league, int code) {
    QList<LeagueUser> found = readUsers(league, "WHERE UserCode = ?", code);
    if (found.isEmpty()) return {};
    found[0].Position = positionOf(league, found[0]);
    return found[0];
}

int positionOf(League& league, const LeagueUser& user) {
    return 1 + league.tables.number("SELECT COUNT(*) FROM Users WHERE Points > ?", user.Points) +
           league.tables.number("SELECT COUNT(*) FROM Users WHERE Points = ? AND UserCode < ?", user.Points,
                                user.UserCode);
}

int accountOf(League& league, const QString& mail) {
    return league.tables.number("SELECT UserCode FROM Users WHERE Mail = ?", mail);
}

bool isIdentityOf(League& league, int user, const QString& identifier, const QString& type) {
    const auto found = league.tables.rows("SELECT IdHash, LoginType FROM Users WHERE UserCode = ?", user);
    return !found.isEmpty() && found[0].text(1) == type && isIdentifier(identifier, found[0].text(0));
}

QString keptText(const QString& text, int least, int most) {
    const QString kept =
        LeagueAnswer::plain(text).normalized(QString::NormalizationForm_C).simplified().left(most);
    if (kept.size() < least) throw BadValue();
    return kept;
}

QString patternFor(const QString& part) {
    QString escaped = keptText(part, 0).toCaseFolded();
    escaped.replace('!', "!!").replace('%', "!%").replace('_', "!_");
    return '%' + escaped + '%';
}

void payTokens(League& league, int user, int tokens) {
    league.tables.run("UPDATE Users SET OnlineTokens = OnlineTokens - ? WHERE UserCode = ?", tokens, user);
}
