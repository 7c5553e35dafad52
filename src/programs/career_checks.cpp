/*
 * Checks the database of a running career and returns each breach as a line of text. Most rules
 * are SQL queries that check() runs; figures that need the game's own arithmetic are compared in
 * code. inTheEvening() also works out what the night should do to the accounts and notes the last
 * message, and inTheMorning() compares the outcome, so they have to be called in turn around each
 * night. Both begin with alwaysHolds(), which remembers the first division's size and the
 * balance's unexplained part from one call to the next.
 */
#include "career_checks.h"

#include "club_costs.h"
#include "desk.h"
#include "number_list.h"
#include "save_slots.h"
#include "sponsor_contracts.h"
#include "sqlite_control.h"
#include "staff_contracts.h"

#include <QSet>

#include <numeric>
#include <span>

namespace {

/// A rule, and a query for whatever breaks it.
struct Rule {
    // Begins the message of a failure, so it states what should be true.
    const char* meaning;
    // Gives a row for each breach and none if the rule holds. Its columns are printed as they
    // come, so they should identify the case. ?1, ?2 and ?3 are the values handed to check(), in
    // that order.
    const char* breaches;
};

/// In season ?1. Worlds that players make may begin with smaller squads; the first winter fills them.
constexpr Rule squads[] = {
    {"A squad has 15 to 30 riders, the player's as few as he likes",
     "SELECT Team.TeamCode, count(RiderCode) FROM Team LEFT JOIN Rider USING (TeamCode)"
     " GROUP BY Team.TeamCode"
     " HAVING count(RiderCode) NOT BETWEEN iif(Player = 1, 0, iif(?1 = 1, 1, 15)) AND 30"},
};

// These take no values and so hold on whatever day they are asked. In the rule on specialities the
// LEFT JOIN keeps those that no rider has, with a count of 0. With 300 riders in teams, 10 of a
// speciality are enough, and 9 are a breach, as 30 * 9 = 270 is less than 300.
constexpr Rule always[] = {
    {"A rider has a team, is free or has retired",
     "SELECT RiderCode, TeamCode FROM Rider WHERE TeamCode NOT IN (SELECT TeamCode FROM Team)"
     " AND TeamCode NOT IN (1000, 5000)"},
    {"Each rider has one contract and one set of skills",
     "SELECT RiderCode FROM Rider WHERE"
     " (SELECT count(*) FROM RiderContract WHERE RiderContract.RiderCode = Rider.RiderCode) <> 1 OR"
     " (SELECT count(*) FROM RiderStats WHERE RiderStats.RiderCode = Rider.RiderCode) <> 1"},
    {"Nobody has the contract or the skills of a rider who isn't there",
     "SELECT RiderCode FROM RiderContract WHERE RiderCode NOT IN (SELECT RiderCode FROM Rider)"
     " UNION SELECT RiderCode FROM RiderStats WHERE RiderCode NOT IN (SELECT RiderCode FROM Rider)"},
    {"A rider in a team has a contract that pays him",
     "SELECT RiderCode, Seasons, Salary FROM Rider INNER JOIN RiderContract USING (RiderCode)"
     " INNER JOIN Team USING (TeamCode) WHERE Seasons < 1 OR Salary < 1"},
    {"Each youth has one set of skills",
     "SELECT RiderCode FROM Juvenil WHERE RiderCode NOT IN (SELECT RiderCode FROM JuvenilStats)"},
    {"Ratings and condition stay within 1 and 100",
     "SELECT RiderCode, Average, Condition FROM Rider WHERE Average NOT BETWEEN 1 AND 100"
     " OR Condition NOT BETWEEN 0 AND 100"},
    {"No skill is above 100",
     "SELECT RiderCode, max(Resistencia, Recuperacion, MediaMontana, AltaMontana, Llano, Contra, Paves,"
     " Descenso, Sprint, Explosividad) AS Best FROM RiderStats WHERE Best > 100"
     " UNION ALL SELECT RiderCode, max(Resistencia, Recuperacion, MediaMontana, AltaMontana, Llano, Contra,"
     " Paves, Descenso, Sprint, Explosividad) AS Best FROM JuvenilStats WHERE Best > 100"},
    {"Of the teams' riders, one in thirty, at least, has each speciality",
     "WITH Specialities (Code) AS (VALUES (1), (2), (3), (4), (5), (6), (7), (8), (9)),"
     " Riders AS (SELECT Spec FROM Rider INNER JOIN Team USING (TeamCode))"
     " SELECT Code, count(Spec) FROM Specialities LEFT JOIN Riders ON Spec = Code GROUP BY Code"
     " HAVING 30 * count(Spec) < (SELECT count(*) FROM Riders)"},
    {"Nobody has fewer than no tokens", "SELECT Temporada FROM Finanzas WHERE Indice = 17 AND Temporada < 0"},
    {"A place on the kit has one sponsor",
     "SELECT ApareceComoPatrocinador FROM Sponsors WHERE Seleccionado = 1 GROUP BY 1 HAVING count(*) > 1"},
};

/// For the evening of day ?1 in season ?2.
constexpr Rule everyEvening[] = {
    {"Who is at a race is at one that goes on",
     "SELECT RiderCode, StatusType FROM Rider WHERE Status = 1 AND StatusType NOT IN"
     " (SELECT RaceCode FROM Races WHERE ?1 BETWEEN StartDate AND EndDate AND ?2 > 0)"},
    {"Each of today's stages has been run once",
     "SELECT Name, ?1 - StartDate + 1 FROM Races WHERE ?1 BETWEEN StartDate AND EndDate AND 1 <>"
     " (SELECT count(*) FROM RaceStageResults WHERE Race = RaceCode AND Season = ?2"
     "  AND Stage = ?1 - StartDate + 1)"},
    {"No other stage has a result",
     "SELECT Race, Stage FROM RaceStageResults LEFT JOIN Races ON RaceCode = Race"
     " WHERE Name IS NULL OR Season <> ?2 OR Stage > Stages OR StartDate + Stage - 1 > ?1"},
};

/// For the morning of day ?1 in season ?2. ?3 is the evening's last message; a new season begins a new inbox.
constexpr Rule everyMorning[] = {
    {"What the night tells bears the morning's date",
     "SELECT TitleStringCode, Date FROM Mensajes WHERE MessageCode > iif(?1 = 1, 0, ?3)"
     " AND Date <> ?1 || '/' || ?2"},
};

/// On the first day at headquarters, where the computer's teams sign whom they like: whatever lies free now
/// is theirs a year later, and nobody else wins any more.
constexpr Rule firstDay[] = {
    {"Hardly any of the best riders are free",
     "SELECT count(*), 'are better than the teams'' thirtieth' FROM Rider WHERE TeamCode = 1000 AND Average >"
     " (SELECT Average FROM Rider INNER JOIN Team USING (TeamCode) ORDER BY 1 DESC LIMIT 1 OFFSET 29)"
     " HAVING count(*) > 3"},
};

/// Adds what breaks the rules; of each rule the first few cases.
template <class... Values>
void check(QStringList& failures, Connection& connection, std::span<const Rule> rules,
           const Values&... values) {
    constexpr int most = 5;
    for (const auto& [meaning, breaches] : rules) {
        QStringList cases;
        Statement rows = connection.query(breaches, values...);
        // The size is tested first, so no sixth row is fetched, and a rule that thousands of
        // riders break still gives a readable message.
        while (cases.size() < most && rows.next()) {
            QStringList cells;
            for (int column = 0; column < rows.columns(); ++column) cells.append(rows.value(column).toText());
            cases.append(cells.join(' '));
        }
        // One failure for each rule, with its cases in a row: two breaches with two columns read
        // "…, but: 12 0; 15 0".
        if (!cases.isEmpty()) failures.append(QString(meaning) + ", but: " + cases.join("; "));
    }
}

/// Riders in two line-ups of today, or in one of another team.
QStringList misplacedRiders(Connection& connection, int day, int season) {
    // The team of each rider by his code, read once so that the loop below needs no query for each
    // rider.
    std::map<int, int> teams;
    Statement riders = connection.query("SELECT RiderCode, TeamCode FROM Rider");
    while (riders.next()) teams[riders.integer(0)] = riders.integer(1);

    QStringList misplaced;
    QSet<int> seen;
    // Riders of '0' is an entry without a line-up, which would otherwise be decoded as a rider.
    Statement lineUps = connection.query(
        "SELECT TeamCode, Riders FROM RaceRegister INNER JOIN Races USING (RaceCode)"
        " WHERE ? BETWEEN StartDate AND EndDate AND Season = ? AND Riders <> '0'",
        day, season);
    while (lineUps.next()) {
        for (const int rider : decodeList(lineUps.text(1))) {
            // A rider in two line-ups is reported at the second one. One who isn't in the table
            // Rider gets team 0 from the map and so counts as misplaced in the line-up of a team
            // with another code.
            if (seen.contains(rider) || teams[rider] != lineUps.integer(0)) {
                misplaced.append(QString::number(rider));
            }
            seen.insert(rider);
        }
    }
    return misplaced;
}

/// What the sponsors pay in the night.
int sponsorPayments(const Desk& manager) {
    int money = 0;
    for (const SponsorItem& sponsor : manager.sqLite->LoadContractedSponsors(manager.db())) {
        if (sponsor.DiaFinContrato == 0) continue;  // ends tonight
        money += sponsorMoney(sponsor.AportacionDiaria, sponsor.Nivel, sponsor.TipoPatrocinador, 1);
    }
    return money;
}

/// What headquarters pay for bikes and vehicles.
int hubMaterial(const Desk& manager) {
    // A positive amount, like the other costs; expectPayments() turns the sign.
    SQLiteControl& data = *manager.sqLite;
    return data.ApagarporMaterial(manager.db()) + data.obtenerPrecioMejora(manager.db(), 1) +
           data.obtenerPrecioMejora(manager.db(), 2);
}

/// The stays at races of the player's team that begin the day after: from the cheapest to the dearest.
std::array<int, 2> stays(Connection& connection, int day, int season, int team) {
    // A race of one day counts 6000 and a longer one 10000. Without any race coalesce() makes it
    // 0, and both ends of the range are 0.
    const int average = connection
                            .value(
                                "SELECT coalesce(sum(iif(Stages = 1, 6000, 10000)), 0) FROM RaceRegister"
                                " INNER JOIN Races USING (RaceCode)"
                                " WHERE StartDate = ? AND Season = ? AND TeamCode = ?",
                                day + 1, season, team)
                            .toInt();
    // A fifth to either side: one race of each kind makes 16000, hence 12800 to 19200.
    return {average * 4 / 5, average * 6 / 5};
}

}  // namespace

