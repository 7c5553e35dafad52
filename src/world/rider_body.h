#pragma once

#include "random.h"

#include <QString>

#include <array>

struct RiderItem;

int drawHeight(int speciality);             ///< cm
int weightFor(int speciality, int height);  ///< kg

/// Gives a rider of his speciality height and weight. Women are shorter and lighter than these tables say.
void drawBody(RiderItem& rider, bool isWoman);

/// A face in 27 digits, as the avatars are built from: the group of looks, the colours of skin and hair, the
/// hair, the beard and 22 shapes. `looks` are a country's groups, the most usual first. A group outside 1 to
/// 5 has no shapes.
QString drawFace(const std::array<int, 3>& looks, Random& random = Random::source());
