#pragma once

class Connection;

/// Stores as today's figures what the coming night takes and brings, the way the club stands now: the one
/// forecast that the game shows. Call it after every deal. `day` is the season's; its last night pays next
/// season's people at headquarters, and no bikes or vehicles. Throws.
void foreseeNight(Connection& connection, int day);
