/*
 * Looks up, ranks and alters rows of the Users table, and brings names into the forms in which
 * they are kept and compared. A new name goes through `keptText`, which trims it, cuts it and
 * refuses what can't be read. A search text takes the same way in `patternFor` before it becomes a
 * LIKE pattern. `compareNamesAnew` writes the compared forms that such patterns meet, and does so
 * again when the rule's number stored in Codes isn't the present one.
 */
#include "league_users.h"

#include "compared_name.h"
#include "league_answer.h"
#include "league_call.h"
#include "league_identity.h"

namespace {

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
    // A lone accent fails with `least` 1: `marks` is 1, so `hasLetter` stays false. With `least` 0
    // an empty text passes.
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
    // `readUsers` doesn't fetch LastPlace, so it is asked for here.
    const int lastPlace =
        league.tables.number("SELECT LastPlace FROM Users WHERE UserCode = ?", user.UserCode);
    // Counts who comes before him: more points, then equal points and a smaller LastPlace, then a
    // smaller code. With 2, 1 and 0 such users he is 1 + 2 + 1 + 0 = 4th.
    return 1 + league.tables.number("SELECT COUNT(*) FROM Users WHERE Points > ?", user.Points) +
           league.tables.number("SELECT COUNT(*) FROM Users WHERE Points = ? AND LastPlace < ?", user.Points,
                                lastPlace) +
           league.tables.number(
               "SELECT COUNT(*) FROM Users WHERE Points = ? AND LastPlace = ? AND UserCode < ?", user.Points,
               lastPlace, user.UserCode);
}

int accountOf(League& league, const QString& mail) {
    return league.tables.number("SELECT UserCode FROM Users WHERE Mail = ?", mail);
}

bool isIdentityOf(League& league, int user, const QString& identifier, const QString& type) {
    const auto found = league.tables.rows("SELECT IdHash, LoginType FROM Users WHERE UserCode = ?", user);
    return !found.isEmpty() && found[0].text(1) == type && isIdentifier(identifier, found[0].text(0));
}

QString keptText(const QString& text, int least, int most) {
    // Composed before it is cut, so that an "e" and its accent take up one of the `most` places,
    // not two.
    const QString kept =
        LeagueAnswer::plain(text).normalized(QString::NormalizationForm_C).simplified().left(most);
    if (kept.size() < least || !isReadable(kept, least)) throw BadValue();
    return kept;
}

QString patternFor(const QString& part) {
    QString escaped = comparedName(keptText(part, 0));
    // The "!" has to be doubled first, or those put before "%" and "_" would be doubled too:
    // "50%!" becomes "50!%!!".
    escaped.replace('!', "!!").replace('%', "!%").replace('_', "!_");
    return '%' + escaped + '%';
}

void compareNamesAnew(League& league) {
    // The number of the rule that the tables' names follow; the first one told nothing.
    constexpr int present = 2;
    LeagueTables& tables = league.tables;
    // Without a row `number` gives 0, so tables with no mark are worked through as well.
    if (tables.number("SELECT Last FROM Codes WHERE Kind = 'Names'") == present) return;
    for (const LeagueRow& user : tables.rows("SELECT UserCode, UserName, TeamName FROM Users")) {
        tables.run("UPDATE Users SET SoughtUser = ?, SoughtTeam = ? WHERE UserCode = ?",
                   comparedName(user.text(1)), comparedName(user.text(2)), user.integer(0));
    }
    // Clans that look the same stay, too; all but the first have their number behind the name.
    const auto clans = tables.rows("SELECT ClanCode, ClanName FROM Clans ORDER BY ClanCode");
    // Placeholders, so that the count below meets names of the new rule alone and no clan's old
    // form passes for a clash.
    for (const LeagueRow& clan : clans)
        tables.run("UPDATE Clans SET Sought = ? WHERE ClanCode = ?", '\n' + clan.text(0), clan.integer(0));
    for (const LeagueRow& clan : clans) {
        QString name = comparedName(clan.text(1));
        // If clans 3 and 8 compare the same, 3 keeps the bare name and 8 gets a line break and "8"
        // behind it.
        if (tables.number("SELECT COUNT(*) FROM Clans WHERE Sought = ?", name)) name += '\n' + clan.text(0);
        tables.run("UPDATE Clans SET Sought = ? WHERE ClanCode = ?", name, clan.integer(0));
    }
    tables.run("DELETE FROM Codes WHERE Kind = 'Names'");
    tables.run("INSERT INTO Codes (Kind, Last) VALUES ('Names', ?)", present);
}

void payTokens(League& league, int user, int tokens) {
    league.tables.run("UPDATE Users SET OnlineTokens = OnlineTokens - ? WHERE UserCode = ?", tokens, user);
}

void tidyUsers(League& league) {
    league.tables.run("UPDATE Users SET VideoTime = ? WHERE VideoTime > ?", league.now(), league.now());
    // `readUsers` counts a day's points while PointsDay isn't before today; a day ahead of the
    // clock would keep them until the clock caught up.
    league.tables.run("UPDATE Users SET PointsDay = ? WHERE PointsDay > ?", league.today(), league.today());
}
