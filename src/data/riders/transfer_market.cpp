/*
 * Finds riders for the transfer lists and keeps the shortlist in the table Cartera. Queries are
 * read by column position into one of three item types, so the order of a SELECT and the order of
 * the fields in its reader must be changed together. Functions that take a Connection don't catch
 * failures and can join a caller's transaction; the class methods open their own connection and
 * return what they have when something fails. Several searches get their whole SQL from the caller
 * and expect the columns named above each method.
 */
#include "transfer_market.h"

#include "log.h"
#include "milestone_counters.h"
#include "rider_readers.h"

#include <cmath>

namespace {

/// Reads each row of a query into a new item, up to a failure, whose message it gives.
template <class Item, class Read>
std::optional<QString> readItems(const QString& db, const QString& sql, QList<Item>& items, Read read) {
    // Items read before a failure stay in the list, so a caller may get a partial result along
    // with the message.
    return failureOf([&] {
        Connection connection(db);
        Statement rows = connection.query(sql);
        while (rows.next()) {
            Item item;
            read(rows, item);
            items.append(std::move(item));
        }
    });
}

/// Codes of riders with an open contract: condition, order and number. Only they are sorted, not the whole
/// rows.
const QString chosen =
    "(SELECT Rider.RiderCode FROM Rider INNER JOIN RiderContract ON RiderContract.RiderCode = Rider.RiderCode"
    " WHERE %1 AND RiderContract.Status = 0 ORDER BY %2 LIMIT %3)";

// 73.9 counts as 73: a rating is shown by its whole points already reached.
int ratingDown(float rating) { return static_cast<int>(std::floor(rating)); }

/// The riders of whom a condition holds, as they are today.
QList<RiderPortfolioItem> linesOf(const QString& db, const QString& condition) {
    QList<RiderPortfolioItem> riders;
    const QString sql =
        "SELECT Rider.RiderCode, Rider.Name, Surname, Age, Spec, Rider.Country, Average, Salary,"
        " coalesce(Abb, '---'), Scouted FROM Rider"
        " INNER JOIN RiderContract ON RiderContract.RiderCode = Rider.RiderCode"
        " LEFT JOIN Team ON Team.TeamCode = Rider.TeamCode WHERE ";
    // The reader must follow the column order of the SELECT above. The returned message isn't
    // used, so a failure shows only as a short or empty list. The LEFT JOIN keeps riders whose
    // team code has no row in Team; coalesce gives them dashes for a team.
    readItems(db, sql + condition, riders, [](const Statement& row, RiderPortfolioItem& rider) {
        float average = 0;
        row.into(rider.RiderCode, rider.Name, rider.Surname, rider.Age, rider.Spec, rider.Country, average,
                 rider.Salary, rider.Abb, rider.Scouted);
        // The average is read as a float first because the item keeps only the whole points.
        rider.Average = ratingDown(average);
    });
    return riders;
}

}  // namespace

QList<RiderPortfolioItem> TransferMarket::GetPortfolio(const QString& db) {
    return linesOf(db, "Scouted = 2");
}

QList<RiderPortfolioItem> TransferMarket::GetCartera(const QString& db) {
    return linesOf(db, "Rider.RiderCode IN (SELECT CodigoCiclista FROM Cartera)");
}

QList<RiderPortfolioItem> TransferMarket::GetReserve(const QString& db) {
    // Both conditions must hold: a present team code of 0 and a future contract with a team marked
    // as the player's.
    return linesOf(db,
                   "Rider.TeamCode = 0 AND Rider.RiderCode IN (SELECT RiderCode FROM RiderFutureContract"
                   " INNER JOIN Team ON Team.TeamCode = NewTeam WHERE Player = 1 AND StartSeason = 1)");
}

