#pragma once

#include <QString>

/// The two ISO 3166 letters of a country of the game world: "fr". Empty if there is no such country.
QString isoCode(int country);
