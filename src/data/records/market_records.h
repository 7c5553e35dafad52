#pragma once

#include <QString>

/// A line of the market and of the shortlist of the second management front end.
struct RiderCarteraItem {
    int RiderCode = 0;
    QString Nombre;  ///< "A. Surname"
    QString name1;
    QString surname;
    int Spec = 0;
    int Age = 0;
    float Media = 0;
    int Sueldo = 0;  ///< for a season
    QString Equipo;  ///< abbreviation, "---" without a team
    int Pais = 0;
};

/// A line of the search and of the portfolio of the first management front end.
struct RiderPortfolioItem {
    int RiderCode = 0;
    QString Name;
    QString Surname;
    int Age = 0;
    int Spec = 0;
    float Country = 0;
    int Average = 0;  ///< rounded down
    int Salary = 0;   ///< for a season
    QString Abb;
    int Scouted = 0;
    int Seasons = 0;  ///< that his contract has left; told by the search for riders under contract
};

/// What the market search looks for. 0 means "any" in the last three.
struct RiderToFind {
    int MediaMin = 0;
    int MediaMax = 0;
    int EdadMin = 0;
    int EdadMax = 0;
    int Nacionalidad = 0;
    int Estado = 0;  ///< 1 free, 2 under contract, 3 contract about to end
    int Especialidad = 0;
};

/// An order to look for young riders.
struct OjeoItem {
    int Categoria = 0;  ///< 1 older, 2 younger youths
    int Nacion = 0;
    int Region = 0;        ///< 0 for the whole country
    int especialidad = 0;  ///< 0 for any
};
