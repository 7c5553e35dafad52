/*
 * Offers countries to choose from, either those of one continent or those whose names match a
 * search. Reading fills the list in the interface's language and alphabet, and both ways then pick
 * from it in that order. They exclude each other: switching the continent empties the search, and
 * a search leaves no continent chosen but remembers the last one for when its text is cleared.
 */
#include "country_choice.h"

#include "alphabet.h"
#include "log.h"
#include "same_letters.h"
#include "sqlite_control.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

/// The continents' codes in the order of the toggles: Europe, America, Asia, Africa, Oceania.
constexpr std::array continentCodes = {2, 3, 5, 1, 4};

/// What is compared in a search: letters without accents.
QString searched(const QString& name) {
    static const QRegularExpression marks("\\p{M}");
    // The decomposition splits an accented letter into the letter and its mark, and the marks are
    // then removed: "Côte" is compared as "Cote", in one case.
    return inOneCase(name.trimmed().normalized(QString::NormalizationForm_KD).remove(marks));
}

}  // namespace

CountryChoice::CountryChoice() : continents_(static_cast<int>(continentCodes.size())) {
    for (int i = 0; i < continents_.size(); ++i) {
        continents_[i].onChange([this, i] {
            // A toggle that goes off is passed over; the one that goes on fills the list.
            if (continents_[i].isOn()) SwitchContinent();
        });
    }
    search_.onChange([this] { searchAll(); });
}

void CountryChoice::read(SQLiteControl& sqLite, int country) {
    const InterfaceLanguage& language = InterfaceLanguage::shared();
    countryDataList = sqLite.GetSimpleCountryData(sqLite.paths[0]);
    if (countryDataList.isEmpty()) countryDataList = sqLite.GetSimpleCountryData(sqLite.paths[0]);
    // The names have to be set before the sorting, which compares them.
    for (CountrySimpleItem& country : countryDataList) country.Name = language.country(country.Code);
    const QCollator order = alphabet();
    std::sort(countryDataList.begin(), countryDataList.end(),
              [&](const auto& a, const auto& b) { return order.compare(a.Name, b.Name) < 0; });
    for (const CountrySimpleItem& each : countryDataList) {
        const auto code = std::find(continentCodes.begin(), continentCodes.end(), each.Continent);
        if (each.Code != country || code == continentCodes.end()) continue;
        // The toggle's number is the code's place in the array: continent 5 is toggle 2. If the
        // country isn't found, the last continent stays.
        lastContinent_ = static_cast<int>(code - continentCodes.begin());
    }
    continents_.setQuietly(lastContinent_);
    SwitchContinent();
    // Searches the cells that SwitchContinent has just filled, so it must come after it. Without a
    // match the choice made there stands.
    for (int i = 0; i < cells_.size(); ++i) {
        if (cells_.at(i).country == country) SwitchCountry(i);
    }
}

void CountryChoice::SwitchContinent() {
    Log::write("Switching Continent");
    search_.setQuietly({});
    lastContinent_ = continents_.chosen();
    selectedContinent = continentCodes[lastContinent_];
    QList<CountryCell> cells;
    for (const CountrySimpleItem& country : countryDataList) {
        if (country.Continent == selectedContinent) cells.append({country.Code, country.Name});
    }
    show(cells, proposesFirst);
}

void CountryChoice::searchAll() {
    const QString wanted = searched(search_.text());
    // With the text gone, the remembered continent's toggle is set again.
    if (wanted.isEmpty()) return continents_.set(lastContinent_);
    continents_.setQuietly(-1);
    QList<CountryCell> cells;
    qsizetype beginSo = 0;  // these come first
    for (const CountrySimpleItem& country : countryDataList) {
        const qsizetype place = searched(country.Name).indexOf(wanted);
        // Names that begin with the text go before those that merely contain it, and both groups
        // stay in alphabetical order. For "ma", Germany, Malta and Mauritius become Malta,
        // Mauritius, Germany.
        if (place >= 0) cells.insert(place == 0 ? beginSo++ : cells.size(), {country.Code, country.Name});
    }
    show(cells, true);
}

void CountryChoice::show(const QList<CountryCell>& cells, bool isFirstChosen) {
    cells_.set(cells);
    // −1 stands for no choice: when nothing is listed, or when the caller doesn't want the first
    // proposed.
    chosen_ = cells.isEmpty() || !isFirstChosen ? -1 : 0;
    emit changed();
    emit listed();
}

void CountryChoice::SwitchCountry(int cell) {
    Log::write("Switching Country");
    // A number outside the list leaves the choice as it was and signals nothing.
    if (cell < 0 || cell >= cells_.size()) return;
    chosen_ = cell;
    emit changed();
}

#include "moc_country_choice.cpp"
