#include "hub_youths.h"

#include "rider_boosts.h"
#include "sqlite_control.h"

void Juveniles::ChangeTraining(int elemento) {
    const int training = elemento + 1 == trained() ? 0 : elemento + 1;
    RiderItem& youth = manager->selectedRider;
    if (!manager->sqLite->UpdateTrainingJuvenil(manager->db(), youth.RiderCode, training)) {
        return manager->tellFailure();
    }
    youth.Status.CurrentTraining = training;
    refill();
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
