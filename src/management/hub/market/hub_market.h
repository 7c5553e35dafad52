#pragma once

#include "portfolio_screen.h"
#include "team_squad_screen.h"
#include "transfer_market_screen.h"

// Headquarters' lists of other riders.

/// The search of the transfer market. It shows twenty riders at a time, and the player can strike some out.
class Mercado : public TransferMarketScreen {
    Q_OBJECT
public:
    Mercado() : TransferMarketScreen({.minAge = 22, .maxAge = 30, .minAverage = 50, .maxAverage = 80}) {}

    Q_INVOKABLE void OpenMercado() { OpenMarketPlaceSearch(true); }
    void FillSearch() override;
    void eliminarDeBusquedaList(int riderCode) override;

    bool canRemove() const override { return true; }
    QString lastSeasonsText() const override { return "txtLastSeasonsUntilDay50"; }

protected:
    void searchAnew() override;
    int shown() const override { return shown_; }

private:
    void MostrarBusqueda();

    static constexpr int step = 20;
    int shown_ = step;
};

/// The player's shortlist.
class Cartera : public PortfolioScreen {
    Q_OBJECT
public:
    void FillPortFolio() override;
    void RemoveRiderFromPortfolio(int RiderCode) override;
};

/// The riders who didn't fit into the squad, and join it next season.
class Reserva : public OtherRidersList {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* releaseTween READ releasePanel CONSTANT)
    Q_PROPERTY(RiderRow leaving READ leaving NOTIFY asked)
public:
    Q_INVOKABLE void OpenReserve() { open(window()); }
    Q_INVOKABLE void ReorderReserve(int type) { reorder(type); }
    Q_INVOKABLE void OpenRiderFromReserve(int index) { openRow(index); }
    Q_INVOKABLE void AskToRelease(int riderCode);
    Q_INVOKABLE void DespedirDeReserva(int riderCode);

    Panel* releasePanel() { return &releaseTween_; }
    const RiderRow& leaving() const { return leaving_; }  ///< who the question is about

signals:
    void asked();

protected:
    void Fill() override;

private:
    RiderRow leaving_;
    Panel releaseTween_{*this};
};

/// Another team's squad, and how its riders are.
class OtherSquad : public TeamSquadScreen {
    Q_OBJECT
public:
    QStringList columns() const override { return {"morale", "condition", "form", "scouted"}; }
    bool leadsToClub() const override { return false; }  // one comes from there

protected:
    void sortAtFirst() override { sortBy(RiderSort::Surname, false); }
};