QList<RiderItem> bestFreeRiders(Connection& connection) {
    QList<RiderItem> riders;
    // The inner query picks the 15 best codes, but IN keeps no order, so the outer query has to
    // sort them again.
    readRiders(
        connection.query(selectRiders + " WHERE Rider.RiderCode IN " +
                         chosen.arg("TeamCode = 1000", "Average DESC", "15") + " ORDER BY Average DESC"),
        riders);
    return riders;
}

QList<RiderItem> ridersToBuy(Connection& connection, int ownTeam, int playerTeam, int levelMin,
                             int levelMax) {
    QList<RiderItem> riders;
    // The plus keeps SQLite from the index of teams: to read nearly all riders, it would jump about the file.
    const QString suitable =
        "+TeamCode < 41 AND TeamCode NOT IN (?, ?) AND Seasons > 1 AND Average > ? AND Average < ?";
    // The four values are bound in the order of the question marks. Both levels are exclusive:
    // with 70 and 75, a rider at 70.5 fits, but one at 70 or 75 doesn't. The inner random() picks
    // two riders, the outer one mixes their order.
    readRiders(connection.query(selectRiders + " WHERE Rider.RiderCode IN " +
                                    chosen.arg(suitable, "random()", "2") + " ORDER BY random()",
                                ownTeam, playerTeam, levelMin, levelMax),
               riders);
    return riders;
}

QList<RiderItem> TransferMarket::Get15Free(const QString& db) {
    QList<RiderItem> riders;
    attempt([&] {
        Connection connection(db);
        // The list is assigned only once the query has been read in full, so a failure leaves it
        // empty and not partly filled.
        riders = bestFreeRiders(connection);
    });
    return riders;
}

QList<RiderItem> TransferMarket::GetOthersTransfer(const QString& db, int ownTeam, int playerTeam,
                                                   int levelMin, int levelMax) {
    QList<RiderItem> riders;
    attempt([&] {
        Connection connection(db);
        // As with the free riders, the caller can't tell a failure from a market without suitable
        // riders: both give an empty list.
        riders = ridersToBuy(connection, ownTeam, playerTeam, levelMin, levelMax);
    });
    return riders;
}

// code, display name, speciality, age, rating, salary, team, country, first name, surname
QList<RiderCarteraItem> TransferMarket::ObtenerCiclistasBusqueda(const QString& db, const QString& sql) {
    QList<RiderCarteraItem> riders;
    // The rating goes straight into Media here, without the rounding down that the portfolio
    // searches apply.
    readItems(db, sql, riders, [](const Statement& row, RiderCarteraItem& rider) {
        row.into(rider.RiderCode, rider.Nombre, rider.Spec, rider.Age, rider.Media, rider.Sueldo,
                 rider.Equipo, rider.Pais, rider.name1, rider.surname);
    });
    return riders;
}

// code, display name, speciality, age, rating, salary, country, first name, surname
QList<RiderCarteraItem> TransferMarket::ObtenerCiclistasSinContrato(const QString& db, const QString& sql) {
    QList<RiderCarteraItem> riders;
    readItems(db, sql, riders, [](const Statement& row, RiderCarteraItem& rider) {
        // There is no team column in this search, so Equipo keeps the value a new item has.
        row.into(rider.RiderCode, rider.Nombre, rider.Spec, rider.Age, rider.Media, rider.Sueldo, rider.Pais,
                 rider.name1, rider.surname);
    });
    return riders;
}

// code, first name, surname, speciality, age, rating, salary, country, scouting mark
QList<RiderPortfolioItem> TransferMarket::GetFreeRiders(const QString& db, const QString& sql) {
    Log::write(sql);
    QList<RiderPortfolioItem> riders;
    // Failures go to succeeded here, unlike in the two searches above, which drop the message. The
    // rows read until then are still returned.
    succeeded(readItems(db, sql, riders, [](const Statement& row, RiderPortfolioItem& rider) {
        float average = 0;
        row.into(rider.RiderCode, rider.Name, rider.Surname, rider.Spec, rider.Age, average, rider.Salary,
                 rider.Country, rider.Scouted);
        rider.Average = ratingDown(average);
    }));
    return riders;
}

