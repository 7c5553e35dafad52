/*
 * Builds the query for the transfer market by appending one condition per criterion to a common
 * SELECT; a speciality or country of 0 adds none.
 */
#include "market_search.h"

#include "rider_contracts.h"

QString MarketSearch::sql(int ownTeam) const {
    QString sql =
        "SELECT Rider.RiderCode, Rider.Name, Rider.Surname, Spec, Age, Average, Salary, %1Rider.Country, "
        "Scouted%3"
        " FROM Rider INNER JOIN RiderContract ON Rider.RiderCode = RiderContract.RiderCode%2"
        " WHERE Rider.RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract)";
    // Riders without a team get no Abb and Seasons columns and no join with Team, so the two
    // results differ in their columns.
    sql = status == MarketContract::WithoutTeam
              ? sql.arg("", "", "")
              : sql.arg("Abb, ", " INNER JOIN Team ON Rider.TeamCode = Team.TeamCode", ", Seasons");
    sql += QString(" AND Age BETWEEN %1 AND %2").arg(minAge).arg(maxAge);
    // The upper end is open at the next whole number: with a maximum of 80, an average of 80.7 is
    // still found, as it shows as 80.
    sql += QString(" AND Average >= %1 AND Average < %2").arg(minAverage).arg(maxAverage + 1);
    if (status == MarketContract::WithoutTeam) {
        sql += QString(" AND Rider.TeamCode = %1").arg(TeamCodes::freePool);
    } else {
        sql += QString(" AND Rider.TeamCode <= %1 AND Rider.TeamCode <> %2")
                   .arg(TeamCodes::lastTeam)
                   .arg(ownTeam);
    }
    if (status == MarketContract::LongContract)
        sql += day < lastSeasonTalks ? " AND Seasons > 0" : " AND Seasons > 1";
    if (status == MarketContract::LastSeason) sql += " AND Seasons = 1";
    if (speciality) sql += QString(" AND Spec = %1").arg(speciality);
    if (country) sql += QString(" AND Rider.Country = %1").arg(country);
    for (const int rider : without) sql += QString(" AND Rider.RiderCode <> %1").arg(rider);
    return sql + " ORDER BY Average DESC";
}

#include "moc_market_search.cpp"
