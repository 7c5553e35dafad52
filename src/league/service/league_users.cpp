#include "league_users.h"

#include "league_answer.h"
#include "league_call.h"
#include "league_identity.h"

namespace {

/// Signs that take no ink, whatever kind of letter they count as.
bool isInvisible(char32_t letter) {
    constexpr char32_t blanks[] = {0x034F, 0x115F, 0x1160, 0x17B4, 0x17B5, 0x2800, 0x3164, 0xFFA0};
    const bool isVariant = (letter >= 0xFE00 && letter <= 0xFE0F) || (letter >= 0xE0100 && letter <= 0xE01EF);
    return QChar::category(letter) == QChar::Other_Format || isVariant ||
           std::ranges::find(blanks, letter) != std::end(blanks);
}

/// Whether others see at least so many letters, and none that grows into the lines above and below.
bool isReadable(const QString& text, int least) {
    constexpr int mostMarks = 4;  // on one letter; no language has more
    int visible = 0, marks = 0;
    bool hasLetter = least == 0;
    for (const char32_t letter : text.toUcs4()) {
        if (isInvisible(letter)) continue;
        ++visible;
        marks = QChar::isMark(letter) ? marks + 1 : 0;
        if (marks > mostMarks) return false;
        hasLetter = hasLetter || marks == 0;
    }
    return visible >= least && hasLetter;
}

}  // namespace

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
    if (kept.size() < least || !isReadable(kept, least)) throw BadValue();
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

void tidyUsers(League& league) {
    league.tables.run("UPDATE Users SET VideoTime = ? WHERE VideoTime > ?", league.now(), league.now());
    league.tables.run("UPDATE Users SET PointsDay = ? WHERE PointsDay > ?", league.today(), league.today());
}
