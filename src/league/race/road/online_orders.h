#pragma once

#include "online_field.h"

// What riders can be told. Each operation tells whether the rider takes the order; one who has finished, lies
// on the ground or can't go on takes none.

bool CyclistCancel(CyclistStatus& rider);                          ///< ends what he was told
bool CyclistAvailableToTirar(CyclistStatus& rider, int esfuerzo);  ///< percent
bool CyclistAvailableToAbanico(CyclistStatus& rider);
bool CyclistAvailableToEscapadas(CyclistStatus& rider);
bool CyclistEscapadas(CyclistStatus& rider);  ///< the same, whatever he does
bool CyclistAvailableToAnswer(CyclistStatus& rider);
/// In percent. Who has been dropped and gets a higher limit rides back to the largest group, unless that is
/// out of reach.
bool CyclistEsfuerzoMax(const OnlineField& race, CyclistStatus& rider, int esfuerzoMax);
/// Keeps his group as far behind the head as it is; no order for those who ride there.
bool CyclistAvailableToMantener(const OnlineField& race, CyclistStatus& rider);
/// The same, but so many minutes behind.
bool CyclistAvailableToMantenerOrden(const OnlineField& race, CyclistStatus& rider, int tiempo);
bool isAtHead(const OnlineField& race, const CyclistStatus& rider);

/// The user of team `equipoID` pays with one of his attacks; computer teams attack as they like. `estrategia`
/// is an attack that was planned with the rider's timed orders: after the last attempt he pulls, if
/// `tirarDespues`. One attack waits for the other.
bool CyclistAvailableToEscape(OnlineField& race, int cyclist, int equipoID, bool estrategia,
                              bool tirarDespues);
/// A second of the race in an attack.
void CalculateAttack(OnlineField& race);
/// Who has ridden ahead or behind by himself rests in the largest group, or in the one he attacked.
void restWhoIsCaught(OnlineField& race);

inline constexpr int chaseBudget = 10;  ///< computer riders who start to chase at once, at most

/// If a user's rider is further ahead than what is left of the race can win back, the ablest computer riders
/// of the bunch behind him start to pull, up to `budget` of them. `cyclist` is the rider who gets an order,
/// or 0.
void lookWhomToChase(OnlineField& race, int budget, int cyclist = 0);
void chase(CyclistStatus& rider, float effort);
/// How hard a computer rider chases who is at `metres`.
float chaseEffort(const OnlineField& race, float metres);
