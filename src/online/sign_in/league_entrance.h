#pragma once

class Desk;

/// Puts the way into the online league on the home page of a management scene that has just been made.
void openLeagueEntrance(Desk& desk);
