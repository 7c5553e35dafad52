#pragma once

#include "finances_screen.h"

/// Headquarters' books, which also tell what the week has moved.
class Finances : public FinancesScreen {
    Q_OBJECT
public:
    Q_INVOKABLE void OpenFinanzas() { OpenFinances(); }
    bool showsWeek() const override { return true; }
};
