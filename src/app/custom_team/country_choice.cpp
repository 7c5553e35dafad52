/*
 * Keeps the countries read from the database and shows those of one continent at a time. A toggle
 * that goes on filters the kept list by continent code into the cells, while a pick only moves the
 * chosen index. Reading comes first, since switching filters what was last read.
 */
#include "country_choice.h"

#include "log.h"
#include "sqlite_control.h"

namespace {

/// The continents' codes in the order of the toggles: Europe, America, Asia, Africa, Oceania.
constexpr std::array continentCodes = {2, 3, 5, 1, 4};

}  // namespace

CountryChoice::CountryChoice() : continents_(static_cast<int>(continentCodes.size())) {
    for (int i = 0; i < continents_.size(); ++i) {
        continents_[i].onChange([this, i] {
            if (continents_[i].isOn()) SwitchContinent();
        });
    }
}

void CountryChoice::read(SQLiteControl& sqLite) {
    countryDataList = sqLite.GetSimpleCountryData(sqLite.paths[0]);
    if (countryDataList.isEmpty()) countryDataList = sqLite.GetSimpleCountryData(sqLite.paths[0]);
    continents_.chosen() < 0 ? continents_.set(0) : SwitchContinent();
}

void CountryChoice::SwitchContinent() {
    Log::write("Switching Continent");
    // Needs a toggle to be on, as its index picks the code: index 2 gives 5.
    selectedContinent = continentCodes[continents_.chosen()];
    QList<CountryCell> cells;
    for (const CountrySimpleItem& country : countryDataList) {
        if (country.Continent == selectedContinent) cells.append({country.Code, country.Name});
    }
    cells_.set(cells);
    // With -1 for an empty continent, country() answers 0.
    chosen_ = cells.isEmpty() ? -1 : 0;
    emit changed();
}

void CountryChoice::SwitchCountry(int cell) {
    Log::write("Switching Country");
    if (cell < 0 || cell >= cells_.size()) return;
    chosen_ = cell;
    emit changed();
}

#include "moc_country_choice.cpp"
