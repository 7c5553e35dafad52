/*
 * Sets the training of the selected youth, buys boosts for him and opens the question about
 * promoting or dismissing him.
 */
#include "hub_youths.h"

#include "rider_boosts.h"

void Juveniles::ChangeTraining(int elemento) {
    if (chooseTraining(*manager, true, elemento)) refill();
}

QList<BoostOption> Juveniles::boosts() const {
    QList<BoostOption> options = boostsFor(manager->selectedRider, true, 0);
    // Once the season is over, a rider in his last one can't use these three boosts any more.
    if (manager->isSeasonOver() && isLastSeason()) {  // he moves up or leaves
        for (const RiderBoost boost : {RiderBoost::training, RiderBoost::satisfaction, RiderBoost::morale})
            lockForSeason(options, boost);
    }
    return options;
}

void Juveniles::interact(int Code) {
    if (!interactPanel_.isOpen()) return;
    // The panel closes and the page refills only in the callback handed to buyBoost.
    buyBoost(*manager, true, Code, boosts(), [this] {
        interactPanel_.close();
        refill();
    });
}

void Juveniles::PromoteSubRider() { OpenPromoteFireSub(1); }

void Juveniles::DespedirJuvenil() { OpenPromoteFireSub(0); }

#include "moc_hub_youths.cpp"