QStringList CareerChecks::alwaysHolds(const Desk& manager) {
    QStringList failures;
    Connection connection(manager.db());
    check(failures, connection, squads, manager.season());
    check(failures, connection, always);
    const int inFirst = connection.value("SELECT count(*) FROM Team WHERE Category = 1").toInt();
    // On the first call there is no earlier size, so the number is compared with itself and
    // passes.
    if (inFirst != firstDivision_.value_or(inFirst)) failures.append("The first division has another size");
    firstDivision_ = inFirst;

    const int inAccounts =
        connection.value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < ?", Account::balance).toInt();
    // The part of the balance that the accounts don't explain. A payment that is booked moves both
    // and leaves it alone: with a balance of 500000 and 120000 in the accounts it is 380000, and
    // stays so when both fall by 10000. If the balance alone falls, it becomes 370000, and the
    // failure tells of −10000.
    const int rest = balanceOf(connection, Account::balance) - inAccounts;
    // The accounts begin anew with a season, so values are compared only within one.
    if (season_ == manager.season() && rest != notInAccounts_) {
        failures.append(QString("The balance moved by %1 without an account").arg(rest - notInAccounts_));
    }
    season_ = manager.season();
    // Kept after a failure too, so that one unbooked payment is reported once and not at every
    // later check.
    notInAccounts_ = rest;
    return failures;
}

