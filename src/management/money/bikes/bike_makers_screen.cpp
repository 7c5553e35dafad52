#include "bike_makers_screen.h"

#include "bikes_screen.h"
#include "club_costs.h"
#include "random.h"
#include "sqlite_control.h"

#include <algorithm>

void BikeMakersScreen::OpenHireBike() {
    FillHireMaterial();
    hireBikeTween_.open();
}

void BikeMakersScreen::FillHireMaterial() {
    // Those of flat, of climbing and of time-trial bikes
    const int flat = Random::source().between(1, 3);
    const int climbing = Random::source().between(4, 7);
    const int timeTrial = Random::source().between(8, 10);
    bikeProviders_.clear();
    for (const auto& maker : manager->sqLite->GetMaterials(manager->db(), flat, climbing, timeTrial)) {
        bikeProviders_.append({maker.CodigoSponsorMaterial, maker.Nombre});
    }
    Connection connection(manager->db());
    cost_ = manager->salaries.ParseMoney(CalculateMaterialCost(connection));
    chosen_ = -1;
    emit filled();
    emit chosenChanged();
}

void BikeMakersScreen::SwitchProviderToHire(int index) {
    chosen_ = index;
    emit chosenChanged();
}

void BikeMakersScreen::HireProvider(int code) {
    const auto hasCode = [&](const BikeMaker& maker) { return maker.code == code; };
    if (!hireBikeTween_.isOpen() || std::none_of(bikeProviders_.begin(), bikeProviders_.end(), hasCode))
        return;
    manager->SuperLock();
    if (!manager->sqLite->SignBikeProvider(manager->db(), code)) return manager->tellFailure();
    manager->screen<BikesScreen>().refreshBikes();
    CloseHireBike();
}

#include "moc_bike_makers_screen.cpp"
