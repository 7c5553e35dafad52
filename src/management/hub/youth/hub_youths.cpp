#include "hub_youths.h"

#include "rider_boosts.h"

void Juveniles::ChangeTraining(int elemento) {
    if (chooseTraining(*manager, true, elemento)) refill();
}

QList<BoostOption> Juveniles::boosts() const { return boostsFor(manager->selectedRider, true, 0); }

void Juveniles::interact(int Code) {
    if (!interactPanel_.isOpen() || !buyBoost(*manager, true, Code, boosts())) return;
    interactPanel_.close();
    refill();
}

void Juveniles::PromoteSubRider() {
    if (chosen() >= 0) promote(manager->selectedRider.RiderCode, 0);
}

void Juveniles::DespedirJuvenil() {
    if (chosen() >= 0) release();
}

#include "moc_hub_youths.cpp"
