#pragma once

#include "league.h"

/// Reads users; `rest` follows the statement's FROM and has a "?" for each of the values.
template <class... Values>
QList<LeagueUser> readUsers(League& league, const QString& rest, const Values&... values) {
    // The points of a day and a week count until it is over.
    static const QString columns =
        "SELECT UserCode, UserName, TeamName, Abb, Clan, COALESCE(ClanName, ''), Points,"
        " CASE WHEN PointsDay >= ? THEN DailyPoints ELSE 0 END,"
        " CASE WHEN PointsDay >= ? THEN WeeklyPoints ELSE 0 END AS ThisWeek,"
        " Maillot, M1, M2, Culotte, C1, C2, DBSex, OnlineTokens, Races, RacesWon"
        " FROM Users LEFT JOIN Clans ON ClanCode = Clan ";
    QList<LeagueUser> users;
    for (const LeagueRow& row :
         league.tables.rows(columns + rest, league.today(), league.monday(), values...)) {
        LeagueUser& it = users.emplaceBack();
        row.into(it.UserCode, it.UserName, it.TeamName, it.Abb, it.Clan, it.ClanName, it.Points,
                 it.DailyPoints, it.WeeklyPoints, it.Maillot, it.M1, it.M2, it.Culotte, it.C1, it.C2,
                 it.DBSex, it.OnlineTokens, it.Races, it.RacesWon);
    }
    return users;
}

/// With his place among all users. Code 0: there is no such user.
LeagueUser findUser(League& league, int code);
/// By points, then by the last race's result; who has ridden none yet comes behind others with as many.
int positionOf(League& league, const LeagueUser& user);

/// The code of a mail address's account. 0: it has none.
int accountOf(League& league, const QString& mail);
/// Whether the sign-in provider's identifier and type are the account's.
bool isIdentityOf(League& league, int user, const QString& identifier, const QString& type);

/// A name or text as the league keeps it: of a length that fits others' lists, without what breaks answers.
/// Throws a BadValue if fewer than `least` letters are left.
QString keptText(const QString& text, int least, int most = League::longestName);

/// For LIKE … ESCAPE '!': names with this text anywhere in them, however it was typed.
QString patternFor(const QString& part);

/// Leagues from before `comparedName` have their names in another form beside them.
void compareNamesAnew(League& league);

void payTokens(League& league, int user, int tokens);

/// What users did in the future, before a league's clock was set back, they did now.
void tidyUsers(League& league);
