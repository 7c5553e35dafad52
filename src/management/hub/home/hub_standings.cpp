#include "hub_standings.h"

void Clasification::start() { connect(manager, &Desk::windowChanged, this, &Clasification::refresh); }

void Clasification::open(const StandingLine& line) {
    const char* const operation = currentClasType == Teams ? "OpenOtherClub" : "OpenOtherRider";
    QObject* const screen = manager->screenWith(operation);
    if (screen) QMetaObject::invokeMethod(screen, operation, Q_ARG(int, line.code));
}

#include "moc_hub_standings.cpp"
