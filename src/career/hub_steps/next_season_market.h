#pragma once

class Connection;
struct CareerDay;

/// The other teams settle who rides for them next season, on some days only: contracts are extended, and
/// riders whose contract ends sign with another team. The player reads of the best ones.
void FichajesOtrosEquipos(Connection& connection, const CareerDay& today);
