#pragma once

#include <QString>

/// What a country looks like beside the road. The first six are the climates that a route can have.
enum class WorldRegion : quint8 {
    wet,
    dry,
    snow,
    arid,
    asia,     ///< its east
    america,  ///< deserts of the north
    north,
    savanna,
    tropics,  ///< south-east Asia
    steppe,
    highlands,  ///< green mountains in the tropics of America
    andes,
    count
};

/// Where a race is ridden, with heights in metres.
struct PartOfWorld {
    WorldRegion region = WorldRegion::wet;
    int snowLine = alpineSnowLine;  ///< land is white above it in the season of races
    int plains = 0;                 ///< so high lies what isn't mountains yet

    int treeLine() const;  ///< nothing but grass grows above it

    static constexpr int alpineSnowLine = 2300;

    /// `country` is its ISO code. One that isn't known looks as the climate of its routes says.
    static PartOfWorld of(const QString& country, int climate);
};
