#pragma once

#include <QString>

struct StatItem;

/// A rider's rating: the mean of his ten skills, weighted by his speciality (1 to 9). Added up in double
/// precision and in a fixed order, since callers cut the result to a whole number.
double ratingOf(const StatItem& stats, int speciality);
/// The same of his potentials.
double potentialRatingOf(const StatItem& stats, int speciality);
/// The ratings as SQL expressions over the columns of `RiderStats`.
QString ratingSql(int speciality);
QString potentialRatingSql(int speciality);
