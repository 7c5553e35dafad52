#pragma once

struct CareerDay;
class Connection;

// What a day does to the riders' condition and skills.

/// A day of the running training camp. At its end the riders are better, and the player reads by how much.
void UpdateStage(Connection& connection, const CareerDay& today);
/// The same where a trainer's speciality counts, as in headquarters.
void ActualizarStages(Connection& connection, const CareerDay& today);
void UpdateCondition(Connection& connection, const CareerDay& today);
/// In the races that the player takes part in, riders recover further.
void UpdateConditionInRace(Connection& connection, const CareerDay& today);
/// The player's riders learn from the stage that they rode.
void TrainInRace(Connection& connection, const CareerDay& today);
