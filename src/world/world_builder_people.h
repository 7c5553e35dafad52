#pragma once

#include "rider_records.h"
#include "world_builder.h"

#include <QHash>
#include <QSet>

#include <vector>

class Connection;

/// The countries and regions of the world and how people are called there, from countries.tsv, regions.tsv,
/// heartlands.tsv, cultures.tsv, first_names.tsv and surnames.tsv.
class PeopleBook {
public:
    PeopleBook(const QString& sources, World world);

    void store(Connection& connection) const;

    int countryCode(const QString& iso) const;
    /// The region of this name; without a name any of the country, most often one with many riders.
    int regionCode(const QString& iso, const QString& name) const;

    /// Where he is from, and a name that people have there and nobody else in this world.
    void settle(RiderItem& rider, const QString& iso, const QString& region);

private:
    struct Country {
        int code = 0;
        QString name;
        int continent = 0;
        int culture = 0;
        std::array<int, 3> looks{};
    };
    struct Region {
        int code = 0;
        int country = 0;
        int culture = 0;
        QString name;
        int riders = 10;  // compared to other regions of the country
    };
    using Names = QHash<int, QStringList>;  // by culture

    void readHeartlands(const QString& file);
    Names readNames(const QString& file) const;
    const Region& findRegion(int country, const QString& name) const;

    World world_;
    QHash<QString, int> cultures_;
    std::vector<Country> countries_;
    QHash<QString, int> countryCodes_;
    std::vector<Region> regions_;
    Names firstNames_;
    Names surnames_;
    QSet<QString> taken_;
};
