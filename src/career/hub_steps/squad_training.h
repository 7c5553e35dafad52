#pragma once

class Connection;
struct CareerDay;

/// The player's riders and youths who have a skill to train and are available get a little better in it.
void EntrenarCiclistasPasoDia(Connection& connection, const CareerDay& today);
/// What a season makes of the youths: a fifth of what they lack to their potential.
void developYouths(Connection& connection);
