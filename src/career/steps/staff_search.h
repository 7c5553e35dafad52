#pragma once

class Connection;

/// Finds candidates for the jobs that are open in the player's club, but for mechanics. Does nothing while
/// there are enough to choose from.
void findStaff(Connection& connection);
/// Hires the best of them for so many seasons, but nobody while the club is in the red. Gives how many.
int fillOpenJobs(Connection& connection, int seasons);
