#pragma once

class Connection;

/// The scouts come back with ten youths, whom nobody knows yet: half of them from the club's country. Those
/// who were here before leave. Throws.
void findYouths(Connection& connection, int clubCountry);