// code, first name, surname, speciality, age, rating, salary, team, country, scouting mark; seasons left, if
// the search asks for them
QList<RiderPortfolioItem> TransferMarket::GetTeamedRiders(const QString& db, const QString& sql) {
    Log::write(sql);
    QList<RiderPortfolioItem> riders;
    succeeded(readItems(db, sql, riders, [](const Statement& row, RiderPortfolioItem& rider) {
        float average = 0;
        row.into(rider.RiderCode, rider.Name, rider.Surname, rider.Spec, rider.Age, average, rider.Salary,
                 rider.Abb, rider.Country, rider.Scouted);
        rider.Average = ratingDown(average);
        constexpr int seasons = 10;
        // Columns count from 0, so index 10 is the eleventh and exists only if there are more than
        // ten. Without this test a search that leaves out the seasons couldn't use the same
        // reader.
        if (row.columns() > seasons) rider.Seasons = row.integer(seasons);
    }));
    return riders;
}

QList<RiderCarteraItem> TransferMarket::ObtenerCiclistasCartera(const QString& db) {
    const QString shortlist = "SELECT * FROM Cartera";
    Log::write(shortlist);
    QList<RiderCarteraItem> riders;
    succeeded(readItems(db, shortlist, riders,
                        [](const Statement& row, RiderCarteraItem& rider) {
                            // SELECT * gives the columns as the table defines them: a change to
                            // the layout of Cartera must be followed here and in the INSERT of
                            // addToShortlist, which names no columns either.
                            row.into(rider.RiderCode, rider.Nombre, rider.Spec, rider.Age, rider.Media,
                                     rider.Sueldo, rider.Equipo, rider.Pais);
                        }),
              "Exception ");
    return riders;
}

bool addToShortlist(Connection& connection, int riderCode) {
    // Codes from 43 on, such as the free pool's, are no teams: of those riders only the whole rating is
    // known.
    const QString copy =
        "INSERT INTO Cartera SELECT Rider.RiderCode, substr(Rider.Name, 1, 1) || '. ' || Surname, Spec, Age,"
        " iif(Rider.TeamCode < 43, Average, CAST(Average AS INTEGER)), Salary,"
        " iif(Rider.TeamCode < 43, Abb, '---'), Rider.Country FROM Rider"
        " INNER JOIN RiderContract ON RiderContract.RiderCode = Rider.RiderCode"
        " LEFT JOIN Team ON Team.TeamCode = Rider.TeamCode"
        " WHERE Rider.RiderCode = ? AND (Rider.TeamCode >= 43 OR Abb IS NOT NULL)";
    Log::write(copy);
    // True only if a row was really inserted, which the caller needs to know before counting the
    // milestone.
    return connection.run(copy, riderCode) > 0;
}

void removeFromShortlist(Connection& connection, int riderCode) {
    connection.run("DELETE FROM Cartera WHERE CodigoCiclista = ?", riderCode);
}

bool TransferMarket::AnadirACartera(const QString& db, int riderCode) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            // Copy and count share one transaction. A rider who wasn't found isn't counted, yet
            // that is no failure, so the method can still return true.
            if (addToShortlist(connection, riderCode))
                countMilestone(connection, Milestone::riderShortlisted, 1);
        });
    });
}

bool TransferMarket::EliminarDeCartera(const QString& db, int riderCode) {
    // Removing a rider who isn't on the list deletes no rows and raises no error. The milestone
    // isn't counted back.
    return attempt([&] {
        Connection connection(db);
        removeFromShortlist(connection, riderCode);
    });
}

bool TransferMarket::EstaEnCartera(const QString& db, int riderCode) {
    bool isThere = false;
    attempt([&] {
        // The count turns into a bool, so several rows for the same rider also mean yes. After a
        // failure the answer stays no.
        isThere =
            Connection(db).value("SELECT count(*) FROM Cartera WHERE CodigoCiclista = ?", riderCode).toInt();
    });
    return isThere;
}
