#pragma once

#include "component.h"

class SQLiteControl;

/// Writes the statement that puts the riders of a race back into it, for support to copy into a patch. One
/// second after its start it is in `result`; nothing runs it here.
class Reapunteitor : public Component {
    Q_OBJECT
public:
    SQLiteControl* sqLite = nullptr;
    int race = 0;
    int stage = 0;          ///< from 1; who finished it is still in the race
    int remainingDays = 0;  ///< of the race
    QString result;

    void start() override { after(1, &Reapunteitor::Proceed); }

private:
    void Proceed();
};
