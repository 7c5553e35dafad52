#include "season_report.h"

#include "club_costs.h"
#include "desk.h"
#include "sponsor_contracts.h"
#include "sqlite_control.h"

#include <QFileInfo>

#include <cstdio>
#include <numeric>

namespace {

constexpr double million = 1e6;

/// The mean of what `value` gives for each item.
template <class Items, class Value>
double mean(const Items& items, Value value) {
    double sum = 0;
    for (const auto& item : items) sum += value(item);
    return items.isEmpty() ? 0 : sum / static_cast<double>(items.size());
}

template <class Items, class Condition>
int percent(const Items& items, Condition condition) {
    return qRound(100 * mean(items, condition));
}

double meanForm(const RiderItem& rider) {
    return mean(rider.Status.FormArray, [](int form) { return form; });
}

struct Club {
    int code = 0;
    QString abbreviation;
    int level = 0;
    int division = 0;
    int races = 0;
    int stageWins = 0;
    int raceWins = 0;
    int wages = 0;  // of the season
};

QList<Club> clubs(Connection& connection, const QString& order) {
    QList<Club> all;
    Statement rows = connection.query(
        "SELECT TeamCode, Abb, Level, Category, Races, StageWins, RaceWins,"
        " (SELECT coalesce(sum(Salary), 0) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
        "  WHERE Rider.TeamCode = Team.TeamCode)"
        " FROM Team ORDER BY " +
        order);
    while (rows.next()) {
        Club& club = all.emplaceBack();
        rows.into(club.code, club.abbreviation, club.level, club.division, club.races, club.stageWins,
                  club.raceWins, club.wages);
    }
    return all;
}

/// What a season would leave to a player with this club, prizes aside: average sponsors in all places, the
/// riders' wages, and the smallest vehicles and bikes.
double seasonBalance(Connection& connection, const Club& club, int days) {
    constexpr int places = 5;
    constexpr int runningCosts = 30000;  // a day
    const int rate =
        connection.value("SELECT CAST(avg(AportacionInicial + AportacionDiaria) AS INTEGER) FROM Sponsors")
            .toInt();
    double balance = -club.wages - 1.0 * days * runningCosts;
    for (int place = 1; place <= places; ++place) balance += sponsorMoney(rate, club.level, place, days);
    return balance;
}

}  // namespace

void SeasonReport::line(int table, const QString& heading, const QString& text) {
    while (tables_.size() <= table) tables_.append(Table());
    tables_[table].heading = heading;
    tables_[table].lines.append(text);
}

