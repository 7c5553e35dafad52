#include "world_builder_people.h"

#include "database_files.h"
#include "random.h"
#include "sql_connection.h"
#include "table_file.h"

#include <algorithm>

PeopleBook::PeopleBook(const QString& sources, World world) : world_(world) {
    const auto cultureOf = [this](const TableFile::Row& row) {
        const int culture = cultures_.value(row.text("Culture"));
        if (!culture) row.fail("no culture " + row.text("Culture"));
        return culture;
    };
    const TableFile cultures(sources + "/cultures.tsv");
    for (const auto& row : cultures.rows()) cultures_[row.text("Name")] = row.integer("Code");

    const TableFile countries(sources + "/countries.tsv");
    for (const auto& row : countries.rows()) {
        countries_.push_back({row.integer("Code"),
                              row.text("Name"),
                              row.integer("Continent"),
                              cultureOf(row),
                              {row.integer("R1"), row.integer("R2"), row.integer("R3")}});
        countryCodes_[row.text("Iso")] = row.integer("Code");
    }
    const TableFile regions(sources + "/regions.tsv");
    for (const auto& row : regions.rows()) {
        regions_.push_back(
            {row.integer("Code"), countryCode(row.text("Country")), cultureOf(row), row.text("Name")});
    }
    readHeartlands(sources + "/heartlands.tsv");
    firstNames_ = readNames(sources + "/first_names.tsv");
    surnames_ = readNames(sources + "/surnames.tsv");
    const TableFile known(sources + "/known_names.tsv");
    for (const auto& row : known.rows()) taken_.insert(row.text("Name"));
}

void PeopleBook::readHeartlands(const QString& file) {
    const TableFile table(file);
    for (const auto& row : table.rows()) {
        const int country = countryCode(row.text("Country"));
        for (const QString& name : row.text("Regions").split(", ")) {
            const auto region = std::find_if(regions_.begin(), regions_.end(), [&](const Region& each) {
                return each.country == country && each.name == name;
            });
            if (region == regions_.end()) row.fail("no region " + name);
            region->riders = row.integer("Riders");
        }
    }
}

PeopleBook::Names PeopleBook::readNames(const QString& file) const {
    const QString sex = world_ == World::men ? "men" : "women";
    Names names;
    const TableFile table(file);
    for (const auto& row : table.rows()) {
        if (row.text("Sex") != "all" && row.text("Sex") != sex) continue;
        names[cultures_.value(row.text("Culture"))] = row.text("Names").split(", ");
    }
    return names;
}

void PeopleBook::store(Connection& connection) const {
    Statement country = connection.prepare("INSERT INTO Countries VALUES (?, ?, ?, ?, ?, ?, ?)");
    for (const Country& item : countries_) {
        country.run(item.code, item.name, item.continent, item.culture, item.looks[0], item.looks[1],
                    item.looks[2]);
    }
    Statement region = connection.prepare("INSERT INTO Region VALUES (?, ?)");
    Statement regionCulture = connection.prepare("INSERT INTO Regiones VALUES (?, ?, ?)");
    for (const Region& item : regions_) {
        region.run(item.code, item.name);
        regionCulture.run(item.code, item.country, item.culture);
    }
    Statement firstName = connection.prepare("INSERT INTO Nombres VALUES (0, ?, ?)");
    Statement surname = connection.prepare("INSERT INTO Apellidos VALUES (?, ?)");
    for (int culture = 1; culture <= cultures_.size(); ++culture) {
        for (const QString& name : firstNames_[culture]) firstName.run(name, culture);
        for (const QString& name : surnames_[culture]) surname.run(name, culture);
    }
    if (world_ == World::women) {
        connection.run("UPDATE Nombres SET Codigo = 1 WHERE Nombre = ? AND Cultura = 1", womensMarkerName);
    }
}

int PeopleBook::countryCode(const QString& iso) const {
    const int code = countryCodes_.value(iso);
    if (!code) throw Failure("There is no country " + iso + " in countries.tsv");
    return code;
}

int PeopleBook::regionCode(const QString& iso, const QString& name) const {
    return findRegion(countryCode(iso), name).code;
}

const PeopleBook::Region& PeopleBook::findRegion(int country, const QString& name) const {
    std::vector<const Region*> found;
    int riders = 0;
    for (const Region& region : regions_) {
        if (region.country != country || !(name.isEmpty() || region.name == name)) continue;
        found.push_back(&region);
        riders += region.riders;
    }
    if (found.empty()) throw Failure("There is no region " + name + " in regions.tsv");
    int left = Random::source().below(riders);
    return **std::find_if(found.begin(), found.end(),
                          [&](const Region* region) { return (left -= region->riders) < 0; });
}

void PeopleBook::settle(RiderItem& rider, const QString& iso, const QString& region) {
    const Region& home = findRegion(countryCode(iso), region);
    rider.Country = home.country;
    rider.Region = home.code;
    do {
        rider.Name = Random::source().oneOf(firstNames_[home.culture]);
        rider.Surname = Random::source().oneOf(surnames_[home.culture]);
    } while (taken_.contains(rider.Name + ' ' + rider.Surname));
    taken_.insert(rider.Name + ' ' + rider.Surname);
}
