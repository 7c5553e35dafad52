/*
 * Fills the market's search, the shortlist and the reserve. A change to one of them goes to the
 * search filter or the database first, then an open card of that rider is closed or refilled, and
 * the list is filled again.
 */
#include "hub_market.h"

#include "sqlite_control.h"

// The search

void Mercado::searchAnew() {
    // A new search forgets who was struck out and goes back to the first 20 riders.
    search.without.clear();
    shown_ = step;
    TransferMarketScreen::searchAnew();
}

void Mercado::FillSearch() {
    search.day = manager->day[0];
    TransferMarketScreen::FillSearch();
    // With 45 riders found the list grows from 20 to 40 to 60, if mostShown allows it. At 60
    // nothing is left to fetch, and the callback is taken away.
    const bool hasMore = found() > shown_ && shown_ < mostShown;
    rows().onEnd(hasMore ? std::function<void()>([this] { MostrarBusqueda(); }) : nullptr);
}

void Mercado::MostrarBusqueda() {
    shown_ = std::min(shown_ + step, mostShown);
    FillSearch();
}

void Mercado::eliminarDeBusquedaList(int riderCode) {
    search.without.append(riderCode);
    if (card()->code() == riderCode) Close(manager->currentWindow);
    FillSearch();
}

// The shortlist

void Cartera::FillPortFolio() {
    constexpr int mostListed = 40;
    // Cut before sorting: the first 40 in the database's order stay, whatever the player sorts by.
    // The other way round, the sorting would decide who drops out.
    QList<RiderItem> riders = ridersOf(manager->sqLite->GetCartera(manager->db())).mid(0, mostListed);
    sort(riders);
    show(riders);
}

void Cartera::RemoveRiderFromPortfolio(int RiderCode) {
    if (!manager->sqLite->EliminarDeCartera(manager->db(), RiderCode)) return manager->tellFailure();
    if (card()->code() == RiderCode) card()->FillOtherRider(RiderCode);
    FillPortFolio();
}

// The reserve

void Reserva::Fill() {
    QList<RiderItem> riders = ridersOf(manager->sqLite->GetReserve(manager->db()));
    sort(riders);
    show(riders);
}

void Reserva::AskToRelease(int riderCode) {
    leaving_ = RiderRow::of(*manager, manager->sqLite->GetOneRiderData(manager->db(), riderCode, false));
    emit asked();
    releaseTween_.open();
}

void Reserva::DespedirDeReserva(int riderCode) {
    releaseTween_.close();
    // The question is closed by now, whatever comes of it. On failure the card and the list stay
    // as they are.
    if (!manager->sqLite->DespedirDeReserva(manager->db(), riderCode)) return manager->tellFailure();
    manager->CheckSquadLockedOperations();
    manager->ActualizarBarraSuperior();  // on the last evening his next season's wages stand there
    if (card()->code() == riderCode) Close(manager->currentWindow);
    Fill();
}

#include "moc_hub_market.cpp"
