#pragma once

#include "market_records.h"

#include <QString>

class Connection;
struct CareerDay;
struct ScoutItem;

// Headquarters send their scout to a country, from where he brings young riders.

constexpr int scoutJourneyDays = 10;

/// Whether a scout who leaves on this day is back before the season ends.
bool isJourneyInTime(int today);

/// What a scout looks for, as his row keeps it while he is away: "category-speciality-country-region".
QString journeyText(const OjeoItem& journey);
OjeoItem journeyOf(const QString& text);  ///< zeros while he isn't away

/// One to three youths of the kind looked for, who wait to be signed. Throws.
void GenerarOjeo(Connection& connection, const ScoutItem& scout, const OjeoItem& journey);

/// The night's step: ends the journey of the club's scout on its last day, and tells the player. Comes before
/// `countDownStaff` of the same night, which frees him. Throws.
void ActualizarOjeos(Connection& connection, const CareerDay& today);
