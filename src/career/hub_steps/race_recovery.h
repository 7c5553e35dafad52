#pragma once

class Connection;
struct CareerDay;

/// The riders of the races that the player takes part in recover by their own skill, and by what the club has
/// sent along.
void RecuperarCondicionCiclistasCarrera(Connection& connection, const CareerDay& today);
