/*
 * Wraps the league's users and clans in rows for lists, and builds the names of the pictures of
 * their kits and faces. A kit is the jersey's name with that of the shorts behind it. Both rowsOf
 * number the rows as they come, so a ranked list must arrive sorted.
 */
#include "league_rows.h"

#include "rider_body.h"

namespace {

/// Whoever has sent no kit yet wears white.
QString picture(int pattern, const QString& color1, const QString& color2) {
    const auto digits = [](const QString& color) {
        // Keeps the last six characters: "#80FF8800" and "#FF8800" both give "FF8800".
        return color.size() < 6 ? QString("ffffff") : color.right(6);
    };
    return QString("%1/%2/%3").arg(pattern).arg(digits(color1), digits(color2));
}

}  // namespace

QString LeagueUserRow::jersey() const { return picture(user.Maillot, user.M1, user.M2); }
QString LeagueUserRow::kit() const { return jersey() + '/' + picture(user.Culotte, user.C1, user.C2); }

QString LeagueUserRow::face() const {
    constexpr int age = 27;
    // Seeded by the code, so the same user gets the same face without its being stored.
    SeededRandom random(static_cast<std::uint64_t>(user.UserCode));
    return QString("%1/%2/%3").arg(drawFace({1, 3, 2}, random)).arg(user.DBSex).arg(age);
}

QList<LeagueUserRow> rowsOf(const QList<LeagueUser>& users, int own, bool isRanked) {
    QList<LeagueUserRow> rows;
    for (const LeagueUser& user : users) {
        const int place = isRanked ? static_cast<int>(rows.size()) + 1 : 0;
        rows.append({user, place, user.Points, user.UserCode == own});
    }
    return rows;
}

QList<LeagueClanRow> rowsOf(const QList<LeagueClan>& clans, int own, bool isRanked) {
    QList<LeagueClanRow> rows;
    for (const LeagueClan& clan : clans) {
        const int place = isRanked ? static_cast<int>(rows.size()) + 1 : 0;
        rows.append({clan, place, clan.ClanCode == own});
    }
    return rows;
}

#include "moc_league_rows.cpp"
