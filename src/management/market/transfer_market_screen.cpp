#include "transfer_market_screen.h"

#include "log.h"
#include "sqlite_control.h"

TransferMarketScreen::TransferMarketScreen(const MarketSearch& first) : first_(first) {
    // Both ends of a range stay at least 1 apart: the one that is moved pushes the other one.
    const auto pair = [this](SliderValue& low, SliderValue& high, int& least, int& most) {
        const auto follow = [&, this] {
            least = static_cast<int>(low.value());
            most = static_cast<int>(high.value());
            searchAnew();
        };
        low.onChange([&low, &high, follow] {
            high.setQuietly(std::max(high.value(), low.value() + 1));
            follow();
        });
        high.onChange([&low, &high, follow] {
            low.setQuietly(std::min(low.value(), high.value() - 1));
            follow();
        });
    };
    pair(minAge_, maxAge_, search.minAge, search.maxAge);
    pair(minAverage_, maxAverage_, search.minAverage, search.maxAverage);
    countries_.proposesFirst = false;  // the whole world will do as well
    reset(first_);
}

void TransferMarketScreen::start() {
    OtherRidersList::start();
    connect(manager, &Desk::windowChanged, this, [this] {
        const auto place = manager->windowsOf(*this).indexOf(manager->currentWindow);
        if (place < 0) return;  // panels may lie over the market
        if (place <= Results) listWindow_ = manager->currentWindow;
        isAtResults_ = place >= Results;
        emit searched();
    });
}

void TransferMarketScreen::reset(const MarketSearch& to) {
    search = to;
    minAge_.setQuietly(search.minAge);
    maxAge_.setQuietly(search.maxAge);
    minAverage_.setQuietly(search.minAverage);
    maxAverage_.setQuietly(search.maxAverage);
}

void TransferMarketScreen::OpenMarketPlaceSearch(bool refresh) {
    if (refresh) {
        reset(first_);
        showBestFirst();
    }
    open(window(SearchForm));
}

void TransferMarketScreen::OpenFreeRiders() {
    reset({.minAge = 16,
           .maxAge = 45,
           .minAverage = 40,
           .maxAverage = 99,
           .status = MarketContract::WithoutTeam});
    showBestFirst();
    OpenMarketPlace();
}

void TransferMarketScreen::searchAnew() {
    FillSearch();
    emit openedAnew();
}

void TransferMarketScreen::FillSearch() {
    SQLiteControl& data = *manager->sqLite;
    const QString sql = search.sql(manager->UserData.TeamCode);
    const bool isFree = search.status == MarketContract::WithoutTeam;
    QList<RiderItem> riders =
        ridersOf(isFree ? data.GetFreeRiders(manager->db(), sql) : data.GetTeamedRiders(manager->db(), sql));
    Log::write(QString::number(riders.size()));
    if (!isBestFirst()) sort(riders);  // as they come, by more than the whole number
    found_ = static_cast<int>(riders.size());
    show(riders.mid(0, shown()));
    emit searched();
}

// What is searched

void TransferMarketScreen::SwitchSpec(int spec) {
    search.speciality = spec;
    searchAnew();
}

void TransferMarketScreen::SelectStatus(int Type) {
    if (Type == MarketContract::LastSeason && !hasLastSeasons()) return;
    search.status = Type;
    searchAnew();
}

void TransferMarketScreen::OpenCountryList() {
    countries_.read(*manager->sqLite, search.country);  // whatever was looked at before
    showCountry_.open();
}

void TransferMarketScreen::SelectCountry() {
    const int country = countries_.country();
    if (!country) return;
    search.country = country;
    CloseCountryList();
    searchAnew();
}

void TransferMarketScreen::SelectWorld() {
    search.country = 0;
    CloseCountryList();
    searchAnew();
}

#include "moc_transfer_market_screen.cpp"
