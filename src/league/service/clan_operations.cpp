/*
 * Answers requests to join, leave, kick from and create clans. Membership lives in Users.Clan,
 * where -1 means none, and a clan's row in Clans names its admin. The handlers check a request
 * against both tables first and write last, through enter, leave and payTokens, so a refused
 * request changes nothing. One that repeats what was already carried out gets the success code
 * again.
 */
#include "compared_name.h"
#include "league_operation.h"
#include "league_users.h"

namespace {

constexpr int shortestText = 3;  // of a clan's name and description

int membersOf(League& league, int clan) {
    return league.tables.number("SELECT COUNT(*) FROM Users WHERE Clan = ?", clan);
}

int adminOf(League& league, int clan) {
    return league.tables.number("SELECT Admin FROM Clans WHERE ClanCode = ?", clan);
}

void enter(League& league, int user, int clan) {
    league.tables.run("UPDATE Users SET Clan = ? WHERE UserCode = ?", clan, user);
}

// Sets LeftClan along with Clan, as hasLeft tells a repeated request from a wrong one by it.
void leave(League& league, int user, int clan) {
    league.tables.run("UPDATE Users SET Clan = -1, LeftClan = ? WHERE UserCode = ?", clan, user);
}

/// Whether he has no clan any more, and this was his last one: a request that comes twice is no error.
bool hasLeft(League& league, int user, int clan) {
    return league.tables.number(
               "SELECT COUNT(*) FROM Users WHERE UserCode = ? AND Clan = -1 AND LeftClan = ?", user, clan) >
           0;
}

HttpAnswer joinClan(League& league, const LeagueCall& call) {
    const int clan = call.number("clanCode", 1, INT_MAX);
    const LeagueUser user = findUser(league, call.user);
    // Comes before the payment, so a second request to join the same clan costs nothing.
    if (user.Clan == clan) return code("CJ");
    if (user.Clan > 0) return code("HC");
    // 0 stands for a clan without a row, and nobody must pay to enter one.
    if (adminOf(league, clan) == 0) throw BadValue();
    if (membersOf(league, clan) >= League::mostMembers) return code("CF");
    if (user.OnlineTokens < League::joinPrice) return code("NT");
    payTokens(league, call.user, League::joinPrice);
    enter(league, call.user, clan);
    return code("CJ");
}

HttpAnswer leaveClan(League& league, const LeagueCall& call) {
    const int clan = call.number("clan", 1, INT_MAX);
    if (hasLeft(league, call.user, clan)) return code("CL");
    if (findUser(league, call.user).Clan != clan) return code("E17");
    leave(league, call.user, clan);
    // Counts after leave, thus without him: 0 means that he was the last, and the clan goes too.
    if (membersOf(league, clan) == 0) {
        league.tables.run("DELETE FROM Clans WHERE ClanCode = ?", clan);
    } else if (adminOf(league, clan) == call.user) {
        // Most points win, and of equal ones the lower user code: with 300 points each, user 4
        // comes before user 7. He has left already and can't be chosen again.
        const int next = league.tables.number(
            "SELECT UserCode FROM Users WHERE Clan = ? ORDER BY Points DESC, UserCode LIMIT 1", clan);
        league.tables.run("UPDATE Clans SET Admin = ? WHERE ClanCode = ?", next, clan);
    }
    return code("CL");
}

HttpAnswer kickFromClan(League& league, const LeagueCall& call) {
    const int clan = call.number("clan", 1, INT_MAX);
    const int member = call.number("userTokick");
    if (adminOf(league, clan) != call.user) return code("E14");
    if (hasLeft(league, member, clan)) return code("KS");
    // An admin can't kick himself: only leaveClan passes the post on, which would otherwise stay
    // with an outsider.
    if (member == call.user || findUser(league, member).Clan != clan) return code("E15");
    leave(league, member, clan);
    return code("KS");
}

HttpAnswer createClan(League& league, const LeagueCall& call) {
    const QString name = keptText(call.text("clanName"), shortestText);
    const QString description = keptText(call.text("description"), shortestText, League::longestMotto);
    const LeagueUser user = findUser(league, call.user);
    const auto same =
        league.tables.rows("SELECT ClanCode, Admin FROM Clans WHERE Sought = ?", comparedName(name));
    // His own clan of this name shows that the request was carried out before. This must precede
    // the next check, which would refuse him for having a clan.
    if (!same.isEmpty() && same[0].integer(0) == user.Clan && same[0].integer(1) == call.user)
        return code("CC");
    if (user.Clan > 0 || !same.isEmpty()) throw BadValue();
    if (user.OnlineTokens < League::clanPrice) return code("E12");
    payTokens(league, call.user, League::clanPrice);
    const int clan = league.tables.newCode("Clans");
    league.tables.run(
        "INSERT INTO Clans (ClanCode, ClanName, Sought, Description, Admin) VALUES (?, ?, ?, ?, ?)", clan,
        name, comparedName(name), description, call.user);
    enter(league, call.user, clan);
    return code("CC");
}

}  // namespace

std::span<const LeagueOperation> clanOperations() {
    using enum LeagueAccess;
    static constexpr LeagueOperation operations[] = {
        {"JoinClan", identity, "userCode", "E20", "E20", joinClan},
        {"LeaveClan", identity, "userCode", "E16", "E17", leaveClan},
        {"KickFromClan", identity, "userCode", "E14", "E15", kickFromClan},
        {"CreateClan", identity, "userCode", "E13", "E13", createClan},
    };
    return operations;
}
