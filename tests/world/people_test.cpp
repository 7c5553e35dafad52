/*
 * Checks the tables in world-data from which people get their country, region and name. Each file
 * is read through TableFile, and a bad row is reported by the row itself. The files refer to each
 * other: countries, regions and names give a culture by its name, and regions give a country by
 * its Iso code. The paths are relative, so the tests must be run from the folder that holds
 * world-data.
 */
#include "table_file.h"

#include <QChar>
#include <QMap>
#include <QSet>

#include <gtest/gtest.h>

namespace {

// These cultures need more names than the others. The spelling must be that of cultures.tsv, or
// the culture is held to the lower number without a word.
const QStringList bigCultures = {"Spanish", "Basque",   "Portuguese",     "French",     "Walloon",
                                 "Flemish", "Dutch",    "German",         "Austrian",   "Swiss",
                                 "Italian", "English",  "Irish",          "Danish",     "Norwegian",
                                 "Polish",  "Czech",    "Slovenian",      "Russian",    "Colombian",
                                 "Andean",  "Eritrean", "North American", "Australian", "New Zealand"};

// Keeps the order of the rows, on which the check of the region codes depends.
QStringList column(const QString& file, const QString& name) {
    const TableFile table("world-data/" + file);
    QStringList cells;
    for (const TableFile::Row& row : table.rows()) cells << row.text(name);
    return cells;
}

/// Latin letters, single blanks and the marks that names have.
bool isName(const QString& name) {
    // Goes by single UTF-16 units. A separate combining accent is not a letter, so it is refused
    // here.
    for (const QChar c : name) {
        const bool letter = c.isLetter() && c.script() == QChar::Script_Latin;
        if (!letter && !QString(" -'·.").contains(c)) return false;
    }
    // simplified() rules out blanks at the ends and double ones. Form C demands composed letters,
    // so that a name has one spelling and comparing finds duplicates.
    return !name.isEmpty() && name == name.simplified() &&
           name == name.normalized(QString::NormalizationForm_C);
}

TEST(People, CountriesAndCulturesAreNumberedWithoutGaps) {
    const std::pair<const char*, size_t> files[] = {{"countries.tsv", 195}, {"cultures.tsv", 95}};
    for (const auto& [file, count] : files) {
        const TableFile table(QString("world-data/") + file);
        QSet<QString> names;
        for (const TableFile::Row& row : table.rows()) {
            // names holds one entry for each row before this one, so with two rows read the next
            // code must be 3. The order of the rows counts as well.
            if (row.integer("Code") != names.size() + 1) row.fail("a gap in the codes");
            if (names.contains(row.text("Name"))) row.fail("this name stands here twice");
            names.insert(row.text("Name"));
        }
        EXPECT_EQ(table.rows().size(), count) << file;
    }
}

TEST(People, CountriesSayWhatTheirPeopleAreLike) {
    const QStringList cultures = column("cultures.tsv", "Name");
    const TableFile countries("world-data/countries.tsv");
    QSet<QString> isoCodes;
    for (const TableFile::Row& row : countries.rows()) {
        if (!cultures.contains(row.text("Culture"))) row.fail("unknown culture");
        // These four columns share one range, with both ends allowed.
        for (const QString oneToFive : {"Continent", "R1", "R2", "R3"}) {
            if (row.integer(oneToFive) < 1 || row.integer(oneToFive) > 5)
                row.fail(oneToFive + " is not 1 to 5");
        }
        if (isoCodes.contains(row.text("Iso"))) row.fail("this country stands here twice");
        isoCodes.insert(row.text("Iso"));
    }
}

TEST(People, EveryCountryHasRegionsWithCodesOfItsOwn) {
    const QStringList cultures = column("cultures.tsv", "Name");
    const QStringList countries = column("countries.tsv", "Iso");
    const TableFile regions("world-data/regions.tsv");
    // Names must differ only within a country; two countries may share the name of a region. Codes
    // must differ everywhere.
    QMap<QString, QSet<QString>> names;
    QSet<int> codes;
    for (const TableFile::Row& row : regions.rows()) {
        const QString country = row.text("Country");
        const int code = row.integer("Code");
        if (!cultures.contains(row.text("Culture"))) row.fail("unknown culture");
        // The hundreds of a code are the place of the country in countries.tsv, counted from 1:
        // 701 / 100 = 7 is the seventh row. This leaves each country 100 codes.
        if (code / 100 != countries.indexOf(country) + 1 || codes.contains(code)) row.fail("wrong code");
        if (!isName(row.text("Name")) || names[country].contains(row.text("Name"))) row.fail("wrong name");
        codes.insert(code);
        names[country].insert(row.text("Name"));
    }
    // A country without a region gets an empty set here and fails with 0.
    for (const QString& country : countries) EXPECT_GE(names[country].size(), 3) << qPrintable(country);
}

struct NameFile {
    const char* file;
    int fewest;
    int fewestOfBigCultures;
};

// GoogleTest finds this function by its name and shows the file in its messages instead of raw
// bytes.
void PrintTo(const NameFile& names, std::ostream* stream) { *stream << names.file; }

class Names : public testing::TestWithParam<NameFile> {};

TEST_P(Names, AreManyAndDifferentForBothSexesOfEveryCulture) {
    const QStringList cultures = column("cultures.tsv", "Name");
    const TableFile table(QString("world-data/") + GetParam().file);
    QMap<QString, QStringList> sexes;
    for (const TableFile::Row& row : table.rows()) {
        const QString culture = row.text("Culture");
        // Splits at comma and blank together. Where the blank is missing, the comma stays in the
        // name and isName() refuses it.
        const QStringList names = row.text("Names").split(", ");
        if (!cultures.contains(culture)) row.fail("unknown culture");
        const int fewest = bigCultures.contains(culture) ? GetParam().fewestOfBigCultures : GetParam().fewest;
        if (names.size() < fewest) row.fail(QString("only %1 names").arg(names.size()));
        // Begins anew for each row, so women and men of a culture may share a name.
        QSet<QString> seen;
        for (const QString& name : names) {
            if (!isName(name)) row.fail('"' + name + "\" is no name");
            if (seen.contains(name)) row.fail(name + " stands here twice");
            seen.insert(name);
        }
        // Rows are gathered in file order, and that order is compared below.
        sexes[culture] << row.text("Sex");
    }
    for (const QString& culture : cultures) {
        // Either a row for women followed by one for men, or a single row for all. A culture
        // without names has an empty list and fails.
        const QStringList found = sexes[culture];
        EXPECT_TRUE(found == QStringList({"women", "men"}) || found == QStringList("all"))
            << qPrintable(culture);
    }
}

// The part before the first dot names the test, such as first_names, since GoogleTest does not
// accept a dot there.
INSTANTIATE_TEST_SUITE_P(
    , Names, testing::Values(NameFile{"first_names.tsv", 40, 80}, NameFile{"surnames.tsv", 60, 150}),
    [](const auto& info) { return QString(info.param.file).section('.', 0, 0).toStdString(); });

}  // namespace
