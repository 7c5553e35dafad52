/*
 * Shows the club's two fleets with the next level of each, and lets the player raise a level or
 * hire another range. A change is written to the database first, and showStored then reads
 * everything back, so the page shows what was stored. For a change of range the order of calls
 * matters: OpenContratarTransportes sets the place, ShowConfirmarCambioFlota notes the wanted
 * range, and ContratarTransportes stores the two together.
 */
#include "transportes.h"

#include "fleets_screen.h"
#include "sqlite_control.h"

namespace {
constexpr int ranges = 1;  // the place of the window
}

void Transportes::OpenTransportes() {
    CargarTransportes();
    manager->ChangeWindow(window());
}

FleetStep Transportes::stepOf(const TransporteItem& item) const {
    return {item.Gama,
            item.NumeroMejora,
            manager->salaries.FormatMoney(item.PrecioCompra),
            item.Recuperacion,
            item.Fatiga,
            item.Moral,
            item.Satisfaccion,
            vehicleOfRange(item.Gama)};
}

void Transportes::CargarTransportes() {
    const auto now = manager->sqLite->GetTransportesContratados(manager->db());
    const auto next = manager->sqLite->GetSiguienteMejora(manager->db());
    // Places count from 1 and lists from 0, so place 2 is read from index 1.
    for (const int place : {1, 2}) RellenarF(place, next[place - 1], now[place - 1]);
    emit filled();
}

void Transportes::RellenarF(int PosicionTransporte, const std::optional<TransporteItem>& ProximoTransporte,
                            const std::optional<TransporteItem>& TransporteActual) {
    // A place without a fleet gets a default step, whose range 0 means none. Its next level stays
    // empty too, even if one was read.
    fleets_[PosicionTransporte - 1] = TransporteActual ? stepOf(*TransporteActual) : FleetStep();
    nextLevels_[PosicionTransporte - 1] =
        TransporteActual && ProximoTransporte ? stepOf(*ProximoTransporte) : FleetStep();
}

void Transportes::showStored() {
    manager->fleets = manager->sqLite->FleetBasicData(manager->db());
    CargarTransportes();
    hub().ActualizarBarraSuperior();
}

void Transportes::MejorarTransportes(int place) {
    // A place outside the list gives a default step with range 0, so place 3 is refused here like
    // a fleet that has no next level.
    const bool isOffered = nextLevels_.value(place - 1).range != 0 && !manager->isSeasonOver();
    if (manager->currentWindow != window() || !isOffered) return;
    if (!manager->sqLite->MejorarTransporte(manager->db(), place)) return manager->tellFailure();
    showStored();
}

// Another range

void Transportes::OpenContratarTransportes(int place) {
    CargarContratos(place);
    manager->ChangeWindow(window(ranges));
}

void Transportes::CargarContratos(int place) {
    place_ = place;
    offers_.clear();
    for (const TransporteItem& item : manager->sqLite->GetTransportesParaContratar(manager->db())) {
        offers_.append(stepOf(item));
    }
    emit filled();
}

void Transportes::ShowConfirmarCambioFlota(int range) {
    if (manager->isSeasonOver()) return;  // all vehicles go back tonight
    const FleetStep& present = fleets_[place_ - 1];
    if (manager->currentWindow != window(ranges) || changePanel_.isOpen() || range == present.range) return;
    wantedRange_ = range;
    // A fleet at level 0 has nothing to lose and is replaced at once. From level 1 on, the wanted
    // range waits in wantedRange_ while the panel asks.
    if (present.level > 0) return changePanel_.open();
    ContratarTransportes();
}

void Transportes::ContratarTransportes() {
    if (manager->currentWindow != window(ranges) || wantedRange_ == 0) return;
    changePanel_.close();
    // Emptied before the deal is stored, so a second call stops at the check above. After a
    // failure the range has to be chosen again.
    const int range = std::exchange(wantedRange_, 0);
    if (!manager->sqLite->CerrarTratoTransporte(manager->db(), place_, range)) return manager->tellFailure();
    showStored();
    manager->Back();
}

#include "moc_transportes.cpp"
