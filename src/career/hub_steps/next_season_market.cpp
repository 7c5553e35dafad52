/*
 * Decides, a night at a time, which riders of other teams stay and which sign elsewhere for next
 * season. The entry point looks at the day that is about to begin and, by date and chance, renews
 * contracts, signs riders, or does neither. A renewal raises Seasons to 2 in place, while a
 * signing keeps the old contract and adds a row to RiderFutureContract. The queries that pick
 * riders leave out both, so each night works on what the nights before have left. Nothing is kept
 * in memory between nights.
 */
#include "next_season_market.h"

#include "career_change.h"
#include "inbox_messages.h"
#include "random.h"
#include "retirement.h"

#include <algorithm>
#include <map>

namespace {

// The days, as they begin

constexpr std::array extensionDays = {4, 11, 24, 27};
constexpr int marketOpens = 29;
constexpr int surelyTransferDay = 30;

/// On one day of each range, on average, riders change teams.
struct DayRange {
    int first, last;
};
constexpr DayRange transferRanges[] = {{31, 34}, {36, 39}, {41, 49}, {51, 59}, {61, 69}};

bool isTransferDay(int day) {
    if (day == surelyTransferDay) return true;
    // Each night draws anew, so a range can bring no transfer day or several. On day 33 the first
    // range matches with a chance of 1 in 4, which makes one day on average over its four. Days
    // between the ranges, such as 35, don't match.
    return std::any_of(std::begin(transferRanges), std::end(transferRanges), [&](const DayRange& range) {
        return Random::source().between(range.first, range.last) == day;
    });
}

/// How many of the riders of each speciality (1 to 9) whose contract ends are settled at once.
constexpr std::array shares = {0.40, 0.45, 0.40, 0.35, 0.40, 0.40, 0.40, 0.30, 0.30};

constexpr int fullSquad = 20;               // of next season; nobody signs for such a team
constexpr int lastAge = retirementAge - 2;  // who is older retires with the season
constexpr int famousRiders = 10;

constexpr auto others = "TeamCode IN (SELECT TeamCode FROM Team WHERE Player <> 1 AND TeamCode < 1000)";

QList<int> codesOf(Statement rows) {
    QList<int> codes;
    while (rows.next()) codes.append(rows.integer(0));
    return codes;
}

// Extensions

/// Whether so many contracts end that next season's teams would hardly know themselves.
bool isMarketFlooded(Connection& connection) {
    constexpr double most = 0.3;
    // A comparison is 0 or 1 in SQLite, so the average is the share of contracts in their last
    // season: 31 of 100 flood the market, 30 of 100 don't.
    return connection
        .value("SELECT avg(Seasons = 1) > ? FROM Rider INNER JOIN RiderContract USING (RiderCode) WHERE " +
                   QString(others),
               most)
        .toInt();
}

bool isExtensionDay(Connection& connection, int day) {
    if (std::find(extensionDays.begin(), extensionDays.end(), day) == extensionDays.end()) return false;
    const bool isDrawn = Random::source().between(1, 2) == 1;
    // The last extension day is the last chance to thin out a flooded market, so there the draw
    // can be overruled.
    return isDrawn || (day == extensionDays.back() && isMarketFlooded(connection));
}

/// For each contract anew, as many riders of its speciality are drawn as its share of all contracts that end;
/// it is renewed if its own rider is among them. Some two of three are, and the others make the market.
void extendContracts(Connection& connection) {
    const QString ending =
        "Seasons = 1 AND RiderCode NOT IN"
        " (SELECT RiderCode FROM Rider INNER JOIN Team USING (TeamCode) WHERE Player = 1)";
    for (size_t i = 0; i < shares.size(); ++i) {
        // The random number is drawn for each row and lies between 0 and the count of the
        // speciality's riders less one. With 100 such riders, 150 ending contracts and a share of
        // 0.40, a contract is renewed if its number is below 60. Renewed ones no longer count as
        // ending, so the next speciality takes its share of a smaller total: after 27 renewals,
        // 0.45 of 123, which is 55.
        connection.run("UPDATE RiderContract SET Seasons = 2 WHERE " + ending +
                           " AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract)"
                           " AND RiderCode IN (SELECT RiderCode FROM Rider WHERE Spec = ?1)"
                           " AND abs(random() % (SELECT count(*) FROM Rider WHERE Spec = ?1)) <"
                           " (SELECT round(?2 * count(*)) FROM RiderContract WHERE " +
                           ending + ")",
                       static_cast<int>(i) + 1, shares[i]);
    }
}

// Transfers

QList<int> ridersToMove(Connection& connection) {
    QList<int> riders;
    for (size_t i = 0; i < shares.size(); ++i) {
        // Riders above the age limit are left out because they retire instead of moving. The fixed
        // order makes the shuffle depend on nothing but the random source.
        QList<int> free = codesOf(connection.query(
            "SELECT RiderCode FROM Rider INNER JOIN RiderContract USING (RiderCode) WHERE Seasons = 1"
            " AND Spec = ? AND Age <= ? AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract) "
            "AND " +
                QString(others) + " ORDER BY RiderCode",
            static_cast<int>(i) + 1, lastAge));
        Random::source().shuffle(free);
        // Of 12 free riders with a share of 0.40, 4.8 is rounded to 5. The list runs speciality by
        // speciality, so if places run out, the later specialities go without.
        riders += free.mid(0, std::lround(static_cast<double>(free.size()) * shares[i]));
    }
    return riders;
}

/// Places that the other teams still have for next season, by team.
std::map<int, int> placesLeft(Connection& connection) {
    std::map<int, int> places;
    // Counts who is sure to be in the team next season: those who have signed for it, and those
    // whose contract goes on, who aren't too old and haven't signed anywhere. With 4 signed and 13
    // staying, 20 - 4 - 13 leaves 3 places.
    Statement teams = connection.query(
        "SELECT TeamCode, ?1 - (SELECT count(*) FROM RiderFutureContract WHERE NewTeam = Team.TeamCode)"
        " - (SELECT count(*) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
        "    WHERE Rider.TeamCode = Team.TeamCode AND Seasons > 1 AND Age <= ?2"
        "    AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract))"
        " FROM Team WHERE " +
            QString(others),
        fullSquad, lastAge);
    while (teams.next()) {
        // Full teams get no entry, so whoever draws from the map finds at least one place.
        if (teams.integer(1) > 0) places[teams.integer(0)] = teams.integer(1);
    }
    return places;
}

void announceStars(Connection& connection, const CareerDay& today, const QList<int>& moved) {
    // Fame is measured over a wider circle than the transfers, up to team code 4999, but without
    // the player's own riders.
    const QList<int> famous =
        codesOf(connection.query("SELECT RiderCode FROM Rider WHERE TeamCode <> ? AND TeamCode < 5000"
                                 " ORDER BY Average DESC, RiderCode LIMIT ?",
                                 today.team, famousRiders));
    QStringList names;
    for (const int rider : moved) {
        if (!famous.contains(rider)) continue;
        names.append(
            connection.value("SELECT Name || ' ' || Surname FROM Rider WHERE RiderCode = ?", rider).toText());
    }
    if (names.isEmpty()) return;
    postMessage(connection, {.title = "msgTFichajesImportantes",
                             .body = "msgCFichajesImportantes",
                             .sender = "Manager",
                             .day = today.day + 1,
                             .season = today.season,
                             .values = {names.join(", ")}});
}

void signWithOthers(Connection& connection, const CareerDay& today) {
    std::map<int, int> places = placesLeft(connection);
    // Pay, bonuses and objectives are copied from the contract that ends; just the length, the
    // first season and the team are new.
    Statement agree = connection.prepare(
        "INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses, Objetivo1,"
        " Objetivo2, Objetivo3, NewTeam) SELECT RiderCode, Role, ?2, ?3, Salary, Bonuses, Objetivo1, "
        "Objetivo2,"
        " Objetivo3, ?4 FROM RiderContract WHERE RiderCode = ?1");
    Statement mark = connection.prepare("UPDATE RiderContract SET Status = 2 WHERE RiderCode = ?");
    QList<int> moved;
    for (const int rider : ridersToMove(connection)) {
        if (places.empty()) break;
        // Each team with a place is equally likely, however many places it has left.
        const auto team = std::next(places.begin(), Random::source().below(static_cast<int>(places.size())));
        agree.run(rider, Random::source().between(1, 3), today.season + 1, team->first);
        mark.run(rider);
        moved.append(rider);
        // A team leaves the map with its last place. This keeps every count above zero, and
        // `places` is checked for being empty before the next draw.
        if (--team->second == 0) places.erase(team);
    }
    announceStars(connection, today, moved);
}

}  // namespace

void FichajesOtrosEquipos(Connection& connection, const CareerDay& today) {
    // The step runs in the night, so all dates here are compared with the day that follows.
    const int day = today.day + 1;
    if (isExtensionDay(connection, day)) {
        extendContracts(connection);
    } else if (isTransferDay(day)) {
        signWithOthers(connection, today);
    }
    // The news that the market opens depends on the date alone, not on whether a contract was
    // settled.
    if (day != marketOpens) return;
    postMessage(connection, {.title = "msgTComienzoFichajes",
                             .body = "msgCComienzoFichajes",
                             .sender = "Manager",
                             .day = day,
                             .season = today.season});
}
