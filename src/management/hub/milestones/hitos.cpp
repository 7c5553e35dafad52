/*
 * Shows how far each milestone is and pays out the prizes that wait. The records as read are kept
 * beside the medals made from them, because RecogerPremio() needs their prize data. After a payout
 * everything is read again, so the medals show what is left to collect.
 */
#include "hitos.h"

#include "milestone_counters.h"
#include "milestone_rows.h"
#include "sqlite_control.h"

MilestoneMedal MilestoneMedal::of(const HitoItem& record) {
    const PrizeSteps steps =
        nextPrize(record.VecesConseguido, record.FrecuenciaObtencion).value_or(PrizeSteps{0, 1});
    // With steps from 10 to 20 and a count of 14 the progress is 4 / 10 = 0.4; without the 1.0
    // whole numbers would give 0. A limit of 0 means that the milestone is never done.
    return {.code = record.Hito,
            .name = record.Nombre,
            .count = record.VecesConseguido,
            .next = steps.to,
            .progress = 1.0 * (record.VecesConseguido - steps.from) / (steps.to - steps.from),
            .prizes = record.PremiosPorRecoger,
            .isDone = record.LimiteObtencion > 0 && record.VecesConseguido >= record.LimiteObtencion};
}

void Hitos::OpenHitos() {
    CargarDatosHitos();
    manager->ChangeWindow(window());
}

void Hitos::CargarDatosHitos() {
    hitos_ = manager->sqLite->ObtenerDatosHitos(manager->db());
    milestones_.clear();
    for (const HitoItem& record : hitos_) milestones_.append(MilestoneMedal::of(record));
    emit filled();
}

void Hitos::RecogerPremio(int milestone) {
    const auto isMeant = [&](const HitoItem& record) { return record.Hito == milestone; };
    const auto record = std::find_if(hitos_.begin(), hitos_.end(), isMeant);
    // An unknown milestone, or one with nothing waiting, books nothing and opens no panel.
    if (record == hitos_.end() || record->PremiosPorRecoger == 0) return;
    if (!manager->sqLite->recogerRecompensaHitos(manager->db(), milestone)) return manager->tellFailure();
    // Has to come before the reload: record points into hitos_, which CargarDatosHitos() replaces.
    AbrirPanelReconpensa(*record);
    CargarDatosHitos();
    hub().ActualizarBarraSuperior();
}

void Hitos::AbrirPanelReconpensa(const HitoItem& record) {
    // All waiting prizes at once: three of 5 make 15.
    const int amount = record.PremiosPorRecoger * record.Premio;
    const bool isTokens = MilestonePrize(record.TipoPremio) == MilestonePrize::tokens;
    prizeName_ = record.Nombre;
    // The kind that wasn't won is cleared, or the panel would still hold it from the last payout.
    prizeTokens_ = isTokens ? amount : 0;
    prizeMoney_ = isTokens ? QString() : manager->salaries.ParseMoney(amount);
    emit collected();
    prizePanel_.open();
}

#include "moc_hitos.cpp"
