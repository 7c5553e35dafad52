#pragma once

#include "club_records.h"
#include "controls.h"
#include "rows.h"

#include <QtQml/qqmlregistration.h>

class SQLiteControl;

/// A country that can be chosen.
struct CountryCell {
    Q_GADGET
    QML_VALUE_TYPE(countryCell)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString name MEMBER name)
public:
    int country = 0;
    QString name;
    bool operator==(const CountryCell&) const = default;
};

/// The list of countries, a continent at a time, or all whose names hold what the player searches. It
/// remembers where the player was. `CountryList` shows it.
class CountryChoice : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a controller's")
    Q_PROPERTY(ToggleGroup* continents READ continents CONSTANT)
    Q_PROPERTY(TextValue* search READ search CONSTANT)
    Q_PROPERTY(QAbstractListModel* cells READ cells CONSTANT)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
public:
    CountryChoice();

    /// The countries of the database in play, which differ between databases, by their names in the player's
    /// language. Begins at `country` if it is one of them.
    void read(SQLiteControl& sqLite, int country = 0);

    /// Shows the countries of the continent whose toggle is on.
    void SwitchContinent();
    Q_INVOKABLE void SwitchCountry(int cell);

    bool proposesFirst = true;  ///< of a continent; else nothing is chosen until the player does so
    int selectedContinent = 0;
    QList<CountrySimpleItem> countryDataList;

    ToggleGroup* continents() { return &continents_; }
    TextValue* search() { return &search_; }
    QAbstractListModel* cells() { return &cells_; }
    int chosen() const { return chosen_; }
    /// The code of the chosen country; 0 if there is none.
    int country() const { return chosen_ < 0 ? 0 : cells_.at(chosen_).country; }

signals:
    void changed();
    void listed();  ///< the list is another one

private:
    void searchAll();
    void show(const QList<CountryCell>& cells, bool isFirstChosen);

    ToggleGroup continents_;
    int lastContinent_ = 0;  // the toggle to go back to after a search
    TextValue search_;
    Rows<CountryCell> cells_;
    int chosen_ = -1;
};