void SeasonReport::addWorld(const Desk& manager) {
    const QString& db = manager.db();
    Connection connection(db);
    QList<RiderItem> riders = manager.sqLite->GetRiderData(db, -1, false);
    QList<RiderItem> free = riders;
    riders.removeIf([](const RiderItem& rider) { return rider.TeamCode > TeamCodes::lastTeam; });
    free.removeIf([](const RiderItem& rider) { return rider.TeamCode != TeamCodes::freePool; });
    const auto byAverage = [](const RiderItem& a, const RiderItem& b) { return a.Average > b.Average; };
    std::sort(riders.begin(), riders.end(), byAverage);
    std::sort(free.begin(), free.end(), byAverage);
    const auto average = [](const RiderItem& rider) { return rider.Average; };

    line(0, "Riders   best 10th  all | age  <23  >33 | form | free: number best all",
         QString::asprintf("%6.0f %4.0f %4.0f | %.1f %2d%% %3d%% | %4.0f | %12d %4.0f %3.0f",
                           riders[0].Average, riders[9].Average, mean(riders, average),
                           mean(riders, [](const RiderItem& rider) { return rider.Age; }),
                           percent(riders, [](const RiderItem& rider) { return rider.Age < 23; }),
                           percent(riders, [](const RiderItem& rider) { return rider.Age > 33; }),
                           mean(riders, meanForm), static_cast<int>(free.size()),
                           free.isEmpty() ? 0 : free[0].Average, mean(free, average)));

    QString specialities;
    for (int speciality = 1; speciality <= 9; ++speciality) {
        QList<RiderItem> those = riders;
        those.removeIf([=](const RiderItem& rider) { return rider.Spec != speciality; });
        specialities += QString::asprintf(" %4d %2.0f %2.0f", static_cast<int>(those.size()),
                                          mean(those.mid(0, 10), average),
                                          mean(those, [](const RiderItem& rider) { return rider.Age; }));
    }
    line(
        1,
        "Number, average of the ten best and age: time trial, grand tours, stage races, climbers, sprinters, "
        "cobbles, classics, attackers, rouleurs",
        specialities);

    const QList<Club> byLevel = clubs(connection, "Level DESC, TeamCode");
    const auto isOwn = [&](const Club& club) { return club.code == manager.UserData.TeamCode; };
    QString money;
    for (const Club& club : {byLevel.first(), byLevel[byLevel.size() / 2], byLevel.last()}) {
        money += QString::asprintf(" %5d %5.1f %+6.1f |", club.level, club.wages / million,
                                   seasonBalance(connection, club, manager.lastDay()) / million);
    }
    const Club own = *std::find_if(byLevel.begin(), byLevel.end(), isOwn);
    money += QString::asprintf(" %5d %5.1f", own.level, own.wages / million);
    line(2,
         "Clubs: level, wages and what a season leaves, in millions: best | middle | weakest | the player's",
         money);

    QString books;
    for (int account = 1; account <= static_cast<int>(Account::balance); ++account) {
        books += QString::asprintf(" %5.2f", balanceOf(connection, Account(account)) / million);
    }
    line(3,
         "The player's books in millions: sponsors, prizes, start money, shop, other, bought; wages, youth, "
         "staff, "
         "material, stays, camps, shop, fees, dismissals; balance and tokens",
         books + QString::asprintf(" %4d", balanceOf(connection, Account::tokens)));

    const QList<Club> ranking = clubs(connection, teamRanking);
    teams_.clear();
    for (const Club& club : ranking) {
        teams_.append(QString::asprintf("%-5s %8d %5d %5d %6d %5d", qPrintable(club.abbreviation),
                                        club.division, club.level, club.races, club.stageWins,
                                        club.raceWins));
    }
    const auto place = std::find_if(ranking.begin(), ranking.end(), isOwn) - ranking.begin() + 1;
    const int stages = std::accumulate(ranking.begin(), ranking.end(), 0,
                                       [](int sum, const Club& club) { return sum + club.stageWins; });
    const auto winner = std::max_element(riders.begin(), riders.end(), [](const auto& a, const auto& b) {
        return a.Results.StageWins < b.Results.StageWins;
    });
    line(4,
         "Races   first: stages races | second: stages races | winning teams, riders | most stages by one |"
         " the player's division, place, races, stages won, races won",
         QString::asprintf(
             "%7s %6d %5d | %8s %6d %5d | %9d %11d | %12d of %d | %d %5d %5d %5d %5d",
             qPrintable(ranking[0].abbreviation), ranking[0].stageWins, ranking[0].raceWins,
             qPrintable(ranking[1].abbreviation), ranking[1].stageWins, ranking[1].raceWins,
             static_cast<int>(std::count_if(ranking.begin(), ranking.end(),
                                            [](const Club& club) { return club.stageWins > 0; })),
             static_cast<int>(
                 std::count_if(riders.begin(), riders.end(),
                               [](const RiderItem& rider) { return rider.Results.StageWins > 0; })),
             winner->Results.StageWins, stages, own.division, static_cast<int>(place), own.races,
             own.stageWins, own.raceWins));
}

void SeasonReport::addCost(const Desk& manager, const Times& times) {
    const double size = static_cast<double>(QFileInfo(QString(manager.db()).remove("URI=file:")).size());
    line(5, "Saved game in MB | processor time: ms a day, slowest day, s for the season",
         QString::asprintf("%13.2f    | %24.0f %12.0f %17.1f", size / million,
                           times.season / manager.lastDay(), times.slowestDay, times.season / 1000));
    std::fprintf(stderr, "Season %d: %.0f s\n", manager.season() - 1, times.season / 1000);
}

void SeasonReport::print() const {
    for (const Table& table : tables_) {
        std::printf("\n%s\n", qPrintable(table.heading));
        int season = 0;
        for (const QString& text : table.lines) std::printf("%3d%s\n", ++season, qPrintable(text));
    }
    std::printf("\nLast season: division, level, races, stages won, races won\n%s\n",
                qPrintable(teams_.join('\n')));
}
