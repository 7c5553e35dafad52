#pragma once

class Connection;
struct CareerDay;

/// Runs what has been left for the end of the day.
void storeWhatWaits(Connection& db, const CareerDay& today);
