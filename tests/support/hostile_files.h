#pragma once

#include <QString>

/// Damages a database, or does to it what somebody would who means harm: turned bits, pages that lead round
/// in circles, declarations that never end, values that nobody expects. A seed always does the same.
void makeHostile(const QString& path, int seed);

// Only damage, as a failing disk does it
void hurtBytes(const QString& path, int seed);
void turnBit(const QString& path, int seed);  ///< one that matters
