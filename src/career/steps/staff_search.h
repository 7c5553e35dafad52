#pragma once

class Connection;

/// Finds candidates for the jobs that are open in the player's club, but for mechanics. Does nothing while
/// there are enough to choose from.
void findStaff(Connection& connection);
