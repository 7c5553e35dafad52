#include "bikes_screen.h"

#include "ads.h"
#include "bike_strengths.h"
#include "club_costs.h"
#include "club_deals.h"
#include "sqlite_control.h"

void BikesScreen::OpenMaterial() {
    constexpr int bikesWindow = 36;
    manager->ChangeWindow(bikesWindow);
    FillMaterial();
}

void BikesScreen::FillMaterial() {
    Connection connection(manager->db());
    cost_ = manager->salaries.ParseMoneyDecimal(CalculateMaterialCost(connection));
    emit filled();
}

QString BikesScreen::stepCost() const { return manager->salaries.ParseMoneyDecimal(improvedBikeCost); }

void BikesScreen::refreshBikes() {
    manager->myBikes = manager->sqLite->GetBikes(manager->db());
    manager->ActualizarBarraSuperior();
    manager->refreshHome();
    FillMaterial();
}

QList<BikeState> BikesScreen::bikes() const {
    QList<BikeState> states;
    for (const BikeItem& bike : manager->myBikes) {
        BikeState& state = states.emplaceBack();
        state.grade = bike.Gama;
        for (const BikeStrength& strength : BikeStrengths::ofBikes.at(bike.BikeCode - 1)) {
            state.abilities.append(strength.name);
            state.percents.append(bike.*strength.percent);
        }
    }
    return states;
}

// Improvements

void BikesScreen::OpenBikeImprove(int bike) {
    if (manager->myBikes.value(bike - 1).Gama >= highestGrade()) return;
    improvingBike_ = bike;
    improvingAbilitie_ = 0;
    emit choiceChanged();
    bikeImproveTween_.open();
}

void BikesScreen::SwitchImprovingAbilitie(int row) {
    improvingAbilitie_ = row + 1 == improvingAbilitie_ ? 0 : row + 1;
    emit choiceChanged();
}

bool BikesScreen::isTooLate() const { return manager->isSeasonOver(); }

void BikesScreen::ImproveBikeToken() {
    if (bikeImproveTween_.isOpen() && improvingAbilitie_ != 0 && !isTooLate())
        improve(improvingBike_, improvingAbilitie_, 1);
}

void BikesScreen::ImproveBikeAd() {
    if (!bikeImproveTween_.isOpen() || improvingAbilitie_ == 0 || isTooLate()) return;
    manager->SuperLock();
    manager->uAds->ImproveBikeAd([this, bike = improvingBike_, ability = improvingAbilitie_] {
        ReturnFromImproveBikeAd(bike, ability);
    });
}

void BikesScreen::improve(int bike, int ability, int tokens) {
    manager->SuperLock();
    const auto improvement = [=](Connection& connection) { improveBike(connection, bike, ability); };
    manager->spend({.tokens = tokens}, improvement, [this] {
        refreshBikes();
        CloseBikeImprove();
    });
}

#include "moc_bikes_screen.cpp"
