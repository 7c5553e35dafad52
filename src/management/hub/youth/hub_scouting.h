#pragma once

#include "country_choice.h"
#include "hub_screen.h"
#include "market_records.h"
#include "rider_row.h"
#include "staff_person.h"

/// The club's scout: where he looks for young riders, and whom he has found this season.
class Scout : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(bool hasScout READ hasScout NOTIFY filled)
    Q_PROPERTY(bool isAway READ isAway NOTIFY filled)
    Q_PROPERTY(StaffPerson scout READ scout NOTIFY filled)
    Q_PROPERTY(int speciality READ speciality NOTIFY filled)
    Q_PROPERTY(int category READ category NOTIFY filled)
    Q_PROPERTY(int country READ country NOTIFY filled)
    Q_PROPERTY(int daysLeft READ daysLeft NOTIFY filled)
    Q_PROPERTY(QString lock READ lock NOTIFY filled)
    Q_PROPERTY(QList<RiderRow> finds MEMBER finds_ NOTIFY filled)
    Q_PROPERTY(bool hasRoom READ hasRoom NOTIFY filled)
    Q_PROPERTY(int oldest READ oldest NOTIFY filled)
    Q_PROPERTY(Panel* showCountry READ countryPanel CONSTANT)
    Q_PROPERTY(CountryChoice* countries READ countries CONSTANT)
public:
    enum Category { Under23 = 1, Under18 };
    Q_ENUM(Category)

    void showAgain() override { MostrarScout(); }  ///< there may be another scout

    /// With the first scout of the club. Whom an earlier one has found waits here without him, too. Back
    /// leads to the page that was shown before.
    Q_INVOKABLE void OpenScout();

    Q_INVOKABLE void SwitchSpec(int speciality);    ///< 0 for any
    Q_INVOKABLE void CategoryChange(int category);  ///< a Category
    Q_INVOKABLE void OpenCountryList();
    Q_INVOKABLE void SelectCountry();
    Q_INVOKABLE void CloseCountryList() { showCountry_.close(); }

    /// Sends him away for ten days.
    Q_INVOKABLE void EmpezarBusqueda();
    Q_INVOKABLE void FicharJuvenil(int youthCode);

    bool hasScout() const { return ScoutData_.ScoutCode != 0; }
    bool isAway() const { return ScoutData_.Status == 1; }
    StaffPerson scout() const { return StaffPerson::of(*manager, ScoutData_); }
    int speciality() const { return Ojeo_.especialidad; }
    int category() const { return Ojeo_.Categoria; }
    int country() const { return Ojeo_.Nacion; }
    int daysLeft() const { return ScoutData_.StatusDays; }
    QString lock() const;  ///< a word key: why he can't be sent; empty if he can
    bool hasRoom() const { return manager->subSquadList.size() < squadLimit; }
    int oldest() const;  ///< whom the youth squad takes: he has to be there tomorrow
    Panel* countryPanel() { return &showCountry_; }
    CountryChoice* countries() { return &countries_; }

signals:
    void filled();

private:
    void MostrarScout();

    ScoutItem ScoutData_;
    OjeoItem Ojeo_;
    QList<RiderRow> finds_;
    Panel showCountry_{*this};
    CountryChoice countries_;
};
