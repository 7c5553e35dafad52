/*
 * Gives the shared list its shortlist form: the page's calls go to the base class's open, reorder
 * and openRow, which come back through Fill() to FillPortFolio().
 */
#pragma once

#include "other_riders_list.h"

/// The riders whom the player keeps an eye on.
class PortfolioScreen : public OtherRidersList {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
public:
    Q_INVOKABLE void OpenPortfolio() { open(window()); }
    virtual void FillPortFolio();
    Q_INVOKABLE void ReorderPortfolio(int type) { reorder(type); }
    Q_INVOKABLE void OpenRiderFromPortfolio(int index) { openRow(index); }
    Q_INVOKABLE virtual void RemoveRiderFromPortfolio(int RiderCode);

protected:
    void Fill() override { FillPortFolio(); }
};