QStringList CareerChecks::inTheEvening(const Desk& manager) {
    QStringList failures = alwaysHolds(manager);
    Connection connection(manager.db());
    const int day = manager.dayOfSeason();
    check(failures, connection, everyEvening, day, manager.season());
    const QStringList misplaced = misplacedRiders(connection, day, manager.season());
    if (!misplaced.isEmpty()) failures.append("Riders in a wrong line-up: " + misplaced.join(", "));
    // Reports wrong promises at once and fills `tomorrow_` for the morning.
    expectPayments(manager, failures);
    // Messages with a higher code come from the night, and everyMorning looks at those. An empty
    // inbox gives 0.
    lastMessage_ = connection.value("SELECT coalesce(max(MessageCode), 0) FROM Mensajes").toInt();
    return failures;
}

void CareerChecks::expectPayments(const Desk& manager, QStringList& failures) {
    Connection connection(manager.db());
    // Last evening's figures have to go: an account that isn't expected today would otherwise be
    // compared with an old amount.
    tomorrow_.clear();
    const auto expect = [&](Account account, int least, int most) {
        if (account == Account::balance && manager.isInDebt()) return;  // he buys money before he can go on
        // Turns a change into the figures that the account should show: at 1000 now, wages of −200
        // give 800 to 800.
        const int now = balanceOf(connection, account);
        tomorrow_[account] = {now + least, now + most};
    };
    const bool isHub = frontEnd(connection) == FrontEnd::hub;
    const bool isLast = manager.dayOfSeason() == manager.lastDay();
    // This night follows another reckoning, so only the balance is expected, and the comparison of
    // promises below is left out.
    if (isHub && isLast) {  // it pays next season's people
        const int all =
            std::accumulate(dailyAccounts.begin(), dailyAccounts.end(), 0,
                            [&](int sum, Account account) { return sum + manager.account(account).Dia; });
        return expect(Account::balance, all, all);
    }
    const int income = sponsorPayments(manager);
    const int wages = RecalculateSquadSalary(connection);
    const int youthWages = RecalculateSubSalary(connection);
    const int material =
        isHub ? hubMaterial(manager) : CalculateFleetCost(connection) + CalculateMaterialCost(connection);
    // Income is positive and costs are negative, as in the accounts, so that each amount can be
    // compared directly with the account's figure for the day.
    const std::map<Account, int> due = {{Account::sponsors, income},
                                        {Account::riderWages, -wages},
                                        {Account::youthWages, -youthWages},
                                        {Account::staff, isHub ? -dailyStaffPay(connection) : 0},
                                        {Account::fleetAndMaterial, -material}};
    for (const auto& [account, money] : due) {
        // What the account announces for the day, against what the functions above work out from
        // the contracts and the fleet.
        const int figure = manager.account(account).Dia;
        if (figure == money) continue;
        failures.append(QString("Account %1 promises %2, and the night books %3")
                            .arg(static_cast<int>(account))
                            .arg(figure)
                            .arg(money));
    }
    if (!isLast) {
        expect(Account::riderWages, -wages, -wages);
        expect(Account::youthWages, -youthWages, -youthWages);
        expect(Account::fleetAndMaterial, -material, -material);
        expect(Account::sponsors, income, income);
        // The stays aren't known as an exact sum. The account is noted as it is now, and
        // inTheMorning() widens it to a range.
        expect(Account::raceStays, 0, 0);
    } else {  // the accounts begin anew, and the shop sells too
        constexpr int bestSales = 50000;
        // Headquarters have returned above, and in the other front end the staff costs 0, so it is
        // missing from this sum.
        const int all = income - wages - youthWages - material;
        // Sales can only add: with 100000 in the balance and −3000 due, 97000 to 147000 will do.
        expect(Account::balance, all, all + bestSales);
    }
}

