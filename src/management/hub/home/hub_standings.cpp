/*
 * The classification on show decides how a line's code is read: as a club's under Teams, otherwise
 * as a rider's.
 */
#include "hub_standings.h"

#include "hub_club.h"
#include "hub_other_rider.h"

void Clasification::open(const StandingLine& line) {
    if (currentClasType == Teams) {
        manager->screen<Club>().OpenOtherClub(line.code);
    } else {
        manager->screen<OtherRider>().OpenOtherRider(line.code);
    }
}

#include "moc_hub_standings.cpp"
