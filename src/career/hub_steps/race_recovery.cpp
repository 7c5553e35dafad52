/*
 * Sets the condition of the riders at the player's races of the coming day from their own
 * recovery, the physio and the vehicles.
 */
#include "race_recovery.h"

#include "career_change.h"
#include "race_calendar.h"
#include "staff_at_race.h"
#include "vehicle_fleet.h"

void RecuperarCondicionCiclistasCarrera(Connection& connection, const CareerDay& today) {
    // A race without a physio or a vehicle has what the one before it has.
    float physio = 0;
    int fleet = 0;
    for (const FullRaceItem& race : playersRacesOn(connection, today.day + 1)) {
        Statement sent = connection.query(
            "SELECT Media FROM Physio WHERE Jugador = 1 AND Status = 1 AND StatusType = ? ORDER BY "
            "PhysioCode",
            race.RaceCode);
        // If several physios are at the race, the one with the lowest code counts.
        if (sent.next()) physio = physioAtRace(static_cast<float>(sent.real(0)));
        if (const int recovery = fleetRecoveryAt(connection, race.RaceCode)) fleet = recovery;
        // A recovery skill of 70, a physio worth 5 and a fleet worth 3 make 60 + 14 + 5 + 3 = 82.
        connection.run(
            "UPDATE Rider SET Condition = min(100, 60 + 0.2 * Recuperacion + ?1 + ?2) FROM RiderStats"
            " WHERE RiderStats.RiderCode = Rider.RiderCode AND Condition < 100 AND Status = 1"
            " AND StatusType = ?3",
            physio, fleet, race.RaceCode);
    }
}