QStringList CareerChecks::inTheMorning(const Desk& manager) {
    QStringList failures = alwaysHolds(manager);
    Connection connection(manager.db());
    check(failures, connection, everyMorning, manager.dayOfSeason(), manager.season(), lastMessage_);
    // The rule is about the computer's teams at headquarters, so it isn't asked in the other front
    // end.
    if (manager.dayOfSeason() == 1 && frontEnd(connection) == FrontEnd::hub) {
        check(failures, connection, firstDay);
    }
    // The night books stays for races that begin the day after this morning: on day 11, those of
    // day 12. After a season's last night `tomorrow_` has no entry for stays, and the range goes
    // unused.
    const auto [cheapest, dearest] =
        stays(connection, manager.dayOfSeason(), manager.season(), manager.UserData.TeamCode);
    // Each entry is copied, so moving its limits leaves `tomorrow_` as the evening wrote it.
    // Before the first evening there is nothing to compare.
    for (auto [account, expected] : tomorrow_) {
        if (account == Account::raceStays) {
            // Costs lower the account, so the dearest stay sets the lower limit. From −50000,
            // stays of 12800 to 19200 allow −69200 to −62800.
            expected.least -= dearest;
            expected.most -= cheapest;
        }
        const int now = balanceOf(connection, account);
        // Both limits count as right, which lets an exact amount be given as a range from itself
        // to itself.
        if (now >= expected.least && now <= expected.most) continue;
        failures.append(QString("Account %1 stands at %2 after the night, not at %3 to %4")
                            .arg(static_cast<int>(account))
                            .arg(now)
                            .arg(expected.least)
                            .arg(expected.most));
    }
    return failures;
}
