/*
 * Answers the calls that read rankings, searches and single users or clans; the tables stay as
 * they are. For lists, an operation hands a condition and a limit to `readUsers` or `readClans`,
 * and an overload of `listOf` turns what comes back into the answer. Positions are found in two
 * ways: by counting along a list that starts with the best of all, or by asking the tables how
 * many come before. The week's ranking is kept in `league.weekRanking` and shared by its callers
 * for some seconds.
 */
#include "league_operation.h"
#include "league_users.h"

namespace {

constexpr int mostFound = 50;    // users or clans
constexpr int mostRanked = 100;  // users

// Ties are broken as in `positionOf`, so that places counted along a list agree with those asked
// for singly. The limit's "?" ends the statement, so its value must be passed last.
constexpr auto byPoints = "ORDER BY Points DESC, LastPlace, UserCode LIMIT ?";

AnswerRecord forOthers(const LeagueUser& user) {
    return AnswerRecord::of(user, {"OnlineTokens", "VideosLeft"});
}

HttpAnswer listOf(const QList<LeagueUser>& users) {
    QList<AnswerRecord> teams;
    for (const LeagueUser& user : users) teams.append(forOthers(user));
    return {LeagueAnswer::list("teams", teams)};
}

// The list must start with the best of all users, since its first entry gets place 1 whoever it
// is.
HttpAnswer rankedListOf(QList<LeagueUser> users) {
    int position = 0;
    for (LeagueUser& user : users) user.Position = ++position;
    return listOf(users);
}

HttpAnswer positionAndTotal(League& league, const LeagueCall& call) {
    const LeagueUser user = findUser(league, call.number("UserCode"));
    if (user.UserCode == 0) throw BadValue();
    const int total = league.tables.number("SELECT COUNT(*) FROM Users");
    // The third of 250 users gets "3,250".
    return {LeagueAnswer::text(QString("%1,%2").arg(user.Position).arg(total))};
}

HttpAnswer top10(League& league, const LeagueCall&) { return rankedListOf(readUsers(league, byPoints, 10)); }

HttpAnswer clanRanking(League& league, const LeagueCall& call) {
    // The bounds start at 1, as 0 is no clan; `oneClan` leaves it out of its totals, too.
    return listOf(readUsers(league, QString("WHERE Clan = ? ") + byPoints,
                            call.number("ClanCode", 1, INT_MAX), League::mostMembers));
}

HttpAnswer clanMembers(League& league, const LeagueCall& call) {
    QList<LeagueUser> members = readUsers(league, QString("WHERE Clan = ? ") + byPoints,
                                          call.number("clanCode", 1, INT_MAX), League::mostMembers);
    // These are places among all users, not within the clan, so counting along the list wouldn't
    // do. Each member costs four more queries, which the limit on members keeps in bounds.
    for (LeagueUser& member : members) member.Position = positionOf(league, member);
    return listOf(members);
}

HttpAnswer searchUsers(League& league, const LeagueCall& call) {
    // Whatever isn't "true", in capitals or not, searches the teams' names.
    const bool byUser = call.text("user").toLower() == "true";
    // A column's name can't be given for a "?", so it is one of two fixed words, while the text
    // searched for goes in as a value. Positions aren't set, since the matches are just a part of
    // the ranking.
    return listOf(readUsers(
        league, QString("WHERE %1 LIKE ? ESCAPE '!' ").arg(byUser ? "SoughtUser" : "SoughtTeam") + byPoints,
        patternFor(call.text("query")), mostFound));
}

HttpAnswer otherUser(League& league, const LeagueCall& call) {
    const LeagueUser user = findUser(league, call.number("userCode"));
    // An unknown user has an answer of his own here, whereas `positionAndTotal` throws.
    if (user.UserCode == 0) return code("NU");
    return {LeagueAnswer::listOfOne(forOthers(user))};
}

HttpAnswer ranking(League& league, const LeagueCall&) {
    return rankedListOf(readUsers(league, byPoints, mostRanked));
}

/// All users have to be sorted for it, and everybody else would wait while somebody asks again and again.
HttpAnswer rankingOfWeek(League& league, const LeagueCall&) {
    constexpr int keptFor = 10;  // s
    KeptAnswer& kept = league.weekRanking;
    const qint64 age = league.now() - kept.made;
    // An answer made at 1000 serves until 1009 and is made anew at 1010. A negative age means that
    // the clock was set back; without that test the old answer would stay until the clock had
    // caught up.
    if (age < 0 || age >= keptFor) {
        const auto users =
            readUsers(league, "ORDER BY ThisWeek DESC, Points DESC, LastPlace, UserCode LIMIT ?", mostRanked);
        kept = {rankedListOf(users).body, league.now()};
    }
    return {kept.body};
}

/// Reads clans, the best first; `condition` has a "?" for each of the values but the last, the greatest
/// number.
template <class... Values>
QList<LeagueClan> readClans(League& league, const QString& condition, const Values&... values) {
    QList<LeagueClan> clans;
    // The left join keeps clans without members: COUNT(UserCode) passes over the NULL and gives 0,
    // and COALESCE makes 0 of the missing sum.
    for (const LeagueRow& row : league.tables.rows(
             "SELECT ClanCode, ClanName, Description, COUNT(UserCode), Admin, COALESCE(SUM(Points), 0) AS "
             "Total"
             " FROM Clans LEFT JOIN Users ON Clan = ClanCode " +
                 condition +
                 " GROUP BY ClanCode, ClanName, Description, Admin ORDER BY Total DESC, ClanCode LIMIT ?",
             values...)) {
        LeagueClan& it = clans.emplaceBack();
        row.into(it.ClanCode, it.ClanName, it.Description, it.Members, it.Admin, it.Points);
    }
    return clans;
}

HttpAnswer listOf(const QList<LeagueClan>& clans) {
    QList<AnswerRecord> records;
    for (const LeagueClan& clan : clans) records.append(AnswerRecord::of(clan));
    return {LeagueAnswer::list("clans", records)};
}

HttpAnswer oneClan(League& league, int clanCode) {
    QList<LeagueClan> found = readClans(league, "WHERE ClanCode = ?", clanCode, 1);
    if (found.isEmpty()) throw BadValue();
    LeagueClan& clan = found[0];
    // Counts the clans before this one in the order of `readClans`: a greater total, or the same
    // total and a smaller code. If clans 5, 2 and 8 have 900, 700 and 700 points, clan 8 is 1 + 2
    // = 3rd.
    clan.Position = 1 + league.tables.number(
                            "SELECT COUNT(*) FROM (SELECT Clan, SUM(Points) AS Total FROM Users"
                            " WHERE Clan > 0 GROUP BY Clan) AS Totals"
                            " WHERE Total > ? OR (Total = ? AND Clan < ?)",
                            clan.Points, clan.Points, clanCode);
    return {LeagueAnswer::record(AnswerRecord::of(clan))};
}

HttpAnswer clanBasic(League& league, const LeagueCall& call) {
    return oneClan(league, call.number("clanCode"));
}
// The same answer as `clanBasic`; the call just names its parameter otherwise.
HttpAnswer openClan(League& league, const LeagueCall& call) { return oneClan(league, call.number("Clan")); }

HttpAnswer searchClans(League& league, const LeagueCall& call) {
    return listOf(
        readClans(league, "WHERE Sought LIKE ? ESCAPE '!'", patternFor(call.text("query")), mostFound));
}

HttpAnswer topClans(League& league, const LeagueCall& call) {
    // Without a condition the list starts with the best of all clans, so counting along it gives
    // their places.
    QList<LeagueClan> clans = readClans(league, "", call.number("count", 1, mostRanked));
    int position = 0;
    for (LeagueClan& clan : clans) clan.Position = ++position;
    return listOf(clans);
}

}  // namespace

std::span<const LeagueOperation> rankingOperations() {
    using enum LeagueAccess;
    // GetClanClassification and GetClanStats list the same members in the same order, but the
    // second also gives their positions.
    static constexpr LeagueOperation operations[] = {
        {"PositionAndTotalUsers", everybody, "", "E6", "E6", positionAndTotal},
        {"GetServerTop10", everybody, "", "E6", "E6", top10},
        {"GetClanClassification", everybody, "", "E6", "E6", clanRanking},
        {"FindUser", everybody, "", "E21", "E21", searchUsers},
        {"otherUserBasicData", everybody, "", "E19", "E19", otherUser},
        {"ListClas", everybody, "", "E23", "E23", ranking},
        {"ListClasWeek", everybody, "", "E23", "E23", rankingOfWeek},
        {"GetClanStats", everybody, "", "E9", "E9", clanMembers},
        {"GetClanBasic", everybody, "", "E10", "E10", clanBasic},
        {"OpenClan", everybody, "", "E18", "E18", openClan},
        {"FindClan", everybody, "", "E11", "E11", searchClans},
        {"ListTopClan", everybody, "", "E22", "E22", topClans},
    };
    return operations;
}
