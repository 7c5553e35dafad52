#pragma once

#include "country_choice.h"
#include "market_search.h"
#include "other_riders_list.h"

/// Looks for riders of other teams, and for those without one. The list follows every change of the search,
/// which stays as it was left until the next day.
class TransferMarketScreen : public OtherRidersList {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(SliderValue* minAge READ minAge CONSTANT)
    Q_PROPERTY(SliderValue* maxAge READ maxAge CONSTANT)
    Q_PROPERTY(SliderValue* minAverage READ minAverage CONSTANT)
    Q_PROPERTY(SliderValue* maxAverage READ maxAverage CONSTANT)
    Q_PROPERTY(bool canRemove READ canRemove CONSTANT)
    Q_PROPERTY(int status READ status NOTIFY searched)
    Q_PROPERTY(int speciality READ speciality NOTIFY searched)
    Q_PROPERTY(int country READ country NOTIFY searched)
    Q_PROPERTY(bool hasLastSeasons READ hasLastSeasons CONSTANT)
    Q_PROPERTY(QString lastSeasonsText READ lastSeasonsText CONSTANT)
    Q_PROPERTY(int mostShown READ most CONSTANT)
    Q_PROPERTY(int found MEMBER found_ NOTIFY searched)
    Q_PROPERTY(bool isAtResults MEMBER isAtResults_ NOTIFY searched)
    Q_PROPERTY(Panel* showCountry READ countryPanel CONSTANT)
    Q_PROPERTY(CountryChoice* countries READ countries CONSTANT)
public:
    MarketSearch search;

    explicit TransferMarketScreen(const MarketSearch& first = {});
    void start() override;

    Q_INVOKABLE void OpenMarketPlace() { open(window(Market)); }
    Q_INVOKABLE void OpenMarketPlaceSearch(bool refresh);
    /// Looks for everybody who can join at once, for a club that lacks riders.
    Q_INVOKABLE void OpenFreeRiders();
    /// The results, where the search has a page of its own.
    Q_INVOKABLE void OpenSearch() { open(window(Results)); }
    virtual void FillSearch();
    Q_INVOKABLE void ReorderSearch(int type) { reorder(type); }
    Q_INVOKABLE void OpenRiderFromSearch(int index) { openRow(index); }

    /// Strikes a rider out of the results, where that `canRemove`.
    Q_INVOKABLE virtual void eliminarDeBusquedaList(int /*riderCode*/) {}

    Q_INVOKABLE void SwitchSpec(int spec);
    Q_INVOKABLE void SelectStatus(int Type);  ///< a MarketContract::Kind

    Q_INVOKABLE void OpenCountryList();
    Q_INVOKABLE void SelectCountry();
    Q_INVOKABLE void SelectWorld();
    Q_INVOKABLE void CloseCountryList() { showCountry_.close(); }

    SliderValue* minAge() { return &minAge_; }
    SliderValue* maxAge() { return &maxAge_; }
    SliderValue* minAverage() { return &minAverage_; }
    SliderValue* maxAverage() { return &maxAverage_; }
    virtual bool canRemove() const { return false; }  ///< a rider from the results
    int found() const { return found_; }              ///< of whom only some are shown
    int most() const { return mostShown; }            ///< of them
    int status() const { return search.status; }
    int speciality() const { return search.speciality; }
    int country() const { return search.country; }
    /// Whether riders in the last season of their contract can be searched.
    bool hasLastSeasons() const { return manager->day[0] >= lastSeasonTalks; }
    /// The word for why they can't.
    virtual QString lastSeasonsText() const { return "txtTalksFromDay50"; }
    Panel* countryPanel() { return &showCountry_; }
    CountryChoice* countries() { return &countries_; }

signals:
    void searched();

protected:
    void Fill() override { FillSearch(); }
    int listWindow(int) const override { return listWindow_; }
    virtual void searchAnew();
    virtual int shown() const { return mostShown; }  ///< of the riders found

    static constexpr int mostShown = 50;

private:
    // The places of its windows in the scene's list; the rider's card comes last
    enum Place { Market, SearchForm, Results };

    void reset(const MarketSearch& to);

    const MarketSearch first_;
    SliderValue minAge_{16, 44, 1};
    SliderValue maxAge_{17, 45, 1};
    SliderValue minAverage_{40, 98, 1};
    SliderValue maxAverage_{41, 99, 1};
    int found_ = 0;
    int listWindow_ = 0;        // the last one without a card
    bool isAtResults_ = false;  // and not at the search, where each has a page of its own
    Panel showCountry_{*this};
    CountryChoice countries_;
};
