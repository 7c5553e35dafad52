/*
 * Finds names by their codes, and a region that fits a country. The class methods open the
 * database for each call and turn a failure into an empty or default result, while managerName and
 * regionIn work on the caller's connection and let failures through.
 */
#include "name_lookups.h"

namespace {

// Column, table and key are joined into the query, since SQL can bind only values; pass fixed
// words for them. A missing row and a failure both give an empty text.
QString nameIn(const QString& db, const QString& column, const QString& table, const QString& key, int code) {
    QString name;
    attempt([&] {
        Connection connection(db);
        Statement row =
            connection.query("SELECT " + column + " FROM " + table + " WHERE " + key + " = ?", code);
        if (row.next()) name = row.text(0);
    });
    return name;
}

}  // namespace

std::array<QString, 2> managerName(Connection& connection) {
    std::array<QString, 2> names = {"Manager", "ManagerSurname"};
    Statement row = connection.query("SELECT Name, Surname FROM UserData");
    while (row.next()) row.into(names[0], names[1]);
    return names;
}

int regionIn(Connection& connection, int country, int region) {
    // The comparison is 0 for the wanted region and 1 for others, so it sorts first. In a country
    // with regions 4, 7 and 9, asking for 7 gives 7, and asking for 12 gives one of the three at
    // random.
    return connection
        .value("SELECT Codigo FROM Regiones WHERE Nacion = ? ORDER BY Codigo <> ?, random() LIMIT 1", country,
               region)
        .toInt();
}

QList<CountrySimpleItem> NameLookups::GetSimpleCountryData(const QString& db) {
    QList<CountrySimpleItem> countries;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT CountryCode, Name, Continent FROM Countries");
        while (rows.next()) {
            CountrySimpleItem country;
            rows.into(country.Code, country.Name, country.Continent);
            countries.append(country);
        }
    });
    return countries;
}

QString NameLookups::NombreNacion(const QString& db, int country) {
    return nameIn(db, "Name", "Countries", "CountryCode", country);
}

QString NameLookups::NombreRegion(const QString& db, int region) {
    return nameIn(db, "Name", "Region", "RegionCode", region);
}

QString NameLookups::ObtenerNombreEquipo(const QString& db, int team) {
    return nameIn(db, "Name", "Team", "TeamCode", team);
}

QString NameLookups::ObtenerAbrEquipo(const QString& db, int team) {
    return nameIn(db, "Abb", "Team", "TeamCode", team);
}

std::array<QString, 2> NameLookups::GetNombreManager(const QString& db) {
    // Set here as well, for the case that the database fails before managerName can give its own
    // defaults.
    std::array<QString, 2> names = {"Manager", "ManagerSurname"};
    attempt([&] {
        Connection connection(db);
        names = managerName(connection);
    });
    return names;
}
